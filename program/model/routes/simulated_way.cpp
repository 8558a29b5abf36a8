#include "program/model/routes/simulated_way.h"

#include "program/model/routes/leg.h"

namespace zarvo::routes {

void SimulatedWay::Note(const ActiveRoute& before, const ActiveRoute& after) {
    users_ = AsUserLeft(before);
    left_ = after;
}

ActiveRoute SimulatedWay::AsUserLeft(ActiveRoute now) const {
    if (left_.pointCount == 0 || !HasOrderOf(now)) return now;
    const bool nextChosen = HasNewLine(now) || now.NextPlace() != left_.NextPlace();
    if (now.turnedRound) {
        now.Reverse();
        now.SetNext(now.pointCount + 1 - now.nextPoint);
    }
    if (nextChosen) return now;
    now.SetNext(users_.NextPointIn(now.Points()));
    now.ownLegStart = users_.ownLegStart;
    now.atEnd = users_.atEnd;
    return now;
}

bool SimulatedWay::HasNewLine(const ActiveRoute& now) const {
    return now.ownLegStart && LegStart(now) != LegStart(left_);
}

}  // namespace zarvo::routes
