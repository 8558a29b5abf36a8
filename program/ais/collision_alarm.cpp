// The collision alarm: once a second every target is judged, whether it is drawn or not.
#include "program/ais/drawing/drawing.h"
#include "program/ais/panels/panels.h"
#include "program/model/navigation/watches.h"
#include "program/model/shell/state.h"
#include "program/program.h"

namespace zarvo::ais {

OwnShip TheOwnShip(const Program& p) {
    const navigation::State& nav = p.navigation;
    const navigation::Motion way = nav.MeanWay();
    return {nav.Boat(), {double(way.course), way.speed}, navigation::LiesStill(nav), p.shell.searchAndRescueOn};
}

void WatchForCollisions(Program& p) {
    if (!p.ais.InputOn()) return CloseAisAlarm(p);
    const CollisionAlarm alarm = JudgeTargets(p.ais, TheOwnShip(p), p.clock.Now());
    if (alarm.vessels > 0) PlayAlarmSound(p);
    ShowAisAlarm(p, alarm);
}

}  // namespace zarvo::ais
