// Decides from the options and the instruments what the own ship's symbol has.
#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/chart/drawing/boat_symbol.h"
#include "program/model/common/units.h"
#include "program/model/navigation/own_ship.h"
#include "program/program.h"

namespace zarvo::chart {
namespace {

constexpr float kSpeedToDrawVector = 0.5F, kLeastVectorSpeed = 0.6F;  // knots
constexpr int kStubVector = 5;                                        // pixels
constexpr double kLongestVector = 1e6;
constexpr int kMostRings = 4;

// A picture of other times has no own boat.
bool IsBoatWithheld(const Program& p) { return p.navigation.gpsSetupOpen || p.tracks.replayRunning; }

bool IsNearScreen(const Program& p, QPoint at) {
    constexpr int kMargin = 500;
    return at != kNoPoint && !at.isNull() && at.x() >= -kMargin && at.x() <= p.common.screenWidth + kMargin &&
           at.y() >= -kMargin && at.y() <= p.common.screenHeight + kMargin;
}

Pen LinePen(const Program& p, shell::Line line) {
    const shell::LineStyleRecord& style = p.shell.lineStyles[line];
    return {line == shell::kCourseLine ? p.chart.boatColour : style.colour, style.width};
}

// The run of vectorMinutes, in pixels.
int VectorLength(const Program& p) {
    const navigation::State& ship = p.navigation;
    if (ship.boatSog < kLeastVectorSpeed && !ship.headingReceived) return kStubVector;
    const int partOfHour = common::kMinutesPerHour / std::max(p.chart.vectorMinutes, 1);
    return text::RoundToInt(std::min(ship.boatSog * p.chart.pixelsPerMile / partOfHour, kLongestVector));
}

BoatSymbol PresentSymbol(const Program& p) {
    const State& view = p.chart;
    const navigation::State& ship = p.navigation;
    const int rotation = text::RoundToInt(view.chartRotation);
    const bool anchored = ship.anchorWatchOn;
    const bool underWay = ship.boatSog > kSpeedToDrawVector;
    const bool hasCourse = ship.cogSogReceived || !ship.InGpsMode() || underWay;

    BoatSymbol boat;
    boat.pen = LinePen(p, shell::kCourseLine);
    boat.course = ship.boatCog - rotation;
    boat.ringRadius = view.ringRadius;
    boat.outerCircle = !view.showCourseLine;
    if (hasCourse && view.showCourseLine)
        boat.hull = anchored ? BoatSymbol::Hull::AtAnchor : BoatSymbol::Hull::UnderWay;
    if (anchored) return boat;

    const int bow = ship.headingReceived ? navigation::TrueHeading(ship, p.instruments.boatVariation.degrees) - rotation
                                         : boat.course;
    if (hasCourse && underWay) boat.vectorLength = VectorLength(p);
    if (view.showRangeRings) boat.rings = {LinePen(p, shell::kRangeRingLine), std::min(view.ringCount, kMostRings)};
    if (view.showBeamLine && underWay && ship.simulatedTurn == navigation::kNoTurn)
        boat.beam = LinePen(p, shell::kBeamLine);
    if (p.instruments.showWindArrow && ship.windReceived && (ship.boatSog > 1 || ship.headingReceived)) {
        boat.wind = {LinePen(p, shell::kWindArrowLine), bow + p.instruments.trueWindAngle,
                     bow + ship.apparentWindAngle};
    }
    if (view.showHeadingLine && ship.headingReceived) boat.heading = {LinePen(p, shell::kHeadingLine), bow};
    return boat;
}

}  // namespace

void DrawOwnBoat(Program& p, QPoint at) {
    if (IsBoatWithheld(p) || !IsNearScreen(p, at)) return;
    if (p.shell.searchAndRescueOn) {
        BoatSymbol home;
        home.pen = LinePen(p, shell::kCourseLine);
        home.outerCircle = true;
        DrawBoatSymbol(ChartCanvas(p), at, home);
        return;
    }
    if (p.navigation.Boat() == Position{}) return;

    DrawBoatSymbol(ChartCanvas(p), at, PresentSymbol(p));
}

}  // namespace zarvo::chart
