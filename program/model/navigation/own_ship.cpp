#include "program/model/navigation/own_ship.h"

#include <algorithm>
#include <cmath>

#include "platform/core/text.h"
#include "program/model/chart/position_text.h"
#include "program/model/common/arithmetic.h"

namespace zarvo::navigation {
namespace {

constexpr float kLeastHeldSpeed = 0.0001F;  // knots
constexpr int kTurnStep = 4;                // degrees
constexpr int kTurnEndsWithin = 8;
constexpr double kSmallestTurn = 10;
constexpr double kLongestStepSeconds = 30;
constexpr float kDrSpeedStep = 0.1F;
constexpr float kMostDrSpeed = 70;

void ContinueTurn(State& nav, double courseToPoint) {
    nav.gnBoatCog =
        common::NormaliseAngle(nav.gnBoatCog + (nav.gnSimTurn == kTurnToStarboard ? kTurnStep : -kTurnStep));
    if (common::GradDiff(nav.gnBoatCog, courseToPoint) > kTurnEndsWithin) return;
    nav.gnBoatCog = common::NormaliseAngle(text::RoundToInt(courseToPoint));
    nav.gnSimTurn = kNoTurn;
}

void SetDrCourse(State& nav, int course) { nav.gnLastGoodCog = nav.gnDrCourse = nav.gnBoatCog = course; }
void SetDrSpeed(State& nav, float speed) { nav.gnDrSpeed = nav.gnBoatSog = speed; }

}  // namespace

int TrueHeading(const State& nav, int variation) {
    return common::NormaliseAngle(nav.gnBoatHeading + (nav.gbHeadingMagnetic ? variation : 0));
}

void MakeBoatTexts(State& nav) {
    const chart::PositionTexts texts = chart::LatLonText(nav.Boat());
    nav.gsBoatLonText = texts.lon;
    nav.gsBoatLatText = texts.lat;
}

void EndTurn(State& nav) {
    nav.gnSimTurn = kNoTurn;
    if (nav.gnSavedTicksPerCycle > 0) nav.gnTicksPerCycle = nav.gnSavedTicksPerCycle;
}

double SteerSimulatedBoat(State& nav, std::optional<double> courseToPoint) {
    if (!courseToPoint) {
        EndTurn(nav);  // its route has gone
        nav.gnBoatSog = std::max(nav.gnBoatSog, kLeastHeldSpeed);
        nav.gnLastGoodSog = nav.gnBoatSog;
    } else if (nav.gnSimTurn != kNoTurn) {
        ContinueTurn(nav, *courseToPoint);
    } else {
        nav.gnBoatCog = common::NormaliseAngle(text::RoundToInt(*courseToPoint));
        nav.gnCentreCycleLimit = kCentreCycleLimit;
        EndTurn(nav);
    }
    nav.gnLastGoodCog = nav.gnBoatCog;
    return courseToPoint && nav.gnSimTurn == kNoTurn ? *courseToPoint : nav.gnBoatCog;
}

bool AdvanceSimulatedBoat(State& nav, double direction, Stamp now) {
    const double elapsed = nav.gbSimFirstStepDone ? Seconds(now - nav.gnSimLastStepTime).count() : 1;
    nav.gbSimFirstStepDone = true;
    nav.gnSimLastStepTime = now;
    if (elapsed <= 0) return false;
    const double knots = nav.gnSimTurn == kNoTurn ? nav.gnBoatSog : nav.gnBoatSog / 2;
    nav.SetBoat(common::DestinationPoint(nav.Boat(), direction,
                                         knots * std::min(elapsed, kLongestStepSeconds) / common::kSecondsPerHour));
    return true;
}

void BeginSimulatedTurn(State& nav, double newCourse) {
    const double change = newCourse - nav.gnBoatCog;
    const bool throughNorth = std::abs(change) >= common::kHalfCircle;
    const Turn side = (change > 0) != throughNorth ? kTurnToStarboard : kTurnToPort;
    nav.BeginTurn(std::abs(change) < kSmallestTurn ? kNoTurn : side);
}

void StepDeadReckoning(State& nav, DrButton button, int steps, int variation) {
    const int shown = common::NormaliseAngle(nav.gnBoatCog - variation);
    const auto steer = [&](int course) { SetDrCourse(nav, common::NormaliseAngle(course + variation)); };
    const float slower = nav.gnBoatSog - kDrSpeedStep * float(steps);
    const float faster = nav.gnBoatSog + kDrSpeedStep * float(steps);
    switch (button) {
        case DrButton::CourseMinus: return steer(shown < steps ? common::kFullCircle - 1 : shown - steps);
        case DrButton::CoursePlus: return steer(shown + steps >= common::kFullCircle ? 0 : shown + steps);
        case DrButton::SpeedMinus: return SetDrSpeed(nav, slower <= 0 ? common::kLeastWay : slower);
        case DrButton::SpeedPlus:
            return SetDrSpeed(nav, faster >= kMostDrSpeed ? kMostDrSpeed + common::kLeastWay : faster);
        case DrButton::None: return;
    }
}

}  // namespace zarvo::navigation
