#include "program/routes/gpx/exchange.h"

#include "platform/core/files.h"
#include "platform/core/paths.h"
#include "program/common/shorthands.h"
#include "program/model/shell/state.h"
#include "program/routes/gpx/writer.h"
#include "program/routes/internal.h"

namespace zarvo::routes {

bool SaveGpx(const QString& folder, const QString& file, const QByteArray& document) {
    return files::MakeFolder(folder) && files::Save(folder + file, document);
}

TextPair WhereGpxLies(const QString& folder) {
    return TextPair{"Mappen er:\r\n", "The folder is:\r\n"} + paths::Resolve(folder) +
           TextPair{"\r\nFor å lære hvordan du overfører til GPS, les i 'Innstillinger/Ruter'",
                    "\r\nTo learn how to do the transfer, read 'SETTINGS/Route'"};
}

bool MayReplaceGpx(Program& p, const QString& folder, const QString& file) {
    const auto old = files::Read(folder + file);
    return !old || IsOwnGpx(*old) ||
           common::Ask(p, TextPair{"Erstatte filen '", "Replace the file '"} + file + "'?",
                       {"Et annet program har laget den.", "Another program has made it."});
}

std::optional<std::vector<GpxPoint>> LoadGpx(Program& p, const QString& folder, const QString& name, const char* tag,
                                             const TextPair& none) {
    const auto document = files::Read(folder + name + ".gpx");
    auto points = document ? ReadGpxPoints(*document, tag) : std::nullopt;
    if (!points) {
        p.MessageBox("File not found !!!");
    } else if (points->empty()) {
        common::Tell(p, (name + ".gpx") + none);
        points.reset();
    }
    return points;
}

bool ExportRouteGpx(Program& p, const QString& routeName) {
    const auto points = Routes(p).Read(routeName);
    return points &&
           SaveGpx(p.shell.gpxRouteFolder, routeName + ".gpx", RouteAsGpx(routeName, WithoutEndMarker(*points)));
}

std::optional<int> ImportGpxRoute(Program& p, const QString& name) {
    const auto points =
        LoadGpx(p, p.shell.gpxRouteFolder, name, kRoutePointTag, {" inneholder ingen rute.", " has no route."});
    if (!points) return std::nullopt;
    RoutePoints route;
    for (const GpxPoint& point : *points) route.push_back(RoutePointFromGpx(point));
    if (Routes(p).Has(name) || !Routes(p).Write(name, route)) {
        common::TellNotSaved(p, name + ".rou");
        return std::nullopt;
    }
    p.ui[ctl::MessagePanel].Hide();
    return int(route.size());
}

}  // namespace zarvo::routes
