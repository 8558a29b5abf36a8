// Where the boat's position comes from.
#pragma once

#include "platform/core/types.h"

namespace zarvo::navigation {

enum class PositionSource { Gps, Estimate, Simulator };

// What tells the crew that it is no GPS; empty for one.
inline QString SourceText(PositionSource source) {
    switch (source) {
        case PositionSource::Gps: break;
        case PositionSource::Estimate: return tr("Estimated position");
        case PositionSource::Simulator: return tr("GPS Simulator");
    }
    return {};
}

}  // namespace zarvo::navigation
