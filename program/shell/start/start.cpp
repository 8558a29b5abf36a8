// The start. Later steps rely on earlier ones, so the list at the end of this file is binding.
#include "platform/core/files.h"
#include "platform/core/paths.h"
#include "platform/ui/guarded.h"
#include "program/ais/ais.h"
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/helm/helm.h"
#include "program/help/help.h"
#include "program/instruments/instruments.h"
#include "program/marks/marks.h"
#include "program/model/common/units.h"
#include "program/model/shell/lifecycle.h"
#include "program/model/shell/upgrade.h"
#include "program/navigation/navigation.h"
#include "program/panels/panels.h"
#include "program/program.h"
#include "program/routes/routes.h"
#include "program/settings/settings.h"
#include "program/shell/settings/settings_files.h"
#include "program/shell/shell.h"
#include "program/shell/start/steps.h"

namespace zarvo::shell {
namespace {

void Begin(Program& p) {
    p.shell.starting = true;
    ais::OpenAisDecoder(p);
}

void SetDataFolders(Program& p) {
    State& shell = p.shell;
    if (!files::FolderExists(shell.aisTrackFolder)) files::MakeFolder(shell.aisTrackFolder);
    shell.isVksoEdition = !files::List(shell.vksoFolder).isEmpty();
    shell.searchAndRescueAvailable = files::Exists(shell.baseFolder + "aus.lib");
}

void MeasureScreen(Program& p) {
    if (!helm::PrepareScreen(p)) EndWithoutSaving(p);
}

void UpgradeOldFiles(Program& p) {
    routes::ConvertOldRouteFiles(p);
    UpgradeDataFiles(p.shell);
}

void TakeInput(Program& p) {
    p.ui.Main().SetCaption(" ZARVO PELAGRIM MIREL " + p.shell.version);
    helm::LockTaskSwitch(p, true);
    p.shell.inputReady = true;
}

void PrepareEngine(Program& p) {
    chart::Engine& engine = chart::TheEngine(p);
    engine.HasOutdoorSites();  // nothing depends on the answer
    engine.UseEnglishTexts();
}

void SetSimulatedMotion(Program& p) {
    navigation::State& boat = p.navigation;
    if (!boat.Simulates()) return;
    boat.boatCog = 0;
    boat.boatSog = boat.simulatedSpeed + common::kLeastSetSpeed;
}

void LoadMarks(Program& p) {
    marks::LoadKeywords(p);
    marks::LoadMarksAtStart(p);
    marks::AddDemoMark(p);
    panels::ClearPicturePositions(p);
}

void OpenFirstChart(Program& p) {
    if (LoadChartAtStartup(p)) return HideStartScreen(p);
    CloseProgram(p, Close::Forced);
}

void ParkMoveBoatButton(Program& p) {
    if (!p.navigation.Simulates()) common::PlaceMoveBoatButton(p, common::MoveBoatButton::Parked);
}

void FrameTheChart(Program& p) {
    p.menu.menuHelpOn = true;
    p.ui[ctl::MenuHelpLine].SetCaption("").Hide();
    p.ui[ctl::DataBoxColumn].Show();
    p.ui[ctl::EscapeFrame].Show().Raise();
    common::ShowDeadReckoningPanelIfOn(p);
    common::SetPointerShape(p, common::kCrossCursor);
}

void LoadDisplaySettings(Program& p) {
    LoadOnOffFlags(p);
    LoadMainSettings(p);
    LoadPanelSettings(p);  // again, for it wins over the two before
    LoadXteSettings(p);
    p.Local<Lifecycle>().settingsRead = true;
    chart::InitChartDisplayOptions(p);
    panels::LoadLocalTimeOffset(p);
    instruments::ShowDataBoxes(p);
}

void PlaceSideWindows(Program& p) {
    constexpr int kMouseHelpHeight = 217;
    constexpr int kKeyHelpHeight = 372;
    constexpr int kWindWidth = 198, kWindGap = 20, kWindTop = 40;
    const int barTop = p.ui[ctl::FunctionKeyBar].Top();
    help::State& help = p.help;
    help.mouseHelpTop = (barTop - kMouseHelpHeight) * kTwipsPerPixel;
    if (help.keyHelpLeft == 0 && help.keyHelpTop == 0) help.keyHelpTop = (barTop - kKeyHelpHeight) * kTwipsPerPixel;

    instruments::State& wind = p.instruments;
    if (wind.windWindowTop <= 0) {
        wind.windWindowLeft = (p.ui[ctl::DataBoxColumn].Left() - kWindWidth - kWindGap) * kTwipsPerPixel;
        wind.windWindowTop = kWindTop * kTwipsPerPixel;
    }
    if (wind.showWindInstrument) instruments::ShowWindInstrument(p, true);
}

void FillInstruments(Program& p) {
    constexpr int kRunsWithoutRoute = 3;
    if (p.navigation.Simulates()) navigation::AimAtNextRoutePoint(p);
    if (p.shell.lastPosition.runCounter >= kRunsWithoutRoute) routes::DrawActiveRoute(p);
    instruments::DrawXteIndicator(p, instruments::kNoSteering);
    navigation::ShowBoatPosition(p);
    navigation::RefreshRouteTimes(p);
    instruments::RenewDataBoxes(p);
}

void PrepareSettingsTabs(Program& p) {
    using settings::Tab;
    for (int tab = int(Tab::Waypoint); tab >= int(Tab::Chart); --tab) settings::ShowTab(p, Tab(tab));
}

void MakeChartLive(Program& p) { p.shell.starting = false; }

// Every start has it on, waiting for a zoom.
void SwitchMagnifierOn(Program& p) { chart::SwitchMagnifier(p, true); }

void DrawFirstChart(Program& p) {
    // A boat that has never had a position is not centred on, but the first range must show.
    if (p.shell.offerToMoveBoat && p.navigation.Boat() == Position{}) chart::CentreChart(p, Position{});
    chart::CentreOnBoat(p);
}

void LoadLayerSet(Program& p) { chart::ChooseLayerSet(p, p.chart.layerSet); }

void TellOfReadOnlyFolder(Program& p) {
    if (files::IsWritable(p.shell.dataFolder)) return;
    common::Tell(p, tr("Zarvo can't write to its folder ") + paths::BaseFolder(),
                 tr("Settings, routes, waypoints and tracks will not be saved."));
}

void StartNavigation(Program& p) {
    p.displayTimer.SetGate(true);
    p.displayTimer.Start();
    navigation::StartWatch(p);
}

void ShowOptionalPanels(Program& p) {
    if (p.chart.tidesOn) panels::SetPredictionToNow(p);
    if (p.help.mouseHelpOn) help::ShowMouseHelpWindow(p);
    chart::ArrangeLeft(p);
    if (p.shell.searchAndRescueOn) routes::ClearActiveRoute(p);
}

void Finish(Program& p) {
    p.shell.startupDone = true;
    p.instruments.InvalidateDataBoxes();
    common::NoteActivity(p);
}

constexpr void (*kSteps[])(Program&) = {
    // Behind the splash.
    Begin,
    SetDataFolders,
    MeasureScreen,
    PutUnreadSettingsAside,
    ReadLastPositionFile,
    AwaitAnchorWatch,
    LoadWindowRect,  // Wayland must know the normal window before the full screen is shown
    ShowSplash,
    helm::LayOutScreen,
    ShowFirstValues,
    AdvanceSplash,
    UpgradeOldFiles,
    AdvanceSplash,
    instruments::LoadDataBoxConfig,
    marks::LoadMarkTypeNames,
    marks::LoadSavedSearches,
    AdvanceSplash,
    ShowStartScreen,

    // The ports, and the user's data.
    TakeInput,
    ShowDisclaimerAtStart,
    DecideBetweenGpsAndSimulator,
    OpenAisAtStart,
    PrepareEngine,
    LoadLastPosition,
    routes::LoadAutopilotSettings,
    SetSimulatedMotion,
    LoadMarks,
    LoadPanelSettings,  // the first view goes by its start mode

    // The first chart, and how it is shown.
    OpenFirstChart,
    navigation::SimulateInstruments,
    LoadLineStyles,
    LoadDepthSettings,
    ParkMoveBoatButton,
    FrameTheChart,
    ShowGpsCheckPanel,
    LoadDisplaySettings,
    LeadToPerson,
    settings::ShowSimulatorControls,
    OfferMouseHelp,
    PlaceSideWindows,
    FillInstruments,
    PrepareSettingsTabs,
    MakeChartLive,
    ChooseFirstRange,
    SwitchMagnifierOn,
    DrawFirstChart,

    // The watch, before every question that may stand unanswered: the power may have been away at night.
    LoadLayerSet,
    StartNavigation,
    ResumeAnchorWatch,
    SaveSettingsEachMinute,
    TellOfPerson,
    TellOfUnwatchedAnchor,
    TellOfUnreadFiles,
    TellOfReadOnlyFolder,
    ais::TellOfClosedAisPort,
    chart::TellOfHiddenRocks,
    navigation::AskWhetherGpsOnly,
    ChooseSarMode,
    ais::TellOfSilencedAis,
    CheckMagneticModel,
    OfferTutorial,
    StartDemo,
    ShowOptionalPanels,
    OfferToMoveBoat,
    Finish,
};

}  // namespace

void Start(Program& p) {
    for (const auto step : kSteps) {
        if (common::HasEnded(p) || p.Local<Lifecycle>().closing) return;
        Guarded(step, p);
    }
}

}  // namespace zarvo::shell
