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
    if (state == MenuState::Main) return MenuFor(state, facts).buttons[index].offer == Offer::Shown;
    if (state != MenuState::Log) return true;
    constexpr int kOwnTrack = 1, kFindTracks = 2, kReplay = 4, kTrackRoute = 5;
    const bool needsRecording = index == kOwnTrack || index == kFindTracks;
    const bool needsOldTrack = index == kReplay || index == kTrackRoute;
    return (!needsRecording || facts.tracking) && (!needsOldTrack || facts.oldTrackLoaded);
}

std::optional<int> ShownButtonUnderlining(char letter, MenuState state, Language language, const MenuFacts& facts) {
    const std::vector<MenuButton> buttons = MenuFor(state, facts).buttons;
    for (int index = 0; index < int(buttons.size()); ++index) {
        const MenuButton& button = buttons[index];
        if (button.offer != Offer::Hidden &&
            button.caption[language].contains(QString('&') + letter, Qt::CaseInsensitive))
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
