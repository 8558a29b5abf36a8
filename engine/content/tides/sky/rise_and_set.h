// When the sun and the moon rise and set on a local day.
#pragma once

#include "engine/content/tides/sky/altitude.h"

namespace zarvo::engine::tides {

/// Local times; kNoTime for what does not happen on the day.
struct RiseAndSet {
    PackedTime rise = kNoTime;
    PackedTime set = kNoTime;
};

/// The offset is that of local time ahead of universal time. The sunset is the one that follows the
/// day's sunrise. Both throw Fault::BadDateOrTime.
RiseAndSet GetSunRiseAndSet(std::int32_t offset, PackedDate date, const Observer& observer);
RiseAndSet GetMoonRiseAndSet(std::int32_t offset, PackedDate date, const Observer& observer);

}  // namespace zarvo::engine::tides
