// What the mode panel says in route mode.
#pragma once

namespace zarvo {
class Program;
}

namespace zarvo::routes {

void ShowEditingHelp(Program& p);
void ShowFirstPointHelp(Program& p);
void TellRouteIsFull(Program& p);

}  // namespace zarvo::routes
