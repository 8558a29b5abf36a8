/*
 * Checks one line from the outside in and breaks it into the fields of a sentence: the head first,
 * then the checksum, then the six fields, then their values. The order settles which error a bad
 * line gets, so other text is `NotAis` and a damaged sentence `BadChecksum` before its fields are
 * looked at.
 */
#include "aisparser/sentence.h"

#include <algorithm>
#include <array>
#include <charconv>

#include "aisparser/message.h"

namespace zarvo::aisparser {
namespace {

constexpr std::size_t kHeadLength = 7;  // "!AIVDM,"

// In the order of the sentence; `Split` relies on the fill bits being last.
enum Field { PartCount, PartNumber, Sequence, Channel, Payload, FillBits, FieldCount };
using Fields = std::array<std::string_view, FieldCount>;

bool IsCapital(char c) { return c >= 'A' && c <= 'Z'; }

bool HasAisHead(std::string_view line) {
    if (line.size() < kHeadLength || line[0] != '!') return false;
    const std::string_view type = line.substr(3, 4);
    return IsCapital(line[1]) && IsCapital(line[2]) && (type == "VDM," || type == "VDO,");
}

bool ChecksumMatches(std::string_view summed, std::string_view digits) {
    unsigned sent = 0;
    const char* end = digits.data() + digits.size();
    // Both characters must be hex digits: with "4G" the parse stops after one and fails here.
    if (digits.size() != 2 || std::from_chars(digits.data(), end, sent, 16).ptr != end) return false;
    unsigned sum = 0;
    for (const char c : summed) sum ^= static_cast<unsigned char>(c);
    return sum == sent;
}

bool Split(std::string_view text, Fields& fields) {
    for (int i = 0; i < FillBits; ++i) {
        const std::size_t comma = text.find(',');
        if (comma == std::string_view::npos) return false;
        fields[i] = text.substr(0, comma);
        text.remove_prefix(comma + 1);
    }
    fields[FillBits] = text.substr(0, text.find(','));
    return true;
}

// The value of a field of one digit, else -1.
int Digit(std::string_view field) {
    return field.size() == 1 && field[0] >= '0' && field[0] <= '9' ? field[0] - '0' : -1;
}

// An absent sequence number or channel becomes a zero character, so that parts without one still
// match each other.
char CharacterOf(std::string_view field) { return field.empty() ? '\0' : field[0]; }

}  // namespace

Result ReadSentence(std::string_view line, Sentence& sentence) {
    if (!HasAisHead(line)) return NotAis;
    const std::size_t star = line.find('*', kHeadLength);
    if (star == std::string_view::npos) return BadChecksum;
    // CR LF or other text after the two digits is ignored.
    if (!ChecksumMatches(line.substr(1, star - 1), line.substr(star + 1, 2))) return BadChecksum;

    Fields fields;
    if (!Split(line.substr(kHeadLength, star - kHeadLength), fields)) return Malformed;
    sentence = {.partCount = Digit(fields[PartCount]),
                .partNumber = Digit(fields[PartNumber]),
                .sequence = CharacterOf(fields[Sequence]),
                .channel = CharacterOf(fields[Channel]),
                .payload = fields[Payload],
                .fillBits = Digit(fields[FillBits])};
    // `Digit` gives -1 for anything but one digit, and the ranges here turn that away: a part
    // count of -1 lies below any part number from 1. An empty payload passes and is left to
    // `Assembler`.
    const bool sound = sentence.partNumber >= 1 && sentence.partNumber <= sentence.partCount &&
                       (fields[Sequence].empty() || Digit(fields[Sequence]) >= 0) && fields[Channel].size() <= 1 &&
                       sentence.fillBits >= 0 && sentence.fillBits < Message::kBitsPerCharacter &&
                       std::all_of(sentence.payload.begin(), sentence.payload.end(), Message::IsPayloadCharacter);
    return sound ? Ok : Malformed;
}

}  // namespace zarvo::aisparser
