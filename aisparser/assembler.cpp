/*
 * Turns a stream of lines into whole messages, one at a time. A single sentence goes straight to
 * `Finish`; parts collect in a place found by sequence number and channel until the last one
 * arrives. `ready_` points into that storage, so each new line clears it before anything is
 * overwritten.
 */
#include "aisparser/assembler.h"

#include <algorithm>

namespace zarvo::aisparser {

Result Assembler::Take(std::string_view line) {
    ready_ = nullptr;
    Sentence sentence;
    if (const Result result = ReadSentence(line, sentence); result != Ok) return result;
    if (sentence.partCount > 1) return Join(sentence);
    single_.Clear();
    return single_.Append(sentence.payload) ? Finish(single_, sentence.fillBits) : Malformed;
}

std::int32_t Assembler::NextBits(int count) {
    if (!ready_ || count < 1 || count > Message::kWidestField || nextBit_ + count > ready_->BitCount()) return -1;
    nextBit_ += count;
    return ready_->Unsigned(nextBit_ - count, count);
}

Assembler::Unfinished* Assembler::Find(const Sentence& sentence) {
    const auto found = std::ranges::find_if(unfinished_, [&](const Unfinished& u) {
        return u.partCount != 0 && u.sequence == sentence.sequence && u.channel == sentence.channel;
    });
    return found == unfinished_.end() ? nullptr : &*found;
}

Assembler::Unfinished& Assembler::Begin(const Sentence& sentence) {
    Unfinished* place = Find(sentence);
    if (!place) {
        // Free places rank 0 and `begun` starts at 1, so an unfinished message gives way only when
        // no place is free.
        place = &*std::ranges::min_element(unfinished_, {},
                                           [](const Unfinished& u) { return u.partCount == 0 ? 0 : u.begun; });
    }
    place->sequence = sentence.sequence;
    place->channel = sentence.channel;
    place->partCount = sentence.partCount;
    place->partsHeld = 0;
    place->begun = ++firstParts_;
    place->message.Clear();
    return *place;
}

Result Assembler::Join(const Sentence& sentence) {
    Unfinished* place = sentence.partNumber == 1 ? &Begin(sentence) : Find(sentence);
    if (!place) return OutOfOrder;
    const bool expected = place->partCount == sentence.partCount && place->partsHeld + 1 == sentence.partNumber;
    if (!expected || !place->message.Append(sentence.payload)) {
        // One wrong part gives up the whole message; its later parts get `OutOfOrder` until a new
        // part 1.
        place->partCount = 0;
        return expected ? Malformed : OutOfOrder;
    }
    if (++place->partsHeld < place->partCount) return PartKept;
    // Frees the place but not its bits, which `ready_` uses until the next line.
    place->partCount = 0;
    return Finish(place->message, sentence.fillBits);
}

Result Assembler::Finish(Message& message, int fillBits) {
    // An empty payload has no last character to take fill bits from.
    if (message.BitCount() == 0) return Malformed;
    message.DropFillBits(fillBits);
    ready_ = &message;
    nextBit_ = 0;
    return Ok;
}

}  // namespace zarvo::aisparser
