// How the own ship moves without a GPS: the simulator's steering and advance, and the steps of the dead-reckoning
// buttons.
#pragma once

#include <optional>

#include "program/model/navigation/state.h"

namespace zarvo::navigation {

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

}  // namespace zarvo::navigation
