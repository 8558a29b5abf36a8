// The position under the pointer, in the panels that show it.
#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/model/instruments/state.h"
#include "program/model/navigation/state.h"
#include "program/program.h"

namespace zarvo::chart {
namespace {

void PlaceDepthWarning(Program& p) {
    if (!p.navigation.depthWarningOn) {
        p.ui.Hide({ctl::DepthWarningPanel, ctl::SmallDepthPanel});
    } else if (p.navigation.TooShallow()) {
        common::ShowDepthWarning(p);
    }
}

}  // namespace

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
    if (p.ui[ctl::ManagerPanel].Visible() || p.ui[ctl::FileListPanel].Visible() || p.ui[ctl::DataBoxEditor].Visible() ||
        (p.ui[ctl::SettingsPanel].Visible() && p.common.fullChart) || !p.common.showMousePanel) {
        return;
    }
    if (p.ui[ctl::TrackReplayPanel].Visible()) {
        p.ui.Hide({ctl::CursorPositionPanel, ctl::InfoPanel});
        return;
    }
    p.ui[ctl::CursorPositionPanel].Show().Raise();
    PlaceDepthWarning(p);
    // On a tall screen no box is covered, and the index names no control.
    const int covered = p.instruments.coveredDataBox;
    p.ui.Hide({ctl::DataBoxBars[covered], ctl::DataBoxValues[covered], ctl::DataBoxUnits[covered]});
}

}  // namespace zarvo::chart
