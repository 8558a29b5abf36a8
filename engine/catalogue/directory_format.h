// The numbers in directories of ports and stations on which the engine and the chart maker must agree;
// docs/content-formats.md has the layouts.
#pragma once

#include <array>
#include <cstddef>
#include <cstdint>

#include "engine/catalogue/file_format.h"

namespace zarvo::engine::directory {

enum SectionType : int {
    kLanguages = 2,
    kServiceGroups = 6,
    kServices = 7,
    kPositions = 8,
    kNames = 9,
    kEntries = 10,
    kServiceMap = 11,
    kKeyedBlocks = 12,
    kTideStations = 13,
    kCurrentStations = 14,
    kEntryGroups = 15,
    kLabels = 16,
    kDetailSchemas = 17,
    kFirstDetailSection = 256,
};

inline constexpr std::uint32_t kSectionHeaderSize = 12;

/// 0 for a type that no reader looks into.
constexpr std::uint32_t RecordSizeOf(int sectionType) {
    constexpr std::array<std::uint32_t, kDetailSchemas - kLanguages + 1> kSizes = {6,  0, 0, 0, 6, 6, 12, 12,
                                                                                   12, 4, 8, 6, 6, 4, 4,  8};
    constexpr std::uint32_t kDetailRecordSize = 8;
    if (sectionType >= kFirstDetailSection) return kDetailRecordSize;
    return sectionType >= kLanguages && sectionType <= kDetailSchemas ? kSizes[sectionType - kLanguages] : 0;
}

enum LanguageCode : int { kEnglish = 1, kItalian = 2, kFrench = 3, kGerman = 4, kSpanish = 5 };
/// A language block is a section whose records are the offsets of its texts.
inline constexpr std::uint32_t kTextOffsetSize = 2;

/// An entry's data begin with its level plus `kLevelCount` times one of these.
enum PlaceCode : int {
    kPortCode = 0,
    kPointOfInterestCode = 1,
    kTownCode = 2,
    kLakeCode = 9,
    kTideStationCode = 17,
    kCurrentStationCode = 25,
    kOutdoor7Code = 33,
    kOutdoor8Code = 41,
    kOutdoor9Code = 49,
    kOutdoor10Code = 57,
};
inline constexpr int kLevelCount = 32;

inline constexpr std::size_t kMaxNameLength = 79, kMaxServiceNameLength = 37, kMaxLabelLength = 126;

/// At the top level the groups and services of these numbers hold links, labels and details, and are not listed.
inline constexpr int kFirstHiddenService = 31, kLastHiddenService = 33;

/// The zero bytes behind the last block of links, and behind the last schema.
inline constexpr std::uint32_t kLinksPadding = 4, kSchemaPadding = 8;

/// The fields of a schema.
namespace detail {
enum Type { kChoice = 0, kText = 1, kNumber = 2, kCode = 4 };
enum Form { kPlain = 0, kU16 = 1, kU32 = 2, kI16 = 3, kI32 = 4, kLongText = 6 };
}  // namespace detail

/// Station records.
namespace stationrecord {

// The parts of the type word.
enum Class { kConstants = 0, kDifferences = 32, kSubordinate = 64, kStandardPort = 128, kCountedPort = 144 };
inline constexpr int kClassBits = 0xF0;
inline constexpr int kUnitBits = 0x03, kFeet = 1, kSquared = 2;
inline constexpr int kComponentBits = 0x0C, kNorthAndEast = 8, kAlongAndAcross = 12;
inline constexpr int kVariesWithTimeOfDay = 8;  ///< Of a secondary port.

// Offsets.
inline constexpr std::size_t kZone = 2;
inline constexpr std::size_t kLevels = 16, kMeanLevel = 32;
inline constexpr std::size_t kFloodDirection = 20, kEbbDirection = 36;
inline constexpr std::size_t kSubordinateFloodDirection = 44, kSubordinateEbbDirection = 60;
inline constexpr std::size_t kTimeDifferences = 16;
inline constexpr std::size_t kStreamRows = 8;

inline constexpr std::size_t kMonths = 12;
inline constexpr std::size_t kMeanLevelsByDay = 10;
/// The keyed block that a directory with stream tables must have.
inline constexpr int kStreamsKey = 0;

}  // namespace stationrecord
}  // namespace zarvo::engine::directory
