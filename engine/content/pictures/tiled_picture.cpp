#include "engine/content/pictures/tiled_picture.h"

#include "engine/catalogue/file_format.h"
#include "engine/content/pictures/jpeg_decoder.h"

namespace zarvo::engine {
namespace {

constexpr std::uint8_t kBuiltInPrefix[] = {0xFF, 0xD8, 0xFF, 0xE0, 0x00, 0x10, 'J', 'F', 'I', 'F'};

PictureRect Reduced(const PictureRect& rect, const PictureRect& origin, int reduction) {
    return {(rect.x - origin.x) / reduction, (rect.y - origin.y) / reduction, rect.width / reduction,
            rect.height / reduction};
}

}  // namespace

PictureResult TiledPicture::OpenTiledPicture(const std::string& path) {
    *this = {};
    std::unique_ptr<DataFile> file = DataFile::Open(path);
    const PictureResult result = file ? ReadLayout(*file) : kPictureNotOpened;
    if (result == kPictureOk) {
        file_ = std::move(file);
    } else {
        *this = {};
    }
    return result;
}

PictureResult TiledPicture::ReadLayout(const DataFile& file) {
    if (file.Size() < tpg::kHeaderSize) return kPictureShortRead;
    FileCursor cursor(file);
    const std::string version = cursor.ReadBytes(std::string_view(tpg::kVersion).size());
    const std::uint32_t edge = cursor.ReadU32();
    cursor.Skip(8);
    size_ = {cursor.ReadU32(), cursor.ReadU32()};
    grid_ = {cursor.ReadU32(), cursor.ReadU32()};
    const std::uint32_t table = cursor.ReadU32(), prefix = cursor.ReadU32();
    prefixLength_ = cursor.ReadU32();
    if (cursor.Ended()) return kPictureShortRead;
    if (!version.starts_with("TPG") || version < tpg::kVersion || edge < 1 || edge > tpg::kMaxEdge)
        return kPictureBadFormat;
    if (prefix == 0 && prefixLength_ != 0 && prefixLength_ != sizeof kBuiltInPrefix) return kPictureBadFormat;
    edge_ = static_cast<int>(edge);

    const std::uint64_t count = static_cast<std::uint64_t>(grid_.width) * grid_.height;
    if (table > file.Size() || count > (file.Size() - table) / tpg::kEntrySize || prefix + prefixLength_ > file.Size())
        return kPictureShortRead;
    stream_.assign(std::begin(kBuiltInPrefix), std::end(kBuiltInPrefix));
    stream_.resize(prefixLength_);
    if (prefix != 0 && file.ReadAt(prefix, stream_.data(), prefixLength_) != prefixLength_) return kPictureShortRead;

    cursor.Seek(table);
    table_.resize(count);
    for (Entry& entry : table_) {
        entry = {{cursor.ReadU32(), cursor.ReadU32(), cursor.ReadU32(), cursor.ReadU32()},
                 cursor.ReadU32(),
                 cursor.ReadU32()};
    }
    return cursor.Ended() ? kPictureShortRead : kPictureOk;
}

std::optional<PictureRect> TiledPicture::GetTileRect(std::int64_t column, std::int64_t row) const {
    if (column < 0 || column >= grid_.width || row < 0 || row >= grid_.height) return {};
    return table_[row * grid_.width + column].rect;
}

PictureResult TiledPicture::DecodeTile(const Entry& entry, int reduction) {
    const PictureSize size{entry.rect.width, entry.rect.height};
    if (prefixLength_ + entry.length > std::size_t{kRgbBytes} * edge_ * edge_ || size.width > edge_ ||
        size.height > edge_)
        return kPictureBadJpeg;
    stream_.resize(prefixLength_ + entry.length);
    if (file_->ReadAt(entry.position, &stream_[prefixLength_], entry.length) != entry.length) return kPictureShortRead;
    if (ReadJpegMemoryHeader(stream_) != PictureInfo{size, kRgbBytes}) return kPictureBadJpeg;
    const auto reduced = [reduction](std::int64_t side) { return (side + reduction - 1) / reduction; };
    if (!InitPictureBitmap(tile_, {reduced(size.width), reduced(size.height)})) return kPictureNoMemory;
    return DecodeJpegMemory(stream_, kRgbBytes, reduction, tile_.pixels) ? kPictureOk : kPictureBadJpeg;
}

PictureResult TiledPicture::DrawTiledRegion(const PictureRect& region, PictureBitmap& target, int reduction,
                                            bool& drawn) {
    drawn = false;
    if (!file_) return kPictureClosed;
    if (region.IsEmpty() || region.width != std::int64_t{reduction} * target.width ||
        region.height != std::int64_t{reduction} * target.height) {
        return kPictureBadArgument;
    }
    for (std::int64_t row = region.y / edge_; row <= (region.y + region.height - 1) / edge_; ++row) {
        for (std::int64_t column = region.x / edge_; column <= (region.x + region.width - 1) / edge_; ++column) {
            if (!GetTileRect(column, row)) return kPictureBadArgument;
            const Entry& entry = table_[row * grid_.width + column];
            if (entry.length == 0) continue;
            if (const PictureResult result = DecodeTile(entry, reduction); result != kPictureOk) return result;
            drawn = true;
            const PictureRect shared = OverlapRect(entry.rect, region);
            CopyPictureRect(tile_, target, Reduced(shared, entry.rect, reduction), Reduced(shared, region, reduction));
        }
    }
    return kPictureOk;
}

}  // namespace zarvo::engine
