// The layers of a cell, in the order in which they are drawn. Skip boxes outside the record's view are passed over
// with all that they enclose.
#pragma once

#include "engine/catalogue/catalogue.h"
#include "engine/core/files/record_cursor.h"
#include "engine/core/view/map_record.h"

namespace zarvo::engine {

/// The layer codes that the engine treats in a way of their own.
namespace layercode {
inline constexpr int kTexts = layer::Texts;
inline constexpr int kDepthAreas = layer::Depths + int{layer::Areas};
inline constexpr int kLand = layer::Land + int{layer::Areas};
inline constexpr int kAids = layer::Aids;
inline constexpr int kSoundings = layer::Soundings;
inline constexpr int kUnsurveyed = layer::Unsurveyed + int{layer::Areas};
}  // namespace layercode

struct LayerRecord {
    int code = 0;  ///< Also the place of its switch in the display settings.
    /// Of the layer's depths; `None` in a layer that holds none.
    catalogue::Unit depthUnit = catalogue::Unit::None;
    std::int32_t shallow = kDepthNotGiven, deep = kDepthNotGiven;  ///< Tenths of the unit.
    std::uint32_t objectClass = 0;
    std::uint32_t firstFeature = 0;
    std::uint32_t masks = 0, masksEnd = 0;  ///< Where the attribute masks of its classes lie.

    layer::Geometry GetGeometry() const { return static_cast<layer::Geometry>(catalogue::GetLayerGeometry(code)); }
    /// A limit in tenths of a metre; one that is not given is `kDepthNotGiven`.
    double InMetres(std::int32_t limit) const;
    /// The shallow limit, cut to whole tenths of a metre, by which the depth bands of a cell are told apart.
    std::int32_t BandValue() const;
};

class LayerWalk {
public:
    /// The record must have a cell and outlive the walk.
    explicit LayerWalk(const MapRecord& record)
        : record_(record), cursor_(*record.file->data, record.entry.layerTree) {}

    /// False at the end, also at a record or a jump that a sound file cannot hold.
    bool NextLayerRecord(LayerRecord& layer);

private:
    const MapRecord& record_;
    RecordCursor cursor_;
};

/// Fills the record's `depthValues` from the depth layers at the head of its cell.
void ReadDepthValues(MapRecord& record);

}  // namespace zarvo::engine
