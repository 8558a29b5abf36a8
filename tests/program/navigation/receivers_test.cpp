// Receivers and instruments that come late, fall silent, or send less than most do.
#include "program/ais/text_slots.h"
#include "program/instruments/boxes/column.h"
#include "program/instruments/boxes/quantities.h"
#include "program/menu/menu.h"
#include "program/model/navigation/own_ship.h"
#include "program/model/shell/codecs.h"
#include "program/settings/settings.h"
#include "program/tracks/tracks.h"
#include "tests/program/navigation/voyage.h"

namespace zarvo::test {
namespace {

const QByteArray kEastbound = Sentence("GPRMC,120000,A,5900.0000,N,01000.0000,E,9.0,90.0,010625,,");
const QByteArray kVoid = Sentence("GPRMC,120000,V,5900.0000,N,01000.0000,E,,,010625,,");
QByteArray Gga(double minutesNorth) {
    return Sentence("GPGGA,120000,59" + QByteArray::number(minutesNorth, 'f', 4).rightJustified(7, '0') +
                    ",N,01000.0000,E,1,08,1.0,0.0,M,0.0,M,,");
}
const QByteArray kGga = Gga(1);
const QByteArray kInstruments = Sentence("SDDPT,2.2,0.0") + Sentence("WIMWV,45.0,R,10.0,N,A") +
                                Sentence("HCHDG,101.0,,,,") + Sentence("VWVHW,,T,,M,4.5,N,,K");

class Receivers : public Voyage {
protected:
    /// On a card, with the GPS set up in an earlier run and the depth warning on at 5 metres.
    void StartAboard(const QByteArray& eachSecond) {
        d.base.Write("DataEN/Depth.rek", QByteArray::fromHex("000000000000a040ffff"));
        StartWithoutDepthSettings(eachSecond);
    }

    void StartWithoutDepthSettings(const QByteArray& eachSecond) {
        d.InsertSampleCard();
        d.base.Write(
            "DataEN/SistePos.pos",
            shell::EncodeLastPosition({.lon = 10'000'000, .lat = 59'000'000, .runCounter = 30, .gpsPort = kGpsPort}));
        d.serial[kGpsPort].repeated = eachSecond;
        d.Start();
        d.Run(2);
    }

    void Say(const QByteArray& eachSecond, double seconds) {
        d.serial[kGpsPort].repeated = eachSecond;
        d.Run(seconds);
    }

    QStringList InstrumentBoxes() {
        using namespace instruments;
        QStringList values;
        for (const Quantity quantity : {kDepth, kApparentWindSpeed, kHeading, kWaterSpeed})
            values << d.P().instruments.dataBoxTypes[quantity].value.trimmed();
        return values;
    }

    bool DepthWarned() { return d[ctl::DepthWarningPanel].Visible() || d[ctl::SmallDepthPanel].Visible(); }
    QString DrPanel() { return d[ctl::DrCourse].Caption().left(3) + " " + d[ctl::DrSpeed].Caption(); }
};

TEST_F(Receivers, InstrumentsCountFromTheirFirstValueUntilTenSecondsAfterTheirLast) {
    const QStringList missing{"No sounder", "No wind", "No compass", "No log"}, live{"2.2", "10.0", "101º", "4.5"};
    StartAboard(kEastbound + Sentence("VWVHW,,T,,M,4.5,N,,K"));
    EXPECT_FALSE(DepthWarned() || d[ctl::DepthSource].Enabled());
    Say(kEastbound + kInstruments, 3);
    EXPECT_EQ(InstrumentBoxes(), live);
    EXPECT_TRUE(DepthWarned() && d[ctl::DepthSource].Enabled() && d[ctl::HeadingSource].Enabled());
    EXPECT_EQ(d[ctl::WarningDepthText].Caption(), "5 m");

    Say(kEastbound, 8);
    EXPECT_EQ(InstrumentBoxes(), live);
    d.Run(4);
    EXPECT_EQ(InstrumentBoxes(), missing);
    EXPECT_FALSE(DepthWarned());
    Say(kEastbound + kInstruments, 3);
    EXPECT_TRUE(DepthWarned());
    Say("", 12);
    EXPECT_EQ(InstrumentBoxes(), missing);
}

TEST_F(Receivers, OnACardTheSimulatorMakesUpNothingButALog) {
    StartWithoutDepthSettings("");
    EXPECT_EQ(InstrumentBoxes(), QStringList({"No sounder", "No wind", "No compass", "10.0"}));
}

TEST_F(Receivers, TheSimulatorMakesUpTheWindThatIsAskedForAlsoWhereOneHasBeenHeard) {
    StartAboard(kEastbound + kInstruments);
    Say("", 40);
    d.MouseMove({400, 300});
    d.Click(ctl::StopDeadReckoningLabel);
    d.Answer(true);
    d.Do([&] { menu::DoCommand(d.P(), menu::Command::OpenSettings); });
    d.Do([&] { settings::ShowTab(d.P(), settings::Tab::Other); });
    for (const QString wind : {"10.0", "No wind"}) {
        d.Click(ctl::WindInstrumentOption);
        d.Run(2);
        EXPECT_EQ(InstrumentBoxes(), QStringList({"No sounder", wind, "No compass", "No log"}));
    }
}

TEST_F(Receivers, InstrumentsAreNotForgottenWhileAChartIsChosen) {
    d.InsertSampleCard();
    d.base.Write("DataEN/SistePos.pos",
                 shell::EncodeLastPosition({.runCounter = 30, .gpsPort = kGpsPort, .disclaimerOff = true}));
    d.serial[kGpsPort].repeated = kEastbound + kInstruments;
    d.Launch();
    d.Run(15);
    d.ClickRow(ctl::CardList, 0);
    d.Press(ctl::LoadChartButton);
    EXPECT_FALSE(d.RunUntil([this] { return d.QuestionOpen(); }, 5)) << d.Question().toStdString();
}

TEST_F(Receivers, TheDepthWarningOutlivesTheBottomForFiveMinutes) {
    StartAboard(kEastbound + Sentence("SDDPT,2.2,0.0"));
    for (const QByteArray& empty : {Sentence("SDDPT,,0.0"), Sentence("SDDBT,,f,,M,,F")}) {
        Say(kEastbound + Sentence("SDDPT,2.2,0.0"), 3);
        Say(kEastbound + empty, 280);
        EXPECT_TRUE(DepthWarned());
        EXPECT_EQ(d[ctl::DepthGraphValue].Caption(), "---");
        d.Run(30);
        EXPECT_FALSE(DepthWarned());
    }
}

TEST_F(Receivers, OnlyTheUserChangesTheChoicesOfInstruments) {
    constexpr ControlId kBoxes[] = {ctl::WindArrowOption, ctl::WindInstrumentOption, ctl::HeadingLineOption,
                                    ctl::DepthWarningOption};
    StartAboard(kEastbound + kInstruments);
    d.Do([&] { menu::DoCommand(d.P(), menu::Command::OpenSettings); });
    for (const auto& [tab, box] : {std::pair(settings::Tab::Graphics, ctl::WindArrowOption),
                                   {settings::Tab::Graphics, ctl::HeadingLineOption},
                                   {settings::Tab::Graphics, ctl::CourseLineOption},
                                   {settings::Tab::Other, ctl::WindInstrumentOption}}) {
        d.Do([&, tab = tab] { settings::ShowTab(d.P(), tab); });
        d.Click(box);
    }
    d.Key(key::kEscape);
    Say("", 110);  // the fix is lost, and a check fails
    EXPECT_FALSE(d[ctl::FormWind::ApparentNeedle].Visible());
    EXPECT_EQ(d[ctl::FormWind::ApparentSpeed].Caption(), "No wind");
    for (int run = 0; run < 2; ++run) {
        d.Do([&] { shell::CloseProgram(d.P(), shell::Close::Forced); });
        d.Reboot();
        d.Start();
    }
    ASSERT_TRUE(Nav().Simulates());
    for (const ControlId box : kBoxes) EXPECT_TRUE(d[box].Checked()) << box.index;

    d.serial[kGpsPort].repeated = kEastbound + kInstruments;
    d.Press(ctl::GpsCheckLabel);
    d.Answer(true);
    d.Run(6);
    EXPECT_TRUE(DepthWarned() && d[ctl::FormWind::ApparentNeedle].Shown());
    EXPECT_TRUE(d.P().instruments.showWindArrow && d.P().chart.showHeadingLine);
    EXPECT_FALSE(d.P().chart.showCourseLine || d[ctl::CourseLineOption].Checked());
}

TEST_F(Receivers, TheWindArrowIsLaidFromTheBowNotFromTheCourse) {
    StartAboard(kEastbound + kInstruments);
    d.Do([&] {
        d.P().instruments.showWindArrow = true;
        chart::CentreChart(d.P(), Nav().Boat());
    });
    const int bow = navigation::TrueHeading(Nav(), d.P().instruments.boatVariation.degrees);
    ASSERT_GT(bow - Nav().boatCog, 5);
    const QPoint onArrow = chart::BoatPixel(d.P()) + common::PolarOffset(bow + 45, 250);
    EXPECT_EQ(chart::ChartCanvas(d.P()).Pixel(onArrow) & 0xFFFFFF, 0x000080U);
}

TEST_F(Receivers, TheSimulatedCompassAndLogFollowTheBoat) {
    StartInSimulator();
    for (const bool steeredByHand : {false, true}) {
        if (steeredByHand) {
            d.Do([&] { d[ctl::MobButton].SendMouseDown(); });
            d.Answer(true);  // to a practice
            d.Click(ctl::DrCoursePlus);
        }
        d.Run(60);
        EXPECT_EQ(navigation::TrueHeading(Nav(), d.P().instruments.boatVariation.degrees), Nav().boatCog);
        EXPECT_EQ(Nav().waterSpeed, Nav().boatSog);
    }
}

TEST_F(Receivers, TheWindThatIsSetInTheSimulatorBlowsThereAlsoOnACardAndNowhereElse) {
    d.InsertSampleCard();
    StartInSimulator();
    d.Do([&] { menu::DoCommand(d.P(), menu::Command::OpenSettings); });
    d.Do([&] { settings::ShowTab(d.P(), settings::Tab::Simulator); });
    d.Click(ctl::SimWindInstrumentOption);
    d.Run(2);
    EXPECT_EQ(Caption(ctl::FormWind::ApparentSpeed), "20.0");
    d.Key(key::kEscape);
    d.Click(ctl::UseDeadReckoningLabel);
    if (d.QuestionOpen()) d.Answer(true);
    d.Run(2);
    ASSERT_TRUE(Nav().Reckons());
    EXPECT_EQ(Caption(ctl::FormWind::ApparentSpeed), "No wind");
}

TEST_F(Receivers, AStartInSarModeLeavesTheDepthWarningChosen) {
    d.base.Write("aus.lib", "x");
    const QByteArray stored = QByteArray::fromHex("000000000000a040ffff");
    d.base.Write("DataEN/Depth.rek", stored);
    d.Launch();
    d.Key('Y');
    d.Start();
    d.Run(61);
    ASSERT_TRUE(d.P().shell.searchAndRescueOn);
    EXPECT_FALSE(DepthWarned());
    EXPECT_EQ(d.base.Read("DataEN/Depth.rek"), stored);
}

TEST_F(Receivers, TheGpsSetupPutsTheWindowsAwayOnlyWhileItIsOpen) {
    StartInSimulator();
    d.Do([&] { menu::DoCommand(d.P(), menu::Command::OpenSettings); });
    d.Do([&] { settings::ShowTab(d.P(), settings::Tab::Other); });
    d.Click(ctl::WindInstrumentOption);
    const auto shown = [&] {
        for (const int x : {500, 501}) d.MouseMove({x, 300});
        return d[ctl::FormWind::Window].Visible() && d[ctl::WindInstrumentOption].Checked() &&
               d.P().chart.IsMagnifierOpen();
    };
    const std::function<void()> waysOut[] = {[&] { d.Click(ctl::PortFinderCancelButton); },
                                             [&] { d.Key(key::kEscape); },
                                             [&] {
                                                 d.Run(61);
                                                 d.Reboot();
                                                 d.Start();
                                             }};
    ASSERT_TRUE(shown());
    for (const auto& leave : waysOut) {
        d.Press(ctl::CheckGpsPortButton);
        ASSERT_FALSE(d[ctl::FormWind::Window].Visible() || d.P().chart.IsMagnifierOpen());
        leave();
        d.Run(1);
        EXPECT_TRUE(shown()) << &leave - waysOut;
    }
}

TEST_F(Receivers, ABoxLosesItsUnitTogetherWithItsValue) {
    StartAboard(kEastbound + kInstruments);
    instruments::QuantityIn(d.P().instruments, 2) = instruments::kDepth;
    d.Run(8);
    ASSERT_EQ(Caption(ctl::DataBoxUnits[2]), " m");
    d.serial[kGpsPort].repeated = kEastbound;
    ASSERT_TRUE(d.RunUntil([&] { return d[ctl::DataBoxValues[2]].Caption().contains("No sounder"); }, 12));
    EXPECT_EQ(Caption(ctl::DataBoxUnits[2]), "");
}

TEST_F(Receivers, DeadReckoningGoesOnAsTheLastFixDidUntilTheUserSaysOtherwise) {
    StartAboard(kEastbound + kInstruments);
    Say(kVoid, 30);
    ASSERT_TRUE(Nav().Reckons());
    EXPECT_EQ(DrPanel(), "090 9.0");
    d.Click(ctl::DrSpeedPlus);
    const QString set = DrPanel();
    const float speed = Nav().boatSog;
    d.Run(100);
    EXPECT_EQ(DrPanel(), set);
    EXPECT_EQ(Nav().boatSog, speed);
    EXPECT_GT(speed, 9.05);
    EXPECT_GT(Nav().boatLon, 10'007'000);
    d.Do([this] { menu::DoCommand(d.P(), menu::Command::WaypointMode); });
    d.Click(ctl::ModeConfirmButton);
    EXPECT_TRUE(d[ctl::DeadReckoningPanel].Visible()) << "it is back after a mode that had its place";
}

TEST_F(Receivers, ASpareOnAnotherPortTakesOver) {
    StartAboard(kEastbound + kInstruments);
    d.Do([this] { tracks::StartRecording(d.P()); });
    Say("", 110);
    d.serial[5].repeated = kGga;
    d[ctl::GpsPortNumber].SetText("5");
    d.Press(ctl::CheckGpsPortButton);
    d.Run(25);
    EXPECT_TRUE(Nav().InGpsMode());
    EXPECT_EQ(Nav().boatLat, 59'016'667);
    EXPECT_LT(Nav().boatSog, 0.1) << "it has told no speed";
    EXPECT_LT(d.P().tracks.totalDistance, 0.5) << "and she has not sailed the mile to where it is";
    EXPECT_TRUE(d.serial.keptNumbers.contains(5));
}

TEST_F(Receivers, ASpareWithOtherSentencesOnTheSamePortTakesOverAtOnce) {
    StartAboard(kEastbound + kInstruments);
    Say("", 25);
    ASSERT_TRUE(Nav().Reckons());
    Say(kGga, 3);
    EXPECT_TRUE(Nav().InGpsMode());
    EXPECT_EQ(Nav().boatLat, 59'016'667);
}

TEST_F(Receivers, AReceiverThatHangsOnItsLastFixIsLostUntilAClockRunsAgain) {
    StartAboard(kEastbound);
    int time = 120000;
    const auto next = [&] {
        return Sentence("GPRMC," + QByteArray::number(++time) + ",A,5900.0000,N,01000.0000,E,9.0,90.0,010625,,");
    };
    const auto run = [&](double seconds, const QByteArray& besides = {}) {
        d.eachSecond = [&] { d.serial[kGpsPort].repeated = next() + besides; };
        d.Run(seconds);
        d.eachSecond = nullptr;
    };
    run(15);
    const QByteArray hung = d.serial[kGpsPort].repeated;
    d.Run(4);
    EXPECT_EQ(Caption(ctl::GpsMessage), "GPS signal OK");
    d.Run(30);
    EXPECT_TRUE(Has(Message(), "No GPS signal."));
    d.Run(100);  // checks don't take it for a good one either
    EXPECT_TRUE(Nav().Reckons());
    run(25, hung);
    EXPECT_TRUE(Nav().InGpsMode()) << "another receiver on the same line";
    EXPECT_LT(Nav().fix.Age(d.Time().Now()), 2);
}

TEST_F(Receivers, AReceiverWhosePositionSentenceTellsNoTimeIsNoHungOne) {
    const QByteArray place = ",5900.0000,N,01000.0000,E,";
    int time = 120000;
    d.eachSecond = [&] {
        const QByteArray gga = "GPGGA," + QByteArray::number(++time) + place + "1,08,1.0,0.0,M,0.0,M,,";
        d.serial[kGpsPort].repeated = Sentence(gga) + Sentence("GPGLL" + place + ",A");
    };
    StartAboard({});
    EXPECT_FALSE(d.RunUntil([&] { return Nav().Reckons(); }, 60));
    d.eachSecond = nullptr;
}

TEST_F(Receivers, AReceiverThatIsUnpluggedWhenItsPortIsOpenedIsTakenAsSoonAsItComes) {
    constexpr int kAisPort = 4;
    d.serial.keptNumbers = {kGpsPort, kAisPort};
    d.base.Write("DataEN/Ais.rek", ais::WithTextSlots({QString::number(kAisPort), "500", "10", "1", "0", "0"}));
    StartAboard("");
    d.serial[kGpsPort].repeated = kEastbound + kInstruments;
    d.Press(ctl::GpsCheckLabel);
    d.Answer(true);
    d.Run(10);
    EXPECT_TRUE(Has(Message(), "Port number 4 is occupied or does not exist."));
    d.serial[kAisPort].repeated = "!AIVDM,1,1,,B,13njCt031t0DA=lN2:jKmad60l1p,0*12\r\n";
    d.Run(4);
    EXPECT_FALSE(d.P().ais.slotOfMmsi.empty());

    d.serial.Unplug(kGpsPort);
    d.Run(105);  // the fix is lost, and a check fails
    EXPECT_TRUE(Has(Message(), "COM port " + QString::number(kGpsPort) + " has no device. Plug it in"));
    Say(kEastbound, 4);
    EXPECT_TRUE(Nav().InGpsMode());
}

TEST_F(Receivers, AnAisReceiverThatWasSetUpOnTheGpsPortNeverTakesIt) {
    d.base.Write("DataEN/Ais.rek", ais::WithTextSlots({QString::number(kGpsPort), "500", "10", "1", "0", "0"}));
    StartAboard(kEastbound);
    for (const double phase : {0.3, 0.6, 0.9}) {
        d.serial.Unplug(kGpsPort);
        d.Run(phase);
        Say(kEastbound, 5);
        EXPECT_LT(Nav().fix.Age(d.Time().Now()), 2) << phase;
    }
}

TEST_F(Receivers, ALostGpsIsNotBlamedOnAPortThatHasOpenedSinceNorOnThatOfTheAisReceiver) {
    constexpr int kAisPort = 4;
    d.base.Write("DataEN/Ais.rek", ais::WithTextSlots({QString::number(kAisPort), "500", "10", "1", "0", "0"}));
    for (const int port : {kGpsPort, kAisPort}) d.serial[port].refusal = SerialError::InUse;
    d.eachSecond = [this, seconds = 0]() mutable {
        if (++seconds == 5) d.serial[kGpsPort].refusal = SerialError::None;
    };
    StartAboard(kEastbound);
    ASSERT_TRUE(Nav().InGpsMode());
    Say("", 110);  // the fix is lost, and a check fails
    EXPECT_TRUE(Has(Message(), "No GPS signal."));
    EXPECT_FALSE(Has(Message(), "is in use"));
}

TEST_F(Receivers, AFastReceiverThatTellsOnlyItsPlaceIsFoundAndGivesTheBoatACourse) {
    d.InsertSampleCard();
    StartInSimulator();
    d.serial[kGpsPort].baud = 115200;
    d.serial[kGpsPort].repeated = kGga;
    d.Press(ctl::CheckGpsPortButton);
    d[ctl::GpsBaud].SetText("115200");
    d.Click(ctl::FindGpsButton);
    ASSERT_TRUE(d.RunUntil([&] { return d.QuestionOpen(); }, 40));
    d.Answer(true);
    d.Run(5);
    d.Reboot();
    d.Start();
    d.Run(2);
    EXPECT_TRUE(Nav().InGpsMode());
    EXPECT_EQ(Nav().boatLat, 59'016'667);

    double north = 1;
    d.eachSecond = [&] { d.serial[kGpsPort].repeated = Gga(north += 20.0 / common::kSecondsPerHour); };
    d.Run(60);
    const QPoint ahead = chart::BoatPixel(d.P()) - QPoint(0, 12);
    EXPECT_EQ(chart::ChartCanvas(d.P()).Image().pixelColor(ahead), QColor(d.P().chart.boatColour));
    d.eachSecond = nullptr;
}

}  // namespace
}  // namespace zarvo::test
