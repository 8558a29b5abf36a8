// Recording and drawing a long track, per point, against a short one.
#include <QTemporaryDir>
#include <chrono>
#include <cmath>

#include "bench/goals/goals.h"
#include "platform/core/late_saves.h"
#include "platform/core/paths.h"
#include "program/tracks/drawing/track_painter.h"
#include "program/tracks/recording/recorder.h"

namespace zarvo::tracks {
namespace {

constexpr int kShortTrack = 300;
constexpr int kPointsMeasured = 300;  // ten flushes and five logbook entries

// With its share of the flushes and the logbook.
double SecondsToRecordAfter(int points) {
    const QTemporaryDir folder;
    paths::SetBaseFolder(folder.path());
    ManualClock clock;
    Recording recording;
    Recorder recorder(recording, {"C:\\Tracks\\", "C:\\LogBook\\"}, clock);
    const auto sail = [&](int steps) {
        for (int i = 0; i < steps; ++i) {
            const Observation now{{10'000'000, 59'000'000 + recording.pointCount}, 6, 0, {}, {}, false};
            recorder.AddPoint(now);
            recorder.AddEntry(now, {});
            files::FinishLateSaves();
            clock.Advance(std::chrono::seconds(10));
            recording.files.Tend(clock.Now());
        }
    };
    sail(points);
    const double start = bench::ProcessorSeconds();
    sail(kPointsMeasured);
    return (bench::ProcessorSeconds() - start) / kPointsMeasured;
}

// Round and round inside the picture, a few pixels a point.
double SecondsToDraw(int points) {
    TrackPoints track(points);
    for (int i = 0; i < points; ++i) {
        track[i].Lon = Micro(640 + 500 * std::cos(i * 0.011));
        track[i].Lat = Micro(400 + 350 * std::sin(i * 0.013));
    }
    Canvas canvas({1280, 800});
    const TrackStyle style{.colour = colours::kRed,
                           .chartRange = 1,
                           .newerMargin = {400, 400},
                           .olderMargin = {400, 400},
                           .dotOnOldest = true};
    const Projection pixelOf = [](Position place) { return QPoint(place.lon, place.lat); };
    return bench::SecondsOf([&] { PaintTrack(canvas, track, style, pixelOf); }, 3) / points;
}

bench::Case PerPoint(const char* name, double (*secondsPerPoint)(int), int points, int roundCount) {
    const auto run = [=](benchmark::State& rounds) {
        bench::Compare(rounds, [=] { return secondsPerPoint(points); }, [=] { return secondsPerPoint(kShortTrack); });
    };
    return {name, bench::NoGrowth("x a short track's"), run, roundCount};
}

}  // namespace
}  // namespace zarvo::tracks

int main(int argc, char** argv) {
    using namespace zarvo::tracks;
    return zarvo::bench::Run(argc, argv,
                             {PerPoint("Recording a point after 8,400", SecondsToRecordAfter, 8'400, 5),
                              PerPoint("Drawing a point of 9,000", SecondsToDraw, 9'000, 21),
                              PerPoint("Drawing a point of 18,000", SecondsToDraw, 18'000, 21)});
}
