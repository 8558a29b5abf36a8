#include "platform/core/free_place.h"

#include <algorithm>
#include <limits>

namespace zarvo {

// It touches an edge of the room or of one of the others, unless it is the present one.
QPoint NearestFreePlace(QRect place, QRect room, const std::vector<QRect>& others) {
    constexpr int kAside = 2;  // as against up or down
    std::vector<int> lefts{place.left(), room.left(), room.right() + 1 - place.width()};
    std::vector<int> tops{place.top(), room.top(), room.bottom() + 1 - place.height()};
    for (const QRect& other : others) {
        lefts.insert(lefts.end(), {other.left() - place.width(), other.right() + 1});
        tops.insert(tops.end(), {other.top() - place.height(), other.bottom() + 1});
    }
    QPoint nearest = place.topLeft();
    int least = std::numeric_limits<int>::max();
    for (const int left : lefts) {
        for (const int top : tops) {
            const QRect tried(QPoint(left, top), place.size());
            const int way = kAside * std::abs(left - place.left()) + std::abs(top - place.top());
            const auto covered = [&tried](const QRect& other) { return tried.intersects(other); };
            if (way >= least || !room.contains(tried) || std::ranges::any_of(others, covered)) continue;
            nearest = tried.topLeft();
            least = way;
        }
    }
    return nearest;
}

}  // namespace zarvo
