#include "program/model/routes/sentences.h"

#include <gtest/gtest.h>

#include <QRegularExpression>

#include "program/model/common/arithmetic.h"
#include "tests/program/routes/fixtures.h"
#include "tests/support/support.h"

namespace zarvo::routes {
namespace {

constexpr SentenceChoice kAll{true, true, true, true, true, true};

SteeringSnapshot BoatAt(Position place) {
    SteeringSnapshot now;
    now.boat = place;
    now.cog = 350;
    now.sog = 6;
    now.variation = 3;
    now.fixTime = "123519";
    return now;
}

QString Line(const ActiveRoute& route, const SteeringSnapshot& now, Sentence sentence) {
    return QString::fromLatin1(SentenceBlock(route, now, kAll)).split("\r\n")[sentence];
}

TEST(Sentences, WholeBlock) {
    EXPECT_EQ(SentenceBlock(RouteOf(Dogleg(), 2), BoatAt(At(59.05, 10.001)), kAll),
              "$ECAPB,A,A,0.03,L,N,V,V,357,M,002,356,M,356,M,A*69\r\n"
              "$ECBOD,000,T,357,M,002,001*54\r\n"
              "$ECBWC,123519,5906.00,N,01000.00,E,359,T,356,M,3.00,N,002,A*77\r\n"
              "$ECRMB,A,0.03,L,001,002,5906.00,N,01000.00,E,3.00,359,5.9,V,A*6F\r\n"
              "$ECXTE,A,A,0.03,L,N,A*11\r\n"
              "$ECHSC,359,T,356,M*48\r\n\r\n");
}

TEST(Sentences, OnlyTheChosenOnesThenTheForwardedOne) {
    SteeringSnapshot now = BoatAt(At(59.05, 9.99));
    now.forwarded = "$GPGLL,5903.00,N,00959.40,E";
    EXPECT_EQ(SentenceBlock(RouteOf(Dogleg(), 2), now, {true, false, false, false, false, true}),
              "$ECAPB,A,A,0.31,R,N,V,V,357,M,002,003,M,003,M,A*76\r\n"
              "$ECHSC,006,T,003,M*42\r\n"
              "$GPGLL,5903.00,N,00959.40,E\r\n");
}

TEST(Sentences, WithoutALegTheTrackIsTheBearing) {
    const ActiveRoute route = RouteOf(Dogleg(), 1);
    const SteeringSnapshot now = BoatAt(At(59.05, 10.05));
    EXPECT_EQ(Line(route, now, kApb), "$ECAPB,A,A,0.00,R,N,V,V,204,M,001,204,M,204,M,A*70");
    EXPECT_EQ(Line(route, now, kBod), "$ECBOD,207,T,204,M,001,000*54");
}

TEST(Sentences, RmbLimitsErrorAndRange) {
    const ActiveRoute route = RouteOf(PointsAt({At(0, 10), At(30, 10)}), 2);
    const SteeringSnapshot now = BoatAt(At(0.5, 10.25));
    EXPECT_EQ(Line(route, now, kXte).section(',', 3, 4), "15.00,L");
    EXPECT_EQ(Line(route, now, kBwc).section(',', 10, 10), "1770");
    EXPECT_EQ(Line(route, now, kRmb).section(',', 2, 3), "9.99,L");
    EXPECT_EQ(Line(route, now, kRmb).section(',', 10, 10), "999.9");
}

// Every quarter of the globe, the equator and the date line; every heading; before the leg, along
// it and beyond its end.
TEST(Sentences, SteerTowardsTheLegEverywhere) {
    const QRegularExpression wellFormed(R"(^\$EC[A-Z]{3}(,[-A-Z0-9.]+)+\*[0-9A-F]{2}$)");
    for (const Position start :
         {At(59, 10), At(47, -122), At(-33, 151), At(-54, -68), At(0.01, -0.01), At(-17, 179.99)}) {
        for (int course = 0; course < 360; course += 45) {
            const Position end = common::DestinationPoint(start, course, 4);
            const ActiveRoute route = RouteOf(PointsAt({start, end}), 2);
            for (const double along : {-1.0, 2.0, 5.0}) {
                for (const int side : {90, -90}) {
                    const Position onLine = common::DestinationPoint(start, course, along);
                    const SteeringSnapshot now = BoatAt(common::DestinationPoint(onLine, course + side, 0.25));
                    const QString expected = side > 0 ? "0.25,L" : "0.25,R";
                    SCOPED_TRACE(SentenceBlock(route, now, kAll).constData());
                    EXPECT_EQ(Line(route, now, kApb).section(',', 3, 4), expected);
                    EXPECT_EQ(Line(route, now, kXte).section(',', 3, 4), expected);
                    EXPECT_EQ(Line(route, now, kRmb).section(',', 2, 3), expected);
                    EXPECT_EQ(Line(route, now, kRmb).section(',', 7, 7), end.lat > 0 ? "N" : "S");
                    EXPECT_EQ(Line(route, now, kRmb).section(',', 9, 9), end.lon > 0 ? "E" : "W");
                    for (int sentence = 0; sentence < kSentenceCount; ++sentence) {
                        EXPECT_TRUE(wellFormed.match(Line(route, now, Sentence(sentence))).hasMatch());
                    }
                }
            }
        }
    }
}

}  // namespace
}  // namespace zarvo::routes
