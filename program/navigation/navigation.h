// Navigation: the GPS port and its sentences, the own ship, the simulator and dead reckoning, and the anchor, depth,
// zone and lost-fix alarms.
//
// Two timers drive it. The watch (watch/) reads the ports, moves the boat, judges every alarm and feeds the autopilot,
// each second and whatever the user does. displayTimer (helm/display/) keeps the display; it is paused or stopped only
// to hold the picture.
#pragma once

#include "program/model/navigation/state.h"
#include "program/model/routes/records.h"

namespace zarvo {
class Program;
}

namespace zarvo::navigation {

void Connect(Program& p);

// Tells which instruments the simulator makes up: all of them for the demonstrations, but on a real chart only a log
// and the wind that its user asks for. Real ones that are heard stay as they are.
void SimulateInstruments(Program& p);
// For the start, once the first chart is shown, and for the beginning of the shutdown. An ended watch never starts
// again.
void StartWatch(Program& p);
void EndWatch(Program& p);

// ---- The GPS

// Listens on a port for 7 seconds. True for a GPS there.
bool ProbeGpsPort(Program& p, int port);
// Sets gpsPort and stores it in the last-position file, a real port with the serial settings in use.
// False if the file can't be written.
bool SaveGpsPort(Program& p, int port);
// Opens the GPS port, waits for data, reports and sets the run mode.
void CheckGpsAndInstruments(Program& p);
void OpenGpsSetup(Program& p);
// Every way out of the set-up without a GPS ends here. What its port tests have changed is put back, and the simulator
// goes on. Draws nothing.
void CloseGpsSetup(Program& p);
// On the settings page: the port in use, and how. Others count only once they have been checked.
void ShowGpsSettings(Program& p);
// Sets finderPort, and shows it in the set-up.
void SetFinderPort(Program& p, int port);
// Keeps the caption of the GPS-check label in step with the run mode.
void SetCheckGpsCaption(Program& p);
// "Zarvo ... is checking your GPS", for the start.
QString CheckingText(const Program& p);
// Start-up: on a GPS without any instrument, asks whether there are none. A warning depth says that there is one.
void AskWhetherGpsOnly(Program& p);

// ---- The own ship

// The next left click on the chart places the boat, or HOME in search-and-rescue mode.
void BeginPlacingBoat(Program& p);
QString MoveBoatQuestion(const Program& p);
// Puts the boat there by hand. Nobody has sailed that way. A fix that has come meanwhile knows better.
void PlaceBoat(Program& p, Position place);
// Turns the own ship towards the next route point, if there is one.
void AimAtNextRoutePoint(Program& p);
// Sails on the held course when `straight`, else along the route, which is reversed at its end.
void SimulatorStep(Program& p, bool straight);
// The active route as its user left it, whatever points the simulator has reached since, and however it has turned the
// route round.
routes::ActiveRoute RouteWithoutSimulator(Program& p);

// ---- The displays

void ShowTickClock(Program& p);
// The progress along the route; below one knot its times are dashes.
void RefreshRouteTimes(Program& p);
// The position, the data boxes, VMG and the wind instrument.
void RefreshNavigationDisplays(Program& p);
// Writes the position into its two labels.
void ShowBoatPosition(Program& p);
// Asks, then goes from dead reckoning back to the simulator.
void SwitchToSimulator(Program& p);

// ---- The run mode of a man-overboard search

struct RunModeBeforeSearch {
    bool simulator = false;
    bool gpsCheckRan = false;
};
// A simulated boat is steered by dead reckoning during the search, and no GPS check disturbs it.
RunModeBeforeSearch TakeOverFromSimulator(Program& p);
// At the search's end. A GPS that has been found meanwhile keeps the boat.
void RestoreRunMode(Program& p, RunModeBeforeSearch before);

// ---- Alarms

// During a man-overboard search: reckons where the person is by now, steers there, and shows it in the panel.
void FollowPerson(Program& p);
// "045º", by the user's choice of north.
QString CourseToPerson(const Program& p);
// Sets the unit, range and value of the anchor radius bar, and so anchorRadius. A radius of 0 or
// out of range gives the unit's first radius.
void SetAnchorRadius(Program& p, bool inFeet, int radius);
// Opens the set-up, which starts the anchor watch.
void OpenAnchorSetup(Program& p);
// Watches an anchor that lies there.
void StartAnchorWatch(Program& p, Position anchor);
// Without a question.
void StopAnchorWatch(Program& p);
// Takes back what an open set-up or an adjusted place has changed. The watch goes on, or stays off.
void CancelAnchorChanges(Program& p);
// Also closes the set-up. A running watch ends only after a yes.
void EndAnchorWatch(Program& p);
// The anchor watch waits for a press on the chart that moves the anchor.
bool IsAdjustingAnchor(const Program& p);

}  // namespace zarvo::navigation
