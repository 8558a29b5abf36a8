// A press that asks for a new name when it is held.
#include "program/common/questions/questions.h"
#include "program/model/mouse/state.h"
#include "program/program.h"

namespace zarvo::common {
namespace {

void StartRenameHold(Program& p, bool& pending) {
    pending = true;
    p.mouse.gnHoldStartTime = p.clock.Now();
    p.TimerMouseDown.Start();
}

}  // namespace

void StartMarkTypeHold(Program& p) { StartRenameHold(p, p.mouse.gbMarkTypeHoldPending); }

void StartFrameSetHold(Program& p) { StartRenameHold(p, p.mouse.gbFrameSetHoldPending); }

void EndRenameHold(Program& p) {
    p.mouse.gbMarkTypeHoldPending = p.mouse.gbFrameSetHoldPending = false;
    p.TimerMouseDown.Stop();
}

}  // namespace zarvo::common
