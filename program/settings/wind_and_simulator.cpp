// The wind options, which stand on two tabs, and the simulator's speed and wind.
#include "platform/core/text.h"
#include "program/common/common.h"
#include "program/instruments/instruments.h"
#include "program/settings/internal.h"

namespace zarvo::settings {
namespace {

bool WindAvailable(const Program& p) {
    return p.navigation.windReceived || p.navigation.Simulates() || p.shell.isVksoEdition;
}

void ShowSimulatorLabels(Program& p) {
    const int knots = p.ui[ctl::SimWindSpeedBar].Value();
    p.ui[ctl::SimSpeed].SetCaption(text::Fixed(p.ui[ctl::SimSpeedBar].Value() / kSimSpeedStepsPerKnot, 1));
    p.ui[ctl::SimWindSpeed].SetCaption(p.settings.windInMs ? text::Fixed(knots * common::kMsPerKnot, 1) + " m/s"
                                                           : QString::number(knots) + " kn");
    p.ui[ctl::SimWindAngle].SetCaption(QString::number(p.ui[ctl::SimWindAngleBar].Value()) + common::kDegreeSign);
}

void ShowWindFrames(Program& p) {
    const bool simulated = p.navigation.Simulates() || p.shell.isVksoEdition;
    p.ui[ctl::WindSimulatorFrame].Show(simulated);
    p.ui[ctl::WindSimulatorControls].Show(simulated &&
                                          (p.instruments.showWindArrow || p.instruments.showWindInstrument));
}

// One option in two boxes; refused without wind data.
void ConnectWindOption(Program& p, std::array<ControlId, 2> boxes, void (*apply)(Program&, bool)) {
    for (const ControlId pressed : boxes)
        p.ui[pressed].OnUserClick([&p, boxes, pressed, apply] {
            const bool on = p.ui[pressed].Checked() && WindAvailable(p);
            apply(p, on);
            for (const ControlId box : boxes) p.ui[box].SetChecked(on);
            ShowWindFrames(p);
            Redraw(p);
        });
}

// These two change nothing outside the simulator: the wind is that of real instruments.
void SimulateWindSpeed(Program& p, int knots) {
    if (p.navigation.Simulates()) p.navigation.apparentWindSpeed = float(knots);
}

void SimulateWindAngle(Program& p, int offBow) {
    if (p.navigation.Simulates()) p.navigation.apparentWindAngle = p.ui[ctl::WindFromPort].Checked() ? -offBow : offBow;
}

void ConnectBar(Program& p, ControlId bar, void (*apply)(Program&, int)) {
    p.ui[bar].OnChange([&p, bar, apply] {
        ShowSimulatorLabels(p);
        if (!p.shell.starting) apply(p, p.ui[bar].Value());
    });
}

}  // namespace

void ShowSimulatorControls(Program& p) {
    const auto& boat = p.navigation;
    p.ui[ctl::SimSpeedBar].Quietly()->SetValue(text::RoundToInt(boat.simulatedSpeed * kSimSpeedStepsPerKnot));
    p.ui[ctl::SimWindSpeedBar].Quietly()->SetValue(text::RoundToInt(boat.apparentWindSpeed));
    p.ui[ctl::SimWindAngleBar].Quietly()->SetValue(std::abs(boat.apparentWindAngle));
    p.ui[boat.apparentWindAngle < 0 ? ctl::WindFromPort : ctl::WindFromStarboard].SetChecked();
    common::Tick(p, ctl::SimWindArrowOption, p.instruments.showWindArrow);
    ShowSimulatorLabels(p);
    ShowWindFrames(p);
}

void ConnectWindAndSimulator(Program& p) {
    ConnectWindOption(p, {ctl::WindArrowOption, ctl::SimWindArrowOption},
                      [](Program& p, bool on) { p.instruments.showWindArrow = on; });
    ConnectWindOption(p, {ctl::WindInstrumentOption, ctl::SimWindInstrumentOption}, [](Program& p, bool on) {
        instruments::ShowWindInstrument(p, p.instruments.showWindInstrument = on);
    });
    for (const ControlId unit : {ctl::WindInKnots, ctl::WindInMetres})
        p.ui[unit].OnUserClick([&p, unit] {
            p.settings.windInMs = unit == ctl::WindInMetres;
            instruments::RefreshDataBoxes(p);
        });

    ConnectBar(p, ctl::SimSpeedBar, [](Program& p, int steps) {
        navigation::State& boat = p.navigation;
        boat.simulatedSpeed = float(steps) / kSimSpeedStepsPerKnot + common::kLeastSetSpeed;
        if (boat.Simulates()) boat.boatSog = boat.simulatedSpeed;
    });
    ConnectBar(p, ctl::SimWindSpeedBar, SimulateWindSpeed);
    ConnectBar(p, ctl::SimWindAngleBar, SimulateWindAngle);
    for (const ControlId side : {ctl::WindFromPort, ctl::WindFromStarboard})
        p.ui[side].OnUserClick([&p] { SimulateWindAngle(p, std::abs(p.navigation.apparentWindAngle)); });
}

}  // namespace zarvo::settings
