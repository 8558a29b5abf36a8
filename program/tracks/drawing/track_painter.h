// A track as dots joined by lines.
#pragma once

#include <functional>
#include <optional>
#include <span>

#include "platform/core/canvas.h"
#include "program/model/tracks/records.h"

namespace zarvo::tracks {

inline constexpr int kUsualTrackWidth = 3;

struct TrackStyle {
    Colour colour = 0;
    int width = kUsualTrackWidth;  // as the user has chosen it
    double chartRange = 0;         // dots and lines grow as it shrinks
    // A pair of points is drawn when each lies less than this far outside the picture.
    QSize newerMargin;
    QSize olderMargin;
    bool dotOnOldest = false;
};

// Nothing for a position that has no pixel.
using Projection = std::function<std::optional<QPoint>(Position)>;

// The points are in the order of their recording.
void PaintTrack(Canvas& canvas, std::span<const TrackPointRecord> points, const TrackStyle& style,
                const Projection& pixelOf);

}  // namespace zarvo::tracks
