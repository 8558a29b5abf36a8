// "Ais.rek": seven texts. The port; the two alarm limits for moving targets, which are a copy and not read back;
// whether positions are predicted; the seconds between two bearings; the own MMSI; the serial settings.
#pragma once

#include "program/model/ais/state.h"

namespace zarvo::ais {

[[nodiscard]] bool WriteAisSettings(const QString& file, const State& ais);

inline constexpr const char* kSettingsFile = "Ais.rek";

// Each file that was written whole has a port.
bool HoldsAisSettings(const QByteArray& bytes);

// False without the file: only the port changes, and becomes 0.
bool ReadAisSettings(const QString& file, State& ais);

}  // namespace zarvo::ais
