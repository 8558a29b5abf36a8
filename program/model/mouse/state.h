// The shared state of the pointer on the chart: the mode, the press, and what the pointer is over.
// Points are pixels of the chart picture.
#pragma once

#include "platform/core/clock.h"
#include "platform/core/types.h"
#include "program/model/chart/state.h"
#include "program/model/common/arithmetic.h"

namespace zarvo::mouse {

// What the moves and the release of a press mean.
enum class MouseMode {
    PlaceBoat = 1,
    Normal = 2,
    Marks = 3,
    RoutePoint = 4,
    Bearing = 5,
    AisTarget = 8,
};

// A hand slips by so many pixels on each axis, and still clicks.
inline constexpr int kSlip = 5;

struct State {
    MouseMode gnMouseMode = MouseMode::Normal;
    MouseMode gnMouseModeOnRelease = MouseMode::Normal;
    bool gbTouchRightButton = false;  // the "RIGHT" button is in

    // Where the button went down. What a gesture means is measured from here.
    QPoint gestureStart;
    bool HasMoved(QPoint at, int pixels = kSlip) const { return !common::IsWithin(at, gestureStart, pixels); }

    // What was pressed, by view: the pixel and the place of the object there, or else of the press.
    chart::PerView<int> gaPressX{};
    chart::PerView<int> gaPressY{};
    chart::PerView<Micro> gaPressLon{};
    chart::PerView<Micro> gaPressLat{};
    chart::PerView<bool> gaPointerMoved{};   // the press has become a drag
    chart::PerView<bool> gaPointerActive{};  // there is no old rubber band to erase
    bool gbMarkPressed = false;
    bool gbMarkDragged = false;
    bool gbOfferSimRoute = true;  // once, after the boat has been placed

    // The next move draws its rubber band without erasing an old one.
    void ForgetRubberBand() { gaPointerActive[chart::kChartView] = true; }
    // A press keeps its pixel, and the place that was under it then.
    void NotePress(int view, QPoint pixel, Position place) {
        gaPressX[view] = pixel.x();
        gaPressY[view] = pixel.y();
        gaPressLon[view] = place.lon;
        gaPressLat[view] = place.lat;
    }

    // Holds.
    Stamp gnHoldStartTime{};
    bool gbHoldZoomActive = false;
    bool gbMarkTypeHoldPending = false;
    bool gbFrameSetHoldPending = false;

    // What the pointer is over.
    bool gbOverBoat = false;
    bool gbOverMark = false;
    bool gbOverRoutePoint = false;
    int gnOverRoutePoint = 0;
    bool gbOverAisTarget = false;
    int gnHoverMmsi = -1;
    bool gbOverAisTrackEnd = false;
    bool gbOverBearingPoint = false;
    bool gbOverBearingLeg = false;
    bool gbOverBoatInMob = false;  // the marker at the alarm
    bool gbOverHomeInMob = false;  // the marker at the man-overboard position
    bool gbCrossHit = false;       // the crossing of two search-and-rescue bearings

    void SetMouseMode(MouseMode mode) { gnMouseMode = mode; }
    // The point of the last press on the chart.
    QPoint PressPoint() const { return {gaPressX[chart::kChartView], gaPressY[chart::kChartView]}; }
    void SetPressPoint(QPoint point) {
        gaPressX[chart::kChartView] = point.x();
        gaPressY[chart::kChartView] = point.y();
    }

    // Esc: no press is under way, and the next one is an ordinary one.
    void Abandon() {
        SetMouseMode(MouseMode::Normal);
        gbMarkPressed = gbMarkDragged = false;
    }
};

}  // namespace zarvo::mouse
