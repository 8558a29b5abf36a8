// Reads the features of one layer, one at a time, and the outlines of its lines and areas. It runs for every feature
// of every draw and allocates nothing. Damaged bytes end the layer or the outline; they raise no error.
#pragma once

#include <array>
#include <span>

#include "engine/core/view/layer_walk.h"

namespace zarvo::engine {

/// Which features a reader passes over.
enum ReadMode : int { ReadAll = 0, ReadInView = 1, ReadInZoom = 2 };

/// The mode for a view's own features: an over-zoomed cell shows them whatever their zoom range.
inline int ViewReadMode(const MapRecord& record) {
    return record.IsOverZoomed() ? ReadInView : ReadInView | ReadInZoom;
}

struct FeatureRecord {
    const ChartFile* file = nullptr;
    int layerCode = 0;
    catalogue::Unit depthUnit = catalogue::Unit::None;
    int tag = 0;
    int objectClass = 0;
    int minZoom = 0, maxZoom = 0;
    bool chained = false;  ///< The next feature belongs to the same object.

    std::uint64_t attributeMask = 0;  ///< Slot 0 is the top bit.
    std::uint32_t attributes = 0, attributesLength = 0;

    // Points and soundings.
    MercatorPoint position;
    Pixel pixel;  ///< Level pixels.
    float depth = 0;

    // Lines and areas.
    Box box;  ///< Level pixels.
    std::uint32_t parts = 0, partCount = 0;
};

class FeatureReader {
public:
    /// The record must outlive the reader. `mode` is a set of `ReadMode` bits.
    FeatureReader(const MapRecord& record, const LayerRecord& layer, int mode);

    /// Null at the end of the layer. The feature is good until the next call.
    const FeatureRecord* NextLayerFeature();

private:
    enum class Step { Found, Skipped, LayerEnded };

    Step StartRecord();
    Step PassSkipBox();
    Step StartShapes();
    Step StartPoint();
    Step StartPoints();
    Step StartBareText();
    Step ReadItem();
    Step ReadShapeItem();
    Step ReadPointItem();

    bool ReadNativeBox();
    bool ReadZoom();
    void ReadAttributeBlock();
    void ReadDepth();
    /// Sets the feature's position and says where it lies with respect to the view.
    int Locate(std::int64_t x, std::int64_t y);

    const MapRecord& record_;
    const bool testView_, testZoom_;
    RecordCursor cursor_;
    std::array<std::uint64_t, 256> masks_{};
    FeatureRecord feature_;
    MercatorPoint groupOrigin_;
    bool inGroup_ = false;
    bool ended_ = false;
};

/// Hands out the outline of a line or an area as runs of level pixels. A run begins where the one before it ended,
/// unless that one ended a part.
class ShapeReader {
public:
    static constexpr std::size_t kRunLength = 64;

    ShapeReader(const MapRecord& record, const FeatureRecord& feature);

    /// Empty once the outline is finished. The caller may change the points; they are good until the next call.
    std::span<Pixel> NextShapePoint();
    /// The last run bounds a fill but is not drawn as a line.
    bool IsHidden() const { return hidden_; }
    /// The last run closed a ring of an area.
    bool EndsRing() const { return endsRing_; }

private:
    void StartPart();
    /// Fills the run from the present point until it is full or the part ends. Returns the run's length.
    std::size_t Decode();
    /// Adds the steps that lie whole in the bytes, not yet enlarged for a finer level. Returns where it stopped.
    const std::uint8_t* DecodeSteps(std::span<const std::uint8_t> bytes, std::size_t& count);

    FileCursor words_, outline_;
    std::uint32_t partsLeft_;
    std::uint32_t nextWord_ = 0;
    std::int64_t originX_, originY_;  ///< Native units.
    std::int32_t x_ = 0, y_ = 0;      ///< The present point, in native units from the origin.
    int levelOffset_;
    bool inPart_ = false, hidden_ = false, endsRing_ = false;
    std::array<Pixel, kRunLength> run_;
};

}  // namespace zarvo::engine
