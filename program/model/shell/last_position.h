// Writes lastPosition to its file, for the choices that are stored as soon as they are made. Each function gives
// false when the file can't be written; the old file then stays.
#pragma once

#include "program/model/shell/state.h"

namespace zarvo::shell {

inline constexpr const char* kLastPositionFile = "SistePos.pos";

bool WriteLastPosition(const State& shell);
// Until then nobody but the simulator has sailed here.
bool HasHadGps(const State& shell);
// The serial settings are stored with a real port only, not with kNoGpsPort.
bool StoreGpsPort(State& shell, int port, const QString& settings);
// The next start shows the disclaimer again. Makes no file where there is none.
bool ResetDisclaimerFlag(State& shell);

}  // namespace zarvo::shell
