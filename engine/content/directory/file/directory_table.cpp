#include "engine/content/directory/file/directory_table.h"

#include "engine/catalogue/directory_format.h"
#include "engine/core/files/record_cursor.h"

namespace zarvo::engine::directory {
namespace {

constexpr std::uint32_t kFileHeaderSize = 8;
constexpr int kFirstRequiredType = kLanguages;
constexpr int kLastRequiredType = kEntries;

bool IsKnownType(int type) { return (type >= kLanguages && type <= kDetailSchemas) || type >= kFirstDetailSection; }

Section ReadSectionHeader(const DataFile& file, std::uint64_t start) {
    SectionReader header(file, start, file.Size());
    Section section{&file, static_cast<std::uint32_t>(start), header.U32(), header.U16()};
    section.recordSize = header.Skip(2).U16();
    section.count = header.U16();
    return section;
}

void CheckSection(const Section& section, std::uint32_t leastRecordSize) {
    Require(section.length <= section.file->Size() - section.start &&
                (section.count == 0 || section.recordSize >= leastRecordSize),
            Fault::BadSectionTable);
}

/// The length of the file header beyond its first eight bytes; nothing when the file is not marked as a chart's.
std::optional<std::uint32_t> ExtraHeaderSize(const DataFile& file) {
    FileCursor cursor(file);
    const std::uint32_t size = cursor.ReadU16();
    cursor.Skip(2);
    return cursor.ReadU32() == kChartMagic ? std::optional(size) : std::nullopt;
}

std::string TextOf(const std::optional<Section>& language, int number, std::size_t limit) {
    Require(language.has_value(), Fault::SectionAbsent);
    return language->At(language->Record(number).U16()).Text(limit);
}

}  // namespace

SectionReader::SectionReader(const DataFile& file, std::uint64_t position, std::uint64_t end)
    : cursor_(file, static_cast<std::uint32_t>(position)), end_(static_cast<std::uint32_t>(end)) {
    Require(position <= end && end <= file.Size(), Fault::OutsideSection);
}

template <class Read>
auto SectionReader::Take(std::size_t count, Read read) {
    Require(count <= Remaining(), Fault::OutsideSection);
    auto value = read();
    Require(!cursor_.Ended(), Fault::OutsideSection);  // the card is gone
    return value;
}

SectionReader& SectionReader::Skip(std::uint64_t count) {
    Require(count <= Remaining(), Fault::OutsideSection);
    cursor_.Skip(static_cast<std::uint32_t>(count));
    return *this;
}

std::uint8_t SectionReader::Byte() {
    return Take(1, [this] { return cursor_.ReadByte(); });
}

std::uint16_t SectionReader::U16() {
    return Take(2, [this] { return cursor_.ReadU16(); });
}

std::uint32_t SectionReader::U32() {
    return Take(4, [this] { return cursor_.ReadU32(); });
}

std::string SectionReader::Bytes(std::size_t count) {
    return Take(count, [&] { return cursor_.ReadBytes(count); });
}

std::string SectionReader::Text(std::size_t limit) {
    std::string text;
    while (text.size() < limit) {
        const std::uint8_t byte = Byte();
        if (byte == 0) break;
        text += static_cast<char>(byte);
    }
    return text;
}

SectionReader Section::Between(std::uint64_t offset, std::uint64_t end) const {
    Require(end <= length, Fault::OutsideSection);
    return {*file, start + offset, start + end};
}

SectionReader Section::Record(int number) const {
    Require(HasRecord(number), Fault::OutsideSection);
    return At(kSectionHeaderSize + static_cast<std::uint64_t>(number - 1) * recordSize);
}

int Section::RecordAt(std::uint32_t offset) const {
    Require(
        offset >= kSectionHeaderSize && offset - kSectionHeaderSize < recordSize * static_cast<std::uint32_t>(count),
        Fault::OutsideSection);
    return static_cast<int>((offset - kSectionHeaderSize) / recordSize) + 1;
}

SectionReader Section::RecordFrom(std::uint32_t offset) const {
    RecordAt(offset);
    return At(offset);
}

DirectoryTable DirectoryTable::LoadDirectoryHeader(std::shared_ptr<const DataFile> file,
                                                   std::optional<std::uint32_t> embeddedAt) {
    DirectoryTable table;
    table.file_ = std::move(file);
    table.base_ = embeddedAt.value_or(0);
    const DataFile& data = *table.file_;
    const std::optional<std::uint32_t> extra = ExtraHeaderSize(data);
    Require(extra || !embeddedAt, Fault::NotAChartFile);

    SectionReader list(data, std::uint64_t{embeddedAt.value_or(extra.value_or(0))} + kFileHeaderSize, data.Size());
    for (int left = list.Skip(2).U16(); left > 0; --left) {
        const std::uint64_t start = std::uint64_t{table.base_} + list.U32();
        Require(start + kSectionHeaderSize <= data.Size(), Fault::BadSectionTable);
        const Section section = ReadSectionHeader(data, start);
        if (IsKnownType(section.type)) {
            CheckSection(section, RecordSizeOf(section.type));
            table.sections_[section.type] = section;
        }
    }
    for (int type = kFirstRequiredType; type <= kLastRequiredType; ++type) {
        Require(table.FindSection(type) != nullptr, Fault::BadSectionTable);
    }
    return table;
}

const Section* DirectoryTable::FindSection(int type) const {
    const auto found = sections_.find(type);
    return found == sections_.end() ? nullptr : &found->second;
}

const Section& DirectoryTable::operator[](int type) const {
    const Section* section = FindSection(type);
    Require(section != nullptr, Fault::SectionAbsent);
    return *section;
}

std::optional<Section> DirectoryTable::FindLanguage(int code) const {
    const Section& languages = (*this)[kLanguages];
    for (int number = 1; number <= languages.count; ++number) {
        SectionReader record = languages.Record(number);
        if (record.U16() != code) continue;
        const Section block = ReadSectionHeader(*file_, std::uint64_t{base_} + record.U32());
        CheckSection(block, kTextOffsetSize);
        return block;
    }
    return std::nullopt;
}

bool DirectoryTable::SelectDirectoryLanguage(int code) {
    const std::optional<Section> block = FindLanguage(code);
    if (block) language_ = block;
    return block.has_value();
}

std::string DirectoryTable::GetLanguageText(int number, std::size_t limit) const {
    return TextOf(language_, number, limit);
}

std::string DirectoryTable::GetEnglishText(int number, std::size_t limit) const {
    return TextOf(FindLanguage(kEnglish), number, limit);
}

std::optional<std::uint32_t> FindDirectoryAddress(const DataFile& chartFile) {
    RecordCursor cursor(chartFile);
    if (cursor.FindRecord(tag::EmbeddedDirectory) != tag::EmbeddedDirectory) return std::nullopt;
    return SectionReader(chartFile, cursor.Start(), cursor.End()).U32();
}

}  // namespace zarvo::engine::directory
