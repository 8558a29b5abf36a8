// Time. Stamps are monotonic and measure waits and ages; the time of day is only for showing and for files.
#pragma once

#include <QDateTime>
#include <QTimeZone>
#include <chrono>
#include <ctime>

namespace zarvo {

using Seconds = std::chrono::duration<double>;
using Milliseconds = std::chrono::milliseconds;
/// A monotonic instant. The default one lies more than a day before every reading: "long ago".
using Stamp = std::chrono::time_point<std::chrono::steady_clock, Milliseconds>;

class Clock {
public:
    virtual ~Clock() = default;
    virtual Stamp Now() const = 0;
    /// The local date and time; `toUTC()` gives universal time.
    virtual QDateTime LocalTime() const = 0;

    double SecondsSince(Stamp then) const { return Seconds(Now() - then).count(); }

protected:
    static constexpr std::chrono::hours kLongAgo{48};
};

class SystemClock : public Clock {
public:
    Stamp Now() const override {
        timespec up{};
        clock_gettime(CLOCK_BOOTTIME, &up);  // unlike the steady clock, it goes on while the PC sleeps
        const auto sinceBoot = std::chrono::seconds(up.tv_sec) + std::chrono::nanoseconds(up.tv_nsec);
        return Stamp(std::chrono::floor<Milliseconds>(sinceBoot) + kLongAgo);
    }
    QDateTime LocalTime() const override { return QDateTime::currentDateTime(); }
};

/// A clock that moves only when it is told to.
class ManualClock : public Clock {
public:
    Stamp Now() const override { return now_; }
    QDateTime LocalTime() const override { return time_; }

    void Advance(Milliseconds step) {
        now_ += step;
        time_ = time_.addMSecs(step.count());
    }
    /// Sets the time of day, as a user or a time server might; stamps are not affected.
    void SetLocalTime(const QDateTime& time) { time_ = time; }

private:
    Stamp now_{kLongAgo};
    QDateTime time_{QDate(2026, 6, 15), QTime(12, 0), QTimeZone::utc()};
};

}  // namespace zarvo
