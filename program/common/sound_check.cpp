// Tells the user who switches an alarm on that it can't be heard.
#include "program/common/common.h"
#include "program/common/questions/questions.h"
#include "program/program.h"

namespace zarvo::common {
namespace {

constexpr int kLookMilliseconds = 250;
constexpr double kPatienceSeconds = 5;

class SoundCheck {
public:
    explicit SoundCheck(Program& p) : p_(p), timer_(p.waiter, kLookMilliseconds, [this] { Look(); }) {}

    void Start() {
        fault_ = p_.sound.Check();
        startedAt_ = p_.clock.Now();
        timer_.Start();
    }

private:
    void Look() {
        const bool answered = fault_.wait_for(Milliseconds(0)) == std::future_status::ready;
        if (!answered && p_.clock.SecondsSince(startedAt_) < kPatienceSeconds) return;
        timer_.Stop();
        switch (answered ? fault_.get() : SoundFault::NoDevice) {
            case SoundFault::None: break;
            case SoundFault::NoFile:
                return ShowMessage(p_, {"Alarmer kan ikke høres!\nZarvo kan ikke lese lydfilene sine.",
                                        "Alarms can't be heard!\nZarvo can't read its sound files."});
            case SoundFault::NoDevice:
                return ShowMessage(p_, {"Alarmer kan ikke høres!\nZarvo finner ingen lydenhet.",
                                        "Alarms can't be heard!\nZarvo finds no sound device."});
        }
    }

    Program& p_;
    Timer timer_;
    std::future<SoundFault> fault_;
    Stamp startedAt_;
};

}  // namespace

void WarnIfAlarmsAreSilent(Program& p) { p.Local<SoundCheck>().Start(); }

}  // namespace zarvo::common
