// The engine's plain window, made of widgets inside a control.
#pragma once

#include "platform/core/plain_window.h"

namespace zarvo {

class Stage;
struct ControlData;

std::unique_ptr<WindowHost> MakeWindowHost(Stage& stage, ControlData& container);

}  // namespace zarvo
