// One opened directory of ports, stations and outdoor places: where its sections lie, and bounded reading in them.
//
// The layout is in docs/content-formats.md. Everything in this folder throws `ContentError` at what it cannot read.
#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <string>

#include "engine/catalogue/directory_format.h"
#include "engine/content/fault.h"
#include "engine/core/files/data_file.h"

namespace zarvo::engine::directory {

/// Reads within one stretch of the file; going beyond it is `Fault::OutsideSection`.
class SectionReader {
public:
    SectionReader(const DataFile& file, std::uint64_t position, std::uint64_t end);

    std::uint32_t Remaining() const { return end_ - cursor_.Position(); }
    SectionReader& Skip(std::uint64_t count);
    std::uint8_t Byte();
    std::uint16_t U16();
    std::uint32_t U32();
    std::int16_t I16() { return static_cast<std::int16_t>(U16()); }
    std::int32_t I32() { return static_cast<std::int32_t>(U32()); }
    std::string Bytes(std::size_t count);
    /// Up to a zero byte, or `limit` characters.
    std::string Text(std::size_t limit);

private:
    template <class Read>
    auto Take(std::size_t count, Read read);

    FileCursor cursor_;
    std::uint32_t end_;
};

/// A header, records of one size, and the data that they point to. Records count from 1, offsets from the header.
struct Section {
    const DataFile* file = nullptr;
    std::uint32_t start = 0;
    std::uint32_t length = 0;
    int type = 0;
    std::uint32_t recordSize = 0;
    int count = 0;

    bool HasRecord(int number) const { return number >= 1 && number <= count; }
    SectionReader At(std::uint64_t offset) const { return Between(offset, length); }
    SectionReader Between(std::uint64_t offset, std::uint64_t end) const;
    SectionReader Record(int number) const;
    /// The number of the record that an offset falls in.
    int RecordAt(std::uint32_t offset) const;
    /// The offset must lie among the records.
    SectionReader RecordFrom(std::uint32_t offset) const;
};

class DirectoryTable {
public:
    /// Reads the section table of a ".bp2" or ".bp3" file, or of the directory at an address in a chart file.
    static DirectoryTable LoadDirectoryHeader(std::shared_ptr<const DataFile> file,
                                              std::optional<std::uint32_t> embeddedAt = std::nullopt);

    /// Null when the directory has none of that type.
    const Section* FindSection(int type) const;
    const Section& operator[](int type) const;

    /// False, and nothing changes, when the directory lacks the language.
    bool SelectDirectoryLanguage(int code);
    /// A text of the selected language, or of English, cut to `limit` characters.
    std::string GetLanguageText(int number, std::size_t limit) const;
    std::string GetEnglishText(int number, std::size_t limit) const;

    std::int32_t timeOffset = 0;  ///< Seconds of the user's time ahead of universal time.
    float directionOffset = 0;    ///< Degrees added to the directions of currents.

private:
    std::optional<Section> FindLanguage(int code) const;

    std::shared_ptr<const DataFile> file_;
    std::uint32_t base_ = 0;
    std::map<int, Section> sections_;
    std::optional<Section> language_;
};

/// Where a chart file says that its directory begins; nothing when it has none.
std::optional<std::uint32_t> FindDirectoryAddress(const DataFile& chartFile);

}  // namespace zarvo::engine::directory
