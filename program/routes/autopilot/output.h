// The serial line to the autopilot: the GPS's own port when both have one number, else its own.
#pragma once

namespace zarvo {
class Program;
}

namespace zarvo::routes {

[[nodiscard]] bool OpenOutput(Program& p);
// Drops the arrivals that have not been reported.
void ForgetArrivals(Program& p);

}  // namespace zarvo::routes
