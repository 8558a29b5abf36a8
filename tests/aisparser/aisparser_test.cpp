#include "aisparser/aisparser.h"

#include <gtest/gtest.h>

#include <random>
#include <string>
#include <tuple>

#include "aisdemo/encoder.h"

namespace zarvo::aisparser {
namespace {

using aisdemo::Bits;
using aisdemo::Framed;

constexpr char kPosition[] = "!AIVDM,1,1,,A,13m=TNPu1sPhBlPQiH88jW0t0000,0*46";
constexpr char kFirstPart[] = "!AIVDM,2,1,3,B,53@nfrh2<r8LuP4;800P5I@E8pD000000000000t50:5640007TjhAiCP000,0*58";
constexpr char kSecondPart[] = "!AIVDM,2,2,3,B,00000000000,2*24";

auto Fields(const Motion& m) { return std::tuple(m.speed, m.longitude, m.latitude, m.course, m.heading); }
auto Fields(const Size& s) { return std::tuple(s.toBow, s.toStern, int{s.toPort}, int{s.toStarboard}); }

class Decoder : public testing::Test {
protected:
    ~Decoder() override { CloseAisparser(handle); }
    int Take(const std::string& line) { return AssembleVdm(handle, line.c_str()); }

    std::int32_t handle = InitAisparser();
};

TEST_F(Decoder, ReadsPositionReports) {
    PositionReport r{};
    ASSERT_EQ(Take(std::string(kPosition) + ",s28089,d-103"), Ok);
    EXPECT_EQ(Get6Bit(handle, 6), 1);
    ASSERT_EQ(parse_ais_1(handle, &r), Ok);
    EXPECT_EQ(std::tuple(r.mmsi, int{r.status}, int{r.rateOfTurn}), std::tuple(257123450, 0, -12));
    EXPECT_EQ(Fields(r.motion), std::tuple(123, 6330000, 35412000, 2250, 224));

    ASSERT_EQ(Take("!AIVDM,1,1,,B,3:kJOfmP?wJp9U1e6It>4?vt0000,0*6F"), Ok);
    EXPECT_EQ(parse_ais_1(handle, &r), WrongType);
    EXPECT_EQ(r.mmsi, 257123450);
    ASSERT_EQ(parse_ais_3(handle, &r), Ok);
    EXPECT_EQ(std::tuple(r.mmsi, int{r.status}, int{r.rateOfTurn}), std::tuple(725000123, 5, -128));
    EXPECT_EQ(Fields(r.motion), std::tuple(1023, -42972000, -19818000, 3600, 511));
}

TEST_F(Decoder, AFieldTooManyDoesNoHarm) {
    PositionReport r{};
    ASSERT_EQ(Take("!AIVDM,1,1,,A,13m=TNPu1sPhBlPQiH88jW0t0000,0,0*5A"), Ok);
    ASSERT_EQ(parse_ais_1(handle, &r), Ok);
    EXPECT_EQ(r.mmsi, 257123450);
}

TEST_F(Decoder, NoPositionComesOutExactly) {
    PositionReport r{};
    ASSERT_EQ(Take("!AIVDM,1,1,,A,13m63S@P?w<tSF0l4Q@>4?vt0000,0*54"), Ok);
    ASSERT_EQ(parse_ais_1(handle, &r), Ok);
    double latitude = 0;
    double longitude = 0;
    pos2ddd(r.motion.latitude, r.motion.longitude, &latitude, &longitude);
    EXPECT_EQ(latitude, 91.0);
    EXPECT_EQ(longitude, 181.0);
}

TEST_F(Decoder, ReadsBaseStationsAndClassB) {
    BaseStationReport station{};
    ASSERT_EQ(Take("!AIVDM,1,1,,A,402=VvivUPd00wrug0M4FP700000,0*3C"), Ok);
    ASSERT_EQ(parse_ais_4(handle, &station), Ok);
    EXPECT_EQ(std::tuple(station.mmsi, station.longitude, station.latitude), std::tuple(2320123, -660000, 30480000));

    ClassBReport small{};
    ASSERT_EQ(Take("!AIVDO,1,1,,A,B0000?P007u;Ii7ENjLm?wl5oP06,0*0F"), Ok);
    ASSERT_EQ(parse_ais_18(handle, &small), Ok);
    EXPECT_EQ(Fields(small.motion), std::tuple(0, -1479454, 30767911, 851, 511));

    ExtendedClassBReport extended{};
    ASSERT_EQ(Take("!AIVDM,1,1,,B,C3P7Cj@0@7vTL`7@`E2af7?0V:30VfB<`00000000000B0T1Q120,0*49"), Ok);
    ASSERT_EQ(parse_ais_19(handle, &extended), Ok);
    EXPECT_EQ(Fields(extended.motion), std::tuple(64, -750000, 30450000, 2715, 270));
    EXPECT_STREQ(extended.name, "SEA SWIFT@@@@@@@@@@@");
    EXPECT_EQ(extended.shipType, 36);
    EXPECT_EQ(Fields(extended.size), std::tuple(9, 3, 2, 2));
}

TEST_F(Decoder, EachStaticPartFillsOnlyItsOwnFields) {
    StaticDataReport r{};
    ASSERT_EQ(Take("!AIVDO,1,1,,A,H0000?P00000000000000000003,2*02"), Ok);
    ASSERT_EQ(parse_ais_24(handle, &r), Ok);
    EXPECT_EQ(r.name, std::string(20, '@'));

    ASSERT_EQ(Take("!AIVDO,1,1,,A,H0000?TU0000000CBDPPPP3hD::0,0*08"), Ok);
    ASSERT_EQ(parse_ais_24(handle, &r), Ok);
    EXPECT_EQ(std::tuple(int{r.part}, int{r.shipType}), std::tuple(1, 37));
    EXPECT_STREQ(r.name, "");
    EXPECT_STREQ(r.callSign, "SRT    ");
    EXPECT_EQ(Fields(r.size), std::tuple(30, 20, 10, 10));

    Take(Bits(24, 982571234).Number(1, 2).Zeros(92).Number(257123450, 30).Zeros(6).Sentences());
    ASSERT_EQ(parse_ais_24(handle, &r), Ok);
    EXPECT_EQ(Fields(r.size), std::tuple(0, 0, 0, 0));
    Take(Bits(24, 1).Number(2, 2).Zeros(128).Sentences());
    EXPECT_NE(parse_ais_24(handle, &r), Ok);
}

TEST_F(Decoder, JoinsPartsAcrossOtherTraffic) {
    EXPECT_EQ(Take(kSecondPart), OutOfOrder);
    EXPECT_EQ(Take(kFirstPart), PartKept);
    EXPECT_EQ(Take(kPosition), Ok);
    EXPECT_EQ(Take(Framed("AIVDM,2,1,3,A,5555,0")), PartKept);
    EXPECT_EQ(Get6Bit(handle, 6), -1);
    ASSERT_EQ(Take(kSecondPart), Ok);

    VoyageReport r{};
    ASSERT_EQ(parse_ais_5(handle, &r), Ok);
    EXPECT_EQ(std::tuple(r.mmsi, r.imo, int{r.shipType}), std::tuple(219000555, 9234567, 60));
    EXPECT_STREQ(r.callSign, "OXAB2@@");
    EXPECT_STREQ(r.name, "HAVTERNE@@@@@@@@@@@@");
    EXPECT_STREQ(r.destination, "SKAGEN@@@@@@@@@@@@@@");
    EXPECT_EQ(Fields(r.size), std::tuple(40, 10, 5, 6));
    EXPECT_EQ(Take(kSecondPart), OutOfOrder);

    Take(Framed("AIVDM,3,1,4,A,5555,0"));
    EXPECT_EQ(Take(Framed("AIVDM,3,3,4,A,5555,0")), OutOfOrder);
    EXPECT_EQ(Take(Framed("AIVDM,3,2,4,A,5555,0")), OutOfOrder);
}

TEST_F(Decoder, AMessageMustReachItsLastField) {
    PositionReport position{};
    Take(Bits(1, 7).Zeros(98).Sentences());
    EXPECT_EQ(parse_ais_1(handle, &position), TooShort);
    Take(Bits(1, 7).Zeros(99).Sentences());
    EXPECT_EQ(parse_ais_1(handle, &position), Ok);

    VoyageReport voyage{};
    Take(kFirstPart);
    Take(Framed("AIVDM,2,2,3,B,000000000w,0"));
    ASSERT_EQ(parse_ais_5(handle, &voyage), Ok);
    EXPECT_EQ(voyage.destination[19], '<');  // 1111 sent, 00 missing
    Take(kFirstPart);
    Take(Framed("AIVDM,2,2,3,B,0000000000,1"));
    EXPECT_EQ(parse_ais_5(handle, &voyage), TooShort);
}

TEST_F(Decoder, RefusesBadLines) {
    const std::pair<std::string, Result> cases[] = {
        {"", NotAis},
        {"$GPGLL,5900.0000,N,01030.0000,E,120000.00,A*09", NotAis},
        {"!AIVDM,1,1,,A,13m=TNPu1sPhBlPQiH88jW0t0000,0*47", BadChecksum},
        {"!AIVDM,1,1,,A,13m=TNPu1sPhBlPQiH88jW0t0000,0*4", BadChecksum},
        {"!AIVDM,1,1,,A,13m=TNPu1sP", BadChecksum},
        {Framed("AIVDM,1,1,,A,13mX,0"), Malformed},
        {Framed("AIVDM,1,1,,A,13m=,6"), Malformed},
        {Framed("AIVDM,1,2,,A,13m=,0"), Malformed},
        {Framed("AIVDM,1,1,,A,,0"), Malformed},
        {Framed("AIVDM,1,1,A,13m=,0"), Malformed},
        {Framed("AIVDM,1,1,,A," + std::string(5000, '1') + ",0"), Malformed},
    };
    for (const auto& [line, result] : cases) {
        Take(kPosition);
        EXPECT_EQ(Take(line), result) << line;
        EXPECT_EQ(Get6Bit(handle, 6), -1) << line;
    }
}

TEST_F(Decoder, NoiseLeavesTheNextSentenceUnharmed) {
    std::mt19937 random(1);
    VoyageReport voyage{};
    for (int i = 0; i < 20000; ++i) {
        std::string body(i % 2 ? kFirstPart + 1 : kSecondPart + 1);
        body.resize(body.size() - 3);
        body[random() % body.size()] = static_cast<char>(random());
        if (Take(Framed(body)) == Ok) parse_ais_5(handle, &voyage);
    }
    Take(kFirstPart);
    ASSERT_EQ(Take(kSecondPart), Ok);
    ASSERT_EQ(parse_ais_5(handle, &voyage), Ok);
    EXPECT_EQ(voyage.mmsi, 219000555);
}

TEST_F(Decoder, HandlesAreSeparate) {
    const std::int32_t other = InitAisparser();
    Take(kFirstPart);
    EXPECT_EQ(AssembleVdm(other, kSecondPart), OutOfOrder);
    EXPECT_EQ(CloseAisparser(other), Ok);
    for (const std::int32_t bad : {other, 0, -1, 1 << 30}) EXPECT_EQ(AssembleVdm(bad, kPosition), BadHandle);
    EXPECT_EQ(Take(kSecondPart), Ok);
}

}  // namespace
}  // namespace zarvo::aisparser
