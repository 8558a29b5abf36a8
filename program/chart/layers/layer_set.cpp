#include "program/chart/layers/layer_set.h"

#include <algorithm>
#include <span>

#include "program/chart/engine.h"

namespace zarvo::chart {
namespace {

constexpr int kMostPositions = 6;

struct BoxLayers {
    LayerBox box;
    std::array<int, kMostPositions> positions;  // ended by a 0
    std::size_t readBack = kMostPositions;      // so many of them tell whether the box is ticked

    std::span<const int> Positions() const {
        return {positions.begin(), std::find(positions.begin(), positions.end(), 0)};
    }
};

// In the order of applying: the depth areas have the last word on position 38.
constexpr BoxLayers kBoxLayers[] = {
    {kAnchorageAreas, {12, 13, 14}},
    {kAnnotationText, {kAnnotationLayer}},
    {kBuildings, {20, 22, 132}},
    {kCables, {25, 26}},
    {kControlPoints, {28}},
    {kCulturalFeatures, {32, 33, 34}},
    {kDepthContours, {37, 38}, 1},
    {kSpotSoundings, {140, 143, 112}},
    {kLandMarks, {64, 65, 66}},
    {kRestrictedAreas, {80, 82, 117, 118}},
    {kNatureOfSeabed, {84, 85, 86}},
    {kNavigationAids, {88, 89, 90}},
    {kObstructions, {92, 93, 94, 124, 176, 178}},
    {kOffshoreStructures, {96, 97, 98}},
    {kPipelines, {100, 101, 102}},
    {kDepthAreas, {38}},
    {kRailwaysAndRoads, {109, 121}},
    {kTracksAndWaterLines, {172, 173, 174, 148, 149, 150}},
    {kTransportation, {152}},
    {kUnsurveyedAreas, {158}},
    {kVegetation, {164, 165, 166}},
    {kWasteAreas, {168, 170}},
    {kPorts, {256}},
    {kTideAndCurrents, {kCurrentStationLayer, kTideStationLayer}, 1},
    {kPanoramicIcons, {184}},
    {kPsgIcons, {188}},
};

}  // namespace

QString LayerFileName(int setNumber) { return QString("Layer%1.txt").arg(setNumber); }

LayerTicks ParseLayerLine(const QString& line) {
    LayerTicks ticks{};
    for (int box = 0; box < kLayerBoxCount && box < line.size(); ++box) ticks[box] = line[box] == '1';
    return ticks;
}

bool HoldsTicks(const QString& line) { return line.contains('0') || line.contains('1'); }

QString LayerLine(const LayerTicks& ticks, int safetyDepth) {
    QString line;
    for (const bool ticked : ticks) line += ticked ? '1' : '0';
    return line + QString::asprintf("%02d", safetyDepth);
}

LayerTicks ReadLayerSwitches(const Engine& engine) {
    LayerTicks ticks{};
    for (const BoxLayers& row : kBoxLayers) {
        const auto all = row.Positions();
        const auto telling = all.first(std::min(row.readBack, all.size()));
        ticks[row.box] =
            std::any_of(telling.begin(), telling.end(), [&engine](int position) { return engine.IsLayerOn(position); });
    }
    ticks[kHiddenTides] = ticks[kTideAndCurrents];
    return ticks;
}

void ApplyLayerTicks(Engine& engine, const LayerTicks& ticks) {
    engine.ShowChartBoundaries(ticks[kChartBoundaries]);
    engine.ShowLightSectors(ticks[kLightSectors]);
    for (const BoxLayers& row : kBoxLayers) {
        for (const int position : row.Positions()) engine.SetLayer(position, ticks[row.box]);
    }
}

}  // namespace zarvo::chart
