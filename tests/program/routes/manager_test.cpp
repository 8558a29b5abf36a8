#include "platform/core/files.h"
#include "program/marks/marks.h"
#include "program/marks/store/mark_store.h"
#include "program/menu/menu.h"
#include "tests/program/routes/aboard.h"

namespace zarvo::routes {
namespace {

class Manager : public Aboard {
protected:
    Manager() {
        d.P().displayTimer.SetGate(false);
        EXPECT_TRUE(store.Write("Five", Northwards(5)) && store.Write("Three", Dogleg()));
        Activate("Active", Northwards(4), 3);
        d.Do([this] { menu::DoCommand(d.P(), menu::Command::FindRoutes); });
    }

    void Select(const QStringList& names) {
        Control& list = d[ctl::RouteList];
        d.ClickRow(ctl::RouteList, 0);
        for (int row = 0; row < list.Count(); ++row) list.SetSelected(row, names.contains(list.Item(row)));
    }

    void Confirm(ControlId button) {
        d.Click(button);
        d.Answer(true);
    }

    void TakeFirstToMerge() {
        Confirm(ctl::MergeRoutesButton);
        Select({"Five"});
        Confirm(ctl::MergeRoute1Button);
    }
    void Merge() {
        TakeFirstToMerge();
        Select({"Three"});
        Confirm(ctl::MergeRoute2Button);
    }
    void GoToSomewhere() {
        d.Do([this] { GoToPoint(d.P(), {700, 300}); });
    }
};

TEST_F(Manager, ActivatesARouteUnlessTheAutopilotSteers) {
    Select({"Three"});
    Route().autopilotOn = true;
    d.Click(ctl::ActivateRouteButton);
    EXPECT_THAT(Question(), StartsWith("You cannot load or create a new route"));
    d.Answer(true);

    Route().autopilotOn = false;
    Confirm(ctl::ActivateRouteButton);
    d.Answer(false);
    EXPECT_EQ(Route().routeName, "Three");
    EXPECT_EQ(Route().nextPoint, 1);
    EXPECT_FALSE(d[ctl::ManagerPanel].Visible());
}

TEST_F(Manager, SaysThatTheEndOfARoutesFileIsMissing) {
    for (const bool cutShort : {false, true}) {
        const QByteArray whole = d.base.Read("Routes/Five.rou");
        if (cutShort) d.base.Write("Routes/Five.rou", whole.chopped(kPointBytes + 1));
        Select({"Five"});
        d.Click(ctl::ActivateRouteButton);
        EXPECT_EQ(Asks("the last route points are missing"), cutShort) << Question();
        d.Answer(false);
    }
}

TEST_F(Manager, LoadsTheActiveRouteAnewWhereItsFileHasOtherPoints) {
    const auto activate = [this] {
        d.Do([this] { menu::DoCommand(d.P(), menu::Command::FindRoutes); });
        Select({"Active"});
        d.Click(ctl::ActivateRouteButton);
    };
    RoutePoints points = Northwards(4);
    std::ranges::reverse(points);
    ASSERT_TRUE(store.Write("Active", points));
    activate();
    EXPECT_THAT(Question(), StartsWith("This is the active route."));
    d.Answer(true);

    ASSERT_TRUE(store.Write("Active", Dogleg()));  // on another PC
    for (const bool yes : {false, true}) {
        activate();
        EXPECT_THAT(Question(), HasSubstr("holds other points"));
        d.Answer(yes);
        EXPECT_EQ(Route().PlaceOf(2), yes ? Dogleg()[1].Place() : Northwards(4)[1].Place());
    }
    d.Answer(false);

    d.base.Write("Routes/Active.rou", "");  // a synchroniser is still at work
    activate();
    EXPECT_THAT(Question(), StartsWith("Could not read"));
    d.Answer(true);
    EXPECT_EQ(Route().PlaceOf(2), Dogleg()[1].Place());
}

TEST_F(Manager, ASaveLeavesWhatAnotherPcHasSentMeanwhile) {
    Route().Move(2, At(1, 2));
    ASSERT_TRUE(store.Write("Active", Dogleg()));
    d.Do([this] { AskToSaveRoute(d.P()); });
    EXPECT_THAT(Caption(ctl::FormInputBox::InputPrompt), StartsWith("Somebody else has changed"));
    AcceptName();
    EXPECT_TRUE(store.Holds("Active", Dogleg()));
    EXPECT_EQ(store.Read("Active 2")->at(1).Place(), At(1, 2));
    Route().Move(2, At(1, 3));
    d.Do([this] { AskToSaveRoute(d.P()); });
    EXPECT_THAT(Caption(ctl::FormInputBox::InputPrompt),
                StartsWith("Enter a new name, if you don't want to overwrite"));
    AcceptName();
}

TEST_F(Manager, ASaveLeavesWhatAnotherPcHasSentAlsoAfterASearchAMergeOrANewName) {
    const auto openManager = [this] { d.Do([this] { menu::DoCommand(d.P(), menu::Command::FindRoutes); }); };
    const auto pressMob = [this] {
        d.Do([this] { d[ctl::MobButton].SendMouseDown(); });
        d.Answer(true);
        d.Run(2);
    };
    const std::pair<const char*, std::function<void()>> meanwhiles[] = {{"a merge that was cancelled",
                                                                         [&] {
                                                                             openManager();
                                                                             TakeFirstToMerge();
                                                                             d.Click(ctl::MergeRoutesCancelButton);
                                                                         }},
                                                                        {"a new name",
                                                                         [&] {
                                                                             openManager();
                                                                             Select({"Active"});
                                                                             d.Click(ctl::RenameRouteButton);
                                                                             d.Type("Wight");
                                                                             d.Key(key::kEnter);
                                                                         }},
                                                                        {"a search", [&] { pressMob(), pressMob(); }}};
    for (const auto& [name, happens] : meanwhiles) {
        SCOPED_TRACE(name);
        Activate("Active", Northwards(4), 3);
        happens();
        const QString file = Route().routeName;
        Route().Move(2, At(1, 2));
        ASSERT_TRUE(store.Write(file, Dogleg()));  // on another PC
        d.Do([this] { AskToSaveRoute(d.P()); });
        EXPECT_THAT(Caption(ctl::FormInputBox::InputPrompt), StartsWith("Somebody else has changed"));
        AcceptName();
        EXPECT_TRUE(store.Holds(file, Dogleg()));
    }
}

TEST_F(Manager, SteersForThePlaceOfAManOverboardWithoutAskingWhichPoint) {
    // The user may have named the point or the file.
    for (const auto& [file, point] : {std::pair("MOB_2026_06_15_1", "Johan"), {"Johan", kMobPointName}}) {
        const RoutePointRecord fall = PointAt(Dogleg().front().Place(), point);
        ASSERT_TRUE(store.Write(file, RoutePoints{fall}));
        d.Do([this] { menu::DoCommand(d.P(), menu::Command::FindRoutes); });
        Select({file});
        Confirm(ctl::ActivateRouteButton);
        EXPECT_EQ(Question(), "");
        EXPECT_EQ(Route().pointCount, 1);
        EXPECT_EQ(Route().NextPlace(), fall.Place());
        EXPECT_FALSE(d[ctl::ManagerPanel].Visible());
    }
}

TEST_F(Manager, RenamesARouteToAFreeNameOnly) {
    Select({"Active"});
    d.Click(ctl::RenameRouteButton);
    d.Type("five");
    d.Key(key::kEnter);
    EXPECT_THAT(Caption(ctl::FormInputBox::InputPrompt), StartsWith("This name is occupied"));
    d.Type("goto_route");
    d.Key(key::kEnter);
    EXPECT_THAT(Caption(ctl::FormInputBox::InputPrompt), StartsWith("Zarvo itself replaces"));
    d.Type("Wight");
    d.Key(key::kEnter);
    EXPECT_EQ(Route().routeName, "Wight");
    EXPECT_EQ(d[ctl::RouteList].Texts(), (QStringList{kDemoRoute, "Five", kAisDemoRoute, "Three", "Wight"}));

    Select({kDemoRoute});
    d.Click(ctl::RenameRouteButton);
    EXPECT_THAT(Question(), StartsWith("You must not rename"));
    d.Answer(true);

    d.Do([this] { AskToSaveRoute(d.P()); });
    d.Type("GoTo_route");
    d.Key(key::kEnter);
    EXPECT_THAT(Caption(ctl::FormInputBox::InputPrompt), StartsWith("Zarvo itself replaces"));
    EXPECT_FALSE(store.Has("GoTo_route"));
}

TEST_F(Manager, DeletesNeitherTheActiveNorADemoRoute) {
    Select({"Active", kDemoRoute, "Five"});
    Confirm(ctl::DeleteRoutesButton);
    EXPECT_THAT(Question(),
                testing::AllOf(HasSubstr("these 2 route files?"), HasSubstr(kDemoRoute + std::string("\r\nFive"))));
    d.Answer(true);
    EXPECT_THAT(Question(), StartsWith("One route file deleted.\r\nZarvo will not delete"));
    d.Answer(true);
    EXPECT_EQ(d[ctl::RouteList].Texts(), (QStringList{"Active", kDemoRoute, kAisDemoRoute, "Three"}));
}

TEST_F(Manager, DeletesOfTwoThatLookAlikeTheOneThatIsChosen) {
    ASSERT_TRUE(store.Write("Five ", Dogleg()));  // from another computer
    d.Click(ctl::AllRoutesButton);
    Select({"Five "});
    Confirm(ctl::DeleteRoutesButton);
    EXPECT_TRUE(store.Has("Five") && !store.Has("Five "));
}

TEST_F(Manager, KnowsTheActiveAndTheDemoRoutesInAnyLetterCase) {
    ASSERT_TRUE(store.Remove(kAisDemoRoute) && store.Write("seattle_aistest", Dogleg()) &&
                store.Write(".Ut", Dogleg()));
    d.Do([this] { SaveRouteAs(d.P(), "ACTIVE"); });
    d.Click(ctl::AllRoutesButton);
    Select({"Active", "seattle_aistest", ".Ut"});
    Confirm(ctl::DeleteRoutesButton);
    d.Answer(true);
    EXPECT_THAT(Question(), StartsWith("One route file deleted."));
    EXPECT_TRUE(store.Has("Active") && store.Has(kAisDemoRoute) && !store.Has(".Ut"));
}

TEST_F(Manager, CountsOnlyTheRoutesThatWereExported) {
    Select({"Five", "Three"});
    const files::FailingDisk full(QString("Five.gpx"));
    Confirm(ctl::RoutesToGpxButton);
    EXPECT_THAT(Question(), testing::AllOf(StartsWith("Could not save"), HasSubstr("Five.gpx")));
    d.Answer(true);
    EXPECT_THAT(Question(), StartsWith("One route was saved"));
    EXPECT_TRUE(files::Exists("GpxRoutes\\Three.gpx"));
}

TEST_F(Manager, AsksBeforeAnExportReplacesTheFileOfAnotherProgram) {
    const QByteArray friends = "<gpx creator='Another'><rte/></gpx>";
    d.base.Write("GpxRoutes/Five.gpx", friends);
    Select({"Five"});
    Confirm(ctl::RoutesToGpxButton);
    EXPECT_THAT(Question(), StartsWith("Replace the file 'Five.gpx'?"));
    d.Answer(false);
    EXPECT_EQ(Question(), "");
    EXPECT_EQ(d.base.Read("GpxRoutes/Five.gpx"), friends);

    files::Remove("GpxRoutes/Five.gpx");
    for (int time = 0; time < 2; ++time) {
        d.Do([this] { menu::DoCommand(d.P(), menu::Command::FindRoutes); });
        Select({"Five"});
        Confirm(ctl::RoutesToGpxButton);
        EXPECT_THAT(Question(), StartsWith("One route was saved"));
        d.Answer(true);
    }
}

TEST_F(Manager, EveryWayOutOfAMergeBringsTheEditedRouteBack) {
    Route().Move(2, At(1, 2));
    const std::function<void()> waysOut[] = {
        [this] { d.Click(ctl::MergeRoutesCancelButton); }, [this] { d.Click(ctl::CloseRouteManager); },
        [this] { GoToSomewhere(), d.Answer(false); }, [this] { d.Key(key::kEscape); }};
    for (const auto& leave : waysOut) {
        d.Do([this] { menu::DoCommand(d.P(), menu::Command::FindRoutes); });
        TakeFirstToMerge();
        EXPECT_EQ(Route().routeName, "Five");
        leave();
        EXPECT_EQ(Route().routeName, "Active");
        EXPECT_EQ(Route().PlaceOf(2), At(1, 2));
        EXPECT_EQ(Route().nextPoint, 3);
        EXPECT_TRUE(Route().needsSaving);
    }
    d.Do([this] { menu::DoCommand(d.P(), menu::Command::FindRoutes); });
    Merge();
    d.Answer(true);
    d.Do([this] { d.P().upstairs.CloseProgram(d.P(), shell::Close::Forced); });
    AcceptName();
    d.Answer(false);  // the merged route is not to be the active one
    AcceptName();
    EXPECT_TRUE(d.RunUntil([this] { return d.Ended(); }));
    EXPECT_EQ(store.Read("Active").value().at(1).Place(), At(1, 2));
}

TEST_F(Manager, EveryWayOutBaresTheFullWidthChart) {
    d.Click(ctl::ManagerExitButton);
    d.Do([this] { d.P().upstairs.ToggleSwitch(d.P(), common::Switch::FullChart); });
    const std::pair<menu::Command, ControlId> waysOut[] = {
        {menu::Command::FindRoutes, ctl::ManagerExitButton},
        {menu::Command::FindRoutes, ctl::CloseRouteManager},
        {menu::Command::FindTracks, ctl::CloseTrackManager},
        {menu::Command::FindWaypoints, ctl::CloseWaypointManager},
        {menu::Command::FindWaypoints, ctl::WaypointManagerExitButton}};
    for (const auto& [open, close] : waysOut) {
        d.Do([this, open = open] {
            d.P().pointer.MoveTo({d.P().common.screenWidth - 1, 300});
            menu::SlideInSidePanel(d.P());
            menu::DoCommand(d.P(), open);
        });
        ASSERT_TRUE(d[ctl::ManagerPanel].Visible());
        d.Click(close);
        EXPECT_FALSE(d[ctl::ManagerPanel].Visible());
        EXPECT_FALSE(d[ctl::DataBoxColumn].Visible()) << d[close].Name().toStdString();
        EXPECT_EQ(d[ctl::ChartPicture].Width(), d.P().common.screenWidth);
    }
}

TEST_F(Manager, AGoToOutlastsTheMergeThatItHasEnded) {
    TakeFirstToMerge();
    GoToSomewhere();
    for (const bool yes : {true, false}) d.Answer(yes);  // the autopilot is not to steer
    d.Click(ctl::CloseRouteManager);
    EXPECT_EQ(Route().routeName, "GoTo_route");
    EXPECT_EQ(Route().pointCount, 2);
}

TEST_F(Manager, EscAtTheNameOfAMergedRouteOpensNothing) {
    Merge();
    d.Answer(true);
    d.Click(ctl::ModeConfirmButton);
    ASSERT_TRUE(d[ctl::FormInputBox::Window].Visible());
    d.Key(key::kEscape);
    d.Run(1);
    EXPECT_EQ(Question(), "");
    EXPECT_EQ(Route().routeName, "MergedRoute 1");
}

TEST_F(Manager, MergesAndOffersTheResult) {
    Merge();
    EXPECT_THAT(Question(), HasSubstr("the line from 5 to 6 is safe."));
    d.Answer(true);
    EXPECT_EQ(d.base.Read("Routes/MergedRoute 1.rou").size(), 1480);
    EXPECT_TRUE(Route().routeMode);

    const auto leaveRouteMode = [this] {
        d.Click(ctl::ModeConfirmButton);
        while (d.QuestionOpen()) d.Answer(true);
        AcceptName();
    };
    leaveRouteMode();
    EXPECT_THAT(Question(), StartsWith("Do you want MergedRoute 1 to be the active route?"));
    d.Answer(false);
    EXPECT_EQ(Route().routeName, "Active");
    EXPECT_EQ(Route().nextPoint, 3);

    d.Do([this] { menu::DoCommand(d.P(), menu::Command::FindRoutes); });
    Merge();
    d.Answer(true);
    leaveRouteMode();
    d.Do([this] { d[ctl::MobButton].SendMouseDown(); });
    for (const bool yes : {true, false}) d.Answer(yes);
    EXPECT_TRUE(d.P().marks.mobActive);
    EXPECT_EQ(Route().routePoints[1].Name, kMobPointName) << "the search goes on";
}

TEST_F(Aboard, FoundMarksAreExportedToANewFileEachTime) {
    d.Do([this] {
        for (const char* name : {"Gone meanwhile", "Rock & Roll"}) {
            marks::MarkRecord mark;
            mark.Name = name;
            mark.Lon = d.P().navigation.boatLon;
            mark.Lat = d.P().navigation.boatLat;
            marks::StoreNewMark(d.P(), mark);
        }
        menu::DoCommand(d.P(), menu::Command::FindWaypoints);
    });
    Control& found = d[ctl::SearchResultList].SetSelected(0).SetSelected(1);
    ASSERT_EQ(found.Texts().mid(0, 2), (QStringList{"GONE MEANWHILE", "ROCK & ROLL"}));
    d.P().marks.Remove(marks::FindMarkByName(d.P(), "Gone meanwhile"));
    const auto beginExport = [this] {
        d.Click(ctl::MarksToGpxButton);
        d.Answer(true);
    };
    for (int time = 0; time < 2; ++time) {
        beginExport();
        d.Click(ctl::FormInputBox::OkButton);
        EXPECT_THAT(Question(), testing::AllOf(StartsWith("GPX file saved as"),
                                               HasSubstr(d.base.Path("GpxWaypoints").toStdString())));
        d.Answer(true);
    }
    for (const bool byKey : {false, true}) {
        beginExport();
        byKey ? d.Key(key::kEscape) : d.Click(ctl::FormInputBox::CancelButton);
        EXPECT_EQ(Question(), "");
    }
    EXPECT_EQ(files::List("GpxWaypoints"), (QStringList{"WpExport_1.GPX", "WpExport_2.GPX"}));
    const QByteArray document = d.base.Read("GpxWaypoints/WpExport_1.GPX");
    EXPECT_EQ(document.count("<wpt"), 1);
    EXPECT_TRUE(document.contains("Rock &amp; Roll"));
}

TEST_F(Aboard, ImportedMarksReplaceNothingAndSurviveARestart) {
    d.base.Write("GpxWaypoints/in.gpx",
                 "<gpx><wpt lat='1' lon='2'><name>..\\..\\x</name></wpt>"
                 "<wpt lat='3' lon='4'><name>..\\..\\X</name></wpt>"
                 "<wpt lat='5' lon='6'><name>Torn</name></wpt></gpx>");
    d.base.Write("WpMarks/TORN.MXX", "damaged");
    d.Do([this] { EXPECT_EQ(marks::ImportGpxWaypoints(d.P(), "in").value().added, 3); });
    d.Reboot();
    d.Start();
    EXPECT_EQ(d.base.Read("WpMarks/.._.._x.mxx").size(), 399);
    EXPECT_NE(marks::FindMarkByName(d.P(), ".._.._x"), 0);
    EXPECT_NE(marks::FindMarkByName(d.P(), ".._.._X_01"), 0);
    EXPECT_NE(marks::FindMarkByName(d.P(), "Torn_01"), 0);
}

}  // namespace
}  // namespace zarvo::routes
