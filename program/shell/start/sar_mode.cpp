// Search-and-rescue mode: the program serves a station ashore. The boat stands still as HOME, the
// chart has the whole width, and what belongs to steering is switched off.
#include "program/ais/ais.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/questions.h"
#include "program/helm/helm.h"
#include "program/program.h"
#include "program/routes/routes.h"
#include "program/settings/settings.h"
#include "program/shell/shell.h"
#include "program/shell/start/steps.h"

namespace zarvo::shell {
namespace {

bool AskForSarMode(Program& p) {
    return common::AskAtStart(p, {.title = tr("Do you want to run\r\nZarvo in SAR mode?"),
                                  .text = tr("Click NO to run Zarvo in navigation mode."),
                                  .place = common::MiddleForQuestion(p),
                                  .focusOnYes = false});
}

void StopTheBoat(Program& p) {
    p.navigation.boatSog = p.navigation.simulatedSpeed = navigation::kSpeedAtHome;
    routes::ClearActiveRoute(p);
    p.instruments.crossBearings = true;
    p.instruments.bearingInfoLevel = instruments::BearingInfo::Min;
}

void SwitchOffSteeringControls(Program& p) {
    for (const ControlId off : {ctl::KeyF2, ctl::KeyF3, ctl::KeyF6, ctl::KeyF7, ctl::KeyF8, ctl::KeyF9, ctl::KeyF11,
                                ctl::KeyF12, ctl::MobButton, ctl::GoToMarkButton, ctl::MaxViewAheadOption,
                                ctl::NorthArrowOption, ctl::CursorPanelOption, ctl::VmgOption}) {
        p.ui[off].Enable(false);
    }
    for (const ControlId label : {ctl::UseDeadReckoningLabel, ctl::StopDeadReckoningLabel}) p.ui[label].Enable(false);
    p.ui[ctl::MobButton].SetFore(colours::kBlack);
    p.ui[ctl::MobButtonBack].SetBack(colours::kLightGrey);

    using settings::Tab;
    Control& tabs = p.ui[ctl::SettingsTabs];
    for (const Tab tab : {Tab::Route, Tab::Graphics, Tab::Simulator, Tab::Track}) tabs.ShowTab(int(tab), false);
    p.ui[ctl::InstrumentSettingsTab].SetCaption("AIS");
    settings::ShowInstrumentPage(p, ctl::AisPageButton);
    p.ui.Hide({ctl::AutopilotPageButton, ctl::AisPageButton, ctl::OtherInstrumentsButton});
    p.ui[ctl::AisInfoText].SetCaption(tr("In SAR mode no vessel raises a collision alarm, whatever is set here."));
}

void LabelTopStrip(Program& p) {
    p.ui[ctl::MoveBoatLabel].SetCaption(tr("SAR mode"));
    p.ui[ctl::FindBoatLabel].SetCaption(tr("Home"));
    common::PlaceMoveBoatButton(p, common::MoveBoatButton::InStrip);
}

}  // namespace

void ChooseSarMode(Program& p) {
    if (!p.shell.searchAndRescueAvailable) return;
    p.ui[ctl::StartModeFrame].Show();
    const int mode = p.shell.startMode;
    p.shell.searchAndRescueOn = mode == kStartInSarMode || (mode == kAskAtStart && AskForSarMode(p));
    p.shell.modeIsChosen = true;
    if (!p.shell.searchAndRescueOn) return;

    StopTheBoat(p);
    SwitchOffSteeringControls(p);
    LabelTopStrip(p);
    helm::LayOutForSarMode(p);
    if (!p.chart.onDemoChart) ais::OpenWaitingAisPort(p);
}

}  // namespace zarvo::shell
