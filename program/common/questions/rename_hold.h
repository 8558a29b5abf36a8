// A press on a mark-type icon or on the data boxes' title: held for a second, it asks for a new name. The release ends
// the hold.
#pragma once

namespace zarvo {
class Program;
}

namespace zarvo::common {

void StartMarkTypeHold(Program& p, int type);
void StartDataBoxSetHold(Program& p);
void EndRenameHold(Program& p);

}  // namespace zarvo::common
