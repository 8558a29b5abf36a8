// The right press that is held: a close view with the magnifier, until the release.
#include "program/chart/chart.h"
#include "program/chart/controls/tide_panel.h"
#include "program/chart/view/boats_view.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/mouse/gestures/gesture.h"
#include "program/mouse/hold_range.h"
#include "program/mouse/mouse.h"
#include "program/mouse/objects.h"
#include "program/program.h"
#include "program/scene/scene.h"

namespace zarvo::mouse {
namespace {

constexpr QPoint kPointerLeast{50, 67};  // of its confinement during the zoom
constexpr int kPointerRightMargin = 56, kPointerBottomMargin = 40;
constexpr QPoint kFirstShot{0, 20}, kPointerAtStart{0, 40};  // from the chart's centre

void ClearScreenForZoom(Program& p) {
    ClearChartArea(p);
    p.ui[ctl::TutorialPanel].BringBack();
    scene::SettleLayout(p);  // the pointer goes to the middle of the chart
}

void RestoreScreenAfterZoom(Program& p) {
    p.ui[ctl::TitleStripText].SetCaption(QString());
    p.ui[ctl::PointerParkArea].Hide();
    p.common.mouseParked = false;
    common::ShowDeadReckoningPanelIfOn(p);
    p.ui[ctl::FormMouseHelp::Window].BringBack();
    p.ui[ctl::RouteTable].BringBack();
    if (p.ais.selectedTarget != 0) p.ui[ctl::AisWatchPanel].Show().Raise();
}

class HoldZoom : public Gesture {
public:
    explicit HoldZoom(Program& program) : Gesture(program, MouseButton::Right), before_(chart::LeaveView(program)) {}

    bool Drag(QPoint at) override {
        const bool magnifies = p.chart.IsMagnifierOpen() && before_.view.range >= kHoldZoomsOutBelow;
        if (magnifies && p.clock.SecondsSince(p.mouse.holdStartedAt) > 1) chart::MoveMagnifierTo(p, at);
        Control& banner = p.ui[ctl::TitleStripText];
        if (magnifies && !p.marks.mobActive) {
            banner.SetCaption(tr("Move the mouse to magnify what you are pointing at.")).Show();
        } else {
            banner.SetCaption(QString());
        }
        chart::ShowMouseLatLon(p, at);
        return false;
    }

    void Release(QPoint) override { Abandon(); }

    void Abandon() override {
        p.pointer.Release();
        p.mouse.holdZoomActive = false;
        chart::ReturnMagnifier(p);
        RestoreScreenAfterZoom(p);
        chart::ReturnToView(p, before_);
        chart::RedrawInFull(p);
        chart::ShowTidePanelWithStations(p);
    }

private:
    const chart::LeftView before_;
};

}  // namespace

void ZoomByHold(Program& p, std::shared_ptr<Gesture>& gesture) {
    const double range = chart::RefreshChartRange(p);
    const auto closeRange = HoldZoomRange(range);
    if (!closeRange) return;
    gesture->Abandon();
    gesture = std::make_shared<HoldZoom>(p);
    if (range < kHoldZoomsOutBelow) chart::MoveMagnifierAway(p);
    p.mouse.holdZoomActive = true;
    const bool zoomed =
        chart::TheEngine(p).CentreOn(chart::InDegrees(chart::PixelToPosition(p, p.mouse.pressPoint)), *closeRange);
    ClearScreenForZoom(p);
    if (!p.mouse.holdZoomActive) {  // released while the panels were closing
        RestoreScreenAfterZoom(p);
        chart::ShowTidePanelWithStations(p);
        return;
    }
    p.pointer.Confine({kPointerLeast, QPoint(chart::ChartSize(p).width() - kPointerRightMargin,
                                             p.common.screenHeight - kPointerBottomMargin)});
    if (zoomed) {
        chart::RedrawInFull(p);
    } else {
        p.chart.InvalidatePicture();
        chart::PrintWarning(p, "ERROR, PLEASE TRY AGAIN..");
    }
    if (p.chart.IsMagnifierOpen()) {
        chart::MagnifyAt(p, chart::ChartCentre(p) + kFirstShot);
        p.chart.ResumeMagnifier();
    }
    p.pointer.MoveTo(chart::ChartCentre(p) + kPointerAtStart);
    common::SetPointerShape(p, common::kHandBlack);
}

}  // namespace zarvo::mouse
