// The verdicts of the watch on zones, anchor and depth, with their panels and sounds. Each is taken once a second.
#pragma once

#include "program/navigation/navigation.h"

namespace zarvo::navigation {

void CheckMarkAlarmZones(Program& p);
// It has come so lately that a press on its panel was meant for something else.
bool IsZoneAlarmUnread(const Program& p);
void UpdateAnchorWatch(Program& p);
// The siren that sounds is silent for half a minute, while STOP asks whether the watch is to end. Rain presses STOP,
// too: the same alarm is silenced again only when somebody has answered.
void SilenceAnchorAlarm(Program& p);
bool IsAnchorSilenced(const Program& p);
// Somebody has said no.
void EndAnchorSilence(Program& p);
// What the panel of the running watch says, by its last verdict.
void ShowAnchorState(Program& p);
void UpdateDepthHistory(Program& p);
void UpdateDepthWarning(Program& p);

}  // namespace zarvo::navigation
