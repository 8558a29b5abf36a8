// A picture of one control.
#pragma once

#include <QImage>

namespace zarvo {

class Control;

/// With all that is in it, whatever lies over it; transparent where it has no ground of its own.
QImage SnapshotOf(const Control& control);

}  // namespace zarvo
