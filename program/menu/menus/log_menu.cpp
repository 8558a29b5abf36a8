
#include "program/ais/ais.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/menu/menus/menus.h"
#include "program/menu/menus/steps.h"
#include "program/menu/panel/menu_panel.h"
#include "program/panels/panels.h"
#include "program/program.h"
#include "program/tracks/tracks.h"

namespace zarvo::menu {
namespace {

constexpr QPoint kPointerInReplayPanel{100, 140};
constexpr int kPointerTopInSettings = 200;

void StartOrStopRecording(Program& p) {
    DoCommand(p, Command::ToggleRecording);
    RenewMenu(p);
}

void FindTracks(Program& p) {
    OpenManager(p, marks::ManagerTab::Tracks);
    tracks::ListTracks(p);
}

void CloseOldTrack(Program& p) {
    p.tracks.showOldTrack = false;
    p.ui[ctl::TrackReplayPanel].Hide();
    chart::RedrawInFull(p);
    BuildMenu(p);
}

void ShowReplayPanel(Program& p) {
    Control& panel = p.ui[ctl::TrackReplayPanel];
    p.ui[ctl::ReplayStartButton].Enable();
    p.ui[ctl::ReplayPauseButton].Enable(false).SetWidth(p.ui[ctl::ReplayStartButton].Width());
    p.ui[ctl::ReplayBackButton].Hide();
    p.ui.Hide({ctl::ReplayTime, ctl::ReplaySpeed, ctl::ReplayWind});

    p.ui[ctl::ModeBadgeText].SetCaption("Replay");
    p.ui[ctl::ModeBadge].SetBack(panel.Back()).Show().Raise();
    tracks::RaiseReplayPanel(p);
    chart::PutMagnifierAside(p);
    p.pointer.MoveTo(panel.Place().topLeft() + kPointerInReplayPanel);
}

// The replay begins at the second point, or at the only one.
void ShowReplayStart(Program& p) {
    const auto& points = p.tracks.oldTrackPoints;
    if (points.empty()) return;
    const Position start = points[points.size() > 1 ? 1 : 0].Place();
    chart::CentreChart(p, start);
    tracks::RingReplayPlace(p, start);
}

// Returns when the replay is started or its panel closed.
void ReplayOldTrack(Program& p) {
    PutTutorialAside(p);
    p.ui[ctl::MenuHelpLine].SetCaption("");
    instruments::ShowDataBoxes(p);
    if (!p.tracks.showOldTrack) return;

    if (p.ui[ctl::AisWatchPanel].Visible()) ais::CloseAisWatchPanel(p);
    ShowReplayPanel(p);
    p.tracks.replayRunning = true;
    ShowReplayStart(p);
    p.waiter.Until([&p] { return !p.tracks.replayRunning; });
}

void CreateTrackRoute(Program& p) { OpenFileList(p, FileListKind::RouteFromTrack); }

void DeleteLogFiles(Program& p) { OpenFileList(p, FileListKind::DeleteLogFiles); }

void ShowLogBooks(Program& p) {
    tracks::ListTrackAndLogFiles(p);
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
    p.tracks.shownLogIndex = p.tracks.lastLogIndex + 1;
    if (p.tracks.recording) tracks::ShowLogBook(p, {});
}

void StopRecording(Program& p) {
    DoCommand(p, Command::ToggleRecording);
    chart::DrawTheChart(p);
}

void Unfold(Program& p) {
    common::UnfoldLogbookMenu(p);
    common::SetPointerShape(p, common::kHandWhite);
}

constexpr std::pair<ControlId, void (*)(Program&)> kLogbookMenu[] = {
    {ctl::LogbookMenuTitle, Unfold},
    {ctl::ShowLogbookLabel, ShowActiveLogbook},
    {ctl::MakeLogEntryLabel, tracks::OpenManualEntry},
    {ctl::StopLoggingLabel, StopRecording},
};

}  // namespace

Menu LogMenu(const MenuFacts& f) {
    return {.title = tr("Log Menu"),
            .buttons = {{.caption = f.tracking ? tr("&Stop Track / Log") : tr("&Start Track / Log"),
                         .help = f.tracking ? tr("Stop tracking this voyage") : tr("Start tracking this voyage"),
                         .action = StartOrStopRecording},
                        {.caption = f.trackShown ? tr("Hide &Track") : tr("Show &Track"),
                         .help = f.trackShown ? tr("Hide the track while still keep tracking")
                                              : tr("Show the track on the chart"),
                         .letters = {'B', 'T'},
                         .action = Do<Command::ToggleOwnTrack>,
                         .offer = When(f.tracking)},
                        {.caption = tr("Find Tracks"),
                         .help = tr("Load a track from another date"),
                         .letters = f.tracking ? Letters{'L', 'A'} : Letters{},
                         .action = FindTracks,
                         .command = Command::FindTracks},
                        {.caption = tr("Close &Old Track"),
                         .help = tr("Close the old track"),
                         .letters = {'H', 'L'},
                         .action = CloseOldTrack,
                         .offer = When(f.oldTrackShown)},
                        {.caption = tr("&Replay Old Track"),
                         .letters = {'E', 'O'},
                         .action = ReplayOldTrack,
                         .offer = ByLetterWhen(f.oldTrackShown),
                         .command = Command::ReplayOldTrack},
                        {.caption = tr("&Create Track Route"),
                         .letters = {'P', 'R'},
                         .action = CreateTrackRoute,
                         .offer = ByLetterWhen(f.oldTrackShown)},
                        {.caption = tr("&Delete Log Files"),
                         .letters = {'R', 'C'},
                         .action = DeleteLogFiles,
                         .offer = Offer::ByLetter},
                        {.caption = tr("Show Log &Books"),
                         .help = tr("Open a saved LogBook"),
                         .letters = {'F', 'D'},
                         .action = ShowLogBooks,
                         .command = Command::ShowLogBooks},
                        {.caption = tr("Log Sett&ings"),
                         .help = tr("Change track settings"),
                         .letters = {'I', 'I'},
                         .action = LogSettings}},
            .ending = NudgePointer};
}

void ConnectLogbookMenu(Program& p) {
    for (const auto& row : kLogbookMenu) p.ui[row.first].OnMouseUp(common::AnyMouse([&p, &row] { row.second(p); }));
}

}  // namespace zarvo::menu
