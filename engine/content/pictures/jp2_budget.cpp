#include "engine/content/pictures/jp2_budget.h"

#include <algorithm>
#include <cmath>
#include <optional>

#include "engine/content/pictures/picture_cache.h"

namespace zarvo::engine {
namespace {

constexpr double kMostTiles = 8192, kMostComponents = 4, kMostBlocksInTile = 131072;
/// Every packet takes a byte of the file. The tiles at the edges count as whole ones, which is at most fourfold.
constexpr double kMostPackets = 4 * PictureCache::kWorkBytes;

constexpr std::uint32_t kCodestreamBox = 0x6A703263;  // "jp2c"

enum Marker : std::uint32_t {
    kStreamStart = 0xFF4F,
    kSizes = 0xFF51,
    kCodingStyle = 0xFF52,
    kComponentStyle = 0xFF53,
    kTilePart = 0xFF90,
    kTileData = 0xFF93,
};
constexpr std::size_t kMarkerSize = 2;

/// The markers whose length the decoder follows. Behind any other it looks for the next, two bytes at a time.
constexpr std::uint32_t kKnownMarkers[] = {0xFF50, 0xFF51, 0xFF52, 0xFF53, 0xFF55, 0xFF57, 0xFF58, 0xFF59,
                                           0xFF5C, 0xFF5D, 0xFF5E, 0xFF5F, 0xFF60, 0xFF61, 0xFF63, 0xFF64,
                                           0xFF74, 0xFF75, 0xFF77, 0xFF78, 0xFF90, 0xFF91};

/// A big-endian number, by its distance from the start of its box or marker.
struct Field {
    std::size_t offset, width;
};
constexpr Field kBoxLength{0, 4}, kBoxType{4, 4}, kLongBoxLength{12, 4};
constexpr Field kMarker{0, kMarkerSize}, kSegmentLength{2, 2};
constexpr Field kRight{6, 4}, kBottom{10, 4}, kTileWidth{22, 4}, kTileHeight{26, 4}, kFirstTileLeft{30, 4},
    kFirstTileTop{34, 4}, kComponents{38, 2};
constexpr Field kLayers{6, 2}, kPartLength{6, 4};

/// The offsets of the style byte and of the number of levels; the blocks' and the precincts' sizes follow the levels.
struct CodingLayout {
    std::size_t style, levels;
};
constexpr CodingLayout kForAllComponents{4, 9}, kForOneComponent{5, 6};

/// A box or a marker segment. Beyond the file's end it holds zeros.
struct Segment {
    std::span<const std::uint8_t> file;
    std::size_t start;

    bool InFile() const { return start < file.size(); }
    std::uint32_t Byte(std::size_t offset) const { return start + offset < file.size() ? file[start + offset] : 0; }
    std::uint32_t operator[](Field field) const {
        std::uint32_t value = 0;
        for (std::size_t i = 0; i < field.width; ++i) value = value << 8 | Byte(field.offset + i);
        return value;
    }
};

/// The sizes with which the codestream begins.
std::optional<Segment> FindSizes(std::span<const std::uint8_t> file) {
    constexpr std::size_t kHead = 8, kLongHead = 16;
    for (Segment box{file, 0}; box.InFile();) {
        const bool isLong = box[kBoxLength] == 1;
        const std::size_t head = isLong ? kLongHead : kHead, length = box[isLong ? kLongBoxLength : kBoxLength];
        if (box[kBoxType] == kCodestreamBox) {
            const Segment first{file, box.start + head}, second{file, first.start + kMarkerSize};
            return first[kMarker] == kStreamStart && second[kMarker] == kSizes ? std::optional(second) : std::nullopt;
        }
        if (length < head) break;
        box.start += length;
    }
    return std::nullopt;
}

/// The most that any header asks for one component of one tile.
class Demand {
public:
    Demand(double tileWidth, double tileHeight) : tileWidth_(tileWidth), tileHeight_(tileHeight) {}

    /// Takes the main header and those of the tiles, which may set the coding anew. False when they overlap.
    bool TakeHeaders(Segment segment) {
        constexpr std::size_t kOpenEnd = SIZE_MAX;  // The last part needs no length.
        std::size_t partEnd = kOpenEnd;
        while (segment.InFile()) {
            const std::uint32_t marker = segment[kMarker];
            if (segment.start > partEnd) return false;
            if (marker == kTileData && inTiles_) {
                if (partEnd == kOpenEnd) break;
                segment.start = std::max(partEnd, segment.start + kMarkerSize);
                partEnd = kOpenEnd;
                if (segment[kMarker] != kTilePart) break;
                continue;
            }
            if (marker == kTilePart) {
                inTiles_ = true;
                partEnd = segment[kPartLength] == 0 ? kOpenEnd : segment.start + segment[kPartLength];
            }
            if (marker == kCodingStyle) layers = std::max<double>(layers, segment[kLayers]);
            if (marker == kCodingStyle) TakeCoding(segment, kForAllComponents);
            if (marker == kComponentStyle) TakeCoding(segment, kForOneComponent);
            segment.start += kMarkerSize + (std::ranges::count(kKnownMarkers, marker) ? segment[kSegmentLength] : 0);
        }
        return true;
    }

    double blocks = 0, precincts = 0, layers = 0;

private:
    void TakeCoding(const Segment& coding, CodingLayout layout) {
        constexpr std::size_t kBlockWidth = 1, kBlockHeight = 2, kPrecinctSizes = 5;  // behind the levels
        constexpr int kLeastBlockPower = 2, kLargestPrecincts = 0xFF;
        const auto byte = [&](std::size_t offset) { return static_cast<int>(coding.Byte(layout.levels + offset)); };
        const bool ownPrecincts = (coding.Byte(layout.style) & 1) != 0;
        const int finest = byte(0);

        double allBlocks = 0, allPrecincts = 0;
        for (int resolution = 0; resolution <= finest; ++resolution) {
            // How many pieces of these powers of two cover the resolution.
            const auto pieces = [&](int across, int down) {
                return std::ceil(std::ldexp(tileWidth_, resolution - finest - across)) *
                       std::ceil(std::ldexp(tileHeight_, resolution - finest - down));
            };
            const int powers = ownPrecincts ? byte(kPrecinctSizes + resolution) : kLargestPrecincts;
            const int across = powers % 16, down = powers / 16;
            // Above the coarsest resolution there are three bands of half the size.
            const int halved = resolution > 0;
            allPrecincts += pieces(across, down);
            allBlocks += (halved ? 3 : 1) * pieces(std::min(byte(kBlockWidth) + kLeastBlockPower + halved, across),
                                                   std::min(byte(kBlockHeight) + kLeastBlockPower + halved, down));
        }
        blocks = std::max(blocks, allBlocks);
        precincts = std::max(precincts, allPrecincts);
    }

    double tileWidth_, tileHeight_;
    bool inTiles_ = false;
};

}  // namespace

bool FitsJp2Budget(std::span<const std::uint8_t> file) {
    const std::optional<Segment> sizes = FindSizes(file);
    if (!sizes) return false;
    const auto field = [&sizes](Field which) -> double { return (*sizes)[which]; };
    const double width = field(kRight) - field(kFirstTileLeft), height = field(kBottom) - field(kFirstTileTop);
    const double tileWidth = std::min(field(kTileWidth), width), tileHeight = std::min(field(kTileHeight), height);
    if (tileWidth < 1 || tileHeight < 1) return false;
    const double tiles = std::ceil(width / tileWidth) * std::ceil(height / tileHeight), components = field(kComponents);

    Demand demand(tileWidth, tileHeight);
    return tiles <= kMostTiles && components <= kMostComponents && demand.TakeHeaders(*sizes) &&
           components * demand.blocks <= kMostBlocksInTile &&
           tiles * components * demand.precincts * demand.layers <= kMostPackets;
}

}  // namespace zarvo::engine
