// What the menu's own files share: the facts that choose captions and buttons, the handlers, and
// the moves of the pointer that follow a change of the panel.
#pragma once

#include <QPoint>

#include "platform/ui/control_id.h"
#include "program/menu/menu.h"
#include "program/menu/menus/menus.h"

namespace zarvo::menu {

MenuFacts GatherFacts(Program& p);
// Sets menuState and builds that menu.
void SwitchToMenu(Program& p, MenuState state);
// Builds the menu again if it is open.
void RenewMenu(Program& p);
// Hides the panel, its help line and the file list.
void HideMainMenu(Program& p);
// Likewise, after the right button has closed the menu; frees the pointer and shows the data boxes.
void LeaveMenu(Program& p);
// Runs a button of any menu, whichever is shown. Does nothing while a question is open.
void PressButton(Program& p, MenuState menu, int index);
// Captions the buttons of the menu in menuState, and stacks those that are offered. Gives their number.
int StackButtons(Program& p);
// Puts the help line of a button, counted from 1, under the panel.
void ShowMenuHelp(Program& p, int button);
// Gives the buttons in use their resting colours and puts the help line under the panel.
void RestButtonColours(Program& p);
void PlaceHelpLine(Program& p);
void HideHelpLine(Program& p);

// Moves the pointer aside and back, so that the menu button now under it takes the focus.
void NudgePointer(Program& p);
// Moves the pointer to a place measured from the panel's top left corner.
void PointIntoMenu(Program& p, QPoint place);
// Likewise, up or down only.
void PointAtFirstButton(Program& p);

// Gives the focus to the entry so many further on, round the end.
void StepFrom(Program& p, ControlArray menu, int step);

void ConnectMenuButtons(Program& p);
void ConnectMenuPanel(Program& p);
void ConnectPopupMenu(Program& p);
void ConnectIconMenu(Program& p);

}  // namespace zarvo::menu
