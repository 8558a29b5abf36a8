// Random voyages along a route, steered by hand or by the autopilot. Whatever goes wrong under way, the next route
// point is to be the one that the boat truly has ahead.
#pragma once

#include <span>
#include <string>

namespace zarvo::test {

/// What happens on a voyage beside its corners.
struct Trouble {
    const char* name;
    bool wildFixes = false;   ///< that last for one report
    bool lostFix = false;     ///< she sails on for up to ten minutes without one
    bool falseFix = false;    ///< as near an airport where GPS is spoofed
    bool edits = false;       ///< points are deleted and moved
    bool turnsRound = false;  ///< with the route, which an autopilot doesn't allow
    bool boatFirst = false;   ///< and the route a minute or more later
};
extern const std::span<const Trouble> kTroubles;

struct Outcome {
    bool byAutopilot = false;
    /// The longest time for which the next point was another one than that ahead, while the GPS told the truth.
    int secondsAstray = 0;
    std::string story;  ///< of the moment when that had lasted for too long

    static constexpr int kLongestAstray = 60;
    bool WasAstray() const { return secondsAstray > kLongestAstray; }
};
/// The same seed gives the same voyage.
Outcome SailAtRandom(const Trouble& trouble, unsigned seed);

}  // namespace zarvo::test
