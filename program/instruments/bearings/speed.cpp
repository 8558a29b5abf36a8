// The buttons that choose the speed at which the bearing tool times its legs.
#include <algorithm>
#include <cmath>

#include "platform/core/text.h"
#include "program/help/help.h"
#include "program/instruments/bearings/bearings.h"

namespace zarvo::instruments {
namespace {

constexpr double kStep = 0.5;  // knots; also the least speed
constexpr double kGreatestSpeed = 50;

// " 8.5 kt", " .5 kt"
void StepOfferedSpeed(Program& p, double step) {
    double& speed = p.instruments.offeredBearingSpeed;
    speed = std::clamp(speed + step, kStep, kGreatestSpeed);
    QString number = text::Number(speed);
    if (number.startsWith("0.")) number.remove(0, 1);
    p.ui[ctl::BearingSpeed].SetCaption(' ' + number + " kt");
}

void Choose(Program& p, bool boatSpeed) {
    p.instruments.bearingUsesBoatSpeed = boatSpeed;
    if (!boatSpeed) p.instruments.bearingSpeed = float(p.instruments.offeredBearingSpeed);
    p.ui[ctl::BearingSpeedFrame].Hide();
    chart::RedrawInFull(p);
}

void ConnectButton(Program& p, ControlId id, const QString& helpText, Control::Handler click) {
    p.ui[id].OnClick(std::move(click)).OnGotFocus([&p, helpText] { help::ShowMouseHelp(p, tr("Bearings"), helpText); });
}

}  // namespace

void SetBearingSpeed(Program& p, float knots) {
    constexpr double kTenths = 10;
    p.instruments.bearingSpeed = knots;
    p.instruments.offeredBearingSpeed = std::round(knots * kTenths) / kTenths;
    p.ui[ctl::BearingSpeed].SetCaption(text::Fixed(knots, 1) + " kt");
}

void ConnectBearingSpeed(Program& p) {
    ConnectButton(p, ctl::UseBoatSpeedButton, tr("Use current boat speed for calculating time"),
                  [&p] { Choose(p, true); });
    ConnectButton(p, ctl::UseSelectedSpeedButton, tr("Set any speed value for calculating time"),
                  [&p] { Choose(p, false); });
    ConnectButton(p, ctl::BearingSpeedMinus, tr("Reduce speed by 0.5 knots per click"),
                  [&p] { StepOfferedSpeed(p, -kStep); });
    ConnectButton(p, ctl::BearingSpeedPlus, tr("Increase speed by 0.5 knots per click"),
                  [&p] { StepOfferedSpeed(p, kStep); });
}

}  // namespace zarvo::instruments
