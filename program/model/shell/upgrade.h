// The upgrade of the data folders at every start: missing subfolders are made, and old track and
// logbook files get their present names.
#pragma once

#include "platform/core/types.h"
#include "program/model/shell/state.h"

namespace zarvo::shell {

// A converted file keeps its bytes. A marker of the same stem in "Security" tells the readers that
// it has the old layout.
void UpgradeDataFiles(const State& folders);

}  // namespace zarvo::shell
