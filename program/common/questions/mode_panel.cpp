#include "program/common/questions/mode_panel.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/question_stack.h"
#include "program/common/shorthands.h"
#include "program/model/chart/claims.h"
#include "program/program.h"

namespace zarvo::common {
namespace {

constexpr Colour kEditingColour = 0xC0FFFF;

struct Mode {
    void (*press)(Program&) = nullptr;  // its button
    std::shared_ptr<void> claim;        // on the chart's view
};

void ColourPanel(Program& p) {
    Control& back = p.ui[ctl::ModePanelBack];
    if (p.routes.routeMode || p.marks.waypointMode) {
        back.SetBack(kEditingColour);
        p.ui[ctl::ModeConfirmButton].SetBack(colours::kMarkerYellow);
    }
    p.ui[ctl::RouteFromTrackFrame].SetBack(back.Back());
    p.ui[ctl::ModeBadge].SetBack(back.Back());
}

}  // namespace

void PlaceModePanel(Program& p) {
    const Control& panel = p.ui[ctl::ModePanel].SetLeft(p.ui[ctl::DataBoxColumn].Left());
    PlaceLeftOf(p.ui[ctl::ModeBadge], panel.Left() + kModeBadgeOverlap);
}

void ShowModePanel(Program& p, const ChartMode& mode) {
    p.Local<Mode>() = {.press = mode.end, .claim = p.Local<chart::Claims>().Make()};
    p.ui.Hide({ctl::RouteFromTrackFrame, ctl::DeadReckoningPanel});
    MakeWayForPanel(p);

    p.ui[ctl::ModeTitle].SetCaption(mode.title);
    p.ui[ctl::ModeText].SetCaption(mode.text);
    p.ui[ctl::ModeNote].SetCaption(mode.note);
    p.ui[ctl::ModeConfirmButton].SetCaption(mode.button).Show(mode.end != nullptr);
    ColourPanel(p);
    PlaceModePanel(p);
    p.ui[ctl::ModePanel].Show().Raise();
    p.ui[ctl::ModeBadge].Show().Raise();
    p.ui[ctl::ChartPicture].SetFocus();  // its keys work the mode
}

void PressModeButton(Program& p) {
    // Where the pointer can't be held on a question, it can reach the panel behind it.
    if (IsQuestionShown(p)) return;
    if (const auto press = p.Local<Mode>().press) press(p);
}

void HideModePanel(Program& p) {
    p.Local<Mode>().claim.reset();
    p.ui.Hide({ctl::ModePanel, ctl::ModeBadge});
}

void CloseModePanel(Program& p) {
    HideModePanel(p);
    if (p.shell.searchAndRescueOn) {
        p.ui[ctl::DataBoxColumn].Hide();
        PointBesideColumn(p);
    } else {
        p.upstairs.ShowDataBoxes(p);
    }
    p.ui[ctl::TutorialPanel].BringBack();
    ShowDeadReckoningPanelIfOn(p);
    EndDialog(p);
}

}  // namespace zarvo::common
