// Tells the user that alarms can't be heard: when one is switched on, and when the sound output goes while one is on.
#include "program/common/common.h"
#include "program/common/questions/message_panel.h"
#include "program/program.h"

namespace zarvo::common {
namespace {

constexpr int kLookMilliseconds = 250;
constexpr double kPatienceSeconds = 5, kSecondsBetweenLooks = 60;

class SoundCheck {
public:
    explicit SoundCheck(Program& p) : p_(p), timer_(p.waiter, kLookMilliseconds, [this] { AwaitAnswer(); }) {}

    void Try() {
        told_ = false;
        Await(p_.sound.Check());
    }

    void LookEachMinute() {
        if (!timer_.Running() && p_.clock.SecondsSince(askedAt_) >= kSecondsBetweenLooks)
            Await(p_.sound.LookForOutput());
    }

private:
    void Await(std::future<SoundFault> fault) {
        fault_ = std::move(fault);
        askedAt_ = p_.clock.Now();
        timer_.Start();
    }

    void AwaitAnswer() {
        const bool answered = fault_.wait_for(Milliseconds(0)) == std::future_status::ready;
        if (!answered && p_.clock.SecondsSince(askedAt_) < kPatienceSeconds) return;
        timer_.Stop();
        const SoundFault fault = answered ? fault_.get() : SoundFault::NoDevice;
        const bool canBeHeard = fault == SoundFault::None;
        if (!std::exchange(told_, !canBeHeard) && !canBeHeard) Tell(fault);
    }

    void Tell(SoundFault fault) {
        ShowMessage(
            p_, tr("Alarms can't be heard!\n") + (fault == SoundFault::NoFile ? tr("Zarvo can't read its sound files.")
                                                                              : tr("Zarvo finds no sound device.")));
    }

    Program& p_;
    Timer timer_;
    std::future<SoundFault> fault_;
    Stamp askedAt_;
    bool told_ = false;  // and it has not been heard since
};

bool IsAnAlarmOn(const Program& p) {
    return p.navigation.anchorWatchOn || p.routes.autopilotOn || (p.ais.ReceiverOn() && p.ais.soundAlarmOn);
}

}  // namespace

void WarnIfAlarmsAreSilent(Program& p) { p.Local<SoundCheck>().Try(); }

void WatchSoundOutput(Program& p) {
    if (IsAnAlarmOn(p)) p.Local<SoundCheck>().LookEachMinute();
}

}  // namespace zarvo::common
