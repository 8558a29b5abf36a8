// The main window sees every key before the focused control does. A row of gates decides how far a
// key gets; what passes them all is looked up in the table of shortcuts.
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/questions.h"
#include "program/helm/keys/chart_actions.h"
#include "program/helm/keys/shortcut.h"
#include "program/instruments/instruments.h"
#include "program/menu/menu.h"
#include "program/program.h"
#include "program/routes/routes.h"

namespace zarvo::helm {
namespace {

constexpr int kArrowStep = 10, kFineArrowStep = 1;  // pixels that a key moves the pointer
constexpr QPoint kPointerBesideParkArea{-5, 60};

template <auto Zoom>
void ZoomAtCentre(Program& p) {
    p.pointer.MoveTo(chart::ChartCentre(p));
    Zoom(p);
}

void FullChartView(Program& p) {
    if (!p.ui[ctl::FunctionKeyBar].Visible() && CanParkPointer(p)) ParkPointer(p);
}

void EditDataBoxes(Program& p) {
    if (p.ui[ctl::DataBoxColumn].Visible() && !p.ui[ctl::DataBoxEditor].Visible() && !p.shell.searchAndRescueOn)
        instruments::StartDataBoxEdit(p);
}

void NextDataBoxSet(Program& p) {
    if (!p.ui[ctl::DataBoxColumn].Visible()) return;
    instruments::StepDataBoxSet(p, 1);
}

void EditRoute(Program& p) {
    if (!p.routes.routeMode) menu::DoCommand(p, menu::Command::EditRoute);
}

void NewLogEntry(Program& p) {
    if (p.tracks.recording) p.ui[ctl::NewLogEntryButton].Press();
}

void OpenMenu(Program& p) {
    p.ui[ctl::DataBoxColumn].Show();
    menu::OpenMainMenu(p);
    // First, or the focus would move the pointer on the chart, and that hover would close the menu.
    p.pointer.MoveTo(p.ui[ctl::MenuPanel].Place().topLeft() + common::kPointerInMenu);
    p.ui[ctl::MenuButton2].SetFocus();  // for the letters: a pointer that is already there gives no focus
}

void ToggleRouteNumbers(Program& p) {
    routes::SwitchRouteLineOn(p);
    ToggleSwitch(p, common::Switch::RouteNumbers);
}

constexpr Shortcut kShortcuts[] = {
    {key::kSpace, With::Any, FullChartView, QT_TR_NOOP("Chart only, no panels")},
    {key::kPageUp, With::Any, ZoomAtCentre<chart::ZoomIn>, QT_TR_NOOP("Zoom in")},
    {key::kPageDown, With::Any, ZoomAtCentre<chart::ZoomOut>, QT_TR_NOOP("Zoom out")},
    {key::kBackspace, With::Any, chart::FindBoat, QT_TR_NOOP("Find the boat")},
    {'B', With::Shift, Toggle<common::Switch::ViewAhead>, QT_TR_NOOP("Boat in center / view ahead")},
    {'C', With::Shift, Toggle<common::Switch::CourseUp>, QT_TR_NOOP("North up / course up")},
    {'C', With::Ctrl, CentreOnPointer, QT_TR_NOOP("Center chart at the cursor")},
    {'D', With::Ctrl, EditDataBoxes, QT_TR_NOOP("Edit the data boxes")},
    {'D', With::Shift, NextDataBoxSet, QT_TR_NOOP("Next set of data boxes")},
    {'E', With::Shift, EditRoute, QT_TR_NOOP("Edit the route")},
    {'F', With::Shift, Toggle<common::Switch::FullChart>, QT_TR_NOOP("Full-width chart on / off")},
    {'G', With::Shift, GoToPointer, QT_TR_NOOP("Go to the point at the cursor")},
    {'H', With::Shift, Toggle<common::Switch::MouseHelp>, QT_TR_NOOP("Mouse help on / off")},
    {'L', With::Shift, NewLogEntry, QT_TR_NOOP("New logbook entry")},
    {'M', With::Shift, OpenMenu, QT_TR_NOOP("Main menu")},
    {'N', With::Ctrl, [](Program& p) { SteerToRoutePoint(p, p.routes.nextPoint - 1); },
     QT_TR_NOOP("Steer to previous route point")},
    {'N', With::Shift, [](Program& p) { SteerToRoutePoint(p, p.routes.nextPoint + 1); },
     QT_TR_NOOP("Steer to next route point")},
    {'O', With::Shift, Toggle<common::Switch::RangeRings>, QT_TR_NOOP("Range rings on / off")},
    {'P', With::Shift, MoveBoatToPointer, QT_TR_NOOP("Move the boat to the cursor")},
    {'Q', With::Shift, NewMarkAtPointer, QT_TR_NOOP("New waypoint at the cursor")},
    {'Q', With::Ctrl, NewMarkAtTypedPosition, QT_TR_NOOP("New waypoint by position")},
    {'R', With::Ctrl, Toggle<common::Switch::RouteLine>, QT_TR_NOOP("Route on / off")},
    {'R', With::Shift, ToggleRouteNumbers, QT_TR_NOOP("Route numbers on / off")},
    {'T', With::Shift, Toggle<common::Switch::Track>, QT_TR_NOOP("Start, show or hide the track")},
    {'V', With::Ctrl, LookAtPreviousRoutePoint, QT_TR_NOOP("View previous route point")},
    {'V', With::Shift, LookAtNextRoutePoint, QT_TR_NOOP("View next route point")},
    {'W', With::Shift, Toggle<common::Switch::Marks>, QT_TR_NOOP("Waypoints on / off")},
    {'0', With::Shift, LookAtFirstRoutePoint, QT_TR_NOOP("View first route point")},
    {'1', With::Shift, Press<ctl::BarLayerSet1>, QT_TR_NOOP("Layer set 1")},
    {'2', With::Shift, Press<ctl::BarLayerSet2>, QT_TR_NOOP("Layer set 2")},
    {'3', With::Shift, Press<ctl::BarLayerSet3>, QT_TR_NOOP("Layer set 3")},
    {'4', With::Shift, Press<ctl::BarLayerSet4>, QT_TR_NOOP("Layer set 4")},
    {'5', With::Shift, Press<ctl::BarLayerSet5>, QT_TR_NOOP("Layer set 5")},
    {'9', With::Shift, LookAtLastRoutePoint, QT_TR_NOOP("View last route point")},
};

QString KeyName(const Shortcut& row) {
    constexpr std::pair<int, const char*> kNamedKeys[] = {{key::kSpace, "Space"},
                                                          {key::kPageUp, "Page Up"},
                                                          {key::kPageDown, "Page Down"},
                                                          {key::kBackspace, "Backspace"}};
    for (const auto& [code, name] : kNamedKeys) {
        if (code == row.code) return name;
    }
    return QString(row.modifier == With::Shift ? "Shift+" : "Ctrl+") + QChar(row.code);
}

void RunFunctionKey(Program& p, const KeyEvent& key) {
    if (key.code >= key::F(1) && key.code <= key::F(kFunctionKeyCount)) ActOnFunctionKey(p, key.code - key::F(0));
}

void RunShortcut(Program& p, KeyEvent& key) {
    if (p.common.mouseParked) p.ui[ctl::PointerParkArea].Hide();
    if (!std::exchange(p.common.keyRedrawDone, true)) chart::DrawTheChart(p);
    const bool matched = RunFirstMatch(p, kShortcuts, key);
    const bool pans = !matched && key.ctrl && !key::Direction(key.code).isNull();
    if (!matched) RunFunctionKey(p, key);
    if (pans) PanByKey(p, key::Direction(key.code));
    const Control* focus = p.ui.Focus();  // a list would also choose another row, and a bar change its value
    key.handled = focus && (focus->Count() > 0 || focus->Kind() == ControlKind::Scroll) && (matched || pans);
}

// True when the key has been spent on something that comes before every shortcut.
bool ServeFirstClaims(Program& p, const KeyEvent& key) {
    if (common::IsPopupShown(p) || p.ui[ctl::LogbookPanel].Visible() || p.navigation.gpsSetupOpen) return true;
    if (p.common.mouseParked && key.code != key::kSpace) {
        p.pointer.MoveTo(p.ui[ctl::PointerParkArea].Place().topLeft() + kPointerBesideParkArea);
        p.ui[ctl::ChartPicture].SetFocus();  // which ends the full chart view
        return true;
    }
    return key.code == key::kTab || !common::AnyVisible(p, {ctl::ToolStrip, ctl::ModePanel}) ||
           common::IsEditorOpen(p) || (common::IsTyping(p) && p.ui.FocusUses(key));
}

bool PanelHasTheKeys(const Program& p) {
    return p.tracks.replayRunning || p.routes.draftedFromTrack ||
           common::AnyVisible(p, {ctl::MenuPanel, ctl::FileListPanel, ctl::FormInputBox::Window, ctl::MarkEditor});
}

// True when the key was an arrow that leads the pointer, or the focus through a menu.
bool FollowArrow(Program& p, KeyEvent& key) {
    const QPoint direction = key::Direction(key.code);
    if (direction.isNull() || key.ctrl) return false;
    if (p.ui.FocusUses(key) || (direction.y() != 0 && menu::StepInMenu(p, direction.y()))) return true;
    const QPoint to = p.pointer.Position() + direction * (key.shift ? kFineArrowStep : kArrowStep);
    const QSize window = p.ui.Main().Size();
    p.pointer.MoveTo({std::clamp(to.x(), 0, window.width() - 1), std::clamp(to.y(), 0, window.height() - 1)});
    const Control* focus = p.ui.Focus();  // a bar would change, too, but a text to read may scroll
    key.handled = focus && focus->Kind() == ControlKind::Scroll;
    return true;
}

void Form_KeyDown(Program& p, KeyEvent& key) {
    if (!p.shell.inputReady || p.shell.starting || key.handled) return;
    if (key.code == key::kEscape) {
        key.handled = true;
        return EscapeAll(p);
    }
    if (Control& dimmer = p.ui[ctl::FormDimmer::Window]; dimmer.Visible() && !common::IsQuestionShown(p)) {
        if (key.code == key::F(10)) dimmer.Unload();  // which has opened it
        return void(FollowArrow(p, key));
    }
    if (ServeFirstClaims(p, key)) return;

    if (p.navigation.Simulates() && key.code == 'H' && key.ctrl && key.alt && key.shift) {
        p.ui[ctl::GpsCheckFrame].Show(!p.ui[ctl::GpsCheckFrame].Visible());
        return;
    }
    const bool modePanel = p.ui[ctl::ModePanel].Visible();
    if ((!modePanel && FollowArrow(p, key)) || PanelHasTheKeys(p)) return;
    if (modePanel) return RunFunctionKey(p, key);
    if (p.common.shortcutKeysOn) RunShortcut(p, key);
}

// The window takes the keys, but Esc still does what it does in the main one.
void ShareEscape(Program& p, Control& window) {
    window.OnKeyDown([&p](KeyEvent& key) {
        if (key.code == key::kEscape) Form_KeyDown(p, key);
    });
}

}  // namespace

std::vector<KeyHelpLine> KeyHelpLines() {
    std::vector<KeyHelpLine> lines{
        {"Esc", tr("Back to the plain chart")},
        {"← ↑ → ↓", tr("Move the cursor")},
        {"Enter", tr("Press the button under the cursor")},
        {"Ctrl+← ↑ → ↓", tr("Pan the chart")},
        {"Tab, Enter", tr("Go to a button, and press it")},
        {"Tab, Space", tr("Go to a box, and tick it")},
        {"Shift+Tab", tr("Out of a panel, to an alarm's button")},
        {"F1 - F12", tr("As the bar at the bottom")},
    };
    for (const Shortcut& row : kShortcuts) lines.push_back({KeyName(row), row.help});
    return lines;
}

void ConnectShortcuts(Program& p) {
    p.ui.Main().OnKeyDown([&p](KeyEvent& key) { Form_KeyDown(p, key); });
    p.ui.Main().OnKeyUp([&p](KeyEvent& key) {
        if (key.alt) p.common.keyRedrawDone = false;
    });
    for (const ControlId dialog : {ctl::FormYesNo::Window, ctl::FormInputBox::Window}) ShareEscape(p, p.ui[dialog]);
}

}  // namespace zarvo::helm
