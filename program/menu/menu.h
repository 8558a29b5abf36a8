// The menu: eleven buttons that lead to every function, the commands that menus, keys and panels share, and the file
// list browser.
#pragma once

#include <QPoint>

#include "program/model/menu/state.h"

namespace zarvo {
class Program;
}

namespace zarvo::menu {

void Connect(Program& p);

// ---- The panel

// Fills the panel for menuState. Showing it is the caller's business.
void BuildMenu(Program& p);
// Shows the panel on the main menu.
void OpenMainMenu(Program& p);
// Lets each button of the open menu say what it does now: the autopilot may have let go since the menu came up.
void KeepCaptions(Program& p);
// Gives the focus to the next entry of the open menu, or for -1 to the one before. False while none is open.
bool StepInMenu(Program& p, int step);
// Opens the side panel and the main menu when the pointer is at the right screen edge.
void SlideInSidePanel(Program& p);

// A button's command does nothing while a question is open.
void DoCommand(Program& p, Command command);

// ---- The floating menus

// Opens the icon menu at a pixel of the chart picture.
void ShowIconMenuAt(Program& p, int x, int y);
// Opens the menu of a clicked object, its corner at that place of the screen; in full screen only.
void OpenPopupMenu(Program& p, MenuState which, QPoint corner);
void CloseFloatingMenus(Program& p);

// ---- The file list browser

void CancelFileList(Program& p);

}  // namespace zarvo::menu
