// Which of several things on the screen the pointer means.
#pragma once

#include <limits>
#include <optional>

#include "program/model/common/arithmetic.h"

namespace zarvo::common {

// Of what it is offered, the one with the shortest way to the pointer; of equals the first.
class Nearest {
public:
    void Offer(int number, QPoint way) {
        const int distance = QPoint::dotProduct(way, way);
        if (distance >= least_) return;
        least_ = distance;
        number_ = number;
    }
    std::optional<int> Number() const { return number_; }

private:
    std::optional<int> number_;
    int least_ = std::numeric_limits<int>::max();
};

// Of the things `first` to `last`, the nearest whose pixel is nearer than `reach` in both directions.
template <class PixelOf>
std::optional<int> NearestInReach(QPoint at, int reach, int first, int last, const PixelOf& pixelOf) {
    Nearest nearest;
    for (int number = first; number <= last; ++number)
        if (const QPoint pixel = pixelOf(number); IsNearerThan(pixel, at, reach)) nearest.Offer(number, pixel - at);
    return nearest.Number();
}

}  // namespace zarvo::common
