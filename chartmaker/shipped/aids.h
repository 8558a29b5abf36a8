// Buoys, beacons and lights of IALA region A, from their kind and their light character as a chart prints it.
#pragma once

#include "chartmaker/chart.h"

namespace zarvo::chartmaker {

/// The structure and its topmark. `kind` is port, starboard, north, east, south, west,
/// danger, safe or special.
std::vector<Object> MakeMark(const std::string& kind, bool floating, const std::string& name);

/// From "Fl(2)R.10s12m7M": character, group, colour, period, height and range. With sectors such as "G240-255" there
/// is one light for each.
std::vector<Object> MakeLights(const std::string& character, const std::vector<std::string>& sectors = {});

}  // namespace zarvo::chartmaker
