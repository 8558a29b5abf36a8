#include <gtest/gtest.h>

#include <QTimeZone>

#include "program/model/routes/leg.h"
#include "program/model/routes/progress.h"
#include "program/model/routes/thinning.h"
#include "program/routes/table/rows.h"
#include "tests/program/routes/fixtures.h"
#include "tests/support/support.h"

namespace zarvo::routes {
namespace {

QDateTime InJune(int hour) { return {{2027, 6, 21}, {hour, 0}, QTimeZone::utc()}; }

TableRequest Whole(const ActiveRoute& route, float knots) {
    TableRequest request;
    request.last = route.pointCount;
    request.knots = knots;
    return request;
}

TEST(Progress, TimesToGo) {
    const std::pair<float, const char*> cases[] = {{0.25f, "0:15"}, {5.995f, "6:00"}, {59.4f, "59:24"},
                                                   {59.6f, "1:00"}, {90.7f, "1:30"},  {600, "10:00"}};
    for (const auto& [minutes, text] : cases) EXPECT_EQ(TimeToGoText(minutes), text);
}

TEST(Progress, AlongTheRouteAndOverMidnight) {
    const RouteProgress now = ProgressOf(RouteOf(Dogleg(), 2), At(59.05, 10), 6, InJune(23));
    EXPECT_EQ(now.legCourse, "000");
    EXPECT_EQ(now.nextLegCourse, "090");
    EXPECT_NEAR(now.distanceToNext, 3, 0.005);
    EXPECT_EQ(now.etaAtNext, "23:30");
    EXPECT_NEAR(now.distanceToEnd, 9.2, 0.05);
    EXPECT_EQ(now.etaAtEnd, "00:32");
    EXPECT_EQ(now.etaDayAtEnd, 1);
    EXPECT_EQ(ProgressOf(RouteOf(Dogleg(), 1), At(59, 9), 6, InJune(12)).legCourse, "--- ");
}

TEST(Progress, ArrivesByTheClockThatWillHaveChangedToSummerTimeAndBack) {
    const QTimeZone centralEurope("CET-1CEST,M3.5.0,M10.5.0/3");
    ASSERT_TRUE(centralEurope.isValid());
    const std::tuple<QDate, float, const char*, int> cases[] = {{{2027, 3, 27}, 180, "01:00", 1},
                                                                {{2027, 3, 27}, 300, "04:00", 1},
                                                                {{2027, 10, 30}, 300, "02:00", 1},
                                                                {{2027, 10, 30}, 1560, "23:00", 1}};
    for (const auto& [day, minutes, text, days] : cases) {
        const Eta eta = EtaFromMinutes(minutes, {day, {22, 0}, centralEurope});
        EXPECT_EQ(eta.text, text) << minutes;
        EXPECT_EQ(eta.days, days) << minutes;
    }
}

TEST(Leg, CrossTrackErrorAndItsText) {
    const ActiveRoute route = RouteOf(PointsAt({At(0, 10), At(1, 10)}), 2);
    const float error = CrossTrackError(route, At(0.5, 9.999167));
    EXPECT_NEAR(error, -0.05, 1e-3);
    EXPECT_EQ(OffCourseText(error, 6), "93 Meter");
    EXPECT_EQ(OffCourseText(error, 8), "304 Feet");
    EXPECT_EQ(OffCourseText(0.5f, 1), "0.9 Km");
    EXPECT_NEAR(CrossTrackError(route, At(1.05, 9.999)), 3, 0.01);  // past the point
}

TEST(RouteTable, PrintedRows) {
    const ActiveRoute route = RouteOf({PointAt(At(0, 10), "Start"), PointAt(At(0, 10.5), "Bend, sharp to port"),
                                       PointAt(At(0.25, 10.5), "END OF THE ROAD")},
                                      1);
    const auto rows = [&](float knots) {
        return TableFormat(5, knots, InJune(12)).PrintedRows(TableRows(route, Whole(route, knots)), "  T");
    };
    EXPECT_EQ(rows(6), (QList<QStringList>{{"1", "Start", "", "0.0  Nm", "0:00", "0.0", "0:00"},
                                           {"2", "Bend. sharp to", "090º  T", "30  Nm", "5:00", "30  Nm", "5:00"},
                                           {"3", "END OF THE", "000º  T", "15.0  Nm", "2:30", "45  Nm", "7:30"}}));
    EXPECT_EQ(rows(0.5f)[1].mid(3), (QStringList{"30  Nm", "-:--", "30  Nm", "-:--"}));
}

TEST(RouteTable, FromTheBoatInKilometresAndMagnetic) {
    const ActiveRoute route = RouteOf(Northwards(7), 1);
    TableRequest request = Whole(route, 1);
    request.boat = At(58.99, 10);
    request.variation = [](Position) { return 3; };
    const auto columns = TableFormat(1, 1, InJune(21)).Columns(TableRows(route, request));
    EXPECT_EQ(columns[kNumberColumn].join('|'), "1|2|3|4|5||6|7");
    EXPECT_EQ(columns[kCourseColumn][0], "357");
    EXPECT_EQ(columns[kTotalDistanceColumn].back(), "7.8");
    EXPECT_EQ(columns[kEtaColumn].back(), "01:12");
    EXPECT_EQ(columns[kDayColumn].front() + columns[kDayColumn].back(), "TodayDay 2");
}

TEST(Thinning, KeepsTheCornerUnlessTheFilterIsCoarse) {
    std::vector<Position> track;
    for (int i = 0; i < 60; ++i) track.push_back(At(59 + 0.005 * i, 10));
    for (int i = 1; i <= 60; ++i) track.push_back(At(59.295, 10 + 0.01 * i));
    EXPECT_EQ(ThinTrack(track, 4, 9000, 1000).points, (std::vector{track[0], track[59], track[119]}));
    EXPECT_EQ(ThinTrack(track, 5, 9000, 1000).points, (std::vector{track[0], track[119]}));
}

TEST(Thinning, AZigzagIsCutAtTheLimitAndStillEndsWithTheTrack) {
    std::vector<Position> track;
    for (int i = 0; i < 4000; ++i) track.push_back(At(0.002 * i, i / 2 % 2 ? 0.01 : 0));
    const ThinnedTrack route = ThinTrack(track, 1, 9000, 1000);
    EXPECT_TRUE(route.cut);
    EXPECT_EQ(route.points.size(), 999u);
    EXPECT_EQ(route.points.back(), track.back());
}

}  // namespace
}  // namespace zarvo::routes
