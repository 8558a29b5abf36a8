// The input box. The main window's panel holds the texts and the buttons that act on them; the
// user sees and types into its floating copy.
#include "program/common/internal.h"
#include "program/common/layout/chart_area.h"
#include "program/menu/menu.h"
#include "program/program.h"
#include "program/shell/shell.h"

namespace zarvo::common {
namespace {

constexpr QPoint kBoxFromPointer{0, -50};
constexpr QPoint kPointerInText{120, 6};
constexpr int kPointerMargin = 5;

namespace copy = ctl::FormInputBox;

constexpr int kMarkTypeNameLength = 16;

void CopyTexts(Program& p) {
    p.ui[copy::InputPrompt].SetCaption(p.ui[ctl::InputPrompt].Caption());
    p.ui[copy::InputText].SetText(p.ui[ctl::InputText].Text());
}

void LoadCopy(Program& p) {
    CopyTexts(p);
    p.ui[copy::OkButton].SetCaption(p.ui[ctl::InputOkButton].Caption());
    p.ui[copy::CancelButton].SetCaption(p.ui[ctl::InputCancelButton].Caption());
    p.common.gbInputBoxUp = p.common.gbPopupOpen = true;
}

void HandBack(Program& p, int button) {
    p.ui[ctl::InputText].SetText(p.ui[copy::InputText].Text());
    p.ui[ctl::Com_InputBox[button]].Press();
}

void PressByKey(Program& p, KeyEvent& key) {
    const bool ok = key.code == YesLetter(p);
    if (!ok && key.code != 'N' && key.code != key::kBackspace) return;
    key.handled = true;
    p.ui[ok ? copy::OkButton : copy::CancelButton].Press();
}

QPoint BoxPlace(Program& p) {
    if (p.shell.gbInitialising || FollowsQuestion(p)) return p.ui[ctl::QuestionPanel].Place().topLeft();
    return PlaceAtPointer(p.pointer.Position(), kBoxFromPointer, p.ui[ctl::InputPanel].Size(), QuestionArea(p));
}

void OpenCopy(Program& p) {
    const QRect place = p.ui[ctl::InputPanel].Move(BoxPlace(p)).Place();
    p.ui[copy::Window].Move(place.topLeft()).Show().Raise();
    ClipPointer(p, place.marginsRemoved(QMargins() + kPointerMargin));
    p.pointer.MoveTo(p.ui[copy::InputText].ScreenPlace().topLeft() + kPointerInText);
}

}  // namespace

void ShowInputBox(Program& p, const Words& prompt, const QString& text, bool refresh) {
    const bool markType = p.common.gsInputPurpose == menu::purpose::ChangeUserMarkName;
    p.common.gbInputDone = false;
    if (!refresh) p.common.gsInputProposal = text.trimmed();
    p.common.gbTextEntry = p.common.gbPopupOpen = true;
    p.ui[ctl::InputPrompt].SetCaption(prompt.Pair());
    p.ui[ctl::InputText].SetMaxLength(markType ? kMarkTypeNameLength : 0).SetText(text.trimmed());
    if (shell::IsUnattended(p)) {
        // The proposal is taken; if it is refused, there is nobody to correct it.
        p.ui[refresh ? ctl::InputCancelButton : ctl::InputOkButton].Press();
        return;
    }
    CopyTexts(p);
    if (!refresh) OpenCopy(p);
    p.ui[copy::InputText].SetFocus();
    p.ui[copy::InputText].SelectAll();
    MakeWayForPanel(p);
}

QString AskForText(Program& p, const QString& purpose, const Words& prompt, const QString& text) {
    p.common.gsInputPurpose = purpose;
    ShowInputBox(p, prompt, text);
    p.waiter.Until([&p] { return p.common.gbInputDone; });
    return p.ui[ctl::InputText].Text();
}

void ConnectInputBox(Program& p) {
    Control& window = p.ui[copy::Window];
    ShareEscape(p, window);
    window.OnLoad([&p] { LoadCopy(p); });
    window.OnUnload([&p] { p.common.gbPopupOpen = false; });
    for (Control* button : p.ui.Elements(copy::Com_InputBox)) {
        button->OnClick([&p, button] { HandBack(p, button->Id().index); });
        button->OnKeyDown([&p](KeyEvent& key) { PressByKey(p, key); });
    }
    p.ui.OnHover([&p, &window](Control& under) {
        if (!under.IsInside(window)) return;
        NoteActivity(p);
        CursorChange(p, kArrowCursor);
        if (!p.common.gbYesNoFormShown) window.Raise();
    });
}

}  // namespace zarvo::common
