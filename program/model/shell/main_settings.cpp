#include "program/model/shell/main_settings.h"

#include <algorithm>

#include "platform/core/text.h"
#include "program/model/chart/state.h"
#include "program/model/common/units.h"
#include "program/model/navigation/anchor_range.h"
#include "program/model/shell/positional_text.h"
#include "program/model/tracks/records.h"

namespace zarvo::shell {
namespace {

using settings::CpaUnit;
using Field = PositionalText::Field;

constexpr Field kRingSpacing{5};
constexpr Field kViewAhead{12};
constexpr Field kLogInterval{13, 2};
constexpr Field kWindLeft{16, 4};
constexpr Field kWindTop{20, 4};
constexpr Field kCpaUnit{31};
constexpr Field kMarkTypesShown{37, 16};
static_assert(kMarkTypesShown.length == marks::kMarkTypeCount);
constexpr Field kAutopilotMessagesOff{55};
constexpr Field kAlwaysOne{63};
constexpr Field kKeyHelpTop{65, 4};
constexpr Field kKeyHelpLeft{69, 4};
constexpr Field kMovingMetres{77, 4};
constexpr Field kMovingMinutes{81, 2};
constexpr Field kStationaryMetres{83, 4};
constexpr Field kStationaryMinutes{87, 2};
constexpr Field kSimulatorSpeed{92, 3};
constexpr Field kDeadReckoningSpeed{95, 3};
constexpr Field kAnchorInFeet{98};
constexpr Field kBearingSpeed{105, 4};
// The rest is not free: old files hold something else there.

constexpr const char* kViewAheadOn = "O";  // the letter
constexpr int kLastStoredRoutePoint = 999;
constexpr int kUsualAnchorFilter = 20;
constexpr float kLeastBearingSpeed = 0.5F, kMostBearingSpeed = 50;

constexpr std::pair<Field, bool MainSettings::*> kFlags[] = {
    {{15}, &MainSettings::windWindowOpen},
    {{24}, &MainSettings::mouseHelp},
    {{25}, &MainSettings::sendGpsToAutopilot},
    {{26}, &MainSettings::routeNeedsSaving},
    {{27}, &MainSettings::aisStrongAlarm},
    {{28}, &MainSettings::routeNumbersOff},
    {{29}, &MainSettings::infoPanel},
    {{30}, &MainSettings::vmgPanel},
    {{32}, &MainSettings::northArrow},
    {{33}, &MainSettings::xteWarning},
    {{34}, &MainSettings::onDirectLine},
    {{35}, &MainSettings::allMarkNames},
    {{36}, &MainSettings::simulatedPlace},
    {{54}, &MainSettings::touchRightClick},
    {{64}, &MainSettings::tidesAndCurrents},
    {{73}, &MainSettings::aisSoundAlarm},
    {{74}, &MainSettings::aisNames},
    {{91}, &MainSettings::spare},
    {{104}, &MainSettings::bearingUsesBoatSpeed},
};

constexpr std::pair<Field, int MainSettings::*> kNumbers[] = {
    {{1}, &MainSettings::distanceUnit},
    {{4}, &MainSettings::ringCount},
    {{6}, &MainSettings::symbolSet},
    {{7, 2}, &MainSettings::safetyDepth},
    {{9, 3}, &MainSettings::nextPointOfNamedRoute},
    {{53}, &MainSettings::markSymbolSize},
    {{56, 3}, &MainSettings::nextPoint},
    {{60, 2}, &MainSettings::layerSet},
    {{62}, &MainSettings::chartDepthUnit},
    {{75, 2}, &MainSettings::aisFilterRadius},
    {{89, 2}, &MainSettings::exportFormat},
    {{99, 3}, &MainSettings::anchorRadius},
    {{102, 2}, &MainSettings::anchorFilter},
};

// The values as the file can hold them.
MainSettings Storable(MainSettings settings) {
    // The course-up symbol sets are stored as their plain ones: the next start is north up.
    using chart::SymbolSet;
    if (settings.symbolSet == int(SymbolSet::InternationalCourseUp)) settings.symbolSet = int(SymbolSet::International);
    if (settings.symbolSet == int(SymbolSet::UsCourseUp)) settings.symbolSet = int(SymbolSet::Us);
    settings.nextPoint = std::min(settings.nextPoint, kLastStoredRoutePoint);
    settings.nextPointOfNamedRoute = std::min(settings.nextPointOfNamedRoute, kLastStoredRoutePoint);
    return settings;
}

void PutPlace(PositionalText& text, Field left, Field top, QPoint twips) {
    const int x = twips.x() / kTwipsPerPixel;
    const int y = twips.y() / kTwipsPerPixel;
    text.PutNumber(left, x);
    text.PutNumber(top, y);
}

QPoint Place(const PositionalText& text, Field left, Field top) {
    return QPoint(text.Whole(left), text.Whole(top)) * kTwipsPerPixel;
}

bool IsLogInterval(int minutes) { return std::ranges::count(tracks::kLogIntervals, minutes) > 0; }

std::optional<int> LogInterval(const QString& stored) {
    const int minutes = stored.toInt();
    return IsLogInterval(minutes) ? std::optional(minutes) : std::nullopt;
}

std::optional<CpaUnit> CpaUnitOf(std::optional<int> digit) {
    if (digit == 0) return std::nullopt;
    return digit && digit <= int(CpaUnit::NauticalMiles) ? CpaUnit(*digit) : CpaUnit::Metres;
}

std::optional<AisAlarmLimits> AisLimits(const PositionalText& text) {
    if (text.Whole(kMovingMetres) == 0) return std::nullopt;
    return AisAlarmLimits{text.Whole(kMovingMetres), static_cast<float>(text.Number(kMovingMinutes)),
                          text.Whole(kStationaryMetres), static_cast<float>(text.Number(kStationaryMinutes))};
}

void DecodeAnchor(const PositionalText& text, MainSettings& settings) {
    const navigation::AnchorRange& stored =
        text.Get(kAnchorInFeet) == "0" ? navigation::kAnchorMetres : navigation::kAnchorFeet;
    settings.anchorInFeet = text.Whole(kAnchorInFeet) != 0;
    if (settings.anchorRadius == 0 || settings.anchorRadius > stored.most) {
        settings.anchorRadius = (settings.anchorInFeet ? navigation::kAnchorFeet : navigation::kAnchorMetres).usual;
    }
}

void ReplaceUnusableValues(MainSettings& settings) {
    if (settings.ringCount == 0) settings.ringCount = kUsualRingCount;
    if (settings.symbolSet == 0) settings.symbolSet = int(chart::SymbolSet::International);
    settings.safetyDepth = std::max(settings.safetyDepth, chart::kMinSafetyDepth);
    if (settings.layerSet < chart::kFirstLayerSet || settings.layerSet > chart::kLastLayerSet) {
        settings.layerSet = chart::kFirstLayerSet;
    }
    if (settings.anchorFilter == 0) settings.anchorFilter = kUsualAnchorFilter;
    if (settings.bearingSpeed < kLeastBearingSpeed || settings.bearingSpeed > kMostBearingSpeed)
        settings.bearingSpeed = kUsualBearingSpeed;
}

}  // namespace

QString EncodeMainSettings(const MainSettings& settings) {
    const MainSettings s = Storable(settings);
    PositionalText text;
    for (const auto& [field, member] : kFlags) text.PutFlag(field, s.*member);
    for (const auto& [field, member] : kNumbers) text.PutNumber(field, s.*member);
    int position = kMarkTypesShown.position;
    for (const bool shown : s.markTypesShown) text.PutFlag({position++}, shown);

    text.PutNumber(kRingSpacing, s.ringSpacing.value_or(0));
    if (s.maxViewAhead) text.Put(kViewAhead, kViewAheadOn);
    if (s.logInterval && IsLogInterval(*s.logInterval)) text.PutNumber(kLogInterval, *s.logInterval);
    PutPlace(text, kWindLeft, kWindTop, s.windWindow);
    PutPlace(text, kKeyHelpLeft, kKeyHelpTop, s.keyHelpWindow);
    text.PutNumber(kCpaUnit, s.cpaUnit ? int(*s.cpaUnit) : 0);
    text.PutFlag(kAutopilotMessagesOff, !s.autopilotMessages);
    text.PutFlag(kAlwaysOne, true);
    if (s.aisLimits) {
        text.PutNumber(kMovingMetres, s.aisLimits->movingMetres);
        text.PutNumber(kMovingMinutes, s.aisLimits->movingMinutes);
        text.PutNumber(kStationaryMetres, s.aisLimits->stationaryMetres);
        text.PutNumber(kStationaryMinutes, s.aisLimits->stationaryMinutes);
    }
    text.PutNumber(kSimulatorSpeed, s.simulatorSpeed);
    text.PutNumber(kDeadReckoningSpeed, s.deadReckoningSpeed);
    text.PutFlag(kAnchorInFeet, s.anchorInFeet);
    text.Put(kBearingSpeed, zarvo::text::Fixed(s.bearingSpeed, 1, kBearingSpeed.length));
    return text.Text();
}

MainSettings DecodeMainSettings(const QString& stored) {
    const PositionalText text(stored);
    MainSettings s;
    for (const auto& [field, member] : kFlags) s.*member = text.Flag(field);
    for (const auto& [field, member] : kNumbers) s.*member = text.Whole(field);
    int position = kMarkTypesShown.position;
    for (bool& shown : s.markTypesShown) shown = text.Flag({position++});

    s.ringSpacing = text.Digit(kRingSpacing);
    s.maxViewAhead = text.Get(kViewAhead) == kViewAheadOn;
    s.logInterval = LogInterval(text.Get(kLogInterval));
    s.windWindow = Place(text, kWindLeft, kWindTop);
    s.keyHelpWindow = Place(text, kKeyHelpLeft, kKeyHelpTop);
    s.cpaUnit = CpaUnitOf(text.Digit(kCpaUnit));
    s.autopilotMessages = text.Get(kAutopilotMessagesOff) == "0";
    s.aisLimits = AisLimits(text);
    s.simulatorSpeed = static_cast<float>(text.Number(kSimulatorSpeed)) + common::kLeastSetSpeed;
    s.deadReckoningSpeed = static_cast<float>(text.Number(kDeadReckoningSpeed)) + common::kLeastSetSpeed;
    s.bearingSpeed = static_cast<float>(text.Number(kBearingSpeed));
    DecodeAnchor(text, s);
    ReplaceUnusableValues(s);
    return s;
}

}  // namespace zarvo::shell
