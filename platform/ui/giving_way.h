#pragma once

#include <QRect>
#include <vector>

namespace zarvo {

class Control;

/// Moves a panel or window off what stands in red, and off these places of the main window, too, if there is room for
/// that. It stays while a press is held in it. The rest is as with `Control::GiveWay`.
bool GiveWay(Control& control, const std::vector<QRect>& others);

}  // namespace zarvo
