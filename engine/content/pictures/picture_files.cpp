#include "engine/content/pictures/picture_files.h"

#include <strings.h>

#include <algorithm>
#include <bit>
#include <cstdio>

#include "engine/content/pictures/jp2_picture.h"
#include "engine/content/pictures/tiled_picture.h"

namespace zarvo::engine {
namespace {

/// A JPEG can be reduced to an eighth at most.
constexpr int kMaxTiledLevel = 3;

/// One call of `DrawPictureFile`.
struct Drawing {
    PictureCache& cache;
    const std::string& path;
    PictureBitmap& target;
    PictureRect from, to;
    PictureSize picture = {};
    int level = 0;

    /// False when nothing of the picture shows.
    bool ClipTo(PictureSize size) {
        picture = size;
        return ClipPictureRects(picture, target.Size(), from, to);
    }

    /// In pixels of the level, and at least one of them.
    PictureRect AtLevel(const PictureRect& rect) const {
        return {rect.x >> level, rect.y >> level, std::max<std::int64_t>(rect.width >> level, 1),
                std::max<std::int64_t>(rect.height >> level, 1)};
    }

    /// Calls `visit` with each square tile that the source rectangle meets, cut to the picture, until it gives false.
    template <class Visit>
    bool ForTiles(std::int64_t edge, Visit visit) const {
        for (std::int64_t y = from.y / edge * edge; y < from.y + from.height; y += edge) {
            for (std::int64_t x = from.x / edge * edge; x < from.x + from.width; x += edge) {
                if (!visit(OverlapRect({x, y, edge, edge}, {0, 0, picture.width, picture.height}))) return false;
            }
        }
        return true;
    }

    /// Both sides of an edge between two tiles come from the one rounding, so that they meet without a gap.
    void CopyTile(const PictureBitmap& bitmap, const PictureRect& tile) const {
        const auto place = [](std::int64_t offset, std::int64_t source, std::int64_t shown) {
            return (2 * offset * shown + source) / (2 * source);
        };
        const PictureRect part = OverlapRect(tile, from);
        const std::int64_t left = place(part.x - from.x, from.width, to.width),
                           right = place(part.x + part.width - from.x, from.width, to.width);
        const std::int64_t top = place(part.y - from.y, from.height, to.height),
                           bottom = place(part.y + part.height - from.y, from.height, to.height);
        CopyPictureRect(bitmap, target, AtLevel({part.x - tile.x, part.y - tile.y, part.width, part.height}),
                        {to.x + left, to.y + top, right - left, bottom - top}, cache.filter);
    }

    /// Draws a tile from the pool, if there is one, or through `decode(bitmap, rectangle at the level, drawn)`.
    template <class Decode>
    PictureResult DrawTile(PictureCachePool* pool, const PictureRect& tile, Decode decode) const {
        const PictureRect reduced = AtLevel(tile);
        if (const PictureTile* cached = pool ? pool->FindCachedTile(path, reduced.x, reduced.y) : nullptr) {
            pool->MoveTileToFront(cached);
            CopyTile(cached->bitmap, tile);
            return kPictureOk;
        }
        PictureBitmap* region = cache.WorkBitmap({reduced.width, reduced.height}, true);
        if (!region) return kPictureTooLarge;
        bool drawn = true;
        if (!decode(*region, reduced, drawn)) return kPictureNotDecoded;
        if (!drawn) return kPictureOk;
        if (pool) pool->Store(path, reduced.x, reduced.y, picture, *region, region->Whole());
        CopyTile(*region, tile);
        return kPictureOk;
    }
};

/// False, with nothing drawn, unless the pool holds every tile that is needed.
bool DrawJpegFromCache(Drawing drawing, const PictureCachePool& pool) {
    const PictureTile* any = pool.FindAnyTile(drawing.path);
    if (!any) return false;
    if (!drawing.ClipTo(any->picture)) return true;
    const auto find = [&](const PictureRect& tile) { return pool.FindCachedTile(drawing.path, tile.x, tile.y); };
    return drawing.ForTiles(pool.Edge(), find) && drawing.ForTiles(pool.Edge(), [&](const PictureRect& tile) {
        drawing.CopyTile(find(tile)->bitmap, tile);
        return true;
    });
}

/// False when the picture has more tiles than the pool.
bool StoreJpegTiles(const std::string& path, const PictureBitmap& picture, PictureCachePool& pool) {
    const int edge = pool.Edge();
    if ((picture.width + edge - 1) / edge * ((picture.height + edge - 1) / edge) > pool.TileCount()) return false;
    for (int y = 0; y < picture.height; y += edge) {
        for (int x = 0; x < picture.width; x += edge) {
            if (const PictureTile* cached = pool.FindCachedTile(path, x, y)) {
                pool.MoveTileToFront(cached);
            } else {
                pool.Store(path, x, y, picture.Size(), picture, {x, y, edge, edge});
            }
        }
    }
    return true;
}

PictureResult DrawJpegFile(Drawing drawing) {
    PictureCachePool* pool = drawing.cache.FirstPool();
    if (pool && DrawJpegFromCache(drawing, *pool)) return kPictureOk;
    const std::optional<PictureInfo> info = ReadJpegFileHeader(drawing.path);
    if (!info) return kPictureBadJpeg;
    if (!drawing.ClipTo(info->size)) return kPictureOk;
    PictureBitmap* picture = drawing.cache.WorkBitmap(info->size);
    if (!picture) return kPictureTooLarge;
    if (!DecodeJpegFile(drawing.path, *info, picture->pixels)) return kPictureNotDecoded;
    if (pool && !StoreJpegTiles(drawing.path, *picture, *pool)) {
        std::fprintf(stderr, "Warning: jpg %s exceeds cache size\n", drawing.path.c_str());
    }
    CopyPictureRect(*picture, drawing.target, drawing.from, drawing.to, drawing.cache.filter);
    return kPictureOk;
}

PictureResult DrawJp2File(Drawing drawing) {
    const std::optional<Jp2Picture> file = Jp2Picture::OpenJp2File(drawing.path);
    const std::optional<Jp2Properties> properties = file ? file->ReadJp2Properties() : std::nullopt;
    if (!properties || !properties->supported) return kPictureUnsupported;
    if (!drawing.ClipTo(properties->size)) return kPictureOk;
    drawing.level = ChoosePictureLevel(drawing.from, drawing.to, properties->resolutions - 1);

    // After one failure nothing more is decoded, but what the cache holds is still drawn.
    bool sound = true;
    const auto decode = [&](PictureBitmap& region, const PictureRect& rect, bool&) {
        return sound = sound && file->DecodeJp2Region(region, rect, drawing.level);
    };
    const std::int64_t edge = properties->tile.width;
    PictureCachePool* pool =
        edge == properties->tile.height ? drawing.cache.FindPicturePool(edge >> drawing.level) : nullptr;
    if (!pool) return drawing.DrawTile(nullptr, drawing.from, decode);
    PictureResult result = kPictureOk;
    drawing.ForTiles(edge, [&](const PictureRect& tile) {
        if (drawing.DrawTile(pool, tile, decode) != kPictureOk) result = kPictureNotDecoded;
        return true;
    });
    return result;
}

PictureResult DrawTpgFile(Drawing drawing) {
    TiledPicture file;
    if (file.OpenTiledPicture(drawing.path) != kPictureOk) return kPictureNotOpened;
    if (!drawing.ClipTo(file.Size())) return kPictureOk;
    const int edge = file.Edge(), halvings = static_cast<int>(std::bit_width(static_cast<unsigned>(edge))) - 1;
    const int level = drawing.level = ChoosePictureLevel(drawing.from, drawing.to, std::min(kMaxTiledLevel, halvings));

    const auto decode = [&](PictureBitmap& region, const PictureRect& rect, bool& drawn) {
        const PictureRect full{rect.x << level, rect.y << level, rect.width << level, rect.height << level};
        return file.DrawTiledRegion(full, region, 1 << level, drawn) == kPictureOk;
    };
    PictureCachePool* pool = drawing.cache.FindPicturePool(edge >> level);
    PictureResult result = kPictureOk;
    drawing.ForTiles(edge, [&](const PictureRect& tile) {
        const bool listed = file.GetTileRect(tile.x / edge, tile.y / edge).has_value();
        if (listed && std::min(tile.width, tile.height) >> level == 0) return true;  // A rim of less than a pixel.
        result = listed ? drawing.DrawTile(pool, tile, decode) : kPictureNotDecoded;
        // Without a pool a tile too large for the work bitmap is passed over.
        if (!pool && result != kPictureOk) result = result == kPictureTooLarge ? kPictureOk : kPictureRegionFailed;
        return result == kPictureOk;
    });
    return result;
}

}  // namespace

PictureType GetPictureType(const std::string& path) {
    constexpr std::pair<const char*, PictureType> kTypes[] = {
        {".g1", PictureType::Jpeg},     {".jpeg", PictureType::Jpeg},    {".jpg", PictureType::Jpeg},
        {".g2", PictureType::Jpeg2000}, {".jp2", PictureType::Jpeg2000}, {".tpg", PictureType::Tiled},
    };
    const std::size_t dot = path.rfind('.');
    for (const auto& [extension, type] : kTypes) {
        if (dot != std::string::npos && strcasecmp(&path[dot], extension) == 0) return type;
    }
    return PictureType::Unrecognised;
}

int ChoosePictureLevel(const PictureRect& from, const PictureRect& to, int maxLevel) {
    constexpr float kLeastScale = 0.65f;
    const auto ratio = [](std::int64_t shown, std::int64_t source) {
        return static_cast<float>(shown) / static_cast<float>(source);
    };
    int level = 0;
    for (float scale = std::max(ratio(to.width, from.width), ratio(to.height, from.height));
         scale < kLeastScale && level < maxLevel; scale *= 2)
        ++level;
    return level;
}

PictureResult GetPictureInfo(const std::string& path, PictureInfo& info) {
    switch (GetPictureType(path)) {
        case PictureType::Jpeg: {
            const std::optional<PictureInfo> header = ReadJpegFileHeader(path);
            if (!header) return kPictureNotOpened;
            info = *header;
            return kPictureOk;
        }
        case PictureType::Jpeg2000: {
            const std::optional<Jp2Picture> file = Jp2Picture::OpenJp2File(path);
            if (!file) return kPictureNotOpened;
            const std::optional<Jp2Properties> properties = file->ReadJp2Properties();
            if (!properties || !properties->supported) return kPictureNotDecoded;
            info = {properties->size, properties->components};
            return kPictureOk;
        }
        case PictureType::Tiled: {
            TiledPicture file;
            if (file.OpenTiledPicture(path) != kPictureOk) return kPictureNotDecoded;
            info = {file.Size(), kRgbBytes};
            return kPictureOk;
        }
        default: return kPictureUnsupported;
    }
}

PictureResult DrawPictureFile(PictureCache& cache, const std::string& path, PictureBitmap& target,
                              const PictureRect& from, const PictureRect& to) {
    const Drawing drawing{cache, path, target, from, to};
    switch (GetPictureType(path)) {
        case PictureType::Jpeg: return DrawJpegFile(drawing);
        case PictureType::Jpeg2000: return DrawJp2File(drawing);
        case PictureType::Tiled: return DrawTpgFile(drawing);
        default: return kPictureUnsupported;
    }
}

}  // namespace zarvo::engine
