// Every press of a menu button ends here.
#include "program/common/questions/questions.h"
#include "program/menu/browser/file_list.h"
#include "program/menu/menus/menus.h"
#include "program/menu/panel/menu_panel.h"
#include "program/program.h"

namespace zarvo::menu {
void Connect(Program& p) {
    ConnectPopupMenu(p);
    ConnectIconMenu(p);
    ConnectMenuPanel(p);
    ConnectMenuButtons(p);
    ConnectFileLists(p);
    ConnectFileListButtons(p);
    ConnectTutorialPanel(p);
    ConnectLogbookMenu(p);
    for (const ControlId tab : {ctl::MenuTab, ctl::MenuTabText}) p.ui[tab].OnHover([&p] { SlideInSidePanel(p); });
}

void PressButton(Program& p, MenuState state, int index) {
    if (common::IsQuestionShown(p)) return;
    if (state != MenuState::Main) p.ui[ctl::MessagePanel].Hide();

    const Menu menu = MenuFor(state, GatherFacts(p));
    if (index >= int(menu.buttons.size())) return;
    if (menu.beginning) menu.beginning(p);
    if (menu.buttons[index].action(p) == Flow::GoOn && menu.ending) menu.ending(p);
}

}  // namespace zarvo::menu
