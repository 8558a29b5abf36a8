#include "program/model/common/placement.h"

#include <algorithm>
#include <set>

namespace zarvo::common {

QPoint PlaceAtPointer(QPoint pointer, QPoint offset, QSize panel, const ChartArea& area) {
    constexpr int kReachIntoColumn = 50;
    constexpr int kGap = 20;
    constexpr int kHighest = 40;
    int left = pointer.x() + offset.x();
    if (left + panel.width() > area.columnLeft + kReachIntoColumn) {
        left = pointer.x() - panel.width() - kGap;
    }
    const int top = std::min(pointer.y() + offset.y(), area.screenHeight - panel.height());
    return {std::max(left, 0), std::max(top, kHighest)};
}

QPoint PlaceAtChartPoint(QPoint point, QSize window, const ChartArea& area) {
    constexpr int kColumnGap = 10;
    constexpr int kLeftGap = 12;
    constexpr int kTooHigh = 10, kTopInstead = 30;
    const int rightmost = area.columnLeft - kColumnGap - window.width();
    int left = point.x() - window.width() / 2;
    left = left > rightmost ? rightmost : std::max(left, kLeftGap);

    const int lowest = area.screenHeight - window.height();
    int top = point.y() - window.height() / 2;
    if (top > lowest) {
        top = lowest;
    } else if (top < kTooHigh) {
        top = kTopInstead;
    }
    return {left, top};
}

QPoint KeepOnChart(QPoint place, QSize panel, const ChartArea& area) {
    const auto within = [](int value, int limit) { return value > limit ? limit : std::max(value, 0); };
    return {within(place.x(), area.columnLeft - panel.width()), within(place.y(), area.screenHeight - panel.height())};
}

QPoint FreePlace(QSize panel, QRect room, const std::vector<QRect>& others) {
    const QPoint corner(room.x() + room.width() - panel.width(), room.y() + room.height() - panel.height());
    std::set<int, std::greater<>> lefts{corner.x()}, tops{corner.y()};
    for (const QRect& other : others) {
        lefts.insert(other.left() - panel.width());
        tops.insert(other.top() - panel.height());
    }
    for (const int left : lefts) {
        for (const int top : tops) {
            const QRect place({left, top}, panel);
            const auto covered = [&place](const QRect& other) { return place.intersects(other); };
            if (room.contains(place) && std::ranges::none_of(others, covered)) return place.topLeft();
        }
    }
    return corner;
}

}  // namespace zarvo::common
