// The collision alarm: once a second every target is judged, whether it is drawn or not.
#include "program/ais/drawing/drawing.h"
#include "program/ais/panels/panels.h"
#include "program/program.h"

namespace zarvo::ais {

OwnShip TheOwnShip(const Program& p) {
    OwnShip own = OwnShipOf(p.navigation);
    own.searching = p.shell.searchAndRescueOn;
    return own;
}

void WatchForCollisions(Program& p) {
    if (!p.ais.InputOn()) return CloseAisAlarm(p);
    const CollisionAlarm alarm = JudgeTargets(p.ais, TheOwnShip(p), p.clock.Now());
    if (alarm.vessels > 0) PlayAlarmSound(p);
    ShowAisAlarm(p, alarm);
}

}  // namespace zarvo::ais
