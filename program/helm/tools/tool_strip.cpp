// The tool strip: its tabs and its close button. The pointer on a tab opens its panel; back on the chart it closes it.
#include "program/ais/ais.h"
#include "program/chart/chart.h"
#include "program/chart/controls/tool_panels.h"
#include "program/chart/view/scales.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/helm/internal.h"
#include "program/program.h"

namespace zarvo::helm {
namespace {

void MarkPresentScale(Program& p) {
    p.chart.scaleButton = chart::PresetOfRange(chart::NamedRange(chart::RefreshChartRange(p), p.chart.courseUp));
    MarkScalePreset(p, p.chart.scaleButton);
}

void RefreshAisTools(Program& p) {
    if (!p.ui[ctl::AisToolsPanel].Visible()) ais::ShowAisToolStates(p);
    p.ui[ctl::AisResetAlarmsButton].Enable(p.ais.silencedCount != 0);
}

void OpenTab(Program& p, const chart::ToolTab& tab) {
    p.ui[ctl::AisFilterEditor].Hide();
    if (tab.panel && !p.ui[*tab.panel].Visible()) RestQuickTools(p);
    if (tab.label == ctl::ChartToolsTab) MarkPresentScale(p);
    if (tab.label == ctl::AisToolsTab) RefreshAisTools(p);
    chart::HideToolPanelsExcept(p, tab.panel);
    if (tab.panel) p.ui[*tab.panel].Show().Raise();
}

void PointerOnTab(Program& p, const chart::ToolTab& tab) {
    common::PutMouseHelpAside(p);
    chart::PutMagnifierAside(p);
    common::PutPortListAside(p);
    for (const chart::ToolTab& other : chart::kToolTabs) common::WhiteOnBlack(p.ui[other.label]);
    p.ui[tab.label].SetBack(colours::kLightYellow).SetFore(colours::kBlack);
    common::SetPointerShape(p, common::kHandWhite);
    OpenTab(p, tab);
}

void PointerOnCloseButton(Program& p) {
    p.ui[ctl::ToolStripTitle].Hide();
    common::PutMouseHelpAside(p);
    chart::PutMagnifierAside(p);
    chart::CloseToolPanels(p, false);
    chart::DrawTheChart(p);
}

}  // namespace

void MarkScalePreset(Program& p, int button) {
    for (int preset = ctl::ScaleSixteenth.index; preset <= ctl::Scale512.index; ++preset) {
        p.ui[ctl::IconButtons[preset]].SetBack(preset == button ? colours::kLightOrange : colours::kLightGrey);
    }
}

void ConnectToolStrip(Program& p) {
    // The strip's title lies over the tabs until the pointer comes.
    p.ui.OnHover([&p](Control& under) {
        if (under.IsInside(p.ui[ctl::ToolStripTitle]) && !common::IsPopupShown(p)) p.ui[ctl::ToolStripTitle].Hide();
    });
    p.ui[ctl::ToolStripCloseButton].OnGotFocus([&p] { PointerOnCloseButton(p); }).OnMouseUp(common::AnyMouse([&p] {
        CloseToolStrip(p);
    }));
    for (const chart::ToolTab& tab : chart::kToolTabs) {
        // Where the pointer can't be held on a question or a window, it can reach the tabs behind it.
        p.ui[tab.label].OnHover([&p, &tab] {
            if (!common::IsPopupShown(p)) PointerOnTab(p, tab);
        });
        p.ui[tab.label].OnMouseUp(common::AnyMouse([&p, &tab] {
            if (!common::IsPopupShown(p)) OpenTab(p, tab);
        }));
    }
}

}  // namespace zarvo::helm
