#include "engine/content/directory/file/services.h"

#include <algorithm>

namespace zarvo::engine::directory {
namespace {

/// The offsets in the record of a service or a group.
enum ServiceField { kName = 2, kParent = 4 };
constexpr ServiceId kRoot{};

const Section& SectionOf(const DirectoryTable& table, ServiceKind kind) {
    return table[kind == ServiceKind::Service ? kServices : kServiceGroups];
}

ServiceId ParentOf(const DirectoryTable& table, ServiceId id) {
    return {ServiceKind::Group, SectionOf(table, id.kind).Record(id.item).Skip(kParent).U16()};
}

ServiceNode* FindTreeNode(ServiceNode& node, ServiceId id) {
    if (node.id == id) return &node;
    for (ServiceNode& child : node.children) {
        if (ServiceNode* found = FindTreeNode(child, id)) return found;
    }
    return nullptr;
}

/// Returns the number of nodes added: none when more than `room` are needed.
int AddServiceToTree(const DirectoryTable& table, ServiceNode& root, int service, int room) {
    ServiceNode chain{{ServiceKind::Service, service}};
    for (int length = 1; length <= room; ++length) {
        ServiceNode group{ParentOf(table, chain.id)};
        if (ServiceNode* known = FindTreeNode(root, group.id)) {
            known->children.insert(known->children.begin(), std::move(chain));
            return length;
        }
        group.children.push_back(std::move(chain));
        chain = std::move(group);
    }
    return 0;
}

}  // namespace

std::string GetServiceName(const DirectoryTable& table, ServiceId id) {
    const auto read = [&] {
        return table.GetLanguageText(SectionOf(table, id.kind).Record(id.item).Skip(kName).U16(),
                                     kMaxServiceNameLength);
    };
    return Attempt(read).value_or("");
}

std::vector<ServiceId> ListChildServices(const DirectoryTable& table, ServiceId parent) {
    std::vector<ServiceId> children;
    for (const ServiceKind kind : {ServiceKind::Group, ServiceKind::Service}) {
        for (ServiceId id{kind, 1}; id.item <= SectionOf(table, kind).count; ++id.item) {
            if (ParentOf(table, id) == parent) children.push_back(id);
        }
    }
    return children;
}

bool EntryOffers(const DirectoryTable& table, int code, ServiceId id) {
    const std::vector<Item> items = GetEntryItems(table, code);
    return std::any_of(items.begin(), items.end(), [&](const Item& item) {
        const ServiceId service{ServiceKind::Service, item.service};
        return (id.kind == ServiceKind::Service ? service : ParentOf(table, service)) == id;
    });
}

bool IsServiceOffered(const DirectoryTable& table, Category category, ServiceId id) {
    const std::vector<PlacedEntry> entries = ListPlacedEntries(table, {category});
    return std::any_of(entries.begin(), entries.end(),
                       [&](const PlacedEntry& entry) { return EntryOffers(table, entry.code, id); });
}

ServiceNode BuildServiceTree(const DirectoryTable& table, int code, int maxNodes) {
    GetEntryCategory(table, code);  // an entry of no known kind has no services
    ServiceNode root{kRoot};
    int used = 1;
    for (const Item& item : GetEntryItems(table, code)) {
        used += AddServiceToTree(table, root, item.service, maxNodes - used - 1);
    }
    return root;
}

}  // namespace zarvo::engine::directory
