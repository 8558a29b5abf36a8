// Loading and searching 5,000 marks, against the same work on 500 ten times over; and zooming among 500.
#include "program/marks/store/mark_store.h"

#include <QDir>

#include "bench/goals/goals.h"
#include "bench/zooming.h"
#include "program/marks/search/search.h"
#include "program/marks/store/mark_files.h"
#include "tests/driver/driver.h"

namespace zarvo::marks {
namespace {

constexpr int kFewMarks = 500, kManyMarks = 5'000;
constexpr int kRuns = 3, kRounds = 9;

// Scattered over the view round the boat.
void WriteMarks(test::Driver& d, const QString& folder, int count) {
    for (int number = 0; number < count; ++number) {
        MarkRecord mark;
        mark.Lon = d.P().navigation.boatLon + number * 7'919 % 40'000 - 20'000;
        mark.Lat = d.P().navigation.boatLat + number * 3'571 % 20'000 - 10'000;
        mark.Name = "Mark " + QString::number(number);
        mark.Comments[0] = number % 12 ? "mud" : "sand";
        mark.Type = number % kMarkTypeCount;
        mark.ShowName = true;
        d.base.Write(folder + '/' + MarkFileName(mark.Name), EncodeMark(mark));
    }
}

void Load(Program& p) { ReloadMarks(p); }

// The keyword is rare enough for the hits to be listed.
void Search(Program& p) {
    SearchCriteria criteria{.origin = p.navigation.Boat(), .keywords = {"sand"}, .order = SearchOrder::ByDistance};
    criteria.types.fill(true);
    benchmark::DoNotOptimize(FindHits(p.marks.Marks(), criteria));
}

// The marks of a folder stand in for the user's while the work is timed.
double SecondsWith(test::Driver& d, const QString& folder, void (*work)(Program&)) {
    QDir base(d.base.Path());
    if (!base.rename(folder, "WpMarks")) return 0;
    ReloadMarks(d.P());
    const double seconds = bench::SecondsOf([&] { work(d.P()); }, kRuns);
    return base.rename("WpMarks", folder) ? seconds : 0;
}

bench::Case Growth(const char* name, void (*work)(Program&)) {
    const auto run = [work](benchmark::State& rounds) {
        test::Driver d;
        d.Start();
        QDir(d.base.Path("WpMarks")).removeRecursively();
        WriteMarks(d, "Few", kFewMarks);
        WriteMarks(d, "Many", kManyMarks);
        bench::Compare(
            rounds, [&] { return SecondsWith(d, "Many", work); },
            [&] { return SecondsWith(d, "Few", work) * kManyMarks / kFewMarks; });
    };
    return {name, bench::NoGrowth("x ten times 500"), run, kRounds};
}

void ZoomStepAmongMarks(benchmark::State& rounds) {
    test::Driver d(bench::kScreen);
    d.Start();
    WriteMarks(d, "WpMarks", kFewMarks);
    ReloadMarks(d.P());
    bench::CompareZoomStep(rounds, d);
}

}  // namespace
}  // namespace zarvo::marks

int main(int argc, char** argv) {
    using namespace zarvo::marks;
    return zarvo::bench::Run(argc, argv,
                             {Growth("Loading 5,000 marks", Load),
                              Growth("Searching 5,000 marks", Search),
                              {"A zoom step with 500 named marks, painted",
                               zarvo::bench::AtMost(4, "x the engine's draw"), ZoomStepAmongMarks}});
}
