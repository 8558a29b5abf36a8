// The commands that write marks to their GPX folder and read them from there.
#include <set>

#include "platform/core/files.h"
#include "program/chart/chart.h"
#include "program/common/questions/name_box.h"
#include "program/common/shorthands.h"
#include "program/marks/internal.h"
#include "program/marks/search/search_panel.h"
#include "program/marks/store/mark_store.h"
#include "program/routes/gpx/exchange.h"
#include "program/routes/gpx/writer.h"

namespace zarvo::marks {
namespace {

bool AskToExportMarks(Program& p, bool one) {
    const QString what = one ? tr("Convert this waypoint") : tr("Convert these waypoints");
    return common::Ask(
        p, what + tr("\r\nto GPX for transfer to a GPS/plotter?"),
        tr("The file is saved in 'GpxWaypoints'.\r\nUse EasyGPS, GPSBabel or GPSU to transfer the files"));
}

QString FreeFileName(const Program& p, const QString& base) {
    for (int number = 1;; ++number) {
        QString file = base + '_' + QString::number(number) + ".GPX";
        if (!files::Exists(p.shell.gpxWaypointFolder + file)) return file;
    }
}

void ExportMarks(Program& p, const std::vector<MarkRecord>& chosen, const QString& name) {
    const QString file = FreeFileName(p, name);
    if (chosen.empty() || !routes::SaveGpx(p.shell.gpxWaypointFolder, file, routes::MarksAsGpx(chosen))) {
        common::TellNotSaved(p, file);
    } else {
        common::Tell(p, tr("GPX file saved as\r\n%1 for transfer to a GPS/plotter.").arg(file),
                     routes::WhereGpxLies(p.shell.gpxWaypointFolder));
    }
    chart::DrawTheChart(p);
}

void ExportSelectedMarks(Program& p) {
    chart::DrawTheChart(p);
    const Control& list = p.ui[ctl::SearchResultList];
    const std::vector<int> rows = list.SelectedRows();
    if (rows.empty()) {
        common::Tell(p, tr("You must select at least one Waypoint"));
        return;
    }
    std::vector<MarkRecord> chosen;
    for (const int row : rows) {
        if (const int mark = MarkOfResultRow(p, row)) chosen.push_back(p.marks.markRecords[mark]);
    }
    if (!AskToExportMarks(p, rows.size() == 1)) return;
    common::AskForName(p, {.prompt = tr("Type a new name for the GPX file, or just click OK."),
                           .proposal = tr("WpExport"),
                           .onOk = [&p, chosen](const QString& name) { ExportMarks(p, chosen, name); }});
}

}  // namespace

bool ExportWaypointGpx(const Program& p, int markIndex) {
    if (!p.marks.IsMark(markIndex)) return false;
    const MarkRecord& mark = p.marks.markRecords[markIndex];
    return routes::SaveGpx(p.shell.gpxWaypointFolder, routes::GpxFileStemOf(mark) + ".gpx",
                           routes::MarksAsGpx({&mark, 1}));
}

std::optional<common::ImportCount> ImportGpxWaypoints(Program& p, const QString& name) {
    const auto points =
        routes::LoadGpx(p, p.shell.gpxWaypointFolder, name, routes::ReadGpxWaypoints, tr(" has no waypoints."));
    if (!points || !SettleMarkPanel(p)) return std::nullopt;
    ReloadMarks(p);
    std::set<std::pair<Micro, Micro>> here;  // a phone sends its whole list each time
    for (const MarkRecord& mark : p.marks.Marks()) here.emplace(mark.Lon, mark.Lat);
    const MarkFolder folder = FolderOf(p).ListedOnce();
    routes::FreeMarkNames names([&](const QString& taken) { return folder.IsNameTaken(taken, p.marks.Marks()); });
    std::vector<MarkRecord> stored;
    for (const routes::GpxPoint& point : *points) {
        if (here.contains({point.place.lon, point.place.lat})) continue;
        const bool ended = !p.waiter.For(0);  // navigation goes on during a long import
        const MarkRecord mark = routes::MarkFromGpx(point, names);
        if (ended || !StoreNewMark(p, folder, mark)) {
            for (const MarkRecord& made : stored) (void)DeleteStoredMark(p, made);
            if (!ended) common::TellNotSaved(p, mark.Name + ".mxx");
            return std::nullopt;
        }
        stored.push_back(p.marks.markRecords.back());
    }
    p.ui[ctl::MessagePanel].Hide();
    return common::ImportCount{int(stored.size()), int(points->size()) - int(stored.size())};
}

void ConnectMarksExport(Program& p) {
    p.ui[ctl::MarksToGpxButton].OnClick([&p] { ExportSelectedMarks(p); });
}

}  // namespace zarvo::marks
