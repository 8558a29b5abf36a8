// What the crew sees for each kind of line that a GPS, or several of them, may send.
#include "tests/program/navigation/sailing.h"

namespace zarvo::test {
namespace {

const QByteArray kOthers = Sentence("GPGSV,3,1,12,07,10,333,39,08,12,279,35,10,16,158,33,16,74,249,37").repeated(25);

struct GoodLine {
    const char* name;
    Line says;
    int oldFor = 0;  // seconds that the trouble costs
};
class Followed : public Sailing, public testing::WithParamInterface<GoodLine> {};

TEST_P(Followed, SheIsWhereTheScreenShowsHer) {
    Sail(GetParam().says);
    d.Run(GetParam().oldFor);
    double eastBefore = MetresEast();
    for (int second = 0; second < 70; ++second) {
        d.Run(1);
        ASSERT_EQ(Status(), "GPS signal OK") << since_;
        ASSERT_LT(MetresOff(), 40) << since_;
        ASSERT_LT(std::abs(MetresEast() - std::exchange(eastBefore, MetresEast())), 15) << "she jumps " << since_;
    }
    EXPECT_NEAR(Nav().boatSog, 10, 0.3);
    EXPECT_EQ(Nav().boatCog, 0);
    EXPECT_FALSE(Alarmed());
}

const GoodLine kGoodLines[] = {
    {"LongBurstsWithBareLineFeeds", [](int t, int) { return QByteArray(Rmc(AtTime(t)) + kOthers).replace("\r", ""); }},
    {"TornReads", [](int t, int) { return Rmc(AtTime(t - 1)).mid(31) + Rmc(AtTime(t)).left(31); }},
    {"OnlyGga", [](int t, int) { return Gga(AtTime(t)); }},
    {"OnlyGll", [](int t, int) { return Gll(AtTime(t)); }},
    {"GllWithVtg", [](int t, int) { return Gll(AtTime(t)) + Vtg("10.0"); }},
    {"AllOfThemWithTimesOfTheirOwn",
     [](int t, int) { return Gga(AtTime(t - 1)) + Gll(AtTime(t)) + Rmc(AtTime(t)) + Vtg("10.0"); }},
    {"AnEmptySpeedUnderWay",
     [](int t, int) {
         Told told = By(AtTime(t));
         told.motion = ",";
         return Rmc(told);
     }},
    {"AnEmptyCourse",
     [](int t, int since) {
         Told told = By(AtTime(t));
         if (since > 0) told.motion = "10.0,";
         return Rmc(told);
     }},
    {"WithoutChecksums", [](int t, int) { return WithoutSum(Rmc(AtTime(t))); }},
    {"AnotherWithoutAFix",
     [](int t, int) { return Rmc(AtTime(t)) + Sentence("GNRMC," + AtTime(t).Time() + ",V,,,,,,,010625,,"); }},
    {"AnotherEveryOtherSecond",
     [](int t, int) { return Rmc(AtTime(t)) + (t % 2 ? Rmc({double(t), t * kMetresASecond, 25}) : QByteArray()); }},
    {"AnotherTwoSecondsLate", [](int t, int) { return Rmc(AtTime(t)) + Rmc({t - 2.0, (t - 2) * kMetresASecond, 25}); }},
    {"AnotherTwoSecondsEarly", [](int t, int) { return Rmc(AtTime(t)) + Rmc({t + 2.0, t * kMetresASecond, 25}); }},
    {"AnotherThatHangs",
     [](int t, int since) { return Rmc(AtTime(t)) + (since > 0 ? Rmc(AtTime(t - since)) : QByteArray()); }},
    {"ATimeThatStands", [](int t, int since) { return Rmc({double(t - std::max(since, 0)), t * kMetresASecond}); }, 12},
    {"NoTime",
     [](int t, int) {
         Told told = By(AtTime(t));
         told.time.clear();
         return Rmc(told);
     }},
    {"AlwaysTheSameTime", [](int t, int) { return Rmc({0, t * kMetresASecond}); }},
    {"AClockSetBack", [](int t, int since) { return Rmc({t + (since > 0 ? 0 : 7200.0), t * kMetresASecond}); }, 12},
    {"Midnight", [](int t, int) { return Rmc({t + 43100.0, t * kMetresASecond}); }},
    {"FiveASecond",
     [](int t, int) {
         QByteArray all;
         for (int fifth = 0; fifth < 5; ++fifth) all += Rmc({double(t), (t + fifth / 5.0) * kMetresASecond});
         return all;
     }},
    {"EveryFourSeconds", [](int t, int) { return t % 4 ? QByteArray() : Rmc(AtTime(t)); }},
};
INSTANTIATE_TEST_SUITE_P(Line, Followed, testing::ValuesIn(kGoodLines), [](const auto& row) { return row.param.name; });

struct BadLine {
    const char* name;
    Line trouble;
    Line before = [](int t, int) { return Rmc(AtTime(t)); };
};
class Lost : public Sailing, public testing::WithParamInterface<BadLine> {};

TEST_P(Lost, SheIsReckonedOnFromTheLastFix) {
    Sail([](int t, int since) { return (since > 0 ? GetParam().trouble : GetParam().before)(t, since); });
    d.Run(4);
    EXPECT_EQ(Status(), "GPS signal OK");
    d.Run(4);
    EXPECT_EQ(Status(), "Weak GPS signal");
    EXPECT_FALSE(Alarmed());
    d.Run(15);
    EXPECT_TRUE(Alarmed() && Has(Message(), "No GPS signal."));
    for (int second = 0; second < 100; ++second) {  // the checks don't take it for a good one either
        d.Run(1);
        ASSERT_EQ(Status(), "Estimated position") << since_;
        ASSERT_LT(MetresOff(), 30) << since_;
    }
}

const BadLine kBadLines[] = {
    {"Nothing", [](int, int) { return QByteArray(); }},
    {"InstrumentsOnly", [](int, int) { return Sentence("SDDPT,12.2,0.0") + Sentence("HCHDG,101.0,,,,"); }},
    {"Void",
     [](int t, int) {
         Told told = By(AtTime(t));
         told.status = "V";
         told.motion = "1273.0,270.0";
         return Rmc(told);
     }},
    {"Estimated",
     [](int t, int) {
         Told told = By(AtTime(t));
         told.motion = "3.0,90.0";
         told.mode = ",E";
         return Rmc(told);
     }},
    {"EstimatedByGll", [](int t, int) { return Gll(AtTime(t), ",E"); },
     [](int t, int) { return Gll(AtTime(t), ",A"); }},
    {"EstimatedByGga", [](int t, int) { return Gga(AtTime(t), "6"); }, [](int t, int) { return Gga(AtTime(t)); }},
    {"QualityZeroWithAnAbsurdSpeed", [](int t, int) { return Gga(AtTime(t), "0") + Vtg("1273.0"); },
     [](int t, int) { return Gga(AtTime(t)) + Vtg("10.0"); }},
    {"NoPlace", [](int t, int) { return Sentence("GPRMC," + AtTime(t).Time() + ",A,,,,,,,010625,,"); }},
    {"ZeroNorthZeroEast", [](int t, int) { return Rmc({AtTime(t).Time(), "0000.0000,N,00000.0000,E"}); }},
    {"WrongSums", [](int t, int) { return Rmc(AtTime(t)).replace(",59", ",58"); }},
    {"NoSumsAnyMore", [](int t, int) { return WithoutSum(Rmc(AtTime(t))).replace(",A,59", ",V,59"); }},
    {"HungOnTheLastFix", [](int t, int since) { return Rmc(AtTime(t - since)); }},
    {"HungAfterAGap", [](int t, int since) { return since < 12 ? QByteArray() : Rmc(AtTime(t - since)); }},
};
INSTANTIATE_TEST_SUITE_P(Line, Lost, testing::ValuesIn(kBadLines), [](const auto& row) { return row.param.name; });

}  // namespace
}  // namespace zarvo::test
