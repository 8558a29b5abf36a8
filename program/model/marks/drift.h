// How a person overboard drifts, as the crew has told it in the course of a search.
#pragma once

#include <vector>

#include "platform/core/clock.h"
#include "platform/core/types.h"

namespace zarvo::marks {

class Drift {
public:
    // Knots and degrees true. The first drift told counts from the fall, a later one from `now` on. What is changed
    // soon afterwards corrects it from where it counts.
    void Tell(double speed, int direction, Stamp now);

    double Speed() const { return told_.back().speed; }
    int Direction() const { return told_.back().direction; }

    // Where it has carried whoever fell there.
    Position Carry(Position fall, Stamp fellAt, Stamp now) const;

private:
    struct Stream {
        Stamp from;  // "long ago" for the first
        double speed = 0;
        int direction = 0;
    };
    bool IsCorrection(Stamp now) const;

    std::vector<Stream> told_ = std::vector<Stream>(1);
    Stamp toldAt_;     // the last of them
    Stamp changedAt_;  // and its last correction
};

}  // namespace zarvo::marks
