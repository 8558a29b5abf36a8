// The handlers of the panels, each file's registered by one function, and what they share.
#pragma once

#include <QPoint>

#include "platform/ui/control_id.h"

namespace zarvo {
class Program;
}

namespace zarvo::panels {

void ConnectStationWindows(Program& p);
void ConnectPredictionPanel(Program& p);
void ConnectOffsetWindow(Program& p);
void ConnectPortList(Program& p);
void ConnectPortEnquiry(Program& p);
void ConnectObjectInformation(Program& p);
void ConnectPhotoWindow(Program& p);
void ConnectPictureViewer(Program& p);
void ConnectViewerWidth(Program& p);
void ConnectPictureList(Program& p);
void ConnectPicturePreview(Program& p);
void ConnectMarkPictures(Program& p);

// Shows a window at a pixel of the chart.
void ShowAtChartPoint(Program& p, ControlId window, QPoint pixel);
// The window has been closed, so a pointer on the chart needn't close it.
void ForgetHoldOnUnload(Program& p, ControlId window);

void DrawCurrentArrows(Program& p);
// Places and shows the picture viewer beside the chart, unless it is shown already.
void LayoutPictureViewer(Program& p);

}  // namespace zarvo::panels
