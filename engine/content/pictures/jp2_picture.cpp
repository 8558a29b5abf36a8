#include "engine/content/pictures/jp2_picture.h"

#include <openjpeg.h>

#include <QtEndian>
#include <algorithm>
#include <cstring>
#include <memory>
#include <span>

#include "engine/content/pictures/jp2_budget.h"
#include "engine/content/pictures/picture_cache.h"
#include "engine/core/files/data_file.h"

namespace zarvo::engine {
namespace {

using ByteSpan = std::span<const std::uint8_t>;

/// The decoder lays out a whole tile before it decodes any part of it.
constexpr std::int64_t kMaxTilePixels = std::int64_t{1} << 28;

/// The content of the first box of a type among a sequence of boxes; empty when there is none.
ByteSpan FindBox(ByteSpan boxes, const char (&type)[5]) {
    constexpr std::size_t kFieldSize = 4, kHead = 2 * kFieldSize;  // length and type
    while (boxes.size() >= kHead) {
        const std::uint32_t length = qFromBigEndian<std::uint32_t>(boxes.data());
        if (length < kHead || length > boxes.size()) break;
        if (std::memcmp(&boxes[kFieldSize], type, kFieldSize) == 0) return boxes.subspan(kHead, length - kHead);
        boxes = boxes.subspan(length);
    }
    return {};
}

/// OpenJPEG tells the colour space only after decoding.
bool IsSrgbOrGrey(ByteSpan file) {
    constexpr std::uint32_t kEnumerated = 1, kSrgb = 16, kGrey = 17;
    constexpr std::size_t kSpaceOffset = 3;
    const ByteSpan colour = FindBox(FindBox(file, "jp2h"), "colr");
    if (colour.size() < kSpaceOffset + sizeof kSrgb || colour[0] != kEnumerated) return false;
    const std::uint32_t space = qFromBigEndian<std::uint32_t>(&colour[kSpaceOffset]);
    return space == kSrgb || space == kGrey;
}

/// One run of the decoder over the bytes; it can decode only one region.
class Decoder {
public:
    Decoder(ByteSpan bytes, int level) : bytes_(bytes) {
        if (!codec_ || !stream_) return;
        opj_stream_set_user_data(stream_.get(), this, nullptr);
        opj_stream_set_user_data_length(stream_.get(), bytes.size());
        opj_stream_set_read_function(stream_.get(), Read);
        opj_stream_set_skip_function(stream_.get(), Skip);
        opj_stream_set_seek_function(stream_.get(), Seek);
        opj_dparameters_t settings;
        opj_set_default_decoder_parameters(&settings);
        settings.cp_reduce = level;
        opj_image_t* header = nullptr;
        const bool read =
            opj_setup_decoder(codec_.get(), &settings) && opj_read_header(stream_.get(), codec_.get(), &header);
        image.reset(header);
        if (!read || !header || header->numcomps == 0) image.reset();
    }

    opj_codec_t* Codec() const { return codec_.get(); }
    bool Decode() { return opj_decode(codec_.get(), stream_.get(), image.get()); }

    /// Null when the header can't be read.
    std::unique_ptr<opj_image_t, decltype(&opj_image_destroy)> image{nullptr, opj_image_destroy};

private:
    static OPJ_SIZE_T Read(void* buffer, OPJ_SIZE_T count, void* context) {
        auto& self = *static_cast<Decoder*>(context);
        count = std::min(count, self.bytes_.size() - self.position_);
        if (count == 0) return static_cast<OPJ_SIZE_T>(-1);
        std::memcpy(buffer, &self.bytes_[self.position_], count);
        self.position_ += count;
        return count;
    }
    static OPJ_BOOL Seek(OPJ_OFF_T position, void* context) {
        auto& self = *static_cast<Decoder*>(context);
        if (position < 0 || position > std::ssize(self.bytes_)) return OPJ_FALSE;
        self.position_ = position;
        return OPJ_TRUE;
    }
    static OPJ_OFF_T Skip(OPJ_OFF_T count, void* context) {
        return Seek(static_cast<OPJ_OFF_T>(static_cast<Decoder*>(context)->position_) + count, context) ? count : -1;
    }

    static constexpr std::size_t kStreamBuffer = 16384;
    ByteSpan bytes_;
    std::size_t position_ = 0;
    std::unique_ptr<opj_codec_t, decltype(&opj_destroy_codec)> codec_{opj_create_decompress(OPJ_CODEC_JP2),
                                                                      opj_destroy_codec};
    std::unique_ptr<opj_stream_t, decltype(&opj_stream_destroy)> stream_{opj_stream_create(kStreamBuffer, OPJ_TRUE),
                                                                         opj_stream_destroy};
};

/// One component into one byte of each pixel, never outside either.
void Jp2WriteSamples(const opj_image_comp_t& plane, int channel, PictureBitmap& target) {
    const std::int64_t width = std::min<std::int64_t>(plane.w, target.width),
                       height = std::min<std::int64_t>(plane.h, target.height);
    for (std::int64_t y = 0; y < height; ++y) {
        for (std::int64_t x = 0; x < width; ++x)
            target.pixels[target.Offset(x, y) + channel] = static_cast<std::uint8_t>(plane.data[y * plane.w + x]);
    }
}

}  // namespace

std::optional<Jp2Picture> Jp2Picture::OpenJp2File(const std::string& path) {
    const std::unique_ptr<DataFile> file = DataFile::Open(path);
    if (!file || file->Size() > PictureCache::kWorkBytes) return {};
    Jp2Picture picture;
    picture.bytes_.resize(file->Size());
    if (file->ReadAt(0, picture.bytes_.data(), file->Size()) != file->Size() || FindBox(picture.bytes_, "jP  ").empty())
        return {};
    if (!FitsJp2Budget(picture.bytes_)) return {};
    return picture;
}

std::optional<Jp2Properties> Jp2Picture::ReadJp2Properties() const {
    const Decoder decoder(bytes_, 0);
    opj_codestream_info_v2_t* stream = decoder.image ? opj_get_cstr_info(decoder.Codec()) : nullptr;
    if (!stream) return {};
    const opj_image_t& image = *decoder.image;
    Jp2Properties properties{.size = {image.x1 - image.x0, image.y1 - image.y0},
                             .components = static_cast<int>(image.numcomps)};
    properties.tile = stream->tw * stream->th > 1 ? PictureSize{stream->tdx, stream->tdy} : properties.size;
    if (const opj_tccp_info_t* coding = stream->m_default_tile_info.tccp_info)
        properties.resolutions = static_cast<int>(coding->numresolutions);
    opj_destroy_cstr_info(&stream);

    const auto plain = [](const opj_image_comp_t& plane) {
        return plane.prec == 8 && !plane.sgnd && plane.dx == 1 && plane.dy == 1;
    };
    properties.supported = IsSrgbOrGrey(bytes_) && std::ranges::all_of(std::span(image.comps, image.numcomps), plain) &&
                           image.x1 <= INT32_MAX && image.y1 <= INT32_MAX && properties.tile.height > 0 &&
                           properties.tile.width <= kMaxTilePixels / properties.tile.height;
    return properties;
}

bool Jp2Picture::DecodeJp2Region(PictureBitmap& region, const PictureRect& rect, int level) const {
    Decoder decoder(bytes_, level);
    if (!decoder.image) return false;
    opj_image_t& image = *decoder.image;
    const auto full = [level](std::int64_t reduced, std::int64_t first, std::int64_t last) {
        return static_cast<OPJ_INT32>(std::min(first + (reduced << level), last));
    };
    if (!opj_set_decode_area(decoder.Codec(), &image, full(rect.x, image.x0, image.x1),
                             full(rect.y, image.y0, image.y1), full(rect.x + rect.width, image.x0, image.x1),
                             full(rect.y + rect.height, image.y0, image.y1)) ||
        !decoder.Decode()) {
        return false;
    }
    for (int channel = 0; channel < kRgbBytes; ++channel) {
        const opj_image_comp_t& plane = image.comps[image.numcomps >= kRgbBytes ? channel : 0];
        if (!plane.data) return false;
        Jp2WriteSamples(plane, channel, region);
    }
    return true;
}

}  // namespace zarvo::engine
