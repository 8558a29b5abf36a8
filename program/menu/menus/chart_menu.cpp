#include "platform/ui/snapshot.h"
#include "program/chart/chart.h"
#include "program/common/questions/printing.h"
#include "program/instruments/instruments.h"
#include "program/menu/menus/menus.h"
#include "program/menu/menus/steps.h"
#include "program/menu/panel/menu_panel.h"
#include "program/navigation/navigation.h"
#include "program/panels/panels.h"
#include "program/program.h"

namespace zarvo::menu {
namespace {

constexpr QPoint kPointerInSettings{100, 200};

void ChartSettings(Program& p) {
    OpenSettingsOn(p, settings::Tab::Chart);
    p.pointer.MoveTo(p.ui[ctl::SettingsPanel].Place().topLeft() + kPointerInSettings);
}

void AnchorWatch(Program& p) {
    if (p.navigation.anchorWatchOn || p.navigation.anchorSetupOpen) return navigation::EndAnchorWatch(p);
    if (!p.navigation.Reckons()) {
        if (p.chart.courseUp) p.upstairs.ToggleSwitch(p, common::Switch::CourseUp);
        instruments::ShowDataBoxes(p);  // left open, the menu would get the next Enter, which ends the watch
        return navigation::OpenAnchorSetup(p);
    }
    Tell(p, tr("You cannot use the anchor watch in DR mode."),
         tr("The anchor watch works only in GPS mode - and in Simulator for demonstration."));
}

void TideAndCurrent(Program& p) {
    if (!chart::TheEngine(p).HasServices()) return;
    if (p.shell.searchAndRescueOn) {
        p.ui.Hide({ctl::DataBoxColumn, ctl::MenuPanel});
    } else {
        instruments::ShowDataBoxes(p);
    }
    panels::ShowLocalTimeOffset(p);
}

// The north arrow and the range bar lie over the chart as controls.
QImage ChartWithIndicators(Program& p) {
    const Canvas& chart = chart::ChartCanvas(p);
    Canvas page(chart.Size());
    page.DrawImage({}, chart.Image());
    const QPoint corner = p.ui[ctl::ChartPicture].ScreenPlace().topLeft();
    for (const ControlId id : {ctl::NorthIndicator, ctl::RangeTextFrame, ctl::RangeBar}) {
        const Control& indicator = p.ui[id];
        if (indicator.Shown()) page.DrawImage(indicator.ScreenPlace().topLeft() - corner, SnapshotOf(indicator));
    }
    return page.Image();
}

Flow PrintChart(Program& p) {
    if (!common::AskIfPrinterIsReady(p)) return Flow::Leave;
    panels::PrintPictureFitted(p, ChartWithIndicators(p));
    return Flow::GoOn;
}

}  // namespace

Menu ChartMenu(const MenuFacts& f) {
    return {
        .title = tr("Chart Menu"),
        .buttons = {{.caption = tr("Chart &Settings"), .help = tr("Change chart settings"), .action = ChartSettings},
                    {.caption = tr("&Anchor Watch"),
                     .help = tr("Anchor Watch On/Off"),
                     .action = AnchorWatch,
                     .offer = When(!f.sarMode)},
                    {.caption = tr("&Tide and Current"),
                     .help = tr("Change local time offset UTC"),
                     .action = TideAndCurrent},
                    {.caption = tr("Print Chart"),
                     .help = tr("Print the chart view"),
                     .letters = {'K', 'O'},
                     .action = PrintChart}},
        .ending = NudgePointer};
}

}  // namespace zarvo::menu
