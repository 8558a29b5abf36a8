// What a coastal chart brings besides its own features: ports, services, outdoor places, stations and pilot-book
// pages, from its list "places.txt".
#pragma once

#include "chartmaker/shipped/lettering.h"
#include "chartmaker/shipped/shipped.h"

namespace zarvo::chartmaker {

/// `folder` is the chart's folder in "sources". The chart has its photos already; the icons' places are kept free.
void AddContent(Chart& chart, const Waters& waters, const std::filesystem::path& folder, const Seabed& seabed,
                Lettering& lettering);

}  // namespace zarvo::chartmaker
