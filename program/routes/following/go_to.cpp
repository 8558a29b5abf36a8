// The direct route from the boat to a point of the chart or to a mark.
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/model/marks/state.h"
#include "program/routes/gpx/writer.h"
#include "program/routes/internal.h"

namespace zarvo::routes {
namespace {

constexpr int kTargetRadius = 20;
constexpr int kLeastSimulatedTurn = 10;  // degrees
constexpr Pen kPreviewLine{colours::kBlue, 3}, kPreviewRing{colours::kBlue, 4};

void DrawPreview(Program& p, QPoint target) {
    const QPoint boat = chart::BoatPixel(p);
    instruments::DrawBearingLine(p, boat, target, colours::kBlue, false);
    chart::DrawLine(p, boat, target, kPreviewLine);
    chart::DrawOwnBoat(p, boat);
    chart::DrawCircle(p, target, kTargetRadius, kPreviewRing);
}

TextPair SafePassageText(const char* routeOrLine) {
    return {"Pass på at du ikke legger ruten over faremomenter i kartet...",
            QString("Make sure that the direct %1 provides safe passage...").arg(routeOrLine)};
}

bool AskToGo(Program& p, QPoint at, const RoutePointRecord& target, bool toMark) {
    const TextPair title = toMark ? TextPair{"Vil du lage en rute fra båtens posisjon til dette merket?",
                                             "Do you want to navigate directly to '" + target.Name.trimmed() + "'?"}
                                  : TextPair{"Vil du lage en direkte rute fra båten til dette punktet",
                                             "Do you want to create a direct route to this position?"};
    return common::AskOnChart(
        p, [&p, at] { DrawPreview(p, at); }, title,
        p.routes.IsUnsaved() ? RouteWillBeLostText() : SafePassageText(toMark ? "line" : "route"));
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

void BeginGoTo(Program& p, const RoutePointRecord& target, bool toMark) {
    State& route = p.routes;
    DropRouteTable(p);
    route.Begin(RoutePoints{PointAt(p.navigation.Boat(), toMark ? "Start position" : ""), target}, 2,
                p.Say({kGoToName.norwegian, kGoToName.english}));
    route.isGoTo = true;
    AgreeToLeg(p);
    chart::RedrawInFull(p);
    if ((route.autopilotSettingsSaved || p.navigation.simulating) &&
        common::Ask(
            p, {"Vil du sende styringsdata til autopiloten?", "Do you want to send steering data to the autopilot?"},
            SafePassageText("line"))) {
        TryToEngageAutopilot(p);
    }
    if (route.autopilotOn) route.routeName = p.Say({kAutopilotGoToName.norwegian, kAutopilotGoToName.english});
    WriteRouteFile(p);
    instruments::RenewDataBoxes(p);
    SwitchRouteLineOn(p);
    p.ui[ctl::RouteNumbersOption].Enable();
    if (p.navigation.simulating) TurnSimulatedBoat(p);
}

void GoTo(Program& p, QPoint at, const RoutePointRecord& target, bool toMark) {
    if (!MayReplaceRoute(p)) return;
    instruments::ShowDataBoxes(p);
    const bool yes = AskToGo(p, at, target, toMark) && !p.marks.mobActive;  // a search has the route
    p.ui[ctl::FormBearing::Window].Unload();
    if (yes) {
        BeginGoTo(p, target, toMark);
    } else {
        p.chart.InvalidatePicture();
        chart::CentreOnBoat(p);
    }
    chart::RedrawInFull(p);
}

}  // namespace

TextPair RouteWillBeLostText() {
    return {"Din aktive rute vil bli avsluttet. Hvis ikke lagret, går den tapt.",
            "Your active route will be closed. If not saved, it will be lost."};
}

void GoToPoint(Program& p, QPoint at) { GoTo(p, at, PointAt(chart::PixelToPosition(p, at)), false); }

void GoToMark(Program& p, const marks::MarkRecord& mark) {
    GoTo(p, chart::PositionToPixel(p, mark.Place()), PointAt(mark.Place(), mark.Name, NotesOf(mark)), true);
}

}  // namespace zarvo::routes
