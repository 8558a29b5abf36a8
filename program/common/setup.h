// What the start and the shutdown need of the common layer.
#pragma once

#include "platform/ui/control_id.h"
#include "program/common/common.h"

namespace zarvo::common {

inline constexpr QSize kLeastScreen{800, 574};
inline constexpr int kUsualDpi = 96, kLargeFontsDpi = 120;
int ScreenDpi(const Program& p);
inline bool IsScreenDpi96(const Program& p) { return ScreenDpi(p) == kUsualDpi; }
inline bool IsScreenDpi120(const Program& p) { return ScreenDpi(p) == kLargeFontsDpi; }
// Moves the touch-screen RIGHT button above the middle, as the full-width chart has it.
void RaiseRightButton(Program& p);
void RestoreMousePanelColours(Program& p);

// The program is ending: the open questions are taken off the screen, to make way for its own.
void AbandonQuestions(Program& p);
// Nobody is there any more: the open question and the input box get their OK.
void ConfirmOpenDialogs(Program& p);
// The question window without buttons.
void ShowClosingNotice(Program& p, const Words& title);

}  // namespace zarvo::common
