// The engine's pilot book inside the program's window, worked with the mouse.
#include <QGuiApplication>
#include <QMouseEvent>
#include <QWindow>

#include "chartmaker/directory/directory.h"
#include "program/panels/panels.h"
#include "tests/program/chart/fixture.h"

namespace zarvo::test {
namespace {

namespace made = chartmaker;
namespace book = ctl::FormPilotBooks;

constexpr Position kPort{-1170000, 50740000};
constexpr Colour kLinkColour = 0x0000FF;
// Inside the page view.
constexpr QPoint kPreviousButton{240, 22}, kNextButton{400, 22}, kBelowTheThumb{490, 380};
constexpr QRect kPage{12, 37, 460, 370};

class PilotBookWindow : public ChartFixture {
protected:
    // Page 1 is long and has a link at its end. Page 2 has none.
    void SetUp() override {
        made::Directory places;
        places.Add("Bay", made::PlaceKind::Port, {ToDegrees(kPort.lon), ToDegrees(kPort.lat)})
            .pages.assign(2001, "\\book\\1.htm");
        made::Chart chart("Test", {{-1.3, 50.65}, {-1.0, 50.85}});
        chart.directory = made::EncodeDirectory(places);
        made::WriteChart(chart, d.base.Path("DataEN/5G166T32.kl2").toStdString());
        d.base.Write("DataEN/PB/book/1.htm", QByteArray("line<BR>").repeated(32) + "<A HREF=2.htm>onwards</A>");
        d.base.Write("DataEN/PB/book/2.htm", "two");
        Start();
        View(kDemoPlace, 1);
        P().chart.hasPilotBookPages = true;
        d.Do([this] { panels::ShowPortInfoAtPoint(P(), PixelOf(kPort) + QPoint(12, -12)); });
    }

    QPoint Inside(QPoint point) { return d.On(book::PageView, point); }

    // The book is no control, so the click comes as the window system would send it.
    void Click(QPoint screen) {
        d.Do([screen] {
            QWindow* window = QGuiApplication::topLevelWindows().at(0);
            for (const auto type : {QEvent::MouseButtonPress, QEvent::MouseButtonRelease}) {
                QMouseEvent event(type, screen, window->mapToGlobal(screen), Qt::LeftButton,
                                  type == QEvent::MouseButtonPress ? Qt::LeftButton : Qt::NoButton, {});
                QGuiApplication::sendEvent(window, &event);
            }
        });
    }

    // A point of the first link that is shown.
    std::optional<QPoint> Link() {
        const QString file = d.base.Path("page.png");
        d.Screenshot(file, kPage.translated(Inside({})));
        const QImage page(file);
        for (int y = 0; y < page.height(); ++y) {
            if ((page.pixel(8, y) & 0xFFFFFF) == kLinkColour) return Inside(kPage.topLeft() + QPoint(20, y + 8));
        }
        return std::nullopt;
    }
};

TEST_F(PilotBookWindow, ScrollsFollowsLinksTurnsPagesAndOpensAgain) {
    for (int opening = 0; opening < 2; ++opening) {
        d.Click(ctl::FormPortEnquiry::ShowPilotBookButton);
        ASSERT_FALSE(Link());
        Click(Inside(kBelowTheThumb));
        Click(Link().value());
        EXPECT_FALSE(Link());

        for (const QPoint click : {kPreviousButton, kBelowTheThumb}) Click(Inside(click));
        EXPECT_TRUE(Link());
        Click(Inside(kNextButton));
        EXPECT_FALSE(Link());

        d.Click(book::ExitButton);
        EXPECT_FALSE(d[book::Window].Visible());
    }
}

TEST_F(PilotBookWindow, KeysScrollThePageAndNotTheChartBehindIt) {
    d.Click(ctl::FormPortEnquiry::ShowPilotBookButton);
    ASSERT_FALSE(Link());
    const QString range = d[ctl::RangeText].Caption();
    for (const int key : {key::kPageDown, key::kPageDown, key::kEnd}) d.Key(key);
    EXPECT_TRUE(Link());
    d.Key(key::kPageUp);
    EXPECT_FALSE(Link());
    EXPECT_EQ(d[ctl::RangeText].Caption(), range);
    d.Key(key::kTab);
    EXPECT_TRUE(d[book::ExitButton].HasFocus());
    d.Key({.code = key::kTab, .shift = true});
    d.Key(key::kEnd);
    EXPECT_TRUE(Link());
    d.Key(key::kEscape);
    EXPECT_FALSE(d[book::Window].Visible());
}

}  // namespace
}  // namespace zarvo::test
