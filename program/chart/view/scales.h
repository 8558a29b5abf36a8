// The arithmetic of ranges: zoom steps and their preset buttons, the range bar, the range rings,
// and where the boat stands for the widest view ahead. Ranges are nautical miles.
#pragma once

#include <QPoint>
#include <QSize>
#include <QString>
#include <optional>

namespace zarvo::chart {

inline constexpr double kClosestRange = 1.0 / 32, kWidestRange = 4096;
// From this range on, stations, object information and the view ahead are left out.
inline constexpr double kDetailRangeLimit = 16;

inline constexpr int kFirstScaleButton = 60;
inline constexpr int kLastScaleButton = 73;

double PresetRange(int scaleButton);
// The range that a preset names. In course-up the engine's own is twice that.
double NamedRange(double engineRange, bool courseUp);
// The first preset whose range is not below this one, or kNoScaleButton.
int PresetOfRange(double range);

struct ZoomStep {
    double range = 0;
    int scaleButton = 0;  // the preset that the new range stands for, or kNoScaleButton
};

// None at the end of the scale.
std::optional<ZoomStep> ZoomInFrom(double range);
std::optional<ZoomStep> ZoomOutFrom(double range);

struct RangeBar {
    int length = 0;  // pixels; 0 when even the shortest step is too long
    QString text;
};

// The longest round distance that is shorter than the chart is high.
RangeBar ChooseRangeBar(double pixelsPerMile, int chartHeight, int distanceUnit);

// The radius of the first ring for spacing 0 (1/16 N.m.) to 8 (5 N.m.).
std::optional<int> RingRadius(double pixelsPerMile, int spacing);

// The point behind the picture's centre, seen along the boat's course on the screen.
QPoint ViewAheadPoint(QSize chart, int screenCourse, bool courseUp);

}  // namespace zarvo::chart
