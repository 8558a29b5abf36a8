#include "program/chart/view/line_in_view.h"

#include <cmath>

#include "program/chart/view/boats_view.h"
#include "program/chart/view/scales.h"
#include "program/common/common.h"
#include "program/common/questions/question_stack.h"
#include "program/program.h"

namespace zarvo::chart {
namespace {

bool IsWellInside(const Program& p, Position place) {
    constexpr int kMargin = 40;
    return QRect({}, ChartSize(p)).marginsRemoved(QMargins() + kMargin).contains(PositionToPixel(p, place));
}

// By the shorter way round the earth.
Position Midway(Position from, Position to) {
    const double east = std::remainder(ToDegrees(to.lon) - ToDegrees(from.lon), common::kFullCircle);
    const double lon = std::remainder(ToDegrees(from.lon) + east / 2, common::kFullCircle);
    return {ToMicro(lon), from.lat + (to.lat - from.lat) / 2};
}

}  // namespace

std::vector<QRect> PlacesOfLine(Program& p, Position to) {
    constexpr int kParts = 16, kBeside = 24;
    const QPoint boat = BoatPixel(p), way = PositionToPixel(p, to) - boat;
    const QPoint start = p.ui[ctl::ChartPicture].ScreenPlace().topLeft() + boat;
    std::vector<QRect> places;
    places.reserve(kParts);
    for (int part = 0; part < kParts; ++part)
        places.push_back(QRect(start + way * part / kParts, start + way * (part + 1) / kParts)
                             .normalized()
                             .marginsAdded(QMargins() + kBeside));
    return places;
}

LineInView::LineInView(Program& p, Position to, void (*draw)(Program&, Position))
    : p_(p), to_(to), draw_(draw), before_(LeaveView(p)), shown_(before_.view) {}

void LineInView::ShowWhole() {
    const Position boat = p_.navigation.Boat();
    const auto isWhole = [&] { return IsWellInside(p_, boat) && IsWellInside(p_, to_); };
    if (isWhole()) return;
    const Degrees middle = InDegrees(Midway(boat, to_));
    double range = TheEngine(p_).Range().value_or(before_.view.range);
    while (TheEngine(p_).CentreOn(middle, range) && !isWhole() && range < kWidestRange) range *= 2;
    RefreshChartRange(p_);
    shown_ = PresentView(p_);
    RedrawInFull(p_);
}

bool LineInView::Ask(const QString& title, const QString& text) {
    ShowWhole();
    const QString farOut = tr("\r\nRocks may not show from so far out. Click NO for a closer look.");
    return common::AskBeside(
        p_, PlacesOfLine(p_, to_), [this] { draw_(p_, to_); }, title,
        shown_.range > before_.view.range ? text + farOut : text);
}

void LineInView::End() {
    if (std::exchange(ended_, true) || common::HasEnded(p_)) return;
    if (!HasViewMoved(p_, shown_) && HasViewMoved(p_, before_.view)) ReturnToView(p_, before_);
    if (IsInPicture(p_, BoatPixel(p_)))
        DrawTheChart(p_);
    else
        CentreOnBoat(p_);
}

}  // namespace zarvo::chart
