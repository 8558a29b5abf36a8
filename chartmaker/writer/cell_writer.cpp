/*
 * Turns features into the content of single cells. The constructor checks and projects all
 * features and sorts them into layers in drawing order; only then are the attribute masks
 * complete, so no cell can be written earlier. For each cell, Write picks the features that meet
 * it, Collect cuts and encodes them, and WriteTree puts the records under skip boxes. Outlines
 * come first, then the records of their layer, and the layer tree follows behind all layers.
 * Simplified traces are kept from one cell to the next, so Write changes the writer.
 */
#include "chartmaker/writer/cell_writer.h"

#include <algorithm>
#include <cmath>
#include <tuple>

#include "engine/catalogue/catalogue.h"

namespace zarvo::chartmaker {

/// The finished records of one feature or shape, or a sounding that waits for its group.
struct CellWriter::Item {
    Box box;
    Bytes records;
    Stored stored = {};
    // Set only for a sounding, which also fills `stored` and leaves `records` empty.
    std::optional<std::uint16_t> depth = {};
};

namespace {

constexpr std::size_t kMaxChain = 30;
constexpr std::size_t kItemsPerSkipBox = 32;
constexpr int kDepthAreas = layer::Depths + int{layer::Areas};
constexpr int kLandAreas = layer::Land + int{layer::Areas};

int GeometryOf(const LayerKey& key) { return catalogue::GetLayerGeometry(key.code); }

std::string Describe(const Feature& feature) {
    // Also runs for features that Check has refused, so objects, paths and points may be missing
    // here.
    std::string text = feature.objects.empty() ? "a feature" : catalogue::GetClassAcronym(feature.objects[0].classCode);
    if (!feature.objects.empty() && feature.objects[0].attributes.contains("OBJNAM")) {
        if (const auto* name = std::get_if<std::string>(&feature.objects[0].attributes.at("OBJNAM"))) {
            text += " \"" + name->substr(0, 40) + '"';
        }
    }
    if (feature.paths.empty() || feature.paths[0].empty()) return text;
    return text + " at " + std::to_string(feature.paths[0][0].lon) + ", " + std::to_string(feature.paths[0][0].lat);
}

/// Puts the feature's name in front of a refusal.
template <class Work>
void ForFeature(const Feature& feature, Work work) {
    try {
        work();
    } catch (const ChartError& error) {
        throw ChartError(Describe(feature) + ": " + error.what());
    }
}

void Check(const Feature& feature) {
    const auto require = [](bool holds, const char* complaint) {
        if (!holds) throw ChartError(complaint);
    };
    const int geometry = GeometryOf(feature.layer);
    require(feature.layer.code >= 0 && feature.layer.code <= UINT8_MAX, "its layer code is no byte");
    require(!feature.objects.empty() && feature.objects.size() <= kMaxChain, "a chain has 1 to 30 members");
    require(feature.zoom.min >= 0 && feature.zoom.min <= feature.zoom.max && feature.zoom.max <= kLastZoom,
            "its zoom indexes must rise from 0 to at most 15");
    for (const Object& object : feature.objects)
        require(object.classCode >= 0 && object.classCode <= UINT8_MAX, "its class is no byte");
    for (const Path& path : feature.paths) {
        require(path.size() > static_cast<std::size_t>(geometry), "it has too few points");
        for (const LonLat& at : path)
            require(std::abs(at.lon) <= 180 && std::abs(at.lat) <= 90, "it lies off the earth");
    }
    // Only points are held to the projection's range, and only the first position counts, as Add
    // reads no other. The boxes of lines and areas are clamped in BoxOf instead.
    if (geometry == layer::Points) {
        require(!feature.paths.empty() && std::abs(Project(feature.paths[0][0]).y) <= kMaxY,
                "it lies beyond 79.9 degrees of latitude");
    }
}

/// Depth areas, the deepest first; land; other areas, with dangers on top; lines; points, with soundings below and aids
/// and texts on top.
std::pair<int, std::int64_t> DrawingRank(const LayerKey& key) {
    // A band from 10 to 20 ranks at -30 and is drawn before one from 0 to 5, which ranks at -5.
    if (key.code == kDepthAreas) return {0, -(std::int64_t{key.shallow} + key.deep)};
    if (key.code == kLandAreas) return {1, 0};
    if (key.code == layer::Soundings) return {4, -1};
    if (key.code == layer::Aids) return {4, 1};
    if (key.code == layer::Texts) return {4, 2};
    if (GeometryOf(key) == layer::Areas) return {2, catalogue::IsDangerLayer(key.code)};
    return {GeometryOf(key) == layer::Nothing ? 5 : 4 - GeometryOf(key), 0};
}

bool Meets(const Cell& cell, const Box& box) {
    // Touching edges count. A cell across the date line covers x from x0 up and x up to x1, so
    // reaching either part is enough; elsewhere the box must pass both tests.
    const bool east = box.x1 >= cell.box.x0, west = box.x0 <= cell.box.x1;
    return box.y1 >= cell.box.y0 && box.y0 <= cell.box.y1 && (cell.CrossesDateLine() ? east || west : east && west);
}

/// Rounded outwards.
Box BoxOf(const Trace& trace) {
    const auto whole = [](double metres) {
        return static_cast<std::int32_t>(std::clamp<double>(metres, INT32_MIN, INT32_MAX));
    };
    return {whole(std::floor(trace.low.x)), whole(std::floor(trace.low.y)), whole(std::ceil(trace.high.x)),
            whole(std::ceil(trace.high.y))};
}

}  // namespace

CellWriter::CellWriter(const std::vector<const Feature*>& features) {
    for (const Feature* feature : features) ForFeature(*feature, [&] { Add(*feature); });
    // Stable, so layers of equal rank keep the order in which their first features came.
    std::ranges::stable_sort(layers_, {}, [](const Layer& layer) { return DrawingRank(layer.key); });
}

void CellWriter::Add(const Feature& feature) {
    Check(feature);
    const auto found = std::ranges::find(layers_, feature.layer, &Layer::key);
    Layer& layer = found != layers_.end() ? *found : layers_.emplace_back(Layer{feature.layer, {}, {}, {}});
    // All objects of one class in a layer share this mask and thus one layout. A later feature can
    // still widen it, so nothing is encoded here.
    for (const Object& object : feature.objects) layer.masks[object.classCode] |= SlotsOf(object, feature);

    // Sources and boxes must grow together, because Write pairs them by index.
    Source& source = layer.sources.emplace_back();
    source.feature = &feature;
    if (GeometryOf(feature.layer) == layer::Points) {
        source.at = ToMercator(feature.paths[0][0]);
        layer.boxes.push_back({source.at.x, source.at.y, source.at.x, source.at.y});
        return;
    }
    // An inside-out box is the neutral start for the union. A line or area without paths keeps it,
    // meets no cell and is never written.
    Box& box = layer.boxes.emplace_back(Box{INT32_MAX, INT32_MAX, INT32_MIN, INT32_MIN});
    for (const Path& path : feature.paths) {
        std::vector<XY> points(path.size());
        std::ranges::transform(path, points.begin(), Project);
        if (GeometryOf(feature.layer) == layer::Areas && points.front() != points.back())
            points.push_back(points.front());
        box = Union(box, BoxOf(source.traces.emplace_back(std::move(points))));
    }
}

// Outlines go to `out` at once, because the records need their positions; the records wait in
// `items`, so that those of a layer later follow each other unbroken. The stored zoom range can
// start lower than the feature's: a coast cell, which begins at index 4, turns 4 to 8 into 0 to 8
// but leaves 5 to 8 as it is.
void CellWriter::Collect(std::vector<Item>& items, Source& source, const Layer& layer, const Cell& cell,
                         ByteWriter& out, TextTable& texts) {
    const Feature& feature = *source.feature;
    // An over-zoomed cell picks only what reaches down to index 0.
    const Zoom zoom{feature.zoom.min <= std::max(cell.minZoom, 1) ? 0 : feature.zoom.min, feature.zoom.max};
    // The attributes are encoded for the stored range, not the feature's: 0 to 8 needs nine
    // display entries.
    const auto store = [&](const Object& object) {
        return Stored{object.classCode, zoom,
                      EncodeAttributes(object, feature, layer.masks.at(object.classCode), zoom, texts)};
    };

    if (GeometryOf(layer.key) == layer::Points) {
        const Box box{source.at.x, source.at.y, source.at.x, source.at.y};
        if (feature.depth) {
            items.push_back({box, {}, store(feature.objects[0]), EncodeDepth(*feature.depth)});
            return;
        }
        ByteWriter records;
        // The last argument is true while more members of the chain follow. They all go into one
        // item, so that sorting can't part them.
        for (const Object& object : feature.objects)
            WritePoint(records, store(object), source.at, &object != &feature.objects.back());
        items.push_back({box, std::move(records.bytes)});
        return;
    }

    // Between a quarter and a half of a unit, and the same for all cells of a step.
    const int power = std::ilogb(cell.Width() / cell.size) - 1;
    // A unit of 5.3 metres gives a power of 1, so a tolerance of 2 metres. Cells with the same
    // power share the result.
    const auto [entry, isNew] = source.simplified.try_emplace(power);
    if (isNew) {
        for (const Trace& trace : source.traces) entry->second.push_back(Simplify(trace, std::ldexp(1.0, power)));
    }
    const auto cut = GeometryOf(layer.key) == layer::Areas ? CutArea : CutLine;
    const Specks specks = catalogue::IsSolidLayer(layer.key.code) ? Specks::OneUnit : Specks::LeftOut;
    for (const Shape& shape : cut(entry->second, cell, specks)) {
        std::vector<std::uint32_t> words;
        for (const Part& part : shape.parts) {
            // Position and flags share one word, so the position must not reach the bit of
            // kHidden. It is taken before WriteOutline moves it on.
            if (out.Position() >= partword::kHidden) throw ChartError("the file grows beyond 1 GB");
            words.push_back(out.Position() | (part.drawn ? 0 : partword::kHidden) |
                            (part.startsHole ? partword::kNewRing : 0));
            WriteOutline(out, part.points);
        }
        ByteWriter record;
        WriteShape(record, store(feature.objects[0]), shape.box, words);
        items.push_back({shape.box, std::move(record.bytes)});
    }
}

void CellWriter::WriteItems(ByteWriter& out, std::span<const Item> items) {
    // The key holds all that the soundings of one record have in common; only position and depth
    // may differ.
    std::map<std::tuple<int, int, int, Bytes>, std::vector<const Item*>> groups;
    for (const Item& item : items) {
        out.Append(item.records);
        const Stored& stored = item.stored;
        if (item.depth)
            groups[{stored.classCode, stored.zoom.min, stored.zoom.max, stored.attributes}].push_back(&item);
    }
    for (const auto& group : groups) {
        std::vector<Sounding> soundings;
        for (const Item* item : group.second) soundings.push_back({{item->box.x0, item->box.y0}, *item->depth});
        std::ranges::stable_sort(soundings, {}, [](const Sounding& s) { return s.at.x; });
        // The record's own position is the south-west corner, which need not be a sounding: (10,
        // 50) and (30, 20) give (10, 20).
        const Sounding south = std::ranges::min(soundings, {}, [](const Sounding& s) { return s.at.y; });
        WriteSoundings(out, group.second[0]->stored, soundings, {soundings[0].at.x, south.at.y});
    }
}

/// Halves the items along the longer side of their box until few are left, and puts a skip box round each half.
void CellWriter::WriteTree(ByteWriter& out, std::span<Item> items, bool mercator, bool withSkipBoxes) {
    // An empty span must end here, as boxOf reads a first item. Beyond the limit, 33 items split
    // into 16 and 17.
    if (items.size() <= kItemsPerSkipBox || !withSkipBoxes) return WriteItems(out, items);
    const auto boxOf = [](std::span<const Item> some) {
        Box all = some[0].box;
        for (const Item& item : some) all = Union(all, item.box);
        return all;
    };
    const Box all = boxOf(items);
    const bool wide = all.x1 - all.x0 > all.y1 - all.y0;
    // The sum of two opposite edges is twice the centre, which orders the items just as well.
    std::ranges::stable_sort(
        items, {}, [wide](const Item& item) { return wide ? item.box.x0 + item.box.x1 : item.box.y0 + item.box.y1; });
    for (const std::span<Item> half : {items.first(items.size() / 2), items.subspan(items.size() / 2)}) {
        // The position behind the half is known only once its records are written, so it is
        // patched in afterwards.
        const std::uint32_t behind = WriteSkipBox(out, boxOf(half), mercator);
        WriteTree(out, half, mercator, true);
        out.PatchU32(behind, out.Position());
    }
}

std::uint32_t CellWriter::Write(ByteWriter& out, const Cell& cell, TextTable& texts) {
    // Built aside and appended last, since each entry needs the position of its layer's records.
    // Those positions count from the start of `out`, so appending doesn't upset them.
    ByteWriter tree;
    for (Layer& layer : layers_) {
        const bool points = GeometryOf(layer.key) == layer::Points;
        std::vector<Item> items;
        for (std::size_t i = 0; i < layer.boxes.size(); ++i) {
            if (!Meets(cell, layer.boxes[i])) continue;
            Source& source = layer.sources[i];
            const Zoom zoom = source.feature->zoom;
            if (zoom.max < cell.minZoom || zoom.min > cell.maxZoom) continue;
            ForFeature(*source.feature, [&] { Collect(items, source, layer, cell, out, texts); });
        }
        // A depth band keeps its layer in a cell that it doesn't reach, or the others would change their shades there.
        if (items.empty() && layer.key.code != kDepthAreas) continue;
        // Must come after Collect, so that the position lies behind the layer's outlines, and
        // before WriteTree, which starts the records there.
        WriteLayer(tree, layer.key, out.Position(), layer.masks);
        // A box round points on both sides of the date line would run the long way round the
        // earth, so such a cell goes without.
        WriteTree(out, items, points, !(points && cell.CrossesDateLine()));
        WriteEnd(out);
    }
    WriteEnd(tree);
    const std::uint32_t position = out.Position();
    out.Append(tree.bytes);
    return position;
}

}  // namespace zarvo::chartmaker
