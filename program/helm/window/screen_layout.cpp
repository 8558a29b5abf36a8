// The places that depend on the screen. Sizes and places that don't, and the inside of each panel,
// are in the control tables.
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/helm/internal.h"

namespace zarvo::helm {
namespace {

using common::kBottomRowHeight;
using common::kBottomRowLeft;
using common::kColumnPanelInset;
using common::kColumnWidth;
using common::kCursorPanelInset;
using common::kTitleStripHeight;
using common::PlaceLeftOf;

struct Measures {
    explicit Measures(const common::State& screen)
        : width(screen.screenWidth),
          height(screen.screenHeight),
          column(width - kColumnWidth + 1),
          bottom(height + kTitleStripHeight) {}

    int width;
    int height;  // of the chart
    int column;  // the left edge of the data boxes
    int bottom;  // of the window
};

// The first data box that reaches below that height.
int BoxCutAt(const Program& p, int height) {
    int box = 0;
    while (box < instruments::kDataBoxes && p.ui[ctl::DataBoxUnits[box]].Bottom() <= height) ++box;
    return box;
}

// Low screens have fewer data boxes, and the one that the cursor panel would cut in two gives way to it.
void CountDataBoxes(Program& p, const Measures& m) {
    constexpr int kLowScreen = 610, kBoxesOnLowScreen = 6;
    p.instruments.lastDataBox = (m.bottom < kLowScreen ? kBoxesOnLowScreen : BoxCutAt(p, m.height)) - 1;
    p.instruments.coveredDataBox = BoxCutAt(p, m.height - p.ui[ctl::CursorPositionPanel].Height());
}

void PlaceChart(Program& p, const Measures& m) {
    p.ui[ctl::ChartPicture].Lower();
    p.ui[ctl::ProgressFrame].SetWidth(m.width - common::kProgressBarMargins);
}

// Directly above the cursor panel; on a low screen it reaches up to the title bar of a data box.
void FitSmallDepthPanel(Program& p, int cursorPanelTop) {
    constexpr int kHeight = 67;
    constexpr int kLowestBox = 7;
    const auto boxTop = [&p](int box) { return p.ui[ctl::DataBoxBars[box]].Top(); };
    int top = cursorPanelTop - kHeight;
    if (2 * kHeight + boxTop(kLowestBox) > cursorPanelTop) {
        for (int box = kLowestBox; box >= 1; --box) {
            if (top < boxTop(box) + kTitleStripHeight) continue;
            top = boxTop(box) + kTitleStripHeight;
            break;
        }
    }
    p.ui[ctl::SmallDepthPanel].SetHeight(cursorPanelTop - top);
}

// The pointer's position stands at the foot of the mode panel.
void PlaceModePosition(Program& p, const Measures& m) {
    constexpr int kLowScreen = 620, kFromFoot = 80, kFromFootOnLowScreen = 50, kLineHeight = 20;
    const int top = m.height - (m.height > kLowScreen ? kFromFoot : kFromFootOnLowScreen);
    p.ui[ctl::ModeLatitude].SetTop(top);
    p.ui[ctl::ModeLongitude].SetTop(top + kLineHeight);
}

void PlaceColumn(Program& p, const Measures& m) {
    constexpr int kBearingsPanelWidth = 168;
    for (const ControlId column : {ctl::DataBoxColumn, ctl::ModePanel}) {
        p.ui[column].SetPlace({m.column, kTitleStripHeight, kColumnWidth, m.height});
    }
    PlaceLeftOf(p.ui[ctl::ModeBadge], m.column + common::kModeBadgeOverlap);
    PlaceModePosition(p, m);

    p.ui[ctl::MenuPanel].Move(m.column + kCursorPanelInset, common::kMenuTop);
    p.ui[ctl::DeadReckoningPanel].SetLeft(m.column + kColumnPanelInset);
    for (const ControlId info : {ctl::InfoPanel, ctl::AisTargetPanel})
        p.ui[info].Move(m.column + kColumnPanelInset, common::kInfoPanelTop);

    const int cursorPanelHeight = p.ui[ctl::CursorPositionPanel].Height();
    p.ui[ctl::BearingsPanel].SetPlace(
        {m.column - 1 - kBearingsPanelWidth, m.bottom - cursorPanelHeight, kBearingsPanelWidth, cursorPanelHeight});
    FitSmallDepthPanel(p, m.bottom - cursorPanelHeight);
}

void PlaceRightSide(Program& p, const Measures& m) {
    constexpr int kManagerWidth = 436, kMenuTabGap = 10;
    p.ui[ctl::SettingsPanel].SetTop(0).SetHeight(m.bottom);
    p.ui[ctl::ManagerPanel].SetPlace({m.width - kManagerWidth, 0, kManagerWidth, m.bottom});
    for (const ControlId panel : {ctl::AisWatchPanel, ctl::TutorialPanel})
        p.ui[panel].SetTop(kTitleStripHeight).SetHeight(m.height);
    PlaceLeftOf(p.ui[ctl::MenuTab], m.width - kMenuTabGap);
    common::CentreRightButton(p);
}

void PlaceBottomRow(Program& p, const Measures& m) {
    constexpr int kNorthArrowRise = 21;
    constexpr QSize kLayerBar{205, 47};
    const int top = m.bottom - kBottomRowHeight;
    p.ui[ctl::FunctionKeyBar].Move(kBottomRowLeft, top);
    p.ui[ctl::TidePredictionPanel].SetTop(top).SetHeight(kBottomRowHeight);
    for (Control* corner : p.ui.Elements(ctl::CornerHotSpots)) corner->SetTop(top);
    p.ui[ctl::NorthIndicator].SetTop(top - kNorthArrowRise);
    p.ui[ctl::MobPanel].Move(0, top - p.ui[ctl::MobPanel].Height());
    common::Resize(p.ui[ctl::LayerSetBar], kLayerBar).SetTop(m.height - kLayerBar.height());
    LayoutFunctionKeyBar(p);
}

void PlaceTopStrip(Program& p, const Measures& m) {
    constexpr int kTitleOverColumn = 85;
    constexpr QSize kGpsCheck{common::kGpsCheckWidth, 18};
    p.ui[ctl::TitleStrip].SetWidth(m.width + 2).Lower().Show();
    p.ui[ctl::TitleStripText].SetWidth(m.column + kTitleOverColumn);
    p.ui[ctl::EscapeFrame].SetLeft(m.column + kColumnPanelInset);
    p.ui[ctl::GpsCheckFrame].SetPlace({QPoint(m.column - 1 - kGpsCheck.width(), 1), kGpsCheck});
}

}  // namespace

void LayOutScreen(Program& p) {
    const Measures measures(p.common);
    for (const auto place : {CountDataBoxes, PlaceChart, PlaceColumn, PlaceRightSide, PlaceBottomRow, PlaceTopStrip})
        place(p, measures);
}

void LayOutForSarMode(Program& p) {
    constexpr int kLayerBarFromFoot = 57;
    p.common.fullChart = true;
    p.ui.Hide({ctl::MenuPanel, ctl::InfoPanel, ctl::DataBoxHeader, ctl::DataBoxColumn, ctl::MobCornerLabel});

    p.ui[ctl::AisWatchPanel].SetWidth(common::kAisWatchWidthOnFullChart);
    p.ui[ctl::LayerSetBar].SetTop(p.common.screenHeight - kLayerBarFromFoot);
    common::RaiseRightButton(p);
}

}  // namespace zarvo::helm
