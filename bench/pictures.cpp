// Decoding a JPEG costs at most 1.2 times the bare library call. Each case prints its time over that yardstick.
#include <benchmark/benchmark.h>

#include <QTemporaryDir>
#include <chrono>
#include <cstdio>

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

void AgainstTheLibrary(benchmark::State& state, void (*work)(Photo&)) {
    using Clock = std::chrono::steady_clock;
    Photo photo;
    std::chrono::duration<double> yardstick{}, measured{};
    for ([[maybe_unused]] auto round : state) {
        const Clock::time_point start = Clock::now();
        photo.DecodeBare();
        const Clock::time_point middle = Clock::now();
        work(photo);
        yardstick += middle - start;
        measured += Clock::now() - middle;
    }
    state.counters["ratio"] = measured / yardstick;
}

void Decode(Photo& photo) { DecodeJpegFile(photo.path, *ReadJpegFileHeader(photo.path), photo.bitmap.pixels); }

void DrawAgain(Photo& photo) {
    DrawPictureFile(photo.cache, photo.path, photo.bitmap, photo.bitmap.Whole(), photo.bitmap.Whole());
}

BENCHMARK_CAPTURE(AgainstTheLibrary, decode, Decode);
BENCHMARK_CAPTURE(AgainstTheLibrary, draw_from_the_cache, DrawAgain);

}  // namespace
}  // namespace zarvo::engine

BENCHMARK_MAIN();
