// Decides from the options and the instruments what the own ship's symbol has.
#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/chart/drawing/boat_symbol.h"
#include "program/model/common/state.h"
#include "program/model/common/units.h"
#include "program/model/instruments/state.h"
#include "program/model/mouse/state.h"
#include "program/model/navigation/own_ship.h"
#include "program/model/routes/state.h"
#include "program/model/shell/state.h"
#include "program/model/tracks/state.h"
#include "program/program.h"

namespace zarvo::chart {
namespace {

constexpr float kUnderWay = 0.5F, kLeastVectorSpeed = 0.6F;  // knots
constexpr int kStubVector = 5;                               // pixels
constexpr double kLongestVector = 1e6;
constexpr int kMostRings = 4;

bool IsBoatWithheld(const Program& p) {
    return p.chart.DontClean || p.routes.gbKeyMovePending || p.routes.gbRoutePointGrabbed ||
           p.mouse.gaPointerMoved[kChartView] || p.navigation.gbGpsSetupOpen || p.tracks.gbReplayRunning;
}

bool IsNearScreen(const Program& p, QPoint at) {
    constexpr int kMargin = 500;
    return at != kNoPoint && !at.isNull() && at.x() >= -kMargin && at.x() <= p.common.gnScreenWidth + kMargin &&
           at.y() >= -kMargin && at.y() <= p.common.gnScreenHeight + kMargin;
}

Pen LinePen(const Program& p, shell::Line line) {
    const shell::LineStyleRecord& style = p.shell.gaLineStyles[line];
    return {line == shell::kCourseLine ? p.chart.gnBoatColour : style.colour, style.width};
}

// The run of gnVectorMinutes, in pixels.
int VectorLength(const Program& p) {
    const navigation::State& ship = p.navigation;
    if (ship.gnBoatSog < kLeastVectorSpeed && !ship.gbHeadingReceived) return kStubVector;
    const int partOfHour = common::kMinutesPerHour / std::max(p.chart.gnVectorMinutes, 1);
    return text::RoundToInt(
        std::min(ship.gnBoatSog * p.chart.gaPixelsPerMile[kChartView] / partOfHour, kLongestVector));
}

BoatSymbol PresentSymbol(const Program& p) {
    const State& view = p.chart;
    const navigation::State& ship = p.navigation;
    const int rotation = text::RoundToInt(view.gaViewRotation[kChartView]);
    const bool anchored = ship.gbAnchorWatchOn;
    const bool hasCourse = ship.gbCogSogReceived || !ship.InGpsMode();
    const bool underWay = ship.gnBoatSog > kUnderWay;

    BoatSymbol boat;
    boat.pen = LinePen(p, shell::kCourseLine);
    boat.course = ship.gnBoatCog - rotation;
    boat.ringRadius = view.gnRingRadius;
    boat.outerCircle = !view.gbShowBoatCourse;
    if (hasCourse && view.gbShowBoatCourse)
        boat.hull = anchored ? BoatSymbol::Hull::AtAnchor : BoatSymbol::Hull::UnderWay;
    if (anchored) return boat;

    if (hasCourse && underWay) boat.vectorLength = VectorLength(p);
    if (view.gbRangeRings) boat.rings = {LinePen(p, shell::kRangeRingLine), std::min(view.gnRingCount, kMostRings)};
    if (view.gbShowCross && underWay && ship.gnSimTurn == navigation::kNoTurn) boat.beam = LinePen(p, shell::kBeamLine);
    if (p.instruments.gbWindArrow && ship.gbWindReceived && (ship.gnBoatSog > 1 || ship.gbHeadingReceived)) {
        boat.wind = {LinePen(p, shell::kWindArrowLine), p.instruments.gnTrueWindAngle, ship.gnWindAngle};
    }
    if (view.gbShowHeadingLine && ship.gbHeadingReceived)
        boat.heading = {LinePen(p, shell::kHeadingLine),
                        navigation::TrueHeading(ship, p.instruments.boatVariation.degrees) - rotation};
    return boat;
}

}  // namespace

void DrawOwnBoat(Program& p, QPoint at) {
    if (IsBoatWithheld(p) || !IsNearScreen(p, at)) return;
    if (p.shell.gbSarMode) {
        BoatSymbol home;
        home.pen = LinePen(p, shell::kCourseLine);
        home.outerCircle = true;
        DrawBoatSymbol(ChartCanvas(p), at, home);
        return;
    }
    if (p.navigation.gbPlaceBoatMode || p.navigation.Boat() == Position{}) return;

    DrawBoatSymbol(ChartCanvas(p), at, PresentSymbol(p));
}

}  // namespace zarvo::chart
