// The input box. The main window's panel holds the texts and the buttons that act on them; the
// user sees and types into its floating copy.
#include "program/common/common.h"
#include "program/common/layout/chart_area.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/question_stack.h"
#include "program/common/questions/questions.h"
#include "program/model/menu/state.h"
#include "program/model/shell/state.h"
#include "program/program.h"

namespace zarvo::common {
namespace {

constexpr QPoint kBoxFromPointer{0, -50};
constexpr QPoint kPointerInText{120, 6};
constexpr int kPointerMargin = 5;

namespace copy = ctl::FormInputBox;

constexpr int kMarkTypeNameLength = 16;

QPoint BoxPlace(Program& p) {
    if (p.shell.starting || FollowsQuestion(p)) return p.ui[ctl::QuestionPanel].Place().topLeft();
    return PlaceAtPointer(p.pointer.Position(), kBoxFromPointer, p.ui[ctl::InputPanel].Size(), QuestionArea(p));
}

void OpenCopy(Program& p) {
    const QRect place = p.ui[ctl::InputPanel].Move(BoxPlace(p)).Place();
    p.ui[copy::Window].Move(place.topLeft()).Show().Raise();
    ClipPointer(p, place.marginsRemoved(QMargins() + kPointerMargin));
    p.pointer.MoveTo(p.ui[copy::InputText].ScreenPlace().topLeft() + kPointerInText);
}

}  // namespace

void CopyInputTexts(Program& p) {
    p.ui[copy::InputPrompt].SetCaption(p.ui[ctl::InputPrompt].Caption());
    p.ui[copy::InputText].SetText(p.ui[ctl::InputText].Text());
}

void ShowInputBox(Program& p, const Words& prompt, const QString& text, bool refresh) {
    const bool markType = p.common.inputPurpose == menu::purpose::ChangeUserMarkName;
    p.common.inputDone = false;
    p.ui[ctl::InputPrompt].SetCaption(prompt.Pair());
    p.ui[ctl::InputText].SetMaxLength(markType ? kMarkTypeNameLength : 0).SetText(text.trimmed());
    if (IsUnattended(p)) {
        // The proposal is taken; if it is refused, there is nobody to correct it.
        p.ui[refresh ? ctl::InputCancelButton : ctl::InputOkButton].Press();
        return;
    }
    CopyInputTexts(p);
    if (!refresh) OpenCopy(p);
    p.ui[copy::InputText].SetFocus();
    p.ui[copy::InputText].SelectAll();
    MakeWayForPanel(p);
}

QString AskForText(Program& p, const QString& purpose, const Words& prompt, const QString& text) {
    p.common.inputPurpose = purpose;
    ShowInputBox(p, prompt, text);
    p.waiter.Until([&p] { return p.common.inputDone; });
    return p.ui[ctl::InputText].Text();
}

}  // namespace zarvo::common
