// The panels float over the chart, and nothing lays them out by itself: whoever opens or closes one
// calls the procedure of its region.
#include "program/common/common.h"
#include "program/common/layout/chart_area.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/message_panel.h"
#include "program/common/shorthands.h"
#include "program/program.h"

namespace zarvo::common {
namespace {

constexpr int kNarrowScreen = 819;
constexpr int kQuestionEdgeGap = 50;
constexpr int kCornerWindowWidth = 210;
constexpr int kWarningWidth = 192, kNarrowWarningWidth = 128;

// Puts a visible panel against the edge and moves the edge past it.
bool StackLeftOf(int& edge, Control& panel) {
    if (!panel.Visible()) return false;
    edge -= panel.Width();
    panel.SetLeft(edge);
    return true;
}

// The manager, the settings and the data-box editor; each hides those after it.
bool StackWidePanels(Program& p, int& edge) {
    if (p.ui[ctl::ManagerPanel].Visible()) {
        edge = p.common.screenWidth;
        p.ui.Hide({ctl::DataBoxEditor, ctl::SettingsPanel, ctl::SettingsNotice});
        return StackLeftOf(edge, p.ui[ctl::ManagerPanel]);
    }
    if (!p.navigation.gpsSetupOpen && StackLeftOf(edge, p.ui[ctl::SettingsPanel])) {
        p.ui[ctl::DataBoxEditor].Hide();
        return true;
    }
    return StackLeftOf(edge, p.ui[ctl::DataBoxEditor]);
}

void StackAisWatchOrTutorial(Program& p, int& edge, bool stackTaken) {
    Control& tutorial = p.ui[ctl::TutorialPanel];
    if (stackTaken)
        tutorial.PutAside(kSidePanel);
    else
        tutorial.BringBack(kSidePanel);
    if (p.ui[ctl::AisWatchPanel].Visible() && (stackTaken || tutorial.Visible())) CloseAisWatch(p);
    StackLeftOf(edge, p.ui[ctl::AisWatchPanel]);
    StackLeftOf(edge, tutorial);
}

void PlaceBesideStack(Program& p, int edge) {
    Control& message = p.ui[ctl::MessagePanel];
    const Control& editor = p.ui[ctl::MarkEditor];  // it stands over the stack
    if (message.Visible()) PlaceMessage(p, editor.Visible() ? editor.Left() : edge);

    Control& park = p.ui[ctl::PointerParkArea];
    const bool nothingStacked = p.common.fullChart && edge == ChartRightEdge(p);
    const int parkEdge = edge - (message.Visible() ? message.Width() : 0);
    PlaceLeftOf(park, nothingStacked ? p.ui[ctl::DataBoxColumn].Left() : parkEdge);
}

void SizeToolStrip(Program& p) { FitToolStrip(p, p.ais.InputOn() && p.ais.showOnChart); }

// The GPS check keeps its right edge, and narrows where the buttons reach into it.
void FitGpsCheck(Program& p, int buttonsRight) {
    constexpr int kLeastWidth = 160, kModeSwitchWidth = 132;
    Control& frame = p.ui[ctl::GpsCheckFrame];
    const int width = std::clamp(frame.Right() - buttonsRight, kLeastWidth, kGpsCheckWidth);
    frame.SetLeft(frame.Right() - width).SetWidth(width);
    const int split = width * kModeSwitchWidth / kGpsCheckWidth;
    for (ControlId label : {ctl::UseDeadReckoningLabel, ctl::StopDeadReckoningLabel}) p.ui[label].SetWidth(split);
    p.ui[ctl::GpsCheckLabel].SetLeft(split).SetWidth(width - split);
}

// Shows it there unless a panel is in the way, and returns where the next one begins.
int PutInStrip(Program& p, ControlId id, int left) {
    Control& word = p.ui[id].SetLeft(left);
    return word.Show(PartUnderPanel(p, word).isEmpty()).Visible() ? word.Right() : left;
}

// Where there is no room for both, the zoom buttons take the place of "Find boat".
int PutFindAndZoom(Program& p, int left) {
    Control& find = p.ui[ctl::FindBoatFrame];
    Control& zoom = p.ui[ctl::ZoomButtonFrame];
    const auto fits = [&p](Control& word, int at) { return PartUnderPanel(p, word.SetLeft(at)).isEmpty(); };
    const bool findFits = fits(find, left);
    const bool bothFit = findFits && fits(zoom, find.Right() - kZoomButtonOverlap);
    const bool zoomFits = bothFit || fits(zoom, left);
    find.Show(findFits && (bothFit || !zoomFits));
    zoom.Show(zoomFits);
    return zoomFits ? zoom.Right() : findFits ? find.Right() : left;
}

int PutLogbookMenu(Program& p, int left) { return p.tracks.recording ? PutInStrip(p, ctl::LogbookMenu, left) : left; }

void ChainToolStrip(Program& p) {
    const int afterZoom = PutFindAndZoom(p, PutInStrip(p, ctl::ToolStrip, 0));
    const int afterMove = PutInStrip(p, ctl::MoveBoatFrame, afterZoom);
    FitGpsCheck(p, PutLogbookMenu(p, p.common.moveBoatButton == MoveBoatButton::InStrip ? afterMove : afterZoom));
}

}  // namespace

bool AnyVisible(const Program& p, std::initializer_list<ControlId> ids) {
    return std::any_of(ids.begin(), ids.end(), [&p](ControlId id) { return p.ui[id].Visible(); });
}

bool IsEditorOpen(const Program& p) {
    return AnyVisible(p, {ctl::MarkEditor, ctl::ManagerPanel, ctl::ManualLogEntry, ctl::FormInputBox::Window});
}

bool IsTyping(const Program& p) {
    const Control* focus = p.ui.Focus();
    return (focus && focus->CanBeTypedIn()) || IsEditorOpen(p);
}

QRect PartUnderPanel(const Program& p, const Control& control) {
    for (const ControlId id : {ctl::DataBoxEditor, ctl::LogbookPanel, ctl::AisWatchPanel, ctl::TutorialPanel,
                               ctl::PictureViewer, ctl::MarkEditor}) {
        const Control& panel = p.ui[id];
        if (panel.Visible() && panel.Place().intersects(control.Place())) return panel.Place() & control.Place();
    }
    return {};
}

ChartArea ChartAreaOf(const Program& p) { return {p.ui[ctl::DataBoxColumn].Left(), p.common.screenHeight}; }

ChartArea QuestionArea(const Program& p) {
    ChartArea area = ChartAreaOf(p);
    area.screenHeight = std::min(area.screenHeight, p.ui.Main().Height());
    area.columnLeft = std::min(area.columnLeft, p.ui.Main().Width() - kQuestionEdgeGap);
    return area;
}

// The row's lowest line lies below the window's edge.
int BottomRowTop(const Program& p) { return p.ui.Main().Height() + 1 - kBottomRowHeight; }

void ArrangeTopPanels(Program& p) {
    if (p.shell.starting) return;
    // While the function-key bar has the row, the warnings stand on it, right of the mouse help and the collision
    // alarm.
    const bool onBar = p.ui[ctl::FunctionKeyBar].Visible();
    const int top = BottomRowTop(p) - (onBar ? kBottomRowHeight : 0);
    const int least = onBar ? kCornerWindowWidth : 0;
    int x = kBottomRowLeft;
    // STOP stands first: nothing that comes up may push it from under a hand that reaches for it.
    Control& stop = p.ui[ctl::AutopilotStopPanel].Show(p.routes.autopilotOn);
    if (stop.Visible()) x = stop.Move(std::max(x, least), top).Right();
    if (Control& north = p.ui[ctl::NorthIndicator]; north.Visible()) x += north.SetLeft(x - 1).Width();

    Control& prediction = p.ui[ctl::TidePredictionPanel];
    if (prediction.Visible()) {
        ShowNoStationsNoticeIfDue(p);
        x = prediction.SetLeft(x).Right();
    }
    const bool littleRoom = prediction.Visible() || !IsFullScreen(p) || p.common.screenWidth <= kNarrowScreen;
    for (const ControlId id : {ctl::AlarmZonePanel, ctl::OffCoursePanel}) {
        Control& warning = p.ui[id].SetWidth(littleRoom ? kNarrowWarningWidth : kWarningWidth);
        if (warning.Visible()) x = warning.Move(std::max(x, least), top).Right();
    }
}

void ShowNoStationsNoticeIfDue(Program& p) {
    p.ui[ctl::NoStationsNotice].Show(p.panels.currentStationsInView == 0 && p.panels.tideStationsInView == 0);
}

void CloseFunctionKeys(Program& p) {
    if (!p.ui[ctl::FunctionKeyBar].Visible()) return;
    p.ui[ctl::FunctionKeyBar].Hide();
    ArrangeTopPanels(p);
}

void ArrangeRightPanels(Program& p) {
    if (p.ui[ctl::LogbookPanel].Visible()) return;

    int edge = ChartRightEdge(p);
    const bool stackTaken = StackWidePanels(p, edge);
    if (stackTaken) CloseFunctionKeys(p);
    StackAisWatchOrTutorial(p, edge, stackTaken);

    const Control& viewer = p.ui[ctl::PictureViewer];
    if (viewer.Visible()) edge = viewer.Left();
    PlaceLeftOf(p.ui[ctl::RightButtonFrame], edge - (viewer.Visible() ? 0 : kRightButtonGap));
    PlaceBesideStack(p, edge);

    p.upstairs.SetChartPictureBounds(p, 0, edge);
    Control& position = p.ui[ctl::SmallCursorPosition];
    position.SetLeft(p.ui[ctl::ChartPicture].Width() / 2 - position.Width() / 2);
    p.upstairs.KeepWindInstrumentClear(p);
    if (p.ui[ctl::ToolStrip].Visible()) ArrangeToolPanels(p);  // a panel may now lie over its words, or no longer
}

void PutToolStripAside(Program& p) {
    p.ui.Hide({ctl::ToolStrip, ctl::MoveBoatFrame, ctl::LogbookMenu});
    if (IsFullScreen(p)) p.ui.Hide({ctl::FindBoatFrame, ctl::ZoomButtonFrame});
    p.ui[ctl::GpsCheckFrame].PutAside();
}

void ArrangeToolPanels(Program& p) {
    SizeToolStrip(p);
    if (p.common.mouseParked || p.ui.State() == WindowState::Normal || p.mouse.holdZoomActive ||
        AnyVisible(p, {ctl::SettingsPanel, ctl::ModePanel, ctl::ManagerPanel, ctl::TrackReplayPanel})) {
        return PutToolStripAside(p);
    }
    if (p.ui[ctl::LogbookPanel].Visible()) return;
    const bool gpsChecked = p.ui[ctl::GpsCheckFrame].BringBack().Visible();
    if (p.common.screenWidth > kNarrowScreen || !gpsChecked) return ChainToolStrip(p);
    // There is no room for both the buttons and the GPS check.
    p.ui.Hide({ctl::FindBoatFrame, ctl::ZoomButtonFrame, ctl::MoveBoatFrame});
    FitGpsCheck(p, PutLogbookMenu(p, PutInStrip(p, ctl::ToolStrip, 0)));
}

void PlaceFloatingWindow(Program& p, ControlId window, QPoint point) {
    p.ui[window].Move(PlaceAtChartPoint(point, p.ui[window].Size(), ChartAreaOf(p)));
}

bool PointNearScreenEdge(const Program& p, QPoint point) {
    constexpr int kMargin = 150, kEditorGap = 100;
    return point.x() < kMargin || point.y() < kMargin || point.y() > p.common.screenHeight - kMargin ||
           point.x() > p.ui[ctl::MarkEditor].Left() - kEditorGap;
}

}  // namespace zarvo::common
