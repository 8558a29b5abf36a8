#include "engine/content/tides/core/current_pair.h"

#include <optional>

namespace zarvo::engine::tides {
namespace {

constexpr std::int32_t kClusterWidth = 3 * 3600;
constexpr int kForwards = 1;
constexpr int kBackwards = -1;

TurningPoint FindPairEvent(PairCurve& curve, HarmonicTime from, int way) {
    return FindTurningPoint(
        [&curve](HarmonicTime t) { return curve.PairTrend(t); }, from,
        {way * kCurrentStep, kCurrentSearchWindow, way == kForwards ? kCurrentSearchWindow : kSearchWindow});
}

// The most marked of the turning points that follow the candidate closely.
TurningPoint MergeCluster(PairCurve& curve, TurningPoint candidate, int way) {
    std::int32_t best = curve.PairDirSpeed(candidate.time).value;
    for (TurningPoint found = candidate;;) {
        found = FindPairEvent(curve, found.time + way * kCreepStep, way);
        if (found.turn == Turn::None || way * (found.time - candidate.time) > kClusterWidth) break;
        if (found.turn != candidate.turn) continue;
        const std::int32_t speed = curve.PairDirSpeed(found.time).value;
        if (found.turn == Turn::Maximum ? speed > best : speed < best) {
            candidate = found;
            best = speed;
        }
    }
    return candidate;
}

bool IsFloodward(Arcminutes direction, CurrentDirections directions) {
    const Arcminutes middle = (directions.flood + directions.ebb) / 2;
    const Arcminutes start = directions.flood > directions.ebb ? middle : middle + kHalfCircle;
    return ((direction - start) % kFullCircle + kFullCircle) % kFullCircle <= kHalfCircle;
}

Kind ClassifyPairEvent(const CurrentPair& pair, PairCurve& curve, TurningPoint point) {
    const bool strongest = point.turn == Turn::Maximum;
    // A weak stream points anywhere: the flow that follows it tells what it is.
    const HarmonicTime telling =
        strongest ? point.time : FindPairEvent(curve, point.time + kCurrentStep, kForwards).time;
    const bool flood = IsFloodward(curve.PairDirSpeed(telling).direction, pair.directions);
    if (strongest) return flood ? Kind::MaxFlood : Kind::MaxEbb;
    return flood ? Kind::SlackBeforeFlood : Kind::SlackBeforeEbb;
}

Event FindPairCluster(const CurrentPair& pair, HarmonicTime t, int way) {
    PairCurve curve(pair);
    for (HarmonicTime from = t - way * kClusterWidth;;) {
        TurningPoint point = FindPairEvent(curve, from, way);
        if (point.turn == Turn::None) return {Kind::NoCurrent, point.time};
        point = MergeCluster(curve, point, way);
        if (way * (point.time - t) > 0) {
            Event event = curve.PairDirSpeed(point.time);
            event.kind = ClassifyPairEvent(pair, curve, point);
            return event;
        }
        from = point.time + way * kCreepStep;
    }
}

}  // namespace

PairCurve::PairCurve(const CurrentPair& pair)
    : PairCurve(pair, FasterRow(FastestRow(pair.first), FastestRow(pair.second))) {}

PairCurve::PairCurve(const CurrentPair& pair, int fastestRow)
    : directionOffset_(pair.directionOffset),
      first_(pair.first, fastestRow, &nodal_),
      second_(pair.second, fastestRow, &nodal_) {}

Event PairCurve::PairDirSpeed(HarmonicTime t) {
    const Polar stream = FixToPolar(first_.LevelAt(t), second_.LevelAt(t));
    Event event{Kind::NoCurrent, t, RoundFix(stream.length)};
    if (event.value != 0) {
        event.direction = (RoundFix(stream.angle * kFullCircle) + directionOffset_) % kFullCircle;
    }
    return event;
}

Fixed16 PairCurve::PairTrend(HarmonicTime t) {
    const auto part = [t](HarmonicCurve& curve) {
        return FixMul(DivRound(curve.ConstituentRate(t), 128), DivRound(curve.LevelAt(t), 128));
    };
    return WrapAdd(part(first_), part(second_));
}

Event NextPairCluster(const CurrentPair& pair, HarmonicTime t) { return FindPairCluster(pair, t, kForwards); }

Event PreviousPairCluster(const CurrentPair& pair, HarmonicTime t) { return FindPairCluster(pair, t, kBackwards); }

Kind ListKindOfEvent(Kind event) {
    if (event == Kind::MaxFlood || event == Kind::SlackBeforeEbb) return Kind::Flooding;
    if (event == Kind::MaxEbb || event == Kind::SlackBeforeFlood) return Kind::Ebbing;
    return Kind::NoCurrent;
}

std::vector<Event> PairSeries(const CurrentPair& pair, const SampleTimes& times) {
    PairCurve curve(pair);
    std::optional<Event> next;
    return SampleSeries(times, [&](HarmonicTime t) {
        if (!next || t > next->time) next = NextPairCluster(pair, t);
        Event sample = curve.PairDirSpeed(t);
        sample.kind = ListKindOfEvent(next->kind);
        return sample;
    });
}

}  // namespace zarvo::engine::tides
