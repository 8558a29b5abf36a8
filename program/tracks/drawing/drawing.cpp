// The recorded track and the old track on the chart.
#include "program/chart/chart.h"
#include "program/chart/drawing/primitives.h"
#include "program/model/shell/state.h"
#include "program/tracks/drawing/track_painter.h"
#include "program/tracks/internal.h"

namespace zarvo::tracks {
namespace {

constexpr QSize kRecordedMargin{400, 400};
constexpr QSize kLoadedNewerMargin{200, 200}, kLoadedOlderMargin{100, 200};

// Points `first` to `last` of a list that is numbered from 1.
void Draw(Program& p, const TrackPoints& points, int first, int last, TrackStyle style) {
    last = std::min(last, int(points.size()) - 1);
    if (first > last) return;
    style.colour = p.shell.lineStyles[shell::kTrackLine].colour;
    style.chartRange = p.chart.chartRange;
    PaintTrack(chart::ChartCanvas(p), std::span(points).subspan(first, last - first + 1), style, [&p](Position place) {
        const QPoint pixel = chart::PositionToPixel(p, place);
        return pixel == chart::kNoPoint ? std::nullopt : std::optional(pixel);
    });
}

}  // namespace

void DrawTrack(Program& p, bool full) {
    if (!p.tracks.showTrack) return;
    Draw(p, p.tracks.trackPoints, full ? 1 : std::max(p.chart.trackPointsDrawn, 1), p.tracks.pointCount,
         {.newerMargin = kRecordedMargin, .olderMargin = kRecordedMargin, .dotOnOldest = full});
}

void DrawLoadedTrack(Program& p) {
    Draw(p, p.tracks.oldTrackPoints, 1, p.tracks.oldTrackPointCount,
         {.newerMargin = kLoadedNewerMargin, .olderMargin = kLoadedOlderMargin});
}

}  // namespace zarvo::tracks
