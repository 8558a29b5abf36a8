// Random voyages along a route; the tests sail a few of them. The arguments are their number for each kind of trouble,
// the first one's seed, and the number of one kind, counted from 0, to sail that alone.
//
// Goal: on none does the program show for more than a minute another next point than the boat has ahead.
#include "tests/program/routes/voyages.h"
#include "bench/goals/goals.h"

namespace zarvo {
namespace {

void Sail(std::span<const test::Trouble> troubles, unsigned voyages, unsigned first) {
    for (const test::Trouble& trouble : troubles) {
        unsigned sailed[2] = {}, astray[2] = {};
        for (unsigned seed = first; seed < first + voyages; ++seed) {
            const test::Outcome outcome = test::SailAtRandom(trouble, seed);
            ++sailed[outcome.byAutopilot];
            if (!outcome.WasAstray()) continue;
            ++astray[outcome.byAutopilot];
            std::printf("    seed %u%s: %s\n", seed, outcome.byAutopilot ? ", by autopilot" : "",
                        outcome.story.c_str());
        }
        for (const bool byAutopilot : {false, true}) {
            if (sailed[byAutopilot] == 0) continue;
            bench::PrintFigure(std::string(trouble.name) + (byAutopilot ? ", by autopilot" : ", by hand"),
                               astray[byAutopilot], bench::AtMost(0, "voyages astray"),
                               "of " + std::to_string(sailed[byAutopilot]));
        }
    }
}

}  // namespace
}  // namespace zarvo

int main(int argc, char** argv) {
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const auto argument = [&](int number, int usual) {
        return unsigned(argc > number ? std::atoi(argv[number]) : usual);
    };
    const std::span kinds = zarvo::test::kTroubles;
    zarvo::Sail(argc > 3 ? kinds.subspan(argument(3, 0), 1) : kinds, argument(1, 10), argument(2, 1));
}
