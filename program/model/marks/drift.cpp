#include "program/model/marks/drift.h"

#include "program/model/common/arithmetic.h"
#include "program/model/common/units.h"

namespace zarvo::marks {
namespace {

constexpr Seconds kCorrectedFor{600};
constexpr Seconds kOneMove{10};  // a slider passes many values on its way, and then the other one follows

}  // namespace

bool Drift::IsCorrection(Stamp now) const { return now - toldAt_ <= kCorrectedFor || now - changedAt_ <= kOneMove; }

void Drift::Tell(double speed, int direction, Stamp now) {
    const bool first = told_.size() == 1 && Speed() == 0;  // a direction alone tells of no drift
    if (first || !IsCorrection(now)) {
        if (!first) told_.push_back({.from = now});
        toldAt_ = now;
    }
    changedAt_ = now;
    told_.back().speed = speed;
    told_.back().direction = direction;
}

Position Drift::Carry(Position fall, Stamp fellAt, Stamp now) const {
    Position place = fall;
    for (std::size_t i = 0; i < told_.size(); ++i) {
        const Stamp from = std::max(told_[i].from, fellAt);
        const Stamp until = i + 1 < told_.size() ? std::max(told_[i + 1].from, fellAt) : now;
        const double hours = Seconds(until - from).count() / common::kSecondsPerHour;
        if (told_[i].speed > 0 && hours > 0)
            place = common::DestinationPoint(place, told_[i].direction, hours * told_[i].speed);
    }
    return place;
}

}  // namespace zarvo::marks
