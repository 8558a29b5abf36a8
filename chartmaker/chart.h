// A chart as plain values in degrees, and the functions that write it as a ".kl2" file with its companions.
// docs/chart-format.md has an example, and the format.
//
// Texts are UTF-8 here and code page 1252 in the file. The same chart always gives the same bytes. What the format
// can't hold is refused with a `ChartError` that names the feature.
#pragma once

#include <array>
#include <cstdint>
#include <deque>
#include <filesystem>
#include <map>
#include <optional>
#include <stdexcept>
#include <string>
#include <variant>
#include <vector>

#include "chartmaker/writer/cells.h"
#include "engine/catalogue/codes.h"
#include "engine/catalogue/file_format.h"

namespace zarvo::chartmaker {

using Bytes = std::vector<std::uint8_t>;

struct ChartError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

using Path = std::vector<LonLat>;
/// The rings of an area, open or closed, in any order and direction: a ring inside another one is a hole.
using Rings = std::vector<Path>;
Rings Rectangle(const Region& region);

using List = std::vector<int>;
struct Unknown {};
/// A number or an enumeration, a list, a text, or the mark "unknown".
using Value = std::variant<double, int, List, std::string, Unknown>;
/// By the attributes' acronyms.
using Attributes = std::map<std::string, Value>;

/// The zoom indexes at which a feature shows: 0 is range 1/8, 3 is range 1, 15 is range 4096.
struct Zoom {
    int min = 0, max = kLastZoom;
};

/// Which point of a text lies on its position.
enum class Justify : std::uint8_t { TopLeft, Top, TopRight, Left, Centre, Right, BottomLeft, Bottom, BottomRight };

struct TextStyle {
    int font = 0;  ///< 0 normal, 1 large, 2 small.
    Justify justify = Justify::Centre;
    int right = 0, up = 0;  ///< Pixels.
    bool hidden = false;
    bool operator==(const TextStyle&) const = default;
};

enum class DepthUnit : std::uint8_t { Metres, Feet, Fathoms };

/// Features with equal keys share a layer. The limits are those of a depth band, in tenths of the unit.
struct LayerKey {
    int code = 0;
    std::int32_t shallow = engine::kDepthNotGiven, deep = engine::kDepthNotGiven;
    DepthUnit unit = DepthUnit::Metres;
    int objectClass = 0;  ///< 0: that of its features. In a text layer, 208 gives the texts a road's symbol.
    bool operator==(const LayerKey&) const = default;
};

struct Object {
    int classCode = 0;
    Attributes attributes = {};
};

struct Feature {
    LayerKey layer;
    std::vector<Object> objects;  ///< One, or a structure and what is chained to it.
    Zoom zoom;
    Rings paths;                      ///< An area's rings, a line's pieces, or one path of one point.
    std::optional<double> depth;      ///< Of a sounding; negative dries.
    std::map<int, TextStyle> styles;  ///< Of a text: each holds from its zoom index up to the next one's.
};

struct Language {
    std::string code = "EN";
    bool wide = false;
    /// By the text in the first language. What is missing here is left out of this language.
    std::map<std::string, std::string> translations = {};
};

struct Header {
    std::string name1, name2;  ///< At most 8 characters each.
    std::array<std::string, 5> information;
    std::vector<std::string> notes;  ///< At most 10.
    int informationCode = 0;
    std::uint32_t informationNumber = 0;
    int chartNumber1 = 0, chartNumber2 = 0;
    int horizontalDatum = 2;  ///< WGS 84.
    int verticalDatum = 0, soundingDatum = 0;
};

struct Chart {
    /// A chart with the world cells only.
    explicit Chart(const std::string& title);
    /// A chart with the world cells and every step of the zoom ladder over a region, unsurveyed beyond it. A region
    /// that crosses the date line ends beyond 180 degrees.
    Chart(const std::string& title, const Region& region);

    // `layerCode` may be a `layer::Group`: the geometry is added. The returned feature stays valid and may be changed.
    Feature& AddArea(int layerCode, int classCode, Rings rings, Attributes attributes = {}, Zoom zoom = {});
    Feature& AddLine(int layerCode, int classCode, Path path, Attributes attributes = {}, Zoom zoom = {});
    /// Points of the layers `Photos` and `Services` go to the companions ".pp" and ".psg".
    Feature& AddPoint(int layerCode, int classCode, LonLat at, Attributes attributes = {}, Zoom zoom = {});
    /// A structure with its lights, topmark and fog signal.
    Feature& AddChain(LonLat at, std::vector<Object> objects, Zoom zoom = {});
    Feature& AddSounding(LonLat at, double depth, Zoom zoom = {});
    Feature& AddName(LonLat at, const std::string& text, TextStyle style = {}, Zoom zoom = {});
    /// Limits in metres; a deep limit of 0 or less dries.
    Feature& AddDepthArea(double shallow, double deep, Rings rings, Zoom zoom = {});
    /// Land and its coastline.
    Feature& AddLand(Rings rings, Zoom zoom = {});
    /// Sea that would look as if it were free of dangers, marked up to range 8.
    Feature& AddUnsurveyed(Rings rings);

    Header header;
    std::vector<Language> languages{Language{}};
    std::vector<Cell> cells;
    /// Layers are drawn in the order in which they first occur here, as far as the format leaves the order free.
    std::deque<Feature> features;
    /// A directory of ports and stations to embed; empty for none.
    Bytes directory;
    /// Files that lie beside the chart, by their path from its folder ("PB/index.htm"). A name that is only an
    /// extension (".bp2") gets the chart's own name in front.
    std::map<std::string, Bytes> files;
};

enum class FileKind { Chart, Photos, Services };

/// The bytes of one of a chart's three files; empty for a companion that has nothing.
Bytes EncodeChart(const Chart& chart, FileKind kind = FileKind::Chart);

/// Writes the ".kl2" file, its companions and `files`, and makes the folders that they need.
void WriteChart(const Chart& chart, const std::filesystem::path& file);

/// Writes a whole file under a temporary name and renames it, so that a failed run leaves no half file.
void WriteFile(const std::filesystem::path& file, const Bytes& bytes);

}  // namespace zarvo::chartmaker
