// The tracks of followed vessels and the one loaded from a file, as dots joined by lines.
#include <span>

#include "program/ais/ais.h"
#include "program/chart/chart.h"
#include "program/model/mouse/state.h"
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
                                    [&p](const Thinning& t) { return p.chart.gnChartRange >= t.fromRange; });
    if (p.chart.gbCourseUp) chosen.dot = std::min(2 * chosen.dot, kLargestDot);
    return chosen;
}

QPoint PixelOf(Program& p, const AisTrackPoint& point) { return chart::LonLatToXY(p, {point.lon, point.lat}); }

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
    const int count = ais.gnFollowedPointCount[slot];
    const int drawn = p.chart.gnFollowedPointsDrawn[slot];
    if (count <= (all ? 0 : drawn + 1)) return;
    Thinning thinning = ThinningFor(p);
    if (!all) thinning.step = 1;
    DrawPoints(p, ais.gaFollowedTracks[slot], count, all ? 1 : std::max(drawn - 1, 1), thinning, kSlotColours[slot]);
}

void DrawLoaded(Program& p) {
    const tracks::State& loaded = p.tracks;
    const int count = loaded.gnLoadedAisTrackCount;
    if (!loaded.gbLoadedAisTrackShown || count <= 0 || count >= std::ssize(loaded.gaLoadedAisTrack)) return;
    DrawPoints(p, loaded.gaLoadedAisTrack, count, 1, ThinningFor(p), colours::kBlack);
    const Pen pen{kEndColour, p.routes.gnRoutePenWidth};
    for (const AisTrackInfo& end : loaded.gaLoadedAisTrackInfo)
        chart::DrawCircle(p, chart::LonLatToXY(p, {end.lon, end.lat}), kEndRadius, pen);
    if (count >= 2)
        chart::DrawLine(p, PixelOf(p, loaded.gaLoadedAisTrack[1]), PixelOf(p, loaded.gaLoadedAisTrack[2]), pen);
}

}  // namespace

void DrawAisTracks(Program& p, bool all) {
    if (p.mouse.gaPointerMoved[chart::kChartView]) return;
    for (int slot = 0; slot < kFollowSlots; ++slot) {
        if (p.ais.gbFollowing[slot]) DrawFollowed(p, slot, all);
    }
    if (all) DrawLoaded(p);
}

}  // namespace zarvo::ais
