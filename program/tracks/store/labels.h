// What the user reads in place of a stem: "2017_05_11_1", or "Merge_1 (11.Mai_1 and 12.Mai_2)".
#pragma once

#include <QString>

#include "platform/core/types.h"

namespace zarvo::tracks {

// Where the parts stand in a stem.
inline constexpr int kMonthAt = 5, kDayAt = 8, kDateLength = 10, kTripNumberAt = 11;

// "Merge_" or "Kombi_".
QString MergePrefix();
// "Merge_1" for a merged track of this language; any other text stays as it is.
QString WithoutSources(const QString& stem);
// Whether the program gave this name to a recording, and nobody has changed it: "2017_05_11_1", its date alone, or
// "2017_05_11_1 (2)", a logbook that an earlier version put aside.
bool IsRecordedName(const QString& stem);
// The number of a recording on its day; 0 for any other name.
int TripNumber(const QString& stem);

// The labels of recorded names. Any other name is its own label.

// "May 11. 2017"
QString DateLabel(const QString& stem);
// "11.May 2017   1"
QString ListLabel(const QString& stem, bool fullMonth);
// "(11.Mai_1 and 12.Mai_2)"
QString SourcesLabel(const QString& first, const QString& second);

}  // namespace zarvo::tracks
