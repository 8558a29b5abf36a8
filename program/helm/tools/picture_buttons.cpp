// The pictures on and round the chart that act as buttons or as hover areas.
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/helm/helm.h"
#include "program/helm/internal.h"
#include "program/help/help.h"
#include "program/instruments/instruments.h"
#include "program/menu/menu.h"
#include "program/model/shell/state.h"
#include "program/mouse/mouse.h"
#include "program/program.h"

namespace zarvo::helm {
namespace {

constexpr QPoint kPointerOffTheStrip{10, 0};

void OnRelease(Program& p, ControlId id, std::function<void()> action) {
    p.ui[id].OnMouseUp([action = std::move(action)](const PointerState&) { action(); });
}

void LeaveChart(Program& p) {
    common::NoteActivity(p);
    common::SetPointerShape(p, common::kHandWhite);
    common::MakeWayForPanel(p);
}

void HoverAisWatch(Program& p) {
    if (!p.common.fullChart) instruments::ShowDataBoxes(p);
    if (!p.shell.searchAndRescueOn || !p.ui[ctl::DataBoxColumn].Visible()) return;
    p.ui[ctl::AisWatchPanel].Raise();
    p.ui.Hide({ctl::MenuPanel, ctl::DataBoxColumn});
}

void ConnectHoverAreas(Program& p) {
    p.ui[ctl::DepthGraph].OnHover([&p] { help::ShowPanelMouseHelp(p); });
    p.ui[ctl::MenuTab].OnHover([&p] { menu::SlideInSidePanel(p); });
    p.ui[ctl::AisWatchPanel].OnHover([&p] { HoverAisWatch(p); });
    p.ui[ctl::AisWatchPanel].OnGotFocus([&p] { help::ShowDefaultMouseHelp(p); });
    for (const ControlId id : {ctl::DataBoxEdge, ctl::PictureListTab, ctl::NorthIndicator}) {
        p.ui[id].OnHover([&p, id] { p.ui[id].SetFocus(); });
    }
    p.ui[ctl::PictureListTab].OnGotFocus([&p] {
        if (!p.ui[ctl::MarkPicture1Button].Shown()) p.ui[ctl::PictureListPanel].Show().Raise();
    });
}

void ApproachToolStripClose(Program& p) {
    p.ui[ctl::ToolStripTitle].Hide();
    common::ArrangeToolPanels(p);
    common::PutMouseHelpAside(p);
    chart::PutMagnifierAside(p);
    chart::CloseToolPanels(p, false);
    chart::DrawTheChart(p);
}

void ConnectZoomPicture(Program& p, ControlId id, void (*zoom)(Program&), const QString& stem, const TextPair& title,
                        const TextPair& help) {
    Control& picture = p.ui[id];
    const auto fullScreen = [&p] { return p.ui.State() != WindowState::Normal; };
    p.ui[id].OnHover([&picture, fullScreen] {
        if (fullScreen()) picture.SetFocus();
    });
    picture.OnGotFocus([&p, &picture, fullScreen, stem, title, help] {
        if (!fullScreen()) return;
        picture.SetPicture(stem + "_gul.gif");
        common::RestTopStrip(p);
        help::ShowMouseHelp(p, title, common::ClickText(help));
    });
    picture.OnLostFocus([&picture, stem] { picture.SetPicture(stem + "_y.jpg"); });
    OnRelease(p, id, [&p, zoom] { zoom(p); });
}

void OfferToHideNorthIndicator(Program& p) {
    if (!common::Ask(p,
                     {"Vil du skjule dette symbolet som viser NORD ved Kurs opp?",
                      "Do you want to hide the North indicator on Course Up?"},
                     {"Du kan slå visning på igjen i kartinstillinger.",
                      "You can turn it on again in the chart settings panel."})) {
        return;
    }
    p.ui[ctl::NorthArrowOption].SetChecked(false);
    p.chart.showNorthArrow = false;
    p.ui[ctl::NorthIndicator].Hide();
    chart::RedrawInFull(p);
    common::ArrangeTopPanels(p);
}

void ConnectNorthIndicator(Program& p) {
    p.ui[ctl::NorthIndicator].OnGotFocus([&p] {
        common::SetPointerShape(p, common::kHandWhite);
        help::ShowMouseHelp(
            p, {"Nord indicator", "North indicator"},
            {"VENSTRE_KLIKK\nfor å skjule nord indikatoren.", "LEFT CLICK\nto hide the north indicator"});
    });
    for (const ControlId id : {ctl::NorthIndicator, ctl::NorthLetter, ctl::NorthCaption})
        OnRelease(p, id, [&p] { OfferToHideNorthIndicator(p); });
}

void ConnectTideHoldArea(Program& p) {
    Control& area = p.ui[ctl::TideHoldArea];
    area.OnGotFocus([&p, &area] {
        common::SetPointerShape(p, common::kHandBlack);
        area.SetBack(colours::kYellow);
        help::ShowMouseHelp(p, p.help.mouseHelpTitle,
                            {"KLIKK OG HOLD\nVis styrke og retning\n\nVenstre-klikk og Hold for strøm\n\n\n"
                             "Høyre-klikk og Hold for Tidevann",
                             "CLICK AND HOLD\nShow direction and intensity\n\nLeft-Click and Hold for Current\n\n\n"
                             "Right-Click and Hold for Tides"});
    });
    area.OnLostFocus([&area] { area.SetBack(colours::kLightGrey); });
}

void ConnectTutorialPage(Program& p) {
    p.ui[ctl::TutorialPage].OnHover([&p] {
        common::PutMouseHelpAside(p);
        chart::PutMagnifierAside(p);
    });
    p.ui[ctl::TutorialPage].OnMouseUp([&p](const PointerState& pointer) {
        help::TurnTutorialPage(p, pointer.Left() ? 1 : pointer.Right() ? -1 : 0);
    });
}

}  // namespace

void CloseToolStrip(Program& p) {
    if (p.ui[ctl::PictureViewer].Visible()) return;
    p.pointer.MoveTo(kPointerOffTheStrip);
    common::CloseInformationWindows(p);
    p.common.mouseParked = true;
    mouse::ClearChartArea(p);

    p.ui[ctl::PointerParkArea].Show().Raise();
    FocusParkArea(p);
    chart::RedrawInFull(p);

    common::HideCornerHotSpots(p);
    common::PutToolStripAside(p);
}

void ConnectPictureButtons(Program& p) {
    for (Control* picture : p.ui.Elements(ctl::PanelPictures)) picture->OnHover([&p] { LeaveChart(p); });
    ConnectHoverAreas(p);
    p.ui[ctl::ToolStripCloseButton].OnGotFocus([&p] { ApproachToolStripClose(p); });
    OnRelease(p, ctl::ToolStripCloseButton, [&p] { CloseToolStrip(p); });
    ConnectZoomPicture(p, ctl::ZoomInPicture, chart::ZoomIn, "in", {"Zoom inn", "Zoom in"},
                       {"Vis et mindre område", "Show a smaller area"});
    ConnectZoomPicture(p, ctl::ZoomOutPicture, chart::ZoomOut, "out", {"Zoom ut", "Zoom out"},
                       {"Vis et større område", "Show a larger area"});
    ConnectNorthIndicator(p);
    ConnectTideHoldArea(p);
    ConnectTutorialPage(p);
    p.ui[ctl::CloseBearingsPicture].OnLostFocus([&p] { p.ui[ctl::CloseBearingsPicture].SetBack(colours::kYellow); });
    OnRelease(p, ctl::CloseBearingsPicture, [&p] { instruments::CloseBearings(p); });
}

}  // namespace zarvo::helm
