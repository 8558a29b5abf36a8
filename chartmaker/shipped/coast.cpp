/*
 * Reads land outlines, smooths them, combines them and puts them on a chart as land areas and
 * coastlines. Area operations go through Combine, which converts degrees to Clipper's integers and
 * back. Holes are ordinary rings: Clipper's even-odd filling makes a ring inside another one a
 * gap, so the kind of a ring isn't kept after reading. ReadCoast cuts rings at the date line, and
 * AddCoast later recognises those cuts by their coordinates and draws no coastline along them.
 */
#include "chartmaker/shipped/coast.h"

#include <cmath>
#include <fstream>
#include <polyclipping/clipper.hpp>
#include <sstream>

#include "chartmaker/shipped/field.h"
#include "chartmaker/writer/cutting.h"

namespace zarvo::chartmaker {
namespace {

namespace clipper = ClipperLib;

// Clipper works on integers. A millionth of a degree is about 0.11 m of latitude, so coordinates
// are rounded to that grid by each operation.
constexpr double kUnitsPerDegree = 1e6;

clipper::Paths ToClipper(const Rings& rings) {
    clipper::Paths paths;
    for (const Path& ring : rings) {
        clipper::Path& path = paths.emplace_back();
        for (const LonLat& at : ring)
            path.emplace_back(std::llround(at.lon * kUnitsPerDegree), std::llround(at.lat * kUnitsPerDegree));
    }
    return paths;
}

Rings FromClipper(const clipper::Paths& paths) {
    Rings lines;
    for (const clipper::Path& path : paths) {
        Path& line = lines.emplace_back();
        for (const clipper::IntPoint& at : path)
            line.push_back({static_cast<double>(at.X) / kUnitsPerDegree, static_cast<double>(at.Y) / kUnitsPerDegree});
    }
    return lines;
}

Rings Combine(clipper::ClipType operation, const Rings& a, const Rings& b) {
    clipper::Clipper knife;
    knife.AddPaths(ToClipper(a), clipper::ptSubject, true);
    knife.AddPaths(ToClipper(b), clipper::ptClip, true);
    clipper::Paths paths;
    if (!knife.Execute(operation, paths)) throw ChartError("two areas can't be combined");
    Rings rings = FromClipper(paths);
    // Clipper returns closed polygons without repeating the first point. It is added here so that
    // the last side exists for code that walks from point to point, such as AddStretches.
    for (Path& ring : rings) ring.push_back(ring.front());
    return rings;
}

// The small tolerance at 180 degrees absorbs the rounding to Clipper's grid.
bool IsCut(LonLat at) { return std::abs(at.lon) > 179.999 || std::abs(at.lat) > 89; }

/// A ring that steps across the date line becomes a piece on each side of it; one that goes round the earth is closed
/// over the pole.
Rings CutAtDateLine(Path ring) {
    bool crosses = false;
    for (std::size_t i = 1; i < ring.size(); ++i) {
        // Unrolls the ring so that longitudes run on past 180. A step from 179 to -179 is -358,
        // which rounds to -1 turn, and the point becomes 181. Each point is compared with its
        // already shifted predecessor, so the shift carries on along the ring.
        const double turns = std::round((ring[i].lon - ring[i - 1].lon) / 360);
        ring[i].lon -= 360 * turns;
        crosses = crosses || turns != 0;
    }
    if (!crosses) return {ring};
    // An unrolled ring that goes round the earth ends about 360 degrees from its start. Two points
    // at the pole on the side of its first latitude close it.
    if (std::abs(ring.back().lon - ring.front().lon) > 180) {
        const double pole = std::copysign(90.0, ring.front().lat);
        ring.insert(ring.end(), {{ring.back().lon, pole}, {ring.front().lon, pole}});
    }
    Rings pieces;
    // The unrolled ring may reach beyond either side, so three copies are clipped to the normal
    // range. A part at 181 to 185 comes back at -179 to -175 through the shift of -360.
    for (const double shift : {-360, 0, 360}) {
        Path shifted = ring;
        for (LonLat& at : shifted) at.lon += shift;
        for (const Path& piece : Intersect({shifted}, Rectangle({{-180, -90}, {180, 90}}))) pieces.push_back(piece);
    }
    return pieces;
}

}  // namespace

Rings ReadCoast(const std::filesystem::path& file) {
    std::ifstream in(file);
    if (!in) throw ChartError("cannot read " + file.string());
    Rings rings;
    // Skipping white space first gets past the line end left by the last number of the previous
    // ring, and past blank lines.
    for (std::string line; std::getline(in >> std::ws, line);) {
        if (line.starts_with('#')) continue;
        std::string kind;
        std::size_t count = 0;
        std::istringstream(line) >> kind >> count;
        Path ring(count);
        for (LonLat& at : ring) in >> at.lon >> at.lat;
        // The stream has failed if the file ends before `count` points are read or a coordinate
        // isn't a number.
        if (!in || (kind != "land" && kind != "hole"))
            throw ChartError(file.string() + ": bad ring at \"" + line + '"');
        for (Path& piece : CutAtDateLine(std::move(ring))) rings.push_back(std::move(piece));
    }
    return rings;
}

Rings SmoothCoast(const Rings& land, const Region& region) {
    constexpr double kStep = 70, kReach = 160;  // Mercator metres
    constexpr std::size_t kIsletPoints = 40;
    Rings smooth;
    for (Path ring : land) {
        // Where the land is only cut, it is drawn out past the region's edge, so that rounding leaves no notch there.
        for (LonLat& at : ring) {
            // The two comparisons give 1 on or beyond the east edge, -1 on or beyond the west edge
            // and 0 between, so just the points at an edge move. The result therefore overshoots
            // the region by 0.01 degrees.
            at.lon += 0.01 * ((at.lon >= region.northEast.lon) - (at.lon <= region.southWest.lon));
            at.lat += 0.01 * ((at.lat >= region.northEast.lat) - (at.lat <= region.southWest.lat));
        }
        // Rings of up to 40 points use 17.5 instead of 70, as the full step would take too much of
        // an islet's shape.
        const Trace plain = Simplify(Trace(ToCurve(ring)), ring.size() > kIsletPoints ? kStep : kStep / 4);
        smooth.push_back(ToPath(RoundCorners(RoundCorners(plain.points, kReach), kReach / 2)));
    }
    return smooth;
}

Rings Unite(const Rings& a, const Rings& b) { return Combine(clipper::ctUnion, a, b); }

Rings Intersect(const Rings& a, const Rings& b) { return Combine(clipper::ctIntersection, a, b); }

Rings Subtract(const Rings& a, const Rings& b) { return Combine(clipper::ctDifference, a, b); }

Rings LinesOutside(const Rings& lines, const Rings& area) {
    clipper::Clipper knife;
    // Open lines can only be subjects in Clipper. AddPaths returns false when no line is usable,
    // and the answer is then empty.
    if (!knife.AddPaths(ToClipper(lines), clipper::ptSubject, false)) return {};
    knife.AddPaths(ToClipper(area), clipper::ptClip, true);
    // Clipper hands out open paths only through a PolyTree; an Execute into plain Paths fails for
    // them.
    clipper::PolyTree tree;
    if (!knife.Execute(clipper::ctDifference, tree)) throw ChartError("a line can't be cut by an area");
    clipper::Paths paths;
    clipper::OpenPathsFromPolyTree(tree, paths);
    return FromClipper(paths);
}

Rings Surroundings(const Region& region) {
    constexpr double kWest = 40, kSouth = 25;
    const Region around{{region.southWest.lon - kWest, region.southWest.lat - kSouth},
                        {region.northEast.lon + kWest, region.northEast.lat + kSouth}};
    // The region itself is the second ring, which even-odd filling turns into a hole, so the
    // result is a frame around it.
    return {Rectangle(around)[0], Rectangle(region)[0]};
}

Rings Inset(const Rings& detailed, const Region& region, const Rings& world) {
    return Unite(Intersect(world, Surroundings(region)), detailed);
}

void AddCoast(Chart& chart, const Rings& land, Zoom zoom) {
    chart.AddArea(layer::Land, cls::LNDARE, land, {}, zoom);
    Rings& coastline = chart.AddLine(layer::Land, cls::COALNE, {}, {}, zoom).paths;
    // The line feature is made first and its paths are then filled in place, so whatever AddLine
    // put there for an empty list has to go.
    coastline.clear();
    for (const Path& ring : land) {
        // A side is dropped only when both its ends lie on a cut. One that runs from the shore to
        // longitude 180 stays, the next one along that meridian goes.
        AddStretches(coastline, ring, [&ring](std::size_t i) { return !IsCut(ring[i - 1]) || !IsCut(ring[i]); });
    }
}

}  // namespace zarvo::chartmaker
