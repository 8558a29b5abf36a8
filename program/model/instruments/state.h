// Shared state of the instruments: the data boxes, true wind, VMG, magnetic variation and the bearing tool.
// Speeds are knots, distances nautical miles, angles degrees.
#pragma once

#include <QString>
#include <array>

#include "platform/core/types.h"
#include "program/model/instruments/records.h"

namespace zarvo::instruments {

// Magnetic variation; east is positive.
struct Variation {
    int degrees = 0;
    float value = 0;
    QString side;  // "East" or "West" in the language
};

// How much text the bearing legs carry.
enum class BearingInfo { Min = 1, Med = 2, Max = 3 };

constexpr int kNoCoveredBox = 100;
constexpr int kVmgSamples = 30;

struct State : DataBoxConfig {
    // The data boxes.
    int gnDataBoxSet = 0;
    bool gbRefreshDataBoxes = true;        // the next cycle is to refresh them in full
    int gnFirstDataBox = 0;                // 1 under the steering compass
    int gnLastDataBox = kDataBoxes - 1;    // 7 for eight boxes, 6 for six
    int gnCoveredDataBox = kNoCoveredBox;  // gives way to the mouse-position, VMG or depth panel
    std::array<int, kDataBoxes> gaDataBoxValueLeft{}, gaDataBoxValueTop{};  // home of each value label, pixels

    // Has the next cycle refresh the boxes in full.
    void InvalidateDataBoxes() { gbRefreshDataBoxes = true; }

    bool gbShowUtc = false;
    bool gbSteeringCompass = true;
    bool gbShowVmg = false;
    std::array<float, kVmgSamples> gaVmgSamples{};  // newest first

    // Wind.
    int gnTrueWindAngle = 1;  // off the bow; port is negative
    float gnTrueWindSpeed = 0.001F;
    bool gbWindArrow = false;
    bool gbWindInstrument = false;
    bool gbWindFormShown = false;
    int gnWindFormLeft = 0, gnWindFormTop = 0;  // twips

    Variation boatVariation;

    // The bearing tool.
    std::array<Position, 34> gaBearingPoints{};
    int gnLastBearingPoint = 0;     // 0: no bearing
    bool gbCrossBearings = false;   // the points form pairs, else one chain
    bool gbHoldMousePanel = false;  // the tool is active
    bool gbMovingBearingPoint = false;
    int gnGrabbedBearingPoint = 0;
    int gnBearingPointLimit = 32;  // the list is full at two less
    int gnCrossPointLimit = 6;
    int gnBearingLineWidth = 2;
    BearingInfo gnBearingInfoLevel = BearingInfo::Min;
    BearingInfo gnSavedBearingInfoLevel = BearingInfo::Min;  // kept while cross bearings force Min
    bool gbBearingUseBoatSpeed = false;
    float gnBearingSpeed = 8;
    double gdOfferedBearingSpeed = 6.5;  // between the - and + buttons; it counts once it is chosen
    bool gbBearingWindowShown = false;
    int gnBandEndX = 0, gnBandEndY = 0;  // of the rubber band last drawn; 0 for none
    int gnDragEndX = 0, gnDragEndY = 0;  // of the bearing point being dragged

    // Forgets all bearings; their panels are the caller's to hide.
    void DropBearings() { gnLastBearingPoint = 0; }
    // While the tool is held, the mouse-position panel stays up for its readout.
    void HoldTool() { gbHoldMousePanel = true; }
    void ReleaseTool() { gbHoldMousePanel = false; }
    // The last point of a chain continues it; every other point is moved, until it is released.
    void GrabPoint(int point) {
        gnGrabbedBearingPoint = point;
        gbMovingBearingPoint = point != gnLastBearingPoint || gbCrossBearings;
    }
    void ReleasePoint() { gbMovingBearingPoint = false; }
    // Undoes the adding of the last point.
    void TakeBackPoint() { --gnLastBearingPoint; }
    // Esc: no bearings are left, and none is being taken or moved.
    void Abandon() {
        ReleaseTool();
        ReleasePoint();
        DropBearings();
        gnGrabbedBearingPoint = 0;
    }
};

}  // namespace zarvo::instruments
