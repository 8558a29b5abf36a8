#include "engine/core/chart/picture_file_table.h"

#include "engine/core/files/chart_paths.h"

namespace zarvo::engine {

bool ChartFileTable::SetUpPictureFile(std::shared_ptr<const ChartFile> chart) {
    std::unique_ptr<DataFile> index = DataFile::Open(CompanionPath(chart->path, "ap"));
    if (!index) return false;
    std::string folder = PathInFolder(FolderOf(chart->path), "TOPDOWN");
    files_.push_back({std::move(chart), std::move(index), std::move(folder)});
    return true;
}

const PictureFile* ChartFileTable::Find(const ChartFile* chart) const {
    for (const PictureFile& file : files_)
        if (file.chart.get() == chart) return &file;
    return nullptr;
}

}  // namespace zarvo::engine
