// The AIS decoder: "!xxVDM" and "!xxVDO" sentences to the fields of their messages (ITU-R M.1371).
//
// Open a handle, give it each line with `AssembleVdm`, and when that completes a message, ask for
// its type with `Get6Bit(handle, 6)` and for its fields with the matching `parse_ais_` function.
// Nothing is allocated, and no input can harm the sentences that follow it.
//
// Fields keep the units of the message, and the values for "not available" stay as sent. Texts come
// with their "@" and blank padding and end in a zero byte. Bytes named `unused` are always 0.
#pragma once

#include <cstddef>
#include <cstdint>

#define AISPARSER_EXPORT extern "C" __attribute__((visibility("default")))

namespace zarvo::aisparser {

// What the functions return, `InitAisparser` and `Get6Bit` aside.
enum Result : std::int32_t {
    Ok = 0,
    PartKept = 1,  // the message has further parts
    NotAis = 2,
    Malformed = 3,
    BadChecksum = 4,  // or none
    OutOfOrder = 5,   // not the next part of an unfinished message
    BadHandle = 6,
    NoMessage = 7,
    WrongType = 8,
    TooShort = 9,
};

// Speed in tenths of a knot (1023 not available), position in 1/10000 minute (181 and 91 degrees),
// course in tenths of a degree (3600), heading in degrees (511).
struct Motion {
    std::int32_t speed;
    std::uint8_t unused[4];
    std::int32_t longitude;
    std::int32_t latitude;
    std::int32_t course;
    std::int32_t heading;
};

// Metres from the position's reference point.
struct Size {
    std::int32_t toBow;
    std::int32_t toStern;
    std::uint8_t toPort;
    std::uint8_t toStarboard;
    std::uint8_t unused[2];
};

// Types 1, 2 and 3.
struct PositionReport {
    std::uint8_t unused0[4];
    std::int32_t mmsi;
    std::uint8_t status;
    std::int8_t rateOfTurn;  // coded; -128 not available
    std::uint8_t unused1[2];
    Motion motion;
};

// Type 4.
struct BaseStationReport {
    std::uint8_t unused0[4];
    std::int32_t mmsi;
    std::uint8_t unused1[12];
    std::int32_t longitude;
    std::int32_t latitude;
};

// Type 5.
struct VoyageReport {
    std::uint8_t unused0[4];
    std::int32_t mmsi;
    std::uint8_t unused1[4];
    std::int32_t imo;
    char callSign[8];
    char name[21];
    std::uint8_t shipType;
    std::uint8_t unused2[2];
    Size size;
    std::uint8_t unused3[5];
    char destination[21];
    std::uint8_t unused4[2];
};

// Type 18.
struct ClassBReport {
    std::uint8_t unused0[4];
    std::int32_t mmsi;
    std::uint8_t unused1[4];
    Motion motion;
};

// Type 19.
struct ExtendedClassBReport {
    std::uint8_t unused0[4];
    std::int32_t mmsi;
    std::uint8_t unused1[4];
    Motion motion;
    std::uint8_t unused2[2];
    char name[21];
    std::uint8_t shipType;
    Size size;
};

// Type 24. Part A (0) has only the name, part B (1) only the rest.
struct StaticDataReport {
    std::uint8_t unused0[4];
    std::int32_t mmsi;
    std::uint8_t part;
    char name[21];
    std::uint8_t shipType;
    std::uint8_t unused1[8];
    char callSign[8];
    std::uint8_t unused2;
    Size size;  // 0 for a craft that belongs to a mother ship (MMSI 98xxxxxxx)
};

// Callers in other languages read the records by these offsets.
static_assert(offsetof(PositionReport, motion) == 12 && offsetof(Motion, longitude) == 8);
static_assert(offsetof(BaseStationReport, longitude) == 20);
static_assert(offsetof(VoyageReport, shipType) == 45 && offsetof(VoyageReport, size) == 48 &&
              offsetof(VoyageReport, destination) == 65);
static_assert(offsetof(ExtendedClassBReport, name) == 38 && offsetof(ExtendedClassBReport, size) == 60);
static_assert(offsetof(StaticDataReport, callSign) == 39 && offsetof(StaticDataReport, size) == 48);

// A positive handle with an assembly state of its own; 0 when all handles are in use.
AISPARSER_EXPORT std::int32_t InitAisparser();
AISPARSER_EXPORT std::int32_t CloseAisparser(std::int32_t handle);

// Takes one line. `Ok` when it completes a message; after any other result no message is ready.
AISPARSER_EXPORT std::int32_t AssembleVdm(std::int32_t handle, const char* line);

// The next `count` bits (1 to 31) of the ready message, or -1 when there are not that many.
AISPARSER_EXPORT std::int32_t Get6Bit(std::int32_t handle, std::int32_t count);

// Each reads the ready message from its first bit. `Ok` sets the whole record; any other result
// leaves it alone.
AISPARSER_EXPORT std::int32_t parse_ais_1(std::int32_t handle, PositionReport* record);
AISPARSER_EXPORT std::int32_t parse_ais_2(std::int32_t handle, PositionReport* record);
AISPARSER_EXPORT std::int32_t parse_ais_3(std::int32_t handle, PositionReport* record);
AISPARSER_EXPORT std::int32_t parse_ais_4(std::int32_t handle, BaseStationReport* record);
AISPARSER_EXPORT std::int32_t parse_ais_5(std::int32_t handle, VoyageReport* record);
AISPARSER_EXPORT std::int32_t parse_ais_18(std::int32_t handle, ClassBReport* record);
AISPARSER_EXPORT std::int32_t parse_ais_19(std::int32_t handle, ExtendedClassBReport* record);
AISPARSER_EXPORT std::int32_t parse_ais_24(std::int32_t handle, StaticDataReport* record);

// Position fields to degrees, without a test of their range.
AISPARSER_EXPORT std::int32_t pos2ddd(std::int32_t latitude, std::int32_t longitude, double* latitudeDegrees,
                                      double* longitudeDegrees);

}  // namespace zarvo::aisparser
