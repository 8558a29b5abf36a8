// Stand-ins for photographs, painted from the chart's own coast and hills, and marked as illustrations.
#pragma once

#include "chartmaker/shipped/seabed.h"
#include "chartmaker/shipped/shipped.h"

namespace zarvo::chartmaker {

/// The list's "photo" and "picture" entries.
void AddIllustrations(Chart& chart, const Waters& waters, const FeatureList& list, const Seabed& seabed);

}  // namespace zarvo::chartmaker
