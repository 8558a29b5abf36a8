#include "program/navigation/panels/run_mode.h"

#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/mode_panel.h"
#include "program/instruments/instruments.h"
#include "program/model/common/angle_text.h"
#include "program/model/common/arithmetic.h"
#include "program/program.h"
#include "program/routes/routes.h"

namespace zarvo::navigation {
namespace {

using common::MoveBoatButton;

// A lost fix hands over to the way that she has mostly made with it.
void TakeOverFromFix(Program& p) {
    State& nav = p.navigation;
    if (nav.fix.heardAt <= nav.simulatorSteppedAt) return;  // it has done so already
    const Motion way = nav.fix.MeanWay();
    nav.reckonedCourse = way.course;
    nav.reckonedSpeed = way.speed;
    nav.BeginReckoningAt(nav.fix.heardAt);
    p.routes.LeaveFix({nav.Boat(), way.course, way.speed, nav.fix.heardAt});
}

}  // namespace

void ShowMoveBoatButton(Program& p) {
    if (p.common.moveBoatButton == MoveBoatButton::Parked) common::PlaceMoveBoatButton(p, MoveBoatButton::InStrip);
}

void ParkMoveBoatButton(Program& p) {
    if (p.common.moveBoatButton == MoveBoatButton::InStrip && !p.shell.searchAndRescueOn)
        common::PlaceMoveBoatButton(p, MoveBoatButton::Parked);
}

void LeaveFullChart(Program& p) {
    if (p.common.fullChart) p.upstairs.ToggleSwitch(p, common::Switch::FullChart);
}

void ShowReckonedCourseAndSpeed(Program& p) {
    const int course = p.navigation.boatCog - instruments::ShownVariation(p);
    p.ui[ctl::DrCourse].SetCaption(common::DegreesText(common::NormaliseAngle(course)));
    p.ui[ctl::DrSpeed].SetCaption(text::Fixed(p.navigation.boatSog, 1));
}

void EndSimulator(Program& p) {
    if (p.navigation.Leave(PositionSource::Simulator)) routes::StopAutopilotOutput(p);
    TakeBackSimulatedWay(p);
}

void EnterDeadReckoning(Program& p) {
    State& nav = p.navigation;
    if (std::exchange(nav.source, PositionSource::Estimate) != PositionSource::Estimate) {
        TakeOverFromFix(p);
        nav.boatSog = nav.reckonedSpeed;
        nav.boatCog = common::NormaliseAngle(nav.reckonedCourse);
    }
    ShowMoveBoatButton(p);
    common::ShowModeSwitch(p, true);
    ShowReckonedCourseAndSpeed(p);
    common::ShowDeadReckoningPanelIfOn(p);

    Control& frame = p.ui[ctl::GpsCheckFrame];
    frame.SetWidth(common::kGpsCheckWidth).SetLeft(p.ui[ctl::DataBoxColumn].Left() - common::kGpsCheckWidth - 1);
    frame.Show().Raise();
}

void HandBoatToDeadReckoning(Program& p) {
    p.navigation.RunOnDeadReckoning();
    ShowMoveBoatButton(p);
    common::ShowDeadReckoningPanelIfOn(p);
    common::ShowModeSwitch(p, true);
    ShowReckonedCourseAndSpeed(p);
}

void HandBoatToSimulator(Program& p) {
    State& boat = p.navigation;
    boat.RunAsSimulator();
    common::ShowModeSwitch(p, false);
    p.ui[ctl::DeadReckoningPanel].Hide();
    boat.boatCog = 0;
    if (boat.boatSog >= kSpeedToAimAtPoint) AimAtNextRoutePoint(p);
    boat.boatSog = boat.simulatedSpeed;
    p.ui[ctl::SimSpeedBar].Quietly()->SetValue(text::RoundToInt(boat.simulatedSpeed * settings::kSimSpeedStepsPerKnot));
    p.ui[ctl::SimSpeed].SetCaption(text::Fixed(boat.boatSog, 1));
}

void LeaveDeadReckoning(Program& p) {
    p.navigation.Leave(PositionSource::Estimate);
    p.ui.Hide({ctl::GpsCheckFrame, ctl::DeadReckoningPanel, ctl::MobSimulatorHint});
}

QString MoveBoatQuestion(const Program& p) {
    return p.shell.searchAndRescueOn ? tr("Move 'HOME' to this position?") : tr("Move the boat to this position?");
}

void PlaceBoat(Program& p, Position place) {
    State& nav = p.navigation;
    if (nav.InGpsMode()) return;
    nav.SetBoat(place);
    nav.recentPlaces.Forget();
    p.tracks.MeasureFrom(place, p.clock.Now(), nav.boatSog);
    if (nav.Reckons()) TakeCrewsFix(p);
}

void BeginPlacingBoat(Program& p) {
    p.ui.SetState(WindowState::FullScreen);
    p.navigation.placingBoat = true;
    common::SetTouchRightButton(p, false);

    const bool home = p.shell.searchAndRescueOn;
    p.ui[ctl::ModeBadgeText].SetCaption(home ? tr("Move 'HOME':") : tr("Move the boat"));
    const QString title =
        home ? tr("Left-Click desired position of 'HOME'") : tr("Left-Click desired position of the boat");
    common::ShowModePanel(
        p,
        {.title = title,
         .text = tr("LEFT-CLICK anywhere on the chart\n\nIf you need to zoom in or move the chart, RIGHT CLICK to open "
                    "the chart tool panel.")});
    chart::RedrawInFull(p);
}

}  // namespace zarvo::navigation
