// The verdicts of the watch on zones, anchor and depth, with their panels and sounds. Each is taken once a second.
#pragma once

#include "program/navigation/navigation.h"

namespace zarvo::navigation {

void CheckMarkAlarmZones(Program& p);
void UpdateAnchorWatch(Program& p);
// What the panel of the running watch says, by its last verdict.
void ShowAnchorState(Program& p);
void UpdateDepthHistory(Program& p);
void UpdateDepthWarning(Program& p);

}  // namespace zarvo::navigation
