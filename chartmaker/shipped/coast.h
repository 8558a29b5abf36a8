// Land from the coast files in "sources": lines "land N" or "hole N", each followed by N lines of longitude and
// latitude.
#pragma once

#include "chartmaker/chart.h"

namespace zarvo::chartmaker {

Rings ReadCoast(const std::filesystem::path& file);

/// Evens out the steps that the coast files have from the raster they were traced on.
Rings SmoothCoast(const Rings& land, const Region& region);

Rings Unite(const Rings& a, const Rings& b);
Rings Intersect(const Rings& a, const Rings& b);
Rings Subtract(const Rings& a, const Rings& b);
/// The pieces of lines that an area doesn't cover.
Rings LinesOutside(const Rings& lines, const Rings& area);

/// Appends the stretches of a path whose sides are kept; `keep(i)` is asked for the side that ends at point i.
template <class Keep>
void AddStretches(Rings& stretches, const Path& path, Keep keep) {
    bool joined = false;
    for (std::size_t i = 1; i < path.size(); ++i) {
        const bool kept = keep(i);
        if (kept && !joined) stretches.push_back({path[i - 1]});
        if (kept) stretches.back().push_back(path[i]);
        joined = kept;
    }
}

/// All around a region, as far as any cell of its ladder reaches.
Rings Surroundings(const Region& region);

/// The world's land around a region, with the detailed land in place of it inside the region.
Rings Inset(const Rings& detailed, const Region& region, const Rings& world);

/// Land and its coastline, which leaves out where the land is only cut: at the date line and the pole.
void AddCoast(Chart& chart, const Rings& land, Zoom zoom);

}  // namespace zarvo::chartmaker
