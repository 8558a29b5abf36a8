// What the files about the AIS input ask of each other.
#pragma once

#include <QByteArray>

#include "program/ais/ais.h"

namespace zarvo::ais {

// Adds one read to the raw log, if that is on.
void LogRawInput(Program& p, const QByteArray& bytes);

}  // namespace zarvo::ais
