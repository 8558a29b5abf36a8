#include "program/common/layout/boat_in_sight.h"

#include "platform/ui/giving_way.h"
#include "program/model/chart/state.h"
#include "program/model/shell/state.h"
#include "program/program.h"

namespace zarvo::common {

void LeaveBoatInSight(Program& p, Control& panel, const std::vector<QRect>& beside) {
    constexpr int kRoundBoat = 40;
    const QPoint boat =
        p.ui[ctl::ChartPicture].ScreenPlace().topLeft() + QPoint(p.chart.boatScreenX, p.chart.boatScreenY);
    std::vector<QRect> withBoat = beside;
    withBoat.push_back(QRect(boat, QSize(1, 1)).marginsAdded(QMargins() + kRoundBoat));
    if (!p.shell.starting) GiveWay(panel, withBoat);
    GiveWay(panel, beside);
}

}  // namespace zarvo::common
