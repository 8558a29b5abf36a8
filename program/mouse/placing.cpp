// Putting the boat and its anchor on the chart by hand.
#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/mode_panel.h"
#include "program/common/questions/questions.h"
#include "program/instruments/instruments.h"
#include "program/menu/menu.h"
#include "program/model/common/arithmetic.h"
#include "program/mouse/mouse.h"
#include "program/mouse/objects.h"
#include "program/navigation/navigation.h"
#include "program/program.h"
#include "program/routes/routes.h"

namespace zarvo::mouse {
namespace {

constexpr double kZoomsInFrom = 16;
constexpr double kZoomSteps[] = {8, 4, 2};

bool ConfirmBoatPlace(Program& p, Position place) {
    return common::AskOnChart(
        p, [&p, place] { chart::RingBoatTarget(p, chart::PositionToPixel(p, place)); },
        p.shell.searchAndRescueOn ? tr("Do you want to place 'HOME' here?") : tr("Do you want to place the boat here?"),
        tr("Click NO if you want to select another location."));
}

void ZoomInOnBoat(Program& p) {
    if (chart::RefreshChartRange(p) <= kZoomsInFrom) return;
    for (const double range : kZoomSteps) {
        p.chart.chartRange = range;
        if (!chart::TheEngine(p).CentreOn(chart::InDegrees(p.navigation.Boat()), range)) return;
    }
}

void OfferSimulatorRoute(Program& p) {
    if (!common::AskYesNo(p, {.title = tr("Do you want to create a new simulator route on this chart?"),
                              .text = routes::UnsavedRouteWarning(p),
                              .place = common::HighPlaceForQuestion(p)}) ||
        !routes::MayReplaceRoute(p)) {
        return;
    }
    routes::ClearActiveRoute(p);
    menu::DoCommand(p, menu::Command::EditRoute);
}

void PlaceBoat(Program& p, Position place) {
    p.navigation.placingBoat = false;
    p.mouse.overBoat = false;
    common::HideModePanel(p);
    instruments::ShowDataBoxes(p);
    navigation::PlaceBoat(p, place);
    ZoomInOnBoat(p);
    p.chart.InvalidatePicture();
    chart::FindBoat(p);
    if (p.navigation.Simulates() && !p.shell.searchAndRescueOn && std::exchange(p.mouse.offerSimulatorRoute, false))
        OfferSimulatorRoute(p);
    common::ShowDeadReckoningPanelIfOn(p);
    chart::DrawTheChart(p);
}

}  // namespace

void OfferToMoveBoat(Program& p, QPoint pixel, Colour ring) {
    const Position place = chart::PixelToPosition(p, pixel);
    const bool yes = common::AskOnChart(
        p, [&p, place, ring] { chart::RingBoatTarget(p, chart::PositionToPixel(p, place), ring); },
        navigation::MoveBoatQuestion(p));
    if (!yes) return;
    navigation::PlaceBoat(p, place);
    if (p.navigation.InGpsMode()) return;
    p.mouse.pressPoint = chart::PositionToPixel(p, place);
    if (!p.navigation.Reckons()) navigation::AimAtNextRoutePoint(p);
    routes::DrawActiveRoute(p);
    instruments::RenewDataBoxes(p);
}

void ChooseBoatPlace(Program& p, QPoint at, MouseButton button) {
    const Position place = chart::PixelToPosition(p, at);
    if (button == MouseButton::Right) {
        OpenIconMenu(p, at);
    } else if (button != MouseButton::Left || ConfirmBoatPlace(p, place)) {
        PlaceBoat(p, place);
    } else {
        chart::DrawTheChart(p);
    }
}

bool MoveAnchor(Program& p, QPoint at) {
    navigation::State& ship = p.navigation;
    if (!navigation::IsAdjustingAnchor(p)) return false;
    const int radius = text::RoundToInt(ship.anchorRadius * p.chart.pixelsPerMile);
    const QPoint anchor = chart::PositionToPixel(p, {ship.anchorLon, ship.anchorLat});
    if (common::ScreenBearing(at, anchor).distance >= static_cast<float>(radius)) return false;

    const Position place = chart::PixelToPosition(p, at);
    ship.anchorLon = place.lon;
    ship.anchorLat = place.lat;
    p.chart.InvalidatePicture();
    chart::FindBoat(p);
    p.ui[ctl::AnchorAdjustHint].SetCaption(tr("Click OK to accept the anchor location or try again"));
    p.ui[ctl::AcceptAnchorButton].Show();
    return true;
}

bool ChoosePlace(Program& p, QPoint pixel) {
    if (!p.navigation.placingBoat) return MoveAnchor(p, pixel);
    ChooseBoatPlace(p, pixel, MouseButton::Left);
    return true;
}

}  // namespace zarvo::mouse
