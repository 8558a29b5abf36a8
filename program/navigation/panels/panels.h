// The panels and settings pages of navigation: each registers its own handlers.
#pragma once

#include "program/model/settings/state.h"
#include "program/navigation/navigation.h"

namespace zarvo::navigation {

inline constexpr int kGpsTab = int(settings::Tab::Gps);

void ConnectAnchorPanels(Program& p);
void ConnectDeadReckoningPanel(Program& p);
void ConnectModeSwitch(Program& p);
void ConnectWarningPanels(Program& p);
void ConnectSimulatorHelp(Program& p);
void ConnectGpsPage(Program& p);
void ConnectAutopilotPage(Program& p);
void ConnectAisPage(Program& p);

// Renews the data boxes now, or when the menu that hides them has closed.
void RefreshDataBoxesWhenShown(Program& p);

}  // namespace zarvo::navigation
