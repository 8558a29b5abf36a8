// The panels' "X" buttons: what closing each panel means.
#include "program/ais/ais.h"
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/helm/internal.h"
#include "program/help/help.h"
#include "program/marks/marks.h"
#include "program/model/instruments/state.h"
#include "program/model/mouse/state.h"
#include "program/navigation/navigation.h"
#include "program/panels/panels.h"
#include "program/program.h"
#include "program/routes/routes.h"
#include "program/settings/settings.h"

namespace zarvo::helm {
namespace {

void CloseOtherFormats(Program& p) {
    p.ui[ctl::OtherFormats].Hide();
    p.ui[ctl::OtherFormatsButton].Show();
}

void CloseTutorial(Program& p) {
    help::EndTutorial(p);
    p.mouse.offerSimulatorRoute = true;
    chart::WidenChart(p);
}

void CloseVmg(Program& p) {
    if (!common::Ask(p, {"Vil du slå av\r\nVMG til Rutepunkt?", "Do you want to disable\r\nVMG to Route point?"},
                     {"For å slå det på igjen senere, gå til Hovedmenu/ Instillinger/ Diverse",
                      "To enable VMG again later, go to Main menu/ Settings/ Other"})) {
        return;
    }
    p.instruments.showVmg = false;
    common::Tick(p, ctl::RouteVmgOption, false);
    common::Tick(p, ctl::VmgOption, false);
    common::ArrangeColumnFoot(p);
}

void CloseDepthWarning(Program& p) {
    if (!common::Ask(p, {"Vil du lukke ekkolodd vinduet?", "Do you want to close the depth panel?"},
                     {"For å slå det på igjen senere, gå til Hovedmenu/ Instillinger/ Instrument/ Ekkolodd",
                      "To enable it again later, go to Main menu/ Settings/ Instrument/ Depth"})) {
        return;
    }
    common::SetOption(p, p.navigation.depthWarningOn, ctl::DepthWarningOption, false);
    common::ArrangeColumnFoot(p);
}

void CloseLayerBar(Program& p) {
    common::SetOption(p, p.common.showLayerBar, ctl::LayerToolOnChart, false);
    common::ShowLayerBarIfWanted(p);
}

template <void (*close)(Program&)>
void Close(Program& p) {
    chart::ClosePanel(p, close);
}

constexpr std::pair<ControlId, void (*)(Program&)> kClosers[] = {
    {ctl::CloseOtherFormatsButton, Close<CloseOtherFormats>},
    {ctl::CloseTutorialButton, Close<CloseTutorial>},
    {ctl::CloseVmgButton, Close<CloseVmg>},
    {ctl::CloseTransferPage, Close<routes::CloseManager>},
    {ctl::CloseTrackManager, Close<routes::CloseManager>},
    {ctl::CloseRouteManager, Close<routes::CloseManager>},
    {ctl::CloseWaypointManager, marks::CloseWaypointManager},
    {ctl::SettingsExitButton, settings::CloseSettings},
    {ctl::CloseSettingsButton, settings::CloseSettings},
    {ctl::CloseDeadReckoningButton, navigation::SwitchToSimulator},
    {ctl::CloseViewerButton, panels::CloseViewer},
    {ctl::CloseDepthButton, Close<CloseDepthWarning>},
    {ctl::CloseAisWatchButton, ais::CloseAisWatchPanel},
    {ctl::CloseLayerSetBarButton, Close<CloseLayerBar>},
};

void CloseButtonGotFocus(Program& p, ControlId button) {
    common::SetPointerShape(p, common::kHandWhite);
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
    if (common::IsPopupShown(p)) return;
    button.SetFocus();
    common::NoteActivity(p);
    common::SetPointerShape(p, common::kHandBlack);
    if (button.Id() == ctl::CloseDeadReckoningButton) common::RestDataBoxSetName(p);
}

}  // namespace

void ConnectCloseButtons(Program& p) {
    for (const auto& row : kClosers) p.ui[row.first].OnClick([&p, &row] { row.second(p); });
    for (Control* button : p.ui.Elements(ctl::CloseButtons)) {
        button->OnGotFocus([&p, button] { CloseButtonGotFocus(p, button->Id()); });
        button->OnHover([&p, button] { PointerOnCloseButton(p, *button); });
    }
}

}  // namespace zarvo::helm
