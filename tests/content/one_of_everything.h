// A small directory with every kind of place and station. The stations 1 to 4 are tides, 5 to 9 currents.
#pragma once

#include "chartmaker/directory/directory.h"

namespace zarvo::test {

inline chartmaker::Directory OneOfEverything() {
    using namespace chartmaker;
    Directory directory;
    const auto add = [&](const char* name, PlaceKind kind) -> Place& {
        return directory.Add(name, kind, {-1.1, 50.8});
    };
    Place& port = add("Bay", PlaceKind::Port);
    port.services = {{"Fuel", "Diesel"}};
    port.details = {{"vhf", 12}, {"Tel.", "0"}};
    port.pages = {"\\b\\1.htm"};
    port.providers = port.photos = {1};
    add("Basin", PlaceKind::Port).parent = "Bay";
    add("Hill", PlaceKind::Outdoor7);

    const Harmonics waves{0.1, {{"M2", {1, 100}}, {"S2", {0.3, 140}}}};
    add("1", PlaceKind::TideStation).station = EncodeStation(TideConstants{waves});
    add("2", PlaceKind::TideStation).station = EncodeStation(SubordinateTide{"1", {10, 1, 0}, {20, 1, 0}});
    add("3", PlaceKind::TideStation).station =
        EncodeStation(StandardPort{{5, 4, 2, 1}, std::vector<double>(10, 2), {{{1.5, 100}}}});
    add("4", PlaceKind::TideStation).station =
        EncodeStation(SecondaryPort{"3", {0, 10, 360, 20}, {0, 10, 360, 20}, {1, 1, 1, 1}});
    add("5", PlaceKind::CurrentStation).station =
        EncodeStation(CurrentConstants{90, 270, waves, CurrentConstants::Squared});
    add("6", PlaceKind::CurrentStation).station = EncodeStation(SubordinateCurrent{"5", {5, 5, 5, 5}, 1, 1, 90, 270});
    add("7", PlaceKind::CurrentStation).station =
        EncodeStation(CurrentConstants{90, 270, waves, CurrentConstants::NorthAndEast, {0.1, {}}});
    add("8", PlaceKind::CurrentStation).station = EncodeStation(SubordinateCurrent{"7", {5, 5, 5, 5}, 1, 1, 90, 270});
    StreamTable table{"3", {}};
    for (int i = 0; i < 13; ++i) table.rows[i] = {90, i % 6 + 1.0, 1};
    add("9", PlaceKind::CurrentStation).station = EncodeStation(table);
    return directory;
}

}  // namespace zarvo::test
