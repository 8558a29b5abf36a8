// The mouse-help window, and the pointer's shape. Every control has its own in the tables; a handler that knows better
// chooses another shape.
#include <map>

#include "program/common/shorthands.h"
#include "program/help/internal.h"
#include "program/help/texts.h"

namespace zarvo::help {
namespace {

namespace window = ctl::FormMouseHelp;

struct HelpTable {
    explicit HelpTable(const Program& p) : texts(ReadControlHelp(p.shell.helpFolder)) {}

    QHash<QString, HelpText> texts;
};

struct HelpFromCode {
    std::map<const Control*, std::function<HelpText()>> texts;
};

// What the help tells of, unless its text came by itself.
struct Subject {
    const Control* control = nullptr;
};

struct Hover {
    const Control* control = nullptr;
    // A control that keeps the focus is not told when the pointer comes back, so the shape that it had chosen is kept.
    const Control* leftWithFocus = nullptr;
    QString keptCursor;
};

constexpr const char* kShapes[] = {common::kArrowCursor, common::kHandWhite, common::kHandBlack};  // by PointerLook

QString DefaultTitle() { return tr("Mouse Help"); }
// While there is nothing else to say. An empty sheet would only cover the chart.
QString FirstHint() { return tr("Point at something to see what it does."); }

QString TitleFor(const Control& control) {
    constexpr int kShortestTitle = 3, kLongestTitle = 24;
    const QString caption = QString(control.Caption()).remove(u'&').simplified();
    const bool isTitle =
        control.Kind() != ControlKind::Combo && caption.size() >= kShortestTitle && caption.size() <= kLongestTitle;
    return isTitle ? caption : DefaultTitle();
}

// Of the control, or of the nearest container that has a text.
bool ShowHelpOf(Program& p, const Control* subject) {
    for (const Control* control = subject; control; control = control->Parent()) {
        const auto help = HelpOf(p, *control);
        if (!help) continue;
        ShowMouseHelp(p, help->title, help->text);
        p.Local<Subject>().control = subject;
        return true;
    }
    return false;
}

// Such a label gives its picture the focus, and shares its shape.
bool IsLabelOn(const Control& control, const Control& ground) {
    return control.Kind() == ControlKind::Label && control.Parent() == &ground;
}

void PointerOver(Program& p, const Control& control) {
    Hover& hover = p.Local<Hover>();
    const Control* left = std::exchange(hover.control, &control);
    if (left == &control) return;
    if (const Control* focus = p.ui.Focus(); left && focus && (left == focus || IsLabelOn(*left, *focus)))
        hover = {&control, focus, p.common.cursorName};
    const Control* kept = hover.leftWithFocus;
    const bool back = kept && kept->HasFocus() && (&control == kept || IsLabelOn(control, *kept));
    common::SetPointerShape(p, back ? hover.keptCursor : kShapes[int(control.PointerOver())]);
    ShowHelpOf(p, &control);
}

}  // namespace

void ShowMouseHelp(Program& p, const QString& title, const QString& text) {
    p.Local<Subject>().control = nullptr;
    p.ui[window::HelpTitle].SetCaption(title);
    p.ui[window::HelpText].SetText(text.isEmpty() ? FirstHint() : text);
}

void TellHelp(Program& p, ControlId id, std::function<HelpText()> help) {
    Control& control = p.ui[id];
    control.OnGotFocus([&p, &control] { ShowHelpOf(p, &control); });
    p.Local<HelpFromCode>().texts[&control] = std::move(help);
}

std::optional<HelpText> HelpOf(Program& p, const Control& control) {
    const auto& fromCode = p.Local<HelpFromCode>().texts;
    if (const auto told = fromCode.find(&control); told != fromCode.end())
        if (const HelpText now = told->second(); !now.text.isEmpty()) return now;
    const auto& table = p.Local<HelpTable>().texts;
    const auto row = table.find(control.Name());
    if (row == table.end()) return std::nullopt;
    return HelpText{row->title.isEmpty() ? TitleFor(control) : row->title, row->text};
}

bool RenewMouseHelp(Program& p) {
    const Control* subject = p.Local<Subject>().control;
    if (!subject || common::IsPopupShown(p)) return true;
    if (subject->Shown()) return ShowHelpOf(p, subject);
    p.Local<Hover>().control = nullptr;  // it may come back there
    return false;
}

void ShowDefaultMouseHelp(Program& p) {
    if (!ShowHelpOf(p, p.ui.At(p.pointer.Position()))) ShowMouseHelp(p, DefaultTitle(), tr("Help text not available"));
}

void ConnectMouseHelp(Program& p) {
    p.ui.OnHover([&p](const Control& control) { PointerOver(p, control); });
    p.ui.OnAnyPress([&p](const Control& control) { ShowHelpOf(p, &control); });  // a finger doesn't hover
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
