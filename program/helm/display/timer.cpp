// The tick of the display's timer: what every tick keeps, and the cycle of each second.
#include <optional>

#include "program/ais/ais.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/message_panel.h"
#include "program/common/questions/question_stack.h"
#include "program/helm/internal.h"
#include "program/help/help.h"
#include "program/menu/menu.h"
#include "program/navigation/gps/gps.h"
#include "program/navigation/navigation.h"
#include "program/program.h"
#include "program/scene/scene.h"

namespace zarvo::helm {
namespace {

struct TickState {
    int ticks = 0;  // since the last cycle
    bool startedWithoutGps = false;
    std::optional<Stamp> messageTimedOut;  // messageShownAt of the message that was last hidden
};

void HideDataBox(Program& p, int index) {
    if (p.ui[ctl::DataBoxValues[index]].Exists())
        p.ui.Hide({ctl::DataBoxBars[index], ctl::DataBoxValues[index], ctl::DataBoxUnits[index]});
}

void KeepPanelStates(Program& p) {
    common::KeepQuestionClear(p);
    if (p.ui[ctl::MessagePanel].Visible()) common::KeepMessageOnScreen(p);
    menu::KeepCaptions(p);
    if (!p.marks.mobActive && p.ui[ctl::ToolStrip].Visible()) p.ui[ctl::TitleStripText].SetCaption(QString());
    if (common::IsMenuInColumn(p)) {
        for (int box = p.instruments.firstDataBox; box <= p.instruments.lastDataBox; ++box) HideDataBox(p, box);
    }
}

// In a normal window and in the panels where one reads or types, the user does not count as idle.
void StampActivity(Program& p) {
    const bool normalWindow = !common::IsFullScreen(p);
    if (normalWindow || p.routes.routeMode ||
        common::AnyVisible(p, {ctl::DataBoxEditor, ctl::SettingsPanel, ctl::FormInputBox::Window})) {
        p.common.lastActivity = p.clock.Now();
    }
}

void ShowGpsStatus(Program& p, bool cycleDue) {
    navigation::SetCheckGpsCaption(p);
    const bool stale = navigation::ShowFixState(p);
    Control& blinker = p.ui[ctl::GpsOkIndicator];
    if (stale) {
        blinker.Hide();
    } else if (cycleDue && !p.shell.searchAndRescueOn) {
        blinker.Show(!blinker.Visible());
    }
}

// The picture follows the watch. Where that doesn't move the boat, the cycle has a beat of its own.
bool TakeDueCycle(navigation::State& nav, TickState& tick) {
    const bool watched = std::exchange(nav.cycleDue, false);
    const bool due = nav.Simulates() || nav.gpsSetupOpen ? ++tick.ticks >= nav.ticksPerCycle : watched;
    if (due) tick.ticks = 0;
    return due;
}

void RunCycle(Program& p) {
    const navigation::State& nav = p.navigation;
    // The watch idles in the GPS set-up, which ends on a fix.
    if (nav.gpsSetupOpen && nav.InGpsMode()) return navigation::ParseNmeaInput(p);
    if (p.ais.demoFeedOn && !nav.InGpsMode()) ais::ReadAisInput(p);
    NavigationTick(p);
}

void TimeOutMessage(Program& p, TickState& tick) {
    const Stamp shownAt = p.common.messageShownAt;
    if (tick.messageTimedOut == shownAt || p.clock.SecondsSince(shownAt) <= common::kMessageSeconds) return;
    tick.messageTimedOut = p.common.messageShownAt = Stamp{};
    p.ui[ctl::MessagePanel].Hide();
    chart::RedrawInFull(p);
}

void Tick(Program& p) {
    navigation::State& nav = p.navigation;
    auto& tick = p.Local<TickState>();
    FollowScreen(p);
    const bool cycleDue = TakeDueCycle(nav, tick);
    KeepPanelStates(p);
    StampActivity(p);
    ShowGpsStatus(p, cycleDue);
    scene::SettleLayout(p);  // also for what has changed without a sign on the screen
    if (!help::RenewMouseHelp(p)) ShowHelpUnderPointer(p);

    const bool withGps = nav.InGpsMode();
    if (!withGps && !std::exchange(tick.startedWithoutGps, true)) {
        NavigationTick(p);
    } else {
        if (!p.ui[ctl::MenuTab].Visible() || p.common.fullChart) menu::SlideInSidePanel(p);
        if (cycleDue) RunCycle(p);
    }
    if (!withGps && !common::HasEnded(p)) TimeOutMessage(p, tick);
    ais::SaveEndedFollowingsSoon(p);
}

}  // namespace

void ConnectNavigationTimer(Program& p) {
    p.displayTimer.OnTick([&p] {
        if (p.shell.starting || p.ais.predicting) return;
        Tick(p);
    });
}

}  // namespace zarvo::helm
