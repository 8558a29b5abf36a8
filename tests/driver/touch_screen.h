// A touch screen, as the window system tells Qt of one. It must outlive the program.
#pragma once

#include <QtGui/qtestsupport_gui.h>

#include <map>
#include <thread>

#include "tests/driver/doubles.h"

namespace zarvo::test {

class TouchScreen : QTest::QTouchEventSequence {
public:
    TouchScreen() : QTouchEventSequence(nullptr, NewDevice(), false) {}

    void Press(QWindow& window, QPoint at, int finger = 0) {
        Tell(window, [&] { press(finger, at, &window); });
        down_[finger] = at;
    }
    void Lift(QWindow& window, int finger = 0) {
        const QPoint at = down_.extract(finger).mapped();
        Tell(window, [&] { release(finger, at, &window); });
    }
    void Slide(QWindow& window, QPoint to, int finger = 0) {
        down_.at(finger) = to;
        Tell(window, [&] { move(finger, to, &window); });
    }
    /// Until the next finger is no part of the same palm.
    static void Wait() { std::this_thread::sleep_for(std::chrono::milliseconds(110)); }

private:
    static QPointingDevice* NewDevice() {
        NeedApplication();
        return QTest::createTouchDevice();
    }

    // The others lie still.
    template <class Change>
    void Tell(QWindow& window, Change change) {
        targetWindow = &window;
        for (const auto& [finger, at] : down_) stationary(finger);
        change();
        commit(false);
    }

    std::map<int, QPoint> down_;
};

}  // namespace zarvo::test
