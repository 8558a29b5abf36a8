// The handlers of each help window.
#pragma once

#include "program/help/help.h"
#include "program/program.h"

namespace zarvo::help {

void ConnectMouseHelp(Program& p);
void ConnectTutorial(Program& p);

}  // namespace zarvo::help
