// The logbook panel: eleven lists that act as one table, the details of the chosen row, and the
// copies of a stored logbook.
#include <QLocale>
#include <algorithm>

#include "platform/core/files.h"
#include "platform/core/paths.h"
#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/panels/panels.h"
#include "program/tracks/internal.h"
#include "program/tracks/logbook/texts.h"

namespace zarvo::tracks {
namespace {

constexpr int kNarrowScreen = 1050;  // below this the panel covers the data boxes

struct Column {
    ControlId list;
    int width;  // up to the next column, which covers the rest of this list with its scroll bar
    std::optional<ControlId> heading = {};
};
constexpr std::array<Column, kLogFieldCount> kColumns{{
    {ctl::LogNumbers, 34, ctl::LogNumberHeading},
    {ctl::LogTimes, 64, ctl::LogTimeHeading},
    {ctl::LogLatitudes, 82, ctl::LogLatHeading},
    {ctl::LogLongitudes, 92, ctl::LogLonHeading},
    {ctl::LogCourses, 42, ctl::LogCogHeading},
    {ctl::LogSpeeds, 40, ctl::LogSogHeading},
    {ctl::LogWindDirections, 50, ctl::LogWindHeading},
    {ctl::LogWindSpeeds, 40},
    {ctl::LogLegDistances, 42, ctl::LogDistanceHeading},
    {ctl::LogTotalDistances, 42},
    {ctl::LogRemarks, 0, ctl::LogRemarkHeading},
}};
constexpr int kTableMargin = 6;
constexpr int kCoveredWidth = 40;
constexpr int kHeadingIndent = 4;

// Stored logbooks show their times as the desktop does.
bool DesktopHasTwelveHours() { return QLocale::system().timeFormat().contains("AP", Qt::CaseInsensitive); }

std::span<const LogbookRecord> ShownEntries(const State& tracks) {
    if (tracks.activeLogShown)
        return std::span(tracks.logRecords).subspan(1, std::min(tracks.logEntryCount, kLogCapacity));
    return std::span(tracks.shownLogRecords).subspan(tracks.shownLogRecords.empty() ? 0 : 1);
}

// The first entry tells the unit of the wind, for the setting may have changed since.
LogStyle StyleOf(const Program& p) {
    const auto entries = ShownEntries(p.tracks);
    return {.twelveHours = p.tracks.activeLogShown ? p.settings.use12HourClock : DesktopHasTwelveHours(),
            .windInMs = !entries.empty() && entries.front().WindInMs,
            .marksTrue = p.settings.bearingsAreMagnetic};
}

LogRow RowOf(const Program& p, int row) {
    const LogbookRecord& entry = ShownEntries(p.tracks)[row];
    return (p.tracks.activeLogShown ? ActiveRow : StoredRow)(row + 1, entry, StyleOf(p));
}

// Adds the rows that the lists lack.
void FillRows(Program& p) {
    for (int row = p.ui[ctl::LogNumbers].Count(); row < std::ssize(ShownEntries(p.tracks)); ++row) {
        LogRow cells = RowOf(p, row);
        cells[kRemarkField] = cells[kRemarkField].trimmed();
        for (int field = 0; field < kLogFieldCount; ++field) p.ui[kColumns[field].list].Add(cells[field]);
    }
}

void ScrollAllLike(Program& p, const Control& list) {
    const int top = list.TopRow();
    for (const Column& column : kColumns) p.ui[column.list].SetTopRow(top);
}

void ChooseInAllColumns(Program& p, int row) {
    for (const Column& column : kColumns) p.ui[column.list].Quietly()->SetIndex(row);
}

// False for a row that does not exist.
bool ShowRow(Program& p, int row) {
    const auto entries = ShownEntries(p.tracks);
    if (row < 0 || row >= std::ssize(entries)) return false;
    ChooseInAllColumns(p, row);
    const LogDetails details = DetailsOf(RowOf(p, row), entries[row].EntryTime, StyleOf(p).windInMs);
    p.ui[ctl::LogEntryValue].SetCaption(details.entry);
    p.ui[ctl::LogPositionValue].SetCaption(details.position);
    p.ui[ctl::LogMotionValue].SetCaption(details.motion);
    p.ui[ctl::LogWindValue].SetCaption(details.wind);
    p.ui[ctl::LogDistanceValue].SetCaption(details.distances);
    return true;
}

void PickRow(Program& p, const Control& list) {
    const int row = list.Index();
    if (row < 0) return;
    if (const auto typed = RowOfTypedRemark(p); typed && (row == *typed || !SettleRemark(p)))
        return ChooseInAllColumns(p, *typed);
    SelectLogRow(p, row);
    ScrollAllLike(p, list);
    if (!p.ui[ctl::RemarkText].Text().isEmpty()) p.ui[ctl::SaveRemarkButton].Enable();
}

void PlacePanel(Program& p) {
    const common::State& screen = p.common;
    Control& panel = p.ui[ctl::LogbookPanel];
    const bool overBoxes = screen.screenWidth < kNarrowScreen || screen.fullChart;
    panel.Move((overBoxes ? screen.screenWidth : p.ui[ctl::DataBoxColumn].Left()) - panel.Width(), 0);
    panel.SetHeight(screen.screenHeight + common::kTitleStripHeight).Show();
    chart::FindBoat(p);
}

void LayOutColumns(Program& p) {
    const bool wind = p.navigation.windReceived || std::ranges::any_of(ShownEntries(p.tracks), HasWind);
    const int right = p.ui[ctl::LogbookPanel].Width() - kTableMargin;
    int left = kTableMargin;
    for (int field = 0; field < kLogFieldCount; ++field) {
        const Column& column = kColumns[field];
        const bool shown = wind || (field != kWindDirectionField && field != kWindSpeedField);
        const int width = field == kRemarkField ? right - left : column.width + kCoveredWidth;
        p.ui[column.list].Clear().SetLeft(left).SetWidth(width).Show(shown).Raise();
        if (column.heading) p.ui[*column.heading].SetLeft(left + kHeadingIndent).Show(shown);
        if (shown) left += column.width;
    }
    p.ui.Show({ctl::LogWindCaption, ctl::LogWindValue}, wind);
}

void SetButtons(Program& p) {
    const State& tracks = p.tracks;
    const bool active = tracks.activeLogShown;
    const int lastStored = tracks.lastLogIndex - (tracks.recording ? 1 : 0);
    p.ui.Show({ctl::NewLogEntryButton, ctl::LogIntervalFrame}, active);
    p.ui.Show({ctl::PrintLogbookButton, ctl::ExportLogbookButton}, !active);
    p.ui[ctl::PreviousLogbookButton].Enable(active ? tracks.lastLogIndex >= 0 : tracks.shownLogIndex > 0);
    p.ui[ctl::NextLogbookButton].Enable(!active && (tracks.recording || tracks.shownLogIndex < lastStored));
}

void ReadStoredLogbook(Program& p) {
    State& tracks = p.tracks;
    tracks.shownLogRecords = Voyages(p).ReadLogbook(tracks.shownLogName);
    const QDateTime first = tracks.shownLogRecords.empty() ? QDateTime() : tracks.shownLogRecords.front().EntryTime;
    tracks.shownLogRecords.emplace(tracks.shownLogRecords.begin());
    p.ui[ctl::LogbookTitle].SetCaption(StoredLogbookTitle(tracks.shownLogName, first));
}

// Other programs read it: all in code page 1252, or all in UTF-8 behind the mark that tells them so.
QByteArray CsvFile(const QStringList& lines) {
    QString text;
    for (const QString& line : lines) text += line + "\r\n";
    const QByteArray bytes = text::Encode(text);
    return text::Decode(bytes) == text ? bytes : "\xEF\xBB\xBF" + text.toUtf8();
}

// One that can't be read counts as empty, and no recording leaves such a logbook.
bool RequireEntries(Program& p) {
    if (!ShownEntries(p.tracks).empty()) return true;
    common::TellNotRead(p, {p.tracks.shownLogName + kLogExtension});
    return false;
}

// Somebody may have gone on writing there.
bool MayReplaceCsv(Program& p, const QString& path, const QByteArray& copy) {
    return !files::Exists(path) || files::Read(path) == copy ||
           common::Ask(p, tr("Replace the file '%1'?").arg(paths::FileNameOf(path)),
                       tr("What was written there in another program will be lost."));
}

void BringPanelForward(Program& p) {
    p.ui[ctl::LogbookPanel].Raise();
    p.ui[ctl::TidePredictionPanel].Hide();
    p.ui[ctl::FunctionKeyBar].Hide();
}

}  // namespace

void ShowLogBook(Program& p, const QString& name) {
    if (SettleRemark(p)) FillLogbook(p, name);
}

void FillLogbook(Program& p, const QString& name) {
    State& tracks = p.tracks;
    const bool active = name.isEmpty() || !files::Exists(Voyages(p).logFolder + name);
    tracks.activeLogShown = active;
    tracks.shownLogName = paths::StemOf(active ? tracks.logFile : name);

    common::PutMouseHelpAside(p);
    chart::PutMagnifierAside(p);
    instruments::ShowDataBoxes(p);
    panels::CloseViewer(p);
    if (!p.ui[ctl::LogbookPanel].Visible()) PlacePanel(p);
    SetButtons(p);
    if (active)
        p.ui[ctl::LogbookTitle].ResetCaption();
    else
        ReadStoredLogbook(p);
    LayOutColumns(p);
    FillRows(p);
    BringPanelForward(p);
    SelectLogRow(p, active ? p.ui[ctl::LogNumbers].Count() - 1 : 0);
}

void ExportShownLogbook(Program& p) {
    if (!SettleRemark(p) || !RequireEntries(p)) return;
    const QString folder = Voyages(p).logFolder + "CSV";
    const QString stem = p.tracks.shownLogName;
    const QString path = folder + '\\' + stem + ".txt";
    const QByteArray copy = CsvFile(CsvCopy(ShownEntries(p.tracks), StyleOf(p)));
    if (!MayReplaceCsv(p, path, copy)) return;
    if (files::MakeFolder(folder) && files::Save(path, copy)) {
        common::Tell(p, tr("The CSV file is here: \r\n") + paths::Resolve(folder),
                     tr("The file name is: %1.txt").arg(stem.toUpper()));
    } else {
        common::Tell(p, tr("The CSV file could not be saved."));
    }
    if (!p.common.fullChart) instruments::ShowDataBoxes(p);
}

void PrintShownLogbook(Program& p) {
    if (!SettleRemark(p) || !RequireEntries(p)) return;
    panels::PrintLogbook(p, PrintedRows(ShownEntries(p.tracks), StyleOf(p)),
                         QString(p.ui[ctl::LogbookTitle].Caption()));
}

void ShowNewLogEntry(Program& p) {
    const Control& numbers = p.ui[ctl::LogNumbers];
    if (!p.ui[ctl::LogbookPanel].Visible() || !p.tracks.activeLogShown) return;
    if (p.tracks.logEntryCount == 1) return FillLogbook(p, {});
    // The selection stays with an entry whose remark is being typed.
    const bool follows =
        numbers.Index() == numbers.Count() - 1 && !p.ui[ctl::RemarkText].HasFocus() && !RowOfTypedRemark(p);
    FillRows(p);
    if (follows) SelectLogRow(p, numbers.Count() - 1);
}

void SelectLogRow(Program& p, int row) {
    const bool exists = ShowRow(p, row);
    ShowRemark(p, exists ? row : -1, exists ? ShownEntries(p.tracks)[row].Remark.trimmed() : QString());
}

void ConnectLogbookTable(Program& p) {
    for (Control* list : p.ui.Elements(ctl::LogColumns)) {
        common::FocusOnHover(*list);
        list->OnClick([&p, list] { PickRow(p, *list); });
        list->OnMouseUp([&p, list](const PointerState&) { PickRow(p, *list); });
        list->OnScroll([&p, list] { ScrollAllLike(p, *list); });
    }
}

}  // namespace zarvo::tracks
