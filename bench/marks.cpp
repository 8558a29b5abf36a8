// Loading, drawing and searching 5,000 marks. The yardstick is the same work on 500, ten times over, so "growth" is 1
// for work that grows as the number of marks does.
#include "program/marks/marks.h"

#include <benchmark/benchmark.h>

#include <algorithm>
#include <ctime>
#include <limits>

#include "program/chart/chart.h"
#include "program/marks/search/search.h"
#include "program/marks/store/mark_files.h"
#include "program/navigation/state.h"
#include "tests/driver/driver.h"

namespace zarvo::marks {
namespace {

constexpr int kFewMarks = 500, kManyMarks = 5'000;
constexpr int kRounds = 10;

// Scattered over the view round the boat.
void WriteMarks(test::Driver& d, int first, int end) {
    for (int number = first; number < end; ++number) {
        MarkRecord mark;
        mark.Lon = d.P().navigation.gnBoatLon + number * 7'919 % 40'000 - 20'000;
        mark.Lat = d.P().navigation.gnBoatLat + number * 3'571 % 20'000 - 10'000;
        mark.Name = "Mark " + QString::number(number);
        mark.Comments[0] = number % 12 ? "mud" : "sand";
        mark.Type = number % kMarkTypeCount;
        mark.ShowName = true;
        d.base.Write("WpMarks/" + MarkFileName(mark.Name), EncodeMark(mark));
    }
    ReloadMarks(d.P());
}

void Load(Program& p) { ReloadMarks(p); }

void Draw(Program& p) { WaypointMode(p, WaypointOperation::DrawAll); }

// The keyword is rare enough for the hits to be listed.
void Search(Program& p) {
    SearchCriteria criteria{.origin = p.navigation.Boat(), .keywords = {"sand"}, .order = SearchOrder::ByDistance};
    criteria.types.fill(true);
    benchmark::DoNotOptimize(FindHits(p.marks.Marks(), criteria));
}

// Processor time of the quickest round, which other work on the machine has disturbed least.
double SecondsFor(void (*work)(Program&), Program& p) {
    std::clock_t quickest = std::numeric_limits<std::clock_t>::max();
    for (int round = 0; round < kRounds; ++round) {
        const std::clock_t start = std::clock();
        work(p);
        quickest = std::min(quickest, std::clock() - start);
    }
    return double(quickest) / CLOCKS_PER_SEC;
}

void ManyMarks(benchmark::State& state, void (*work)(Program&)) {
    test::Driver d;
    d.Start();
    WriteMarks(d, 0, kFewMarks);
    const double yardstick = SecondsFor(work, d.P()) * kManyMarks / kFewMarks;
    WriteMarks(d, kFewMarks, kManyMarks);
    state.counters["growth"] = SecondsFor(work, d.P()) / yardstick;
    state.counters["goal"] = 1;
    for ([[maybe_unused]] auto each : state) work(d.P());
}

BENCHMARK_CAPTURE(ManyMarks, load, Load)->Iterations(kRounds)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(ManyMarks, draw, Draw)->Iterations(kRounds)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(ManyMarks, search, Search)->Iterations(kRounds)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace zarvo::marks

BENCHMARK_MAIN();
