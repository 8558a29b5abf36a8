// The GPS-check label: by the run mode it offers the set-up, checks the GPS from the simulator, or switches the
// checks of every minute on and off.
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/ports.h"
#include "program/common/questions/message_panel.h"
#include "program/common/shorthands.h"
#include "program/help/help.h"
#include "program/model/shell/records.h"
#include "program/navigation/gps/gps.h"
#include "program/navigation/panels/run_mode.h"
#include "program/program.h"

namespace zarvo::navigation {
namespace {

int StoredPort(const Program& p) { return p.shell.lastPosition.gpsPort; }

void OfferSetup(Program& p) {
    if (common::Ask(p, tr("Do you want to run the GPS setup now?"))) p.upstairs.DoCommand(p, menu::Command::GpsSetup);
}

bool ProbeFirstPort(Program& p) {
    common::ShowMessage(p, tr("Zarvo is checking the COM port. Please wait..."));
    if (ProbeForUser(p, 1, [&p] { return ProbeGpsPort(p, 1); })) {
        p.ui[ctl::GpsPortNumber].SetText(QString::number(p.navigation.gpsPort));
        return true;
    }
    p.ui[ctl::MessageText].SetCaption(tr("No GPS COM port found. \n\nZarvo stays in Simulator Mode.") +
                                      common::TakeRefusalNote(p));
    return false;
}

void CheckFromSimulator(Program& p) {
    State& nav = p.navigation;
    if (!common::Ask(p, tr("Do you want to check the GPS?"),
                     tr("If no signal is received, Zarvo will enter Dead Reckoning mode"))) {
        return;
    }
    const auto lent = LendGpsPort(p, PortUse::Check);
    if (!nav.gpsFound && StoredPort(p) == shell::kNoGpsPort && !ProbeFirstPort(p)) return;

    nav.lookingForGps = true;
    nav.positionReceived = false;
    EndSimulator(p);
    p.ui[ctl::MessagePanel].Hide();
    ShowCheckingLabel(p);
    CheckGpsAndInstruments(p);
    common::HideProgressBar(p);
    chart::DrawTheChart(p);
}

void ShowRechecks(Program& p) {
    if (!p.navigation.lookingForGps) p.ui[ctl::GpsCheckFrame].Show().Raise();
    p.ui[ctl::GpsCheckLabel].SetCaption(p.navigation.lookingForGps ? tr("Stop checking GPS")
                                                                   : tr("Click to check GPS"));
}

void OfferToStopRechecks(Program& p) {
    State& nav = p.navigation;
    const bool stop = common::Ask(p, tr("Do you want to stop checking the GPS every\n60 sec?"),
                                  tr("You can start checking again later by clicking 'Check GPS'"));
    if (nav.InGpsMode()) return;  // the GPS has come back meanwhile
    if (stop) {
        p.ui[ctl::MessagePanel].Hide();
        nav.gpsCheck = GpsCheck::Cancelled;
        nav.lookingForGps = nav.gpsOkShown = false;
    }
    ShowRechecks(p);
}

void OfferRechecks(Program& p) {
    State& nav = p.navigation;
    nav.lookingForGps =
        common::Ask(p, tr("Do you want to check your GPS for signals?"), tr("Zarvo will check the GPS every 60 sec"));
    if (nav.lookingForGps) {
        // The first is due at once, and its progress is awaited.
        nav.gpsOkShown = false;
        nav.fixLostAt = p.clock.Now() - std::chrono::seconds(kRecheckSeconds);
        p.ui[ctl::MessagePanel].Hide();
    }
    ShowRechecks(p);
}

void Click(Program& p) {
    const State& nav = p.navigation;
    if (common::IsPopupShown(p) || !p.shell.inputReady || GpsPortUse(p) == PortUse::Search) return;
    if (!p.shell.gpsPortStored) return OfferSetup(p);
    if (nav.Simulates()) return CheckFromSimulator(p);
    if (nav.Reckons() && nav.lookingForGps) {
        OfferToStopRechecks(p);
    } else if (StoredPort(p) > 0) {
        OfferRechecks(p);
    }
    chart::DrawTheChart(p);
}

QString WhatAClickDoes(const Program& p) {
    if (StoredPort(p) == shell::kNoGpsPort) return tr("Click to set up Zarvo for your GPS.");
    if (p.navigation.Simulates()) {
        return tr(
            "Click to stop the Simulator\nand start using GPS\n\nIf GPS signal is not received, Zarvo will use Dead "
            "Reckoning");
    }
    if (p.navigation.lookingForGps) {
        return tr("Click to stop Zarvo checking the GPS every 60 sec.");
    }
    return tr("Click to make Zarvo check the GPS every 60 sec.");
}

void Hover(Program& p) {
    if (common::IsPopupShown(p)) return;
    common::MakeWayForPanel(p);
    if (p.ui[ctl::GpsCheckLabel].Caption().isEmpty() && p.shell.searchAndRescueOn) return;
    p.ui[ctl::GpsCheckLabel].Light();
    common::SetPointerShape(p, common::kHandBlack);
}

}  // namespace

void ShowCheckingLabel(Program& p) {
    p.ui[ctl::GpsCheckFrame].Show().Raise();
    p.ui[ctl::GpsCheckLabel].SetCaption(tr("Stop GPS checking"));
}

void SetCheckGpsCaption(Program& p) {
    State& nav = p.navigation;
    QString caption;
    if (!nav.InGpsMode()) {
        const bool rechecks = nav.Reckons() && nav.lookingForGps;
        caption = !p.shell.gpsPortStored ? tr("GPS Setup") : rechecks ? tr("Stop checking GPS") : tr("Check GPS?");
    }
    p.ui[ctl::GpsCheckLabel].SetCaption(caption);
}

void ConnectCheckLabel(Program& p) {
    p.ui[ctl::GpsCheckLabel].OnClick([&p] { Click(p); }).OnHover([&p] { Hover(p); });
    help::TellHelp(p, ctl::GpsCheckLabel, [&p] { return help::HelpText{tr("GPS Checking"), WhatAClickDoes(p)}; });
    p.ui[ctl::GpsCheckFrame].OnHover([&p] { p.ui[ctl::ChartPicture].SetFocus(); });
}

}  // namespace zarvo::navigation
