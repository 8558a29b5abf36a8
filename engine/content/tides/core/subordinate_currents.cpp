/*
 * Predicts signed current speeds at a station that borrows them from a reference, flood positive
 * and ebb negative. A ring holds the reference's maxima with shifted times, and the slack between
 * two of them is kept as a third fixed point, so flood, ebb and slack can be moved by different
 * amounts. Speeds are read from the reference curve at the mapped time and then scaled. Events
 * walk from maximum to maximum and look for slacks in the station's own scaled speed, so the ring
 * may move on only after the interval has been searched.
 */
#include "engine/content/tides/core/subordinate_currents.h"

#include "engine/content/tides/core/extreme_ring.h"

namespace zarvo::engine::tides {
namespace {

// A ring of the strongest flows, with the slack between the previous and the current one.
class CurrentRing final : public ExtremeRing {
public:
    CurrentRing(const CurrentSet& reference, const CurrentOffsets& offsets, HarmonicTime t)
        : ExtremeRing(kCurrentStep, Kind::NoTide), reference_(reference), offsets_(offsets), curve_(reference) {
        RingInit(t);
    }

    // The signed speed's place between the ring's lowest and highest sets the mix, with ebb
    // offsets at the low end and flood offsets at the high end.
    std::int32_t StationValue(std::int32_t speed) const {
        return SubordinateValue(speed, RangeWeight(speed, Lowest(), Highest()), offsets_.ebb, offsets_.flood);
    }

    std::int32_t StationSpeedAt(HarmonicTime t) {
        // Mapping in two pieces keeps the slack at its own shifted time instead of wherever the
        // maxima would put it.
        const HarmonicTime mapped =
            t < slack_.stationTime ? MapBetween(Previous(), slack_, t) : MapBetween(slack_, Current(), t);
        return StationValue(RoundFix(CurrentLevel(reference_, curve_, mapped)));
    }

private:
    // The extreme's value is replaced by the reference current at its time, so the speeds weighed
    // in TimeOffset are on one scale.
    Event WithSpeed(Event extreme) const {
        extreme.value = CurrentAt(reference_, extreme.time);
        return extreme;
    }
    Event NextRecord(HarmonicTime t) const override { return WithSpeed(NextExtreme(reference_, t)); }
    Event PreviousRecord(HarmonicTime t) const override { return WithSpeed(PreviousExtreme(reference_, t)); }

    // A weak maximum is moved like a slack, the strongest by its own offset.
    std::int32_t TimeOffset(const Event& extreme) const override {
        const bool flood = extreme.kind == Kind::MaxFlood;
        // Ebb signs are turned so that speed and limit are positive in the maximum's own
        // direction.
        const std::int32_t speed = flood ? extreme.value : -extreme.value;
        const std::int32_t limit = flood ? Highest() : -Lowest();
        const std::int32_t full = flood ? offsets_.flood.time : offsets_.ebb.time;
        // Testing the limit first, then the sign, leaves a positive divisor below. A flood of 500
        // against a limit of 2000 lies a quarter of the way from the slack offset to the flood
        // offset: 600 and 1800 seconds give 900. A maximum that still runs the other way is moved
        // as a slack.
        if (speed >= limit) return full;
        if (speed < 0) return offsets_.MeanSlackOffset();
        return FixLerp(FixFraction(speed, limit), offsets_.MeanSlackOffset(), full);
    }

    // The slack belongs to the interval between the previous and current records, so it is out of
    // date as soon as these change.
    void OnMoved() override { slack_ = FindSlackPoint(); }

    ExtremeRecord FindSlackPoint() const {
        constexpr std::int32_t kPastMaximum = 300;
        // Starting 300 seconds later keeps the previous maximum from being found again.
        Event event = NextCurrentEvent(reference_, Previous().time + kPastMaximum);
        if (event.kind == Kind::SlackBeforeFlood) return {event, event.time + offsets_.slackBeforeFlood};
        if (event.kind == Kind::SlackBeforeEbb) return {event, event.time + offsets_.slackBeforeEbb};
        // Without a slack before the next maximum, the middle of the interval stands in on both
        // clocks. The difference is halved because the sum of two times from 2034 on would
        // overflow 32 bits.
        const auto halfway = [](HarmonicTime a, HarmonicTime b) { return a + (b - a) / 2; };
        event.time = halfway(Previous().time, Current().time);
        return {event, halfway(Previous().stationTime, Current().stationTime)};
    }

    const CurrentSet& reference_;
    const CurrentOffsets& offsets_;
    HarmonicCurve curve_;
    ExtremeRecord slack_;
};

Event CurrentMaximum(CurrentRing& ring) {
    const ExtremeRecord& slot = ring.Settle();
    if (slot.kind == Kind::NoTide) return {Kind::NoCurrent, slot.stationTime};
    return {slot.kind, slot.stationTime, ring.StationValue(slot.value)};
}

}  // namespace

std::int32_t SubordinateValue(std::int32_t value, Fixed16 weight, const ExtremeOffsets& low,
                              const ExtremeOffsets& high) {
    // Ratio and added value are mixed by the same weight. At 0.5, ratios of 0.8 and 1.2 and values
    // of 0 and 100 turn 600 into 50 + 600 = 650.
    const Fixed16 ratio = WrapAdd(low.ratio, FixMul(weight, WrapSub(high.ratio, low.ratio)));
    return FixLerp(weight, low.value, high.value) + RoundFix(WrapMul(value, ratio));
}

std::vector<std::int32_t> SubordinateCurrentSeries(const CurrentSet& reference, const CurrentOffsets& offsets,
                                                   const SampleTimes& times) {
    CurrentRing ring(reference, offsets, times.start);
    return ring.Series(times, [&ring](HarmonicTime t) { return ring.StationSpeedAt(t); });
}

std::vector<Event> SubordinateCurrentEvents(const CurrentSet& reference, const CurrentOffsets& offsets, HarmonicTime t,
                                            std::size_t count) {
    CurrentRing ring(reference, offsets, t);
    const Signal speed = [&ring](HarmonicTime at) { return WholeToFixed(ring.StationSpeedAt(at)); };
    std::vector<Event> events;
    // The first reading is taken at t itself, so a slack ahead of the first maximum is also found.
    for (Reading last{t, speed(t)}; events.size() < count;) {
        const Event maximum = CurrentMaximum(ring);
        const Reading reached{maximum.time, WholeToFixed(maximum.value)};
        // A change of sign between two readings means a slack in between. It is sought in the
        // station's speed, because the added value can move the zero away from the reference's
        // slack.
        if (SignsDiffer(last.value, reached.value)) {
            events.push_back({maximum.kind == Kind::MaxEbb ? Kind::SlackBeforeEbb : Kind::SlackBeforeFlood,
                              RefineCrossing(last, reached, speed)});
        }
        events.push_back(maximum);
        // The speed signal reads the ring's current interval, so advancing must wait until the
        // crossing is refined.
        ring.RingAdvance(maximum.time + kCurrentStep);
        last = reached;
    }
    // A round adds one or two events, so the list can be one too long.
    events.resize(count);
    return events;
}

}  // namespace zarvo::engine::tides
