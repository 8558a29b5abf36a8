// From the text of the AIS receiver to the target table.
#pragma once

#include "program/model/ais/state.h"
#include "program/model/ais/static_cache.h"

namespace zarvo::ais {

inline constexpr int kTypeAfterStart = 3;  // in "!AIVDM"

struct Surroundings {
    const Clock& clock;
    StaticCache cache;
    Position ownShip;
};

// Takes what one read gave, cut anywhere. Decodes its whole lines into the table, and records the points of
// followed vessels.
void HandleAisSentences(State& ais, const QString& text, const Surroundings& around);

}  // namespace zarvo::ais
