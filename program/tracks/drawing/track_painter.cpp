#include "program/tracks/drawing/track_painter.h"

#include <array>

namespace zarvo::tracks {
namespace {

struct Sizes {
    double fromRange;
    int dot;
    int line;
};
constexpr std::array<Sizes, 7> kSizes{
    {{2, 4, 1}, {1, 6, 1}, {0.5, 8, 1}, {0.25, 8, 2}, {0.125, 10, 2}, {0.062, 12, 2}, {0, 12, 3}}};

Sizes SizesAt(double range) {
    for (const Sizes& sizes : kSizes) {
        if (range >= sizes.fromRange) return sizes;
    }
    return kSizes.back();
}

}  // namespace

void PaintTrack(Canvas& canvas, std::span<const TrackPointRecord> points, const TrackStyle& style,
                const Projection& pixelOf) {
    if (points.empty()) return;
    const Sizes sizes = SizesAt(style.chartRange);
    const auto isNear = [&](const std::optional<QPoint>& at, QSize margin) {
        return at && at->x() > -margin.width() && at->x() < canvas.Width() + margin.width() &&
               at->y() > -margin.height() && at->y() < canvas.Height() + margin.height();
    };
    const auto stroke = [&](QPoint from, QPoint to, int width) {
        canvas.pen = {style.colour, std::max(width + style.width - kUsualTrackWidth, 1)};
        canvas.Line(from, to);
    };

    canvas.mix = MixMode::Copy;
    const std::optional<QPoint> oldest = pixelOf(points.front().Place());
    if (style.dotOnOldest && isNear(oldest, style.newerMargin)) stroke(*oldest, *oldest, sizes.dot);
    std::optional<QPoint> older = oldest;
    std::optional<QPoint> lastDot;
    for (const TrackPointRecord& point : points.subspan(1)) {
        const std::optional<QPoint> newer = pixelOf(point.Place());
        // On a small scale most points fall on the pixel of the one before.
        const bool drawnAlready = newer == older && newer == lastDot;
        if (!drawnAlready && isNear(newer, style.newerMargin) && isNear(older, style.olderMargin)) {
            stroke(*newer, *newer, sizes.dot);
            stroke(*newer, *older, sizes.line);
            lastDot = newer;
        }
        older = newer;
    }
}

}  // namespace zarvo::tracks
