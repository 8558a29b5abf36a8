// One section of a directory: a header, records of one size, and the data that they point to.
#pragma once

#include <functional>

#include "chartmaker/chart.h"
#include "chartmaker/writer/byte_writer.h"
#include "engine/catalogue/directory_format.h"

namespace zarvo::chartmaker {

class SectionWriter {
public:
    /// Where a record's data came to lie, from the section's start.
    struct Extent {
        std::uint32_t start, end;
    };
    using Fields = std::function<void(ByteWriter&, Extent)>;

    SectionWriter(int type, std::uint32_t recordSize) : type_(type), recordSize_(recordSize) {}

    std::size_t Count() const { return records_.size(); }
    /// Records count from 0 here.
    std::uint32_t OffsetOf(std::size_t record) const {
        return engine::directory::kSectionHeaderSize + static_cast<std::uint32_t>(record) * recordSize_;
    }
    /// Returns the record's offset. `fields` writes the record once the place of its data is known.
    std::uint32_t Add(Fields fields, Bytes data = {});
    /// A record that is only the place of its data.
    std::uint32_t AddPointer(Bytes data);
    Bytes Encode() const;

    std::size_t padding = 0;        ///< Zero bytes at the end.
    bool hasClosingRecord = false;  ///< An uncounted one that holds the end of the data twice.

private:
    int type_;
    std::uint32_t recordSize_;
    std::vector<std::pair<Fields, Bytes>> records_;
};

}  // namespace zarvo::chartmaker
