// The pop-up menu of the own ship.
#include "program/ais/ais.h"
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/questions.h"
#include "program/instruments/instruments.h"
#include "program/menu/menus/menus.h"
#include "program/menu/menus/steps.h"
#include "program/navigation/navigation.h"
#include "program/program.h"
#include "program/routes/routes.h"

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
    if (Ask(p, tr("Do you want to create a Waypoint at boat position?"))) {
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
    const QString title = p.shell.searchAndRescueOn ? tr("Do you want to move 'HOME' to a new position?")
                                                    : tr("Do you want to move the boat to a new position?");
    if (common::AskYesNo(p, {.title = title,
                             .text = tr("You can also point with the mouse and press Shift + P-key"),
                             .place = common::MiddleForQuestion(p)})) {
        if (p.ais.selectedTarget != 0) ais::CloseAisWatchPanel(p);
        routes::CloseManagerIfOpen(p);  // it would cover what is to be done
        navigation::BeginPlacingBoat(p);
    }
    chart::DrawTheChart(p);
}

}  // namespace

Menu BoatMenu(const MenuFacts& f) {
    return {
        .title = tr("Boat Menu"),
        .buttons = {{.caption = tr("Drop a WP"), .help = tr("Drop a WP at boat position"), .action = DropMark},
                    {.caption = tr("Colors/Lines"), .help = tr("Change colors, lines etc"), .action = ColoursAndLines},
                    {.caption = tr("Range rings"), .help = tr("Show/Hide range rings"), .action = ToggleRangeRings},
                    {.caption = tr("Wind Graphics"),
                     .help = tr("Show/Hide wind graphics"),
                     .action = ToggleWindArrow,
                     .offer = GreyedWhen(!f.hasWind)},
                    {.caption = tr("Move Boat"),
                     .help = tr("Move boat to new position"),
                     .action = MoveBoat,
                     .offer = When(f.withoutGps),
                     .command = Command::MoveBoat}}};
}

}  // namespace zarvo::menu
