// JPEG, JPEG 2000 and tiled pictures: drawn whole, reduced and in part. The decoders of the system's libraries give
// the fuzzer no coverage.
#include "chartmaker/pictures/pictures.h"
#include "engine/content/pictures/picture_files.h"
#include "tests/fuzz/engine/fresh_engine.h"

namespace zarvo::fuzz {
namespace {

QImage Halved(QSize size) {
    QImage picture(size, QImage::Format_RGB32);
    picture.fill(Qt::darkCyan);
    for (int y = 0; y < size.height(); ++y) picture.setPixelColor(size.width() / 2, y, Qt::yellow);
    return picture;
}

}  // namespace

std::vector<File> SoundFiles() {
    using namespace chartmaker;
    std::vector<File> files{FileOf("a.jpg", EncodeJpeg(Halved({300, 20}))),
                            FileOf("a.jp2", EncodeJp2(Halved({300, 20}))),
                            FileOf("a.tpg", EncodeTiledPicture(Halved({40, 24}), 32)),
                            FileOf("b.tpg", EncodeTiledPicture(Halved({300, 16})))};
    for (const QString name : {"progressive.jpg", "grey.jpg", "whole.jp2", "tiled.jp2", "grey.jp2"})
        files.push_back({name, Written(SAMPLES "/" + name).bytes});
    return files;
}

void Try(const File& file) {
    using namespace engine;
    const std::string path = NativePath(file.name);
    PictureInfo info;
    if (GetPictureInfo(path, info) != kPictureOk) return;

    static PictureCache cache;
    const PictureCache::PoolSize pools[] = {{256, 2}, {128, 2}, {64, 2}, {32, 2}};
    cache.InitPictureCache(std::span(pools).first(file.ways[0] ? 0 : std::size(pools)));
    const auto [width, height] = info.size;
    const std::pair<PictureRect, PictureSize> views[] = {{{0, 0, 64, 48}, {64, 48}},
                                                         {{0, 0, width, height}, {40, 6}},
                                                         {{width / 2, height / 2, width, height}, {33, 17}},
                                                         {{width - 9, -3, 12, 12}, {48, 48}}};
    for (const auto& [from, size] : views) {
        PictureBitmap target;
        InitPictureBitmap(target, size);
        DrawPictureFile(cache, path, target, from, target.Whole());
    }
}

}  // namespace zarvo::fuzz
