// The numbers in chart files on which the engine and the chart maker must agree; docs/ has the layouts.
#pragma once

#include <cstdint>

namespace zarvo::engine {

inline constexpr std::uint32_t kChartMagic = 0x081273AB;

namespace directory {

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

inline constexpr int kEnglish = 1;

}  // namespace directory
}  // namespace zarvo::engine
