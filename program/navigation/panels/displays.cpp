// What each cycle keeps current on the screen: the clock, the position and the data boxes.
#include "program/common/common.h"
#include "program/instruments/instruments.h"
#include "program/model/navigation/own_ship.h"
#include "program/navigation/navigation.h"
#include "program/navigation/panels/panels.h"
#include "program/navigation/panels/run_mode.h"
#include "program/program.h"
#include "program/routes/routes.h"

namespace zarvo::navigation {
namespace {

constexpr int kCyclesToRefresh = 6;  // more than the values

struct UtcNotice {
    int cycles = 0;  // for which the clock has said that it needs a GPS
};

void RefreshDataBoxColumn(Program& p) {
    State& nav = p.navigation;
    if (nav.renewDataBoxesAfterMenu && !p.ui[ctl::MenuPanel].Visible()) {
        instruments::RenewDataBoxes(p);
        nav.renewDataBoxesAfterMenu = false;
    }
    if (p.instruments.dataBoxRefreshDue) {
        instruments::RefreshDataBoxes(p);
        p.instruments.dataBoxRefreshDue = false;
        return;
    }
    instruments::ComputeDataBoxes(p);
    const bool layoutChanged = p.instruments.dataBoxRefreshDue;
    if (++nav.cyclesSinceRefresh >= kCyclesToRefresh) {
        nav.cyclesSinceRefresh = 0;
        p.instruments.InvalidateDataBoxes();
    }
    if (p.ui[ctl::DataBoxColumn].Visible()) instruments::ShowDataBoxValues(p);
    if (layoutChanged) instruments::RefreshDataBoxes(p);
}

void RefreshWindInstrument(Program& p) {
    if (!p.ui[ctl::FormWind::Window].Loaded()) {
        instruments::ShowWindInstrument(p, true);
        common::Tick(p, ctl::WindInstrumentOption);
    }
    instruments::UpdateWindInstrument(p);
}

}  // namespace

void ShowTickClock(Program& p) {
    constexpr int kCyclesToRead = 2;
    int& refused = p.Local<UtcNotice>().cycles;
    refused = p.instruments.showUtc && !p.navigation.InGpsMode() ? refused + 1 : 0;
    if (refused > kCyclesToRead) p.instruments.showUtc = false;
    p.ui[ctl::ClockLabel].SetCaption(instruments::ClockText(p));
}

void ShowBoatPosition(Program& p) {
    MakeBoatTexts(p.navigation);
    p.ui[ctl::BoatLatitude].SetCaption(p.navigation.boatLatText);
    p.ui[ctl::BoatLongitude].SetCaption(p.navigation.boatLonText);
}

void RefreshRouteTimes(Program& p) {
    const float speed = p.navigation.MeanSpeed();
    routes::RefreshRouteProgress(p, speed);
    routes::State& route = p.routes;
    if (speed < 1) route.timeToNextText = route.etaAtNext = route.timeToEndText = route.etaAtEnd = "--- ";
}

void RefreshNavigationDisplays(Program& p) {
    if (!p.ui[ctl::DataBoxEditor].Visible()) {
        ShowBoatPosition(p);
        if (!p.ui[ctl::FileListPanel].Visible()) {
            RefreshRouteTimes(p);
            RefreshDataBoxColumn(p);
        }
    }
    if (p.navigation.Reckons()) ShowReckonedCourseAndSpeed(p);
    if (p.instruments.showVmg) instruments::UpdateVmgPanel(p);
    if (p.instruments.showWindInstrument) RefreshWindInstrument(p);
}

void RefreshDataBoxesWhenShown(Program& p) {
    if (p.ui[ctl::MenuPanel].Visible()) {
        p.navigation.renewDataBoxesAfterMenu = true;
    } else {
        instruments::RefreshDataBoxes(p);
    }
}

}  // namespace zarvo::navigation
