// What each cycle keeps current on the screen: the clock, the position and the data boxes.
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/model/navigation/own_ship.h"
#include "program/navigation/navigation.h"
#include "program/navigation/panels/panels.h"
#include "program/navigation/panels/run_mode.h"
#include "program/program.h"
#include "program/routes/routes.h"

namespace zarvo::navigation {
namespace {

// The values of gnPanelCycle at which something more than the values is renewed.
enum PanelCycle { kToolPanelsDue = 2, kFullRefreshDue = 6 };

void RefreshDataBoxColumn(Program& p) {
    State& nav = p.navigation;
    if (nav.gbDataBoxRefreshPending && !p.ui[ctl::MenuPanel].Visible()) {
        instruments::RenewDataBoxes(p);
        nav.gbDataBoxRefreshPending = false;
    }
    if (p.instruments.gbRefreshDataBoxes) {
        instruments::RefreshDataBoxes(p);
        p.instruments.gbRefreshDataBoxes = false;
        return;
    }
    instruments::ComputeDataBoxes(p);
    const bool layoutChanged = p.instruments.gbRefreshDataBoxes;
    if (++nav.gnPanelCycle == kToolPanelsDue) common::ArrangeToolPanels(p);
    if (nav.gnPanelCycle >= kFullRefreshDue) {
        nav.gnPanelCycle = 0;
        p.instruments.InvalidateDataBoxes();
    }
    if (p.ui[ctl::DataBoxColumn].Visible()) instruments::ShowDataBoxValues(p);
    if (layoutChanged) instruments::RefreshDataBoxes(p);
}

void RefreshWindInstrument(Program& p) {
    if (!p.instruments.gbWindFormShown) {
        instruments::ShowWindInstrument(p, true);
        common::Tick(p, ctl::WindInstrumentOption);
    }
    instruments::UpdateWindInstrument(p);
}

}  // namespace

void ShowTickClock(Program& p) {
    Control& label = p.ui[ctl::ClockLabel];
    if (p.instruments.gbShowUtc) {
        if (p.navigation.InGpsMode()) {
            label.SetCaption(p.navigation.gsUtcText);
            return;
        }
        label.SetCaption(TextPair{"UTC krever GPS", "GPS is required for UTC"});
        common::WaitSeconds(p, common::kReadingSeconds);
        p.instruments.gbShowUtc = false;
    }
    label.SetCaption(instruments::LocalClockText(p));
}

void ShowBoatPosition(Program& p) {
    MakeBoatTexts(p.navigation);
    p.ui[ctl::BoatLatitude].SetCaption(p.navigation.gsBoatLatText);
    p.ui[ctl::BoatLongitude].SetCaption(p.navigation.gsBoatLonText);
}

void RefreshRouteTimes(Program& p) {
    routes::RefreshRouteProgress(p, p.navigation.gnBoatSog);
    routes::State& route = p.routes;
    if (p.navigation.gnBoatSog < 1)
        route.gsTimeNextRP = route.gsEtaNextRP = route.gsTimeRouteEnd = route.gsEtaRouteEnd = "--- ";
}

void RefreshNavigationDisplays(Program& p) {
    if (!p.ui[ctl::DataBoxEditor].Visible()) {
        ShowBoatPosition(p);
        if (!p.ui[ctl::FileListPanel].Visible()) {
            RefreshRouteTimes(p);
            RefreshDataBoxColumn(p);
        }
    }
    if (p.navigation.gbDeadReckoning) ShowDrCourseAndSpeed(p);
    if (p.instruments.gbShowVmg) instruments::UpdateVmgPanel(p);
    if (p.instruments.gbWindInstrument) RefreshWindInstrument(p);
}

void RefreshDataBoxesWhenShown(Program& p) {
    if (p.ui[ctl::MenuPanel].Visible()) {
        p.navigation.gbDataBoxRefreshPending = true;
    } else {
        instruments::RefreshDataBoxes(p);
    }
}

void RaiseDialogPanels(Program& p) {
    common::RaiseWarnings(p);
    common::RaiseVisible(p, {ctl::MessagePanel, ctl::QuestionPanel});
}

}  // namespace zarvo::navigation
