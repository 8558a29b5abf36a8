// Joins two stored tracks into a new file. The two sources are only read.
#pragma once

#include "program/tracks/store/voyage_store.h"

namespace zarvo::tracks {

enum class MergeResult { Saved, AlreadyMerged, TooBig, NotRead, NotSaved };

MergeResult MergeTrackFiles(const VoyageStore& store, const QString& first, const QString& second);

}  // namespace zarvo::tracks
