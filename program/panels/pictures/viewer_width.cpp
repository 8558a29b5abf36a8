// The two buttons that move the left edge of the picture viewer.
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/shorthands.h"
#include "program/panels/internal.h"
#include "program/panels/panels.h"
#include "program/program.h"

namespace zarvo::panels {
namespace {

constexpr int kStep = 100;
constexpr int kLeastRoom = 350;  // for the chart, and for the viewer

// Everything that hangs on the edge follows it, and the pointer stays on its button.
void MoveEdge(Program& p, int left, ControlId button) {
    Control& viewer = p.ui[ctl::PictureViewer];
    viewer.SetLeft(left).SetWidth(p.ui[ctl::DataBoxColumn].Left() - left);
    common::PlaceLeftOf(p.ui[ctl::PictureListPanel], left);
    common::PlaceLeftOf(p.ui[ctl::PictureListTab], left);

    chart::RedrawInFull(p);

    p.panels.viewerLeft = left;
    p.pointer.MoveTo(p.ui[button].ScreenPlace().center());
    if (viewer.Visible()) PaintPictureZoomed(p);
}

void Widen(Program& p) {
    const int left = p.ui[ctl::PictureViewer].Left();
    const int limit = p.ui[ctl::ZoomButtonFrame].Right();
    if (left > kLeastRoom) MoveEdge(p, limit + 2 >= left ? limit : left - kStep, ctl::WidenViewerButton);
}

void Narrow(Program& p) {
    const int left = p.ui[ctl::PictureViewer].Left();
    if (p.ui[ctl::DataBoxColumn].Left() - left > kLeastRoom) MoveEdge(p, left + kStep, ctl::NarrowViewerButton);
}

}  // namespace

void ConnectViewerWidth(Program& p) {
    p.ui[ctl::WidenViewerButton].OnClick([&p] { Widen(p); });
    p.ui[ctl::NarrowViewerButton].OnClick([&p] { Narrow(p); });
}

}  // namespace zarvo::panels
