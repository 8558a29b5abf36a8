// A touch screen, as the window system tells Qt of one. It must outlive the program.
#pragma once

#include <QtGui/qtestsupport_gui.h>

#include <QGuiApplication>
#include <QStyleHints>
#include <QWindow>
#include <map>
#include <thread>

#include "tests/driver/doubles.h"

namespace zarvo::test {

class TouchScreen {
public:
    // A press may wait for an answer, and the finger be lifted meanwhile.
    void Press(QWindow& window, QPoint at, int finger = 0) {
        down_[finger] = at;
        Tell(window, finger, QEventPoint::Pressed);
    }
    void Slide(QWindow& window, QPoint to, int finger = 0) {
        down_.at(finger) = to;
        Tell(window, finger, QEventPoint::Updated);
    }
    void Lift(QWindow& window, int finger = 0) { Tell(window, finger, QEventPoint::Released); }
    /// The desktop takes the touches for a gesture of its own.
    void Cancel(QWindow& window) {
        down_.clear();
        QTouchEvent event(QEvent::TouchCancel, device_);
        QCoreApplication::sendEvent(&window, &event);
    }

    /// Until the next finger is no part of the same palm.
    static void Wait() { std::this_thread::sleep_for(std::chrono::milliseconds(110)); }
    /// Until the next press is no second half of a double one.
    static void WaitForNextPress() {
        std::this_thread::sleep_for(
            std::chrono::milliseconds(QGuiApplication::styleHints()->mouseDoubleClickInterval()));
    }

private:
    static QPointingDevice* NewDevice() {
        NeedApplication();
        return QTest::createTouchDevice();
    }

    // The others lie still.
    void Tell(QWindow& window, int changed, QEventPoint::State state) {
        QList<QEventPoint> points;
        for (const auto& [finger, at] : down_)
            points.emplace_back(finger, finger == changed ? state : QEventPoint::Stationary, at,
                                window.mapToGlobal(at));
        if (state == QEventPoint::Released) down_.erase(changed);
        qt_handleTouchEventv2(&window, device_, points);
    }

    QPointingDevice* device_ = NewDevice();
    std::map<int, QPoint> down_;
};

}  // namespace zarvo::test
