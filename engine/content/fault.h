// Why a directory reader or a prediction could not do its work.
//
// The readers and the predictions return values, and throw a `ContentError` when they cannot. `PortsDirectory` turns
// it into the engine's exception or into an empty answer; it never reaches an export.
#pragma once

#include <exception>
#include <optional>

#include "engine/core/status.h"

namespace zarvo::engine {

/// The values are status words.
enum class Fault : Status {
    BadLatitude = status::kLatitudeOutOfRange,
    BadLongitude = status::kLongitudeOutOfRange,
    EntryOutOfRange = 0x00010002,
    SectionAbsent = 0x00010008,
    OutsideSection = 0x00010009,  ///< Also a station record that is cut short or holds nonsense.
    BadCategory = 0x0001000A,
    ItemListOverrun = 0x0001000C,
    BadSectionTable = 0x0001000D,
    ServiceNotFound = 0x00010011,
    DivisionByZero = 0x0001001D,  ///< Also a series of a current station with unknown components.
    RecordTooLong = 0x0001001E,
    UnknownStationClass = 0x0001001F,
    BadDateOrTime = 0x00010021,
    WrongReference = 0x00010023,
    BadStep = 0x00010024,
    BadDetailForm = 0x00010025,
    LabelTooLong = 0x00010027,
    NotAChartFile = 0x10010013,
    NoData = 0x10010017,
    DateTooEarly = 0x1001001E,
};

class ContentError : public std::exception {
public:
    explicit ContentError(Fault why) : fault(why) {}
    const char* what() const noexcept override { return "directory or prediction failure"; }

    Fault fault;
};

inline void Require(bool condition, Fault otherwise) {
    if (!condition) throw ContentError(otherwise);
}

/// What `read` gives, or nothing when it fails.
template <class Read>
auto Attempt(Read&& read) -> std::optional<decltype(read())> {
    try {
        return read();
    } catch (const ContentError&) {
        return std::nullopt;
    }
}

}  // namespace zarvo::engine
