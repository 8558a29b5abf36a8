// Finds all that the menus lead to, by working them with the keys. What a menu newly offers is found by itself.
#pragma once

#include "tests/driver/driver.h"

namespace zarvo::test {

/// Goes back to the plain chart, opens the main menu and chooses one entry after the other. False when one is not
/// offered at the moment.
bool ChooseInMenu(Driver& d, const QStringList& captions);
/// Clicks the first entry whose caption holds these words, from the main menu on.
void ClickInMenu(Driver& d, const QStringList& captions);
/// Presses the first button whose caption holds these words, whether that menu is open and offers it or not.
void PressInMenu(Driver& d, menu::MenuState menu, const QString& words);
/// Replays the first track in the list, from the menu on.
void StartReplay(Driver& d);
/// Chooses each entry that opens no further menu, and calls `visit` with the way to it.
void WalkMenus(Driver& d, const std::function<void(const QStringList& captions)>& visit);

}  // namespace zarvo::test
