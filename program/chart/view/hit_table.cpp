#include "program/chart/view/hit_table.h"

#include <algorithm>
#include <cstdlib>

namespace zarvo::chart {

HitBox BoxAround(QPoint point) {
    constexpr int kReach = 25;
    return {point.x() - kReach, point.x() + kReach, point.y() - kReach, point.y() + kReach};
}

HitBox BearingLabelBox(QPoint from, QPoint to, int level, bool crossBearings) {
    if (level == 1 && crossBearings) {
        return {from.x() - 60, from.x() + 60, from.y() - 35, from.y() - 15};
    }
    const int x = std::min(from.x(), to.x()) + std::abs(to.x() - from.x()) / 2;
    const int y = std::min(from.y(), to.y()) + std::abs(to.y() - from.y()) / 2;
    switch (level) {
        case 1: return {x - 55, x + 55, y - 10, y + 10};
        case 2: return {x - 55, x + 55, y - 20, y + 20};
        default: return {x - 90, x + 65, y - 30, y + 30};
    }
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
    for (const HitBoxRecord& row : rows_) {
        const HitBox& box = row.box;
        if (row.ObjType == type && box.X1 < point.x() && point.x() < box.X2 && box.Y1 < point.y() &&
            point.y() < box.Y2) {
            return row.ObjIndex;
        }
    }
    return std::nullopt;
}

}  // namespace zarvo::chart
