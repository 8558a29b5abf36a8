// The lines that follow the pointer, and their read-outs. A line is taken off the picture by drawing it again.
#include "platform/core/text.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/instruments/bearings/bearings.h"
#include "program/instruments/bearings/texts.h"
#include "program/model/common/angle_text.h"

namespace zarvo::instruments {
namespace {

namespace window = ctl::FormBearing;

constexpr int kStartCircle = 4, kDraggedCircle = 10;

void DrawBand(Program& p, QPoint from, QPoint to, const Pen& pen, bool withCircle) {
    chart::DrawLine(p, from, to, pen, MixMode::NotXor);
    if (withCircle)
        chart::DrawCircle(p, from, text::RoundToInt(common::ScreenBearing(from, to).distance), pen, MixMode::NotXor);
}

void ShowRange(Program& p, double distance) {
    p.ui[ctl::CursorBearingCaption].SetCaption(tr("Bearing", "measured"));
    p.ui[ctl::CursorDistanceCaption].SetCaption(tr("Range"));
    p.ui[ctl::CursorDistance].SetCaption(common::DistanceString(p, distance));
    p.ui[ctl::CursorTime].SetCaption("");
    p.ui[ctl::CursorBoatSpeed].SetCaption("");
}

// Opens the small window below a point of the chart, unless it is up, and gives it the panel's texts.
void ShowBearingWindow(Program& p, QPoint anchor) {
    Control& small = p.ui[window::Window];
    if (!small.Visible()) small.Move(anchor + QPoint(-small.Width() / 2, small.Height() / 2)).Show();
    p.ui[window::BearingText].SetCaption(p.ui[ctl::CursorBearing].Caption());
    p.ui[window::DistanceText].SetCaption(p.ui[ctl::CursorDistance].Caption());
}

// The points that a dragged point's legs lead to; the read-out goes by the last.
std::vector<int> PartnersOf(const State& own, int point) {
    if (own.crossBearings) return {point ^ 1};
    return point == 0 ? std::vector{1} : std::vector{point - 1, point + 1};
}

void DrawDraggedLegs(Program& p, int point, QPoint at) {
    const Pen pen{colours::kCyan, p.instruments.bearingLineWidth};
    for (const int partner : PartnersOf(p.instruments, point))
        chart::DrawLine(p, PixelOf(p, partner), at, pen, MixMode::Xor);
    if (point != 0) chart::DrawCircle(p, at, kDraggedCircle, pen, MixMode::Xor);
}

void ShowDraggedBearing(Program& p, int point, QPoint at) {
    const State& own = p.instruments;
    const int partner = PartnersOf(own, point).back();
    const Position dragged = chart::PixelToPosition(p, at), other = own.bearingPoints.at(partner);
    const common::Leg leg = common::CourseDistance(dragged, other);
    const int bearing = ShownBearing(p, leg.WholeCourse(), partner > point ? other : dragged);
    const QString north = common::NorthMark(p.settings.bearingsAreMagnetic);
    const bool firstOfPair = point % 2 == 0;
    ShowRange(p, leg.distance);
    if (p.shell.searchAndRescueOn) {
        p.ui[ctl::CursorBearing].SetCaption(
            LineOfPositionText(firstOfPair ? common::Reciprocal(bearing) : bearing, north));
        ShowBearingWindow(p, PixelOf(p, firstOfPair ? point : point - 1));
        if (Control& small = p.ui[window::Window]; firstOfPair)
            small.Move(at - QPoint(small.Width() / 2, small.Height()));
    } else {
        p.ui[ctl::CursorBearing].SetCaption(BothWaysText(bearing, leg.distance, north));
    }
    if (p.common.screenWidth >= common::kLeastScreenForCursorPanel) common::ShowCursorPanel(p, true);
}

void ShowBandReadout(Program& p, QPoint from, QPoint to) {
    const State& own = p.instruments;
    const Position place = chart::PixelToPosition(p, to);
    const chart::PositionTexts end = chart::LatLonText(place);
    if (p.ui[ctl::ModePanel].Visible()) {
        p.ui[ctl::ModeLatitude].SetCaption(end.lat);
        p.ui[ctl::ModeLongitude].SetCaption(end.lon);
        return;
    }
    for (const ControlId label : {ctl::CursorLatitude, ctl::SmallCursorLatitude}) p.ui[label].SetCaption(end.lat);
    for (const ControlId label : {ctl::CursorLongitude, ctl::SmallCursorLongitude}) p.ui[label].SetCaption(end.lon);
    const common::Leg leg = common::CourseDistance(chart::PixelToPosition(p, from), place);
    ShowRange(p, leg.distance);
    const int bearing = ShownBearing(p, leg.WholeCourse(), place);
    const QString north = p.settings.bearingsAreMagnetic ? " M" : "T";
    if (p.shell.searchAndRescueOn || own.lastBearingPoint == 0 || own.crossBearings) {
        p.ui[ctl::CursorBearing].SetCaption(LineOfPositionText(common::Reciprocal(bearing), north));
        ShowBearingWindow(p, from);
    } else {
        p.ui[ctl::CursorBearing].SetCaption(BothWaysText(bearing, leg.distance, north));
    }
    chart::ShowMousePanel(p);
}

}  // namespace

void DrawBearingLine(Program& p, QPoint from, QPoint to, Colour colour, bool withCircle) {
    State& own = p.instruments;
    common::SetPointerShape(p, common::kHandBlack);
    if (std::exchange(p.mouse.rubberBandForgotten, false)) own.bandEndX = own.bandEndY = 0;
    const QPoint before(own.bandEndX, own.bandEndY);
    const bool wiped = std::exchange(p.chart.rubberBandWiped, false);
    if (to == before && !wiped) return;
    to = {std::max(to.x(), 1), std::max(to.y(), 1)};

    const Pen pen{colour, own.bearingLineWidth};
    if (!wiped) {
        if (!before.isNull())
            DrawBand(p, from, before, pen, withCircle);
        else if (withCircle)
            chart::DrawCircle(p, from, kStartCircle, pen, MixMode::NotXor);
    }
    DrawBand(p, from, to, pen, withCircle);
    own.bandEndX = to.x();
    own.bandEndY = to.y();
    ShowBandReadout(p, from, to);
}

void ShowBearingReadout(Program& p, QPoint to, int point) {
    State& own = p.instruments;
    if (!own.crossBearings && point == own.lastBearingPoint) return;
    const bool redrawn = std::exchange(p.chart.rubberBandWiped, false);
    if (std::exchange(p.mouse.rubberBandForgotten, false))
        to = PixelOf(p, point);
    else if (!redrawn)
        DrawDraggedLegs(p, point, {own.dragEndX, own.dragEndY});
    DrawDraggedLegs(p, point, to);
    ShowDraggedBearing(p, point, to);
    own.dragEndX = to.x();
    own.dragEndY = to.y();
}

void ConnectBearingWindow(Program& p) {
    Control& small = p.ui[window::Window];
    for (const ControlId label : {window::BearingText, window::DistanceText})
        p.ui[label].OnMouseMove([&small](const PointerState& pointer) {
            if (pointer.button == MouseButton::None) small.Unload();
        });
}

}  // namespace zarvo::instruments
