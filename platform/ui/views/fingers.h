// The fingers on a touch screen. Qt turns what the first one does into the mouse's events. While it lies there, a
// further one presses only what the control tables mark as `anyfinger`.
#pragma once

#include <QTouchEvent>
#include <optional>

#include "platform/ui/controls.h"

namespace zarvo {

class Fingers {
public:
    Fingers(Stage& stage, Controls& controls) : stage_(stage), controls_(controls) {}

    /// To be told of each touch before Qt makes the mouse's events of it.
    void Follow(const QTouchEvent& event);
    /// To be told of the mouse's release that a finger makes.
    void FirstIsLifted() { firstCounts_ = down_ == 0; }
    /// False when its press has been taken back, and when another one takes its part after it was lifted.
    bool FirstCounts() const { return firstCounts_; }

private:
    void Press(const QEventPoint& point, quint64 time);

    Stage& stage_;
    Controls& controls_;
    bool firstCounts_ = true;
    int down_ = 0;
    quint64 lastDown_ = 0;
    std::optional<int> further_;  // the one that presses something
};

}  // namespace zarvo
