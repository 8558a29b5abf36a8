#include "program/menu/menus/letters.h"

#include <algorithm>

namespace zarvo::menu {

std::optional<int> ButtonOfLetter(const Menu& menu, int letter) {
    if (letter < '0' || letter > 'Z') return std::nullopt;
    const auto indexIf = [&menu](const auto& answers) -> std::optional<int> {
        const auto button = std::ranges::find_if(menu.buttons, answers);
        return button == menu.buttons.end() ? std::nullopt : std::optional(int(button - menu.buttons.begin()));
    };
    const QString underlined = QString('&') + QChar(letter);
    const auto shown = indexIf([&](const MenuButton& button) {
        return button.IsShown() && button.caption.contains(underlined, Qt::CaseInsensitive);
    });
    if (shown) return shown;
    return indexIf([&](const MenuButton& button) {
        return button.offer != Offer::Hidden && button.letters.Now() == char(letter);
    });
}

}  // namespace zarvo::menu
