// A day's curve for one station costs less than one copy of a 1920 x 1080 frame. Each case prints its time over that
// yardstick; it is a whole prediction of the demo chart, with the day's events, the sun and the moon.
#include <benchmark/benchmark.h>

#include <chrono>
#include <cstring>
#include <filesystem>
#include <string>
#include <vector>

#include "engine/krelo2.h"

namespace {

void DayAgainstAFrame(benchmark::State& state, int kind, int (*predict)(int, char**, char**, int, int)) {
    using Clock = std::chrono::steady_clock;
    const auto chart = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "../base/DataEN/5G166T32.kl2";
    int station = 0;
    qsiLoadChart(chart.lexically_normal().c_str());
    kl2435(1, 52, -3, 50, 0, kind);
    for (int i = 0; i <= state.range(0); ++i) kl2411(i == 0, &station, nullptr, nullptr, nullptr, nullptr);

    std::string dateText = "21 06 24", timeText = "093000";
    char *date = dateText.data(), *time = timeText.data();
    if (predict(station, &date, &time, 24, 2) != KL_OK) return state.SkipWithError("no prediction");
    std::vector<std::uint32_t> frame(1920 * 1080, 1), copy = frame;
    std::chrono::duration<double> yardstick{}, measured{};
    for ([[maybe_unused]] auto round : state) {
        const Clock::time_point start = Clock::now();
        std::memcpy(copy.data(), frame.data(), frame.size() * sizeof frame[0]);
        benchmark::DoNotOptimize(copy.data());
        const Clock::time_point middle = Clock::now();
        predict(station, &date, &time, 24, 2);
        yardstick += middle - start;
        measured += Clock::now() - middle;
    }
    state.counters["ratio"] = measured / yardstick;
}

BENCHMARK_CAPTURE(DayAgainstAFrame, tide, KL_SITE_TIDE_STATION, kl2366)->DenseRange(0, 6);
BENCHMARK_CAPTURE(DayAgainstAFrame, current, KL_SITE_CURRENT_STATION, kl2367)->DenseRange(0, 6);

}  // namespace

BENCHMARK_MAIN();
