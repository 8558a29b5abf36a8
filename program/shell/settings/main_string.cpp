// "String.rek": gathering the user's choices from the program, and putting them back.
#include "platform/core/text.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/instruments/instruments.h"
#include "program/marks/marks.h"
#include "program/model/common/distance_units.h"
#include "program/model/navigation/anchor_range.h"
#include "program/model/shell/codecs.h"
#include "program/model/shell/main_settings.h"
#include "program/navigation/navigation.h"
#include "program/program.h"
#include "program/settings/settings.h"
#include "program/shell/settings/settings_files.h"

namespace zarvo::shell {
namespace {

using common::SetOption;
using common::ShowNumber;
using common::Tick;
// Knots.
constexpr float kFirstSimulatorSpeed = 10.001F, kFirstDeadReckoningSpeed = 8.5F;

// What the file carries from one run to the next.
struct Carried {
    bool spare = false;  // nothing uses these two
    int exportFormat = 0;
    float simulatorSpeed = 0;  // search-and-rescue mode stops the boat, and leaves it alone
};

constexpr std::pair<chart::DepthUnit, ControlId> kDepthUnitOptions[] = {{chart::DepthUnit::Metres, ctl::DepthMeters},
                                                                        {chart::DepthUnit::Feet, ctl::DepthFeet},
                                                                        {chart::DepthUnit::Fathoms, ctl::DepthFathoms}};

void GatherChartAndRoute(const Program& p, MainSettings& s) {
    s.distanceUnit = p.settings.distanceUnit;
    s.ringCount = p.chart.ringCount;
    s.ringSpacing = p.chart.ringSpacingChoice;
    s.symbolSet = static_cast<int>(p.chart.symbolSet);
    s.safetyDepth = p.chart.safetyDepth;
    s.layerSet = p.chart.layerSet;
    s.chartDepthUnit = static_cast<int>(p.chart.depthUnit);
    s.maxViewAhead = p.chart.viewAheadOn;
    s.northArrow = p.chart.showNorthArrow;
    s.tidesAndCurrents = p.chart.tidesOn;

    const RouteToResume& present = PresentRoute(p);
    s.nextPoint = s.nextPointOfNamedRoute = present.nextPoint;
    s.onDirectLine = present.isDirect;
    s.routeNeedsSaving = present.needsSaving;
    s.simulatedPlace = p.navigation.Simulates();
    s.xteWarning = p.routes.xteWarningOn;
    s.routeNumbersOff = !p.routes.showNumbers;
    s.sendGpsToAutopilot = p.routes.sendGpsToAutopilot;
    s.autopilotMessages = p.routes.showAutopilotMessages;
    s.logInterval = p.tracks.logIntervalMinutes;
}

void GatherPanelsAndMarks(const Program& p, MainSettings& s) {
    s.windWindowOpen = p.instruments.showWindInstrument;
    s.windWindow = p.ui[ctl::FormWind::Window].Loaded()
                       ? instruments::WindInstrumentPlace(p) * kTwipsPerPixel
                       : QPoint(p.instruments.windWindowLeft, p.instruments.windWindowTop);
    s.keyHelpWindow = {p.help.keyHelpLeft, p.help.keyHelpTop};
    s.mouseHelp = p.help.mouseHelpOn;
    s.infoPanel = p.routes.infoPanelOn;
    s.vmgPanel = p.instruments.showVmg;
    s.touchRightClick = p.common.showTouchRightButton;
    s.spare = p.Local<Carried>().spare;

    s.allMarkNames = p.marks.showAllMarkNames;
    int type = 0;
    for (bool& shown : s.markTypesShown) shown = !p.marks.typesHidden[type++];
    s.markSymbolSize = p.marks.markSymbolSize;
    s.exportFormat = p.Local<Carried>().exportFormat;
}

void GatherAlarmsAndSpeeds(Program& p, MainSettings& s) {
    s.cpaUnit = p.settings.cpaUnit;
    s.aisSoundAlarm = p.ais.soundAlarmOn;
    s.aisStrongAlarm = p.ais.alarmIsStrong;
    s.aisNames = p.ais.showNames;
    s.aisFilterRadius = text::RoundToInt(p.ais.filterRadius);
    s.aisLimits = {p.ais.movingCpaMetres, p.ais.movingTcpaMinutes, p.ais.stationaryCpaMetres,
                   p.ais.stationaryTcpaMinutes};

    float& simulatorSpeed = p.Local<Carried>().simulatorSpeed;
    if (!p.shell.searchAndRescueOn) simulatorSpeed = p.navigation.simulatedSpeed;
    s.simulatorSpeed = simulatorSpeed;
    s.deadReckoningSpeed = p.navigation.reckonedSpeed;
    s.anchorInFeet = p.navigation.anchorInFeet;
    s.anchorRadius = p.ui[ctl::AnchorRadius].Value();
    s.anchorFilter = p.navigation.anchorFilter;
    s.bearingUsesBoatSpeed = p.instruments.bearingUsesBoatSpeed;
    s.bearingSpeed = p.instruments.bearingSpeed;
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
    const LastPositionRecord& last = p.shell.lastPosition;
    return last.runCounter == 0 && Position{last.lon, last.lat} == Position{};
}

void ApplyUnitAndRings(Program& p, const MainSettings& s) {
    Control& units = p.ui[ctl::DistanceUnit];
    units.Quietly()->SetIndex(s.distanceUnit - 1);
    p.settings.distanceUnit = std::max(units.Index() + 1, 1);
    p.chart.ringCount = s.ringCount;
    p.ui[ctl::RangeRingCount].Quietly()->SetIndex(s.ringCount - 1);
    if (s.ringSpacing && p.ui[ctl::RangeRingSpacing].Quietly()->SetIndex(*s.ringSpacing)) {
        p.chart.ringSpacingChoice = *s.ringSpacing;
    }
}

void ApplyChart(Program& p, const MainSettings& s) {
    const bool us = s.symbolSet == static_cast<int>(chart::SymbolSet::Us);
    p.chart.symbolSet = us ? chart::SymbolSet::Us : chart::SymbolSet::International;
    p.chart.safetyDepth = s.safetyDepth;
    p.chart.layerSet = s.layerSet;
    p.chart.tidesOn = s.tidesAndCurrents;
    for (const auto& [unit, option] : kDepthUnitOptions) {
        if (static_cast<int>(unit) != s.chartDepthUnit) continue;
        p.chart.depthUnit = unit;
        Tick(p, option);
    }
    if (s.maxViewAhead) SetOption(p, p.chart.viewAheadOn, ctl::MaxViewAheadOption, true);
    SetOption(p, p.chart.showNorthArrow, ctl::NorthArrowOption, s.northArrow);
    if (!s.northArrow) p.ui[ctl::NorthIndicator].Hide();
}

// As versions left it that didn't keep the route itself.
void ResumeBySettings(Program& p, const MainSettings& s) {
    routes::State& route = p.routes;
    if (!route.routeName.isEmpty()) route.SetNext(s.nextPointOfNamedRoute);
    if (s.nextPoint > 0) route.SetNext(s.nextPoint);
    const LastPositionRecord& last = p.shell.lastPosition;  // on that line, wherever the boat has drifted since
    const Position start = s.simulatedPlace ? p.navigation.Boat() : Position{last.lon, last.lat};
    if (s.onDirectLine && route.pointCount > 0) route.ResumeWay(route.NextToStore(), start);
    route.needsSaving = s.routeNeedsSaving;
}

void ApplyRoute(Program& p, const MainSettings& s) {
    routes::State& route = p.routes;
    if (!HasResumedRoute(p)) ResumeBySettings(p, s);
    if (p.navigation.Simulates()) navigation::AimAtNextRoutePoint(p);
    SetOption(p, route.xteWarningOn, ctl::CrossTrackOption, s.xteWarning);
    SetOption(p, route.showNumbers, ctl::RouteNumbersOption, !s.routeNumbersOff);
    SetOption(p, route.showAutopilotMessages, ctl::AutopilotMessages, s.autopilotMessages);
    if (s.sendGpsToAutopilot) SetOption(p, route.sendGpsToAutopilot, ctl::SendGpsData, true);
    for (std::size_t option = 0; option < tracks::kLogIntervals.size(); ++option) {
        if (s.logInterval != tracks::kLogIntervals[option]) continue;
        p.tracks.logIntervalMinutes = *s.logInterval;
        Tick(p, ctl::LogIntervals[option]);
    }
}

void ApplyWindInstrument(Program& p, const MainSettings& s) {
    p.instruments.windWindowLeft = s.windWindow.x();
    p.instruments.windWindowTop = s.windWindow.y();
    if (!s.windWindowOpen || IsFirstRun(p)) return;
    SetOption(p, p.instruments.showWindInstrument, ctl::WindInstrumentOption, true);
    Tick(p, ctl::SimWindInstrumentOption);
    p.ui[ctl::WindSimulatorControls].Show();
}

void ApplyPanels(Program& p, const MainSettings& s) {
    p.help.mouseHelpOn = s.mouseHelp;
    p.help.keyHelpLeft = s.keyHelpWindow.x();
    p.help.keyHelpTop = s.keyHelpWindow.y();
    if (s.infoPanel) SetOption(p, p.routes.infoPanelOn, ctl::InfoPanelOption, true);
    if (s.vmgPanel) SetOption(p, p.instruments.showVmg, ctl::RouteVmgOption, true);
    SetOption(p, p.common.showTouchRightButton, ctl::TouchRightClickOption, s.touchRightClick);
    common::CentreRightButton(p);
    p.ui[ctl::RightButtonFrame].Show(s.touchRightClick);
    p.Local<Carried>().spare = s.spare;
}

void ApplyMarks(Program& p, const MainSettings& s) {
    int type = 0;
    for (const bool shown : s.markTypesShown) marks::ShowMarkType(p, type++, shown);
    SetOption(p, p.marks.showAllMarkNames, ctl::ShowAllMarkNames, s.allMarkNames);
    if (p.ui[ctl::MarkSymbolSize].Quietly()->SetIndex(s.markSymbolSize)) p.marks.markSymbolSize = s.markSymbolSize;
    p.Local<Carried>().exportFormat = s.exportFormat;
}

void ApplyAis(Program& p, const MainSettings& s) {
    p.settings.cpaUnit = s.cpaUnit;
    ais::State& ais = p.ais;
    ais.soundAlarmOn = s.aisSoundAlarm;
    ais.alarmIsStrong = s.aisStrongAlarm;
    ais.showNames = s.aisNames;
    const int radius = s.aisFilterRadius == 0 ? kUsualAisFilterRadius : s.aisFilterRadius;
    ais.filterRadius = radius;
    ShowNumber(p, ctl::AisFilterRadius, radius, " Nm");
    if (s.aisLimits) {
        ais.movingCpaMetres = s.aisLimits->movingMetres;
        ais.movingTcpaMinutes = s.aisLimits->movingMinutes;
        ais.stationaryCpaMetres = s.aisLimits->stationaryMetres;
        ais.stationaryTcpaMinutes = s.aisLimits->stationaryMinutes;
    }
    settings::ShowCollisionLimits(p);
}

void ApplySpeeds(Program& p, const MainSettings& s) {
    navigation::State& boat = p.navigation;
    const bool firstRun = IsFirstRun(p);
    boat.simulatedSpeed = p.Local<Carried>().simulatorSpeed = firstRun ? kFirstSimulatorSpeed : s.simulatorSpeed;
    boat.reckonedSpeed = firstRun ? kFirstDeadReckoningSpeed : s.deadReckoningSpeed;
    // A GPS has told the real speed already.
    if (!boat.InGpsMode()) boat.boatSog = boat.simulatedSpeed;
    p.ui[ctl::DrSpeed].SetCaption(text::Fixed(boat.reckonedSpeed, 1));
}

void ApplyAnchorAndBearings(Program& p, const MainSettings& s) {
    navigation::SetAnchorRadius(p, s.anchorInFeet, s.anchorRadius);
    p.navigation.anchorFilter = s.anchorFilter;
    p.ui[ctl::AnchorFilter].Quietly()->SetText(QString::number(s.anchorFilter));
    if (s.bearingUsesBoatSpeed) p.instruments.bearingUsesBoatSpeed = true;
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

void LoadMainSettings(Program& p) {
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

bool SaveMainSettings(Program& p) {
    return WriteSettingsFile(p, kMainSettingsFile, EncodeSettingsText(PresentText(p)));
}

}  // namespace zarvo::shell
