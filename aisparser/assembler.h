// Joins the parts of messages, per sequence number and channel, and holds the last whole message.
#pragma once

#include <array>
#include <cstdint>
#include <string_view>

#include "aisparser/message.h"
#include "aisparser/sentence.h"

namespace zarvo::aisparser {

class Assembler {
public:
    Result Take(std::string_view line);

    // The message that the last line completed, or null.
    const Message* Ready() const { return ready_; }

    // The next bits of that message, or -1.
    std::int32_t NextBits(int count);

private:
    struct Unfinished {
        char sequence = 0;
        char channel = 0;
        int partCount = 0;  // 0 while the place is free
        int partsHeld = 0;
        std::uint64_t begun = 0;  // a count of first parts; the oldest gives way when all are taken
        Message message;
    };

    Unfinished* Find(const Sentence& sentence);
    Unfinished& Begin(const Sentence& sentence);
    Result Join(const Sentence& sentence);
    Result Finish(Message& message, int fillBits);

    std::array<Unfinished, 33> unfinished_{};  // ten numbers or none, on two channels or none
    std::uint64_t firstParts_ = 0;
    Message single_;
    const Message* ready_ = nullptr;
    int nextBit_ = 0;
};

}  // namespace zarvo::aisparser
