// What the items of an entry lead to through the service map: labels, links to chart features, and stations.
#pragma once

#include <vector>

#include "engine/catalogue/codes.h"
#include "engine/content/directory/file/entries.h"

namespace zarvo::engine::directory {

/// The service whose items point into a section of that type, and the other way round.
std::optional<int> ServiceTypeOfSection(const DirectoryTable& table, int sectionType);
std::optional<int> SectionOfServiceType(const DirectoryTable& table, int service);

/// The value of the entry's item that points into a section of that type. Nothing without such an item, for the
/// value 0, and for an entry outside the category.
std::optional<std::uint32_t> GetEntryService(const DirectoryTable& table, int code, int sectionType, Category category);

/// In the order of the items, up to the first that is too long.
std::vector<std::string> GetEntryCategoryLabels(const DirectoryTable& table, int code);

/// The class of the chart features that a group links to.
enum class GroupKind { All = 0, Services = cls::psgiio, Photos = cls::panpho };

struct GroupElement {
    std::string label;
    std::uint32_t value = 0;  ///< The feature's `uniqid`.
};

/// The elements of the entry's first group of that kind, or of all its groups.
std::vector<GroupElement> ReadEntryGroup(const DirectoryTable& table, int code, GroupKind kind, Category category);

/// Where a station lies in a directory.
struct StationAddress {
    int sectionType = 0;
    std::uint32_t offset = 0;
};

struct StationRecord {
    std::uint16_t typeWord = 0;
    StationAddress reference;  ///< Offset 0 for none.
    std::vector<std::uint8_t> data;
};

StationRecord ReadStationRecord(const DirectoryTable& table, StationAddress address);

std::string ReadKeyedBlock(const DirectoryTable& table, int key);

}  // namespace zarvo::engine::directory
