/*
 * Builds a section in one pass: records have a fixed size, so the data's start is known before a
 * byte of it is written. Add only queues a record's callback and data; Encode runs the callbacks
 * with the final extents, then appends the data in the same order.
 */
#include "chartmaker/directory/section_writer.h"

namespace zarvo::chartmaker {

std::uint32_t SectionWriter::Add(Fields fields, Bytes data) {
    if (Count() == 0xFFFF) throw ChartError("a section of the directory is full");
    records_.emplace_back(std::move(fields), std::move(data));
    return OffsetOf(Count() - 1);
}

std::uint32_t SectionWriter::AddPointer(Bytes data) {
    return Add([](ByteWriter& out, Extent extent) { out.U32(extent.start); }, std::move(data));
}

Bytes SectionWriter::Encode() const {
    ByteWriter out;
    out.U32(0).U16(type_).U16(0).U16(recordSize_).U16(std::ssize(records_));
    // The closing record shifts the data by one record, although the header's count leaves it out.
    std::uint32_t position = OffsetOf(Count() + (hasClosingRecord ? 1 : 0));
    for (const auto& [fields, data] : records_) {
        const std::uint32_t start = position;
        position += static_cast<std::uint32_t>(data.size());
        // Each callback must write exactly recordSize_ bytes, or the extents no longer match.
        fields(out, {start, position});
    }
    if (hasClosingRecord) out.U32(position).U32(position);
    for (const auto& [fields, data] : records_) out.Append(data);
    out.Zeros(padding);
    out.PatchU32(0, out.Position());
    return out.bytes;
}

}  // namespace zarvo::chartmaker
