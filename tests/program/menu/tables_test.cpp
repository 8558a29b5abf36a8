#include <gtest/gtest.h>

#include <QStringList>

#include "program/menu/menus/letters.h"
#include "tests/support/support.h"

namespace zarvo::menu {
namespace {

QString ShownCaptions(MenuState state, const MenuFacts& facts) {
    QStringList captions;
    for (const MenuButton& button : MenuFor(state, facts).buttons) {
        if (button.IsShown()) captions += button.caption;
    }
    return captions.join('|');
}

TEST(MenuTables, OfferTheButtonsThatFitTheMoment) {
    const struct {
        MenuState state;
        MenuFacts facts;
        const char* shown;
    } cases[] = {
        {MenuState::Main,
         {.vksoEdition = true},
         "&CHART|&WAYPOINT|&ROUTE|LOG|AUTO&PILOT|&AIS|&SETTINGS|&HELP|&Vkso|&Quit"},
        {MenuState::Waypoint, {.sarMode = true}, "&Waypoint Mode|&Find waypoints|&New Waypoint"},
        {MenuState::Route, {}, "&New Route|&Find Routes|Route &Settings|&Import Route"},
        {MenuState::Log, {}, "&Start Track / Log|Find Tracks|Show Log &Books|Log Sett&ings"},
        {MenuState::Log,
         {.tracking = true, .trackShown = true, .oldTrackShown = true},
         "&Stop Track / Log|Hide &Track|Find Tracks|Close &Old Track|Show Log &Books|Log Sett&ings"},
        {MenuState::Ais, {.followingVessel = true}, "Start &AIS|Se&ttings"},
        {MenuState::Ais,
         {.aisReceiving = true, .followingVessel = true},
         "Stop &AIS|Se&ttings|Show A&IS|Load AIS tracks|Delete AIS tracks|Active Tracks"},
        {MenuState::RoutePointPopup,
         {.selectedRoutePoint = 3, .nextRoutePoint = 5},
         "&Go to RP no.3|Select &next RP|&Edit route|&Rename RP 3|&Delete RP 3|&Cancel route"},
        {MenuState::MarkPopup,
         {.goingToSelectedMark = true},
         "&Edit WP|Stop &GoTo|&Delete WP|&WP Mode|&Convert to GPX"},
    };
    for (const auto& c : cases) EXPECT_EQ(ShownCaptions(c.state, c.facts), c.shown);
}

TEST(MenuTables, EachUnderlinedLetterPressesItsButton) {
    using enum MenuState;
    const MenuFacts facts{.hasRoute = true, .selectedMarkHasPicture = true, .tracking = true, .oldTrackShown = true};
    for (const MenuState state :
         {Main, Chart, Waypoint, Route, Log, Autopilot, Ais, Help, RoutePointPopup, MarkPopup, Picture}) {
        const Menu menu = MenuFor(state, facts);
        for (int index = 0; index < int(menu.buttons.size()); ++index) {
            const QString& caption = menu.buttons[index].caption;
            const auto mark = caption.indexOf('&');
            if (mark < 0 || !menu.buttons[index].IsShown()) continue;
            EXPECT_EQ(ButtonOfLetter(menu, caption[mark + 1].toUpper().unicode()), index) << caption.toStdString();
        }
    }
}

TEST(MenuTables, ALetterReachesWhatIsShownOrHasNoOtherWayIn) {
    const struct {
        MenuState state;
        char letter;
        MenuFacts facts;
        const char* caption = "";
    } cases[] = {
        {MenuState::Main, 'T', {}, "LOG"},
        {MenuState::Main, 'T', {.sarMode = true}},
        {MenuState::Main, 'N', {}},
        {MenuState::Main, 'Q', {}, "&Quit"},
        {MenuState::Chart, 'A', {.sarMode = true}},
        {MenuState::Ais, 'S', {}},
        {MenuState::Ais, 'S', {.demoChart = true}, "&Start simulator"},
        {MenuState::MarkPopup, 'P', {}},
        {MenuState::Log, 'A', {}},
        {MenuState::Log, 'R', {.oldTrackShown = true}, "&Create Track Route"},
        {MenuState::Log, 'C', {}, "&Delete Log Files"},
        {MenuState::Log, 'R', {}},
        {MenuState::Help, '1', {}, "Show KeyHelp"},
        {MenuState::Help, 'M', {}, "Show &MenuHelp"},
        {MenuState::BoatPopup, 'D', {}},
    };
    for (const auto& c : cases) {
        const Menu menu = MenuFor(c.state, c.facts);
        const auto button = ButtonOfLetter(menu, c.letter);
        EXPECT_EQ(button ? menu.buttons[*button].caption : "", c.caption) << c.letter;
    }
}

}  // namespace
}  // namespace zarvo::menu
