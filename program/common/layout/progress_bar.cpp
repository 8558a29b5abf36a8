// The progress bar on the chart.
#include "platform/core/text.h"
#include "program/common/layout/layout.h"
#include "program/program.h"

namespace zarvo::common {

void StartProgressBar(Program& p, int steps) {
    p.common.progressStepWidth = double(p.ui[ctl::ChartPicture].Width() - kProgressBarMargins) / std::max(steps, 1);
    p.ui[ctl::ProgressFrame].Show().Raise();
    p.ui[ctl::ProgressBar].SetWidth(text::RoundToInt(p.common.progressStepWidth)).Show().Raise();
}

void StepProgressBar(Program& p) {
    Control& bar = p.ui[ctl::ProgressBar];
    const double step = std::max(p.common.progressStepWidth, 1.0);
    const int stepsDone = text::RoundToInt(bar.Width() / step) + 1;
    const int room = p.ui[ctl::ProgressFrame].Right() - bar.Left();
    bar.SetWidth(std::min(text::RoundToInt(stepsDone * step), room));
}

void HideProgressBar(Program& p) { p.ui.Hide({ctl::ProgressBar, ctl::ProgressFrame}); }

}  // namespace zarvo::common
