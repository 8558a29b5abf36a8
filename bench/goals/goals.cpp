#include "bench/goals/goals.h"

#include <QString>
#include <algorithm>
#include <cstdio>
#include <cstring>
#include <ctime>

namespace zarvo::bench {
namespace {

constexpr double kNoise = 0.1;

double Median(std::vector<double> values) {
    std::ranges::sort(values);
    return values[values.size() / 2];
}

bool IsMet(const Goal& goal, double figure) {
    if (goal.kind == Goal::AtLeast) return figure >= goal.limit;
    return figure <= goal.limit + (goal.kind == Goal::NoGrowth ? kNoise : 0);
}

class GoalReporter : public benchmark::BenchmarkReporter {
public:
    explicit GoalReporter(const std::vector<Case>& cases) : cases_(cases) {}

    bool ReportContext(const Context&) override { return true; }

    void ReportRuns(const std::vector<Run>& runs) override {
        for (const Run& run : runs) {
            if (run.run_type != Run::RT_Iteration) continue;
            const Case& measured = *std::ranges::find(cases_, run.run_name.function_name, &Case::name);
            if (const auto ratio = run.counters.find("ratio"); ratio != run.counters.end())
                PrintFigure(measured.name, ratio->second, measured.goal, run.report_label);
            else
                std::printf("%-48s NOT MEASURED: %s\n", measured.name.c_str(), run.report_label.c_str());
        }
    }

private:
    const std::vector<Case>& cases_;
};

}  // namespace

double ProcessorSeconds() {
    timespec time{};
    clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &time);
    return double(time.tv_sec) + double(time.tv_nsec) / 1e9;
}

double SecondsOf(const std::function<void()>& work, int runs) {
    work();
    const double start = ProcessorSeconds();
    for (int run = 0; run < runs; ++run) work();
    return (ProcessorSeconds() - start) / runs;
}

Measure Timed(std::function<void()> work, int runs) {
    return [work = std::move(work), runs] { return SecondsOf(work, runs); };
}

Measure FrameCopy() {
    constexpr int kCopies = 40;
    const std::vector<std::uint32_t> from(std::size_t(kScreen.width()) * kScreen.height(), 1);
    const auto copy = [from, to = from]() mutable {
        benchmark::DoNotOptimize(std::memcpy(to.data(), from.data(), from.size() * sizeof from[0]));
    };
    return Timed(copy, kCopies);
}

void GiveUp(benchmark::State& rounds, const char* reason) {
    rounds.SetLabel(reason);  // the library's own field for it has another name in each version
    rounds.SkipWithError(reason);
}

void Compare(benchmark::State& rounds, const Measure& work, const Measure& yardstick) {
    std::vector<double> works, yardsticks, ratios;
    for ([[maybe_unused]] auto round : rounds) {
        yardsticks.push_back(yardstick());
        works.push_back(work());
        if (yardsticks.back() <= 0 || works.back() <= 0) return GiveUp(rounds, "a job failed or took no time");
        ratios.push_back(works.back() / yardsticks.back());
    }
    rounds.counters["ratio"] = Median(ratios);
    rounds.SetLabel(
        QString::asprintf("%.3g ms against %.3g", Median(works) * 1000, Median(yardsticks) * 1000).toStdString());
}

int Run(int argc, char** argv, const std::vector<Case>& cases) {
    qputenv("QT_QPA_PLATFORM", "offscreen");
    benchmark::Initialize(&argc, argv);
    for (const Case& each : cases) benchmark::RegisterBenchmark(each.name.c_str(), each.run)->Iterations(each.rounds);
    GoalReporter reporter(cases);
    benchmark::RunSpecifiedBenchmarks(&reporter);
    return 0;
}

void PrintFigure(const std::string& name, double figure, const Goal& goal, const std::string& remark) {
    constexpr const char* kRelations[] = {"at most", "at least", "about"};
    std::printf("%-48s %6.2f %-22s goal: %-8s %-4g %-6s  %s\n", name.c_str(), figure, goal.unit, kRelations[goal.kind],
                goal.limit, IsMet(goal, figure) ? "met" : "MISSED", remark.c_str());
    std::fflush(stdout);
}

}  // namespace zarvo::bench
