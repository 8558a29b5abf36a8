// The wind options, which stand on two tabs, and the simulator's speed and wind.
#include "platform/core/text.h"
#include "program/common/common.h"
#include "program/instruments/instruments.h"
#include "program/model/navigation/state.h"
#include "program/model/shell/state.h"
#include "program/settings/internal.h"

namespace zarvo::settings {
namespace {

bool WindAvailable(const Program& p) {
    return p.navigation.gbWindReceived || p.navigation.gbSimulator || p.shell.gbVksoEdition;
}

void ShowSimulatorLabels(Program& p) {
    const int knots = p.ui[ctl::SimWindSpeedBar].Value();
    p.ui[ctl::SimSpeed].SetCaption(text::Format(p.ui[ctl::SimSpeedBar].Value() / kSimSpeedStepsPerKnot, "#0.0"));
    p.ui[ctl::SimWindSpeed].SetCaption(p.settings.gbWindInMs ? text::Format(knots * common::kMsPerKnot, "#0.0") + " m/s"
                                                             : QString::number(knots) + " kn");
    p.ui[ctl::SimWindAngle].SetCaption(QString::number(p.ui[ctl::SimWindAngleBar].Value()) + common::kDegreeSign);
}

void ShowWindFrames(Program& p) {
    const bool simulated = p.navigation.gbSimulator || p.shell.gbVksoEdition;
    p.ui[ctl::WindSimulatorFrame].Show(simulated);
    p.ui[ctl::WindSimulatorControls].Show(simulated && (p.instruments.gbWindArrow || p.instruments.gbWindInstrument));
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

// A bar changes the boat's values only in the simulator, never those of real instruments.
void ConnectBar(Program& p, ControlId bar, void (*apply)(navigation::State&, int)) {
    p.ui[bar].OnChange([&p, bar, apply] {
        ShowSimulatorLabels(p);
        if (p.navigation.gbSimulator && !p.shell.gbInitialising) apply(p.navigation, p.ui[bar].Value());
    });
}

}  // namespace

void ShowSimulatorControls(Program& p) {
    const auto& boat = p.navigation;
    p.ui[ctl::SimSpeedBar].Quietly()->SetValue(text::RoundToInt(boat.gnSimSpeed * kSimSpeedStepsPerKnot));
    p.ui[ctl::SimWindSpeedBar].Quietly()->SetValue(text::RoundToInt(boat.gnWindSpeed));
    p.ui[ctl::SimWindAngleBar].Quietly()->SetValue(std::abs(boat.gnWindAngle));
    p.ui[boat.gsWindSide == "L" ? ctl::WindFromPort : ctl::WindFromStarboard].SetChecked();
    common::Tick(p, ctl::SimWindArrowOption, p.instruments.gbWindArrow);
    ShowSimulatorLabels(p);
    ShowWindFrames(p);
}

void ConnectWindAndSimulator(Program& p) {
    ConnectWindOption(p, {ctl::WindArrowOption, ctl::SimWindArrowOption},
                      [](Program& p, bool on) { p.instruments.gbWindArrow = on; });
    ConnectWindOption(p, {ctl::WindInstrumentOption, ctl::SimWindInstrumentOption}, [](Program& p, bool on) {
        instruments::ShowWindInstrument(p, p.instruments.gbWindInstrument = on);
    });
    for (const ControlId unit : {ctl::WindInKnots, ctl::WindInMetres})
        p.ui[unit].OnUserClick([&p, unit] {
            p.settings.gbWindInMs = unit == ctl::WindInMetres;
            p.ui[ctl::WindUnitText].SetCaption(p.settings.gbWindInMs ? "m/s" : "kts");
            instruments::RefreshDataBoxes(p);
        });

    ConnectBar(p, ctl::SimSpeedBar, [](navigation::State& boat, int steps) {
        boat.gnSimSpeed = float(steps) / kSimSpeedStepsPerKnot + common::kLeastWay;
        if (!boat.gbDeadReckoning) boat.gnBoatSog = boat.gnSimSpeed;
    });
    ConnectBar(p, ctl::SimWindSpeedBar, [](navigation::State& boat, int knots) { boat.gnWindSpeed = float(knots); });
    ConnectBar(p, ctl::SimWindAngleBar, [](navigation::State& boat, int degrees) { boat.gnWindAngle = degrees; });
    p.ui[ctl::WindFromPort].OnUserClick([&p] { p.navigation.gsWindSide = "L"; });
    p.ui[ctl::WindFromStarboard].OnUserClick([&p] { p.navigation.gsWindSide = "R"; });
}

}  // namespace zarvo::settings
