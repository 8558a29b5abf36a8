// Tides by the method of standard and secondary ports: a secondary port has its standard port's high and low waters,
// moved and raised by its differences, and the standard port's curve stretched between them.
#pragma once

#include "engine/content/tides/stations/standard_port.h"

namespace zarvo::engine::tides {

std::vector<TideSample> PortHeightSeries(const DifferencePort& port, const SeriesRequest& request);
/// The day's high and low waters, to the minute at a standard port.
std::vector<TideSample> PortExtremesOfDay(const DifferencePort& port, Instant midnight);

/// The secondary port's extreme for one of the standard port; `Kind::NoTide` when a value for it is missing.
TideExtreme ApplyDifferences(const DifferencePort& port, Instant midnight, TideExtreme extreme);

}  // namespace zarvo::engine::tides
