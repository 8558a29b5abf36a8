/*
 * Predicts the stream, both speed and direction, at a station whose current is taken from a
 * reference station given as a pair of curves. A ring of the reference's strongest and weakest
 * streams is set up at the wanted time, with every record shifted by an offset weighed by its
 * speed. A series maps a station time back to the reference between two neighbouring records,
 * while events take the records themselves. Both routes end in one conversion, which scales the
 * speed and turns the direction and which relies on the ring standing at the interval being
 * converted.
 */
#include <utility>

#include "engine/content/tides/core/extreme_ring.h"
#include "engine/content/tides/core/subordinate_currents.h"

namespace zarvo::engine::tides {
namespace {

// NoCurrent counts as no slack, so PairDirectionAt keeps such a record as its neighbour and can
// recognise it.
bool IsSlack(Kind kind) { return kind == Kind::SlackBeforeFlood || kind == Kind::SlackBeforeEbb; }

// The remainder of a negative number is negative, hence the second turn: -600 becomes 21000 of
// 21600 arcminutes.
Arcminutes Wrapped(Arcminutes direction) { return (direction % kFullCircle + kFullCircle) % kFullCircle; }

// A ring of the strongest and the weakest streams.
class PairRing final : public ExtremeRing {
public:
    PairRing(const CurrentPair& reference, const CurrentOffsets& offsets, HarmonicTime t)
        : ExtremeRing(kCurrentStep, Kind::NoCurrent), reference_(reference), offsets_(offsets), curve_(reference) {
        // Filling the ring belongs in this body, since the overrides read members that are not yet
        // bound while the base is being constructed.
        RingInit(t);
    }

    // What the station has at t when the reference has the given stream.
    Event StationStream(Kind kind, HarmonicTime t, const Event& stream) const {
        // The weight runs from 0, all ebb offsets, to 1, all flood offsets, and a weakest stream
        // sits at a half. A flooding stream halfway between the lowest and highest speed gets 0.5
        // + 0.25 = 0.75. The side comes from the ring's current record, not from the kind passed
        // in.
        const Fixed16 halfWeight = DivRound(SpeedWeight(stream.value), 2);
        Fixed16 weight = kFixedHalf;
        if (ListKindOfEvent(Current().kind) == Kind::Flooding) weight += halfWeight;
        if (ListKindOfEvent(Current().kind) == Kind::Ebbing) weight -= halfWeight;
        return {kind, t, SubordinateValue(stream.value, weight, offsets_.ebb, offsets_.flood),
                PairDirectionAt(stream.direction, t)};
    }

    // The time is mapped between the previous and current records, so the ring must already
    // enclose t.
    Event StationSampleAt(HarmonicTime t) {
        return StationStream(ListKindOfEvent(Current().kind), t,
                             curve_.PairDirSpeed(MapBetween(Previous(), Current(), t)));
    }

private:
    Event NextRecord(HarmonicTime t) const override { return NextPairCluster(reference_, t); }
    Event PreviousRecord(HarmonicTime t) const override { return PreviousPairCluster(reference_, t); }

    // Place of a speed in the ring's range: with 200 lowest and 1000 highest, 400 gives 0.25. The
    // two limits are tested first, so the division is reached with a positive divisor even if both
    // limits are equal.
    Fixed16 SpeedWeight(std::int32_t speed) const {
        if (speed <= Lowest()) return 0;
        return speed >= Highest() ? kFixedOne : FixFraction(speed - Lowest(), Highest() - Lowest());
    }

    std::int32_t TimeOffset(const Event& extreme) const override {
        // A maximum slides from the mean slack offset to its own as it gets stronger, and a slack
        // from its own offset to the mean of flood and ebb. With 600 seconds weak, 1200 full and a
        // weight of 0.25, the shift is 750.
        std::int32_t full = (offsets_.flood.time + offsets_.ebb.time) / 2;
        std::int32_t weak = offsets_.MeanSlackOffset();
        switch (extreme.kind) {
            case Kind::MaxFlood: full = offsets_.flood.time; break;
            case Kind::MaxEbb: full = offsets_.ebb.time; break;
            case Kind::SlackBeforeFlood: weak = offsets_.slackBeforeFlood; break;
            case Kind::SlackBeforeEbb: weak = offsets_.slackBeforeEbb; break;
            // With both ends equal the speed has no influence, and the mean of the flood and ebb
            // times applies.
            default: weak = full;
        }
        return FixLerp(SpeedWeight(extreme.value), weak, full);
    }

    // Places the reference's direction between those of the strongest streams behind and ahead,
    // and takes the same place between the station's own flood and ebb directions.
    Arcminutes PairDirectionAt(Arcminutes direction, HarmonicTime t) const {
        // A slack has no place in this comparison, so the search steps over it to the next record
        // outwards.
        const ExtremeRecord& ahead = Slot(IsSlack(Current().kind) ? 1 : 0);
        const ExtremeRecord& behind = Slot(IsSlack(Previous().kind) ? -2 : -1);
        if (ahead.kind == Kind::NoCurrent || behind.kind == Kind::NoCurrent) return kHalfCircle;
        if (ahead.kind == behind.kind) return DirectionWithoutTurning(direction, t, behind, ahead);
        Arcminutes to = ahead.direction;
        Arcminutes from = behind.direction;
        bool towardsEbb = ahead.kind != Kind::MaxFlood;
        // True if the direction lies on the arc that grows from behind to ahead, which may pass
        // through north.
        const bool onRisingArc =
            to >= from ? from <= direction && direction <= to : direction <= to || direction >= from;
        if (onRisingArc) {
            // Swapping the ends and the sense together lets the code below handle just a falling
            // arc.
            towardsEbb = !towardsEbb;
            std::swap(from, to);
        }
        // Lifting values by a full circle makes from larger than to, so the divisor is positive.
        // With 5400 behind at flood, 16200 ahead at ebb and a direction of 7200, the swapped ends
        // give 9000 / 10800, five sixths of the way from the station's ebb to its flood.
        if (to >= from) from += kFullCircle;
        if (direction < to) direction += kFullCircle;
        const Fixed16 weight = FixFraction(from - direction, from - to);
        const CurrentDirections& own = offsets_.directions;
        return towardsEbb ? ArcminLerp(weight, own.flood, own.ebb) : ArcminLerp(weight, own.ebb, own.flood);
    }

    // Between two floods, or two ebbs, the stream swings about the station's direction as it does about theirs.
    Arcminutes DirectionWithoutTurning(Arcminutes direction, HarmonicTime t, const ExtremeRecord& behind,
                                       const ExtremeRecord& ahead) const {
        const Fixed16 elapsed = FixFraction(t - behind.stationTime, ahead.stationTime - behind.stationTime);
        // The signed shorter way round, from minus a half circle to just below a half circle.
        const Arcminutes veer = Wrapped(ahead.direction - behind.direction + kHalfCircle) - kHalfCircle;
        const Arcminutes own = ahead.kind == Kind::MaxFlood ? offsets_.directions.flood : offsets_.directions.ebb;
        // Taking off the steady veer makes the result equal the station's direction at both ends.
        // From 3600 to 4800 arcminutes, a reference at 4500 halfway through is 900 on, less 600 of
        // veer, so the station swings by 300.
        return Wrapped(own + direction - behind.direction - FixLerp(elapsed, 0, veer));
    }

    // Both are references, so the caller's objects must outlive the ring.
    const CurrentPair& reference_;
    const CurrentOffsets& offsets_;
    PairCurve curve_;
};

}  // namespace

std::vector<Event> SubordinatePairSeries(const CurrentPair& reference, const CurrentOffsets& offsets,
                                         const SampleTimes& times) {
    PairRing ring(reference, offsets, times.start);
    return ring.Series(times, [&ring](HarmonicTime t) { return ring.StationSampleAt(t); });
}

std::vector<Event> SubordinatePairEvents(const CurrentPair& reference, const CurrentOffsets& offsets, HarmonicTime t,
                                         std::size_t count) {
    PairRing ring(reference, offsets, t);
    // The record's time is already the station's, so nothing is mapped here.
    return ring.Events(
        count, [&ring](const ExtremeRecord& slot) { return ring.StationStream(slot.kind, slot.stationTime, slot); });
}

}  // namespace zarvo::engine::tides
