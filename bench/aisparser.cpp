// Sentences decoded per second. The yardstick is `gpsdecode` (gpsd-clients) on the same text; the goal is five times
// it.
#include "aisparser/aisparser.h"

#include <benchmark/benchmark.h>

#include <QElapsedTimer>
#include <QFile>
#include <QProcess>

#include "platform/core/library.h"

namespace {

using namespace zarvo::aisparser;

QByteArray Feed() {
    QFile file(zarvo::Library::Folder() + "/aisdemo.txt");
    return file.open(QFile::ReadOnly) ? file.readAll().repeated(10) : QByteArray();
}

template <class Record>
int Parse(std::int32_t (*parse)(std::int32_t, Record*), std::int32_t handle) {
    Record record{};
    return parse(handle, &record) == Ok;
}

int Decode(std::int32_t handle, const QByteArray& line) {
    if (AssembleVdm(handle, line.constData()) != Ok) return 0;
    switch (Get6Bit(handle, 6)) {
        case 1: return Parse(parse_ais_1, handle);
        case 4: return Parse(parse_ais_4, handle);
        case 5: return Parse(parse_ais_5, handle);
        case 18: return Parse(parse_ais_18, handle);
        default: return Parse(parse_ais_24, handle);
    }
}

// 0 when it is not installed.
double YardstickSeconds(const QByteArray& feed) {
    QProcess process;
    process.setStandardOutputFile(QProcess::nullDevice());
    process.start("gpsdecode", {});
    if (!process.waitForStarted()) return 0;
    QElapsedTimer timer;
    timer.start();
    process.write(feed);
    process.closeWriteChannel();
    return process.waitForFinished() ? double(timer.nsecsElapsed()) / 1e9 : 0;
}

void DecodeDemoFeed(benchmark::State& state) {
    const QByteArray feed = Feed();
    const QByteArrayList lines = feed.split('\n');
    const std::int32_t handle = InitAisparser();
    for (auto _ : state) {
        for (const QByteArray& line : lines) benchmark::DoNotOptimize(Decode(handle, line));
    }
    CloseAisparser(handle);
    state.SetItemsProcessed(state.iterations() * lines.size());
    state.counters["times_gpsdecode"] = {YardstickSeconds(feed), benchmark::Counter::kIsIterationInvariantRate};
}
BENCHMARK(DecodeDemoFeed)->Unit(benchmark::kMillisecond);

}  // namespace

BENCHMARK_MAIN();
