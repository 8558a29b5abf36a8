// The small changes of the window that go with a change between GPS mode, dead reckoning and the simulator.
#pragma once

#include "program/navigation/navigation.h"

namespace zarvo::navigation {

// Search-and-rescue mode keeps the button, which has another job there.
void ParkMoveBoatButton(Program& p);
// Without a GPS the boat is placed by hand.
void ShowMoveBoatButton(Program& p);
// Brings the data boxes back, over which the dead-reckoning panel stands.
void LeaveFullChart(Program& p);

// Switches dead reckoning on, with the course and speed of its panel, and shows the panels that belong to it.
void EnterDeadReckoning(Program& p);
// Switches it off and hides them.
void LeaveDeadReckoning(Program& p);
// Writes course and speed into the dead-reckoning panel, the course as the user has chosen, true or magnetic.
void ShowReckonedCourseAndSpeed(Program& p);
// The user takes the simulated boat over, with its present course and speed, or gives it back to the simulator.
void HandBoatToDeadReckoning(Program& p);
void HandBoatToSimulator(Program& p);
// An autopilot that was engaged in the simulator goes with it: nobody has asked for real steering. So does what the
// simulator has done to the route.
void EndSimulator(Program& p);
// Makes `RouteWithoutSimulator` the active route, for the GPS that takes over.
void TakeBackSimulatedWay(Program& p);
// For this PC's first GPS: only the simulator has sailed on the route, perhaps in an earlier run.
void BeginRouteAfresh(Program& p);
// As `TakeBackSimulatedWay`, after dead reckoning. That has mostly been right: only where the true place shows that the
// boat hasn't come so far, or the simulator has turned the route round.
void TakeBackReckonedWay(Program& p);
// The same for a place that the crew has found by itself. Dead reckoning goes on from there.
void TakeCrewsFix(Program& p);

}  // namespace zarvo::navigation
