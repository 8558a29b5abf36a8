// The own ship's symbol with its rings and lines. Angles are whole degrees on the screen.
#pragma once

#include <QPoint>
#include <optional>

#include "platform/core/canvas.h"

namespace zarvo::chart {

// An element is drawn when it is there.
struct BoatSymbol {
    struct Rings {
        Pen pen;
        int count = 1;
    };
    struct Wind {
        Pen pen;
        int trueAngle = 0;
        int apparentAngle = 0;
    };
    struct Heading {
        Pen pen;
        int angle = 0;
    };
    enum class Hull { None, UnderWay, AtAnchor };

    Pen pen;
    int course = 0;
    int ringRadius = 0;  // of the first ring, where the heading line also begins
    bool outerCircle = false;
    Hull hull = Hull::None;
    std::optional<int> vectorLength;
    std::optional<Rings> rings;
    std::optional<Pen> beam;
    std::optional<Wind> wind;
    std::optional<Heading> heading;
};

void DrawBoatSymbol(Canvas& canvas, QPoint at, const BoatSymbol& boat);

}  // namespace zarvo::chart
