/*
 * Converts packed decimal times and dates to seconds and back. Times are taken apart digit by
 * digit, and dates go through the chrono calendar. Durations out of range quietly give 0, while
 * dates and instants out of range throw. Sums and differences are formed in seconds, so carries
 * between minutes and hours come out right.
 */
#include "engine/content/tides/packed_time.h"

#include <chrono>
#include <cstdlib>
#include <limits>

#include "engine/content/fault.h"

namespace zarvo::engine::tides {
namespace {

namespace chrono = std::chrono;

// 35999999 seconds, or 9999:59:59, the same limit as the packed one below.
constexpr Instant kMaxPackedSeconds = (kMaxPackedHours + 1) * kHour - 1;
constexpr Instant kMaxPackedTime = kMaxPackedHours * 10000 + 5959;
constexpr Instant kFirstPredictionDay = kYear2000 + 31 * kDay;
constexpr int kLastYearOf2000s = 69;

// Widened first, since the absolute value of the lowest 32-bit number does not fit. Only the size
// is tested: 7500 passes and counts as 75 minutes.
bool IsPackedTime(PackedTime time) { return std::abs(Instant{time}) <= kMaxPackedTime; }

bool IsInSpan(Instant instant) { return instant >= 0 && instant <= std::numeric_limits<std::int32_t>::max(); }

// Builds the day without judging it; callers ask ok(). The casts need a date that is not negative.
chrono::year_month_day CalendarDay(PackedDate date) {
    const int year = LastDigits(date);
    return {chrono::year(year + (year <= kLastYearOf2000s ? 2000 : 1900)),
            chrono::month(static_cast<unsigned>(MiddleDigits(date))),
            chrono::day(static_cast<unsigned>(LeadingDigits(date)))};
}

// Rounding down puts an instant just before 1970 on 31 December 1969 and not on the day after.
chrono::year_month_day CalendarDayOf(Instant instant) {
    return chrono::sys_days(chrono::days(FloorDiv(instant, kDay)));
}

}  // namespace

std::int32_t PackedTimeToSeconds(PackedTime time) {
    if (!IsPackedTime(time)) return 0;
    // Division and remainder keep the sign, so all parts of a negative time are negative: -13000
    // gives -3600 - 1800 = -5400.
    return LeadingDigits(time) * kHour + MiddleDigits(time) * kMinute + LastDigits(time);
}

PackedTime SecondsToPackedTime(Instant seconds) {
    if (std::abs(seconds) > kMaxPackedSeconds) return 0;
    return static_cast<PackedTime>(seconds / kHour * 10000 + seconds % kHour / kMinute * 100 + seconds % kMinute);
}

PackedTime AddPackedTimes(PackedTime a, PackedTime b) {
    if (!IsPackedTime(a) || !IsPackedTime(b)) return 0;
    // 4500 and 3000 are 45 and 30 minutes, and their 4500 seconds become 11500.
    return SecondsToPackedTime(PackedTimeToSeconds(a) + PackedTimeToSeconds(b));
}

// The range is tested before the calendar, which then refuses days such as 310423.
bool CheckPackedDate(PackedDate date) { return date >= 0 && date <= 311299 && CalendarDay(date).ok(); }

bool CheckPackedTime(PackedTime time) {
    return time >= 0 && time <= 235959 && MiddleDigits(time) < 60 && LastDigits(time) < 60;
}

Instant DateTimeToSeconds(std::int32_t offset, PackedDate date, PackedTime time) {
    // Only minutes and seconds are checked as a time of day; the hours are bounded by the span
    // test on the result.
    Require(CheckPackedDate(date) && time >= 0 && CheckPackedTime(time % 10000), Fault::BadDateOrTime);
    const Instant midnight = Instant{chrono::sys_days(CalendarDay(date)).time_since_epoch().count()} * kDay;
    // With an offset of 3600, date 10100 and time 253000, this is midnight plus 91800 less 3600,
    // or 946773000.
    const Instant instant =
        midnight + Instant{LeadingDigits(time)} * kHour + PackedTimeToSeconds(time % 10000) - offset;
    // The midnight is tested too, so that a large offset cannot bring a day after the span back
    // into it.
    Require(IsInSpan(midnight) && IsInSpan(instant), Fault::BadDateOrTime);
    return instant;
}

DateTimePair SecondsToDateTime(std::int32_t offset, Instant instant) {
    const Instant local = instant + offset;
    Require(IsInSpan(local), Fault::BadDateOrTime);
    const chrono::year_month_day day = CalendarDayOf(local);
    const auto dayAndMonth =
        static_cast<int>(static_cast<unsigned>(day.day()) * 100 + static_cast<unsigned>(day.month()));
    // Since local is not negative, the remainder is a proper time of day. Instant 946773000 with
    // offset 3600 gives 20100 and 13000.
    return {dayAndMonth * 100 + static_cast<int>(day.year()) % 100, SecondsToPackedTime(local % kDay)};
}

void CheckPredictionDate(PackedDate date) {
    Require(DateTimeToSeconds(0, date, 0) >= kFirstPredictionDay, Fault::DateTooEarly);
}

// Negating around a floor rounds up: 90000 seconds apart gives 2 days.
int DaysBetween(Instant later, Instant earlier) { return static_cast<int>(-FloorDiv(earlier - later, kDay)); }

int MonthOf(Instant instant) { return static_cast<int>(static_cast<unsigned>(CalendarDayOf(instant).month())); }

}  // namespace zarvo::engine::tides
