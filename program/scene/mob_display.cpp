// The man-overboard display: the estimated position, its labels, the drift and the two markers.
#include "program/chart/chart.h"
#include "program/navigation/navigation.h"
#include "program/program.h"
#include "program/routes/routes.h"
#include "program/scene/overlays.h"

namespace zarvo::scene {
namespace {

constexpr int kMarkerRadius = 12;
constexpr Pen kDriftPen{colours::kDarkRed, 3}, kOverboardPen{colours::kDarkRed, 2}, kAlarmPen{colours::kDarkGreen, 2};

// What the picture tells of the person.
struct MobShown {
    Position place;
    QString course, distance;

    bool operator==(const MobShown&) const = default;
};

// On the side of the point that is away from the boat, unless the picture's edge would cut them there.
void DrawLabels(Program& p, QPoint at) {
    constexpr int kAbove = 170, kBelow = 30, kHeight = 120, kLead = 70;
    constexpr int kDistanceLine = 47, kBearingLine = 65;
    constexpr double kLarge = 36, kSmall = 16;
    const bool fitsAbove = at.y() >= kAbove;
    const bool fitsBelow = at.y() + kBelow + kHeight <= chart::ChartSize(p).height();
    const bool above = fitsAbove == fitsBelow ? chart::BoatPixel(p).y() > at.y() : fitsAbove;
    const QPoint first = at + QPoint(-kLead, above ? -kAbove : kBelow);
    const auto label = [&](const QString& words, int down, double size) {
        chart::DrawHaloText(p, words, first + QPoint(0, down), colours::kDarkRed, {.size = size, .bold = true});
    };
    label("M.O.B.", 0, kLarge);
    label(tr("Distance: ") + p.navigation.mobDistanceText, kDistanceLine, kSmall);
    label(navigation::CourseToPerson(p), kBearingLine, kLarge);
}

}  // namespace

void WatchMobDisplay(Program& p) {
    const MobShown now{p.routes.PlaceOf(1), navigation::CourseToPerson(p), p.navigation.mobDistanceText};
    if (std::exchange(p.Local<MobShown>(), now) != now) p.chart.InvalidatePicture();
}

void DrawMobDisplay(Program& p) {
    const QPoint at = chart::PositionToPixel(p, p.routes.PlaceOf(1));
    const QPoint from = chart::PositionToPixel(p, p.marks.MobTrackPosition(p.marks.mobFallPoint));
    DrawLabels(p, at);
    if (at != from) chart::DrawLine(p, at, from, kDriftPen);
    routes::DrawActiveRoute(p);
    chart::DrawCircle(p, from, kMarkerRadius, kOverboardPen);
    chart::DrawCircle(p, chart::PositionToPixel(p, p.marks.MobTrackPosition(p.marks.mobAlarmPoint)), kMarkerRadius,
                      kAlarmPen);
}

}  // namespace zarvo::scene
