// The man-overboard display: the estimated position, its labels, the drift and the two markers.
#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/model/common/angle_text.h"
#include "program/model/instruments/state.h"
#include "program/model/marks/state.h"
#include "program/model/navigation/state.h"
#include "program/model/settings/state.h"
#include "program/model/tracks/state.h"
#include "program/program.h"
#include "program/routes/routes.h"
#include "program/scene/overlays.h"

namespace zarvo::scene {
namespace {

constexpr int kMarkerRadius = 12;
constexpr Pen kDriftPen{colours::kDarkRed, 3}, kOverboardPen{colours::kDarkRed, 2}, kAlarmPen{colours::kDarkGreen, 2};

struct MobShown {
    int bearing = 0;
    QString distance;

    bool operator==(const MobShown&) const = default;
};

QString BearingText(Program& p) { return common::DegreesText(p.Local<MobShown>().bearing); }

void ChooseMobTrackPoint(Program& p) {
    const double index = p.marks.gnMobStartTrackCount - p.tracks.PointsPerMinute() * p.marks.gnMobDelayMinutes;
    if (index >= 2) p.marks.gnMobTrackIndex = text::RoundToInt(index);
}

Position Drifted(Program& p, Position start) {
    if (p.marks.gnMobDriftSpeed == 0) return start;
    const int seconds =
        (p.marks.MobTrackCount(p.tracks.gnTrackCount) - p.marks.gnMobTrackIndex) * p.tracks.gnTrackInterval;
    return common::DestinationPoint(start, p.marks.gnMobDriftDirection,
                                    seconds * p.marks.gnMobDriftSpeed / common::kSecondsPerHour);
}

void FillPanel(Program& p, Position position) {
    const chart::PositionTexts texts = chart::LatLonText(position);
    p.ui[ctl::MobPosition].SetCaption("M.O.B. Position\n" + texts.lat + "\n" + texts.lon);
    p.ui[ctl::MobCourse].SetCaption(BearingText(p));
    p.ui[ctl::MobDistance].SetCaption(p.navigation.gsMobDistanceText);
}

// On the side of the point that is away from the boat, unless the picture's edge would cut them there.
void DrawLabels(Program& p, QPoint at) {
    constexpr int kAbove = 170, kBelow = 30, kHeight = 120, kLead = 70;
    constexpr int kDistanceLine = 47, kBearingLine = 65;
    constexpr double kLarge = 36, kSmall = 16;
    const bool fitsAbove = at.y() >= kAbove;
    const bool fitsBelow = at.y() + kBelow + kHeight <= chart::ChartSize(p).height();
    const bool above = fitsAbove == fitsBelow ? chart::BoatToXY(p).y() > at.y() : fitsAbove;
    const QPoint first = at + QPoint(-kLead, above ? -kAbove : kBelow);
    const auto label = [&](const QString& words, int down, double size) {
        chart::DrawHaloText(p, words, first + QPoint(0, down), colours::kDarkRed, {.size = size, .bold = true});
    };
    label("M.O.B.", 0, kLarge);
    label(p.Say({"Avstand: ", "Distance: "}) + p.navigation.gsMobDistanceText, kDistanceLine, kSmall);
    label(BearingText(p), kBearingLine, kLarge);
}

}  // namespace

void WatchMobDisplay(Program& p) {
    constexpr double kLeastDrift = 0.05;
    const int variation = p.settings.gbMagneticBearings ? p.instruments.gaVariation[instruments::kBoatVariation] : 0;
    const MobShown now{common::NormaliseAngle(p.routes.gnBearingNextRP - variation), p.navigation.gsMobDistanceText};
    auto& shown = p.Local<MobShown>();
    if (now != shown || p.marks.gbMobDriftChanged || p.marks.gnMobDriftSpeed >= kLeastDrift) {
        p.chart.InvalidatePicture();
    }
    shown = now;
    p.marks.gbMobDriftChanged = false;
}

void DrawMobDisplay(Program& p) {
    ChooseMobTrackPoint(p);
    const Position overboard = p.marks.MobTrackPosition(p.marks.gnMobTrackIndex);
    const Position estimate = Drifted(p, overboard);
    // Course and distance are those to the next route point, so the route may have no other.
    p.routes.Replace(std::array{routes::PointAt(estimate, routes::kMobPointName)});
    FillPanel(p, estimate);

    const QPoint at = chart::LonLatToXY(p, estimate);
    const QPoint from = chart::LonLatToXY(p, overboard);
    DrawLabels(p, at);
    if (at != from) chart::DrawLine(p, at, from, kDriftPen);
    routes::DrawActiveRoute(p);
    chart::DrawCircle(p, from, kMarkerRadius, kOverboardPen);
    chart::DrawCircle(p, chart::LonLatToXY(p, p.marks.MobTrackPosition(p.marks.gnMobStartTrackCount)), kMarkerRadius,
                      kAlarmPen);
}

}  // namespace zarvo::scene
