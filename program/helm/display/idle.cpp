// When nobody touches the program: the pointer is parked, and the panels go.
#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/boat_in_sight.h"
#include "program/common/layout/layout.h"
#include "program/helm/helm.h"
#include "program/helm/internal.h"
#include "program/menu/menu.h"
#include "program/model/chart/claims.h"
#include "program/model/common/last_input.h"
#include "program/mouse/mouse.h"
#include "program/program.h"

namespace zarvo::helm {
namespace {

constexpr double kParkingSeconds = 60;

// False when the parking place did not stay.
bool ParkIdlePointer(Program& p) {
    Control& place = p.ui[ctl::PointerParkArea];
    place.SetTop(0).Show().Raise();
    mouse::ClearChartArea(p);
    if (!place.Visible()) return false;

    FocusParkArea(p);
    p.ui[ctl::GpsCheckFrame].PutAside();
    chart::RedrawInFull(p);
    return true;
}

// A resting hand and rain open these windows, too, and then no mouse goes away from them.
void UncoverBoat(Program& p) {
    if (!p.panels.infoOpenedByHold) return;
    for (const ControlId id : {ctl::FormServiceInfo::Window, ctl::FormPortEnquiry::Window}) {
        if (Control& window = p.ui[id]; window.Visible() && common::CoversBoat(p, window)) window.Unload();
    }
}

// Whoever works on the chart, reads or types wants to find all as it was.
bool IsInUse(const Program& p) {
    return p.Local<chart::Claims>().Any() || p.tracks.replayRunning || common::IsTyping(p) ||
           common::AnyVisible(p, {ctl::LogbookPanel, ctl::PictureViewer}) || common::IsInformationWindowOpen(p);
}

}  // namespace

void CloseMenus(Program& p) {
    Control* const focus = p.ui.Focus();
    menu::CloseFloatingMenus(p);
    if (common::IsToolPanelOpen(p)) chart::CloseToolPanels(p, false);
    // Whoever types there goes on, and a question still hears its keys.
    if (focus && (focus->CanBeTypedIn() || &focus->Window() == &p.ui[ctl::FormYesNo::Window])) focus->SetFocus();
}

void CloseIdleMenus(Program& p) {
    if (p.clock.SecondsSince(p.Local<common::LastInput>().noted) > kParkingSeconds) CloseMenus(p);
}

bool HandleIdleUser(Program& p) {
    if (p.clock.SecondsSince(p.common.lastActivity) <= kParkingSeconds) return false;
    UncoverBoat(p);
    if (IsInUse(p)) return false;
    const bool parked = ParkIdlePointer(p);
    p.common.lastActivity = p.clock.Now();
    return parked;
}

void ShowTitleBar(Program& p) {
    if (!p.common.mouseParked || (p.marks.mobActive && !p.shell.searchAndRescueOn)) return;
    const QString date = text::Locale().toString(p.clock.LocalTime(), "d-MMMM H:mm");
    QString title = "Zarvo Pelagrim Mirel " + p.shell.version;
    if (p.shell.searchAndRescueOn) {
        title += "   -   SAR version   -   " + date;
    } else if (p.routes.pointCount <= 0) {
        title += "    -   " + date;
    } else {
        title += "  -  ''" + p.routes.routeName + "'' - RP " + QString::number(p.routes.nextPoint);
    }
    p.ui[ctl::TitleStripText].SetCaption(title);
}

}  // namespace zarvo::helm
