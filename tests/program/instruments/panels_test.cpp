#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/questions/message_panel.h"
#include "program/instruments/bearings/bearings.h"
#include "program/instruments/instruments.h"
#include "program/marks/marks.h"
#include "program/menu/menu.h"
#include "program/navigation/navigation.h"
#include "program/routes/routes.h"
#include "program/shell/shell.h"
#include "tests/driver/driver.h"

namespace zarvo::test {
namespace {

using testing::HasSubstr;

struct Instruments : testing::Test {
    Instruments() { d.Start(); }

    void Drop(ControlId button, ControlId target) {
        d.Drag(d[button].ScreenPlace().center(), d[target].ScreenPlace().center());
    }
    void RightDrag(QPoint from, QPoint to) {
        d.Drag(d.On(ctl::ChartPicture, from), d.On(ctl::ChartPicture, to), MouseButton::Right);
    }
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

TEST_F(Instruments, AColourOrAQuantityTakesEffectWhereverInABoxItIsDropped) {
    OpenEditor();
    const QRect bar = d[ctl::DataBoxBar3].ScreenPlace(), value = d[ctl::DataBoxValue3].ScreenPlace();
    const auto dropAt = [this](ControlId button, QPoint at) { d.Drag(d[button].ScreenPlace().center(), at); };
    for (const QPoint at : {bar.center(), bar.center() - QPoint(bar.width() / 2 - 2, 0), value.center(),
                            d[ctl::DataBoxUnit3].ScreenPlace().center()}) {
        for (const auto& [colour, shown] :
             {std::pair(ctl::RedColour, colours::kRed), {ctl::GreyColour, colours::kSilver}}) {
            dropAt(colour, at);
            dropAt(ctl::SogSource, at);
            EXPECT_EQ(d[ctl::DataBoxValue3].Fore(), shown);
        }
    }
    dropAt(ctl::RedColour, bar.topLeft() - QPoint(5, 0));
    EXPECT_EQ(d[ctl::DataBoxValue3].Fore(), colours::kSilver) << "between the boxes";
}

TEST_F(Instruments, TheEditorTellsWhatIsUnderThePointer) {
    OpenEditor();
    for (const auto& [button, says] : {std::pair(ctl::SogSource, "Speed over ground"),
                                       {ctl::UtcTimeSource, "UTC time"},
                                       {ctl::EditorCancelButton, "CANCEL CHANGES"},
                                       {ctl::RedColour, "to red"}}) {
        const QPoint onIt = d[button].ScreenPlace().center();
        for (const QPoint at : {onIt, d.On(ctl::DataBoxEditor, {10, 300}), onIt}) d.MouseMove(at);
        EXPECT_THAT((d[ctl::EditorHint].Caption() + d[ctl::EditorDescription].Caption()).toStdString(),
                    HasSubstr(says));
    }
}

TEST_F(Instruments, TheWindInstrumentsNeedlesLeaveItsFiguresLegible) {
    namespace wind = ctl::FormWind;
    d.Do([this] { instruments::ShowWindInstrument(d.P(), true); });
    const auto figures = [this](int windFrom) {
        d.P().navigation.apparentWindAngle = Own().trueWindAngle = windFrom;
        d.Do([this] { instruments::UpdateWindInstrument(d.P()); });
        return std::pair(d.P().ui.Grab(d[wind::ApparentSpeed].ScreenPlace()),
                         d.P().ui.Grab(d[wind::TrueSpeed].ScreenPlace()));
    };
    const auto clear = figures(90);
    for (const int angle : {0, 8, 175}) EXPECT_EQ(figures(angle), clear) << angle;
}

TEST_F(Instruments, TheEditorGivesWayToAnotherPanelAfterAQuestion) {
    const std::tuple<menu::Command, ControlId, bool> cases[] = {
        {menu::Command::FindRoutes, ctl::ManagerExitButton, false},
        {menu::Command::AisSettings, ctl::SettingsExitButton, true}};
    const QByteArray before = d.base.Read("DataEN/InsRekkeTall");
    for (const auto& [other, exit, save] : cases) {
        OpenEditor();
        Drop(ctl::DepthSource, ctl::DataBoxTitle3);
        d.Do([&, action = other] { menu::DoCommand(d.P(), action); });
        ASSERT_TRUE(d.Question().contains("save the data boxes?"));
        d.Answer(save);
        d.Click(exit);
        EXPECT_EQ(d[ctl::DataBoxTitle3].Caption() == "Depth", save);
        EXPECT_EQ(d.base.Read("DataEN/InsRekkeTall") != before, save);
    }
}

TEST_F(Instruments, ClicksOnTheChartOpenMenusOnlyOnceTheEditorIsClosed) {
    const auto clickOpensMenu = [this] {
        d.ClickAt(d.On(ctl::ChartPicture, {300, 300}), MouseButton::Right);
        return d[ctl::FormIconMenu::Window].Visible();
    };
    OpenEditor();
    d.Do([this] { common::ShowMessage(d.P(), "The depth sounder is silent."); });
    d.Click(ctl::CloseMessageButton);
    EXPECT_FALSE(clickOpensMenu());
    d.Click(ctl::EditorCancelButton);
    EXPECT_TRUE(clickOpensMenu());
}

TEST_F(Instruments, ABoxThatWasOnlyEmptiedIsAskedAboutToo) {
    OpenEditor();
    d.Click(ctl::DataBoxTitle3, MouseButton::Right);
    d.Do([&] { menu::DoCommand(d.P(), menu::Command::AisSettings); });
    ASSERT_TRUE(d.Question().contains("save the data boxes?"));
    d.Answer(true);
    EXPECT_EQ(d[ctl::DataBoxTitle3].Caption(), "");
}

TEST_F(Instruments, ASearchBegunWhileTheEditorAsksKeepsTheDataBoxes) {
    OpenEditor();
    Drop(ctl::DepthSource, ctl::DataBoxTitle3);
    d.Do([this] { menu::DoCommand(d.P(), menu::Command::AisSettings); });
    d.Do([this] { d[ctl::MobButton].SendMouseDown(); });
    for (int question = 0; question < 2; ++question) d.Answer(true);
    d.Run(2);
    EXPECT_TRUE(d.P().marks.mobActive && !d[ctl::SettingsPanel].Visible());
}

TEST_F(Instruments, AFingerOpensTheEditorWithTheRightButtonIn) {
    d[ctl::TouchRightClickOption].SetChecked();
    d.Press(ctl::RightClickButton);
    d.Click(ctl::DataBoxValue4);
    d.Answer(true);
    EXPECT_TRUE(d[ctl::DataBoxEditor].Visible());
}

TEST_F(Instruments, TheCursorPanelLeavesTheLowestBoxesToTheEditor) {
    d.Key(key::kEscape);  // switches the panel on
    OpenEditor();
    Drop(ctl::DepthSource, ctl::DataBoxValue3);
    EXPECT_FALSE(d[ctl::CursorPositionPanel].Visible());
}

TEST_F(Instruments, TitlesMakeNoPhantomRoute) {
    d.Do([&] { d.P().routes.Replace({}), instruments::SetDataBoxTitles(d.P()); });
    EXPECT_EQ(d.P().routes.pointCount, 0);
    EXPECT_EQ(Own().dataBoxTypes[instruments::kDistanceToPoint].title, "Distance RP - 1");
    EXPECT_EQ(Own().dataBoxTypes[instruments::kCrossTrackError].title, "No XTE calculated");
}

TEST_F(Instruments, ATitleNamesThePointThatItsValueIsFor) {
    d.Run(3);
    EXPECT_EQ(d[ctl::DataBoxTitle4].Caption(), "Bearing RP - 2");
}

TEST_F(Instruments, AValueIsWrittenAsSmallAsItsLengthAsksForFromTheFirst) {
    d.Do([&] { routes::ClearActiveRoute(d.P()); });
    d.Run(1);
    const Control& value = d[ctl::DataBoxValue4];
    EXPECT_TRUE(value.Caption().contains("No route"));
    EXPECT_EQ(value.GetFont().size, 10);
}

TEST_F(Instruments, TheBoxesShowWhatTheInstrumentsSay) {
    using namespace instruments;
    d.serial[1].repeated = Sentence("GPRMC,094737,A,5251.0093,N,00518.8170,E,5.01,90.0,200825,,") +
                           Sentence("SDDBT,17.7,f,5.4,M,3.0,F") + Sentence("SDVHW,,T,,M,6.6,N,12.3,K") +
                           Sentence("WIMWV,45.0,R,10.01,N,A");
    d.Do([&] {
        navigation::SaveGpsPort(d.P(), 1);
        d.P().shell.gpsPortStored = true;
    });
    d.Reboot();
    d.InsertSampleCard();
    d.Start();
    d.Run(5);
    for (const auto& [quantity, shown] : {std::pair(kDepth, "5.4 m"),
                                          {kWaterSpeed, "6.6 Kt"},
                                          {kApparentWindAngle, "45ºSt"},
                                          {kTrueWindAngle, "74ºSt"},
                                          {kTrueWindSpeed, "7.4 Kt"},
                                          {kBeaufort, "SSE - 3"},
                                          {kHeading, "\r\nNo compass "}}) {
        const DataBoxTypeRecord& type = Own().dataBoxTypes[quantity];
        EXPECT_EQ(type.value + type.unit, shown);
    }
}

TEST_F(Instruments, ADraggedPointIsReadWhereItIsAndLeavesNoTrace) {
    RightDrag({300, 100}, {400, 100});
    RightDrag({400, 100}, {400, 200});
    RightDrag({400, 200}, {500, 200});
    const auto dragTo = [&](QPoint to) {
        d.MouseMove(d.On(ctl::ChartPicture, to));
        return chart::ChartCanvas(d.P()).Image().copy();
    };
    dragTo({400, 100});
    d.MouseDown(d.On(ctl::ChartPicture, {400, 100}), MouseButton::Right);
    dragTo({405, 105});
    const QImage first = dragTo({300, 200});
    EXPECT_THAT(d[ctl::CursorBearing].Caption().toStdString(), HasSubstr("090º - 270º"));
    dragTo({450, 300});
    EXPECT_EQ(dragTo({300, 200}), first);
    d.MouseUp(d.On(ctl::ChartPicture, {300, 200}));

    d.ClickAt(d.On(ctl::ChartPicture, {500, 200}), MouseButton::Right);
    EXPECT_EQ(Own().lastBearingPoint, 2);
}

TEST_F(Instruments, BearingsChainUpToTheirLimitAndBecomeARoute) {
    RightDrag({300, 100}, {315, 100});
    EXPECT_EQ(Own().lastBearingPoint, 0);
    d.Key(key::kEscape);  // it was a click, and opened the icon menu
    RightDrag({300, 100}, {400, 100});
    EXPECT_EQ(instruments::LegText(d.P(), 1), " 270º T - 090º T");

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
    EXPECT_EQ(d.P().routes.pointCount, 30);
    EXPECT_EQ(Own().lastBearingPoint, 0);
}

TEST_F(Instruments, ABearingIsMagneticByTheVariationAtItsEndFromTheFirstDrag) {
    constexpr Position kOffWellington{174'830'000, -41'330'000};  // 23 degrees east
    Program& p = d.P();
    p.settings.distanceUnit = common::kNauticalMetres;
    p.settings.bearingsAreMagnetic = true;
    d.Do([&] {
        p.chart.chartRange = 1;
        chart::CentreChart(p, kOffWellington);
    });
    d.MouseDown(d.On(ctl::ChartPicture, {300, 300}), MouseButton::Right);
    d.MouseMove(d.On(ctl::ChartPicture, {400, 300}));
    EXPECT_EQ(d[ctl::FormBearing::BearingText].Caption(), "247 - 067º M");
    EXPECT_TRUE(d[ctl::FormBearing::DistanceText].Caption().endsWith(" Meter"));
    d.MouseUp(d.On(ctl::ChartPicture, {400, 300}));
    EXPECT_EQ(instruments::LegText(d.P(), 1), " 247º M - 067º M");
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
