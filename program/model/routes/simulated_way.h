// What the simulator or dead reckoning alone has done to the active route. A GPS that takes over can find the route as
// its user left it.
#pragma once

#include "program/model/routes/records.h"

namespace zarvo::routes {

class SimulatedWay {
public:
    // The next point has been moved on without a fix, or the simulator has turned the route round.
    void Note(const ActiveRoute& before, const ActiveRoute& after);
    // The route without that. What the user has chosen since stays: another route or order, or another next point.
    ActiveRoute AsUserLeft(ActiveRoute now) const;
    // The user has chosen a direct line since, which begins where the boat was only thought to be.
    bool HasNewLine(const ActiveRoute& now) const;

private:
    bool HasOrderOf(const ActiveRoute& route) const { return route.orderChanges == left_.orderChanges; }

    ActiveRoute users_, left_;
};

}  // namespace zarvo::routes
