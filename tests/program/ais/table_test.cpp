#include "program/model/ais/table.h"

#include <gtest/gtest.h>

#include "aisdemo/encoder.h"
#include "aisparser/aisparser.h"
#include "platform/core/files.h"
#include "program/ais/input/demo_feed.h"
#include "program/model/ais/collision.h"
#include "program/model/ais/sentences.h"
#include "program/model/ais/slots.h"
#include "tests/support/support.h"

namespace zarvo::ais {
namespace {

constexpr char kNordvind[] = "!AIVDM,1,1,,A,13m=TNPu1sPhBlPQiH88jW0t0000,0*46\r\n";
constexpr char kEastbound[] = "!AIVDM,1,1,,A,13m637P00jPh76PQha@3Q?vt0000,0*6F\n";

class AisTable : public testing::Test {
protected:
    AisTable() { ais.decoderHandle = aisparser::InitAisparser(); }
    ~AisTable() override { aisparser::CloseAisparser(ais.decoderHandle); }

    void Read(const std::string& text) {
        clock.Advance(Milliseconds(1000));
        HandleAisSentences(ais, QString::fromStdString(text), {clock, cache, {10'500'000, 59'000'000}});
    }
    static std::string Report(int mmsi) { return aisdemo::PositionReport({mmsi}, {59, 10}); }
    AisTargetRecord& Target(int mmsi) { return ais.targets[ais.FindSlot(mmsi)]; }

    test::TemporaryBase base;
    ManualClock clock;
    StaticCache cache{"C:\\AisBase\\"};
    State ais;
};

TEST_F(AisTable, ASentenceCutInTwoIsReadWhole) {
    Read(std::string(kNordvind, 20));
    EXPECT_TRUE(ais.slotOfMmsi.empty());
    Read(kNordvind + 20);
    const AisTargetRecord& t = Target(257123450);
    EXPECT_EQ(t.Where(), (Position{10'550'000, 59'020'000}));
    EXPECT_EQ(std::tuple(t.sog, t.cog, t.heading, t.status), std::tuple(12.3F, 225.0, 224, "Underway"));
    EXPECT_EQ(std::tuple(t.rateOfTurn, t.turnDirection), std::tuple(-6, TurnDirection::Port));
}

TEST_F(AisTable, RubbishBlocksNothing) {
    Read("!AVDM,1,1,,A,13m62ch00jPh4;0Qha@3Q?vt0000,0*6C\r\n");
    Read(std::string(100'000, 'x'));
    EXPECT_EQ(ais.unfinishedLine.size(), 1024);
    Read(std::string("!AIVDM,1,1,,A,13m") + kEastbound);
    EXPECT_EQ(ais.slotOfMmsi.size(), 1U);
    EXPECT_EQ(Target(257000222).Where(), (Position{10'510'000, 59'000'000}));
}

TEST_F(AisTable, EachStaticPartLeavesTheOtherAlone) {
    Read("!AIVDM,1,1,,A,H3m62ch4hH400000000000000000,0*2F\r\n!AIVDM,1,1,,A,H3m637TU0000000<2ijkl0104220,0*0C\r\n");
    EXPECT_EQ(std::tuple(Target(257000111).name, Target(257000111).shipType), std::tuple("ALFA", ""));
    const AisTargetRecord& t = Target(257000222);
    EXPECT_EQ(std::tuple(t.name, t.callSign, t.shipType), std::tuple("", "LB1234", "Pleasure craft"));
    EXPECT_EQ(std::tuple(t.toBow, t.toStern, t.beam), std::tuple(8, 4, 4));
    Read(aisdemo::StaticDataReport({.mmsi = 257000111, .name = "ALFA", .callSign = "LA1", .shipType = 56}));
    EXPECT_EQ(std::tuple(Target(257000111).name, Target(257000111).callSign), std::tuple("ALFA", "LA1"));
}

TEST_F(AisTable, RatesOfTurn) {
    using enum TurnDirection;
    for (const auto& [code, rate, direction] : {std::tuple(126, 708, Starboard),
                                                {-126, -708, Port},
                                                {127, 999, Starboard},
                                                {-127, -999, Port},
                                                {-128, 9999, None},
                                                {0, 0, None}}) {
        Read(aisdemo::PositionReport({7}, {.latitude = 59, .longitude = 10, .rateOfTurn = code}));
        EXPECT_EQ(std::tuple(Target(7).rateOfTurn, Target(7).turnDirection), std::tuple(rate, direction)) << code;
    }
    Read(aisdemo::ClassBReport({8}, {59, 10}));
    EXPECT_EQ(Target(8).rateOfTurn, 9999) << "class B tells none";
}

TEST_F(AisTable, AFullTableRefusesVesselsThatAreNoNearerUntilOneFallsSilent) {
    std::string all = Report(0);
    for (int mmsi = 1; mmsi <= 1001; ++mmsi) all += Report(mmsi);
    Read(all);
    EXPECT_EQ(ais.slotOfMmsi.size(), 1000U);
    EXPECT_EQ(ais.FindSlot(1001), 0);

    ais.selectedTarget = 7;
    Target(7).alarmState = AlarmState::Danger;
    SilenceAlarms(ais);
    clock.Advance(std::chrono::seconds(1199));
    Read(Report(1) + Report(3));
    DropSilentTargets(ais, cache, clock.Now());
    EXPECT_EQ(ais.slotOfMmsi.size(), 1000U) << "exactly at the timeout";
    Read("");
    DropSilentTargets(ais, cache, clock.Now());
    EXPECT_EQ(std::tuple(ais.slotOfMmsi.size(), ais.selectedTarget, ais.silencedCount), std::tuple(2U, 0, 0));
    Read(Report(1001));
    EXPECT_EQ(ais.FindSlot(1001), 2);
}

TEST_F(AisTable, AVesselThatNoLongerTellsHerPlaceIsReckonedOnAsLongAsASilentOne) {
    Read(aisdemo::PositionReport({7}, {59, 10, 90, 12}));
    const Stamp told = clock.Now();
    const auto reckon = [&] {
        Read(aisdemo::PositionReport({7}, {91, 181, 360, 102.3}));
        JudgeTargets(ais, {}, clock.Now());
        return Target(7).HasPosition() && BuildTargetList(ais) == 1;
    };
    EXPECT_TRUE(reckon());
    EXPECT_EQ(std::tuple(Target(7).latitude, Target(7).longitude), std::tuple(91, 181));
    EXPECT_EQ(PlaceNow(Target(7), {}, told + std::chrono::hours(1)),
              SailedOn({10'000'000, 59'000'000}, {90, 12}, 3600));
    clock.Advance(std::chrono::seconds(1198));
    EXPECT_TRUE(reckon());
    EXPECT_FALSE(reckon());
}

TEST_F(AisTable, InAFullTableTheFarthestVesselMakesRoom) {
    const auto north = [](int mmsi, double degrees) { return aisdemo::PositionReport({mmsi}, {59 + degrees, 10.5}); };
    std::string all = aisdemo::VoyageReport({1, "NOWHERE"});
    for (int mmsi = 2; mmsi <= 1000; ++mmsi) all += north(mmsi, mmsi / 1000.0);
    Read(all);
    ais.selectedTarget = ais.FindSlot(1000);
    StartFollowing(ais, 0, 7200, clock).mmsi = 999;

    Read(aisdemo::VoyageReport({2000, "NAME"}) + north(2001, 0.9) + north(2002, 0.01) + north(2003, 1.5));
    for (const int mmsi : {997, 999, 1000, 2001, 2002}) EXPECT_NE(ais.FindSlot(mmsi), 0) << mmsi;
    for (const int mmsi : {1, 998, 2000, 2003}) EXPECT_EQ(ais.FindSlot(mmsi), 0) << mmsi;
    EXPECT_EQ(Target(2001).name, "");
}

TEST_F(AisTable, AKnownVesselShowsItsNameFromItsFirstReport) {
    const std::string named =
        kNordvind + aisdemo::VoyageReport({257123450, "NORDVIND", "", "", 9123456, 70, 100, 20, 8});
    Read(named);
    DropAllTargets(ais, cache);
    EXPECT_FALSE(files::FolderExists("AisBase"));

    files::MakeFolder("AisBase");
    Read(named + kEastbound);
    DropAllTargets(ais, cache);
    EXPECT_EQ(files::List("AisBase"), QStringList{"257123450.rek"});
    const QByteArray file = base.Read("AisBase/257123450.rek");
    EXPECT_EQ(file.left(17), QByteArray::fromHex("7A64530F80368B00") + "NORDVIND ");
    EXPECT_EQ(file.mid(49, 12), QByteArray("\0Cargo ship ", 12));
    EXPECT_EQ(file.mid(82, 12).toHex(), "640000001400000010000000");

    Read(kNordvind);
    const AisTargetRecord& t = Target(257123450);
    EXPECT_EQ(std::tuple(t.PlainName(), t.shipType.trimmed(), t.toBow, t.beam),
              std::tuple("NORDVIND", "Cargo ship", 100, 16));
}

TEST_F(AisTable, TheListIsSortedByNameAndLeavesOutVesselsWithoutAPosition) {
    Read(Report(1) + Report(2) + Report(3) + aisdemo::PositionReport({4}, {91, 181}) + aisdemo::VoyageReport({1, ""}) +
         aisdemo::VoyageReport({2, "BRAVO"}) + aisdemo::VoyageReport({3, "A"}));
    ASSERT_EQ(BuildTargetList(ais), 3);
    QStringList rows;
    for (int row = 0; row < 4; ++row) rows << ais.listRows[row].text + QString::number(ais.listRows[row].slot);
    EXPECT_EQ(rows, (QStringList{"A3", "BRAVO2", "_No name MMSI: 11", "0"}));
}

TEST_F(AisTable, AFollowedVesselGetsAPointEveryThirdRead) {
    Following& followed = StartFollowing(ais, 4, 7200, clock);
    followed.mmsi = 257000222;
    followed.name = "MMSI no. 257000222";
    for (int read = 1; read <= 10; ++read) {
        Read(kEastbound);
        EXPECT_EQ(std::ssize(followed.points), (read + 2) / 3) << read;
    }
    for (int read = 0; read < 4; ++read) Read(kNordvind);
    for (int read = 0; read < 6; ++read) Read("!AIVDM,1,1,,A,13m637PP?w<tSF0l4Q@>4?vt0000,0*20\r\n");
    EXPECT_EQ(std::ssize(followed.points), 4) << "neither unheard nor without a position";
    EXPECT_EQ(followed.points.back().lon, 10'510'000);

    Read(kEastbound + aisdemo::VoyageReport({257000222, "BRAVO"}));
    EXPECT_EQ(std::tuple(std::ssize(followed.points), followed.name), std::tuple(5, "BRAVO"));
}

TEST_F(AisTable, TheShippedDemoFeedNamesAllItsVessels) {
    const QByteArray file = files::Read(test::Shipped("aisdemo.txt")).value_or(QByteArray());
    ASSERT_LE(file.size(), kLongestDemoFile);
    const std::vector<QString> chunks = CutDemoFeed(QString::fromLatin1(file));
    for (int chunk = 1; chunk <= 30; ++chunk) Read(chunks[chunk].toStdString());
    const int rows = BuildTargetList(ais);
    ASSERT_GT(rows, 10);
    EXPECT_FALSE(ais.listRows[rows - 1].text.startsWith("_No name"));
    EXPECT_TRUE(CutDemoFeed("")[1].isEmpty());
}

}  // namespace
}  // namespace zarvo::ais
