// A tiled picture file (".tpg"): a header, a table of square tiles, and for each tile a JPEG less a shared prefix.
#pragma once

#include <memory>
#include <optional>

#include "engine/content/pictures/picture_cache.h"
#include "engine/core/files/data_file.h"

namespace zarvo::engine {

class TiledPicture {
public:
    /// A failure leaves the picture closed.
    PictureResult OpenTiledPicture(const std::string& path);

    PictureSize Size() const { return size_; }
    int Edge() const { return edge_; }
    /// Nothing outside the table.
    std::optional<PictureRect> GetTileRect(std::int64_t column, std::int64_t row) const;

    /// Decodes a rectangle, reduced by 1, 2, 4 or 8, into a bitmap of just that size. Absent tiles leave their part
    /// as it was; `drawn` says whether any was present.
    PictureResult DrawTiledRegion(const PictureRect& region, PictureBitmap& target, int reduction, bool& drawn);

private:
    struct Entry {
        PictureRect rect;
        std::uint32_t position, length;
    };

    PictureResult ReadLayout(const DataFile& file);
    /// Into `tile_`, in the decoder's size.
    PictureResult DecodeTile(const Entry& entry, int reduction);

    std::unique_ptr<DataFile> file_;
    PictureSize size_, grid_;
    int edge_ = 0;
    std::vector<Entry> table_;
    std::vector<std::uint8_t> stream_;  ///< The prefix, then the data of the tile last read.
    std::size_t prefixLength_ = 0;
    PictureBitmap tile_;
};

}  // namespace zarvo::engine
