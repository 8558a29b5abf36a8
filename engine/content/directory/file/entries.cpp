#include "engine/content/directory/file/entries.h"

#include <algorithm>
#include <utility>

#include "engine/content/text_order.h"

namespace zarvo::engine::directory {
namespace {

constexpr std::size_t kMaxPrefixLength = 50;
constexpr std::uint32_t kItemSize = 6;

/// The offsets of the three fields of an entry record, and of a name record.
enum EntryField { kData = 0, kPositionRecord = 4, kNameRecord = 8 };
enum NameField { kText = 0, kParent = 4, kOwner = 8 };
/// The same of an entry's data.
enum DataField { kKindWord = 0, kIconOffset = 2, kItems = 6 };

std::uint32_t FieldOf(const DirectoryTable& table, int code, EntryField field) {
    const Section& entries = table[kEntries];
    Require(entries.HasRecord(code), Fault::EntryOutOfRange);
    return entries.Record(code).Skip(field).U32();
}

SectionReader EntryData(const DirectoryTable& table, int code, DataField field) {
    return table[kEntries].At(FieldOf(table, code, kData)).Skip(field);
}

std::uint32_t NameFieldOf(const DirectoryTable& table, int code, NameField field) {
    return table[kNames].RecordFrom(FieldOf(table, code, kNameRecord)).Skip(field).U32();
}

Category DecodeCategory(std::uint16_t kindWord) {
    constexpr int kCodeBits = 0x7F;
    constexpr std::pair<PlaceCode, Category> kCodes[] = {{kPortCode, Category::Port},
                                                         {kPointOfInterestCode, Category::PointOfInterest},
                                                         {kTownCode, Category::Town},
                                                         {kLakeCode, Category::Lake},
                                                         {kTideStationCode, Category::TideStation},
                                                         {kCurrentStationCode, Category::CurrentStation},
                                                         {kOutdoor7Code, Category::Outdoor7},
                                                         {kOutdoor8Code, Category::Outdoor8},
                                                         {kOutdoor9Code, Category::Outdoor9},
                                                         {kOutdoor10Code, Category::Outdoor10}};
    for (const auto& [code, category] : kCodes) {
        if (code == (kindWord / kLevelCount & kCodeBits)) return category;
    }
    throw ContentError(Fault::BadCategory);
}

int CompareWithIndexName(const Section& names, int number, std::string_view prefix) {
    return CompareIndexNames(prefix, names.At(names.Record(number).U32()).Text(prefix.size()), prefix.size());
}

/// The number of the first name record that does not sort before the prefix.
int SearchNameIndex(const Section& names, std::string_view prefix) {
    int low = 1, high = names.count + 1;
    while (low < high) {
        const int middle = (low + high) / 2;
        if (CompareWithIndexName(names, middle, prefix) > 0) {
            low = middle + 1;
        } else {
            high = middle;
        }
    }
    return low;
}

}  // namespace

std::string GetEntryName(const DirectoryTable& table, int code) {
    return table[kNames].At(NameFieldOf(table, code, kText)).Text(kMaxNameLength);
}

MercatorPoint GetEntryBasePosition(const DirectoryTable& table, int code) {
    SectionReader record = table[kPositions].RecordFrom(FieldOf(table, code, kPositionRecord));
    return {record.I32(), record.I32()};
}

MercatorPoint GetEntryPosition(const DirectoryTable& table, int code) {
    const MercatorPoint base = GetEntryBasePosition(table, code);
    SectionReader data = EntryData(table, code, kIconOffset);
    return {static_cast<std::int32_t>(std::int64_t{base.x} + data.I16()),
            static_cast<std::int32_t>(std::int64_t{base.y} + data.I16())};
}

std::optional<int> GetEntryParent(const DirectoryTable& table, int code) {
    const std::uint32_t parent = NameFieldOf(table, code, kParent);
    if (parent == 0) return std::nullopt;
    return table[kEntries].RecordAt(parent);
}

int GetEntryLevel(const DirectoryTable& table, int code) {
    return EntryData(table, code, kKindWord).U16() % kLevelCount;
}

Category GetEntryCategory(const DirectoryTable& table, int code) {
    return DecodeCategory(EntryData(table, code, kKindWord).U16());
}

std::vector<Item> GetEntryItems(const DirectoryTable& table, int code) {
    SectionReader data = EntryData(table, code, kItems);
    const std::uint32_t count = data.U16();
    Require(count * kItemSize < data.Remaining(), Fault::ItemListOverrun);
    std::vector<Item> items(count);
    for (Item& item : items) item = {data.U16(), data.U32()};
    return items;
}

DirectoryRecord ReadDirectoryRecord(const DirectoryTable& table, int code) {
    return {code, GetEntryName(table, code), GetEntryCategory(table, code), GetEntryBasePosition(table, code)};
}

bool IsEntryListed(const DirectoryTable& table, int code, EntryFilter filter) {
    if (GetEntryCategory(table, code) != filter.category && filter.category != Category::All) return false;
    return filter.mode == EntryMode::All ||
           GetEntryParent(table, code).has_value() == (filter.mode == EntryMode::SubEntries);
}

EntryCount CountEntries(const DirectoryTable& table, EntryFilter filter) {
    EntryCount result;
    for (int code = 1; code <= table[kEntries].count && result.complete; ++code) {
        const std::optional<bool> listed = Attempt([&] { return IsEntryListed(table, code, filter); });
        result.complete = listed.has_value();
        if (listed.value_or(false)) ++result.count;
    }
    return result;
}

double GetMaxSiteRange(const DirectoryTable& table) {
    int level = 0;
    for (int code = 1; code <= table[kEntries].count; ++code) level = std::max(level, GetEntryLevel(table, code));
    return SiteRange(level);
}

std::vector<int> ListEntriesByName(const DirectoryTable& table, EntryFilter filter, std::string_view prefix) {
    std::vector<int> codes;
    if (prefix.size() > kMaxPrefixLength) return codes;
    const Section& names = table[kNames];
    for (int number = prefix.empty() ? 1 : SearchNameIndex(names, prefix); number <= names.count; ++number) {
        if (!prefix.empty() && CompareWithIndexName(names, number, prefix) != 0) break;
        const int code = table[kEntries].RecordAt(names.Record(number).Skip(kOwner).U32());
        if (IsEntryListed(table, code, filter)) codes.push_back(code);
    }
    return codes;
}

std::map<int, std::vector<int>> ListSubEntries(const DirectoryTable& table, Category category) {
    std::map<int, std::vector<int>> children;
    for (const int code : ListEntriesByName(table, {category})) {
        if (const std::optional<int> parent = GetEntryParent(table, code)) children[*parent].push_back(code);
    }
    return children;
}

std::vector<PlacedEntry> ListPlacedEntries(const DirectoryTable& table, EntryFilter filter) {
    std::vector<PlacedEntry> entries;
    const Section& positions = table[kPositions];
    for (int number = 1; number <= positions.count; ++number) {
        SectionReader record = positions.Record(number);
        const MercatorPoint position{record.I32(), record.I32()};
        const int code = table[kEntries].RecordAt(record.U32());
        if (IsEntryListed(table, code, filter)) entries.push_back({code, position});
    }
    return entries;
}

}  // namespace zarvo::engine::directory
