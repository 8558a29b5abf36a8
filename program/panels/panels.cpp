#include "program/panels/panels.h"

#include "program/common/layout/layout.h"
#include "program/panels/internal.h"
#include "program/program.h"

namespace zarvo::panels {

void ShowAtChartPoint(Program& p, ControlId window, QPoint pixel) {
    common::PlaceFloatingWindow(p, window, pixel);
    p.ui[window].Show();
}

void ForgetHoldOnUnload(Program& p, ControlId window) {
    p.ui[window].OnUnload([&p] { p.panels.infoOpenedByHold = false; });
}

void Connect(Program& p) {
    ConnectStationWindows(p);
    ConnectPredictionPanel(p);
    ConnectOffsetWindow(p);
    ConnectPortList(p);
    ConnectPortEnquiry(p);
    ConnectObjectInformation(p);
    ConnectPhotoWindow(p);
    ConnectPictureViewer(p);
    ConnectViewerWidth(p);
    ConnectPictureList(p);
    ConnectPicturePreview(p);
    ConnectMarkPictures(p);
}

}  // namespace zarvo::panels
