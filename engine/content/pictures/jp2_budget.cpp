#include "engine/content/pictures/jp2_budget.h"

#include <algorithm>
#include <cmath>

namespace zarvo::engine {
namespace {

constexpr double kMostTiles = 8192, kMostComponents = 4, kMostBlocksInTile = 131072;

enum Marker { kCodingStyle = 0xFF52, kComponentStyle = 0xFF53, kTilePart = 0xFF90, kTileData = 0xFF93 };
constexpr std::uint8_t kStreamStart[] = {0xFF, 0x4F, 0xFF, 0x51};  // and the marker of the sizes

/// Big-endian numbers by their distance from a marker; zeros beyond the file's end.
struct Segment {
    std::span<const std::uint8_t> file;
    std::size_t start;

    std::uint32_t Number(std::size_t offset, std::size_t width) const {
        std::uint32_t value = 0;
        for (std::size_t i = start + offset; i < start + offset + width; ++i)
            value = value << 8 | (i < file.size() ? file[i] : 0);
        return value;
    }
};

/// `style` and `levels` are the offsets of these fields; the block's and the precincts' sizes follow the levels.
double CountBlocks(const Segment& coding, std::size_t style, std::size_t levels, double tileWidth, double tileHeight) {
    const bool ownPrecincts = (coding.Number(style, 1) & 1) != 0;
    const auto finest = static_cast<int>(coding.Number(levels, 1));
    double blocks = 0;
    for (int resolution = 0; resolution <= finest; ++resolution) {
        const std::uint32_t precinct = ownPrecincts ? coding.Number(levels + 5 + resolution, 1) : 0xFF;
        // Above the coarsest resolution there are three bands of half the size.
        const int halved = resolution > 0;
        const auto along = [&](double side, std::uint32_t blockField, std::uint32_t precinctPower) {
            const int power = std::min(static_cast<int>(blockField) + 2, static_cast<int>(precinctPower) - halved);
            return std::ceil(std::ldexp(side, resolution - finest - halved - power));
        };
        blocks += (halved ? 3 : 1) * along(tileWidth, coding.Number(levels + 1, 1), precinct & 15) *
                  along(tileHeight, coding.Number(levels + 2, 1), precinct >> 4);
    }
    return blocks;
}

}  // namespace

bool FitsJp2Budget(std::span<const std::uint8_t> file) {
    const auto found = std::search(file.begin(), file.end(), std::begin(kStreamStart), std::end(kStreamStart));
    if (found == file.end()) return true;
    Segment segment{file, static_cast<std::size_t>(found - file.begin()) + 2};

    const auto field = [&](std::size_t offset) -> double { return segment.Number(offset, 4); };
    const double width = field(6) - field(30), height = field(10) - field(34);  // from the first tile's corner
    const double tileWidth = std::min(field(22), width), tileHeight = std::min(field(26), height);
    if (tileWidth < 1 || tileHeight < 1) return true;
    const double tiles = std::ceil(width / tileWidth) * std::ceil(height / tileHeight);
    if (tiles > kMostTiles || segment.Number(38, 2) > kMostComponents) return false;

    // A tile's own header may set the coding anew.
    for (std::size_t partEnd = 0; segment.start < file.size();) {
        const std::uint32_t marker = segment.Number(0, 2);
        if (marker == kCodingStyle && CountBlocks(segment, 4, 9, tileWidth, tileHeight) > kMostBlocksInTile)
            return false;
        if (marker == kComponentStyle && CountBlocks(segment, 5, 6, tileWidth, tileHeight) > kMostBlocksInTile)
            return false;
        if (marker == kTilePart) partEnd = segment.start + segment.Number(6, 4);
        if (marker == kTileData && partEnd <= segment.start) break;  // The last part needs no length.
        segment.start = marker == kTileData ? partEnd : segment.start + 2 + segment.Number(2, 2);
    }
    return true;
}

}  // namespace zarvo::engine
