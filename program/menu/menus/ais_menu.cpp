#include "program/ais/ais.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/instruments/instruments.h"
#include "program/menu/menus/menus.h"
#include "program/menu/menus/steps.h"
#include "program/menu/panel/menu_panel.h"
#include "program/navigation/navigation.h"
#include "program/program.h"
#include "program/routes/files/route_store.h"
#include "program/routes/routes.h"

namespace zarvo::menu {
namespace {

void AskToStopReception(Program& p) {
    if (!Ask(p, tr("Do you really want to stop receiving AIS?"),
             tr("You also have the option of hiding the AIS graphics temporarily."))) {
        return;
    }
    ais::CloseReceiver(p);
    ais::ClearAisTargets(p);
}

Flow StartOrStopReception(Program& p) {
    if (p.ais.ReceiverOn()) {
        AskToStopReception(p);
        return Flow::GoOn;
    }
    if (p.ais.demoFeedOn) {
        Tell(p, tr("You must first turn off the AIS simulator."));
        return Flow::Leave;
    }
    if (!p.ais.portConfigured) {
        if (Tell(p, tr("You must select COM-port and AIS settings."))) DoCommand(p, Command::AisSettings);
        return Flow::Leave;
    }
    ais::OpenReceiver(p, p.ais.port);
    ais::TellOfClosedAisPort(p);
    ais::ShowAisTargets(p, true);
    return Flow::GoOn;
}

void AisSettings(Program& p) { OpenInstrumentPage(p, ctl::AisPageButton); }

void StopSimulator(Program& p) {
    ReleaseAisTarget(p);
    p.ais.demoFeedOn = false;
    ais::ClearAisTargets(p);
    chart::FindBoat(p);
}

void PlaceAisWatch(Program& p) {
    const int width = p.common.fullChart ? common::kAisWatchWidthOnFullChart : common::kAisWatchWidth;
    const int right = p.common.fullChart ? p.common.screenWidth : p.ui[ctl::DataBoxColumn].Left();
    p.ui[ctl::AisWatchPanel].SetWidth(width).SetLeft(right - width);
}

void StartSimulator(Program& p) {
    instruments::ShowDataBoxes(p);
    p.ui[ctl::MessagePanel].Hide();
    navigation::PlaceBoat(p, chart::kDemoPosition);
    chart::CentreChart(p, chart::kDemoPosition);
    routes::LoadRoute(p, routes::kDemoRoute);
    p.routes.SetNext(2);
    navigation::AimAtNextRoutePoint(p);

    p.ais.showOnChart = true;
    ais::LoadAisDemo(p);
    p.ais.demoFeedOn = true;
    p.ais.skipCycle = true;
    PlaceAisWatch(p);
    ais::UpdateTargetList(p);
    p.ui[ctl::MenuHelpLine].SetCaption("");
    chart::CentreOnBoat(p);
}

bool IsInSimulatorWithoutAis(Program& p) {
    if (p.ais.ReceiverOn()) {
        Tell(p, tr("AIS is on. You cannot run the AIS simulator at the same time."));
        return false;
    }
    if (!p.navigation.Simulates()) {
        Tell(p, tr("You must run Zarvo in simulator mode without GPS and AIS receiver to run the AIS simulator."));
        return false;
    }
    return true;
}

bool MayLoseRoute(Program& p) {
    return p.shell.searchAndRescueOn ||
           (routes::MayReplaceRoute(p) &&
            (!p.routes.IsUnsaved() || Ask(p, "Start simulator?", routes::RouteWillBeLostText())));
}

// A receiver may be found while the question stands.
bool MayStartSimulator(Program& p) {
    return IsInSimulatorWithoutAis(p) && MayLoseRoute(p) && IsInSimulatorWithoutAis(p);
}

Flow StartOrStopSimulator(Program& p) {
    if (p.ais.demoFeedOn) {
        StopSimulator(p);
    } else if (MayStartSimulator(p)) {
        StartSimulator(p);
    } else {
        return Flow::Leave;
    }
    return Flow::GoOn;
}

void ShowOrHideTargets(Program& p) {
    const bool shown = !p.ais.showOnChart;
    ais::ShowAisTargets(p, shown);
    if (shown) {
        ais::DrawAisTargets(p);
    } else {
        ais::CloseAisWatchPanel(p);
    }
}

void LoadTracks(Program& p) { OpenFileList(p, FileListKind::LoadAisTrack); }
void DeleteTracks(Program& p) { OpenFileList(p, FileListKind::DeleteAisTracks); }
void ActiveTracks(Program& p) { OpenFileList(p, FileListKind::FollowedVessels); }

void HideLoadedTrack(Program& p) {
    p.tracks.UnloadAisTrack();
    chart::RedrawInFull(p);
}

void Ending(Program& p) {
    p.ui[ctl::ChartPicture].SetFocus();
    RenewMenu(p);
    NudgePointer(p);
}

}  // namespace

Menu AisMenu(const MenuFacts& f) {
    const bool withTargets = f.demoChart || f.aisReceiving, withTracks = f.aisReceiving || f.aisSimulator;
    return {.title = tr("AIS Menu"),
            .buttons = {{.caption = f.aisReceiving ? tr("Stop &AIS") : tr("Start &AIS"),
                         .help = f.aisReceiving ? tr("Stop receiving AIS") : tr("Start receiving AIS"),
                         .action = StartOrStopReception},
                        {.caption = tr("Se&ttings", "AIS menu"),
                         .help = tr("Open AIS settings panel"),
                         .letters = {'N', 'T'},
                         .action = AisSettings,
                         .command = Command::AisSettings},
                        {.caption = f.aisSimulator ? tr("&Stop simulator") : tr("&Start simulator"),
                         .help = f.aisSimulator ? tr("Stop AIS simulator") : tr("Start AIS simulator"),
                         .action = StartOrStopSimulator,
                         .offer = When(f.demoChart),
                         .command = Command::AisSimulator},
                        {.caption = f.aisShown ? tr("Hide A&IS") : tr("Show A&IS"),
                         .help = f.aisShown ? tr("Hide graphics but keep on receiving AIS") : tr("Show AIS graphics"),
                         .action = ShowOrHideTargets,
                         .offer = When(withTargets)},
                        {.caption = tr("Load AIS tracks"),
                         .help = tr("View a saved AIS track"),
                         .action = LoadTracks,
                         .offer = When(withTracks)},
                        {.caption = tr("Delete AIS tracks"),
                         .help = tr("Delete AIS track files."),
                         .action = DeleteTracks,
                         .offer = When(withTracks)},
                        {.caption = tr("Hide Loaded Track"),
                         .help = QString(),
                         .action = HideLoadedTrack,
                         .offer = When(withTracks && f.aisTrackShown)},
                        {.caption = tr("Active Tracks"),
                         .help = QString(),
                         .action = ActiveTracks,
                         .offer = When(withTracks && f.followingVessel)}},
            .ending = Ending};
}

}  // namespace zarvo::menu
