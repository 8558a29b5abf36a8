// Sentences decoded per second. The yardstick is `gpsdecode` (gpsd-clients) on the same text, without its start.
#include "aisparser/aisparser.h"

#include <sys/resource.h>

#include <QFile>
#include <QProcess>
#include <QStandardPaths>

#include "bench/goals/goals.h"
#include "platform/core/library.h"

namespace {

using namespace zarvo;
using namespace zarvo::aisparser;

QByteArray Feed() {
    QFile file(Library::Folder() + "/aisdemo.txt");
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

double SecondsOfChildren() {
    rusage usage{};
    getrusage(RUSAGE_CHILDREN, &usage);
    const auto seconds = [](timeval time) { return double(time.tv_sec) + double(time.tv_usec) / 1e6; };
    return seconds(usage.ru_utime) + seconds(usage.ru_stime);
}

double GpsdecodeSeconds(const QByteArray& feed) {
    const double before = SecondsOfChildren();
    QProcess process;
    process.setStandardOutputFile(QProcess::nullDevice());
    process.start("gpsdecode", {});
    process.write(feed);
    process.closeWriteChannel();
    process.waitForFinished();
    return SecondsOfChildren() - before;
}

void DecodeDemoFeed(benchmark::State& rounds) {
    if (QStandardPaths::findExecutable("gpsdecode").isEmpty()) return bench::GiveUp(rounds, "gpsdecode is missing");
    const QByteArray feed = Feed();
    const QByteArrayList lines = feed.split('\n');
    const std::int32_t handle = InitAisparser();
    const auto decodeAll = [&] {
        for (const QByteArray& line : lines) benchmark::DoNotOptimize(Decode(handle, line));
    };
    // Its time over ours is our rate over its rate.
    bench::Compare(rounds, [&] { return GpsdecodeSeconds(feed) - GpsdecodeSeconds({}); }, bench::Timed(decodeAll, 3));
    CloseAisparser(handle);
}

}  // namespace

int main(int argc, char** argv) {
    return bench::Run(argc, argv, {{"AIS sentences a second", bench::AtLeast(5, "x gpsdecode"), DecodeDemoFeed, 7}});
}
