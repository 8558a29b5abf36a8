#include "program/model/chart/hit_table.h"

#include <algorithm>
#include <cstdlib>

#include "program/model/common/nearest.h"

namespace zarvo::chart {

HitBox BoxAround(QPoint point) {
    constexpr int kReach = 25;
    return {point.x() - kReach, point.x() + kReach, point.y() - kReach, point.y() + kReach};
}

HitBox BearingLabelBox(QPoint from, QPoint to, int level, bool crossBearings) {
    // From the start of a cross bearing, or from the middle of a leg.
    constexpr HitBox kOfCrossBearing{-60, 60, -35, -15};
    constexpr HitBox kByLevel[] = {{-55, 55, -10, 10}, {-55, 55, -20, 20}, {-90, 65, -30, 30}};
    const auto placed = [](const HitBox& box, int x, int y) {
        return HitBox{x + box.X1, x + box.X2, y + box.Y1, y + box.Y2};
    };
    if (level == 1 && crossBearings) return placed(kOfCrossBearing, from.x(), from.y());
    const int x = std::min(from.x(), to.x()) + std::abs(to.x() - from.x()) / 2;
    const int y = std::min(from.y(), to.y()) + std::abs(to.y() - from.y()) / 2;
    return placed(kByLevel[std::clamp<int>(level, 1, std::size(kByLevel)) - 1], x, y);
}

void HitTable::Clear() {
    rows_.clear();
    kept_ = 0;
}

void HitTable::Add(HitType type, int index, HitBox box) {
    if (Count() < kCapacity) rows_.push_back({type, index, box});
}

void HitTable::KeepRows() { kept_ = rows_.size(); }

void HitTable::DropMovingRows() { rows_.resize(kept_); }

std::optional<int> HitTable::Find(HitType type, QPoint point) const {
    common::Nearest nearest;
    for (const HitBoxRecord& row : rows_) {
        const HitBox& box = row.box;
        if (row.objectType == type && box.X1 < point.x() && point.x() < box.X2 && box.Y1 < point.y() &&
            point.y() < box.Y2) {
            nearest.Offer(row.objectIndex, QPoint(box.X1 + box.X2, box.Y1 + box.Y2) / 2 - point);
        }
    }
    return nearest.Number();
}

}  // namespace zarvo::chart
