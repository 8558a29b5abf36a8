// Between Qt's keys and our key codes.
#pragma once

#include <QKeyEvent>

#include "platform/ui/input.h"

namespace zarvo {

KeyEvent FromQt(const QKeyEvent& event);
int QtKeyOf(int code);

}  // namespace zarvo
