// The details, photo names and pilot-book page names of a port or an outdoor place. These answer failures with 0.
#include <array>

#include "engine/content/directory/linked_features.h"
#include "engine/content/exports/site_frame.h"
#include "engine/core/text/plain_text.h"

using namespace zarvo::engine;

namespace {

constexpr int kBadArgument = -2;
constexpr int kDetailDecimals = 6;

/// Ports have the first fourteen.
constexpr int kPortFieldCount = 14;
constexpr std::array kDetailFields = {
    "Tel.",    "Address",    "Street name",    "City name",        "State",
    "Zipcode", "vhf",        "MonitorVhf",     "Transient Berths", "Transient Moorings",
    "Opening", "Max Length", "Approach Depth", "Docksite Depth",   "Information",
    "Name2",   "Name3",      "Name4",          "Trail Number",     "Elevation"};

constexpr int FieldCount(Sites sites) {
    return sites == Sites::Marine ? kPortFieldCount : static_cast<int>(kDetailFields.size());
}

Sites SitesOf(SiteKey site) { return site.outdoor ? Sites::Outdoor : Sites::Marine; }
SiteKey Place(int code, int kind) { return SiteKey::Outdoor(code, static_cast<Category>(kind)); }

/// Bad arguments are told before missing data.
template <class Work>
int Quietly(Sites sites, bool goodArguments, Work&& work) {
    return FailureAsNothing(WithMap([&](ChartMap& map) -> int {
        if (!goodArguments) return kBadArgument;
        return HasData(map, sites) ? work(map) : KL_NOTHING;
    }));
}

int CountFields(Sites sites) {
    return Quietly(sites, true, [sites](ChartMap&) { return FieldCount(sites); });
}

void PutValue(char** out, const directory::DetailValue& value) {
    if (const auto* text = std::get_if<std::string>(&value)) PutText(out, *text);
    if (const auto* whole = std::get_if<std::int64_t>(&value))
        PutText(out, std::to_string(static_cast<std::int32_t>(*whole)));
    if (const auto* number = std::get_if<float>(&value)) PutText(out, FormatFixed(*number, 0, kDetailDecimals));
}

int PutDetail(SiteKey site, int field, char** name, char** value) {
    const bool good = field >= 0 && field < FieldCount(SitesOf(site)) && name && value;
    return Quietly(SitesOf(site), good, [&](ChartMap& map) -> int {
        const char* fieldName = kDetailFields[static_cast<std::size_t>(field)];
        const std::optional<directory::DetailResult> detail = map.Directory().GetDetail(site, fieldName);
        if (!detail || detail->values.empty()) return KL_NOTHING;
        PutValue(value, detail->values.front());
        return PutText(name, fieldName);
    });
}

struct NameLists {
    struct OfSites {
        std::vector<std::string> photos, pages;
    };
    using List = std::vector<std::string> OfSites::*;

    static std::vector<std::string>& Get(Sites sites, List list) {
        NameLists& lists = Root().Store<NameLists>();
        return (sites == Sites::Marine ? lists.marine : lists.outdoor).*list;
    }

    OfSites marine, outdoor;
};
constexpr NameLists::List kPhotos = &NameLists::OfSites::photos;
constexpr NameLists::List kPages = &NameLists::OfSites::pages;

int ListNames(SiteKey site, NameLists::List list) {
    return Quietly(SitesOf(site), true, [&](ChartMap& map) {
        std::vector<std::string>& names = NameLists::Get(SitesOf(site), list);
        names.clear();
        try {
            names = list == kPhotos ? GetPhotoNames(map, site) : map.Directory().GetServiceCategories(site);
        } catch (const PelagrimException& error) {
            if (list == kPhotos && error.IsFatal()) ShowFatalError(error, "Fatal error");
        }
        return static_cast<int>(names.size());
    });
}

int PutName(Sites sites, NameLists::List list, int index, char** name) {
    return Guarded([&] {
        const std::vector<std::string>& names = NameLists::Get(sites, list);
        return Quietly(sites, index >= 0 && index < std::ssize(names) && name && *name,
                       [&](ChartMap&) { return PutText(name, names[static_cast<std::size_t>(index)]); });
    });
}

}  // namespace

int klCountPortDetails() { return CountFields(Sites::Marine); }
int klGetPortDetail(int port, int field, char** name, char** value) {
    return PutDetail(SiteKey::Port(port), field, name, value);
}
int klListPortPhotos(int port) { return ListNames(SiteKey::Port(port), kPhotos); }
int klGetPortPhotoName(int index, char** name) { return PutName(Sites::Marine, kPhotos, index, name); }
int klListPortPilotPages(int port) { return ListNames(SiteKey::Port(port), kPages); }
int klGetPortPilotPageName(int index, char** name) { return PutName(Sites::Marine, kPages, index, name); }

int klCountOutdoorDetails() { return CountFields(Sites::Outdoor); }
int klGetOutdoorDetail(int code, int kind, int field, char** name, char** value) {
    return PutDetail(Place(code, kind), field, name, value);
}
int klListOutdoorPhotos(int code, int kind) { return ListNames(Place(code, kind), kPhotos); }
int klGetOutdoorPhotoName(int index, char** name) { return PutName(Sites::Outdoor, kPhotos, index, name); }
int klListOutdoorPilotPages(int code, int kind) { return ListNames(Place(code, kind), kPages); }
int klGetOutdoorPilotPageName(int index, char** name) { return PutName(Sites::Outdoor, kPages, index, name); }
