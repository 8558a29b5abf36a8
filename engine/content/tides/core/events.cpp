#include "engine/content/tides/core/events.h"

#include <algorithm>

namespace zarvo::engine::tides {
namespace {

constexpr std::int32_t kCloseEnough = 60;

// Seconds from the low reading to where the straight line between the two crosses zero.
std::int32_t SecantOffset(Reading low, Reading high) {
    return RoundFix(WrapMul(high.time - low.time, FixDiv(low.value, WrapSub(low.value, high.value))));
}

}  // namespace

HarmonicTime RefineCrossing(Reading low, Reading high, const Signal& signal) {
    while (high.time - low.time > kCloseEnough) {
        // A third of bisection keeps the secant from creeping up on one side.
        const std::int32_t width = high.time - low.time;
        std::int32_t offset = (width / 2 + 2 * SecantOffset(low, high)) / 3;
        if (offset <= 0 || offset >= width) offset = width / 2;
        const Reading middle{low.time + offset, signal(low.time + offset)};
        if (middle.value == 0) return middle.time;
        (SignsDiffer(middle.value, low.value) ? high : low) = middle;
    }
    // Readings so large that their difference wraps round must not send a search back over its own path.
    const auto [first, last] = std::minmax(low.time, high.time);
    return std::clamp(low.time + SecantOffset(low, high), first, last);
}

TurningPoint FindTurningPoint(const Signal& rate, HarmonicTime from, const TurnSearch& search) {
    const bool forwards = search.step > 0;
    const auto gone = [=](HarmonicTime t) { return forwards ? t - from : from - t; };

    Reading near{from, rate(from)};
    while (near.value == 0 && gone(near.time) < search.creepWindow) {
        near.time += forwards ? kCreepStep : -kCreepStep;
        if (gone(near.time) < search.creepWindow) near.value = rate(near.time);
    }
    while (gone(near.time) < search.window) {
        const Reading far{near.time + search.step, rate(near.time + search.step)};
        const Turn turn = (near.value > 0) == forwards ? Turn::Minimum : Turn::Maximum;
        if (far.value == 0) return {turn, far.time};
        if (SignsDiffer(near.value, far.value) && gone(far.time) < search.window) {
            return {turn, forwards ? RefineCrossing(near, far, rate) : RefineCrossing(far, near, rate)};
        }
        near = far;
    }
    return {Turn::None, near.time};
}

}  // namespace zarvo::engine::tides
