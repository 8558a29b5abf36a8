// The dead-reckoning panel: course and speed by hand. A held button repeats, faster with the right mouse button.
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/instruments/instruments.h"
#include "program/model/navigation/own_ship.h"
#include "program/navigation/panels/panels.h"
#include "program/navigation/panels/run_mode.h"
#include "program/program.h"

namespace zarvo::navigation {
namespace {

constexpr int kLargeStep = 8;

struct StepButton {
    ControlId label;
    ReckoningButton button;
    Colour highlight;
    ControlId above;  // loses its highlight; the button itself when there is none above
};
constexpr StepButton kStepButtons[] = {
    {ctl::DrCourseMinus, ReckoningButton::CourseMinus, colours::kDarkRed, ctl::DrCourseMinus},
    {ctl::DrCoursePlus, ReckoningButton::CoursePlus, colours::kDarkGreen, ctl::DrCoursePlus},
    {ctl::DrSpeedMinus, ReckoningButton::SpeedMinus, colours::kLightGrey, ctl::DrCourseMinus},
    {ctl::DrSpeedPlus, ReckoningButton::SpeedPlus, colours::kLightGrey, ctl::DrCoursePlus},
};

void Step(Program& p, ReckoningButton button, int steps) {
    StepDeadReckoning(p.navigation, button, steps, instruments::ShownVariation(p));
    ShowReckonedCourseAndSpeed(p);
    chart::DrawTheChart(p);
}

void ResetButtons(Program& p) {
    p.ui[ctl::DrNewPositionBack].ResetBack();
    for (const StepButton& step : kStepButtons) p.ui[step.label].ResetBack();
}

void ConnectStepButton(Program& p, const StepButton& step) {
    p.ui[step.label]
        .OnMouseDown([&p, step](const PointerState& pointer) {
            p.navigation.reckoningButton = step.button;
            p.navigation.reckoningStep = pointer.Left() ? ReckoningStep::Small : ReckoningStep::Large;
            p.reckoningTimer.Start();
        })
        .OnPressEnd([&p](const PointerState&) {
            p.reckoningTimer.Stop();
            p.navigation.reckoningStep = ReckoningStep::None;
        })
        .OnMouseUp([&p, step](const PointerState&) { Step(p, step.button, 1); })
        .OnHover([&p, step] {
            p.ui[step.above].ResetBack();
            p.ui[step.label].SetBack(step.highlight);
        });
}

void ConnectHighlights(Program& p) {
    p.ui[ctl::DeadReckoningPanel].OnHover([&p] {
        ResetButtons(p);
        p.ui[ctl::MenuTab].Hide();
    });
    for (const ControlId label :
         {ctl::DrCourseCaption, ctl::DrCourse, ctl::DrSpeedCaption, ctl::DrSpeed, ctl::DrPanelLabel})
        p.ui[label].OnHover([&p] { ResetButtons(p); });
    for (const ControlId label : {ctl::DrNewPosition, ctl::DrNewPositionBack})
        p.ui[label].OnHover([&p] { p.ui[ctl::DrNewPositionBack].SetBack(colours::kMarkerYellow); });
}

}  // namespace

void ConnectDeadReckoningPanel(Program& p) {
    for (const StepButton& step : kStepButtons) ConnectStepButton(p, step);
    p.reckoningTimer.OnTick([&p] {
        const ReckoningStep held = p.navigation.reckoningStep;
        if (held != ReckoningStep::None)
            Step(p, p.navigation.reckoningButton, held == ReckoningStep::Small ? 1 : kLargeStep);
    });
    p.ui[ctl::DrNewPosition].OnMouseUp([&p](const PointerState&) { p.upstairs.DoCommand(p, menu::Command::MoveBoat); });
    p.ui[ctl::CloseDeadReckoningButton].OnClick([&p] { SwitchToSimulator(p); });
    ConnectHighlights(p);
}

}  // namespace zarvo::navigation
