// Which route point comes next, by what is known of the boat alone.
#include "program/model/routes/leg.h"
#include "tests/program/routes/boat.h"
#include "tests/program/routes/fixtures.h"

namespace zarvo::routes {
namespace {

using test::Place;

constexpr float kRadius = 0.02F;

// Miles from 59 N 10 E: north, east, and back south beside the first leg.
const std::vector<Place> kRoute{{0, 0}, {0, 2}, {1, 2}, {1, 0}};

RoutePoints Points(const std::vector<Place>& places) {
    RoutePoints points;
    for (const Place& place : places) points.push_back(PointAt(place.OnEarth()));
    return points;
}

// A fix each second.
class Follower {
public:
    explicit Follower(int next = 2, const std::vector<Place>& places = kRoute) { route.Begin(Points(places), next); }

    void See(Place place, int course = 0, float knots = 6) {
        now_ += std::chrono::seconds(1);
        const Sighting sighting{place.OnEarth(), course, knots, now_};
        boat_ = {sighting, boat_.now.at == Stamp() ? sighting : boat_.now};
        route.See(boat_);
        route.PassPoints(boat_, kRadius, byHand);
    }
    void Sail(Place from, Place to) {
        const double course = from.CourseTo(to), miles = from.To(to);
        for (double sailed = 0; sailed < miles; sailed += kStep) See(from.Towards(course, sailed), int(course));
    }
    void Reckon(Place place) {
        const Sighting sighting{place.OnEarth(), 0, 6, now_};
        route.PassPoints({sighting, sighting}, kRadius, true);
    }
    void PassMinutes(int minutes) { now_ += std::chrono::minutes(minutes); }
    const Sighting& Boat() const { return boat_.now; }

    ActiveRoute route;
    bool byHand = true;

private:
    static constexpr double kStep = 0.004;

    routes::Boat boat_;
    Stamp now_{std::chrono::hours(48)};
};

TEST(Way, TheFirstPointIsPassedAsideOnceSheSailsAlongTheRoute) {
    Follower f(1);
    f.Sail({0.1, -0.3}, {0.1, 0.2});
    EXPECT_EQ(f.route.nextPoint, 1) << "she may still turn in the harbour";
    f.Sail({0.1, 0.2}, {0.1, 0.6});
    EXPECT_EQ(f.route.nextPoint, 2);
    f = Follower(1);
    f.Sail({1, 0.2}, {1, 1});
    EXPECT_EQ(f.route.nextPoint, 1) << "no leg leads her way";
    f = Follower(1, {{0, 0}, {0, 4}, {2, 0.3}, {0, 0}});
    f.Sail({-0.05, -0.2}, {-0.05, 0});
    f.Sail({-0.05, 0}, Place{-0.05, 0}.Towards(308, 1));
    EXPECT_EQ(f.route.nextPoint, 2) << "on a tack, away from a harbour where a leg ends, too";
    f = Follower(1);
    f.Sail({0.1, 0.05}, {1, 0.2});
    EXPECT_EQ(f.route.nextPoint, 1) << "she sails abeam, round a pier";
    f = Follower(1, {{0, 1}, {2, 2}, {0, 1}, {0, 0}});
    f.Sail({0, 0}, {0, 0.75});
    f.Sail({0, 0.75}, {0, 0.05});
    EXPECT_EQ(f.route.nextPoint, 1) << "she turns back for something forgotten";
}

TEST(Way, TurnedRoundSheGoesToThePointThatShePassedLast) {
    const struct {
        const char* situation;
        std::function<void(Follower&)> sails;
        Place next;
        bool fromBoat = false;
    } cases[] = {
        {"still heading away", [](auto& f) { f.Sail({0, 1.8}, {0, 2}), f.Sail({0, 2}, {0.6, 2}); }, {0, 2}},
        {"in the harbour", [](auto& f) { f.route.SetNext(4), f.Sail({1, 0.5}, {1.1, -0.3}); }, {1, 0}, true},
        {"next morning", [](auto& f) { f.route.SetNext(5), f.See({0.8, -0.5}, 200, 0); }, {1, 0}, true},
        {"on a direct line", [](auto& f) { f.See({0.9, 1.2}, 180), f.route.SteerFrom(f.Boat().place, 4); }, {1, 2}},
        {"on one from the start", [](auto& f) { f.See({0.1, 0.4}), f.route.SteerFrom(f.Boat().place, 4); }, {0, 0}},
        {"before she has sailed on it", [](auto& f) { f.route.SetNext(1), f.See({0.1, 0.1}, 300); }, {0, 0}},
        {"on the way home",
         [](auto& f) { f.Sail({0, 2}, {0.6, 2}), f.Sail({0.6, 2}, {0, 2}), f.Sail({0, 2}, {0, 1}); },
         {0, 0}},
        {"on the way back, close to the way out",
         [](auto& f) {
             f = Follower(4, {{0, 0}, {0, 2}, {0.05, 2}, {0.05, 0}});
             f.Sail({0.05, 2}, {0.02, 1.8}), f.Sail({0.02, 1.8}, {0.02, 1});
         },
         {0.05, 2}},
        {"the same, loaded anew", [](auto& f) { f.route.SetNext(1), f.Sail({1.2, 0}, {1.2, 0.9}); }, {1, 2}}};
    for (const auto& [situation, sails, next, fromBoat] : cases) {
        Follower f;
        sails(f);
        f.route.TurnRound(f.Boat());
        EXPECT_EQ(f.route.NextPlace(), next.OnEarth()) << situation;
        EXPECT_EQ(f.route.ownLegStart == f.Boat().place, fromBoat) << situation;
    }
}

TEST(Way, TurnedRoundSheGoesToThePointBehindHerAlsoOnALegWithANewPoint) {
    const Position astern = Place{0.1, 0.5}.OnEarth();
    Follower f;
    f.Sail({0, 1}, {0, 1.6});
    ASSERT_TRUE(f.route.InsertOnWay(2, PointAt(astern), f.Boat().place));  // for a safer way home
    EXPECT_EQ(f.route.nextPoint, 3);
    f.route.TurnRound(f.Boat());
    EXPECT_EQ(f.route.NextPlace(), astern);

    Follower g(3);
    g.Sail({0, 2}, {0.6, 2});
    g.route.Remove(2);
    g.route.TurnRound(g.Boat());
    EXPECT_EQ(g.route.NextPlace(), kRoute[0].OnEarth());
}

TEST(Way, TurnedRoundSheIsNotTakenBackToWhereTheGpsWasSilentBefore) {
    Follower f;
    f.Sail({0, 1.5}, {0, 2});
    f.See({0.02, 1.96});
    f.See({0.4, 2}, 90);
    f.Sail({0.4, 2}, {1, 2});
    f.Sail({1, 2}, {1, 1});
    f.route.TurnRound(f.Boat());
    f.Sail({1, 1}, {1, 1.8});
    f.See({0, 1.6}, 180);  // silent again, round two corners
    f.Sail({0, 1.6}, {0, 1});
    EXPECT_EQ(f.route.NextPlace(), kRoute[0].OnEarth());
}

TEST(Way, ARouteWhoseLastPointIsDeletedHasItsEndStillAhead) {
    Follower f;
    f.Sail({0, 1}, {0, 1.5});
    f.route.SteerFrom(f.Boat().place, 4);
    f.route.Remove(4);
    EXPECT_EQ(f.route.nextPoint, 3);
    EXPECT_FALSE(f.route.atEnd);
    f.Sail({0, 1.5}, {1, 2});
    EXPECT_TRUE(f.route.atEnd);
}

TEST(Way, SheJoinsAtTheNearestPointAheadButInTheBerthTheSternDoesNotCount) {
    const std::tuple<int, float, Place> cases[] = {{0, 6, {1, 2}}, {180, 6, {0, 2}}, {0, 0, {0, 2}}};
    for (const auto& [course, knots, next] : cases) {
        Follower f(1);
        f.See({0, 2.1}, course, knots);
        f.route.Join(f.Boat());
        EXPECT_EQ(f.route.NextPlace(), next.OnEarth()) << course << ' ' << knots;
    }
}

TEST(Way, ARoundTripIsJoinedOnTheLegThatLeadsHerWayAndInTheHarbourAtItsStart) {
    const std::tuple<Place, int, float, int> cases[] = {
        {{0, 0.3}, 0, 6, 2},     {{0, 1.9}, 0, 6, 2},   {{0.1, 2}, 90, 6, 3},  {{0, 1.9}, 180, 6, 5},
        {{0.2, 1.9}, 180, 6, 5}, {{0.1, 0}, 180, 0, 1}, {{0.1, 0}, 100, 4, 2}, {{-0.15, 0.1}, 120, 4, 1}};
    for (const auto& [place, course, knots, next] : cases) {
        Follower f(1, {{0, 0}, {0, 2}, {1, 2}, {0, 2}, {0, 0}});
        f.See(place, course, knots);
        f.route.Join(f.Boat());
        EXPECT_EQ(f.route.nextPoint, next) << place.east << ' ' << place.north << ' ' << course;
    }
}

TEST(Way, SheRoundsAPointInsideOfASharpBend) {
    Follower f(2, {{0, 0}, {0, 2}, {0.5, 0}});
    f.Sail({0, 1}, {0.04, 1.94});
    f.Sail({0.05, 1.93}, {0.2, 1.4});
    EXPECT_EQ(f.route.nextPoint, 3);

    Follower g;
    g.Sail({0, 1.9}, {0, 1.95});
    g.See({0, 1.953}, 200);  // a sea has thrown her round
    EXPECT_EQ(g.route.nextPoint, 2);
}

TEST(Way, SheCutsACornerByHandButMayAlsoOnlyMakeWayForAShip) {
    for (const auto& [east, byHand, next] : {std::tuple{0.2, true, 2}, {0.5, true, 3}, {0.5, false, 2}}) {
        Follower f;
        f.byHand = byHand;
        f.Sail({0, 1}, {0, 1.7});
        f.Sail({0, 1.7}, {east, 1.8});
        EXPECT_EQ(f.route.nextPoint, next) << east << byHand;
    }
}

TEST(Way, WhoCutsBothCornersOfAShortLegKeepsNoPointAstern) {
    Follower f(2, {{0, 0}, {0, 2}, {0.6, 2}, {0.6, -1}});
    const Place way[] = {{0, 0}, {0, 1.8}, {0.4, 1.9}, {0.6, 0.5}};
    for (int i = 1; i < 4; ++i) f.Sail(way[i - 1], way[i]);
    EXPECT_EQ(f.route.nextPoint, 4);
}

TEST(Way, OnABeatTheMarkIsNotPassedBeforeItIsTimeToTack) {
    Follower f(2, {{0, 0}, {0, 3}, {4, 4}});
    f.Sail({0, 0}, Place().Towards(58, 2.8));
    EXPECT_EQ(f.route.nextPoint, 2);
}

TEST(Way, AGapInTheFixesTakesNobodyToTheLegThatLeadsTheOtherWay) {
    Follower f(4, {{0, 0}, {0, 3}, {0.2, 3}, {0.2, 0}});
    f.Sail({0.08, 2}, {0.08, 1.5});  // homewards, on a tack
    ASSERT_EQ(f.route.nextPoint, 4);
    f.See({0.08, 1.3}, 180);
    f.Sail({0.08, 1.3}, {0.08, 1.2});
    EXPECT_EQ(f.route.nextPoint, 4);

    Follower g(2, {{0, 0}, {0, 2}, {0, -2}});
    g.Sail({0, 1.5}, {0, 1.8});
    g.Sail({0, 1.5}, {0, 1.4});  // she has turned for home meanwhile
    EXPECT_EQ(g.route.nextPoint, 3);
}

TEST(Way, OneWildFixTakesNobodyToALegThatLiesNearerToHerTack) {
    Follower f(2, {{0, 0}, {0, 3}, {0.3, 3}, {0.3, 0}, {0.5, 0}, {0.5, 3}});
    f.Sail({0.3, 1}, {0.3, 1.2});
    f.See({9, 9});
    f.Sail({0.3, 1.21}, {0.3, 1.3});
    EXPECT_EQ(f.route.nextPoint, 2);

    f.byHand = false;  // nor does any gap under autopilot
    f.Sail({0.3, 1.5}, {0.3, 1.6});
    EXPECT_EQ(f.route.nextPoint, 2);
}

TEST(Way, AfterAFalseFixWhereTwoLegsCrossSheIsOnTheOneThatLeadsHerWay) {
    for (const double aside : {0.01, -0.01}) {
        Follower f(3, {{0, 0}, {0, 2}, {1, 1}, {-1, 1}});
        f.Sail({0, 2}, {0.3, 1.7});
        for (int second = 0; second < 600; ++second) f.See({9, 9}, 0, 0);
        f.Sail({0.006, 1 + aside}, {-0.1, 1.01 + aside});
        EXPECT_EQ(f.route.nextPoint, 4) << aside;
    }
}

TEST(Way, PointsPassedWhileTheGpsWasFalseAreGivenBack) {
    enum { kOneWildFix, kAtAnAirport, kSailingOn };
    for (const int how : {kOneWildFix, kAtAnAirport, kSailingOn}) {
        Follower f;
        f.Sail({0, 1}, {0, 1.5});
        for (int second = 0; second < (how == kOneWildFix ? 1 : 900); ++second) f.See({9, 9});
        EXPECT_EQ(f.route.nextPoint, how == kOneWildFix ? 2 : 4);
        if (how == kSailingOn) {
            f.Sail({0.6, 2}, {0.7, 2});
            EXPECT_EQ(f.route.nextPoint, 3);
        } else {
            f.Sail({0, 1.51}, {0, 1.7});
            EXPECT_EQ(f.route.nextPoint, 2) << how;
        }
    }
}

TEST(Way, UnderAutopilotNoPointIsLostToSeveralFalsePlacesNorToOneFromTheStart) {
    Follower f;
    f.byHand = false;
    f.Sail({0, 1}, {0, 1.5});
    for (int second = 0; second < 20; ++second) f.See(second / 5 % 2 ? Place{-5, 9} : Place{9, 9});
    f.Sail({0, 1.51}, {0, 1.7});
    EXPECT_EQ(f.route.nextPoint, 2);

    Follower g;
    g.byHand = false;
    g.See({5, -5});  // the GPS has only just been switched on
    g.Sail({0, 1}, {0, 2});
    g.Sail({0, 2}, {0.6, 2});
    for (int second = 0; second < 900; ++second) g.See({0.6, 2}, 90, 0);
    ASSERT_EQ(g.route.nextPoint, 3);
    g.See({-9, 5});
    g.Sail({0.6, 2}, {0.7, 2});
    EXPECT_EQ(g.route.nextPoint, 3);

    Follower h;
    h.byHand = false;
    h.Sail({0, 1}, {0, 1.5});
    for (int second = 0; second < 900; ++second) h.See({9, 9});
    ASSERT_EQ(h.route.nextPoint, 4);
    h.See({0.6, 1.2}, 180);
    EXPECT_EQ(h.route.nextPoint, 2) << "it has led her away from every leg";
}

TEST(Way, FarOffTheRouteASecondSilenceOfTheGpsTakesNoPassedPointBack) {
    Follower f;
    f.Sail({0, 1}, {0, 1.4});
    f.PassMinutes(2);
    for (const auto& [from, to] : {std::pair<Place, Place>{{0, 1.6}, {0, 2}}, {{0, 2}, {1, 2}}, {{1, 2}, {1.5, 1.7}}})
        f.Sail(from, to);
    ASSERT_EQ(f.route.nextPoint, 4);
    f.PassMinutes(2);
    f.See({1.4, 1.5}, 200);
    EXPECT_EQ(f.route.nextPoint, 4);
}

TEST(Way, AfterDeadReckoningSheIsOnTheNearestOfTheLegsSince) {
    const std::pair<Place, int> cases[] = {{{0.02, 1.2}, 2}, {{0.3, 1.98}, 3}, {{0.95, 1.2}, 4}};
    for (const auto& [place, next] : cases) {
        Follower f;
        f.See({0, 1});
        f.route.LeaveFix(f.Boat());
        for (const Place reckoned : {Place{0, 2}, {1, 2}, {1, 1}}) f.Reckon(reckoned);
        ASSERT_EQ(f.route.nextPoint, 4);
        f.route.RegainFix({.place = place.OnEarth()});
        EXPECT_EQ(f.route.nextPoint, next);
    }
    for (const Place place : {Place{1, -0.1}, {1, 0.4}}) {
        Follower f(4);
        f.See({1, 0.5}, 180);
        f.route.LeaveFix(f.Boat());
        f.Reckon({1, -0.2});
        f.route.RegainFix({.place = place.OnEarth()});
        EXPECT_EQ(f.route.atEnd, place.north < 0) << "the end has been told";
    }
}

TEST(Way, TurnedRoundDuringDeadReckoningSheIsOnTheNearestOfTheLegsBetween) {
    Follower f;
    f.See({0, 1});
    f.route.LeaveFix(f.Boat());
    for (const Place reckoned : {Place{0, 2}, {1, 2}, {1, 1}}) f.Reckon(reckoned);
    f.route.TurnRound({.place = Place{1, 1}.OnEarth()});
    f.route.RegainFix({.place = Place{0.5, 1.98}.OnEarth()});
    EXPECT_EQ(f.route.NextPlace(), kRoute[1].OnEarth());
}

TEST(Way, AfterDeadReckoningRoundTheTurningPointSheGoesOnHomewards) {
    for (const double aside : {-0.03, -0.01, 0.0, 0.01, 0.03}) {
        Follower f(2, {{0, 0}, {0, 2}, {0, -2}});
        f.See({0, 1.8});
        f.route.LeaveFix(f.Boat());
        for (const Place reckoned : {Place{0, 2}, {0, 1.5}}) f.Reckon(reckoned);
        ASSERT_EQ(f.route.nextPoint, 3);
        f.route.RegainFix({.place = Place{aside, 1.3}.OnEarth(), .course = 180, .knots = 6});
        EXPECT_EQ(f.route.nextPoint, 3) << aside;
    }
}

TEST(Way, WhatTheSimulatorDidToTheRouteCanBeTakenBackButNotWhatTheUserChose) {
    const struct {
        const char* user;
        std::function<void(ActiveRoute&)> chooses;
        Place first, next;
    } cases[] = {
        {"nothing", [](auto&) {}, kRoute[0], kRoute[1]},
        {"the next point", [](auto& route) { route.SetNext(4); }, kRoute[0], kRoute[0]},
        {"another place for a point", [](auto& route) { route.Move(4, Place{5, 5}.OnEarth()); }, {5, 5}, kRoute[1]},
        {"the order", [](auto& route) { route.TurnRound({}); }, kRoute[0], kRoute[1]},
        {"another route", [](auto& route) { route.Replace(Points({{2, 2}, {3, 3}}), 2); }, {2, 2}, {3, 3}},
        {"other points, one by one",
         [](auto& route) {
             while (route.pointCount > 0) route.Remove(1);
             for (const RoutePointRecord& point : Points({{2, 2}, {3, 3}})) route.Insert(route.pointCount + 1, point);
         },
         {2, 2},
         {2, 2}}};
    for (const auto& [user, chooses, first, next] : cases) {
        Follower f;
        f.route.LeaveFix({});
        for (const Place sailed : {kRoute[1], kRoute[2], kRoute[3]}) f.Reckon(sailed);
        f.route.SailBack();
        f.Reckon(kRoute[3]);
        chooses(f.route);
        const ActiveRoute users = f.route.AsUserLeft();
        EXPECT_EQ(users.PlaceOf(1), first.OnEarth()) << user;
        EXPECT_EQ(users.NextPlace(), next.OnEarth()) << user;
    }
}

TEST(Way, ItsLegStaysWhenItsStartIsDeletedAndFollowsWhenThatIsMoved) {
    Follower f(3);
    const Position start = f.route.PlaceOf(2), moved = Place{0.2, 2.2}.OnEarth();
    f.route.Remove(2);
    EXPECT_EQ(f.route.nextPoint, 2);
    EXPECT_EQ(LegStart(f.route), start);
    Follower g(3);
    g.route.Move(2, moved);
    EXPECT_EQ(LegStart(g.route), moved);
}

}  // namespace
}  // namespace zarvo::routes
