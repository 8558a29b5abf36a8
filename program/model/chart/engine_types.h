// The values that pass between the program and the chart engine.
#pragma once

#include <QString>
#include <array>
#include <vector>

#include "platform/core/types.h"

namespace zarvo::chart {

// A position as the engine takes it; east and north are positive.
struct Degrees {
    double lon = 0;
    double lat = 0;
    bool operator==(const Degrees&) const = default;
};

inline Degrees InDegrees(Position position) { return {ToDegrees(position.lon), ToDegrees(position.lat)}; }
inline Position ToPosition(Degrees degrees) { return {ToMicro(degrees.lon), ToMicro(degrees.lat)}; }

// The numbers of both enums are those of the settings files.
enum class SymbolSet { International = 1, Us = 2, InternationalCourseUp = 3, UsCourseUp = 4 };
enum class DepthUnit { Metres = 2, Feet = 3, Fathoms = 4 };

inline constexpr int kEngineSuccess = 1;  // where a call gives the engine's own code

// The layer positions that are switched outside the layer sets.
inline constexpr int kAnnotationLayer = 16;
inline constexpr int kTideStationLayer = 257;
inline constexpr int kCurrentStationLayer = 258;

// Local time, as the texts "dd mm yy" and "hhmmss".
struct PredictionTime {
    QString date;
    QString time;
};

struct TideSample {
    QString time;       // the engine's text, normally HH:MM:SS
    double height = 0;  // metres
};

struct CurrentSample {
    QString time;
    double direction = 0;  // degrees, towards
    double knots = 0;
};

struct Site {
    int code = 0;
    QString name;
};

struct Station {
    int code = 0;
    Degrees position;
};

struct ListedPort {
    Site site;
    QString latitude;  // degree-and-minute texts
    QString longitude;
    std::vector<Site> attached;
};

struct NearSite {
    Site site;
    QString latitude;
    QString longitude;
};

// A group's own row has the group's name in both texts; its services follow it.
struct ServiceRow {
    QString group;
    QString entry;
    bool hasContacts = false;
};

struct ServiceContact {
    QString name;
    QString telephone;
    std::array<QString, 4> address;
};

struct PortDetail {
    QString name;
    QString value;
};

enum class PhotoStep { Left = 1, Right = 2, Up = 3, Down = 4 };
enum class ObjectWalk { Previous = -1, Next = 0, First = 1 };

struct ObjectText {
    int result = 0;  // the engine's code, 1 for success
    QString text;
};

}  // namespace zarvo::chart
