// The shared state of the tide, current, port and picture windows.
#pragma once

#include <QString>
#include <vector>

#include "platform/core/types.h"

namespace zarvo::panels {

// As gnPortRangeNM: every port of the chart.
inline constexpr int kAllPorts = 1000000;

struct State {
    // Tides and currents.
    int gnTimeOffsetSeconds = 0;     // local time less UTC
    bool gbTimeOffsetKnown = false;  // it was read or entered
    QString gsPredictionDate;        // "dd mm yy"
    QString gsPredictionTime;        // "hhmmss"
    bool gbTidePanelWide = false;    // it shows its clock and buttons, not only its title
    int gnCurrentStationsInView = 0;
    int gnTideStationsInView = 0;
    Micro gnStationLon = 0;  // where the tide or current window was opened
    Micro gnStationLat = 0;

    // Which windows are shown.
    bool gbTimeOffsetOpen = false;
    bool gbTideWindowOpen = false;
    bool gbCurrentWindowOpen = false;
    bool gbObjectInfoOpen = false;
    bool gbPortListOpen = false;
    bool gbPortEnquiryOpen = false;
    bool gbPilotBooksOpen = false;
    bool gbPanoPhotoOpen = false;
    bool gbInfoByHold = false;  // the information window was opened by a long press

    int gnPortRangeNM = 0;
    int gnPortCount = 0;

    // Pictures.
    bool gbViewerActive = false;
    float gnViewerZoom = 1;               // viewer pixels per picture pixel
    int gnViewerLeft = 0;                 // the viewer's remembered left edge; 0 for the default
    std::vector<QString> gaPictureFiles;  // of the picture list that was filled last
    int gnPictureIndex = 0;               // the entry last previewed
    QString gsBrowserFolder;
    bool gbBrowsePictures = false;  // the list shows the user's folder, else the organisation's
    QString gsBrowserPicture;       // the organisation's picture last chosen
};

}  // namespace zarvo::panels
