#include <algorithm>

#include "program/ais/ais.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/help/help.h"
#include "program/instruments/instruments.h"
#include "program/menu/actions/actions.h"
#include "program/menu/actions/steps.h"
#include "program/menu/panel/menu_panel.h"
#include "program/panels/panels.h"
#include "program/program.h"
#include "program/tracks/tracks.h"

namespace zarvo::menu {
namespace {

constexpr QPoint kPointerInReplayPanel{100, 140};
constexpr int kRightButtonAside = 100;  // beyond the screen's right edge
constexpr int kPointerTopInSettings = 200;

void StartOrStopRecording(Program& p) {
    DoCommand(p, Command::ToggleRecording);
    RenewMenu(p);
}

void FindTracks(Program& p) {
    OpenManager(p, marks::ManagerTab::Tracks);
    PutCloseBearingsBesideManager(p);
    tracks::ListTracks(p);
}

void CloseOldTrack(Program& p) {
    p.tracks.showOldTrack = false;
    p.tracks.oldTrackLoaded = false;
    p.ui[ctl::TrackReplayPanel].Hide();
    chart::RedrawInFull(p);
    BuildMenu(p);
}

void ShowReplayPanel(Program& p) {
    Control& panel = p.ui[ctl::TrackReplayPanel];
    p.ui[ctl::ReplayStartButton].Enable();
    p.ui[ctl::ReplayExitButton].Enable();
    p.ui[ctl::ReplayPauseButton].Enable(false).SetWidth(p.ui[ctl::ReplayStartButton].Width());
    p.ui[ctl::ReplayBackButton].Hide();
    p.ui.Hide({ctl::ReplayTime, ctl::ReplaySpeed, ctl::ReplayWind});

    p.ui[ctl::ModeBadgeText].SetCaption("Replay");
    p.ui[ctl::ModeBadge].SetBack(panel.Back()).Show().Raise();
    tracks::RaiseReplayPanel(p);
    common::SetPointerShape(p, common::kHandBlack);
    chart::PutMagnifierAside(p);
    p.pointer.MoveTo(panel.Place().topLeft() + kPointerInReplayPanel);
}

// The replay begins at the second point, or at the only one.
void ShowReplayStart(Program& p) {
    const int point = std::min({2, p.tracks.oldTrackPointCount, int(p.tracks.oldTrackPoints.size()) - 1});
    if (point < 1) return;
    const Position start = p.tracks.oldTrackPoints[point].Place();
    chart::CentreChart(p, start);
    common::WaitSeconds(p, common::kMomentSeconds);
    tracks::RingReplayPlace(p, start);
}

// Returns when the replay is started or its panel closed.
void ReplayOldTrack(Program& p) {
    if (PutTutorialAside(p)) common::ArrangeRightPanels(p);
    p.ui[ctl::MenuHelpLine].SetCaption("");
    instruments::ShowDataBoxes(p);
    common::WaitSeconds(p, common::kMomentSeconds);
    if (!p.tracks.oldTrackLoaded) return;

    if (p.ui[ctl::AisWatchPanel].Visible()) ais::CloseAisWatchPanel(p);
    ShowReplayPanel(p);
    p.tracks.replayRunning = true;
    ShowReplayStart(p);
    if (Control& right = p.ui[ctl::RightButtonFrame]; right.Visible())
        right.SetLeft(p.common.screenWidth + kRightButtonAside);
    p.waiter.Until([&p] { return !p.tracks.replayRunning; });
}

void CreateTrackRoute(Program& p) { OpenFileList(p, FileListKind::RouteFromTrack); }

void DeleteLogFiles(Program& p) { OpenFileList(p, FileListKind::DeleteLogFiles); }

void ShowLogBooks(Program& p) {
    tracks::ListTrackAndLogFiles(p);
    common::SetPointerShape(p, common::kHandBlack);
    OpenFileList(p, FileListKind::Logbooks);
}

void LogSettings(Program& p) {
    OpenSettingsOn(p, settings::Tab::Track);
    EnterSettings(p, kPointerTopInSettings);
}

void ShowActiveLogbook(Program& p) {
    if (p.ui[ctl::AisWatchPanel].Visible()) ais::CloseAisWatchPanel(p);
    panels::CloseViewer(p);
    p.tracks.activeLogShown = true;
    p.ui[ctl::LogIntervalFrame].Show();
    p.tracks.shownLogIndex = p.tracks.lastLogIndex + 1;
    if (p.tracks.recording) tracks::ShowLogBook(p, {});
}

void StopRecording(Program& p) {
    DoCommand(p, Command::ToggleRecording);
    chart::DrawTheChart(p);
}

void Unfold(Program& p) {
    common::UnfoldLogbookMenu(p);
    help::ShowDefaultMouseHelp(p);
    common::SetPointerShape(p, common::kHandWhite);
}

constexpr std::pair<ControlId, void (*)(Program&)> kLogbookMenu[] = {
    {ctl::LogbookMenuTitle, Unfold},
    {ctl::ShowLogbookLabel, ShowActiveLogbook},
    {ctl::MakeLogEntryLabel, tracks::OpenManualEntry},
    {ctl::StopLoggingLabel, StopRecording},
};

constexpr Action kButtons[] = {
    StartOrStopRecording, Do<Command::ToggleOwnTrack>,
    FindTracks,           CloseOldTrack,
    ReplayOldTrack,       CreateTrackRoute,
    DeleteLogFiles,       ShowLogBooks,
    LogSettings,          BuildMenu,
};

}  // namespace

MenuActions LogActions() { return {.buttons = kButtons, .ending = NudgePointer}; }

void ConnectLogbookMenu(Program& p) {
    for (const auto& row : kLogbookMenu) p.ui[row.first].OnMouseUp(common::AnyMouse([&p, &row] { row.second(p); }));
}

}  // namespace zarvo::menu
