// The commands that write routes and marks to the two GPX folders and read them from there.
#include "platform/core/files.h"
#include "program/chart/chart.h"
#include "program/common/questions/escape_watch.h"
#include "program/common/shorthands.h"
#include "program/marks/store/mark_store.h"
#include "program/menu/state.h"
#include "program/routes/gpx/reader.h"
#include "program/routes/gpx/writer.h"
#include "program/routes/internal.h"
#include "program/shell/state.h"

namespace zarvo::routes {
namespace {

bool SaveIn(const QString& folder, const QString& file, const QByteArray& document) {
    return files::MakeFolder(folder) && files::Save(folder + file, document);
}

std::optional<std::vector<GpxPoint>> Load(Program& p, const QString& folder, const QString& name, const char* tag) {
    const auto document = files::Read(folder + name + ".gpx");
    auto points = document ? ReadGpxPoints(*document, tag) : std::nullopt;
    if (!points) p.MessageBox("File not found !!!");
    return points;
}

bool AskToExportMarks(Program& p, bool one) {
    const TextPair what = one ? TextPair{"Konvertere dette merket", "Convert this waypoint"}
                              : TextPair{"Konvertere disse merkene", "Convert these waypoints"};
    return common::Ask(
        p,
        what + TextPair{"\r\ntil GPX for overføring til en GPS/plotter?", "\r\nto GPX for transfer to a GPS/plotter?"},
        {"Filen blir lagret i ' GpxWaypoints'.\r\nBruk EasyGPS, GPSBabel eller GPSU for å overføre filene.",
         "The file is saved in ' GpxWaypoints'.\r\nUse EasyGPS, GPSBabel or GPSU to transfer the files"});
}

QString AskForFreeFileName(Program& p) {
    const QString proposal = p.Say({"MarkExport", "WpExport"});
    const TextPair prompt{"Gi GPX-filen et nytt navn, eller bare klikk OK.",
                          "Type a new name for the GPX file, or just click OK."};
    const QString typed = common::AskForText(p, menu::purpose::ExportWpMarks, prompt, proposal).trimmed();
    QString refused;
    const QString base = common::IsValidFileName(typed, refused) ? typed : proposal;
    for (int number = 1;; ++number) {
        QString file = base + '_' + QString::number(number) + ".GPX";
        if (!files::Exists(p.shell.gsGpxWaypointFolder + file)) return file;
    }
}

void ExportSelectedMarks(Program& p) {
    chart::DrawTheChart(p);
    const Control& list = p.ui[ctl::SearchResultList];
    const std::vector<int> rows = list.SelectedRows();
    if (rows.empty()) {
        common::Tell(p, {"Du må markere i hvert fall ett merke.", "You must select at least one Waypoint"});
        return;
    }
    std::vector<marks::MarkRecord> chosen;
    for (const int row : rows) {
        if (const int mark = marks::MarkOfResultRow(p, row)) chosen.push_back(p.marks.gaMarks[mark]);
    }
    if (!AskToExportMarks(p, rows.size() == 1)) return;
    const common::EscapeWatch escape(p);
    const QString file = AskForFreeFileName(p);
    if (escape.Pressed()) return;
    if (chosen.empty() || !SaveIn(p.shell.gsGpxWaypointFolder, file, MarksAsGpx(chosen))) {
        common::TellNotSaved(p, file);
    } else {
        common::Tell(p,
                     {"GPX filen er lagret som\r\n" + file + " for overføring til en GPS/plotter.",
                      "GPX file saved as\r\n" + file + " for transfer to a GPS/plotter."},
                     {"For å lære hvordan du overfører filene, les i ' Innstillinger/Ruter'",
                      "To learn how to do the transfer, read ' SETTINGS/Route'"});
    }
    chart::DrawTheChart(p);
}

}  // namespace

bool ExportRouteGpx(Program& p, const QString& routeName) {
    const auto points = Routes(p).Read(routeName);
    return points &&
           SaveIn(p.shell.gsGpxRouteFolder, routeName + ".gpx", RouteAsGpx(routeName, WithoutEndMarker(*points)));
}

bool ExportWaypointGpx(Program& p, int markIndex) {
    if (!p.marks.IsMark(markIndex)) return false;
    const marks::MarkRecord& mark = p.marks.gaMarks[markIndex];
    return SaveIn(p.shell.gsGpxWaypointFolder, GpxFileStemOf(mark) + ".gpx", MarksAsGpx({&mark, 1}));
}

std::optional<int> ImportGpxWaypoints(Program& p, const QString& name) {
    const auto points = Load(p, p.shell.gsGpxWaypointFolder, name, kWaypointTag);
    if (!points) return std::nullopt;
    marks::ReloadMarks(p);
    const marks::MarkFolder folder = marks::FolderOf(p).ListedOnce();
    for (const GpxPoint& point : *points) {
        if (!p.waiter.For(0)) return std::nullopt;  // navigation goes on during a long import
        const marks::MarkRecord mark =
            MarkFromGpx(point, [&](const QString& markName) { return folder.IsNameTaken(markName, p.marks.Marks()); });
        if (!marks::StoreNewMark(p, folder, mark)) {
            common::TellNotSaved(p, mark.Name + ".mxx");
            return std::nullopt;
        }
    }
    p.ui[ctl::MessagePanel].Hide();
    return int(points->size());
}

std::optional<int> ImportGpxRoute(Program& p, const QString& name) {
    const auto points = Load(p, p.shell.gsGpxRouteFolder, name, kRoutePointTag);
    if (!points) return std::nullopt;
    if (points->empty()) {
        common::Tell(p, (name + ".gpx") + TextPair{" inneholder ingen rute.", " has no route."});
        return std::nullopt;
    }
    RoutePoints route;
    for (const GpxPoint& point : *points) route.push_back(RoutePointFromGpx(point));
    if (Routes(p).Has(name) || !Routes(p).Write(name, route)) {
        common::TellNotSaved(p, name + ".rou");
        return std::nullopt;
    }
    p.ui[ctl::MessagePanel].Hide();
    return int(route.size());
}

void ConnectMarksExport(Program& p) {
    p.ui[ctl::MarksToGpxButton].OnClick([&p] { ExportSelectedMarks(p); });
}

}  // namespace zarvo::routes
