/*
 * Encodes chart records as a tag word, a length and the content. Nearly all of them pass through
 * WriteCounted, which chooses the width of the length and of the counts inside. Boxes and outlines
 * are written bare, without a tag. An outline is a run of steps that end with a marker, and a
 * shape record refers to its parts by 32-bit words that the caller supplies.
 */
#include "chartmaker/writer/records.h"

#include <algorithm>
#include <cmath>

namespace zarvo::chartmaker {
namespace {

using namespace engine::tagword;

constexpr unsigned kChained = 0x4000;
constexpr unsigned kMercatorBox = 0x0100;

/// A count inside a record is as wide as the record's length, so the content is made for each width until it fits.
template <class MakeContent>
void WriteCounted(ByteWriter& out, Tag kind, unsigned flags, MakeContent make) {
    // The content is built afresh for each width, so the callback must do nothing but write to its
    // own writer. With 300 bytes, 300 >> 8 is 1 and width 1 is refused; 300 >> 16 is 0 and width 2
    // is taken.
    for (const int width : {1, 2, 4}) {
        ByteWriter content;
        make(content, width);
        if (width < 4 && content.bytes.size() >> (8 * width) != 0) continue;
        // Halving turns the widths 1, 2 and 4 into the codes 0, 1 and 2.
        out.U16(kMark | flags | (width / 2) << kWidthShift | kind).Put(content.Position(), width).Append(content.bytes);
        return;
    }
}

void WriteStored(ByteWriter& out, const Stored& stored, int countWidth) {
    // Both zooms share a byte and must lie within 0 to 15: 3 and 12 give 3 * 16 + 12 = 60.
    out.U8(stored.classCode).U8(stored.zoom.min * 16 + stored.zoom.max);
    out.Put(std::ssize(stored.attributes), countWidth).Append(stored.attributes);
}

bool Within(int value, int low, int high) { return value >= low && value <= high; }

}  // namespace

void WriteRecord(ByteWriter& out, Tag kind, const Bytes& content, unsigned flags) {
    // The content holds no count that depends on the width, so the width is ignored.
    WriteCounted(out, kind, flags, [&](ByteWriter& record, int) { record.Append(content); });
}

void WriteEnd(ByteWriter& out) { WriteRecord(out, tag::End, Bytes(4, 0xFF)); }

void WriteBox(ByteWriter& out, const Box& box, int width) {
    out.Put(box.x0, width).Put(box.y0, width).Put(box.x1, width).Put(box.y1, width);
}

std::uint32_t WriteSkipBox(ByteWriter& out, const Box& box, bool mercator) {
    ByteWriter content;
    WriteBox(content, box, mercator ? 4 : 2);
    WriteRecord(out, tag::SkipBox, content.U32(0).bytes, mercator ? kMercatorBox : 0);
    // The zero written last is the placeholder, so it takes up the final four bytes.
    return out.Position() - 4;
}

void WriteLayer(ByteWriter& out, const LayerKey& key, std::uint32_t features, const std::map<int, SlotMask>& masks) {
    // Where the key names no class, a layer with a single class gets that one's code, and a mixed
    // layer gets 0.
    const int onlyClass = masks.size() == 1 ? masks.begin()->first : 0;
    ByteWriter content;
    content.U8(key.code).U16(0).U32(features).U32(key.objectClass != 0 ? key.objectClass : onlyClass);
    content.U32(key.shallow).U32(key.deep);
    for (const auto& [classCode, mask] : masks) {
        // The upper half goes first, so slots 0 to 31 come before 32 to 63.
        content.U8(classCode).U32(static_cast<std::uint32_t>(mask >> 32)).U32(static_cast<std::uint32_t>(mask));
    }
    WriteRecord(out, tag::Layer, content.bytes, static_cast<unsigned>(key.unit) << kFlagsShift);
}

void WritePoint(ByteWriter& out, const Stored& stored, Point at, bool chained) {
    WriteCounted(out, tag::Point, chained ? kChained : 0, [&](ByteWriter& content, int width) {
        WriteStored(content, stored, width);
        content.U32(at.x).U32(at.y);
    });
}

void WriteShape(ByteWriter& out, const Stored& stored, const Box& box, std::span<const std::uint32_t> parts) {
    WriteCounted(out, tag::Shape, 0, [&](ByteWriter& content, int width) {
        WriteBox(content, box, 2);
        WriteStored(content, stored, width);
        content.Put(std::ssize(parts), width);
        for (const std::uint32_t part : parts) content.U32(part);
    });
}

void WriteSoundings(ByteWriter& out, const Stored& stored, std::span<const Sounding> soundings, Point origin) {
    Point size;
    // The offsets are written as 16 unsigned bits, so the origin may not lie east or north of any
    // sounding.
    for (const Sounding& s : soundings)
        size = {std::max(size.x, s.at.x - origin.x), std::max(size.y, s.at.y - origin.y)};
    if (soundings.size() > 1 && size.x <= 0xFFFF && size.y <= 0xFFFF) {
        WriteCounted(out, tag::Soundings, 0, [&](ByteWriter& content, int width) {
            content.U32(origin.x).U32(origin.y).U16(size.x).U16(size.y);
            WriteStored(content, stored, width);
            for (const Sounding& s : soundings) content.U16(s.depth).U16(s.at.x - origin.x).U16(s.at.y - origin.y);
        });
        return;
    }
    for (const Sounding& s : soundings) {
        WriteCounted(out, tag::Sounding, 0, [&](ByteWriter& content, int width) {
            WriteStored(content, stored, width);
            content.U16(s.depth).U32(s.at.x).U32(s.at.y);
        });
    }
}

void WriteOutline(ByteWriter& out, std::span<const Point> points) {
    using namespace engine::stepcode;
    out.U16(points[0].x).U16(points[0].y);
    // The forms are tried from the shortest, one byte, to the longest, five. The step (3, -2) fits
    // one byte as 0x3E.
    for (std::size_t i = 1; i < points.size(); ++i) {
        const int dx = points[i].x - points[i - 1].x, dy = points[i].y - points[i - 1].y;
        const bool dxFitsByte = Within(dx, -128, 127), dyFitsByte = Within(dy, -128, 127);
        if (Within(dx, -7, 7) && Within(dy, -7, 7)) {
            out.U8((dx & 15) << 4 | (dy & 15));
        } else if (dxFitsByte && Within(dy, -6, 7)) {  // -7 would be kTwoBytes
            out.U8(kByteFollows << 4 | (dy & 15)).U8(dx);
        } else if (Within(dx, -7, 7) && dyFitsByte) {
            out.U8((dx & 15) << 4 | kByteFollows).U8(dy);
        } else if (dxFitsByte && dyFitsByte) {
            out.U8(kTwoBytes).U8(dx).U8(dy);
        } else {
            // A step too long for signed bytes is replaced by the position itself, so points must
            // fit 16 bits.
            out.U8(kAbsolute).U16(points[i].x).U16(points[i].y);
        }
    }
    out.U8(kEndOfPart);
}

std::uint16_t EncodeDepth(double depth) {
    constexpr double kUnits[] = {0.1, 1, 10, 100};
    // The finest unit that fits wins. A depth of 12.34 is stored as 123 tenths; 1000 would need
    // 10000 tenths, so it becomes 1000 whole units at scale 1, or 16384 + 1000 = 17384. Negative
    // counts keep their low 14 bits, and NaN fits no scale and is refused.
    for (unsigned scale = 0; scale < 4; ++scale) {
        const double count = std::round(depth / kUnits[scale]);
        if (count >= -8192 && count <= 8191)
            return static_cast<std::uint16_t>(scale << 14 | (static_cast<int>(count) & 0x3FFF));
    }
    throw ChartError("the depth is out of range");
}

}  // namespace zarvo::chartmaker
