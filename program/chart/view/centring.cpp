// Moving the view: to a position, to the boat, or a step at the picture's edge.
#include <cmath>

#include "platform/core/text.h"
#include "program/chart/view/boats_view.h"
#include "program/chart/view/scales.h"
#include "program/chart/view/view.h"
#include "program/common/common.h"
#include "program/model/common/arithmetic.h"
#include "program/program.h"

namespace zarvo::chart {
namespace {

void PanAndMovePointer(Program& p, int xSign, int ySign, QPoint pointer) {
    if (!TheEngine(p).Pan(xSign, ySign)) return;
    p.chart.edgePanned = true;
    DrawTheChart(p);
    p.pointer.MoveTo(pointer);
}

// The mouse help stands in a corner from which most is seen ahead.
QPoint BesideMouseHelp(const Program& p, QPoint target) {
    constexpr int kGap = 30;
    if (!p.help.mouseHelpOn) return target;
    const QRect help = p.ui[ctl::FormMouseHelp::Window].Place().translated(-p.ui[ctl::ChartPicture].Place().topLeft());
    if (!help.marginsAdded(QMargins() + kGap).contains(target)) return target;
    const QSize chart = ChartSize(p);
    if (help.right() + 2 * kGap < chart.width()) return {help.right() + kGap, target.y()};
    const bool above = help.top() > chart.height() - help.bottom();  // beside the settings on a small screen
    return {target.x(), above ? help.top() - kGap : help.bottom() + kGap};
}

// Without drawing.
bool AimAtBoat(Program& p) {
    Engine& engine = TheEngine(p);
    return !engine.HasChart() || engine.CentreOn(InDegrees(p.navigation.Boat()), p.chart.chartRange);
}

// Not in a man-overboard search: the person lies behind the boat.
bool LooksAhead(const Program& p) { return p.chart.viewAheadOn && !p.marks.mobActive; }

// It shows the boat at her point for the view ahead. The engine's view must be centred on her.
Position ViewAheadCentre(Program& p) {
    p.upstairs.SettleLayout(p);
    const Position boat = p.navigation.Boat();
    const auto target = TheEngine(p).PositionAt(ViewAheadTarget(p));
    if (!target) return boat;
    const Position at = ToPosition(*target);
    // Beside the date line the mirrored longitude must go round the earth.
    return {ToMicro(std::remainder(ToDegrees(2 * boat.lon - at.lon), common::kFullCircle)), 2 * boat.lat - at.lat};
}

}  // namespace

void CentreChart(Program& p, Position position) {
    Engine& engine = TheEngine(p);
    if (engine.HasChart() && engine.CentreOn(InDegrees(position), p.chart.chartRange)) DrawTheChart(p);
}

void CentreChartAtPixel(Program& p, QPoint pixel) {
    p.mouse.ForgetRubberBand();
    p.chart.InvalidatePicture();
    CentreChart(p, PixelToPosition(p, pixel));
}

bool ShowBoat(Program& p, bool mayLookAhead) {
    if (!AimAtBoat(p)) return false;
    CentreChart(p, mayLookAhead && LooksAhead(p) ? ViewAheadCentre(p) : p.navigation.Boat());
    NoteCentred(p);
    return true;
}

void CentreOnBoat(Program& p) {
    if (p.navigation.Boat() == Position{} || p.shell.searchAndRescueOn) return;
    p.chart.InvalidatePicture();
    ShowBoat(p, true);
}

QPoint ViewAheadTarget(const Program& p) {
    const int screenCourse = p.navigation.MeanWay().course - text::RoundToInt(p.chart.chartRotation);
    return BesideMouseHelp(p, ViewAheadPoint(ChartSize(p), screenCourse, p.chart.courseUp));
}

void PanAtChartEdge(Program& p) {
    constexpr int kEdge = 20;
    p.chart.edgePanned = false;
    p.chart.InvalidatePicture();
    const QPoint at = p.pointer.Position();
    const QSize size = ChartSize(p);
    const int top = p.ui[ctl::ChartPicture].Top() + kEdge;
    if (at.x() < kEdge) {
        PanAndMovePointer(p, -1, 0, at + QPoint(kEdge, 0));
    } else if (at.x() > size.width() - kEdge) {
        PanAndMovePointer(p, 1, 0, at - QPoint(kEdge, 0));
    }
    if (at.y() < top) {
        PanAndMovePointer(p, 0, -1, at + QPoint(0, top));
    } else if (at.y() > size.height() - kEdge) {
        PanAndMovePointer(p, 0, 1, at - QPoint(0, kEdge));
    }
}

std::optional<Degrees> ViewCentre(const Program& p) {
    constexpr int kRounding = 3;  // pixels
    const Engine& engine = TheEngine(p);
    const QPoint middle = ChartCentre(p);
    const std::optional<QPoint> asked = engine.PixelAt(engine.AskedCentre());
    return asked && common::IsWithin(*asked, middle, kRounding) ? engine.AskedCentre() : engine.PositionAt(middle);
}

bool TakeZoomCentre(Program& p) {
    const auto centre = ViewCentre(p);
    if (!centre) return false;
    p.chart.zoomCentreLon = centre->lon;
    p.chart.zoomCentreLat = centre->lat;
    return true;
}

void ReapplyViewScale(Program& p) {
    TakeZoomCentre(p);
    Engine& engine = TheEngine(p);
    const Degrees centre{p.chart.zoomCentreLon, p.chart.zoomCentreLat};
    const double range = engine.Range().value_or(0);
    if (range / 2 <= kClosestRange) return;
    engine.CentreOn(centre, range / 2);
    engine.CentreOn(centre, range);
}

}  // namespace zarvo::chart
