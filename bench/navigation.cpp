// The cost of the navigation cycle in the whole program, with the painting of its window: with a fix a second and
// nobody touching it, and with a full table of moving AIS targets in view. And the watch's tick alone.
#include "program/navigation/navigation.h"
#include "aisdemo/encoder.h"
#include "bench/at_sea.h"
#include "bench/goals/goals.h"
#include "program/ais/ais.h"
#include "program/chart/chart.h"
#include "program/model/ais/table.h"
#include "tests/driver/driver.h"

namespace zarvo {
namespace {

using bench::kScreen;

// A round is long enough to hold what is done only now and then.
void IdleCycle(benchmark::State& rounds) {
    constexpr int kCycles = 600;
    constexpr double kHundredthOfASecond = 0.01;
    test::Driver d(kScreen);
    StartWithGps(d);
    bench::Compare(rounds, bench::Timed([&d] { d.Run(1); }, kCycles), [] { return kHundredthOfASecond; });
}

constexpr int kCyclesWithAis = 12;

// Every target then reports each second, which is many times what a receiver's line can carry.
bool FillAisTable(test::Driver& d) {
    StartWithGps(d);
    Program& p = d.P();
    std::string names;
    std::string reports;
    for (int i = 0; i < ais::kCapacity; ++i) {
        const Position at = chart::PixelToPosition(p, {100 + i % 40 * 40, 100 + i / 40 * 35});
        const aisdemo::Vessel vessel{.mmsi = 235000000 + i, .name = "VESSEL " + std::to_string(i), .shipType = 70};
        names += aisdemo::VoyageReport(vessel);
        reports += aisdemo::PositionReport(vessel, {ToDegrees(at.lat), ToDegrees(at.lon), double(i * 7 % 360), 10});
    }
    d.serial[kAisPort].repeated = QByteArray::fromStdString(names + reports);
    p.aisPort.SetBufferSize(1 << 20);
    d.Do([&p] { ais::CheckAisPort(p, kAisPort); });
    d.Run(5);
    d.serial[kAisPort].repeated = QByteArray::fromStdString(reports);
    return p.ais.slotOfMmsi.size() == ais::kCapacity;
}

void CycleWithAFullAisTable(benchmark::State& rounds) {
    test::Driver d(kScreen);
    if (!FillAisTable(d)) return bench::GiveUp(rounds, "the table is not full");
    bench::Compare(rounds, bench::Timed([&d] { d.Run(1); }, kCyclesWithAis), bench::FrameCopy());
}

void WatchWithAFullAisTable(benchmark::State& rounds) {
    test::Driver d(kScreen);
    if (!FillAisTable(d)) return bench::GiveUp(rounds, "the table is not full");
    const Timer::Pause display(d.P().displayTimer);
    bench::Compare(rounds, bench::Timed([&d] { d.Run(1); }, kCyclesWithAis), bench::FrameCopy());
}

double SecondsToFindOneOf(int count) {
    constexpr int kSearches = 200'000, kMmsiStep = 7919;
    ais::State table;
    for (int i = 1; i <= count; ++i) ais::SlotForMmsi(table, i * kMmsiStep, ais::StaticCache("Z:\\"), {});
    int i = 0;
    return bench::SecondsOf([&] { benchmark::DoNotOptimize(table.FindSlot((i = i % count + 1) * kMmsiStep)); },
                            kSearches);
}

void FindVessel(benchmark::State& rounds) {
    bench::Compare(rounds, [] { return SecondsToFindOneOf(ais::kCapacity); }, [] { return SecondsToFindOneOf(10); });
}

}  // namespace
}  // namespace zarvo

int main(int argc, char** argv) {
    using namespace zarvo;
    const std::vector<bench::Case> cases{
        {"An idle cycle", bench::AtMost(1, "% of a core"), IdleCycle, 3},
        {"A cycle with 1,000 AIS targets in view", bench::AtMost(64, "frame copies"), CycleWithAFullAisTable, 11},
        {"The watch's tick with 1,000 AIS targets", bench::AtMost(10, "frame copies"), WatchWithAFullAisTable, 11},
        {"Finding one of 1,000 vessels", bench::NoGrowth("x one of 10"), FindVessel}};
    return bench::Run(argc, argv, cases);
}
