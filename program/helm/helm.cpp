#include "program/helm/internal.h"

namespace zarvo::helm {

void Connect(Program& p) {
    for (const auto connect :
         {ConnectWindowStates,   ConnectTaskSwitch,      ConnectShortcuts,     ConnectAnswerButtons,
          ConnectInputBox,       ConnectMessagePanel,    ConnectDimmer,        ConnectFullChartView,
          ConnectFunctionKeyBar, ConnectQuickTools,      ConnectToolTabs,      ConnectCloseButtons,
          ConnectLabelButtons,   ConnectPanelHover,      ConnectInterruptions, ConnectPictureButtons,
          ConnectModeKeys,       ConnectNavigationTimer, ConnectKeyHelp,       ConnectLabelPresses,
          ConnectCommandButtons, ConnectTextBoxes}) {
        connect(p);
    }
}

}  // namespace zarvo::helm
