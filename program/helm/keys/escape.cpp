// Esc: whatever the user was doing, the program returns to the plain chart. Afterwards nothing
// waits for a click, a key, an answer or a drag.
#include "program/ais/ais.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/question_stack.h"
#include "program/common/shorthands.h"
#include "program/helm/internal.h"
#include "program/instruments/instruments.h"
#include "program/marks/marks.h"
#include "program/menu/menu.h"
#include "program/model/chart/claims.h"
#include "program/navigation/navigation.h"
#include "program/panels/panels.h"
#include "program/program.h"
#include "program/routes/routes.h"
#include "program/tracks/tracks.h"

namespace zarvo::helm {
namespace {

constexpr double kTitlePoints = 13;

void RestoreBrightness(Program& p) {
    p.common.popupAlpha = common::kOpaque;
    p.common.savedAlpha.reset();
    SetMainAlpha(p, common::kOpaque);
}

void EndWaits(Program& p) {
    common::DeclineQuestions(p);
    ais::CancelFollowDuration(p);
    p.ui[ctl::FormInputBox::Window].Unload();
    p.tracks.Abandon();
    p.ais.predictionFrozen = false;
}

// The panels that have something to undo are closed by their own rooms.
void CancelEditors(Program& p) {
    panels::CloseViewer(p);
    marks::CancelMarkPanel(p);
    if (p.ui[ctl::LogbookPanel].Visible()) tracks::CancelRemark(p);
    navigation::CancelAnchorChanges(p);
    if (p.ui[ctl::DataBoxEditor].Visible()) instruments::CancelDataBoxEdit(p);
    if (p.ui[ctl::FileListPanel].Visible()) menu::CancelFileList(p);
}

void CloseFloatingWindows(Program& p) {
    p.ui[ctl::FormDimmer::Window].Unload();
    p.ui[ctl::FormYesNo::Window].Unload();
    p.ui[ctl::FormPortList::Window].Unload();
    p.ui[ctl::FormLocalTimeOffset::Window].Unload();
    menu::CloseFloatingMenus(p);
    common::CloseInformationWindows(p);
}

void EndChartModes(Program& p) {
    common::SetTouchRightButton(p, false);
    p.routes.Abandon();
    p.instruments.Abandon();
    p.marks.Abandon();
    p.navigation.Abandon();
    p.panels.viewerActive = false;
    p.menu.menuHelpOn = true;
    p.Local<chart::Claims>().DropAll();
}

void HidePanels(Program& p) {
    chart::CloseToolPanels(p, false);
    common::CloseAisWatch(p);
    p.ui.Hide({ctl::ManualLogEntry, ctl::ManagerPanel, ctl::SettingsPanel, ctl::SettingsNotice, ctl::MarkPictureChoice,
               ctl::InfoPanel, ctl::GpsPortFinder, ctl::GpsSetupBlank, ctl::BearingNotice, ctl::TrackReplayPanel,
               ctl::RouteTable, ctl::ModePanel, ctl::ModeBadge, ctl::MessagePanel, ctl::MenuPanel, ctl::LogbookPanel,
               ctl::RoutePointInfo, ctl::FunctionKeyBar});
}

void ShowColumnAgain(Program& p) {
    p.common.fullChart = false;
    p.ui[ctl::DataBoxColumn].Show();
    instruments::ShowDataBoxes(p);
    common::ShowDeadReckoningPanelIfOn(p);
}

void ShowPlainScreen(Program& p) {
    if (p.shell.searchAndRescueOn)
        p.ui[ctl::DataBoxColumn].Hide();
    else
        ShowColumnAgain(p);
    common::SetOption(p, p.common.showMousePanel, ctl::CursorPanelOption, true);
    p.ui.Show({ctl::TrackManagerHint, ctl::RouteManagerHint, ctl::EscapeFrame, ctl::TitleStrip});
    p.ui[ctl::TitleStripText].SetTop(0).SetFontSize(kTitlePoints);
    p.ui[ctl::TutorialPanel].BringBack();
}

void ChoosePlainView(Program& p) {
    const auto drawOnce = chart::DeferDrawing(p);
    p.chart.viewAheadOn = false;
    common::Tick(p, ctl::MaxViewAheadOption, false);
    if (p.chart.courseUp) UseCourseUpTool(p);
    p.chart.zoomPointLon = ToDegrees(p.navigation.boatLon);
    p.chart.zoomPointLat = ToDegrees(p.navigation.boatLat);
    chart::ChooseLayerSet(p, chart::kFirstLayerSet);
    if (p.shell.searchAndRescueOn) {
        chart::FindBoat(p);
        p.ui[ctl::ChartPicture].SetFocus();
    } else {
        chart::CentreOnBoat(p);
    }
    chart::ChoosePreset(p, ctl::Scale2);
}

// The question that has come up by itself while somebody types, who wants to be rid of that alone.
const common::OpenQuestion* Interruption(const Program& p) {
    const common::OpenQuestion* question = p.Local<common::Questions>().Shown();
    const bool interrupts =
        question && question->CameByItself() &&
        common::AnyVisible(p, {ctl::MarkEditor, ctl::LogbookPanel, ctl::ManualLogEntry, ctl::FormInputBox::Window});
    return interrupts ? question : nullptr;
}

// North up, the boat in the centre, layer set 1 and a range of 2 miles.
void ShowPlainChart(Program& p) {
    ChoosePlainView(p);
    chart::RedrawInFull(p);
}

}  // namespace

void EscapeAll(Program& p) {
    ++p.common.escapeCount;
    if (const auto* question = Interruption(p)) return common::Answer(p, question->IfEscaped());
    p.ui.LoseGrab();  // a drag or hold is over, and its release means nothing any more
    if (p.ui.State() == WindowState::Normal) p.ui.SetState(WindowState::FullScreen);
    RestoreBrightness(p);
    EndWaits(p);
    CancelEditors(p);
    routes::CancelRouteMerge(p);
    CloseFloatingWindows(p);
    navigation::CloseGpsSetup(p);
    EndChartModes(p);
    HidePanels(p);
    ShowPlainScreen(p);
    ShowPlainChart(p);
    p.pointer.Release();
    p.mouse.ForgetUnder();  // the chart has moved
    ShowHelpUnderPointer(p);
}

}  // namespace zarvo::helm
