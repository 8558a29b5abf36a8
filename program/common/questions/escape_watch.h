// Esc leaves the plain chart, so whoever has asked or waited opens nothing more after it. A question's "no" does not
// tell the two apart; this does.
#pragma once

#include "program/program.h"

namespace zarvo::common {

class EscapeWatch {
public:
    explicit EscapeWatch(const Program& p) : count_(p.common.escapeCount), before_(count_) {}

    // Since the watch was made.
    bool Pressed() const { return count_ != before_; }

private:
    const int& count_;
    int before_;
};

}  // namespace zarvo::common
