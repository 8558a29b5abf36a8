// The letter keys of the menus: what a shown caption underlines, and older letters, which in a sub-menu also reach
// buttons that are not shown.
#pragma once

#include <optional>

#include "program/menu/menus/menus.h"

namespace zarvo::menu {

// The index, from 0, of the button that a capital letter or a digit presses.
std::optional<int> ButtonOfLetter(const Menu& menu, int letter);

}  // namespace zarvo::menu
