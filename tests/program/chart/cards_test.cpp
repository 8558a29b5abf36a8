#include <QDir>

#include "platform/core/files.h"
#include "program/chart/cards/card_files.h"
#include "program/model/shell/codecs.h"
#include "program/shell/shell.h"
#include "tests/program/chart/fixture.h"

namespace zarvo::test {
namespace {

using testing::HasSubstr;

TEST(CardFiles, TheContentsLineGivesNameAndDescription) {
    const auto dated = chart::ParseContentsLine("Chart, Area: 12 Downloaded 202301151230");
    EXPECT_EQ(dated.Name, "Chart,");
    EXPECT_EQ(dated.Description, "Chart, Area 12 Downloaded2023.01.15 - 12.30");
    EXPECT_EQ(chart::ParseContentsLine("Solent").Name, "Solent");
}

TEST(CardFiles, CopiesOfOneNameAreToldApartByTheirDates) {
    auto older = chart::ParseContentsLine("West Norway Downloaded 202301151230"), newer = older;
    newer.Description.replace("2023", "2024");
    EXPECT_EQ(chart::RowsOf({older, chart::ParseContentsLine("Solent"), newer}),
              (QStringList{"West Norway  2023.01.15", "Solent", "West Norway  2024.01.15"}));
}

TEST(CardFiles, ANameMayHaveAnyLetters) {
    const test::TemporaryBase base;
    ASSERT_TRUE(chart::WriteCardName("C:\\", "Шхеры"));
    EXPECT_EQ(chart::ReadListEntry("C:\\", "tag").Name, "Шхеры");
}

TEST(CardFiles, ATagCountsOnlyWhenItCanNameAFolderOfItsOwn) {
    const TemporaryBase base;
    for (const QByteArray& tag : {QByteArray("..\\DataEN"), {"../DataEN"}, {".."}, {"."}, {""}, QByteArray(41, 'A')}) {
        base.Write("card/.cardtag", tag);
        EXPECT_EQ(chart::ReadCardTag("card\\"), std::nullopt) << tag.constData();
    }
    base.Write("card/.cardtag", " A1 \r\nmore");
    EXPECT_EQ(chart::ReadCardTag("card\\"), "A1");
}

class CardCopy : public testing::Test {
protected:
    void SetUp() override {
        for (const char* name :
             {".cardtag", "Pelagrim/Charts/a.kl2", "Pelagrim/Charts/b.kl2", "Pelagrim/Charts/3D/x.tdm"}) {
            base.Write(QString("card/") + name, "first");
        }
    }
    TemporaryBase base;
};

TEST_F(CardCopy, ThreeDimensionalDataStayBehindAndMissingFoldersAreNoFailure) {
    ASSERT_TRUE(chart::CopyCard("card\\", "T"));
    EXPECT_EQ(chart::ChartFiles(chart::CopyRoot("T")), QStringList({"a.kl2", "b.kl2"}));
    EXPECT_EQ(base.Read("PelChart/T/.cardtag"), "first");
    EXPECT_FALSE(files::FolderExists("PelChart\\T\\Pelagrim\\Charts\\3D"));
}

TEST_F(CardCopy, ANewCopyIsNeverListedBeforeItIsWhole) {
    const files::FailingDisk disk([](const QString& path) {
        EXPECT_TRUE(files::ListFolders(chart::kCopiesFolder).isEmpty());
        return path.contains("b.kl2");
    });
    EXPECT_FALSE(chart::CopyCard("card\\", "T"));
    EXPECT_TRUE(files::ListFolders(chart::kCopiesFolder).isEmpty());
}

TEST_F(CardCopy, AFailureLeavesTheFilesOfAnEarlierCopyWhole) {
    ASSERT_TRUE(chart::CopyCard("card\\", "T"));
    base.Write("card/Pelagrim/Charts/b.kl2", "second");
    const files::FailingDisk disk("b.kl2");
    EXPECT_FALSE(chart::CopyCard("card\\", "T"));
    EXPECT_EQ(base.Read("PelChart/T/Pelagrim/Charts/b.kl2"), "first");
}

TEST_F(CardCopy, ACardThatCantBeListedToItsEndTakesNothingFromTheCopy) {
    ASSERT_TRUE(chart::CopyCard("card\\", "T"));
    const files::FailingDisk reader("card/Pelagrim/Charts", files::FailingDisk::At::Reading);
    files::Remove("card\\Pelagrim\\Charts\\b.kl2");
    EXPECT_FALSE(chart::CopyCard("card\\", "T"));
    EXPECT_FALSE(chart::CopyCard("card\\", "New"));
    EXPECT_EQ(chart::ChartFiles(chart::CopyRoot("T")), QStringList({"a.kl2", "b.kl2"}));
    EXPECT_EQ(files::ListFolders(chart::kCopiesFolder), QStringList{"T"});
}

TEST_F(CardCopy, ACardThatFailsWhileItIsCopiedTakesNothingFromTheCopy) {
    ASSERT_TRUE(chart::CopyCard("card\\", "T"));
    files::Remove("card\\Pelagrim\\Charts\\b.kl2");
    int listings = 0;
    const files::FailingDisk reader(
        [&listings](const QString& path) { return path.endsWith("card/Pelagrim/Charts") && ++listings > 1; },
        files::FailingDisk::At::Reading);
    EXPECT_FALSE(chart::CopyCard("card\\", "T"));
    EXPECT_EQ(chart::ChartFiles(chart::CopyRoot("T")), QStringList({"a.kl2", "b.kl2"}));
}

TEST_F(CardCopy, ChartsThatTheNewEditionHasNoMoreGoFromTheCopyOnceAllIsThere) {
    base.Write("card/contents.txt", "first");
    ASSERT_TRUE(chart::CopyCard("card\\", "T"));
    base.Write("card/contents.txt", "second");
    const QString charts = "PelChart/T/Pelagrim/Charts/";
    base.Write(charts + "own.txt", "x");
    for (const char* gone : {"a.kl2", "b.kl2"}) files::Remove(QString("card/Pelagrim/Charts/") + gone);
    for (const char* name : {"A.KL2", "c.kl2"}) base.Write(QString("card/Pelagrim/Charts/") + name, "second");
    {
        const files::FailingDisk disk("c.kl2");
        EXPECT_FALSE(chart::CopyCard("card\\", "T"));
        EXPECT_EQ(base.Read(charts + "b.kl2"), "first");
        EXPECT_EQ(base.Read("PelChart/T/contents.txt"), "first") << "its date would pass the old charts off as new";
    }
    EXPECT_TRUE(chart::CopyCard("card\\", "T"));
    EXPECT_EQ(files::List("PelChart\\T\\Pelagrim\\Charts"), (QStringList{"a.kl2", "c.kl2", "own.txt"}));
    EXPECT_EQ(base.Read(charts + "a.kl2"), "second");
    EXPECT_EQ(base.Read("PelChart/T/contents.txt"), "second");
}

class ChartChoice : public ChartFixture {
protected:
    void LaunchToPanel() {
        d.Do([this] { shell::Start(P()); });
        ASSERT_TRUE(RunTo([this] { return d[ctl::ChartChoicePanel].Visible(); }));
    }
    // Says yes to what is asked on the way.
    bool RunTo(const std::function<bool()>& done) {
        while (d.RunUntil([&] { return done() || d.QuestionOpen(); }, 25) && !done()) d.Answer(true);
        return done();
    }
    bool Loads() {
        return RunTo([this] { return P().chart.cardLoaded || P().chart.copyLoaded; });
    }
    void MakeCopy(const QString& tag) {
        ASSERT_TRUE(chart::CopyCard("SampleCard\\", tag));
        ASSERT_TRUE(chart::WriteCardName(chart::CopyRoot(tag), tag));
    }
    void InsertTwoCards() {
        d.base.Write("Other/Pelagrim/Charts/bergen.kl2", d.base.Read("SampleCard/Pelagrim/Charts/bergen.kl2"));
        d.base.Write("DataEN/cards.txt", "Other\nSampleCard\n");
    }
    void UseACopy() {
        MakeCopy("BBB");
        d.Start();
        d.Do([this] { shell::CloseProgram(P(), shell::Close::Unattended); });
        ASSERT_TRUE(RunTo([this] { return d.Ended(); }));
    }
    // With two copies, of which the second was used last.
    void LaunchWithTwoCopies() {
        UseACopy();
        MakeCopy("AAA");
        d.Reboot();
        LaunchToPanel();
    }
    // The card has no name yet.
    void LaunchWithTwoCopiesAndALateCard() {
        LaunchWithTwoCopies();
        files::Remove("SampleCard\\cd.txt");
        d.InsertSampleCard();
        d.Run(3);
    }
};

TEST_F(ChartChoice, TheSampleCardIsCopiedAndTheCopyLoadsWithoutIt) {
    d.InsertSampleCard();
    LaunchToPanel();
    d.ClickRow(ctl::CardList, 0);
    d.Click(ctl::CopyCardButton);
    d.Answer(true);
    EXPECT_THAT(d.Question().toStdString(), HasSubstr("The charts are copied"));
    d.Answer(true);
    ASSERT_TRUE(RunTo([this] { return d.Ended(); }));

    d.base.Write("DataEN/cards.txt", "");
    d.Reboot();
    d.Start();
    EXPECT_TRUE(P().chart.copyLoaded);
    EXPECT_TRUE(P().chart.hasPilotBookPages);
    EXPECT_FALSE(P().chart.onDemoChart);
}

TEST_F(ChartChoice, TheLastUsedCopyLoadsWhenTheCountdownRunsOut) {
    LaunchWithTwoCopies();
    d.Run(28);
    EXPECT_THAT(d[ctl::ChartCountdown].Caption().toStdString(),
                HasSubstr("BBB\n will automatically load in 2 seconds"));
    EXPECT_TRUE(Loads());
    EXPECT_EQ(P().chart.copyName, "BBB");
}

TEST_F(ChartChoice, ACopyWithoutChartsGivesWayToAnotherAndIsNamed) {
    UseACopy();
    MakeCopy("AAA");
    QDir(d.base.Path("PelChart/BBB/Pelagrim/Charts")).removeRecursively();  // a synchroniser is still at work
    d.Reboot();
    d.Do([this] { shell::Start(P()); });
    ASSERT_TRUE(RunTo([this] { return Asks("Could not read"); }));
    EXPECT_TRUE(Asks("BBB") && P().chart.copyLoaded && P().chart.copyName == "AAA");

    MakeCopy("CCC");
    d.Reboot();
    LaunchToPanel();
    d.Run(35);
    EXPECT_TRUE(P().chart.copyLoaded) << "nobody has to choose";
}

TEST_F(ChartChoice, AnOnlyCopyOfEmptyChartsIsNamedAndLetsTheDemoStart) {
    MakeCopy("AAA");
    for (const QString& name : chart::ChartFiles(chart::CopyRoot("AAA")))
        ASSERT_TRUE(files::Save(chart::CopyRoot("AAA") + "Pelagrim\\Charts\\" + name, ""));
    d.Do([this] { shell::Start(P()); });
    EXPECT_TRUE(RunTo([this] { return Asks("Could not read"); })) << Question();
    EXPECT_TRUE(Asks("AAA") && P().chart.onDemoChart);
}

TEST_F(ChartChoice, TheCopyJustMadeIsChosenNextTimeAndTheBoatStaysInItsWaters) {
    UseACopy();
    const auto before = shell::DecodeLastPosition(d.base.Read("DataEN/SistePos.pos")).value();
    d.InsertSampleCard();
    d.Reboot();
    LaunchToPanel();
    d.ClickRow(ctl::CardList, 0);
    const QString tag = chart::ReadCardTag("SampleCard\\").value();
    d.Click(ctl::CopyCardButton);
    d.Answer(true);
    d.Answer(true);
    ASSERT_TRUE(RunTo([this] { return d.Ended(); }));
    auto after = shell::DecodeLastPosition(d.base.Read("DataEN/SistePos.pos")).value();
    EXPECT_EQ(std::exchange(after.chartCard, before.chartCard), tag);
    EXPECT_EQ(shell::EncodeLastPosition(after), shell::EncodeLastPosition(before));

    d.base.Write("DataEN/cards.txt", "");
    d.Reboot();
    LaunchToPanel();
    d.Run(35);
    EXPECT_EQ(P().chart.copyName, tag);
    EXPECT_TRUE(P().shell.offerToMoveBoat) << "she lies in other waters";
}

TEST_F(ChartChoice, BetweenACardAndItsCopyTheUserIsAskedToChoose) {
    UseACopy();
    d.InsertSampleCard();
    d.Reboot();
    LaunchToPanel();
    EXPECT_EQ(d[ctl::CardCopyList].Index(), -1);
    EXPECT_EQ(Caption(ctl::ChartChoiceHint), "Click a chart");
    EXPECT_FALSE(d[ctl::LoadChartButton].Visible() || d[ctl::ChartCountdown].Visible());
    d.ClickRow(ctl::CardCopyList, 0);
    d.Click(ctl::LoadChartButton);
    EXPECT_TRUE(Loads());
    EXPECT_TRUE(P().chart.copyLoaded);
}

TEST_F(ChartChoice, ACardThatComesWhileThePanelStandsIsOffered) {
    LaunchWithTwoCopies();
    d.Run(3);
    ASSERT_FALSE(d[ctl::CardList].Enabled());
    d.InsertSampleCard();
    d.Run(3);
    EXPECT_TRUE(d[ctl::LoadChartButton].Visible() && d[ctl::ChartCountdown].Visible())
        << "the last copy is still chosen";
    d.ClickRow(ctl::CardList, 0);
    EXPECT_FALSE(d[ctl::ChartCountdown].Visible());
    d.Click(ctl::LoadChartButton);
    EXPECT_TRUE(Loads());
    EXPECT_TRUE(P().chart.cardLoaded);
}

TEST_F(ChartChoice, TwoCardsHoldTheStartOnlyUntilOneIsTakenOut) {
    InsertTwoCards();
    d.Do([this] { shell::Start(P()); });
    ASSERT_TRUE(RunTo([this] { return Asks("You can have only one"); }));
    d.Run(2);
    d.Key(key::kEnter);  // as at whatever comes
    d.InsertSampleCard();
    d.Run(3);
    EXPECT_TRUE(!d.Ended() && d[ctl::ChartChoicePanel].Visible()) << Question();
}

TEST_F(ChartChoice, TwoCardsThatComeLateLeaveTheLastCopyChosen) {
    LaunchWithTwoCopies();
    InsertTwoCards();
    d.Run(35);
    EXPECT_TRUE(P().chart.copyLoaded && P().chart.copyName == "BBB") << Question();
}

TEST_F(ChartChoice, ByKeysTheCardIsChosenBesideItsCopyAndLoaded) {
    UseACopy();
    d.InsertSampleCard();
    d.Reboot();
    LaunchToPanel();
    ASSERT_TRUE(d[ctl::CardList].HasFocus());
    d.Key(key::kDown);
    ASSERT_TRUE(d[ctl::LoadChartButton].Visible());
    for (int presses = 0; presses < 9 && !d[ctl::LoadChartButton].HasFocus(); ++presses) d.Key(key::kTab);
    d.Key(key::kEnter);
    EXPECT_TRUE(Loads());
    EXPECT_TRUE(P().chart.cardLoaded);
}

TEST_F(ChartChoice, ACopyWithoutOneGoodChartIsAFailedLoad) {
    MakeCopy("AAA");
    const QString folder = chart::CopyRoot("AAA") + "Pelagrim\\Charts\\";
    for (const char* name : {"bergen.kl2", "goteborg.kl2"}) {
        ASSERT_TRUE(files::Exists(folder + name) && files::Save(folder + name, "damaged"));
    }
    d.Do([this] { shell::Start(P()); });
    EXPECT_TRUE(RunTo([this] { return Asks("The chart on the hard drive would not load."); }));

    MakeCopy("BBB");
    d.Reboot();
    LaunchToPanel();
    d.Run(28);
    EXPECT_TRUE(Loads());
    EXPECT_EQ(P().chart.copyName, "BBB") << "nobody may be there to choose";
}

TEST_F(ChartChoice, PressingACopyStopsTheCountdown) {
    LaunchWithTwoCopies();
    d.Run(10);
    d.ClickRow(ctl::CardCopyList, 0);
    d.Run(60);
    EXPECT_FALSE(P().chart.copyLoaded);
    d.Click(ctl::LoadChartButton);
    EXPECT_TRUE(Loads());
    EXPECT_EQ(P().chart.copyName, "AAA");
}

TEST_F(ChartChoice, ACardThatIsPulledOutUnderWayGivesAMessage) {
    d.InsertSampleCard();
    Start();
    QDir(d.base.Path("SampleCard")).removeRecursively();
    for (const double range : {64.0, 1.0}) View({5300000, 60400000}, range);
    EXPECT_TRUE(d.RunUntil([this] { return d.QuestionOpen(); }));
}

TEST_F(ChartChoice, ACardWithAnUnsafeTagLoadsWithoutAName) {
    d.base.Write("SampleCard/.cardtag", "..\\DataEN");
    d.InsertSampleCard();
    d.Start();
    EXPECT_TRUE(P().chart.cardLoaded);
    EXPECT_EQ(d[ctl::CardList].Item(0), "NO NAME");
}

TEST_F(ChartChoice, AWriteProtectedCardKeepsItsNameAndStillLoads) {
    d.InsertSampleCard();
    LaunchToPanel();
    const QString name = d[ctl::CardList].Item(0);
    d.ClickRow(ctl::CardList, 0);
    d.Click(ctl::RenameChartButton);
    d[ctl::ChartNameText].SetText("West");
    d.Click(ctl::TakeNameButton);
    const files::FailingDisk disk("cd.txt");
    d.Click(ctl::NameYesButton);
    EXPECT_THAT(d.Question().toStdString(), HasSubstr("could not be saved on the card"));
    d.Answer(true);
    EXPECT_EQ(d[ctl::CardList].Item(0), name);
    EXPECT_FALSE(d[ctl::LoadChartButton].Visible());
    d.MouseMove(d[ctl::CardList].ScreenPlace().center());
    d.Key(key::kDown);  // it asks for a choice again, so none may stand
    d.Click(ctl::LoadChartButton);
    EXPECT_TRUE(Loads());
}

TEST_F(ChartChoice, ACardIsNamedByTheKeysAloneAndThenChosenByItsPicture) {
    d.InsertSampleCard();
    LaunchToPanel();
    d.ClickRow(ctl::CardList, 0);
    d.Click(ctl::RenameChartButton);
    for (const char* typed : {"We:st", "West"}) {
        d[ctl::ChartNameText].SetText("");
        d.Type(typed);
        d.Key(key::kEnter);
        EXPECT_TRUE(d[ctl::NameQuestionFrame].Visible());
        d.Type("x");  // unseen
        d.Key(key::kEnter);
    }
    EXPECT_FALSE(d[ctl::CardNamingFrame].Visible());
    EXPECT_EQ(d[ctl::CardList].Item(0), "West");
    d.Click(ctl::CardPicture);
    d.Click(ctl::LoadChartButton);
    EXPECT_TRUE(Loads());
}

TEST_F(ChartChoice, EnterLoadsTheCopyAlsoWhenACardWithoutANameComesLate) {
    LaunchWithTwoCopiesAndALateCard();
    d.Key(key::kEnter);
    EXPECT_TRUE(Loads());
}

TEST_F(ChartChoice, WhileALateCardIsBeingNamedNoCopyLoadsByItself) {
    LaunchWithTwoCopiesAndALateCard();
    d.Click(ctl::ChartNameText);
    d.Type("West");
    d.Run(60);
    EXPECT_TRUE(d[ctl::ChartNameText].Shown());
}

TEST_F(ChartChoice, TheKeysStayWithTheNamingThatCoversTheListsAlsoAfterANoToCancelling) {
    LaunchWithTwoCopiesAndALateCard();
    d.Click(ctl::CancelStartButton);
    d.Answer(false);
    for (const ControlId stop : {ctl::KeepNameButton, ctl::ChartNameText, ctl::TakeNameButton}) {
        EXPECT_TRUE(d[stop].HasFocus()) << d[stop].Name().toStdString();
        d.Key(key::kTab);
    }
    EXPECT_FALSE(d[ctl::CardCopyList].HasFocus());

    d.Click(ctl::ChartNameText);
    d.Type("West");
    d.Click(ctl::CancelStartButton);
    d.Answer(false);
    d.Key(key::kEnter);
    EXPECT_THAT(d[ctl::NameQuestion].Caption().toStdString(), HasSubstr("West"));
}

TEST_F(ChartChoice, ACardThatIsPulledOutGivesAMessage) {
    d.InsertSampleCard();
    LaunchToPanel();
    QDir(d.base.Path("SampleCard")).removeRecursively();
    d.ClickRow(ctl::CardList, 0);
    EXPECT_THAT(d.Question().toStdString(), HasSubstr("must not remove the card"));
}

TEST_F(ChartChoice, AStoredPositionNearThePoleDoesNotEndEveryStart) {
    d.InsertSampleCard();
    LaunchToPanel();
    P().navigation.SetBoat({10000000, 85000000});
    d.Click(ctl::LoadChartButton);
    ASSERT_TRUE(Loads());
    EXPECT_FALSE(d.Ended());
    EXPECT_LT(P().navigation.boatLat, 80000000);
}

}  // namespace
}  // namespace zarvo::test
