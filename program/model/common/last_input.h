#pragma once

#include <QPoint>

#include "platform/core/clock.h"

namespace zarvo::common {

// Of the user. `lastActivity` is also renewed by what keeps the screen awake.
struct LastInput {
    Stamp at;
    Stamp noted;     // also of a mouse that only trembles
    QPoint pointer;  // where it was then
};

}  // namespace zarvo::common
