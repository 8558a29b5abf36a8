// The position under the pointer, in the panels that show it.
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/program.h"

namespace zarvo::chart {

void ShowMouseLatLon(Program& p, QPoint pixel) {
    const PositionTexts texts = LatLonText(PixelToPosition(p, pixel));
    const auto write = [&](ControlId latitude, ControlId longitude) {
        p.ui[latitude].SetCaption(texts.lat);
        p.ui[longitude].SetCaption(texts.lon);
    };
    write(ctl::CursorLatitude, ctl::CursorLongitude);
    write(ctl::SmallCursorLatitude, ctl::SmallCursorLongitude);
    if (p.ui[ctl::ModePanel].Visible()) write(ctl::ModeLatitude, ctl::ModeLongitude);
}

void ShowMousePanel(Program& p) {
    p.chart.ResumeMagnifier();
    if (!p.common.showMousePanel) return;
    if (p.ui[ctl::TrackReplayPanel].Visible()) p.ui[ctl::InfoPanel].Hide();
    common::ShowCursorPanel(p, true);
}

}  // namespace zarvo::chart
