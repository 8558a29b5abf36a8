#include "program/shell/shell.h"

#include "platform/core/paths.h"
#include "program/program.h"
#include "program/shell/single_instance.h"
#include "program/shell/start/steps.h"

namespace zarvo::shell {

void Connect(Program& p) {
    p.ui.OnCloseRequest([&p] {
        if (!p.shell.starting) CloseProgram(p, Close::Ask);
    });
    ConnectDisclaimer(p);
}

int Main(Program& p) {
    SingleInstance instance(paths::BaseFolder());
    if (!instance.IsFirst()) {
        instance.ActivatePreviousInstance();
        return 0;
    }
    instance.OnSecondStart([&p] { p.ui.BringToFront(); });
    Start(p);
    p.waiter.Until([] { return false; });
    return 0;
}

}  // namespace zarvo::shell
