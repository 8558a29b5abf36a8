// What all controls of a kind do under the pointer, whichever panel they stand in. What one of them does besides is in
// its own room, whose handlers come after these.
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/helm/internal.h"
#include "program/help/help.h"

namespace zarvo::helm {

void ConnectControlKinds(Program& p) {
    for (Control* button : p.ui.Elements(ctl::CommandButtons)) common::FocusOnHover(p, *button);
    for (Control* button : p.ui.Elements(ctl::CloseButtons)) {
        button->OnGotFocus([&p] {
            help::ShowMouseHelp(p, {"Lukk vindu", "Close window"},
                                common::ClickText({"Lukk dette vinduet", "Close this window"}));
            common::MakeWayForPanel(p);
        });
        button->OnHover([&p, button] {
            if (common::IsPopupShown(p)) return;
            button->SetFocus();
            common::NoteActivity(p);
        });
    }
    for (Control* picture : p.ui.Elements(ctl::PanelPictures)) {
        picture->OnHover([&p] {
            common::NoteActivity(p);
            common::MakeWayForPanel(p);
        });
    }
    for (Control* label : p.ui.Elements(ctl::PanelLabels)) {
        label->OnHover([&p] {
            common::NoteActivity(p);
            p.ui[ctl::SettingsHelpText].Hide();
        });
    }
    for (Control* list : p.ui.Elements(ctl::PanelLists)) {
        list->OnScroll([&p] { common::NoteActivity(p); });
        common::FocusOnHover(p, *list);
    }
    for (Control* box : p.ui.Elements(ctl::TextBoxes)) {
        box->OnChange([&p] { common::NoteActivity(p); });
        box->OnMouseDown([&p](const PointerState&) { common::NoteActivity(p); });
        box->OnHover([&p] { common::NoteActivity(p); });
    }
    for (Control* box : p.ui.Elements(ctl::InfoBoxes)) {
        box->OnMouseMove([&p](const PointerState& pointer) {
            if (pointer.button != MouseButton::None) return;
            common::NoteActivity(p);
            help::ShowDefaultMouseHelp(p);
            p.ui[ctl::SettingsHelpText].Hide();
        });
    }
}

}  // namespace zarvo::helm
