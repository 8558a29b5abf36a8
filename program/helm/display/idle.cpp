// When nobody touches the program: the pointer is parked, the panels go, and the chart returns to the boat.
#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/helm/helm.h"
#include "program/helm/internal.h"
#include "program/marks/marks.h"
#include "program/model/marks/state.h"
#include "program/model/navigation/state.h"
#include "program/model/routes/state.h"
#include "program/model/shell/state.h"
#include "program/model/tracks/state.h"
#include "program/mouse/mouse.h"
#include "program/program.h"

namespace zarvo::helm {
namespace {

constexpr double kParkingSeconds = 60;
constexpr double kCentringSeconds = 300;
constexpr double kRenewalSeconds = 60;
// The window system reports the pointer moves of a parking within this time.
constexpr std::chrono::seconds kParkingEcho{1};

// Parking renews lastActivity, so the time since the user's own last input is kept apart.
struct IdleState {
    Stamp lastInput;
    Stamp parkedAt;
    Stamp viewRenewedAt;  // under the mark editor
};

// False when the parking place did not stay.
bool ParkIdlePointer(Program& p) {
    Control& place = p.ui[ctl::PointerParkArea];
    common::NoteActivity(p);
    p.pointer.MoveTo({p.ui[ctl::ChartPicture].Width() / 2, 0});
    place.SetTop(0).Show().Raise();
    mouse::ClearChartArea(p);
    common::HideCornerHotSpots(p);
    if (!place.Visible()) return false;

    FocusParkArea(p);
    common::PutToolStripAside(p);
    chart::RedrawInFull(p);
    return true;
}

// Whoever has been called away from the mark editor finds the boat where she is, not where she was.
void RenewViewUnderEditor(Program& p, IdleState& idle) {
    if (!marks::IsMarkPanelOpen(p) || !p.chart.viewHeld) return;
    // In a normal window the user always counts as active.
    const Stamp input = common::IsFullScreen(p) ? idle.lastInput : Stamp{};
    if (p.clock.SecondsSince(std::max(input, idle.viewRenewedAt)) <= kRenewalSeconds) return;
    marks::RedrawUnderEditor(p);
    idle.viewRenewedAt = p.clock.Now();
}

}  // namespace

bool HandleIdleUser(Program& p) {
    auto& idle = p.Local<IdleState>();
    if (common::AnyVisible(p, {ctl::ManagerPanel, ctl::ModePanel}) || p.tracks.replayRunning) common::NoteActivity(p);
    const bool parkingDue = p.clock.SecondsSince(p.common.lastActivity) > kParkingSeconds &&
                            !common::AnyVisible(p, {ctl::LogbookPanel, ctl::PictureViewer}) && !common::IsTyping(p);
    const bool reading = p.mouse.holdZoomActive || common::IsInformationWindowOpen(p);
    if (parkingDue && reading) common::NoteActivity(p);
    const Stamp activity = p.common.lastActivity;
    if (activity < idle.parkedAt || activity > idle.parkedAt + kParkingEcho)
        idle.lastInput = std::max(idle.lastInput, activity);

    if (parkingDue && !reading) {
        const bool parked = ParkIdlePointer(p);
        idle.parkedAt = p.common.lastActivity = p.clock.Now();
        if (parked) return true;
    }
    RenewViewUnderEditor(p, idle);
    if (!p.shell.searchAndRescueOn && p.clock.SecondsSince(idle.lastInput) > kCentringSeconds) {
        p.chart.InvalidatePicture();
        chart::CentreOnBoat(p);
        idle.lastInput = p.common.lastActivity = p.clock.Now();
        p.navigation.RestartCentringCount();
    }
    return false;
}

void ShowTitleBar(Program& p) {
    if (!p.common.mouseParked || (p.marks.mobActive && !p.shell.searchAndRescueOn)) return;
    const QString date = text::Format(p.clock.LocalTime(), "d-mmmm h:mm", p.ui.GetLanguage());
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
