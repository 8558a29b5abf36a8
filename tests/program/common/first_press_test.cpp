// What stands in red on the screen answers the first press, whatever else is open. The desktop here lets the program
// hold the pointer.
#include "program/common/layout/layout.h"
#include "program/menu/browser/file_list.h"
#include "program/menu/menu.h"
#include "program/routes/routes.h"
#include "program/tracks/tracks.h"
#include "tests/driver/driver.h"
#include "tests/driver/menus.h"
#include "tests/program/tracks/fixtures.h"

namespace zarvo::test {
namespace {

constexpr QPoint kOpenSea{300, 200};

struct Opened {
    const char* name;
    void (*begin)(Driver&);
    std::optional<ControlId> panel;  // stays open meanwhile
    bool staysInASearch = false;
};

const Opened kOpened[] = {
    {"Nothing", [](Driver&) {}, {}},
    {"TheMarkEditor",
     [](Driver& d) {
         d.MouseMove(kOpenSea);
         d.Key({.code = 'Q', .shift = true});
     },
     ctl::MarkEditor, true},
    {"ANameBox",
     [](Driver& d) {
         const QPoint name = d[ctl::DataBoxSetName].ScreenPlace().center();
         d.MouseMove(name);
         d.MouseDown(name);
         d.Run(2);
         d.MouseUp(name);
     },
     ctl::FormInputBox::Window, true},
    {"AFileList",
     [](Driver& d) {
         d.Do([&d] {
             menu::OpenMainMenu(d.P());
             menu::ShowFileList(d.P(), menu::FileListKind::DeleteLogFiles);
         });
         d.ClickRow(ctl::MultiFileLabelList, 0);
     },
     ctl::FileListPanel},
    {"TheManager", [](Driver& d) { ClickInMenu(d, {"WAYPOINT", "Find waypoints"}); }, ctl::ManagerPanel},
    {"WaypointMode", [](Driver& d) { ClickInMenu(d, {"WAYPOINT", "Waypoint Mode"}); }, ctl::ModePanel},
    {"TheLogbook",
     [](Driver& d) {
         d.Do([&d] { tracks::StartRecording(d.P()); });
         d.Click(ctl::LogbookMenuTitle);
         d.Click(ctl::ShowLogbookLabel);
     },
     ctl::LogbookPanel, true},
    {"AReplay", StartReplay, ctl::TrackReplayPanel},
    {"TheIdleView", [](Driver& d) { d.Run(65); }, ctl::PointerParkArea},
};

class FirstPress : public testing::TestWithParam<Opened> {
protected:
    FirstPress() {
        tracks::StoreTrack("2024_06_20_1", tracks::TrackOf(3000));
        d.Start();
        p.routes.showAutopilotMessages = false;
        d.Do([this] { routes::StartAutopilot(p); });
        while (d.QuestionOpen()) d.Answer(true);
        GetParam().begin(d);
        d.Run(2);
    }

    void Move(QPoint to) {
        d.MouseMove(to);
        EXPECT_EQ(p.pointer.Position(), to) << "it is held";
    }
    // In the idle view as a finger does, which comes from nowhere.
    void Press(ControlId id) {
        const QPoint at = d[id].ScreenPlace().center();
        if (!idle) Move(at);
        d.MouseDown(at);
        d.MouseUp(at);
    }
    bool IsOpen() { return !GetParam().panel || d[*GetParam().panel].Visible(); }

    Driver d{{1280, 800}, PointerMoves::Granted};
    Program& p = d.P();
    const bool idle = GetParam().panel == ctl::PointerParkArea;
};

TEST_P(FirstPress, StopsTheAutopilotAndCallsManOverboard) {
    ASSERT_TRUE(p.routes.autopilotOn && IsOpen());
    for (const int x : {0, 50}) {
        if (!idle) Move(kOpenSea + QPoint(x, 0));
    }
    EXPECT_TRUE(IsOpen());
    EXPECT_TRUE(GetParam().panel != ctl::FileListPanel || d[ctl::MultiFileLabelList].Selected(0));

    Press(ctl::AutopilotStopButton);
    EXPECT_TRUE(d.Question().contains("stop autopilot communication")) << d.Question().toStdString();
    d.Answer(false);
    Press(ctl::LeftCornerHotSpot);
    ASSERT_TRUE(d.Question().contains("Man over board")) << d.Question().toStdString();
    d.Answer(true);
    EXPECT_TRUE(p.marks.mobActive && d[ctl::MobPanel].Visible());
    EXPECT_TRUE(!GetParam().panel || IsOpen() == GetParam().staysInASearch);
}

INSTANTIATE_TEST_SUITE_P(Beside, FirstPress, testing::ValuesIn(kOpened),
                         [](const auto& row) { return row.param.name; });

}  // namespace
}  // namespace zarvo::test
