// Tells the user who switches an alarm on that it can't be heard.
#include "program/common/common.h"
#include "program/program.h"

namespace zarvo::common {
namespace {

constexpr int kLookMilliseconds = 250;
constexpr double kPatienceSeconds = 5;

class SoundCheck {
public:
    explicit SoundCheck(Program& p) : p_(p), timer_(p.waiter, kLookMilliseconds, [this] { Look(); }) {}

    void Start() {
        heard_ = p_.sound.CanBeHeard();
        startedAt_ = p_.clock.Now();
        timer_.Start();
    }

private:
    void Look() {
        const bool answered = heard_.wait_for(Milliseconds(0)) == std::future_status::ready;
        if (!answered && p_.clock.SecondsSince(startedAt_) < kPatienceSeconds) return;
        timer_.Stop();
        if (answered && heard_.get()) return;
        ShowMessage(p_, {"Alarmer kan ikke høres!\nZarvo finner ingen lydenhet.",
                         "Alarms can't be heard!\nZarvo finds no sound device."});
    }

    Program& p_;
    Timer timer_;
    std::future<bool> heard_;
    Stamp startedAt_;
};

}  // namespace

void WarnIfAlarmsAreSilent(Program& p) { p.Local<SoundCheck>().Start(); }

}  // namespace zarvo::common
