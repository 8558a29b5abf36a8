// A day's curve for one station of the demo chart: a whole prediction, with the day's events, the sun and the moon.
#include <filesystem>
#include <string>
#include <vector>

#include "bench/goals/goals.h"
#include "engine/krelo2.h"

namespace {

using namespace zarvo;

constexpr int kStationsOfAKind = 7, kRuns = 10, kRounds = 9;

using Predict = int (*)(int, char**, char**, int, int);

void DayAgainstAFrame(benchmark::State& rounds, int kind, Predict predict, int number) {
    const auto chart = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "../base/DataEN/5G166T32.kl2";
    int station = 0;
    qsiLoadChart(chart.lexically_normal().c_str());
    kl2435(1, 52, -3, 50, 0, kind);
    for (int i = 1; i <= number; ++i) kl2411(i == 1, &station, nullptr, nullptr, nullptr, nullptr);

    std::string dateText = "21 06 24", timeText = "093000";
    char *date = dateText.data(), *time = timeText.data();
    const auto day = [&] { return predict(station, &date, &time, 24, 2); };
    if (day() != KL_OK) return rounds.SkipWithError("no prediction");
    bench::Compare(rounds, bench::Timed(day, kRuns), bench::FrameCopy());
}

void AddStations(std::vector<bench::Case>& cases, const std::string& name, int kind, Predict predict) {
    for (int number = 1; number <= kStationsOfAKind; ++number) {
        cases.push_back({name + std::to_string(number), bench::AtMost(1, "frame copies"),
                         [=](benchmark::State& rounds) { DayAgainstAFrame(rounds, kind, predict, number); }, kRounds});
    }
}

}  // namespace

int main(int argc, char** argv) {
    std::vector<bench::Case> cases;
    AddStations(cases, "A day's tide, station ", KL_SITE_TIDE_STATION, kl2366);
    AddStations(cases, "A day's current, station ", KL_SITE_CURRENT_STATION, kl2367);
    return bench::Run(argc, argv, cases);
}
