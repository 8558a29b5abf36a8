// On the narrowest common screen, what floats over the chart must leave the panels readable.
#include "program/chart/chart.h"
#include "program/instruments/instruments.h"
#include "program/menu/menu.h"
#include "program/navigation/navigation.h"
#include "tests/driver/driver.h"

namespace zarvo::test {
namespace {

class NarrowScreen : public testing::Test {
protected:
    void SetUp() override { d.Start(); }

    Driver d{{1024, 768}};
};

TEST_F(NarrowScreen, TheTutorialLeavesTheTopStripAndTheWholeRangeBar) {
    const int twoMiles = d[ctl::RangeBar].Width();
    d.Do([this] { menu::RunMenuAction(d.P(), menu::action::Tutorial); });
    for (const ControlId id : {ctl::MoveBoatFrame, ctl::GpsCheckFrame, ctl::RangeBar}) {
        EXPECT_GE(d[id].Left(), 0);
        EXPECT_FALSE(d[id].Place().intersects(d[ctl::TutorialPanel].Place())) << d[id].Name().toStdString();
    }
    EXPECT_EQ(d[ctl::RangeText].Caption().trimmed(), "1 N.m.");
    EXPECT_NEAR(d[ctl::RangeBar].Width(), twoMiles / 2.0, 2);
}

TEST_F(NarrowScreen, TheTutorialDoesNotPushTheBoatOutOfTheChart) {
    const auto boat = [this] { return chart::BoatToXY(d.P()); };
    d.Do([&] { chart::CenterChartAtXY(d.P(), boat() - QPoint(300, 0)); });
    ASSERT_TRUE(chart::IsInPicture(d.P(), boat()));
    d.Do([this] { menu::RunMenuAction(d.P(), menu::action::Tutorial); });
    EXPECT_TRUE(chart::IsInPicture(d.P(), boat()));
}

TEST_F(NarrowScreen, TheWindInstrumentGivesWayToTheSettingsAndKeepsItsOwnPlace) {
    const Control& wind = d[ctl::FormWind::Window];
    d.Do([this] { instruments::ShowWindInstrument(d.P(), true); });
    const QRect own = wind.Place();
    d.Do([this] { menu::DoCommand(d.P(), menu::Command::OpenSettings); });
    ASSERT_TRUE(own.intersects(d[ctl::SettingsPanel].Place()));
    EXPECT_EQ(wind.Right(), d[ctl::SettingsPanel].Left());
    EXPECT_EQ(instruments::WindInstrumentPlace(d.P()), own.topLeft());
    d.Click(ctl::SettingsExitButton);
    EXPECT_EQ(wind.Place(), own);

    d.P().instruments.gbWindInstrument = true;
    d.Do([this] { navigation::PlaceBoatMode(d.P()); });
    d.Run(2);
    ASSERT_TRUE(own.intersects(d[ctl::ModeBadge].Place()));
    EXPECT_EQ(wind.Top(), d[ctl::ModeBadge].Bottom());
}

}  // namespace
}  // namespace zarvo::test
