#include "chartmaker/directory/directory.h"
#include "platform/core/files.h"
#include "program/helm/helm.h"
#include "program/help/help.h"
#include "program/menu/menu.h"
#include "program/mouse/mouse.h"
#include "program/mouse/objects.h"
#include "program/panels/panels.h"
#include "program/panels/pictures/zoomed_picture.h"
#include "tests/driver/menus.h"
#include "tests/program/chart/fixture.h"

namespace zarvo::test {
namespace {

namespace made = chartmaker;
namespace tide = ctl::FormTidal;
namespace offset = ctl::FormLocalTimeOffset;
namespace enquiry = ctl::FormPortEnquiry;
using testing::HasSubstr;

constexpr Position kTideStation{-1170000, 50755000};
constexpr Position kHiddenStation{-1140000, 50740000};
constexpr Position kCurrentStation{-1140000, 50755000};
constexpr Position kPort{-1170000, 50740000};
constexpr Position kSecondBerth{-1100000, 50720000};
constexpr Position kPhotos{-1156000, 50738000};

made::LonLat At(Position place) { return {ToDegrees(place.lon), ToDegrees(place.lat)}; }

// High water, and the strongest flood towards the east, at 03:00 and 15:00 UTC.
class Panels : public ChartFixture {
protected:
    void StartAt(QTime time, const QByteArray& offsetFile = "+\r\n0\r\n00\r\n") {
        if (!offsetFile.isEmpty()) d.base.Write("DataEN/offsetutc.txt", offsetFile);
        WriteTestChart();
        Start();
        d.Time().SetLocalTime({{2017, 6, 15}, time, QTimeZone::utc()});
        if (!P().chart.tidesOn) d.Do([this] { helm::ToggleSwitch(P(), common::Switch::TidesAndCurrents); });
        d.Time().SetLocalTime({{2017, 6, 15}, time, QTimeZone::utc()});
        d.Do([this] { panels::SetPredictionToNow(P()); });
        View(kDemoPlace, 1);
    }

    void WriteTestChart() {
        made::Directory places;
        const auto tideOf = [](double mean) {
            return made::EncodeStation(made::TideConstants{{mean, {{"S2", {1, 90}}}}});
        };
        places.Add("Pier", made::PlaceKind::TideStation, At(kTideStation)).station = tideOf(2);
        made::Place& hidden = places.Add("Reef", made::PlaceKind::TideStation, At(kHiddenStation));
        hidden.station = tideOf(5);
        hidden.level = 1;
        places.Add("Race_(North)", made::PlaceKind::CurrentStation, At(kCurrentStation)).station =
            made::EncodeStation(made::CurrentConstants{90, 270, {0, {{"S2", {2, 90}}}}});
        made::Place& port = places.Add(longName.toStdString(), made::PlaceKind::Port, At(kPort));
        port.services = {{"Fuel and repairs", "Diesel"}};
        port.details = {{"Address", std::string(200, 'a')}};
        places.Add("Fuel", made::PlaceKind::Port, {-1.18, 50.73}).parent = longName.toStdString();
        places.Add("Zed", made::PlaceKind::Port, {-1.09, 50.72});
        places.Add("Fuel", made::PlaceKind::Port, At(kSecondBerth)).parent = "Zed";

        made::Chart chart("Test", {{-1.3, 50.65}, {-1.0, 50.85}});
        chart.AddDepthArea(10, 20, made::Rectangle({{-1.3, 50.65}, {-1.0, 50.85}}));
        chart.directory = made::EncodeDirectory(places);
        made::WriteChart(chart, d.base.Path("DataEN/5G166T32.kl2").toStdString());
    }

    void AskAbout(Position place) {
        P().mouse.pressPoint = PixelOf(place);
        d.Do([this] { mouse::ShowInfoAtPressPoint(P()); });
    }
    // The frames from the top.
    QString Turns() {
        std::map<int, QString> byTop;
        for (Control* frame : P().ui.Elements(tide::TurnFrames)) {
            for (const Control* label : frame->Children()) {
                if (label->Caption().contains(':') || label->Caption().endsWith(" m"))
                    byTop[frame->Top()] += label->Caption() + " ";
            }
        }
        QString all;
        for (const auto& frame : byTop) all += frame.second;
        return all.trimmed();
    }

    const QString longName = "Harbour " + QString(71, 'x');
};

TEST_F(Panels, TheTideWindowListsTheDayAndRefreshesWithTheTimerRunning) {
    StartAt({0, 0});
    AskAbout(kTideStation);
    const Control& list = d[tide::HeightList];
    EXPECT_EQ(d[tide::StationLine].Caption(), "Pier 15/06/2017 UTC");
    EXPECT_EQ(list.Count(), 48);
    EXPECT_EQ(list.Item(0), "00:00\t2.0 m");
    EXPECT_EQ(list.Item(6), "03:00\t3.0 m");
    EXPECT_EQ(Turns(), "03:00 3.0 m 09:00 1.0 m 15:00 3.0 m 21:00 1.0 m");

    d.Click(tide::HourForward);
    d.Click(tide::RefreshButton);
    EXPECT_EQ(list.Item(0), "01:00\t2.5 m");
    EXPECT_EQ(list.Texts().mid(45, 3), (QStringList{"23:30\t1.7 m", "16/06", "00:00\t2.0 m"}));
    EXPECT_TRUE(P().displayTimer.Running());
    d.Click(tide::NowButton);
    EXPECT_EQ(list.Item(0), "00:00\t2.0 m");
    EXPECT_TRUE(P().displayTimer.Running());
}

TEST_F(Panels, InfoTellsOfThePlaceOnWhichItsMenuWasOpened) {
    StartAt({0, 0});
    d.ClickAt(Screen(PixelOf(kTideStation)), MouseButton::Right);
    View({kDemoPlace.lon + 5'000, kDemoPlace.lat}, 1);  // the chart goes on with the boat
    d.Click(ctl::FormIconMenu::Info);
    EXPECT_THAT(d[tide::StationLine].Caption().toStdString(), HasSubstr("Pier"));
}

TEST_F(Panels, AStationsWindowRefreshesItsOwnStationAndDateAtAnyRangeAndHasACloseBox) {
    namespace current = ctl::FormCurrent;
    const struct {
        Position place;
        ControlId window, nextDay, refresh, now, heading, list, close;
    } windows[] = {{kTideStation, tide::Window, tide::DayForward, tide::RefreshButton, tide::NowButton,
                    tide::StationLine, tide::HeightList, tide::CloseButton},
                   {kCurrentStation, current::Window, current::DayForward, current::RefreshButton, current::NowButton,
                    current::StationLine, current::CurrentList, current::CloseButton}};
    StartAt({0, 0});
    for (const auto& w : windows) {
        d.Time().SetLocalTime({{2017, 6, 15}, {0, 0}, QTimeZone::utc()});
        View(kDemoPlace, 1);
        AskAbout(w.place);
        const QString atThree = d[w.list].Item(w.list == tide::HeightList ? 6 : 30);
        View(kDemoPlace, 256);
        d.Click(w.nextDay);
        d.Click(w.refresh);
        EXPECT_THAT(d[w.heading].Caption().toStdString(), HasSubstr("16/06/2017"));
        d.Time().SetLocalTime({{2017, 6, 15}, {3, 0}, QTimeZone::utc()});
        d.Click(w.now);
        EXPECT_EQ(d[w.list].Item(0), atThree);

        d.Time().SetLocalTime({{2039, 6, 15}, {0, 0}, QTimeZone::utc()});
        d.Click(w.now);
        EXPECT_EQ(d[w.list].Count(), 0) << "beyond the last prediction";
        if (w.window == tide::Window) {
            EXPECT_EQ(Turns(), "");
        }
        d.Click(w.close);
        EXPECT_FALSE(d[w.window].Visible());
    }
}

TEST_F(Panels, InfoTellsOfABridgesHeightOnAChartWithoutADirectory) {
    made::Chart chart("Bare", {{-1.3, 50.65}, {-1.0, 50.85}});
    chart.AddLine(layer::Culture, cls::BRIDGE, {{-1.18, 50.74}, {-1.16, 50.74}}, {{"HORCLR", 30}, {"VERCLR", 12}});
    made::WriteChart(chart, d.base.Path("DataEN/5G166T32.kl2").toStdString());
    Start();
    View(kDemoPlace, 1);
    AskAbout(kPort);
    ASSERT_TRUE(d[ctl::FormServiceInfo::Window].Visible());
    EXPECT_THAT(d[ctl::FormServiceInfo::ObjectText].Text().simplified().toStdString(),
                HasSubstr("Vertical clearance : 12.0 Meters"));
}

TEST_F(Panels, HighWaterIsShownInLocalTimeAlsoAfterTheEngineHasForgottenTheOffset) {
    StartAt({0, 0});
    const struct {
        const char *file, *firstHigh, *zone;
    } cases[] = {{"-\n9\n30", "05:30", "UTC -9:30"},
                 {"-\n0\n30", "02:30", "UTC -0:30"},
                 {"+\n1\n00", "04:00", "UTC +1:00"},
                 {"+\n2\n00", "05:00", "UTC +2:00"},
                 {"+\n13\n00", "04:00", "UTC +13:00"}};
    for (const auto& [file, firstHigh, zone] : cases) {
        d.base.Write("DataEN/offsetutc.txt", file);
        panels::LoadLocalTimeOffset(P());
        Exports().klSetLocalTimeOffset(0);
        AskAbout(kTideStation);
        EXPECT_EQ(d[tide::FirstHighTime].Caption(), firstHigh) << file;
        EXPECT_EQ(d[tide::StationLine].Caption(), QString("Pier 15/06/2017 ") + zone);
        EXPECT_EQ(d[ctl::PredictionZone].Caption(), zone);
    }
}

TEST_F(Panels, AnOffsetThatIsNotTheClocksIsToldWithEachTideUntilItIs) {
    constexpr int kGpsPort = 3;
    bool gpsClockRuns = false;
    d.eachSecond = [&, began = d.Time().Now()] {
        const Seconds since = gpsClockRuns ? d.Time().Now() - began : Seconds();
        const QByteArray time = QTime(12, 0).addSecs(int(since.count())).toString("hhmmss").toLatin1();
        d.serial[kGpsPort].repeated = Sentence("GPRMC," + time + ",A,5044.869,N,00109.396,W,0.0,0.0,150626,,");
    };
    d.eachSecond();
    WriteTestChart();
    d.base.Write("SampleCard/Pelagrim/Charts/bergen.kl2", d.base.Read("DataEN/5G166T32.kl2"));
    d.StartOnGps(kGpsPort);
    d.Do([this] { helm::ToggleSwitch(P(), common::Switch::TidesAndCurrents); });
    View(kDemoPlace, 1);

    const auto isTold = [this](const std::function<void()>& use) {
        d.Run(30);
        d[ctl::MessagePanel].Hide();
        use();
        return d[ctl::MessagePanel].Visible() &&
               d[ctl::MessageText].Caption().startsWith("Tides and currents are computed for the wrong time.");
    };
    const auto openWindow = [this] { AskAbout(kTideStation); };
    const auto pressPanel = [this] {
        d.MouseMove(d.On(ctl::TidePredictionTitle, {10, 10}));
        d.Click(ctl::TideHoldLabel);
    };
    const struct {
        const char* offset;
        bool gpsClockRuns, told, toldAnHourLater;
    } cases[] = {{"+\n1\n00", false, false, false},  // some receivers always tell the same time
                 {"+\n0\n00", true, false, true},
                 {"-\n12\n00", true, true, true},
                 {"+\n1\n00", true, true, false}};
    for (const auto& [offset, clockRuns, told, toldAnHourLater] : cases) {
        gpsClockRuns = clockRuns;
        d.base.Write("DataEN/offsetutc.txt", offset);
        panels::LoadLocalTimeOffset(P());
        EXPECT_EQ(isTold(openWindow), told) << offset;
        d.Time().SetLocalTime(d.Time().LocalTime().addSecs(3600));
        EXPECT_EQ(isTold(pressPanel), toldAnHourLater) << offset;
        d.Time().SetLocalTime(d.Time().LocalTime().addSecs(-3600));
    }
}

TEST_F(Panels, TheTidesNoticeLeavesTimeToReadThatTheOffsetWasNotSaved) {
    StartAt({5, 0}, "");
    navigation::Fix& fix = P().navigation.fix;
    fix.time = "050000", fix.date = QDate(2017, 6, 15), fix.heardAt = d.Time().Now(), fix.clockRuns = true;
    const files::FailingDisk full("offsetutc");
    AskAbout(kTideStation);
    d[offset::Hours].SetText("9");
    d.Click(offset::SaveButton);
    EXPECT_THAT(d[ctl::MessageText].Caption().toStdString(), HasSubstr("could not be saved"));
    d.Run(31);
    AskAbout(kTideStation);
    EXPECT_THAT(d[ctl::MessageText].Caption().toStdString(), HasSubstr("computed for the wrong time"));
}

TEST_F(Panels, TheFirstListAlreadyHasTheOffsetThatWasJustEntered) {
    StartAt({5, 0}, "");
    AskAbout(kTideStation);
    ASSERT_TRUE(d[offset::Window].Visible());
    d[offset::Hours].SetText("2");
    d.Click(offset::SaveButton);
    EXPECT_EQ(d.base.Read("DataEN/offsetutc.txt"), "+\r\n2\r\n00\r\n");
    EXPECT_EQ(d[tide::HeightList].Item(0), "05:00\t3.0 m");
}

TEST_F(Panels, EscAfterAClickBesideTheOffsetWindowEndsItAndWhatHasAskedForIt) {
    StartAt({5, 0}, "");
    AskAbout(kTideStation);
    ASSERT_TRUE(d[offset::Window].Visible());
    d.ClickAt(Screen({100, 300}));
    d.Key(key::kEscape);
    d.Run(1);
    EXPECT_FALSE(d[offset::Window].Visible());
    EXPECT_FALSE(d[tide::Window].Visible());
}

TEST_F(Panels, NoStationsWindowOpensOverASearchThatHasClosedTheOffsetWindow) {
    StartAt({5, 0}, "");
    AskAbout(kTideStation);
    ASSERT_TRUE(d[offset::Window].Visible());
    d.Do([this] { d[ctl::MobButton].SendMouseDown(); });
    d.Answer(true);
    d.Run(1);
    EXPECT_TRUE(d[ctl::MobPanel].Visible());
    EXPECT_FALSE(d[offset::Window].Visible() || d[tide::Window].Visible());
}

TEST_F(Panels, TheBoatSailsOnWhileTheMissingOffsetIsAskedFor) {
    StartAt({5, 0}, "");
    d.MouseMove(d.On(ctl::TidePredictionTitle, {10, 10}));
    for (const bool byKey : {true, false}) {
        if (byKey) {
            d[ctl::PredictionHourForward].SetFocus();
            d.Key(key::kEnter);
        } else {
            d.MouseDown(d.On(ctl::TideHoldLabel, {5, 5}));
            d.MouseUp(d.On(ctl::TideHoldLabel, {5, 5}));
        }
        ASSERT_TRUE(d[offset::Window].Visible());
        EXPECT_TRUE(P().displayTimer.Running()) << byKey;
        d.Click(offset::CancelButton);
        EXPECT_TRUE(P().displayTimer.Running()) << byKey;
    }
}

TEST_F(Panels, TheChartMenuOpensTheOffsetWindowWithTheSavedOffset) {
    StartAt({0, 0}, "-\r\n0\r\n30\r\n");
    test::PressInMenu(d, menu::MenuState::Chart, "Tide and Current");
    ASSERT_TRUE(d[offset::Window].Visible());
    EXPECT_FALSE(d[offset::Window].Place().intersects(d[ctl::DataBoxColumn].Place()));
    EXPECT_EQ(d[offset::Sign].Text() + d[offset::Hours].Text() + ":" + d[offset::Minutes].Text(), "-0:30");
    d[offset::Hours].SetText("1");
    d.Click(offset::SaveButton);
    EXPECT_FALSE(d[offset::Window].Visible());
    AskAbout(kTideStation);
    EXPECT_EQ(d[tide::FirstHighTime].Caption(), "01:30");
}

TEST_F(Panels, TheCurrentWindowListsEverySampleThroughMidnight) {
    StartAt({22, 0});
    AskAbout(kCurrentStation);
    const Control& list = d[ctl::FormCurrent::CurrentList];
    EXPECT_EQ(d[ctl::FormCurrent::StationLine].Caption(), "Race  North\n15/06/2017 UTC");
    ASSERT_EQ(list.Count(), 241);
    EXPECT_EQ(list.Item(20), "16/06");
    EXPECT_EQ(list.Item(21).left(5), "00:00");
    EXPECT_EQ(list.Item(51), "03:00\t090º\t2.0 kt");
    EXPECT_EQ(list.Item(240).left(5), "21:54");
    P().settings.bearingsAreMagnetic = true;
    d.Click(ctl::FormCurrent::NowButton);
    EXPECT_EQ(list.Item(51), "03:00\t090º T\t2.0 kt");
}

TEST_F(Panels, SteppingTheTimeTurnsTheArrowWhileTheButtonIsHeld) {
    StartAt({3, 0});
    d.MouseMove(d.On(ctl::TidePredictionTitle, {10, 10}));
    const auto arrowTowards = [this](int x) {
        return chart::ChartCanvas(P()).Pixel(PixelOf(kCurrentStation) + QPoint(x, 0)) == colours::kDarkGreen;
    };
    d.Click(ctl::PredictionNow);
    EXPECT_TRUE(arrowTowards(60));
    for (int hour = 0; hour < 5; ++hour) d.Click(ctl::PredictionHourForward);
    d.MouseDown(d.On(ctl::PredictionHourForward, {5, 5}));
    d.Run(3);
    EXPECT_TRUE(arrowTowards(-60));
    EXPECT_FALSE(arrowTowards(60));
    d.Do([this] { P().ui.LoseGrab(); });
    EXPECT_TRUE(P().displayTimer.Running());
    d.ClickAt(d[ctl::TideHoldLabel].ScreenPlace().center());
    EXPECT_TRUE(P().displayTimer.Running());

    d.MouseDown(d.On(ctl::PredictionNow, {5, 5}), MouseButton::Middle);
    EXPECT_FALSE(arrowTowards(60)) << "that button is for nothing";
}

TEST_F(Panels, ThePredictionPanelGoesWithTheTimeUntilItIsStepped) {
    const auto predictsAt = [this](int hour) {
        d.Time().SetLocalTime({{2017, 6, 15}, {hour, 0}, QTimeZone::utc()});
        d.Do([this] { d[ctl::TideHoldLabel].SendMouseDown({.button = MouseButton::Left}); });
        return P().panels.predictionTime;
    };
    StartAt({3, 0});
    EXPECT_EQ(predictsAt(9), "090000");
    d.Do([this] { d[ctl::PredictionHourForward].SendMouseDown({.button = MouseButton::Left}); });
    EXPECT_EQ(predictsAt(12), "100000");
    d.Time().Advance(std::chrono::hours(5));
    EXPECT_EQ(predictsAt(17), "100000") << "somebody is planning";
    d.Time().Advance(std::chrono::hours(7));
    EXPECT_EQ(predictsAt(20), "200000");
}

TEST_F(Panels, EachGaugeShowsItsOwnStationAtThePanelsTimeAlsoWithoutAnIcon) {
    StartAt({3, 0});
    AskAbout(kTideStation);
    d.Click(tide::HourForward);
    std::vector<double> heights;
    Exports().klNextTideSample = [real = Exports().klNextTideSample, &heights](int first, char** kind, char** time,
                                                                               double* height) {
        const int result = real(first, kind, time, height);
        if (first) heights.push_back(std::round(*height * 10) / 10);
        return result;
    };
    d.Do([this] { d[ctl::TideHoldLabel].SendMouseDown({.button = MouseButton::Right}); });
    EXPECT_THAT(heights, testing::UnorderedElementsAre(3.0, 6.0));
    EXPECT_EQ(chart::ChartCanvas(P()).Pixel(PixelOf(kHiddenStation) + QPoint(-4, -30)), colours::kDarkRed);

    d.Do([this] { d[ctl::TideHoldLabel].SendMouseUp({}); });
    P().mouse.touchCountsAsRight = true;
    d.Do([this] { d[ctl::TideHoldLabel].SendMouseDown({.button = MouseButton::Left}); });
    EXPECT_EQ(heights.size(), 4) << "a finger, while RIGHT is in";
}

TEST_F(Panels, ThePortListGoesToTheChosenOfTwoBerthsWithOneName) {
    StartAt({12, 0});
    d.Do([this] { panels::ShowPortList(P()); });
    d.Do([this] { help::ShowMouseHelpWindow(P()); });
    d.MouseMove(d.On(ctl::FormPortList::PortTree, {20, 20}));
    EXPECT_EQ(P().ui.At(d[ctl::FormMouseHelp::Window].ScreenPlace().center()), &d[ctl::FormPortList::PortTree]);
    ASSERT_EQ(d[ctl::FormPortList::PortTree].Texts(), QStringList({longName, "Fuel", "Zed", "Fuel"}));
    EXPECT_EQ(d[ctl::FormPortList::PortCount].Caption().trimmed(), "4 ports within 25 N.m.");
    const auto isInMiddle = [this](Position place) {
        return (PixelOf(place) - chart::ChartCentre(P())).manhattanLength() <= 3;
    };
    d.ClickRow(ctl::FormPortList::PortTree, 3);
    EXPECT_TRUE(isInMiddle(kSecondBerth));

    d.Do([this] { panels::ShowPortList(P()); });
    d[ctl::FormPortList::PortTree].SetFocus();
    d.Key(key::kDown);
    EXPECT_TRUE(isInMiddle(kPort)) << "no row is marked before its port is shown";
}

TEST_F(Panels, ALongPressOnAPortShowsAllOfItsTextsUntilThePointerReturns) {
    StartAt({12, 0});
    const QPoint icon = Screen(PixelOf(kPort) + QPoint(10, -10));
    d.MouseDown(icon);
    d.Run(1.5);
    d.MouseUp(icon);
    EXPECT_EQ(d[enquiry::PortName].Caption(), longName);
    EXPECT_EQ(d[enquiry::ServiceTree].Texts(), QStringList({"Fuel and repairs", "Diesel"}));
    EXPECT_EQ(d[enquiry::ContactText].Text().trimmed(), "Address - " + QString(200, 'a'));
    d.MouseMove(Screen({995, 100}));  // the first move unloads the unseen icon menu
    d.MouseMove(Screen({1000, 100}));
    EXPECT_FALSE(d[enquiry::Window].Visible());
}

TEST_F(Panels, ALongPressOnAStationDoesNotMakeTheNextWindowCloseByItself) {
    StartAt({12, 0});
    const QPoint icon = Screen(PixelOf(kTideStation));
    d.MouseDown(icon);
    d.Run(1.5);
    d.MouseUp(icon);
    ASSERT_TRUE(d[tide::Window].Visible());
    P().mouse.pressPoint = PixelOf(kPort) + QPoint(10, -10);
    d.Do([this] { mouse::ShowInfoAtPressPoint(P()); });
    for (const int x : {995, 1000}) d.MouseMove(Screen({x, 100}));
    EXPECT_TRUE(d[enquiry::Window].Visible());
}

TEST_F(Panels, PagingThroughPhotosShowsEachAndAMissingOneDoesNotScroll) {
    StartAt({12, 0});
    int object = 0, scrolls = 0;
    QStringList drawn;
    Exports().klPickObjectsAt = [](int, int, int* count) { return *count = 3, 1; };
    Exports().klDescribeObject = [&object](int, Canvas*, char** text) {
        return std::snprintf(*text, KL_TEXT_SIZE, "Panoramic Photo\r\nfile name : %d.jpg\r\n", 4711 + object++) > 0;
    };
    Exports().klDrawPhoto = [&drawn](Canvas*, const char* name, auto...) {
        return (drawn << name).size() < 3 ? 1 : -1;
    };
    Count(Exports().klScrollPhoto, scrolls);
    AskAbout(kPhotos);
    d.Click(ctl::FormPanoPhoto::PadRight);
    for (int page = 0; page < 2; ++page) d.Press(ctl::FormServiceInfo::NextButton);
    d.Click(ctl::FormPanoPhoto::PadRight);
    EXPECT_EQ(drawn, QStringList({"4711", "4712", "4713"}));
    EXPECT_EQ(scrolls, 1);
    EXPECT_EQ(d[ctl::FormServiceInfo::ObjectCount].Caption(), "No : 3 of 3");
    EXPECT_FALSE(d[ctl::FormServiceInfo::NextButton].Enabled());
}

TEST_F(Panels, APhotoLeavesSpeedAndCourseReadableWhereTheChartIsWideEnough) {
    StartAt({12, 0});
    P().chart.hasPilotBookPages = true;
    Exports().klListPortPhotos = [](int) { return 1; };
    Exports().klGetPortPhotoName = [](int, char** name) { return std::snprintf(*name, KL_TEXT_SIZE, "2001") > 0; };
    Exports().klPickObjectsAt = [](int, int, int* count) { return *count = 1, 1; };
    Exports().klDescribeObject = [](int, Canvas*, char** text) {
        return std::snprintf(*text, KL_TEXT_SIZE, "Panoramic Photo\r\nfile name : 2001.jpg\r\n") > 0;
    };
    const auto edgeOfPhoto = [this] { return d[ctl::FormPanoPhoto::Window].Place().right(); };
    AskAbout(kPhotos);
    EXPECT_LT(edgeOfPhoto(), d[ctl::DataBoxColumn].Left()) << "of an object";
    EXPECT_FALSE(d[ctl::FormPanoPhoto::Window].ScreenPlace().intersects(d[ctl::FormServiceInfo::Window].ScreenPlace()));
    d.Key(key::kEscape);
    View({kPort.lon - 24000, kPort.lat}, 1);
    P().mouse.pressPoint = PixelOf(kPort) + QPoint(10, -10);
    d.Do([this] { mouse::ShowInfoAtPressPoint(P()); });
    d.Click(enquiry::ShowPhotoButton);
    EXPECT_LT(edgeOfPhoto(), d[ctl::DataBoxColumn].Left()) << "of a port";
}

class PictureViewer : public ChartFixture {
protected:
    void SetUp() override {
        Start();
        QImage white(1600, 1200, QImage::Format_RGB32);
        white.fill(Qt::white);
        white.save(d.base.Path("Pictures/A.JPG"), "jpg");
    }
};

TEST_F(PictureViewer, FitsThePictureAndZoomsAboutAClick) {
    Control& box = d[ctl::ViewerPicture].Resize(700, 700);
    d.Do([this] { panels::ShowPictureBrowser(P(), true, true); });
    EXPECT_EQ(d[ctl::PictureList].Item(0), "A");
    EXPECT_EQ(P().panels.viewerZoom, 0.4375F);
    d.ClickAt(d.On(ctl::ViewerPicture, {350, 262}));
    EXPECT_FLOAT_EQ(P().panels.viewerZoom, 0.6375F);
    EXPECT_EQ(box.Surface().Pixel({10, 87}), colours::kBlack);
    for (const QPoint white : {QPoint(0, 88), QPoint(699, 699)}) EXPECT_EQ(box.Surface().Pixel(white), colours::kWhite);
}

TEST_F(PictureViewer, TheArrowsShowWhatTheyMark) {
    d.Do([this] { panels::ShowPictureBrowser(P(), true, true); });
    const auto shown = [this] { return d[ctl::ViewerPicture].Surface().Image(); };
    const QImage first = shown();
    d[ctl::PictureListPanel].Show().Raise();
    d[ctl::PictureList].SetFocus();
    d.Key(key::kEnd);
    EXPECT_NE(shown(), first);
}

TEST_F(PictureViewer, NamesTheFolderThatHasNoPictures) {
    for (const QString& name : files::List("Pictures", "*.jpg")) ASSERT_TRUE(files::Remove("Pictures/" + name));
    d.Do([this] { panels::ShowPictureBrowser(P(), true, true); });
    EXPECT_EQ(Caption(ctl::MessageText), "You have no JPG pictures\nin the Pictures folder.");
}

TEST_F(PictureViewer, ShowsALargePhotoAndInPlaceOfADrawingNothing) {
    Control& box = d[ctl::ViewerPicture].Resize(700, 700);
    const auto middleAfter = [&](const char* file) {
        d.Do([&] { panels::LoadViewerPicture(P(), file); });
        return box.Surface().Pixel({350, 350});
    };
    QImage large(7500, 5000, QImage::Format_Grayscale8);
    large.fill(Qt::white);
    ASSERT_TRUE(large.save(d.base.Path("Pictures/Large.jpg"), "jpg"));
    d.base.Write("Pictures/Drawing.jpg",
                 "<svg xmlns='http://www.w3.org/2000/svg' width='9' height='9'><rect width='9' height='9'/></svg>");
    EXPECT_EQ(middleAfter("Pictures\\Large.jpg"), colours::kWhite);
    EXPECT_FLOAT_EQ(P().panels.viewerZoom, 700 / 7500.0F);
    for (const char* none : {"Pictures\\Drawing.jpg", "Pictures\\Gone.jpg"}) {
        EXPECT_NE(middleAfter(none), colours::kWhite) << none;
        EXPECT_FALSE(panels::ZoomedPicture().Load(none));
        EXPECT_EQ(middleAfter("Pictures\\A.JPG"), colours::kWhite);
    }
}

TEST_F(PictureViewer, APreviewNeverLeavesThePictureFolder) {
    Canvas box({256, 256}, colours::kRed);
    panels::ShowPreview(P(), box, "..\\Pictures\\A.JPG");
    EXPECT_EQ(box.Pixel({0, 0}), colours::kRed);
    panels::ShowPreview(P(), box, "a.jpg");
    EXPECT_EQ(box.Pixel({255, 191}), colours::kWhite);
    EXPECT_EQ(box.Pixel({255, 192}), colours::kBlack);
}

TEST_F(PictureViewer, APrintFillsItsPageInProportion) {
    for (const QSize size : {QSize(1000, 500), QSize(500, 1000)}) {
        panels::PrintPictureFitted(P(), QImage(size, QImage::Format_RGB32));
        const QSizeF page = P().printer.PageSize(
            P().waiter, size.width() > size.height() ? Orientation::Landscape : Orientation::Portrait);
        const QRectF place = d.recorded.prints.back().at(0).pictures.at(0).place;
        EXPECT_DOUBLE_EQ(std::max(place.width(), place.height()), std::max(page.width(), page.height()));
        EXPECT_NEAR(place.width() / place.height(), 1.0 * size.width() / size.height(), 1e-9);
    }
}

}  // namespace
}  // namespace zarvo::test
