// The direct route from the boat to a point of the chart or to a mark.
#include "program/routes/following/go_to.h"
#include "platform/ui/giving_way.h"
#include "program/chart/chart.h"
#include "program/chart/view/boats_view.h"
#include "program/chart/view/line_in_view.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/model/marks/state.h"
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

TextPair SafePassageText(const char* routeOrLine) {
    return {"Pass på at du ikke legger ruten over faremomenter i kartet...",
            QString("Make sure that the direct %1 provides safe passage...").arg(routeOrLine)};
}

bool AskToGo(Program& p, chart::LineInView& line, const RoutePointRecord& target, bool toMark) {
    const TextPair title = toMark ? TextPair{"Vil du lage en rute fra båtens posisjon til dette merket?",
                                             "Do you want to navigate directly to '" + target.Name.trimmed() + "'?"}
                                  : TextPair{"Vil du lage en direkte rute fra båten til dette punktet",
                                             "Do you want to create a direct route to this position?"};
    return line.Ask(title, p.routes.IsUnsaved() ? RouteWillBeLostText() : SafePassageText(toMark ? "line" : "route"));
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

TextPair OldPlaceText(const QString& mark, bool steered) {
    const TextPair way = steered ? TextPair{"stopp autopiloten, klikk merket", "stop the autopilot, click the waypoint"}
                                 : TextPair{"klikk merket", "click the waypoint"};
    return TextPair{"Båten går fortsatt til det gamle stedet for '", "The boat still goes to the old place of '"} +
           mark + TextPair{"'.\r\nFor å gå til det nye, ", "'.\r\nTo go to the new one, "} + way +
           TextPair{" og velg 'Gå til Merke'.", " and choose 'GoTo WP'."};
}

void BeginGoTo(Program& p, const RoutePointRecord& target, bool toMark) {
    State& route = p.routes;
    for (const bool steered : {false, true})
        if (route.pointCount > 0) common::WithdrawMessage(p, OldPlaceText(route.Points().back().Name, steered));
    DropRouteTable(p);
    route.Begin(RoutePoints{PointAt(p.navigation.Boat(), toMark ? kStartName : ""), target}, 2,
                p.Say({kGoToName.norwegian, kGoToName.english}));
    AgreeToLeg(p);
    chart::RedrawInFull(p);
}

bool AskToSteer(Program& p, chart::LineInView& line) {
    return (p.routes.autopilotSettingsSaved || p.navigation.Simulates()) &&
           line.Ask(
               {"Vil du sende styringsdata til autopiloten?", "Do you want to send steering data to the autopilot?"},
               SafePassageText("line"));
}

void FollowGoTo(Program& p) {
    State& route = p.routes;
    if (route.autopilotOn) route.routeName = p.Say({kAutopilotGoToName.norwegian, kAutopilotGoToName.english});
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

TextPair RouteWillBeLostText() {
    return {"Din aktive rute vil bli avsluttet. Hvis ikke lagret, går den tapt.",
            "Your active route will be closed. If not saved, it will be lost."};
}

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
