// The north arrow and the range bar, which are controls over the chart.
#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/chart/controls/controls.h"
#include "program/chart/view/scales.h"
#include "program/common/layout/chart_area.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/program.h"

namespace zarvo::chart {
namespace {

constexpr int kEndMark = 2;
constexpr int kRangeTop = 40, kRangeTopOnNarrowScreen = 50, kOverlap = 2;
constexpr double kWidestRangeWithBar = 1024;

bool IsNarrow(const Program& p) { return p.common.screenWidth < common::kLeastScreenForCursorPanel; }

int RangeTop(const Program& p) { return IsNarrow(p) ? kRangeTopOnNarrowScreen : kRangeTop; }

void PlaceRangeBar(Program& p, const RangeBar& range) {
    const bool narrowScreen = IsNarrow(p);
    Control& frame = p.ui[ctl::RangeTextFrame];
    Control& bar = p.ui[ctl::RangeBar];
    Control& position = p.ui[ctl::SmallCursorPosition];
    p.ui[ctl::RangeText].SetCaption(range.text);
    frame.SetTop(RangeTop(p));
    bar.SetTop(frame.Bottom() - kOverlap).SetWidth(range.length + kEndMark);
    position.SetTop(bar.Bottom() - kOverlap);
    for (Control* control : {&frame, &bar, &position})
        control->SetLeft(ChartSize(p).width() / 2 - control->Width() / 2);
    frame.Show();
    bar.Show();
    const bool positionWanted = (p.shell.searchAndRescueOn || narrowScreen) && !common::IsUnderPanel(p, position);
    // Until the pointer moves nothing else would fill it.
    if (positionWanted && !position.Visible())
        ShowMouseLatLon(p, p.pointer.Position() - p.ui[ctl::ChartPicture].ScreenPlace().topLeft());
    position.Show(positionWanted);
}

void OfferToHideNorthIndicator(Program& p) {
    if (!common::Ask(p, tr("Do you want to hide the North indicator on Course Up?"),
                     tr("You can turn it on again in the chart settings panel."))) {
        return;
    }
    common::SetOption(p, p.chart.showNorthArrow, ctl::NorthArrowOption, false);
    p.ui[ctl::NorthIndicator].Hide();
    RedrawInFull(p);
}

}  // namespace

void DrawNorthArrow(Program& p) {
    constexpr int kNeedleLength = 30;
    const bool magnetic = p.settings.bearingsAreMagnetic;
    const int variation = magnetic ? p.instruments.boatVariation.degrees : 0;
    const int angle = variation - text::RoundToInt(p.chart.chartRotation);
    p.ui[ctl::NorthCaption].SetCaption(magnetic ? "MAG.NORTH" : "TRUE NORTH");
    Control& needle = p.ui[ctl::NorthNeedle];
    const QPoint pivot = needle.Ends().p1();
    needle.SetEnds(pivot, pivot + common::PolarOffset(angle, kNeedleLength));
    p.ui[ctl::NorthIndicator].Show();
}

void PrintDepthUnit(Program& p) {
    if (p.chart.depthUnit == DepthUnit::Metres) return;
    constexpr int kDown = 7;
    constexpr double kPoints = 9;
    const Control& range = p.ui[ctl::RangeTextFrame];
    const QPoint at(ChartSize(p).width() / 2 + range.Width() / 2, RangeTop(p) - p.ui[ctl::ChartPicture].Top() + kDown);
    DrawHaloText(p, p.chart.depthUnit == DepthUnit::Feet ? tr("Soundings in feet") : tr("Soundings in fathoms"), at,
                 colours::kBlack, {.size = kPoints, .bold = true});
}

void ShowRangeIndicator(Program& p) {
    if (p.ui[ctl::PointerParkArea].Visible() || p.ui.State() == WindowState::Normal) return;
    const double pixelsPerMile = p.chart.pixelsPerMile;
    const int height = ChartSize(p).height();
    if (pixelsPerMile * kWidestRangeWithBar < height) {
        p.ui.Hide({ctl::RangeBar, ctl::RangeTextFrame});
        return;
    }
    if (!p.chart.showRangeIndicator) return;
    const int room = std::min(height, ChartSize(p).width() - kEndMark);  // side panels narrow the chart
    const RangeBar range = ChooseRangeBar(pixelsPerMile, room, static_cast<int>(p.settings.distanceUnit));
    if (range.length >= room / 2) PlaceRangeBar(p, range);
}

void ConnectNorthIndicator(Program& p) {
    common::FocusOnHover(p.ui[ctl::NorthIndicator]);
    for (const ControlId id : {ctl::NorthIndicator, ctl::NorthLetter, ctl::NorthCaption})
        p.ui[id].OnMouseUp(common::AnyMouse([&p] { OfferToHideNorthIndicator(p); }));
}

}  // namespace zarvo::chart
