// Decoding a JPEG, and drawing it again from the cache, against the bare library call.
#include <QTemporaryDir>
#include <cstdio>

#include "bench/goals/goals.h"
#include "chartmaker/pictures/pictures.h"
#include "engine/content/pictures/picture_files.h"

// After <cstdio>, which it needs and doesn't include.
#include <jpeglib.h>

namespace zarvo::engine {
namespace {

constexpr int kWidth = 1024, kHeight = 768;

struct Photo {
    Photo() {
        QImage picture(kWidth, kHeight, QImage::Format_RGB32);
        for (int y = 0; y < kHeight; ++y) {
            for (int x = 0; x < kWidth; ++x) picture.setPixel(x, y, qRgb(x / 4, y / 3, 100 + x * y % 31));
        }
        chartmaker::WriteFile(path, chartmaker::EncodeJpeg(picture));
        InitPictureBitmap(bitmap, {kWidth, kHeight});
    }

    void DecodeBare() {
        std::FILE* file = std::fopen(path.c_str(), "rb");
        jpeg_decompress_struct jpeg{};
        jpeg_error_mgr errors{};
        jpeg.err = jpeg_std_error(&errors);
        jpeg_create_decompress(&jpeg);
        jpeg_stdio_src(&jpeg, file);
        jpeg_read_header(&jpeg, TRUE);
        jpeg.dct_method = JDCT_IFAST;
        jpeg_start_decompress(&jpeg);
        for (int y = 0; y < kHeight; ++y) {
            JSAMPROW row = &bitmap.pixels[bitmap.Offset(0, y)];
            jpeg_read_scanlines(&jpeg, &row, 1);
        }
        jpeg_finish_decompress(&jpeg);
        jpeg_destroy_decompress(&jpeg);
        std::fclose(file);
    }

    QTemporaryDir folder;
    std::string path = folder.filePath("photo.jpg").toStdString();
    PictureBitmap bitmap;
    PictureCache cache;
};

auto AgainstTheLibrary(void (*work)(Photo&)) {
    return [work](benchmark::State& rounds) {
        constexpr int kRuns = 5;
        Photo photo;
        bench::Compare(rounds, bench::Timed([&] { work(photo); }, kRuns),
                       bench::Timed([&] { photo.DecodeBare(); }, kRuns));
    };
}

void Decode(Photo& photo) { DecodeJpegFile(photo.path, *ReadJpegFileHeader(photo.path), photo.bitmap.pixels); }

void DrawAgain(Photo& photo) {
    DrawPictureFile(photo.cache, photo.path, photo.bitmap, photo.bitmap.Whole(), photo.bitmap.Whole());
}

}  // namespace
}  // namespace zarvo::engine

int main(int argc, char** argv) {
    using namespace zarvo;
    using namespace zarvo::engine;
    return bench::Run(
        argc, argv,
        {{"Decoding a JPEG", bench::AtMost(1.2, "x the bare library"), AgainstTheLibrary(Decode)},
         {"Drawing it from the cache", bench::AtMost(1, "x the bare library"), AgainstTheLibrary(DrawAgain)}});
}
