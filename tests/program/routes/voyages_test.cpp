#include "tests/program/routes/voyages.h"

#include <gtest/gtest.h>

namespace zarvo::test {
namespace {

class RandomVoyages : public testing::TestWithParam<std::size_t> {};

TEST_P(RandomVoyages, LeadNobodyAstray) {
    const Trouble& trouble = kTroubles[GetParam()];
    for (const unsigned seed : {1, 2, 3}) {
        const Outcome outcome = SailAtRandom(trouble, seed);
        EXPECT_FALSE(outcome.WasAstray()) << trouble.name << ", seed " << seed << ": " << outcome.story;
    }
}

INSTANTIATE_TEST_SUITE_P(, RandomVoyages, testing::Range(std::size_t{0}, kTroubles.size()));

}  // namespace
}  // namespace zarvo::test
