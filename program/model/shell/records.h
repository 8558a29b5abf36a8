// The records of the shell's settings files, as they are held in memory.
#pragma once

#include <QString>
#include <array>
#include <optional>

#include "platform/core/types.h"

namespace zarvo::shell {

inline constexpr int kNoGpsPort = 0;
inline constexpr int kUnknownGpsPort = 999;  // the port is to be searched for

// "SistePos.pos". The texts are held without their padding.
struct LastPositionRecord {
    Micro lon = 0;
    Micro lat = 0;
    float runCounter = 0;  // orderly shutdowns so far
    int gpsPort = kNoGpsPort;
    QString chartCard;
    QString route;
    QString track;
    QString gpsSettings;
    bool disclaimerOff = false;
    bool gpsOnly = false;
    // The last fix, which may not be where the boat was reckoned to be. Only of a GPS whose clock runs: one that still
    // sends it after a restart has hung. Older versions leave it out.
    struct Fix {
        QString time;  // as it was sent
        Position place;
    };
    std::optional<Fix> fix;
};

// "FRM.rek": the normal window's rectangle, in twips.
struct WindowRectRecord {
    int left = 0;
    int top = 0;
    int width = 0;
    int height = 0;
};

// "XTE.rek" (no unit, nautical miles) and "Depth.rek" (unit 0 metres, else feet).
struct LimitSettingRecord {
    int unit = 0;
    float limit = 0;
    bool warningOn = false;
};

// "LineColors.rek" holds one of these for each line.
struct LineStyleRecord {
    Colour colour = colours::kBlack;
    int width = 0;  // pixels
    bool shown = false;
};

// The lines' record numbers.
enum Line : int {
    kHeadingLine = 1,
    kCourseLine,
    kRangeRingLine,
    kBeamLine,
    kWindArrowLine,
    kTrackLine,
    kRouteLine,
};

using LineStyles = std::array<LineStyleRecord, kRouteLine + 1>;  // element 0 is not used

inline constexpr LineStyles kDefaultLineStyles{{
    {},
    {colours::kDarkRed, 3, false},
    {colours::kRed, 4, true},
    {colours::kGrey, 2, true},
    {colours::kSilver, 2, true},
    {colours::kNavy, 3, false},
    {colours::kOrange, 3, false},
    {colours::kDarkGreen, 2, false},
}};

}  // namespace zarvo::shell
