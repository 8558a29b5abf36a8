// Processor time of a whole process from its start to the first chart, waits aside.
#include <QFile>
#include <QProcess>
#include <cstdio>

#include "bench/goals/goals.h"
#include "program/shell/shell.h"
#include "tests/driver/driver.h"

namespace {

using namespace zarvo;

[[noreturn]] void PrintProcessorTimeAndEnd() {
    std::printf("%f", bench::ProcessorSeconds());
    std::fflush(stdout);
    std::_Exit(0);
}

// Time passes at once. It ends at a new user's first question, which stands on the first chart.
void ShowFirstChart() {
    test::FakeSerialDevices serial;
    test::Recorded recorded;
    std::optional<Program> program;
    Devices devices = test::FakeDevices(serial, recorded);
    auto& clock = static_cast<ManualClock&>(*devices.clock);
    devices.screen.size = bench::kScreen;
    devices.idle = [&](std::optional<Stamp> due, bool pause) {
        if (!pause && program->chart.pictureSaved) PrintProcessorTimeAndEnd();
        if (due)
            clock.Advance(*due - clock.Now());
        else
            program->waiter.End();
    };
    shell::Start(program.emplace(std::move(devices)));
}

double SecondsToFirstChart() {
    const test::Driver installed;  // makes a new user's base folder the current one
    QProcess child;
    child.start(QFile::symLinkTarget("/proc/self/exe"), {"chart"});
    child.waitForFinished();
    return child.readAllStandardOutput().toDouble();
}

void InSeconds(benchmark::State& rounds) {
    bench::Compare(rounds, SecondsToFirstChart, [] { return 1.0; });
}

}  // namespace

int main(int argc, char** argv) {
    if (argc > 1 && std::string_view(argv[1]) == "chart") {
        ShowFirstChart();
        return 1;
    }
    return bench::Run(argc, argv, {{"Start to the first chart", bench::AtMost(0.5, "seconds"), InSeconds, 5}});
}
