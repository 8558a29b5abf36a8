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
    nav.boatCog =
        common::NormaliseAngle(nav.boatCog + (nav.simulatedTurn == kTurnToStarboard ? kTurnStep : -kTurnStep));
    if (common::AngleDifference(nav.boatCog, courseToPoint) > kTurnEndsWithin) return;
    nav.boatCog = common::NormaliseAngle(text::RoundToInt(courseToPoint));
    nav.simulatedTurn = kNoTurn;
}

void SetDrCourse(State& nav, int course) { nav.reckonedCourse = nav.boatCog = course; }

void SetDrSpeed(State& nav, float speed) { nav.reckonedSpeed = nav.boatSog = speed; }

}  // namespace

int TrueHeading(const State& nav, int variation) {
    return common::NormaliseAngle(nav.compassHeading + (nav.headingIsMagnetic ? variation : 0));
}

void MakeBoatTexts(State& nav) {
    const chart::PositionTexts texts = chart::LatLonText(nav.Boat());
    nav.boatLonText = texts.lon;
    nav.boatLatText = texts.lat;
}

void EndTurn(State& nav) {
    nav.simulatedTurn = kNoTurn;
    if (nav.savedTicksPerCycle > 0) nav.ticksPerCycle = nav.savedTicksPerCycle;
}

double SteerSimulatedBoat(State& nav, std::optional<double> courseToPoint) {
    if (!courseToPoint) {
        EndTurn(nav);  // its route has gone
        nav.boatSog = std::max(nav.boatSog, kLeastHeldSpeed);
    } else if (nav.simulatedTurn != kNoTurn) {
        ContinueTurn(nav, *courseToPoint);
    } else {
        nav.boatCog = common::NormaliseAngle(text::RoundToInt(*courseToPoint));
        EndTurn(nav);
    }
    return courseToPoint && nav.simulatedTurn == kNoTurn ? *courseToPoint : nav.boatCog;
}

bool AdvanceSimulatedBoat(State& nav, double direction, Stamp now) {
    const double elapsed = nav.simulatorHasStepped ? Seconds(now - nav.simulatorSteppedAt).count() : 1;
    nav.simulatorHasStepped = true;
    nav.simulatorSteppedAt = now;
    if (elapsed <= 0) return false;
    const double knots = nav.simulatedTurn == kNoTurn ? nav.boatSog : nav.boatSog / 2;
    nav.reckonedPlace.Advance(nav.Boat(), direction,
                              knots * std::min(elapsed, kLongestStepSeconds) / common::kSecondsPerHour);
    nav.SetBoat(nav.reckonedPlace.Rounded());
    return true;
}

void BeginSimulatedTurn(State& nav, double newCourse) {
    const double change = newCourse - nav.boatCog;
    const bool throughNorth = std::abs(change) >= common::kHalfCircle;
    const Turn side = (change > 0) != throughNorth ? kTurnToStarboard : kTurnToPort;
    nav.BeginTurn(std::abs(change) < kSmallestTurn ? kNoTurn : side);
}

void StepDeadReckoning(State& nav, ReckoningButton button, int steps, int variation) {
    const int shown = common::NormaliseAngle(nav.boatCog - variation);
    const auto steer = [&](int course) { SetDrCourse(nav, common::NormaliseAngle(course + variation)); };
    const float slower = nav.boatSog - kDrSpeedStep * float(steps);
    const float faster = nav.boatSog + kDrSpeedStep * float(steps);
    switch (button) {
        case ReckoningButton::CourseMinus: return steer(shown < steps ? common::kFullCircle - 1 : shown - steps);
        case ReckoningButton::CoursePlus: return steer(shown + steps >= common::kFullCircle ? 0 : shown + steps);
        case ReckoningButton::SpeedMinus: return SetDrSpeed(nav, slower <= 0 ? common::kLeastSetSpeed : slower);
        case ReckoningButton::SpeedPlus:
            return SetDrSpeed(nav, faster >= kMostDrSpeed ? kMostDrSpeed + common::kLeastSetSpeed : faster);
        case ReckoningButton::None: return;
    }
}

}  // namespace zarvo::navigation
