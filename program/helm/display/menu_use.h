// A menu or tool panel may lie over what stands in red as long as somebody works with it.
#pragma once

#include "program/program.h"

namespace zarvo::helm {

void ConnectMenuUse(Program& p);
void NoteMenuUse(Program& p);
void CloseForgottenMenus(Program& p);

}  // namespace zarvo::helm
