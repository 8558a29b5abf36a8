// The pop-up menu of the own ship.
#include "program/ais/ais.h"
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/questions.h"
#include "program/instruments/instruments.h"
#include "program/menu/menus/menus.h"
#include "program/menu/menus/steps.h"
#include "program/model/shell/state.h"
#include "program/navigation/navigation.h"
#include "program/program.h"

namespace zarvo::menu {
namespace {

void CloseMenu(Program& p) {
    if (common::IsMenuInColumn(p)) instruments::ShowDataBoxes(p);
    chart::DrawTheChart(p);
}

void DropMark(Program& p) {
    CloseMenu(p);
    const Position boat = p.navigation.Boat();
    if (!marks::SettleMarkPanel(p)) return;
    if (Ask(p, {"Vil du lage et merke ved båtens posisjon?", "Do you want to create a Waypoint at boat position?"})) {
        marks::NewMarkAt(p, boat);
    } else {
        chart::DrawTheChart(p);
    }
}

void ColoursAndLines(Program& p) {
    CloseMenu(p);
    OpenSettingsOn(p, settings::Tab::Graphics);
    instruments::ShowDataBoxes(p);
    common::PointBesideColumn(p);
}

void Toggle(Program& p, bool& option, ControlId checkBox) {
    CloseMenu(p);
    option = !option;
    p.ui[checkBox].SetChecked(option);
}

void ToggleRangeRings(Program& p) {
    Toggle(p, p.chart.showRangeRings, ctl::RangeRingsOption);
    chart::RedrawInFull(p);
}

void ToggleWindArrow(Program& p) {
    Toggle(p, p.instruments.showWindArrow, ctl::WindArrowOption);
    chart::DrawTheChart(p);
}

void MoveBoat(Program& p) {
    CloseMenu(p);
    if (!common::IsFullScreen(p)) return;
    const TextPair title =
        p.shell.searchAndRescueOn
            ? TextPair{"Vil du flytte 'HJEM' til en ny posisjon?", "Do you want to move 'HOME' to a new position?"}
            : TextPair{"Vil du flytte båten til en ny posisjon?", "Do you want to move the boat to a new position?"};
    if (common::AskYesNo(p, {.title = title,
                             .text = {"Du kan også peke med musen og bruk Shift + P-tasten",
                                      "You can also point with the mouse and press Shift + P-key"},
                             .place = common::MiddleForQuestion(p)})) {
        if (p.ais.selectedTarget != 0) ais::CloseAisWatchPanel(p);
        navigation::BeginPlacingBoat(p);
    }
    chart::DrawTheChart(p);
}

}  // namespace

Menu BoatMenu(const MenuFacts& f) {
    return {.title = {"BåtMeny", "Boat Menu"},
            .buttons = {{.caption = {"Dropp et merke", "Drop a WP"},
                         .help = TextPair{"Lag et merke ved båtens posisjon", "Drop a WP at boat position"},
                         .action = DropMark},
                        {.caption = {"Farger/Streker", "Colors/Lines"},
                         .help = TextPair{"Endre farger m.m.", "Change colors, lines etc"},
                         .action = ColoursAndLines},
                        {.caption = {"Avstandsringer", "Range rings"},
                         .help = TextPair{"Vise/skjule avstandsringer", "Show/Hide range rings"},
                         .action = ToggleRangeRings},
                        {.caption = {"Vindgrafikk", "Wind Graphics"},
                         .help = TextPair{"Vise/skjule vindgrafikk", "Show/Hide wind graphics"},
                         .action = ToggleWindArrow,
                         .offer = GreyedWhen(!f.windReceived)},
                        {.caption = {"Flytte båten", "Move Boat"},
                         .help = TextPair{"Flytt båten til ny posisjon", "Move boat to new position"},
                         .action = MoveBoat,
                         .offer = When(f.withoutGps),
                         .command = Command::MoveBoat}}};
}

}  // namespace zarvo::menu
