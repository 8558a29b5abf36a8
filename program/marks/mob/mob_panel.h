// The screen during a man-overboard search: its panel, and what gives way to it.
#pragma once

#include "program/marks/marks.h"

namespace zarvo::marks {

// Starts a search, or ends the running one, after a question.
void ManOverboard(Program& p);
// `practice`: the boat is simulated, and steered with the dead-reckoning tool.
void OpenMobPanel(Program& p, bool practice);
void CloseMobPanel(Program& p);

}  // namespace zarvo::marks
