// The two rows of buttons that choose and edit the layer sets: on the chart and in the settings.
#include "program/chart/chart.h"
#include "program/chart/controls/controls.h"
#include "program/chart/layers/layer_window.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/help/help.h"
#include "program/program.h"

namespace zarvo::chart {
namespace {

constexpr QPoint kEditPoint{300, 300}, kPointerOffTheBar{410, 210};
constexpr int kGapToSettings = 10;

// layerSet names a set by its button on the chart.
ControlId BarButton(int set) { return ctl::IconButtons[set]; }
ControlId TabButton(int set) { return ctl::IconButtons[set - kFirstLayerSet + ctl::TabLayerSet1.index]; }

void ColourButtons(Program& p) {
    for (int set = kFirstLayerSet; set <= kLastLayerSet; ++set) {
        const Colour colour = set == p.chart.layerSet ? kChosenColour : colours::kWhite;
        p.ui[BarButton(set)].SetBack(colour);
        p.ui[TabButton(set)].SetBack(colour);
    }
    for (const ControlId edit : {ctl::BarEditLayerSet, ctl::TabEditLayerSet}) p.ui[edit].SetBack(colours::kWhite);
}

bool EditFromChart(Program& p) {
    p.mouse.pressPoint = kEditPoint;
    p.ui[ctl::ChartPicture].SetFocus();
    p.pointer.MoveTo(kPointerOffTheBar);
    CloseToolPanels(p, false);
    common::PutMouseHelpAside(p);
    PutMagnifierAside(p);
    RedrawInFull(p);
    ShowLayerWindow(p);
    return true;
}

bool EditFromSettings(Program& p) {
    const int windowHeight = p.ui[ctl::FormLayersOnOff::Window].Height();
    p.mouse.pressPoint = {p.ui[ctl::SettingsPanel].Left() - kGapToSettings, p.common.screenHeight - windowHeight / 2};
    ShowLayerWindow(p);
    return true;
}

void CloseBar(Program& p) { common::SetOption(p, p.common.showLayerBar, ctl::LayerToolOnChart, false); }

void ConnectSetButton(Program& p, ControlId id, int set) {
    p.ui[id].OnClick([&p, set] { ChooseLayerSet(p, set); });
    common::FocusOnHover(p.ui[id]);
    p.ui[id].OnLostFocus([&p] { ColourButtons(p); }).OnGotFocus([&p, id, set] {
        ColourButtons(p);
        if (set == p.chart.layerSet) return;
        p.ui[id].SetBack(colours::kYellow);
        if (id == TabButton(set)) help::ShowHint(p, tr("Click to select chart layer set"));
    });
}

void ConnectEditButton(Program& p, ControlId id, bool (*edit)(Program&)) {
    p.ui[id].OnClick([&p, edit] { ActOnView(p, [&p, edit] { return edit(p); }); });
    common::FocusOnHover(p.ui[id]);
    p.ui[id].OnLostFocus([&p] { ColourButtons(p); }).OnGotFocus([&p, id] { p.ui[id].SetBack(kChosenColour); });
}

}  // namespace

void ChooseLayerSet(Program& p, int set) {
    ActOnView(p, [&p, set] {
        const bool again = std::exchange(p.chart.layerSet, set) == set;
        ColourButtons(p);
        ApplyLayerSet(p, again ? Chosen::Again : Chosen::Anew);
        return true;
    });
}

void ConnectLayerButtons(Program& p) {
    p.ui[ctl::CloseLayerSetBarButton].OnClick([&p] { ClosePanel(p, CloseBar); });
    for (int set = kFirstLayerSet; set <= kLastLayerSet; ++set) {
        ConnectSetButton(p, BarButton(set), set);
        ConnectSetButton(p, TabButton(set), set);
    }
    ConnectEditButton(p, ctl::BarEditLayerSet, EditFromChart);
    help::TellHelp(p, ctl::BarEditLayerSet, [&p] {
        return help::HelpText{tr("Edit Layer Set %1").arg(CurrentLayerSet(p)),
                              common::ClickText(tr("Choose what the set shows"))};
    });
    ConnectEditButton(p, ctl::TabEditLayerSet, EditFromSettings);
    p.ui[ctl::TabEditLayerSet].OnGotFocus(
        [&p] { help::ShowHint(p, tr("Click to edit the selected chart layer set")); });
}

}  // namespace zarvo::chart
