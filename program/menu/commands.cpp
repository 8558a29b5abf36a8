// The commands that menus, keys and panels share.
#include "program/ais/ais.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/escape_watch.h"
#include "program/instruments/instruments.h"
#include "program/menu/menus/steps.h"
#include "program/menu/panel/menu_panel.h"
#include "program/program.h"
#include "program/routes/routes.h"
#include "program/scene/scene.h"
#include "program/tracks/tracks.h"

namespace zarvo::menu {
namespace {

constexpr int kNoticeWidth = 420, kNoticeHeight = 20, kWrappedNoticeHeight = 32;

void EditRoute(Program& p) {
    if (!routes::MayChangeRoute(p, routes::RouteChange::ChangeRoute)) return;
    p.routes.routeMode = true;
    p.ui.Hide({ctl::SettingsPanel, ctl::SettingsNotice, ctl::RouteTable});
    PutTutorialAside(p);
    if (p.ui[ctl::AisWatchPanel].Visible()) common::CloseAisWatch(p);
    p.routes.pointCentredByKey = 1;
    p.instruments.DropBearings();
    routes::SwitchRouteLineOn(p);
    chart::RedrawInFull(p);
    routes::ShowRouteModePanel(p);
    p.routes.draftedFromTrack = false;
}

void NewRoute(Program& p) {
    if (!routes::MayReplaceRoute(p)) return;
    p.ui[ctl::RouteTable].Hide();
    if (p.routes.pointCount > 0) {
        if (!Ask(p, tr("Create\nnew route?"), routes::RouteWillBeLostText())) return chart::DrawTheChart(p);
        if (p.marks.mobActive) return;  // a search begun during the question has the route
        common::CloseAisWatch(p);
    }
    p.routes.Clear();
    instruments::RenewDataBoxes(p);
    EditRoute(p);
    if (p.navigation.Simulates() && p.routes.pointCount > 0) {
        p.ui[ctl::UseDeadReckoningLabel].SetCaption(tr("Use DR ?"));
    }
}

void RouteTable(Program& p) {
    if (p.routes.pointCount == 0) return;
    p.ui[ctl::RouteTable].Move(0, 0);
    const common::EscapeWatch escape(p);
    const bool fromBoat = Ask(p, tr("Click YES to calculate the route from the boat to its end."),
                              tr("Click NO to calculate the full route\nfrom route point 1."));
    if (escape.Pressed()) return;
    routes::ShowRouteTable(p, fromBoat, p.navigation.MeanSpeed());

    p.ui.Hide(
        {ctl::ScalePresetPanel, ctl::ShowToolsPanel, ctl::AisToolsPanel, ctl::FindToolsPanel, ctl::AisPredictionPanel});
    p.ui[ctl::FindToolsPanel].SetLeft(p.ui[ctl::ScalePresetPanel].Left());
}

void TurnRouteRound(Program& p) {
    const bool wasUnsaved = p.routes.needsSaving;
    p.routes.TurnRound(routes::BoatNow(p));
    routes::DrawActiveRoute(p);
    instruments::RenewDataBoxes(p);
    chart::RedrawInFull(p);
    (wasUnsaved ? routes::AskToSaveRoute : routes::OfferToSaveRoute)(p);
}

void ReverseRoute(Program& p) {
    if (!routes::MayChangeRoute(p, routes::RouteChange::Reverse)) return;
    if (p.routes.pointCount < 2) return;
    p.ui[ctl::RouteTable].Hide();
    const bool yes = Ask(p, tr("Reverse\nroute?"), tr("Do you want to reverse the route points in the active route?"));
    if (yes && p.routes.pointCount >= 2) TurnRouteRound(p);
    chart::RedrawInFull(p);
}

void OpenSettings(Program& p) {
    if (!marks::SettleMarkPanel(p) || !instruments::SettleDataBoxEdit(p)) return;
    instruments::ShowDataBoxes(p);
    ais::HideAisPanel(p);
    routes::ShowAutopilotSettings(p);
    ais::ShowAisSettings(p);
    p.ui[ctl::FunctionKeyBar].Hide();
    Control& panel = p.ui[ctl::SettingsPanel].Show().Raise();
    scene::SettleLayout(p);
    const int noticeWidth = std::min(kNoticeWidth, panel.Left());
    Control& notice = p.ui[ctl::SettingsNotice].SetWidth(noticeWidth);
    notice.SetHeight(noticeWidth < kNoticeWidth ? kWrappedNoticeHeight : kNoticeHeight);
    notice.Move(panel.Left() - noticeWidth, 0).Show().Raise();
    p.ui[ctl::SimulatorSpeedHelpButton].Hide();
    p.ui[ctl::SettingsTabs].SetFocus();
}

void AskToStopRecording(Program& p) {
    if (p.marks.mobActive) {
        Tell(p, tr("You cannot stop tracking while you have an active M.O.B. operation."));
        return;
    }
    const QString loss = tracks::IsWorthKeeping(p) ? QString() : tr("So short a track is not kept.");
    if (!Ask(p, tr("Stop tracking this voyage?"), loss)) return;
    // A search may have begun while the question was open.
    if (p.marks.mobActive || !p.tracks.recording) return;
    tracks::StopRecording(p);
    chart::RedrawInFull(p);
}

void AskToStartRecording(Program& p) {
    const QString text = tr("Your position etc will be tracked every %1 sec. A logbook will also be created.")
                             .arg(p.tracks.pointIntervalSeconds);
    if (Ask(p, tr("Start tracking this voyage?"), text) && !p.tracks.recording) {
        tracks::StartRecording(p);
    }
}

void ToggleOwnTrack(Program& p) {
    if (p.tracks.recording) p.tracks.showTrack = !p.tracks.showTrack;
    if (p.menu.menuState == MenuState::Log) StackButtons(p);
    chart::RedrawInFull(p);
}

void ToggleRecording(Program& p) {
    if (p.shell.searchAndRescueOn)
        Tell(p, tr("No track is recorded in SAR mode."));
    else
        p.tracks.recording ? AskToStopRecording(p) : AskToStartRecording(p);
}

constexpr std::pair<Command, void (*)(Program&)> kCommands[] = {
    {Command::NewRoute, NewRoute},
    {Command::RouteTable, RouteTable},
    {Command::ReverseRoute, ReverseRoute},
    {Command::OpenSettings, OpenSettings},
    {Command::EditRoute, EditRoute},
    {Command::ToggleRecording, ToggleRecording},
    {Command::ToggleOwnTrack, ToggleOwnTrack},
};

void PressButtonOf(Program& p, Command command) {
    using enum MenuState;
    const MenuFacts facts = GatherFacts(p);
    for (const MenuState state : {Main, Waypoint, Route, Log, Autopilot, Ais, Help, RoutePointPopup, BoatPopup}) {
        const std::vector<MenuButton> buttons = MenuFor(state, facts).buttons;
        const auto button = std::ranges::find(buttons, command, &MenuButton::command);
        if (button != buttons.end()) return PressButton(p, state, int(button - buttons.begin()));
    }
}

}  // namespace

void DoCommand(Program& p, Command command) {
    const auto own = std::ranges::find(kCommands, command, &std::pair<Command, void (*)(Program&)>::first);
    if (own != std::end(kCommands)) return own->second(p);
    PressButtonOf(p, command);
}

}  // namespace zarvo::menu
