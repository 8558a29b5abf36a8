#include "program/common/questions/rename_hold.h"
#include "program/program.h"

namespace zarvo::common {
namespace {

void StartRenameHold(Program& p) {
    p.mouse.holdStartedAt = p.clock.Now();
    p.holdTimer.Start();
}

}  // namespace

void StartMarkTypeHold(Program& p, int type) {
    p.mouse.heldMarkType = type;
    StartRenameHold(p);
}

void StartDataBoxSetHold(Program& p) {
    p.mouse.dataBoxSetHoldPending = true;
    StartRenameHold(p);
}

void EndRenameHold(Program& p) {
    p.mouse.heldMarkType.reset();
    p.mouse.dataBoxSetHoldPending = false;
    p.holdTimer.Stop();
}

}  // namespace zarvo::common
