// What all controls of a kind do under the pointer, whichever panel they stand in. What one of them does besides is in
// its own room, whose handlers come after these.
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/helm/internal.h"

namespace zarvo::helm {
namespace {

// Any move and any press tells that somebody is there, as any key does. What comes under a mouse that lies still does
// not, nor does a hand that rests on the screen.
void NoteMovesAndPresses(Program& p) {
    p.ui.OnHover([&p, at = QPoint()](const Control&) mutable {
        const bool moved = std::exchange(at, p.pointer.Position()) != p.pointer.Position();
        if (moved && p.pointer.Held() == MouseButton::None) common::NoteActivity(p);
    });
    p.ui.OnAnyPress([&p](const Control&) { common::NoteActivity(p); });
}

}  // namespace

void ConnectControlKinds(Program& p) {
    NoteMovesAndPresses(p);
    for (Control* button : p.ui.Elements(ctl::CommandButtons)) common::FocusOnHover(*button);
    for (Control* button : p.ui.Elements(ctl::CloseButtons)) {
        button->OnGotFocus([&p] { common::MakeWayForPanel(p); });
        button->OnHover([&p, button] {
            if (common::IsPopupShown(p)) return;
            button->SetFocus();
        });
    }
    for (Control* picture : p.ui.Elements(ctl::PanelPictures)) {
        picture->OnHover([&p] { common::MakeWayForPanel(p); });
    }
    for (Control* label : p.ui.Elements(ctl::PanelLabels)) {
        label->OnHover([&p] { p.ui[ctl::SettingsHelpText].Hide(); });
    }
    for (Control* list : p.ui.Elements(ctl::PanelLists)) {
        list->OnScroll([&p] { common::NoteActivity(p); });
        common::FocusOnHover(*list);
    }
    for (Control* box : p.ui.Elements(ctl::InfoBoxes)) {
        box->OnMouseMove([&p](const PointerState& pointer) {
            if (pointer.button == MouseButton::None) p.ui[ctl::SettingsHelpText].Hide();
        });
    }
}

}  // namespace zarvo::helm
