// Touch events as the window system sends them.
#include <QtGui/qtestsupport_gui.h>

#include <QGuiApplication>
#include <QMouseEvent>
#include <QWindow>

#include "program/menu/menu.h"
#include "tests/driver/driver.h"

namespace zarvo::test {
namespace {

struct Finger : QTest::QTouchEventSequence {
    explicit Finger(QWindow* window) : QTouchEventSequence(window, QTest::createTouchDevice(), false) {}
};

TEST(Touch, ATapPressesAMenuButtonAlthoughTheDesktopsPointerMovesMeanwhile) {
    Driver d;
    d.Start();
    d.Do([&] { menu::OpenMainMenu(d.P()); });
    const QPoint settings = d[ctl::MenuButton7].ScreenPlace().center(), beside = settings + QPoint(0, 3);
    QWindow* window = QGuiApplication::topLevelWindows().at(0);
    Finger finger(window);
    d.Do([&] { finger.press(0, settings, window).commit(false); });
    ASSERT_EQ(d.P().pointer.Held(), MouseButton::Left);
    d.Do([&] {
        QMouseEvent move(QEvent::MouseMove, beside, window->mapToGlobal(beside), Qt::NoButton, Qt::NoButton, {});
        QGuiApplication::sendEvent(window, &move);
    });
    d.Do([&] { finger.release(0, settings, window).commit(false); });
    EXPECT_TRUE(d[ctl::SettingsPanel].Visible());
}

}  // namespace
}  // namespace zarvo::test
