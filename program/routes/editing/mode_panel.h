// What the mode panel says in route mode.
#pragma once

namespace zarvo {
class Program;
}

namespace zarvo::routes {

// What the panel's button does. An autopilot that has waited for the check of the route is engaged.
void EndRouteMode(Program& p);
void ShowEditingHelp(Program& p);
void ShowFirstPointHelp(Program& p);
void TellRouteIsFull(Program& p);

}  // namespace zarvo::routes
