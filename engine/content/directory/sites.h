// Ports, stations, outdoor places and their services, as the engine hands them out. Texts are code page 1252.
#pragma once

#include <array>
#include <cmath>
#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/geo/mercator.h"

namespace zarvo::engine {

/// The numbers are the "kinds" of the exports.
enum class Category : int {
    Port = 1,
    PointOfInterest = 2,
    Lake = 3,
    Town = 4,
    TideStation = 5,
    CurrentStation = 6,
    Outdoor7 = 7,
    Outdoor8 = 8,
    Outdoor9 = 9,
    Outdoor10 = 10,
    All = 11,  ///< Only in a filter.
};

constexpr bool IsStation(Category category) {
    return category == Category::TideStation || category == Category::CurrentStation;
}
constexpr bool IsOutdoor(Category category) {
    return category == Category::Outdoor7 || category == Category::Outdoor9 || category == Category::Outdoor10;
}

/// The largest view range, in nautical miles, at which a site of that level is drawn.
inline double SiteRange(int level) {
    constexpr int kLevelOfRangeOne = 4;
    return level == 0 ? 0 : std::ldexp(1.0, level - kLevelOfRangeOne);
}

struct DirectoryRecord {
    int code = 0;  ///< The site's id. Ports, stations and outdoor places each count from 1.
    std::string name;
    Category kind = Category::Port;
    MercatorPoint position;
};

struct DirectoryEntry : DirectoryRecord {
    std::vector<DirectoryRecord> subRecords;  ///< Berths and other names.
};

enum class ServiceKind : int { Group = 0, Service = 1 };

/// A record of a directory's service table or service group table.
struct ServiceId {
    ServiceKind kind = ServiceKind::Group;
    int item = 0;
    bool operator==(const ServiceId&) const = default;
};

/// Who provides a service: name, telephone, street, town, postcode, state.
using ServiceFeature = std::array<std::string, 6>;

enum class ServiceMatch : std::uint8_t { None = 0, KnownName = 1, HasProviders = 2 };

struct ServiceRecord {
    ServiceId id;
    std::string name;
    ServiceMatch match = ServiceMatch::None;
    std::vector<ServiceFeature> features = {};
};

struct ServiceGroup : ServiceRecord {
    std::vector<ServiceRecord> subRecords;
};

}  // namespace zarvo::engine
