#include "program/routes/files/route_store.h"

#include <gtest/gtest.h>

#include "platform/core/files.h"
#include "platform/core/records.h"
#include "platform/core/text.h"
#include "tests/program/routes/fixtures.h"
#include "tests/support/support.h"

namespace zarvo::routes {
namespace {

class RouteFiles : public testing::Test {
protected:
    test::TemporaryBase base;
    RouteStore store{"C:\\Routes\\"};
};

QByteArray OldSlot(const QString& name, Position place) {
    RecordWriter slot;
    slot.FixedText(name, 33).Int32(place.lon).Int32(place.lat).FixedText(QString(80, 'c'), 80);
    return slot.PadTo(128).Data();
}

TEST_F(RouteFiles, RecordLayout) {
    RoutePoints points = Northwards(3);
    points[0] = PointAt(At(59.0267, 10.524), "Færder", "fyr");
    ASSERT_TRUE(store.Write("Tur", points));
    const QByteArray bytes = base.Read("Routes/Tur.rou");
    EXPECT_EQ(bytes.size(), 555);
    EXPECT_EQ(bytes.left(7).toHex(), "46e67264657220");
    EXPECT_EQ(bytes.mid(33, 9).toHex(), "6095a0000cad840366");
    EXPECT_EQ(store.Read("Tur"), points);

    ASSERT_TRUE(store.Write("Tur", Northwards(2)));
    EXPECT_FALSE(store.Write("Tur", {}));
    EXPECT_EQ(base.Read("Routes/Tur.rou").size(), 370);
}

TEST_F(RouteFiles, TheTenthNewRouteComesAfterTheSecond) {
    for (const char* name : {"New route 10", "New route 2", "Hjem"}) ASSERT_TRUE(store.Write(name, Dogleg()));
    EXPECT_EQ(store.Names(), (QStringList{"Hjem", "New route 2", "New route 10"}));
}

TEST_F(RouteFiles, NamesStayInsideTheFolderAndKeepTheirDots) {
    EXPECT_FALSE(store.Write("..\\Outside", Dogleg()));
    base.Write("Routes/Day.round.rou", {});
    base.Write("Routes/LOUD.ROU", {});
    EXPECT_EQ(store.Names(), (QStringList{"Day.round", "LOUD"}));
    EXPECT_FALSE(store.Rename("LOUD", "day.round"));
}

TEST_F(RouteFiles, ANameFromARecordIsKnownByItsBeginningOrByWhatAnEarlierVersionLeftOfIt) {
    const QString longName = "Вокруг всех островов залива и обратно";
    for (const QString& name : {QString("Остров"), QString("Ψαρά"), longName})
        ASSERT_TRUE(store.Write(name, Northwards(2)));
    for (const auto& [recorded, name] : {std::pair(QString("??????"), QString("Остров")),
                                         {"Остров", "Остров"},
                                         {"?", ""},
                                         {text::FitField(longName, 50).trimmed(), longName}})
        EXPECT_EQ(store.Identify(recorded, 50), name);
}

TEST_F(RouteFiles, ConversionClosesGapsAndReplacesNothing) {
    ASSERT_TRUE(store.Write("Old", Dogleg()));
    base.Write("Routes/Old.RUT", OldSlot("- - - - - - - - - - - - - - - - -", At(1, 2)) + OldSlot("Gap", {}) +
                                     OldSlot("End", At(3, 4)).left(121));
    {
        const files::FailingDisk full(QString(".rou"));
        store.ConvertOldFiles();
        EXPECT_TRUE(files::Exists("Routes\\Old.rut"));
    }
    store.ConvertOldFiles();
    const QString comment(80, 'c');
    EXPECT_EQ(store.Read("Old"), Dogleg());
    EXPECT_EQ(store.Read("Old 2"), (RoutePoints{PointAt(At(1, 2), "", comment), PointAt(At(3, 4), "End", comment)}));
    EXPECT_FALSE(files::Exists("Routes\\Old.rut"));
}

TEST(ActiveRoute, DeletingNeverSteersBack) {
    const struct {
        int next, removed, nextAfter;
    } cases[] = {{6, 4, 5}, {3, 3, 3}, {3, 4, 3}, {1, 1, 1}, {6, 6, 5}};
    for (const auto& c : cases) {
        ActiveRoute route = RouteOf(Northwards(6), c.next);
        route.Remove(c.removed);
        EXPECT_EQ(route.nextPoint, c.nextAfter) << c.next << " " << c.removed;
        EXPECT_TRUE(route.needsSaving);
    }
}

TEST(ActiveRoute, LimitRefusesInsertionsButDropsNoPoint) {
    ActiveRoute route = RouteOf(Northwards(1000), 5);
    EXPECT_FALSE(route.Insert(3, {}));
    route.StartFrom(PointAt(At(58, 10)));
    EXPECT_EQ(route.pointCount, 1001);
    EXPECT_EQ(route.Points().back(), Northwards(1000).back());

    route.Replace(Northwards(1200), 5000);
    EXPECT_EQ(route.pointLimit, 1300);
    EXPECT_EQ(route.nextPoint, 1200);
}

}  // namespace
}  // namespace zarvo::routes
