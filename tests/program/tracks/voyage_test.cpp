#include "tests/program/tracks/voyage.h"

#include "program/chart/chart.h"
#include "program/common/questions/questions.h"
#include "program/navigation/panels/run_mode.h"
#include "program/shell/shell.h"
#include "tests/support/held_disk.h"

namespace zarvo::tracks {
namespace {

TEST_F(Voyage, StoppingKeepsDropsOrAsks) {
    RecordUpTo(30);
    ToggleRecording();
    EXPECT_FALSE(d.QuestionOpen());
    EXPECT_TRUE(store.TrackStems().isEmpty() && store.LogStems().isEmpty());

    RecordUpTo(31);
    ToggleRecording();
    EXPECT_THAT(Question(), StartsWith("Save this track and logbook"));
    EXPECT_EQ(StoredPoints(kToday), 31);  // whatever happens during the question
    d.Run(21);
    EXPECT_FALSE(d.QuestionOpen());

    RecordUpTo(31);
    ToggleRecording();
    d.Answer(false);
    EXPECT_EQ(store.TrackStems() + store.LogStems(), (QStringList{kToday, kToday}));
}

TEST_F(Voyage, NoEntryIsBegunInALogbookThatHasEnded) {
    RecordUpTo(2);
    d.Click(ctl::LogbookMenuTitle);
    d.Click(ctl::MakeLogEntryLabel);
    d.Click(ctl::LogbookMenuTitle);
    d.Click(ctl::StopLoggingLabel);
    d.Answer(true);
    EXPECT_FALSE(Tracks().recording || d[ctl::ManualLogEntry].Visible());
}

TEST_F(Voyage, TheLogHasAnEntryAsOftenAsItsButtonSays) {
    for (Control* option : d.P().ui.Elements(ctl::LogIntervals)) {
        d.Press(option->Id());
        EXPECT_EQ(Tracks().logIntervalMinutes, option->Caption().toInt());
    }
    d.Press(ctl::LogEvery5Minutes);
    d.Run(61);
    d.Reboot();
    d.Start();
    EXPECT_EQ(Tracks().logIntervalMinutes, 5);
    EXPECT_TRUE(d[ctl::LogEvery5Minutes].Checked());
}

TEST_F(Voyage, EscEndsTheSaveQuestionAndKeepsTheVoyage) {
    RecordUpTo(35);
    ToggleRecording();
    ASSERT_THAT(Question(), StartsWith("Save this track and logbook"));
    d.Key(key::kEscape);
    EXPECT_FALSE(d.QuestionOpen() || Tracks().recording);
    EXPECT_EQ(StoredPoints(kToday), 35);
    EXPECT_EQ(store.LogStems(), QStringList{kToday});
}

TEST_F(Voyage, AFullDiskIsSaidOnceEachTimeAndLosesNothing) {
    RecordUpTo(20);
    {
        const files::FailingDisk full(QString(".ntr"));
        RecordUpTo(30);
        EXPECT_EQ(Caption(ctl::MessageText), "The track could not be saved.");
        d[ctl::MessagePanel].Hide();
        RecordUpTo(60);
        EXPECT_FALSE(d[ctl::MessagePanel].Visible());
    }
    RecordUpTo(95);
    const files::FailingDisk fullAgain(QString(".ntr"));
    RecordUpTo(120);
    EXPECT_TRUE(d[ctl::MessagePanel].Visible());
    d.Reboot();
    EXPECT_EQ(StoredPoints(kToday), 90);
}

TEST_F(Voyage, WhatAFullDiskRefusedIsStoredOnceThereIsRoomAtTheLatestByTheEnd) {
    const auto stopOnAFullDisk = [this] {
        const files::FailingDisk full(QString("2024"));
        ToggleRecording();
        d.Answer(true);
        d.Run(2);
        EXPECT_EQ(Caption(ctl::MessageText), "The track could not be saved.");
    };
    RecordUpTo(45);
    stopOnAFullDisk();
    EXPECT_EQ(StoredPoints(kToday), 30);
    d.Run(61);
    EXPECT_EQ(StoredPoints(kToday), 45);

    RecordUpTo(45);
    stopOnAFullDisk();
    const auto end = [this] { d.Do([this] { shell::CloseProgram(d.P(), shell::Close::Forced); }); };
    end();
    EXPECT_TRUE(d.RunUntil([this] { return d.Ended(); }));
    EXPECT_EQ(StoredPoints("2024_06_21_2"), 45);

    for (const auto& [file, notice] :
         {std::pair(".ntr", "The track could not be saved."), {".nlo", "The logbook could not be saved."}}) {
        d.Reboot();
        d.Start();
        const files::FailingDisk full{QString(file)};
        RecordUpTo(45);
        end();
        d.Answer(true);
        EXPECT_THAT(Question(), StartsWith(notice));
        d.Answer(true);
    }
}

TEST_F(Voyage, ADiskThatHangsHoldsUpNeitherTheRecordingNorTheDayAndGetsAllInTheEnd) {
    test::HeldDisk disk("2024");
    d.diskIsSlow = true;
    RecordUpTo(65);
    d.Time().Advance(24h);
    ASSERT_TRUE(d.RunUntil([this] { return Tracks().trackFile == "2024_06_22_1.ntr"; }, 20));
    EXPECT_EQ(std::ssize(Tracks().oldTrackPoints), 65);
    ToggleRecording();
    d.Answer(true);
    RecordUpTo(5);
    EXPECT_EQ(Tracks().trackFile, "2024_06_22_2.ntr") << "the name before it is taken";
    EXPECT_EQ(store.TrackStems(), (QStringList{kToday, "2024_06_22_1", "2024_06_22_2"}));
    disk.Free();
    d.diskIsSlow = false;
    d.Run(5);
    EXPECT_EQ(StoredPoints(kToday), 65);
    EXPECT_GE(store.ReadLogbook(kToday).size(), 2u);
    EXPECT_EQ(StoredPoints("2024_06_22_2"), 1);
}

TEST_F(Voyage, TheDayChangesOnce) {
    RecordUpTo(5);
    d.Time().Advance(23h + 57min);
    ASSERT_TRUE(d.RunUntil([this] { return Tracks().trackFile == "2024_06_22_1.ntr"; }, 120));
    EXPECT_EQ(d.Time().LocalTime().toString("HH:mm"), "12:06");
    d.Run(5);
    EXPECT_EQ(Tracks().pointCount, 1);
    EXPECT_TRUE(Tracks().showOldTrack);
    EXPECT_EQ(std::ssize(Tracks().oldTrackPoints), StoredPoints(kToday));
    d.Run(70);
    EXPECT_EQ(store.LogStems(), (QStringList{kToday, "2024_06_22_1"}));
}

TEST_F(Voyage, TheDayChangesAtTheSameTimeAlsoAfterThePcHasSleptThroughIt) {
    RecordUpTo(5);
    d.Time().Advance(30h);
    d.Run(5);
    EXPECT_EQ(Tracks().trackFile, "2024_06_22_1.ntr");
    d.Time().Advance(17h + 55min);
    ASSERT_TRUE(d.RunUntil([this] { return Tracks().trackFile == "2024_06_23_1.ntr"; }, 300));
    EXPECT_EQ(d.Time().LocalTime().toString("HH:mm"), "12:06");
}

TEST_F(Voyage, AChangeOfDayLeavesTheTrackThatTheUserHasPutOnTheChart) {
    StoreTrack("2024_06_01_1", TrackOf(40));
    RecordUpTo(5);
    Choose(0, ctl::DisplayTrackButton);
    d.Answer(true);
    const auto changeDay = [this](const char* next) {
        d.Time().Advance(24h);
        ASSERT_TRUE(d.RunUntil([&] { return Tracks().trackFile == next; }, 20));
    };
    changeDay("2024_06_22_1.ntr");
    EXPECT_TRUE(Tracks().showOldTrack && std::ssize(Tracks().oldTrackPoints) == 40);
    Tracks().showOldTrack = false;
    for (const char* next : {"2024_06_23_1.ntr", "2024_06_24_1.ntr"}) {
        const int points = Tracks().pointCount;
        changeDay(next);
        EXPECT_TRUE(Tracks().showOldTrack);
        EXPECT_LE(std::abs(std::ssize(Tracks().oldTrackPoints) - points), 1);
    }
}

TEST_F(Voyage, TheEndOfARecordingTakesOnlyItsOwnDaysOffTheChart) {
    StoreTrack("2024_06_01_1", TrackOf(40));
    for (const bool userHasPutOneThere : {true, false}) {
        RecordUpTo(5);
        if (userHasPutOneThere) {
            Choose(0, ctl::DisplayTrackButton);
            d.Answer(true);
        } else {
            Tracks().showOldTrack = false;
            d.Time().Advance(24h);
            ASSERT_TRUE(d.RunUntil([this] { return Tracks().showOldTrack; }, 20));
        }
        ToggleRecording();
        if (d.QuestionOpen()) d.Answer(true);
        EXPECT_EQ(Tracks().showOldTrack, userHasPutOneThere);
    }
}

TEST_F(Voyage, TheDayChangesOnceANoteIsWritten) {
    RecordUpTo(5);
    d.Do([this] { ShowLogBook(d.P(), {}); });
    d.Click(ctl::NewLogEntryButton);
    d.Type("Reef ");
    d.Time().Advance(24h);
    d.Run(5);
    d.Click(ctl::NewLogEntryButton);
    d.Type("in main");
    d.Click(ctl::ManualLogOkButton);
    EXPECT_EQ(store.ReadLogbook(kToday).back().Remark, "Reef in main");
    EXPECT_TRUE(d.RunUntil([this] { return Tracks().trackFile == "2024_06_22_1.ntr"; }, 5));
}

TEST_F(Voyage, ANoteForWhichTheLogbookHasNoRoomOpensTheNextOne) {
    RecordUpTo(2);
    while (Tracks().logEntryCount < kLogCapacity) d.Press(ctl::ManualLogOkButton);
    d.Do([this] { ShowLogBook(d.P(), {}); });
    d.Click(ctl::NewLogEntryButton);
    d.Type("Reef ");
    d.Run(2);
    d.Type("in main");
    d.Click(ctl::ManualLogOkButton);
    EXPECT_EQ(store.ReadLogbook(kToday).size(), kLogCapacity);
    EXPECT_EQ(store.ReadLogbook("2024_06_21_2").back().Remark, "Reef in main");
}

TEST_F(Voyage, AFullLogbookStaysOpenForTheRemarkThatIsBeingTyped) {
    RecordUpTo(2);
    while (Tracks().logEntryCount < kLogCapacity - 1) d.Press(ctl::ManualLogOkButton);
    d.Do([this] { ShowLogBook(d.P(), {}); });
    d.Click(ctl::RemarkText);
    d.Type("Reef ");
    ASSERT_TRUE(d.RunUntil([this] { return Tracks().logEntryCount == kLogCapacity; }, 601));
    d.Run(2);
    d.Type("in main");
    d.Click(ctl::SaveRemarkButton);
    EXPECT_EQ(store.ReadLogbook(kToday)[kLogCapacity - 2].Remark, "Reef in main");
    EXPECT_TRUE(d.RunUntil([this] { return Tracks().logEntryCount < kLogCapacity; }, 5));
}

TEST_F(Voyage, AFewPointsAreAskedAboutAfterAChangeOfDayOrATypedRemark) {
    const auto stopAsks = [this] {
        ToggleRecording();
        const bool asked = Asks("Save this track");
        if (asked) d.Answer(true);
        return asked;
    };
    RecordUpTo(35);
    d.Time().Advance(24h);
    d.Run(15);
    ASSERT_LT(Tracks().pointCount, 5);
    EXPECT_TRUE(stopAsks());

    RecordUpTo(2);
    d.Key({.code = 'L', .shift = true});
    d.MouseMove(d.P().pointer.Position());  // as the desktop reports the pointer's jump
    d.Type("Reef in main");
    d.Click(ctl::ManualLogOkButton);
    const QString stem = paths::StemOf(Tracks().trackFile);
    EXPECT_TRUE(stopAsks());
    ASSERT_EQ(store.ReadLogbook(stem).size(), 2u);
    EXPECT_EQ(store.ReadLogbook(stem).back().Remark, "Reef in main");

    RecordUpTo(2);
    d.Do([this] { ShowLogBook(d.P(), {}); });
    d.ClickRow(ctl::LogRemarks, 0);
    d.Click(ctl::RemarkText);
    d.Type("Fog");
    d.Click(ctl::CloseLogbookButton);
    EXPECT_TRUE(stopAsks());

    RecordUpTo(2);
    EXPECT_FALSE(stopAsks());
}

TEST_F(Voyage, TheQuestionSaysWhetherAShortTrackIsKept) {
    RecordUpTo(2);
    for (const char* typed : {"", "Reef in main"}) {
        d.Key({.code = 'L', .shift = true});
        d.Type(typed);
        d.Do([this] { menu::DoCommand(d.P(), menu::Command::ToggleRecording); });
        EXPECT_EQ(Asks("is not kept"), typed == QString());
        d.Answer(false);
    }
}

TEST_F(Voyage, AnEntryThatIsBeingTypedIsLoggedWhenTheRecordingEnds) {
    const std::function<void()> ends[] = {[this] { ToggleRecording(); },
                                          [this] { d.Do([this] { d.P().ui.RequestClose(); }); }};
    for (const auto& end : ends) {
        RecordUpTo(2);
        d.Key({.code = 'L', .shift = true});
        d.Type("Reef in main");
        end();
        while (!d.Ended() && d.QuestionOpen()) d.Answer(true);
        const QStringList stems = store.LogStems();
        ASSERT_FALSE(stems.isEmpty());
        EXPECT_EQ(store.ReadLogbook(stems.back()).back().Remark, "Reef in main");
    }
}

TEST_F(Voyage, TheRunningRecordingCannotBeDeleted) {
    RecordUpTo(31);
    Choose(0, ctl::DeleteTracksButton);
    d.Answer(true);
    EXPECT_THAT(Question(), StartsWith("You cannot delete the active track."));
    d.Answer(true);
    EXPECT_EQ(StoredPoints(kToday), 30);

    ToggleRecording();
    d.Answer(true);
    Choose(0, ctl::DeleteTracksButton);
    d.Answer(true);
    EXPECT_TRUE(store.LogStems().isEmpty());
    EXPECT_EQ(d[ctl::TrackLabelList].Count(), 0);
}

TEST_F(Voyage, ANoLeavesTheShownTrackAlone) {
    StoreTrack("2024_06_01_1", TrackOf(40));
    StoreTrack("2024_06_02_1", TrackOf(50));
    Choose(0, ctl::DisplayTrackButton);
    d.Answer(true);
    Choose(1, ctl::ReplayTrackButton);
    d.Answer(false);
    d.Click(ctl::TrackManagerExitButton);
    EXPECT_EQ(std::ssize(Tracks().oldTrackPoints), 40);
    d.Do([this] { chart::CentreChart(d.P(), TrackOf(40).back().Place()); });
    const QPoint pixel = chart::PositionToPixel(d.P(), TrackOf(2).back().Place());
    EXPECT_EQ(chart::ChartCanvas(d.P()).Pixel(pixel) & 0xFFFFFF, 0xFF8000u);
}

TEST_F(Voyage, ATrackIsAsWideAsItsUserWants) {
    StoreTrack("2024_06_01_1", TrackOf(40));
    Choose(0, ctl::DisplayTrackButton);
    d.Answer(true);
    d.Do([&] { chart::CentreChart(d.P(), TrackOf(20).back().Place()); });
    const auto pixelsAtWidth = [&](int width) {
        d.Do([&] { d[ctl::TrackWidthChoice].SetIndex(width - 1); });
        const QImage& chart = chart::ChartCanvas(d.P()).Image();
        int count = 0;
        for (int y = 0; y < chart.height(); ++y) {
            for (int x = 0; x < chart.width(); ++x) count += (chart.pixel(x, y) & 0xFFFFFF) == 0xFF8000;
        }
        return count;
    };
    for (int width = 1; width < 8; ++width) EXPECT_LT(pixelsAtWidth(width), pixelsAtWidth(width + 1)) << width;
}

TEST_F(Voyage, AnEmptyTrackIsNotShown) {
    StoreTrack("2024_06_01_1", {});
    for (const ControlId button : {ctl::DisplayTrackButton, ctl::ReplayTrackButton, ctl::TrackToRouteButton}) {
        Choose(0, button);
        EXPECT_EQ(Question(), "The track has no points.\n");
        d.Answer(true);
        EXPECT_TRUE(!d.QuestionOpen() && d[ctl::ManagerPanel].Visible());
    }
}

TEST_F(Voyage, TheListOfTracksOpensAtItsEndAndStaysAfterADeletion) {
    for (int day = 1; day <= 30; ++day)
        for (const char* trip : {"1", "2", "3"})
            StoreTrack(QString("2024_04_%1_%2").arg(day, 2, 10, QChar('0')).arg(trip), TrackOf(1));
    d.Do([this] { menu::DoCommand(d.P(), menu::Command::FindTracks); });
    const Control& list = d[ctl::TrackLabelList];
    const int end = list.TopRow();
    EXPECT_GT(end, 35);
    EXPECT_TRUE(list.SelectedRows().empty());
    d[ctl::TrackLabelList].SetTopRow(30);
    d.ClickRow(ctl::TrackLabelList, 35);
    d.Click(ctl::DeleteTracksButton);
    d.Answer(false);
    EXPECT_EQ(list.SelectedRows(), std::vector{35}) << "for another choice";
    d.Click(ctl::DeleteTracksButton);
    d.Answer(true);
    EXPECT_EQ(list.Count(), 89);
    EXPECT_EQ(list.TopRow(), 30);
    EXPECT_TRUE(list.SelectedRows().empty());
}

TEST_F(Voyage, ANoToAMergeKeepsTheFirstTrack) {
    for (const char* stem : {"2024_06_01_1", "2024_06_02_1", "2024_06_03_1"}) StoreTrack(stem, TrackOf(3));
    Choose(0, ctl::MergeTracksButton);
    d.Answer(true);
    Choose(0, ctl::MergeTrack1Button);
    d.Answer(true);
    for (const bool yes : {false, true}) {
        Choose(0, ctl::MergeTrack2Button);
        EXPECT_THAT(Question(), StartsWith("The track cannot be merged with itself."));
        d.Answer(true);
        Choose(yes ? 2 : 1, ctl::MergeTrack2Button);
        EXPECT_THAT(Question(), HasSubstr("will be merged with\r\n01.June 2024   1"));
        d.Answer(yes);
    }
    EXPECT_EQ(store.TrackStems().back(), "Merge_1 (01.Jun_1 and 03.Jun_1)");
}

TEST_F(Voyage, ARouteFromATrackReplacesTheActiveOneOnlyAfterAYes) {
    StoreTrack("2024_06_01_1", TrackOf(40));
    d.Do([this] { routes::LoadRoute(d.P(), "Dadeda_Vura"); });
    Choose(0, ctl::TrackToRouteButton);
    d.Run(30);
    EXPECT_THAT(Question(), HasSubstr("Your active route will be closed."));
    d.Answer(true);
    EXPECT_EQ(d.P().routes.routeName, "Track_2024_06_01_1");
    EXPECT_EQ(Caption(ctl::RouteFromTrackCount), "2 route points");
    for (int i = 0; i < 3; ++i) d.Click(ctl::RouteDraftMoreButton);
    EXPECT_FALSE(d[ctl::RouteDraftMoreButton].Enabled());
    d.Click(ctl::RouteDraftOkButton);
    EXPECT_TRUE(d.P().routes.routeMode && !d.P().routes.draftedFromTrack);
}

TEST_F(Voyage, ARouteFromTheRunningRecordingReachesTheBoat) {
    const auto lastPoint = [this] { return d.P().routes.PlaceOf(d.P().routes.pointCount); };
    RecordUpTo(45);
    Choose(0, ctl::TrackToRouteButton);
    d.Answer(true);
    EXPECT_EQ(lastPoint(), Tracks().trackPoints[45].Place());
    d.Key(key::kEscape);
    d.Do([this] { routes::ClearActiveRoute(d.P()); });
    OpenFileList(menu::FileListKind::RouteFromTrack);
    d.Key(key::kEnter);
    EXPECT_EQ(lastPoint(), Tracks().trackPoints[45].Place());
    test::HeldDisk disk("2024");
    d.diskIsSlow = true;
    RecordUpTo(65);
    d.Click(ctl::RouteDraftMoreButton);
    EXPECT_EQ(lastPoint(), Tracks().trackPoints[65].Place());

    RecordUpTo(80);
    d.Time().Advance(24h);
    ASSERT_TRUE(d.RunUntil([this] { return Tracks().trackFile == "2024_06_22_1.ntr"; }));
    EXPECT_EQ(std::ssize(Tracks().oldTrackPoints), 80) << "the whole day's stays in sight";
}

TEST_F(Voyage, ARecordingThatBeganBeforeTheFirstFixMakesARouteAtOnce) {
    const Position here = d.P().navigation.Boat();
    d.P().navigation.simulatedSpeed = d.P().navigation.boatSog = 0;
    d.P().navigation.SetBoat({});
    RecordUpTo(1);
    d.P().navigation.SetBoat(here);
    RecordUpTo(5);
    Choose(0, ctl::TrackToRouteButton);
    d.Answer(true);
    EXPECT_EQ(d.P().routes.PlaceOf(d.P().routes.pointCount), Tracks().trackPoints[5].Place());
}

class Replay : public Voyage {
protected:
    void Begin() {
        Choose(0, ctl::ReplayTrackButton);
        d.Answer(true);
        EXPECT_FALSE(d[ctl::ReplayTime].Visible());  // there is no time yet
        d.Click(ctl::ReplayStartButton);
    }
};

TEST_F(Replay, ChainsPastTheRunningRecording) {
    StoreTrack("2024_06_20_1", TrackOf(10));
    StoreTrack("Merge_1 (11.Mai_1 and 12.Mai_2)", TrackOf(600));
    RecordUpTo(2);
    Begin();
    ASSERT_TRUE(d.RunUntil([this] { return d.QuestionOpen(); }));
    EXPECT_EQ(Caption(ctl::ReplayTime), "10:10");
    d.Answer(true);
    EXPECT_EQ(Caption(ctl::ReplayTitle), "Merge_1");
    EXPECT_TRUE(d.RunUntil([this] { return !d[ctl::TrackReplayPanel].Visible(); }));
    EXPECT_FALSE(Tracks().replayRunning || d.QuestionOpen());
}

TEST_F(Replay, GoesOnFromTheTrackItShowsWhenTheRecordingBeginsANewDay) {
    for (const char* stem : {"2024_06_01_1", "2024_06_02_1"}) StoreTrack(stem, TrackOf(1000));
    RecordUpTo(2);
    Begin();
    d.Time().Advance(24h);
    ASSERT_TRUE(d.RunUntil([this] { return Tracks().trackFile == "2024_06_22_1.ntr"; }));
    ASSERT_TRUE(Tracks().replayRunning && !d.QuestionOpen());
    ASSERT_TRUE(d.RunUntil([this] { return d.QuestionOpen(); }));
    d.Answer(true);
    EXPECT_EQ(Caption(ctl::ReplayTitle), "June 2. 2024 1");
}

TEST_F(Replay, ExitWithoutAStartKeepsTheLayersOfTheChart) {
    StoreTrack("2024_06_20_1", TrackOf(600));
    Begin();
    d.Click(ctl::ReplayExitButton);
    d.Do([this] { chart::ChooseLayerSet(d.P(), 3); });
    Choose(0, ctl::ReplayTrackButton);
    d.Answer(true);
    d.Click(ctl::ReplayExitButton);
    EXPECT_EQ(d.P().chart.layerSet, 3);
}

TEST_F(Replay, FromTheMenuWaitsForItsPanelsEnd) {
    StoreTrack("2024_06_20_1", TrackOf(600));
    Choose(0, ctl::DisplayTrackButton);
    d.Answer(true);
    const std::function<void()> ends[] = {[this] { d.Key(key::kEscape); }, [this] { d.Click(ctl::ReplayExitButton); },
                                          [this] {
                                              d.Click(ctl::ReplayStartButton);
                                              d.Run(2);
                                              d.Key(key::kEscape);
                                          }};
    for (const auto& end : ends) {
        bool ended = false;
        d.Do([&] {
            menu::DoCommand(d.P(), menu::Command::ReplayOldTrack);
            ended = true;
        });
        ASSERT_TRUE(d[ctl::TrackReplayPanel].Visible() && !ended);
        end();
        EXPECT_TRUE(ended && !d[ctl::TrackReplayPanel].Visible());
    }
}

TEST_F(Replay, PausesTurnsAndEndsWithTheProgram) {
    StoreTrack("2024_06_20_12", TrackOf(600));
    Begin();
    d.Run(2);
    EXPECT_EQ(Caption(ctl::ReplayTitle), "June 20. 2024 12");
    const auto pausedAt = [this] {
        d.Click(ctl::ReplayPauseButton);
        d.Run(1);
        return Tracks().replayedPointIndex;
    };
    const int first = pausedAt();
    d.Click(ctl::ReplayBackButton);
    const int second = pausedAt();
    EXPECT_TRUE(second > 1 && second < first);

    d.Do([this] { shell::CloseProgram(d.P(), shell::Close::Forced); });
    EXPECT_TRUE(d.RunUntil([this] { return d.Ended(); }));
}

TEST_F(Replay, ItsButtonsStayWithinReachInTheNormalWindowAndBack) {
    StoreTrack("2024_06_20_1", TrackOf(600));
    Begin();
    d.Do([this] { d.P().ui.SetState(WindowState::Normal); });
    d.Click(ctl::ReplayPauseButton);
    EXPECT_TRUE(Tracks().replayPaused);
    d.Do([this] { d.P().ui.SetState(WindowState::FullScreen); });
    d.Click(ctl::ReplayExitButton);
    EXPECT_FALSE(d[ctl::TrackReplayPanel].Visible());
}

TEST_F(Replay, DeadReckoningThatBeginsMeanwhileCoversNoReadout) {
    StoreTrack("2024_06_20_1", TrackOf(600));
    Begin();
    d.Do([this] { navigation::EnterDeadReckoning(d.P()); });
    d.Run(2);
    d.Click(ctl::ReplaySpeed);
}

TEST_F(Voyage, OnlyWhatSheHasSailedDuringTheRecordingCountsAsDistance) {
    const auto setSpeed = [this](int knots) { d[ctl::SimSpeedBar].SetValue(2 * knots); };
    setSpeed(10);
    RecordUpTo(3);
    d.Run(2);
    setSpeed(0);
    d.Time().Advance(2h);
    d.MouseMove({300, 300});
    d.Key({.code = 'P', .shift = true});  // somebody moves her by hand
    d.Answer(true);
    d.Run(10);
    EXPECT_LT(Tracks().totalDistance, 0.3);

    ToggleRecording();
    setSpeed(10);
    d.P().navigation.SetBoat({10'000'000, 59'000'000});
    d.Time().Advance(2h);
    RecordUpTo(3);
    EXPECT_LT(Tracks().totalDistance, 0.3) << "the next one begins here";
}

TEST_F(Voyage, TheLogbookBeingWrittenComesLastWhateverItsName) {
    for (int trip = 1; trip <= 9; ++trip) {
        StoreTrack("2024_06_21_" + QString::number(trip), TrackOf(1));
        StoreLogbook("2024_06_21_" + QString::number(trip), {FoggyEntry()});
    }
    RecordUpTo(2);
    OpenFileList(menu::FileListKind::Logbooks);
    d.Click(ctl::FileListOkButton);
    EXPECT_EQ(Caption(ctl::LogbookTitle), "Active LogBook");
    d.Click(ctl::PreviousLogbookButton);
    EXPECT_EQ(Caption(ctl::LogbookTitle), "LogBook 9 - Saturday January 01 - 2005");
    d.Click(ctl::NextLogbookButton);
    EXPECT_EQ(Caption(ctl::LogbookTitle), "Active LogBook");

    const auto chartCanBeDragged = [this] {
        const Position before = chart::PixelToPosition(d.P(), {300, 200});
        d.Drag(d.On(ctl::ChartPicture, {300, 200}), d.On(ctl::ChartPicture, {250, 260}));
        return chart::PixelToPosition(d.P(), {300, 200}) != before;
    };
    d.Click(ctl::NewLogEntryButton);
    d.Type("Reefed");
    EXPECT_FALSE(chartCanBeDragged());
    d.Click(ctl::ManualLogOkButton);
    EXPECT_EQ(d[ctl::LogRemarks].Item(d[ctl::LogTimes].Index()), "GPS Simulator - Reefed");
    EXPECT_EQ(store.ReadLogbook("2024_06_21_10").back().Remark, "Reefed");
    EXPECT_TRUE(chartCanBeDragged()) << "beside the logbook";
}

TEST_F(Voyage, TheWindOfAManualEntryIsShownWithoutAnInstrument) {
    d.P().navigation.windReceived = false;
    RecordUpTo(2);
    d.Do([this] { ShowLogBook(d.P(), {}); });
    EXPECT_FALSE(d[ctl::LogWindSpeeds].Visible());
    d.Click(ctl::NewLogEntryButton);
    d[ctl::ManualWindSpeed].SetText("7,5");
    d.Click(ctl::ManualLogOkButton);
    EXPECT_TRUE(d[ctl::LogWindSpeeds].Visible() && d[ctl::LogWindValue].Visible());
    EXPECT_THAT(Caption(ctl::LogWindValue), HasSubstr("7.5"));
    constexpr std::pair<const char*, const char*> kTyped[] = {{"", "---"}, {"F5", "---"}, {"0", "0.0"}, {",5", "0.5"}};
    for (const auto& [typed, logged] : kTyped) {
        d.Click(ctl::NewLogEntryButton);
        d[ctl::ManualWindSpeed].SetText(typed);
        d.Click(ctl::ManualLogOkButton);
        EXPECT_EQ(d[ctl::LogWindSpeeds].Texts().back(), logged) << typed;
    }
}

struct TypedRemark : Voyage {
    TypedRemark() {
        RecordUpTo(2);
        d.Do([this] { ShowLogBook(d.P(), {}); });
        for (const char* remark : {"Cast off", ""}) {
            d.Click(ctl::NewLogEntryButton);
            d.Type(remark);
            d.Click(ctl::ManualLogOkButton);
        }
    }

    void Type(int row, const char* remark) {
        d.ClickRow(ctl::LogRemarks, row);
        d.Click(ctl::RemarkText);
        d.Type(remark);
    }
    std::string Remarks() {
        QStringList remarks;
        for (const LogbookRecord& entry : store.ReadLogbook(kToday)) remarks << entry.Remark;
        return remarks.join('|').toStdString();
    }
};

TEST_F(TypedRemark, StaysWhenTheNextEntryComesAndIsSavedOnLeavingItsRow) {
    Type(2, "Reefed");
    d.MouseMove(d.On(ctl::LogTimes, {10, 10}));  // on the way to the button
    const int entries = d[ctl::LogRemarks].Count();
    d.Time().Advance(9min);
    ASSERT_TRUE(d.RunUntil([&] { return d[ctl::LogRemarks].Count() > entries; }, 200));
    EXPECT_EQ(d[ctl::RemarkText].Text(), "Reefed");
    EXPECT_EQ(d[ctl::LogRemarks].Index(), 2);
    d.ClickRow(ctl::LogTimes, 0);
    EXPECT_EQ(Remarks(), "|Cast off|Reefed|");
    EXPECT_EQ(d[ctl::LogRemarks].Index(), 0);
    Type(0, "Fog");
    d.Click(ctl::CloseLogbookButton);
    EXPECT_EQ(Remarks(), "Fog|Cast off|Reefed|");
    d.Do([this] { ShowLogBook(d.P(), {}); });
    Type(3, "Rain");
    d.Click(ctl::NewLogEntryButton);
    EXPECT_EQ(Remarks(), "Fog|Cast off|Reefed|Rain");
}

TEST_F(TypedRemark, ReplacesAnotherOnlyAfterAYesAndIsDroppedByEsc) {
    for (const bool yes : {false, true}) {
        Type(1, "Moored. ");
        d.Click(ctl::CloseLogbookButton);
        EXPECT_THAT(Question(), HasSubstr("The old one will be lost:\r\nCast off"));
        EXPECT_EQ(Remarks(), "|Cast off|");
        d.Answer(yes);
        EXPECT_FALSE(d[ctl::LogbookPanel].Visible());
        d.Do([this] { ShowLogBook(d.P(), {}); });
    }
    EXPECT_THAT(Remarks(), HasSubstr("Moored."));
    Type(0, "Fog");
    d.Key(key::kEscape);
    d.Do([this] { ShowLogBook(d.P(), {}); });
    d.ClickRow(ctl::LogRemarks, 1);
    EXPECT_THAT(Remarks(), StartsWith("|"));
}

TEST_F(TypedRemark, OutlastsEscAtAQuestionThatCameByItself) {
    Type(0, "Fog");
    d.Do([this] { common::AskYesNo(d.P(), {.title = "Still there?", .asked = common::Asked::ByItself}); });
    d.Run(2);
    d.Key(key::kEscape);
    d.Type("gy");
    ASSERT_TRUE(d[ctl::LogbookPanel].Visible());
    d.Click(ctl::CloseLogbookButton);
    EXPECT_THAT(Remarks(), StartsWith("Foggy|"));
}

TEST_F(TypedRemark, OutlastsEscOnceTheLogbookHasMadeWay) {
    Type(0, "Fog");
    d.Do([this] { PutLogbookAway(d.P()); });  // for a search on a small screen
    d.Key(key::kEscape);
    d.Do([this] { ShowLogBook(d.P(), {}); });
    EXPECT_THAT(Remarks(), StartsWith("Fog|"));
}

TEST_F(Voyage, AShortTrackWithATypedRemarkIsDroppedOnlyAfterANo) {
    RecordUpTo(2);
    d.Do([this] { ShowLogBook(d.P(), {}); });
    d.Click(ctl::RemarkText);
    d.Type("Fog");
    d.Do([this] { PutLogbookAway(d.P()); });
    ToggleRecording();
    ASSERT_THAT(Question(), StartsWith("Save this track and logbook"));
    d.Answer(true);
    d.Do([this] { ShowLogBook(d.P(), {}); });
    EXPECT_EQ(store.ReadLogbook(kToday).front().Remark, "Fog");
}

TEST_F(Voyage, ARemarkInAStoredLogbookKeepsNoShortTrack) {
    StoreLogbook("2005_01_01_1", {LogbookRecord{}});
    RecordUpTo(2);
    d.Do([this] { ShowLogBook(d.P(), "2005_01_01_1.nlo"); });
    d.Click(ctl::RemarkText);
    d.Type("Fog");
    d.Do([this] { PutLogbookAway(d.P()); });
    d.Click(ctl::LogbookMenuTitle);
    d.Click(ctl::StopLoggingLabel);
    EXPECT_THAT(Question(), HasSubstr("is not kept"));
    d.Answer(true);
    EXPECT_FALSE(d.QuestionOpen()) << Question();
    EXPECT_EQ(store.LogStems(), QStringList("2005_01_01_1"));
    d.Do([this] { ShowLogBook(d.P(), "2005_01_01_1.nlo"); });
    EXPECT_EQ(store.ReadLogbook("2005_01_01_1").front().Remark, "Fog");
}

TEST_F(TypedRemark, GoesWithItsLogbookAndComesIntoNoOther) {
    Type(0, "Fog");
    d.Do([this] { PutLogbookAway(d.P()); });
    ToggleRecording();
    d.Answer(false);  // it is not to be kept
    RecordUpTo(2);
    ASSERT_EQ(Tracks().logFile, QString(kToday) + kLogExtension) << "the new one has the old one's name";
    d.Do([this] { ShowLogBook(d.P(), {}); });
    EXPECT_TRUE(d[ctl::LogbookPanel].Visible()) << Question();
    EXPECT_EQ(Remarks(), "");
}

TEST_F(TypedRemark, IsDeletedWithTheStoredOneOnlyAfterAYes) {
    Type(1, "Moored. ");
    d.Click(ctl::ClearRemarkButton);
    EXPECT_THAT(Question(), HasSubstr("Moored. Cast off"));
    d.Answer(false);
    EXPECT_EQ(d[ctl::RemarkText].Text(), "Moored. Cast off");
    EXPECT_EQ(Remarks(), "|Cast off|");
    d.Click(ctl::RemarkText);
    d[ctl::RemarkText].SelectAll();
    d.Type(" ");
    d.Click(ctl::ClearRemarkButton);
    EXPECT_THAT(Question(), HasSubstr(":\r\nCast off")) << "also when nothing can be seen in the box";
    d.Answer(false);
    d.Key(key::kEscape);
    d.Do([this] { ShowLogBook(d.P(), {}); });
    Type(2, "Fog");
    d.Click(ctl::SaveRemarkButton);
    EXPECT_EQ(Remarks(), "|Cast off|Fog");

    StoreLogbook("2005_01_01_1", LogEntries(4, FoggyEntry()));
    d.Click(ctl::ClearRemarkButton);
    d.Do([this] { ShowLogBook(d.P(), "2005_01_01_1.nlo"); });
    d.Answer(true);
    for (const LogbookRecord& entry : store.ReadLogbook("2005_01_01_1")) EXPECT_EQ(entry.Remark, FoggyEntry().Remark);
    d.Do([this] { ShowLogBook(d.P(), {}); });
    d.ClickRow(ctl::LogRemarks, 2);
    d.Click(ctl::ClearRemarkButton);
    d.Time().Advance(9min);
    ASSERT_TRUE(d.RunUntil([&] { return d[ctl::LogRemarks].Count() > 3; }, 200));
    d.Answer(true);
    EXPECT_EQ(d[ctl::RemarkText].Text(), "");
    EXPECT_EQ(Remarks(), "|Cast off||");
}

TEST_F(TypedRemark, LeavesTheOtherLogbooksOpenWhenItsOwnHasBeenMoved) {
    StoreLogbook("2005_01_01_1", {LogbookRecord{}});
    d.Do([this] { ShowLogBook(d.P(), "2005_01_01_1.nlo"); });
    Type(0, "Clear");
    d.Do([this] { PutLogbookAway(d.P()); });  // for the file manager
    files::Remove(store.LogPath("2005_01_01_1"));
    d.Do([this] { ShowLogBook(d.P(), {}); });
    EXPECT_THAT(Question(), HasSubstr("could not be saved"));
    d.Answer(true);
    d.Key(key::kEscape);
    d.Do([this] { ShowLogBook(d.P(), {}); });
    EXPECT_TRUE(d[ctl::LogbookPanel].Visible()) << Question();
}

TEST_F(Voyage, ALogbookNamesTheUnitOfItsWindAndTheNorthOfItsCourses) {
    LogEntries entries(2, FoggyEntry());
    entries[1].WindSpeed = 5.144f;
    entries[1].WindInMs = true;
    StoreLogbook("2005_01_01_1", entries);
    d.P().settings.bearingsAreMagnetic = true;
    OpenFileList(menu::FileListKind::Logbooks);
    d.Click(ctl::FileListOkButton);
    d.ClickRow(ctl::LogRemarks, 1);
    EXPECT_THAT(Caption(ctl::LogWindValue), testing::EndsWith("10.0 kts"));
    EXPECT_THAT(Caption(ctl::LogMotionValue), StartsWith("045º T"));
}

TEST_F(Voyage, AStoredLogbookIsEditedExportedAndPrinted) {
    StoreLogbook("2005_01_01_1", LogEntries(60, FoggyEntry()));
    OpenFileList(menu::FileListKind::Logbooks);
    d.Click(ctl::FileListOkButton);
    EXPECT_TRUE(d[ctl::ClearRemarkButton].Enabled());
    d.ClickRow(ctl::LogRemarks, 2);
    EXPECT_THAT(Caption(ctl::LogEntryValue), StartsWith("3)"));
    d[ctl::RemarkText].SetText("Clear,\nsunny");
    d.Click(ctl::SaveRemarkButton);
    EXPECT_EQ(store.ReadLogbook("2005_01_01_1")[2].Remark, "Clear,\r\nsunny");

    const auto exportCsv = [this] {
        d.Click(ctl::ExportLogbookButton);
        d.Answer(true);
        const std::string outcome = Question();
        d.Answer(true);
        return outcome;
    };
    EXPECT_THAT(exportCsv(), StartsWith("The CSV file is here"));
    {
        const files::FailingDisk full(QString("CSV"));
        EXPECT_THAT(exportCsv(), StartsWith("The CSV file could not be saved."));
    }
    EXPECT_EQ(d.base.Read("LogBook/CSV/2005_01_01_1.txt").count('\n'), 60);
    d.base.Write("LogBook/CSV/2005_01_01_1.txt", "engine hours");
    EXPECT_THAT(exportCsv(), StartsWith("Replace the file '2005_01_01_1.txt'?"));
    EXPECT_THAT(Question(), StartsWith("The CSV file is here"));
    d.Answer(true);

    d[ctl::RemarkText].SetText("Rain");
    d.Click(ctl::PrintLogbookButton);
    EXPECT_THAT(Question(), StartsWith("Save the changed note?"));
    d.Answer(true);
    d.Answer(true);
    ASSERT_EQ(d.recorded.prints.size(), 1u);
    EXPECT_GT(d.recorded.prints[0].size(), 2u);

    const files::FailingDisk worn("2005_01_01_1.nlo", files::FailingDisk::At::Reading);
    d.Do([this] { ShowLogBook(d.P(), "2005_01_01_1.nlo"); });
    EXPECT_THAT(exportCsv(), StartsWith("Could not read"));
}

}  // namespace
}  // namespace zarvo::tracks
