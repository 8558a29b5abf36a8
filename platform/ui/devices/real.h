// The real devices, one by one.
#pragma once

#include "platform/ui/devices.h"

namespace zarvo {

std::unique_ptr<SerialDevices> MakeSerialDevices(const QString& stableNamesFolder = "/dev/serial/by-id");
std::unique_ptr<Sound> MakeSound();
std::unique_ptr<Printer> MakePrinter();

}  // namespace zarvo
