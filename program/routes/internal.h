// What the parts of the routes that work with windows share. Not for other rooms.
#pragma once

#include "program/program.h"
#include "program/routes/files/route_store.h"
#include "program/routes/routes.h"

namespace zarvo::routes {

void ConnectAutopilotStop(Program& p);
void ConnectRouteTable(Program& p);
void ConnectRoutePointInfo(Program& p);
void ConnectRouteManager(Program& p);
void ConnectMergeDialog(Program& p);
void ConnectRouteFromBearings(Program& p);
void ConnectXteOffer(Program& p);

RouteStore Routes(const Program& p);
// Writes the active route under routeName. A failure is told to the user and keeps the old file.
bool WriteRouteFile(Program& p);
// Asks for another name for that route's file.
void AskToRenameRoute(Program& p, const QString& name);
// Says nothing, and tells whether the file was written.
bool ExportRouteGpx(const Program& p, const QString& routeName);
void ShowRouteModeBadge(Program& p);
void EmptyRouteTable(Program& p);
void ShowNameInRouteTable(Program& p);
// The boat sails on while her way is read: renew the route-point panel, and a table's first page from the boat.
void RenewPointInfo(Program& p);
void RenewRouteTable(Program& p);
// Asks whether to steer to the nearest point or to the first, closes the manager and shows that
// point.
void ChooseNextPointAndShowIt(Program& p);
// Brings back the route that was active before the last merge. False when there is none to bring.
bool RestoreRouteBeforeMerge(Program& p);
// Takes a point out of the route. Without the last one, for which the autopilot is heading, the route is at its end.
void RemoveRoutePoint(Program& p, int number);
// Notes that the crew has agreed to the line to the next point, for an autopilot that is engaged later.
void AgreeToLeg(Program& p);
// Takes the warning of the autopilot's last course change away, if it still shows.
void WithdrawCourseChangeWarning(Program& p);

}  // namespace zarvo::routes
