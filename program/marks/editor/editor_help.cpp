// The mark editor under the pointer: focus, colours and mouse help.
#include "program/common/shorthands.h"
#include "program/help/help.h"
#include "program/marks/internal.h"
#include "program/program.h"

namespace zarvo::marks {
namespace {

void ShowHelp(Program& p, const QString& text) { help::ShowMouseHelp(p, tr("Waypoint"), text); }

void ShowHelpText(Program& p, const QString& text) { help::ShowMouseHelp(p, p.help.mouseHelpTitle, text); }

void ConnectButtons(Program& p) {
    for (Control* button : p.ui.Elements(ctl::MarkEditorButtons)) common::FocusOnHover(*button);
    const auto explain = [&p](ControlId button, const QString& what) {
        p.ui[button].OnGotFocus([&p, what] { ShowHelp(p, common::ClickText(what)); });
    };
    explain(ctl::MarkCancelButton, tr("Cancel", "help"));
    explain(ctl::MarkOkButton, tr("Save Waypoint"));
    explain(ctl::MarkPicturesButton, tr("Add/remove pictures"));
}

void PointAtTextBox(Program& p, Control& box) {
    if (box.Id() == ctl::MarkTypeTip) {
        box.Hide();
    } else if (box.Id() == ctl::MarkName) {
        ShowHelp(p, tr("Type a unique name"));
    } else if (box.Id() == ctl::MarkAlarmRadius) {
        box.SetFocus();
        ShowHelp(p, tr("Enter alarm zone radius"));
    } else {
        ShowHelpText(p, tr("Type some comments for this mark"));
    }
}

}  // namespace

void ConnectEditorHelp(Program& p) {
    ConnectButtons(p);
    for (Control* box : p.ui.Elements(ctl::MarkEditorTexts)) {
        box->OnHover([&p, box] { PointAtTextBox(p, *box); });
    }
    for (ControlId box : {ctl::ShowThisMarkName, ctl::ShowThisMarkComments}) {
        p.ui[box].OnHover([&p] { ShowHelpText(p, {}); });
    }
    for (Control* label : p.ui.Elements(ctl::MarkEditorLabels)) {
        label->OnHover([&p] { ShowHelpText(p, {}); });
    }
    for (ControlId ground : {ctl::MarkEditor, ctl::MarkEditPage}) {
        p.ui[ground].OnHover([&p] { p.ui[ctl::MarkTypeTip].Hide(); });
    }
}

}  // namespace zarvo::marks
