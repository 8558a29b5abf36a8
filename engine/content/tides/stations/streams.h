// Tidal streams from a table of hourly rows, which are counted from the high waters of a standard port.
#pragma once

#include "engine/content/tides/samples.h"
#include "engine/content/tides/stations/stations.h"

namespace zarvo::engine::tides {

CurrentSample StreamAt(const StreamTable& stream, const SeriesRequest& request);

/// The step must divide an hour (`Fault::BadStep`). The samples keep step with the rows, so each lies up to one step
/// after the time that was asked for.
std::vector<CurrentSample> StreamSeries(const StreamTable& stream, const SeriesRequest& request);

std::vector<CurrentSample> StreamEventsOfDay(const StreamTable& stream, Instant midnight);

}  // namespace zarvo::engine::tides
