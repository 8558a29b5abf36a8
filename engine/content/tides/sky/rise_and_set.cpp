/*
 * Finds rises and sets by searching for moments when a body's altitude passes the horizon. Secant
 * searches start from points four hours apart, and a crossing counts if it lies ahead and goes the
 * way the body's present state calls for. The day functions chain such searches, each starting
 * from the event before, and turn the instants found into local times.
 */
#include "engine/content/tides/sky/rise_and_set.h"

#include <cmath>
#include <optional>

namespace zarvo::engine::tides {
namespace {

constexpr double kHorizon = -0.83;  // refraction and half the disc
constexpr double kSecond = 1.0 / kDay;

struct Crossing {
    double julianDay;
    bool rising;
};

// A secant search for the horizon within half a day of the start.
std::optional<Crossing> FindAltitudeCrossing(double start, const Observer& observer, Body body) {
    constexpr int kMaxSteps = 13;
    const auto above = [&](double at) { return AltitudeAt(at, observer, body) - kHorizon; };
    // About three minutes, enough for a first slope. Later steps come from the slope itself.
    double step = 0.002;
    double day = start;
    double height = above(day);
    for (int i = 0; i < kMaxSteps; ++i) {
        day += step;
        if (std::abs(day - start) > 0.5) break;
        const double before = height;
        height = above(day);
        // Equal heights give no slope, and the next line would divide by zero.
        if (height == before) break;
        // Follows the line through the last two heights to zero. From -2 to -1 in 0.01 day, the
        // factor is 1 / 1 and the next step is again 0.01.
        step *= -height / (height - before);
        // A next step under 15 seconds is close enough. The height five seconds earlier tells
        // which way the body is going.
        if (std::abs(step) < 15 * kSecond) return Crossing{day, above(day - 5 * kSecond) < height};
    }
    return std::nullopt;
}

struct SkyEvent {
    Instant instant;
    bool rising;
};

// The next rise when the body is down, else the next set. The search gives up soon after `until`,
// so a polar day costs no more than any other.
std::optional<SkyEvent> FindRiseOrSet(Instant from, Instant until, const Observer& observer, Body body) {
    constexpr double kWindow = 4.0 / 24;
    // The minute carries the search past an event that `from` was taken from, so that it is not
    // found again and the body is already on its new side.
    const double start = SecondsToJulianDay(from + kMinute);
    const bool rising = AltitudeAt(start, observer, body) < kHorizon;
    // Runs half a day past `until` because a search may also find a crossing that far before its
    // window.
    for (double window = start; window < SecondsToJulianDay(until) + 0.5; window += kWindow) {
        const std::optional<Crossing> crossing = FindAltitudeCrossing(window, observer, body);
        // The secant can run backwards, to a crossing already past or one of the other kind.
        if (crossing && crossing->julianDay > start && crossing->rising == rising) {
            return SkyEvent{JulianDayToSeconds(crossing->julianDay), rising};
        }
    }
    return std::nullopt;
}

std::optional<Instant> NextSunEvent(Instant from, Instant until, const Observer& observer, bool rising) {
    for (;;) {
        const std::optional<SkyEvent> event = FindRiseOrSet(from, until, observer, Body::Sun);
        // The search may look beyond `until`, so a late event has to be refused here.
        if (!event || event->instant > until) return std::nullopt;
        if (event->rising == rising) return event->instant;
        // An event of the other kind is stepped over; the next search then wants the opposite one.
        from = event->instant;
    }
}

}  // namespace

RiseAndSet GetSunRiseAndSet(std::int32_t offset, PackedDate date, const Observer& observer) {
    const Instant midnight = DateTimeToSeconds(offset, date, 0);
    const std::optional<Instant> rise = NextSunEvent(midnight, midnight + kDay, observer, true);
    // Starting from the sunrise passes over a set just after midnight: with a set at 00:30 and a
    // rise at 03:00, the 00:30 is not reported. With no rise the search starts at midnight.
    const std::optional<Instant> set = NextSunEvent(rise.value_or(midnight), midnight + kDay, observer, false);
    const auto local = [offset](std::optional<Instant> instant) {
        return instant ? SecondsToDateTime(offset, *instant).time : kNoTime;
    };
    return {local(rise), local(set)};
}

RiseAndSet GetMoonRiseAndSet(std::int32_t offset, PackedDate date, const Observer& observer) {
    const Instant midnight = DateTimeToSeconds(offset, date, 0);
    RiseAndSet times;
    Instant from = midnight;
    // After the first event the body has changed sides, so the second search looks for the other
    // kind and cannot overwrite the first time.
    for (int i = 0; i < 2; ++i) {
        const std::optional<SkyEvent> event = FindRiseOrSet(from, midnight + kDay, observer, Body::Moon);
        // Later events would lie still further on, so the first one outside the day ends the
        // search.
        if (!event || !IsWithinDay(event->instant - midnight)) break;
        (event->rising ? times.rise : times.set) = SecondsToDateTime(offset, event->instant).time;
        from = event->instant;
    }
    return times;
}

}  // namespace zarvo::engine::tides
