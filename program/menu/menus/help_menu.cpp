#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/help/help.h"
#include "program/instruments/instruments.h"
#include "program/menu/menus/menus.h"
#include "program/menu/menus/steps.h"
#include "program/menu/panel/menu_panel.h"
#include "program/navigation/navigation.h"
#include "program/panels/panels.h"
#include "program/program.h"

namespace zarvo::menu {
namespace {

constexpr int kPointerLeftOfColumn = 150, kPointerTop = 200;

void StartTutorial(Program& p) {
    const auto boatSeen = [&p] { return chart::IsInPicture(p, chart::BoatPixel(p)); };
    const bool seenBefore = boatSeen();
    Control& panel = p.ui[ctl::TutorialPanel];
    const int right = p.common.fullChart ? p.common.screenWidth : p.ui[ctl::DataBoxColumn].Left();
    // Below the top strip, whose buttons it would cover on a narrow screen.
    panel.Move(right - panel.Width(), common::kTitleStripHeight).SetHeight(p.common.screenHeight).Show().Raise();
    help::ShowTutorialPage(p);
    p.pointer.MoveTo(panel.Place().center());
    chart::PutMagnifierAside(p);
    chart::RedrawInFull(p);
    if (seenBefore && !boatSeen()) chart::CentreOnBoat(p);
}

void OpenTutorial(Program& p) {
    if (p.shell.searchAndRescueOn &&
        !Tell(p, tr("Please note that the tutorial does not cover the Search & Rescue Mode."),
              tr("In SAR mode several functions for navigation are modified or disabled."))) {
        return;
    }
    if (p.ui[ctl::SettingsPanel].Visible()) p.ui.Hide({ctl::SettingsNotice, ctl::SettingsPanel});
    panels::CloseViewer(p);
    const int columnLeft = p.ui[ctl::DataBoxColumn].Left();
    instruments::ShowDataBoxes(p);
    p.ui[ctl::MenuHelpLine].SetCaption("");
    p.pointer.MoveTo({columnLeft - kPointerLeftOfColumn, kPointerTop});
    help::ShowMouseHelp(p, tr("Quick Tutorial"), tr("Spend a few minutes to learn the basics of Zarvo."));
    StartTutorial(p);
}

Flow ToggleTutorial(Program& p) {
    if (!p.ui[ctl::TutorialPanel].Visible()) {
        OpenTutorial(p);
        return Flow::Leave;
    }
    help::EndTutorial(p);
    return Flow::GoOn;
}

void ToggleMouseHelp(Program& p) { p.upstairs.ToggleSwitch(p, common::Switch::MouseHelp); }

void ToggleKeyHelp(Program& p) {
    Control& window = p.ui[ctl::FormKeyHelp::Window];
    if (!window.Loaded()) return help::ShowKeyHelp(p);
    window.Unload();
}

void ToggleMenuHelp(Program& p) {
    p.menu.menuHelpOn = !p.menu.menuHelpOn;
    if (p.menu.menuHelpOn) {
        p.ui[ctl::MenuHelpLine].Show();
    } else {
        HideHelpLine(p);
    }
}

Flow GpsSetup(Program& p) {
    if (!p.shell.gpsPortStored) {
        if (Control& baud = p.ui[ctl::GpsBaud]; baud.Text() != "4800") baud.SetFore(colours::kDarkRed);
        navigation::OpenGpsSetup(p);
        return Flow::Leave;
    }
    p.navigation.showNmeaText = true;
    p.navigation.nmeaTextPaused = false;
    p.ui[ctl::PauseNmeaButton].SetCaption("PAUSE");
    OpenSettingsOn(p, settings::Tab::Gps);
    return Flow::GoOn;
}

void About(Program& p) {
    QString title = "Zarvo Pelagrim Mirel \n" + p.shell.version;
    if (p.shell.searchAndRescueOn) title += "\nSearch and rescue edition";
    Tell(p, title, tr("An aid to navigation. It replaces neither official charts nor a good lookout."));
}

void Ending(Program& p) {
    constexpr QPoint kBelow{0, 100};
    p.pointer.MoveTo(p.pointer.Position() + kBelow);
    RenewMenu(p);
}

}  // namespace

Menu HelpMenu(const MenuFacts& f) {
    return {.title = tr("Help Menu"),
            .buttons = {{.caption = f.tutorialShown ? tr("Close &Tutorial") : tr("Show &Tutorial"),
                         .help = f.tutorialShown ? tr("Hide Tutorial") : tr("Show Tutorial"),
                         .action = ToggleTutorial,
                         .command = Command::Tutorial},
                        {.caption = f.mouseHelpOn ? tr("Hide Mouse&Help") : tr("Show Mouse&Help"),
                         .help = f.mouseHelpOn ? tr("Hide Mouse help", "menu") : tr("Show Mouse help", "menu"),
                         .action = ToggleMouseHelp},
                        {.caption = f.keyHelpShown ? tr("Hide KeyHelp") : tr("Show KeyHelp"),
                         .help = f.keyHelpShown ? tr("Hide Keyboard Help") : tr("Show Keyboard Help"),
                         .letters = {'1', '1'},
                         .action = ToggleKeyHelp},
                        {.caption = f.menuHelpOn ? tr("Hide &MenuHelp") : tr("Show &MenuHelp"),
                         .letters = {'H', 'M'},
                         .action = ToggleMenuHelp,
                         .offer = Offer::ByLetter},
                        {.caption = tr("&GPS Setup"),
                         .help = tr("Set up the GPS, or see what it sends"),
                         .action = GpsSetup,
                         .command = Command::GpsSetup},
                        {.caption = tr("&About Zarvo"), .help = tr("About Zarvo Pelagrim Mirel"), .action = About}},
            .ending = Ending};
}

void ConnectTutorialPanel(Program& p) {
    p.ui[ctl::CloseTutorialButton].OnClick([&p] { chart::ClosePanel(p, help::EndTutorial); });
    p.ui[ctl::TutorialPage].OnHover([&p] {
        common::PutMouseHelpAside(p);
        chart::PutMagnifierAside(p);
    });
}

}  // namespace zarvo::menu
