#include "program/common/internal.h"

namespace zarvo::common {

void Connect(Program& p) {
    for (const auto connect :
         {ConnectWindowStates, ConnectTaskSwitch, ConnectShortcuts, ConnectAnswerButtons, ConnectInputBox,
          ConnectMessagePanel, ConnectDimmer, ConnectFullChartView, ConnectFunctionKeyBar, ConnectQuickTools,
          ConnectToolTabs, ConnectFloatingMenus, ConnectCloseButtons, ConnectLabelButtons, ConnectMenuPanel,
          ConnectPanelHover, ConnectInterruptions}) {
        connect(p);
    }
}

}  // namespace zarvo::common
