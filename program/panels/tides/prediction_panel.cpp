// The main window's prediction panel. While one of its buttons is held, the chart shows the currents
// (left button) or the tides (right button) at the panel's time.
#include "program/chart/chart.h"
#include "program/chart/controls/tide_panel.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/escape_watch.h"
#include "program/common/shorthands.h"
#include "program/model/chart/claims.h"
#include "program/panels/internal.h"
#include "program/panels/panels.h"
#include "program/panels/tides/predictions.h"
#include "program/program.h"

namespace zarvo::panels {
namespace {

constexpr int kFoldedWidth = 64, kOpenedWidth = 326;

struct PanelClock {
    PredictionClock clock;
    std::optional<Stamp> steppedAt;  // or last used since
};

struct HeldButton {
    std::shared_ptr<void> claim;  // on the chart's view
};

// Goes with the time until it is stepped, and again once nobody has used it for as long as somebody may take over a
// plan.
PredictionClock& TheClock(Program& p) {
    constexpr std::chrono::hours kLongestPlanning{6};
    auto& panel = p.Local<PanelClock>();
    if (panel.steppedAt && p.clock.Now() - *panel.steppedAt < kLongestPlanning)
        panel.steppedAt = p.clock.Now();
    else
        SetPredictionToNow(p);
    return panel.clock;
}

// They stay above each picture for as long as the button is held. Whoever had to enter the offset has let go.
void DrawPredictions(Program& p, const PointerState& pointer) {
    if (!chart::ShowsStations(p)) return;
    const common::EscapeWatch escape(p);
    const bool hasLetGo = AskForMissingOffset(p);
    if (escape.Pressed()) return;
    const MouseButton button = p.mouse.touchCountsAsRight ? MouseButton::Right : pointer.button;
    auto claim = p.Local<chart::Claims>().Make([&p, button] {
        if (button == MouseButton::Left) DrawCurrentArrows(p);
        if (button == MouseButton::Right) DrawTideHeights(p, false);
    });
    chart::DrawTheChart(p);
    if (!hasLetGo) p.Local<HeldButton>().claim = std::move(claim);
}

void LetGo(Program& p) { p.Local<HeldButton>().claim.reset(); }

void Step(Program& p, int days, int hours) {
    PredictionClock& clock = TheClock(p);
    p.Local<PanelClock>().steppedAt = p.clock.Now();
    if (days != 0) clock.StepDay(days);
    if (hours != 0) clock.StepHour(hours);
    p.ui[ctl::PredictionTimeFrame].SetBack(colours::kYellow);
    ShowClock(p, clock, ctl::PredictionLabels);
}

void OfferToHideStations(Program& p) {
    if (common::Ask(p, tr("Do you want to stop displaying Tide and Current?"))) {
        p.upstairs.ToggleSwitch(p, common::Switch::TidesAndCurrents);
    }
}

void ConnectButton(Program& p, ControlId id, Control::MouseHandler press) {
    common::FocusOnHover(p.ui[id]);
    p.ui[id].OnMouseDown(std::move(press)).OnPressEnd(common::AnyMouse([&p] { LetGo(p); }));
}

void ConnectTimeButton(Program& p, ControlId id, int days, int hours) {
    ConnectButton(p, id, [&p, days, hours](const PointerState& pointer) {
        if (days == 0 && hours == 0)
            SetPredictionToNow(p);
        else
            Step(p, days, hours);
        DrawPredictions(p, pointer);
    });
}

void OpenPanel(Program& p) {
    if (p.panels.predictionPanelWide) return;
    TheClock(p);
    common::SetPointerShape(p, common::kHandBlack);
    SetPredictionPanelWide(p, true);
}

void HoverLabel(Program& p, ControlId label) {
    if (label == ctl::TidePredictionTitle) OpenPanel(p);
    p.ui[ctl::ChartPicture].SetFocus();
    common::HideMousePanel(p);
}

void PressHoldArea(Program& p, const PointerState& pointer) {
    ShowClock(p, TheClock(p), ctl::PredictionLabels);  // a station's window may have chosen another time since
    DrawPredictions(p, pointer);
    p.ui[ctl::TideHoldArea].SetBack(colours::kOrange);
}

void ReleaseHoldArea(Program& p) {
    LetGo(p);
    chart::DrawTheChart(p);
    p.ui[ctl::TideHoldArea].SetBack(colours::kYellow);
}

}  // namespace

void SetPredictionToNow(Program& p) {
    auto& panel = p.Local<PanelClock>();
    panel.clock.SetToNow(p.clock.LocalTime());
    panel.steppedAt.reset();
    p.ui[ctl::PredictionTimeFrame].SetBack(colours::kLightGrey);
    ShowClock(p, panel.clock, ctl::PredictionLabels);
}

void SetPredictionPanelWide(Program& p, bool wide) {
    p.panels.predictionPanelWide = wide;
    p.ui[ctl::TidePredictionPanel].SetWidth(wide ? kOpenedWidth : kFoldedWidth);
}

bool FoldPredictionPanel(Program& p) {
    if (!p.panels.predictionPanelWide) return false;
    SetPredictionPanelWide(p, false);
    return true;
}

void ConnectPredictionPanel(Program& p) {
    ConnectTimeButton(p, ctl::PredictionDayBack, -1, 0);
    ConnectTimeButton(p, ctl::PredictionDayForward, 1, 0);
    ConnectTimeButton(p, ctl::PredictionNow, 0, 0);
    ConnectTimeButton(p, ctl::PredictionHourBack, 0, -1);
    ConnectTimeButton(p, ctl::PredictionHourForward, 0, 1);
    ConnectButton(p, ctl::HideTidePrediction, [&p](const PointerState&) { OfferToHideStations(p); });
    for (Control* label : p.ui.Elements(ctl::PredictionLabels)) {
        label->OnHover([&p, id = label->Id()] { HoverLabel(p, id); });
    }
    p.ui[ctl::TideHoldArea].OnGotFocus([&p] { p.ui[ctl::TideHoldArea].SetBack(colours::kYellow); }).OnLostFocus([&p] {
        p.ui[ctl::TideHoldArea].SetBack(colours::kLightGrey);
    });
    p.ui[ctl::TideHoldLabel]
        .OnMouseDown([&p](const PointerState& pointer) { PressHoldArea(p, pointer); })
        .OnPressEnd(common::AnyMouse([&p] { ReleaseHoldArea(p); }))
        .OnHover([&p] {
            if (!p.ui[ctl::FormLocalTimeOffset::Window].Visible()) p.ui[ctl::TideHoldArea].SetFocus();
        });
}

}  // namespace zarvo::panels
