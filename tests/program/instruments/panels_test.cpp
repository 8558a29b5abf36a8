#include "program/chart/chart.h"
#include "program/instruments/instruments.h"
#include "program/routes/state.h"
#include "tests/driver/driver.h"

namespace zarvo::test {
namespace {

using testing::HasSubstr;

struct Instruments : testing::Test {
    Instruments() { d.Start(); }

    void Drop(ControlId button, ControlId target) {
        d.Drag(d[button].ScreenPlace().center(), d[target].ScreenPlace().center());
    }
    void RightDrag(QPoint from, QPoint to) { d.Drag(d.On(ctl::Kart1, from), d.On(ctl::Kart1, to), MouseButton::Right); }
    void OpenEditor() {
        d.Click(ctl::DataBoxTitle3, MouseButton::Right);
        d.Answer(true);
    }
    instruments::State& Own() { return d.P().instruments; }

    Driver d;
};

}  // namespace

TEST_F(Instruments, ARearrangedSetComesBackAndCancelUndoes) {
    d.Click(ctl::DataBoxSetName);
    OpenEditor();
    Drop(ctl::DepthSource, ctl::DataBoxTitle3);
    Drop(ctl::RedColour, ctl::DataBoxValue3);
    d.Click(ctl::EditorSaveButton);
    EXPECT_EQ(d.base.Read("DataEN/InsRekkeTall").mid(140, 4).toHex(), "12000000");

    d.Reboot();
    d.Start();
    d.Click(ctl::DataBoxSetName);
    OpenEditor();
    Drop(ctl::SogSource, ctl::DataBoxBar3);
    d.Click(ctl::EditorCancelButton);
    EXPECT_EQ(d[ctl::DataBoxTitle3].Caption(), "Depth");
    EXPECT_EQ(d[ctl::DataBoxValue3].Fore(), colours::kRed);
}

TEST_F(Instruments, TitlesMakeNoPhantomRoute) {
    d.Do([&] { d.P().routes.Replace({}), instruments::SetDataBoxTitles(d.P()); });
    EXPECT_EQ(d.P().routes.gnRouteCount, 0);
    EXPECT_EQ(Own().gaDataBoxTypes[instruments::kDistanceToPoint].title, "Distance RP - 1");
    EXPECT_EQ(Own().gaDataBoxTypes[instruments::kCrossTrackError].title, "No XTE calculated");
}

TEST_F(Instruments, BearingsChainUpToTheirLimitAndBecomeARoute) {
    RightDrag({300, 100}, {315, 100});
    EXPECT_EQ(Own().gnLastBearingPoint, 0);
    d.Key(key::kEscape);  // it was a click, and opened the icon menu
    RightDrag({300, 100}, {400, 100});
    EXPECT_EQ(Own().gaBearingLegTexts[1], " 270º T - 090º T");

    QPoint end(400, 100);
    for (int leg = 2; leg <= 30; ++leg) {
        const QPoint next(400 + 20 * leg, leg % 2 == 0 ? 200 : 100);
        RightDrag(std::exchange(end, next), next);
    }
    EXPECT_THAT(d.Question().toStdString(), HasSubstr("Maximum number of bearing points is 30"));
    d.Answer(true);
    EXPECT_EQ(d[ctl::BearingsTitle].Caption(), "Serial bearings");

    d.Click(ctl::CreateRouteEntry);
    d.Answer(true);
    EXPECT_EQ(d.P().routes.gnRouteCount, 30);
    EXPECT_EQ(Own().gnLastBearingPoint, 0);
}

TEST_F(Instruments, ARubberBandLeavesNoTraceEvenAcrossARedraw) {
    Program& p = d.P();
    const auto bandTo = [&](QPoint to) {
        instruments::DrawBearingLine(p, {300, 200}, to, colours::kRed, true);
        return chart::ChartCanvas(p).Image().copy();
    };
    chart::RedrawInFull(p);
    const QImage first = bandTo({400, 250});
    bandTo({250, 120});
    chart::DrawTheChart(p);
    bandTo({500, 400});
    EXPECT_EQ(bandTo({400, 250}), first);
}

}  // namespace zarvo::test
