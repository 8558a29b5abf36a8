#include "program/common/layout/boat_in_sight.h"

#include "platform/ui/giving_way.h"
#include "program/program.h"

namespace zarvo::common {
namespace {

QRect RoundBoat(const Program& p, int pixels) {
    const QPoint boat =
        p.ui[ctl::ChartPicture].ScreenPlace().topLeft() + QPoint(p.chart.boatScreenX, p.chart.boatScreenY);
    return QRect(boat, QSize(1, 1)).marginsAdded(QMargins() + pixels);
}

}  // namespace

void LeaveBoatInSight(const Program& p, Control& panel, const std::vector<QRect>& beside) {
    constexpr int kRoom = 40;
    std::vector<QRect> withBoat = beside;
    withBoat.push_back(RoundBoat(p, kRoom));
    if (!p.shell.starting) GiveWay(panel, withBoat);
    GiveWay(panel, beside);
}

bool CoversBoat(const Program& p, const Control& panel) {
    constexpr int kSymbol = 16;
    return panel.Place().intersects(RoundBoat(p, kSymbol));
}

}  // namespace zarvo::common
