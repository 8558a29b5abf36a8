// The cost of recording a point does not grow with the track, and drawing a track grows no faster
// than its points. Each case prints its time per point over that of its shortest track.
#include <benchmark/benchmark.h>

#include <QTemporaryDir>
#include <chrono>
#include <cmath>

#include "platform/core/paths.h"
#include "program/tracks/drawing/track_painter.h"
#include "program/tracks/recording/recorder.h"

namespace zarvo::tracks {
namespace {

constexpr int kShortTrack = 300;
constexpr int kPointsMeasured = 300;  // ten flushes and five logbook entries

template <class Work>
double SecondsOf(Work work) {
    const auto start = std::chrono::steady_clock::now();
    work();
    return Seconds(std::chrono::steady_clock::now() - start).count();
}

// With its share of the flushes and the logbook.
double SecondsToRecordAfter(int points) {
    const QTemporaryDir folder;
    paths::SetBaseFolder(folder.path());
    ManualClock clock;
    Recording recording;
    Recorder recorder(recording, {"C:\\Tracks\\", "C:\\LogBook\\"}, clock);
    const auto sail = [&](int steps) {
        for (int i = 0; i < steps; ++i) {
            const Observation now{{10'000'000, 59'000'000 + recording.gnTrackCount}, 6, 0, {}, {}, false};
            if (recorder.AddPoint(now)) benchmark::DoNotOptimize(recorder.FlushTrack());
            if (recorder.AddEntry(now, {})) benchmark::DoNotOptimize(recorder.FlushLogbook());
            clock.Advance(std::chrono::seconds(10));
        }
    };
    sail(points);
    return SecondsOf([&] { sail(kPointsMeasured); }) / kPointsMeasured;
}

// Round and round inside the picture, a few pixels a point.
double SecondsToDraw(int points) {
    TrackPoints track(points);
    for (int i = 0; i < points; ++i) {
        track[i].Lon = Micro(640 + 500 * std::cos(i * 0.011));
        track[i].Lat = Micro(400 + 350 * std::sin(i * 0.013));
    }
    Canvas canvas({1280, 800});
    const TrackStyle style{colours::kRed, 1, {400, 400}, {400, 400}, true};
    const Projection pixelOf = [](Position place) { return QPoint(place.lon, place.lat); };
    return SecondsOf([&] { PaintTrack(canvas, track, style, pixelOf); }) / points;
}

void PerPoint(benchmark::State& state, double (*secondsPerPoint)(int)) {
    double yardstick = 0;
    double measured = 0;
    for (auto _ : state) {
        yardstick += secondsPerPoint(kShortTrack);
        measured += secondsPerPoint(int(state.range(0)));
    }
    state.counters["per point, over a short track's"] = measured / yardstick;
}

BENCHMARK_CAPTURE(PerPoint, record, SecondsToRecordAfter)->Arg(8400)->Iterations(3);
BENCHMARK_CAPTURE(PerPoint, draw, SecondsToDraw)->Arg(9000)->Arg(18000);

}  // namespace
}  // namespace zarvo::tracks

BENCHMARK_MAIN();
