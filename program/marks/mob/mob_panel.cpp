#include "program/marks/mob/mob_panel.h"

#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/help/help.h"
#include "program/marks/internal.h"
#include "program/navigation/navigation.h"
#include "program/program.h"
#include "program/routes/routes.h"
#include "program/settings/settings.h"
#include "program/tracks/tracks.h"

namespace zarvo::marks {
namespace {

constexpr int kNeedleTipTop = 2;
constexpr int kButtonTextLeft = 24;

// An entry for the logbook is typed on it, or else over the boat. Beside it, boat and person need twice the width of
// the search's own panel.
bool IsLogbookBesideThem(const Program& p) {
    constexpr int kPanelWidths = 3;
    const Control& logbook = p.ui[ctl::LogbookPanel];
    return logbook.Visible() && logbook.Left() >= kPanelWidths * p.ui[ctl::MobPanel].Width();
}

void ClearTheView(Program& p, bool practice) {
    common::CloseInformationWindows(p);
    p.ui[ctl::FormMouseHelp::Window].PutAside(common::kManOverboard);
    p.ui[ctl::FormKeyHelp::Window].Unload();
    chart::PutMagnifierAside(p);
    for (const ControlId window : {ctl::FormPortList::Window, ctl::FormDimmer::Window, ctl::FormLocalTimeOffset::Window,
                                   ctl::FormIconMenu::Window, ctl::FormFloatMenu::Window})
        p.ui[window].Unload();
    if (common::IsToolPanelOpen(p)) chart::CloseToolPanels(p, false);
    navigation::CancelAnchorChanges(p);
    // It teaches the practice.
    if (!practice) p.ui[ctl::TutorialPanel].PutAside(common::kManOverboard);
    if (!IsLogbookBesideThem(p)) tracks::PutLogbookAway(p);
    if (p.ui[ctl::SettingsPanel].Visible()) settings::CloseSettings(p);
    routes::CloseManagerIfOpen(p);
    if (p.ui[ctl::TrackReplayPanel].Visible()) tracks::ExitReplay(p);
    p.ui.Hide({ctl::SettingsNotice, ctl::MessagePanel, ctl::RouteTable, ctl::RoutePointInfo, ctl::MobCornerLabel});
}

void ResetDriftPage(Program& p) {
    p.ui[ctl::MobDriftSpeed].SetValue(0);
    p.ui[ctl::MobDriftDirection].SetValue(0);
    p.ui[ctl::MobDelayText].SetCaption("0 min.");
    p.ui[ctl::MobDriftSpeedText].SetCaption("0.0");
    Control& needle = p.ui[ctl::MobDriftNeedle];
    const QPoint centre = needle.Ends().p2();
    needle.SetEnds({centre.x(), kNeedleTipTop}, centre);
}

help::HelpText ButtonHelp(const Program& p) {
    return {tr("Man Over Board"), common::ClickText(p.marks.mobActive ? tr("Stop Man Over Board search")
                                                                      : tr("Start Man Over Board search"))};
}

}  // namespace

void OpenMobPanel(Program& p, bool practice) {
    ClearTheView(p, practice);
    ResetDriftPage(p);
    p.ui[ctl::MobSimulatorHint].Show(practice);
    p.ui[ctl::MobEstimatedHint].Show(!p.navigation.InGpsMode());
    p.ui[ctl::MobDriftPage].Hide();
    p.ui[ctl::MobInfoPage].Show();
    p.ui[ctl::MobPanel].Show().Raise();
}

void CloseMobPanel(Program& p) {
    p.ui[ctl::MobCornerLabel].Show();
    p.ui[ctl::MobPanel].Hide();
    p.ui[ctl::FormMouseHelp::Window].BringBack(common::kManOverboard);
    p.ui[ctl::TutorialPanel].BringBack(common::kManOverboard);
}

void ConnectManOverboard(Program& p) {
    // The button's bar doesn't open beside every panel, but the corner stands there whatever is open.
    for (const ControlId place : {ctl::MobButton, ctl::MobCornerLabel, ctl::LeftCornerHotSpot}) {
        p.ui[place].OnMouseDown([&p](const PointerState&) {
            if (!p.shell.searchAndRescueOn) ManOverboard(p);
        });
    }
    p.ui[ctl::MobButton].OnHover([&p] {
        p.common.ForgetHoveredFunctionKey();
        common::HideMousePanel(p);
        p.ui[ctl::FunctionKeyText]
            .SetCaption(p.marks.mobActive ? tr("Stop M.O.B.") : tr("Start M.O.B."))
            .SetLeft(kButtonTextLeft);
        p.ui[ctl::ChartPicture].SetFocus();
    });
    help::TellHelp(p, ctl::MobButton, [&p] { return ButtonHelp(p); });
    p.ui[ctl::MobButtonBack].OnHover([&p] { common::HideMousePanel(p); });
}

}  // namespace zarvo::marks
