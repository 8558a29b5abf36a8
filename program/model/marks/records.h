// The records of the marks: a mark and a saved search. Texts are held trimmed; their files pad them.
#pragma once

#include <QStringList>
#include <array>

#include "platform/core/types.h"

namespace zarvo::marks {

// The lengths of texts are bytes in a file. A mark's name alone has as many letters, since the file itself bears it.
constexpr int kMarkNameLength = 33;
constexpr int kCommentCount = 5;
constexpr int kCommentLength = 28;
constexpr int kPictureCount = 3;
constexpr int kPictureNameLength = 60;
constexpr int kKeywordCount = 3;
constexpr int kTypeNameLength = 16;
constexpr int kSearchNameLength = 64;

// Plain integers, because a file may hold any value and keeps it.
enum MarkType : int {
    GeneralMark,
    Marina,
    Anchorage,
    Mooring,
    Fuel,
    Fishing,
    Diving,
    Annotation,
    SquareYellow,
    SquareRed,
    SquareGreen,
    SquareBlue,
    CircleYellow,
    CircleRed,
    CircleGreen,
    CircleBlue,
};
constexpr int kMarkTypeCount = CircleBlue + 1;  // the settings and the saved searches have room for no more
enum AlarmRadiusUnit : int { Feet, Yards, Meters, NauticalMiles };

constexpr bool IsMarkType(int type) { return type >= 0 && type < kMarkTypeCount; }

struct MarkRecord {
    Micro Lon = 0;
    Micro Lat = 0;
    float AlarmRadius = 0;  // nautical miles; 0 is no alarm circle
    int RadiusUnit = Feet;  // the unit in which the editor shows the radius
    QString Name;
    std::array<QString, kCommentCount> Comments;
    int Type = GeneralMark;
    int LabelDx = 0;  // pixels from the label's default place
    int LabelDy = 0;
    std::array<QString, kPictureCount> Pictures;  // names in the picture folder
    bool ShowComments = false;
    bool ShowName = false;
    bool TransparentText = false;

    // The file in the mark folder that holds this mark; empty until it is first saved. Not stored.
    QString File;
    bool Refused = false;  // by the disk, so that the file lacks the last change. Not stored.

    Position Place() const { return {Lon, Lat}; }
    QString Notes() const { return QStringList(Comments.begin(), Comments.end()).join(' ').trimmed(); }
    bool HasPicture() const { return !Pictures[0].isEmpty(); }
    bool operator==(const MarkRecord&) const = default;
};

constexpr int kAnyDistance = 22000;  // nautical miles: takes in the whole earth

struct SavedSearchRecord {
    QString Name;
    std::array<bool, kMarkTypeCount> Types{};
    int Radius = kAnyDistance;
    bool FromBoat = true;
    bool SortByDistance = true;
    std::array<QString, kKeywordCount> Keywords;

    bool operator==(const SavedSearchRecord&) const = default;
};

}  // namespace zarvo::marks
