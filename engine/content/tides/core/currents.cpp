#include "engine/content/tides/core/currents.h"

namespace zarvo::engine::tides {

Fixed16 CurrentLevel(const CurrentSet& set, HarmonicCurve& curve, HarmonicTime t) {
    if (!set.squared) return curve.LevelAt(t);
    const Fixed16 square = curve.ConstituentSum(t);
    const Fixed16 tenths = square < 0 ? -FixSqrt(WrapSub(0, square)) : FixSqrt(square);
    return WrapMul(WrapAdd(FixMul(tenths, WholeToFixed(10)), WholeToFixed(set.datum)), 10);
}

std::int32_t CurrentAt(const CurrentSet& set, HarmonicTime t) { return CurrentSeries(set, {t, 0, 1}).front(); }

std::vector<std::int32_t> CurrentSeries(const CurrentSet& set, const SampleTimes& times) {
    HarmonicCurve curve(set);
    return SampleSeries(times, [&](HarmonicTime t) { return RoundFix(CurrentLevel(set, curve, t)); });
}

Event NextCurrentEvent(const CurrentSet& set, HarmonicTime t) {
    HarmonicCurve curve(set);
    const Signal level = [&](HarmonicTime at) { return CurrentLevel(set, curve, at); };
    const Signal rate = [&](HarmonicTime at) { return curve.ConstituentRate(at); };
    const auto event = [&set](Kind kind, HarmonicTime at) { return Event{kind, at, CurrentAt(set, at)}; };

    const HarmonicTime limit = t + kCurrentSearchWindow;
    const HarmonicTime end = t + kSearchWindow;
    while (t < limit && (level(t) == 0 || rate(t) == 0)) t += kCreepStep;
    Reading speed{t, level(t)};
    Reading trend{t, rate(t)};
    while (t < end) {
        t += kCurrentStep;
        const Reading nextSpeed{t, level(t)};
        const Kind slack = speed.value > 0 ? Kind::SlackBeforeEbb : Kind::SlackBeforeFlood;
        if (nextSpeed.value == 0) return event(slack, t);
        if (SignsDiffer(speed.value, nextSpeed.value)) {
            if (t >= limit) break;
            return event(slack, RefineCrossing(speed, nextSpeed, level));
        }
        const Reading nextTrend{t, rate(t)};
        const Kind strongest = trend.value > 0 ? Kind::MaxEbb : Kind::MaxFlood;
        if (nextTrend.value == 0) return event(strongest, t);
        if (SignsDiffer(trend.value, nextTrend.value)) {
            if (t >= limit) break;
            return event(strongest, RefineCrossing(trend, nextTrend, rate));
        }
        speed = nextSpeed;
        trend = nextTrend;
    }
    return event(Kind::NoCurrent, t);
}

}  // namespace zarvo::engine::tides
