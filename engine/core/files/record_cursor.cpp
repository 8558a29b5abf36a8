#include "engine/core/files/record_cursor.h"

#include <unordered_set>

namespace zarvo::engine {

int RecordCursor::FindRecord(int wanted) {
    constexpr std::uint32_t kChainEnd = 0xFFFFFFFF;
    std::unordered_set<std::uint32_t> jumps;
    while (true) {
        const int found = ReadRecordHeader();
        if (Ended()) return tag::End;
        if (found == wanted && IsMarked()) return found;
        if (found != tag::End) {
            SkipRecord();
            continue;
        }
        // A jump that was followed before would lead round the same loop for ever.
        const std::uint32_t target = ReadU32();
        if (Ended() || target == kChainEnd || !jumps.insert(target).second) return tag::End;
        Seek(target);
    }
}

}  // namespace zarvo::engine
