#include "program/menu/menus/steps.h"

#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/menu/panel/menu_panel.h"
#include "program/program.h"
#include "program/routes/routes.h"

namespace zarvo::menu {

void CloseMenuAndRedraw(Program& p) {
    p.ui[ctl::MenuPanel].Hide();
    chart::DrawTheChart(p);
}

void OpenSettingsOn(Program& p, settings::Tab tab) {
    settings::ShowTab(p, tab);
    DoCommand(p, Command::OpenSettings);
}

void EnterSettings(Program& p, int y) {
    constexpr int kIntoPanel = 100;
    p.pointer.MoveTo({p.ui[ctl::SettingsPanel].Left() + kIntoPanel, y});
    instruments::ShowDataBoxes(p);
    p.ui[ctl::MenuHelpLine].SetCaption("");
}

void OpenInstrumentPage(Program& p, ControlId pageButton) {
    OpenSettingsOn(p, settings::Tab::Instrument);
    settings::ShowInstrumentPage(p, pageButton);
    EnterSettings(p);
}

void OpenManager(Program& p, marks::ManagerTab tab) {
    ReleaseAisTarget(p);
    marks::ShowManagerTab(p, tab);
}

void OpenFileList(Program& p, FileListKind kind) {
    PointIntoMenu(p, common::kPointerForFileList);
    ShowFileList(p, kind);
}

void OpenGpxList(Program& p, FileListKind kind) {
    constexpr QPoint kPointerForGpxList{100, 80};
    PointIntoMenu(p, kPointerForGpxList);
    ShowFileList(p, kind);
    chart::DrawTheChart(p);
}

bool PutTutorialAside(Program& p) { return p.ui[ctl::TutorialPanel].PutAside(); }

void CloseTutorial(Program& p) {
    if (p.ui[ctl::TutorialPanel].Visible()) DoCommand(p, Command::Tutorial);
}

void ReleaseAisTarget(Program& p) {
    if (p.ais.selectedTarget == 0) return;
    p.ais.Deselect();
    p.ui[ctl::AisWatchPanel].Hide();
    chart::RedrawInFull(p);
}

void AskToCancelRoute(Program& p, const QString& title, const QString& whenEmpty) {
    if (!Ask(p, title, p.routes.pointCount > 0 ? routes::RouteWillBeLostText() : whenEmpty)) return;
    routes::ClearActiveRoute(p);
    chart::RedrawInFull(p);
}

}  // namespace zarvo::menu
