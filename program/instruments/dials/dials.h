// The wind instrument, the VMG panel and the steering compass.
#pragma once

#include "program/instruments/instruments.h"

namespace zarvo::instruments {

void ConnectDials(Program& p);

}  // namespace zarvo::instruments
