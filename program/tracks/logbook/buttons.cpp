// The buttons of the logbook panel, and the panel of the manual entry.
#include "program/chart/chart.h"
#include "program/common/questions/message_panel.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/model/common/text_checks.h"
#include "program/tracks/internal.h"

namespace zarvo::tracks {
namespace {

constexpr int kPointerBesideOk = 4;

void OfferCsvExport(Program& p) {
    if (common::Ask(p, tr("Do you want to export this log book as a CSV file?"))) {
        ExportShownLogbook(p);
    }
}

// The logbook being written comes after the stored ones.
void StepLogbook(Program& p, int step) {
    if (!SettleRemark(p)) return;
    State& tracks = p.tracks;
    ListTrackAndLogFiles(p);
    const int stored = int(tracks.logFileNames.size()) - (tracks.recording ? 1 : 0);
    const int wanted = (tracks.activeLogShown ? stored : std::min(tracks.shownLogIndex, stored)) + step;
    if (wanted >= 0 && wanted < std::ssize(tracks.logFileNames)) {
        tracks.shownLogIndex = wanted < stored ? wanted : tracks.lastLogIndex + 1;
        ShowLogBook(p, wanted < stored ? QString(tracks.logFileNames[wanted]) : QString());
    }
    EndTyping(p);
}

void ChooseFromList(Program& p) {
    if (!SettleRemark(p)) return;
    EndTyping(p);
    chart::DrawTheChart(p);
    instruments::HideDataBoxes(p);
    p.upstairs.DoCommand(p, menu::Command::ShowLogBooks);
}

void CloseLogbook(Program& p) {
    if (SettleRemark(p)) HideLogbook(p);
}

void CancelManualEntry(Program& p) {
    p.ui[ctl::ManualLogEntry].Hide();
    EndTyping(p);
}

void RecordManualEntry(Program& p) {
    const QString windSpeed = p.ui[ctl::ManualWindSpeed].Text().trimmed();
    const float knots = float(common::TypedNumber(windSpeed));
    const bool isNumber = knots > 0 || windSpeed.startsWith('0');  // "F5" is no calm
    RecordStep(p, ManualEntry{TypedText(p, ctl::ManualLogText), p.ui[ctl::ManualWindDirection].Text(),
                              isNumber ? knots : kNoWindSpeed});
    p.ui[ctl::ManualLogEntry].Hide();
}

void MakeManualEntry(Program& p) {
    State& tracks = p.tracks;
    RecordManualEntry(p);
    tracks.activeLogShown = true;
    tracks.shownLogIndex = tracks.lastLogIndex + 1;
    if (p.ui[ctl::LogbookPanel].Visible()) ShowLogBook(p, {});
    chart::DrawTheChart(p);
    p.ui[ctl::SaveRemarkButton].Enable();
    if (tracks.logEntryCount > kLogCapacity) common::ShowMessage(p, LogbookNotSavedText());
}

}  // namespace

bool IsEntryBegun(const Program& p) {
    return p.ui[ctl::ManualLogEntry].Visible() && !TypedText(p, ctl::ManualLogText).trimmed().isEmpty();
}

void LogTypedEntry(Program& p) {
    if (IsEntryBegun(p)) RecordManualEntry(p);
    p.ui[ctl::ManualLogEntry].Hide();
}

void HideLogbook(Program& p) {
    p.tracks.activeLogShown = false;
    p.ui[ctl::LogbookPanel].Hide();
    EndTyping(p);
    chart::FindBoat(p);
}

void PutLogbookAway(Program& p) {
    LogTypedEntry(p);
    if (p.ui[ctl::LogbookPanel].Visible()) HideLogbook(p);
}

void OpenManualEntry(Program& p) {
    if (!SettleRemark(p) || !p.tracks.recording) return;
    Control& panel = p.ui[ctl::ManualLogEntry];
    if (panel.Visible()) return void(p.ui[ctl::ManualLogText].SetFocus());  // what is typed there stays
    const bool wind = p.navigation.windReceived;
    p.ui.Hide({ctl::SettingsPanel, ctl::SettingsNotice});
    for (const ControlId box : {ctl::ManualLogText, ctl::ManualWindDirection, ctl::ManualWindSpeed})
        p.ui[box].SetText({});
    p.ui[ctl::ManualWindFrame].Show(!wind);
    Control& hint = p.ui[ctl::ManualLogHint].ResetCaption();
    if (wind) {
        hint.SetCaption(
            tr("Time, Position, COG, SOG, Wind Direction/ Speed and Distance sailed will be logged automatically"));
    }
    const Control& behind = p.ui[p.ui[ctl::LogbookPanel].Visible() ? ctl::LogbookPanel : ctl::ChartPicture];
    panel.Move(behind.Place().center() - QPoint(panel.Width(), panel.Height()) / 2).Show().Raise();
    // On the button, the pointer would give it the focus.
    const QRect ok = p.ui[ctl::ManualLogOkButton].ScreenPlace();
    p.pointer.MoveTo({ok.left() - kPointerBesideOk, ok.center().y()});
    p.ui[ctl::ManualLogText].Select(0).SetFocus();
}

void ConnectLogbookButtons(Program& p) {
    p.ui[ctl::PrintLogbookButton].OnClick([&p] { PrintShownLogbook(p); });
    p.ui[ctl::ExportLogbookButton].OnClick([&p] { OfferCsvExport(p); });
    p.ui[ctl::SaveRemarkButton].OnClick([&p] { SaveRemark(p); });
    p.ui[ctl::ClearRemarkButton].OnClick([&p] { DeleteRemark(p); });
    p.ui[ctl::HideLogbookButton].OnClick([&p] { CloseLogbook(p); });
    p.ui[ctl::CloseLogbookButton].OnClick([&p] { CloseLogbook(p); });
    p.ui[ctl::PreviousLogbookButton].OnClick([&p] { StepLogbook(p, -1); });
    p.ui[ctl::NextLogbookButton].OnClick([&p] { StepLogbook(p, 1); });
    p.ui[ctl::ChooseLogbookButton].OnClick([&p] { ChooseFromList(p); });
    p.ui[ctl::NewLogEntryButton].OnClick([&p] { OpenManualEntry(p); });
    p.ui[ctl::ManualLogOkButton].OnClick([&p] { MakeManualEntry(p); });
    p.ui[ctl::ManualLogCancelButton].OnClick([&p] { CancelManualEntry(p); });
    for (Control* option : p.ui.Elements(ctl::LogIntervals)) {
        option->OnClick([&p, option] { p.tracks.logIntervalMinutes = kLogIntervals.at(option->Id().index); });
    }
}

}  // namespace zarvo::tracks
