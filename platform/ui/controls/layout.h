// Computes places from the tables' measures, rows, columns and grids.
#pragma once

#include "platform/ui/controls/control_data.h"

namespace zarvo {

/// Places everything inside the container, which keeps its own place.
void LayOutInside(ControlData& container);
/// After a measure or the natural size of a control has changed: places it and whatever depends on it.
void LayOutAgain(ControlData& control);

/// The caption, in which a name such as "Round_the_islands" may go on in the next line.
QString WithBreaksInNames(QString caption);

/// Where the tab of each page stands in a `tabs` control; null for a hidden tab.
std::vector<QRect> TabPlaces(const ControlData& tabs);

}  // namespace zarvo
