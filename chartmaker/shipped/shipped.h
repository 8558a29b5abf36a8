// The charts that we ship, each made from its folder in "sources". The coasts are real; all else is invented.
#pragma once

#include "chartmaker/chart.h"

namespace zarvo::chartmaker {

/// One coastal chart.
struct Waters {
    std::string name;  ///< Of its folder in "sources": "solent", "bergen" or "gothenburg".
    std::string title;
    std::string shortName;
    Region region;  ///< That of its coast file.
    LonLat centre;
    bool standsAlone = false;  ///< Opened without the base chart, so that it needs the world cells too.
};

/// "world" gives the base chart, the name of some `Waters` their chart.
Chart MakeShippedChart(const std::filesystem::path& sources, const std::string& name);

}  // namespace zarvo::chartmaker
