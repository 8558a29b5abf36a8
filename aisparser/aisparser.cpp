/*
 * Puts a plain C interface over a fixed table of assemblers, one for each open handle. A caller
 * opens a handle, feeds it lines, and after an `Ok` reads the completed message, which stays in
 * its assembler until the next line or the closing. The parse functions all go through one
 * template, which checks handle, message and type in that order and leaves the fields to the
 * overload of `Read` for the record.
 */
#include "aisparser/aisparser.h"

#include <array>
#include <optional>

#include "aisparser/assembler.h"
#include "aisparser/reports.h"

namespace zarvo::aisparser {
namespace {

constexpr std::int32_t kHandleCount = 16;
constexpr double kPositionUnitsPerDegree = 600000;

// The library's root object. Handle n is entry n - 1.
constinit std::array<std::optional<Assembler>, kHandleCount> assemblers;

// Null for a number out of range as well as for a closed handle, so callers need one test.
Assembler* AssemblerOf(std::int32_t handle) {
    if (handle < 1 || handle > kHandleCount || !assemblers[handle - 1]) return nullptr;
    return &*assemblers[handle - 1];
}

template <typename Record>
Result Parse(std::int32_t handle, int type, Record* out) {
    const Assembler* assembler = AssemblerOf(handle);
    if (!assembler) return BadHandle;
    const Message* message = assembler->Ready();
    if (!message) return NoMessage;
    if (TypeOf(*message) != type) return WrongType;
    // Filled apart from `out`, so that a failed read can't leave half a record there. The MMSI
    // goes in before `Read`, because the type 24 reader decides by it.
    Record record{};
    record.mmsi = MmsiOf(*message);
    const Result result = Read(*message, record);
    if (result == Ok) *out = record;
    return result;
}

}  // namespace

std::int32_t InitAisparser() {
    for (std::int32_t handle = 1; handle <= kHandleCount; ++handle) {
        if (AssemblerOf(handle)) continue;
        assemblers[handle - 1].emplace();
        return handle;
    }
    return 0;
}

std::int32_t CloseAisparser(std::int32_t handle) {
    if (!AssemblerOf(handle)) return BadHandle;
    assemblers[handle - 1].reset();
    return Ok;
}

std::int32_t AssembleVdm(std::int32_t handle, const char* line) {
    Assembler* assembler = AssemblerOf(handle);
    // A null line counts as empty: it gives `NotAis` and, like other lines, drops the ready
    // message.
    return assembler ? assembler->Take(line ? line : "") : BadHandle;
}

std::int32_t Get6Bit(std::int32_t handle, std::int32_t count) {
    Assembler* assembler = AssemblerOf(handle);
    // Not `BadHandle`, which is 6 and could be mistaken for bits.
    return assembler ? assembler->NextBits(count) : -1;
}

std::int32_t parse_ais_1(std::int32_t handle, PositionReport* record) { return Parse(handle, 1, record); }
std::int32_t parse_ais_2(std::int32_t handle, PositionReport* record) { return Parse(handle, 2, record); }
std::int32_t parse_ais_3(std::int32_t handle, PositionReport* record) { return Parse(handle, 3, record); }
std::int32_t parse_ais_4(std::int32_t handle, BaseStationReport* record) { return Parse(handle, 4, record); }
std::int32_t parse_ais_5(std::int32_t handle, VoyageReport* record) { return Parse(handle, 5, record); }
std::int32_t parse_ais_18(std::int32_t handle, ClassBReport* record) { return Parse(handle, 18, record); }
std::int32_t parse_ais_19(std::int32_t handle, ExtendedClassBReport* record) { return Parse(handle, 19, record); }
std::int32_t parse_ais_24(std::int32_t handle, StaticDataReport* record) { return Parse(handle, 24, record); }

std::int32_t pos2ddd(std::int32_t latitude, std::int32_t longitude, double* latitudeDegrees, double* longitudeDegrees) {
    *latitudeDegrees = latitude / kPositionUnitsPerDegree;
    *longitudeDegrees = longitude / kPositionUnitsPerDegree;
    return Ok;
}

}  // namespace zarvo::aisparser
