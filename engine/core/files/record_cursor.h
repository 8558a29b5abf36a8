// The framing of chart files and picture indexes: a tag word, a length of 1, 2 or 4 bytes, and the content.
#pragma once

#include "engine/catalogue/file_format.h"
#include "engine/core/files/data_file.h"
#include "engine/core/geo/box.h"

namespace zarvo::engine {

class RecordCursor : public FileCursor {
public:
    using FileCursor::FileCursor;

    /// Reads the header at the position and returns its tag; `tag::End` once the cursor has ended.
    int ReadRecordHeader() {
        tagWord_ = ReadU16();
        const unsigned widthBits = tagWord_ >> tagword::kWidthShift & tagword::kWidthBits;
        width_ = widthBits == 0 ? 1 : widthBits == 1 ? 2 : 4;
        length_ = ReadCount();
        start_ = Position();
        end_ = length_ > ~start_ ? ~0u : start_ + length_;
        if (Ended()) tagWord_ = 0;
        return Tag();
    }
    void SkipRecord() { Seek(end_); }
    int NextRecord() {
        SkipRecord();
        return ReadRecordHeader();
    }
    /// Searches on for a marked record of the tag, following jumps. Returns that tag, or `tag::End` for none.
    int FindRecord(int wanted);

    /// A number as wide as the current record's length.
    std::uint32_t ReadCount() { return width_ == 1 ? ReadByte() : width_ == 2 ? ReadU16() : ReadU32(); }
    /// Four 32-bit values.
    Box ReadBox() { return {ReadI32(), ReadI32(), ReadI32(), ReadI32()}; }

    int Tag() const { return tagWord_ & tagword::kTagBits; }
    /// Bits 8 to 14 of the tag word, whose meaning belongs to the record's kind.
    int Flags() const { return tagWord_ >> tagword::kFlagsShift & tagword::kFlagsBits; }
    bool IsMarked() const { return (tagWord_ & tagword::kMark) != 0; }
    std::uint8_t CountWidth() const { return width_; }
    std::uint32_t Length() const { return length_; }
    std::uint32_t Start() const { return start_; }
    std::uint32_t End() const { return end_; }
    bool IsInRecord() const { return Position() < end_ && !Ended(); }
    bool RecordFitsFile() const { return File().Reaches(end_); }

private:
    std::uint16_t tagWord_ = 0;
    std::uint8_t width_ = 1;
    std::uint32_t length_ = 0, start_ = 0, end_ = 0;
};

}  // namespace zarvo::engine
