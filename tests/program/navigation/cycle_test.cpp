// The navigation cycle in the whole program: the simulator, the chart that follows the boat, and the alarms.
#include <QDir>
#include <QFile>

#include "platform/core/files.h"
#include "program/marks/marks.h"
#include "program/marks/store/mark_store.h"
#include "program/menu/menu.h"
#include "program/routes/routes.h"
#include "program/settings/settings.h"
#include "program/tracks/tracks.h"
#include "tests/driver/menus.h"
#include "tests/program/navigation/voyage.h"

namespace zarvo::test {
namespace {

using Cycle = Voyage;

TEST_F(Cycle, TheSimulatorSailsTheRouteAndThenBack) {
    StartInSimulator();
    const Position start = Nav().Boat();
    std::vector<routes::RoutePointRecord> points(3);
    d.P().routes.Replace(points);
    const Position places[] = {
        {start.lon, start.lat + 1000}, {start.lon + 3000, start.lat + 1000}, {start.lon + 3000, start.lat + 3000}};
    for (int i = 0; i < 3; ++i) d.P().routes.Move(i + 1, places[i]);
    Nav().boatSog = 12;

    ASSERT_TRUE(
        d.RunUntil([&] { return Message().startsWith("You have reached or passed the last route point."); }, 200));
    EXPECT_LT(common::MilesBetween(Nav().Boat(), places[2]), 0.03);
    EXPECT_EQ(d.P().routes.PlaceOf(1), places[2]);
    EXPECT_EQ(d.P().routes.nextPoint, 1);
    ASSERT_TRUE(d.RunUntil([&] { return d.P().routes.nextPoint == 3; }, 100));
    d.Run(20);
    EXPECT_FALSE(d[ctl::MessagePanel].Visible()) << "a message goes after 30 seconds";
}

TEST_F(Cycle, ThePositionShownIsTheBoatsAlreadyDuringTheQuestionsOfTheStart) {
    d.Launch();
    ASSERT_TRUE(d.RunUntil([&] { return d.Question().contains("tutorial"); }));
    EXPECT_EQ(d[ctl::BoatLatitude].Caption(), "50º44.87' N");
}

TEST_F(Cycle, ACourseUpChartTurnsOnlyUnderWay) {
    StartWithGps();
    for (const auto& [knots, rotation] : {std::pair("0.98", 0), {"0.99", 90}}) {
        d.serial[kGpsPort].repeated =
            Sentence(QByteArray("GPRMC,120000,A,5900.0000,N,01000.0000,E,") + knots + ",90.0,010625,,");
        d.Run(12);  // it goes by the mean of ten seconds
        d.P().chart.courseUp = true;
        d.Run(2);
        EXPECT_EQ(d.P().chart.chartRotation, rotation) << knots;
    }
}

TEST_F(Cycle, DeadReckoningIsSteeredWithHeldButtons) {
    StartInSimulator();
    d.Click(ctl::UseDeadReckoningLabel);
    d.Answer(true);
    ASSERT_TRUE(Nav().Reckons());
    Nav().boatCog = 3;
    const QPoint minus = d[ctl::DrCourseMinus].ScreenPlace().center();
    d.MouseDown(minus, MouseButton::Right);
    d.Run(0.4);
    EXPECT_EQ(Nav().boatCog, 359);
    d.MouseUp(minus);
    d.Run(2);
    EXPECT_EQ(d[ctl::DrCourse].Caption(), "358º");
}

TEST_F(Cycle, AnIdleUserGetsThePointerParkedAndTheBoatBack) {
    StartWithGps();
    const auto boatInView = [&] { return chart::IsInPicture(d.P(), chart::BoatPixel(d.P())); };
    d.Do([&] {
        chart::CentreChart(d.P(), {20'000'000, 55'000'000});
        common::NoteActivity(d.P());
    });
    d.Run(59);
    EXPECT_FALSE(d.P().common.mouseParked);
    d.Run(3);
    EXPECT_TRUE(d.P().common.mouseParked);
    d.Run(100);
    d.Do([&] { d.P().pointer.MoveTo({600, 400}); });  // as for a question that comes by itself
    d.MouseMove({600, 400});
    d.Run(136);
    EXPECT_FALSE(boatInView());
    d.Run(10);
    EXPECT_TRUE(boatInView());
}

TEST_F(Cycle, OnlyAHandThatMovesOrPressesKeepsTheIdleViewAway) {
    const std::tuple<const char*, void (*)(Driver&, QPoint, int), bool> hands[] = {
        {"moves", [](Driver& d, QPoint at, int second) { d.MouseMove(at + QPoint(0, second % 2)); }, true},
        {"presses",
         [](Driver& d, QPoint at, int) {
             d.MouseDown(at);
             d.MouseUp(at);
         },
         true},
        {"has gone, and things move on under the mouse", [](Driver& d, QPoint at, int) { d.MouseMove(at); }, false},
        {"rests on the screen",
         [](Driver& d, QPoint at, int second) {
             if (second == 0) d.MouseDown(at);
             d.MouseMove(at + QPoint(0, second % 2));
         },
         false},
    };
    StartWithGps();
    const QPoint onDataBoxes = d[ctl::DataBoxValues[5]].ScreenPlace().center();
    for (const auto& [hand, work, isThere] : hands) {
        d.MouseMove(d.On(ctl::ChartPicture, {300, 300}));
        for (int second = 0; second < 65; ++second) {
            work(d, onDataBoxes, second);
            d.Run(1);
        }
        EXPECT_EQ(d.P().common.mouseParked, !isThere) << "A hand " << hand;
        if (d.P().pointer.Held() != MouseButton::None) d.MouseUp(onDataBoxes);
    }
}

TEST_F(Cycle, AMissingCardIsAskedForOnceUntilItIsBack) {
    d.InsertSampleCard();
    StartInSimulator();
    const QString card = d.base.Path("SampleCard");
    const std::function<void()> answers[] = {[] {}, [this] { d.Answer(true); }, [this] { d.Key(key::kEscape); }};
    for (const auto& answer : answers) {
        ASSERT_TRUE(QFile::rename(card, card + ".away"));
        d.Run(60);
        EXPECT_TRUE(Has(d.Question(), "Please reconnect and click YES."));
        EXPECT_EQ(chart::ChartCanvas(d.P()).Pixel({300, 300}), colours::kBlack);
        const QString time = d[ctl::ClockLabel].Caption();
        d.Run(3);
        EXPECT_NE(d[ctl::ClockLabel].Caption(), time) << "the displays stand still";
        answer();
        d.Run(3);  // the desktop mounts it
        ASSERT_TRUE(QFile::rename(card + ".away", card));
        d.Run(3);
        EXPECT_FALSE(d.QuestionOpen() || d.Ended());
        EXPECT_NE(chart::ChartCanvas(d.P()).Pixel({300, 300}), colours::kBlack);
    }
}

TEST_F(Cycle, ACardThatWorksLooseIsTakenUpBesideANewEditionThatIsNotTakenForIt) {
    d.InsertSampleCard();
    StartInSimulator();
    const QString card = d.base.Path("SampleCard"), charts = "Next/Pelagrim/Charts/";
    for (const char* name : {"bergen.kl2", "goteborg.kl2"}) d.base.Write(charts + name, "new edition");
    d.base.Write("DataEN/cards.txt", "Next\nSampleCard\n");
    ASSERT_TRUE(QFile::rename(card, card + ".away"));
    d.Run(60);
    EXPECT_TRUE(Has(d.Question(), "Please reconnect and click YES."));
    ASSERT_TRUE(QFile::rename(card + ".away", card));
    d.Run(3);
    EXPECT_FALSE(d.QuestionOpen() || d.Ended());
    EXPECT_NE(chart::ChartCanvas(d.P()).Pixel({300, 300}), colours::kBlack);
}

TEST_F(Cycle, ANewEditionInTheCardsOwnSlotIsNotTakenForIt) {
    d.InsertSampleCard();
    StartInSimulator();
    const QString card = d.base.Path("SampleCard");
    const std::pair<const char*, std::function<void()>> answers[] = {{"yes", [this] { d.Answer(true); }},
                                                                     {"Esc", [this] { d.Key(key::kEscape); }}};
    for (const auto& [name, answer] : answers) {
        SCOPED_TRACE(name);
        ASSERT_TRUE(QFile::rename(card, card + ".away"));
        d.Run(5);
        for (const char* chart : {"bergen.kl2", "goteborg.kl2"})
            d.base.Write(QString("SampleCard/Pelagrim/Charts/") + chart, "new edition");
        d.Run(3);
        ASSERT_TRUE(d.QuestionOpen());
        answer();
        EXPECT_TRUE(d.RunUntil([this] { return Asks("Please reconnect and click YES."); }, 80));
        EXPECT_EQ(chart::ChartCanvas(d.P()).Pixel({300, 300}), colours::kBlack);
        QDir(card).removeRecursively();
        ASSERT_TRUE(QFile::rename(card + ".away", card));
        d.Run(15);
        EXPECT_FALSE(d.QuestionOpen());
    }
}

TEST_F(Cycle, OnlyANoEndsTheVoyageWhenTheCardWorksLoose) {
    d.InsertSampleCard();
    StartInSimulator();
    const QString file = d.base.Path("SampleCard/Pelagrim/Charts/bergen.kl2");
    ASSERT_TRUE(files::Rename(file, file + ".away"));
    d.Run(4);
    d.Key(key::kBackspace);               // to find the boat
    d.Key({.code = 'N', .shift = true});  // to steer to the next route point
    ASSERT_TRUE(d.QuestionOpen());
    d.Key(key::kEscape);
    d.Run(50);
    EXPECT_FALSE(d.QuestionOpen() || d.Ended());
    EXPECT_EQ(chart::ChartCanvas(d.P()).Pixel({300, 300}), colours::kBlack);
    for (const bool yes : {true, false}) {
        ASSERT_TRUE(d.RunUntil([&] { return d.QuestionOpen(); }, 15));
        EXPECT_TRUE(Has(d.Question(), "Please reconnect"));
        d.Answer(yes);
    }
    EXPECT_TRUE(d.RunUntil([&] { return d.Ended(); }));
}

TEST(CycleOnANarrowScreen, TheSmallCursorPositionIsNeverEmpty) {
    Driver d({800, 574});
    d.Start();
    d.Run(3);
    EXPECT_TRUE(d[ctl::SmallCursorPosition].Visible());
    EXPECT_NE(d[ctl::SmallCursorLatitude].Caption(), "");
}

TEST_F(Cycle, AZoneSoundsUntilItIsSilencedAndAgainOnReturn) {
    StartWithGps();
    GpsSays("5900.5100");
    d.Run(2);
    marks::MarkRecord mark;
    mark.Lon = 10'000'000;
    mark.Lat = 59'000'000;
    mark.AlarmRadius = 0.5F;
    d.P().marks.Append(mark);  // without a name, which must not pass for the zone that was silenced
    for (int visit = 0; visit < 2; ++visit) {
        GpsSays("5900.5300");
        d.Run(3);
        EXPECT_FALSE(d[ctl::AlarmZonePanel].Visible());
        EXPECT_EQ(Heard(SoundName::Notify), 0);
        GpsSays("5900.4800");
        d.Run(5);
        EXPECT_GT(Heard(SoundName::Notify), 2);
        d.Click(ctl::AlarmSoundOffButton);
        d.Run(1);
        d.recorded.sounds.clear();
        d.Run(5);
        EXPECT_TRUE(d[ctl::AlarmZonePanel].Visible());
        EXPECT_EQ(Heard(SoundName::Notify), 0);
    }
}

TEST_F(Cycle, ASilencedZoneSoundsAgainOnceItsWaypointIsShownAfterLong) {
    StartWithGps();
    d.P().marks.Append({.Lon = 10'000'000, .Lat = 59'000'000, .AlarmRadius = 0.5F, .Name = "Rock"});
    d.Run(3);
    d.Click(ctl::AlarmSoundOffButton);
    d.Do([this] { marks::ShowMarks(d.P(), false); });
    d.Time().Advance(std::chrono::minutes(10));
    d.Run(1);
    d.recorded.sounds.clear();
    d.Do([this] { marks::ShowMarks(d.P(), true); });
    d.Run(5);
    EXPECT_GT(Heard(SoundName::Notify), 2);
}

TEST_F(Cycle, AZoneSoundsThoughNoTypeOfMarkIsDrawnAlsoAfterARestart) {
    StartWithGps();
    marks::MarkRecord rock{.Lon = 10'000'000, .Lat = 59'000'000, .AlarmRadius = 0.5F, .Name = "Rock"};
    ASSERT_TRUE(marks::StoreNewMark(d.P(), rock));
    for (Control* type : d.P().ui.Elements(ctl::ShownMarkTypes)) d.Do([type] { type->SetChecked(false); });
    d.Run(61);
    d.Reboot();
    StartWithGps();
    d.Run(2);
    EXPECT_FALSE(d.P().marks.IsTypeShown(rock.Type));
    EXPECT_TRUE(d[ctl::AlarmZonePanel].Visible());
}

TEST_F(Cycle, ABoatAtTheEdgeOfASilencedZoneSwingsInSilence) {
    StartWithGps();
    d.P().marks.Append({.Lon = 10'000'000, .Lat = 0, .Name = "Equator"});
    d.P().marks.Append({.Lon = 10'000'000, .Lat = 59'000'000, .AlarmRadius = 0.5F, .Name = "Rock"});
    const auto swing = [this](int secondsOutside) {
        d.recorded.sounds.clear();
        GpsSays("5900.5100");
        d.Run(secondsOutside);
        GpsSays("5900.4900");
        d.Run(5);
        return Heard(SoundName::Notify) > 0;
    };
    EXPECT_TRUE(swing(2));
    d.Click(ctl::AlarmSoundOffButton);
    d.Run(1);
    EXPECT_FALSE(swing(20) || swing(590));
    EXPECT_TRUE(swing(610));
}

TEST_F(Cycle, AZoneThatOverlapsASilencedOneSoundsAndSoDoesLeavingOneOfThem) {
    StartWithGps();
    d.P().marks.Append({.Lon = 10'000'000, .Lat = 59'000'000, .AlarmRadius = 1, .Name = "Shoals"});
    d.P().marks.Append({.Lon = 10'000'000, .Lat = 59'012'500, .AlarmRadius = 0.6F, .Name = "Rock"});
    d.Run(2);
    EXPECT_EQ(d.P().ui.At(d.P().pointer.Position()), &d[ctl::AlarmZoneText]) << "a click on its way silences nothing";
    d.MouseMove(d[ctl::AlarmZoneText].ScreenPlace().center());
    EXPECT_TRUE(Has(d[ctl::FormMouseHelp::HelpText].Text(), "Shoals"));
    d.Click(ctl::AlarmSoundOffButton);
    GpsSays("5900.4800");
    d.Run(2);
    EXPECT_TRUE(d[ctl::AlarmSoundOffButton].Visible());
    d.Click(ctl::AlarmSoundOffButton);
    GpsSays();
    d.Run(2);
    EXPECT_FALSE(d[ctl::AlarmSoundOffButton].Visible());
    GpsSays("5900.4800");
    d.Run(2);
    d.Click(ctl::AlarmSoundOffButton);
    GpsSays("5901.1000");
    d.Run(2);
    EXPECT_TRUE(d[ctl::AlarmSoundOffButton].Visible()) << "now she is in the other one alone";
}

TEST_F(Cycle, TheAnchorWatchSoundsWhenTheBoatDrags) {
    StartWithGps();
    d[ctl::AnchorSetupPanel].Show();
    d[ctl::AnchorRadius].SetValue(50);
    d.Click(ctl::AnchorUnitButton);
    EXPECT_EQ(d[ctl::AnchorRadiusText].Caption(), "164 ft");
    d.Click(ctl::AnchorStartButton);
    GpsSays("5900.0300", "0.2");
    d.Run(19);
    EXPECT_EQ(Heard(SoundName::Alarm), 0);
    d.Run(5);
    EXPECT_GT(Heard(SoundName::Alarm), 0);
    EXPECT_EQ(d[ctl::AnchorWatchState].Caption(), "ALARM!\nAnchor Watch");

    // Looking at the settings neither stops the watch nor moves the anchor.
    d.Click(ctl::AnchorSettingsButton);
    d.recorded.sounds.clear();
    d.Run(3);
    EXPECT_GT(Heard(SoundName::Alarm), 0);
    d.Click(ctl::AnchorStartButton);
    EXPECT_EQ(Nav().anchorLat, 59'000'000);
    GpsSays("5900.0000", "0.2");
    d.Run(2);
    EXPECT_EQ(d[ctl::AnchorWatchState].Caption(), "Anchor Watch Activated");
    GpsSays("5900.0300", "0.2");
    d.Run(25);
    d.Click(ctl::AnchorStopButton);
    d.Run(1);
    d.recorded.sounds.clear();
    d.Run(5);
    EXPECT_EQ(Heard(SoundName::Alarm), 0);
}

TEST_F(Cycle, ShallowWaterShowsTheDepthPanel) {
    StartWithGps(Sentence("SDDBT,16.4,f,5.0,M,2.7,F"));
    common::SetOption(d.P(), Nav().depthWarningOn, ctl::DepthWarningOption, true);
    Nav().warningDepth = 10;
    d.Run(3);
    EXPECT_TRUE(d[ctl::DepthWarningPanel].Visible());
    EXPECT_EQ(d[ctl::DepthGraphValue].Caption(), "5.0 m");
    EXPECT_EQ(d[ctl::DepthBar30].Top(), 75);
    Nav().warningDepth = 5;
    d.Run(1);
    EXPECT_EQ(d[ctl::DepthBar30].Top(), 150) << "on the red line";
    Nav().warningDepth = 10;
    d.Press(ctl::CloseDepthButton);
    d.Answer(true);
    d.Run(3);
    EXPECT_FALSE(d[ctl::DepthWarningPanel].Visible() || d[ctl::DepthWarningOption].Checked());
}

TEST_F(Cycle, TheOverboardDelayStaysWithinTheTrack) {
    StartInSimulator();
    d.P().marks.mobAlarmPoint = 30;
    for (int click = 0; click < 5; ++click) d.Do([&] { d[ctl::MobDelayPlus].SendMouseUp(); });
    EXPECT_EQ(d[ctl::MobDelayText].Caption(), "4 min.");
}

TEST_F(Cycle, AFigureThatStandsInTwoPlacesIsTheSameInBothEachSecond) {
    StartWithGps();
    Program& p = d.P();
    p.settings.distanceUnit = common::kNauticalMetres;
    p.routes.Replace(std::array{routes::PointAt({10'000'000, 58'900'000}), routes::PointAt({10'000'000, 59'100'000})});
    p.routes.SetNext(2);
    p.routes.selectedPoint = 2;
    common::SetOption(p, p.routes.xteWarningOn, ctl::CrossTrackOption, true);
    d[ctl::CursorPanelOption].SetChecked();
    int second = 0;
    d.eachSecond = [&] {
        ++second;  // ever faster, ever nearer to the point, and further off the leg
        const QByteArray tenths = QByteArray::number(second / 10.0, 'f', 1);
        d.serial[kGpsPort].repeated = Sentence("GPRMC,120000,A,590" + tenths + "00,N,01000." +
                                               QByteArray::number(200 + second) + ",E,1" + tenths + ",0.0,010625,,");
    };
    const auto box = [&](instruments::Quantity quantity) { return p.instruments.dataBoxTypes[quantity].value; };
    const auto eachSecond = [&](const std::function<void()>& compare) {
        for (int i = 0; i < 8; ++i) {
            d.Run(1);
            ASSERT_TRUE(d.RunUntil([&] { return !Nav().cycleDue; }, 1));
            compare();
        }
    };
    d.MouseMove(d.On(ctl::ChartPicture, {400, 300}));
    d.Run(3);
    eachSecond([&] {
        EXPECT_EQ(d[ctl::OffCourseText].Caption(), "XTE: \r\n" + box(instruments::kCrossTrackError) + " Meter");
        EXPECT_TRUE(Has(d[ctl::CursorBoatSpeed].Caption(), "Mean speed  10.")) << "that of the data box is another";
    });
    d.Do([&] { routes::ShowRouteTable(p, true, 6); });
    eachSecond([&] { EXPECT_EQ(d[ctl::RouteColumnDistance].Caption().trimmed(), box(instruments::kDistanceToPoint)); });
    test::PressInMenu(d, menu::MenuState::RoutePointPopup, "dist/time");
    eachSecond([&] { EXPECT_EQ(d[ctl::InfoPointDistance].Text(), box(instruments::kDistanceToPoint) + " N.m."); });
}

// Off Wellington it points 23 degrees east of north.
TEST(MagneticCompass, TellsOnTheChartAndOfTheWindWhatATrueOneDoes) {
    struct Seen {
        QImage boat;
        int courseAtRest = 0;
        std::string wind;
    };
    const auto seenWith = [](const QByteArray& compass) {
        constexpr int kGpsPort = 3;
        Driver d;
        const auto sail = [&](const QByteArray& motion) {
            d.serial[kGpsPort].repeated = Sentence("GPRMC,120000,A,4120.000,S,17450.000,E," + motion + ",010625,,") +
                                          Sentence(compass) + Sentence("IIVHW,,T,,M,0.0,N,,K") +
                                          Sentence("IIMWV,0,R,20.0,N,A") + Sentence("SDDPT,9.0,0.0,");
        };
        sail("6.0,90.0");
        d.StartOnGps(kGpsPort);
        d.P().chart.showHeadingLine = true;
        d.Do([&] { chart::FindBoat(d.P()); });
        d.Run(2);
        const QPoint boat = d.On(ctl::ChartPicture, chart::BoatPixel(d.P()));
        Seen seen{d.P().ui.Grab(QRect(boat, QSize()).marginsAdded({100, 100, 100, 100}))};
        sail("0.0,");
        d.Run(2);
        seen.courseAtRest = d.P().navigation.boatCog;
        seen.wind = d.P().instruments.dataBoxTypes[instruments::kBeaufort].value.toStdString();
        return seen;
    };
    const Seen magnetic = seenWith("IIHDG,0.0,,,,"), truly = seenWith("IIHDT,23.0,T");
    EXPECT_EQ(magnetic.boat, truly.boat);
    EXPECT_EQ(magnetic.courseAtRest, 23);
    EXPECT_EQ(magnetic.wind, "NNE - 5");
}

TEST(MagneticCompass, SaysWhatEveryOtherCourseSaysOnceTheUserHasChosenMagneticOnes) {
    constexpr int kGpsPort = 3;
    Driver d;
    Program& p = d.P();
    const auto box = [&](instruments::Quantity quantity) { return p.instruments.dataBoxTypes[quantity].value; };
    d.serial[kGpsPort].repeated =
        Sentence("GPRMC,120000,A,4120.000,S,17450.000,E,6.0,90.0,010625,,") + Sentence("IIHDG,67.0,,,,");
    d.StartOnGps(kGpsPort);
    d.Do([&] {
        settings::ShowTab(p, settings::Tab::Other);
        menu::DoCommand(p, menu::Command::OpenSettings);
    });
    d.Click(ctl::MagneticBearings);
    d.Answer(true);
    d.Click(ctl::CloseSettingsButton);
    d[ctl::CursorPanelOption].SetChecked();
    d.Do([&] { chart::FindBoat(p); });
    d.Run(2);
    EXPECT_EQ(box(instruments::kHeading), "67º");
    EXPECT_EQ(box(instruments::kGroundCourse), "67º");
    d.MouseMove(d.On(ctl::ChartPicture, chart::BoatPixel(p) + QPoint(150, 0)));
    EXPECT_EQ(d[ctl::CursorBearing].Caption(), "067º - 247º M");

    d.serial[kGpsPort].repeated.clear();
    ASSERT_TRUE(d.RunUntil([&] { return p.navigation.Reckons(); }));
    d.Run(1);
    EXPECT_EQ(d[ctl::DrCourse].Caption(), "067º");
    EXPECT_EQ(box(instruments::kGroundCourse), "67º");
    d.Do([&] { d[ctl::MobButton].SendMouseDown(); });
    d.Answer(true);
    d.Run(1);
    EXPECT_TRUE(d[ctl::MobDriftDirectionText].Caption().endsWith("º T"));
}

}  // namespace
}  // namespace zarvo::test
