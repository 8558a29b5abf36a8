// The menu's buttons under mouse and keyboard.
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/help/help.h"
#include "program/instruments/instruments.h"
#include "program/menu/menus/letters.h"
#include "program/menu/panel/menu_panel.h"
#include "program/program.h"

namespace zarvo::menu {
namespace {

constexpr QPoint kPointerInPictureMenu{110, 160};

bool InEnglish() { return GetLanguage() == Language::English; }

void Click(Program& p, int button) {
    if (common::IsPopupShown(p)) return;
    if (button == 1 && p.menu.menuState == MenuState::Main) p.ui[ctl::ChartPicture].SetFocus();
    common::PlaySound(p, SoundName::Shutter);
    PressButton(p, p.menu.menuState, button - 1);
}

help::HelpText MouseHelp(const Program& p) {
    const bool inMain = p.menu.menuState == MenuState::Main;
    QString text =
        common::ClickText(tr("See help text below menu"), inMain ? tr("Hide the menu") : tr("Back to Main Menu"));
    if (inMain) text.replace("RIGHT CLICK", "RIGHT_CLICK");
    return {tr("Menu"), text};
}

void CentrePointerOn(Program& p, const Control& button) {
    // A move comes back as a hover. Answered with another move, two that are under way would chase each other for ever.
    const QPoint middle(p.pointer.Position().x(), button.ScreenPlace().center().y());
    if (p.pointer.Position() != middle) p.pointer.MoveTo(middle);
}

void GotFocus(Program& p, Control& button) {
    p.chart.PauseMagnifier();
    ShowMenuHelp(p, button.Id().index);
    RestButtonColours(p);
    PlaceHelpLine(p);
    if (p.menu.menuHelpOn) {
        p.ui[ctl::MenuHelpLine].Show().Raise();
    } else {
        HideHelpLine(p);
    }
    button.SetBack(p.shell.highlightColour);
    if (common::IsFullScreen(p)) CentrePointerOn(p, button);
}

void RightRelease(Program& p) {
    if (common::IsPopupShown(p)) return;
    if (p.menu.menuState == MenuState::Main) {
        LeaveMenu(p);
    } else {
        common::PlaySound(p, SoundName::Shutter);
        p.ui[ctl::ChartPicture].SetFocus();
        SwitchToMenu(p, MenuState::Main);
        NudgePointer(p);
    }
}

void MainMenuKey(Program& p, int keyCode, const Menu& menu, std::optional<int> index) {
    if (index) {
        if (menu.buttons[*index].command != Command::ToggleSettings) p.ui[ctl::MenuButtons[*index + 1]].SetFocus();
        PressButton(p, MenuState::Main, *index);
    } else if (keyCode == key::kBackspace) {
        instruments::ShowDataBoxes(p);
    }
    if (!InEnglish()) return;
    PointIntoMenu(p, common::kPointerInMenu);
    NudgePointer(p);
}

void Backspace(Program& p) {
    const MenuState state = p.menu.menuState;
    SwitchToMenu(p, MenuState::Main);
    if (state == MenuState::Waypoint && InEnglish()) PointIntoMenu(p, common::kPointerInMenu);
    p.ui[ctl::ChartPicture].SetFocus();
    NudgePointer(p);
}

// A letter (its capital's code) or Backspace pressed on a menu button.
void ActOnMenuKey(Program& p, int keyCode) {
    const MenuState state = p.menu.menuState;
    if (common::IsPopupShown(p)) return;
    const Menu menu = MenuFor(state, GatherFacts(p));
    const auto index = ButtonOfLetter(menu, keyCode);
    if (state == MenuState::Main) {
        MainMenuKey(p, keyCode, menu, index);
    } else if (index) {
        ShowMenuHelp(p, *index + 1);
        PressButton(p, state, *index);
        if (state != MenuState::Picture && p.menu.menuState == MenuState::Picture && InEnglish())
            PointIntoMenu(p, kPointerInPictureMenu);
    } else if (keyCode == key::kBackspace) {
        Backspace(p);
    }
}

}  // namespace

void StepFrom(Program& p, ControlArray menu, int step) {
    std::vector<Control*> entries = p.ui.Elements(menu);
    std::erase_if(entries, [](const Control* entry) { return !entry->Shown() || !entry->Enabled(); });
    if (entries.empty()) return;
    const int count = int(entries.size());
    const int at = int(std::ranges::find(entries, p.ui.Focus()) - entries.begin());
    const int next = at < count ? at + step : step > 0 ? 0 : -1;
    entries[(next + count) % count]->SetFocus();
}

bool StepInMenu(Program& p, int step) {
    if (!p.ui[ctl::MenuPanel].Visible()) return false;
    StepFrom(p, ctl::MenuButtons, step);
    return true;
}

void ConnectMenuButtons(Program& p) {
    for (Control* button : p.ui.Elements(ctl::MenuButtons)) {
        const int number = button->Id().index;
        button->OnClick([&p, number] { Click(p, number); });
        button->OnGotFocus([&p, button] { GotFocus(p, *button); });
        button->OnLostFocus([&p, button] { button->SetBack(p.shell.menuButtonColour); });
        button->OnMouseUp([&p](const PointerState& pointer) {
            if (pointer.Right()) RightRelease(p);
        });
        button->OnKeyDown([&p](KeyEvent& event) {
            // Enter, Space, Tab and the arrows keep their usual work on a button.
            if (event.code != key::kBackspace && (event.code < '0' || event.code > 'Z')) return;
            event.handled = true;
            ActOnMenuKey(p, event.code);
        });
        help::TellHelp(p, button->Id(), [&p] { return MouseHelp(p); });
    }
}

}  // namespace zarvo::menu
