#pragma once

#include <QRect>
#include <vector>

namespace zarvo {

/// The nearest place inside the room at which it covers none of the others, rather up or down than aside. The same one
/// if there is none.
QPoint NearestFreePlace(QRect place, QRect room, const std::vector<QRect>& others);

}  // namespace zarvo
