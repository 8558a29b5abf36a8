// The shell: the start in its fixed order, the settings files, and the orderly shutdown.
//
// Nothing here leaves the process. To end the program means to end every wait and the event loop,
// so whoever ends it returns at once afterwards.
#pragma once

#include "program/model/shell/state.h"

namespace zarvo {
class Program;
}

namespace zarvo::shell {

// Registers the handlers of the main window's closing and of the disclaimer.
void Connect(Program& p);

// Runs the program: one copy for each base folder, the start, the event loop. The exit code.
int Main(Program& p);
// The whole start, from the splash to the first navigation cycle.
void Start(Program& p);

// Saves the work in progress and the settings, and ends the program. False if the user said no.
bool CloseProgram(Program& p, Close how);

}  // namespace zarvo::shell
