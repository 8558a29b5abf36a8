#include "program/routes/gpx/exchange.h"

#include "platform/core/files.h"
#include "program/common/shorthands.h"
#include "program/model/shell/state.h"
#include "program/routes/gpx/writer.h"
#include "program/routes/internal.h"

namespace zarvo::routes {

bool SaveGpx(const QString& folder, const QString& file, const QByteArray& document) {
    return files::MakeFolder(folder) && files::Save(folder + file, document);
}

bool MayReplaceGpx(Program& p, const QString& folder, const QString& file) {
    const auto old = files::Read(folder + file);
    return !old || IsOwnGpx(*old) ||
           common::Ask(p, TextPair{"Erstatte filen '", "Replace the file '"} + file + "'?",
                       {"Et annet program har laget den.", "Another program has made it."});
}

std::optional<std::vector<GpxPoint>> LoadGpx(Program& p, const QString& folder, const QString& name, const char* tag) {
    const auto document = files::Read(folder + name + ".gpx");
    auto points = document ? ReadGpxPoints(*document, tag) : std::nullopt;
    if (!points) p.MessageBox("File not found !!!");
    return points;
}

bool ExportRouteGpx(Program& p, const QString& routeName) {
    const auto points = Routes(p).Read(routeName);
    return points &&
           SaveGpx(p.shell.gsGpxRouteFolder, routeName + ".gpx", RouteAsGpx(routeName, WithoutEndMarker(*points)));
}

std::optional<int> ImportGpxRoute(Program& p, const QString& name) {
    const auto points = LoadGpx(p, p.shell.gsGpxRouteFolder, name, kRoutePointTag);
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

}  // namespace zarvo::routes
