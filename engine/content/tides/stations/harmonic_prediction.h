// Predictions for stations with constituents, their own or a reference's: between the core's whole numbers in station
// time and samples in the user's time.
//
// A subordinate station that lacks one of its corrections has no series (`Fault::NoData`), but still has those events
// whose corrections are given.
#pragma once

#include "engine/content/tides/samples.h"
#include "engine/content/tides/stations/stations.h"

namespace zarvo::engine::tides::harmonic {

std::vector<TideSample> PredictTideSeries(const HarmonicTideStation& station, const SeriesRequest& request);
/// The day's high and low waters, to the minute.
std::vector<TideSample> PredictTideEvents(const HarmonicTideStation& station, Instant midnight);

CurrentSample PredictCurrentAt(const HarmonicCurrentStation& station, const SeriesRequest& request);
std::vector<CurrentSample> PredictCurrentSeries(const HarmonicCurrentStation& station, const SeriesRequest& request);
/// The day's slacks and strongest flows, to the minute.
std::vector<CurrentSample> PredictCurrentEvents(const HarmonicCurrentStation& station, Instant midnight);

}  // namespace zarvo::engine::tides::harmonic
