// Presses, types, drags and feeds at random, with questions left open and alarms coming between.
// The seed chooses the trip (`Trip`); on the odd ones the watch is inspected each second.
// ZARVO_MONKEY="first seed,seeds,actions" makes a longer run; it is meant for the sanitizer build.
#include <random>

#include "aisdemo/encoder.h"
#include "program/ais/ais.h"
#include "program/model/navigation/state.h"
#include "tests/program/trial/fingerprint.h"
#include "tests/program/trial/inspector.h"

namespace zarvo::test {
namespace {

enum class Waters {
    Simulator,
    Wild,    // the fix jumps about, and receivers are pulled out
    Steady,  // the sea goes on, and the watch is inspected
};

struct Trip {
    explicit Trip(unsigned seed)
        : waters(seed % 2 == 1   ? Waters::Steady
                 : seed % 4 == 2 ? Waters::Wild
                                 : Waters::Simulator),
          pointerMoves(seed % 3 == 0 ? PointerMoves::Granted : PointerMoves::Refused),
          sampleCard(seed % 8 != 4),
          sarMode(seed % 7 == 0),
          endsInPowerCut(seed % 5 < 2) {}

    Waters waters;
    PointerMoves pointerMoves;
    bool sampleCard, sarMode, endsInPowerCut;
};

class Monkey {
public:
    explicit Monkey(unsigned seed) : trip(seed), random_(seed) {
        if (trip.sampleCard) d.InsertSampleCard();
        if (trip.sarMode) d.base.Write("aus.lib", "");
        switch (trip.waters) {
            case Waters::Simulator: d.Start(); break;
            case Waters::Wild: PutToWildSea(); break;
            case Waters::Steady: PutToSteadySea(); break;
        }
    }
    ~Monkey() { d.eachSecond = {}; }

    void Act() {
        constexpr std::pair<int, void (Monkey::*)()> kShares[] = {
            {41, &Monkey::WorkAControl}, {16, &Monkey::ClickTheChart}, {8, &Monkey::DragOnTheChart},
            {14, &Monkey::PressAKey},    {8, &Monkey::Wander},         {8, &Monkey::Wait},
            {2, &Monkey::FeedTheGps},    {2, &Monkey::FeedTheAis},     {1, &Monkey::ChangeTheWindow}};
        int pick = Below(100);
        const auto* chosen = kShares;
        while (pick >= chosen->first) pick -= chosen++->first;
        (this->*chosen->second)();
        if (d.Ended()) StartAgain();
    }

    /// The crew switches on again what the monkey has switched off, or a long run would excuse everything.
    void SetTheWatch() {
        if (!sea_) return;
        if (d.Ended() || !d.P().navigation.InGpsMode()) {
            d.Reboot();
            d.StartOnGps(kGpsPort);
        }
        Program& p = d.P();
        if (!p.ais.gbAisPortOn) d.Do([&p] { ais::CheckAisPort(p, kAisPort); });
        p.ais.gbAisSoundAlarm = p.ais.gbShowAisGraphics = true;
        p.ais.gnTcpaMoving = 5;
        d.Press(ctl::AnchorStartButton);
    }

    /// In the middle of whatever is going on. The next start takes up the watch again.
    void CutThePower() {
        constexpr int kSecondsAfter = 35;  // time for a vessel to come
        const bool onGps = sea_ && d.P().navigation.InGpsMode();
        StartAgain();
        d.Run(kSecondsAfter);
        EXPECT_TRUE(!onGps || d.P().navigation.InGpsMode()) << "the GPS was forgotten";
    }

    /// After Esc has cleared everything away, the navigation cycle must be running.
    bool HeartBeats() {
        for (int round = 0; round < 8 && !d.Ended(); ++round) {
            d.MouseUp(d.P().pointer.Position());
            if (d.QuestionOpen()) d.Answer(!d[ctl::Com_YesNo[3]].Visible());
            d.Key(key::kEscape);
            if (d.RunUntil([&] { return d.P().TimerNMEA.Running(); }, 30)) return true;
        }
        return d.Ended();
    }

    const Trip trip;
    Driver d{{1024, 768}, trip.pointerMoves};
    std::optional<Inspector> inspector;

private:
    void StartAgain() {
        d.Reboot();
        d.Start();
    }

    int Below(int limit) { return int(random_() % unsigned(std::max(limit, 1))); }
    QPoint Within(QRect room) { return room.topLeft() + QPoint(Below(room.width()), Below(room.height())); }
    QPoint OnChart() { return Within(d[ctl::ChartPicture].ScreenPlace()); }
    MouseButton AnyButton() { return Below(4) == 0 ? MouseButton::Right : MouseButton::Left; }

    void WorkAControl() {
        std::vector<Control*> reachable;
        for (const auto& control : d.P().ui.All())
            if (control->Shown() && d.P().ui.At(control->ScreenPlace().center()) == control.get())
                reachable.insert(reachable.end(), control->Kind() == ControlKind::Button ? 4 : 1, control.get());
        if (reachable.empty()) return;
        Control& control = *reachable[Below(int(reachable.size()))];
        switch (control.Kind()) {
            case ControlKind::List:
            case ControlKind::Tree: return ClickARow(control);
            case ControlKind::Combo: return d.Do([&control, row = Below(control.Count())] { control.SetIndex(row); });
            case ControlKind::Scroll:
                return d.Do([&control, step = Below(std::abs(control.Max() - control.Min()) + 1)] {
                    control.SetValue(std::min(control.Min(), control.Max()) + step);
                });
            case ControlKind::Text:
                d.ClickAt(control.ScreenPlace().center());
                return d.Type(QStringList{"7", "59", "-1", "999999999999", "abc", "..\\x", "å", " "}[Below(8)]);
            default:
                return d.ClickAt(Within(control.ScreenPlace()), Below(8) == 0 ? MouseButton::Right : MouseButton::Left);
        }
    }

    void ClickARow(const Control& list) {
        if (list.Count() == 0) return;
        const int row = Below(list.Count());
        d.ClickRow(list.Id(), row, Below(3) == 0 ? Modifier::Ctrl : Modifier::None);
    }

    void ClickTheChart() { d.ClickAt(OnChart(), AnyButton()); }

    void DragOnTheChart() {
        if (Below(3) != 0) return d.Drag(OnChart(), OnChart(), AnyButton());
        d.MouseDown(OnChart(), AnyButton());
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
        d.Key({.code = codes[Below(int(std::size(codes)))], .shift = Below(2) == 0, .ctrl = Below(5) == 0});
    }

    void Wander() {
        const QRect screen = d.P().ui.Main().Place();
        d.MouseMove(Below(3) == 0 ? QPoint(screen.right() - Below(6), Below(screen.height())) : Within(screen));
    }

    // A stalled watch shows only when the user stays at one thing for longer than a duty may take.
    void Wait() { d.Run(Below(20) == 0 ? 25 : sea_ ? 4.3 : 0.6); }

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
        d.Do([this, normal = Below(4) == 0] {
            d.P().ui.SetState(normal ? WindowState::Normal : WindowState::FullScreen);
        });
    }

    std::mt19937 random_;
    std::optional<Sea> sea_;
};

}  // namespace

TEST(Monkey, BreaksNothingAndNeverStopsTheWatch) {
    constexpr int kActionsBetweenChecks = 250;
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
            monkey.SetTheWatch();
        }
        if (monkey.trip.endsInPowerCut) monkey.CutThePower();
        ASSERT_TRUE(monkey.HeartBeats());
        fingerprints.NoteFiles(monkey.d);
        if (!monkey.inspector) continue;
        std::printf("seed %d: %s\n", seed, monkey.inspector->Report().c_str());
        EXPECT_GT(monkey.inspector->position.seconds, 0) << "everything was excused";
    }
}

}  // namespace zarvo::test
