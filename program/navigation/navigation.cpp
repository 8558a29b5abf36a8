#include "program/navigation/navigation.h"

#include "program/navigation/gps/gps.h"
#include "program/navigation/panels/panels.h"

namespace zarvo::navigation {

void Connect(Program& p) {
    ConnectGpsCheck(p);
    ConnectCheckLabel(p);
    ConnectPortFinder(p);
    ConnectDeadReckoningPanel(p);
    ConnectModeSwitch(p);
    ConnectAnchorPanels(p);
    ConnectWarningPanels(p);
    ConnectSimulatorHelp(p);
    ConnectGpsPage(p);
    ConnectAutopilotPage(p);
    ConnectAisPage(p);
}

}  // namespace zarvo::navigation
