#include <gtest/gtest.h>

#include "program/routes/gpx/reader.h"
#include "program/routes/gpx/writer.h"
#include "tests/program/routes/fixtures.h"
#include "tests/support/support.h"

namespace zarvo::routes {
namespace {

marks::MarkRecord Imported(const QString& name, const QStringList& taken = {}) {
    FreeMarkNames names([&](const QString& n) { return taken.contains(n); });
    return MarkFromGpx({{}, name, {}, {}}, names);
}

TEST(Gpx, MarkLine) {
    marks::MarkRecord mark;
    mark.Lon = -50;
    mark.Lat = 10'000'000;
    mark.Name = "Rock & <Roll>";
    mark.Comments = {"Harbour", "", "Deep\x01", "", ""};
    EXPECT_TRUE(MarksAsGpx({&mark, 1})
                    .endsWith("<wpt lat=\"10\" lon=\"-0.00005\"><name>Rock &amp; &lt;Roll&gt;</name>"
                              "<cmt>Harbour  Deep </cmt><desc>Harbour  Deep </desc><sym>q</sym></wpt>\r\n</gpx>\r\n"));
    EXPECT_EQ(GpxFileStemOf(mark), "Rock &amp; _Roll_");
}

TEST(Gpx, RouteComesBackAsItWent) {
    const RoutePoints points{PointAt(At(59.12345, -10.5), "Ærø & <Å> €", "fyr 😀"), PointAt(At(-1, 2))};
    const auto routes = ReadGpxRoutes(RouteAsGpx("Sea & Sun", points));
    ASSERT_TRUE(routes && routes->size() == 1 && routes->front().points.size() == 2);
    EXPECT_EQ(routes->front().name, "Sea & Sun");
    const auto* read = &routes->front().points;
    EXPECT_EQ(RoutePointFromGpx(read->front()), PointAt(points[0].Place(), points[0].Name.leftJustified(33), "fyr 😀"));
    EXPECT_EQ(RoutePointFromGpx(read->back()), PointAt(At(-1, 2), "RP_2"));
}

TEST(Gpx, WaypointsOfAnyVersion) {
    const auto read = ReadGpxWaypoints(
        "<gpx version='1.1' xmlns='urn:other'><wpt lat='59.5' lon='10.0000006'>"
        "<link><name>no</name></link><name>A&#778;s/North</name><desc><![CDATA[Marina fuel dock]]></desc>"
        "<cmt>Ask for the key at the yellow house</cmt></wpt><wpt lat='91' lon='1e999'/><wpt lat='-59,5' lon='10,25'/>"
        "<wpt lat='-18' lon='185.25'/><rte><rtept lat='1' lon='1'/></rte></gpx>");
    ASSERT_TRUE(read && read->size() == 4);
    FreeMarkNames names([](const QString&) { return false; });
    const marks::MarkRecord mark = MarkFromGpx(read->front(), names);
    EXPECT_EQ(mark.Name, "Ås_North");
    EXPECT_EQ(mark.Place(), (Position{10'000'001, 59'500'000}));
    EXPECT_EQ(mark.Type, marks::Marina);
    EXPECT_EQ(mark.Comments, (std::array<QString, 5>{"Marina fuel dock", "Ask for the key at the", "yellow house"}));
    EXPECT_EQ(MarkFromGpx({{}, "B", "Mud", "Mud"}, names).Notes(), "Mud") << "as this program writes it";
    EXPECT_EQ((*read)[1].place, Position{});
    EXPECT_EQ((*read)[2].place, At(-59.5, 10.25)) << "with the decimal comma of some country";
    EXPECT_EQ(read->back().place, At(-18, -174.75)) << "counted on beyond the date line";
}

TEST(Gpx, BrokenDocumentsGiveNothing) {
    QByteArray bomb = "<!DOCTYPE gpx [<!ENTITY e0 'aaaaaaaaaa'>";
    for (int i = 1; i < 12; ++i) {
        const QByteArray lower = "&e" + QByteArray::number(i - 1) + ';';
        bomb += "<!ENTITY e" + QByteArray::number(i) + " '" + lower.repeated(10) + "'>";
    }
    bomb += "]><gpx><wpt><name>&e11;</name></wpt></gpx>";
    const QByteArray oneLongEntity = "<!DOCTYPE gpx [<!ENTITY e '" + QByteArray(4000, 'a') + "'>]><gpx><wpt><name>" +
                                     QByteArray("&e;").repeated(100'000) + "</name></wpt></gpx>";
    for (const QByteArray& document :
         {QByteArray(), QByteArray("<gpx><wpt lat='1'/><wpt>"), QByteArray("<gpx><wpt></gpx>"), bomb, oneLongEntity}) {
        EXPECT_FALSE(ReadGpxWaypoints(document)) << document.left(99).constData();
    }
}

TEST(Gpx, MarkNamesAreSafeAndFree) {
    EXPECT_EQ(Imported("..\\..\\x").Name, ".._.._x");
    EXPECT_EQ(Imported("12:30 anchor\t港").Name, "12_30 anchor_港");
    EXPECT_EQ(Imported(" ").Name, "Waypoint");
    EXPECT_EQ(Imported("Buoy", {"Buoy", "Buoy_01"}).Name, "Buoy_02");
    EXPECT_EQ(Imported("Pier_00", {"Pier_00"}).Name, "Pier_01");

    QStringList taken{QString(33, 'x')};
    for (int i = 1; i < 100; ++i) taken << QString(30, 'x') + QString::asprintf("_%02d", i);
    EXPECT_EQ(Imported(QString(40, 'x'), taken).Name, QString(29, 'x') + "_100");
}

TEST(Gpx, NamelessMarksAreNumberedWithoutStartingAgain) {
    QSet<QString> taken;
    int questions = 0;
    FreeMarkNames names([&](const QString& name) { return ++questions, taken.contains(name); });
    for (int i = 0; i < 2000; ++i) taken << MarkFromGpx({}, names).Name;
    EXPECT_TRUE(taken.size() == 2000 && taken.contains("Waypoint_1999"));
    EXPECT_LE(questions, 2 * 2000);
}

}  // namespace
}  // namespace zarvo::routes
