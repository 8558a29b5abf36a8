// The tick of the navigation timer: the displays of every tick, and the cycle of every fourth.
#include <optional>

#include "program/ais/ais.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/instruments/instruments.h"
#include "program/marks/marks.h"
#include "program/menu/menu.h"
#include "program/navigation/cycle/cycle.h"
#include "program/navigation/gps/gps.h"
#include "program/program.h"
#include "program/routes/routes.h"
#include "program/shell/shell.h"

namespace zarvo::navigation {
namespace {

constexpr float kSteerageWay = 0.1F;  // knots; below it the heading says more than the course
constexpr double kMessageSeconds = 30;

struct TickState {
    int ticks = 0;     // since the last cycle
    int aisReads = 0;  // since the targets were last aged
    bool startedWithoutGps = false;
    std::optional<Stamp> messageTimedOut;  // gnMessageShownAt of the message that was last hidden
};

bool MenuCoversDataBoxes(Program& p) {
    return p.ui[ctl::FileListPanel].Visible() || (p.ui[ctl::MenuPanel].Visible() && !menu::IsPopup(p.menu.gnMenuState));
}

void KeepPanelStates(Program& p) {
    if (p.common.gbYesNoFormShown) p.ui[ctl::FormYesNo::Window].Raise();
    if (!p.marks.gbMobActive && p.ui[ctl::ToolStrip].Visible()) p.ui[ctl::TitleStripText].SetCaption(QString());
    if (!common::AnyVisible(p, {ctl::InputPanel, ctl::LogbookPanel, ctl::ManualLogEntry, ctl::FormInputTime::Window}) &&
        !p.common.gbDimmerShown && !p.common.gbYesNoFormShown) {
        p.common.gbPopupOpen = false;
    }
    if (MenuCoversDataBoxes(p)) {
        for (int box = p.instruments.gnFirstDataBox; box <= p.instruments.gnLastDataBox; ++box) HideDataBox(p, box);
    }
}

// In a normal window and in the panels where one reads or types, the user does not count as idle.
void StampActivity(Program& p) {
    const bool normalWindow = !common::IsFullScreen(p);
    if (normalWindow) p.pointer.Release();
    if (normalWindow || p.routes.gbRouteMode ||
        common::AnyVisible(p, {ctl::DataBoxEditor, ctl::SettingsPanel, ctl::QuestionPanel, ctl::InputPanel})) {
        common::NoteActivity(p);
    }
}

void ShowGpsStatus(Program& p, bool cycleDue) {
    const State& nav = p.navigation;
    SetCheckGpsCaption(p);
    const bool stale = ColourPositionLabels(p);
    Control& status = p.ui[ctl::GpsMessage];
    if (stale) status.Show();
    status.SetCaption(nav.gbSimulator       ? TextPair::Both("GPS Simulator")
                      : nav.gbDeadReckoning ? TextPair{"Antatt posisjon", "Estimated position"}
                      : stale               ? TextPair{"Svake GPS signaler", "Weak GPS signal"}
                                            : TextPair::Both("GPS signal OK"));
    Control& blinker = p.ui[ctl::GpsOkIndicator];
    if (stale) {
        blinker.Hide();
    } else if (cycleDue && !p.shell.gbSarMode) {
        blinker.Show(!blinker.Visible());
    }
}

// On a low screen the panels at the foot of the column lie over one of the boxes.
void KeepCoveredDataBox(Program& p) {
    const int box = p.instruments.gnCoveredDataBox;
    Control& value = p.ui[ctl::La_InsTall[box]];
    if (!value.Exists()) return;
    if (common::AnyVisible(p, {ctl::CursorPositionPanel, ctl::VmgPanel, ctl::DepthWarningPanel, ctl::MenuPanel})) {
        if (value.Visible()) HideDataBox(p, box);
    } else if (p.ui[ctl::La_InsTitt[box]].Caption().isEmpty()) {
        HideDataBox(p, box);
    } else if (!MenuCoversDataBoxes(p)) {
        if (!value.Caption().isEmpty()) p.ui[ctl::InsTitleBar[box]].Show();
        p.ui.Show({ctl::La_InsTitt[box], ctl::La_InsTall[box], ctl::La_InsEnhet[box]});
    }
}

void ReadAis(Program& p, TickState& tick) {
    ais::AisReadComPort(p);
    if (++tick.aisReads < p.ais.gnAisTimeout) return;
    tick.aisReads = 0;
    ais::AgeAisTargets(p);
}

void RunGpsCycle(Program& p, TickState& tick) {
    State& nav = p.navigation;
    ParseNmeaInput(p);
    if (shell::HasEnded(p)) return;
    if (nav.gnBoatSog < kSteerageWay && nav.gbHeadingReceived) nav.gnBoatCog = nav.gnBoatHeading;
    if (p.ais.gbAisPortOn) ReadAis(p, tick);
    NavigationTick(p);
    if (p.routes.gbAutopilotOn && !shell::HasEnded(p)) routes::SendAutopilotSentences(p);
}

void RunCycleWithoutGps(Program& p, TickState& tick) {
    if (p.ais.gbAisSimulator || (p.ais.gbAisPortOn && p.navigation.gbDeadReckoning)) ReadAis(p, tick);
    NavigationTick(p);
}

void TimeOutMessage(Program& p, TickState& tick) {
    const Stamp shownAt = p.common.gnMessageShownAt;
    if (tick.messageTimedOut == shownAt || p.clock.SecondsSince(shownAt) <= kMessageSeconds) return;
    tick.messageTimedOut = p.common.gnMessageShownAt = Stamp{};
    p.ui[ctl::MessagePanel].Hide();
    chart::RedrawInFull(p);
}

void Tick(Program& p) {
    State& nav = p.navigation;
    auto& tick = p.Local<TickState>();
    const bool cycleDue = ++tick.ticks >= nav.gnTicksPerCycle;
    KeepPanelStates(p);
    StampActivity(p);
    ShowGpsStatus(p, cycleDue);
    KeepCoveredDataBox(p);
    if (nav.gbDeadReckoning && p.routes.gbAutopilotOn) {
        DisengageAutopilot(p,
                           {"Zarvo kan ikke styre autopiloten i bestikk regning.",
                            "Zarvo can't control the autopilot in dead reckoning mode."},
                           {"Autopilot kontroll avsluttes. (Simulering).",
                            "Autopilot communication is shut down. (Simulation only.)"});
    }

    const bool withGps = nav.InGpsMode();
    if (!withGps && !std::exchange(tick.startedWithoutGps, true)) {
        NavigationTick(p);
    } else {
        if (!p.ui[ctl::MenuTab].Visible() || p.common.gbFullChart) menu::SlideInSidePanel(p);
        if (cycleDue) {
            tick.ticks = 0;
            withGps ? RunGpsCycle(p, tick) : RunCycleWithoutGps(p, tick);
        }
    }
    if (!withGps && !shell::HasEnded(p)) TimeOutMessage(p, tick);
    ais::SaveEndedFollowingsSoon(p);
}

}  // namespace

void ConnectNavigationTimer(Program& p) {
    p.TimerNMEA.OnTick([&p] {
        if (p.shell.gbInitialising || p.ais.gbAisPredicting) return;
        Tick(p);
        p.TimerNMEA.Start();  // whatever a step has stopped it for is over
    });
}

}  // namespace zarvo::navigation
