// The status words that readers and converters return below the exports. 0x80000000 is success, a value below
// 0x10000000 is a failure, and 0x1000xxxx is a notice that most callers let pass.
#pragma once

#include <cstdint>

namespace zarvo::engine {

using Status = std::uint32_t;

constexpr bool IsFailure(Status value) { return value < 0x10000000; }

namespace status {

inline constexpr Status kOk = 0x80000000;

// Projection.
inline constexpr Status kLatitudeOutOfRange = 8193;
inline constexpr Status kLongitudeOutOfRange = 8194;
inline constexpr Status kPointOutOfRange = 8195;
inline constexpr Status kSamePoint = 0x10002007;

// Chart files.
inline constexpr Status kHeaderTooShort = 0x8109;
inline constexpr Status kNoHeaderForFlags = 0x8124;
inline constexpr Status kNoHeader = 0x1000810C;
inline constexpr Status kNotAChart = 0x1000810D;
inline constexpr Status kBadHeaderFlags = 0x1000811F;

// Map records and views.
inline constexpr Status kBadLatitude = 33029;
inline constexpr Status kBadLongitude = 33030;
inline constexpr Status kMapWithoutExtent = 33035;
inline constexpr Status kNoPoints = 33036;
inline constexpr Status kBadRange = 33038;
inline constexpr Status kShiftAboveLimit = 0x10008101;
inline constexpr Status kShiftBelowZero = 0x10008102;
inline constexpr Status kOutsideMap = 0x10008104;
inline constexpr Status kCoarserMap = 0x10008106;
inline constexpr Status kOverZoomedMap = 0x10008107;
inline constexpr Status kNoSuitableMap = 0x10008108;
inline constexpr Status kViewUnchanged = 0x10008109;
inline constexpr Status kTruncated = 0x1000810F;

// Attributes.
inline constexpr Status kAttributeWithoutSize = 33053;
inline constexpr Status kAttributeMissing = 33055;
inline constexpr Status kNoAttributes = 0x10008116;
inline constexpr Status kAttributeNotPresent = 0x10008117;
inline constexpr Status kValueNotSet = 0x10008119;
inline constexpr Status kValueUnknown = 0x1000811A;

}  // namespace status
}  // namespace zarvo::engine
