// The direct route from the boat to a point of the chart or to a mark.
#include "program/routes/following/go_to.h"
#include "platform/ui/giving_way.h"
#include "program/chart/chart.h"
#include "program/chart/view/boats_view.h"
#include "program/chart/view/line_in_view.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/message_panel.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/routes/gpx/writer.h"
#include "program/routes/internal.h"

namespace zarvo::routes {
namespace {

constexpr int kTargetRadius = 20;
constexpr int kLeastSimulatedTurn = 10;               // degrees
constexpr const char* kStartName = "Start position";  // of the way to a mark, which is known by it under any name
constexpr Pen kPreviewLine{colours::kBlue, 3}, kPreviewRing{colours::kBlue, 4};

void DrawPreview(Program& p, Position place) {
    const QPoint boat = chart::BoatPixel(p), target = chart::PositionToPixel(p, place);
    instruments::DrawBearingLine(p, boat, target, colours::kBlue, false);
    GiveWay(p.ui[ctl::FormBearing::Window], chart::PlacesOfLine(p, place));
    chart::DrawLine(p, boat, target, kPreviewLine);
    chart::DrawCircle(p, target, kTargetRadius, kPreviewRing);
}

QString SafeLineText() { return tr("Make sure that the direct line provides safe passage..."); }

bool AskToGo(const Program& p, chart::LineInView& line, const RoutePointRecord& target, bool toMark) {
    const QString title = toMark ? tr("Do you want to navigate directly to '%1'?").arg(target.Name.trimmed())
                                 : tr("Do you want to create a direct route to this position?");
    return line.Ask(title, p.routes.IsUnsaved() ? RouteWillBeLostText()
                           : toMark             ? SafeLineText()
                                                : tr("Make sure that the direct route provides safe passage..."));
}

void TurnSimulatedBoat(Program& p) {
    navigation::State& boat = p.navigation;
    const double course = common::CourseDistance(boat.Boat(), p.routes.NextPlace()).course;
    const int turn = common::SignedAngleDifference(boat.boatCog, course);
    const navigation::Turn side = turn > 0 ? navigation::kTurnToPort : navigation::kTurnToStarboard;
    boat.BeginTurn(std::abs(turn) < kLeastSimulatedTurn ? navigation::kNoTurn : side);
    p.ui[ctl::CourseLineOption].SetChecked();
    common::ShowModeSwitch(p, false);
}

QString OldPlaceText(const QString& mark, bool steered) {
    const QString way = steered ? tr("stop the autopilot, click the waypoint") : tr("click the waypoint");
    return tr("The boat still goes to the old place of '%1'.\r\nTo go to the new one, %2 and choose 'GoTo WP'.")
        .arg(mark, way);
}

void BeginGoTo(Program& p, const RoutePointRecord& target, bool toMark) {
    State& route = p.routes;
    for (const bool steered : {false, true})
        if (route.pointCount > 0) common::WithdrawMessage(p, OldPlaceText(route.Points().back().Name, steered));
    DropRouteTable(p);
    route.Begin(RoutePoints{PointAt(p.navigation.Boat(), toMark ? kStartName : ""), target}, 2, kGoToName.Now());
    AgreeToLeg(p);
    chart::RedrawInFull(p);
}

bool AskToSteer(const Program& p, chart::LineInView& line) {
    return (p.routes.autopilotSettingsSaved || p.navigation.Simulates()) &&
           line.Ask(tr("Do you want to send steering data to the autopilot?"), SafeLineText());
}

void FollowGoTo(Program& p) {
    State& route = p.routes;
    if (route.autopilotOn) route.routeName = kAutopilotGoToName.Now();
    WriteRouteFile(p);
    instruments::RenewDataBoxes(p);
    SwitchRouteLineOn(p);
    p.ui[ctl::RouteNumbersOption].Enable();
    if (p.navigation.Simulates()) TurnSimulatedBoat(p);
}

void GoTo(Program& p, const RoutePointRecord& target, bool toMark) {
    if (!MayReplaceRoute(p)) return;
    instruments::ShowDataBoxes(p);
    chart::LineInView line(p, target.Place(), DrawPreview);
    const bool yes = AskToGo(p, line, target, toMark) && !p.marks.mobActive;  // a search has the route
    if (yes) BeginGoTo(p, target, toMark);
    const bool steers = yes && AskToSteer(p, line);
    p.ui[ctl::FormBearing::Window].Unload();
    line.End();
    if (steers) TryToEngageAutopilot(p);
    if (yes)
        FollowGoTo(p);
    else
        chart::CentreOnBoat(p);
    chart::RedrawInFull(p);
}

}  // namespace

QString RouteWillBeLostText() { return tr("Your active route will be closed. If not saved, it will be lost."); }

bool IsGoingTo(const Program& p, const marks::MarkRecord& mark) {
    const State& route = p.routes;
    if (route.pointCount == 0 || route.Points().front().Name != kStartName) return false;
    const RoutePointRecord& end = route.Points().back();
    return end.Name == mark.Name && end.Place() == mark.Place();
}

void NoteMovedMark(Program& p, const marks::MarkRecord& before, Position now) {
    if (now == before.Place() || !IsGoingTo(p, before)) return;
    common::ShowMessage(p, OldPlaceText(before.Name, p.routes.autopilotOn));
}

void GoToPoint(Program& p, QPoint at) { GoTo(p, PointAt(chart::PixelToPosition(p, at)), false); }

void GoToMark(Program& p, const marks::MarkRecord& mark) {
    GoTo(p, PointAt(mark.Place(), mark.Name, NotesOf(mark)), true);
}

}  // namespace zarvo::routes
