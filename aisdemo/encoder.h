// Writes AIS messages as "!AIVDM" sentences, for the demo feed, the tests and the measurements.
#pragma once

#include <cmath>
#include <cstdint>
#include <cstdio>
#include <string>
#include <string_view>
#include <vector>

namespace zarvo::aisdemo {

struct Vessel {
    int mmsi = 0;
    std::string name = {};
    std::string callSign = {};
    std::string destination = {};
    int imo = 0;
    int shipType = 0;
    int toBow = 0;  // metres
    int toStern = 0;
    // Sent as the distance to port and again to starboard, so 16 makes a ship 32 metres wide.
    int halfBeam = 0;
    int status = 0;
};

// The largest value of the nine-bit heading field, which AIS reads as not available.
inline constexpr int kNoHeading = 511;

struct Fix {
    double latitude = 0;  // degrees
    double longitude = 0;
    double course = 0;
    double speed = 0;  // knots
    int heading = kNoHeading;
    int rateOfTurn = 0;  // as coded in the message
};

// A line with its checksum and CR LF, from all that stands between "!" and "*".
inline std::string Framed(std::string_view body) {
    // The XOR stays within eight bits because each character is taken as unsigned, so two hex
    // digits always hold it.
    unsigned sum = 0;
    for (const char c : body) sum ^= static_cast<unsigned char>(c);
    char end[8];
    std::snprintf(end, sizeof end, "*%02X\r\n", sum);
    return "!" + std::string(body) + end;
}

// The bits of one message, added field by field.
class Bits {
public:
    Bits(int type, int mmsi) { Number(type, 6).Zeros(2).Number(mmsi, 30); }

    // Goes from the highest of the `width` bits to the lowest, so 5 in 4 bits adds 0101. Bits
    // above the width are lost, and negative values come out in two's complement, as the signed
    // position fields need them.
    Bits& Number(std::int64_t value, int width) {
        while (width-- > 0) bits_.push_back((value >> width & 1) != 0);
        return *this;
    }
    Bits& Zeros(int width) {
        bits_.insert(bits_.end(), static_cast<std::size_t>(width), false);
        return *this;
    }
    // `Number` keeps the low six bits of each character: 'A' (65) becomes 1 and '@' (64), the
    // padding, 0. Longer texts are cut at `length`.
    Bits& Text(std::string_view text, std::size_t length) {
        for (std::size_t i = 0; i < length; ++i) Number(i < text.size() ? text[i] : '@', 6);
        return *this;
    }
    Bits& Place(const Fix& fix) {
        return Number(std::llround(fix.longitude * kUnitsPerDegree), 28)
            .Number(std::llround(fix.latitude * kUnitsPerDegree), 27);
    }
    Bits& Motion(const Fix& fix) {
        Number(std::llround(fix.speed * 10), 10).Zeros(1).Place(fix);
        return Number(std::llround(fix.course * 10), 12).Number(fix.heading, 9);
    }
    Bits& Size(const Vessel& v) {
        return Number(v.toBow, 9).Number(v.toStern, 9).Number(v.halfBeam, 6).Number(v.halfBeam, 6);
    }

    // One sentence, or several with the sequence number when the message is long.
    std::string Sentences(int sequence = 0) const {
        // A full part then has the 82 characters the standard allows: 15 before the payload, 60 of
        // it, and 7 for the fill digit, checksum and line end.
        constexpr std::size_t kPartLength = 60;
        std::string payload;
        for (std::size_t first = 0; first < bits_.size(); first += 6) {
            int value = 0;
            // Bits past the end count as 0 and fill up the last character.
            for (std::size_t i = first; i < first + 6; ++i) value = 2 * value + (i < bits_.size() && bits_[i]);
            // The alphabet has a gap: 39 gives 'W', 40 gives '`'.
            payload += static_cast<char>(value < 40 ? '0' + value : '`' + value - 40);
        }
        // Rounds up: the 424 bits of a type 5 make 71 characters, so two parts of 60 and 11.
        const std::size_t parts = (payload.size() + kPartLength - 1) / kPartLength;
        std::string lines;
        for (std::size_t part = 1; part <= parts; ++part) {
            lines += Framed("AIVDM," + std::to_string(parts) + "," + std::to_string(part) + "," +
                            (parts > 1 ? std::to_string(sequence) : "") + ",A," +
                            payload.substr((part - 1) * kPartLength, kPartLength) + "," +
                            std::to_string(part == parts ? payload.size() * 6 - bits_.size() : 0));
        }
        return lines;
    }

private:
    static constexpr double kUnitsPerDegree = 600000;

    std::vector<bool> bits_;
};

// Type 1.
inline std::string PositionReport(const Vessel& v, const Fix& fix) {
    return Bits(1, v.mmsi).Number(v.status, 4).Number(fix.rateOfTurn, 8).Motion(fix).Zeros(31).Sentences();
}

// Type 4.
inline std::string BaseStationReport(int mmsi, const Fix& fix) {
    // The position must begin at bit 79: 38 bits of head, then 41 for time and accuracy, left at
    // 0.
    return Bits(4, mmsi).Zeros(41).Place(fix).Zeros(34).Sentences();
}

// Type 5.
inline std::string VoyageReport(const Vessel& v, int sequence = 0) {
    Bits bits(5, v.mmsi);
    bits.Zeros(2).Number(v.imo, 30).Text(v.callSign, 7).Text(v.name, 20).Number(v.shipType, 8);
    return bits.Size(v).Zeros(32).Text(v.destination, 20).Zeros(2).Sentences(sequence);
}

// Type 18.
inline std::string ClassBReport(const Vessel& v, const Fix& fix) {
    return Bits(18, v.mmsi).Zeros(8).Motion(fix).Zeros(35).Sentences();
}

// Type 24, parts A and B.
inline std::string StaticDataReport(const Vessel& v) {
    // Part B is built first but sent after part A, which ends with the name at 160 bits.
    Bits b(24, v.mmsi);
    b.Number(1, 2).Number(v.shipType, 8).Zeros(42).Text(v.callSign, 7).Size(v).Zeros(6);
    return Bits(24, v.mmsi).Number(0, 2).Text(v.name, 20).Sentences() + b.Sentences();
}

}  // namespace zarvo::aisdemo
