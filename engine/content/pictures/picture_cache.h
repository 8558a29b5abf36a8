// Decoded square tiles of pictures, in pools of a fixed size, and the work bitmap that pictures are decoded into.
// All the memory is taken at the start. A tile's resolution is not in its key: each resolution uses the pool of its
// own tile edge.
#pragma once

#include <list>
#include <span>
#include <string>

#include "engine/content/pictures/picture_bitmap.h"

namespace zarvo::engine {

/// The results of everything that reads or draws a picture.
enum PictureResult : int {
    kPictureOk = 0,
    kPictureNoMemory = -1,
    kPictureNotOpened = -2,
    kPictureUnsupported = -3,
    kPictureClosed = -6,
    kPictureBadArgument = -8,
    kPictureBadFormat = -9,
    kPictureNotDecoded = -11,
    kPictureTooLarge = -17,
    kPictureBadJpeg = -20,
    kPictureShortRead = -26,
    kPictureRegionFailed = -128,
};

struct PictureTile {
    /// At most the pool's edge a side: a tile at a picture's edge is as small as what it holds.
    PictureBitmap bitmap;
    std::string path;  ///< Empty until it is first filled.
    std::int64_t x = 0, y = 0;
    PictureSize picture;  ///< The whole picture, at full resolution.
};

class PictureCachePool {
public:
    PictureCachePool(int edge, int count);

    int Edge() const { return edge_; }
    int TileCount() const { return static_cast<int>(tiles_.size()); }

    /// Looking doesn't count as a use.
    const PictureTile* FindCachedTile(const std::string& path, std::int64_t x, std::int64_t y) const;
    const PictureTile* FindAnyTile(const std::string& path) const;
    void MoveTileToFront(const PictureTile* tile);
    /// Fills the least recently used tile with a part of a decoded bitmap, and makes it the most recently used.
    const PictureTile& Store(const std::string& path, std::int64_t x, std::int64_t y, PictureSize picture,
                             const PictureBitmap& decoded, const PictureRect& part);

private:
    int edge_;
    std::list<PictureTile> tiles_;  ///< The most recently used first, those never filled last.
};

class PictureCache {
public:
    struct PoolSize {
        int edge, count;
    };
    static constexpr std::int64_t kWorkBytes = 3'145'728;

    /// With the engine's four pools. When they can't be had, pictures are drawn without a cache.
    PictureCache();
    /// Replaces the pools. Leaves none for a count outside 1 to 1,000 or without memory.
    PictureResult InitPictureCache(std::span<const PoolSize> sizes);

    PictureCachePool* FindPicturePool(std::int64_t edge);
    PictureCachePool* FirstPool() { return pools_.empty() ? nullptr : &pools_.front(); }
    /// The work bitmap in a new size, 3 bytes a pixel; null when that is more than `kWorkBytes`.
    PictureBitmap* WorkBitmap(PictureSize size, bool clear = false);

    PictureFilter filter = PictureFilter::Bilinear;

private:
    std::vector<PictureCachePool> pools_;
    PictureBitmap work_;
};

}  // namespace zarvo::engine
