// At 1920 x 1080 a redraw from the saved picture costs at most 4 plain copies of the frame, and a full redraw at most
// 1.3 times the engine's own draw. Each case prints its time over that yardstick.
#include "program/chart/chart.h"

#include <benchmark/benchmark.h>

#include <chrono>
#include <cstring>

#include "tests/driver/driver.h"

namespace zarvo {
namespace {

void CopyFrame(Program& p, Canvas& scratch) {
    const QImage& frame = chart::ChartCanvas(p).Image();
    std::memcpy(scratch.Pixels().bits(), frame.constBits(), frame.sizeInBytes());
}

void DrawByEngine(Program& p, Canvas& scratch) { chart::TheEngine(p).Draw(scratch); }

void Redraw(benchmark::State& state, void (*redraw)(Program&), void (*yardstick)(Program&, Canvas&), double goal) {
    using Clock = std::chrono::steady_clock;
    test::Driver d({1920, 1080});
    d.Start();
    Canvas scratch(chart::ChartSize(d.P()));
    std::chrono::duration<double> yardstickTime{}, redrawTime{};
    for ([[maybe_unused]] auto round : state) {
        const Clock::time_point start = Clock::now();
        yardstick(d.P(), scratch);
        const Clock::time_point middle = Clock::now();
        redraw(d.P());
        yardstickTime += middle - start;
        redrawTime += Clock::now() - middle;
    }
    state.counters["ratio"] = redrawTime / yardstickTime;
    state.counters["goal"] = goal;
}

BENCHMARK_CAPTURE(Redraw, from_the_saved_picture, chart::DrawTheChart, CopyFrame, 4);
BENCHMARK_CAPTURE(Redraw, in_full, chart::RedrawInFull, DrawByEngine, 1.3);

}  // namespace
}  // namespace zarvo

BENCHMARK_MAIN();
