#include "program/panels/panels.h"

#include "program/ais/ais.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/menu/menu.h"
#include "program/panels/internal.h"
#include "program/program.h"
#include "program/shell/state.h"

namespace zarvo::panels {
namespace {

// In search-and-rescue mode the label "Move boat" is the way to the settings and to the AIS log.
void PressMoveBoatLabel(Program& p) {
    if (!p.shell.gbSarMode) return;
    if (std::exchange(p.common.gbShiftDown, false)) {
        constexpr QPoint kPointerOnChart{250, 250};
        p.pointer.MoveTo(kPointerOnChart);
        ais::AISdataTest(p);
    } else {
        p.ui[ctl::SettingsTabs].SetValue(ctl::OtherSettingsTab.index);
        menu::DoCommand(p, menu::Command::OpenSettings);
    }
}

void ConnectLabelPresses(Program& p) {
    p.ui[ctl::BearingNoticeText].OnMouseDown([&p](const PointerState&) {
        p.ui[ctl::BearingNotice].Hide();
        chart::RedrawInFull(p);
    });
    p.ui[ctl::MoveBoatLabel].OnMouseDown([&p](const PointerState&) { PressMoveBoatLabel(p); });
}

}  // namespace

void NoteMovesOver(Program& p, ControlId control) {
    p.ui[control].OnHover([&p] { common::NoteActivity(p); });
}

void ClearOnUnload(Program& p, ControlId window, bool& open) {
    p.ui[window].OnUnload([&open] { open = false; });
}

void ShowAtChartPoint(Program& p, ControlId window, QPoint pixel, bool& open) {
    common::PlaceForm(p, window, pixel);
    p.ui[window].Show();
    open = true;
}

void Connect(Program& p) {
    ConnectStationWindows(p);
    ConnectPredictionPanel(p);
    ConnectOffsetWindow(p);
    ConnectPortList(p);
    ConnectPortEnquiry(p);
    ConnectObjectInformation(p);
    ConnectPhotoWindow(p);
    ConnectPictureViewer(p);
    ConnectViewerWidth(p);
    ConnectPicturePreview(p);
    ConnectLabelPresses(p);
}

}  // namespace zarvo::panels
