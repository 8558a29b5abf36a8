#include "engine/content/directory/file/item_data.h"

namespace zarvo::engine::directory {
namespace {

constexpr std::uint64_t kGroupElementSize = 6;

/// A record of the service map is a pair: section type, service.
std::optional<int> FindPartner(const DirectoryTable& table, int wanted, bool wantedIsSection) {
    const Section* map = table.FindSection(kServiceMap);
    for (int number = 1; map && number <= map->count; ++number) {
        SectionReader record = map->Record(number);
        const int sectionType = record.U16();
        const int service = record.U16();
        if ((wantedIsSection ? sectionType : service) == wanted) return wantedIsSection ? service : sectionType;
    }
    return std::nullopt;
}

/// Nothing for one that is too long.
std::optional<std::string> ReadLabel(const Section& labels, SectionReader record) {
    std::string text = labels.At(record.U32()).Text(kMaxLabelLength + 1);
    if (text.size() > kMaxLabelLength) return std::nullopt;
    return text;
}

SectionReader GroupBlock(const Section& groups, std::uint32_t offset) {
    const int number = groups.RecordAt(offset);
    const std::uint32_t end = number < groups.count ? groups.Record(number + 1).U32() : groups.length - kLinksPadding;
    return groups.Between(groups.At(offset).U32(), end);
}

}  // namespace

std::optional<int> ServiceTypeOfSection(const DirectoryTable& table, int sectionType) {
    return FindPartner(table, sectionType, true);
}

std::optional<int> SectionOfServiceType(const DirectoryTable& table, int service) {
    return FindPartner(table, service, false);
}

std::optional<std::uint32_t> GetEntryService(const DirectoryTable& table, int code, int sectionType,
                                             Category category) {
    const std::optional<int> service = ServiceTypeOfSection(table, sectionType);
    if (!service || !IsEntryListed(table, code, {category})) return std::nullopt;
    for (const Item& item : GetEntryItems(table, code)) {
        if (item.service == *service) return item.value != 0 ? std::optional(item.value) : std::nullopt;
    }
    return std::nullopt;
}

std::vector<std::string> GetEntryCategoryLabels(const DirectoryTable& table, int code) {
    std::vector<std::string> texts;
    const Section* labels = table.FindSection(kLabels);
    for (const Item& item : GetEntryItems(table, code)) {
        if (!labels || SectionOfServiceType(table, item.service) != kLabels) continue;
        Require(item.value <= labels->length, Fault::ItemListOverrun);
        std::optional<std::string> text = ReadLabel(*labels, labels->At(item.value));
        if (!text) break;
        texts.push_back(std::move(*text));
    }
    return texts;
}

std::vector<GroupElement> ReadEntryGroup(const DirectoryTable& table, int code, GroupKind kind, Category category) {
    std::vector<GroupElement> elements;
    const std::optional<std::uint32_t> offset = GetEntryService(table, code, kEntryGroups, category);
    if (!offset) return elements;
    for (SectionReader block = GroupBlock(table[kEntryGroups], *offset); block.Remaining() > 0;) {
        const std::uint32_t count = block.U32();
        const bool wanted = (block.U16() & 0xFF) == static_cast<int>(kind);
        if (!wanted && kind != GroupKind::All) {
            block.Skip(count * kGroupElementSize);
            continue;
        }
        for (std::uint32_t i = 0; i < count; ++i) {
            std::optional<std::string> label = ReadLabel(table[kLabels], table[kLabels].Record(block.U16()));
            Require(label.has_value(), Fault::LabelTooLong);
            elements.push_back({std::move(*label), block.U32()});
        }
        if (kind != GroupKind::All) break;
    }
    return elements;
}

StationRecord ReadStationRecord(const DirectoryTable& table, StationAddress address) {
    Require(ServiceTypeOfSection(table, address.sectionType).has_value(), Fault::NoData);
    const Section& stations = table[address.sectionType];
    SectionReader index = stations.RecordFrom(address.offset);
    StationRecord record;
    record.typeWord = index.U16();
    SectionReader station = stations.At(index.U32());
    record.reference = {station.U16(), station.U32()};
    const std::string bytes = station.Bytes(station.U16());
    record.data.assign(bytes.begin(), bytes.end());
    return record;
}

std::string ReadKeyedBlock(const DirectoryTable& table, int key) {
    const Section& blocks = table[kKeyedBlocks];
    for (int number = 1; number <= blocks.count; ++number) {
        SectionReader record = blocks.Record(number);
        if (record.U16() != key) continue;
        const std::size_t length = record.U16();
        return blocks.At(record.U32()).Bytes(length);
    }
    throw ContentError(Fault::ServiceNotFound);
}

}  // namespace zarvo::engine::directory
