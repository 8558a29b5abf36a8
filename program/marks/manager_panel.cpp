// The manager panel, which holds the pages for waypoints, tracks and routes. A page is filled when it is
// opened, so the tabs themselves lie above the panel's edge.
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/escape_watch.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/marks/internal.h"
#include "program/marks/search/search_panel.h"
#include "program/panels/panels.h"
#include "program/program.h"
#include "program/settings/settings.h"

namespace zarvo::marks {
namespace {

constexpr int kIntoManager = 100;  // for the pointer
constexpr int kPointerTopOnRoutes = 50;
constexpr ControlId kLists[] = {ctl::SearchResultList, ctl::TrackLabelList, ctl::RouteList};  // by tab

void PrepareWaypointTab(Program& p) {
    p.marks.waypointManagerOpen = true;
    StartSimpleSearch(p);
}

void MakeRoom(Program& p) {
    instruments::ShowDataBoxes(p);
    p.ui[ctl::FunctionKeyBar].Hide();
    panels::CloseViewer(p);
    if (p.ui[ctl::SettingsPanel].Visible()) settings::CloseSettings(p);
    if (p.ui[ctl::TutorialPanel].Visible()) p.upstairs.DoCommand(p, menu::Command::Tutorial);
}

void PlacePointer(Program& p, ManagerTab tab) {
    if (tab == ManagerTab::Waypoints) p.pointer.MoveTo(p.ui[ctl::SearchRadius].ScreenPlace().center());
    if (tab == ManagerTab::Routes)
        p.pointer.MoveTo({p.ui[ctl::ManagerPanel].Left() + kIntoManager, kPointerTopOnRoutes});
}

}  // namespace

void ShowManagerTab(Program& p, ManagerTab tab) {
    const common::EscapeWatch escape(p);
    if (!SettleMarkPanel(p) || !instruments::SettleDataBoxEdit(p)) return;
    common::CloseInformationWindows(p);
    if (tab == ManagerTab::Waypoints) PrepareWaypointTab(p);
    if (escape.Pressed()) return;  // at the search's notice
    if (tab == ManagerTab::Routes) p.ui[ctl::RouteList].Clear();
    p.ui[ctl::ManagerTabs].SetValue(int(tab));
    MakeRoom(p);
    p.ui[ctl::ManagerPanel].Show().Raise();
    common::ShowCursorPanel(p, false);
    PlacePointer(p, tab);
    p.ui[kLists[int(tab)]].SetFocus();
    chart::RedrawInFull(p);
}

}  // namespace zarvo::marks
