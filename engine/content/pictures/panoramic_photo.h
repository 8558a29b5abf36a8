// The panoramic photos of a chart map.
#pragma once

#include <string>

namespace zarvo::engine {

class CPanoramicPhoto {
public:
    /// Takes the chart's path; the photos lie in "Image" beside it.
    void SetImageFolder(const std::string&) {}
};

}  // namespace zarvo::engine
