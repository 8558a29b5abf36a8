#include "engine/core/view/layer_walk.h"

#include <algorithm>

namespace zarvo::engine {
namespace {

using catalogue::Unit;

Unit DepthUnitOf(int code, int flags) {
    constexpr int kDepthGroups[] = {layer::Depths, 112, layer::Soundings, 180};
    constexpr int kUnitBits = 7;
    constexpr Unit kUnits[] = {Unit::Metres, Unit::Feet, Unit::Fathoms};
    const bool holdsDepths =
        std::count(std::begin(kDepthGroups), std::end(kDepthGroups), catalogue::GetLayerGroup(code));
    const int unit = flags & kUnitBits;
    return holdsDepths && unit < std::ssize(kUnits) ? kUnits[unit] : Unit::None;
}

LayerRecord ReadLayer(RecordCursor& cursor) {
    LayerRecord layer;
    layer.code = cursor.ReadByte();
    layer.depthUnit = DepthUnitOf(layer.code, cursor.Flags());
    cursor.Skip(2);
    layer.firstFeature = cursor.ReadU32();
    layer.objectClass = cursor.ReadU32();
    layer.shallow = cursor.ReadI32();
    layer.deep = cursor.ReadI32();
    layer.masks = cursor.Position();
    layer.masksEnd = cursor.End();
    return layer;
}

}  // namespace

double LayerRecord::InMetres(std::int32_t limit) const {
    if (limit >= kDepthNotGiven) return kDepthNotGiven;
    if (depthUnit == Unit::Feet) return MetresToFeet(limit, true);
    return depthUnit == Unit::Fathoms ? MetresToFathoms(limit, true) : limit;
}

std::int32_t LayerRecord::BandValue() const {
    if (shallow >= kDepthNotGiven) return 0;
    return static_cast<std::int32_t>(std::clamp<double>(InMetres(shallow), -kDepthNotGiven, kDepthNotGiven));
}

bool LayerWalk::NextLayerRecord(LayerRecord& layer) {
    while (true) {
        const int found = cursor_.ReadRecordHeader();
        if (found == tag::End || !cursor_.RecordFitsFile()) return false;
        if (found == tag::Layer) {
            layer = ReadLayer(cursor_);
            cursor_.SkipRecord();
            return true;
        }
        std::uint32_t next = cursor_.End();
        if (found == tag::SkipBox && !record_.MeetsView(cursor_.ReadBox())) next = cursor_.ReadU32();
        if (next < cursor_.End()) return false;
        cursor_.Seek(next);
    }
}

void ReadDepthValues(MapRecord& record) {
    auto& values = record.depthValues;
    values.fill(kDepthNotGiven);
    RecordCursor cursor(*record.file->data, record.entry.layerTree);
    for (int found = cursor.ReadRecordHeader(); found == tag::Layer; found = cursor.NextRecord()) {
        const LayerRecord layer = ReadLayer(cursor);
        if (layer.code != layercode::kDepthAreas || (layer.shallow == 0 && layer.deep == 0)) continue;
        if (layer.BandValue() == values.front()) continue;
        std::rotate(values.rbegin(), values.rbegin() + 1, values.rend());
        values.front() = layer.BandValue();
    }
}

}  // namespace zarvo::engine
