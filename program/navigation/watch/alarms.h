// The verdicts of the watch on zones, anchor and depth, with their panels and sounds. Each is taken once a second.
#pragma once

#include "program/navigation/navigation.h"

namespace zarvo::navigation {

void CheckMarkAlarmZones(Program& p);
// It has come so lately that a press on its panel was meant for something else.
bool IsZoneAlarmUnread(Program& p);
void UpdateAnchorWatch(Program& p);
// While STOP asks whether the watch is to end, but never for long: another question may stand over that one.
void SilenceAnchorAlarm(Program& p);
// What the panel of the running watch says, by its last verdict.
void ShowAnchorState(Program& p);
void UpdateDepthHistory(Program& p);
void UpdateDepthWarning(Program& p);

}  // namespace zarvo::navigation
