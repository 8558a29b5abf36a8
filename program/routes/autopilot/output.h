// The serial line to the autopilot: the GPS's own port when both have one number, else its own.
#pragma once

#include "program/common/questions/questions.h"

namespace zarvo::routes {

// The autopilot shares the port of the GPS, and another one is being tried in its place.
bool IsGpsPortAway(const Program& p);
[[nodiscard]] bool OpenOutput(Program& p);
// Drops the arrivals that have not been reported.
void ForgetArrivals(Program& p);
// The message after the crew has ended the output.
QString EndedText();
// Closes a question about the steering once the autopilot has been let go.
common::Settled HasLetGo(const Program& p);

}  // namespace zarvo::routes
