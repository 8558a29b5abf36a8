// A stream given as two perpendicular components, which turns as well as waxes and wanes.
//
// Speeds are thousandths of a knot and never negative. The slacks of such a stream are the times
// at which it is weakest.
#pragma once

#include <vector>

#include "engine/content/tides/core/currents.h"

namespace zarvo::engine::tides {

struct CurrentPair {
    ConstituentSet first;
    ConstituentSet second;
    Arcminutes directionOffset = 0;  // where the first component points
    CurrentDirections directions;
};

/// Evaluates a pair, which must outlive it.
class PairCurve {
public:
    explicit PairCurve(const CurrentPair& pair);
    PairCurve(const PairCurve&) = delete;
    PairCurve& operator=(const PairCurve&) = delete;

    /// The speed and the direction; the kind is left to the caller.
    Event PairDirSpeed(HarmonicTime t);
    /// Negative while the stream strengthens, positive while it weakens.
    Fixed16 PairTrend(HarmonicTime t);

private:
    PairCurve(const CurrentPair& pair, int fastestRow);

    Arcminutes directionOffset_;
    NodalMemo nodal_;
    HarmonicCurve first_;
    HarmonicCurve second_;
};

/// The nearest strongest or weakest stream, or Kind::NoCurrent. Of several within three hours only
/// the most marked counts.
Event NextPairCluster(const CurrentPair& pair, HarmonicTime t);
Event PreviousPairCluster(const CurrentPair& pair, HarmonicTime t);

/// Whether the stream floods or ebbs on its way to such an event.
Kind ListKindOfEvent(Kind event);

/// Each sample with the kind that the next event gives it.
std::vector<Event> PairSeries(const CurrentPair& pair, const SampleTimes& times);

}  // namespace zarvo::engine::tides
