// The numbers in chart files on which the engine and the chart maker must agree; docs/chart-format.md has the layouts.
#pragma once

#include <cstddef>
#include <cstdint>

namespace zarvo::engine {

inline constexpr std::uint32_t kChartMagic = 0x081273AB;

namespace tag {
enum Tag : int {
    End = 0,  ///< In the top chain it holds the position where the chain goes on.
    CellList = 4,
    Languages = 5,
    EmbeddedDirectory = 6,
    Header = 16,
    Cell = 17,
    Layer = 18,
    SkipBox = 19,
    ShapeWithExtras = 24,
    ShapesWithExtras = 25,
    ShapesOfOneZoomWithExtras = 26,
    Shape = 32,
    Shapes = 33,
    ShapesOfOneZoom = 34,
    Point = 40,
    Points = 41,
    PointsOfOneClass = 42,
    Sounding = 44,
    Soundings = 45,
    Texts = 48,
    BareText = 54,
};
}  // namespace tag

/// The parts of a record's tag word.
namespace tagword {
inline constexpr unsigned kTagBits = 0x3F;
inline constexpr unsigned kWidthShift = 6, kWidthBits = 3;  ///< The length has 1, 2, else 4 bytes.
inline constexpr unsigned kFlagsShift = 8, kFlagsBits = 0x7F;
inline constexpr unsigned kMark = 0x8000;
}  // namespace tagword

/// The word that leads to one part of a shape's outline.
namespace partword {
inline constexpr std::uint32_t kPositionBits = 0x3FFFFFFF;
inline constexpr std::uint32_t kHidden = 0x40000000, kNewRing = 0x80000000;
}  // namespace partword

/// The first byte of a step along an outline: four bits for each axis, or one of these.
namespace stepcode {
inline constexpr int kEndOfPart = 0, kAbsolute = 0x88, kTwoBytes = 0x89;
inline constexpr int kByteFollows = 8;  ///< In place of an axis's four bits.
}  // namespace stepcode

/// In the header: the checksummed block, and the most that the block which it points to may hold.
inline constexpr std::uint32_t kIntegrityPosition = 130;
inline constexpr std::uint32_t kLongestAddressBlock = 32772;
inline constexpr std::size_t kChartNameLength = 8;
inline constexpr int kNoteCount = 10;

/// In one file.
inline constexpr std::size_t kMaxCells = 6000;
/// The side of the picture that a range refers to, and of the smallest cell.
inline constexpr int kReferencePixels = 512;
/// A depth limit from this value up is not given.
inline constexpr std::int32_t kDepthNotGiven = 0x7FFFFFFE;

inline constexpr std::size_t kMaxLanguages = 10;
/// Smaller ids stand for "not set" and "unknown" in attributes.
inline constexpr int kFirstTextId = 10;
inline constexpr std::uint32_t kLongestChartText = 1023;

/// An entry of a text's display control. Its first byte is the justification; the font is in the word behind it.
namespace displaycontrol {
inline constexpr int kAsBefore = 0xFF, kHidden = 16;
inline constexpr int kFontShift = 9, kFontBits = 31;
}  // namespace displaycontrol

/// Tiled pictures.
namespace tpg {
inline constexpr char kVersion[] = "TPG100a0";
inline constexpr std::uint32_t kHeaderSize = 52, kEntrySize = 24;
inline constexpr int kMaxEdge = 4096;
}  // namespace tpg

}  // namespace zarvo::engine
