#include "platform/ui/views/fingers.h"

#include "platform/ui/controls/control_data.h"
#include "platform/ui/views/stage.h"

namespace zarvo {
namespace {

// What comes down together is a palm, of which only the first touch counts.
constexpr quint64 kPalmMilliseconds = 100;

}  // namespace

void Fingers::Follow(const QTouchEvent& event) {
    if (event.type() == QEvent::TouchCancel) return controls_.LoseGrab();
    const bool begins = event.type() == QEvent::TouchBegin;
    if (begins) firstCounts_ = true;
    down_ = int(std::ranges::count_if(event.points(),
                                      [](const QEventPoint& point) { return point.state() != QEventPoint::Released; }));
    for (const QEventPoint& point : event.points()) {
        if (point.state() == QEventPoint::Pressed) {
            const quint64 since = event.timestamp() - std::exchange(lastDown_, event.timestamp());
            const bool first = begins && point.id() == event.points().first().id();
            if (!first && since >= kPalmMilliseconds) Press(point, event.timestamp());
        } else if (point.state() == QEventPoint::Released && further_ == point.id()) {
            further_.reset();
            stage_.Post([this, at = point.position().toPoint()] {
                controls_.MouseUp({.button = MouseButton::Left, .screen = at});
            });
        }
    }
}

void Fingers::Press(const QEventPoint& point, quint64 time) {
    const QPoint at = point.position().toPoint();
    const Control* under = controls_.At(at);
    if (!under || !under->TakesAnyFinger()) return;
    firstCounts_ = false;
    further_ = point.id();
    stage_.Post([this, at, onDesktop = point.globalPosition().toPoint(), time] {
        stage_.Press({.button = MouseButton::Left, .screen = at}, onDesktop, time);
    });
}

}  // namespace zarvo
