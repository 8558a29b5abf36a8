// A zoom step as the user has it: the key, the redraw and the painting of the window.
#pragma once

#include "bench/goals/goals.h"
#include "program/chart/chart.h"
#include "tests/driver/driver.h"

namespace zarvo::bench {

/// Steps out and in again. The yardstick is the engine's draw of the same two views.
inline void CompareZoomStep(benchmark::State& rounds, test::Driver& d) {
    constexpr int kRuns = 3;
    constexpr int kKeys[] = {key::kPageDown, key::kPageUp};
    Program& p = d.P();
    const auto steps = [&] {
        for (const int key : kKeys) {
            d.Key(key);
            p.waiter.Repaint();
        }
    };
    const auto draws = [&] {
        double seconds = 0;
        for (const int key : kKeys) {
            d.Key(key);
            seconds += SecondsOf([&p] { chart::TheEngine(p).Draw(chart::ChartCanvas(p)); }, kRuns);
        }
        return seconds;
    };
    Compare(rounds, Timed(steps, kRuns), draws);
}

}  // namespace zarvo::bench
