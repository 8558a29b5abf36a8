// The two roads of a redraw, and what a user pays for them with the window's painting, on the demo chart.
#include "program/chart/chart.h"

#include "bench/goals/goals.h"
#include "bench/zooming.h"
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

void ZoomStep(benchmark::State& rounds) {
    test::Driver d(bench::kScreen);
    d.Start();
    bench::CompareZoomStep(rounds, d);
}

void Escape(benchmark::State& rounds) {
    constexpr int kRuns = 3;
    test::Driver d(bench::kScreen);
    d.Start();
    Program& p = d.P();
    const auto escape = [&] {
        d.Key(key::kEscape);
        p.waiter.Repaint();
    };
    bench::Compare(rounds, bench::Timed(escape, kRuns),
                   bench::Timed([&p] { chart::TheEngine(p).Draw(chart::ChartCanvas(p)); }, kRuns));
}

void DragStep(benchmark::State& rounds) {
    constexpr int kSteps = 20;
    constexpr QPoint kStep{7, 5};
    test::Driver d(bench::kScreen);
    d.Start();
    const QPoint grip = d.On(ctl::ChartPicture, {400, 700});
    d.MouseMove(grip);
    d.MouseDown(grip);
    int step = 0;
    const auto drag = [&] {
        d.MouseMove(grip + kStep * (3 + ++step % 2));
        d.P().waiter.Repaint();
    };
    bench::Compare(rounds, bench::Timed(drag, kSteps), bench::FrameCopy());
}

}  // namespace

int main(int argc, char** argv) {
    return bench::Run(argc, argv,
                      {{"Redraw from the saved picture", bench::AtMost(4, "frame copies"), FromTheSavedPicture},
                       {"Full redraw", bench::AtMost(1.3, "x the engine's draw"), InFull, 61},
                       {"A zoom step by key, painted", bench::AtMost(2, "x the engine's draw"), ZoomStep},
                       {"Esc, painted", bench::AtMost(2, "x the engine's draw"), Escape},
                       {"A drag step, painted", bench::AtMost(5, "frame copies"), DragStep}});
}
