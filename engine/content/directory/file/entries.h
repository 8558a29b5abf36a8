// The places of a directory: their names, positions, kinds and items, and lists of them.
//
// An entry's code is the number of its record in the entry table; one that is none is `Fault::EntryOutOfRange`.
#pragma once

#include <map>
#include <string_view>
#include <vector>

#include "engine/content/directory/file/directory_table.h"
#include "engine/content/directory/sites.h"

namespace zarvo::engine::directory {

enum class EntryMode { MainEntries = 1, SubEntries = 2, All = 3 };

struct EntryFilter {
    Category category = Category::All;
    EntryMode mode = EntryMode::All;
};

/// A service that the place offers, or the way to further data.
struct Item {
    int service = 0;
    std::uint32_t value = 0;
};

std::string GetEntryName(const DirectoryTable& table, int code);
/// That of the position record.
MercatorPoint GetEntryBasePosition(const DirectoryTable& table, int code);
/// Where the icon stands.
MercatorPoint GetEntryPosition(const DirectoryTable& table, int code);
std::optional<int> GetEntryParent(const DirectoryTable& table, int code);
int GetEntryLevel(const DirectoryTable& table, int code);
Category GetEntryCategory(const DirectoryTable& table, int code);
std::vector<Item> GetEntryItems(const DirectoryTable& table, int code);

/// With the entry code as its code.
DirectoryRecord ReadDirectoryRecord(const DirectoryTable& table, int code);

bool IsEntryListed(const DirectoryTable& table, int code, EntryFilter filter);

struct EntryCount {
    int count = 0;
    bool complete = true;  ///< False when an unreadable entry stopped the count.
};
EntryCount CountEntries(const DirectoryTable& table, EntryFilter filter);
/// The largest `SiteRange` of all entries.
double GetMaxSiteRange(const DirectoryTable& table);

/// In the order of the name index: the entries whose name begins with the prefix, in either letter case. A prefix of
/// more than 50 characters finds nothing.
std::vector<int> ListEntriesByName(const DirectoryTable& table, EntryFilter filter, std::string_view prefix = {});
/// By parent, each list in the order of the name index.
std::map<int, std::vector<int>> ListSubEntries(const DirectoryTable& table, Category category);

struct PlacedEntry {
    int code = 0;
    MercatorPoint position;
};
/// In the order of the position table.
std::vector<PlacedEntry> ListPlacedEntries(const DirectoryTable& table, EntryFilter filter);

}  // namespace zarvo::engine::directory
