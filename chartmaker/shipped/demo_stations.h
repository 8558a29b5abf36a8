// The tide and current stations of a list "places.txt".
#pragma once

#include "chartmaker/directory/directory.h"
#include "chartmaker/shipped/feature_list.h"

namespace zarvo::chartmaker {

void AddStations(Directory& directory, const FeatureList& list, int level);

}  // namespace zarvo::chartmaker
