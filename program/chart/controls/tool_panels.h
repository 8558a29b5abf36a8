// The tabs of the tool strip, and the panels that they open over the chart.
#pragma once

#include <optional>

#include "program/program.h"

namespace zarvo::chart {

struct ToolTab {
    ControlId label;
    std::optional<ControlId> panel;
};

inline constexpr ToolTab kToolTabs[] = {
    {ctl::ChartToolsTab, ctl::ScalePresetPanel}, {ctl::ShowToolsTab, ctl::ShowToolsPanel},
    {ctl::FindToolsTab, ctl::FindToolsPanel},    {ctl::WaypointTab, std::nullopt},
    {ctl::AisToolsTab, ctl::AisToolsPanel},
};

void HideToolPanelsExcept(Program& p, std::optional<ControlId> kept);

}  // namespace zarvo::chart
