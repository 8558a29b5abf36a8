// A press that asks for a new name when it is held.
#include "program/common/questions/questions.h"
#include "program/program.h"

namespace zarvo::common {
namespace {

void StartRenameHold(Program& p, bool& pending) {
    pending = true;
    p.mouse.holdStartedAt = p.clock.Now();
    p.holdTimer.Start();
}

}  // namespace

void StartMarkTypeHold(Program& p) { StartRenameHold(p, p.mouse.markTypeHoldPending); }

void StartDataBoxSetHold(Program& p) { StartRenameHold(p, p.mouse.dataBoxSetHoldPending); }

void EndRenameHold(Program& p) {
    p.mouse.markTypeHoldPending = p.mouse.dataBoxSetHoldPending = false;
    p.holdTimer.Stop();
}

}  // namespace zarvo::common
