#include "program/tracks/recording/recorder.h"

#include <gtest/gtest.h>

#include "tests/program/tracks/fixtures.h"
#include "tests/support/support.h"

namespace zarvo::tracks {
namespace {

using namespace std::chrono_literals;

class Recorded : public testing::Test {
protected:
    Recorded() { SetClock({2024, 6, 21}, {12, 7, 30}); }

    void SetClock(QDate date, QTime time) { clock.SetLocalTime({date, time, QTimeZone::utc()}); }

    // A point every ten seconds, each a little farther north. False when the disk refuses something.
    bool Sail(int points) {
        for (int i = 0; i < points; ++i) {
            recorder.AddPoint(now);
            recorder.AddEntry(now, {});
            ++now.place.lat;
            PassTenSeconds();
        }
        return !recording.files.IsRefused(kTrackExtension) && !recording.files.IsRefused(kLogExtension);
    }
    void PassTenSeconds() {
        files::FinishLateSaves();
        clock.Advance(10s);
        recording.files.Tend(clock.Now());
    }

    // The number of points, if none is missing or doubled.
    int UnbrokenPoints(const QString& stem) {
        const TrackPoints points = store.ReadTrack(stem, kTrackCapacity);
        for (size_t i = 1; i < points.size(); ++i) {
            if (points[i].Lat != points[i - 1].Lat + 1) return -1;
        }
        return int(points.size());
    }

    QString EntryTimes() {
        QStringList times;
        for (const LogbookRecord& entry : store.ReadLogbook(recorder.Stem())) {
            times << entry.EntryTime.toString("HH:mm");
        }
        return times.join(' ');
    }

    test::TemporaryBase base;
    ManualClock clock;
    VoyageStore store = TestStore();
    Recording recording;
    Recorder recorder{recording, store, clock};
    Observation now{{-1'156'598, 50'747'811}, 6, 0, {}, {}, false};
};

TEST_F(Recorded, ALeftoverLogbookIsNeitherOverwrittenNorContinued) {
    const LogEntries old(3, FoggyEntry());
    StoreLogbook("2024_06_21_1", old);
    ASSERT_TRUE(Sail(1));
    EXPECT_EQ(recorder.Stem(), "2024_06_21_2");
    EXPECT_EQ(EntryTimes(), "12:07");
    EXPECT_EQ(store.ReadLogbook("2024_06_21_1"), old);
}

TEST_F(Recorded, FilesOfAShortTrip) {
    ASSERT_TRUE(Sail(45));
    EXPECT_EQ(UnbrokenPoints("2024_06_21_1"), 30);  // what a power cut would leave
    recorder.FlushTrack();
    PassTenSeconds();
    const QByteArray bytes = base.Read("Tracks/2024_06_21_1.ntr");
    EXPECT_EQ(bytes.size(), 945);
    EXPECT_EQ(bytes.left(21),
              QByteArray::fromHex("0A5AEEFF A3590603") + "12:07" + QByteArray::fromHex("0000C040 6F12833A"));
    EXPECT_EQ(EntryTimes(), "12:07 12:10");

    recorder.KeepFiles();
    Sail(1);
    EXPECT_EQ(recording.logFile, "2024_06_21_2.nlo");
}

TEST_F(Recorded, ALaterWriteMakesUpForOneThatFailed) {
    Sail(10);
    {
        std::atomic<int> tries = 0;
        const files::FailingDisk full([&](const QString& path) { return path.contains("2024") && ++tries; });
        EXPECT_FALSE(Sail(30));
        EXPECT_LE(tries, 2 * 5) << "each file once a minute";
        EXPECT_EQ(UnbrokenPoints("2024_06_21_1"), 1);
    }
    EXPECT_TRUE(Sail(50));
    EXPECT_EQ(UnbrokenPoints("2024_06_21_1"), 90);
    EXPECT_EQ(EntryTimes(), "12:07 12:10 12:20");
}

TEST_F(Recorded, ADeletedFileIsWrittenAgainWhole) {
    Sail(45);
    files::Remove("Tracks\\2024_06_21_1.ntr");
    Sail(15);
    EXPECT_EQ(UnbrokenPoints("2024_06_21_1"), 60);
}

TEST_F(Recorded, FilesThatEndOnAFullDiskAreCompletedLater) {
    base.Write("Tracks", "in the way");  // of a new file too
    {
        const files::FailingDisk full(QString("2024"));
        Sail(45);
        recorder.KeepFiles();
        Sail(5);
    }
    files::Remove("Tracks");
    for (int i = 0; i < 7; ++i) PassTenSeconds();
    EXPECT_EQ(UnbrokenPoints("2024_06_21_1"), 45);
    EXPECT_EQ(store.ReadLogbook("2024_06_21_1").size(), 2u);
    Sail(25);
    EXPECT_EQ(UnbrokenPoints("2024_06_21_2"), 30);
}

TEST_F(Recorded, TheDayEndsAfterItsTimeWhateverTheClockShows) {
    SetClock({2024, 12, 31}, {10, 0, 5});
    Sail(2);
    SetClock({2024, 12, 31}, {7, 0, 25});
    clock.Advance(23h + 58min + 34s);
    EXPECT_FALSE(recorder.IsDayOver());
    clock.Advance(1s);
    EXPECT_TRUE(recorder.IsDayOver());
    recorder.KeepFiles();
    Sail(1);
    EXPECT_EQ(recorder.Stem(), "2025_01_01_1");
    EXPECT_FALSE(recorder.IsDayOver());
}

TEST_F(Recorded, EntriesTakeDistancesAndWind) {
    Sail(1);
    recording.MeasureFrom({0, 50'000'000}, clock.Now(), {});
    for (const Micro lat : {50'000'000, 50'100'000, 50'100'000}) recorder.Measure({0, lat}, {});  // without a speed
    recorder.AddPoint(now);
    ASSERT_TRUE(recorder.AddEntry(now, ManualEntry{"Reefed", "nne", 25}));
    now.windSpeed = 10;
    now.windText = "SW - 3";
    now.windInMs = true;
    ASSERT_TRUE(recorder.AddEntry(now, ManualEntry{"", "ignored", 1}));
    now.windText = "3";  // lying still without a compass: a force, and no direction
    ASSERT_TRUE(recorder.AddEntry(now, ManualEntry{}));
    recorder.SetRemark(1, "Cast off");
    ASSERT_TRUE(recording.files.Finish(clock.Now()));

    const LogEntries entries = store.ReadLogbook(recorder.Stem());
    ASSERT_EQ(entries.size(), 4u);
    EXPECT_EQ(entries[0].Remark + entries[0].WindDirection, "Cast off---");
    EXPECT_EQ(entries[1].Remark + entries[1].WindDirection, "ReefedNNE");
    EXPECT_FLOAT_EQ(entries[1].LegDistance, 6);
    EXPECT_EQ(entries[2].WindDirection, "SW");
    EXPECT_FLOAT_EQ(entries[2].WindSpeed, 5.1444444f);
    EXPECT_FLOAT_EQ(entries[2].LegDistance, 0);
    EXPECT_FLOAT_EQ(entries[2].TotalDistance, 6);
    EXPECT_EQ(entries[3].WindDirection, "---");
}

TEST_F(Recorded, ADistanceIsWhatTheBoatCanHaveSailed) {
    struct Trip {
        const char* what;
        float knots;
        int seconds;
        Micro (*lat)(int second);
        double miles;
        int speedTold = seconds;  // for so many of them
    };
    const Trip trips[] = {
        {"under way", 10.8F, 1000, [](int second) { return 50 * second; }, 3},
        {"a fix that wanders", 0.1F, 1800, [](int second) { return second % 2 * 150; }, 0},
        {"a second GPS, 25 m beside the first", 0.1F, 1800, [](int second) { return second % 2 * 225; }, 0.05},
        {"a GPS that is back after dead reckoning", 10.8F, 1000,
         [](int second) { return second < 1000 ? 50 * second : -50'000; }, 3},
        {"the same with one that tells no speed", 10.8F, 997,
         [](int second) { return second < 997 ? 50 * second : -50'000; }, 3, 996},
        {"one that told a speed only when she was slow", 1, 1000, [](int second) { return 50 * second; }, 3, 5},
    };
    for (const Trip& trip : trips) {
        recording.totalDistance = 0;
        recording.MeasureFrom({}, clock.Now(), {});
        for (int second = 1; second <= trip.seconds; ++second) {
            clock.Advance(1s);
            const float knots = second % 2 ? trip.knots : 0;  // the GPS gives it now and then
            recorder.Measure({0, trip.lat(second)}, second <= trip.speedTold ? std::optional(knots) : std::nullopt);
        }
        EXPECT_NEAR(recording.totalDistance, trip.miles, 0.03) << trip.what;
    }
}

TEST_F(Recorded, AFullLogbookDoesNotStopTheTrack) {
    Sail(2);
    for (int i = 0; i < kLogCapacity + 5; ++i) recorder.AddEntry(now, ManualEntry{});
    EXPECT_TRUE(Sail(28));
    EXPECT_EQ(base.Read("LogBook/2024_06_21_1.nlo").size(), kLogCapacity * kLogSlotBytes);
    EXPECT_EQ(UnbrokenPoints("2024_06_21_1"), 30);
}

}  // namespace
}  // namespace zarvo::tracks
