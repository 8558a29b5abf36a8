#include "tests/program/routes/voyages.h"

#include <gtest/gtest.h>

namespace zarvo::test {
namespace {

TEST(RandomVoyages, LeadNobodyAstray) {
    constexpr unsigned kSeeds[] = {1, 2, 3};
    for (const Trouble& trouble : kTroubles) {
        for (const unsigned seed : kSeeds) {
            const Outcome outcome = SailAtRandom(trouble, seed);
            EXPECT_FALSE(outcome.WasAstray()) << trouble.name << ", seed " << seed << ": " << outcome.story;
        }
    }
}

}  // namespace
}  // namespace zarvo::test
