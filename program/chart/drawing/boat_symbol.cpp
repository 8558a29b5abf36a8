#include "program/chart/drawing/boat_symbol.h"

#include "program/chart/drawing/primitives.h"
#include "program/model/common/arithmetic.h"

namespace zarvo::chart {
namespace {

// Pixels from the centre.
constexpr int kInnerRing = 5, kOuterRing = 16;
constexpr int kBeamFrom = 20, kBeamTo = 820;
constexpr int kWindCircle = 150, kApparentWindTo = 300;
constexpr int kVectorFrom = 18, kVectorCap = 3;
constexpr int kStern = 7, kBow = 11;

constexpr int kThinWidth = 2, kHullWidth = 16, kAnchoredHullWidth = 14;

class Symbol {
public:
    Symbol(Canvas& canvas, QPoint centre) : canvas_(canvas), centre_(centre) {}

    QPoint At(int angle, int distance) const { return centre_ + common::PolarOffset(angle, distance); }
    void Ray(int angle, int from, int to, Pen pen) { DrawLine(canvas_, At(angle, from), At(angle, to), pen); }
    void Ring(int radius, Pen pen) { DrawCircle(canvas_, centre_, radius, pen); }

private:
    Canvas& canvas_;
    QPoint centre_;
};

}  // namespace

void DrawBoatSymbol(Canvas& canvas, QPoint at, const BoatSymbol& boat) {
    Symbol symbol(canvas, at);
    const int offScreen = canvas.Width() + canvas.Height() + at.manhattanLength();  // past the farthest corner
    const Pen thin{boat.pen.colour, kThinWidth};
    for (int ring = 1; boat.rings && ring <= boat.rings->count; ++ring)
        symbol.Ring(ring * boat.ringRadius, boat.rings->pen);
    if (boat.outerCircle) symbol.Ring(kOuterRing, boat.pen);
    symbol.Ring(kInnerRing, thin);
    if (boat.beam) {
        for (const int side : {common::kRightAngle, -common::kRightAngle})
            symbol.Ray(boat.course + side, kBeamFrom, kBeamTo, *boat.beam);
    }
    if (boat.wind) {
        symbol.Ray(boat.wind->trueAngle, kWindCircle, offScreen, boat.wind->pen);
        symbol.Ray(boat.wind->apparentAngle, 0, kApparentWindTo, boat.wind->pen);
        symbol.Ring(kWindCircle, boat.wind->pen);
    }
    if (boat.vectorLength) {
        const int end = *boat.vectorLength - kVectorCap;
        symbol.Ray(boat.course, kVectorFrom, std::max(end, 0) + offScreen, thin);
        symbol.Ray(boat.course, kVectorFrom, end, boat.pen);
    }
    if (boat.hull == BoatSymbol::Hull::UnderWay) {
        DrawLine(canvas, symbol.At(common::Reciprocal(boat.course), kStern), symbol.At(boat.course, kBow),
                 {boat.pen.colour, kHullWidth});
    } else if (boat.hull == BoatSymbol::Hull::AtAnchor) {
        symbol.Ring(kInnerRing, {boat.pen.colour, kAnchoredHullWidth});
    }
    if (boat.hull != BoatSymbol::Hull::None) symbol.Ring(kInnerRing, {colours::kWhite, kThinWidth});
    if (boat.heading) symbol.Ray(boat.heading->angle, boat.ringRadius, offScreen, boat.heading->pen);
}

}  // namespace zarvo::chart
