#include "program/common/questions/name_box.h"
#include "program/helm/internal.h"

namespace zarvo::helm {

void Connect(Program& p) {
    for (const auto connect :
         {ConnectControlKinds, ConnectWindowStates, ConnectTaskSwitch, ConnectShortcuts, ConnectAnswerButtons,
          common::ConnectNameBox, ConnectMessagePanel, ConnectDimmer, ConnectFullChartView, ConnectFunctionKeyBar,
          ConnectQuickTools, ConnectToolStrip, ConnectTopStrip, ConnectInterruptions, ConnectModeKeys,
          ConnectNavigationTimer, ConnectKeyHelp}) {
        connect(p);
    }
}

}  // namespace zarvo::helm
