// The tide at a station that is known only by how its high and low waters differ from a reference's.
#pragma once

#include <cstdint>
#include <functional>
#include <vector>

#include "engine/content/tides/core/events.h"

namespace zarvo::engine::tides {

struct TideExtreme {
    Kind kind = Kind::NoTide;
    std::int32_t time = 0;  ///< Seconds from the day's midnight; it may lie on another day.
    float height = 0;       ///< Metres.
};

/// A high or low water of the reference, and what the station has of it.
struct MovedExtreme {
    TideExtreme reference, own;
    float ratio = 1;  ///< Of the station's heights to the reference's, where those go beyond this extreme.
};

/// Runs through all of the station's own extremes. Between two of them it has come as far, in proportion, as the
/// reference has at the like time between its two.
class DerivedCurve {
public:
    using Heights = std::function<float(std::int32_t time)>;

    /// The extremes in the reference's order.
    DerivedCurve(std::vector<MovedExtreme> extremes, Heights reference);

    /// `Fault::NoData` without an extreme on either side.
    float HeightAt(std::int32_t time) const;

private:
    std::vector<MovedExtreme> extremes_;
    std::vector<std::size_t> byOwnTime_;
    Heights reference_;
};

}  // namespace zarvo::engine::tides
