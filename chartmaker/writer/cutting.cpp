/*
 * Turns lines and areas in Mercator metres into shapes in a cell's native units, ready for feature
 * records. CutLine and CutArea both start with ToNative, which drops traces clear of the cell and
 * rounds the others to whole units. Lines that reach the edge are then clipped by GEOS, and
 * AddLine chops long ones. Areas go through AddPolygons, which trims them, quarters the box while
 * too many points remain and cuts with Clipper. Simplify takes its tolerance in the trace's own
 * units, so it belongs before the cutting. Geometry that a library refuses ends in a ChartError.
 */
#include "chartmaker/writer/cutting.h"

#define GEOS_USE_ONLY_R_API
#include <geos_c.h>

#include <algorithm>
#include <cmath>
#include <memory>
#include <polyclipping/clipper.hpp>

#include "chartmaker/chart.h"

namespace zarvo::chartmaker {
namespace {

namespace clipper = ClipperLib;

// Compared with the points that Trim leaves for a box, not with those of the finished shapes.
constexpr std::size_t kMaxAreaPoints = 1500;
constexpr std::size_t kMaxLinePoints = 400;
// A box this narrow is cut whatever its number of points, which ends the quartering where points
// crowd together.
constexpr int kSmallestCut = 16;
constexpr std::size_t kFewestSimplified = 6;  // points

/// Runs one operation of GEOS on a line and returns the lines that it gives.
template <class Operation>
std::vector<std::vector<XY>> WithGeos(const std::vector<XY>& points, Operation operation) {
    // A GEOS context must not serve two threads at once, so each thread makes its own on first use
    // and frees it when it ends.
    thread_local const std::unique_ptr<GEOSContextHandle_HS, decltype(&GEOS_finish_r)> context(GEOS_init_r(),
                                                                                               GEOS_finish_r);
    GEOSContextHandle_t geos = context.get();
    const auto destroy = [geos](GEOSGeometry* geometry) { GEOSGeom_destroy_r(geos, geometry); };
    using Geometry = std::unique_ptr<GEOSGeometry, decltype(destroy)>;

    const auto count = static_cast<unsigned>(points.size());
    // The buffer is read as x, y, x, y, so XY must stay two adjacent doubles. The line takes over
    // the coordinate sequence, and only the geometry needs freeing.
    const Geometry line(
        GEOSGeom_createLineString_r(geos, GEOSCoordSeq_copyFromBuffer_r(geos, &points[0].x, count, 0, 0)), destroy);
    // GEOS reports failure with null; a line that can't be built, such as one of a single point,
    // ends in the same error as a failed operation.
    const Geometry result(line ? operation(geos, line.get()) : nullptr, destroy);
    if (!result) throw ChartError("its outline is not a valid line");

    std::vector<std::vector<XY>> lines;
    for (int i = 0; i < GEOSGetNumGeometries_r(geos, result.get()); ++i) {
        // The piece still belongs to the result and must not be destroyed on its own.
        const GEOSGeometry* piece = GEOSGetGeometryN_r(geos, result.get(), i);
        const int size = GEOSGeomGetNumPoints_r(geos, piece);
        // The count is 0 for an empty line and -1 for a piece that is no line.
        if (size < 2) continue;
        GEOSCoordSeq_copyToBuffer_r(geos, GEOSGeom_getCoordSeq_r(geos, piece), &lines.emplace_back(size)[0].x, 0, 0);
    }
    return lines;
}

/// The traces that reach into the cell, in whole native units; a small one may be left with a single point. Across the
/// date line each is tried on both sides.
std::vector<Trace> ToNative(const std::vector<Trace>& traces, const Cell& cell) {
    const double width = cell.Width(), height = static_cast<double>(cell.box.y1) - cell.box.y0;
    std::vector<Trace> native;
    // The second turn moves the cell's west edge by 2 * kMaxX. With the edge at kMaxX - 1000, a
    // point at -kMaxX + 500 lies 1500 metres inside on that turn.
    for (int turn = 0; turn <= (cell.CrossesDateLine() ? 1 : 0); ++turn) {
        const double x0 = cell.box.x0 - turn * 2.0 * kMaxX, y0 = cell.box.y0;
        for (const Trace& trace : traces) {
            if (trace.high.x < x0 || trace.low.x > x0 + width || trace.high.y < y0 || trace.low.y > y0 + height)
                continue;
            std::vector<XY> points;
            points.reserve(trace.points.size());
            for (const XY& at : trace.points) {
                // Halves go up on both sides of zero, so -0.5 becomes 0 where std::round would
                // give -1.
                const XY unit{std::floor(cell.size * (at.x - x0) / width + 0.5),
                              std::floor(cell.size * (at.y - y0) / height + 0.5)};
                // Successive points that share a unit merge, which is how a tiny trace shrinks to
                // one point. The first is always kept, so the Trace below is never empty.
                if (points.empty() || points.back() != unit) points.push_back(unit);
            }
            native.emplace_back(std::move(points));
        }
    }
    return native;
}

// The first part needs a point. The box starts there, as a default box would pull in the corner 0,
// 0.
Shape MakeShape(std::vector<Part> parts) {
    const Point first = parts[0].points[0];
    Box box{first.x, first.y, first.x, first.y};
    for (const Part& part : parts) {
        for (const Point& at : part.points) box = Union(box, {at.x, at.y, at.x, at.y});
    }
    return {box, std::move(parts)};
}

void AddLine(std::vector<Shape>& shapes, const std::vector<XY>& line) {
    std::vector<Point> points;
    // The last point stays behind to open the next shape, so the pieces join: 900 distinct points
    // give shapes of 400, 400 and 102. The line must not be empty, or there would be no last point
    // to keep.
    const auto flush = [&] {
        if (points.size() > 1) shapes.push_back(MakeShape({Part{points}}));
        points.erase(points.begin(), points.end() - 1);
    };
    for (const XY& exact : line) {
        // Clipping can yield fractions; rounding them may make neighbours equal, and WriteOutline
        // takes no repeats.
        const Point at{static_cast<std::int32_t>(std::lround(exact.x)),
                       static_cast<std::int32_t>(std::lround(exact.y))};
        if (points.empty() || points.back() != at) points.push_back(at);
        if (points.size() == kMaxLinePoints) flush();
    }
    flush();
}

/// Splits a ring into parts wherever it joins or leaves the edge of the box that it was cut to.
void AddRing(std::vector<Part>& parts, const clipper::Path& ring, const Box& cut, bool hole) {
    // The index wraps, since Clipper's rings don't repeat their first point.
    const auto at = [&ring](std::size_t i) {
        const clipper::IntPoint& point = ring[i % ring.size()];
        return Point{static_cast<std::int32_t>(point.X), static_cast<std::int32_t>(point.Y)};
    };
    for (std::size_t i = 0; i < ring.size(); ++i) {
        const Point a = at(i), b = at(i + 1);
        const bool alongCut =
            (a.x == b.x && (a.x == cut.x0 || a.x == cut.x1)) || (a.y == b.y && (a.y == cut.y0 || a.y == cut.y1));
        // A part begins with the point that ended the one before. In a box from 0 to 10, the ring
        // (5,5), (0,5), (0,2), (5,2) gives a drawn part, an undrawn one along x = 0 and a drawn
        // one back to (5,5). Testing i first keeps back() off an empty list and gives a hole its
        // own part.
        if (i == 0 || parts.back().drawn == alongCut) parts.push_back({{a}, !alongCut, hole && i == 0});
        if (a != b) parts.back().points.push_back(b);
    }
}

/// The same area inside the box, with few points outside it: Clipper's time grows with all the points that it gets.
clipper::Paths Trim(const clipper::Paths& rings, const Box& box) {
    // One bit for each side that the point lies beyond, 0 inside: for a box from 0 to 100, (-5,
    // 120) gives 1 + 8 = 9.
    const auto beyond = [&box](const clipper::IntPoint& at) {
        return (at.X < box.x0) | (at.X > box.x1) << 1 | (at.Y < box.y0) << 2 | (at.Y > box.y1) << 3;
    };
    clipper::Paths trimmed;
    for (const clipper::Path& ring : rings) {
        clipper::Path kept{ring.front()};
        for (std::size_t i = 1; i < ring.size(); ++i) {
            // A point goes when it, the last kept point and the next one are all beyond one side,
            // as the shortcut stays beyond it too. Comparing with the last kept point lets a long
            // run shrink.
            if ((beyond(kept.back()) & beyond(ring[i]) & beyond(ring[i + 1 < ring.size() ? i + 1 : 0])) == 0)
                kept.push_back(ring[i]);
        }
        if (kept.size() > 2) trimmed.push_back(std::move(kept));
    }
    return trimmed;
}

void AddPolygons(std::vector<Shape>& shapes, const clipper::Paths& whole, const Box& cut) {
    const clipper::Paths rings = Trim(whole, cut);
    std::size_t size = 0;
    for (const clipper::Path& ring : rings) size += ring.size();
    if (size == 0) return;
    if (size > kMaxAreaPoints && cut.x1 - cut.x0 > kSmallestCut) {
        const std::int32_t x = (cut.x0 + cut.x1) / 2, y = (cut.y0 + cut.y1) / 2;
        for (const Box& quarter : {Box{cut.x0, cut.y0, x, y}, Box{x, cut.y0, cut.x1, y}, Box{cut.x0, y, x, cut.y1},
                                   Box{x, y, cut.x1, cut.y1}}) {
            // The quarters get the trimmed rings, so each level has less to go through. Their
            // common edges count as cuts and are not drawn.
            AddPolygons(shapes, rings, quarter);
        }
        return;
    }
    clipper::Clipper knife;
    knife.AddPaths(rings, clipper::ptSubject, true);
    knife.AddPath({{cut.x0, cut.y0}, {cut.x1, cut.y0}, {cut.x1, cut.y1}, {cut.x0, cut.y1}}, clipper::ptClip, true);
    clipper::PolyTree tree;
    // Clipper's default even-odd rule makes a ring inside another a hole, whichever way either
    // runs.
    if (!knife.Execute(clipper::ctIntersection, tree)) throw ChartError("its outline can't be cut to a cell");
    for (const clipper::PolyNode* node = tree.GetFirst(); node; node = node->GetNext()) {
        // Holes are written with their outer ring below; an island inside a hole comes round as a
        // node of its own.
        if (node->IsHole()) continue;
        std::vector<Part> parts;
        AddRing(parts, node->Contour, cut, false);
        for (const clipper::PolyNode* hole : node->Childs) AddRing(parts, hole->Contour, cut, true);
        shapes.push_back(MakeShape(std::move(parts)));
    }
}

/// Rings that rounding has left without an area, joined and with a unit's width.
clipper::Paths Thickened(const clipper::Paths& rings) {
    const clipper::Path unit{{0, 0}, {1, 0}, {1, 1}, {0, 1}};
    clipper::Paths thick;
    clipper::Clipper joiner;
    for (const clipper::Path& ring : rings) {
        // Each call replaces what thick held, so the joiner must take the paths before the next
        // turn.
        clipper::MinkowskiSum(unit, ring, thick, true);  // nothing for a single point
        joiner.AddPaths(thick, clipper::ptSubject, true);
        clipper::Path& first = thick.emplace_back(unit);
        for (clipper::IntPoint& at : first) at = {at.X + ring[0].X, at.Y + ring[0].Y};
        joiner.AddPath(first, clipper::ptSubject, true);
    }
    // With the non-zero rule, overlapping strips and squares add up; even-odd would punch holes
    // where they overlap.
    if (!joiner.Execute(clipper::ctUnion, thick, clipper::pftNonZero, clipper::pftNonZero))
        throw ChartError("its smallest parts can't be joined");
    return thick;
}

}  // namespace

// An empty list throws from at(0). The bounds rely on the members' order: points, then low, then
// high.
Trace::Trace(std::vector<XY> tracePoints) : points(std::move(tracePoints)), low(points.at(0)), high(low) {
    for (const XY& at : points) {
        low = {std::min(low.x, at.x), std::min(low.y, at.y)};
        high = {std::max(high.x, at.x), std::max(high.y, at.y)};
    }
}

Trace Simplify(const Trace& trace, double tolerance) {
    if (trace.points.size() < kFewestSimplified) return trace;
    auto lines =
        WithGeos(trace.points, [tolerance](auto geos, auto line) { return GEOSSimplify_r(geos, line, tolerance); });
    // A line simplified to nothing keeps its first point, so it can still count as a speck.
    return Trace(lines.empty() ? std::vector<XY>{trace.points[0]} : std::move(lines[0]));
}

std::vector<Shape> CutLine(const std::vector<Trace>& pieces, const Cell& cell, Specks specks) {
    const double size = cell.size;
    std::vector<Shape> shapes;
    for (Trace& piece : ToNative(pieces, cell)) {
        if (piece.points.size() == 1) {
            if (specks == Specks::LeftOut) continue;
            const auto [x, y] = piece.low;
            // The square is closed with its first point, and the new Trace brings the bounds that
            // the next test reads.
            piece = Trace({{x, y}, {x + 1, y}, {x + 1, y + 1}, {x, y + 1}, {x, y}});
        }
        // The comparison is strict: a piece that touches the edge may run along it and has to be
        // clipped.
        if (piece.low.x > 0 && piece.low.y > 0 && piece.high.x < size && piece.high.y < size) {
            AddLine(shapes, piece.points);
            continue;
        }
        // What runs along the rectangle's edge is left out.
        const auto clip = [size](auto geos, auto line) { return GEOSClipByRect_r(geos, line, 0, 0, size, size); };
        for (const std::vector<XY>& inside : WithGeos(piece.points, clip)) AddLine(shapes, inside);
    }
    return shapes;
}

std::vector<Shape> CutArea(const std::vector<Trace>& rings, const Cell& cell, Specks specks) {
    clipper::Paths paths, withoutArea;
    for (const Trace& ring : ToNative(rings, cell)) {
        clipper::Path path;
        path.reserve(ring.points.size());
        for (const XY& at : ring.points)
            path.emplace_back(static_cast<clipper::cInt>(at.x), static_cast<clipper::cInt>(at.y));
        // The area is signed and is 0 for fewer than three points or a ring that runs back over
        // itself. The path is copied here because the next line moves it away.
        if (specks == Specks::OneUnit && clipper::Area(path) == 0) withoutArea.push_back(path);
        paths.push_back(std::move(path));
    }
    const Box whole{0, 0, cell.size, cell.size};
    std::vector<Shape> shapes;
    AddPolygons(shapes, paths, whole);
    // On their own: inside another ring they would be holes.
    if (!withoutArea.empty()) AddPolygons(shapes, Thickened(withoutArea), whole);
    return shapes;
}

}  // namespace zarvo::chartmaker
