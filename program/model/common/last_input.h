#pragma once

#include "platform/core/clock.h"

namespace zarvo::common {

// Of the user. `lastActivity` is also renewed by what keeps the screen awake.
struct LastInput {
    Stamp at;
};

}  // namespace zarvo::common
