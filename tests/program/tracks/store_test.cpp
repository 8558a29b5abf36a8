#include <gtest/gtest.h>

#include "program/tracks/store/labels.h"
#include "program/tracks/store/merge.h"
#include "tests/program/tracks/fixtures.h"
#include "tests/support/support.h"

namespace zarvo::tracks {
namespace {

class Stored : public testing::Test {
protected:
    MergeResult Merge(const QString& first, const QString& second) { return MergeTrackFiles(store, first, second); }

    test::TemporaryBase base;
    VoyageStore store = TestStore();
};

TEST_F(Stored, ReadingFillsHolesAndIgnoresATornPoint) {
    TrackPoints points = TrackOf(3);
    points[1] = {};
    base.Write("Tracks/t.ntr", EncodeTrack(points) + 'x');
    EXPECT_EQ(store.ReadTrack("t", 100), (TrackPoints{points[0], points[0], points[2]}));
    EXPECT_EQ(store.ReadTrack("t", 2).size(), 2u);
}

TEST_F(Stored, AMarkerMeansWideSlotsAndALongerLogbook) {
    const TrackPoints points = TrackOf(2);
    base.Write("Tracks/t.ntr", EncodeTrack({&points[0], 1}).leftJustified(128, 'x') + EncodeTrack({&points[1], 1}));
    base.Write("LogBook/t.nlo", EncodeLogbook(LogEntries(400, FoggyEntry())).chopped(6));
    EXPECT_EQ(store.ReadLogbook("t").size(), 300u);
    base.Write("Tracks/Security/t.txt", {});
    base.Write("LogBook/Security/t.txt", {});
    EXPECT_EQ(store.ReadTrack("t", 100), points);
    EXPECT_EQ(store.ReadLogbook("t"), LogEntries(400, FoggyEntry()));

    EXPECT_EQ(store.Remove({"t"}), QStringList());
    EXPECT_TRUE(store.LogStems().isEmpty());
    EXPECT_FALSE(files::Exists("Tracks\\Security\\t.txt"));
}

TEST_F(Stored, LogbookRecordLayout) {
    const QByteArray bytes = EncodeLogbook(LogEntries{FoggyEntry()});
    ASSERT_EQ(bytes.size(), 252);
    EXPECT_EQ(bytes.left(18).toHex(), "07005555555533bae2402c9973031c61a500");
    EXPECT_EQ(bytes.mid(218, 18).toHex(), "2d0000000000b04053572020202000002041");
}

TEST_F(Stored, AnEntryKeepsWhereItsPositionCameFromWhateverItsRemark) {
    using enum navigation::PositionSource;
    LogEntries entries(3, FoggyEntry());
    entries[1].Source = Estimate;
    entries[2].Source = Simulator;
    StoreLogbook("t", entries);
    EXPECT_TRUE(store.WriteRemark("t", 2, ""));
    entries[1].Remark.clear();
    EXPECT_EQ(store.ReadLogbook("t"), entries);
    base.Write("LogBook/t.nlo", EncodeLogbook({entries.data(), 1}).chopped(6) + "chance");
    EXPECT_EQ(store.ReadLogbook("t"), LogEntries{entries[0]});
}

TEST_F(Stored, APairIsMergedOnce) {
    StoreTrack("2017_05_11_1", TrackOf(40));
    StoreTrack("2017_05_12_2", TrackOf(50));
    EXPECT_EQ(Merge("2017_05_11_1", "2017_05_12_2"), MergeResult::Saved);
    EXPECT_EQ(base.Read("Tracks/Merge_1 (11.Mai_1 and 12.Mai_2).ntr"),
              EncodeTrack(TrackOf(40)) + EncodeTrack(TrackOf(50)));
    EXPECT_EQ(Merge("2017_05_11_1", "2017_05_12_2"), MergeResult::AlreadyMerged);
    {
        const files::FailingDisk full(QString("Merge_2"));
        EXPECT_EQ(Merge("2017_05_12_2", "2017_05_11_1"), MergeResult::NotSaved);
    }
    EXPECT_EQ(Merge("2017_05_12_2", "gone"), MergeResult::NotRead);
    {
        const files::FailingDisk worn("05_12", files::FailingDisk::At::Reading);
        EXPECT_EQ(Merge("2017_05_11_1", "2017_05_12_2"), MergeResult::NotRead);
    }
    EXPECT_EQ(files::List("Tracks").size(), 3);
    EXPECT_EQ(Merge("Merge_1 (11.Mai_1 and 12.Mai_2)", "2017_05_11_1"), MergeResult::Saved);
    EXPECT_EQ(store.TrackStems().back(), "Merge_2 (Merge_1 and 11.Mai_1)");

    ASSERT_EQ(store.Remove({"Merge_1 (11.Mai_1 and 12.Mai_2)"}), QStringList());
    EXPECT_EQ(Merge("2017_05_12_2", "2017_05_11_1"), MergeResult::Saved);
    EXPECT_EQ(store.TrackStems().back(), "Merge_3 (12.Mai_2 and 11.Mai_1)") << "a title shows only the number";
}

TEST_F(Stored, TwoFullTracksAreMergedWhole) {
    StoreTrack("2017_05_11_1", TrackOf(9000));
    StoreTrack("2017_05_12_1", TrackOf(9000));
    StoreTrack("2017_05_13_1", TrackOf(9001));
    EXPECT_EQ(Merge("2017_05_11_1", "2017_05_13_1"), MergeResult::TooBig);
    EXPECT_EQ(Merge("2017_05_11_1", "2017_05_12_1"), MergeResult::Saved);
    EXPECT_EQ(files::Size(store.TrackPath(store.TrackStems().back())), 18000 * 21);
}

TEST_F(Stored, TheTenthTrackOfADayComesAfterTheSecond) {
    for (const char* stem : {"Sommer 10", "2017_05_11_10", "sommer 9", "2017_05_11_2"}) StoreTrack(stem, TrackOf(1));
    EXPECT_EQ(store.TrackStems(), (QStringList{"2017_05_11_2", "2017_05_11_10", "sommer 9", "Sommer 10"}));
}

TEST(Labels, ANameThatTheUserGaveIsItsOwnLabel) {
    for (const char* name : {"Regatta 2023", "Sommer", "2017_05_11_1 Skagen"}) {
        EXPECT_EQ(ListLabel(name, true), name);
        EXPECT_EQ(DateLabel(name), name);
        EXPECT_EQ(SourcesLabel(name, "2017_05_11_1"), '(' + QString(name) + " and 11.Mai_1)");
        EXPECT_EQ(TripNumber(name), 0);
    }
    EXPECT_EQ(ListLabel("2017_05_11_1 (2)", true), "11.May 2017   1 (2)");
}

TEST(Labels, Dates) {
    EXPECT_EQ(DateLabel("2017_09_05"), "Sept 5. 2017");
    EXPECT_EQ(DateLabel("2017_10_25"), "Oct 25. 2017");
    EXPECT_EQ(DateLabel("2017_13_05"), "5. 2017");
    EXPECT_EQ(ListLabel("2017_09_03_12", false), "03.Sep 2017   12");
    EXPECT_EQ(ListLabel("2017_03_11_1", true), "11.March 2017   1");
    EXPECT_EQ(ListLabel("Kombi_1 (a og b)", true), "Kombi_1 (a og b)");
}

}  // namespace
}  // namespace zarvo::tracks
