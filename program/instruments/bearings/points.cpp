// Adding, finding, reversing and closing the bearing points.
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/instruments/bearings/bearings.h"
#include "program/model/common/nearest.h"

namespace zarvo::instruments {
namespace {

constexpr int kShortestFirstLeg = 20, kReach = 10;  // pixels

void RefuseFourthCrossBearing(Program& p) {
    State& own = p.instruments;
    own.lastBearingPoint = own.crossPointLimit - 1;
    chart::RedrawInFull(p);
    const QString title = tr("You can only take \r\n%1 cross bearings.").arg(own.crossPointLimit / 2);
    if (common::Ask(p, title, tr("You can reposition these bearings - or close them all by clicking YES.")))
        CloseBearings(p);
}

void RefusePointBeyondLimit(Program& p, int limit) {
    p.instruments.lastBearingPoint = limit - 1;
    chart::RedrawInFull(p);
    common::Tell(p, tr("Maximum number of bearing points is %1").arg(limit));
}

}  // namespace

void AddBearingPoint(Program& p, QPoint at) {
    State& own = p.instruments;
    int& last = own.lastBearingPoint;
    if (last == 0 && !p.shell.searchAndRescueOn) own.crossBearings = false;

    DrawBearingLine(p, PixelOf(p, last), at, colours::kRed, true);  // for the read-outs
    if (last == 0 && common::IsNearerThan(at, p.mouse.pressPoint, kShortestFirstLeg)) return;

    own.bearingPoints.at(++last) = chart::PixelToPosition(p, at);
    own.HoldTool();
    p.ui[ctl::FormBearing::Window].Unload();
    p.ui[ctl::BearingsTitle].SetCaption(last == 1           ? tr("Bearings")
                                        : own.crossBearings ? tr("Cross bearings")
                                                            : tr("Serial bearings"));
    if (own.crossBearings && last > own.crossPointLimit) RefuseFourthCrossBearing(p);
    if (const int limit = own.bearingPointLimit - 2; last >= limit) RefusePointBeyondLimit(p, limit);
}

std::optional<int> FindBearingPoint(const Program& p, QPoint at) {
    const auto pixelOf = [&p](int point) { return PixelOf(p, point); };
    return common::NearestInReach(at, kReach, 0, p.instruments.lastBearingPoint, pixelOf);
}

void ReverseBearings(Program& p) {
    std::reverse(p.instruments.bearingPoints.begin(),
                 p.instruments.bearingPoints.begin() + p.instruments.lastBearingPoint + 1);
}

void CloseBearings(Program& p) {
    p.instruments.DropBearings();
    p.instruments.ReleaseTool();
    p.ui.Hide({ctl::BearingSpeedFrame, ctl::BearingNotice});
    chart::RedrawInFull(p);
    if (!p.common.showMousePanel) common::HideMousePanel(p);
}

void ShowSerialBearingNotice(Program& p) {
    Control& notice = p.ui[ctl::BearingNotice];
    if (notice.Visible()) return;
    p.ui[ctl::BearingNoticeText].SetCaption(
        tr("To take a new serial bearing you must continue from the last bearing point.\r\n\r\nTo take a bearing "
           "from a new start point, you must first close the active bearings"));
    const Control& panel = p.ui[ctl::BearingsPanel];
    notice.Move(panel.Left() - notice.Width() + 1, panel.Top()).Show().Raise();
}

}  // namespace zarvo::instruments
