#include "platform/core/files.h"
#include "program/model/routes/state.h"
#include "program/model/shell/lifecycle.h"
#include "program/model/shell/state.h"
#include "program/program.h"
#include "program/routes/files/route_store.h"
#include "program/routes/routes.h"
#include "program/shell/settings/settings_files.h"

namespace zarvo::shell {
namespace {

routes::RouteStore Store(const Program& p) { return routes::RouteStore(p.shell.dataFolder); }

}  // namespace

void LoadRouteUnderWay(Program& p) {
    const QString name = p.routes.routeName;
    if (!name.isEmpty() && !routes::RouteStore(p.shell.routeFolder).Read(name))
        p.Local<Lifecycle>().unread << name + ".rou";
    routes::LoadRoute(p, name);
    const auto unsaved = Store(p).Read(kRouteUnderWay);
    if (!unsaved || unsaved->empty()) return;
    p.routes.Replace(*unsaved);
    p.routes.needsSaving = true;  // unless the settings know better
    routes::SwitchRouteLineOn(p);
}

bool SaveRouteUnderWay(Program& p) {
    const RouteToResume& present = PresentRoute(p);
    if (!present.unsaved.empty()) return Store(p).Write(kRouteUnderWay, present.unsaved);
    // Emptied, since deleting it would wait for the disk.
    return !Store(p).Has(kRouteUnderWay) || files::SaveIfChanged(Store(p).PathOf(kRouteUnderWay), {});
}

}  // namespace zarvo::shell
