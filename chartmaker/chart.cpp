#include "chartmaker/chart.h"

#include <algorithm>
#include <cmath>
#include <fstream>

#include "engine/catalogue/catalogue.h"

namespace zarvo::chartmaker {
namespace {

Feature& Add(Chart& chart, int layerCode, layer::Geometry geometry, Object object, Rings paths, Zoom zoom) {
    Feature& feature = chart.features.emplace_back();
    feature.layer.code = catalogue::GetLayerGroup(layerCode) + geometry;
    feature.objects.push_back(std::move(object));
    feature.paths = std::move(paths);
    feature.zoom = zoom;
    return feature;
}

/// All the earth but a region, which may reach past 180 degrees east.
Rings Beyond(const Region& region) {
    constexpr double kDateLine = 180, kPole = 90;
    Rings rings = Rectangle({{-kDateLine, -kPole}, {kDateLine, kPole}});
    for (const double turn : {0.0, 2 * kDateLine}) {
        const double west = std::max(region.southWest.lon - turn, -kDateLine);
        const double east = std::min(region.northEast.lon - turn, kDateLine);
        if (west < east) rings.push_back(Rectangle({{west, region.southWest.lat}, {east, region.northEast.lat}})[0]);
    }
    return rings;
}

}  // namespace

Rings Rectangle(const Region& region) {
    const LonLat a = region.southWest, b = region.northEast;
    return {{a, {b.lon, a.lat}, b, {a.lon, b.lat}}};
}

Chart::Chart(const std::string& title) : cells(WorldCells()) { header.information.fill(title); }

Chart::Chart(const std::string& title, const Region& region) : Chart(title) {
    const std::vector<Cell> ladder = LadderCells(region);
    cells.insert(cells.begin(), ladder.begin(), ladder.end());
    AddUnsurveyed(Beyond(region));
}

Feature& Chart::AddArea(int layerCode, int classCode, Rings rings, Attributes attributes, Zoom zoom) {
    return Add(*this, layerCode, layer::Areas, {classCode, std::move(attributes)}, std::move(rings), zoom);
}

Feature& Chart::AddLine(int layerCode, int classCode, Path path, Attributes attributes, Zoom zoom) {
    return Add(*this, layerCode, layer::Lines, {classCode, std::move(attributes)}, Rings{std::move(path)}, zoom);
}

Feature& Chart::AddPoint(int layerCode, int classCode, LonLat at, Attributes attributes, Zoom zoom) {
    return Add(*this, layerCode, layer::Points, {classCode, std::move(attributes)}, Rings{Path{at}}, zoom);
}

Feature& Chart::AddChain(LonLat at, std::vector<Object> objects, Zoom zoom) {
    Feature& feature = AddPoint(layer::Aids, 0, at, {}, zoom);
    feature.objects = std::move(objects);
    return feature;
}

Feature& Chart::AddSounding(LonLat at, double depth, Zoom zoom) {
    Feature& feature = AddPoint(layer::Soundings, cls::SOUNDG, at, {}, zoom);
    feature.depth = depth;
    return feature;
}

Feature& Chart::AddName(LonLat at, const std::string& text, TextStyle style, Zoom zoom) {
    Feature& feature = AddPoint(layer::Texts, cls::annota, at, {{"OBJNAM", text}}, zoom);
    feature.styles[0] = style;
    return feature;
}

Feature& Chart::AddDepthArea(double shallow, double deep, Rings rings, Zoom zoom) {
    Feature& feature =
        AddArea(layer::Depths, cls::DEPARE, std::move(rings), {{"DRVAL1", shallow}, {"DRVAL2", deep}}, zoom);
    // The engine hands out its shades by the layers' limits; one with both 0 dries and uses up no shade.
    const bool dries = deep <= 0;
    feature.layer.shallow = dries ? 0 : static_cast<std::int32_t>(std::lround(shallow * 10));
    feature.layer.deep = dries ? 0 : static_cast<std::int32_t>(std::lround(deep * 10));
    return feature;
}

Feature& Chart::AddLand(Rings rings, Zoom zoom) {
    Rings coast = rings;
    for (Path& ring : coast) {
        if (!ring.empty() && ring.front() != ring.back()) ring.push_back(ring.front());
    }
    AddLine(layer::Land, cls::COALNE, {}, {}, zoom).paths = std::move(coast);
    return AddArea(layer::Land, cls::LNDARE, std::move(rings), {}, zoom);
}

Feature& Chart::AddUnsurveyed(Rings rings) {
    // The zoom levels call range 8 so in course-up, and 16 in north-up. Beyond, nobody looks for depths.
    return AddArea(layer::Unsurveyed, cls::UNSARE, std::move(rings), {}, {0, kCoastStep});
}

void WriteFile(const std::filesystem::path& file, const Bytes& bytes) {
    std::error_code error;
    if (file.has_parent_path()) std::filesystem::create_directories(file.parent_path(), error);
    const std::filesystem::path temporary = file.string() + ".tmp";
    std::ofstream out(temporary, std::ios::binary);
    out.write(reinterpret_cast<const char*>(bytes.data()), static_cast<std::streamsize>(bytes.size()));
    out.close();
    if (out) std::filesystem::rename(temporary, file, error);
    if (!out || error) {
        std::filesystem::remove(temporary, error);
        throw ChartError("cannot write " + file.string());
    }
}

void WriteChart(const Chart& chart, const std::filesystem::path& file) {
    const auto beside = [&file](const std::string& name) {
        return name.starts_with('.') ? std::filesystem::path(file).replace_extension(name) : file.parent_path() / name;
    };
    // Everything is encoded before anything is written, so that a refused chart leaves the old files as they are.
    const Bytes main = EncodeChart(chart);
    const std::pair<const char*, Bytes> companions[] = {{".pp", EncodeChart(chart, FileKind::Photos)},
                                                        {".psg", EncodeChart(chart, FileKind::Services)}};
    for (const auto& [extension, bytes] : companions) {
        if (bytes.empty()) {
            std::filesystem::remove(beside(extension));
        } else {
            WriteFile(beside(extension), bytes);
        }
    }
    for (const auto& [name, bytes] : chart.files) WriteFile(beside(name), bytes);
    WriteFile(file, main);
}

}  // namespace zarvo::chartmaker
