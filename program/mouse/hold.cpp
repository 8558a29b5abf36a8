// A press that is held: the two renamings, information at a point, and the zoom of the right button.
#include "program/chart/chart.h"
#include "program/chart/controls/tide_panel.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/questions.h"
#include "program/marks/marks.h"
#include "program/model/ais/state.h"
#include "program/model/instruments/state.h"
#include "program/model/marks/state.h"
#include "program/model/menu/state.h"
#include "program/model/navigation/state.h"
#include "program/model/panels/state.h"
#include "program/model/shell/state.h"
#include "program/mouse/gesture.h"
#include "program/mouse/hold_range.h"
#include "program/mouse/mouse.h"
#include "program/mouse/objects.h"
#include "program/program.h"

namespace zarvo::mouse {
namespace {

constexpr double kRenameHoldSeconds = 1;
constexpr double kChartHoldSeconds = 0.5;
constexpr QPoint kPointerLeast{50, 67};  // of its confinement during the zoom
constexpr int kPointerRightMargin = 56, kPointerBottomMargin = 40;
constexpr QPoint kFirstShot{0, 20}, kPointerAtStart{0, 40};  // from the chart's centre

void AskForNewName(Program& p) {
    const bool markType = p.mouse.markTypeHoldPending;
    common::EndRenameHold(p);
    p.common.inputPurpose = markType ? menu::purpose::ChangeUserMarkName : menu::purpose::ChangeFrameName;
    if (markType) {
        common::ShowInputBox(p,
                             {"Endre navn på denne type merke\n(max 10 tegn)",
                              "Change name on this type of Waypoint\n(max 10 characters)"},
                             marks::MarkTypeName(p, p.marks.selectedMarkType));
    } else {
        common::ShowInputBox(p,
                             TextPair{"Endre navn på rammesett ", "Change name on frameset "} +
                                 QString::number(p.instruments.dataBoxSet),
                             p.ui[ctl::DataBoxSetName].Caption());
    }
}

void ClearScreenForZoom(Program& p) {
    if (p.common.showLayerBar) p.ui[ctl::LayerSetBar].Hide();
    ClearChartArea(p);
    if (p.ui[ctl::TutorialPanel].BringBack().Visible()) common::ArrangeRightPanels(p);
    p.ui.Hide({ctl::LeftCornerHotSpot, ctl::RightCornerHotSpot, ctl::LogbookMenu});
    p.ui[ctl::GpsCheckFrame].PutAside();
}

void RestoreScreenAfterZoom(Program& p) {
    p.ui[ctl::TitleStripText].SetCaption(QString());
    p.ui[ctl::PointerParkArea].Hide();
    p.common.mouseParked = false;
    if (p.common.showLayerBar) p.ui[ctl::LayerSetBar].Show();
    common::ShowDeadReckoningPanelIfOn(p);
    common::ArrangeTopPanels(p);
    p.ui[ctl::FormMouseHelp::Window].BringBack();
    if (!p.ui[ctl::ModePanel].Visible()) RestoreCornersAndTopStrip(p);
    p.ui[ctl::RouteTable].BringBack();
    common::ArrangeToolPanels(p);
    if (p.ais.selectedTarget != 0) {
        p.ui[ctl::LayerSetBar].Hide();
        p.ui[ctl::AisWatchPanel].Show().Raise();
    }
    common::ArrangeRightPanels(p);
}

}  // namespace

void RestoreCornersAndTopStrip(Program& p) {
    if (!IsFullScreen(p)) return;
    p.ui[ctl::LeftCornerHotSpot].Show().Raise();
    if (!p.shell.searchAndRescueOn) p.ui[ctl::RightCornerHotSpot].Show();
    common::ShowTopStrip(p);
}

void Gesture::HoldTick() {
    const double held = p.clock.SecondsSince(state.holdStartedAt);
    if (state.markTypeHoldPending || state.dataBoxSetHoldPending) {
        if (held > kRenameHoldSeconds) AskForNewName(p);
    } else if (held > kChartHoldSeconds && !common::IsQuestionShown(p)) {
        if (pressButton_ == MouseButton::Right && IsFullScreen(p)) StartHoldZoom();
        if (pressButton_ == MouseButton::Left) ShowInfoByHold();
    }
}

void Gesture::ShowInfoByHold() {
    common::SetPointerShape(p, common::kHandWhite);
    p.holdTimer.Stop();
    Finish();
    common::CloseInformationWindows(p);
    p.panels.infoOpenedByHold = true;
    ShowInfoAtPressPoint(p);
    // Only these two windows clear the flag; left set, it would close the next one under the pointer.
    p.panels.infoOpenedByHold &= p.panels.objectInfoOpen || p.panels.portEnquiryOpen;
}

void Gesture::StartHoldZoom() {
    p.holdTimer.Stop();
    const double range = chart::RefreshChartRange(p);
    const auto closeRange = HoldZoomRange(range);
    if (!closeRange) return;
    if (std::exchange(addedBearingPoint_, false)) p.instruments.TakeBackPoint();

    zoom_ = {chart::PixelToPosition(p, chart::ChartCentre(p)), range, range < kHoldZoomsOutBelow};
    if (zoom_.zoomsOut) chart::MoveMagnifierAway(p);
    state.holdZoomActive = true;
    const bool zoomed =
        chart::TheEngine(p).CentreOn(chart::InDegrees(chart::PixelToPosition(p, p.mouse.PressPoint())), *closeRange);
    ClearScreenForZoom(p);
    if (!state.holdZoomActive) {  // released while the panels were closing
        RestoreScreenAfterZoom(p);
        chart::ShowTidePanelWithStations(p);
        return;
    }
    common::ClipPointer(p, QRect(kPointerLeast, QPoint(chart::ChartSize(p).width() - kPointerRightMargin,
                                                       p.common.screenHeight - kPointerBottomMargin)));
    if (zoomed) {
        chart::RedrawInFull(p);
    } else {
        p.chart.InvalidatePicture();
        chart::PrintWarning(p, "ERROR, PLEASE TRY AGAIN..");
    }
    if (p.chart.IsMagnifierOpen()) {
        chart::StoreChartViewSize(p);
        chart::ComputeBoatTarget(p);
        chart::MagnifyAt(p, chart::ChartCentre(p) + kFirstShot);
        p.chart.ResumeMagnifier();
    }
    p.pointer.MoveTo(chart::ChartCentre(p) + kPointerAtStart);
    common::SetPointerShape(p, common::kHandBlack);
    p.displayTimer.Start();
}

void Gesture::EndHoldZoom() {
    common::ResetPointerBounds(p);
    state.holdZoomActive = false;
    chart::ReturnMagnifier(p);
    RestoreScreenAfterZoom(p);
    chart::TheEngine(p).CentreOn(chart::InDegrees(zoom_.centre), zoom_.range);
    chart::RedrawInFull(p);
    chart::ShowTidePanelWithStations(p);
}

}  // namespace zarvo::mouse
