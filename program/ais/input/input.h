// What the files about the AIS input ask of each other.
#pragma once

#include <QByteArray>

#include "program/ais/ais.h"

namespace zarvo::ais {

// Adds one read to the raw log, if that is on.
void LogRawInput(Program& p, const QByteArray& bytes);
// Once a second: says that the receiver is unplugged, until it is back or its port is opened anew.
void TellOfLostReceiver(Program& p);

}  // namespace zarvo::ais
