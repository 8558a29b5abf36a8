#include <QProcess>

#include "platform/core/files.h"
#include "program/common/common.h"
#include "program/model/shell/codecs.h"
#include "program/routes/routes.h"
#include "program/shell/shell.h"
#include "program/tracks/tracks.h"
#include "tests/driver/driver.h"

namespace zarvo::shell {
namespace {

class Shutdown : public testing::Test {
protected:
    void SetUp() override { d.Start(); }

    void Quit() {
        d.Do([this] { d.P().ui.RequestClose(); });
        d.Answer(true);
    }
    void Terminate() {
        d.Do([this] { CloseProgram(d.P(), Close::Unattended); });
    }
    void Restart() {
        d.Reboot();
        d.Start();
    }
    void Record(int points) {
        d.Do([this, points] {
            tracks::StartRecording(d.P());
            while (d.P().tracks.pointCount < points) tracks::RecordTrackPoint(d.P());
        });
    }
    void ChooseUnit(int unit) {
        d.Do([this, unit] { d[ctl::DistanceUnit].SetIndex(unit - 1); });
    }
    qsizetype TrackFiles() {
        return files::List("C:\\Tracks", "*.ntr").size() + files::List("C:\\LogBook", "*.nlo").size();
    }
    float RunCounter() { return DecodeLastPosition(d.base.Read("DataEN/SistePos.pos"))->runCounter; }
    QByteArray Settings() {
        QByteArray all;
        for (const QString& name : files::List("C:\\DataEN", "*.rek;*.pos")) all += d.base.Read("DataEN/" + name);
        return all;
    }

    test::Driver d;
};

TEST_F(Shutdown, SettingsComeBackAndOnlyOrderlyEndsCount) {
    ChooseUnit(3);
    d.P().shell.lineStyles[kCourseLine].colour = colours::kBlue;
    for (const int functionKey : {2, 9, 11}) d.Key(key::F(functionKey));
    const std::array toggled{d.P().chart.viewAheadOn, d.P().chart.showRangeRings, d.P().common.soundEffectsOn};
    d.Press(ctl::BarLayerSet3);
    Quit();
    ASSERT_TRUE(d.Ended());

    Restart();
    EXPECT_EQ(d.P().settings.distanceUnit, 3);
    EXPECT_EQ(d.P().chart.boatColour, colours::kBlue);
    EXPECT_EQ(d.P().chart.layerSet, 22);
    EXPECT_EQ((std::array{d.P().chart.viewAheadOn, d.P().chart.showRangeRings, d.P().common.soundEffectsOn}), toggled);
    d.Reboot();
    EXPECT_EQ(RunCounter(), 1);
}

// On a card, since the demo chart starts on a route of its own.
TEST_F(Shutdown, EveryStoredChoiceReachesTheProgramAndIsStoredAgain) {
    const QByteArray stored = EncodeSettingsText(
        "30032108004O1500600008000010010100011011111111111110200004022310020000101108055510020003030007009004515006.5"
        "000000000000");
    d.InsertSampleCard();
    Restart();
    d[ctl::VmgOption].SetChecked();  // another file holds it too, and wins
    d.Do([this] {
        routes::LoadRoute(d.P(), "Dadeda_Vura");
        routes::SaveRouteAs(d.P(), "Trip");
    });
    Quit();
    d.base.Write("DataEN/String.rek", stored);
    files::Remove("DataEN\\UnderWay.rou");  // it knows the next point, too
    Restart();
    EXPECT_EQ(d.P().routes.nextPoint, 4);
    Quit();
    EXPECT_EQ(d.base.Read("DataEN/String.rek").toStdString(), stored.toStdString());
}

TEST_F(Shutdown, AnEndBeforeTheSettingsAreReadLeavesThemAlone) {
    ChooseUnit(3);
    Quit();
    const QByteArray saved = Settings();
    d.Reboot();
    d.Do([this] { Start(d.P()); });
    ASSERT_TRUE(d.P().shell.starting);
    d.Do([this] { d.P().ui.RequestClose(); });
    EXPECT_FALSE(d.QuestionOpen());
    d.Do([this] { CloseProgram(d.P(), Close::Forced); });
    EXPECT_TRUE(d.Ended());
    EXPECT_EQ(Settings(), saved);
}

TEST_F(Shutdown, CopyingACardEndsTheProgramAndStoresOnlyTheChoiceOfTheCopy) {
    ChooseUnit(3);
    d.P().shell.lineStyles[kCourseLine].colour = colours::kBlue;
    Quit();
    const QByteArray saved = Settings();
    const QString file = "DataEN/SistePos.pos";
    auto last = DecodeLastPosition(d.base.Read(file)).value();

    d.InsertSampleCard();
    d.Reboot();
    d.Launch();
    d.ClickRow(ctl::CardList, 0);
    d.Click(ctl::CopyCardButton);
    d.Answer(true);
    ASSERT_TRUE(d.Question().contains("The charts are copied"));
    d.Answer(true);
    ASSERT_TRUE(d.RunUntil([this] { return d.Ended(); }));
    EXPECT_NE(std::exchange(last.chartCard, DecodeLastPosition(d.base.Read(file))->chartCard), last.chartCard);
    EXPECT_EQ(d.base.Read(file), EncodeLastPosition(last));
    last.chartCard.clear();
    d.base.Write(file, EncodeLastPosition(last));
    EXPECT_EQ(Settings(), saved);

    d.base.Write("DataEN/cards.txt", "");
    Restart();
    EXPECT_TRUE(d.P().chart.copyLoaded);
    EXPECT_EQ(d.P().chart.boatColour, colours::kBlue);
}

TEST_F(Shutdown, WhatANormalWindowHasPutAwayIsNotSavedAsOff) {
    d.Key(key::F(1));
    d.Click(ctl::RestoreWindowButton);
    d.P().shell.lastPosition.runCounter = 30;
    Quit();
    d.Reboot();
    d.Launch();
    EXPECT_TRUE(d.P().chart.showRangeIndicator);
    EXPECT_TRUE(d[ctl::FormMouseHelp::Window].Visible());
}

TEST_F(Shutdown, AShortTrackGoesAndALongerOneIsKeptUnanswered) {
    Record(30);
    Quit();
    EXPECT_TRUE(d.Ended());
    EXPECT_EQ(TrackFiles(), 0);

    Restart();
    Record(31);
    Quit();
    d.Run(19);
    EXPECT_TRUE(d.Question().contains("Save this track"));
    EXPECT_FALSE(d.P().displayTimer.Running());
    d.Run(3);
    EXPECT_TRUE(d.Ended());
    EXPECT_EQ(TrackFiles(), 2);
}

TEST_F(Shutdown, TerminationWaitsForNobodyAndKeepsEverything) {
    ChooseUnit(3);
    Record(40);
    d.P().routes.routeName.clear();
    d.P().routes.needsSaving = true;
    d.Do([this] { d.P().ui.RequestClose(); });
    const Stamp signal = d.Time().Now();
    Terminate();
    EXPECT_TRUE(d.Ended());
    EXPECT_LT(d.Time().SecondsSince(signal), 1);
    EXPECT_EQ(TrackFiles(), 2);
    EXPECT_FALSE(d.base.Read("Routes/New route 1.rou").isEmpty());
    EXPECT_EQ(d.base.Read("DataEN/String.rek")[2], '3');
    EXPECT_EQ(RunCounter(), 1);
}

TEST_F(Shutdown, TerminationReplacesNoRoute) {
    d.Do([this] { routes::SaveRouteAs(d.P(), "Trip"); });
    const QByteArray stored = d.base.Read("Routes/Trip.rou");
    d.P().routes.Remove(2);
    Terminate();
    EXPECT_EQ(d.base.Read("Routes/Trip.rou"), stored);
    EXPECT_EQ(d.base.Read("Routes/Trip 2.rou").size(), stored.size() - 185);
}

TEST_F(Shutdown, TerminationAnswersTheShutdownsOwnQuestions) {
    Record(40);
    d.P().routes.needsSaving = true;
    Quit();
    ASSERT_TRUE(d.QuestionOpen());
    Terminate();
    EXPECT_TRUE(d.Ended());
    EXPECT_EQ(TrackFiles(), 2);
    EXPECT_EQ(RunCounter(), 1);
}

TEST_F(Shutdown, OneNoticeNamesWhatCouldNotBeSaved) {
    Quit();
    Restart();
    const QByteArray saved = Settings();
    ChooseUnit(3);
    const files::FailingDisk disk("DataEN");
    Quit();
    for (const char* part : {"Could not save: ", "SistePos.pos", "Insdata", "String.rek"}) {
        EXPECT_TRUE(d.Question().contains(part)) << part;
    }
    d.Run(21);
    EXPECT_TRUE(d.Ended());
    EXPECT_EQ(Settings(), saved);
}

TEST(Process, OneCopyRunsAndEndsInOrderOnASignal) {
    const test::Driver folder;
    const auto launch = [&folder](QProcess& process) {
        process.setWorkingDirectory(folder.base.Path());
        process.start("env", {"QT_QPA_PLATFORM=offscreen", test::Shipped("ZPM_E_3.2")});
    };
    const auto startAndWait = [&](QProcess& process) {
        files::Remove("C:\\DataEN\\FRM.rek");  // a start writes it when it is missing
        launch(process);
        while (!files::Exists("C:\\DataEN\\FRM.rek") && !process.waitForFinished(20)) {
        }
    };
    QProcess killed, first, second;
    startAndWait(killed);
    killed.kill();
    killed.waitForFinished();
    startAndWait(first);

    launch(second);
    EXPECT_TRUE(second.waitForFinished());
    EXPECT_EQ(second.exitCode(), 0);
    ASSERT_EQ(first.state(), QProcess::Running);

    first.terminate();
    EXPECT_TRUE(first.waitForFinished());
    EXPECT_EQ(first.exitStatus(), QProcess::NormalExit);
    EXPECT_EQ(first.exitCode(), 0);
}

}  // namespace
}  // namespace zarvo::shell
