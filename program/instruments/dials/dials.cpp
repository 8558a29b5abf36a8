#include "program/instruments/dials/dials.h"

#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/help/help.h"
#include "program/instruments/boxes/column.h"
#include "program/instruments/dials/sailing.h"

namespace zarvo::instruments {
namespace {

namespace wind = ctl::FormWind;

constexpr int kApparentNeedle = 80, kTrueNeedle = 50, kSteeringNeedle = 60;  // pixels
constexpr int kSteeringRange = 45;
constexpr int kHeaderWithCompass = 170, kHeaderWithout = 102;

// A needle starts at its pivot.
void TurnNeedle(Control& needle, int angle, int length) {
    const QPoint pivot = needle.Ends().p1();
    needle.SetEnds(pivot, pivot + common::PolarOffset(angle, length));
}

// Where the user left the wind window, and where it was last put to be clear of the panels.
struct WindPlaces {
    QPoint own, clear;
};

// From the right, so that one pass gets past a row of them.
constexpr ControlId kSidePanels[] = {ctl::ManagerPanel,  ctl::SettingsPanel, ctl::DataBoxEditor, ctl::AisWatchPanel,
                                     ctl::TutorialPanel, ctl::PictureViewer, ctl::LogbookPanel,  ctl::MarkEditor};
// From the top.
constexpr ControlId kUpperPanels[] = {ctl::TitleStrip, ctl::ModeBadge, ctl::MessagePanel};
// From the left.
constexpr ControlId kLeftPanels[] = {ctl::AnchorSetupPanel, ctl::AnchorWatchPanel};

void WindWindowUnloads(Program& p) {
    const QPoint place = WindInstrumentPlace(p) * kTwipsPerPixel;
    p.instruments.windWindowLeft = place.x();
    p.instruments.windWindowTop = place.y();
    p.ui[ctl::WindInstrumentOption].SetChecked(false);
}

void CompassGotFocus(Program& p) {
    if (common::IsPopupShown(p)) return;
    p.ui[ctl::SimulatorSpeedHelpButton].Hide();
    if (!EditorOpen(p)) common::MakeWayForPanel(p);
}

help::HelpText CompassHelp(const Program& p) {
    const QString working = tr("shows steering course to route point\r\n\r\nLEFT CLICK to hide the steering compass.");
    const QString simulated =
        tr("The steering compass does not work in Simulator mode\r\n\r\nLEFT CLICK\r\nto hide the steering compass.");
    return {tr("Steering Compass"), p.navigation.Simulates() ? simulated : working};
}

void AskToHideCompass(Program& p) {
    if (common::IsFullScreen(p) && !common::IsPopupShown(p) &&
        common::Ask(p, tr("Do you want to hide the steering compass?"),
                    tr("You can turn it on again in the route settings panel.")))
        SetSteeringCompass(p, false);
}

void OfferToCloseVmg(Program& p) {
    if (!common::Ask(p, tr("Do you want to disable\r\nVMG to Route point?"),
                     tr("To enable VMG again later, go to Main menu/ Settings/ Other"))) {
        return;
    }
    common::SetOption(p, p.instruments.showVmg, ctl::VmgOption, false);
    common::Tick(p, ctl::RouteVmgOption, false);
}

}  // namespace

void TrueWind(Program& p) {
    const auto& boat = p.navigation;
    const TrueWindValue wind = TrueWindOf(boat.apparentWindAngle, boat.apparentWindSpeed, boat.boatSog);
    p.instruments.trueWindAngle = wind.angle;
    p.instruments.trueWindSpeed = wind.speed;
}

void UpdateWindInstrument(Program& p) {
    p.ui.Show({wind::ApparentNeedle, wind::TrueNeedle}, p.navigation.windReceived);
    TurnNeedle(p.ui[wind::ApparentNeedle], p.navigation.apparentWindAngle, kApparentNeedle);
    TurnNeedle(p.ui[wind::TrueNeedle], p.instruments.trueWindAngle, kTrueNeedle);
    const DataBoxTypes& shown = p.instruments.dataBoxTypes;
    p.ui[wind::ApparentSpeed].SetCaption(shown[kApparentWindSpeed].value.trimmed());
    p.ui[wind::ApparentUnit].SetCaption(shown[kApparentWindSpeed].unit);
    p.ui[wind::TrueSpeed].SetCaption(shown[kTrueWindSpeed].value.trimmed());
    p.ui[wind::TrueUnit].SetCaption(shown[kTrueWindSpeed].unit);
}

QPoint WindInstrumentPlace(const Program& p) {
    const auto& places = p.Local<WindPlaces>();
    const QPoint place = p.ui[wind::Window].Place().topLeft();
    return place == places.clear ? places.own : place;
}

void KeepWindInstrumentClear(Program& p) {
    Control& window = p.ui[wind::Window];
    if (!window.Visible()) return;
    const QPoint own = WindInstrumentPlace(p);
    QRect place(own, window.Size());
    const auto covers = [&](ControlId panel) { return p.ui[panel].Visible() && place.intersects(p.ui[panel].Place()); };
    for (const ControlId panel : kSidePanels) {
        if (covers(panel)) place.moveLeft(std::max(0, p.ui[panel].Left() - place.width()));
    }
    for (const ControlId panel : kUpperPanels) {
        if (covers(panel)) place.moveTop(p.ui[panel].Bottom());
    }
    for (const ControlId panel : kLeftPanels) {
        if (covers(panel)) place.moveLeft(std::min(p.ui[panel].Right(), p.ui.Main().Width() - place.width()));
    }
    const QPoint clear = p.ui.ClearOfRed(place);
    p.Local<WindPlaces>() = {own, clear};
    window.Move(clear);
}

void ShowWindInstrument(Program& p, bool shown) {
    Control& window = p.ui[wind::Window];
    if (!shown) return window.Unload();
    // A place that was stored on a larger screen must not hide the window.
    const QPoint corner(p.instruments.windWindowLeft / kTwipsPerPixel, p.instruments.windWindowTop / kTwipsPerPixel);
    common::MoveInside(p, window, corner).Show();
    p.Local<WindPlaces>() = {};
}

void UpdateVmgPanel(Program& p) {
    State& own = p.instruments;
    if (p.routes.pointCount <= 0 || !own.showVmg) return;
    const VmgMeans means =
        AddVmgSample(own.vmgSamples, p.navigation.boatCog, p.routes.bearingToNext, p.navigation.boatSog);
    const auto tenths = [](float knots) { return text::Fixed(knots, 1); };
    const float gain = means.recent - means.earlier;
    p.ui[ctl::VmgLastSecond].SetCaption(tenths(own.vmgSamples.front()));
    p.ui[ctl::VmgLast15].SetCaption(tenths(means.recent));
    p.ui[ctl::VmgPrevious15].SetCaption(tenths(means.earlier));
    p.ui[ctl::VmgTrend].SetCaption((gain >= 0 ? tr("plus ") : tr("minus ")) + tenths(std::abs(gain)) + " kts");
    p.ui[ctl::VmgRoutePoint].SetCaption(tr("route point %1").arg(p.routes.nextPoint));
}

void DrawXteIndicator(Program& p, int angle) {
    // Beyond its range the needle points down, out of the picture.
    TurnNeedle(p.ui[ctl::SteeringNeedle].Raise(), std::abs(angle) > kSteeringRange ? kNoSteering : 2 * angle,
               kSteeringNeedle);
}

void SetSteeringCompass(Program& p, bool on) {
    State& own = p.instruments;
    own.showSteeringCompass = on;
    own.firstDataBox = on ? 1 : 0;
    own.dataBoxRefreshDue |= !on;
    p.ui[ctl::SteeringCompassOption].SetChecked(on);
    p.ui[ctl::DataBoxHeader].SetHeight(on ? kHeaderWithCompass : kHeaderWithout);
    p.ui[ctl::DataBoxBar1].Show(!on);
    p.ui[ctl::SteeringCompass].Show(on).Raise();
}

void ConnectDials(Program& p) {
    p.ui[wind::Window].OnUnload([&p] { WindWindowUnloads(p); });
    p.ui[wind::CloseButton].OnClick([&p] {
        ShowWindInstrument(p, false);
        p.ui[ctl::SimWindInstrumentOption].SetChecked(p.instruments.showWindInstrument = false);
    });
    p.ui[ctl::CloseVmgButton].OnClick([&p] { chart::ClosePanel(p, OfferToCloseVmg); });
    common::FocusOnHover(p.ui[wind::WindDial]);

    Control& compass = p.ui[ctl::SteeringCompass];
    compass.OnGotFocus([&p] { CompassGotFocus(p); }).OnMouseUp([&p](const PointerState&) { AskToHideCompass(p); });
    help::TellHelp(p, ctl::SteeringCompass, [&p] { return CompassHelp(p); });
    compass.OnHover([&p, &compass] {
        if (!common::IsPopupShown(p) && common::IsFullScreen(p)) compass.SetFocus();
    });
}

}  // namespace zarvo::instruments
