#include "program/routes/gpx/exchange.h"

#include "platform/core/files.h"
#include "platform/core/paths.h"
#include "platform/core/text.h"
#include "program/common/shorthands.h"
#include "program/model/common/free_names.h"
#include "program/routes/gpx/file_name.h"
#include "program/routes/gpx/writer.h"
#include "program/routes/internal.h"

namespace zarvo::routes {
namespace {

// Makes file names of their names. Of several routes with one name all but the first get a number that no other has.
void NameFiles(std::vector<GpxRoute>& routes, const QString& gpxFile) {
    constexpr int kLongestName = 100;
    std::vector<QString*> doubles;
    common::FreeNames free(kLongestName);
    int number = 0;
    for (GpxRoute& route : routes) {
        ++number;
        route.name = SafeFileName(text::FitCharacters(route.name.trimmed(), kLongestName)).trimmed();
        if (route.name.isEmpty()) route.name = gpxFile + ' ' + QString::number(number);
        if (routes.size() == 1) route.name = gpxFile;
        if (!free.Block(route.name)) doubles.push_back(&route.name);
    }
    for (QString* name : doubles) *name = free.Take(*name);
}

}  // namespace

bool SaveGpx(const QString& folder, const QString& file, const QByteArray& document) {
    return files::MakeFolder(folder) && files::Save(folder + file, document);
}

QString WhereGpxLies(const QString& folder) {
    return tr("The folder is:\r\n%1\r\nTo learn how to do the transfer, read 'SETTINGS/Route'")
        .arg(paths::Resolve(folder));
}

bool MayReplaceGpx(Program& p, const QString& folder, const QString& file) {
    const auto old = files::Read(folder + file);
    return !old || IsOwnGpx(*old) ||
           common::Ask(p, tr("Replace the file '%1'?").arg(file), tr("Another program has made it."));
}

template <class Found>
std::optional<std::vector<Found>> LoadGpx(Program& p, const QString& folder, const QString& name,
                                          std::optional<std::vector<Found>> (*read)(const QByteArray&),
                                          const QString& none) {
    const auto document = files::Read(folder + name + ".gpx");
    auto found = document ? read(*document) : std::nullopt;
    if (!found) {
        common::TellNotRead(p, {name + ".gpx"});
    } else if (found->empty()) {
        common::Tell(p, (name + ".gpx") + none);
        found.reset();
    }
    return found;
}
template std::optional<std::vector<GpxPoint>> LoadGpx(Program&, const QString&, const QString&,
                                                      std::optional<std::vector<GpxPoint>> (*)(const QByteArray&),
                                                      const QString&);

bool ExportRouteGpx(const Program& p, const QString& routeName) {
    const auto points = Routes(p).Read(routeName);
    return points &&
           SaveGpx(p.shell.gpxRouteFolder, routeName + ".gpx", RouteAsGpx(routeName, WithoutEndMarker(*points)));
}

std::optional<common::ImportCount> ImportGpxRoutes(Program& p, const QString& name) {
    auto routes = LoadGpx(p, p.shell.gpxRouteFolder, name, ReadGpxRoutes, tr(" has no route."));
    if (!routes) return std::nullopt;
    NameFiles(*routes, name);
    common::ImportCount count;
    for (const GpxRoute& route : *routes) {
        RoutePoints points;
        for (const GpxPoint& point : route.points) points.push_back(RoutePointFromGpx(point));
        if (Routes(p).Has(route.name))
            ++count.here;
        else if (Routes(p).Write(route.name, points))
            ++count.added;
        else
            common::TellNotSaved(p, route.name + ".rou");
    }
    p.ui[ctl::MessagePanel].Hide();
    return count;
}

}  // namespace zarvo::routes
