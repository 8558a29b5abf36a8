// The pilot book of a chart map.
#pragma once

#include <string>

namespace zarvo::engine {

class CPilotBookWindow {
public:
    /// Takes the chart's folder; the pages lie in "PB" below it.
    void SetFolder(const std::string&) {}
};

}  // namespace zarvo::engine
