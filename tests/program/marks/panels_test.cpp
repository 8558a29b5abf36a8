#include "platform/core/files.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/questions/message_panel.h"
#include "program/common/questions/questions.h"
#include "program/helm/helm.h"
#include "program/marks/marks.h"
#include "program/marks/store/mark_store.h"
#include "program/menu/menu.h"
#include "program/routes/routes.h"
#include "program/tracks/tracks.h"
#include "tests/driver/menus.h"
#include "tests/driver/program_test.h"

namespace zarvo::marks {
namespace {

using testing::ElementsAre;

struct Marks : test::ProgramTest {
    Marks() { d.Start(); }

    State& S() { return d.P().marks; }
    std::optional<MarkRecord> Stored(const QString& name) {
        return DecodeMark(d.base.Read("WpMarks/" + name + ".mxx"));
    }

    // A stored mark this many millionths of a degree north of the boat; it becomes the current one.
    void Add(const QString& name, Micro north = 2'000) {
        MarkRecord mark;
        mark.Lon = d.P().navigation.boatLon;
        mark.Lat = d.P().navigation.boatLat + north;
        mark.Name = name;
        ASSERT_TRUE(StoreNewMark(d.P(), mark));
        S().currentMark = S().Count();
    }
    void Edit(const QString& name) {
        S().currentMark = FindMarkByName(d.P(), name);
        d.Do([this] { OpenMarkPanel(d.P()); });
    }
    void Menu(menu::Command action) {
        d.Do([=, this] { menu::DoCommand(d.P(), action); });
    }
    void TypePosition(const QString& digits) {
        d.Click(ctl::ResetMainFormatButton);
        d.Type(digits);
        d[ctl::LonHemisphere].SetIndex(0);
        d.Click(ctl::TypedPositionOkButton);
    }
};

TEST_F(Marks, AnAlarmRadiusMayHaveADecimalComma) {
    Add("Rock");
    Edit("Rock");
    d[ctl::MarkRadiusUnit].SetIndex(NauticalMiles);
    d[ctl::MarkAlarmRadius].SetText("0,5");
    d.Click(ctl::MarkOkButton);
    EXPECT_EQ(Stored("Rock").value().AlarmRadius, 0.5);
}

TEST_F(Marks, WhoeverTypesAtOnceNamesTheNewWaypoint) {
    QPoint place(300, 300);
    for (const ControlId under : {ctl::MarkOkButton, ctl::MarkCancelButton}) {
        d.MouseMove(place += QPoint(100, 0));
        d.Key({.code = 'Q', .shift = true});
        d.MouseMove(d[under].ScreenPlace().center());  // by the hand that lets go of the mouse
        d.Key({.code = key::kDelete, .text = "\x7f"});
        d.Type("Quay by " + d[under].Name());
        d.Click(ctl::MarkOkButton);
        EXPECT_TRUE(Stored("Quay by " + d[under].Name()));
    }
}

TEST_F(Marks, ALargerAlarmZoneThanTheLargestIsSaid) {
    Add("Rock");
    for (const char* typed : {"1", "2"}) {
        Edit("Rock");
        d[ctl::MarkRadiusUnit].SetIndex(NauticalMiles);
        d[ctl::MarkAlarmRadius].SetText(typed);
        d.Click(ctl::MarkOkButton);
        EXPECT_EQ(Stored("Rock").value().AlarmRadius, 1);
        EXPECT_EQ(d[ctl::MessagePanel].Visible(), QString(typed) == "2");
    }
}

TEST_F(Marks, ARenamedTypeLeavesTheWaypointItsOwn) {
    Add("Rock");
    Edit("Rock");
    const QPoint icon = d[ctl::MarkIconFuel].ScreenPlace().center();
    d.MouseDown(icon);
    d.Run(1.5);
    d.MouseUp(icon);
    d.Type("Diesel");
    d.Key(key::kEnter);
    d.Click(ctl::MarkOkButton);
    EXPECT_EQ(MarkTypeName(d.P(), Fuel), "Diesel");
    EXPECT_EQ(Stored("Rock")->Type, GeneralMark);
}

TEST_F(Marks, ACommentTakesOnlyTheLettersThatItsFileHasRoomFor) {
    Add("Rock");
    Edit("Rock");
    d.Click(ctl::MarkComment1);
    d.Type(QString(20, u'ж'));
    const QString full(13, u'ж');
    EXPECT_EQ(d[ctl::MarkComment1].Text(), full);
    d[ctl::MarkComment1].Select(0);
    d.Type("я");
    EXPECT_EQ(d[ctl::MarkComment1].Text(), full) << "no other letter goes for it";
    d.Click(ctl::MarkOkButton);
    EXPECT_EQ(Stored("Rock")->Comments[0], full);
}

TEST_F(Marks, AMessageLeavesTheEditorReadable) {
    const auto covered = [this] {
        return d[ctl::MessagePanel].Visible() &&
               d[ctl::MessagePanel].ScreenPlace().intersects(d[ctl::MarkEditor].ScreenPlace());
    };
    Add("Rock");
    d.Do([this] { common::ShowMessage(d.P(), "Before"); });
    Edit("Rock");
    EXPECT_FALSE(covered());
    d[ctl::MessagePanel].Hide();
    d.Do([this] { common::ShowMessage(d.P(), "Meanwhile"); });
    EXPECT_FALSE(covered());
}

TEST_F(Marks, AChangeLeavesWhatAnotherPcHasCorrectedMeanwhile) {
    Add("Rock");
    MarkRecord corrected = S().markRecords.back();
    corrected.Lat += 40'000;
    corrected.AlarmRadius = 0.5;
    d.base.Write("WpMarks/Rock.mxx", EncodeMark(corrected));
    Edit("Rock");
    EXPECT_EQ(S().markRecords.back().Place(), corrected.Place()) << "the chart shows it there";
    d[ctl::MarkComment1].SetText("Dries at 1 m");
    d.Click(ctl::MarkOkButton);
    EXPECT_EQ(Stored("Rock")->Place(), corrected.Place());
    EXPECT_EQ(Stored("Rock")->AlarmRadius, 0.5);
    EXPECT_EQ(Stored("Rock")->Comments[0], "Dries at 1 m");

    d.base.Write("WpMarks/Rock.mxx", "");
    Edit("Rock");
    d.Click(ctl::MarkOkButton);
    EXPECT_EQ(Stored("Rock")->Place(), corrected.Place()) << "what is here counts when the file can't be read";
}

TEST_F(Marks, AMarkIsMovedFromWhereAnotherPcHasPutIt) {
    Add("Rock");
    Menu(menu::Command::WaypointMode);
    MarkRecord corrected = S().markRecords.back();
    corrected.AlarmRadius = 0.5;
    const QPoint from = chart::PositionToPixel(d.P(), corrected.Place());
    d.base.Write("WpMarks/Rock.mxx", EncodeMark(corrected));
    d.Drag(d.On(ctl::ChartPicture, from), d.On(ctl::ChartPicture, from + QPoint(60, 40)));
    d.Answer(true);
    EXPECT_NE(Stored("Rock")->Place(), corrected.Place());
    EXPECT_EQ(Stored("Rock")->AlarmRadius, 0.5);
}

TEST_F(Marks, TheCrewHearsThatTheBoatStillGoesToTheOldPlaceWhoeverMovedTheMark) {
    Add("Rock", 40'000);
    d.Do([this] { routes::GoToMark(d.P(), *S().CurrentMark()); });
    while (d.QuestionOpen()) d.Answer(d.Question().contains("navigate directly"));
    d.Do([this] { routes::SaveRouteAs(d.P(), "To the rock"); });
    MarkRecord corrected = S().markRecords.back();
    corrected.Lat += 20'000;
    d.base.Write("WpMarks/Rock.mxx", EncodeMark(corrected));  // on another PC
    Edit("Rock");
    EXPECT_EQ(S().markRecords.back().Place(), corrected.Place());
    EXPECT_TRUE(d[ctl::MessagePanel].Visible());
    EXPECT_THAT(Caption(ctl::MessageText), testing::HasSubstr("still goes to the old place"));
}

TEST_F(Marks, AGoToLeadsToWhereAnotherPcHasPutTheWaypoint) {
    Add("Entrance", 40'000);
    const auto goThere = [this](bool yes) {
        d.Do([this] { GoToCurrentMark(d.P()); });
        while (d.QuestionOpen()) d.Answer(yes && Asks("navigate directly"));
        S().currentMark = FindMarkByName(d.P(), "Entrance");
    };
    goThere(true);
    MarkRecord corrected = S().markRecords.back();
    corrected.Lat += 20'000;
    d.base.Write("WpMarks/Entrance.mxx", EncodeMark(corrected));
    for (const bool yes : {false, true}) {
        goThere(yes);
        EXPECT_EQ(d.P().routes.Points().back().Place() == corrected.Place(), yes);
        EXPECT_EQ(d[ctl::MessagePanel].Visible(), !yes) << Caption(ctl::MessageText);
    }
}

TEST_F(Marks, AnAlarmRadiusThatIsNoNumberIsRefused) {
    Add("Rock");
    Edit("Rock");
    for (const char* typed : {"abc", "1OO", "-50"}) {
        d[ctl::MarkAlarmRadius].SetText(typed);
        d.Click(ctl::MarkOkButton);
        ASSERT_TRUE(Asks("alarm radius")) << typed;
        d.Answer(true);
    }
    d[ctl::MarkAlarmRadius].SetText("");
    d.Click(ctl::MarkOkButton);
    EXPECT_FALSE(d[ctl::MarkEditor].Visible());
}

TEST_F(Marks, AnAlarmZoneChangesOnlyByANewRadius) {
    Add("Rock");
    const auto accept = [this](const char* typed, int unit) {
        Edit("Rock");
        if (typed) {
            d.Click(ctl::MarkAlarmRadius);
            d.Type(typed);
        }
        d[ctl::MarkRadiusUnit].SetIndex(unit);
        d.Click(ctl::MarkOkButton);
    };
    const auto metres = [this] { return Stored("Rock").value().AlarmRadius * common::kMetresPerNm; };
    accept("8", Meters);
    for (const int unit : {NauticalMiles, Feet, Meters}) {
        accept(nullptr, unit);
        EXPECT_NEAR(metres(), 8, 0.001) << "in another unit it is as long";
    }
    accept("100", Feet);
    EXPECT_NEAR(metres(), 30.48, 0.001);
    accept(" ", Feet);
    EXPECT_TRUE(Asks("alarm radius"));
    d.Answer(true);
    accept("0", Feet);
    EXPECT_EQ(metres(), 0);
}

TEST_F(Marks, AnEditorThatGivesWayAsksOnceAndSaysWhatIsNotSaved) {
    Add("Rock");
    const auto change = [this] {
        Edit("Rock");
        d[ctl::MarkComment1].SetText("Good crabs");
        for (int press = 0; press < 2; ++press) Menu(menu::Command::FindRoutes);
        EXPECT_TRUE(Asks("The changes are not saved.")) << Question();
    };
    for (const bool save : {false, true}) {
        change();
        d.Answer(save);
        d.Run(1);
        EXPECT_EQ(Question(), "");
        EXPECT_TRUE(d[ctl::ManagerPanel].Visible() && !d[ctl::MarkEditor].Visible());
        EXPECT_EQ(Stored("Rock").value().Comments[0] == "Good crabs", save);
    }
    Menu(menu::Command::WaypointMode);
    Edit("Rock");
    d[ctl::MarkComment1].SetText("Lobsters");
    d.Press(ctl::ModeConfirmButton);
    EXPECT_TRUE(Asks("The changes are not saved.")) << Question();
}

TEST_F(Marks, ASearchBegunWhileAnEditorAsksKeepsTheDataBoxesAndTheProgram) {
    const std::pair<QString, std::function<void()>> ways[] = {{"Crabs", [this] { Menu(menu::Command::FindRoutes); }},
                                                              {"Cod", [this] {
                                                                   d.Do([this] { d.P().ui.RequestClose(); });
                                                                   d.Answer(true);
                                                               }}};
    Add("Rock");
    for (const auto& [comment, leave] : ways) {
        Edit("Rock");
        d[ctl::MarkComment1].SetText(comment);
        leave();
        d.Do([this] { d[ctl::MobButton].SendMouseDown(); });
        for (int question = 0; question < 2; ++question) d.Answer(true);
        d.Run(2);
        ASSERT_FALSE(d.Ended());
        EXPECT_TRUE(S().mobActive && !d[ctl::ManagerPanel].Visible()) << Question();
        EXPECT_EQ(Stored("Rock").value().Comments[0], comment);
        d.Reboot();
        d.Start();
    }
}

TEST_F(Marks, ACancelledEditorLeavesTheNameOnTheChart) {
    Add("Rock");
    Edit("Rock");
    const MarkRecord before = *S().CurrentMark();
    d.Click(ctl::ShowThisMarkComments);
    EXPECT_TRUE(d[ctl::ShowThisMarkName].Checked()) << "the comments stand under it";
    d.Click(ctl::MarkCancelButton);
    EXPECT_EQ(S().markRecords[FindMarkByName(d.P(), "Rock")], before);
}

TEST_F(Marks, WhenNobodyCanCorrectItANewOneIsSavedAllTheSame) {
    const std::pair<ControlId, const char*> refused[] = {
        {ctl::MarkName, ""}, {ctl::MarkName, "a/b"}, {ctl::MarkName, "Rock"}, {ctl::MarkAlarmRadius, "1OO"}};
    Add("Rock");
    for (const auto& [box, typed] : refused) {
        Menu(menu::Command::WaypointMode);
        d.ClickAt(d.On(ctl::ChartPicture, {520, 250}));
        ASSERT_TRUE(d[ctl::MarkEditor].Visible());
        const QString name = d[ctl::MarkName].Text();
        d[ctl::MarkComment1].SetText("Good crabs");
        d[box].SetText(typed);
        d.Do([this] { d.P().upstairs.CloseProgram(d.P(), shell::Close::Unattended); });
        EXPECT_EQ(Stored(name).value_or(MarkRecord()).Comments[0], "Good crabs") << typed;
        d.Reboot();
        d.Start();
    }
}

TEST_F(Marks, DecimalDegreesTypedStraightThroughAreConvertedOrRefused) {
    Menu(menu::Command::NewWaypoint);
    d.Click(ctl::OtherFormatsButton);
    const std::pair<QString, QString> cases[] = {{"59,5", "5930"}, {"59.5", "5930"}, {"５９．５", "5930"},
                                                 {"٥٩٫٥", "5930"}, {"59.5x", ""},    {"5.5", ""}};
    for (const auto& [typed, converted] : cases) {
        for (const ControlId id : {ctl::ResetMainFormatButton, ctl::ResetDecimalButton, ctl::DecimalLatDegree1})
            d.Click(id);
        d.Type(typed);
        d.Click(ctl::ConvertDecimalButton);
        QString shown;
        for (const ControlId box : {ctl::LatDegree1, ctl::LatDegree2, ctl::LatMinute1, ctl::LatMinute2})
            shown += d[box].Text();
        EXPECT_EQ(shown, converted) << typed.toStdString();
        EXPECT_EQ(Asks("must contain numbers only"), converted.isEmpty());
        if (d.QuestionOpen()) d.Answer(true);
    }
}

TEST_F(Marks, ATypedNumberThatLacksADigitIsNoPosition) {
    struct Number {
        std::vector<ControlId> boxes;
        ControlId convert, next;
        const char* typed;
        bool valid;
    };
    const std::vector<ControlId> longitude{ctl::DecimalLonDegree1, ctl::DecimalLonDegree2, ctl::DecimalLonDegree3};
    const std::vector<ControlId> seconds{ctl::DmsLonSecond1, ctl::DmsLonSecond2};
    const std::vector<ControlId> latitude{ctl::DecimalLatDegree1, ctl::DecimalLatDegree2};
    const Number numbers[] = {{latitude, ctl::ConvertDecimalButton, ctl::DecimalLonFraction, "5 ", false},
                              {longitude, ctl::ConvertDecimalButton, ctl::DecimalLonFraction, "10 ", false},
                              {longitude, ctl::ConvertDecimalButton, ctl::DecimalLonFraction, " 10", true},
                              {seconds, ctl::ConvertDmsButton, ctl::DmsLonDegree3, "5 ", false},
                              {seconds, ctl::ConvertDmsButton, ctl::DmsLonDegree3, " 5", true}};
    Menu(menu::Command::NewWaypoint);
    d.Click(ctl::OtherFormatsButton);
    for (const Number& number : numbers) {
        for (const ControlId button : {ctl::ResetDecimalButton, ctl::ResetDmsButton}) d.Click(button);
        for (std::size_t i = 0; i < number.boxes.size(); ++i) {
            if (number.typed[i] == ' ') continue;
            d.Click(number.boxes[i]);
            d.Type(QChar(number.typed[i]));
        }
        d.Click(number.next);
        d.Type("5");
        d.Click(number.convert);
        EXPECT_EQ(Asks("This is not a valid position."), !number.valid) << number.typed;
        if (!number.valid) {
            d.Answer(true);
            EXPECT_EQ(d[number.boxes.back()].Text(), "");
        }
    }
}

TEST_F(Marks, HidingThoseThatWouldAlarmIsSaidAndTheNextPressShowsThem) {
    for (const float radius : {0.0F, 0.1F}) {
        S().markRecords[1].AlarmRadius = radius;
        for (int mark = 2; mark <= S().Count(); ++mark) S().markRecords[mark].AlarmRadius = 0;
        d.Key({.code = 'W', .shift = true});
        EXPECT_FALSE(S().showMarks);
        EXPECT_EQ(d[ctl::MessagePanel].Visible(), radius > 0);
        d.Key({.code = 'W', .shift = true});
        EXPECT_TRUE(S().showMarks && !d[ctl::MessagePanel].Visible());
    }
}

TEST_F(Marks, ShowAllTicksTheTypesAgain) {
    d.Press(ctl::HideMarksButton);
    marks::ShowMarkType(d.P(), marks::Marina, false);
    d.Press(ctl::ShowMarksButton);
    EXPECT_TRUE(S().showMarks && S().IsTypeShown(marks::Marina) && d[ctl::ShowMarina].Checked());
}

TEST_F(Marks, ATypeThatIsPressedAfterHideAllShowsAlone) {
    d.Press(ctl::HideMarksButton);
    EXPECT_FALSE(d[ctl::ShowMarina].Checked());
    d.Press(ctl::ShowMarina);
    EXPECT_TRUE(S().showMarks && S().IsTypeShown(marks::Marina) && d[ctl::ShowMarina].Checked());
    EXPECT_FALSE(S().IsTypeShown(marks::Fuel) || d[ctl::ShowFuel].Checked());
}

TEST_F(Marks, ASearchDrawsHiddenTypesOnlyUntilItIsClosedUnlessOneIsPicked) {
    Add("Rock");
    for (const bool picked : {false, true}) {
        ShowMarkType(d.P(), GeneralMark, false);
        Menu(menu::Command::FindWaypoints);
        EXPECT_TRUE(S().IsTypeShown(GeneralMark));
        if (picked) d.ClickRow(ctl::SearchResultList, 0);
        d.Click(ctl::WaypointManagerExitButton);
        EXPECT_EQ(S().IsTypeShown(GeneralMark), picked);
        const QPoint at = chart::PositionToPixel(d.P(), S().markRecords.back().Place());
        EXPECT_EQ(chart::FindHitBox(d.P(), chart::HitType::Mark, at).has_value(), picked) << "drawn anew";
    }
}

TEST_F(Marks, TheArrowsShowAHitAndLeaveItsTypeHidden) {
    Add("Rock");
    ShowMarkType(d.P(), GeneralMark, false);
    Menu(menu::Command::FindWaypoints);
    d.Do([this] { d[ctl::SearchResultList].SetSelected(0); });
    EXPECT_EQ(d.P().chart.chartRange, 0.5);
    d.Click(ctl::WaypointManagerExitButton);
    EXPECT_FALSE(S().IsTypeShown(GeneralMark));
}

TEST_F(Marks, AMarkIsSetNamedAndAfterARestartFoundAndSteeredTo) {
    Menu(menu::Command::WaypointMode);
    const int before = S().Count();
    d.ClickAt(d.On(ctl::ChartPicture, {500, 500}));
    d.ClickAt(d.On(ctl::ChartPicture, {300, 300}));
    d.Click(ctl::MarkName);
    d[ctl::MarkName].SelectAll();
    d.Type("Quiet Bay");
    d.Key(key::kEnter);
    d.Type("Good Crabs");
    d[ctl::MarkAlarmRadius].SetText("500");
    d.Click(ctl::MarkIconAnchorage);
    d.Click(ctl::MarkOkButton);
    EXPECT_EQ(S().Count(), before + 1);
    EXPECT_EQ(d.base.Read("WpMarks/Quiet Bay.mxx").mid(8, 4).toHex(), "9c3a8a3e");
    ASSERT_TRUE(Stored("Quiet Bay"));
    EXPECT_EQ(Stored("Quiet Bay")->Type, Anchorage);

    d.Reboot();
    d.Start();
    Menu(menu::Command::FindWaypoints);
    d.Click(ctl::AdvancedSearchButton);
    d[ctl::Keyword2].SetText("crabs");
    d.Click(ctl::SearchButton);
    EXPECT_TRUE(Asks("new keywords"));
    d.Answer(true);
    EXPECT_TRUE(d.base.Read("DataEN/keywords_en.txt").endsWith("\r\ncrabs\r\n"));
    EXPECT_THAT(d[ctl::SearchResultList].Texts(), ElementsAre("QUIET BAY"));
    d.ClickRow(ctl::SearchResultList, 0);
    d.Click(ctl::GoToMarkButton);
    EXPECT_TRUE(Asks("Quiet Bay"));
    d.Answer(true);
    EXPECT_EQ(d.P().routes.PlaceOf(2), Stored("Quiet Bay")->Place());
}

TEST_F(Marks, ATypedPositionIsExactAlsoWhileMarksAreHidden) {
    S().showMarks = false;
    Menu(menu::Command::NewWaypoint);
    TypePosition("8000000103200");
    EXPECT_TRUE(Asks("This is not a valid position."));
    d.Answer(true);
    TypePosition("5928750103200");
    d.Click(ctl::MarkOkButton);
    EXPECT_EQ(d.base.Read("WpMarks/New Waypoint 1.mxx").left(8).toHex(), "d5b9a0007f948b03");
    EXPECT_FALSE(common::IsPopupShown(d.P()));
}

TEST_F(Marks, CancelOfTheEmptyPositionPageDropsNoMark) {
    Add("A");
    const auto before = S().markRecords;
    Menu(menu::Command::NewWaypoint);
    d.Click(ctl::TypedPositionCancelButton);
    EXPECT_EQ(S().markRecords, before);
    EXPECT_FALSE(d[ctl::MarkEditor].Visible() || common::IsPopupShown(d.P()) || common::IsTyping(d.P()));
}

TEST_F(Marks, OkKeepsATypedPositionAndCancelKeepsNothing) {
    Add("A");
    const MarkRecord before = S().markRecords.back();
    for (const bool ok : {false, true}) {
        Edit("A");
        d[ctl::MarkComment2].SetText("sand");
        d.Click(ctl::MarkIconCircleRed);
        d.Click(ctl::EditPositionButton);
        TypePosition("5928750103200");
        d.Click(ok ? ctl::MarkOkButton : ctl::MarkCancelButton);
        EXPECT_EQ(S().markRecords.back() == before, !ok);
    }
    EXPECT_EQ(Stored("A")->Place(), (Position{10'533'333, 59'479'167}));
    EXPECT_EQ(Stored("A")->Comments[1], "sand");
}

TEST_F(Marks, OkTakesNoPositionForAnotherThatWaitsToBeConverted) {
    Add("A");
    const Micro lon = S().markRecords.back().Lon;
    Edit("A");
    d.Click(ctl::EditPositionButton);
    d.Do([this] { d[ctl::LonHemisphere].SetIndex(0); });
    d.Click(ctl::OtherFormatsButton);
    d.Click(ctl::DecimalLatDegree1);
    d.Type("5950");
    d.Click(ctl::TypedPositionOkButton);
    EXPECT_TRUE(Asks("Press Convert"));
    d.Answer(true);
    for (int press = 0; press < 2; ++press) d.Click(ctl::ConvertDecimalButton);
    d.Click(ctl::TypedPositionOkButton);
    d.Click(ctl::MarkOkButton);
    EXPECT_EQ(Stored("A")->Lat, 59'500'000);
    EXPECT_NEAR(Stored("A")->Lon, -lon, 100) << "it was not typed there";
}

TEST_F(Marks, APositionIsTypedOverTheOldOneAlsoWhereDigitsStay) {
    Add("A");
    for (const auto& [digits, place] : {std::pair{"5928750103200", Position{-10'533'333, 59'479'167}},
                                        std::pair{"6928000103230", Position{-10'538'333, 69'466'667}}}) {
        Edit("A");
        d.Click(ctl::EditPositionButton);
        d.Click(ctl::LatDegree1);
        d.Type(digits);
        d.Click(ctl::TypedPositionOkButton);
        d.Click(ctl::MarkOkButton);
        EXPECT_EQ(Stored("A")->Place(), place);
    }
}

TEST_F(Marks, EscapeDropsANewMark) {
    const int before = S().Count();
    d.Do([this] { NewMarkAt(d.P(), d.P().navigation.Boat()); });
    d.Do([this] { helm::EscapeAll(d.P()); });
    EXPECT_EQ(S().Count(), before);
    EXPECT_FALSE(d[ctl::MarkEditor].Visible());
}

TEST_F(Marks, TypedKeywordsOutlastTheManager) {
    Menu(menu::Command::FindWaypoints);
    d.Click(ctl::AdvancedSearchButton);
    d.Click(ctl::EditKeywordsButton);
    d.Click(ctl::KeywordText);
    d.Type("Ålesund");
    d.Key(key::kEnter);
    d.Click(ctl::CloseWaypointManager);
    Menu(menu::Command::FindWaypoints);
    d.Click(ctl::SaveKeywordsButton);
    EXPECT_THAT(d[ctl::Keyword1].Texts(), testing::Contains("Ålesund"));
    d.Click(ctl::AdvancedSearchButton);
    d.Click(ctl::EditKeywordsButton);
    d.Key(key::kEscape);
    Menu(menu::Command::FindWaypoints);
    EXPECT_FALSE(d[ctl::KeywordEditor].Visible());
}

TEST_F(Marks, ANameIsRefusedInWordsAndAFailedWriteIsTold) {
    Add("Buoy");
    Add("Pier");
    Edit("Pier");
    const std::pair<const char*, const char*> refusals[] = {
        {"BUOY", "This name is used by another waypoint"}, {"a?b*", "' * '"}, {"  ", "The name field is empty."}};
    for (const auto& [name, notice] : refusals) {
        d[ctl::MarkName].SetText(name);
        d.Click(ctl::MarkOkButton);
        EXPECT_TRUE(Asks(notice)) << name;
        d.Answer(true);
        EXPECT_TRUE(common::IsTyping(d.P()));
    }
    d[ctl::MarkName].SetText("Buoy");
    d.Click(ctl::MarkOkButton);
    d.Key(key::kEnter);
    const files::FailingDisk disk("WpMarks");
    d.Type("Quay");  // over the refused name
    d.Click(ctl::MarkOkButton);
    EXPECT_TRUE(Asks("Could not save") && Asks("Quay"));
    EXPECT_EQ(Stored("Pier")->Name, "Pier");
}

TEST_F(Marks, ARefusedNameIsCorrectedAlsoWhileALogEntryIsBeingTyped) {
    d.Do([this] { tracks::StartRecording(d.P()); });
    Add("Buoy");
    Edit("Buoy");
    d[ctl::MarkName].SetText("");
    d.Click(ctl::LogbookMenuTitle);
    d.Click(ctl::MakeLogEntryLabel);
    d.Type("Reefed");
    d.Click(ctl::MarkOkButton);
    ASSERT_TRUE(Asks("must type a name"));
    d.Answer(true);
    d.Type("Rock");
    EXPECT_EQ(d[ctl::MarkName].Text(), "Rock");
    EXPECT_EQ(d[ctl::ManualLogText].Text(), "Reefed");
}

TEST_F(Marks, WhatAFullDiskHasRefusedIsSavedOnceThereIsRoom) {
    Add("Pier");
    const auto type = [this](ControlId box, const char* text) {
        d.Click(box);
        d[box].SelectAll();
        d.Type(text);
        d.Click(ctl::MarkOkButton);
        EXPECT_TRUE(Asks("Could not save"));
        d.Answer(true);
    };
    for (const bool makesRoom : {false, true}) {
        {
            const files::FailingDisk full("WpMarks");
            Edit("Pier");
            type(ctl::MarkComment1, makesRoom ? "3 m" : "2 m");
            d.Do([this] { NewMarkAt(d.P(), d.P().navigation.Boat()); });
            type(ctl::MarkName, makesRoom ? "Reef" : "Rock");
            d.Run(61);
            Edit("Pier");
            EXPECT_EQ(d[ctl::MarkComment1].Text(), makesRoom ? "3 m" : "2 m") << "its file is older";
            d.Click(ctl::MarkCancelButton);
        }
        if (makesRoom)
            d.Do([this] { ReloadMarks(d.P()); });  // as after other marks have been deleted
        else
            d.Run(61);
        EXPECT_EQ(Stored("Pier")->Comments[0], makesRoom ? "3 m" : "2 m");
        EXPECT_TRUE(Stored(makesRoom ? "Reef" : "Rock"));
        EXPECT_NE(FindMarkByName(d.P(), makesRoom ? "Reef" : "Rock"), 0);
    }
}

TEST_F(Marks, WhatTheDiskRefusesOrCannotReadOutlivesTheDeletionOfAnotherWaypoint) {
    const auto remove = [this](const QString& name) {
        Menu(menu::Command::FindWaypoints);
        d.ClickRow(ctl::SearchResultList, int(d[ctl::SearchResultList].Texts().indexOf(name)));
        d.Click(ctl::DeleteMarksButton);
        d.Answer(true);
        EXPECT_TRUE(Asks("1 Waypoint files deleted.")) << name.toStdString();
        d.Answer(true);
    };
    const auto isHere = [this](const QString& name) { return FindMarkByName(d.P(), name) != 0; };
    for (const char* name : {"Buoy", "Pier", "Wreck"}) Add(name);
    {
        const files::FailingDisk full("WpMarks");
        Edit("Pier");
        d[ctl::MarkComment1].SetText("3 m");
        d.Click(ctl::MarkOkButton);
        d.Answer(true);
        d.Do([this] { NewMarkAt(d.P(), d.P().navigation.Boat()); });
        d[ctl::MarkName].SetText("Reef");
        d.Click(ctl::MarkOkButton);
        d.Answer(true);
        d.base.Write("WpMarks/Wreck.mxx", "");  // a synchroniser is still at work
        const int count = S().Count();
        remove("BUOY");
        EXPECT_EQ(S().Count(), count - 1);
        EXPECT_TRUE(!isHere("Buoy") && isHere("Wreck") && isHere("Reef"));
        EXPECT_EQ(S().markRecords[FindMarkByName(d.P(), "Pier")].Comments[0], "3 m");
    }
    remove("REEF");
    d.Run(61);
    EXPECT_FALSE(isHere("Reef") || Stored("Reef"));
    EXPECT_EQ(Stored("Pier").value().Comments[0], "3 m");
}

TEST_F(Marks, ARefusedWaypointIsNotTakenForOneOfItsNameThatAnotherPcHasSent) {
    const Position boat = d.P().navigation.Boat();
    MarkRecord others{.Lon = boat.lon, .Lat = boat.lat + 40'000};
    others.Name = "Reef";
    for (const bool wanted : {false, true}) {
        {
            const files::FailingDisk full("WpMarks");
            d.Do([&] { NewMarkAt(d.P(), boat); });
            d[ctl::MarkName].SetText("Reef");
            d.Click(ctl::MarkOkButton);
            d.Answer(true);
            d.base.Write("WpMarks/Reef.mxx", EncodeMark(others));
            d.Do([this] { ReloadMarks(d.P()); });
            ASSERT_EQ(S().markRecords.back().Place(), boat);
            if (!wanted) {
                d.Do([this] { DeleteMark(d.P(), S().Count()); });
                d.Answer(true);
            }
        }
        d.Run(61);
        EXPECT_EQ(Stored("Reef").value_or(MarkRecord()).Place(), others.Place());
        EXPECT_EQ(Stored("Reef 1").has_value(), wanted);
        d.Do([this] { DeleteMark(d.P(), FindMarkByName(d.P(), "Reef")); });
        d.Answer(true);
    }
}

TEST_F(Marks, AWaypointThatWasRefusedCanBeChangedWhileTheDiskGetsRoom) {
    {
        const files::FailingDisk full("WpMarks");
        d.Do([this] { NewMarkAt(d.P(), d.P().navigation.Boat()); });
        d[ctl::MarkName].SetText("Reef");
        d.Click(ctl::MarkOkButton);
        d.Answer(true);
        Edit("Reef");
    }
    d.Run(61);
    d[ctl::MarkComment1].SetText("2 m");
    d.Click(ctl::MarkOkButton);
    EXPECT_EQ(Question(), "");
    EXPECT_EQ(Stored("Reef").value().Comments[0], "2 m");
}

TEST_F(Marks, ALongPressRenamesATypeAndTheEditorKeepsTheKeys) {
    Add("A");
    Edit("A");
    const QPoint icon = d.On(ctl::MarkIconFuel, {10, 10});
    d.MouseDown(icon);
    d.Run(1.5);
    d.MouseUp(icon);
    d[ctl::FormInputBox::InputText].SetText("");
    d.Type("Diesel by the long quay");
    EXPECT_EQ(d[ctl::FormInputBox::InputText].Text(), "Diesel by the lo");
    d.Click(ctl::FormInputBox::OkButton);
    EXPECT_EQ(d[ctl::SearchFuel].Caption(), "Diesel by the lo");
    EXPECT_EQ(d[ctl::SearchCircleYellow].Caption(), "Circle Yellow");
    d.Click(ctl::MarkComment1);
    d.Type("mud");
    d.Click(ctl::MarkOkButton);
    EXPECT_EQ(Stored("A")->Comments[0], "mud");
}

TEST_F(Marks, TheInfoPanelTellsOnlyOfWhatIsUnderThePointer) {
    d.P().routes.infoPanelOn = true;
    Add("Pictured", 6'000);
    S().markRecords.back().Pictures[0] = "Demo_Picture_5.jpg";
    Add("Plain", 12'000);
    d.Do([this] { chart::RedrawInFull(d.P()); });
    const auto shownAt = [this](Position place) {
        d.MouseMove(d.On(ctl::ChartPicture, chart::PositionToPixel(d.P(), place)));
        d.Run(1);
        return std::pair(d[ctl::InfoName].Caption(), d[ctl::InfoPicture].Shown());
    };
    const routes::RoutePointRecord point = d.P().routes.routePoints[2];
    EXPECT_EQ(shownAt(Stored("Pictured")->Place()), std::pair(QString("Pictured"), true));
    EXPECT_EQ(shownAt(Stored("Plain")->Place()), std::pair(QString("Plain"), false));
    EXPECT_EQ(shownAt(point.Place()), std::pair(point.Name, false));
    d.P().routes.routePoints[2].Name.clear();
    EXPECT_EQ(shownAt(point.Place()), std::pair(QString(), false));
    EXPECT_LE(d[ctl::InfoPanel].Height(), d[ctl::InfoHeading].Height() + 2);
    d.MouseMove({900, 500});
    EXPECT_FALSE(d[ctl::InfoPanel].Visible());
}

TEST_F(Marks, TheInfoPanelHasRoomForTheNotesOfAMarkThatSharesARoutePointsName) {
    d.P().routes.infoPanelOn = true;
    routes::RoutePointRecord& point = d.P().routes.routePoints[2];
    point.Name = "Harbour";
    point.Comment.clear();
    Add("Harbour", 6'000);
    S().markRecords.back().Comments[0] = "Shoal in the entrance";
    d.Do([this] { chart::RedrawInFull(d.P()); });
    for (const Position place : {point.Place(), Stored("Harbour")->Place()}) {
        d.MouseMove(d.On(ctl::ChartPicture, chart::PositionToPixel(d.P(), place)));
        d.Run(1);
        ASSERT_EQ(d[ctl::InfoName].Caption(), "Harbour");
    }
    EXPECT_TRUE(d[ctl::InfoNotes].Shown());
    EXPECT_GE(d[ctl::InfoPanel].Height(), d[ctl::InfoNotes].Bottom());
}

TEST_F(Marks, TheEditorCanBeClosedInASmallerWindow) {
    Add("A");
    Edit("A");
    d.Do([this] { d.P().ui.SetState(WindowState::Normal); });
    d.Run(1);
    d.Click(ctl::MarkCancelButton);
    EXPECT_FALSE(d[ctl::MarkEditor].Visible());
}

TEST_F(Marks, PictureLinksCloseUpAndCancelBringsThemBack) {
    Add("A");
    Edit("A");
    d.Click(ctl::MarkPicturesButton);
    d.ClickRow(ctl::PictureFileList, 1);
    for (ControlId button : {ctl::AddPictureLink3, ctl::PictureLinksOkButton, ctl::MarkOkButton}) d.Click(button);
    EXPECT_THAT(Stored("A")->Pictures, ElementsAre("Demo_Picture_5.jpg", "", ""));
    Edit("A");
    for (ControlId button :
         {ctl::MarkPicturesButton, ctl::RemovePictureLink1, ctl::PictureLinksCancelButton, ctl::MarkOkButton})
        d.Click(button);
    EXPECT_THAT(Stored("A")->Pictures, ElementsAre("Demo_Picture_5.jpg", "", ""));
    Edit("A");
    d.Click(ctl::MarkPicturesButton);
    d.ClickRow(ctl::PictureFileList, 0);
    for (ControlId button : {ctl::AddPictureLink2, ctl::RemovePictureLink1}) d.Click(button);
    d.Do([this] { SettleMarkPanel(d.P()); });  // as by a click on another waypoint
    d.Answer(true);
    EXPECT_TRUE(Stored("A")->HasPicture());
}

TEST_F(Marks, TheViewersButtonsKeepToTheMarkWhosePicturesWereOpened) {
    Add("Other", 6'000);
    Add("Pictured", 3'000);
    S().markRecords.back().Pictures = {"Demo_Picture_3.jpg", "Demo_Picture_5.jpg", ""};
    const auto shownBy = [this](ControlId button) {
        d.Click(button);
        return d[ctl::ViewerPicture].Surface().Image().copy();
    };
    test::PressInMenu(d, menu::MenuState::MarkPopup, "Show pictures");
    const QImage second = shownBy(ctl::MarkPicture2Button);
    EXPECT_NE(shownBy(ctl::MarkPicture1Button), second);
    const Position other = Stored("Other")->Place();
    d.Do([&] { chart::CentreChart(d.P(), other); });
    d.MouseMove(d.On(ctl::ChartPicture, chart::PositionToPixel(d.P(), other)));
    ASSERT_EQ(S().CurrentMark()->Name, "Other");
    EXPECT_EQ(shownBy(ctl::MarkPicture2Button), second);
}

TEST_F(Marks, AfterEscapeAtTheNoticeOfTooManyHitsTheManagerStaysClosed) {
    Add("Rock");
    const MarkRecord rock = S().markRecords.back();
    for (int i = 0; i < 500; ++i) S().Append(rock);
    Menu(menu::Command::FindWaypoints);
    ASSERT_TRUE(Asks("more than 500 hits"));
    d.Key(key::kEscape);
    EXPECT_FALSE(d[ctl::ManagerPanel].Visible());
    EXPECT_TRUE(d[ctl::ToolStrip].Visible());
}

TEST_F(Marks, TheListActsOnTheSelectedEntrysOwnFile) {
    Add("A", 1'000);
    Add("B", 2'000);
    MarkRecord copy = *Stored("A");
    copy.Lat += 9'000;
    d.base.Write("WpMarks/Copy of A.mxx", EncodeMark(copy));
    ReloadMarks(d.P());
    Menu(menu::Command::FindWaypoints);
    Control& list = d[ctl::SearchResultList];
    ASSERT_THAT(list.Texts().mid(0, 3), ElementsAre("A", "B", "COPY OF A"));
    list.SetIndex(1);
    list.SetSelected(1, false).SetSelected(2);
    d.Click(ctl::GoToMarkButton);
    d.Answer(true);
    while (d.QuestionOpen()) d.Answer(false);
    EXPECT_EQ(d.P().routes.PlaceOf(2), copy.Place());

    list.SetSelected(1);
    d.Click(ctl::DeleteMarksButton);
    EXPECT_TRUE(Asks("these Waypoint files?\nB\r\nCOPY OF A\r\n"));
    d.Answer(false);
    const QPoint button = d[ctl::GoToMarkButton].ScreenPlace().center();
    for (int press = 0; press < 3; ++press) {  // of a finger, which the question doesn't hold
        d.MouseDown(button);
        d.MouseUp(button);
    }
    EXPECT_TRUE(Asks("only one Waypoint"));
    d.Answer(true);
    EXPECT_FALSE(d.QuestionOpen());
    list.SetSelected(1, false);
    d.Click(ctl::DeleteMarksButton);
    d.Answer(true);
    EXPECT_TRUE(Asks("1 Waypoint files deleted."));
    EXPECT_TRUE(Stored("A") && Stored("B") && !Stored("Copy of A"));
    d.Answer(true);

    files::Remove("WpMarks/B.mxx");
    d.Do([this] { ReloadMarks(d.P()); });
    d.ClickRow(ctl::SearchResultList, 1);
    d.Click(ctl::DeleteMarksButton);
    d.Answer(true);
    EXPECT_TRUE(Asks("0 Waypoint files deleted."));
}

TEST_F(Marks, ATypedRadiusIsSearchedWithEnter) {
    Add("Near", 1'000);
    Add("Far", 200'000);
    Menu(menu::Command::FindWaypoints);
    const Control& list = d[ctl::SearchResultList];
    ASSERT_THAT(list.Texts(), testing::IsSupersetOf({"NEAR", "FAR"}));
    d.Do([this] { d[ctl::SearchRadius].SetText("7").SetFocus(); });
    d.Key(key::kEnter);
    EXPECT_THAT(list.Texts(), testing::AllOf(testing::Contains("NEAR"), testing::Not(testing::Contains("FAR"))));
    EXPECT_EQ(d[ctl::SearchRadiusText].Caption(), "< 7 N.m. from boat position");
    d.Do([this] { d[ctl::SearchRadius].SetText("0.5").SetFocus(); });
    d.Key(key::kEnter);
    EXPECT_THAT(list.Texts(), testing::Contains("NEAR"));
    d[ctl::SearchRadius].SetText("3");
    d.Press(ctl::SearchButton);
    EXPECT_EQ(d[ctl::SearchRadiusText].Caption(), "< 3 N.m. from boat position");

    for (int i = 0; i < 500; ++i) S().Append(S().markRecords.back());
    d.Do([this] { d[ctl::SearchRadius].SetText("99").SetFocus(); });
    d.Key(key::kEnter);
    EXPECT_TRUE(Asks("more than 500 hits"));
    d.Run(1);
    d.Key(key::kEnter);
    EXPECT_EQ(Question(), "");
}

TEST_F(Marks, ASearchGoesByWhatItsPanelShows) {
    Add("Near", 1'000);
    Add("Far", 200'000);
    Menu(menu::Command::FindWaypoints);
    const Control& list = d[ctl::SearchResultList];
    d.Click(ctl::AdvancedSearchButton);
    d.Click(ctl::Keyword1);
    d.Type("near");
    d.Key(key::kEnter);
    d.Answer(false);
    d.Click(ctl::SortByName);
    EXPECT_EQ(Question(), "") << "it has been answered";
    EXPECT_THAT(list.Texts(), ElementsAre("NEAR"));
    d.Click(ctl::AdvancedSearchButton);
    EXPECT_THAT(list.Texts(), testing::Contains("FAR")) << "the keywords are out of sight";

    d.Do([this] { d[ctl::SearchRadius].SetIndex(0); });
    d.Click(ctl::SearchFromChart);
    EXPECT_THAT(list.Texts(), testing::Contains("NEAR"));
    d.Do([this] { chart::CentreChart(d.P(), Stored("Far")->Place()); });
    d.Click(ctl::SearchFromChart);
    EXPECT_THAT(list.Texts(), ElementsAre("FAR"));
}

TEST_F(Marks, NewKeywordsAreOfferedAgainWhenTheyCouldNotBeSaved) {
    Menu(menu::Command::FindWaypoints);
    d.Click(ctl::AdvancedSearchButton);
    d.Click(ctl::Keyword1);
    d.Type("krabbe");
    {
        const files::FailingDisk disk("keywords_en.txt");
        d.Click(ctl::SearchButton);
        for (int question = 0; question < 2; ++question) d.Answer(true);
    }
    d.Click(ctl::SearchButton);
    d.Answer(true);
    EXPECT_TRUE(d.base.Read("DataEN/keywords_en.txt").contains("krabbe"));
}

TEST_F(Marks, AChosenHitIsShownOnTheChart) {
    Add("Rock");
    S().showMarks = false;
    Menu(menu::Command::FindWaypoints);
    EXPECT_FALSE(S().showMarks);
    const auto click = [this] {
        d.ClickRow(ctl::SearchResultList, 0);
        return chart::ChartCanvas(d.P()).Image().copy();
    };
    const QImage shown = click();
    EXPECT_TRUE(S().showMarks);
    S().showMarks = false;
    d.Do([this] { chart::RedrawInFull(d.P()); });
    ASSERT_NE(chart::ChartCanvas(d.P()).Image(), shown);
    EXPECT_EQ(click(), shown) << "where the chart is already";
}

TEST_F(Marks, TheButtonThatClosedTheManagerIsSeenWhenItOpensAgain) {
    Menu(menu::Command::FindWaypoints);
    const QPoint face = d.On(ctl::WaypointManagerExitButton, {10, 10});
    const Colour before = d.Pixel(face);
    d.Click(ctl::WaypointManagerExitButton);
    ASSERT_NE(d.Pixel(d.On(ctl::WaypointManagerTitle, {5, 5})), d[ctl::WaypointManagerTitle].Back());
    Menu(menu::Command::FindWaypoints);
    EXPECT_EQ(d.Pixel(face), before);
}

TEST_F(Marks, ASavedSearchIsWrittenChosenAndDeleted) {
    Menu(menu::Command::FindWaypoints);
    for (ControlId id : {ctl::AdvancedSearchButton, ctl::SearchNoTypesButton, ctl::SearchFuel, ctl::SearchAnnotation,
                         ctl::SaveSearchButton}) {
        d.Click(id);
    }
    d.Answer(true);
    d.Type("Fuel near");
    d.Click(ctl::FormInputBox::OkButton);
    const QByteArray file = d.base.Read("DataEN/WpSearch.rek");
    ASSERT_EQ(file.size(), 184);
    EXPECT_EQ(file.mid(64, 24), "0000100100000000" + QByteArray::fromHex("e8030000ffffffff"));

    d.Do([this] { SaveSearchAs(d.P(), "Fuel near"); });
    EXPECT_TRUE(Asks("This search is already saved."));
    d.Answer(true);
    EXPECT_EQ(d.base.Read("DataEN/WpSearch.rek"), file);

    d.Click(ctl::SearchAllTypesButton);
    d.Click(ctl::DeleteSearchButton);
    EXPECT_EQ(Question(), "") << "none is chosen";
    const auto choose = [this] { d.Do([this] { d[ctl::SavedSearches].SetIndex(0); }); };
    choose();
    EXPECT_TRUE(d[ctl::SearchFuel].Checked() && !d[ctl::SearchMarina].Checked());
    d.Click(ctl::SearchFromBoat);
    EXPECT_EQ(d[ctl::SavedSearches].Text(), "Fuel near") << "from there already";
    d.Do([this] { d[ctl::SearchRadius].SetIndex(0); });
    d.Click(ctl::SaveSearchButton);
    EXPECT_TRUE(Asks("save this search")) << "it is another one now";
    d.Answer(false);
    choose();
    d.Click(ctl::DeleteSearchButton);
    d.Answer(true);
    EXPECT_FALSE(files::Exists("DataEN/WpSearch.rek"));

    d.Click(ctl::SavedSearches);
    d.Type("Crabs");
    d.Click(ctl::Keyword1);
    d.Type("crab");
    EXPECT_EQ(d[ctl::SavedSearches].Text(), "Crabs") << "the name for a new one";

    S().savedSearches.resize(100);
    d.Do([this] { SaveSearchAs(d.P(), "One too many"); });
    EXPECT_TRUE(Asks("The search was not saved. The list is full."));
    EXPECT_FALSE(files::Exists("DataEN/WpSearch.rek"));
}

}  // namespace
}  // namespace zarvo::marks
