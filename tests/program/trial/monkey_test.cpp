// Presses, types, drags and feeds at random, with questions left open and alarms coming between.
// ZARVO_MONKEY="first seed,seeds,actions" makes a longer run; it is meant for the sanitizer build.
#include <random>

#include "aisdemo/encoder.h"
#include "program/ais/ais.h"
#include "program/navigation/state.h"
#include "tests/program/trial/fingerprint.h"

namespace zarvo::test {
namespace {

constexpr int kAutopilotPort = 1, kGpsPort = 2, kAisPort = 3;

class Monkey {
public:
    explicit Monkey(unsigned seed) : random_(seed) {
        if (seed % 2 == 0) d.InsertSampleCard();
        if (seed % 5 == 0) d.base.Write("aus.lib", "");
        if (seed % 3 != 0)
            PutToSea();
        else
            d.Start();
    }

    void Act() {
        constexpr std::pair<int, void (Monkey::*)()> kShares[] = {
            {41, &Monkey::WorkAControl}, {16, &Monkey::ClickTheChart}, {8, &Monkey::DragOnTheChart},
            {14, &Monkey::PressAKey},    {8, &Monkey::Wander},         {8, &Monkey::Wait},
            {2, &Monkey::FeedTheGps},    {2, &Monkey::FeedTheAis},     {1, &Monkey::ChangeTheWindow}};
        int pick = Below(100);
        const auto* chosen = kShares;
        while (pick >= chosen->first) pick -= chosen++->first;
        (this->*chosen->second)();
        if (!d.Ended()) return;
        d.Reboot();
        d.Start();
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

    Driver d{{1024, 768}};

private:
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

    void Wait() { d.Run(Below(20) == 0 ? 25 : 0.6); }

    void PutToSea() {
        d.serial[kAutopilotPort];
        SendAFix();
        d.StartOnGps(kGpsPort);
        SendTraffic();
        d.Do([&p = d.P()] { ais::CheckAisPort(p, kAisPort); });
    }

    void FeedTheGps() { Below(8) == 0 ? d.serial.Unplug(kGpsPort) : SendAFix(); }
    void FeedTheAis() { Below(16) == 0 ? d.serial.Unplug(kAisPort) : SendTraffic(); }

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
};

}  // namespace

TEST(Monkey, BreaksNothingAndNeverStopsTheHeartbeat) {
    constexpr int kActionsBetweenChecks = 250;
    const QStringList run = qEnvironmentVariable("ZARVO_MONKEY", "1,3,700").split(u',');
    Fingerprints fingerprints;
    for (int seed = run[0].toInt(); seed < run[0].toInt() + run[1].toInt(); ++seed) {
        Monkey monkey(seed);
        for (int action = 1; action <= run[2].toInt(); ++action) {
            monkey.Act();
            fingerprints.NoteScreen(monkey.d, action);
            if (action % kActionsBetweenChecks == 0) {
                ASSERT_TRUE(monkey.HeartBeats()) << "seed " << seed << ", action " << action;
            }
        }
        fingerprints.NoteFiles(monkey.d);
        const QStringList& sounds = monkey.d.recorded.sounds;
        std::printf("seed %d: %lld sounds, %lld of them collision alarms\n", seed, sounds.size(),
                    sounds.count("notify"));
    }
}

}  // namespace zarvo::test
