// Places one cell on a screen. The coordinate spaces, from the screen inward:
//
//   screen pixels   origin top left, rows downward; the view's business
//   level pixels    origin at the record's `origin`, rows upward; one pixel is 2^zoomShift map units
//   map units       origin at the cell's south-west corner; 2^kNativeShift of them are one stored (native) unit
//   Mercator metres
//
// A scale (or range) is the distance in nautical miles from the centre to the edge of a 512-pixel picture.
#pragma once

#include <algorithm>
#include <array>
#include <cstdint>
#include <memory>
#include <utility>

#include "engine/core/chart/chart_file.h"

namespace zarvo::engine {

inline constexpr double kSmallestScale = 0.03125;
inline constexpr double kLargestScale = 4096;
/// A zoom index grows by one for each doubling of the scale.
inline constexpr int kZoomIndexOfRangeOne = 3;

/// A cell with the file that it lies in.
struct MapCell {
    std::shared_ptr<ChartFile> file;
    MapDirectoryEntry entry;
};

struct MapUnits {
    std::int64_t x = 0, y = 0;
    bool operator==(const MapUnits&) const = default;
};

struct UnitBox {
    MapUnits low, high;

    bool Contains(MapUnits point) const {
        return low.x <= point.x && point.x <= high.x && low.y <= point.y && point.y <= high.y;
    }
    void Include(MapUnits point) {
        low = {std::min(low.x, point.x), std::min(low.y, point.y)};
        high = {std::max(high.x, point.x), std::max(high.y, point.y)};
    }
    bool Meets(const UnitBox& other) const {
        return other.low.x <= high.x && other.high.x >= low.x && other.low.y <= high.y && other.high.y >= low.y;
    }
};

struct MapRecord {
    /// No cell.
    MapRecord() = default;
    /// The whole cell at its native scale; everything in it passes the view test.
    explicit MapRecord(const MapCell& cell);

    bool HasCell() const { return file != nullptr; }
    bool IsOverZoomed() const { return levelOffset < 0; }

    MapUnits LevelToMapUnits(Pixel pixel) const;
    Pixel MapUnitsToLevel(MapUnits units) const;
    /// Units outside the cell are converted too.
    MercatorPoint MapUnitsToMercator(MapUnits units) const;
    /// Gives the notices `kOutsideMap` and `kTruncated`; fails beyond the Mercator limits.
    Status MercatorToMapUnits(MercatorPoint point, MapUnits& units) const;
    Status DegreesToMapUnits(GeoPosition position, MapUnits& units) const;
    /// Without any test, for the points and boxes of the cell's own records.
    MapUnits ToMapUnits(std::int64_t mercatorX, std::int64_t mercatorY) const;

    Status SetZoomShift(int shift, int widthInPixels, int heightInPixels);
    /// Puts the screen round a centre, as far as it stays inside the cell.
    void SetViewOrigin(MapUnits centre);
    /// A copy whose origin and visible rectangle are those of a screen centred on `centre`, also where that screen
    /// reaches past the cell. `offset` is the screen's centre less the level pixel of `centre`.
    MapRecord Aligned(MercatorPoint centre, Pixel offset) const;
    bool ShowsSameAs(const MapRecord& other) const;

    bool IsPointInRecordView(MapUnits units) const { return window.Contains(units); }
    bool MeetsView(const Box& mercatorBox) const;

    /// `window` in Mercator metres; all the way round where it is wider than the world.
    Box WindowBox() const;
    MercatorPoint GetMapCentre() const;
    /// South-west and north-east.
    std::pair<GeoPosition, GeoPosition> GetMapCorners() const;
    /// The scale that shows the whole cell, from its latitudes alone.
    double EstimateMapScale() const;
    /// The place of a shallow limit (tenths of a metre) among `depthValues`; 4 when it is none of them.
    int GetDepthValueIndex(std::int32_t depth) const;
    /// 1/32 and 1/16 exactly, else cut down to a multiple of 0.005.
    double GetRoundedScale() const;

    std::shared_ptr<ChartFile> file;
    MapDirectoryEntry entry;
    float metresPerUnitX = 0, metresPerUnitY = 0;

    int zoomShift = kNativeShift;
    int levelOffset = 0;  ///< `zoomShift` less the native shift; negative when over-zoomed.
    int zoomIndex = 0;    ///< 3 at range 1, one more for each doubling.
    float scale = 0;
    int screenWidth = kReferencePixels, screenHeight = kReferencePixels;
    MapUnits screenUnits;  ///< The screen's size.
    MapUnits origin;       ///< Of the screen's lower left pixel.
    UnitBox window;        ///< What features must meet to be in view.
    Box visible;           ///< `window` in Mercator metres.

    /// The shallow limits of the last four different depth bands, the last first; see `ReadDepthValues`.
    std::array<std::int32_t, 4> depthValues{kDepthNotGiven, kDepthNotGiven, kDepthNotGiven, kDepthNotGiven};

private:
    void ComputeRecordLevels();
    /// The origin on one axis, from the centre's place and the sizes of screen and cell.
    std::int64_t ClampOrigin(std::int64_t centre, std::int64_t screen, std::int64_t cell) const;
};

/// The zoom shift that comes nearest to a scale. Gives the notices `kShiftAboveLimit` and `kShiftBelowZero`.
Status ScaleToZoomShift(const MapDirectoryEntry& entry, double scale, int& shift);
double ScaleOfShift(const MapDirectoryEntry& entry, int shift);

}  // namespace zarvo::engine
