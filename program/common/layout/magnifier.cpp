// The magnifier's two pictures. Whatever covers the chart pauses it.

#include "program/chart/state.h"
#include "program/common/common.h"
#include "program/program.h"

namespace zarvo::common {
namespace {

namespace form = ctl::FormMagnify;

void ShowLivePicture(Program& p, bool live) {
    p.ui[form::LivePicture].Show(live);
    p.ui[form::IdlePicture].Show(!live);
}

void SetPaused(Program& p, bool paused) {
    p.chart.gbMagnifierPaused = paused;
    ShowLivePicture(p, !paused);
}

}  // namespace

void PauseMagnifier(Program& p) {
    if (p.chart.gbMagnifierShown) SetPaused(p, true);
}

void ResumeMagnifier(Program& p) {
    if (p.chart.gbMagnifierShown) SetPaused(p, false);
}

}  // namespace zarvo::common
