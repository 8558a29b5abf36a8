// The hierarchy of service groups and services in a directory, and which places offer them.
#pragma once

#include <vector>

#include "engine/content/directory/file/entries.h"

namespace zarvo::engine::directory {

/// In the selected language, at most 37 characters; empty when it cannot be read.
std::string GetServiceName(const DirectoryTable& table, ServiceId id);

constexpr bool IsHiddenService(ServiceId id) { return id.item >= kFirstHiddenService && id.item <= kLastHiddenService; }

/// The groups and then the services directly under a group.
std::vector<ServiceId> ListChildServices(const DirectoryTable& table, ServiceId parent);
inline std::vector<ServiceId> ListTopLevelServices(const DirectoryTable& table) { return ListChildServices(table, {}); }

/// Whether the entry has the service, or a service directly under the group.
bool EntryOffers(const DirectoryTable& table, int code, ServiceId id);
bool IsServiceOffered(const DirectoryTable& table, Category category, ServiceId id);

struct ServiceNode {
    ServiceId id;
    std::vector<ServiceNode> children = {};  ///< The one added last comes first.
};

/// The services that an entry's items name, under their groups and a root. The tree has fewer than `maxNodes` nodes:
/// an item that would need more is left out.
ServiceNode BuildServiceTree(const DirectoryTable& table, int code, int maxNodes);

}  // namespace zarvo::engine::directory
