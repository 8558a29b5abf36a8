#include "aisparser/reports.h"

namespace zarvo::aisparser {
namespace {

// Runs of fields that several types share, and their widths in bits.
constexpr int kPositionBits = 28 + 27;
constexpr int kMotionBits = 10 + 1 + kPositionBits + 12 + 9;
constexpr int kSizeBits = 9 + 9 + 6 + 6;

std::uint8_t Byte(const Message& m, int first, int width) {
    return static_cast<std::uint8_t>(m.Unsigned(first, width));
}

Motion MotionAt(const Message& m, int first) {
    return {.speed = m.Unsigned(first, 10),
            .unused = {},
            .longitude = m.Signed(first + 11, 28),
            .latitude = m.Signed(first + 39, 27),
            .course = m.Unsigned(first + 66, 12),
            .heading = m.Unsigned(first + 78, 9)};
}

Size SizeAt(const Message& m, int first) {
    return {.toBow = m.Unsigned(first, 9),
            .toStern = m.Unsigned(first + 9, 9),
            .toPort = Byte(m, first + 18, 6),
            .toStarboard = Byte(m, first + 24, 6),
            .unused = {}};
}

Result LongEnough(const Message& m, int bits) { return m.BitCount() >= bits ? Ok : TooShort; }

bool BelongsToMotherShip(std::int32_t mmsi) { return mmsi / 10'000'000 == 98; }

}  // namespace

Result Read(const Message& m, PositionReport& record) {
    record.status = Byte(m, 38, 4);
    record.rateOfTurn = static_cast<std::int8_t>(m.Signed(42, 8));
    record.motion = MotionAt(m, 50);
    return LongEnough(m, 50 + kMotionBits);
}

Result Read(const Message& m, BaseStationReport& record) {
    record.longitude = m.Signed(79, 28);
    record.latitude = m.Signed(107, 27);
    return LongEnough(m, 79 + kPositionBits);
}

Result Read(const Message& m, VoyageReport& record) {
    record.imo = m.Unsigned(40, 30);
    m.Text(70, record.callSign);
    m.Text(112, record.name);
    record.shipType = Byte(m, 232, 8);
    record.size = SizeAt(m, 240);
    m.Text(302, record.destination);
    return LongEnough(m, 420);  // two bits before the end: real transponders send it that short
}

Result Read(const Message& m, ClassBReport& record) {
    record.motion = MotionAt(m, 46);
    return LongEnough(m, 46 + kMotionBits);
}

Result Read(const Message& m, ExtendedClassBReport& record) {
    record.motion = MotionAt(m, 46);
    m.Text(143, record.name);
    record.shipType = Byte(m, 263, 8);
    record.size = SizeAt(m, 271);
    return LongEnough(m, 271 + kSizeBits);
}

Result Read(const Message& m, StaticDataReport& record) {
    record.part = Byte(m, 38, 2);
    if (record.part > 1) return Malformed;
    if (record.part == 0) {
        m.Text(40, record.name);
        return LongEnough(m, 160);
    }
    record.shipType = Byte(m, 40, 8);
    m.Text(90, record.callSign);
    if (!BelongsToMotherShip(record.mmsi)) record.size = SizeAt(m, 132);
    return LongEnough(m, 132 + kSizeBits);
}

}  // namespace zarvo::aisparser
