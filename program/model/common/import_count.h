// What an import from other programs has done.
#pragma once

namespace zarvo::common {

struct ImportCount {
    int added = 0;
    int here = 0;  // already, so they stay as they are
};

}  // namespace zarvo::common
