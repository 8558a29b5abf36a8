// By keys alone, on a desktop that refuses to move the pointer.
#include <QGuiApplication>
#include <QMouseEvent>
#include <QWindow>

#include "program/chart/chart.h"
#include "program/menu/menu.h"
#include "program/model/common/state.h"
#include "program/model/marks/state.h"
#include "tests/driver/driver.h"

namespace zarvo::test {
namespace {

class KeysAlone : public testing::Test {
protected:
    static constexpr QPoint kMouse{400, 300};

    void SetUp() override {
        d.Start();
        Desktop(QEvent::MouseMove, kMouse);
    }

    void Desktop(QEvent::Type type, QPoint at, Qt::MouseButton button = Qt::NoButton) {
        d.Do([=] {
            QWindow* window = QGuiApplication::topLevelWindows().at(0);
            QMouseEvent event(type, at, window->mapToGlobal(at), button, button, {});
            QGuiApplication::sendEvent(window, &event);
        });
    }
    void Repeat(int times, int code) {
        while (times-- > 0) d.Key(code);
    }
    QPoint NewMarkOnScreen() {
        d.Key({.code = 'Q', .shift = true});
        EXPECT_TRUE(d[ctl::MarkEditor].Visible());
        d.Key(key::kEnter);
        EXPECT_FALSE(d[ctl::MarkEditor].Visible());
        return d.On(ctl::ChartPicture, chart::LonLatToXY(p, p.marks.gaMarks[p.marks.gnMarkCount].Place()));
    }

    Driver d;
    Program& p = d.P();
};

TEST_F(KeysAlone, AfterTwoIdleMinutesTheyZoomAndWalkTheMenu) {
    d.Run(120);
    ASSERT_FALSE(d[ctl::ToolStrip].Visible());
    d.Key(key::kPageUp);
    EXPECT_TRUE(d[ctl::ToolStrip].Visible() && d[ctl::EscapeFrame].Visible());
    const QString range = d[ctl::RangeText].Caption();
    Repeat(2, key::kPageUp);
    d.Run(1);
    EXPECT_NE(d[ctl::RangeText].Caption(), range);

    for (int time = 0; time < 2; ++time) {  // the second time, the pointer is there already
        d.Key(key::kEscape);
        d.Key({.code = 'M', .shift = true});
        ASSERT_TRUE(p.ui.Focus() && ctl::Com_Menu.Holds(p.ui.Focus()->Id()));
    }
    for (int presses = 0; presses < 30 && !d[ctl::MenuButton7].HasFocus(); ++presses) d.Key(key::kDown);
    d.Key(key::kEnter);
    EXPECT_TRUE(d[ctl::SettingsPanel].Visible());
}

TEST_F(KeysAlone, TheArrowsMoveThePointerThatIsShown) {
    p.common.gbMousePosPanel = true;
    d.Key(key::kUp);
    d.Key(key::kDown);
    const QString longitude = d[ctl::CursorLongitude].Caption();
    Repeat(10, key::kRight);
    EXPECT_NE(d[ctl::CursorLongitude].Caption(), longitude);
    Desktop(QEvent::MouseMove, kMouse);  // as Qt reports when a widget comes or goes
    EXPECT_LE((NewMarkOnScreen() - kMouse - QPoint(100, 0)).manhattanLength(), 2);

    Desktop(QEvent::MouseMove, kMouse + QPoint(1, 0));
    EXPECT_EQ(p.pointer.Position(), kMouse + QPoint(1, 0));
}

TEST_F(KeysAlone, APressAndItsDragStartAtThePointerThatIsShown) {
    Repeat(10, key::kRight);
    Desktop(QEvent::MouseButtonPress, kMouse, Qt::LeftButton);
    Desktop(QEvent::MouseMove, kMouse + QPoint(0, 1), Qt::LeftButton);
    EXPECT_EQ(p.pointer.Position(), kMouse + QPoint(100, 1));
}

TEST_F(KeysAlone, AMoveThatNobodySawDoesNotCount) {
    d.Do([this] { p.pointer.MoveTo({600, 500}); });
    EXPECT_LE((NewMarkOnScreen() - kMouse).manhattanLength(), 2);
}

}  // namespace
}  // namespace zarvo::test
