// What stands in red is seen and reached, wherever a window opens.
#include "program/common/questions/questions.h"
#include "program/marks/marks.h"
#include "program/menu/menu.h"
#include "program/tracks/tracks.h"
#include "tests/program/navigation/voyage.h"

namespace zarvo::test {
namespace {

constexpr QSize kSmallScreen{800, 600}, kUsualScreen{1366, 768};
constexpr ControlId kWarnings[] = {ctl::AutopilotStopPanel, ctl::AlarmZonePanel,   ctl::DepthWarningPanel,
                                   ctl::LeftCornerHotSpot,  ctl::AnchorWatchPanel, ctl::MobPanel};

class Uncovered : public Voyage, public testing::WithParamInterface<QSize> {
protected:
    Uncovered() : Voyage(GetParam()) {}

    // Whatever it shows, no part of it lies under something else than another warning.
    bool IsFree(ControlId id) {
        constexpr int kStep = 8;
        const QRect place = d[id].ScreenPlace() & d.P().ui.Main().Place();
        for (int y = place.top() + kStep / 2; y < place.bottom(); y += kStep)
            for (int x = place.left() + kStep / 2; x < place.right(); x += kStep) {
                const Control* top = d.P().ui.At({x, y});
                const auto holdsIt = [&](ControlId warning) { return top->IsInside(d[warning]); };
                if (!top || std::ranges::none_of(kWarnings, holdsIt)) return false;
            }
        return !place.isEmpty();
    }

    void OpenEveryWindow(std::initializer_list<ControlId> red) {
        d.Run(3);
        for (const auto& window : d.P().ui.All()) {
            const bool atPointer =
                window.get() == &d[ctl::FormIconMenu::Window] || window.get() == &d[ctl::FormFloatMenu::Window];
            if (window->Kind() != ControlKind::Window || !window->Parent() || atPointer) continue;
            for (int place = 0; place < 9; ++place) {
                d.Do([&] {
                    const QSize room = d.P().ui.Main().Size() - window->Size();
                    window->Move(place % 3 * room.width() / 2, place / 3 * room.height() / 2).Show();
                });
                for (const ControlId id : red)
                    EXPECT_TRUE(IsFree(id)) << window->Name().toStdString() << " over " << d[id].Name().toStdString();
                d.Do([&] { window->Unload(); });
            }
        }
    }
};

TEST_P(Uncovered, UnderWay) {
    StartWithGps(Sentence("SDDBT,16.4,f,5.0,M,2.7,F"));
    Nav().depthWarningOn = true;
    Nav().warningDepth = 10;
    EngageAutopilot();
    marks::MarkRecord mark;
    mark.Lon = 10'000'000;
    mark.Lat = 59'000'000;
    mark.AlarmRadius = 0.5F;
    d.P().marks.Append(mark);
    d.P().routes.xteWarningOn = true;
    GpsSays("5900.0000");
    OpenEveryWindow({ctl::AutopilotStopPanel, ctl::AlarmZonePanel, ctl::DepthWarningPanel, ctl::LeftCornerHotSpot});
}

TEST_P(Uncovered, AtAnchorAndInASearch) {
    StartWithGps();
    d.Do([this] { navigation::StartAnchorWatch(d.P(), d.P().navigation.Boat()); });
    GpsSays("5900.5000", "0.2");
    ASSERT_TRUE(d.RunUntil([this] { return d[ctl::AnchorWatchState].Caption().startsWith("ALARM"); }));
    OpenEveryWindow({ctl::AnchorWatchPanel, ctl::LeftCornerHotSpot});
    d.Click(ctl::MobCornerLabel);
    d.Answer(true);
    OpenEveryWindow({ctl::MobPanel});
}

TEST_P(Uncovered, AfterAMinuteUnderAMenuThatAFingerHasLeftOpen) {
    d.InsertSampleCard();
    StartWithGps();
    EngageAutopilot();
    const auto openMenu = [this] {
        const QPoint stop = d[ctl::AutopilotStopPanel].ScreenPlace().topLeft();
        d.Do([&] { menu::OpenPopupMenu(d.P(), menu::MenuState::BoatPopup, stop); });
        ASSERT_FALSE(IsFree(ctl::AutopilotStopPanel));
    };
    const auto command = [this](menu::Command which) {
        d.Do([&] { menu::DoCommand(d.P(), which); });
        if (d.QuestionOpen()) d.Answer(true);
    };
    const std::function<void()> goOn[] = {[&] { d.Do([this] { tracks::ShowLogBook(d.P(), {}); }); },
                                          [&] { command(menu::Command::OpenSettings), openMenu(); },
                                          [&] { command(menu::Command::EditRoute), openMenu(); },
                                          [&] { d.Press(ctl::RestoreWindowButton); },
                                          [&] {
                                              const QString card = d.base.Path("SampleCard");
                                              ASSERT_TRUE(QFile::rename(card, card + ".away"));
                                          }};
    for (const auto& leave : goOn) {
        openMenu();
        leave();
        d.Run(65);
        EXPECT_TRUE(IsFree(ctl::AutopilotStopPanel) && !d[ctl::FormFloatMenu::Window].Visible());
        d.Key(key::kEscape);
    }
}

TEST_P(Uncovered, ByAToolPanelThatLeavesTheKeysToWhoeverTypesOrIsAsked) {
    const auto openToolPanel = [this] {
        for (const int x : {0, 1}) d.MouseMove(d[ctl::ChartToolsTab].ScreenPlace().center() + QPoint(x, 0));
        ASSERT_TRUE(d[ctl::ScalePresetPanel].Visible());
    };
    StartWithGps();
    openToolPanel();
    d.Do([this] { common::AskYesNo(d.P(), {.title = "Save it?", .asked = common::Asked::ByItself}); });
    d.Run(65);
    EXPECT_FALSE(d[ctl::ScalePresetPanel].Visible());
    d.Key(key::kEnter);
    EXPECT_FALSE(d.QuestionOpen());

    d.Do([this] { marks::NewMarkAt(d.P(), d.P().navigation.Boat()); });
    openToolPanel();
    d.Click(ctl::MarkComment1);
    d.Type("Dries");
    d.Run(65);
    d.Type(" at 1 m");
    EXPECT_FALSE(d[ctl::ScalePresetPanel].Visible());
    EXPECT_EQ(d[ctl::MarkComment1].Text(), "Dries at 1 m");
}

INSTANTIATE_TEST_SUITE_P(On, Uncovered, testing::Values(kSmallScreen, kUsualScreen),
                         [](const auto& size) { return "Width" + std::to_string(size.param.width()); });

}  // namespace
}  // namespace zarvo::test
