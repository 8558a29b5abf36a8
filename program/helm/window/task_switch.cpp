// In full screen Alt+Tab and Alt+Esc stay with the program, where the desktop allows that.
#include <utility>

#include "program/common/questions/message_panel.h"
#include "program/helm/internal.h"
#include "program/helm/window/task_switch_hook.h"
#include "program/program.h"

namespace zarvo::helm {
namespace {

void HookKey(Program& p, KeyEvent& key) {
    if (p.common.keyboardHook == 0) return;
    if (TaskSwitchHook({key.code, key.alt}, p.common.altTabPressed, p.common.altEscPressed)) key.handled = true;
}

void TellThatTaskSwitchIsOff(Program& p) {
    if (!p.common.altTabPressed && !p.common.altEscPressed) return;
    p.common.altTabPressed = p.common.altEscPressed = false;
    common::ShowMessage(p, tr("Alt+Tab and Alt+Esc are disabled in full screen mode."));
}

}  // namespace

void LockTaskSwitch(Program& p, bool locked) {
    if (std::exchange(p.common.taskSwitchLocked, locked) == locked) return;
    p.taskSwitchTimer.Enable(locked);
    if (!p.keyLock.IsOffered()) return;
    p.keyLock.Lock(locked);
    p.common.keyboardHook = locked ? 1 : 0;
}

void ConnectTaskSwitch(Program& p) {
    p.ui.Main().OnKeyDown([&p](KeyEvent& key) { HookKey(p, key); });
    p.ui.Main().OnKeyUp([&p](KeyEvent& key) { HookKey(p, key); });
    p.taskSwitchTimer.OnTick([&p] { TellThatTaskSwitchIsOff(p); });
}

}  // namespace zarvo::helm
