// A directory of ports, stations and outdoor places as plain values, and its bytes (docs/content-formats.md).
//
//     Directory ports;
//     ports.Add("Bay", PlaceKind::Port, {-1.1, 50.8}).services = {{"Fuel and repairs", "Diesel"}};
//     ports.Add("Bay Pier", PlaceKind::TideStation, {-1.11, 50.79}).station = EncodeStation(TideConstants{...});
//     chart.directory = EncodeDirectory(ports);   // or chart.files[".bp2"], chart.files[".bp3"]
//
// Stations are read from an embedded directory only, outdoor places from ".bp3" only. Texts are UTF-8 here.
#pragma once

#include "chartmaker/directory/stations.h"

namespace zarvo::chartmaker {

/// The outdoor kinds are named for the engine's numbers.
enum class PlaceKind {
    Port = engine::directory::kPortCode,
    TideStation = engine::directory::kTideStationCode,
    CurrentStation = engine::directory::kCurrentStationCode,
    Outdoor7 = engine::directory::kOutdoor7Code,
    Outdoor9 = engine::directory::kOutdoor9Code,
    Outdoor10 = engine::directory::kOutdoor10Code,
};

struct Service {
    std::string group, name;
    auto operator<=>(const Service&) const = default;
};

struct Detail {
    std::string field;  ///< Its English name.
    std::variant<std::string, int> value;
};

struct Place {
    std::string name;
    PlaceKind kind = PlaceKind::Port;
    LonLat at;
    int level = 10;           ///< It is drawn up to the range 2^(level - 4); 0 never.
    Point iconOffset = {};    ///< Mercator metres.
    std::string parent = {};  ///< The place of the same kind that it is a berth or another name of.
    std::vector<Service> services = {};
    std::vector<Detail> details = {};
    std::vector<std::string> pages = {};  ///< Of its pilot book: "\ports\bay.htm".
    /// The `uniqid` values of the chart's features that provide its services, and of its photos.
    std::vector<std::uint32_t> providers = {}, photos = {};
    std::optional<Station> station = {};
};

struct Directory {
    /// The returned place stays valid.
    Place& Add(const std::string& name, PlaceKind kind, LonLat at) {
        return places.emplace_back(Place{name, kind, at});
    }

    std::deque<Place> places;
    /// By language code, from 2; each by the English text. What is missing stays English.
    std::map<int, std::map<std::string, std::string>> translations;
};

/// What the format can't hold is refused with a `ChartError` that names the place.
Bytes EncodeDirectory(const Directory& directory);

}  // namespace zarvo::chartmaker
