// The collision alarm: once a second every target is judged, whether it is drawn or not.
#include "program/ais/drawing/drawing.h"
#include "program/ais/panels/panels.h"
#include "program/model/ais/collision.h"
#include "program/model/common/arithmetic.h"
#include "program/model/navigation/state.h"
#include "program/model/shell/state.h"
#include "program/program.h"

namespace zarvo::ais {
namespace {

// The closest approach to the own ship.
Approach AisCPA(const Program& p, Position position, Motion motion) {
    return ClosestApproach(p.navigation.Boat(), OwnMotion(p), position, motion);
}

// True when it calls for the alarm.
bool Judge(Program& p, AisTargetRecord& target, Stamp now) {
    State& ais = p.ais;
    target.alarmState = AlarmState::Clear;
    if (!target.HasPosition()) return false;
    const Position place = PlaceNow(ais, target, now);
    const common::Leg way = common::CourseDistance(p.navigation.Boat(), place);
    target.bearing = way.course;
    target.distance = way.distance;
    if (ais.IsOwnShip(target)) return false;

    const Motion motion = target.KnownMotion();
    target.approach = AisCPA(p, place, motion);
    if (!ais.showOnChart || p.shell.searchAndRescueOn) return false;
    target.alarmState = Evaluate(target.approach, LimitsFor(ais, motion.speed));
    return ais.soundAlarmOn && ActOnAlarm(ais, target, now);
}

}  // namespace

Motion OwnMotion(const Program& p) { return {double(p.navigation.boatCog), p.navigation.boatSog}; }

void WatchForCollisions(Program& p) {
    State& ais = p.ais;
    if (!ais.InputOn()) return CloseAisAlarm(p);
    const Stamp now = p.clock.Now();
    int alarms = 0;
    for (AisTargetRecord& target : ais.targets) alarms += int(Judge(p, target, now));
    if (alarms > 0) PlayAlarmSound(p);
    ShowAisAlarm(p, alarms);
}

}  // namespace zarvo::ais
