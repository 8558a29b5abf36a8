// The panels round the chart whose coming and going changes what the chart shows.

#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/common/shorthands.h"
#include "program/help/state.h"

namespace zarvo::chart {
namespace {

struct Tab {
    ControlId label;
    std::optional<ControlId> panel;
    int lowestPointer;
};

constexpr Tab kTabs[] = {
    {ctl::ChartToolsTab, ctl::ScalePresetPanel, 286}, {ctl::ShowToolsTab, ctl::ShowToolsPanel, 338},
    {ctl::FindToolsTab, ctl::FindToolsPanel, 249},    {ctl::WaypointTab, std::nullopt, 286},
    {ctl::AisToolsTab, ctl::AisToolsPanel, 286},
};

void HidePanelsExcept(Program& p, std::optional<ControlId> kept) {
    for (const Tab& tab : kTabs) {
        if (tab.panel && tab.panel != kept) p.ui[*tab.panel].Hide();
    }
    p.ui[ctl::AisPredictionPanel].Hide();
}

}  // namespace

void ArrangeLeft(Program& p) {
    int y = p.ui[ctl::FunctionKeyBar].Top();
    const auto stackAbove = [&y](Control& window) {
        y -= window.Height();
        return window.SetTop(y).Top() * kTwipsPerPixel;
    };
    if (p.help.gbMouseHelpOn) p.help.gnMouseHelpTop = stackAbove(p.ui[ctl::FormMouseHelp::Window]);
    if (p.chart.gbMagnifierOn) p.chart.gnMagnifierTop = stackAbove(p.ui[ctl::FormMagnify::Window]);
    RedrawInFull(p);
}

void HideIfVisibleAndRedraw(Program& p, ControlId control) {
    if (!p.ui[control].Visible()) return;
    p.ui[control].Hide();
    DrawTheChart(p);
}

void PrintStartText(Program& p, const TextPair& text, int y, Colour colour, double points) {
    PrintTextOnChart(p, {common::kStartTextLeft, y}, colour, points, p.Say(text));
}

void CloseToolPanels(Program& p, bool redraw) {
    p.ui[ctl::ToolStripTitle].Show();
    common::NoMouseClip(p);
    for (const Tab& tab : kTabs) common::WhiteOnBlack(p.ui[tab.label]);
    p.ui[ctl::IconMenuFrame].Hide();
    HidePanelsExcept(p, std::nullopt);
    p.common.gbToolPanelOpen = false;
    if (redraw) {
        if (std::exchange(p.chart.gbToolPanelShown, false)) p.chart.InvalidatePicture();
        DrawTheChart(p);
    }
    p.ui[ctl::ChartPicture].SetFocus();
}

void GiveChartItsWidth(Program& p) {
    p.ui[ctl::ChartPicture].SetWidth(p.common.gbFullChart ? p.common.gnScreenWidth : p.ui[ctl::DataBoxColumn].Left());
    StoreChartViewSize(p);
}

}  // namespace zarvo::chart
