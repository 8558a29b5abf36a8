// A layer set: the 29 boxes that the user ticks, the engine's layers behind each of them, and the
// line of "Layer1.txt" to "Layer5.txt" that keeps the ticks.
#pragma once

#include <QString>
#include <array>

namespace zarvo::chart {

class Engine;

// In the order of the file's characters.
enum LayerBox {
    kNavigationAids,
    kLightSectors,
    kObstructions,
    kAnnotationText,
    kDepthAreas,
    kDepthContours,
    kSpotSoundings,
    kAnchorageAreas,
    kTracksAndWaterLines,
    kRestrictedAreas,
    kControlPoints,
    kCables,
    kPipelines,
    kOffshoreStructures,
    kPorts,
    kPanoramicIcons,
    kHiddenTides,
    kChartBoundaries,
    kTideAndCurrents,
    kUnsurveyedAreas,
    kWasteAreas,
    kNatureOfSeabed,
    kVegetation,
    kLandMarks,
    kBuildings,
    kCulturalFeatures,
    kRailwaysAndRoads,
    kTransportation,
    kPsgIcons,
    kLayerBoxCount,
};

using LayerTicks = std::array<bool, kLayerBoxCount>;

// The first box of each of the six groups, and the end of the last.
inline constexpr std::array<int, 7> kLayerGroupStart{kNavigationAids,  kDepthAreas, kTracksAndWaterLines, kPorts,
                                                     kUnsurveyedAreas, kLandMarks,  kLayerBoxCount};

QString LayerFileName(int setNumber);
LayerTicks ParseLayerLine(const QString& line);
// False for what a failing disk leaves of a file: nothing, or zero bytes.
bool HoldsTicks(const QString& line);
// The depth at the line's end is written but never read back.
QString LayerLine(const LayerTicks& ticks, int safetyDepth);

// The engine's present switches; light sectors and chart boundaries come out clear.
LayerTicks ReadLayerSwitches(const Engine& engine);
void ApplyLayerTicks(Engine& engine, const LayerTicks& ticks);

}  // namespace zarvo::chart
