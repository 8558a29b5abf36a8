#include "engine/content/pictures/raster_tiles.h"

#include <cmath>

#include "engine/content/pictures/picture_files.h"
#include "engine/core/chart_engine.h"
#include "engine/core/files/chart_paths.h"
#include "engine/core/files/record_cursor.h"
#include "engine/core/view/screen_transform.h"

namespace zarvo::engine {
namespace {

constexpr std::size_t kMaxTiles = 10;

bool BoxMeetsView(const Box& view, const Box& box) {
    return RectRelation(box, view) != Apart || view.CrossesDateLine();
}

std::int64_t WrappedX(const Box& box, std::int32_t x) { return box.CrossesDateLine() ? WrapMercatorX(x) : x; }

std::optional<RasterTile> ReadTile(RecordCursor& cursor, const std::string& folder, const Box& view, int level) {
    RasterTile tile;
    cursor.Skip(4);
    tile.box = cursor.ReadBox();
    if (!BoxMeetsView(view, tile.box) && !BoxMeetsView(tile.box, view)) return {};
    if (WrappedX(tile.box, tile.box.x1) <= WrappedX(tile.box, tile.box.x0) || tile.box.y1 <= tile.box.y0) return {};
    cursor.Skip(4);
    tile.size = {cursor.ReadI32(), cursor.ReadI32()};
    cursor.Skip(4);
    const int maxLevel = cursor.ReadI32(), minLevel = cursor.ReadI32();
    if (level < minLevel || level > maxLevel) return {};
    cursor.Skip(8);
    cursor.Skip(16 * cursor.ReadByte());
    const std::string name = cursor.ReadBytes(cursor.ReadByte());
    if (name.find(':') != std::string::npos || name.find("..") != std::string::npos) return {};
    tile.path = PathInFolder(folder, name.c_str());
    return DataFile::Open(tile.path) ? std::optional(tile) : std::nullopt;
}

void Fill(PictureBitmap& bitmap, QRgb colour) {
    const std::uint8_t bytes[] = {static_cast<std::uint8_t>(qRed(colour)), static_cast<std::uint8_t>(qGreen(colour)),
                                  static_cast<std::uint8_t>(qBlue(colour))};
    for (std::size_t i = 0; i < bitmap.pixels.size(); i += kRgbBytes) std::copy_n(bytes, kRgbBytes, &bitmap.pixels[i]);
}

/// All but the pixels of the transparent colour, magnified about the offset, and blended when the settings ask.
void LayOver(Canvas& canvas, const PictureBitmap& picture, const DisplaySettings& settings, Pixel magnifyOffset) {
    const bool magnified = settings.magnification > 0 && settings.magnification != kUnmagnified;
    const int tenths = magnified ? settings.magnification : kUnmagnified;
    const QPoint corner = magnified ? QPoint(-magnifyOffset.x, magnifyOffset.y - picture.height) : QPoint();
    const QRect area =
        QRect(corner, QSize(picture.width * tenths / kUnmagnified, picture.height * tenths / kUnmagnified)) &
        canvas.Clip();
    const QRgb transparent = settings.GetTransparentColour() | kOpaqueByte;
    const float weight = std::clamp(static_cast<float>(settings.pictureWeight), 0.0f, 1.0f);
    const auto blend = [weight](int below, int above) {
        return static_cast<int>((1 - weight) * static_cast<float>(below) + weight * static_cast<float>(above));
    };
    QImage& pixels = canvas.Pixels();
    for (int y = area.top(); y <= area.bottom(); ++y) {
        auto* row = reinterpret_cast<QRgb*>(pixels.scanLine(y));
        const std::uint8_t* sourceRow = &picture.pixels[picture.Offset(0, (y - corner.y()) * kUnmagnified / tenths)];
        for (int x = area.left(); x <= area.right(); ++x) {
            const std::uint8_t* source =
                sourceRow + kRgbBytes * (magnified ? (x - corner.x()) * kUnmagnified / tenths : x);
            const QRgb colour = qRgb(source[0], source[1], source[2]);
            if (colour == transparent) continue;
            row[x] = settings.pictureOverlay == 0
                         ? colour
                         : qRgb(blend(qRed(row[x]), source[0]), blend(qGreen(row[x]), source[1]),
                                blend(qBlue(row[x]), source[2]));
        }
    }
}

}  // namespace

float SnapPictureScale(float scale) {
    for (float preset = kSmallestScale; preset <= 1; preset *= 2) {
        if (std::abs(scale - preset) <= std::min(preset / 2, 1.0f / 16)) return preset;
    }
    return std::floor(scale + 0.5f);
}

Pixel TilePixel(const RasterTile& tile, MercatorPoint point) {
    const Box& box = tile.box;
    const std::int64_t west = WrappedX(box, box.x0), south = box.y0;
    return {ClampPixel((WrappedX(box, point.x) - west) * tile.size.width / (WrappedX(box, box.x1) - west)),
            ClampPixel((point.y - south) * tile.size.height / (box.y1 - south))};
}

std::vector<RasterTile> FindRasterTiles(const PictureFile& file, const Box& view, float scale) {
    std::vector<RasterTile> tiles;
    const float snapped = SnapPictureScale(scale);
    RecordCursor cursor(*file.index);
    if (!(snapped > 0) || cursor.FindRecord(tag::Header) != tag::Header || cursor.NextRecord() != tag::CellList)
        return tiles;
    const int level = static_cast<int>(std::floor(std::log2(snapped) + (kZoomIndexOfRangeOne + 0.5)));

    for (std::uint32_t next = cursor.ReadU32(); tiles.size() < kMaxTiles && next < file.index->Size();) {
        cursor.Seek(next);
        const int kind = cursor.ReadRecordHeader();
        next = cursor.End();
        if (kind == tag::Cell) {
            if (std::optional<RasterTile> tile = ReadTile(cursor, file.folder, view, level))
                tiles.push_back(std::move(*tile));
        } else if (kind != tag::SkipBox) {
            break;
        } else if (!BoxMeetsView(view, cursor.ReadBox())) {
            next = cursor.ReadU32();
            if (next < cursor.End()) break;
        }
    }
    return tiles;
}

bool RasterTiles::Draw(const PictureFile& file, const MapRecord& record, const DisplaySettings& settings,
                       Pixel magnifyOffset, bool stale, Canvas& canvas) {
    if (!record.HasCell()) return false;
    if (stale || tiles_.empty()) tiles_ = FindRasterTiles(file, record.visible, record.scale);
    if (tiles_.empty() || !InitPictureBitmap(screen_, {AlignToFour(record.screenWidth), record.screenHeight}))
        return false;

    // The first tile ends up on top.
    for (auto tile = tiles_.rbegin(); tile != tiles_.rend(); ++tile) {
        Fill(screen_, settings.GetTransparentColour());
        const Pixel low = TilePixel(*tile, record.visible.Low()), high = TilePixel(*tile, record.visible.High());
        const PictureRect shown{low.x, tile->size.height - high.y - 1, high.x - low.x + 1, high.y - low.y + 1};
        if (DrawPictureFile(Root().Store<PictureCache>(), tile->path, screen_, shown, screen_.Whole()) != kPictureOk)
            return false;
        if (settings.rotation != 0) {
            if (!InitPictureBitmap(turned_, screen_.Size())) return false;
            Fill(turned_, settings.GetTransparentColour());
            const PictureCentre centre{screen_.width / 2, screen_.height / 2};
            BlitPicture(screen_, turned_, centre, centre, static_cast<float>(settings.rotation),
                        PictureFilter::Bilinear);
            std::swap(screen_, turned_);
        }
        LayOver(canvas, screen_, settings, magnifyOffset);
    }
    return true;
}

}  // namespace zarvo::engine
