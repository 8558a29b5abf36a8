// The entries of one directory that lie nearest to a point, nearest first; of equal ones the earlier comes first.
#pragma once

#include "engine/content/directory/file/entries.h"

namespace zarvo::engine::directory {

/// By the straight distance in Mercator metres.
std::vector<int> FindNearestEntries(const DirectoryTable& table, EntryFilter filter, MercatorPoint point,
                                    std::size_t count);

/// Those that offer a service, or one of a group, by the rhumb-line distance.
std::vector<int> FindNearestOffering(const DirectoryTable& table, Category category, MercatorPoint point,
                                     ServiceId service, std::size_t count);

float RhumbDistanceNm(MercatorPoint from, MercatorPoint to);

}  // namespace zarvo::engine::directory
