// The records of a chart file, byte by byte. Nothing here knows of degrees or cells.
#pragma once

#include <map>
#include <span>

#include "chartmaker/chart.h"
#include "chartmaker/writer/byte_writer.h"

namespace zarvo::chartmaker {

namespace partword = engine::partword;
namespace tag = engine::tag;
using tag::Tag;

/// Bit 63 - s stands for slot s.
using SlotMask = std::uint64_t;

/// What every feature record begins with.
struct Stored {
    int classCode = 0;
    Zoom zoom;
    Bytes attributes;
};

struct Sounding {
    Point at;
    std::uint16_t depth = 0;  ///< From `EncodeDepth`.
};

/// A record with the narrowest length field that fits. `flags` are bits 8 to 14 of the tag word.
void WriteRecord(ByteWriter& out, Tag kind, const Bytes& content, unsigned flags = 0);
void WriteEnd(ByteWriter& out);
void WriteBox(ByteWriter& out, const Box& box, int width);

/// Returns where the position behind the enclosed records is to be patched in.
std::uint32_t WriteSkipBox(ByteWriter& out, const Box& box, bool mercator);
void WriteLayer(ByteWriter& out, const LayerKey& key, std::uint32_t features, const std::map<int, SlotMask>& masks);
void WritePoint(ByteWriter& out, const Stored& stored, Point at, bool chained);
void WriteShape(ByteWriter& out, const Stored& stored, const Box& box, std::span<const std::uint32_t> parts);
/// One group record, or a record each where they lie too far apart for one. They come sorted by x.
void WriteSoundings(ByteWriter& out, const Stored& stored, std::span<const Sounding> soundings, Point origin);
/// No point may repeat the one before it.
void WriteOutline(ByteWriter& out, std::span<const Point> points);

std::uint16_t EncodeDepth(double depth);

}  // namespace zarvo::chartmaker
