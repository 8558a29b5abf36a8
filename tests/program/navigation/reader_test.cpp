#include "program/model/navigation/nmea/reader.h"

#include <gtest/gtest.h>

#include <random>

#include "program/model/common/units.h"
#include "program/model/navigation/own_ship.h"
#include "program/model/navigation/watches.h"
#include "tests/program/navigation/sentences.h"
#include "tests/support/support.h"

namespace zarvo::navigation {
namespace {

constexpr Position kRmcPlace{10'500'000, 59'000'000};

struct Receiver {
    ReaderCycle Read(const QString& text, ReaderMode mode = ReaderMode::UnderWay) {
        clock.Advance(Milliseconds(1000));
        return reader.Read(text, mode, nav, clock.Now());
    }
    ReaderCycle Check(const QString& text) { return Read(text, ReaderMode::Check); }

    ManualClock clock;
    State nav;
    NmeaReader reader;
};

class Reader : public testing::Test, public Receiver {};

TEST_F(Reader, TakesPositionMotionAndTimeFromRmc) {
    Check(Rmc());

    const QString sentence = "$GPRMC,123519,A,4807.038,N,01131.000,E,022.4,084.4,230394,003.1,W*6a";
    Read(sentence.left(30));
    Read(sentence.mid(30));
    EXPECT_EQ(nav.Boat(), kRmcPlace) << "a line is not read before its end";
    Read("\r\n");
    EXPECT_EQ(nav.Boat(), (Position{11'516'667, 48'117'300}));
    EXPECT_FLOAT_EQ(nav.boatSog, 22.41F);
    EXPECT_EQ(nav.boatCog, 84);
    EXPECT_EQ(nav.fix.UtcText(), "UTC - 12:35:19");
    EXPECT_EQ(nav.fix.sentence, sentence);
    EXPECT_EQ(nav.failedCycles, 0);

    Read(Line("GPRMC,123520,A,4807.038,N,01131.000,E,022.4,359.6,230394,003.1,W"));
    EXPECT_EQ(nav.boatCog, 0);
}

TEST_F(Reader, FindsTheFixAtTheFrontOfALongBurstWithBareLineFeeds) {
    Check(Rmc("4000.0000"));
    Read("$GNRMC,120000.00,A,5900.00000,N,01030.00000,E,5.000,123.4,010625,,,D,V*33\n" +
         QString("$GPGSV,3,1,12,07,10,333,39,08,12,279,35,10,16,158,33,16,74,249,37*73\n").repeated(20));
    EXPECT_EQ(nav.Boat(), kRmcPlace);
    EXPECT_EQ(nav.nmeaBuffer.size(), 700);
}

TEST_F(Reader, ACourseThatIsEmptyOrAbsurdLeavesTheLastOne) {
    Check(Rmc());
    Read("$GNRMC,120001.00,A,5900.00000,N,01030.00000,E,0.040,,010625,,,D,V*19\r\n");
    EXPECT_EQ(nav.failedCycles, 0);
    EXPECT_FLOAT_EQ(nav.boatSog, 0.05F);
    EXPECT_EQ(nav.boatCog, 123);

    std::mt19937 random(1);
    QString noise(1'000'000, u' ');
    for (QChar& c : noise) c = QChar(int(random() % 256));
    Read(noise + "\r\n$GPRMC,123520,A,4807.038,N,01131.000,E,022.4,99999999999,230394,003.1,W*7F\r\n");
    EXPECT_EQ(nav.boatLat, 48'117'300);
    EXPECT_EQ(nav.boatCog, 123);
}

TEST_F(Reader, FixesWithoutCourseAndSpeedTellTheWayButNotAWander) {
    const auto gga = [](double minutesEast) {
        return Line("GPGGA,120000,6000.0000,N,010" + QString::number(minutesEast, 'f', 4).rightJustified(7, u'0') +
                    ",E,1,08,1.0,0.0,M,0.0,M,,");
    };
    double east = 0;
    Check(gga(east));
    for (int second = 0; second < 40; ++second) Read(gga(east += 20 * 2 / 3600.0));
    EXPECT_NEAR(nav.boatSog, 20, 0.2);
    EXPECT_EQ(nav.boatCog, 90);
    for (int second = 0; second < 40; ++second) Read(gga(east + 0.004 * (second % 3)));  // up to 4 metres
    EXPECT_LT(nav.boatSog, 0.02);
    EXPECT_EQ(nav.boatCog, 90);

    const QString vtg = Line("GPVTG,200.0,T,,M,3.0,N,,K");
    for (int second = 0; second < 40; ++second) Read(gga(east += 0.01) + vtg);
    EXPECT_FLOAT_EQ(nav.boatSog, 3.01F);
    EXPECT_EQ(nav.boatCog, 200);
}

TEST_F(Reader, NothingDoubtfulIsAFix) {
    const QString good = Rmc("6000.0000");
    const QString cases[] = {
        QString(good).replace("5.0", "6.0"),
        good.left(good.indexOf(u'*')) + "\r\n",
        good.left(40) + Line("GPGGA,120000,6000.0000,N,01030.0000,E,1,08,1.0,0.0,M,0.0,M,,"),
        Line("GPRMC,120000,V,6000.0000,N,01030.0000,E,5.0,123.4,010625,,"),
        Line("GPRMC,120000,A,,,,,,,010625,,"),
        Line("GPRMC,120000,A,6000.0000,,01030.0000,E,5.0,123.4,010625,,"),
        Line("GPRMC,120000,A,0000.0000,N,00000.0000,E,5.0,123.4,010625,,"),
        Line("GPRMC,120000,A,6000.0000,N,18100.0000,E,5.0,123.4,010625,,"),
        Rmc("6000.0"),
        Rmc("60.00000"),
        Rmc("6060.0000"),
        Rmc("9000.0100"),
        Rmc("6x00.0000"),
        Rmc("6000.00.0"),
    };
    for (const QString& text : cases) {
        Check(Rmc());
        Read(text);
        EXPECT_EQ(nav.failedCycles, 1) << text.toStdString();
        EXPECT_EQ(nav.Boat(), kRmcPlace) << text.toStdString();
    }
}

TEST_F(Reader, ASilentGpsLosesTheFixThoughInstrumentsTalk) {
    Check(Rmc());
    for (int cycle = 1; cycle <= 21; ++cycle) {
        EXPECT_EQ(Read(cycle % 5 ? "$SDDBT,10.0,f,3.0,M,1.6,F*33\r\n" : "").fixLost, cycle == 21) << cycle;
        EXPECT_EQ(nav.fix.Age(clock.Now()), cycle);
    }
}

TEST_F(Reader, ReadsAReceiverWithoutChecksums) {
    nav.gpsOnly = true;
    Check("$GPRMC,120000,V,5900.0000,N,01030.0000,E,5.0,123.4,010625,,\n");
    EXPECT_EQ(nav.gpsCheck, GpsCheck::Confirmed);
    EXPECT_EQ(nav.Boat(), kRmcPlace);
}

TEST_F(Reader, WithoutRmcItTakesGllBeforeGgaAndMotionFromVtg) {
    nav.gpsOnly = true;
    Check(Line("GPGGA,101501,,,,,0,00,,,,,,,"));
    EXPECT_FALSE(nav.positionReceived);
    Check(Line("GPGGA,120000,5900.0000,S,01030.0000,E,1,08,1.0,0.0,M,0.0,M,,"));
    EXPECT_EQ(nav.boatLat, -59'000'000);
    EXPECT_EQ(nav.gpsCheck, GpsCheck::Open);

    const QString second = "$GPGLL,4916.45,N,12311.12,W,225444,A*31\r\n$GPVTG,054.7,T,034.4,M,005.5,N,010.2,K*48\r\n";
    Check(second);
    Read(second);
    EXPECT_EQ(nav.gpsCheck, GpsCheck::Confirmed);
    EXPECT_EQ(nav.Boat(), (Position{-123'185'333, 49'274'167}));
    EXPECT_FLOAT_EQ(nav.boatSog, 5.51F);
    EXPECT_EQ(nav.boatCog, 55);
}

TEST_F(Reader, ConfirmsOnlyWithEveryInstrumentUnlessGpsOnly) {
    Check(Rmc() + Line("IIMWV,045.0,R,10.0,N,A"));
    EXPECT_EQ(nav.gpsCheck, GpsCheck::Open);
    for (const auto& [before, after] :
         {std::pair(GpsCheck::Cancelled, GpsCheck::Cancelled), {GpsCheck::Open, GpsCheck::Confirmed}}) {
        nav.gpsCheck = before;
        Check(Rmc() + AllInstruments());
        EXPECT_EQ(nav.gpsCheck, after);
    }
}

TEST(Instruments, Wind) {
    struct Case {
        QString text;
        int angle;
        float knots;
    };
    const Case cases[] = {
        {"$IIMWV,045.0,R,10.0,N,A*0D\r\n$IIMWV,050.0,T,12.0,N,A*0D\r\n", 45, 10.01F},
        {Line("IIMWV,270,R,10,M,A"), -90, 19.458F},
        {Line("IIMWV,180,R,10,K,A"), 180, 5.405F},
        {Line("IIVWR,30.5,R,8.0,N,,M,,K"), 30, 8.01F},
        {Line("IIMWV,045,R,10,N,V"), -80, 20},
        {Line("IIMWV,,R,,N,A") + Line("IIVWR,,,,N,,M,,K"), -80, 20},
    };
    for (const Case& c : cases) {
        Receiver r;
        r.Check(c.text);
        EXPECT_EQ(r.nav.apparentWindAngle, c.angle) << c.text.toStdString();
        EXPECT_NEAR(r.nav.apparentWindSpeed, c.knots, 0.001) << c.text.toStdString();
        EXPECT_EQ(r.nav.windReceived, c.knots != 20) << c.text.toStdString();
    }
}

TEST_F(Reader, ABetterSourceOfHeadingDisplacesThePoorerOnes) {
    Check(Line("IIVHW,,T,,M,4.5,N,,K") + Line("IIHDM,,M"));
    EXPECT_FALSE(nav.headingReceived);
    EXPECT_FLOAT_EQ(nav.waterSpeed, 4.51F);
    Read(Line("IIVHW,,T,10,M,4.5,N,,K"));
    EXPECT_EQ(nav.compassHeading, 10);
    Read(Line("IIHDM,359.6,M") + Line("IIVHW,,T,10,M,4.5,N,,K"));
    EXPECT_EQ(nav.compassHeading, 0);
    Read(Line("IIHDG,30,,,,"));
    Read(Line("IIHDM,20,M") + Line("IIHDT,25,T"));
    EXPECT_EQ(nav.compassHeading, 30);
}

TEST_F(Reader, OnlyHdtGivesTheTrueHeading) {
    constexpr int kVariation = 23;
    for (const auto& [sentence, heading] :
         {std::pair("IIVHW,,T,350,M,4.5,N,,K", 13), {"IIHDM,350,M", 13}, {"IIHDT,350,T", 350}, {"IIHDG,350,,,,", 13}}) {
        Read(Line(sentence));
        EXPECT_EQ(TrueHeading(nav, kVariation), heading) << sentence;
        EXPECT_EQ(nav.compassHeading, 350);
    }
}

TEST_F(Reader, ASourceThatFallsSilentHandsBackToAPoorerOne) {
    const QString poorer = Line("SDDBT,10.0,f,3.0,M,1.6,F") + Line("WIVWR,30.0,L,5.0,N,,,,") + Line("HCHDM,200.0,M");
    Read(AllInstruments() + poorer);
    for (int second = 1; second < 10; ++second) Read(poorer);
    EXPECT_EQ(nav.depth, 14.2F);
    EXPECT_TRUE(nav.apparentWindAngle == 45 && nav.compassHeading == 101);
    Read(poorer);
    EXPECT_TRUE(nav.depthReceived && nav.windReceived && nav.headingReceived);
    EXPECT_NEAR(nav.depth, 3.059, 0.001);
    EXPECT_TRUE(nav.apparentWindAngle == -30 && nav.compassHeading == 200);
}

TEST_F(Reader, ASounderThatLosesTheBottomKeepsTheLastDepth) {
    Check(Line("SDDBT,10.0,f,3.0,M,1.6,F"));
    EXPECT_NEAR(nav.depth, 3.059, 0.001);
    Read("$INDPT,2.2,0.0*47\r\n" + Line("SDDBT,10.0,f,3.0,M,1.6,F"));
    EXPECT_FLOAT_EQ(nav.depth, 2.2F);
    Check("$SDDPT,4.2,0.0,*7D\r\n");
    Read("$SDDPT,,0.0,*55\r\n");
    EXPECT_FLOAT_EQ(nav.depth, 4.2F);
}

TEST_F(Reader, ADepthInFeetWarnsAtALimitInFeet) {
    nav.warningDepth = 11 / common::kFeetPerMetre;
    for (const auto& [feet, warns] : {std::pair("11.1", false), {"11.0", true}}) {
        Check(Line(QString("SDDBT,%1,f,,M,,F").arg(feet)));
        WatchDepth(nav, clock.Now());
        EXPECT_EQ(nav.shallow, warns) << feet;
    }
}

TEST_F(Reader, ASounderMayFillOnlyTheMetres) {
    Check(Line("SDDBT,,f,22.5,M,,F"));
    EXPECT_FLOAT_EQ(nav.depth, 22.5F);
}

TEST_F(Reader, ALateSounderIsHeldToItsChecksum) {
    Check(Rmc());
    Read(Line("SDDPT,01.2,0.0").replace("01.2", "91.2"));
    EXPECT_FALSE(nav.depthReceived);
    Read(Line("SDDPT,01.2,0.0"));
    Read("$SDDPT,94.2,0.0\r\n");
    EXPECT_FLOAT_EQ(nav.depth, 1.2F);
}

TEST_F(Reader, OnlyACheckTakesAChangeToAReceiverWithoutChecksums) {
    const QString plain = "$GPRMC,120000,A,6000.0000,N,01030.0000,E,5.0,123.4,010625,,\r\n";
    Check(Rmc());
    Check("");
    Read(plain);
    Check(plain.trimmed() + Line("GPTXT,torn"));
    EXPECT_EQ(nav.Boat(), kRmcPlace);
    Check(plain);
    Read(QString(plain).replace("6000", "6100"));
    EXPECT_EQ(nav.boatLat, 61'000'000);
}

TEST_F(Reader, TheLastFixIsNoNewOneAfterAGapHoweverShortlyTheClockHasRun) {
    const auto at = [](const char* time) {
        return Line(QString("GPRMC,%1,A,5900.0000,N,01030.0000,E,5.0,0,010625,,").arg(time));
    };
    Check(at("120000"));
    for (const char* time : {"120001", "120002"}) Read(at(time));
    ASSERT_TRUE(nav.fix.clockRuns);
    for (int second = 0; second < 12; ++second) Read("");
    Read(at("120002"));
    EXPECT_EQ(nav.failedCycles, 13);
}

TEST_F(Reader, NoiseDoesNotSilenceADeviceWithoutChecksums) {
    Read("$SDDPT,4.2,0*0\r\n");
    Read("$SDDPT,4.3,0.0\r\n");
    EXPECT_FLOAT_EQ(nav.depth, 4.3F);
}

TEST(TwoReceivers, TheOneWithAFixCounts) {
    const QString seconds[] = {
        Rmc() + Line("GNRMC,120000,V,,,,,,,010625,,"),
        Line("GPGLL,5900.00,N,01030.00,E,120000,A") + Line("GPVTG,123.4,T,,M,5.0,N,,K") + Line("GNGLL,,,,,120000,V") +
            Line("GNVTG,,T,,M,,N,,K"),
    };
    for (const QString& second : seconds) {
        Receiver r;
        r.Check(second);
        r.Read(second);
        EXPECT_EQ(std::tuple(r.nav.failedCycles, r.nav.Boat(), r.nav.boatCog), std::tuple(0, kRmcPlace, 123));
        EXPECT_FLOAT_EQ(r.nav.boatSog, 5.01F);
    }
}

TEST(TwoReceivers, TheOneThatHasHungIsNotFollowedTheNextDay) {
    constexpr int kSeconds = 15 * 3600, kHangsAfter = 60;
    const auto says = [](int second, const QString& latitude) {
        return Line("GPRMC," + QTime(12, 0).addSecs(second).toString("hhmmss") + ",A," + latitude +
                    ",N,01030.0000,E,0.0,,010625,,");
    };
    Receiver r;
    for (int second = 0; second < kSeconds; ++second) {
        r.Read(says(second, "5900.0000") + says(std::min(second, kHangsAfter), "5900.0500"));
        if (second < 2 * kHangsAfter) continue;
        ASSERT_EQ(r.nav.Boat(), kRmcPlace) << "after " << second / 3600. << " hours";
    }
}

// Any receiver in the berth keeps its fix: by its sentence, its fixes a second, its clock, and whether its place
// wanders.
using Berth = std::tuple<QString, double, QString, bool>;
class InTheBerth : public testing::TestWithParam<Berth> {};

TEST_P(InTheBerth, NoReceiverLosesItsFix) {
    constexpr int kSeconds = 1800;
    const auto& [type, rate, clock, wanders] = GetParam();
    const int fixesASecond = std::max(1, int(rate)), secondsToFix = std::max(1, int(1 / rate));
    std::mt19937 random(1);
    double north = 5, east = 5;
    const auto digits = [](double minutes) { return QString::number(minutes, 'f', 4).rightJustified(7, u'0'); };
    Receiver r;
    for (int second = 0; second < kSeconds; ++second) {
        QString said;
        for (int fix = 0; fix < fixesASecond && second % secondsToFix == 0; ++fix) {
            if (wanders) {
                north += 0.1 * (5 - north) + 0.0006 * (int(random() % 3) - 1);
                east += 0.1 * (5 - east) + 0.0006 * (int(random() % 3) - 1);
            }
            const QString time = clock == "runs" ? QTime(23, 50).addSecs(second).toString("hhmmss") : clock;
            const QString place = "59" + digits(north) + ",N,010" + digits(east) + ",E";
            const bool all = type == "all", timed = !time.isEmpty();
            if (all || type == "GGA") said += Line("GPGGA," + time + "," + place + ",1,08,1.0,0.0,M,0.0,M,,");
            // Each kind may be made a moment later.
            if (all || type == "GLL") said += Line("GPGLL," + place + "," + time + (all && timed ? ".1" : "") + ",A");
            if (all || type == "RMC")
                said += Line("GPRMC," + time + (all && timed ? ".2" : "") + ",A," + place + ",0.0,,010625,,");
        }
        r.Read(said);
        ASSERT_LT(r.nav.failedCycles, secondsToFix) << second;
    }
    EXPECT_LT(r.nav.boatSog, 1);
}

INSTANTIATE_TEST_SUITE_P(Receiver, InTheBerth,
                         testing::Combine(testing::Values("RMC", "GLL", "GGA", "all"), testing::Values(5, 1, 0.5, 0.2),
                                          testing::Values("runs", "120000", ""), testing::Bool()));

}  // namespace
}  // namespace zarvo::navigation
