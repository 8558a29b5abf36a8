// The mouse-help window, and the pointer's shape. Every control has a general text, and its row's pointer; a handler
// that knows better writes over them.
#include "program/common/shorthands.h"
#include "program/help/internal.h"
#include "program/help/texts.h"
#include "program/model/shell/state.h"

namespace zarvo::help {
namespace {

namespace window = ctl::FormMouseHelp;

struct GeneralHelp {
    explicit GeneralHelp(const Program& p) : texts(ReadControlHelp(p.shell.helpFolder)) {}

    QHash<QString, QString> texts;
};

struct Hover {
    const Control* control = nullptr;
    // A control that keeps the focus is not told when the pointer comes back, so what it had chosen is kept for it.
    const Control* leftWithFocus = nullptr;
    QString keptCursor;
    QString keptTitle, keptText;
};

constexpr const char* kShapes[] = {common::kArrowCursor, common::kHandWhite, common::kHandBlack};  // by PointerLook

QString DefaultTitle() { return tr("Mouse Help"); }
// While there is nothing else to say. An empty sheet would only cover the chart.
QString FirstHint() { return tr("Point at something to see what it does."); }

// The text of the control, or of the nearest container that has one.
bool ShowGeneralHelp(Program& p, const Control* control) {
    const auto& texts = p.Local<GeneralHelp>().texts;
    for (; control; control = control->Parent()) {
        const auto text = texts.find(control->Name());
        if (text == texts.end()) continue;
        constexpr int kShortestTitle = 3, kLongestTitle = 24;
        const QString caption = QString(control->Caption()).remove(u'&').simplified();
        const bool isTitle = control->Kind() != ControlKind::Combo && caption.size() >= kShortestTitle &&
                             caption.size() <= kLongestTitle;
        ShowMouseHelp(p, isTitle ? caption : DefaultTitle(), *text);
        return true;
    }
    return false;
}

void ShowPlainHelp(Program& p) {
    if (p.ui[ctl::DataBoxEditor].Visible())
        ShowMouseHelp(p, DefaultTitle(), tr("Follow help text in the panel"));
    else if (!ShowGeneralHelp(p, p.ui.At(p.pointer.Position())))
        ShowMouseHelp(p, DefaultTitle(), tr("Help text not available"));
}

// Such a label gives its picture the focus, and shares its help.
bool IsLabelOn(const Control& control, const Control& ground) {
    return control.Kind() == ControlKind::Label && control.Parent() == &ground;
}

void PointerOver(Program& p, const Control& control) {
    Hover& hover = p.Local<Hover>();
    const Control* left = std::exchange(hover.control, &control);
    if (left == &control) return;
    if (const Control* focus = p.ui.Focus(); left && focus && (left == focus || IsLabelOn(*left, *focus)))
        hover = {&control, focus, p.common.cursorName, p.help.mouseHelpTitle, p.help.mouseHelpText};
    const Control* kept = hover.leftWithFocus;
    const bool back = kept && kept->HasFocus() && (&control == kept || IsLabelOn(control, *kept));
    common::SetPointerShape(p, back ? hover.keptCursor : kShapes[int(control.PointerOver())]);
    if (!p.help.mouseHelpOn) return;
    if (back)
        ShowMouseHelp(p, hover.keptTitle, hover.keptText);
    else
        ShowGeneralHelp(p, &control);
}

}  // namespace

void ShowMouseHelp(Program& p, const QString& title, const QString& text) {
    p.ui[window::HelpTitle].SetCaption(p.help.mouseHelpTitle = title);
    p.help.mouseHelpText = text;
    p.ui[window::HelpText].SetText(text.isEmpty() ? FirstHint() : text);
}

void HelpOnFocus(Program& p, ControlId control, const QString& title, const QString& text) {
    p.ui[control].OnGotFocus([&p, title, text] { ShowMouseHelp(p, title, text); });
}

bool HasLostItsSubject(Program& p) {
    const Control*& control = p.Local<Hover>().control;
    if (!control || control->Shown() || common::IsPopupShown(p)) return false;
    control = nullptr;
    return true;
}

void ShowDefaultMouseHelp(Program& p) {
    if (common::IsPopupShown(p)) return;
    ShowPlainHelp(p);
}

void ShowPanelMouseHelp(Program& p) {
    if (!common::IsPopupShown(p)) ShowPlainHelp(p);
}

void ClearMouseHelpText(Program& p) {
    if (!common::IsPopupShown(p)) ShowMouseHelp(p, DefaultTitle(), "");
}

void ConnectMouseHelp(Program& p) {
    p.ui.OnHover([&p](const Control& control) { PointerOver(p, control); });
    p.ui[window::Window].OnUnload([&p] { p.help.mouseHelpTop = p.ui[window::Window].Top() * kTwipsPerPixel; });
    p.ui[ctl::ShowMouseHelpLabel].OnMouseUp(common::AnyMouse([&p] {
        ShowMouseHelpWindow(p);
        p.ui[ctl::ShowMouseHelpFrame].Hide();
    }));
}

void ShowMouseHelpWindow(Program& p) {
    p.help.mouseHelpOn = true;
    if (p.ui[window::HelpText].Text().isEmpty()) ShowMouseHelp(p, DefaultTitle(), "");
    p.ui[window::Window].Move(0, p.help.mouseHelpTop / kTwipsPerPixel).Show();
    KeepLeftCornerClear(p);
}

void ShowHint(Program& p, const QString& hint) { p.ui[ctl::SettingsHelpText].SetCaption(hint).Show(); }

}  // namespace zarvo::help
