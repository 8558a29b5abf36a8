#include "engine/content/pictures/jpeg_decoder.h"

#include <csetjmp>
#include <cstdio>
#include <memory>

// After <cstdio>, which it needs and doesn't include.
#include <jpeglib.h>

namespace zarvo::engine {
namespace {

using File = std::unique_ptr<std::FILE, int (*)(std::FILE*)>;

File OpenFile(const std::string& path) { return {std::fopen(path.c_str(), "rb"), std::fclose}; }

class JpegDecoder {
public:
    explicit JpegDecoder(std::FILE* file) {
        ReadHeader([&] { jpeg_stdio_src(&jpeg_, file); });
    }
    explicit JpegDecoder(std::span<const std::uint8_t> data) {
        ReadHeader([&] { jpeg_mem_src(&jpeg_, data.data(), data.size()); });
        jpeg_.do_block_smoothing = FALSE;
        jpeg_.dither_mode = JDITHER_NONE;
    }
    ~JpegDecoder() { jpeg_destroy_decompress(&jpeg_); }
    JpegDecoder(const JpegDecoder&) = delete;
    JpegDecoder& operator=(const JpegDecoder&) = delete;

    const std::optional<PictureInfo>& Info() const { return info_; }

    bool Decode(int reduction, std::span<std::uint8_t> pixels) {
        jpeg_.dct_method = JDCT_IFAST;
        jpeg_.out_color_space = JCS_RGB;
        jpeg_.scale_num = 1;
        jpeg_.scale_denom = std::max(reduction, 1);
        if (!Try([this] { jpeg_calc_output_dimensions(&jpeg_); })) return false;
        const std::size_t stride = std::size_t{kRgbBytes} * jpeg_.output_width;
        return stride * jpeg_.output_height <= pixels.size() && Try([&] {
                   jpeg_start_decompress(&jpeg_);
                   while (jpeg_.output_scanline < jpeg_.output_height) {
                       JSAMPROW row = &pixels[stride * jpeg_.output_scanline];
                       jpeg_read_scanlines(&jpeg_, &row, 1);
                   }
                   jpeg_finish_decompress(&jpeg_);
               });
    }

private:
    /// The library leaves a fatal error by a long jump, so `calls` must hold nothing that has a destructor.
    template <class Calls>
    bool Try(Calls calls) {
        if (setjmp(escape_) != 0) return false;
        calls();
        return true;
    }

    template <class SetSource>
    void ReadHeader(SetSource setSource) {
        jpeg_.err = jpeg_std_error(&errors_);
        jpeg_.client_data = this;
        errors_.error_exit = [](j_common_ptr jpeg) {
            std::longjmp(static_cast<JpegDecoder*>(jpeg->client_data)->escape_, 1);
        };
        const bool read = Try([&] {
            jpeg_create_decompress(&jpeg_);
            setSource();
            jpeg_read_header(&jpeg_, TRUE);
        });
        if (read) info_ = {{jpeg_.image_width, jpeg_.image_height}, jpeg_.num_components};
    }

    jpeg_decompress_struct jpeg_{};
    jpeg_error_mgr errors_{};
    std::jmp_buf escape_{};
    std::optional<PictureInfo> info_;
};

}  // namespace

std::optional<PictureInfo> ReadJpegFileHeader(const std::string& path) {
    const File file = OpenFile(path);
    return file ? JpegDecoder(file.get()).Info() : std::nullopt;
}

std::optional<PictureInfo> ReadJpegMemoryHeader(std::span<const std::uint8_t> data) { return JpegDecoder(data).Info(); }

bool DecodeJpegFile(const std::string& path, const PictureInfo& expected, std::span<std::uint8_t> pixels) {
    const File file = OpenFile(path);
    if (!file) return false;
    JpegDecoder decoder(file.get());
    return decoder.Info() == expected && decoder.Decode(1, pixels);
}

bool DecodeJpegMemory(std::span<const std::uint8_t> data, int components, int reduction,
                      std::span<std::uint8_t> pixels) {
    JpegDecoder decoder(data);
    return decoder.Info() && decoder.Info()->components == components && decoder.Decode(reduction, pixels);
}

}  // namespace zarvo::engine
