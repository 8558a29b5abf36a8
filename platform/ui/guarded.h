// The outer edge of a handler: an exception must not unwind through the window system, nor end a voyage.
#pragma once

#include <exception>

#include "platform/core/log.h"

namespace zarvo {

template <class Handler, class... Arguments>
void Guarded(const Handler& handler, Arguments&... arguments) {
    try {
        handler(arguments...);
    } catch (const std::exception& error) {
        Log(QString("a handler failed: ") + error.what());
    }
}

}  // namespace zarvo
