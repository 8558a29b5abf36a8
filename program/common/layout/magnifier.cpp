// The magnifier's two pictures. Whatever covers the chart pauses it.
#include "program/common/layout/layout.h"
#include "program/model/chart/state.h"
#include "program/program.h"

namespace zarvo::common {
namespace {

namespace form = ctl::FormMagnify;

void SetPaused(Program& p, bool paused) {
    p.chart.gbMagnifierPaused = paused;
    ShowMagnifierPicture(p);
}

}  // namespace

void ShowMagnifierPicture(Program& p) {
    p.ui[form::LivePicture].Show(!p.chart.gbMagnifierPaused);
    p.ui[form::IdlePicture].Show(p.chart.gbMagnifierPaused);
}

void PauseMagnifier(Program& p) {
    if (p.chart.gbMagnifierShown) SetPaused(p, true);
}

void ResumeMagnifier(Program& p) {
    if (p.chart.gbMagnifierShown) SetPaused(p, false);
}

}  // namespace zarvo::common
