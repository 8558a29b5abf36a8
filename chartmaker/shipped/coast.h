// Land from the coast files in "sources": lines "land N" or "hole N", each followed by N lines of longitude and
// latitude.
#pragma once

#include "chartmaker/chart.h"

namespace zarvo::chartmaker {

Rings ReadCoast(const std::filesystem::path& file);

/// The world's land around a region, with the detailed land in place of it inside the region.
Rings Inset(const Rings& detailed, const Region& region, const Rings& world);

/// Land and its coastline, which leaves out where the land is only cut: at the date line and the pole.
void AddCoast(Chart& chart, const Rings& land, Zoom zoom);

}  // namespace zarvo::chartmaker
