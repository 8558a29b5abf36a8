#include "program/routes/gpx/exchange.h"

#include "platform/core/files.h"
#include "platform/core/paths.h"
#include "platform/core/text.h"
#include "program/common/shorthands.h"
#include "program/model/shell/state.h"
#include "program/routes/gpx/file_name.h"
#include "program/routes/gpx/writer.h"
#include "program/routes/internal.h"

namespace zarvo::routes {
namespace {

// Fit for a file.
QString NameOfImported(const GpxRoute& route, const QString& whenNameless) {
    constexpr int kLongestName = 100;
    const QString name = SafeFileName(text::FitCharacters(route.name.trimmed(), kLongestName)).trimmed();
    return name.isEmpty() ? whenNameless : name;
}

}  // namespace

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

template <class Found>
std::optional<std::vector<Found>> LoadGpx(Program& p, const QString& folder, const QString& name,
                                          std::optional<std::vector<Found>> (*read)(const QByteArray&),
                                          const TextPair& none) {
    const auto document = files::Read(folder + name + ".gpx");
    auto found = document ? read(*document) : std::nullopt;
    if (!found) {
        common::Tell(p, "File not found !!!");
    } else if (found->empty()) {
        common::Tell(p, (name + ".gpx") + none);
        found.reset();
    }
    return found;
}
template std::optional<std::vector<GpxPoint>> LoadGpx(Program&, const QString&, const QString&,
                                                      std::optional<std::vector<GpxPoint>> (*)(const QByteArray&),
                                                      const TextPair&);

bool ExportRouteGpx(Program& p, const QString& routeName) {
    const auto points = Routes(p).Read(routeName);
    return points &&
           SaveGpx(p.shell.gpxRouteFolder, routeName + ".gpx", RouteAsGpx(routeName, WithoutEndMarker(*points)));
}

std::optional<common::ImportCount> ImportGpxRoutes(Program& p, const QString& name) {
    const auto routes =
        LoadGpx(p, p.shell.gpxRouteFolder, name, ReadGpxRoutes, {" inneholder ingen rute.", " has no route."});
    if (!routes) return std::nullopt;
    common::ImportCount count;
    int number = 0;
    for (const GpxRoute& route : *routes) {
        const QString own = NameOfImported(route, name + ' ' + QString::number(++number));
        const QString file = routes->size() == 1 ? name : own;
        RoutePoints points;
        for (const GpxPoint& point : route.points) points.push_back(RoutePointFromGpx(point));
        if (Routes(p).Has(file))
            ++count.here;
        else if (Routes(p).Write(file, points))
            ++count.added;
        else
            common::TellNotSaved(p, file + ".rou");
    }
    p.ui[ctl::MessagePanel].Hide();
    return count;
}

}  // namespace zarvo::routes
