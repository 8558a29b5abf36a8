// The bit layout of each message type. A reader gets a zeroed record and a message of its type.
#pragma once

#include "aisparser/aisparser.h"
#include "aisparser/message.h"

namespace zarvo::aisparser {

/// Every message begins with these two.
int TypeOf(const Message& message);
std::int32_t MmsiOf(const Message& message);

Result Read(const Message& message, PositionReport& record);
Result Read(const Message& message, BaseStationReport& record);
Result Read(const Message& message, VoyageReport& record);
Result Read(const Message& message, ClassBReport& record);
Result Read(const Message& message, ExtendedClassBReport& record);
Result Read(const Message& message, StaticDataReport& record);

}  // namespace zarvo::aisparser
