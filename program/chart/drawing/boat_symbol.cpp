#include "program/chart/drawing/boat_symbol.h"

#include "program/chart/drawing/primitives.h"
#include "program/common/logic/arithmetic.h"

namespace zarvo::chart {
namespace {

constexpr int kOffScreen = 1600;
constexpr int kWindCircle = 150;

class Symbol {
public:
    Symbol(Canvas& canvas, QPoint centre) : canvas_(canvas), centre_(centre) {}

    QPoint At(int angle, int distance) const {
        return centre_ + common::PolarOffset(common::NormaliseAngle(angle), distance);
    }
    void Ray(int angle, int from, int to, Pen pen) { DrawLine(canvas_, At(angle, from), At(angle, to), pen); }
    void Ring(int radius, Pen pen) { DrawCircle(canvas_, centre_, radius, pen); }

private:
    Canvas& canvas_;
    QPoint centre_;
};

}  // namespace

void DrawBoatSymbol(Canvas& canvas, QPoint at, const BoatSymbol& boat) {
    Symbol symbol(canvas, at);
    const Pen thin{boat.pen.colour, 2};
    for (int ring = 1; boat.rings && ring <= boat.rings->count; ++ring)
        symbol.Ring(ring * boat.ringRadius, boat.rings->pen);
    if (boat.outerCircle) symbol.Ring(16, boat.pen);
    symbol.Ring(5, thin);
    if (boat.beam) {
        for (const int side : {90, 270}) symbol.Ray(boat.course + side, 20, 820, *boat.beam);
    }
    if (boat.wind) {
        symbol.Ray(boat.course + boat.wind->trueAngle, kWindCircle, kOffScreen, boat.wind->pen);
        symbol.Ray(boat.course + boat.wind->apparentAngle, 0, 300, boat.wind->pen);
        symbol.Ring(kWindCircle, boat.wind->pen);
    }
    if (boat.vectorLength) {
        const int end = *boat.vectorLength - 3;
        symbol.Ray(boat.course, 18, std::max(end, 0) + kOffScreen, thin);
        symbol.Ray(boat.course, 18, end, boat.pen);
    }
    if (boat.hull == BoatSymbol::Hull::UnderWay) {
        DrawLine(canvas, symbol.At(boat.course + 180, 7), symbol.At(boat.course, 11), {boat.pen.colour, 16});
    } else if (boat.hull == BoatSymbol::Hull::AtAnchor) {
        symbol.Ring(5, {boat.pen.colour, 14});
    }
    if (boat.hull != BoatSymbol::Hull::None) symbol.Ring(5, {colours::kWhite, 2});
    if (boat.heading) symbol.Ray(boat.heading->angle, boat.ringRadius, kOffScreen, boat.heading->pen);
}

}  // namespace zarvo::chart
