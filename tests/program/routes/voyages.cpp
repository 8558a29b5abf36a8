#include "tests/program/routes/voyages.h"

#include <cmath>
#include <random>

#include "program/menu/menu.h"
#include "program/model/common/arithmetic.h"
#include "program/routes/routes.h"
#include "tests/driver/driver.h"
#include "tests/program/routes/boat.h"
#include "tests/program/routes/true_way.h"

namespace zarvo::test {
namespace {

constexpr int kGpsPort = 1, kPilotPort = 2;
constexpr double kSameSpot = 0.06;       // miles; on a dense route the next point may be that far off the true one
constexpr double kFarthestAside = 0.05;  // rounding a point
constexpr int kMostToEdit = 50;          // in a dense route a moved point makes no sense

constexpr Trouble kAll[] = {
    {.name = "Corners"},
    {.name = "Wild fixes", .wildFixes = true},
    {.name = "A lost fix", .lostFix = true},
    {.name = "Edits", .edits = true},
    {.name = "Turned round", .turnsRound = true},
    {.name = "Edits, and turned round", .edits = true, .turnsRound = true},
    {.name = "A false fix", .falseFix = true},
    {.name = "A false fix, and turned round", .falseFix = true, .turnsRound = true},
    {.name = "Turned round before the route", .turnsRound = true, .boatFirst = true},
};

class Dice {
public:
    explicit Dice(unsigned seed) : engine_(seed) {}

    double Between(double least, double most) { return least + (most - least) * double(engine_()) / engine_.max(); }
    int Of(int count) { return int(engine_() % unsigned(count)); }
    bool Once(int inSoMany) { return Of(inSoMany) == 0; }
    int Side() { return Once(2) ? 1 : -1; }

private:
    std::mt19937 engine_;
};

std::vector<Place> DrawRoute(Dice& dice, double knots) {
    std::vector<Place> points{{0, 0}};
    double course = dice.Between(0, 360);
    const auto add = [&](double miles) { points.push_back(points.back().Towards(course, miles)); };
    if (dice.Once(5)) {  // imported from a track
        double bend = 0;
        const double apart = dice.Between(0.002, 0.01);
        for (double miles = 0; miles < 1.5; miles += apart) {
            if (dice.Once(40)) bend = dice.Between(-300, 300);  // degrees a mile
            course += bend * apart;
            add(apart);
        }
        return points;
    }
    const bool hairpins = dice.Once(4);
    const int legs = 3 + dice.Of(4);
    for (int leg = 0; leg < legs; ++leg) {
        add(std::max(0.3, knots * dice.Between(1, 4) / 60));
        course += dice.Side() * (hairpins ? dice.Between(120, 170) : dice.Between(5, 120));
    }
    return points;
}

class Voyage {
public:
    Voyage(const Trouble& trouble, unsigned seed)
        : trouble_(trouble),
          dice_(seed),
          knots_(dice_.Between(4, 25)),
          way_(DrawRoute(dice_, knots_)),
          secondsPerFix_(dice_.Once(2) ? 1 : 1 + dice_.Of(5)) {
        boat_ = {.heading = boat_.place.CourseTo(way_.NextPlace()), .knots = knots_, .currentKnots = 0};
    }

    Outcome Sail() {
        const int lasts = way_.Miles() / knots_ * kSecondsPerHour;
        const auto somewhere = [&](double from, double to) { return int(dice_.Between(from, to) * lasts); };
        if (trouble_.turnsRound) boatTurnsAt_ = routeTurnsAt_ = somewhere(trouble_.boatFirst ? 0.5 : 0.1, 1.1);
        if (trouble_.boatFirst) *routeTurnsAt_ += kSecondsPerMinute + somewhere(0, 0.3);
        if (trouble_.lostFix || trouble_.falseFix) DrawBlindness(somewhere(0.1, 0.9));
        Begin();
        for (int editAt = lasts / 8; second_ < 3 * lasts && secondsAtEnd_ < kSecondsInBerth;) {
            d_.Run(1);
            if (d_.QuestionOpen()) d_.Answer(true);
            if (trouble_.edits && second_ > editAt) Edit(), editAt += lasts / 4;
            if (IsTimeTo(boatTurnsAt_)) way_.TurnRound();
            if (IsTimeTo(routeTurnsAt_)) TurnRoute();
        }
        d_.eachSecond = {};
        return outcome_;
    }

private:
    static constexpr int kSecondsInBerth = 150, kSecondsPerHour = 3600, kSecondsPerMinute = 60;
    static constexpr double kToBerth = 0.1, kTurnsAt = 0.015;  // miles

    routes::State& Route() { return d_.P().routes; }

    void DrawBlindness(int from) {
        constexpr double kLongest = 600;
        blindFrom_ = from;
        blindUntil_ = from + int(std::pow(kLongest, dice_.Between(0, 1)));
        airport_ = boat_.place.Towards(dice_.Between(0, 360), dice_.Between(1, 20));
        circling_ = dice_.Once(2);
    }

    void Begin() {
        d_.serial[kGpsPort].repeated = Rmc({boat_.place, boat_.heading, knots_});
        d_.serial[kPilotPort];
        d_.StartOnGps(kGpsPort);
        routes::RoutePoints points;
        for (const Place& place : way_.Points()) points.push_back(routes::PointAt(place.OnEarth()));
        Route().showAutopilotMessages = false;
        Route().Begin(points, 2, "Voyage");
        d_.eachSecond = [this] { SecondPassed(); };
        if (!trouble_.turnsRound && dice_.Once(2)) Engage();
    }

    void Engage() {
        Route().autopilotPort = kPilotPort;
        Route().autopilotPortSettings = "4800,N,8,1";
        d_.Do([this] { routes::StartAutopilot(d_.P()); });
        AnswerAll();
        outcome_.byAutopilot = Route().autopilotOn;
    }

    void AnswerAll() {
        while (d_.QuestionOpen()) d_.Answer(true);
    }

    // Once.
    bool IsTimeTo(std::optional<int>& turnAt) const {
        if (!turnAt || second_ <= *turnAt || !TrustsTheChart()) return false;
        turnAt.reset();
        return true;
    }

    void TurnRoute() {
        d_.Do([this] { menu::DoCommand(d_.P(), menu::Command::ReverseRoute); });
        AnswerAll();
        d_.Press(ctl::FormInputBox::CancelButton);
    }

    void Edit() {
        const int count = int(way_.Points().size());
        if (way_.Next() + 1 >= count || count > kMostToEdit) return;  // there may be nothing left to steer to
        const int point = dice_.Of(count);
        if (dice_.Once(2)) {
            d_.Do([this, point] { routes::DeleteRoutePoint(d_.P(), point + 1, true); });
            way_.Delete(point);
            return d_.Answer(true);
        }
        const Place to = way_.Points()[point].Towards(dice_.Between(0, 360), dice_.Between(0.05, 0.2));
        way_.Move(point, to);
        Route().selectedPoint = point + 1;
        d_.Do([this, to] { routes::LetGoOfRoutePoint(d_.P(), to.OnEarth()); });
    }

    // The helmsman rounds each point a little aside, and inside of a bend as well as outside.
    void SteerByHand() {
        if (way_.AtEnd()) {
            if (boat_.place.To(way_.NextPlace()) > kToBerth) boat_.knots = 0;
            return;
        }
        if (roundsPoint_ != way_.NextPlace()) {
            roundsPoint_ = way_.NextPlace();
            roundsAt_ = roundsPoint_.Towards(dice_.Between(0, 360), dice_.Between(0, kFarthestAside));
        }
        if (boat_.place.To(roundsAt_) < kTurnsAt) roundsAt_ = way_.PlaceAfterNext();
        boat_.knots = knots_ * dice_.Between(0.9, 1.1);
        boat_.TurnTowards(boat_.place.CourseTo(roundsAt_) + dice_.Between(-10, 10));
    }

    void SecondPassed() {
        Judge();
        if (Route().autopilotOn)
            boat_.Hear(std::exchange(d_.serial[kPilotPort].written, {}));
        else
            SteerByHand();
        const Fix fix = boat_.Sail();
        way_.See(boat_.place);
        ++second_;
        secondsAtEnd_ = way_.AtEnd() && !routeTurnsAt_ ? secondsAtEnd_ + 1 : 0;
        const QTime time = QTime(12, 0).addSecs(second_);
        const std::optional<Fix> told = second_ % secondsPerFix_ == 0 ? Told(fix) : std::nullopt;
        d_.serial[kGpsPort].repeated = told ? Rmc(*told, time.toString("HHmmss").toLatin1()) : QByteArray();
    }

    // The GPS gives no fix, or a false one.
    bool IsBlind() const { return second_ >= blindFrom_ && second_ < blindUntil_; }
    // Nobody turns the route by a chart that has just shown the boat elsewhere.
    bool TrustsTheChart() const { return second_ < blindFrom_ || second_ > blindUntil_ + 30; }

    std::optional<Fix> Told(Fix fix) {
        if (IsBlind()) {
            if (trouble_.lostFix) return {};
            const double round = circling_ ? second_ * 3 % 360 : 0;  // degrees
            return Fix{airport_.Towards(round, 0.2), round, circling_ ? 36.0 : 0.0};
        }
        if (trouble_.wildFixes && dice_.Once(60))
            fix.place = fix.place.Towards(dice_.Between(0, 360), dice_.Between(0.2, 5));
        return fix;
    }

    void Judge() {
        const Position next = Route().NextPlace();
        const bool right = common::MilesBetween(next, way_.NextPlace().OnEarth()) < kSameSpot;
        const bool routeIsOutward = routeTurnsAt_ && !boatTurnsAt_;
        secondsAstray_ = right || routeIsOutward || IsBlind() ? 0 : secondsAstray_ + 1;
        if (secondsAstray_ <= outcome_.secondsAstray) return;
        outcome_.secondsAstray = secondsAstray_;
        if (secondsAstray_ == Outcome::kLongestAstray + 1)
            outcome_.story = QString::asprintf("after %d s, at %.2f E %.2f N, for point %d: heads for %d of %d",
                                               second_, boat_.place.east, boat_.place.north, way_.Next() + 1,
                                               Route().nextPoint, Route().pointCount)
                                 .toStdString();
    }

    const Trouble& trouble_;
    Dice dice_;
    double knots_;
    TrueWay way_;
    int secondsPerFix_;
    Boat boat_;
    Place roundsPoint_, roundsAt_;
    std::optional<int> boatTurnsAt_, routeTurnsAt_;
    int blindFrom_ = 0, blindUntil_ = 0;
    Place airport_;
    bool circling_ = false;
    int second_ = 0, secondsAtEnd_ = 0, secondsAstray_ = 0;
    Outcome outcome_;
    Driver d_;
};

}  // namespace

const std::span<const Trouble> kTroubles = kAll;

Outcome SailAtRandom(const Trouble& trouble, unsigned seed) { return Voyage(trouble, seed).Sail(); }

}  // namespace zarvo::test
