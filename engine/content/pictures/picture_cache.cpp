#include "engine/content/pictures/picture_cache.h"

#include <algorithm>
#include <new>

namespace zarvo::engine {

PictureCachePool::PictureCachePool(int edge, int count) : edge_(edge), tiles_(count) {
    for (PictureTile& tile : tiles_) tile.bitmap.pixels.reserve(std::size_t{kRgbBytes} * edge * edge);
}

const PictureTile* PictureCachePool::FindCachedTile(const std::string& path, std::int64_t x, std::int64_t y) const {
    for (const PictureTile& tile : tiles_) {
        if (tile.path.empty()) break;
        if (tile.x == x && tile.y == y && tile.path == path) return &tile;
    }
    return nullptr;
}

const PictureTile* PictureCachePool::FindAnyTile(const std::string& path) const {
    const auto found = std::ranges::find(tiles_, path, &PictureTile::path);
    return found == tiles_.end() || path.empty() ? nullptr : &*found;
}

void PictureCachePool::MoveTileToFront(const PictureTile* tile) {
    const auto found = std::ranges::find_if(tiles_, [tile](const PictureTile& other) { return &other == tile; });
    if (found != tiles_.end()) tiles_.splice(tiles_.begin(), tiles_, found);
}

const PictureTile& PictureCachePool::Store(const std::string& path, std::int64_t x, std::int64_t y, PictureSize picture,
                                           const PictureBitmap& decoded, const PictureRect& part) {
    tiles_.splice(tiles_.begin(), tiles_, std::prev(tiles_.end()));
    PictureTile& tile = tiles_.front();
    const PictureRect held = OverlapRect({part.x, part.y, edge_, edge_}, OverlapRect(part, decoded.Whole()));
    InitPictureBitmap(tile.bitmap, {held.width, held.height});
    CopyPictureRect(decoded, tile.bitmap, held, tile.bitmap.Whole());
    tile.path = path;
    tile.x = x;
    tile.y = y;
    tile.picture = picture;
    return tile;
}

PictureCache::PictureCache() {
    constexpr PoolSize kPools[] = {{256, 14}, {128, 16}, {64, 32}, {32, 64}};
    InitPictureCache(kPools);
}

PictureResult PictureCache::InitPictureCache(std::span<const PoolSize> sizes) {
    constexpr int kMaxTiles = 1000;
    pools_.clear();
    if (std::ranges::any_of(sizes,
                            [](PoolSize size) { return size.count < 1 || size.count > kMaxTiles || size.edge < 1; }))
        return kPictureBadArgument;
    try {
        work_.pixels.reserve(kWorkBytes);
        for (const PoolSize size : sizes) pools_.emplace_back(size.edge, size.count);
    } catch (const std::bad_alloc&) {
        pools_.clear();
        return kPictureNoMemory;
    }
    return kPictureOk;
}

PictureCachePool* PictureCache::FindPicturePool(std::int64_t edge) {
    const auto found = std::ranges::find(pools_, edge, &PictureCachePool::Edge);
    return found == pools_.end() ? nullptr : &*found;
}

PictureBitmap* PictureCache::WorkBitmap(PictureSize size, bool clear) {
    const bool fits = size.height > 0 && size.width <= kWorkBytes / kRgbBytes / size.height;
    return fits && InitPictureBitmap(work_, size, kRgbBytes, clear) ? &work_ : nullptr;
}

}  // namespace zarvo::engine
