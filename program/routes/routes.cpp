#include "program/routes/internal.h"

namespace zarvo::routes {

void Connect(Program& p) {
    ConnectAutopilotStop(p);
    ConnectRouteTable(p);
    ConnectRoutePointInfo(p);
    ConnectRouteManager(p);
    ConnectMergeDialog(p);
    ConnectRouteFromBearings(p);
    ConnectXteOffer(p);
}

RouteStore Routes(const Program& p) { return RouteStore(p.shell.routeFolder); }

void SwitchRouteLineOn(Program& p) {
    p.routes.showLine = true;
    p.ui[ctl::RouteLineOption].SetChecked();
}

}  // namespace zarvo::routes
