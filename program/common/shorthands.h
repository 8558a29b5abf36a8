// Short forms of what nearly every panel does.
#pragma once

#include "platform/ui/control.h"
#include "program/common/common.h"
#include "program/common/questions/questions.h"
#include "program/program.h"

namespace zarvo::common {

// A question with yes and no.
inline bool Ask(Program& p, const QString& title, const QString& text = {}) {
    return AskYesNo(p, {.title = title, .text = text});
}

// A notice with an OK button. False when it was ended by other means.
inline bool Tell(Program& p, const QString& title, const QString& text = {}) {
    return AskYesNo(p, {.title = title, .text = text, .buttons = Buttons::Ok, .once = true});
}

// The same, which closes by itself after 20 seconds.
inline void TellBriefly(Program& p, const QString& title) {
    AskYesNo(p, {.title = title, .buttons = Buttons::Ok, .automatic = AutomaticYes::After20Seconds});
}

// For a notice that has only one line.
inline QString NotSavedText(const QString& name) { return tr("Could not save: ") + name; }
inline void TellNotSaved(Program& p, const QString& name) { Tell(p, tr("Could not save"), name); }

// One a line, and of many only the first, with their number.
QString NamesOf(const QStringList& names);
// For a question about files whose list may be gone, or shows their names cut: what they are, and then `text`.
inline QString WithNames(const QStringList& names, const QString& text) { return NamesOf(names) + "\r\n" + text; }
inline void TellNotRead(Program& p, const QStringList& names) { Tell(p, tr("Could not read"), NamesOf(names)); }
inline void TellNotDeleted(Program& p, const QStringList& names) { Tell(p, tr("Could not delete"), NamesOf(names)); }

// Puts the control's right edge at `edge`.
inline Control& PlaceLeftOf(Control& control, int edge) { return control.SetLeft(edge - control.Width()); }

inline Control& CentreIn(Control& control, QSize room) {
    const QSize spare = room - control.Size();
    return control.Move(spare.width() / 2, spare.height() / 2);
}

// Puts a window's top left corner there, or as near as keeps the window inside the main one.
Control& MoveInside(const Program& p, Control& window, QPoint corner);

inline Control& Resize(Control& control, QSize size) { return control.Resize(size.width(), size.height()); }

// A label button as it looks when the pointer is elsewhere.
inline void WhiteOnBlack(Control& label) { label.SetBack(colours::kBlack).SetFore(colours::kWhite); }

// Pointing at the control gives it the focus.
inline void FocusOnHover(Control& control) {
    control.OnHover([&control] { control.SetFocus(); });
}

// A mouse-help text that tells what the left button does, and the right one if it does anything.
inline QString ClickText(const QString& left, const QString& right = {}) {
    QString text = tr("LEFT CLICK\r\n") + left;
    if (right.isEmpty()) return text;
    return text + tr("\r\n\r\nRIGHT CLICK\r\n") + right;
}

// A handler for events whose place and button don't matter.
template <class Action>
Control::MouseHandler AnyMouse(Action action) {
    return [action](const PointerState&) { action(); };
}

// A handler for the right button alone.
template <class Action>
Control::MouseHandler RightButton(Action action) {
    return [action](const PointerState& pointer) {
        if (pointer.Right()) action();
    };
}

// The key that answers yes.
inline char YesLetter() { return GetLanguage() == Language::Norwegian ? 'J' : 'Y'; }

}  // namespace zarvo::common
