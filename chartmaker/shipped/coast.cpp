#include "chartmaker/shipped/coast.h"

#include <cmath>
#include <fstream>
#include <polyclipping/clipper.hpp>
#include <sstream>

namespace zarvo::chartmaker {
namespace {

namespace clipper = ClipperLib;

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

clipper::Paths Combine(clipper::ClipType operation, const clipper::Paths& subject, const clipper::Paths& other) {
    clipper::Clipper knife;
    knife.AddPaths(subject, clipper::ptSubject, true);
    knife.AddPaths(other, clipper::ptClip, true);
    clipper::Paths result;
    if (!knife.Execute(operation, result)) throw ChartError("the coasts can't be joined");
    return result;
}

bool IsCut(LonLat at) { return std::abs(at.lon) > 179.999 || std::abs(at.lat) > 89; }

}  // namespace

Rings ReadCoast(const std::filesystem::path& file) {
    std::ifstream in(file);
    if (!in) throw ChartError("cannot read " + file.string());
    Rings rings;
    for (std::string line; std::getline(in >> std::ws, line);) {
        if (line.starts_with('#')) continue;
        std::string kind;
        std::size_t count = 0;
        std::istringstream(line) >> kind >> count;
        for (LonLat& at : rings.emplace_back(count)) in >> at.lon >> at.lat;
        if (!in || (kind != "land" && kind != "hole"))
            throw ChartError(file.string() + ": bad ring at \"" + line + '"');
    }
    return rings;
}

Rings Inset(const Rings& detailed, const Region& region, const Rings& world) {
    // Wider than any cell of the ladder's coarsest step.
    const Region around{{region.southWest.lon - 30, region.southWest.lat - 15},
                        {region.northEast.lon + 30, region.northEast.lat + 15}};
    const clipper::Paths frame = ToClipper({Rectangle(around)[0], Rectangle(region)[0]});
    const clipper::Paths outside = Combine(clipper::ctIntersection, ToClipper(world), frame);
    Rings rings;
    for (const clipper::Path& path : Combine(clipper::ctUnion, outside, ToClipper(detailed))) {
        Path& ring = rings.emplace_back();
        for (const clipper::IntPoint& at : path) {
            ring.push_back({static_cast<double>(at.X) / kUnitsPerDegree, static_cast<double>(at.Y) / kUnitsPerDegree});
        }
        ring.push_back(ring.front());
    }
    return rings;
}

void AddCoast(Chart& chart, const Rings& land, Zoom zoom) {
    chart.AddArea(layer::Land, cls::LNDARE, land, {}, zoom);
    Rings& coastline = chart.AddLine(layer::Land, cls::COALNE, {}, {}, zoom).paths;
    coastline.clear();
    for (const Path& ring : land) {
        bool joined = false;
        for (std::size_t i = 1; i < ring.size(); ++i) {
            const bool drawn = !IsCut(ring[i - 1]) || !IsCut(ring[i]);
            if (drawn && !joined) coastline.push_back({ring[i - 1]});
            if (drawn) coastline.back().push_back(ring[i]);
            joined = drawn;
        }
    }
}

}  // namespace zarvo::chartmaker
