// A boat under autopilot in a cross current.
#include "program/chart/chart.h"
#include "program/menu/menu.h"
#include "program/model/routes/leg.h"
#include "tests/driver/menus.h"
#include "tests/program/routes/aboard.h"
#include "tests/program/routes/boat.h"

namespace zarvo::routes {
namespace {

constexpr int kPilotPort = 2;
using test::Boat;
using test::Place;

class Steering : public Aboard {
protected:
    Steering() : Aboard(Rmc(Boat().Sail())) {
        d.serial[kPilotPort];
        ConnectPilot();
    }
    ~Steering() override { d.eachSecond = {}; }

    void ConnectPilot() {
        Route().autopilotPort = kPilotPort;
        Route().autopilotPortSettings = "4800,N,8,1";
    }

    // With the boat at `from` on this course, and a route of these places whose next point is `next`.
    void Sail(const std::vector<Place>& places, int next, Place from, double course) {
        places_ = places;
        boat_ = Boat{from, course};
        d.eachSecond = [this] { SecondPassed(); };
        d.Run(2);
        RoutePoints points;
        for (const Place& place : places) points.push_back(PointAt(place.OnEarth()));
        Activate("Fairway", points, next);
        rounded_.clear();
    }

    void AnswerAll() {
        while (d.QuestionOpen()) d.Answer(true);
    }

    void Engage() {
        d.Do([this] { StartAutopilot(d.P()); });
        AnswerAll();
        ASSERT_TRUE(Route().autopilotOn);
        d.Run(20);
    }

    void Delete(int point) {
        Route().selectedPoint = point;
        test::PressInMenu(d, menu::MenuState::RoutePointPopup, "Delete RP");
        d.Answer(true);  // go on, though the autopilot may not handle it well
        d.Answer(true);
        wake_.clear();
    }

    // In route mode, on the chart round the boat.
    void MoveOnChart(Place from, Place to, bool byKeys = false) {
        d.P().chart.chartRange = 4;
        d.Do([this] { chart::CentreOnBoat(d.P()); });
        d.Do([this] { menu::DoCommand(d.P(), menu::Command::EditRoute); });
        d.Answer(true);  // go on, though the autopilot may not handle it well
        const auto onChart = [this](Place place) {
            return d.On(ctl::ChartPicture, chart::PositionToPixel(d.P(), place.OnEarth()));
        };
        if (byKeys) {
            for (const Place place : {from, to}) d.MouseMove(onChart(place)), d.Key(key::kEnter);
        } else {
            d.Drag(onChart(from), onChart(to));
        }
        d.Click(ctl::ModeConfirmButton);
        d.Press(ctl::FormInputBox::CancelButton);
    }

    // The places that the boat rounds until the crew is called, lettered by their order in the route.
    std::string RoundedUntilTheEnd() {
        EXPECT_TRUE(
            d.RunUntil([this] { return Asks("END OF ROUTE!\r\nTake manual helm control immediately!"); }, 2000));
        EXPECT_FALSE(Route().autopilotOn);
        return rounded_;
    }

    // Since the latest order, in miles.
    double FarthestOff(Place from, Place to) {
        double farthest = 0;
        for (const Place& at : wake_) farthest = std::max(farthest, at.Off(from, to));
        return farthest;
    }

    Boat boat_;
    std::vector<Place> wake_;
    std::optional<test::Fix> shownAt_;  // by a GPS that is wrong
    int secondsPerFix_ = 1;

private:
    void SecondPassed() {
        boat_.Hear(std::exchange(d.serial[kPilotPort].written, {}));
        test::Fix fix = boat_.Sail();
        if (shownAt_) fix = *shownAt_;
        const QByteArray time = QTime(12, 0).addSecs(++seconds_).toString("HHmmss").toLatin1();
        d.serial[kGpsPort].repeated = seconds_ % secondsPerFix_ == 0 ? Rmc(fix, time) : QByteArray();
        wake_.push_back(boat_.place);
        for (size_t i = 0; i < places_.size(); ++i) {
            const char letter = char('A' + i);
            if (boat_.place.To(places_[i]) < kRounding && !rounded_.ends_with(letter)) rounded_ += letter;
        }
    }

    static constexpr double kRounding = 0.08;

    std::vector<Place> places_;
    std::string rounded_;
    int seconds_ = 0;
};

TEST_F(Steering, GoesBackToThePointThatTheCrewChooses) {
    Sail({{0, 0}, {0, 1}, {1, 1}, {1, 2}}, 3, {0.5, 1}, 90);
    Engage();
    d.Key({.code = 'N', .ctrl = true});
    AnswerAll();
    EXPECT_EQ(RoundedUntilTheEnd(), "BCD");
}

TEST_F(Steering, WarnsOfNoTurnOnceTheCrewHasChosenAnotherPoint) {
    Sail({{0, 0}, {0, 1}, {1, 1}}, 2, {0, 0.8}, 0);
    Engage();
    d.Key({.code = 'N', .ctrl = true});
    d.Answer(true);  // go on, though the autopilot may not handle it well
    const auto warns = [this] {
        return d[ctl::MessagePanel].Visible() && d[ctl::MessageText].Caption().contains("will head for RP-3");
    };
    ASSERT_TRUE(d.RunUntil(warns, 60));
    d.Run(5);
    EXPECT_TRUE(warns());
    EXPECT_THAT(Question(), HasSubstr("go directly to RP no.1"));
    d.Answer(true);
    d.Run(1);
    EXPECT_FALSE(warns());
}

TEST_F(Steering, TurnsInTimeAlsoSlowly) {
    const Place corner{0, 1};
    Sail({{0, 0}, corner, {1, 1}}, 2, {0, 0.9}, 0);
    boat_.knots = 5;
    boat_.currentKnots = 0;
    Engage();
    ASSERT_TRUE(d.RunUntil([&] { return boat_.place.To(corner) < Route().arrivalDistance; }, 100));
    d.Run(2);
    EXPECT_EQ(Route().nextPoint, 3);
}

TEST_F(Steering, KeepsToTheDirectLineToAPointAhead) {
    const Place target{2, 1};
    Sail({{0, 0}, {0, 1}, target}, 2, {0, 0.2}, 0);
    Engage();
    d.P().chart.chartRange = 4;
    d.Key({.code = 'N', .shift = true});
    AnswerAll();
    wake_.clear();
    const Place start = boat_.place;
    const QPoint halfway =
        (chart::PositionToPixel(d.P(), LegStart(Route())) + chart::PositionToPixel(d.P(), Route().NextPlace())) / 2;
    const auto showsRoute = [&](int dy) {
        return d.Pixel(d.On(ctl::ChartPicture, halfway + QPoint(0, dy))) ==
               d.P().shell.lineStyles[shell::kRouteLine].colour;
    };
    EXPECT_TRUE(showsRoute(-1) || showsRoute(0) || showsRoute(1));
    EXPECT_EQ(RoundedUntilTheEnd(), "C");
    EXPECT_LT(FarthestOff(start, target), 0.1);
}

TEST_F(Steering, SkipsNoPointThatTheCrewHasChosenWhenThePowerGoes) {
    Sail({{0, 0}, {0, 3}, {1, 3}, {3, 3}}, 2, {0.8, 1}, 0);
    d.Key({.code = 'N', .shift = true});
    AnswerAll();
    d.Run(60);
    d.Reboot();
    d.Start();
    ConnectPilot();
    Engage();
    EXPECT_EQ(RoundedUntilTheEnd(), "CD");
}

TEST_F(Steering, GoesHomewardsOnARouteTurnedRoundAlsoWhenThePowerGoes) {
    Sail({{0, 0}, {0, 1}, {1, 1}}, 3, {0.7, 1}, 270);
    d.Do([this] { menu::DoCommand(d.P(), menu::Command::ReverseRoute); });
    d.Answer(true);
    d.Press(ctl::FormInputBox::CancelButton);  // the file is to keep its order
    d.Run(60);
    d.Reboot();
    d.Start();
    ConnectPilot();
    Engage();
    EXPECT_EQ(RoundedUntilTheEnd(), "BA");
}

TEST_F(Steering, SkipsNoLegWhenThePowerGoesAtACorner) {
    Sail({{0, 0}, {0, 1}, {0.4, 0}}, 2, {0, 0.7}, 0);
    boat_.currentKnots = 0;
    d.Run(65);
    ASSERT_EQ(Route().nextPoint, 2);
    for (int second = 0; second < 100; ++second) {  // she sails on while the PC is off
        if (boat_.place.north > 0.99) boat_.heading = 158;
        d.eachSecond();
    }
    d.Reboot();
    d.Start();
    d.Run(20);
    EXPECT_EQ(Route().nextPoint, 3);
}

TEST_F(Steering, GoesHomeByTheHarboursMouthNextMorning) {
    Sail({{0, 0}, {0, 1}, {1, 1}}, 3, {0.9, 1}, 90);
    d.Run(100);
    d.Reboot();
    d.Start();
    boat_.heading = 270;
    ASSERT_GT(boat_.place.east, 1.1);
    d.Do([this] { menu::DoCommand(d.P(), menu::Command::ReverseRoute); });
    d.Answer(true);
    d.Press(ctl::FormInputBox::CancelButton);
    ConnectPilot();
    Engage();
    EXPECT_EQ(RoundedUntilTheEnd(), "CBA");
}

TEST_F(Steering, SkipsNoPointAndRepeatsNoneWhenTheGpsIsSilentTwice) {
    const auto isSilentFor = [this](int seconds) {
        secondsPerFix_ = 100'000;
        d.Run(seconds);
        secondsPerFix_ = 1;
        d.Run(3);
    };
    const auto sleeps = [this] {
        constexpr int kSeconds = 40;
        for (int second = 0; second < kSeconds; ++second) boat_.Sail();
        d.Time().Advance(std::chrono::seconds(kSeconds));
        d.Run(3);
    };
    // By autopilot, for less than a lost fix.
    for (const bool asleep : {false, true}) {
        SCOPED_TRACE(asleep);
        const auto misses = [&] { asleep ? sleeps() : isSilentFor(18); };
        Sail({{0, 0}, {0, 2}, {1, 2}, {1, -1}}, 2, {0, 1}, 0);
        boat_.knots = 25;
        Engage();
        misses();
        ASSERT_TRUE(d.RunUntil([this] { return Route().nextPoint == 4 && boat_.place.north < 1.6; }, 600));
        misses();
        EXPECT_TRUE(Route().autopilotOn);
        EXPECT_EQ(Route().nextPoint, 4);
        wake_.clear();
        EXPECT_EQ(RoundedUntilTheEnd(), "BCD");
        EXPECT_LT(FarthestOff({1, 2}, {1, -1}), 0.1);
        d.Answer(true);
    }

    // By hand, under the same bridge on the way out and home.
    Sail({{0, 0}, {0, 2}, {0, -1}}, 2, {0, 1}, 0);
    boat_.currentKnots = 0;
    isSilentFor(60);
    ASSERT_TRUE(d.RunUntil([this] { return Route().nextPoint == 3; }, 600));
    boat_.heading = 180;
    ASSERT_TRUE(d.RunUntil([this] { return boat_.place.north < 1.3; }, 600));
    isSilentFor(60);
    EXPECT_EQ(Route().nextPoint, 3);
}

TEST_F(Steering, GoesHomeByTheHarboursMouthWhateverWasDoneInTheBerth) {
    enum { kNothing, kNamedAPoint, kRestarted };
    const auto nameAPoint = [this] {
        Route().selectedPoint = 1;
        d.Do([this] { RenameRoutePoint(d.P(), "Fuel"); });
    };
    const Place mouth{1, 1};
    for (const int done : {kNothing, kNamedAPoint}) {
        SCOPED_TRACE(done);
        Sail({{0, 0}, {0, 1}, mouth}, 3, {0.9, 1}, 90);
        boat_.currentKnots = 0;
        ASSERT_TRUE(d.RunUntil([this] { return Route().atEnd; }, 60));
        boat_ = Boat{{0.96, 0.93}, 90, 0, 0};  // the berth lies back behind the pier
        d.Run(5);
        if (done == kNamedAPoint) nameAPoint();
        d.Run(20);
        d.Do([this] { menu::DoCommand(d.P(), menu::Command::ReverseRoute); });
        d.Answer(true);
        d.Press(ctl::FormInputBox::CancelButton);
        EXPECT_EQ(Route().NextPlace(), mouth.OnEarth());
    }
    for (const int done : {kNothing, kRestarted}) {
        SCOPED_TRACE(done);
        Sail({{0, 0}, {1.5, 0.9}, mouth}, 3, {0.8, 1}, 90);
        boat_.currentKnots = 0;
        Route().selectedPoint = 3;
        d.Do([this] { menu::DoCommand(d.P(), menu::Command::SelectNextRoutePoint); });
        EXPECT_THAT(Question(), HasSubstr("go directly to RP no.3"));
        d.Answer(true);
        ASSERT_TRUE(d.RunUntil([this] { return Route().atEnd; }, 100));
        d.Run(80);
        boat_.knots = 0;
        d.Run(20);
        if (done == kRestarted) {
            d.Run(61);
            d.Reboot();
            d.Start();
        }
        d.Do([this] { menu::DoCommand(d.P(), menu::Command::ReverseRoute); });
        d.Answer(true);
        d.Press(ctl::FormInputBox::CancelButton);
        EXPECT_EQ(Route().NextPlace(), mouth.OnEarth());
    }
}

TEST_F(Steering, SkipsNoPointThatWasOnlyReckonedToBePassed) {
    const struct {
        Place at;  // when the fix is back
        double course;
        const char* rounds;
    } cases[] = {{{0, 0.8}, 0, "BC"}, {{0.3, 0.5}, 150, "C"}};
    for (const auto& [at, course, rounds] : cases) {
        Sail({{0, 0}, {0, 1}, {0.6, 0}}, 2, {0, 0.7}, 0);
        d.Run(10);  // dead reckoning goes on with the mean way
        const auto sailing = std::exchange(d.eachSecond, {});
        d.serial[kGpsPort].repeated.clear();
        ASSERT_TRUE(d.RunUntil([this] { return Route().nextPoint == 3; }, 200));
        d.Run(30);
        boat_ = Boat{at, course};
        d.eachSecond = sailing;
        ASSERT_TRUE(d.RunUntil([this] { return d.P().navigation.InGpsMode(); }));
        Engage();
        EXPECT_EQ(RoundedUntilTheEnd(), rounds);
        d.Answer(true);
    }
}

TEST_F(Steering, SkipsNoPointOfARouteThatCameWithoutAFix) {
    const std::vector<Place> home{{0, 0}, {0, 1}, {0, 1.5}};
    const auto pressMob = [this] {
        d.Do([this] { d[ctl::MobButton].SendMouseDown(); });
        d.Answer(true);
    };
    for (const bool afterSearch : {false, true}) {
        SCOPED_TRACE(afterSearch);
        Sail(home, 2, {0, 0.3}, 0);
        boat_.currentKnots = 0;
        d.Run(10);  // dead reckoning goes on with the mean way
        if (afterSearch) pressMob();
        const auto sailing = std::exchange(d.eachSecond, {});
        d.serial[kGpsPort].repeated.clear();
        ASSERT_TRUE(d.RunUntil([this] { return d.P().navigation.Reckons(); }, 60));
        if (afterSearch)
            pressMob();
        else
            d.Do([this] { LoadRoute(d.P(), "Fairway"); });
        Route().SetNext(2);
        ASSERT_TRUE(d.RunUntil([this] { return Route().atEnd; }, 400));
        boat_ = Boat{{0, 0.7}};
        d.eachSecond = sailing;
        ASSERT_TRUE(d.RunUntil([this] { return d.P().navigation.InGpsMode(); }));
        d.Run(10);
        EXPECT_EQ(Route().nextPoint, 2);
        Engage();
        EXPECT_EQ(RoundedUntilTheEnd(), "BC");
        d.Answer(true);
    }
}

TEST_F(Steering, SkipsNoPointWhenTheCrewsOwnFixShowsHerBeforeIt) {
    Sail({{0, 0}, {0, 1}, {0.6, 0}}, 2, {0, 0.7}, 0);
    boat_.currentKnots = 0;
    d.Run(10);  // dead reckoning goes on with the mean way
    d.eachSecond = {};
    d.serial[kGpsPort].repeated.clear();
    ASSERT_TRUE(d.RunUntil([this] { return Route().nextPoint == 3; }, 200));
    d.P().chart.chartRange = 4;
    d.Do([this] { chart::CentreOnBoat(d.P()); });
    d.MouseMove({400, 300});
    d.Click(ctl::DrNewPosition);
    d.Answer(true);
    d.ClickAt(d.On(ctl::ChartPicture, chart::PositionToPixel(d.P(), Place{0, 0.8}.OnEarth())));
    EXPECT_THAT(Question(), HasSubstr("place the boat here?"));
    d.Answer(true);
    d.Run(2);
    EXPECT_EQ(Route().nextPoint, 2);
}

TEST_F(Steering, SkipsNoPointWhenTheGpsIsWrongForAWhile) {
    // One wild fix, also of a GPS that talks every other second, and half a minute at an airport.
    for (const auto& [secondsPerFix, seconds] : {std::pair(1, 1), {2, 2}, {1, 30}}) {
        SCOPED_TRACE(testing::Message() << seconds << " s, a fix every " << secondsPerFix);
        secondsPerFix_ = secondsPerFix;
        Sail({{0, 0}, {0, 2}, {2, 2}}, 2, {0, 0.5}, 0);
        Engage();
        shownAt_ = test::Fix{{-9, 9}, 0, 15};
        d.Run(seconds);
        shownAt_.reset();
        EXPECT_EQ(RoundedUntilTheEnd(), "BC");
        d.Answer(true);
    }

    // Steered by hand there and back, with the false fix on another course.
    Sail({{0, 0}, {0, 2}, {0, -2}}, 2, {0, 0.5}, 0);
    shownAt_ = test::Fix{{-9, 9}, 180, 15};
    d.Run(60);
    shownAt_.reset();
    d.Run(20);
    EXPECT_EQ(Route().nextPoint, 2);
}

TEST_F(Steering, BeginsARoundTripWithItsFirstLegWhateverTheGpsHasShownInTheBerth) {
    for (const Place shown : {Place{1, 1}, {0.28, 0}}) {
        Sail({{0.02, 0}, {0, 2}, {1, 2}, {0.05, 0.02}}, 2, {0, 0}, 180);
        boat_.knots = boat_.currentKnots = 0;
        d.Run(20);
        shownAt_ = test::Fix{shown, 180, 0};
        d.Run(40);
        shownAt_.reset();
        d.Run(60);
        boat_.knots = 3;  // stern first
        d.Run(30);
        EXPECT_EQ(Route().nextPoint, 2) << shown.east;
    }
}

TEST_F(Steering, KeepsUpWithADenseRouteAndSeldomWarns) {
    constexpr double kApart = 0.0016, kLeg = 0.5;
    std::vector<Place> track;
    for (double sailed = 0; sailed < 2 * kLeg; sailed += kApart)
        track.push_back(sailed < kLeg ? Place{0, sailed} : Place{sailed - kLeg, kLeg});
    Sail(track, 2, {}, 0);
    Engage();
    wake_.clear();
    d.recorded.sounds.clear();
    d.Run(180);
    EXPECT_LE(d.recorded.sounds.count(SoundName::Alarm), 4) << "one a minute, and one for the bend";
    for (const Place& at : wake_) EXPECT_LT(std::min(at.Off({0, 0}, {0, 1}), at.Off({0, kLeg}, {1, kLeg})), 0.06);
    EXPECT_GT(boat_.place.east, 0.1);
}

TEST_F(Steering, JoinsTheRouteAgainAfterAnHourAsleepOrOff) {
    for (const bool off : {false, true}) {
        Sail({{0, 0}, {0, 2}, {2, 2}, {2, -2}, {5, -2}}, 2, {0, 1}, 0);
        d.Run(61);
        boat_ = Boat{{4, -2.5}, 90};
        d.serial[kGpsPort].repeated = Rmc(boat_.Sail());
        if (off) {
            d.Reboot();
            QFile last(d.base.Path() + "/DataEN/SistePos.pos");
            ASSERT_TRUE(last.open(QFile::ReadWrite));
            last.setFileTime(d.Time().LocalTime().addSecs(-3600), QFile::FileModificationTime);
            last.close();
            d.Start();
        } else {
            d.Time().Advance(std::chrono::hours(1));
        }
        d.Run(5);
        EXPECT_EQ(Route().nextPoint, 5) << off;
    }

    Sail({{0, 0}, {0, 2}, {2, 2}, {2, -2}, {5, -2}}, 2, {0, 1}, 0);
    d.Key({.code = 'N', .shift = true});
    AnswerAll();
    ASSERT_EQ(Route().nextPoint, 3);
    boat_ = Boat{{4, -2.5}, 90};
    d.Time().Advance(std::chrono::hours(1));
    d.Run(5);
    EXPECT_EQ(Route().nextPoint, 3) << "the crew has sent her there";

    Sail({{0, 0}, {0, 2}, {2, 2}, {2, -2}, {5, -2}}, 3, {0.5, 2}, 90);
    const auto sailing = std::exchange(d.eachSecond, {});
    d.serial[kGpsPort].repeated.clear();
    ASSERT_TRUE(d.RunUntil([this] { return d.P().navigation.Reckons(); }, 60));
    d.Click(ctl::StopDeadReckoningLabel);
    d.Answer(true);
    ASSERT_TRUE(d.P().navigation.Simulates());
    d.P().navigation.simulatedSpeed = d.P().navigation.boatSog = 0;
    Route().SetNext(2);
    d.Time().Advance(std::chrono::hours(1));
    d.Run(5);
    boat_ = Boat{{4, -2.5}, 90};
    d.eachSecond = sailing;
    d.Press(ctl::GpsCheckLabel);
    AnswerAll();
    ASSERT_TRUE(d.RunUntil([this] { return d.P().navigation.InGpsMode(); }, 90)) << Question();
    d.Run(30);
    EXPECT_EQ(Route().nextPoint, 2) << "chosen in the simulator";
}

TEST_F(Steering, RoundsTheNextPointWhereTheCrewHasMovedIt) {
    const Place moved{0.5, 0.9};  // she is past it, seen along the planned leg
    Sail({{0, 0}, moved, {1, 1.5}}, 2, {0, 1}, 0);
    Route().Move(2, At(59 + 1.5 / 60, 10));
    Engage();
    MoveOnChart({0, 1.5}, moved);
    EXPECT_EQ(RoundedUntilTheEnd(), "BC");
}

TEST_F(Steering, GoesToANewPointOnlyIfItIsLetGoAhead) {
    const Place astern{0, 0.6}, ahead{0, 2}, asternAside{0.5, 0.5}, aheadAside{0.4, 2.2};
    const struct {
        Place from, to;
        const char* rounds;
        bool byKeys = false;
    } cases[] = {{astern, asternAside, "B"},
                 {ahead, asternAside, "B"},
                 {ahead, asternAside, "B", true},
                 {astern, aheadAside, "CB"},
                 {ahead, aheadAside, "CB"}};
    for (const auto& [from, to, rounds, byKeys] : cases) {
        SCOPED_TRACE(from.north + to.north);
        Sail({{0, 0}, {0, 3}, to}, 2, {0, 1}, 0);
        Route().Remove(3);
        Engage();
        wake_.clear();
        MoveOnChart(from, to, byKeys);
        ASSERT_EQ(Route().pointCount, 3);
        EXPECT_TRUE(Route().nextPoint != 3 || LegStart(Route()) == Route().PlaceOf(1)) << "her leg stays as it was";
        EXPECT_EQ(RoundedUntilTheEnd(), rounds);
        EXPECT_TRUE(to.north > 1 || FarthestOff({0, 0}, {0, 3}) < 0.1);
        d.Answer(true);
    }
}

TEST_F(Steering, GoesDirectlyToThePointThatTheCrewConfirmsWithoutAFix) {
    const Place target{0.6, 0}, found{0.4, 0.8};
    Sail({{0, 0}, {0, 1}, target}, 2, {0, 0.7}, 0);
    const auto sailing = std::exchange(d.eachSecond, {});
    d.serial[kGpsPort].repeated.clear();
    ASSERT_TRUE(d.RunUntil([this] { return Route().nextPoint == 3; }, 200));
    Route().selectedPoint = 3;
    d.Do([this] { menu::DoCommand(d.P(), menu::Command::SelectNextRoutePoint); });
    EXPECT_THAT(Question(), HasSubstr("go directly to RP no.3"));
    d.Answer(true);
    boat_ = Boat{found, 180};
    d.eachSecond = sailing;
    ASSERT_TRUE(d.RunUntil([this] { return d.P().navigation.InGpsMode(); }));
    Engage();
    wake_.clear();
    EXPECT_EQ(RoundedUntilTheEnd(), "C");
    EXPECT_LT(FarthestOff(found, target), 0.05);
}

TEST_F(Steering, SkipsNoPointThatTheCrewHasChosenAfterAnHourInTheSimulator) {
    Sail({{0, 0}, {0, 3}, {1, 3}, {3, 3}}, 2, {0.8, 1}, 0);
    d.Key({.code = 'N', .shift = true});
    AnswerAll();
    d.Run(60);
    const auto sailing = std::exchange(d.eachSecond, {});
    d.serial[kGpsPort].repeated.clear();
    d.Reboot();
    d.Start();
    d.P().navigation.simulatedSpeed = d.P().navigation.boatSog = 60;
    ASSERT_TRUE(d.RunUntil([this] { return Route().nextPoint == 4; }, 600));
    d.Run(61);

    d.Reboot();
    d.eachSecond = sailing;
    d.serial[kGpsPort].repeated = Rmc(boat_.Sail());
    d.Start();
    ConnectPilot();
    Engage();
    EXPECT_EQ(RoundedUntilTheEnd(), "CD");
}

TEST_F(Steering, SkipsNoPointThatTheCrewHasChosenFromAReckonedPlace) {
    enum class Regained { ByItself, WhileTheGpsIsSought, WhileAPersonIsSought };
    const auto pressMob = [this] {
        d.Do([this] { d[ctl::MobButton].SendMouseDown(); });
        d.Answer(true);
    };
    d.P().navigation.gpsOnly = false;  // the search for the GPS then waits for the instruments too
    for (const Regained how : {Regained::ByItself, Regained::WhileTheGpsIsSought, Regained::WhileAPersonIsSought}) {
        SCOPED_TRACE(int(how));
        Sail({{0, 0}, {0, 1}, {0, 1.6}, {1, 0.8}}, 2, {0, 0.7}, 0);
        d.Run(10);  // dead reckoning goes on with the mean way
        const auto sailing = std::exchange(d.eachSecond, {});
        d.serial[kGpsPort].repeated.clear();
        ASSERT_TRUE(d.RunUntil([this] { return Route().nextPoint == 4; }, 400));
        d.Run(60);
        Route().selectedPoint = 3;
        d.Do([this] { menu::DoCommand(d.P(), menu::Command::SelectNextRoutePoint); });
        d.Answer(true);
        if (how == Regained::WhileAPersonIsSought) pressMob();
        const bool checking = how == Regained::WhileTheGpsIsSought;
        ASSERT_TRUE(d.RunUntil([&] { return d.P().gpsCheckTimer.Running() == checking; }, 80));
        boat_ = Boat{{0, 1.2}};
        d.eachSecond = sailing;
        ASSERT_TRUE(d.RunUntil([this] { return d.P().navigation.InGpsMode(); }));
        d.Run(10);
        if (how == Regained::WhileAPersonIsSought) pressMob();
        EXPECT_EQ(Route().nextPoint, 3);
        Engage();
        EXPECT_EQ(RoundedUntilTheEnd(), "CD");
        d.Answer(true);
    }
}

TEST_F(Steering, TellsOfTheRoutesEndAlsoAfterDeadReckoningHasReachedIt) {
    Sail({{0, 0}, {0, 1}}, 2, {0, 0.7}, 0);
    const auto sailing = std::exchange(d.eachSecond, {});
    d.serial[kGpsPort].repeated.clear();
    const auto atEnd = [this] {
        return d[ctl::MessagePanel].Visible() && d[ctl::MessageText].Caption().contains("reached or passed the last");
    };
    ASSERT_TRUE(d.RunUntil(atEnd, 200));
    boat_ = Boat{{0, 0.7}};
    d.eachSecond = sailing;
    ASSERT_TRUE(d.RunUntil([this] { return d.P().navigation.InGpsMode(); }));
    d.Run(5);
    EXPECT_FALSE(atEnd());
    EXPECT_TRUE(d.RunUntil(atEnd, 200));
    d.Click(ctl::CloseMessageButton);
    d.Run(15);
    EXPECT_FALSE(atEnd()) << "once";
}

TEST_F(Steering, StaysOnTheLegWhoseStartIsDeleted) {
    Sail({{0, 0}, {0, 3}}, 2, {0, 0.5}, 0);
    Engage();
    Delete(1);
    EXPECT_EQ(RoundedUntilTheEnd(), "B");
    EXPECT_LT(FarthestOff({0, 0}, {0, 3}), 0.1);
}

TEST_F(Steering, SkipsNoPointWhenOneBesideAHairpinIsDeleted) {
    const std::vector<Place> hairpin{{0, -0.2}, {0, 1}, {0.2, 0}, {1, 0}};
    Sail(hairpin, 3, {0.1, 0.6}, 180);
    Engage();
    Delete(2);  // astern
    EXPECT_EQ(RoundedUntilTheEnd(), "CD");
    d.Answer(true);

    Sail(hairpin, 2, {0, 0.5}, 0);
    Engage();
    Delete(2);  // ahead
    EXPECT_EQ(RoundedUntilTheEnd(), "CD");
}

TEST_F(Steering, TheCrewIsCalledWhenTheTargetIsDeleted) {
    Sail({{0, 0}, {0, 3}}, 2, {0, 0.5}, 0);
    Engage();
    Delete(2);
    EXPECT_EQ(RoundedUntilTheEnd(), "");
    d.Answer(true);

    Sail({{0, 0}, {0, 1}, {0.1, 0}}, 3, {0.05, 0.5}, 180);
    Engage();
    Delete(3);
    EXPECT_EQ(RoundedUntilTheEnd(), "");
}

TEST_F(Steering, CutsNoCornerOfARouteThatIsActivatedUnderWay) {
    Sail({{0, 0}, {0, 1}, {1, 1}}, 1, {0, 0.6}, 50);
    d.Do([this] { ClearActiveRoute(d.P()); });
    d.Do([this] { menu::DoCommand(d.P(), menu::Command::FindRoutes); });
    for (int row = 0; row < d[ctl::RouteList].Count(); ++row) {
        if (d[ctl::RouteList].Item(row) == "Fairway") d.ClickRow(ctl::RouteList, row);
    }
    d.Click(ctl::ActivateRouteButton);
    AnswerAll();
    Engage();
    EXPECT_EQ(RoundedUntilTheEnd(), "BC");
}

TEST_F(Steering, AsksBeforeSheTurnsBackToAFirstPointThatShePassedAside) {
    Sail({{0, 0}, {0, 2}}, 1, {0.1, -0.2}, 0);
    ASSERT_TRUE(d.RunUntil([this] { return boat_.place.north > 0.2; }, 300));
    d.Do([this] { StartAutopilot(d.P()); });
    EXPECT_THAT(Question(), HasSubstr("follow the direct line to\r\nRoute point 1"));
    d.Answer(false);
    EXPECT_FALSE(Route().autopilotOn);
    d.Key({.code = 'N', .shift = true});
    AnswerAll();
    Engage();
    EXPECT_EQ(RoundedUntilTheEnd(), "B");
}

TEST_F(Steering, AsksAgainAboutALineThatHasChangedDuringTheRouteCheck) {
    Route().showAutopilotMessages = true;
    const auto questionAfter = [this](double seconds) {
        d.Do([this] { StartAutopilot(d.P()); });
        AnswerAll();
        d.Run(seconds);
        d.Click(ctl::ModeConfirmButton);
        return Question();
    };
    const std::vector<Place> places{{0, 0}, {0, 1}, {2, 1}};
    Sail(places, 2, {0, 0.5}, 0);
    EXPECT_THAT(questionAfter(20), StartsWith("Zarvo is sending course information"));
    AnswerAll();
    d.Do([this] { StopAutopilotOutput(d.P()); });

    Sail(places, 2, {0, 0.5}, 0);
    EXPECT_THAT(questionAfter(240), HasSubstr("follow the route line from\r\nRoute point 2 to 3"));
    d.Answer(false);
    EXPECT_FALSE(Route().autopilotOn);

    Sail(places, 2, {0, 0.1}, 60);
    EXPECT_THAT(questionAfter(90), HasSubstr("follow the route line from\r\nRoute point 1 to 2"));
    d.Answer(true);
    EXPECT_THAT(Question(), HasSubstr("N.m. off this line"));
    d.Answer(false);

    // She passes a point while each question stands.
    Route().showAutopilotMessages = false;
    Sail({{0, 0}, {0, 1}, {0, 2}, {2, 2}}, 2, {-0.1, 0.5}, 0);
    d.Do([this] { StartAutopilot(d.P()); });
    for (const auto& [leg, seconds] : {std::pair("1 to 2", 150), {"2 to 3", 220}, {"3 to 4", 0}}) {
        EXPECT_THAT(Question(), HasSubstr(leg));
        d.Run(seconds);
        d.Answer(true);
    }
    EXPECT_TRUE(Route().autopilotOn);
}

}  // namespace
}  // namespace zarvo::routes
