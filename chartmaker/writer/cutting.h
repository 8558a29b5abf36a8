// Lines and areas, simplified to a cell's resolution (GEOS) and cut to its square (Clipper for areas).
#pragma once

#include <vector>

#include "chartmaker/writer/cells.h"

namespace zarvo::chartmaker {

/// A ring or a piece of a line in Mercator metres, with its bounds. A ring repeats its first point.
struct Trace {
    explicit Trace(std::vector<XY> tracePoints);
    std::vector<XY> points;
    XY low, high;
};

/// No point moves by more than the tolerance, and equal traces give equal results: neighbours stay watertight.
Trace Simplify(const Trace& trace, double tolerance);

struct Part {
    std::vector<Point> points;  ///< Native units.
    bool drawn = true;          ///< False along a cut.
    bool startsHole = false;
};

/// What becomes one feature record: a piece of a line, or an outer ring with its holes.
struct Shape {
    Box box;
    std::vector<Part> parts;
};

/// What becomes of a trace that is smaller than a native unit.
enum class Specks {
    LeftOut,
    OneUnit,  ///< It gets the size of one.
};

/// Long lines and large areas come in several shapes, so that a view reads only those near it.
std::vector<Shape> CutLine(const std::vector<Trace>& pieces, const Cell& cell, Specks specks = Specks::LeftOut);
std::vector<Shape> CutArea(const std::vector<Trace>& rings, const Cell& cell, Specks specks = Specks::LeftOut);

}  // namespace zarvo::chartmaker
