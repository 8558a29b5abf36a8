// The panels' "X" buttons: what closing each panel means.
#include "platform/core/text.h"
#include "program/ais/state.h"
#include "program/chart/chart.h"
#include "program/common/shorthands.h"
#include "program/helm/internal.h"
#include "program/help/help.h"
#include "program/instruments/state.h"
#include "program/marks/marks.h"
#include "program/mouse/state.h"
#include "program/navigation/navigation.h"
#include "program/panels/panels.h"
#include "program/program.h"
#include "program/routes/routes.h"
#include "program/settings/state.h"

namespace zarvo::helm {
namespace {

void WidenChart(Program& p) {
    common::ArrangeRightPanels(p);
    p.chart.InvalidatePicture();
}

void CloseOtherFormats(Program& p) {
    p.ui[ctl::OtherFormats].Hide();
    p.ui[ctl::OtherFormatsButton].Show();
}

void CloseTutorial(Program& p) {
    help::EndTutorial(p);
    p.mouse.gbOfferSimRoute = true;
    WidenChart(p);
}

void CloseVmg(Program& p) {
    if (!common::Ask(p, {"Vil du slå av\r\nVMG til Rutepunkt?", "Do you want to disable\r\nVMG to Route point?"},
                     {"For å slå det på igjen senere, gå til Hovedmenu/ Instillinger/ Diverse",
                      "To enable VMG again later, go to Main menu/ Settings/ Other"})) {
        return;
    }
    p.instruments.gbShowVmg = false;
    common::Tick(p, ctl::RouteVmgOption, false);
    common::Tick(p, ctl::VmgOption, false);
    p.ui[ctl::VmgPanel].Hide();
}

void CloseDepthWarning(Program& p) {
    if (!common::Ask(p, {"Vil du lukke ekkolodd vinduet?", "Do you want to close the depth panel?"},
                     {"For å slå det på igjen senere, gå til Hovedmenu/ Instillinger/ Instrument/ Ekkolodd",
                      "To enable it again later, go to Main menu/ Settings/ Instrument/ Depth"})) {
        return;
    }
    p.navigation.gbDepthWarningOn = false;
    common::Tick(p, ctl::DepthWarningOption, false);
    p.ui.Hide({ctl::SmallDepthPanel, ctl::DepthWarningPanel});
}

void CloseManager(Program& p) { p.ui[ctl::ManagerExitButton].Press(); }

void CloseWaypointManager(Program& p) {
    routes::CancelRouteMerge(p);
    p.marks.LeaveManager();
    p.common.EndTextEntry();
    p.ui.Hide({ctl::KeywordEditor, ctl::ManagerPanel});
    common::ShowTopStrip(p);
    common::ReturnCloseBearingsPanel(p);
    if (p.common.gbFullChart) {
        p.ui[ctl::DataBoxColumn].Hide();
        common::PointBesideColumn(p);
    }
    if (std::exchange(p.ais.gnSelectedAisTarget, 0) != 0) p.ui[ctl::AisWatchPanel].Hide();
    common::ReshowTutorial(p);
    WidenChart(p);
}

void CloseSettings(Program& p) {
    if (p.navigation.gbGpsSetupOpen) return p.ui[ctl::PortFinderCancelButton].Press();
    p.ui.Hide({ctl::MessagePanel, ctl::SettingsNotice, ctl::SettingsPanel});
    p.common.EndTextEntry();
    common::ReturnCloseBearingsPanel(p);
    common::ShowLayerBarIfWanted(p);
    common::ReshowTutorial(p);
    common::ShowTopStrip(p);
    common::ArrangeToolPanels(p);
    WidenChart(p);
    if (p.ui[ctl::PictureViewer].Visible()) panels::PaintPictureZoomed(p);
}

void CloseViewer(Program& p) {
    const int edge = p.ui[ctl::DataBoxColumn].Left();
    p.ui.Hide({ctl::PictureViewer, ctl::PictureListPanel, ctl::PictureListTab});
    Control& bearings = p.ui[ctl::BearingsPanel];
    bearings.SetLeft(edge - bearings.Width() - 1);
    WidenChart(p);
}

void CloseAisWatchPanel(Program& p) {
    common::CloseAisWatch(p);
    WidenChart(p);
}

void CloseLayerBar(Program& p) {
    p.common.gbLayerBarShown = false;
    common::Tick(p, ctl::LayerToolOnChart, false);
    common::ShowLayerBarIfWanted(p);
}

bool AskToLeaveDeadReckoning(Program& p) {
    return common::Ask(
        p,
        {"Vil du stoppe bestikkregning og kjøre simulatoren?",
         "Do you want to stop dead reckoning \r\nand run the simulator?"},
        {"I simulator modus vil båtmerket følge ruten.", "In simulator mode the boat mark will follow the route."});
}

void SwitchToSimulator(Program& p) {
    navigation::State& boat = p.navigation;
    if (!std::exchange(boat.gbDeadReckoning, false)) return;
    boat.gbSimulator = true;
    navigation::RestoreMousePanelPlace(p);
    common::ShowModeSwitch(p, false);
    p.ui[ctl::DeadReckoningPanel].Hide();
    boat.gnBoatCog = 0;
    if (boat.gnBoatSog >= navigation::kLyingStill) navigation::AimAtNextRoutePoint(p);
    p.ui[ctl::SimSpeedBar].Quietly()->SetValue(text::RoundToInt(boat.gnSimSpeed * settings::kSimSpeedStepsPerKnot));
    boat.gnBoatSog = boat.gnSimSpeed;
    p.ui[ctl::SimSpeed].SetCaption(text::Format(boat.gnBoatSog, "#0.0"));
}

constexpr std::pair<ControlId, void (*)(Program&)> kClosers[] = {
    {ctl::CloseOtherFormatsButton, CloseOtherFormats},
    {ctl::CloseTutorialButton, CloseTutorial},
    {ctl::CloseVmgButton, CloseVmg},
    {ctl::CloseTransferPage, CloseManager},
    {ctl::CloseTrackManager, CloseManager},
    {ctl::CloseRouteManager, CloseManager},
    {ctl::CloseWaypointManager, CloseWaypointManager},
    {ctl::SettingsExitButton, CloseSettings},
    {ctl::CloseSettingsButton, CloseSettings},
    {ctl::CloseDeadReckoningButton, SwitchToSimulator},
    {ctl::MarkIconCloseB, marks::CancelMarkPanel},
    {ctl::CloseViewerButton, CloseViewer},
    {ctl::CloseDepthButton, CloseDepthWarning},
    {ctl::CloseAisWatchButton, CloseAisWatchPanel},
    {ctl::CloseLayerSetBarButton, CloseLayerBar},
};

void ClosePanel(Program& p, ControlId button) {
    if (p.common.gbPopupOpen) return;
    p.ui[ctl::ChartPicture].SetFocus();
    if (button == ctl::CloseDeadReckoningButton && p.navigation.gbDeadReckoning && !AskToLeaveDeadReckoning(p)) return;
    for (const auto& [id, close] : kClosers) {
        if (id == button) close(p);
    }
    chart::StoreChartViewSize(p);
    p.mouse.NotePointerOffChart();
    chart::DrawTheChart(p);
    common::Playing(p, "shutter");
}

void CloseButtonGotFocus(Program& p, ControlId button) {
    common::CursorChange(p, common::kHandWhite);
    if (button == ctl::SettingsExitButton || button == ctl::CloseSettingsButton) {
        p.ui[ctl::SettingsHelpText]
            .SetCaption(TextPair{"Lukk innstillings panelet", "Close the settings panel"})
            .Show();
    }
    if (button == ctl::CloseViewerButton) {
        for (const ControlId label : {ctl::UseDeadReckoningLabel, ctl::StopDeadReckoningLabel, ctl::MoveBoatLabel}) {
            common::WhiteOnBlack(p.ui[label]);
        }
    }
    help::ShowMouseHelp(p, {"Lukk vindu", "Close window"},
                        common::ClickText({"Lukk dette vinduet", "Close this window"}));
    common::MakeWayForPanel(p);
}

void PointerOnCloseButton(Program& p, Control& button) {
    if (p.common.gbPopupOpen) return;
    button.SetFocus();
    common::NoteActivity(p);
    common::CursorChange(p, common::kHandBlack);
    if (button.Id() == ctl::CloseDeadReckoningButton) common::RestDataBoxSetName(p);
}

}  // namespace

void ConnectCloseButtons(Program& p) {
    for (Control* button : p.ui.Elements(ctl::Com_EXIT)) {
        button->OnClick([&p, button] { ClosePanel(p, button->Id()); });
        button->OnGotFocus([&p, button] { CloseButtonGotFocus(p, button->Id()); });
        button->OnHover([&p, button] { PointerOnCloseButton(p, *button); });
    }
}

}  // namespace zarvo::helm
