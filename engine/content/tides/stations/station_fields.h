// The fields of a station record, read in order. The layouts are in docs/content-formats.md.
#pragma once

#include <cmath>

#include "engine/content/directory/file/item_data.h"
#include "engine/content/tides/packed_time.h"
#include "engine/content/tides/stations/stations.h"
#include "engine/core/files/memory_reader.h"

namespace zarvo::engine::tides {

namespace format = directory::stationrecord;

inline int ClassOf(const directory::StationRecord& record) { return record.typeWord & format::kClassBits; }
inline bool IsInFeet(const directory::StationRecord& record) {
    return (record.typeWord & format::kUnitBits) == format::kFeet;
}
inline bool HasReference(const directory::StationRecord& record) { return record.reference.offset != 0; }

/// Reading past the end is `Fault::OutsideSection`. The record must outlive it.
class StationFields {
public:
    explicit StationFields(const directory::StationRecord& record) : reader_(record.data), size_(record.data.size()) {}

    std::size_t Remaining() const { return size_ - reader_.Position(); }
    StationFields& Skip(std::size_t count) {
        Need(count).Skip(count);
        return *this;
    }
    StationFields& SkipTo(std::size_t offset) { return Skip(offset - reader_.Position()); }
    int Byte() { return Need(1).TakeUnsignedByte(); }
    int Int16() { return Need(2).TakeInt16(); }

    Given Optional(float scale = 1) {
        const float value = Need(sizeof(float)).TakeFloat32();
        return std::isnan(value) ? Given() : value * scale;
    }
    /// A missing one is `Fault::NoData`.
    float Required() {
        const Given value = Optional();
        Require(value.has_value(), Fault::NoData);
        return *value;
    }
    /// Minutes in the record, seconds here. No station lies more than two days from its reference.
    Given Duration() {
        const Given seconds = Optional(kMinute);
        Require(std::abs(seconds.value_or(0)) <= 2 * kDay, Fault::OutsideSection);
        return seconds;
    }
    /// The first field of most records, in seconds.
    std::int32_t Zone() { return SkipTo(format::kZone).Int16() * kMinute; }

private:
    MemoryReader& Need(std::size_t count) {
        Require(count <= Remaining(), Fault::OutsideSection);
        return reader_;
    }

    MemoryReader reader_;
    std::size_t size_;
};

/// Cut toward zero, and to the bits that the core's type has.
template <class Integer>
Integer Truncated(float value) {
    return static_cast<Integer>(static_cast<std::int64_t>(value));
}

inline TurnAngle ToTurnAngle(float degrees) { return ToFixed16(degrees / 360); }

}  // namespace zarvo::engine::tides
