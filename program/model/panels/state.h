// The shared state of the tide, current, port and picture windows.
#pragma once

#include <QString>
#include <vector>

#include "platform/core/types.h"

namespace zarvo::panels {

// As portRangeMiles: every port of the chart.
inline constexpr int kAllPorts = 1000000;

struct State {
    // Tides and currents.
    int timeOffsetSeconds = 0;         // local time less UTC
    bool timeOffsetKnown = false;      // it was read or entered
    QString predictionDate;            // "dd mm yy"
    QString predictionTime;            // "hhmmss"
    bool predictionPanelWide = false;  // it shows its clock and buttons, not only its title
    int currentStationsInView = 0;
    int tideStationsInView = 0;
    Micro stationLon = 0;  // where the tide or current window was opened
    Micro stationLat = 0;

    bool infoOpenedByHold = false;  // the information window was opened by a long press

    int portRangeMiles = 0;
    int portCount = 0;

    // Pictures.
    bool viewerActive = false;
    float viewerZoom = 1;               // viewer pixels per picture pixel
    int viewerLeft = 0;                 // the viewer's remembered left edge; 0 for the default
    std::vector<QString> pictureFiles;  // of the picture list that was filled last
    int pictureIndex = 0;               // the entry last previewed
    QString browserFolder;
    bool browsesUserPictures = false;  // the list shows the user's folder, else the organisation's
    QString browserPicture;            // the organisation's picture last chosen
};

}  // namespace zarvo::panels
