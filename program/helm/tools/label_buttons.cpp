// The labels that serve as buttons: along the top strip, in the logbook menu, and Esc.
#include "program/ais/ais.h"
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/question_stack.h"
#include "program/common/shorthands.h"
#include "program/helm/internal.h"
#include "program/help/help.h"
#include "program/instruments/instruments.h"
#include "program/menu/menu.h"
#include "program/model/shell/state.h"
#include "program/panels/panels.h"
#include "program/program.h"
#include "program/routes/routes.h"
#include "program/tracks/tracks.h"

namespace zarvo::helm {
namespace {

void OpenMouseHelp(Program& p) {
    help::ShowMouseHelpWindow(p);
    p.ui[ctl::ShowMouseHelpFrame].Hide();
}

void GoFullScreen(Program& p) {
    if (p.ui.State() == WindowState::Normal) p.ui.SetState(WindowState::FullScreen);
}

void CloseBearingTool(Program& p) {
    p.common.AllowChartClicks();
    p.instruments.ReleaseTool();
    instruments::CloseBearings(p);
}

void StopAisLog(Program& p) {
    if (p.ais.rawLogOn) ais::AskToStopAisLog(p);
}

void MoveBoat(Program& p) {
    if (!p.shell.searchAndRescueOn) menu::RunMenuAction(p, menu::action::MoveBoat);
}

void ShowActiveLogbook(Program& p) {
    if (p.ui[ctl::AisWatchPanel].Visible()) ais::CloseAisWatchPanel(p);
    panels::CloseViewer(p);
    p.tracks.activeLogShown = true;
    p.ui[ctl::LogIntervalFrame].Show();
    p.tracks.shownLogIndex = p.tracks.lastLogIndex + 1;
    if (p.tracks.recording) tracks::ShowLogBook(p, {});
}

void StopLogging(Program& p) {
    menu::DoCommand(p, menu::Command::ToggleRecording);
    chart::DrawTheChart(p);
}

void OpenLogbookMenu(Program& p) {
    common::UnfoldLogbookMenu(p);
    help::ShowDefaultMouseHelp(p);
    common::SetPointerShape(p, common::kHandWhite);
}

constexpr std::pair<ControlId, void (*)(Program&)> kLabelButtons[] = {
    {ctl::ShowMouseHelpLabel, OpenMouseHelp},
    {ctl::FullScreenLabel, GoFullScreen},
    {ctl::KeepLookoutLabel, routes::AskToStopAutopilot},
    {ctl::AutopilotAbortLabel, routes::AskToStopAutopilot},
    {ctl::CloseBearingsLabel, CloseBearingTool},
    {ctl::StopAisLogLabel, StopAisLog},
    {ctl::FindBoatLabel, chart::FindBoat},
    {ctl::MoveBoatLabel, MoveBoat},
    {ctl::ShowLogbookLabel, ShowActiveLogbook},
    {ctl::MakeLogEntryLabel, tracks::OpenManualEntry},
    {ctl::StopLoggingLabel, StopLogging},
    {ctl::LogbookMenuTitle, OpenLogbookMenu},
};

void PointerOnEscape(Program& p) {
    p.ui[ctl::EscapeLabel].SetBack(colours::kYellow).SetFore(colours::kBlack);
    common::RestDataBoxSetName(p);
    common::RestLabels(p, {ctl::UseDeadReckoningLabel, ctl::StopDeadReckoningLabel});
    if (common::IsPopupShown(p)) return;
    common::MakeWayForPanel(p);
    p.ui[ctl::PointerParkArea].Hide();
    help::ShowMouseHelp(p, "Escape",
                        {"Klikk her eller press Esc-knappen på tastauret om du har problemer.\r\n\r\n"
                         "Zarvo returnerer til standard oppsett",
                         "Click or press the Esc-key on the keyboard if you have a problem\r\n\r\n"
                         "Zarvo returns to standard mode"});
    common::SetPointerShape(p, common::kHandBlack);
}

void PointerOnTitleStrip(Program& p) {
    common::NoteActivity(p);
    p.chart.PauseMagnifier();
    if (p.ui[ctl::LogbookMenu].Visible() && p.ui[ctl::LogbookMenuTitle].Back() != colours::kBlack) {
        common::WhiteOnBlack(p.ui[ctl::LogbookMenuTitle]);
        p.ui[ctl::LogbookMenu].SetWidth(common::kFoldedLogbookMenu.width());
    }
    common::WhiteOnBlack(p.ui[ctl::MoveBoatLabel]);
}

}  // namespace

void ConnectLabelButtons(Program& p) {
    for (const auto& row : kLabelButtons) p.ui[row.first].OnMouseUp(common::AnyMouse([&p, &row] { row.second(p); }));
    p.ui[ctl::FileListTitle].OnMouseUp(common::RightButton([&p] { instruments::ShowDataBoxes(p); }));
    p.ui[ctl::TitleStripText].OnHover([&p] { PointerOnTitleStrip(p); });

    p.ui[ctl::EscapeLabel].OnHover([&p] { PointerOnEscape(p); });
    p.ui[ctl::EscapeLabel].OnMouseDown(common::AnyMouse([&p] {
        if (p.shell.inputReady && !common::IsUnread(p)) EscapeAll(p);
    }));
    p.ui.OnHover([&p](Control& under) {
        if (under.Id() != ctl::EscapeLabel) p.ui[ctl::EscapeLabel].ResetBack().ResetFore();
    });
}

}  // namespace zarvo::helm
