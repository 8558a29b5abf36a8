// Processor time of a whole process from its start to the first chart, at 1920 x 1080, waits aside.
//
// The goal is under half a second, and at most 5 times that of a process that shows an empty window.
#include <benchmark/benchmark.h>

#include <QApplication>
#include <QProcess>
#include <QWidget>
#include <cstdio>
#include <ctime>

#include "tests/driver/driver.h"

namespace {

constexpr QSize kScreen{1920, 1080};

int PrintProcessorTime(std::clock_t leftOut = 0) {
    return std::printf("%f", double(std::clock() - leftOut) / CLOCKS_PER_SEC) < 0;
}

int ShowEmptyWindow(int argc, char** argv) {
    const QApplication application(argc, argv);
    QWidget window;
    window.resize(kScreen);
    window.show();
    QApplication::processEvents();
    return PrintProcessorTime();
}

// A new user's start stops at its first question, which stands on the first chart.
int ShowFirstChart() {
    zarvo::test::NeedApplication();
    const std::clock_t before = std::clock();
    zarvo::test::Driver driver(kScreen);
    const std::clock_t installing = std::clock() - before;
    driver.Reboot();
    driver.Launch();
    return PrintProcessorTime(installing);
}

double SecondsOf(const char* role) {
    QProcess child;
    child.start("/proc/self/exe", {role});
    child.waitForFinished();
    return child.readAllStandardOutput().toDouble();
}

void StartToFirstChart(benchmark::State& state) {
    double chart = 0;
    double window = 0;
    for (auto _ : state) {
        const double seconds = SecondsOf("chart");
        state.SetIterationTime(seconds);
        chart += seconds;
        window += SecondsOf("window");
    }
    state.counters["empty_windows"] = chart / window;
}
BENCHMARK(StartToFirstChart)->Iterations(5)->UseManualTime()->Unit(benchmark::kMillisecond);

}  // namespace

int main(int argc, char** argv) {
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const std::string_view role = argc > 1 ? argv[1] : "";
    if (role == "window") return ShowEmptyWindow(argc, argv);
    if (role == "chart") return ShowFirstChart();
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
