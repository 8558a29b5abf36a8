#include "program/chart/view/line_in_view.h"

#include <cmath>

#include "program/chart/view/boats_view.h"
#include "program/chart/view/scales.h"
#include "program/common/common.h"
#include "program/model/common/arithmetic.h"
#include "program/model/navigation/state.h"
#include "program/program.h"

namespace zarvo::chart {
namespace {

bool IsWellInside(Program& p, Position place) {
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

LineInView::LineInView(Program& p, Position to) : p_(p), before_(PresentView(p)), shown_(before_) {
    const Position boat = p.navigation.Boat();
    const auto isWhole = [&] { return IsWellInside(p, boat) && IsWellInside(p, to); };
    if (isWhole()) return;
    const Degrees middle = InDegrees(Midway(boat, to));
    double range = before_.range;
    while (TheEngine(p).CentreOn(middle, range) && !isWhole() && range < kWidestRange) range *= 2;
    RefreshChartRange(p);
    shown_ = PresentView(p);
    RedrawInFull(p);
}

void LineInView::End() {
    if (std::exchange(ended_, true) || common::HasEnded(p_) || HasViewMoved(p_, shown_)) return;
    if (HasViewMoved(p_, before_)) {
        TheEngine(p_).CentreOn(InDegrees(before_.centre), before_.range);
        RefreshChartRange(p_);
        p_.chart.InvalidatePicture();
    }
    if (IsInPicture(p_, BoatPixel(p_)))
        DrawTheChart(p_);
    else
        CentreOnBoat(p_);
}

TextPair LineInView::Warning() const {
    if (shown_.range <= before_.range) return {};
    return {"\r\nSkjær vises kanskje ikke på så lang avstand. Klikk NEI for å se nærmere.",
            "\r\nRocks may not show from so far out. Click NO for a closer look."};
}

}  // namespace zarvo::chart
