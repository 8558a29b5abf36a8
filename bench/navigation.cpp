// The cost of the navigation cycle in the whole program, at 1920 x 1080.
//
// With a fix a second and nobody touching it, the goal is under 1 % of a core. With a full table of moving AIS targets
// in view, a cycle is to cost at most 64 plain copies of the frame, and finding a vessel no more than in an empty one.
#include <benchmark/benchmark.h>

#include <cstring>
#include <ctime>

#include "aisdemo/encoder.h"
#include "bench/at_sea.h"
#include "program/ais/ais.h"
#include "program/ais/targets/table.h"
#include "program/chart/chart.h"
#include "program/navigation/navigation.h"
#include "tests/driver/driver.h"

namespace zarvo {
namespace {

constexpr QSize kScreen{1920, 1080};

// Processor time, which other work on the machine does not lengthen.
double ProcessorSeconds() { return double(std::clock()) / CLOCKS_PER_SEC; }

double FrameCopySeconds() {
    constexpr int kCopies = 200;
    const std::vector<char> from(std::size_t(kScreen.width() * kScreen.height() * 4), 1);
    std::vector<char> to(from.size());
    const double start = ProcessorSeconds();
    for (int i = 0; i < kCopies; ++i) benchmark::DoNotOptimize(std::memcpy(to.data(), from.data(), from.size()));
    return (ProcessorSeconds() - start) / kCopies;
}

double SecondsPerCycle(benchmark::State& state, test::Driver& d) {
    const double start = ProcessorSeconds();
    for (auto _ : state) d.Run(1);
    return (ProcessorSeconds() - start) / double(state.iterations());
}

void IdleCycle(benchmark::State& state) {
    test::Driver d(kScreen);
    StartWithGps(d);
    state.counters["percent_of_a_core"] = 100 * SecondsPerCycle(state, d);
    state.counters["goal"] = 1;
}
BENCHMARK(IdleCycle)->Iterations(600)->Unit(benchmark::kMillisecond);

void CycleWithAFullAisTable(benchmark::State& state) {
    test::Driver d(kScreen);
    StartWithGps(d);
    Program& p = d.P();
    std::string names;
    std::string reports;
    for (int i = 0; i < ais::kCapacity; ++i) {
        const Position at = chart::XYtoLonLat(p, {100 + i % 40 * 40, 100 + i / 40 * 35});
        const aisdemo::Vessel vessel{.mmsi = 235000000 + i, .name = "VESSEL " + std::to_string(i), .shipType = 70};
        names += aisdemo::VoyageReport(vessel);
        reports += aisdemo::PositionReport(vessel, {ToDegrees(at.lat), ToDegrees(at.lon), double(i * 7 % 360), 10});
    }
    d.serial[kAisPort].repeated = QByteArray::fromStdString(names + reports);
    p.aisPort.SetBufferSize(1 << 20);
    d.Do([&p] { ais::CheckAisPort(p, kAisPort); });
    d.Run(5);
    d.serial[kAisPort].repeated = QByteArray::fromStdString(reports);
    state.counters["frame_copies"] = SecondsPerCycle(state, d) / FrameCopySeconds();
    state.counters["goal"] = 64;
    state.counters["targets"] = double(p.ais.slotOfMmsi.size());
}
BENCHMARK(CycleWithAFullAisTable)->Iterations(60)->Unit(benchmark::kMillisecond);

void FindVessel(benchmark::State& state) {
    ais::State table;
    const int count = int(state.range(0));
    for (int mmsi = 1; mmsi <= count; ++mmsi) ais::SlotForMmsi(table, mmsi * 7919, ais::StaticCache("Z:\\"), {});
    int mmsi = 0;
    for (auto _ : state) benchmark::DoNotOptimize(table.FindSlot((mmsi = mmsi % count + 1) * 7919));
}
BENCHMARK(FindVessel)->Arg(10)->Arg(ais::kCapacity);

}  // namespace
}  // namespace zarvo

int main(int argc, char** argv) {
    qputenv("QT_QPA_PLATFORM", "offscreen");
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
