/*
 * Follows pictures from their file bytes to the pixels of a bitmap: clipping and scaling first,
 * then JPEG, JP2 and tiled files, whole, damaged or partly cached. The fixture owns a temporary
 * directory, a cache and a target bitmap. Its Draw always fills the whole target, so a test
 * chooses the scale by replacing the target before it draws. Broken files are mostly made by
 * encoding a sound picture and overwriting a few bytes at known offsets.
 */
#include "engine/content/pictures/picture_files.h"

#include <QtEndian>
#include <filesystem>

#include "engine/content/pictures/jp2_picture.h"
#include "engine/content/pictures/tiled_picture.h"
#include "engine/core/files/crc.h"
#include "tests/pictures/support.h"
#include "tests/support/engine.h"

namespace zarvo::engine {
namespace {

using chartmaker::Bytes;
using testing::Each;
using testing::ElementsAre;

std::string Sample(const std::string& name) { return test::Shipped(SAMPLES).toStdString() + '/' + name; }

// The tests that look for untouched pixels or for gaps count on a new bitmap being all zero.
PictureBitmap Blank(PictureSize size, int bytesPerPixel = 3) {
    PictureBitmap bitmap;
    InitPictureBitmap(bitmap, size, bytesPerPixel, true);
    return bitmap;
}

// Reads three bytes as red, green and blue, so it doesn't suit the bitmaps with two bytes per
// pixel.
QRgb At(const PictureBitmap& bitmap, int x, int y) {
    const std::uint8_t* pixel = &bitmap.pixels.at(bitmap.Offset(x, y));
    return qRgb(pixel[0], pixel[1], pixel[2]);
}

// Neighbouring tiles differ by 12 in red or green and by 100 in blue, more than the 4 that
// IsColour allows. Up to 16 x 16 tiles the channels stay in range: column 15 gives red 220, row 15
// gives green 40.
QRgb TileColour(int column, int row) { return qRgb(40 + 12 * column, 220 - 12 * row, 60 + 100 * ((column + row) % 2)); }

// Paints squares of 256 pixels, each in its TileColour, so that a pixel tells which tile it came
// from. The last square is cut at the edge: a width of 300 gives 256 and 44.
QImage Patchwork(QSize size) {
    QImage picture(size, QImage::Format_RGB32);
    for (int y = 0; y < size.height(); ++y) {
        auto* row = reinterpret_cast<QRgb*>(picture.scanLine(y));
        for (int x = 0; x < size.width(); x += 256)
            std::fill_n(row + x, std::min(256, size.width() - x), TileColour(x / 256, y / 256));
    }
    return picture;
}

// Overwrites four bytes, lowest first. A big-endian field therefore gets the value with its bytes
// reversed.
void Patch(Bytes& file, std::size_t position, std::uint32_t value) { qToLittleEndian(value, &file.at(position)); }

class Pictures : public testing::Test {
protected:
    std::string Write(const char* name, const Bytes& bytes) {
        const std::string path = base.Path(name).toStdString();
        chartmaker::WriteFile(path, bytes);
        return path;
    }
    // The scale follows from the two sizes: 64 x 64 pixels drawn into the default target are
    // enlarged to 250 x 250.
    PictureResult Draw(const std::string& path, PictureRect from) {
        return DrawPictureFile(cache, path, target, from, target.Whole());
    }

    test::TemporaryBase base;
    PictureCache cache;
    PictureBitmap target = Blank({250, 250});
};

TEST(Crc, GivesThePublishedCheckValue) {
    // The register starts with all bits set and is inverted at the end, as CRC-32 asks;
    // CrcUpdateByte does neither.
    std::uint32_t check = 0xFFFFFFFF;
    for (const char digit : std::string("123456789")) check = CrcUpdateByte(digit, check);
    EXPECT_EQ(~check, 0xCBF43926);
}

// What is cut from one rectangle is cut from the other at the same scale. In the first case 50
// pixels become 100, so the 10 source columns left of the picture cost 20 target columns. In the
// third the target loses 20 columns and 60 rows, which takes 10 and 30 from the source.
TEST(PictureBitmaps, ClipBothRectanglesInProportion) {
    const struct {
        PictureRect from, to, clippedFrom, clippedTo;
    } cases[] = {
        {{-10, 0, 50, 50}, {0, 0, 100, 100}, {0, 0, 40, 50}, {20, 0, 80, 100}},
        {{0, 19'980, 50, 50}, {0, 0, 100, 100}, {0, 19'980, 50, 20}, {0, 0, 100, 40}},
        {{0, 0, 50, 50}, {-20, 60, 100, 100}, {10, 0, 40, 20}, {0, 60, 80, 40}},
        {{0, 0, 20'000, 20'000}, {0, 0, 200, 100}, {0, 0, 10'000, 20'000}, {0, 0, 100, 100}},
    };
    // A copy, because ClipPictureRects changes both rectangles in place.
    for (auto c : cases) {
        EXPECT_TRUE(ClipPictureRects({20'000, 20'000}, {100, 100}, c.from, c.to));
        EXPECT_EQ(c.from, c.clippedFrom);
        EXPECT_EQ(c.to, c.clippedTo);
    }
    PictureBitmap bitmap;
    EXPECT_FALSE(InitPictureBitmap(bitmap, {0, 5}));
    // 65,536 x 65,536 is 2^32, which would wrap to 0 in 32 bits.
    EXPECT_FALSE(InitPictureBitmap(bitmap, {65'536, 65'536}));
}

TEST(PictureBitmaps, ScaleConvertAndTurn) {
    const PictureBitmap source{{0, 0, 0, 255, 128, 64}, 2, 1};
    PictureBitmap wide = Blank({4, 1}), words = Blank({2, 1}, 2), wideWords = Blank({4, 1}, 2);
    // Target pixel x samples the source at x / 2: pixel 1 falls halfway between the two and gets
    // 127, 64, 32, while pixel 3 lies beyond the last one and repeats it.
    CopyPictureRect(source, wide, source.Whole(), wide.Whole(), PictureFilter::Bilinear);
    EXPECT_THAT(wide.pixels, ElementsAre(0, 0, 0, 127, 64, 32, 255, 128, 64, 255, 128, 64));
    CopyPictureRect(source, wide, source.Whole(), wide.Whole(), PictureFilter::Nearest);
    EXPECT_EQ(At(wide, 1, 0), qRgb(0, 0, 0));
    // Two bytes hold 5, 6 and 5 bits, low byte first: 255, 128, 64 becomes 31, 32, 8, which is
    // 0xFC08.
    CopyPictureRect(source, words, source.Whole(), words.Whole());
    EXPECT_THAT(words.pixels, ElementsAre(0, 0, 0x08, 0xFC));
    // Each channel is blended by itself: half of 31, 32, 8 is 15, 16, 4, or 0x7A04. Halving the
    // whole word would give 0x7E04 and let red spill into green.
    CopyPictureRect(words, wideWords, words.Whole(), wideWords.Whole(), PictureFilter::Bilinear);
    EXPECT_THAT(wideWords.pixels, ElementsAre(0, 0, 0x04, 0x7A, 0x08, 0xFC, 0x08, 0xFC));

    PictureBitmap turned = Blank({3, 3});
    // The coloured pixel lies to the right in the source and must turn up in row 0, above the {1,
    // 1} given here.
    BlitPicture(source, turned, {0, 0}, {1, 1}, 90, PictureFilter::Nearest);
    EXPECT_EQ(At(turned, 1, 0), qRgb(255, 128, 64));
}

// A level halves the picture once more. For 60 pixels out of 100, level 1 with its 50 is still
// good enough, but for 65 it isn't. The side that shrinks less decides, so 60 x 100 stays at level
// 0, and the last argument is the highest level allowed.
TEST(PictureLevels, HalveUntilTheScaleIsLargeEnough) {
    for (const auto& [width, height, level] :
         {std::tuple{65, 65, 0}, {60, 60, 1}, {30, 30, 2}, {60, 100, 0}, {1, 1, 3}}) {
        EXPECT_EQ(ChoosePictureLevel({0, 0, 100, 100}, {0, 0, width, height}, 3), level);
    }
}

// The samples are 96 x 64 pixels in four flat quarters, written by cjpeg and opj_compress; the grey ones hold the red.
TEST_F(Pictures, OfOtherProgramsDecodeWholeReducedAndAsARegion) {
    const QRgb quarters[] = {0xC82828, 0x28C828, 0x2828C8, 0xDCDC3C};
    for (const std::string name :
         {"baseline.jpg", "progressive.jpg", "grey.jpg", "whole.jp2", "tiled.jp2", "grey.jp2"}) {
        SCOPED_TRACE(name);
        const bool grey = name.starts_with("grey");
        PictureInfo info;
        EXPECT_EQ(GetPictureInfo(Sample(name), info), kPictureOk);
        EXPECT_EQ(info, (PictureInfo{{96, 64}, grey ? 1 : 3}));
        // The target sizes ask for the full size, a quarter and an eighth. The last region is
        // centred on the picture, 18 + 30 = 48 and 12 + 20 = 32, so the four quarters meet in the
        // middle of its target too.
        for (const auto& [from, size] : {std::pair<PictureRect, PictureSize>{{0, 0, 96, 64}, {96, 64}},
                                         {{0, 0, 96, 64}, {24, 16}},
                                         {{0, 0, 96, 64}, {12, 8}},
                                         {{18, 12, 60, 40}, {60, 40}}}) {
            target = Blank(size);
            ASSERT_EQ(Draw(Sample(name), from), kPictureOk);
            for (int i = 0; i < 4; ++i) {
                // The multiplication repeats the red value in all three channels: 0xC8 becomes
                // 0xC8C8C8.
                const QRgb wanted = grey ? 0x010101 * qRed(quarters[i]) : quarters[i];
                // Looks at one sixth and five sixths of each side, far from the seam where colours
                // blend: columns 16 and 80 of 96, or 2 and 10 of 12.
                EXPECT_THAT(At(target, target.width * (1 + 4 * (i % 2)) / 6, target.height * (1 + 4 * (i / 2)) / 6),
                            IsColour(wanted));
            }
        }
    }
}

TEST_F(Pictures, ThatAreDamagedGiveACodeAndLeaveTheTarget) {
    const Bytes sound = chartmaker::EncodeJpeg(Flat({64, 64}, 0xC86400));
    Bytes enormous = sound, undecodable = sound;
    const std::size_t frame = test::ToByteArray(sound).indexOf("\xFF\xC0");
    // Height and width follow each other here as big-endian pairs. The four bytes land as 75 30 75
    // 30, so both read 0x7530.
    Patch(enormous, frame + 5, 0x3075'3075);  // 30,000 x 30,000
    undecodable[frame + 12] = 3;              // A quantisation table that the file lacks.
    Bytes cutShort = chartmaker::EncodeJp2(Patchwork({300, 200})), hugeJp2 = cutShort;
    const std::size_t size = test::ToByteArray(hugeJp2).indexOf("\xFF\x51");
    // These big-endian fields are the two sides of the picture and the two of its tiles. The byte
    // 0x70 lands in the highest place, which makes each 0x70000000, still positive as a signed
    // number.
    for (const int field : {6, 10, 22, 26}) Patch(hugeJp2, size + field, 0x70);
    // Comes after hugeJp2 has been copied, which has to keep its full length.
    cutShort.resize(size + 120);

    // The name counts as well as the content: the intact JPEG gives -3 as sound.png but is drawn
    // as sound.jpg below.
    const std::pair<std::string, int> cases[] = {
        {Write("enormous.jpg", enormous), -17},
        {Write("undecodable.JPEG", undecodable), -11},
        {Write("junk.g1", Bytes(99, 7)), -20},
        {Write("junk.jp2", Bytes(99, 7)), -3},
        {Write("junk.tpg", Bytes(99, 7)), -2},
        {Write("sound.png", sound), -3},
        {Write("short.g2", cutShort), -11},
        {Write("huge.jp2", hugeJp2), -3},
        {Sample("deep.jp2"), -3},
    };
    // All these draws share one target, so the single check after the loop covers every one of
    // them.
    for (const auto& [path, result] : cases) EXPECT_EQ(Draw(path, {0, 0, 64, 64}), result) << path;
    EXPECT_THAT(target.pixels, Each(0));
    // The undamaged bytes still draw afterwards, so the codes above come from the damage and the
    // failures haven't spoilt the cache.
    EXPECT_EQ(Draw(Write("sound.jpg", sound), {0, 0, 64, 64}), kPictureOk);
    EXPECT_THAT(At(target, 100, 100), IsColour(0xC86400));
}

TEST_F(Pictures, AJp2WhoseHeaderWouldTakeGigabytesIsNotOpened) {
    const Bytes sound = chartmaker::EncodeJp2(Patchwork({300, 20}));
    const QByteArray seen = test::ToByteArray(sound);
    const qsizetype sizes = seen.indexOf("\xFF\x51"), lastTile = seen.lastIndexOf("\xFF\x90");
    // The cost grows with the number of tiles and of blocks. A side of 16,384 in tiles of 256
    // makes 4,096 tiles and opens; 255 x 255 tiles of one pixel are 65,025 and don't. One tile of
    // 8,192 x 8,192 in blocks of 4 x 4 would hold over four million blocks per component. Since
    // the costly setting stands in the last tile alone, looking at the main header isn't enough.
    const struct {
        std::uint32_t side, tile;
        const char* tileCoding;  // for the last tile alone
        bool opens;
    } cases[] = {
        {16384, 256, "", true},
        {255, 1, "", false},
        {16384, 8192, "FF52 000C 00 00 0001 00  03 04 04 00 01", true},
        {16384, 8192, "FF52 000C 00 00 0001 00  03 00 00 00 01", false},       // blocks of 4 x 4
        {16384, 8192, "FF53 000D 00 01  03 04 04 00 01  77 77 77 11", false},  // precincts of 2 x 2
        {16384, 8192, "FF52 000C 00 00 0001 00  03 03 03 00 01", false},       // too many in three components
        {16384, 256, "FF52 000C 00 00 FFFF 00  03 04 04 00 01", false},        // more packets than a file has bytes
        {16384, 8192, "FF70 FFFF  FF52 000C 00 00 0001 00  03 00 00 00 01", false},  // behind an unknown marker
    };
    for (const auto& c : cases) {
        Bytes file = sound;
        for (const int field : {6, 10}) qToBigEndian(c.side, &file[sizes + field]);
        for (const int field : {22, 26}) qToBigEndian(c.tile, &file[sizes + field]);
        const QByteArray coding = QByteArray::fromHex(c.tileCoding);
        // The tile's length has to grow by what is inserted below, or the tile would seem to end
        // too early. The field lies before the place of insertion, so its offset holds.
        qToBigEndian<std::uint32_t>(qFromBigEndian<std::uint32_t>(&file[lastTile + 6]) + coding.size(),
                                    &file[lastTile + 6]);
        file.insert(file.begin() + lastTile + 12, coding.begin(), coding.end());
        EXPECT_EQ(Jp2Picture::OpenJp2File(Write("a.jp2", file)).has_value(), c.opens) << c.tile << c.tileCoding;

        // Another box that seems to hold a codestream changes nothing.
        const QByteArray decoy = QByteArray::fromHex("00000038 66726565 FF4F FF51").leftJustified(0x38, '\0');
        // The box declares 0x38 bytes and is padded to just that. It goes in front of the four
        // length bytes that precede "jp2c". The offset from the unchanged file still fits, because
        // the other insertion lies further back.
        file.insert(file.begin() + seen.indexOf("jp2c") - 4, decoy.begin(), decoy.end());
        EXPECT_EQ(Jp2Picture::OpenJp2File(Write("a.jp2", file)).has_value(), c.opens) << c.tile << c.tileCoding;
    }
}

TEST_F(Pictures, AJpegIsDecodedOnlyIntoABufferThatHoldsIt) {
    const Bytes jpeg = chartmaker::EncodeJpeg(Flat({101, 80}, 0xFFFFFF));
    // Reduced by 2, 101 columns round up to 51, so 51 x 40 x 3 = 6,120 bytes are needed. The first
    // call offers one byte less.
    Bytes pixels(51 * 40 * 3);
    EXPECT_FALSE(DecodeJpegMemory(jpeg, 3, 2, std::span(pixels).subspan(1)));
    // Refused although 51 x 40 x 1 bytes would fit: the file has three components.
    EXPECT_FALSE(DecodeJpegMemory(jpeg, 1, 2, pixels));
    EXPECT_THAT(pixels, Each(0));
    // Without its last two bytes, the end marker, a JPEG still decodes.
    EXPECT_TRUE(DecodeJpegMemory(std::span(jpeg).first(jpeg.size() - 2), 3, 2, pixels));
    EXPECT_THAT(pixels, Each(255));
}

TEST_F(Pictures, InTheCacheAreNotDecodedAgainUntilOthersPushThemOut) {
    const Bytes jpeg = chartmaker::EncodeJpeg(Flat({700, 500}, 0x4080C0));  // Six of the pool's 14 tiles.
    const std::string first = Write("first.jpg", jpeg);
    ASSERT_EQ(Draw(first, {0, 0, 700, 500}), kPictureOk);
    // From here on the pixels of this picture can come from the cache alone.
    std::filesystem::remove(first);
    // At six tiles each, two pictures take 12 of the 14 and both stay. The third would make 18, so
    // the first has to go.
    ASSERT_EQ(Draw(Write("second.jpg", jpeg), {0, 0, 1, 1}), kPictureOk);

    target = Blank({333, 217});
    EXPECT_EQ(Draw(first, {3, 5, 690, 490}), kPictureOk);
    // The smallest channel of the colour is 0x40, or 64, while a pixel that no tile covers would
    // still be 0.
    EXPECT_THAT(target.pixels, Each(testing::Gt(50)));  // No gap between scaled tiles.

    ASSERT_EQ(Draw(Write("third.jpg", jpeg), {0, 0, 1, 1}), kPictureOk);
    EXPECT_EQ(Draw(first, {0, 0, 700, 500}), kPictureBadJpeg);

    const PictureCache::PoolSize tooMany[] = {{256, 4}, {128, 1001}};
    // One bad entry refuses the whole list and leaves no pool at all, yet the next draw works
    // without another call from here.
    EXPECT_EQ(cache.InitPictureCache(tooMany), kPictureBadArgument);
    EXPECT_EQ(cache.FirstPool(), nullptr);
    EXPECT_EQ(Draw(Write("fourth.jpg", jpeg), {0, 0, 700, 500}), kPictureOk);
}

TEST_F(Pictures, InTilesAreDrawnFarSmallerThanTheirLastLevel) {
    const std::pair<std::string, int> files[] = {
        {Write("large.tpg", chartmaker::EncodeTiledPicture(Patchwork({4096, 4096}))), 16},
        {Write("large.jp2", chartmaker::EncodeJp2(Patchwork({768, 768}))), 3}};
    for (const auto& [path, tiles] : files) {
        target = Blank(tiles == 16 ? PictureSize{250, 250} : PictureSize{30, 30});
        ASSERT_EQ(Draw(path, {0, 0, 256 * tiles, 256 * tiles}), kPictureOk);
        for (int i = 0; i < tiles * tiles; ++i) {
            // The middle of a tile in target pixels: of 16 tiles across 250 the first is at 7 and
            // the last at 242. The lambda copies the count because tiles is a structured binding,
            // which not every compiler lets it capture directly.
            const auto middle = [this, count = tiles](int tile) { return (2 * tile + 1) * target.width / (2 * count); };
            EXPECT_THAT(At(target, middle(i % tiles), middle(i / tiles)), IsColour(TileColour(i % tiles, i / tiles)));
        }
    }
}

TEST_F(Pictures, ATiledRegionJoinsItsTilesAndRefusesAnOddOne) {
    // Where the file keeps the position and the length of its first tile's data, as
    // replaceFirstTile below writes them.
    constexpr std::size_t kFirstData = 52 + 16, kFirstLength = 52 + 20;
    Bytes file = chartmaker::EncodeTiledPicture(Patchwork({603, 400}));
    TiledPicture picture;
    bool drawn = false;
    // Writes and opens the file anew each time, so that patches made in between take effect. The
    // target gets exactly the size that the region has after reduction.
    const auto draw = [&](PictureRect region, int reduction) {
        EXPECT_EQ(picture.OpenTiledPicture(Write("a.tpg", file)), kPictureOk);
        target = Blank({region.width / reduction, region.height / reduction});
        return picture.DrawTiledRegion(region, target, reduction, drawn);
    };
    // The region crosses the corner of four tiles at 256, which is its pixel 6, so pixels 5 and 6
    // must show different tiles.
    ASSERT_EQ(draw({250, 250, 10, 10}, 1), kPictureOk);
    for (int i = 0; i < 4; ++i) EXPECT_THAT(At(target, 5 + i % 2, 5 + i / 2), IsColour(TileColour(i % 2, i / 2)));
    // The last column of tiles is 603 - 512 = 91 pixels wide. The region takes 88 of them, which
    // makes 11 columns.
    ASSERT_EQ(draw({512, 0, 88, 256}, 8), kPictureOk);  // Eight doesn't divide this tile's width.
    EXPECT_THAT(At(target, 10, 31), IsColour(TileColour(2, 0)));
    // The target is still 11 x 32 from the last draw and doesn't fit a region of 10 x 10.
    EXPECT_EQ(picture.DrawTiledRegion({0, 0, 10, 10}, target, 1, drawn), kPictureBadArgument);

    // A tile of length 0 is no error: the result is kPictureOk, and drawn alone tells that nothing
    // was painted.
    Patch(file, kFirstLength, 0);
    EXPECT_EQ(draw({0, 0, 10, 10}, 1), kPictureOk);
    EXPECT_FALSE(drawn);

    // A tile that leaves out the built-in prefix.
    const auto replaceFirstTile = [&](const QImage& image, std::size_t prefix) {
        const Bytes jpeg = chartmaker::EncodeJpeg(image);
        // The new tile goes to the end of the file, so its position is the size before the
        // insertion; the order of these steps matters. The old data stays in place without being
        // referred to.
        Patch(file, 44, prefix), Patch(file, kFirstData, file.size()), Patch(file, kFirstLength, jpeg.size() - prefix);
        file.insert(file.end(), jpeg.begin() + prefix, jpeg.end());
    };
    replaceFirstTile(Flat({256, 256}, 0xC80000), 10);
    EXPECT_EQ(draw({0, 0, 256, 256}, 2), kPictureOk);
    EXPECT_THAT(At(target, 127, 127), IsColour(0xC80000));

    // A sound JPEG, but of 1 x 65,000 pixels where a tile of 256 x 256 belongs.
    replaceFirstTile(Flat({1, 65'000}, 0), 0);
    EXPECT_EQ(draw({250, 250, 10, 10}, 2), kPictureBadJpeg);
    // Reads what the last draw has written. Through the cache the same bad tile gives another
    // code.
    EXPECT_EQ(Draw(base.Path("a.tpg").toStdString(), {0, 0, 5, 5}), kPictureNotDecoded);
}

TEST_F(Pictures, ATiledPicturesHeaderIsChecked) {
    const Bytes sound = chartmaker::EncodeTiledPicture(Flat({64, 64}, 0));
    // Each case spoils one field of a sound header. At 44 stands the length of the prefix: 7 is
    // refused, while 0 and 10 pass in the test above. Values close to 2^32 would wrap when
    // something is added: 0xFFFFFFF0 + 16 is 0 in 32 bits.
    const std::tuple<std::size_t, std::uint32_t, int> cases[] = {
        {4, 0x30603030, -9},   {8, 0, -9}, {8, 4097, -9}, {44, 7, -9}, {28, 0xFFFFFFFF, -26}, {36, 0xFFFFFFF0, -26},
        {40, 0xFFFFFFF0, -26},
    };
    for (const auto& [position, value, result] : cases) {
        Bytes file = sound;
        Patch(file, position, value);
        EXPECT_EQ(TiledPicture().OpenTiledPicture(Write("a.tpg", file)), result) << position;
    }
}

}  // namespace
}  // namespace zarvo::engine
