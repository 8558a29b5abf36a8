// The crew sees where the boat is, and whether that is true.
#include "program/helm/helm.h"
#include "program/marks/marks.h"
#include "program/menu/menu.h"
#include "program/model/common/arithmetic.h"
#include "tests/driver/menus.h"
#include "tests/program/navigation/voyage.h"

namespace zarvo::test {
namespace {

class Whereabouts : public Voyage {
protected:
    static constexpr double kKnots = 20;

    /// Northwards from now on.
    void Sail() {
        d.eachSecond = [this] {
            minutes_ += kKnots / common::kSecondsPerHour;
            GpsSays("59" + QByteArray::number(minutes_, 'f', 4).rightJustified(7, '0'), QByteArray::number(kKnots));
        };
    }
    void ZoomTo(ControlId preset) {
        d.Do([&] { chart::ChoosePreset(d.P(), preset); });
        d.Do([&] { chart::FindBoat(d.P()); });
    }
    QPoint Boat() { return chart::BoatPixel(d.P()); }
    bool IsBoatInPicture() { return chart::IsInPicture(d.P(), Boat()); }
    /// Something is drawn there which a chart without land has nowhere else.
    bool IsSymbolAt(QPoint pixel) {
        const QImage round = chart::ChartCanvas(d.P()).Image().copy(QRect(pixel, QSize()).marginsAdded({8, 8, 8, 8}));
        const QRgb ground = round.pixel(0, 0);
        for (int y = 0; y < round.height(); ++y)
            for (int x = 0; x < round.width(); ++x)
                if (round.pixel(x, y) != ground) return true;
        return false;
    }
    /// The fix is lost, and the estimated position goes on.
    void LoseGps() {
        d.eachSecond = nullptr;
        d.serial[kGpsPort].repeated.clear();
        ASSERT_TRUE(d.RunUntil([this] { return Nav().Reckons(); }));
        d.Run(1);
    }
    bool IsAlarming(ControlId label) {
        return d[label].Shown() && d[label].Back() == colours::kRed && d[label].Fore() == colours::kWhite;
    }

private:
    double minutes_ = 0;
};

TEST_F(Whereabouts, ABoatWhoseGpsWasWildIsBackInThePictureWithHerPlace) {
    StartWithGps();
    ZoomTo(ctl::Scale1);
    for (const QByteArray wild : {"5800.0000,N,01000.0000,E", "8959.0000,N,01000.0000,E", "0000.0000,N,00000.0000,E"}) {
        for (const int seconds : {1, 5}) {
            d.serial[kGpsPort].repeated = Sentence("GPRMC,120000,A," + wild + ",5.0,0.0,010625,,");
            d.Run(seconds);
            GpsSays(seconds == 1 ? "5900.0000" : "5930.0000");
            d.Run(3);
            EXPECT_TRUE(IsBoatInPicture()) << wild.constData() << " for " << seconds << " s";
        }
    }
}

TEST_F(Whereabouts, ABoatThatSailsOutOfThePictureIsCentredAtOnceButNotIfTheUserHasMovedTheChart) {
    StartWithGps();
    Sail();
    ZoomTo(ctl::ScaleSixteenth);
    int away = 0;
    for (int second = 0; second < 150; ++second) {
        d.Run(1);
        away += !IsBoatInPicture();
    }
    EXPECT_LE(away, 10) << "never for more than the second in which she leaves";
    d.ClickAt(d.On(ctl::ChartPicture, {300, 200}), MouseButton::Right);
    d.Click(ctl::FormIconMenu::NewMark);
    ASSERT_TRUE(d.RunUntil([this] { return !IsBoatInPicture(); }, 120)) << "the question holds the chart";
    d.Run(3);
    d.Answer(false);
    d.Run(2);
    EXPECT_TRUE(IsBoatInPicture());

    for (int step = 0; step < 4; ++step) d.Do([this] { chart::Pan(d.P(), chart::kPanRight); });
    ASSERT_FALSE(IsBoatInPicture());
    d.Run(120);
    EXPECT_FALSE(IsBoatInPicture());

    d.eachSecond = nullptr;
    ZoomTo(ctl::Scale1);
    d.Do([this] { chart::Pan(d.P(), chart::kPanRight); });
    d.Run(2);
    ASSERT_TRUE(IsBoatInPicture());
    d.Do([this] { chart::ChoosePreset(d.P(), ctl::ScaleSixteenth); });
    ASSERT_FALSE(IsBoatInPicture());
    d.Run(30);
    EXPECT_FALSE(IsBoatInPicture()) << "the user has zoomed in beside her";

    d.Do([this] { chart::FindBoat(d.P()); });
    d.Run(5);
    GpsSays("8959.0000");
    d.Run(2);
    EXPECT_LT(d.Time().SecondsSince(d.P().chart.pictureSavedAt), 2) << "beyond the chart's end the chart lives on";
}

TEST_F(Whereabouts, UnderAForgottenMarkEditorTheChartShowsTheBoatsTruePlaceEachMinute) {
    StartWithGps();
    d.P().chart.showRangeRings = false;
    ZoomTo(ctl::Scale4);
    Sail();
    const QPoint mark{300, 200};
    d.MouseMove(d.On(ctl::ChartPicture, mark));
    d.Key({.code = 'Q', .shift = true});
    ASSERT_TRUE(marks::IsMarkPanelOpen(d.P()));
    const auto ringedMark = [&] {
        return chart::ChartCanvas(d.P()).Image().copy(QRect(mark, QSize()).marginsAdded({30, 30, 30, 30}));
    };
    const QImage ringed = ringedMark();
    d.Click(ctl::MarkName);
    d.Type("Wreck");
    QPoint before = Boat();
    ASSERT_TRUE(IsSymbolAt(before));
    const Position centre = chart::PixelToPosition(d.P(), {300, 300});
    for (int minute = 0; minute < 3; ++minute) {
        d.Run(62);
        ASSERT_FALSE(common::IsWithin(before, Boat(), 30));
        EXPECT_FALSE(IsSymbolAt(before)) << minute;
        EXPECT_TRUE(IsSymbolAt(before = Boat())) << minute;
        EXPECT_EQ(ringedMark(), ringed);
    }
    EXPECT_EQ(chart::PixelToPosition(d.P(), {300, 300}), centre) << "the same view";
    EXPECT_TRUE(d[ctl::MarkName].HasFocus());
    d.Type("s");
    EXPECT_EQ(d[ctl::MarkName].Text(), "Wrecks");
    d.Run(55);
    d.Click(ctl::EditPositionButton);
    d.Click(ctl::TypedPositionCancelButton);
    EXPECT_FALSE(IsSymbolAt(before));
    EXPECT_EQ(ringedMark(), ringed);
    d.Click(ctl::ShowThisMarkName);
    EXPECT_TRUE(IsSymbolAt(Boat()));
    d.Do([this] { d.P().ui.SetState(WindowState::Normal); });
    d.Run(62);
    EXPECT_TRUE(IsSymbolAt(before = Boat())) << "in a smaller window";
    d.Click(ctl::MarkOkButton);
    EXPECT_TRUE(IsBoatInPicture());
}

TEST_F(Whereabouts, APositionThatIsNoFixCannotBeTakenForOne) {
    StartWithGps();
    d.Run(2);
    EXPECT_FALSE(IsAlarming(ctl::GpsMessage) || d[ctl::ChartFixState].Shown());
    LoseGps();
    EXPECT_EQ(Caption(ctl::GpsMessage), "Estimated position");
    EXPECT_TRUE(IsAlarming(ctl::GpsMessage) && !d[ctl::ChartFixState].Shown());

    d.Click(ctl::StopDeadReckoningLabel);
    d.Answer(true);
    d.Run(1);
    EXPECT_EQ(Caption(ctl::GpsMessage), "GPS Simulator");
    EXPECT_EQ(Caption(ctl::GpsCheckLabel), "Check GPS?") << "nothing checks it by itself";
    EXPECT_TRUE(IsAlarming(ctl::GpsMessage) && !d[ctl::GpsOkIndicator].Visible());
    for (const bool full : {true, false}) {
        d.Do([this] { helm::ToggleSwitch(d.P(), common::Switch::FullChart); });
        d.Run(2);
        EXPECT_EQ(d[ctl::ChartFixState].Shown(), full);
    }
    d.Do([this] { menu::DoCommand(d.P(), menu::Command::EditRoute); });
    d.Run(1);
    EXPECT_TRUE(d[ctl::ChartFixState].Shown()) << "the mode panel covers the data boxes";
    EXPECT_EQ(Caption(ctl::ChartFixState), "GPS Simulator");
}

TEST_F(Whereabouts, AMarkOverboardFromAnEstimatedPositionSaysSoUntilItsSearchEnds) {
    const auto search = [this] {
        d.Do([this] { d[ctl::MobButton].SendMouseDown(); });
        d.Answer(true);
        d.Run(1);
    };
    StartWithGps();
    d.Run(2);
    search();
    EXPECT_FALSE(d[ctl::MobEstimatedHint].Shown());
    search();  // ends it
    LoseGps();
    search();
    EXPECT_TRUE(d[ctl::MobEstimatedHint].Shown());
    GpsSays("5900.5000");
    ASSERT_TRUE(d.RunUntil([this] { return Nav().InGpsMode(); }, 90));
    d.Run(5);
    EXPECT_TRUE(d[ctl::MobEstimatedHint].Shown());
    search();

    LoseGps();
    d.Do([this] { d[ctl::MobButton].SendMouseDown(); });
    GpsSays("5905.0000");
    ASSERT_TRUE(d.RunUntil([this] { return Nav().InGpsMode(); }, 90));
    d.Answer(true);
    EXPECT_LT(common::MilesBetween(d.P().routes.PlaceOf(1), Nav().Boat()), 0.1) << "a fix came before the answer";
}

TEST_F(Whereabouts, TheSimulatorsAnchorWatchAndAutopilotSayThatTheyOnlySimulate) {
    const auto steer = [this] {
        d.P().routes.Replace(routes::Dogleg(), 2);
        d.P().routes.showAutopilotMessages = false;
        d.Do([this] { routes::StartAutopilot(d.P()); });
        while (d.QuestionOpen()) d.Answer(true);
        d.Run(1);
        EXPECT_TRUE(d[ctl::KeepLookoutLabel].Shown());
        return d[ctl::KeepLookoutLabel].Caption();
    };
    StartInSimulator();
    EXPECT_EQ(d[ctl::BoatLatitude].Fore(), colours::kBlue) << "nobody takes the demo chart for the real one";
    test::PressInMenu(d, menu::MenuState::Chart, "Anchor Watch");
    d.Click(ctl::AnchorStartButton);
    EXPECT_EQ(Caption(ctl::AnchorWatchState), "Anchor Watch\nSimulation only");
    ASSERT_TRUE(d.RunUntil([this] { return d[ctl::AnchorWatchState].Caption().startsWith("ALARM!"); }, 120));
    EXPECT_EQ(Caption(ctl::AnchorWatchState), "ALARM!\nAnchor Watch\nSimulation only");
    EXPECT_EQ(steer(), "Simulation only");

    d.Reboot();
    StartWithGps();
    LoseGps();
    d.Click(ctl::StopDeadReckoningLabel);
    d.Answer(true);
    EXPECT_EQ(steer(), "Simulation only");
    d.Do([this] { routes::StopAutopilotOutput(d.P()); });
    GpsSays();
    d.Press(ctl::GpsCheckLabel);
    d.Answer(true);
    ASSERT_TRUE(d.RunUntil([this] { return Nav().InGpsMode(); }, 20));
    d.P().routes.autopilotPort = kPilotPort;
    d.serial[kPilotPort];
    EXPECT_NE(steer(), "Simulation only");
}

}  // namespace
}  // namespace zarvo::test
