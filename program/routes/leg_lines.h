// Where the legs of a route lie in the chart picture. A leg is sailed along the great circle, which on the chart is a
// curve, and its ends may be so far off that they have no pixel.
#pragma once

#include <QLine>
#include <vector>

#include "platform/core/types.h"

namespace zarvo {
class Program;
}

namespace zarvo::routes {

// Holds for the view of the moment when it is made.
class LegLines {
public:
    explicit LegLines(Program& p);

    // Straight pieces, in the leg's direction, that keep within a pixel of it. Those far from the view are left out.
    std::vector<QLine> Of(Position from, Position to) const;

private:
    void Add(Position from, Position to, std::vector<QLine>& pieces) const;

    Program& p_;
    Position centre_;
    double milesPerPixel_;
    double reach_;  // nautical miles from the centre, beyond which nothing shows
};

}  // namespace zarvo::routes
