// The tracks of followed vessels and the one loaded from a file, as dots joined by lines.
#include <span>

#include "program/ais/ais.h"
#include "program/chart/chart.h"
#include "program/model/ais/slots.h"
#include "program/program.h"
#include "program/tracks/tracks.h"

namespace zarvo::ais {
namespace {

constexpr Colour kViolet = 0xC000C0, kTeal = 0x008080, kBrown = 0x804000;
constexpr std::array<Colour, kFollowSlots> kSlotColours{
    colours::kDarkGreen, kViolet,          colours::kDarkRed, colours::kBlue, kTeal, kBrown,
    colours::kNavy,      colours::kPurple, colours::kRed,     colours::kGrey};
constexpr Colour kEndColour = kViolet;
constexpr int kEndRadius = 12;
constexpr int kLargestDot = 14;

struct Thinning {
    double fromRange;
    int dot;   // pixels
    int step;  // every so many points
};
constexpr Thinning kThinnings[] = {{8, 3, 8}, {4, 3, 4}, {2, 5, 4}, {1, 7, 2}, {0.5, 10, 1}, {0, 12, 1}};

Thinning ThinningFor(const Program& p) {
    Thinning chosen = *std::find_if(std::begin(kThinnings), std::end(kThinnings) - 1,
                                    [&p](const Thinning& t) { return p.chart.chartRange >= t.fromRange; });
    if (p.chart.courseUp) chosen.dot = std::min(2 * chosen.dot, kLargestDot);
    return chosen;
}

QPoint PixelOf(Program& p, const AisTrackPoint& point) { return chart::PositionToPixel(p, {point.lon, point.lat}); }

// From the last point back. The drawing trails the walk by two points.
void DrawPoints(Program& p, std::span<const AisTrackPoint> points, Thinning thinning, Colour colour) {
    QPoint current = PixelOf(p, points.back());
    QPoint older = current;
    for (int k = int(points.size()) - 1; k >= 0; k -= thinning.step) {
        if (chart::IsInPicture(p, current)) {
            chart::DrawLine(p, current, current, {colour, thinning.dot});
            if (older != chart::kNoPoint) chart::DrawLine(p, current, older, {colour, 2});
        }
        current = std::exchange(older, PixelOf(p, points[k]));
    }
}

void DrawFollowed(Program& p, const Following& following, bool all, Colour colour) {
    const std::span<const AisTrackPoint> points = following.points;
    const int drawn = following.pointsDrawn;
    if (std::ssize(points) <= (all ? 0 : drawn + 1)) return;
    Thinning thinning = ThinningFor(p);
    if (!all) thinning.step = 1;
    DrawPoints(p, points.subspan(all ? 0 : std::max(drawn - 2, 0)), thinning, colour);
}

void DrawLoaded(Program& p) {
    const tracks::State& loaded = p.tracks;
    const std::span<const AisTrackPoint> points = loaded.loadedAisTrack;
    if (!loaded.loadedAisTrackShown || points.empty()) return;
    DrawPoints(p, points, ThinningFor(p), colours::kBlack);
    const Pen pen{kEndColour, p.routes.highlightWidth};
    for (const AisTrackInfo& end : loaded.loadedAisTrackEnds)
        chart::DrawCircle(p, chart::PositionToPixel(p, {end.lon, end.lat}), kEndRadius, pen);
    if (points.size() >= 2) chart::DrawLine(p, PixelOf(p, points[0]), PixelOf(p, points[1]), pen);
}

}  // namespace

void DrawAisTracks(Program& p, bool all) {
    for (int slot = 0; slot < kFollowSlots; ++slot) {
        if (const auto& following = p.ais.following[slot]; IsFollowed(following))
            DrawFollowed(p, *following, all, kSlotColours[slot]);
    }
    if (all) DrawLoaded(p);
}

}  // namespace zarvo::ais
