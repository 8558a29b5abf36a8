// The full chart view: every panel is cleared away for as long as the park area has the focus.
#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/chart/controls/tide_panel.h"
#include "program/common/layout/layout.h"
#include "program/helm/internal.h"
#include "program/help/help.h"
#include "program/mouse/mouse.h"
#include "program/program.h"
#include "program/scene/scene.h"

namespace zarvo::helm {
namespace {

constexpr int kParkedPointerInset = 10, kParkedPointerTop = 26;

void ShowTitle(Program& p) {
    const QString separator = p.shell.searchAndRescueOn ? "   -   SAR version   -   " : "   -   ";
    const QString now = text::Locale().toString(p.clock.LocalTime(), "d-MMMM H:mm");
    p.ui[ctl::EscapeFrame].Hide();
    p.ui[ctl::TitleStripText].SetCaption("Zarvo Pelagrim Mirel " + p.shell.version + separator + now).Show();
}

void EnterFullChartView(Program& p) {
    p.common.mouseParked = true;
    Control& park = p.ui[ctl::PointerParkArea].Raise();
    common::PutMouseHelpAside(p);
    chart::PutMagnifierAside(p);
    p.ui.Hide({ctl::DeadReckoningPanel, ctl::MenuTab, ctl::RangeBar, ctl::RangeTextFrame, ctl::SmallCursorPosition});
    common::ShowCursorPanel(p, false);
    if (p.shell.searchAndRescueOn) {
        p.ui.Hide({ctl::DataBoxColumn, ctl::MenuPanel, ctl::ShowMouseHelpFrame});
    }
    if (p.shell.searchAndRescueOn || !p.marks.mobActive) ShowTitle(p);
    p.ui[ctl::FormKeyHelp::Window].Unload();
    chart::RedrawInFull(p);
    p.pointer.MoveTo({park.Left() + kParkedPointerInset, kParkedPointerTop});
}

void ReshowChartPanels(Program& p) {
    if (p.marks.mobActive) p.ui[ctl::MobPanel].Show();
    common::ShowDeadReckoningPanelIfOn(p);
    chart::ShowTidePanelWithStations(p);
    if (p.chart.showRangeIndicator) {
        p.ui.Show({ctl::RangeBar, ctl::RangeTextFrame});
        if (p.common.screenWidth < common::kLeastScreenForCursorPanel) p.ui[ctl::SmallCursorPosition].Show();
    }
}

void ReshowSidePanels(Program& p) {
    if (p.ui[ctl::TutorialPanel].BringBack().Visible()) help::ShowTutorialPage(p);
    p.ui[ctl::RouteTable].BringBack();
    if (p.ais.selectedTarget != 0 && !p.ui[ctl::AisWatchPanel].Visible()) p.ui[ctl::AisWatchPanel].Show().Raise();
}

void LeaveFullChartView(Program& p) {
    if (p.ui.State() == WindowState::Normal) return;
    p.common.mouseParked = false;
    p.ui[ctl::FormMouseHelp::Window].BringBack();
    if (!p.marks.mobActive) p.ui[ctl::TitleStripText].SetCaption("");
    p.ui[ctl::EscapeFrame].Show().Raise();
    p.ui[ctl::PointerParkArea].Hide();
    common::NoteActivity(p);
    ReshowChartPanels(p);
    ReshowSidePanels(p);
    chart::RedrawInFull(p);
}

}  // namespace

bool CanParkPointer(const Program& p) {
    return !common::IsTyping(p) && p.pointer.Held() == MouseButton::None && !p.common.mouseParked &&
           !p.ui[ctl::PictureViewer].Visible();
}

void FocusParkArea(Program& p) {
    constexpr int kInset = 8, kTop = 27;
    scene::SettleLayout(p);
    Control& park = p.ui[ctl::PointerParkArea];
    p.pointer.MoveTo({park.Left() + kInset, kTop});
    park.SetFocus();
}

void CloseToolStrip(Program& p) {
    if (p.ui[ctl::PictureViewer].Visible()) return;
    constexpr QPoint kPointerOffTheStrip{10, 0};
    p.pointer.MoveTo(kPointerOffTheStrip);
    common::CloseInformationWindows(p);
    p.common.mouseParked = true;
    mouse::ClearChartArea(p);

    p.ui[ctl::PointerParkArea].Show().Raise();
    FocusParkArea(p);
    p.ui[ctl::GpsCheckFrame].PutAside();
    chart::RedrawInFull(p);
}

void ParkPointer(Program& p) {
    CloseToolStrip(p);
    p.common.mouseParked = true;
}

void ConnectFullChartView(Program& p) {
    Control& park = p.ui[ctl::PointerParkArea];
    park.OnGotFocus([&p] { EnterFullChartView(p); });
    park.OnLostFocus([&p] { LeaveFullChartView(p); });
}

}  // namespace zarvo::helm
