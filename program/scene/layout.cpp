// The panels float over the chart. Whoever opens or closes one only shows or hides it: they are laid out here, all
// together, and a second pass changes nothing.
#include "program/common/layout/layout.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/chart_area.h"
#include "program/common/questions/message_panel.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/program.h"
#include "program/scene/scene.h"

namespace zarvo::scene {
namespace {

using common::AnyVisible;
using common::IsFullScreen;
using common::IsUnderPanel;
using common::PlaceLeftOf;

constexpr int kNarrowScreen = 819;
constexpr int kCornerWindowWidth = 210;
constexpr int kWarningWidth = 192, kNarrowWarningWidth = 128;

// ---- Beside the data boxes: manager, settings, data-box editor, AIS watch, tutorial, message; then the chart's width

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
    if (StackLeftOf(edge, p.ui[ctl::SettingsPanel])) {
        p.ui[ctl::DataBoxEditor].Hide();
        return true;
    }
    return StackLeftOf(edge, p.ui[ctl::DataBoxEditor]);
}

void StackAisWatchOrTutorial(Program& p, int& edge, bool stackTaken) {
    Control& tutorial = p.ui[ctl::TutorialPanel];
    if (stackTaken)
        tutorial.PutAside(common::kSidePanel);
    else
        tutorial.BringBack(common::kSidePanel);
    if (p.ui[ctl::AisWatchPanel].Visible() && (stackTaken || tutorial.Visible())) common::CloseAisWatch(p);
    StackLeftOf(edge, p.ui[ctl::AisWatchPanel]);
    StackLeftOf(edge, tutorial);
}

void PlaceBesideStack(Program& p, int edge) {
    const Control& editor = p.ui[ctl::MarkEditor];  // it stands over the stack
    const Control& viewer = p.ui[ctl::PictureViewer];
    const int free = editor.Visible() ? editor.Left() : edge;
    Control& rightButton = p.ui[ctl::RightButtonFrame];
    if (p.ui[ctl::TrackReplayPanel].Visible())
        rightButton.SetLeft(p.common.screenWidth);  // out of sight: no press on the chart counts
    else
        PlaceLeftOf(rightButton, viewer.Visible() ? edge : free - common::kRightButtonGap);
    const Control& message = p.ui[ctl::MessagePanel];
    if (message.Visible()) common::PlaceMessage(p, free);

    Control& park = p.ui[ctl::PointerParkArea];
    if (park.HasFocus()) return;  // it stays under the parked pointer
    const bool nothingStacked = p.common.fullChart && edge == common::ChartRightEdge(p);
    const int parkEdge = edge - (message.Visible() ? message.Width() : 0);
    PlaceLeftOf(park, nothingStacked ? p.ui[ctl::DataBoxColumn].Left() : parkEdge);
}

// A side panel may hide it, but not cut it in two.
void PlaceLayerBar(Program& p) {
    constexpr int kGap = 30, kGapInSarMode = 40;
    Control& bar = p.ui[ctl::LayerSetBar];
    const bool sar = p.shell.searchAndRescueOn;
    const bool atScreenEdge = sar && !AnyVisible(p, {ctl::DataBoxColumn, ctl::ModePanel});
    int right = atScreenEdge ? p.common.screenWidth - kGapInSarMode : p.ui[ctl::DataBoxColumn].Left() - kGap;
    if (const int edge = p.ui[ctl::ChartPicture].Width(); edge < right && edge > right - bar.Width()) right = edge;
    PlaceLeftOf(bar, right);
    const bool placeIsTaken = !sar && p.instruments.lastBearingPoint > 0;  // by the bearings panel
    bar.Show(p.common.showLayerBar && IsFullScreen(p) && !p.common.mouseParked && !p.mouse.holdZoomActive &&
             !placeIsTaken && !IsUnderPanel(p, bar));
}

// Their panel in the chart's corner, beside what may take it; in search-and-rescue mode only the one that closes them,
// where the data boxes would be.
void PlaceBearings(Program& p) {
    constexpr int kInset = 14, kTop = 45, kTopBesideSettings = 120;
    const int column = p.ui[ctl::DataBoxColumn].Left();
    const auto leftOfPanels = [&p](int edge, std::initializer_list<ControlId> panels) {
        for (const ControlId id : panels)
            if (const Control& panel = p.ui[id]; panel.Visible()) edge = std::min(edge, panel.Left());
        return edge;
    };
    const bool sar = p.shell.searchAndRescueOn, taken = p.instruments.lastBearingPoint > 0;
    Control& panel = p.ui[ctl::BearingsPanel].Show(taken && !sar);
    PlaceLeftOf(panel, leftOfPanels(column - 1,
                                    {ctl::PictureViewer, ctl::ManagerPanel, ctl::SettingsPanel, ctl::DataBoxEditor}));
    Control& close = p.ui[ctl::CloseBearingsPanel].Show(taken && sar && !p.common.mouseParked);
    PlaceLeftOf(close, leftOfPanels(column + kInset + close.Width(),
                                    {ctl::ManagerPanel, ctl::SettingsPanel, ctl::AisWatchPanel, ctl::TutorialPanel}));
    close.SetTop(p.ui[ctl::SettingsPanel].Visible() ? kTopBesideSettings : kTop);
}

void PlaceRightPanels(Program& p) {
    if (const Control& logbook = p.ui[ctl::LogbookPanel]; logbook.Visible()) {  // it covers them, but for the settings
        PlaceLeftOf(p.ui[ctl::SettingsPanel], p.ui[ctl::DataBoxColumn].Left());
        PlaceLeftOf(p.ui[ctl::RightButtonFrame], logbook.Left() - common::kRightButtonGap);
        return chart::SetChartWidth(p, logbook.Left());
    }
    int edge = common::ChartRightEdge(p);
    const bool stackTaken = IsFullScreen(p) && !p.navigation.gpsSetupOpen && StackWidePanels(p, edge);
    StackAisWatchOrTutorial(p, edge, stackTaken);
    if (const Control& viewer = p.ui[ctl::PictureViewer]; viewer.Visible()) edge = viewer.Left();
    PlaceBesideStack(p, edge);

    chart::SetChartWidth(p, edge);
    Control& position = p.ui[ctl::SmallCursorPosition];
    position.SetLeft(p.ui[ctl::ChartPicture].Width() / 2 - position.Width() / 2);
}

// ---- The top strip: the tools, the buttons beside them, and the GPS check

// It has one more tool while vessels are shown.
void SizeToolStrip(Program& p) {
    constexpr int kWidth = 212, kWidthWithAis = 259, kTitleWidth = 179, kTitleWidthWithAis = 235;
    const bool withAis = p.ais.InputOn() && p.ais.showOnChart;
    p.ui[ctl::ToolStrip].SetWidth(withAis ? kWidthWithAis : kWidth);
    p.ui[ctl::ToolStripTitleText].SetWidth(withAis ? kTitleWidthWithAis : kTitleWidth);
}

// The GPS check keeps its right edge, and narrows where the buttons reach into it.
void FitGpsCheck(Program& p, int buttonsRight) {
    constexpr int kLeastWidth = 160, kModeSwitchWidth = 132;
    Control& frame = p.ui[ctl::GpsCheckFrame];
    const int width = std::clamp(frame.Right() - buttonsRight, kLeastWidth, common::kGpsCheckWidth);
    frame.SetLeft(frame.Right() - width).SetWidth(width);
    const int split = width * kModeSwitchWidth / common::kGpsCheckWidth;
    for (ControlId label : {ctl::UseDeadReckoningLabel, ctl::StopDeadReckoningLabel}) p.ui[label].SetWidth(split);
    p.ui[ctl::GpsCheckLabel].SetLeft(split).SetWidth(width - split);
}

// Shows it there unless a panel is in the way, and returns where the next one begins.
int PutInStrip(Program& p, ControlId id, int left) {
    Control& word = p.ui[id].SetLeft(left);
    return word.Show(!IsUnderPanel(p, word)).Visible() ? word.Right() : left;
}

// Where there is no room for both, the zoom buttons take the place of "Find boat".
int PutFindAndZoom(Program& p, int left) {
    Control& find = p.ui[ctl::FindBoatFrame];
    Control& zoom = p.ui[ctl::ZoomButtonFrame];
    const auto fits = [&p](Control& word, int at) { return !IsUnderPanel(p, word.SetLeft(at)); };
    const bool findFits = fits(find, left);
    const bool bothFit = findFits && fits(zoom, find.Right() - common::kZoomButtonOverlap);
    const bool zoomFits = bothFit || fits(zoom, left);
    find.Show(findFits && (bothFit || !zoomFits));
    zoom.Show(zoomFits);
    return zoomFits ? zoom.Right() : findFits ? find.Right() : left;
}

// It stays unfolded, also over a panel, as long as the pointer is on it.
int PutLogbookMenu(Program& p, int left) {
    Control& menu = p.ui[ctl::LogbookMenu];
    if (!menu.Place().contains(p.pointer.Position())) common::FoldLogbookMenu(p);
    // The route table covers the words before this one, but would leave half of it.
    const bool wanted = p.tracks.recording && !p.ui[ctl::RouteTable].Visible();
    if (wanted && !p.common.logbookMenuUnfolded) return PutInStrip(p, ctl::LogbookMenu, left);
    return menu.Show(wanted).Visible() ? left + common::kFoldedLogbookMenu.width() : left;
}

void ChainToolStrip(Program& p) {
    const int afterZoom = PutFindAndZoom(p, PutInStrip(p, ctl::ToolStrip, 0));
    const int afterMove = PutInStrip(p, ctl::MoveBoatFrame, afterZoom);
    FitGpsCheck(p,
                PutLogbookMenu(p, p.common.moveBoatButton == common::MoveBoatButton::InStrip ? afterMove : afterZoom));
}

void PutButtonsAway(Program& p) {
    p.ui.Hide({ctl::ToolStrip, ctl::MoveBoatFrame, ctl::LogbookMenu});
    if (IsFullScreen(p)) p.ui.Hide({ctl::FindBoatFrame, ctl::ZoomButtonFrame});
}

void PlaceTopStrip(Program& p) {
    SizeToolStrip(p);
    const bool taken = !IsFullScreen(p) || p.mouse.holdZoomActive ||
                       AnyVisible(p, {ctl::SettingsPanel, ctl::ModePanel, ctl::ManagerPanel, ctl::TrackReplayPanel});
    if (taken) p.ui[ctl::GpsCheckFrame].PutAside();
    // What is wrong with the GPS shows even while nobody is there.
    if (taken || p.common.mouseParked || p.ui[ctl::LogbookPanel].Visible()) return PutButtonsAway(p);
    const bool gpsChecked = p.ui[ctl::GpsCheckFrame].BringBack().Visible();
    if (p.common.screenWidth > kNarrowScreen || !gpsChecked) return ChainToolStrip(p);
    // There is no room for both the buttons and the GPS check.
    p.ui.Hide({ctl::FindBoatFrame, ctl::ZoomButtonFrame, ctl::MoveBoatFrame});
    FitGpsCheck(p, PutLogbookMenu(p, PutInStrip(p, ctl::ToolStrip, 0)));
}

// ---- The bottom row: the autopilot's STOP, north arrow, prediction panel and warnings

void PlaceBottomRow(Program& p) {
    // While the function-key bar has the row, the warnings stand on it, right of the mouse help and the collision
    // alarm.
    const bool onBar = p.ui[ctl::FunctionKeyBar].Visible();
    const int top = common::BottomRowTop(p) - (onBar ? common::kBottomRowHeight : 0);
    const int least = onBar ? kCornerWindowWidth : 0;
    int x = common::kBottomRowLeft;
    // STOP stands first: nothing that comes up may push it from under a hand that reaches for it.
    Control& stop = p.ui[ctl::AutopilotStopPanel].Show(p.routes.autopilotOn);
    if (stop.Visible()) x = stop.Move(std::max(x, least), top).Right();
    if (Control& north = p.ui[ctl::NorthIndicator]; north.Visible()) x += north.SetLeft(x - 1).Width();

    Control& prediction = p.ui[ctl::TidePredictionPanel];
    if (prediction.Visible()) {
        common::ShowNoStationsNoticeIfDue(p);
        x = prediction.SetLeft(x).Right();
    }
    const bool littleRoom = prediction.Visible() || !IsFullScreen(p) || p.common.screenWidth <= kNarrowScreen;
    for (const ControlId id : {ctl::AlarmZonePanel, ctl::OffCoursePanel}) {
        Control& warning = p.ui[id].SetWidth(littleRoom ? kNarrowWarningWidth : kWarningWidth);
        if (warning.Visible()) x = warning.Move(std::max(x, least), top).Right();
    }
}

// They open the function-key bar. The left one also calls "man overboard", and so stays in reach.
void ShowCornerHotSpots(Program& p) {
    const common::State& screen = p.common;
    const bool cleared = screen.mouseParked || AnyVisible(p, {ctl::ModePanel, ctl::LogbookPanel});
    const bool sar = p.shell.searchAndRescueOn;
    p.ui[ctl::LeftCornerHotSpot].Show(IsFullScreen(p) && !(sar && cleared));

    Control& right = p.ui[ctl::RightCornerHotSpot];
    const bool standsAlone = screen.fullChart && !screen.showMousePanel && !p.instruments.showVmg;
    right.SetLeft(p.ui[ctl::DataBoxColumn].Left() - right.Width() +
                  (screen.fullChart ? common::kCursorPanelInset : -1));
    right.Show(IsFullScreen(p) && !sar && !cleared && !standsAlone && !p.mouse.holdZoomActive);
}

}  // namespace

void SettleLayout(Program& p) {
    if (p.shell.starting) return;
    PlaceRightPanels(p);
    PlaceLayerBar(p);
    PlaceBearings(p);
    PlaceTopStrip(p);
    PlaceBottomRow(p);
    ShowCornerHotSpots(p);
    common::PlaceColumnFoot(p);
    if (p.pointer.Held() == MouseButton::None) instruments::KeepWindInstrumentClear(p);
}

}  // namespace zarvo::scene
