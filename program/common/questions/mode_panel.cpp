// The yellow panel that stands over the data boxes while a chart mode is on.
#include "program/common/layout/layout.h"
#include "program/common/questions/questions.h"
#include "program/common/shorthands.h"
#include "program/model/chart/state.h"
#include "program/model/marks/state.h"
#include "program/model/routes/state.h"
#include "program/program.h"

namespace zarvo::common {
namespace {

constexpr double kSettleSeconds = 0.1;
constexpr Colour kEditingColour = 0xC0FFFF;

void ColourPanel(Program& p) {
    Control& back = p.ui[ctl::ModePanelBack];
    if (p.routes.routeMode || p.marks.waypointMode) {
        back.SetBack(kEditingColour);
        p.ui[ctl::ModeConfirmButton].SetBack(colours::kMarkerYellow);
    }
    p.ui[ctl::RouteFromTrackFrame].SetBack(back.Back());
    p.ui[ctl::ModeBadge].SetBack(back.Back());
}

void ShowButtons(Program& p, ModeButtons buttons, const Words& caption) {
    const bool two = buttons == ModeButtons::OkAndCancel;
    Control& confirm = p.ui[ctl::ModeConfirmButton];
    if (buttons == ModeButtons::One) confirm.SetCaption(caption.Pair());
    if (two) confirm.SetCaption("OK");
    confirm.Enable(buttons != ModeButtons::None).Show(two || buttons == ModeButtons::One);
    p.ui[ctl::ModeCancelButton].Enable(buttons != ModeButtons::None).Show(two);
}

}  // namespace

void PlaceModePanel(Program& p) {
    const Control& panel = p.ui[ctl::ModePanel].SetLeft(p.ui[ctl::DataBoxColumn].Left());
    PlaceLeftOf(p.ui[ctl::ModeBadge], panel.Left() + kModeBadgeOverlap);
}

void ShowModePanel(Program& p, const Words& title, const Words& firstLine, const Words& secondLine, ModeButtons buttons,
                   const Words& caption) {
    WaitSeconds(p, kSettleSeconds);
    p.ui.Hide({ctl::RouteFromTrackFrame, ctl::DeadReckoningPanel});
    MakeWayForPanel(p);
    if (p.common.modePanelInUse) return;

    p.ui[ctl::ModeTitle].SetCaption(title.Pair());
    p.ui[ctl::ModeText].SetCaption(firstLine.Pair());
    p.ui[ctl::ModeNote].SetCaption(secondLine.Pair());
    p.common.answerPanel = AnswerPanel::Mode;
    ColourPanel(p);
    ShowButtons(p, buttons, caption);
    p.ui.Hide({ctl::LeftCornerHotSpot, ctl::RightCornerHotSpot});
    HideTopStrip(p);
    PlaceModePanel(p);
    p.ui[ctl::ModePanel].Show().Raise();
    p.ui[ctl::ModeBadge].Show().Raise();
    ArrangeToolPanels(p);
    WaitSeconds(p, kSettleSeconds);

    p.common.HoldBackChartClicks();
    p.common.modePanelInUse = true;
    p.chart.ReleaseView();
}

}  // namespace zarvo::common
