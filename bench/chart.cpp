// The two roads of a redraw, in the whole program on the demo chart.
#include "program/chart/chart.h"

#include "bench/goals/goals.h"
#include "tests/driver/driver.h"

namespace {

using namespace zarvo;

void FromTheSavedPicture(benchmark::State& rounds) {
    test::Driver d(bench::kScreen);
    d.Start();
    bench::Compare(rounds, bench::Timed([&d] { chart::DrawTheChart(d.P()); }, 40), bench::FrameCopy());
}

void InFull(benchmark::State& rounds) {
    constexpr int kDraws = 5;
    test::Driver d(bench::kScreen);
    d.Start();
    Program& p = d.P();
    bench::Compare(rounds, bench::Timed([&p] { chart::RedrawInFull(p); }, kDraws),
                   bench::Timed([&p] { chart::TheEngine(p).Draw(chart::ChartCanvas(p)); }, kDraws));
}

}  // namespace

int main(int argc, char** argv) {
    return bench::Run(argc, argv,
                      {{"Redraw from the saved picture", bench::AtMost(4, "frame copies"), FromTheSavedPicture},
                       {"Full redraw", bench::AtMost(1.3, "x the engine's draw"), InFull, 61}});
}
