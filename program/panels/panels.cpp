#include "program/panels/panels.h"

#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/panels/internal.h"
#include "program/program.h"

namespace zarvo::panels {

void NoteMovesOver(Program& p, ControlId control) {
    p.ui[control].OnHover([&p] { common::NoteActivity(p); });
}

void ClearOnUnload(Program& p, ControlId window, bool& open) {
    p.ui[window].OnUnload([&open] { open = false; });
}

void ShowAtChartPoint(Program& p, ControlId window, QPoint pixel, bool& open) {
    common::PlaceFloatingWindow(p, window, pixel);
    p.ui[window].Show();
    open = true;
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
