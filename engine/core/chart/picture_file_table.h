// The top-down pictures of the open charts: for each chart that has one, its index (".ap") and its folder "TOPDOWN".
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/chart/chart_file.h"

namespace zarvo::engine {

struct PictureFile {
    std::shared_ptr<const ChartFile> chart;
    std::unique_ptr<DataFile> index;
    std::string folder;
};

class ChartFileTable {
public:
    /// False when the chart has no picture index.
    bool SetUpPictureFile(std::shared_ptr<const ChartFile> chart);
    /// Null when the chart has none.
    const PictureFile* Find(const ChartFile* chart) const;
    void Clear() { files_.clear(); }

private:
    std::vector<PictureFile> files_;
};

}  // namespace zarvo::engine
