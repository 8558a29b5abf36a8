// What the next start finds after a power cut, or after a shutdown in the middle of something.
#include "platform/core/files.h"
#include "program/common/common.h"
#include "program/menu/menu.h"
#include "program/model/shell/codecs.h"
#include "program/navigation/navigation.h"
#include "program/routes/files/route_store.h"
#include "program/routes/routes.h"
#include "program/shell/shell.h"
#include "program/tracks/tracks.h"
#include "tests/driver/program_test.h"
#include "tests/program/routes/fixtures.h"
#include "tests/support/held_disk.h"

namespace zarvo::shell {
namespace {

using routes::At;
// Has to agree in two places: the port number stored in the position record and the serial port on
// which the simulated GPS talks.
constexpr int kGpsPort = 3;
// The date part matches the 150626 field of the sentences from GpsSays. The last digit counts the
// searches of that day, so a second one gives _2.
constexpr const char* kMobRoute = "MOB_2026_06_15_1";

// On a card and a GPS, bound for point 3 of the route "Hjem".
class MainSwitch : public test::ProgramTest {
protected:
    // The card, the stored port and the talking GPS must all be in place before Start, which is
    // when the program looks for them.
    MainSwitch() {
        d.InsertSampleCard();
        d.base.Write("DataEN/SistePos.pos",
                     EncodeLastPosition({.runCounter = 30, .gpsPort = kGpsPort, .gpsSettings = "4800,N,8,1"}));
        GpsSays("5900.900");
        d.Start();
        Activate("Hjem");
    }

    // Latitude is in degrees and minutes: "5900.900" is 59 + 0.900/60 = 59.015 degrees. The text
    // replaces all that the port said before, so instrument sentences have to be passed again in
    // `more`.
    void GpsSays(const QByteArray& latitude, const QByteArray& more = {}) {
        d.serial[kGpsPort].repeated =
            test::Sentence("GPRMC,120000,A," + latitude + ",N,01000.000,E,6.0,0.0,150626,,") + more;
    }
    // An ASSERT in a helper leaves just the helper. The calling test goes on after a failure here,
    // with the route it had.
    void Activate(const QString& name) {
        ASSERT_TRUE(store.Write(name, routes::Northwards(5)));
        d.Do([&] { routes::LoadRoute(d.P(), name); });
        Route().SetNext(3);
    }
    // Nothing here closes the program, so a test that calls this on its own gets the power cut.
    // For an orderly shutdown, CloseProgram comes first.
    void Restart() {
        d.Reboot();
        d.Start();
    }
    // 61 seconds, not 60, so that the save of the minute has fallen due before the cut.
    void CutAfterAMinute() {
        d.Run(61);
        Restart();
    }
    void PressMob() {
        d.MouseMove(d.On(ctl::ChartPicture, {300, 300}));  // the pointer may be parked
        d.ClickAt(d[ctl::LeftCornerHotSpot].ScreenPlace().center());
        d.Answer(true);
    }
    // Uses the disk hook as a recorder: the predicate notes the name and answers false, so no
    // write is made to fail. A file written twice is listed twice.
    QStringList WrittenIn(double seconds) {
        QStringList names;
        const files::FailingDisk watched([&](const QString& path) {
            names << paths::FileNameOf(path);
            return false;
        });
        d.Run(seconds);
        return names;
    }

    // Fetched anew on each call, because a restart comes between the uses in most tests.
    routes::State& Route() { return d.P().routes; }
    // Gives "Hjem 3" for point 3 of that route. Without a name the space remains, hence the " 2"
    // expected for unnamed routes.
    std::string Bound() { return QString("%1 %2").arg(Route().routeName).arg(Route().nextPoint).toStdString(); }
    // Reads the record from the disk, not from the running program, so it shows what a next start
    // would get. A record that can't be decoded ends the test with an exception.
    LastPositionRecord Stored() { return DecodeLastPosition(d.base.Read("DataEN/SistePos.pos")).value(); }

    // Members are initialised before the constructor body runs, so Activate can already write
    // through the store there.
    routes::RouteStore store{"C:\\Routes\\"};
};

TEST_F(MainSwitch, AMinuteSavesChoicesRouteAndPositionAlsoBehindAQuestion) {
    d.Do([this] { d[ctl::DistanceUnit].SetIndex(2); });
    d.Key(key::F(11));
    // Read after the key press, so the test compares with whatever state F11 left and need not
    // know the one before.
    const bool sounds = d.P().common.soundEffectsOn;
    Route().xteMargin = 0.25F;
    d.P().navigation.gpsPortSettings = "9600,N,8,1";  // chosen, but no GPS has answered at it
    GpsSays("5900.960");
    // The question is left unanswered while the minute passes, as the save must not wait for it.
    d.Do([this] { d.P().ui.RequestClose(); });
    ASSERT_TRUE(d.QuestionOpen());
    CutAfterAMinute();
    EXPECT_EQ(Bound(), "Hjem 3");
    EXPECT_EQ(d.P().settings.distanceUnit, 3);
    EXPECT_EQ(d.P().common.soundEffectsOn, sounds);
    EXPECT_EQ(Route().xteMargin, 0.25F);
    // 5900.960 is 59 + 0.960/60 = 59.016 degrees, kept in the record as millionths of a degree.
    EXPECT_EQ(Stored().lat, 59'016'000);
    // Still the 30 that the fixture wrote: saving each minute is not counted as another run.
    EXPECT_EQ(Stored().runCounter, 30);
    EXPECT_EQ(Stored().gpsSettings, "4800,N,8,1");

    // The opposite case: a route that was cleared must not come back from the earlier save.
    d.Do([this] { routes::ClearActiveRoute(d.P()); });
    CutAfterAMinute();
    EXPECT_EQ(Route().pointCount, 0);
}

TEST_F(MainSwitch, OnlyWhatHasChangedIsWrittenAndAFailureIsQuietlyTriedAgain) {
    // Lets the first saves after the start go by, so that the two minutes that follow show the
    // resting state.
    d.Run(181);
    EXPECT_EQ(WrittenIn(120), QStringList());
    GpsSays("5900.960");
    EXPECT_EQ(WrittenIn(60), QStringList{"SistePos.pos"});
    Route().xteMargin = 0.25F;
    {
        // The disk fails until the end of this block. The changed margin stays pending, and the
        // next minute writes it alone, since the position is already stored.
        const files::FailingDisk full("DataEN");
        d.Run(60);
        EXPECT_FALSE(d.QuestionOpen() || d[ctl::MessagePanel].Visible());
    }
    EXPECT_EQ(WrittenIn(60), QStringList{"XTE.rek"});
}

TEST_F(MainSwitch, ARouteIsResumedAsItWasSailedWhetherOrNotItWasSaved) {
    // The cases build on each other: each one changes the route that the one before left behind.
    // Inserting a point ahead of point 3 makes it 4, and deleting a passed one brings it back to
    // 3.
    const struct {
        const char* what;
        std::function<void()> change;
        std::string bound;
    } cases[] = {
        {"start point", [this] { Route().Insert(1, routes::PointAt(At(58.9, 10))); }, "Hjem 4"},
        {"passed point deleted", [this] { Route().Remove(2); }, "Hjem 3"},
        {"next point moved", [this] { Route().Move(3, At(59.021, 10)); }, "Hjem 3"},
        {"saved", [this] { d.Do([this] { routes::SaveRouteAs(d.P(), "Hjem"); }); }, "Hjem 3"},
        {"never named", [this] { Route().Begin(routes::Dogleg(), 2); }, " 2"},
        {"not to be saved", [this] { Route().needsSaving = false; }, " 2"},
    };
    for (const auto& [what, change, bound] : cases) {
        SCOPED_TRACE(what);
        change();
        // A copy, since the points have to outlive the program that holds them.
        const routes::RoutePoints sailed(Route().Points().begin(), Route().Points().end());
        const bool unsaved = Route().needsSaving;
        CutAfterAMinute();
        EXPECT_EQ(Bound(), bound);
        EXPECT_TRUE(std::ranges::equal(Route().Points(), sailed));
        EXPECT_EQ(Route().needsSaving, unsaved);
    }
}

TEST_F(MainSwitch, NoOrderOfTheCrewWaitsForTheMinute) {
    // Takes `give` by value because the returned function runs long after this call. d.P() is
    // looked up when the order is given, so it is the program of the current start.
    const auto order = [this](const std::function<void(Program&)>& give) {
        return [this, give] { d.Do([&] { give(d.P()); }); };
    };
    const struct {
        const char* what;
        std::function<void()> give;
    } orders[] = {
        {"points deleted, and saved", order([](Program& p) {
             // Both calls remove point 1, as the second point moves up after the first removal.
             p.routes.Remove(1), p.routes.Remove(1);
             routes::SaveRouteAs(p, "Hjem");
         })},
        {"renamed",
         [this] {
             d.Do([this] { menu::DoCommand(d.P(), menu::Command::FindRoutes); });
             d.ClickRow(ctl::RouteList, int(d[ctl::RouteList].Texts().indexOf("Hjem")));
             d.Click(ctl::RenameRouteButton);
             d.Type("Ferie");
             d.Key(key::kEnter);
         }},
        {"another point is the next", order([](Program& p) { p.routes.SetNext(1); })},
        {"a point moved", order([](Program& p) { p.routes.Move(p.routes.nextPoint, At(59.051, 10.01)); })},
        {"straight to a point", order([](Program& p) { p.routes.SteerFrom(p.navigation.Boat(), 3); })},
        {"the anchor watched", order([](Program& p) { navigation::StartAnchorWatch(p, p.navigation.Boat()); })},
        {"not watched any more", order(navigation::StopAnchorWatch)},
        {"another route", [this] { Activate("Away"); }},
    };
    // Sums up in one text what the crew would notice: route, next point, its place and the anchor
    // watch. The place is included because moving a point changes neither name nor number.
    const auto present = [this] {
        const auto [lon, lat] = Route().NextPlace();
        return Bound() + QString(" at %1, %2 ").arg(lat).arg(lon).toStdString() +
               (d.P().navigation.anchorWatchOn ? "at anchor" : "");
    };
    ASSERT_TRUE(store.Write("Hjem", routes::Northwards(8)));
    d.Do([this] { routes::LoadRoute(d.P(), "Hjem"); });
    Route().SetNext(4);
    // Gets the save of the first minute out of the way, so that the orders below can't be stored
    // by it.
    d.Run(61);
    for (const auto& [what, give] : orders) {
        give();
        const std::string given = present();
        // Two seconds are far short of a minute, so the order itself must have caused the write.
        d.Run(2);
        Restart();
        EXPECT_EQ(present(), given) << what;
    }
}

TEST_F(MainSwitch, ARouteThatWasNotSavedOutlastsSettingsThatCantBeRead) {
    Route().Move(3, At(59.021, 10));
    const routes::RoutePoints sailed(Route().Points().begin(), Route().Points().end());
    d.Run(61);
    d.Reboot();
    // Set up after the reboot, so that the failure meets the reading at the next start and not the
    // save before it.
    const files::FailingDisk worn("String.rek", files::FailingDisk::At::Reading);
    d.Start();
    EXPECT_TRUE(std::ranges::equal(Route().Points(), sailed));
    EXPECT_TRUE(Route().needsSaving);
}

TEST_F(MainSwitch, OfTwoNamesThatARecordHoldsAlikeTheSailedRouteIsResumed) {
    // Long enough that the two parts differ just in their last character. The other pair differs
    // by a trailing space.
    const QString part1 = "Вокруг всех островов Финского залива и обратно, часть 1";
    for (const auto& [sailed, other] : {std::pair(part1, QString(part1).replace('1', '2')), {"Five ", "Five"}}) {
        // The other route gets two points against five, so resuming it by mistake would not give
        // the route that was sailed.
        ASSERT_TRUE(store.Write(other, routes::Northwards(2)));
        Activate(sailed);
        CutAfterAMinute();
        EXPECT_EQ(Bound(), sailed.toStdString() + " 3");
    }
}

TEST_F(MainSwitch, ACutDuringAMergeLeavesTheRouteFromBefore) {
    // Starting a merge empties the active route. That emptiness must not be stored as if the crew
    // had cleared the route.
    const auto beginMerge = [this] {
        d.Do([this] { menu::DoCommand(d.P(), menu::Command::FindRoutes); });
        d.Click(ctl::MergeRoutesButton);
        d.Answer(true);
        ASSERT_EQ(Route().pointCount, 0);
    };
    beginMerge();
    CutAfterAMinute();
    EXPECT_EQ(Bound(), "Hjem 3");

    beginMerge();
    PressMob();
    ASSERT_TRUE(d.P().marks.mobActive);
    PressMob();
    EXPECT_EQ(Bound(), "Hjem 3") << "a search ends the merge";
}

TEST_F(MainSwitch, AMergedRouteIsResumedOnceItsRouteModeIsLeft) {
    d.Do([this] { menu::DoCommand(d.P(), menu::Command::FindRoutes); });
    // A negative row presses the button without choosing a route first. Each press is followed by
    // one question, answered with yes.
    const auto choose = [this](int row, ControlId button) {
        if (row >= 0) d.ClickRow(ctl::RouteList, row);
        d.Click(button);
        d.Answer(true);
    };
    choose(-1, ctl::MergeRoutesButton);
    choose(0, ctl::MergeRoute1Button);
    choose(1, ctl::MergeRoute2Button);
    d.Answer(true);
    ASSERT_TRUE(Route().routeMode);
    // Leaving route mode is what makes the merged route the one to resume.
    d.Key(key::kEscape);
    CutAfterAMinute();
    // The route is named "MergedRoute 1". The closing space ends that number, so a "MergedRoute
    // 10" would not pass, while the next point is left open.
    EXPECT_THAT(Bound(), testing::StartsWith("MergedRoute 1 "));
}

TEST_F(MainSwitch, ARouteGivenUpForAnUnnamedOneDoesNotComeBack) {
    // This first shutdown is made with "Hjem" active, so there is a stored name that could wrongly
    // return.
    d.Do([this] { CloseProgram(d.P(), Close::Unattended); });
    Restart();
    Route().routeName.clear();
    Route().needsSaving = true;
    d.Do([this] { CloseProgram(d.P(), Close::Forced); });
    // Declines to name the route, so the record must end up with no name rather than the old one.
    d.Click(ctl::FormInputBox::CancelButton);
    ASSERT_TRUE(d.RunUntil([this] { return d.Ended(); }));
    EXPECT_EQ(Stored().route, "");
}

TEST_F(MainSwitch, ANameBeyondTheCodePageIsFoundBesideAnotherOfItsLength) {
    Activate("Łeba");
    // Same length, and different just in a first letter that the code page lacks, so the stored
    // name alone may not tell the two apart.
    ASSERT_TRUE(store.Write("Ćeba", routes::Dogleg()));
    CutAfterAMinute();
    EXPECT_EQ(Bound(), "Łeba 3");

    const QString tooLong(60, u'Ж');  // for the record that keeps it
    Activate(tooLong);
    CutAfterAMinute();
    EXPECT_EQ(Bound(), tooLong.toStdString() + " 3");
}

TEST_F(MainSwitch, AGpsThatHasAnsweredIsFoundAgainAtItsBaudRate) {
    d.serial[5].baud = 38400;
    // Moves the GPS to port 5 and leaves port 3 silent, so the restart can't succeed through the
    // old port.
    d.serial[5].repeated = std::exchange(d.serial[kGpsPort].repeated, {});
    d.P().navigation.gpsPortSettings = "38400,N,8,1";
    d.Do([this] { navigation::SaveGpsPort(d.P(), 5); });
    // No time passes between saving the port and the cut, so the port and its baud rate must be
    // written at once.
    Restart();
    EXPECT_TRUE(d.P().navigation.InGpsMode());
}

TEST_F(MainSwitch, ThePlaceOfAFallIsOnTheDiskFromTheFirstSecond) {
    PressMob();
    // Again no time passes: the search itself is not resumed, but its route file already holds the
    // place, 5900.900 or 59.015 degrees.
    Restart();
    EXPECT_FALSE(d.P().marks.mobActive);
    d.Do([this] { routes::LoadRoute(d.P(), kMobRoute); });
    ASSERT_EQ(Route().pointCount, 1);
    EXPECT_EQ(Route().NextPlace(), At(59.015, 10));
}

TEST_F(MainSwitch, EachMinuteWritesWhereThePersonIsReckonedToBe) {
    // The track gives 90 seconds at 59.015 and then 60 at 59.025 (5901.500) before the press. A
    // delay longer than those 60 seconds therefore reckons the person back at 59.015.
    d.Do([this] { tracks::StartRecording(d.P()); });
    d.Run(90);
    GpsSays("5901.500");
    d.Run(60);
    {
        const files::FailingDisk full("Routes");
        PressMob();
        d.Run(61);
        EXPECT_FALSE(store.Has(kMobRoute));
    }
    // With the disk working again, the next minute makes up for the write that failed.
    d.Run(60);
    ASSERT_TRUE(store.Has(kMobRoute));
    EXPECT_EQ(store.Read(kMobRoute)->front().Place(), At(59.025, 10));

    d.Click(ctl::MobSettingsLabel);
    for (int minutes = 0; minutes < 4; ++minutes) d.Click(ctl::MobDelayPlus);
    CutAfterAMinute();
    EXPECT_EQ(store.Read(kMobRoute)->front().Place(), At(59.015, 10));
}

TEST_F(MainSwitch, ASlowDiskHoldsUpNeitherTheWatchNorTheUser) {
    // Holds the write of the position, so the save at 59.016 is still pending while the boat sails
    // on to 59.025.
    test::HeldDisk disk("SistePos");
    d.diskIsSlow = true;
    GpsSays("5900.960");
    d.Run(61);
    GpsSays("5901.500");
    d.Run(120);
    EXPECT_EQ(d.P().navigation.Boat(), At(59.025, 10));

    // The shutdown's own save comes last.
    disk.Free();
    // If the held save landed after this one, the record would read 59'016'000 instead of the last
    // position.
    d.Do([this] { CloseProgram(d.P(), Close::Forced); });
    ASSERT_TRUE(d.RunUntil([this] { return d.Ended(); }, 5));
    EXPECT_EQ(Stored().lat, 59'025'000);
}

TEST_F(MainSwitch, NoEndDuringASearchLosesTheKeptRouteOrTheTrack) {
    PressMob();
    CutAfterAMinute();
    EXPECT_EQ(Bound(), "MOB_2026_06_15_1 1");

    // The name ending in 1 is taken by the first search, so this one must get its own file and
    // leave the earlier place alone.
    PressMob();
    d.Run(15);
    d.Do([this] { CloseProgram(d.P(), Close::Forced); });
    ASSERT_TRUE(d.RunUntil([this] { return d.Ended(); }, 5));
    Restart();
    EXPECT_EQ(Bound(), "MOB_2026_06_15_2 1");
    // Five points as written at the start: the one-point route of the search has not replaced it.
    EXPECT_EQ(store.Read("Hjem")->size(), 5);
    EXPECT_EQ(files::List("Routes", "MOB*").size(), 2);
    EXPECT_EQ(files::List("Tracks", "*.ntr").size(), 2);
}

TEST_F(MainSwitch, UnderTheNameBoxTheMenuIsDeafAndTheMobCornerAnswers) {
    d.Do([this] { menu::OpenMainMenu(d.P()); });
    d.Do([this] { routes::OfferToSaveRoute(d.P()); });
    d.Run(2);
    EXPECT_TRUE(common::IsPopupShown(d.P()));
    PressMob();
    EXPECT_TRUE(d.P().marks.mobActive);
    ASSERT_TRUE(d[ctl::FormInputBox::Window].Visible());
    // The box was opened for "Hjem", but the search has since made another route active. Saving
    // the active one under this name would leave a single point.
    d.Press(ctl::FormInputBox::OkButton);
    while (d.QuestionOpen()) d.Answer(true);
    EXPECT_EQ(store.Read("Hjem")->size(), 5) << "it holds the place of the fall";
}

TEST_F(MainSwitch, TrackingFromTheStartLogsTheWindOfTheInstruments) {
    // Heading north at 6 knots with 30 knots of apparent wind from starboard abeam, the true wind
    // comes from about 101.3 degrees. That is next to 101.25, where E meets ESE, so both are
    // accepted.
    GpsSays("5900.900", test::Sentence("IIHDG,0.0,,,,") + test::Sentence("IIVHW,,T,,M,6.0,N,,K") +
                            test::Sentence("IIMWV,090.0,R,30.0,N,A"));
    // Without this option off, the instruments would not be used. Both choices must survive the
    // cut, since it is the next start that begins the track.
    d[ctl::GpsOnlyOption].SetChecked(false);
    d[ctl::TrackAtStartOption].SetChecked();
    CutAfterAMinute();
    d.Run(15);
    ASSERT_GE(d.P().tracks.logEntryCount, 1);
    EXPECT_THAT(d.P().tracks.logRecords[1].WindDirection.toStdString(), testing::AnyOf("E", "ESE"));
}

}  // namespace
}  // namespace zarvo::shell
