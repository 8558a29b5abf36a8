// What the input box's floating copy does with keys and the pointer.
#include "program/common/questions/questions.h"
#include "program/common/shorthands.h"
#include "program/helm/internal.h"

namespace zarvo::helm {
namespace {

namespace copy = ctl::FormInputBox;

void LoadCopy(Program& p) {
    common::CopyInputTexts(p);
    p.ui[copy::OkButton].SetCaption(p.ui[ctl::InputOkButton].Caption());
    p.ui[copy::CancelButton].SetCaption(p.ui[ctl::InputCancelButton].Caption());
}

void HandBack(Program& p, int button) {
    p.ui[ctl::InputText].SetText(p.ui[copy::InputText].Text());
    p.ui[ctl::InputBoxButtons[button]].Press();
}

void PressByKey(Program& p, KeyEvent& key) {
    const bool ok = key.code == common::YesLetter(p);
    if (!ok && key.code != 'N' && key.code != key::kBackspace) return;
    key.handled = true;
    p.ui[ok ? copy::OkButton : copy::CancelButton].Press();
}

}  // namespace

void ConnectInputBox(Program& p) {
    Control& window = p.ui[copy::Window];
    ShareEscape(p, window);
    window.OnLoad([&p] { LoadCopy(p); });
    for (Control* button : p.ui.Elements(copy::InputBoxButtons)) {
        button->OnClick([&p, button] { HandBack(p, button->Id().index); });
        button->OnKeyDown([&p](KeyEvent& key) { PressByKey(p, key); });
    }
    p.ui.OnHover([&p, &window](Control& under) {
        if (!under.IsInside(window)) return;
        common::NoteActivity(p);
        if (!p.ui[ctl::FormYesNo::Window].Visible()) window.Raise();
    });
}

}  // namespace zarvo::helm
