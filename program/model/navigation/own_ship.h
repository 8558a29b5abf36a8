// How the own ship moves without a GPS: the simulator's steering and advance, and the steps of the dead-reckoning
// buttons.
#pragma once

#include <optional>

#include "program/model/navigation/state.h"

namespace zarvo::navigation {

// A fix that goes on for so long is taken at its word.
inline constexpr std::chrono::minutes kLastingFix{1};

// The heading by true north; the variation is that at the boat.
int TrueHeading(const State& nav, int variation);

// boatLatText and boatLonText from the position.
void MakeBoatTexts(State& nav);

// Sets this step's course and gives the direction to advance in: the held course, or the next step of a turn, or
// `courseToPoint` when a route is being sailed.
double SteerSimulatedBoat(State& nav, std::optional<double> courseToPoint);

// Moves the boat for the time since the last step, at most 30 seconds. False when no time has passed.
bool AdvanceSimulatedBoat(State& nav, double direction, Stamp now);

// Starts the turn to a new leg, the short way round, and doubles the rate of the cycle for it.
void BeginSimulatedTurn(State& nav, double newCourse);

// Also gives the cycle its former rate.
void EndTurn(State& nav);

// Changes the course by `steps` degrees, or the speed by as many tenths of a knot, as the button says. The user sees
// and steers the course less `variation`.
void StepDeadReckoning(State& nav, ReckoningButton button, int steps, int variation);

// GPS is jammed, and a fix that lasted for less than a minute has ended the crew's reckoning. If it lay farther off
// than the stream explains, it was false: the reckoning, carried on until now.
std::optional<Reckoning> FalselyEndedReckoning(const State& nav, Stamp now);
// The crew has said where she is now, while such a fix goes on. It may prove false.
void PlaceEndedReckoning(State& nav, Position place, Stamp now);

}  // namespace zarvo::navigation
