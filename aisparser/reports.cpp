/*
 * Copies the fields of a message into its record by fixed bit offsets, with one `Read` for each
 * record type. `TypeOf` and `MmsiOf` read the common head; the caller uses them first, to check
 * the type and to set the MMSI. The readers fill in fields before they judge the length, which
 * works because bits past the end read as 0 and the caller throws away a record whose result isn't
 * `Ok`.
 */
#include "aisparser/reports.h"

namespace zarvo::aisparser {
namespace {

// The widths of the fields.
constexpr int kTypeBits = 6, kMmsiBits = 30, kImoBits = 30, kPartBits = 2;
constexpr int kStatusBits = 4, kTurnBits = 8, kShipTypeBits = 8;
constexpr int kSpeedBits = 10, kAccuracyBits = 1, kLongitudeBits = 28, kLatitudeBits = 27, kCourseBits = 12,
              kHeadingBits = 9;
constexpr int kLengthBits = 9, kBeamBits = 6;

// Where the fields of a `Motion` begin within it, and where it ends.
constexpr int kLongitude = kSpeedBits + kAccuracyBits, kLatitude = kLongitude + kLongitudeBits,
              kCourse = kLatitude + kLatitudeBits, kHeading = kCourse + kCourseBits,
              kMotionBits = kHeading + kHeadingBits;
// The same of a `Size`.
constexpr int kToStern = kLengthBits, kToPort = kToStern + kLengthBits, kToStarboard = kToPort + kBeamBits,
              kSizeBits = kToStarboard + kBeamBits;

// After the 38 bits of type, repeat indicator and MMSI come 8 reserved ones; types 18 and 19 agree
// up to the end of the motion.
constexpr int kClassBMotion = 46;

std::uint8_t Byte(const Message& m, int first, int width) {
    return static_cast<std::uint8_t>(m.Unsigned(first, width));
}

// Position is signed, west and south negative; the rest is unsigned. From `first` the fields lie
// at 0, 11, 39, 66 and 78 and end at 87; the accuracy bit at 10 is skipped.
Motion MotionAt(const Message& m, int first) {
    return {.speed = m.Unsigned(first, kSpeedBits),
            .unused = {},
            .longitude = m.Signed(first + kLongitude, kLongitudeBits),
            .latitude = m.Signed(first + kLatitude, kLatitudeBits),
            .course = m.Unsigned(first + kCourse, kCourseBits),
            .heading = m.Unsigned(first + kHeading, kHeadingBits)};
}

Size SizeAt(const Message& m, int first) {
    return {.toBow = m.Unsigned(first, kLengthBits),
            .toStern = m.Unsigned(first + kToStern, kLengthBits),
            .toPort = Byte(m, first + kToPort, kBeamBits),
            .toStarboard = Byte(m, first + kToStarboard, kBeamBits),
            .unused = {}};
}

Result LongEnough(const Message& m, int bits) { return m.BitCount() >= bits ? Ok : TooShort; }

// Tests the first two of nine digits: 981234567 / 10,000,000 is 98.
bool BelongsToMotherShip(std::int32_t mmsi) { return mmsi / 10'000'000 == 98; }

}  // namespace

int TypeOf(const Message& m) { return m.Unsigned(0, kTypeBits); }

std::int32_t MmsiOf(const Message& m) {
    constexpr int kMmsi = 8;
    return m.Unsigned(kMmsi, kMmsiBits);
}

Result Read(const Message& m, PositionReport& record) {
    constexpr int kStatus = 38, kTurn = 42, kMotion = 50;
    record.status = Byte(m, kStatus, kStatusBits);
    record.rateOfTurn = static_cast<std::int8_t>(m.Signed(kTurn, kTurnBits));
    record.motion = MotionAt(m, kMotion);
    // 137 bits will do; the 31 that follow in a full message of 168 aren't read.
    return LongEnough(m, kMotion + kMotionBits);
}

Result Read(const Message& m, BaseStationReport& record) {
    constexpr int kOwnLongitude = 79, kOwnLatitude = 107;
    record.longitude = m.Signed(kOwnLongitude, kLongitudeBits);
    record.latitude = m.Signed(kOwnLatitude, kLatitudeBits);
    return LongEnough(m, kOwnLatitude + kLatitudeBits);
}

Result Read(const Message& m, VoyageReport& record) {
    constexpr int kImo = 40, kCallSign = 70, kName = 112, kShipType = 232, kSize = 240, kDestination = 302;
    // The destination runs to bit 422, so in such a message the last two bits of its final
    // character read as 0.
    constexpr int kShortest = 420;  // two bits before the end: real transponders send it that short
    record.imo = m.Unsigned(kImo, kImoBits);
    m.Text(kCallSign, record.callSign);
    m.Text(kName, record.name);
    record.shipType = Byte(m, kShipType, kShipTypeBits);
    record.size = SizeAt(m, kSize);
    m.Text(kDestination, record.destination);
    return LongEnough(m, kShortest);
}

Result Read(const Message& m, ClassBReport& record) {
    record.motion = MotionAt(m, kClassBMotion);
    return LongEnough(m, kClassBMotion + kMotionBits);
}

Result Read(const Message& m, ExtendedClassBReport& record) {
    constexpr int kName = 143, kShipType = 263, kSize = 271;
    record.motion = MotionAt(m, kClassBMotion);
    m.Text(kName, record.name);
    record.shipType = Byte(m, kShipType, kShipTypeBits);
    record.size = SizeAt(m, kSize);
    return LongEnough(m, kSize + kSizeBits);
}

Result Read(const Message& m, StaticDataReport& record) {
    enum Part { kPartA, kPartB };
    constexpr int kPart = 38, kName = 40, kEndOfName = 160, kShipType = 40, kCallSign = 90, kSize = 132;
    record.part = Byte(m, kPart, kPartBits);
    // Two bits can also hold 2 and 3, which have no layout here.
    if (record.part > kPartB) return Malformed;
    if (record.part == kPartA) {
        m.Text(kName, record.name);
        return LongEnough(m, kEndOfName);
    }
    record.shipType = Byte(m, kShipType, kShipTypeBits);
    m.Text(kCallSign, record.callSign);
    // For such a craft these bits carry the mother ship's MMSI, so the size stays zero as the
    // caller left it. The test needs the record's own MMSI set beforehand.
    if (!BelongsToMotherShip(record.mmsi)) record.size = SizeAt(m, kSize);
    // That is 162 bits; the final 6 of a full part B aren't needed.
    return LongEnough(m, kSize + kSizeBits);
}

}  // namespace zarvo::aisparser
