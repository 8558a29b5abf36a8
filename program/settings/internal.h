// The handlers of the settings tabs, by subject.
#pragma once

#include "program/program.h"
#include "program/settings/settings.h"

namespace zarvo::settings {

void ConnectOptions(Program& p);
void ConnectUnitsAndLimits(Program& p);
void ConnectLines(Program& p);
void ConnectPortBoxes(Program& p);
void ConnectWindAndSimulator(Program& p);

// Redraws, except during the start, which draws when all settings are read.
void Redraw(Program& p);

}  // namespace zarvo::settings
