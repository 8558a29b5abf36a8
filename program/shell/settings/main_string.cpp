// "String.rek": gathering the user's choices from the program, and putting them back.
#include "platform/core/text.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/instruments/instruments.h"
#include "program/marks/marks.h"
#include "program/model/ais/state.h"
#include "program/model/chart/state.h"
#include "program/model/help/state.h"
#include "program/model/navigation/anchor_range.h"
#include "program/model/routes/state.h"
#include "program/model/shell/codecs.h"
#include "program/model/shell/main_settings.h"
#include "program/model/shell/state.h"
#include "program/model/tracks/state.h"
#include "program/navigation/navigation.h"
#include "program/program.h"
#include "program/settings/settings.h"
#include "program/shell/settings/settings_files.h"

namespace zarvo::shell {
namespace {

using common::SetOption;
using common::ShowNumber;
using common::Tick;
using zarvo::settings::CpaUnit;
// Knots.
constexpr float kFirstSimulatorSpeed = 10.001F, kFirstDeadReckoningSpeed = 8.5F;

// What the file carries from one run to the next.
struct Carried {
    bool spare = false;              // nothing uses it
    std::optional<CpaUnit> cpaUnit;  // chosen at sea; the simulator leaves it alone
    float simulatorSpeed = 0;        // search-and-rescue mode stops the boat, and leaves it alone
};

constexpr std::pair<int, ControlId> kLogIntervalOptions[] = {{10, ctl::LogEvery10Minutes},
                                                             {15, ctl::LogEvery15Minutes},
                                                             {30, ctl::LogEvery30Minutes},
                                                             {60, ctl::LogEvery60Minutes}};

constexpr std::pair<chart::DepthUnit, ControlId> kDepthUnitOptions[] = {{chart::DepthUnit::Metres, ctl::DepthMeters},
                                                                        {chart::DepthUnit::Feet, ctl::DepthFeet},
                                                                        {chart::DepthUnit::Fathoms, ctl::DepthFathoms}};

void GatherChartAndRoute(Program& p, MainSettings& s) {
    s.distanceUnit = p.settings.gnDistanceUnit;
    s.ringCount = p.chart.gnRingCount;
    s.ringSpacing = p.chart.gnRingSpacing;
    s.symbolSet = static_cast<int>(p.chart.gnSymbolSet);
    s.safetyDepth = p.chart.gnSafetyDepth;
    s.layerSet = p.chart.gnLayerSet;
    s.chartDepthUnit = static_cast<int>(p.chart.gnDepthUnit);
    s.maxViewAhead = p.chart.gbMaxViewAhead;
    s.northArrow = p.chart.gbShowNorthArrow;
    s.tidesAndCurrents = p.chart.gbTidesOn;

    const RouteToResume present = PresentRoute(p);
    s.nextPoint = s.nextPointOfNamedRoute = present.nextPoint;
    s.onDirectLine = present.onDirectLine;
    s.simulatedPlace = p.navigation.gbSimulator;
    s.xteWarning = p.routes.gbXteWarningOn;
    s.sendGpsToAutopilot = p.routes.gbSendGpsToAutopilot;
    s.autopilotMessages = p.routes.gbAutopilotStartMessages;
    s.logInterval = p.tracks.gnLogInterval;
}

void GatherPanelsAndMarks(Program& p, MainSettings& s) {
    // What a normal window has put away is still wanted.
    const bool putAway = !common::IsFullScreen(p);
    s.windWindowOpen = p.instruments.gbWindInstrument || (putAway && p.common.gbWindReshow);
    s.windWindow = p.instruments.gbWindFormShown ? instruments::WindInstrumentPlace(p) * kTwipsPerPixel
                                                 : QPoint(p.instruments.gnWindFormLeft, p.instruments.gnWindFormTop);
    s.keyHelpWindow = {p.help.gnKeyHelpLeft, p.help.gnKeyHelpTop};
    s.mouseHelp = p.help.gbMouseHelpOn || (putAway && p.common.gbMouseHelpReshow);
    s.infoPanel = p.routes.gbInfoPanelOn;
    s.vmgPanel = p.instruments.gbShowVmg;
    s.touchRightClick = p.common.gbTouchRightClick;
    s.spare = p.Local<Carried>().spare;

    s.allMarkNames = p.marks.gbShowAllMarkNames;
    int type = 0;
    for (bool& shown : s.markTypesShown) shown = p.marks.IsTypeShown(type++);
    s.markSymbolSize = p.marks.gnMarkSymbolSize;
    s.exportFormat = p.marks.gnPlotterChoice;
}

void GatherAlarmsAndSpeeds(Program& p, MainSettings& s) {
    std::optional<CpaUnit>& cpaUnit = p.Local<Carried>().cpaUnit;
    if (!p.navigation.gbSimulator) cpaUnit = p.settings.gnCpaUnit;
    s.cpaUnit = cpaUnit;
    s.aisSoundAlarm = p.ais.gbAisSoundAlarm;
    s.aisNames = p.ais.gbAisShowNames;
    s.aisFilterRadius = text::RoundToInt(p.ais.gnAisFilterRadius);
    s.aisLimits = {p.ais.gnCpaMoving, p.ais.gnTcpaMoving, p.ais.gnCpaStationary, p.ais.gnTcpaStationary};

    float& simulatorSpeed = p.Local<Carried>().simulatorSpeed;
    if (!p.shell.gbSarMode) simulatorSpeed = p.navigation.gnSimSpeed;
    s.simulatorSpeed = simulatorSpeed;
    s.deadReckoningSpeed = p.navigation.gnDrSpeed;
    s.anchorInFeet = p.navigation.gbAnchorInFeet;
    s.anchorRadius = p.ui[ctl::AnchorRadius].Value();
    s.anchorFilter = p.navigation.gnAnchorFilter;
    s.bearingUsesBoatSpeed = p.instruments.gbBearingUseBoatSpeed;
    s.bearingSpeed = float(p.instruments.gdOfferedBearingSpeed);
}

QString PresentText(Program& p) {
    MainSettings s;
    GatherChartAndRoute(p, s);
    GatherPanelsAndMarks(p, s);
    GatherAlarmsAndSpeeds(p, s);
    return EncodeMainSettings(s);
}

// A run that the main switch ended is not counted, but has left its position.
bool IsFirstRun(const Program& p) {
    const LastPositionRecord& last = p.shell.grLastPosition;
    return last.runCounter == 0 && Position{last.lon, last.lat} == Position{};
}

void ApplyUnitAndRings(Program& p, const MainSettings& s) {
    Control& units = p.ui[ctl::DistanceUnit];
    units.Quietly()->SetIndex(s.distanceUnit - 1);
    p.settings.gnDistanceUnit = std::max(units.Index() + 1, 1);
    p.chart.gnRingCount = s.ringCount;
    p.ui[ctl::RangeRingCount].Quietly()->SetIndex(s.ringCount - 1);
    if (s.ringSpacing && p.ui[ctl::RangeRingSpacing].Quietly()->SetIndex(*s.ringSpacing)) {
        p.chart.gnRingSpacing = *s.ringSpacing;
    }
}

void ApplyChart(Program& p, const MainSettings& s) {
    const bool us = s.symbolSet == static_cast<int>(chart::SymbolSet::Us);
    p.chart.gnSymbolSet = us ? chart::SymbolSet::Us : chart::SymbolSet::International;
    p.chart.gnSafetyDepth = s.safetyDepth;
    p.chart.gnLayerSet = s.layerSet;
    p.chart.gbTidesOn = s.tidesAndCurrents;
    for (const auto& [unit, option] : kDepthUnitOptions) {
        if (static_cast<int>(unit) != s.chartDepthUnit) continue;
        p.chart.gnDepthUnit = unit;
        Tick(p, option);
    }
    if (s.maxViewAhead) SetOption(p, p.chart.gbMaxViewAhead, ctl::MaxViewAheadOption, true);
    SetOption(p, p.chart.gbShowNorthArrow, ctl::NorthArrowOption, s.northArrow);
    if (!s.northArrow) p.ui[ctl::NorthIndicator].Hide();
}

void ApplyRoute(Program& p, const MainSettings& s) {
    routes::State& route = p.routes;
    if (!route.gsRouteName.isEmpty()) route.SetNext(s.nextPointOfNamedRoute);
    if (s.nextPoint > 0) route.SetNext(s.nextPoint);
    const LastPositionRecord& last = p.shell.grLastPosition;  // on that line, wherever the boat has drifted since
    const Position start = s.simulatedPlace ? p.navigation.Boat() : Position{last.lon, last.lat};
    if (s.onDirectLine && route.gnRouteCount > 0) route.SteerFrom(start, route.gnNextRoutePoint);
    if (p.navigation.gbSimulator) navigation::AimAtNextRoutePoint(p);
    SetOption(p, route.gbXteWarningOn, ctl::CrossTrackOption, s.xteWarning);
    SetOption(p, route.gbAutopilotStartMessages, ctl::AutopilotMessages, s.autopilotMessages);
    if (s.sendGpsToAutopilot) SetOption(p, route.gbSendGpsToAutopilot, ctl::SendGpsData, true);
    for (const auto& [minutes, option] : kLogIntervalOptions) {
        if (s.logInterval != minutes) continue;
        p.tracks.gnLogInterval = minutes;
        Tick(p, option);
    }
}

void ApplyWindInstrument(Program& p, const MainSettings& s) {
    p.instruments.gnWindFormLeft = s.windWindow.x();
    p.instruments.gnWindFormTop = s.windWindow.y();
    if (IsPlainSimulator(p)) p.navigation.gbWindReceived = false;
    if (!s.windWindowOpen || IsFirstRun(p)) return;
    SetOption(p, p.instruments.gbWindInstrument, ctl::WindInstrumentOption, true);
    Tick(p, ctl::SimWindInstrumentOption);
    p.ui[ctl::WindSimulatorControls].Show();
}

void ApplyPanels(Program& p, const MainSettings& s) {
    p.help.gbMouseHelpOn = s.mouseHelp;
    p.help.gnKeyHelpLeft = s.keyHelpWindow.x();
    p.help.gnKeyHelpTop = s.keyHelpWindow.y();
    if (s.infoPanel) SetOption(p, p.routes.gbInfoPanelOn, ctl::InfoPanelOption, true);
    if (s.vmgPanel) SetOption(p, p.instruments.gbShowVmg, ctl::RouteVmgOption, true);
    SetOption(p, p.common.gbTouchRightClick, ctl::TouchRightClickOption, s.touchRightClick);
    common::CentreRightButton(p);
    p.ui[ctl::RightButtonFrame].Show(s.touchRightClick);
    p.Local<Carried>().spare = s.spare;
}

void ApplyMarks(Program& p, const MainSettings& s) {
    int type = 0;
    for (const bool shown : s.markTypesShown) marks::ShowMarkType(p, type++, shown);
    p.marks.gbShowMarks = std::ranges::count(s.markTypesShown, true) > 0;
    SetOption(p, p.marks.gbShowAllMarkNames, ctl::ShowAllMarkNames, s.allMarkNames);
    if (p.ui[ctl::MarkSymbolSize].Quietly()->SetIndex(s.markSymbolSize)) p.marks.gnMarkSymbolSize = s.markSymbolSize;
    if (p.ui[ctl::PlotterChoice].Quietly()->SetIndex(s.exportFormat)) p.marks.gnPlotterChoice = s.exportFormat;
}

CpaUnit CpaUnitOf(int distanceUnit) {
    using namespace common;
    const bool metric =
        distanceUnit == kKilometresMetres || distanceUnit == kMilesMetres || distanceUnit == kNauticalMetres;
    return metric ? CpaUnit::Metres : CpaUnit::Feet;
}

void ApplyAis(Program& p, const MainSettings& s) {
    p.Local<Carried>().cpaUnit = s.cpaUnit;
    p.settings.gnCpaUnit = s.cpaUnit.value_or(CpaUnitOf(p.settings.gnDistanceUnit));
    ais::State& ais = p.ais;
    ais.gbAisSoundAlarm = s.aisSoundAlarm;
    ais.gbAisShowNames = s.aisNames;
    const int radius = s.aisFilterRadius == 0 ? kUsualAisFilterRadius : s.aisFilterRadius;
    ais.gnAisFilterRadius = radius;
    ShowNumber(p, ctl::AisFilterRadius, radius, " Nm");
    if (s.aisLimits) {
        ais.gnCpaMoving = s.aisLimits->movingMetres;
        ais.gnTcpaMoving = s.aisLimits->movingMinutes;
        ais.gnCpaStationary = s.aisLimits->stationaryMetres;
        ais.gnTcpaStationary = s.aisLimits->stationaryMinutes;
    }
    settings::ShowCollisionLimits(p);
}

void ApplySpeeds(Program& p, const MainSettings& s) {
    navigation::State& boat = p.navigation;
    const bool firstRun = IsFirstRun(p);
    boat.gnSimSpeed = p.Local<Carried>().simulatorSpeed = firstRun ? kFirstSimulatorSpeed : s.simulatorSpeed;
    boat.gnDrSpeed = firstRun ? kFirstDeadReckoningSpeed : s.deadReckoningSpeed;
    // A GPS has told the real speed already.
    if (!boat.InGpsMode()) boat.gnBoatSog = boat.gnSimSpeed;
    p.ui[ctl::DrSpeed].SetCaption(text::Format(boat.gnDrSpeed, "#0.0"));
}

void ApplyAnchorAndBearings(Program& p, const MainSettings& s) {
    navigation::SetAnchorRadius(p, s.anchorInFeet, s.anchorRadius);
    p.navigation.gnAnchorFilter = s.anchorFilter;
    p.ui[ctl::AnchorFilter].Quietly()->SetText(QString::number(s.anchorFilter));
    if (s.bearingUsesBoatSpeed) p.instruments.gbBearingUseBoatSpeed = true;
    instruments::SetBearingSpeed(p, s.bearingSpeed);
}

// What a new user starts with: the state's own start values, and these.
MainSettings FirstSettings(Program& p) {
    MainSettings s = DecodeMainSettings(PresentText(p));
    s.distanceUnit = common::kNauticalMiles;
    s.ringCount = kUsualRingCount;
    s.markTypesShown.fill(true);
    s.aisFilterRadius = kUsualAisFilterRadius;
    s.anchorRadius = navigation::kAnchorMetres.usual;
    s.bearingSpeed = kUsualBearingSpeed;
    return s;
}

}  // namespace

void LoadSettingsString(Program& p) {
    const QString defaults = EncodeMainSettings(FirstSettings(p));
    const auto stored = DecodeSettingsText(ReadSettingsFile(p, kMainSettingsFile), defaults);
    const MainSettings s = DecodeMainSettings(stored.value_or(defaults));
    for (const auto apply :
         {ApplyUnitAndRings, ApplyChart, ApplyRoute, ApplyPanels, ApplyMarks, ApplyAis, ApplyAnchorAndBearings}) {
        apply(p, s);
    }
    if (!stored) return;
    ApplyWindInstrument(p, s);
    ApplySpeeds(p, s);
}

bool SaveSettingsString(Program& p) {
    return WriteSettingsFile(p, kMainSettingsFile, EncodeSettingsText(PresentText(p)));
}

}  // namespace zarvo::shell
