#include "program/menu/tables/letters.h"

#include <string_view>

namespace zarvo::menu {
namespace {

// One character a button, from button 1 on.
struct Letters {
    std::string_view norwegian;
    std::string_view english;
};

Letters LettersOf(MenuState state, const MenuFacts& facts) {
    switch (state) {
        case MenuState::Main:
            return facts.vksoEdition ? Letters{"KMRLPAIHNU", "CWRTPASHNQ"} : Letters{"KMRLPAIHU", "CWRTPASHQ"};
        case MenuState::Chart: return {"IATK", "SATO"};
        case MenuState::Waypoint: return {"MFNIBS", "WFNGAP"};
        case MenuState::Route: return {"NFETRLBI", "NFETRACS"};
        case MenuState::Log: return {"SBLHEPRFI0", "STALORCDIB"};
        case MenuState::Autopilot: return {"SI", "ST"};
        case MenuState::Ais: return {"ANSI", "ATSI"};
        case MenuState::Help: return {"AM1HGO", "TH1MGA"};
        case MenuState::RoutePointPopup: return {"GVENFAD", "GNERDCA"};
        case MenuState::MarkPopup: return {"RGSMLB", "EGDWSP"};
        case MenuState::Picture: return {"BLS", "VAD"};
        case MenuState::BoatPopup: break;
    }
    return {};
}

bool LetterWorks(MenuState state, int index, const MenuFacts& facts) {
    constexpr int kFindTracks = 2;
    if (state == MenuState::Log && index == kFindTracks && !facts.tracking) return false;
    const std::vector<MenuButton> buttons = MenuFor(state, facts).buttons;
    return index < int(buttons.size()) && buttons[index].offer != Offer::Hidden;
}

std::optional<int> ShownButtonUnderlining(char letter, MenuState state, Language language, const MenuFacts& facts) {
    const std::vector<MenuButton> buttons = MenuFor(state, facts).buttons;
    for (int index = 0; index < int(buttons.size()); ++index) {
        const MenuButton& button = buttons[index];
        if (button.IsShown() && button.caption[language].contains(QString('&') + letter, Qt::CaseInsensitive))
            return index;
    }
    return std::nullopt;
}

}  // namespace

std::optional<int> ButtonOfLetter(MenuState state, Language language, int letter, const MenuFacts& facts) {
    if (letter < '0' || letter > 'Z') return std::nullopt;
    if (const auto index = ShownButtonUnderlining(char(letter), state, language, facts)) return index;
    const Letters letters = LettersOf(state, facts);
    const auto place = (language == Language::English ? letters.english : letters.norwegian).find(char(letter));
    if (place == std::string_view::npos || !LetterWorks(state, int(place), facts)) return std::nullopt;
    return int(place);
}

}  // namespace zarvo::menu
