// What every measurement shares: how it is timed, and the line that it prints beside its goal.
//
// Work and yardstick take turns, each is timed in processor time, and the median of the rounds' ratios counts. So
// other work on the machine disturbs a figure little.
#pragma once

#include <benchmark/benchmark.h>

#include <QSize>
#include <functional>
#include <string>
#include <vector>

namespace zarvo::bench {

inline constexpr QSize kScreen{1920, 1080};

struct Goal {
    enum Kind { AtMost, AtLeast, NoGrowth };

    Kind kind;
    double limit;
    const char* unit;
};

constexpr Goal AtMost(double limit, const char* unit) { return {Goal::AtMost, limit, unit}; }
constexpr Goal AtLeast(double limit, const char* unit) { return {Goal::AtLeast, limit, unit}; }
/// For two things that should cost the same. The ratio is then 1, give or take the noise, for which a tenth is allowed.
constexpr Goal NoGrowth(const char* unit) { return {Goal::NoGrowth, 1, unit}; }

/// Does its work and says how many seconds of processor time that took.
using Measure = std::function<double()>;

/// Of this process, since it began.
double ProcessorSeconds();
/// The mean of some runs, after one that warms the caches.
double SecondsOf(const std::function<void()>& work, int runs);
Measure Timed(std::function<void()> work, int runs);
/// One plain copy of a frame of `kScreen`.
Measure FrameCopy();

/// Runs the rounds of a case, whose figure is the work over the yardstick.
void Compare(benchmark::State& rounds, const Measure& work, const Measure& yardstick);
/// For a case that can't be measured, in place of `Compare`.
void GiveUp(benchmark::State& rounds, const char* reason);

struct Case {
    std::string name;
    Goal goal;
    std::function<void(benchmark::State&)> run;  ///< Prepares, and calls `Compare`.
    int rounds = 21;
};

/// The body of `main`, off screen. `--benchmark_filter=` chooses among the cases.
int Run(int argc, char** argv, const std::vector<Case>& cases);
void PrintFigure(const std::string& name, double figure, const Goal& goal, const std::string& remark);

}  // namespace zarvo::bench
