// The units, and the limits of the cross-track, depth and collision warnings, which are shown in them.
#include "platform/core/text.h"
#include "program/common/common.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/model/common/distance_units.h"
#include "program/settings/internal.h"

namespace zarvo::settings {
namespace {

using text::Fixed;

constexpr double kMarginStepsPerMile = 100;
constexpr double kRounding = 0.001;
constexpr std::pair kWarningMetres{3, 30}, kWarningFeet{10, 98};

struct CpaUnitOption {
    CpaUnit unit;
    ControlId option;
    double perMetre;
    int decimals;
    common::Wording name;
};
constexpr CpaUnitOption kCpaUnits[] = {
    {CpaUnit::Feet, ctl::CpaInFeet, common::kFeetPerMetre, 0, QT_TR_NOOP(" FEET")},
    {CpaUnit::Metres, ctl::CpaInMeters, 1, 0, QT_TR_NOOP(" METER")},
    {CpaUnit::NauticalMiles, ctl::CpaInNauticalMiles, 1 / common::kMetresPerNm, 2, QT_TR_NOOP(" N.m.")}};

struct CollisionLimit {
    int ais::State::* metres;
    ControlId distanceBar, distanceText;
    float ais::State::* minutes;
    ControlId timeBox;
};
constexpr CollisionLimit kCollisionLimits[] = {
    {&ais::State::movingCpaMetres, ctl::MovingCpaLimit, ctl::MovingCpaText, &ais::State::movingTcpaMinutes,
     ctl::MovingTcpaLimit},
    {&ais::State::stationaryCpaMetres, ctl::StationaryCpaLimit, ctl::StationaryCpaText,
     &ais::State::stationaryTcpaMinutes, ctl::StationaryTcpaLimit}};

// Beside the nautical miles.
std::pair<QString, QString> MarginTexts(double miles, int unit) {
    const common::UnitPair* units = common::UnitsOf(unit);
    if (units == nullptr || units->small == nullptr) return {};
    const common::SmallUnit& small = *units->small;
    const common::LargeUnit& large = units->large == &common::kNautical ? *small.large : *units->large;
    return {Fixed(miles * small.perNm, 0) + (units->large == &common::kMiles ? small.inFull : small.name),
            Fixed(miles * large.perNm, 2) + large.name};
}

CpaUnit CpaUnitOf(int distanceUnit) {
    const common::UnitPair* units = common::UnitsOf(distanceUnit);
    return units && units->small == &common::kMetres ? CpaUnit::Metres : CpaUnit::Feet;
}

void ChooseDepthUnit(Program& p, bool metres) {
    p.settings.depthInMetres = metres;
    ShowDepthUnit(p);
    instruments::RefreshDataBoxes(p);
}

void ChooseBearingKind(Program& p, bool magnetic) {
    const QString title = tr("Do you want Zarvo to use ") +
                          (magnetic ? tr("magnetic courses and bearings?") : tr("true courses and bearings?"));
    const QString text =
        tr("All Zarvo calculations of courses and bearings will be ") + (magnetic ? tr("magnetic.") : tr("True."));
    if (common::Ask(p, title, text)) {
        p.settings.bearingsAreMagnetic = magnetic;
        instruments::RefreshDataBoxes(p);
    }
    p.ui[p.settings.bearingsAreMagnetic ? ctl::MagneticBearings : ctl::TrueBearings].SetChecked();
    Redraw(p);
}

}  // namespace

void ShowXteMargin(Program& p) {
    const double miles = p.routes.xteMargin;
    const auto [small, large] = MarginTexts(miles, p.settings.distanceUnit);
    p.ui[ctl::CrossTrackMargin].Quietly()->SetValue(text::RoundToInt(miles * kMarginStepsPerMile));
    p.ui[ctl::CrossTrackSmallUnit].SetCaption(small).Show(!small.isEmpty());
    p.ui[ctl::CrossTrackLargeUnit].SetCaption(large).Show(!large.isEmpty());
    p.ui[ctl::CrossTrackNauticalMiles].SetCaption(Fixed(miles, 2) + " N.m");
}

void ShowCollisionLimits(Program& p) {
    const CpaUnit shown = p.settings.cpaUnit.value_or(CpaUnitOf(p.settings.distanceUnit));
    const CpaUnitOption& unit = *std::ranges::find(kCpaUnits, shown, &CpaUnitOption::unit);
    common::Tick(p, unit.option);
    for (const CollisionLimit& limit : kCollisionLimits) {
        p.ui[limit.distanceBar].Quietly()->SetValue(p.ais.*limit.metres);
        p.ui[limit.distanceText].SetCaption(Fixed(p.ais.*limit.metres * unit.perMetre, unit.decimals) + unit.name);
        common::ShowNumber(p, limit.timeBox, text::RoundToInt(p.ais.*limit.minutes), " min");
    }
}

void ShowDepthUnit(Program& p) {
    State& own = p.settings;
    const auto [least, most] = own.depthInMetres ? kWarningMetres : kWarningFeet;
    const double perMetre = own.DepthPerMetre();
    double& warning = p.navigation.warningDepth;
    warning = std::clamp(warning, least / perMetre, most / perMetre);
    const int shown = text::TruncateToInt(warning * perMetre + kRounding);  // she is never warned later than that says
    own.depthUnitText = own.depthInMetres ? " m" : " F";
    p.ui[own.depthInMetres ? ctl::InstrumentDepthMeters : ctl::InstrumentDepthFeet].SetChecked();
    p.ui[ctl::WarningDepth].Quietly()->SetRange(least, most).SetValue(shown);
    p.ui[ctl::WarningDepthText].SetCaption(QString::number(shown) + own.depthUnitText);
}

void ConnectUnitsAndLimits(Program& p) {
    p.ui[ctl::DistanceUnit].OnClick([&p] {
        p.settings.distanceUnit = p.ui[ctl::DistanceUnit].Index() + 1;
        ShowXteMargin(p);
        instruments::RefreshDataBoxes(p);
        Redraw(p);
    });
    p.ui[ctl::TrueBearings].OnUserClick([&p] { ChooseBearingKind(p, false); });
    p.ui[ctl::MagneticBearings].OnUserClick([&p] { ChooseBearingKind(p, true); });
    p.ui[ctl::InstrumentDepthMeters].OnUserClick([&p] { ChooseDepthUnit(p, true); });
    p.ui[ctl::InstrumentDepthFeet].OnUserClick([&p] { ChooseDepthUnit(p, false); });

    p.ui[ctl::CrossTrackMargin].OnChange([&p] {
        p.routes.xteMargin = float(p.ui[ctl::CrossTrackMargin].Value() / kMarginStepsPerMile);
        ShowXteMargin(p);
        if (p.routes.showXteCorridor) Redraw(p);
    });
    p.ui[ctl::WarningDepth].OnChange([&p] {
        const int depth = p.ui[ctl::WarningDepth].Value();
        p.ui[ctl::WarningDepthText].SetCaption(QString::number(depth) + p.settings.depthUnitText);
        p.navigation.warningDepth = depth / p.settings.DepthPerMetre();
    });
    for (const CollisionLimit& limit : kCollisionLimits) {
        p.ui[limit.distanceBar].OnChange([&p, &limit] {
            p.ais.*limit.metres = p.ui[limit.distanceBar].Value();
            ShowCollisionLimits(p);
        });
        p.ui[limit.timeBox].OnClick(
            [&p, &limit] { p.ais.*limit.minutes = float(text::LeadingNumber(p.ui[limit.timeBox].Text())); });
    }
    for (const CpaUnitOption& unit : kCpaUnits)
        p.ui[unit.option].OnUserClick([&p, &unit] {
            p.settings.cpaUnit = unit.unit;
            ShowCollisionLimits(p);
        });
}

}  // namespace zarvo::settings
