// What the buttons of a question and of the mode panel do with the pointer and the keys. Those of a question only note
// the answer.
#include "program/common/layout/layout.h"
#include "program/common/questions/mode_panel.h"
#include "program/common/questions/question_stack.h"
#include "program/common/shorthands.h"
#include "program/helm/internal.h"
#include "program/help/help.h"

namespace zarvo::helm {
namespace {

namespace form = ctl::FormYesNo;

// Enter and Space press the button that has the focus. These stand for the answers, whichever that is.
std::optional<bool> AnswerOf(const KeyEvent& key) {
    if (key.code == common::YesLetter()) return true;
    if (key.code == 'N' || key.code == key::kBackspace) return false;
    return std::nullopt;
}

void AnswerByKey(Program& p, KeyEvent& key) {
    if (const int way = key::Direction(key.code).x(); way != 0)
        p.ui[way < 0 ? form::YesButton : form::NoButton].SetFocus();
    const std::optional<bool> yes = AnswerOf(key);
    if (!yes) return;
    key.handled = true;
    // Backspace also finds the boat, and Shift+N chooses a route point. If nobody has asked, they were meant to.
    const common::OpenQuestion* question = p.Local<common::Questions>().Shown();
    const bool isShortcut = key.code == key::kBackspace || key.shift || key.ctrl;
    if (isShortcut && question && question->CameByItself()) return;
    common::Answer(p, *yes);
}

help::HelpText QuestionHelp(const Program& p) {
    if (p.shell.starting) return {};
    if (p.ui[form::NoButton].Visible()) return {tr("Question"), tr("Just click Yes or No")};
    return {tr("Continue"), tr("Just click OK")};
}

help::HelpText ModeHelp(const Program& p) {
    if (p.routes.routeMode && !p.routes.autopilotStartPending)
        return {tr("Edit Route"), common::ClickText(tr("Stop editing route"))};
    if (p.marks.waypointMode) return {tr("Close"), common::ClickText(tr("Exit waypoint mode"))};
    return {};
}

void LeaveForChart(Program& p, KeyEvent& key) {
    key.handled = true;
    constexpr int kFromEdge = 60;
    common::MovePointerToColumn(p, p.ui[ctl::ChartPicture].Width() - kFromEdge);
    p.ui[ctl::ChartPicture].SetFocus();
}

void ConnectModeButton(Program& p) {
    Control& button = p.ui[ctl::ModeConfirmButton];
    button.OnClick([&p] { common::PressModeButton(p); });
    button.OnKeyDown([&p, &button](KeyEvent& key) {
        if (key.code == key::kLeft || key.code == key::kDown || key.code == key::kTab) return LeaveForChart(p, key);
        if (!AnswerOf(key)) return;
        key.handled = true;
        button.Press();
    });
    button.OnGotFocus([&p, &button] {
        constexpr QPoint kOnButton{19, 19};
        const QRect place = button.ScreenPlace();  // where the focus comes by a key, it brings the pointer
        if (!place.contains(p.pointer.Position())) p.pointer.MoveTo(place.topLeft() + kOnButton);
        common::MakeWayForPanel(p);
    });
    help::TellHelp(p, ctl::ModeConfirmButton, [&p] { return ModeHelp(p); });
    common::FocusOnHover(button);
    Control& panel = p.ui[ctl::ModePanelBack];
    common::FocusOnHover(panel);
    panel.OnGotFocus([&p] { p.chart.PauseMagnifier(); });
    panel.OnKeyDown([&p](KeyEvent& key) {
        if (!key::Direction(key.code).isNull()) LeaveForChart(p, key);
    });
}

void ConnectQuestion(Program& p) {
    Control& window = p.ui[form::Window];
    for (const ControlId id : {form::YesButton, form::NoButton}) {
        Control& button = p.ui[id];
        button.OnClick([&p, yes = id == form::YesButton] {
            if (!common::IsUnread(p)) common::Answer(p, yes);
        });
        button.OnKeyDown([&p](KeyEvent& key) { AnswerByKey(p, key); });
        help::TellHelp(p, id, [&p] { return QuestionHelp(p); });
        common::FocusOnHover(button);
    }
    // At the start neither button may have the focus, but perhaps what was pressed beside the question.
    p.ui.Main().OnKeyDown([&p](KeyEvent& key) {
        if (p.shell.starting && common::IsQuestionShown(p)) AnswerByKey(p, key);
    });
    p.ui.OnAnyPress([&p, &window](const Control& pressed) {
        if (!pressed.IsInside(window) && !pressed.TakesAnyFinger()) common::TakePressBeside(p);
    });
}

}  // namespace

void ConnectAnswerButtons(Program& p) {
    ConnectModeButton(p);
    ConnectQuestion(p);
}

}  // namespace zarvo::helm
