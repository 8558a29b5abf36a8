// From an entry of a directory to its station, with units scaled and its reference resolved.
//
// An entry without such a station is `Fault::NoData`. A record that is cut short, of an unknown class or with a wrong
// reference is a fault of its own, never a station.
#pragma once

#include "engine/content/directory/file/directory_table.h"
#include "engine/content/tides/stations/stations.h"

namespace zarvo::engine::tides {

TideStation LoadTideStation(const directory::DirectoryTable& table, int entryCode);
CurrentStation LoadCurrentStation(const directory::DirectoryTable& table, int entryCode);

/// Whether the entry has a station record of that kind that can be read.
bool OpenStationService(const directory::DirectoryTable& table, int entryCode, bool current);

}  // namespace zarvo::engine::tides
