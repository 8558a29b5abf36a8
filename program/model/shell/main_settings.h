// The contents of "String.rek": some sixty choices of the user in one positional text.
//
// Not every value comes back as it was saved. The decoder replaces what is out of range, and a
// few positions can only switch their option on.
#pragma once

#include <QPoint>
#include <QString>
#include <array>
#include <optional>

#include "program/model/marks/records.h"
#include "program/model/settings/state.h"

namespace zarvo::shell {

struct AisAlarmLimits {
    int movingMetres = 0;
    float movingMinutes = 0;
    int stationaryMetres = 0;
    float stationaryMinutes = 0;
};

// What a new user starts with, and what replaces an unusable value.
inline constexpr int kUsualRingCount = 4;
inline constexpr int kUsualAisFilterRadius = 5;
inline constexpr float kUsualBearingSpeed = 8;

struct MainSettings {
    int distanceUnit = 0;
    int ringCount = 0;
    std::optional<int> ringSpacing;
    int symbolSet = 0;
    int safetyDepth = 0;
    int layerSet = 0;
    int chartDepthUnit = 0;
    bool maxViewAhead = false;
    bool northArrow = false;
    bool tidesAndCurrents = false;

    int nextPointOfNamedRoute = 0;  // 0 when no route is named
    int nextPoint = 0;              // 0 when the route is empty
    bool onDirectLine = false;      // the boat goes straight to it, not along the planned leg
    bool routeNeedsSaving = false;  // its user has not declined that
    bool simulatedPlace = false;    // the last position is the simulator's
    bool xteWarning = false;
    bool routeNumbersOff = false;
    bool sendGpsToAutopilot = false;
    bool autopilotMessages = false;
    std::optional<int> logInterval;  // minutes

    bool windWindowOpen = false;
    QPoint windWindow;  // twips
    QPoint keyHelpWindow;
    bool mouseHelp = false;
    bool infoPanel = false;
    bool vmgPanel = false;
    bool touchRightClick = false;
    bool spare = false;

    bool allMarkNames = false;
    std::array<bool, marks::kMarkTypeCount> markTypesShown{};
    int markSymbolSize = 0;
    int exportFormat = 0;

    std::optional<settings::CpaUnit> cpaUnit;  // without one, it follows the distance unit
    bool aisSoundAlarm = false;
    bool aisStrongAlarm = false;
    bool aisNames = false;
    int aisFilterRadius = 0;  // nautical miles
    std::optional<AisAlarmLimits> aisLimits;

    float simulatorSpeed = 0;  // knots
    float deadReckoningSpeed = 0;
    bool anchorInFeet = false;
    int anchorRadius = 0;  // feet or metres
    int anchorFilter = 0;
    bool bearingUsesBoatSpeed = false;
    float bearingSpeed = 0;
};

QString EncodeMainSettings(const MainSettings& settings);
MainSettings DecodeMainSettings(const QString& stored);

}  // namespace zarvo::shell
