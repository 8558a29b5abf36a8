#include "engine/drawing/drawers/light_sectors.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

#include "engine/drawing/raster/line_pen.h"

namespace zarvo::engine {
namespace {

using symbols::LightSectorRecord;

constexpr int kSectorRadius = 80, kOuterRadius = 100, kAllRoundRadius = 60;
constexpr int kCircleSteps = 200;
constexpr double kStepDegrees = 360.0 / kCircleSteps;
constexpr double kNoLimit = -1;

bool IsDrawable(const LightSectorRecord& light) {
    return light.limit1 >= 0 || light.limit2 >= 0 || light.limit1 == light.limit2;
}

bool IsRealSector(const LightSectorRecord& light) {
    return IsDrawable(light) && light.limit1 != light.limit2 && light.limit1 != kNoLimit && light.limit2 != kNoLimit;
}

double SectorSpan(double start, double end) { return end >= start ? end - start : end + 360 - start; }

bool AngleInSector(double angle, const LightSectorRecord& sector) {
    const double into = SectorSpan(sector.limit1, angle);
    return into > 0 && into < SectorSpan(sector.limit1, sector.limit2);
}

bool IsCoveredByLonger(const LightSectorRecord& sector, std::span<const LightSectorRecord> all) {
    return std::any_of(all.begin(), all.end(), [&](const LightSectorRecord& other) {
        return IsRealSector(other) &&
               SectorSpan(sector.limit1, sector.limit2) < SectorSpan(other.limit1, other.limit2) &&
               (AngleInSector(sector.limit1, other) || AngleInSector(sector.limit2, other) ||
                AngleInSector(other.limit1, sector) || AngleInSector(other.limit2, sector));
    });
}

/// Steps count anticlockwise from three o'clock.
int StepOfLimit(double limit, int rotation) {
    const double degrees = 90 - (NormalizeAngle360(limit - rotation) + 180);
    return static_cast<int>((std::lround(degrees * kCircleSteps / 360) % kCircleSteps + kCircleSteps) % kCircleSteps);
}

/// At least one; the whole circle for a sector that lacks less than a step of it.
int StepsOfSector(const LightSectorRecord& sector, int rotation) {
    const double span = SectorSpan(sector.limit1, sector.limit2);
    if (span == 0 || span > 360 - kStepDegrees) return kCircleSteps;  // 360 to 0 has no span
    const int steps = StepOfLimit(sector.limit1, rotation) - StepOfLimit(sector.limit2, rotation);
    return std::max((steps + kCircleSteps) % kCircleSteps, 1);
}

/// Anticlockwise from `first` over `count` steps.
void DrawSectorArc(Canvas& canvas, QPoint centre, int radius, int first, int count, const LightSectorRecord& light) {
    std::array<QPoint, kCircleSteps + 1> arc;
    for (int i = 0; i <= count; ++i) {
        const double angle = 2 * std::numbers::pi * (first + i) / kCircleSteps;
        arc[i] = centre + QPoint(static_cast<int>(std::lround(radius * std::cos(angle))),
                                 -static_cast<int>(std::lround(radius * std::sin(angle))));
    }
    DrawPenPolyline(canvas, std::span(arc).first(count + 1), {light.arcColour, light.arcWidth, light.arcPen});
    if (count < kCircleSteps)
        DrawPenPolyline(canvas, std::array{arc[0], centre, arc[count]},
                        {light.legColour, light.legWidth, light.legPen});
}

void DrawLight(Canvas& canvas, QPoint at, const LightSectorRecord& light, std::span<const LightSectorRecord> all,
               int rotation) {
    if (IsRealSector(light)) {
        DrawSectorArc(canvas, at, IsCoveredByLonger(light, all) ? kOuterRadius : kSectorRadius,
                      StepOfLimit(light.limit2, rotation), StepsOfSector(light, rotation), light);
    } else if (IsDrawable(light)) {
        DrawSectorArc(canvas, at, kAllRoundRadius, 0, kCircleSteps, light);
    }
}

}  // namespace

void DrawLightSectors(Canvas& canvas, Pixel centre, std::span<const LightSectorRecord> sectors, int rotation) {
    const QPoint at(centre.x, centre.y);
    if (!canvas.Clip().adjusted(-2 * kOuterRadius, -2 * kOuterRadius, 2 * kOuterRadius, 2 * kOuterRadius).contains(at))
        return;
    // A sector of less than a step borrows from its neighbour, so it comes last.
    for (const bool narrow : {false, true}) {
        for (const LightSectorRecord& light : sectors) {
            if ((IsRealSector(light) && SectorSpan(light.limit1, light.limit2) < kStepDegrees) == narrow)
                DrawLight(canvas, at, light, sectors, rotation);
        }
    }
}

}  // namespace zarvo::engine
