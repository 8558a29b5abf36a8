// The prediction: the traffic moves up to ten minutes ahead over the saved chart picture. The watch goes on
// meanwhile, with the real positions.
#include <QScopedValueRollback>

#include "program/ais/drawing/drawing.h"
#include "program/ais/panels/panels.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/escape_watch.h"
#include "program/model/ais/texts.h"
#include "program/program.h"
#include "program/routes/routes.h"

namespace zarvo::ais {
namespace {

constexpr ControlId kButtons[] = {ctl::AisPredict2Button, ctl::AisPredict4Button, ctl::AisPredict6Button,
                                  ctl::AisPredict8Button, ctl::AisPredict10Button};
constexpr int kSecondsPerButton = 120;
constexpr int kSecondsPerPicture = 10;
constexpr double kPictureSeconds = 0.2;
constexpr QPoint kPointerAtStart{180, 140};

void EnableButtons(Program& p, bool enabled) {
    for (const ControlId button : kButtons) p.ui[button].Enable(enabled);
}

void Freeze(Program& p, bool frozen) {
    p.ais.predictionFrozen = frozen;
    if (frozen)
        p.ui[ctl::AisFreezeArea].SetBack(colours::kLightGrey);
    else
        p.ui[ctl::AisFreezeArea].ResetBack();
}

void ClearTheView(Program& p) {
    chart::CloseToolPanels(p, false);
    p.ui[ctl::AisToolsPanel].Hide();
    common::PutPortListAside(p);
    common::PutMouseHelpAside(p);
    chart::RedrawInFull(p);

    Freeze(p, false);
    p.ui[ctl::AisPredictionTime].SetCaption(QString());
    p.ui[ctl::AisPredictionPanel].Show().Raise();
    p.pointer.MoveTo(kPointerAtStart);
    p.ui[ctl::ChartPicture].SetFocus();
}

void Animate(Program& p, int span, const std::function<bool()>& left) {
    State& ais = p.ais;
    const QScopedValueRollback predicting(ais.predicting, true);
    ais.predictionStart = p.clock.Now();
    ais.predictionBoatLon = p.navigation.boatLon;
    ais.predictionBoatLat = p.navigation.boatLat;
    for (int offset = 1; offset <= span && !left() && !common::HasEnded(p); offset += kSecondsPerPicture) {
        chart::TheEngine(p).PaintSavedPicture(chart::ChartCanvas(p), chart::ChartSize(p));
        p.ui[ctl::AisPredictionTime].SetCaption(
            TimeSpanText(float(offset + kSecondsPerPicture - 1) / common::kSecondsPerMinute, false));
        DrawPrediction(p, ais.predictionStart + std::chrono::seconds(offset));
        p.waiter.Until(left, kPictureSeconds);
        p.waiter.Until([&] { return !ais.predictionFrozen || left(); });
        common::NoteActivity(p);
    }
}

void RunAisPrediction(Program& p, int span) {
    if (p.ui[ctl::AisPredictionPanel].Visible()) return;
    EnableButtons(p, false);
    ClearTheView(p);
    const Timer::Pause pause(p.displayTimer);
    const common::EscapeWatch escape(p);
    // By Esc, or by a command whose panel has taken the place of this one: the picture must not stand still for it.
    const auto left = [&] { return escape.Pressed() || !p.ui[ctl::AisPredictionPanel].Visible(); };
    Animate(p, span, left);
    if (common::HasEnded(p)) return;

    if (!left()) {
        routes::DrawActiveRoute(p);
        p.waiter.Until(left, common::kGlanceSeconds);
    }
    Freeze(p, false);
    p.ui[ctl::AisPredictionPanel].Hide();
    chart::RedrawInFull(p);
    EnableButtons(p, true);
}

}  // namespace

void ConnectPrediction(Program& p) {
    int span = 0;
    for (const ControlId button : kButtons) {
        span += kSecondsPerButton;
        p.ui[button].OnClick([&p, span] { RunAisPrediction(p, span); });
    }
    p.ui[ctl::AisFreezeLabel]
        .OnMouseDown([&p](const PointerState&) { Freeze(p, true); })
        .OnPressEnd([&p](const PointerState&) { Freeze(p, false); });
}

}  // namespace zarvo::ais
