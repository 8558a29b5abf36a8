// Taking the mode panel away without bringing back what it covered. `CloseModePanel` does both.
#pragma once

namespace zarvo {
class Program;
}

namespace zarvo::common {

void HideModePanel(Program& p);

}  // namespace zarvo::common
