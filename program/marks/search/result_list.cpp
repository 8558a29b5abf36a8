// The commands on the search's result list: centre on, go to, edit and delete.
#include "program/chart/chart.h"
#include "program/common/shorthands.h"
#include "program/marks/internal.h"
#include "program/marks/search/search_panel.h"
#include "program/marks/store/mark_store.h"
#include "program/program.h"

namespace zarvo::marks {
namespace {

constexpr double kCloseRange = 0.5;  // nautical miles

// Makes the one selected entry's mark the current one and gives its position. `verb` ends the
// notices for no entry and for several. A mark that is `kept` stays in sight when the manager closes.
std::optional<Position> PickSelectedMark(Program& p, const QString& verb, bool kept = true) {
    const std::vector<int> rows = p.ui[ctl::SearchResultList].SelectedRows();
    if (rows.empty()) {
        common::Tell(p, tr("You must select a Waypoint to %1").arg(verb));
    } else if (rows.size() > 1) {
        common::Tell(p, tr("You must select only one Waypoint to %1.").arg(verb));
    } else if (const int index = MarkOfResultRow(p, rows[0])) {
        p.marks.currentMark = index;
        if (kept) ShowMarkType(p, p.marks.markRecords[index].Type, true);
        return p.marks.markRecords[index].Place();
    }
    return std::nullopt;
}

void CentreOnMark(Program& p, bool kept = true) {
    const auto place = PickSelectedMark(p, tr("center on"), kept);
    if (!place) return;
    RevealMarks(p);
    p.chart.InvalidatePicture();
    p.chart.chartRange = kCloseRange;
    chart::CentreChart(p, *place);
}

void GoToMark(Program& p) {
    if (!PickSelectedMark(p, tr("go to"))) return;
    GoToCurrentMark(p);
}

void EditMark(Program& p) {
    if (!SettleMarkPanel(p)) return;
    const auto place = PickSelectedMark(p, tr("edit"));
    if (!place) return;
    const int index = p.marks.currentMark;
    chart::CentreChart(p, *place);
    p.marks.currentMark = index;
    OpenMarkPanel(p);
}

bool AskToDelete(Program& p, const QStringList& names) {
    const QString sure = tr("Are you sure? The Waypoint files will be lost forever!");
    if (names.size() == 1) {
        return common::Ask(p, tr("Do you want to delete \n%1?").arg(names[0]), sure);
    }
    return common::Ask(p, tr("Do you want to delete these Waypoint files?"), common::WithNames(names, sure));
}

void DeleteSelectedMarks(Program& p) {
    if (!SettleMarkPanel(p)) return;
    chart::DrawTheChart(p);
    const std::vector<int> rows = p.ui[ctl::SearchResultList].SelectedRows();
    if (rows.empty()) {
        common::Tell(p, tr("You must select at least one Waypoint file to delete"));
        return;
    }
    std::vector<MarkRecord> chosen;
    QStringList names;
    for (int row : rows) {
        names += p.ui[ctl::SearchResultList].Item(row).trimmed();
        if (const int index = MarkOfResultRow(p, row)) chosen.push_back(p.marks.markRecords[index]);
    }
    if (!AskToDelete(p, names)) return chart::DrawTheChart(p);

    QStringList kept;
    for (const MarkRecord& mark : chosen) {
        if (!DeleteStoredMark(p, mark)) kept += mark.Name;
    }
    ReloadMarks(p);
    if (p.marks.waypointSearchActive) Search(p);
    if (!kept.isEmpty()) common::TellNotDeleted(p, kept);
    common::Tell(p, tr("%1 Waypoint files deleted.").arg(qsizetype(chosen.size()) - kept.size()));
    chart::RedrawInFull(p);
}

}  // namespace

void ConnectResultList(Program& p) {
    p.ui[ctl::CentreOnMarkButton].OnClick([&p] { CentreOnMark(p); });
    p.ui[ctl::GoToMarkButton].OnClick([&p] { GoToMark(p); });
    p.ui[ctl::EditMarkButton].OnClick([&p] { EditMark(p); });
    p.ui[ctl::DeleteMarksButton].OnClick([&p] { DeleteSelectedMarks(p); });
    p.ui[ctl::SearchResultList].OnClick([&p] {
        const bool clicked = p.pointer.Held() != MouseButton::None;  // the arrows pass many
        if (p.ui[ctl::SearchResultList].SelectedRows().size() == 1) CentreOnMark(p, clicked);
    });
}

}  // namespace zarvo::marks
