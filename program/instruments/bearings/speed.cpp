// The buttons that choose the speed at which the bearing tool times its legs.
#include <algorithm>
#include <cmath>

#include "platform/core/text.h"
#include "program/instruments/bearings/bearings.h"

namespace zarvo::instruments {
namespace {

constexpr double kStep = 0.5, kLeastSpeed = 1, kGreatestSpeed = 50;  // knots; below the least no time is told

// " 8.5 kt"
void StepOfferedSpeed(Program& p, double step) {
    double& speed = p.instruments.offeredBearingSpeed;
    speed = std::clamp(speed + step, kLeastSpeed, kGreatestSpeed);
    p.ui[ctl::BearingSpeed].SetCaption(' ' + text::Number(speed) + " kt");
}

void Choose(Program& p, bool boatSpeed) {
    p.instruments.bearingUsesBoatSpeed = boatSpeed;
    if (!boatSpeed) p.instruments.bearingSpeed = float(p.instruments.offeredBearingSpeed);
    p.ui[ctl::BearingSpeedFrame].Hide();
    chart::RedrawInFull(p);
}

}  // namespace

void SetBearingSpeed(Program& p, float knots) {
    constexpr double kTenths = 10;
    p.instruments.bearingSpeed = knots;
    p.instruments.offeredBearingSpeed = std::round(knots * kTenths) / kTenths;
    p.ui[ctl::BearingSpeed].SetCaption(text::Fixed(knots, 1) + " kt");
}

void ConnectBearingSpeed(Program& p) {
    p.ui[ctl::UseBoatSpeedButton].OnClick([&p] { Choose(p, true); });
    p.ui[ctl::UseSelectedSpeedButton].OnClick([&p] { Choose(p, false); });
    p.ui[ctl::BearingSpeedMinus].OnClick([&p] { StepOfferedSpeed(p, -kStep); });
    p.ui[ctl::BearingSpeedPlus].OnClick([&p] { StepOfferedSpeed(p, kStep); });
}

}  // namespace zarvo::instruments
