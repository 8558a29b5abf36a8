#include "program/common/shorthands.h"

#include <algorithm>

#include "program/program.h"

namespace zarvo::common {

QString NamesOf(const QStringList& names) {
    constexpr qsizetype kMostNamed = 6;
    if (names.size() <= kMostNamed) return names.join("\r\n");
    return names.first(kMostNamed).join("\r\n") + "\r\n... (" + QString::number(names.size()) + ')';
}

Control& MoveInside(const Program& p, Control& window, QPoint corner) {
    const QSize room = (p.ui.Main().Size() - window.Size()).expandedTo({0, 0});
    return window.Move(std::clamp(corner.x(), 0, room.width()), std::clamp(corner.y(), 0, room.height()));
}

}  // namespace zarvo::common
