// The tabs of the tool strip, and the panels that they open over the chart.
#pragma once

#include <optional>

#include "program/program.h"

namespace zarvo::chart {

struct ToolTab {
    ControlId label;
    std::optional<ControlId> panel;
    int lowestPointer;  // while the tab is open, the pointer stays above this line
};

inline constexpr ToolTab kToolTabs[] = {
    {ctl::ChartToolsTab, ctl::ScalePresetPanel, 286}, {ctl::ShowToolsTab, ctl::ShowToolsPanel, 338},
    {ctl::FindToolsTab, ctl::FindToolsPanel, 249},    {ctl::WaypointTab, std::nullopt, 286},
    {ctl::AisToolsTab, ctl::AisToolsPanel, 286},
};

void HideToolPanelsExcept(Program& p, std::optional<ControlId> kept);

}  // namespace zarvo::chart
