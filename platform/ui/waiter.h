// Waiting and timers. The only way to wait is to let a Waiter process events and timers meanwhile; after a wait,
// look things up again, since anything may have changed.
#pragma once

#include <QScopedValueRollback>
#include <functional>
#include <optional>
#include <utility>
#include <vector>

#include "platform/core/clock.h"

namespace zarvo {

class Timer;

class Waiter {
public:
    /// Called when there is nothing to do before `due`; `pause` says that the wait has no condition. The real one
    /// sleeps until an event comes; a test moves its clock.
    using Idle = std::function<void(std::optional<Stamp> due, bool pause)>;

    explicit Waiter(const Clock& clock, Idle idle = {});

    /// True when `done` came true; false after the time limit or when the program is ending.
    bool Until(const std::function<bool()>& done, std::optional<double> limitSeconds = std::nullopt);
    /// Pauses; 0 runs the pending events and timers once. False when the program is ending.
    bool For(double seconds);
    /// Brings the screen up to date in the middle of long work, without running any handler.
    void Repaint();

    /// While the guard lives nothing may wait, so nothing else runs: a wait throws.
    [[nodiscard]] QScopedValueRollback<bool> ForbidWaiting() { return QScopedValueRollback(forbidden_, true); }

    /// Ends every wait, now and from now on, and stops all timers.
    void End() { ended_ = true; }
    bool Ended() const { return ended_; }
    /// Runs `action` from the innermost wait, after the present handler has returned or begun to wait.
    void Post(std::function<void()> action) { posted_.push_back(std::move(action)); }

private:
    friend class Timer;

    bool Wait(const std::function<bool()>& done, std::optional<double> limitSeconds);
    bool RunOne();
    Timer* NextTimer() const;

    const Clock& clock_;
    Idle idle_;
    std::vector<Timer*> timers_;
    std::vector<std::function<void()>> posted_;
    bool ended_ = false;
    bool forbidden_ = false;
};

/// Ticks while it runs, but never inside its own tick, and never while its gate is closed.
class Timer {
public:
    Timer(Waiter& waiter, int milliseconds, std::function<void()> tick = {});
    ~Timer();
    Timer(const Timer&) = delete;
    Timer& operator=(const Timer&) = delete;

    void OnTick(std::function<void()> tick) { tick_ = std::move(tick); }
    void SetInterval(int milliseconds) { interval_ = Milliseconds(milliseconds); }
    /// Starting a running timer changes nothing.
    void Start();
    void Stop() { running_ = paused_ = false; }
    void Enable(bool on) {
        if (on)
            Start();
        else
            Stop();
    }
    bool Running() const { return running_; }
    /// Closing the gate stops the timer, and `Start` does nothing until it is opened.
    void SetGate(bool open);

    /// Keeps a running timer from ticking while the guard lives, on every way out. The beat is kept: a tick that fell
    /// due meanwhile comes when the pause ends. Whoever starts or stops the timer meanwhile has ended the pause.
    class [[nodiscard]] Pause {
    public:
        explicit Pause(Timer& timer) : timer_(timer), began_(timer.running_) {
            timer_.running_ = false;
            timer_.paused_ |= began_;
        }
        ~Pause() {
            if (began_ && std::exchange(timer_.paused_, false)) timer_.running_ = true;
        }
        Pause(const Pause&) = delete;
        Pause& operator=(const Pause&) = delete;

    private:
        Timer& timer_;
        const bool began_;
    };

private:
    friend class Waiter;

    Waiter& waiter_;
    Milliseconds interval_;
    std::function<void()> tick_;
    Stamp due_;
    bool running_ = false;
    bool paused_ = false;  // by a guard that will let it run again
    bool ticking_ = false;
    bool gateOpen_ = true;
};

}  // namespace zarvo
