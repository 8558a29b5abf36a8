// Asking for a redraw. What is drawn is the business of `scene`.
#include "program/chart/chart.h"
#include "program/program.h"

namespace zarvo::chart {
namespace {

struct Deferral {
    bool on = false;
    bool fullRedrawDue = false;
};

}  // namespace

QScopedValueRollback<bool> DeferDrawing(Program& p) { return QScopedValueRollback(p.Local<Deferral>().on, true); }

void RedrawInFull(Program& p) {
    p.chart.InvalidatePicture();
    DrawTheChart(p);
}

void DrawTheChart(Program& p) {
    auto& deferral = p.Local<Deferral>();
    if (deferral.on) {
        deferral.fullRedrawDue |= p.chart.fullRedrawDue;
        return;
    }
    p.chart.fullRedrawDue |= std::exchange(deferral.fullRedrawDue, false);
    p.upstairs.DrawTheChart(p);
}

void HideIfVisibleAndRedraw(Program& p, ControlId control) {
    if (!p.ui[control].Visible()) return;
    p.ui[control].Hide();
    DrawTheChart(p);
}

}  // namespace zarvo::chart
