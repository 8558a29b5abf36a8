// What closing a panel means for the chart.
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/program.h"

namespace zarvo::chart {

void ClosePanel(Program& p, void (*close)(Program&), bool (*mayClose)(Program&)) {
    if (common::IsPopupShown(p)) return;
    p.ui[ctl::ChartPicture].SetFocus();
    if (mayClose != nullptr && !mayClose(p)) return;
    close(p);
    DrawTheChart(p);
    common::PlaySound(p, SoundName::Shutter);
}

}  // namespace zarvo::chart
