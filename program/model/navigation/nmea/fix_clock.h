// The receiver's clock. A receiver that has hung goes on sending its last fix as a good one, and only this shows it.
#pragma once

#include <QString>
#include <optional>

#include "program/model/navigation/state.h"

namespace zarvo::navigation {

class FixClock {
public:
    // Only a clock that was running can stop: some receivers always tell the same time, or none in some sentences.
    void Note(QStringView time, Stamp now) {
        if (time.isEmpty()) return;
        if (time != time_) {
            running_ = now - changedAt_ < kLongestSilence;
            changedAt_ = now;
            time_ = time.toString();
        } else if (running_ && now - changedAt_ >= kLongestSilence) {
            stoppedAt_ = time_;
        }
    }
    // Also while the clock of another receiver runs.
    bool HasStoppedAt(QStringView time) const { return stoppedAt_ && time == *stoppedAt_; }

private:
    QString time_;
    Stamp changedAt_;
    bool running_ = false;
    std::optional<QString> stoppedAt_;
};

}  // namespace zarvo::navigation
