// A GPX document, as a route and as marks. What was imported can be exported and read again.
#include "platform/core/paths.h"
#include "program/marks/store/mark_files.h"
#include "program/routes/gpx/reader.h"
#include "program/routes/gpx/writer.h"
#include "tests/fuzz/target.h"

namespace zarvo::fuzz {

using namespace routes;

std::vector<File> SoundFiles() {
    const RoutePoints points{PointAt({10'500'000, 59'000'000}, "Ærø & <b>", "Keep left"), PointAt({-1, -1})};
    const marks::MarkRecord marks[] = {{.Lon = 1, .Lat = 2, .Name = "Fuel", .Comments = {"marina", "light"}}};
    return {{"route.gpx", RouteAsGpx("Home", points)},
            {"marks.gpx", MarksAsGpx(marks)},
            {"foreign.gpx",
             "<?xml version='1.0' encoding='UTF-8'?><!DOCTYPE gpx [<!ENTITY a 'mooring'><!ENTITY b '&a;&a;'>]><gpx>"
             "<wpt lat='5e1' lon='-1.5'><name>../\xC3\xA5&#x1F6A2;</name><cmt><![CDATA[a]]><b/></cmt></wpt>"
             "<wpt lat='1' lon='2'><desc>&b;</desc><!-- c --></wpt><wpt/><rte><rtept lat='' lon='9'/></rte></gpx>"}};
}

void Try(const File& file) {
    for (const GpxRoute& route : ReadGpxRoutes(file.bytes).value_or(std::vector<GpxRoute>())) {
        RoutePoints points;
        for (const GpxPoint& point : route.points) points.push_back(RoutePointFromGpx(point));
        const auto again = ReadGpxRoutes(RouteAsGpx(route.name, points));
        Require(again && again->front().points.size() == points.size(), "a route comes back");
    }

    const auto read = [](const QByteArray& bytes) { return ReadGpxWaypoints(bytes).value_or(std::vector<GpxPoint>()); };
    std::vector<marks::MarkRecord> marks;
    QStringList names;
    FreeMarkNames free([&names](const QString& name) { return names.contains(name); });
    for (const GpxPoint& point : read(file.bytes)) {
        marks.push_back(MarkFromGpx(point, free));
        names << marks.back().Name;
        Require(paths::IsPlainName(marks::MarkFileName(names.back())), "a mark's file stays in its folder");
    }
    Require(read(MarksAsGpx(marks)).size() == marks.size(), "marks come back");
}

}  // namespace zarvo::fuzz
