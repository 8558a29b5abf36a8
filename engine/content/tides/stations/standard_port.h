// The tide at a standard port on one day, whose constants may depend on the month and on the age of the moon.
#pragma once

#include "engine/content/tides/samples.h"
#include "engine/content/tides/stations/derived_curve.h"
#include "engine/content/tides/stations/stations.h"

namespace zarvo::engine::tides {

/// The mean level for the instant's distance in days from springs; `byDay` as in `StandardPort::meanLevel`.
float SpringNeapValue(Instant universal, const std::vector<Given>& byDay);

/// Times are seconds from the local midnight of the day.
class PortDay {
public:
    /// Takes the constants that hold at that time of the day; a missing one is `Fault::NoData`.
    PortDay(const StandardPort& port, Instant midnight, std::int32_t time);

    Instant Midnight() const { return midnight_; }
    float HeightAt(std::int32_t time);
    std::vector<TideSample> HeightSeries(const SeriesRequest& request);
    TideExtreme NextExtreme(std::int32_t time);
    /// To the minute. A double high or low water counts once.
    std::vector<TideExtreme> ExtremesBetween(std::int32_t from, std::int32_t until);
    /// From two hours before the day to its end.
    std::vector<TideExtreme> ExtremesOfDay() { return ExtremesBetween(-2 * kHour, kDay); }

private:
    Instant midnight_;
    std::int32_t timeShift_;
    PortCurve curve_;
};

/// The one to three high waters of a local day, as local instants; none is `Fault::NoData`.
std::vector<Instant> HighWatersOfDay(const StandardPort& port, Instant midnight);

}  // namespace zarvo::engine::tides
