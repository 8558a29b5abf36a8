// Fingers on a wet touch screen: an alarm comes up while one is on its way to something else, or others lie there
// already.

#include "program/common/questions/message_panel.h"
#include "program/common/questions/name_box.h"
#include "program/common/questions/questions.h"
#include "tests/driver/touch_screen.h"
#include "tests/program/navigation/every_watch.h"

namespace zarvo::test {
namespace {

namespace question = ctl::FormYesNo;
namespace name_box = ctl::FormInputBox;

struct Aim {
    const char* name;
    ControlId window, button;
    void (*open)(Driver&);
};
const Aim kAims[] = {
    {"AQuestionsNo", question::Window, question::NoButton,
     [](Driver& d) { d.Do([&d] { common::AskYesNo(d.P(), {.title = "A question"}); }); }},
    {"ANameBoxesOk", name_box::Window, name_box::OkButton,
     [](Driver& d) { d.Do([&d] { common::AskForName(d.P(), {.prompt = "A name", .proposal = "Home"}); }); }},
    {"AnEditorsOk", ctl::MarkEditor, ctl::MarkOkButton,
     [](Driver& d) {
         d.MouseMove({420, 330});
         d.Key({.code = 'Q', .shift = true});
     }},
};

// It must outlive the program.
struct Screen {
    TouchScreen touch;
};

class Touched : Screen, public EveryWatch {
protected:
    void Press(QPoint at, int finger = 0) {
        touch.Wait();
        d.Do([&] { touch.Press(*QGuiApplication::topLevelWindows().at(0), at, finger); });
    }
    void Lift(int finger = 0) {
        d.Do([&] { touch.Lift(*QGuiApplication::topLevelWindows().at(0), finger); });
    }
    void Tap(QPoint at, int finger = 0) {
        Press(at, finger);
        Lift(finger);
    }
};

class AimedPress : public Touched, public testing::WithParamInterface<Aim> {
protected:
    struct Alarm {
        const char* name;
        ControlId answer;
        SoundName sound;
        std::function<void()> begin;
        std::function<bool()> calls;
    };

    void ExpectNothingAnswered(const Alarm& alarm) {
        SCOPED_TRACE(alarm.name);
        alarm.begin();
        ASSERT_TRUE(d.RunUntil(alarm.calls, 90));
        const QPoint coming = d[alarm.answer].ScreenPlace().center();
        VesselSteers(0);
        d.Reboot();
        Begin();

        GetParam().open(d);
        ASSERT_TRUE(d[GetParam().button].Shown());
        d.Do([&] {
            Control& window = d[GetParam().window];
            window.Move(window.Place().topLeft() + coming - d[GetParam().button].ScreenPlace().center());
        });
        d.Run(2);
        ASSERT_FALSE(alarm.calls());
        alarm.begin();
        ASSERT_TRUE(d.RunUntil(alarm.calls, 90));
        d.Run(0.3);  // what the button stands in has given way
        Tap(coming);
        d.recorded.sounds.clear();
        d.Run(3);
        EXPECT_TRUE(alarm.calls());
        EXPECT_GE(Heard(alarm.sound), 1);
    }
};

TEST_P(AimedPress, AnswersNoAlarmThatHasJustComeUp) {
    ExpectNothingAnswered({"anchor", ctl::AnchorStopButton, SoundName::Alarm,
                           [this] { BoatAt("5903.300,N,01000.000,E"); },
                           [this] { return d[ctl::AnchorWatchState].Caption().startsWith("ALARM"); }});
    ExpectNothingAnswered({"collision", ctl::FormAISalarm::SilenceButton, SoundName::Notify,
                           [this] { VesselSteers(180); }, [this] { return d[ctl::FormAISalarm::Window].Visible(); }});
    ExpectNothingAnswered({"zone", ctl::AlarmSoundOffButton, SoundName::Notify, [this] { BoatAt(kInTheZone); },
                           [this] { return d[ctl::AlarmSoundOffButton].Shown(); }});
    ExpectNothingAnswered({"no fix", question::YesButton, SoundName::Alarm, [this] { LoseTheFix(); },
                           [this] { return Asks("Take manual helm control"); }});
}

// A thumb lies on the chart, and perhaps a drop on the X of a message.
class FurtherFinger : public Touched, public testing::WithParamInterface<int> {
protected:
    FurtherFinger() {
        feet = "16.4";
        BoatAt(kInTheZone);
        VesselSteers(144);
        EXPECT_TRUE(d.RunUntil([this] { return d[ctl::FormAISalarm::Window].Visible(); }));
        d.Run(15);
        d.Do([this] { common::ShowMessage(d.P(), "A message"); });
        const QPoint places[] = {{200, 350}, d[ctl::CloseMessageButton].ScreenPlace().center()};
        for (int finger = 0; finger < GetParam(); ++finger) Press(places[finger], finger);
    }

    ~FurtherFinger() override {
        for (int finger = 0; finger < GetParam(); ++finger) Lift(finger);
    }

    void Tap(ControlId id) { Touched::Tap(d[id].ScreenPlace().center(), GetParam()); }
};

TEST_P(FurtherFinger, AnswersWhatIsUrgent) {
    const struct {
        ControlId id;
        std::function<bool()> isObeyed;
    } cases[] = {{ctl::AutopilotStopButton, [this] { return Asks("stop autopilot"); }},
                 {question::NoButton, [this] { return !d.QuestionOpen(); }},
                 {ctl::AnchorStopButton, [this] { return Asks("end the anchor watch"); }},
                 {question::YesButton, [this] { return !Nav().anchorWatchOn; }},
                 {ctl::AlarmSoundOffButton, [this] { return !Nav().zoneAlarmSoundOn; }},
                 {ctl::FormAISalarm::SilenceButton, [this] { return d.P().ais.silencedCount > 0; }},
                 {ctl::MobCornerLabel, [this] { return Asks("Man over board"); }}};
    for (const auto& [id, isObeyed] : cases) {
        EXPECT_FALSE(isObeyed());
        Tap(id);
        EXPECT_TRUE(isObeyed()) << d[id].Name().toStdString();
    }
}

TEST_P(FurtherFinger, ClosesNoWarning) {
    for (const ControlId close : {ctl::CloseMessageButton, ctl::CloseDepthButton}) {
        Tap(close);
        d.Run(1);
        EXPECT_TRUE(d[close].Shown() && !d.QuestionOpen());
    }
}

INSTANTIATE_TEST_SUITE_P(Beside, FurtherFinger, testing::Values(1, 2));
INSTANTIATE_TEST_SUITE_P(At, AimedPress, testing::ValuesIn(kAims), [](const auto& row) { return row.param.name; });

}  // namespace
}  // namespace zarvo::test
