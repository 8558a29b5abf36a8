#include "platform/ui/waiter.h"

#include <QCoreApplication>
#include <QTimer>
#include <stdexcept>

#include "platform/ui/guarded.h"

namespace zarvo {
namespace {

void Sleep(const Clock& clock, std::optional<Stamp> due) {
    QTimer alarm;
    alarm.setTimerType(Qt::PreciseTimer);
    if (due) alarm.start(std::max(*due - clock.Now(), Milliseconds(0)));
    QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
}

}  // namespace

Waiter::Waiter(const Clock& clock, Idle idle) : clock_(clock), idle_(std::move(idle)) {
    if (!idle_) idle_ = [&clock](std::optional<Stamp> due, bool) { Sleep(clock, due); };
}

bool Waiter::Until(const std::function<bool()>& done, std::optional<double> limitSeconds) {
    return Wait(done, limitSeconds);
}

bool Waiter::For(double seconds) {
    Wait({}, seconds);
    return !ended_;
}

void Waiter::Repaint() {
    // The first round brings the widgets in line with the controls, the second paints them.
    QCoreApplication::sendPostedEvents(nullptr, QEvent::LayoutRequest);
    QCoreApplication::sendPostedEvents(nullptr, QEvent::UpdateRequest);
}

bool Waiter::Wait(const std::function<bool()>& done, std::optional<double> limitSeconds) {
    if (forbidden_) throw std::logic_error("a wait where nothing may wait");
    std::optional<Stamp> limit;
    if (limitSeconds) limit = clock_.Now() + std::chrono::round<Milliseconds>(Seconds(*limitSeconds));
    const auto finished = [&] { return ended_ || (done && done()); };
    while (!finished()) {
        QCoreApplication::processEvents();
        if (finished()) break;
        const bool ran = RunOne();
        if (finished() || (limit && clock_.Now() >= *limit)) break;
        if (ran) continue;
        const Timer* next = NextTimer();
        idle_(next && (!limit || next->due_ < *limit) ? next->due_ : limit, !done);
    }
    return done && done();
}

Timer* Waiter::NextTimer() const {
    Timer* next = nullptr;
    for (Timer* timer : timers_)
        if (timer->running_ && !timer->ticking_ && (!next || timer->due_ < next->due_)) next = timer;
    return next;
}

bool Waiter::RunOne() {
    if (!posted_.empty()) {
        const auto action = std::move(posted_.front());
        posted_.erase(posted_.begin());
        Guarded(action);
        return true;
    }
    Timer* timer = NextTimer();
    if (!timer || timer->due_ > clock_.Now()) return false;
    // Keeps the beat, but doesn't make up for ticks that were missed.
    timer->due_ += timer->interval_;
    if (timer->due_ <= clock_.Now()) timer->due_ = clock_.Now() + timer->interval_;
    timer->ticking_ = true;
    if (const auto tick = timer->tick_) Guarded(tick);
    if (std::ranges::count(timers_, timer) != 0) timer->ticking_ = false;
    return true;
}

Timer::Timer(Waiter& waiter, int milliseconds, std::function<void()> tick)
    : waiter_(waiter), interval_(milliseconds), tick_(std::move(tick)) {
    waiter_.timers_.push_back(this);
}

Timer::~Timer() { std::erase(waiter_.timers_, this); }

void Timer::Start() {
    if (running_ || !gateOpen_) return;
    running_ = true;
    paused_ = false;
    due_ = waiter_.clock_.Now() + interval_;
}

void Timer::SetGate(bool open) {
    gateOpen_ = open;
    if (!open) Stop();
}

}  // namespace zarvo
