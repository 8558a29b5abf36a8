// Writes what one cell shows: outlines, feature records under their skip boxes, and the layer tree.
#pragma once

#include <map>

#include "chartmaker/writer/attributes.h"
#include "chartmaker/writer/cutting.h"

namespace zarvo::chartmaker {

class CellWriter {
public:
    /// Checks and projects the features, which must outlive the writer, and sorts them into layers.
    explicit CellWriter(const std::vector<const Feature*>& features);

    /// Returns the position of the cell's layer tree.
    std::uint32_t Write(ByteWriter& out, const Cell& cell, TextTable& texts);

private:
    struct Source {
        const Feature* feature = nullptr;
        Point at;                                      ///< Of a point.
        std::vector<Trace> traces;                     ///< Of a line or an area.
        std::map<int, std::vector<Trace>> simplified;  ///< By the tolerance's power of two.
    };
    struct Layer {
        LayerKey key;
        std::map<int, SlotMask> masks;
        std::vector<Source> sources;
        std::vector<Box> boxes;  ///< Of the sources, in Mercator metres: all that is read of those far from a cell.
    };
    struct Item;

    void Add(const Feature& feature);
    static void Collect(std::vector<Item>& items, Source& source, const Layer& layer, const Cell& cell, ByteWriter& out,
                        TextTable& texts);
    static void WriteTree(ByteWriter& out, std::span<Item> items, bool mercator, bool withSkipBoxes);
    static void WriteItems(ByteWriter& out, std::span<const Item> items);

    std::vector<Layer> layers_;
};

}  // namespace zarvo::chartmaker
