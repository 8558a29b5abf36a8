// The shared state of the chart view: where it stands, what it shows, and which chart is loaded.
// Points and sizes are pixels of the chart picture, ranges nautical miles.
#pragma once

#include <QString>
#include <array>

#include "platform/core/clock.h"
#include "platform/core/types.h"
#include "program/model/ais/records.h"
#include "program/model/chart/engine_types.h"
#include "program/model/chart/hit_table.h"

namespace zarvo::chart {

// The pictures that keep a view of their own, and the icon menu's press point.
inline constexpr int kChartView = 0;
inline constexpr int kPictureViewerView = 2;
inline constexpr int kIconMenuView = 4;
template <typename T>
using PerView = std::array<T, kIconMenuView + 1>;

// gnLayerSet and gnScaleButton hold indexes of the icon-menu buttons.
inline constexpr int kFirstLayerSet = 20;
inline constexpr int kLastLayerSet = 24;
inline constexpr int kNoScaleButton = 100;

inline constexpr int kMinSafetyDepth = 2, kMaxSafetyDepth = 99;

enum class Magnifier {
    Off,
    Aside,   // its window has made way for another, and comes back with the pointer on the chart
    Paused,  // its window shows an idle picture: the pointer is elsewhere
    Live,
};

struct State {
    // Redraw.
    bool DontClean = false;      // the view is held: navigation neither redraws nor recentres
    bool gbRedrawChart = false;  // the next redraw goes through the engine
    bool gbChartBitmapSaved = false;
    Stamp gnLastChartSaveTime{};
    double gnViewRefLon = 0;  // pixel (0, 20) when the saved copy was made, degrees
    double gnViewRefLat = 0;
    int gnTrackPointsDrawn = 0;  // track points in the saved copy
    std::array<int, ais::kFollowSlots> gnFollowedPointsDrawn{};
    HitTable gaHitBoxes;

    // The saved picture is out of date: the next redraw makes a new one.
    void InvalidatePicture() { gbRedrawChart = true; }
    // Keeps the chart still under the user's work. Not counted: one release frees it.
    void HoldView() { DontClean = true; }
    void ReleaseView() { DontClean = false; }

    // The view.
    double gnChartRange = 0;
    bool gbCourseUp = false;
    double gnChartRotation = 0;  // degrees; SetChartRotation keeps it equal to gaViewRotation[0]
    PerView<float> gaViewRotation{};
    bool gbMaxViewAhead = false;
    PerView<int> gaViewWidth{};
    PerView<int> gaViewHeight{};
    PerView<int> gaViewCentreX{};
    PerView<int> gaViewCentreY{};
    PerView<int> gaBoatTargetX{};  // where centring puts the own ship
    PerView<int> gaBoatTargetY{};
    PerView<double> gaPixelsPerMile{};
    PerView<bool> gaScaleRefreshed{};  // redrawn: the old rubber band is gone
    Micro gnViewWestLon = 0;
    Micro gnViewEastLon = 0;
    Micro gnViewNorthLat = 0;
    Micro gnViewSouthLat = 0;
    Micro gnViewCentreLon = 0;  // the circle round the view, in course-up
    Micro gnViewCentreLat = 0;
    int gnViewRadiusNM = 0;
    bool gbViewBeyondProjection = false;  // a corner has no position: everything counts as in view
    int gnBoatScreenX = 0;
    int gnBoatScreenY = 0;
    bool gbEdgePanned = false;

    // What lies between these corners counts as in view.
    void BoundViewBy(Position northWest, Position southEast) {
        gnViewWestLon = northWest.lon;
        gnViewNorthLat = northWest.lat;
        gnViewEastLon = southEast.lon;
        gnViewSouthLat = southEast.lat;
    }

    // Zooming.
    double gnZoomCentreLon = 0;  // degrees
    double gnZoomCentreLat = 0;
    bool gbZoomAboutPoint = false;  // the next zoom centres on the icon menu's point:
    double gnBoatLonDeg = 0;
    double gnBoatLatDeg = 0;
    int gnScaleButton = 0;

    // Options of the own ship and the indicators.
    bool gbShowHeadingLine = false;
    bool gbShowBoatCourse = false;
    bool gbShowCross = false;
    Colour gnBoatColour{};
    int gnVectorMinutes = 2;
    bool gbRangeRings = false;
    int gnRingCount = 1;
    int gnRingSpacing = 0;  // list entry 0 to 8
    int gnRingRadius = 0;
    bool gbShowNorthArrow = true;
    bool gbShowRangeIndicator = false;

    // What the engine draws.
    int gnLayerSet = kFirstLayerSet;
    bool gbLayerFormOpen = false;
    SymbolSet gnSymbolSet = SymbolSet::International;
    int gnSafetyDepth = kMinSafetyDepth;
    DepthUnit gnDepthUnit = DepthUnit::Metres;
    bool gbTidesOn = false;  // tide and current stations

    // The magnifier. Its two check boxes and its window follow: see the operations in chart.h.
    Magnifier magnifier = Magnifier::Off;
    bool magnifierOnlyInZoom = true;  // it waits beside the screen until a held press zooms the chart

    bool IsMagnifierOpen() const { return magnifier == Magnifier::Paused || magnifier == Magnifier::Live; }
    // Whatever covers the chart pauses it; the pointer on the chart resumes it.
    void PauseMagnifier() {
        if (IsMagnifierOpen()) magnifier = Magnifier::Paused;
    }
    void ResumeMagnifier() {
        if (IsMagnifierOpen()) magnifier = Magnifier::Live;
    }

    // The chart in use.
    bool gbDemoChart = false;
    bool gbCardLoaded = false;
    bool gbCopyLoaded = false;
    bool gbNewCardLoaded = false;  // another card than at the last start
    QString gsCopyName;            // saved with the last position
    QString gsCardFirstChartPath;  // watched for the card's removal
    bool gbPilotBookPages = false;
};

}  // namespace zarvo::chart
