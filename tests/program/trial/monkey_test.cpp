// Presses, types, drags and feeds at random, with questions left open and alarms coming between.
// The seed chooses the trip (`Trip`); on the odd ones the watch is inspected each second, and somebody who has left the
// helm finds the boat again; on some, drops of water fall on the screen. What is urgent obeys the first press, and what
// was typed is there after the restart.
// ZARVO_MONKEY="first seed,seeds,actions" makes a longer run; it is meant for the sanitizer build.
#include <QSet>
#include <QWindow>
#include <random>

#include "aisdemo/encoder.h"
#include "program/ais/ais.h"
#include "program/common/common.h"
#include "program/common/questions/question_stack.h"
#include "program/marks/store/mark_store.h"
#include "program/menu/menu.h"
#include "program/model/shell/lifecycle.h"
#include "program/routes/files/route_store.h"
#include "program/routes/routes.h"
#include "program/tracks/tracks.h"
#include "tests/driver/touch_screen.h"
#include "tests/program/routes/fixtures.h"
#include "tests/program/tracks/fixtures.h"
#include "tests/program/trial/fingerprint.h"
#include "tests/program/trial/hurry.h"
#include "tests/program/trial/inspector.h"
#include "tests/program/trial/judge.h"
#include "tests/program/trial/typed_texts.h"

namespace zarvo::test {
namespace {

enum class Waters {
    Simulator,
    Wild,    // the fix jumps about, and receivers are pulled out
    Steady,  // the sea goes on, and the watch is inspected
};

enum class Ending { PowerCut, PowerCutAfterAMinute, Closed };

struct Trip {
    explicit Trip(unsigned seed)
        : waters(seed % 2 == 1   ? Waters::Steady
                 : seed % 4 == 2 ? Waters::Wild
                                 : Waters::Simulator),
          pointerMoves(seed % 3 == 0 ? PointerMoves::Granted : PointerMoves::Refused),
          sampleCard(seed % 8 != 4),
          sarMode(seed % 7 == 0),
          ending(seed % 5 == 0   ? Ending::PowerCut
                 : seed % 5 == 1 ? Ending::PowerCutAfterAMinute
                                 : Ending::Closed),
          underAutopilot(seed % 4 == 1),
          inRain(seed % 3 == 1),
          screen(seed % 5 == 3 ? QSize(800, 600) : QSize(1024, 768)) {}

    Waters waters;
    PointerMoves pointerMoves;
    bool sampleCard, sarMode;
    Ending ending;
    bool underAutopilot, inRain;
    QSize screen;
};

class Monkey {
public:
    explicit Monkey(unsigned seed) : trip(seed), random_(seed) {
        if (trip.sampleCard) d.InsertSampleCard();
        if (trip.sarMode) d.base.Write("aus.lib", "");
        StoreWork();
        switch (trip.waters) {
            case Waters::Simulator: d.Start(); break;
            case Waters::Wild: PutToWildSea(); break;
            case Waters::Steady: PutToSteadySea(); break;
        }
        SetMarks();
        for (const Control* control : Reachable()) plain_.insert(control->Name());
        judge.Begin();
    }
    ~Monkey() { d.eachSecond = {}; }

    void Act() {
        constexpr std::pair<int, void (Monkey::*)()> kShares[] = {
            {35, &Monkey::WorkAControl},   {11, &Monkey::ClickTheChart}, {7, &Monkey::DragOnTheChart},
            {14, &Monkey::PressAKey},      {6, &Monkey::Wander},         {7, &Monkey::Wait},
            {6, &Monkey::UseTheMenu},      {2, &Monkey::FeedTheGps},     {2, &Monkey::FeedTheAis},
            {1, &Monkey::ChangeTheWindow}, {5, &Monkey::PressInAHurry},  {1, &Monkey::GoOnDeck},
            {3, &Monkey::WriteAndAccept}};
        if (inspector) inspector->NoteInput();
        if (trip.inRain && Below(3) == 0) LetADropFall();
        int pick = Below(100);
        const auto* chosen = kShares;
        while (pick >= chosen->first) pick -= chosen++->first;
        (this->*chosen->second)();
        WipeTheScreen();
        judge.Look();
        if (d.Ended()) return StartAgain();
        EXPECT_TRUE(PictureGoesOn()) << "the display's timer was left stopped";
    }

    /// With nothing open, and the chart at any scale round the boat.
    void LeaveTheHelm() {
        constexpr int kScales = 10;
        d.Key(key::kBackspace);
        for (int steps = Below(kScales); steps > 0; --steps) d.Key(key::kPageUp);
        GoOnDeck();
    }

    /// The crew switches on again what the monkey has switched off, or a long run would excuse everything.
    void SetTheWatch() {
        if (!sea_) return;
        if (d.Ended() || !d.P().navigation.InGpsMode()) {
            d.Reboot();
            d.StartOnGps(kGpsPort);
        }
        Program& p = d.P();
        if (!p.ais.ReceiverOn()) d.Do([&p] { ais::CheckAisPort(p, kAisPort); });
        p.ais.soundAlarmOn = p.ais.showOnChart = true;
        p.ais.movingTcpaMinutes = 5;
        d.Press(ctl::AnchorStartButton);
        common::SetOption(p, p.navigation.depthWarningOn, ctl::DepthWarningOption, true);
        common::SetOption(p, p.routes.xteWarningOn, ctl::CrossTrackOption, true);
        if (!p.tracks.recording) d.Do([&p] { tracks::StartRecording(p); });
        if (trip.underAutopilot) Engage();
    }

    /// In the middle of whatever is going on. The next start takes up the watch again, and has all that was typed, up
    /// to the last minute before a power cut.
    void End() {
        constexpr int kSecondsAfter = 35;  // time for a vessel to come
        const bool onGps = sea_ && d.P().navigation.InGpsMode();
        if (trip.ending == Ending::PowerCutAfterAMinute) d.Run(61);
        if (trip.ending == Ending::Closed) Close();
        StartAgain();
        d.Run(kSecondsAfter);
        EXPECT_TRUE(!onGps || d.P().navigation.InGpsMode()) << "the GPS was forgotten";
    }

    /// After Esc has cleared everything away, the navigation cycle must be running.
    bool HeartBeats() {
        for (int round = 0; round < 8 && !d.Ended(); ++round) {
            d.MouseUp(d.P().pointer.Position());
            if (d.QuestionOpen()) d.Answer(!d[ctl::FormYesNo::NoButton].Shown());
            d.Key(key::kEscape);
            if (d.RunUntil([&] { return d.P().displayTimer.Running(); }, 30)) return true;
        }
        return d.Ended();
    }

    const Trip trip;

private:
    TouchScreen touch_;

public:
    Driver d{trip.screen, trip.pointerMoves};
    std::optional<Inspector> inspector;
    Judge judge{d};

private:
    // What the user has made on earlier trips.
    void StoreWork() {
        const routes::RouteStore store("C:\\Routes\\");
        for (const char* name : {"Hjem", "Tur", "Saved_Route"}) EXPECT_TRUE(store.Write(name, routes::Dogleg()));
        for (const char* stem : {"2024_06_01_1", "2024_06_02_1", "Sommer"}) {
            EXPECT_TRUE(tracks::StoreTrack(stem, tracks::TrackOf(40)));
            EXPECT_TRUE(tracks::StoreLogbook(stem, {tracks::FoggyEntry()}));
        }
        d.base.Write("GpxRoutes/Hjem.gpx", "<gpx creator='A friend'/>");
    }

    void SetMarks() {
        const Position boat = d.P().navigation.Boat();
        for (const int off : {2'000, 5'000})
            d.Do([&, off] {
                marks::StoreNewMark(d.P(),
                                    {.Lon = boat.lon + off, .Lat = boat.lat, .AlarmRadius = 0.1F, .Name = "Havn"});
            });
    }

    // On a leg that passes the sea's circle at both ends.
    void Engage() {
        Program& p = d.P();
        if (p.marks.mobActive || p.routes.autopilotOn) return;
        const routes::RouteStore store("C:\\Routes\\");
        ASSERT_TRUE(store.Write("Watch", routes::PointsAt({routes::At(60.3, 5.25), routes::At(60.5, 5.25)})));
        p.routes.autopilotPort = kAutopilotPort;
        p.routes.showAutopilotMessages = false;
        d.Do([&p] {
            routes::LoadRoute(p, "Watch");
            p.routes.SetNext(2);
            routes::StartAutopilot(p);
        });
        while (d.QuestionOpen()) d.Answer(true);
        EXPECT_TRUE(p.routes.autopilotOn);
    }

    // No press is held between two actions.
    bool PictureGoesOn() {
        Program& p = d.P();
        return p.displayTimer.Running() || p.navigation.gpsSetupOpen || d[ctl::AisPredictionPanel].Visible() ||
               p.Local<shell::Lifecycle>().closing;
    }

    void StartAgain() {
        // What stands in the open editor of a mark, or in a route that is not stored, has not been accepted yet.
        const bool accepted =
            d.Ended() || (trip.ending == Ending::PowerCutAfterAMinute && !d[ctl::MarkEditor].Visible());
        TypedTexts typed = accepted ? ReadTypedTexts(d) : TypedTexts();
        for (const char* ofRoute : {"active route", "route point"}) typed.erase(ofRoute);
        judge.Begin();
        d.Reboot();
        d.Start();
        judge.LookAfterRestart();
        EXPECT_EQ(LostTexts(typed, ReadTypedTexts(d)), QStringList()) << "typed, and gone after the restart";
    }

    // What is asked on the way out gets a yes, or a name; what can't be saved is given up in the end.
    void Close() {
        constexpr int kMostQuestions = 20, kPatience = 10;
        for (int round = 0; round < kMostQuestions && !d.Ended(); ++round) {
            if (!d.QuestionOpen()) d.Do([this] { d.P().ui.RequestClose(); });
            if (d.QuestionOpen()) {
                const bool mustGoOn = d.Question().contains("close Zarvo") || !d[ctl::FormYesNo::NoButton].Shown();
                d.Answer(round < kPatience || mustGoOn);
            } else if (d[ctl::FormInputBox::Window].Visible()) {
                d[ctl::FormInputBox::InputText].SelectAll();
                d.Type(AnyText());
                d.Key(key::kEnter);
            }
            d.RunUntil([this] { return d.Ended() || d.QuestionOpen(); }, 5);
            if (d.QuestionOpen()) d.Run(common::kUnreadSeconds);  // it may just have made way for an alarm
        }
        EXPECT_TRUE(d.Ended()) << "the program doesn't close. Open: " << judge.Scene().toStdString();
    }

    void Click(QPoint at, MouseButton button = MouseButton::Left) {
        d.MouseMove(at);
        judge.Note(at);
        d.MouseDown(at, button);
        d.MouseUp(at);
    }

    // Some stay where they are, while the crew works on.
    void LetADropFall() {
        const QPoint at = Within(d.P().ui.Main().Place());
        judge.Note(at);
        Touch([&] { touch_.Press(Window(), at, kDrop); });
        dropLies_ = true;
        if (Below(3) != 0) WipeTheScreen();
    }
    void WipeTheScreen() {
        if (std::exchange(dropLies_, false)) Touch([this] { touch_.Lift(Window(), kDrop); });
    }
    void Touch(std::function<void()> touch) { d.Ended() ? touch() : d.Do(std::move(touch)); }
    static QWindow& Window() { return *QGuiApplication::topLevelWindows().at(0); }

    int Below(int limit) { return int(random_() % unsigned(std::max(limit, 1))); }
    QPoint Within(QRect room) { return room.topLeft() + QPoint(Below(room.width()), Below(room.height())); }
    QPoint OnChart() { return Within(d[ctl::ChartPicture].ScreenPlace()); }
    MouseButton AnyButton() { return Below(4) == 0 ? MouseButton::Right : MouseButton::Left; }

    std::vector<Control*> Reachable() {
        std::vector<Control*> reachable;
        for (const auto& control : d.P().ui.All())
            if (control->Shown() && d.P().ui.At(control->ScreenPlace().center()) == control.get())
                reachable.insert(reachable.end(), control->Kind() == ControlKind::Button ? 4 : 1, control.get());
        return reachable;
    }

    // Mostly an open question's buttons, or what else has been opened: else hardly anything would come to its end.
    void WorkAControl() {
        std::vector<Control*> reachable = Reachable();
        const auto prefer = [&](auto isPreferred) {
            std::vector<Control*> preferred;
            std::ranges::copy_if(reachable, std::back_inserter(preferred), isPreferred);
            if (!preferred.empty() && Below(4) != 0) reachable = preferred;
        };
        prefer([this](const Control* control) { return !plain_.contains(control->Name()); });
        if (d.QuestionOpen())
            prefer([](const Control* control) {
                return control->Name().endsWith("YesButton") || control->Name().endsWith("NoButton");
            });
        if (reachable.empty()) return;
        Control& control = *reachable[Below(int(reachable.size()))];
        // Many buttons act on the row that is chosen.
        for (Control* list : reachable)
            if (control.Kind() == ControlKind::Button && list->Kind() == ControlKind::List && list->Index() < 0 &&
                list->Shown())
                ClickARow(*list);
        switch (control.Kind()) {
            case ControlKind::List:
            case ControlKind::Tree: return ClickARow(control);
            case ControlKind::Combo:
                judge.Note(control);
                return d.Do([&control, row = Below(control.Count())] { control.SetIndex(row); });
            case ControlKind::Scroll:
                judge.Note(control);
                return d.Do([&control, step = Below(std::abs(control.Max() - control.Min()) + 1)] {
                    control.SetValue(std::min(control.Min(), control.Max()) + step);
                });
            case ControlKind::Text:
                Click(control.ScreenPlace().center());
                d.Type(AnyText());
                if (Below(3) == 0) Press({.code = key::kEnter});
                return;
            default:
                return Click(Within(control.ScreenPlace()), Below(8) == 0 ? MouseButton::Right : MouseButton::Left);
        }
    }

    // Into a box of what is open, or else of a new waypoint.
    void WriteAndAccept() {
        const auto boxes = [this] {
            std::vector<Control*> found = Reachable();
            std::erase_if(found, [](const Control* control) { return control->Kind() != ControlKind::Text; });
            return found;
        };
        std::vector<Control*> open = boxes();
        if (open.empty()) {
            d.MouseMove(OnChart());
            Press({.code = 'Q', .shift = true});
            open = boxes();
        }
        if (open.empty()) return;
        Click(open[Below(int(open.size()))]->ScreenPlace().center());
        d.Type(AnyText());
        for (const Control* control : Reachable())
            if (control->Kind() == ControlKind::Button && QStringList{"OK", "&OK", "Save"}.contains(control->Caption()))
                return Click(control->ScreenPlace().center());
        Press({.code = key::kEnter});
    }

    QString AnyText() {
        const QStringList texts{"7",    "59",    "-1",     "999999999999", "abc",   "..\\x", "å",      " ",
                                "Żółw", "λάσπη", "Остров", "חיפה",         "جزيرة", "ตรัง",   "小豆島", "독도"};
        return texts[Below(int(texts.size()))];
    }

    void ClickARow(const Control& list) {
        if (list.Count() == 0) return;
        const int row = Below(list.Count());
        judge.Note(list);
        d.ClickRow(list.Id(), row, Below(3) == 0 ? Modifier::Ctrl : Modifier::None);
    }

    void ClickTheChart() { Click(OnChart(), AnyButton()); }

    void DragOnTheChart() {
        const QPoint from = OnChart();
        judge.Note(from);
        if (Below(3) != 0) return d.Drag(from, OnChart(), AnyButton());
        d.MouseDown(from, AnyButton());
        d.Run(1);
        d.MouseUp(d.P().pointer.Position());
    }

    void PressAKey() {
        constexpr int kKeys[] = {key::kEscape, key::kEnter,    key::kSpace, key::kBackspace, key::kTab,
                                 key::kPageUp, key::kPageDown, key::kLeft,  key::kUp,        key::kRight,
                                 key::kDown,   key::kDelete,   key::kInsert};
        const int codes[] = {kKeys[Below(int(std::size(kKeys)))],
                             'A' + Below(26),
                             'A' + Below(26),
                             'M',
                             '0' + Below(10),
                             key::F(1 + Below(12))};
        Press({.code = codes[Below(int(std::size(codes)))], .shift = Below(2) == 0, .ctrl = Below(5) == 0});
    }

    void Press(const KeyEvent& key) {
        judge.Note(key);
        d.Key(key);
    }

    void UseTheMenu() {
        constexpr menu::Command kManagers[] = {menu::Command::FindRoutes, menu::Command::FindTracks,
                                               menu::Command::FindWaypoints};
        if (Below(2) == 0) return d.Do([this, manager = kManagers[Below(3)]] { menu::DoCommand(d.P(), manager); });
        d.Key({.code = 'M', .shift = true});
        for (int level = 0; level < 2; ++level) {
            std::vector<Control*> entries = d.P().ui.Elements(ctl::MenuButtons);
            std::erase_if(entries, [](const Control* entry) { return !entry->Shown() || !entry->Enabled(); });
            if (entries.empty() || d.QuestionOpen()) return;
            Click(entries[Below(int(entries.size()))]->ScreenPlace().center());
        }
    }

    void Wander() {
        const QRect screen = d.P().ui.Main().Place();
        d.MouseMove(Below(3) == 0 ? QPoint(screen.right() - Below(6), Below(screen.height())) : Within(screen));
    }

    // A stalled watch shows only when the user stays at one thing for longer than a duty may take.
    void Wait() { d.Run(Below(20) == 0 ? 25 : sea_ ? 4.3 : 0.6); }

    // By mouse, or by a finger that comes from nowhere; beside a drop, by one more touch.
    void PressInAHurry() {
        std::vector<UrgentButton> buttons = UrgentButtons(d);
        if (buttons.empty()) return;
        UrgentButton button = buttons[Below(int(buttons.size()))];
        if (!button.alarm.isEmpty()) {
            const QString said = d[button.id].Caption();
            d.Run(1.1);  // a press in its first second was meant for something else
            buttons = UrgentButtons(d);
            const auto same = std::ranges::find(buttons, button.id, &UrgentButton::id);
            // It gives way to what stands in red, and another vessel may have taken the place of the first.
            const bool stands = same != buttons.end() && same->at == button.at && same->alarm == button.alarm;
            if (!stands || d[button.id].Caption() != said) return;
        }
        const QString scene = judge.Scene();
        judge.Note(button.at);
        if (dropLies_) {
            touch_.WaitForNextPress();
            d.Do([&] { touch_.Press(Window(), button.at, kFinger); });
            d.Do([&] { touch_.Lift(Window(), kFinger); });
        } else {
            if (Below(2) == 0) d.MouseMove(button.at);
            d.MouseDown(button.at);
            d.MouseUp(button.at);
        }
        ExpectObeyed(d, button, scene);
        if (Below(4) != 0) return;
        judge.Note("Yes");
        ExpectYesCounts(d, button, scene);
    }

    // For longer than the minute after which nobody counts as being there.
    void GoOnDeck() { d.Run(sea_ ? 75 : 5); }

    void PutToSteadySea() {
        d.serial[kAutopilotPort];
        inspector.emplace(d, sea_.emplace(d.serial));
        d.eachSecond = [this] {
            inspector->Look();
            sea_->Advance();
        };
        d.StartOnGps(kGpsPort);
        SetTheWatch();
    }

    void PutToWildSea() {
        d.serial[kAutopilotPort];
        SendAFix();
        d.StartOnGps(kGpsPort);
        SendTraffic();
        d.Do([&p = d.P()] { ais::CheckAisPort(p, kAisPort); });
    }

    void FeedTheGps() {
        if (sea_) return Wait();
        if (Below(8) == 0) return d.serial.Unplug(kGpsPort);
        SendAFix();
    }

    void FeedTheAis() {
        if (sea_) return Wait();
        if (Below(16) == 0) return d.serial.Unplug(kAisPort);
        SendTraffic();
    }

    void SendAFix() {
        const QByteArray fix = "GPRMC,120000,A,60" + QByteArray::number(20 + Below(5)) + ".00,N,00515.00,E," +
                               QByteArray::number(Below(30)) + ',' + QByteArray::number(Below(400)) + ",150626,,";
        d.serial[kGpsPort].repeated = Sentence(fix) + Sentence("SDDPT," + QByteArray::number(Below(20)) + ",0");
    }

    // A few of some forty vessels, within a mile of the boat; now and then one comes straight at it.
    void SendTraffic() {
        const Position boat = d.P().navigation.Boat();
        std::string reports;
        for (int count = 1 + Below(4); count > 0; --count) {
            const aisdemo::Vessel vessel{.mmsi = 1 + Below(40),
                                         .name = std::string(Below(21), char('@' + Below(32))),
                                         .shipType = Below(100),
                                         .toBow = Below(400),
                                         .halfBeam = Below(30)};
            aisdemo::Fix fix{ToDegrees(boat.lat) + 0.005, ToDegrees(boat.lon), 180, double(Below(25)), Below(512)};
            if (Below(6) != 0) {
                fix.latitude += (Below(21) - 10) / 1e3;
                fix.longitude += (Below(41) - 20) / 1e3;
                fix.course = Below(361);
            }
            reports += Below(3) == 0 ? aisdemo::ClassBReport(vessel, fix) + aisdemo::StaticDataReport(vessel)
                                     : aisdemo::PositionReport(vessel, fix) + aisdemo::VoyageReport(vessel);
        }
        d.serial[kAisPort].repeated = QByteArray::fromStdString(reports);
    }

    void ChangeTheWindow() {
        judge.Note("the window");
        d.Do([this, normal = Below(4) == 0] {
            d.P().ui.SetState(normal ? WindowState::Normal : WindowState::FullScreen);
        });
    }

    static constexpr int kDrop = 0, kFinger = 1;

    std::mt19937 random_;
    bool dropLies_ = false;
    QSet<QString> plain_;  // what can be reached when nothing is open
    std::optional<Sea> sea_;
};

}  // namespace

TEST(Monkey, BreaksNothingAndNeverStopsTheWatch) {
    constexpr int kActionsBetweenChecks = 100;
    const QStringList run = qEnvironmentVariable("ZARVO_MONKEY", "1,4,300").split(u',');
    Fingerprints fingerprints;
    for (int seed = run[0].toInt(); seed < run[0].toInt() + run[1].toInt(); ++seed) {
        SCOPED_TRACE(testing::Message() << "seed " << seed);
        Monkey monkey(seed);
        for (int action = 1; action <= run[2].toInt(); ++action) {
            SCOPED_TRACE(testing::Message() << "action " << action);
            monkey.Act();
            fingerprints.NoteScreen(monkey.d, action);
            if (action % kActionsBetweenChecks != 0 || action == run[2].toInt()) continue;
            ASSERT_TRUE(monkey.HeartBeats());
            monkey.LeaveTheHelm();
            monkey.SetTheWatch();
            monkey.judge.Begin();
        }
        monkey.End();
        ASSERT_TRUE(monkey.HeartBeats());
        fingerprints.NoteFiles(monkey.d);
        std::printf("seed %d:%s\n", seed, monkey.judge.Report().c_str());
        if (!monkey.inspector) continue;
        std::printf("seed %d: %s\n", seed, monkey.inspector->Report().c_str());
        EXPECT_GT(monkey.inspector->position.seconds, 0) << "everything was excused";
    }
}

}  // namespace zarvo::test
