// The recorded track and the old track on the chart.
#include "program/chart/chart.h"
#include "program/chart/drawing/primitives.h"
#include "program/tracks/drawing/track_painter.h"
#include "program/tracks/internal.h"

namespace zarvo::tracks {
namespace {

constexpr QSize kRecordedMargin{400, 400};
constexpr QSize kLoadedNewerMargin{200, 200}, kLoadedOlderMargin{100, 200};

void Draw(Program& p, std::span<const TrackPointRecord> points, TrackStyle style) {
    if (points.empty()) return;
    const shell::LineStyleRecord& line = p.shell.lineStyles[shell::kTrackLine];
    style.colour = line.colour;
    style.width = line.width;
    style.chartRange = p.chart.chartRange;
    PaintTrack(chart::ChartCanvas(p), points, style, [&p](Position place) {
        const QPoint pixel = chart::PositionToPixel(p, place);
        return pixel == chart::kNoPoint ? std::nullopt : std::optional(pixel);
    });
}

}  // namespace

void DrawTrack(Program& p, bool full) {
    if (!p.tracks.showTrack) return;
    const TrackPoints& points = p.tracks.trackPoints;  // numbered from 1
    const int first = full ? 1 : std::max(p.chart.trackPointsDrawn, 1);
    const int last = std::min(p.tracks.pointCount, int(points.size()) - 1);
    if (first > last) return;
    Draw(p, std::span(points).subspan(first, last - first + 1),
         {.newerMargin = kRecordedMargin, .olderMargin = kRecordedMargin, .dotOnOldest = full});
}

void DrawLoadedTrack(Program& p) {
    Draw(p, p.tracks.oldTrackPoints, {.newerMargin = kLoadedNewerMargin, .olderMargin = kLoadedOlderMargin});
}

}  // namespace zarvo::tracks
