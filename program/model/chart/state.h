// The shared state of the chart view: where it stands, what it shows, and which chart is loaded.
// Points and sizes are pixels of the chart picture, ranges nautical miles.
#pragma once

#include <QString>

#include "platform/core/clock.h"
#include "platform/core/types.h"
#include "program/model/chart/engine_types.h"
#include "program/model/chart/hit_table.h"

namespace zarvo::chart {

// layerSet and scaleButton hold indexes of the icon-menu buttons.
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
    bool fullRedrawDue = false;  // the next redraw goes through the engine
    bool pictureSaved = false;
    Stamp pictureSavedAt{};
    double pictureReferenceLon = 0;  // pixel (0, 20) when the saved copy was made, degrees
    double pictureReferenceLat = 0;
    int trackPointsDrawn = 0;  // track points in the saved copy
    HitTable hitBoxes;

    // The saved picture is out of date: the next redraw makes a new one.
    void InvalidatePicture() { fullRedrawDue = true; }

    // The view.
    double chartRange = 0;
    bool courseUp = false;
    double chartRotation = 0;  // degrees, as SetChartRotation has told the engine
    bool viewAheadOn = false;
    double pixelsPerMile = 0;
    bool rubberBandWiped = false;  // redrawn: the old rubber band is gone
    Micro viewWestLon = 0;
    Micro viewEastLon = 0;
    Micro viewNorthLat = 0;
    Micro viewSouthLat = 0;
    Micro viewCentreLon = 0;  // the circle round the view, in course-up
    Micro viewCentreLat = 0;
    int viewRadiusMiles = 0;
    bool viewBeyondProjection = false;  // a corner has no position: everything counts as in view
    int boatScreenX = 0;
    int boatScreenY = 0;
    bool edgePanned = false;

    // What lies between these corners counts as in view.
    void BoundViewBy(Position northWest, Position southEast) {
        viewWestLon = northWest.lon;
        viewNorthLat = northWest.lat;
        viewEastLon = southEast.lon;
        viewSouthLat = southEast.lat;
    }

    // Zooming.
    double zoomCentreLon = 0;  // degrees
    double zoomCentreLat = 0;
    bool zoomAboutPoint = false;  // the next zoom centres on the icon menu's point:
    double zoomPointLon = 0;
    double zoomPointLat = 0;
    int scaleButton = 0;

    // Options of the own ship and the indicators.
    bool showHeadingLine = false;
    bool showCourseLine = false;
    bool showBeamLine = false;
    Colour boatColour{};
    int vectorMinutes = 2;
    bool showRangeRings = false;
    int ringCount = 1;
    int ringSpacingChoice = 0;  // list entry 0 to 8
    int ringRadius = 0;
    bool showNorthArrow = true;
    bool showRangeIndicator = false;

    // What the engine draws.
    int layerSet = kFirstLayerSet;
    SymbolSet symbolSet = SymbolSet::International;
    int safetyDepth = kMinSafetyDepth;
    DepthUnit depthUnit = DepthUnit::Metres;
    bool tidesOn = false;            // tide and current stations
    bool boundariesByScale = false;  // the chart's boundaries, until the scale of the world is left

    // The magnifier. Its two check boxes and its window follow: see the operations in chart.h.
    Magnifier magnifier = Magnifier::Off;
    bool magnifierOnlyInZoom = true;  // it stays away until a held press zooms the chart

    bool IsMagnifierOpen() const { return magnifier == Magnifier::Paused || magnifier == Magnifier::Live; }
    // Whatever covers the chart pauses it; the pointer on the chart resumes it.
    void PauseMagnifier() {
        if (IsMagnifierOpen()) magnifier = Magnifier::Paused;
    }
    void ResumeMagnifier() {
        if (IsMagnifierOpen()) magnifier = Magnifier::Live;
    }

    // The chart in use.
    bool onDemoChart = false;
    bool cardLoaded = false;
    bool copyLoaded = false;
    bool newCardLoaded = false;  // another card than at the last start
    QString copyName;            // saved with the last position
    bool hasPilotBookPages = false;
};

}  // namespace zarvo::chart
