// One open file of a chart, checked, with its list of cells and its texts. Whatever still reads from it (a map
// record, a picked feature) shares it, so it never changes under a reader.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/catalogue/file_format.h"
#include "engine/core/chart/text_resources.h"
#include "engine/core/files/data_file.h"
#include "engine/core/geo/box.h"

namespace zarvo::engine {

/// The three files of a chart, all of one layout.
enum FileKind : int {
    MainFile = 0,     ///< ".kl2"
    PhotoFile = 1,    ///< ".pp"
    ServiceFile = 2,  ///< ".psg"
};
inline constexpr int kFileKindCount = 3;
inline constexpr FileKind kFileKinds[] = {MainFile, PhotoFile, ServiceFile};

/// A native unit, in which outlines are stored, is 2 to this power map units.
inline constexpr int kNativeShift = 14;
/// The natural logarithm of 2, as rounded in all reckoning of levels.
inline constexpr double kLn2 = 0.69314718;

/// One cell: a complete map of its box.
struct MapDirectoryEntry {
    int index = -1;                      ///< In its file's list; -1 for no cell.
    Box bounds;                          ///< Mercator.
    std::int32_t width = 0, height = 0;  ///< Map units.
    std::int32_t maximumLevel = 0, minimumLevel = 0;
    std::uint32_t layerTree = 0;
    int level = 0;                   ///< The zoom shift at which the cell is 512 pixels high.
    float groundMetres = 6.0f;       ///< From south to north.
    float referenceMetres = -14.0f;  ///< `groundMetres` over 2 to the power of `level`.

    /// False for a damaged cell, which is listed but never shown.
    bool IsUsable() const { return width > 0 && height > 0 && referenceMetres > 0; }
};

struct ChartFile {
    std::string path;
    FileKind kind = MainFile;
    std::unique_ptr<DataFile> data;
    std::vector<MapDirectoryEntry> cells;
    TextResourceTable texts;
};

/// Checks the header and reads the languages and the cells. Throws what is wrong with the file.
std::shared_ptr<ChartFile> ReadChartFile(std::unique_ptr<DataFile> data, const std::string& path, FileKind kind);

}  // namespace zarvo::engine
