// What the buttons of a question and of the mode panel do with the pointer and the keys. A question has them in the
// main window's own panel, and in its floating copy; they only note the answer.
#include "program/common/layout/layout.h"
#include "program/common/questions/question_stack.h"
#include "program/common/shorthands.h"
#include "program/helm/internal.h"
#include "program/help/help.h"
#include "program/model/chart/state.h"
#include "program/model/marks/state.h"
#include "program/model/routes/state.h"
#include "program/model/shell/state.h"

namespace zarvo::helm {
namespace {

namespace copy = ctl::FormYesNo;

// The keys stand for the answers, whichever button has the focus.
std::optional<bool> AnswerOf(const Program& p, const KeyEvent& key) {
    if (key.code == common::YesLetter(p) || key.code == key::kEnter || key.code == key::kSpace) return true;
    if (key.code == 'N' || key.code == key::kBackspace) return false;
    return std::nullopt;
}

void AnswerByKey(Program& p, KeyEvent& key) {
    const std::optional<bool> yes = AnswerOf(p, key);
    if (!yes) return;
    key.handled = true;
    common::Answer(p, *yes);
}

void ShowQuestionHelp(Program& p) {
    if (p.shell.starting) return;
    if (p.ui[ctl::QuestionNoButton].Visible())
        help::ShowMouseHelp(p, {"Spørsmål", "Question"}, {"Bare klikk Ja eller Nei", "Just click Yes or No"});
    else
        help::ShowMouseHelp(p, {"Fortsett", "Continue"}, {"Bare klikk OK", "Just click OK"});
}

void ShowModeHelp(Program& p) {
    if (p.routes.routeMode) {
        help::ShowMouseHelp(p, {"Ruteendring", "Edit Route"},
                            common::ClickText({"Avslutte ruteendring", "Stop editing route"}));
    } else if (p.marks.waypointMode) {
        help::ShowMouseHelp(p, {"Avslutte", "Close"},
                            common::ClickText({"Avslutte operasjonen", "Exit waypoint mode"}));
    }
}

// Where the focus comes by a key, it brings the pointer.
void ConnectFocus(Program& p, Control& button, void (*showHelp)(Program&)) {
    button.OnGotFocus([&p, &button, showHelp] {
        constexpr QPoint kOnButton{19, 19};
        const QRect place = button.ScreenPlace();
        if (!place.contains(p.pointer.Position())) p.pointer.MoveTo(place.topLeft() + kOnButton);
        common::SetPointerShape(p, common::kHandBlack);
        if (!p.shell.starting) common::MakeWayForPanel(p);
        showHelp(p);
    });
    common::FocusOnHover(p, button);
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
        if (!AnswerOf(p, key)) return;
        key.handled = true;
        button.Press();
    });
    ConnectFocus(p, button, ShowModeHelp);
    Control& panel = p.ui[ctl::ModePanelBack];
    panel.OnHover([&panel] { panel.SetFocus(); });
    panel.OnGotFocus([&p] {
        help::ShowPanelMouseHelp(p);
        p.chart.PauseMagnifier();
    });
    panel.OnKeyDown([&p](KeyEvent& key) {
        if (!key::Direction(key.code).isNull()) LeaveForChart(p, key);
    });
}

void ConnectQuestion(Program& p) {
    for (const ControlId id : {ctl::QuestionYesButton, ctl::QuestionNoButton}) {
        p.ui[id].OnClick([&p, yes = id == ctl::QuestionYesButton] { common::Answer(p, yes); });
        p.ui[id].OnKeyDown([&p](KeyEvent& key) { AnswerByKey(p, key); });
        ConnectFocus(p, p.ui[id], ShowQuestionHelp);
    }
}

void ConnectFloatingCopy(Program& p) {
    Control& window = p.ui[copy::Window];
    ShareEscape(p, window);
    for (const ControlId id : {copy::YesButton, copy::NoButton}) {
        Control& button = p.ui[id];
        button.OnClick([&p, yes = id == copy::YesButton] {
            if (!common::IsUnread(p)) common::Answer(p, yes);
        });
        button.OnKeyDown([&p](KeyEvent& key) { AnswerByKey(p, key); });
        button.OnGotFocus([&p] { ShowQuestionHelp(p); });
        button.OnHover([&button] { button.SetFocus(); });
    }
    p.ui.OnHover([&p, &window](Control& under) {
        if (under.IsInside(window)) common::NoteActivity(p);
        if (window.Visible()) window.Raise();
    });
}

}  // namespace

void ConnectAnswerButtons(Program& p) {
    ConnectModeButton(p);
    ConnectQuestion(p);
    ConnectFloatingCopy(p);
}

}  // namespace zarvo::helm
