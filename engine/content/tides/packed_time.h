// Times and dates as decimal numbers, and their conversion to and from seconds.
//
// A PackedTime is HHMMSS. As an offset or a duration it may be negative, and its hours may run to
// 9999. A PackedDate is DDMMYY, day first; the years 00 to 69 are 2000 to 2069. An Instant counts
// seconds from 1970-01-01 00:00; dates convert up to the end of the 32-bit count, 19 January 2038.
#pragma once

#include <cstdint>

namespace zarvo::engine::tides {

using PackedTime = std::int32_t;
using PackedDate = std::int32_t;
using Instant = std::int64_t;

inline constexpr std::int32_t kMinute = 60;
inline constexpr std::int32_t kHour = 3600;
inline constexpr std::int32_t kDay = 86400;
inline constexpr Instant kYear2000 = 946684800;
inline constexpr PackedTime kNoTime = -1;
inline constexpr std::int32_t kMaxPackedHours = 9999;

struct DateTimePair {
    PackedDate date = 0;
    PackedTime time = 0;
    bool operator==(const DateTimePair&) const = default;
};

constexpr int LeadingDigits(std::int32_t packed) { return packed / 10000; }
constexpr int MiddleDigits(std::int32_t packed) { return packed % 10000 / 100; }
constexpr int LastDigits(std::int32_t packed) { return packed % 100; }

/// These three give 0 beyond 9999 hours either way. None wraps at midnight.
std::int32_t PackedTimeToSeconds(PackedTime time);
PackedTime SecondsToPackedTime(Instant seconds);
PackedTime AddPackedTimes(PackedTime a, PackedTime b);

bool CheckPackedDate(PackedDate date);
bool CheckPackedTime(PackedTime time);

/// The offset is that of the date and time from the instant. Hours from 24 up roll into the next
/// days. Both throw Fault::BadDateOrTime.
Instant DateTimeToSeconds(std::int32_t offset, PackedDate date, PackedTime time);
DateTimePair SecondsToDateTime(std::int32_t offset, Instant instant);

/// Throws Fault::DateTooEarly before 1 February 2000, Fault::BadDateOrTime for no date at all.
void CheckPredictionDate(PackedDate date);

/// Whole days from the second instant to the first, rounded up.
int DaysBetween(Instant later, Instant earlier);

/// Division that rounds towards minus infinity; the divisor is positive.
constexpr Instant FloorDiv(Instant n, Instant d) { return (n >= 0 ? n : n - d + 1) / d; }
constexpr Instant StartOfDay(Instant instant) { return FloorDiv(instant, kDay) * kDay; }
/// 30 seconds and less go down.
constexpr Instant RoundToMinute(Instant instant) { return FloorDiv(instant + 29, kMinute) * kMinute; }
constexpr bool IsWithinDay(Instant sinceMidnight) { return sinceMidnight >= 0 && sinceMidnight < kDay; }

/// 1 to 12.
int MonthOf(Instant instant);

}  // namespace zarvo::engine::tides
