// The quick tools of the tool panels. A tool is a frame, a button and a label with one index.
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/helm/internal.h"
#include "program/help/help.h"
#include "program/menu/menu.h"
#include "program/panels/panels.h"
#include "program/program.h"

namespace zarvo::helm {
namespace {

constexpr QPoint kPortListPoint{300, 100}, kPointerInPortList{410, 210};

enum ToolIndex {
    kViewAhead,
    kCourseUp,
    kCursorPanel,
    kTides,
    kMarks,
    kRoute,
    kRouteNumbers,
    kMagnifier,
    kLayerBar,
    kRangeIndicator,
    kAllPorts,
    kFindTracks,
    kFindMarks,
    kFindRoutes,
    kInfoPanel,
    kPortsWithin50,
    kPortsWithin100 = 41,
};

void Colourise(Program& p, int tool, Colour colour) {
    p.ui[ctl::ToolFrames[tool]].SetBack(colour);
    p.ui[ctl::ToolButtons[tool]].SetBack(colour);
}

void ToggleCursorPanel(Program& p) {
    common::SetOption(p, p.common.showMousePanel, ctl::CursorPanelOption, !p.common.showMousePanel);
    common::ShowCursorPanel(p, p.common.showMousePanel);
}

void ToggleRoute(Program& p) {
    ToggleSwitch(p, common::Switch::RouteLine);
    RestQuickTools(p);  // the numbers come and go with their route
}

bool MagnifierOnScreen(Program& p) {
    return p.chart.magnifier != chart::Magnifier::Off && !p.chart.magnifierOnlyInZoom;
}

void ToggleMagnifier(Program& p) {
    if (p.marks.mobActive) return;
    chart::KeepMagnifierForZoom(p, MagnifierOnScreen(p));
    chart::SwitchMagnifier(p, true);
    chart::RedrawInFull(p);
}

void ToggleLayerBar(Program& p) {
    common::SetOption(p, p.common.showLayerBar, ctl::LayerToolOnChart, !p.common.showLayerBar);
    chart::RedrawInFull(p);
}

void ToggleRangeIndicator(Program& p) {
    common::SetOption(p, p.chart.showRangeIndicator, ctl::RangeIndicatorOption, !p.chart.showRangeIndicator);
    if (!p.chart.showRangeIndicator) p.ui[ctl::SmallCursorPosition].Hide();
    chart::RedrawInFull(p);
}

void ToggleInfoPanel(Program& p) {
    const bool on = p.routes.infoPanelOn = !p.routes.infoPanelOn && !p.navigation.Reckons();
    common::Tick(p, ctl::InfoPanelOption, on);
    p.ui[ctl::InfoPanel].Show(on).Raise();
}

template <int nauticalMiles>
void ListPorts(Program& p) {
    p.panels.portRangeMiles = nauticalMiles;
    chart::ChoosePreset(p, ctl::Scale2);
    p.mouse.pressPoint = kPortListPoint;
    chart::CloseToolPanels(p, true);
    p.pointer.MoveTo(kPointerInPortList);
    common::PutMouseHelpAside(p);
    chart::PutMagnifierAside(p);
    common::CloseInformationWindows(p);
    panels::ShowPortList(p);
}

template <menu::Command search>
void OpenSearch(Program& p) {
    chart::CloseToolPanels(p, true);
    menu::DoCommand(p, search);
}

struct Tool {
    ToolIndex index;
    void (*press)(Program&);
    bool (*isOn)(Program&) = nullptr;  // none for a tool that opens something
    // The captions under the pointer, which say what a press does.
    common::Wording toSwitchOff{};
    common::Wording toSwitchOn{};
    // The caption at rest of a tool that is off. A tool that has one says its state in words; the others light up.
    common::Wording whenOff{};
    bool colouredOnFocus = true;  // else only its frame is
    bool explained = true;        // the mouse help says the same; else the table has a text
    bool staysMarked = true;      // after a press, until the pointer comes again
};

constexpr Tool kTools[] = {
    {.index = kViewAhead,
     .press = Toggle<common::Switch::ViewAhead>,
     .isOn = [](Program& p) { return p.chart.viewAheadOn; },
     .toSwitchOff = QT_TR_NOOP("Click for Boat in Center"),
     .toSwitchOn = QT_TR_NOOP("Click for Max View Ahead"),
     .whenOff = QT_TR_NOOP("Boat in Center"),
     .colouredOnFocus = false},
    {.index = kCourseUp,
     .press = Toggle<common::Switch::CourseUp>,
     .isOn = [](Program& p) { return p.chart.courseUp; },
     .toSwitchOff = QT_TR_NOOP("Click for North Up"),
     .toSwitchOn = QT_TR_NOOP("Click for Course Up"),
     .whenOff = QT_TR_NOOP("North Up"),
     .colouredOnFocus = false},
    {.index = kCursorPanel,
     .press = ToggleCursorPanel,
     .isOn = [](Program& p) { return p.common.showMousePanel; },
     .toSwitchOff = QT_TR_NOOP("Hide Cursor Position"),
     .toSwitchOn = QT_TR_NOOP("Show Cursor Position"),
     .colouredOnFocus = false},
    {.index = kTides,
     .press = Toggle<common::Switch::TidesAndCurrents>,
     .isOn = [](Program& p) { return p.chart.tidesOn; },
     .toSwitchOff = QT_TR_NOOP("Hide Tide / Current"),
     .toSwitchOn = QT_TR_NOOP("Show Tide / Current")},
    {.index = kMarks,
     .press = Toggle<common::Switch::Marks>,
     .isOn = [](Program& p) { return p.marks.showMarks; },
     .toSwitchOff = QT_TR_NOOP("Hide Waypoints"),
     .toSwitchOn = QT_TR_NOOP("Show Waypoints")},
    {.index = kRoute,
     .press = ToggleRoute,
     .isOn = [](Program& p) { return p.routes.showLine; },
     .toSwitchOff = QT_TR_NOOP("Hide Route"),
     .toSwitchOn = QT_TR_NOOP("Show Route")},
    {.index = kRouteNumbers,
     .press = Toggle<common::Switch::RouteNumbers>,
     .isOn = [](Program& p) { return p.routes.showNumbers; },
     .toSwitchOff = QT_TR_NOOP("Hide Route Numbers"),
     .toSwitchOn = QT_TR_NOOP("Show Route Numbers")},
    {.index = kMagnifier,
     .press = ToggleMagnifier,
     .isOn = MagnifierOnScreen,
     .toSwitchOff = QT_TR_NOOP("Hide Magnifier"),
     .toSwitchOn = QT_TR_NOOP("Show Magnifier")},
    {.index = kLayerBar,
     .press = ToggleLayerBar,
     .isOn = [](Program& p) { return p.common.showLayerBar; },
     .toSwitchOff = QT_TR_NOOP("Hide Layer Tool"),
     .toSwitchOn = QT_TR_NOOP("Show Layer Tool")},
    {.index = kRangeIndicator,
     .press = ToggleRangeIndicator,
     .isOn = [](Program& p) { return p.chart.showRangeIndicator; },
     .toSwitchOff = QT_TR_NOOP("Hide Range Indicator"),
     .toSwitchOn = QT_TR_NOOP("Show Range Indicator")},
    {.index = kInfoPanel,
     .press = ToggleInfoPanel,
     .isOn = [](Program& p) { return p.routes.infoPanelOn; },
     .toSwitchOff = QT_TR_NOOP("Hide WP-RP-AIS info"),
     .toSwitchOn = QT_TR_NOOP("Show WP-RP-AIS info"),
     .explained = false},
    {.index = kAllPorts, .press = ListPorts<panels::kAllPorts>},
    {.index = kPortsWithin50, .press = ListPorts<50>, .staysMarked = false},
    {.index = kPortsWithin100, .press = ListPorts<100>, .staysMarked = false},
    {.index = kFindTracks, .press = OpenSearch<menu::Command::FindTracks>},
    {.index = kFindMarks, .press = OpenSearch<menu::Command::FindWaypoints>},
    {.index = kFindRoutes, .press = OpenSearch<menu::Command::FindRoutes>},
};

bool IsOn(Program& p, const Tool& tool) { return tool.isOn != nullptr && tool.isOn(p); }
bool SaysItsState(const Tool& tool) { return tool.whenOff.english != nullptr; }

// Search and rescue keeps north up, and has neither routes nor a column for the cursor's panel.
bool IsUsable(const Program& p, const Tool& tool) {
    switch (tool.index) {
        case kViewAhead:
        case kCourseUp:
        case kCursorPanel:
        case kRoute:
        case kFindRoutes: return !p.shell.searchAndRescueOn;
        case kRouteNumbers: return !p.shell.searchAndRescueOn && p.routes.showLine;
        default: return true;
    }
}

bool IsHeldByMob(const Program& p, const Tool& tool) { return tool.index == kMagnifier && p.marks.mobActive; }

void ShowRestingCaption(Program& p, const Tool& tool) {
    Control& label = p.ui[ctl::ToolLabels[tool.index]].ResetCaption();
    if (SaysItsState(tool) && !IsOn(p, tool)) label.SetCaption(tool.whenOff);
}

// As the tool looks without the pointer.
void Rest(Program& p, const Tool& tool) {
    const bool lit = !SaysItsState(tool) && IsOn(p, tool) && IsUsable(p, tool) && !IsHeldByMob(p, tool);
    Colourise(p, tool.index, lit ? colours::kLightOrange : colours::kLightGrey);
    ShowRestingCaption(p, tool);
    if (tool.index == kInfoPanel) p.ui[ctl::InfoPanelToolLabel].ResetBack();
}

void HighlightToolButton(Program& p, const Tool& tool) {
    Colourise(p, tool.index, colours::kMarkerYellow);
    ShowRestingCaption(p, tool);
    Control& label = p.ui[ctl::ToolLabels[tool.index]];
    if (tool.index == kViewAhead && IsOn(p, tool)) label.SetCaption(tr("Max View Ahead", "lit"));
    if (tool.index == kRoute && IsOn(p, tool)) label.SetCaption(tr("Routes", "lit"));
    if (tool.index == kRouteNumbers) label.SetCaption(tr("RP Numbers"));
}

void UseTool(Program& p, const Tool& tool) {
    tool.press(p);
    if (tool.isOn != nullptr && tool.index != kViewAhead) p.ui[ctl::ChartPicture].SetFocus();
    if (tool.staysMarked) HighlightToolButton(p, tool);
}

QString ActionOf(Program& p, const Tool& tool) { return tool.isOn(p) ? tool.toSwitchOff : tool.toSwitchOn; }

void ToolGotFocus(Program& p, const Tool& tool) {
    p.ui[ctl::ToolFrames[tool.index]].SetBack(colours::kLightYellow);
    if (tool.colouredOnFocus) p.ui[ctl::ToolButtons[tool.index]].SetBack(colours::kLightYellow);
    if (IsHeldByMob(p, tool)) return;
    if (tool.isOn != nullptr) p.ui[ctl::ToolLabels[tool.index]].SetCaption(ActionOf(p, tool));
}

void PointerOnLabel(Program& p, const Tool& tool) {
    p.ui[ctl::ToolButtons[tool.index]].SetFocus();
    if (tool.index == kInfoPanel)
        p.ui[ctl::InfoPanelToolLabel].SetBack(colours::kMarkerYellow).SetFore(colours::kBlack);
}

}  // namespace

void UseCourseUpTool(Program& p) { UseTool(p, *std::ranges::find(kTools, kCourseUp, &Tool::index)); }

void RestQuickTools(Program& p) {
    for (const Tool& tool : kTools) {
        const bool usable = IsUsable(p, tool);
        p.ui[ctl::ToolButtons[tool.index]].Enable(usable);
        p.ui[ctl::ToolLabels[tool.index]].Enable(usable);
        Rest(p, tool);
    }
}

void ConnectQuickTools(Program& p) {
    for (const Tool& tool : kTools) {
        Control& button = p.ui[ctl::ToolButtons[tool.index]];
        button.OnClick([&p, &tool] { UseTool(p, tool); });
        button.OnGotFocus([&p, &tool] { ToolGotFocus(p, tool); });
        button.OnLostFocus([&p, &tool] { Rest(p, tool); });
        common::FocusOnHover(button);

        Control& label = p.ui[ctl::ToolLabels[tool.index]];
        label.OnHover([&p, &tool] { PointerOnLabel(p, tool); });
        label.OnMouseUp(common::AnyMouse([&p, &button] {
            p.ui[ctl::AisFilterEditor].Hide();
            if (button.Enabled()) button.Press();
        }));
        if (tool.isOn == nullptr || !tool.explained) continue;
        for (const Control* control : {&button, &label})
            help::TellHelp(p, control->Id(),
                           [&p, &tool] { return help::HelpText{tr("Quick Menu"), ActionOf(p, tool)}; });
    }
}

}  // namespace zarvo::helm
