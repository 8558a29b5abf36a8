// The boxes of the objects that can be pointed at on the drawn chart. They are screen boxes, good
// only for the view in which they were made.
#pragma once

#include <QPoint>
#include <optional>
#include <vector>

namespace zarvo::chart {

// With each type, what the row's index is.
enum class HitType {
    Mark = 1,          // number in markRecords
    BearingPoint = 2,  // number of the point, from 0
    BearingLeg = 3,    // number of the leg's end point
    RoutePoint = 4,    // number in routePoints
    MobAlarm = 5,      // 1
    MobPosition = 6,   // 1
    AisTarget = 11,    // MMSI
    AisTrackEnd = 12,  // 0 first point, 1 last point
};

// The edges themselves lie outside.
struct HitBox {
    int X1 = 0;
    int X2 = 0;
    int Y1 = 0;
    int Y2 = 0;
};

struct HitBoxRecord {
    HitType objectType = HitType::Mark;
    int objectIndex = 0;
    HitBox box;
};

// 25 pixels to each side.
HitBox BoxAround(QPoint point);
// The label of a bearing leg with information level 1 to 3.
HitBox BearingLabelBox(QPoint from, QPoint to, int level, bool crossBearings);

class HitTable {
public:
    static constexpr int kCapacity = 5000;

    void Clear();
    // A row beyond the capacity is not stored.
    void Add(HitType type, int index, HitBox box);
    // The rows so far stand still between full redraws; DropMovingRows leaves only them.
    void KeepRows();
    void DropMovingRows();

    int Count() const { return static_cast<int>(rows_.size()); }
    // The index of the first row of that type that holds the point.
    std::optional<int> Find(HitType type, QPoint point) const;

private:
    std::vector<HitBoxRecord> rows_;
    std::size_t kept_ = 0;
};

}  // namespace zarvo::chart
