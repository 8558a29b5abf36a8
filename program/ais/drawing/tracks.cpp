// The tracks of followed vessels and the one loaded from a file, as dots joined by lines.
#include <span>

#include "program/ais/ais.h"
#include "program/chart/chart.h"
#include "program/model/routes/state.h"
#include "program/program.h"
#include "program/tracks/tracks.h"

namespace zarvo::ais {
namespace {

constexpr Colour kViolet = 0xC000C0, kTeal = 0x008080, kBrown = 0x804000;
constexpr PerFollowSlot<Colour> kSlotColours{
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

// From point `last` back to `first`. The drawing trails the walk by two points.
void DrawPoints(Program& p, std::span<const AisTrackPoint> points, int last, int first, Thinning thinning,
                Colour colour) {
    QPoint current = PixelOf(p, points[last]);
    QPoint older = current;
    for (int k = last; k >= first; k -= thinning.step) {
        if (chart::IsInPicture(p, current)) {
            chart::DrawLine(p, current, current, {colour, thinning.dot});
            if (older != chart::kNoPoint) chart::DrawLine(p, current, older, {colour, 2});
        }
        current = std::exchange(older, PixelOf(p, points[k]));
    }
}

void DrawFollowed(Program& p, int slot, bool all) {
    const State& ais = p.ais;
    const int count = ais.followedPointCount[slot];
    const int drawn = p.chart.followedPointsDrawn[slot];
    if (count <= (all ? 0 : drawn + 1)) return;
    Thinning thinning = ThinningFor(p);
    if (!all) thinning.step = 1;
    DrawPoints(p, ais.followedTracks[slot], count, all ? 1 : std::max(drawn - 1, 1), thinning, kSlotColours[slot]);
}

void DrawLoaded(Program& p) {
    const tracks::State& loaded = p.tracks;
    const int count = loaded.loadedAisPointCount;
    if (!loaded.loadedAisTrackShown || count <= 0 || count >= std::ssize(loaded.loadedAisTrack)) return;
    DrawPoints(p, loaded.loadedAisTrack, count, 1, ThinningFor(p), colours::kBlack);
    const Pen pen{kEndColour, p.routes.highlightWidth};
    for (const AisTrackInfo& end : loaded.loadedAisTrackEnds)
        chart::DrawCircle(p, chart::PositionToPixel(p, {end.lon, end.lat}), kEndRadius, pen);
    if (count >= 2) chart::DrawLine(p, PixelOf(p, loaded.loadedAisTrack[1]), PixelOf(p, loaded.loadedAisTrack[2]), pen);
}

}  // namespace

void DrawAisTracks(Program& p, bool all) {
    for (int slot = 0; slot < kFollowSlots; ++slot) {
        if (p.ais.following[slot]) DrawFollowed(p, slot, all);
    }
    if (all) DrawLoaded(p);
}

}  // namespace zarvo::ais
