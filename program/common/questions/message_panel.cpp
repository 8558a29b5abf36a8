// The message panel. The navigation cycle takes a message away after 30 seconds.
#include "program/chart/chart.h"
#include "program/common/internal.h"
#include "program/common/layout/chart_area.h"
#include "program/common/setup.h"
#include "program/help/help.h"
#include "program/mouse/state.h"
#include "program/program.h"
#include "program/shell/state.h"

namespace zarvo::common {
namespace {

void CloseMessage(Program& p) {
    Playing(p, "shutter");
    p.common.gbPanelNotice = false;
    p.mouse.gbBearingAction = false;
    if (!p.common.gbMousePosPanel) HideMousePanel(p);
    p.ui[ctl::MessagePanel].Hide();
    chart::RedrawInFull(p);
    NoMouseClip(p);
}

void PointerOnPanel(Program& p) {
    CursorChange(p, kArrowCursor);
    p.mouse.gbMouseOnChart = false;
    p.common.gbPanelNotice = false;
    p.ui[ctl::SettingsHelpText].Hide();
    NoteActivity(p);
}

void PointerOnText(Program& p) {
    PointerOnPanel(p);
    MakeWayForPanel(p);
    p.ui[ctl::CloseMessageButton].SetFocus();
    RestLabels(p, {ctl::GpsCheckLabel, ctl::UseDeadReckoningLabel, ctl::StopDeadReckoningLabel});
    help::ShowMouseHelp(p, {"Melding", "Message"},
                        {"Klikk her for å fjerne meldingen", "Click here to remove this message."});
}

}  // namespace

void ShowMessage(Program& p, const Words& text) {
    p.common.gnMessageShownAt = p.clock.Now();
    p.ui[ctl::MessageText].SetCaption(text.Pair());
    Control& panel = p.ui[ctl::MessagePanel];
    if (panel.Visible()) return;

    Playing(p, "notify", true);
    panel.Move(p.ui[ctl::DataBoxColumn].Left() - panel.Width(), kTitleStripHeight);
    KeepMessageOnScreen(p);
    panel.Show().Raise();
    NoMouseClip(p);
    if (!p.shell.gbSarMode) ArrangeRightPanels(p);
}

void WithdrawMessage(Program& p, const TextPair& text) {
    if (p.ui[ctl::MessageText].Caption() == p.Say(text)) p.ui[ctl::MessagePanel].Hide();
}

void KeepMessageOnScreen(Program& p) {
    Control& panel = p.ui[ctl::MessagePanel];
    panel.Move(KeepOnChart(panel.Place().topLeft(), panel.Size(), ChartAreaOf(p)));
}

void ConnectMessagePanel(Program& p) {
    p.ui[ctl::MessageText].OnMouseUp(AnyMouse([&p] { CloseMessage(p); }));
    p.ui[ctl::CloseMessageButton].OnClick([&p] { CloseMessage(p); });
    p.ui[ctl::MessageText].OnHover([&p] { PointerOnText(p); });
    p.ui[ctl::MessagePanel].OnHover([&p] {
        PointerOnPanel(p);
        help::DefaultMouseHelp(p);
    });
}

}  // namespace zarvo::common
