// The figures of a vessel on the chart picture: a hull to scale when it is large enough, else a disc, with the course
// vector, the tick of a turn and the line back from a predicted position.
#pragma once

#include <QPoint>
#include <optional>

#include "platform/core/canvas.h"
#include "program/model/ais/records.h"

namespace zarvo::ais {

inline constexpr Colour kTargetColour = colours::kBlue;
inline constexpr Colour kAlarmColour = colours::kDarkRed;
// Knots up to which a target is drawn as lying still.
inline constexpr double kStationarySpeed = 0.45;

struct ViewScale {
    double pixelsPerMile = 0;
    int rotation = 0;  // degrees
    int vectorMinutes = 2;

    // Whole pixels, limited so that sums of them stay in range.
    int Pixels(double miles) const;
    double VectorMiles(double knots) const;
    QPoint Offset(double course, int length) const;
};

struct TargetFigure {
    QPoint at;
    std::optional<QPoint> reportedAt;  // when `at` is predicted and visibly elsewhere
    bool danger = false;

    Colour Ink() const { return danger ? kAlarmColour : kTargetColour; }
};

void DrawTargetSymbol(Canvas& canvas, const ViewScale& scale, const AisTargetRecord& target,
                      const TargetFigure& figure);
// Nothing for a boat too slow to have a vector.
void DrawPredictedOwnShip(Canvas& canvas, const ViewScale& scale, QPoint at, QPoint startedAt, Motion motion);

}  // namespace zarvo::ais
