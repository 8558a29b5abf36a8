// The shared state of the pointer on the chart: the press, and what the pointer is over.
// Points are pixels of the chart picture.
#pragma once

#include "platform/core/clock.h"
#include "platform/core/types.h"
#include "program/model/chart/hit_table.h"
#include "program/model/common/arithmetic.h"

namespace zarvo::mouse {

// A hand slips by so many pixels on each axis, and still clicks.
inline constexpr int kSlip = 5;

// The numbers are those of the table of hit boxes.
struct ChartObject {
    chart::HitType kind;
    int number;
    bool operator==(const ChartObject&) const = default;
};

struct State {
    bool touchCountsAsRight = false;  // the "RIGHT" button is in

    // Where the button went down. What a gesture means is measured from here.
    QPoint gestureStart;
    bool HasMoved(QPoint at, int pixels = kSlip) const { return !common::IsWithin(at, gestureStart, pixels); }

    // What was pressed on the chart: the pixel and the place of the object there, or else of the press.
    QPoint pressPoint;
    Position pressPlace;
    Position iconMenuPlace;            // on which it was opened
    bool rubberBandForgotten = false;  // there is no old rubber band to erase
    bool offerSimulatorRoute = true;   // once, after the boat has been placed

    // The next move draws its rubber band without erasing an old one.
    void ForgetRubberBand() { rubberBandForgotten = true; }

    // Holds.
    Stamp holdStartedAt{};
    bool holdZoomActive = false;
    std::optional<int> heldMarkType;  // its icon is pressed, which may become its renaming
    bool dataBoxSetHoldPending = false;

    // What the pointer is over. The boat and the crossing of two search-and-rescue bearings count beside the object.
    std::optional<ChartObject> objectUnder;
    bool overBoat = false;
    bool overCrossing = false;

    void ForgetUnder() {
        objectUnder.reset();
        overBoat = false;
    }
    bool IsOver(chart::HitType kind) const { return objectUnder && objectUnder->kind == kind; }
};

}  // namespace zarvo::mouse
