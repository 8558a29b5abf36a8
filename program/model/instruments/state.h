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

constexpr int kNoCoveredBox = kDataBoxes;
constexpr int kVmgSamples = 30;

struct State : DataBoxConfig {
    // The data boxes.
    int dataBoxSet = 0;
    bool dataBoxRefreshDue = true;       // the next cycle is to refresh them in full
    int firstDataBox = 0;                // 1 under the steering compass
    int lastDataBox = kDataBoxes - 1;    // that the screen has room for
    int coveredDataBox = kNoCoveredBox;  // gives way to the mouse-position, VMG or depth panel
    std::array<int, kDataBoxes> dataBoxValueLeft{}, dataBoxValueTop{};  // home of each value label, pixels

    // Has the next cycle refresh the boxes in full.
    void InvalidateDataBoxes() { dataBoxRefreshDue = true; }

    bool showUtc = false;
    bool showSteeringCompass = true;
    bool showVmg = false;
    std::array<float, kVmgSamples> vmgSamples{};  // newest first

    // Wind.
    int trueWindAngle = 1;  // off the bow; port is negative
    float trueWindSpeed = 0.001F;
    bool showWindArrow = false;
    bool showWindInstrument = false;
    int windWindowLeft = 0, windWindowTop = 0;  // twips

    Variation boatVariation;

    // The bearing tool.
    std::array<Position, 34> bearingPoints{};
    int lastBearingPoint = 0;    // 0: no bearing
    bool crossBearings = false;  // the points form pairs, else one chain
    bool bearingToolOn = false;
    int bearingPointLimit = 32;  // the list is full at two less
    int crossPointLimit = 6;
    int bearingLineWidth = 2;
    BearingInfo bearingInfoLevel = BearingInfo::Min;
    BearingInfo savedBearingInfoLevel = BearingInfo::Min;  // kept while cross bearings force Min
    bool bearingUsesBoatSpeed = false;
    float bearingSpeed = 8;
    double offeredBearingSpeed = 6.5;  // between the - and + buttons; it counts once it is chosen
    int bandEndX = 0, bandEndY = 0;    // of the rubber band last drawn; 0 for none
    int dragEndX = 0, dragEndY = 0;    // of the bearing point being dragged

    // Forgets all bearings; their panels are the caller's to hide.
    void DropBearings() { lastBearingPoint = 0; }
    // While the tool is held, the mouse-position panel stays up for its readout.
    void HoldTool() { bearingToolOn = true; }
    void ReleaseTool() { bearingToolOn = false; }
    // Undoes the adding of the last point.
    void TakeBackPoint() { --lastBearingPoint; }
    // Esc: no bearings are left, and none is being taken.
    void Abandon() {
        ReleaseTool();
        DropBearings();
    }
};

}  // namespace zarvo::instruments
