#include "program/panels/pictures/picture_header.h"

#include <QtEndian>
#include <algorithm>

namespace zarvo::panels {
namespace {

// Where the width and the height stand: in the file, or for JPEG from the marker of the frame.
struct SizeAt {
    int width, height;
};
constexpr SizeAt kPngSize{18, 22}, kGifSize{6, 8}, kBmpSize{18, 22}, kJpegSize{7, 5};
constexpr int kPngColourTypeAt = 25;
constexpr int kPngColourTypes[] = {0, 2, 3, 4, 6};
constexpr int kJpegMarker = 0xFF;
constexpr int kFirstFrameMarker = 0xC0, kLastFrameMarker = 0xCF;
constexpr int kOtherMarkersAmongThem[] = {0xC4, 0xC8, 0xCC};

int Big(const QByteArray& bytes, int at) { return qFromBigEndian<quint16>(bytes.data() + at); }
int Little(const QByteArray& bytes, int at) { return qFromLittleEndian<quint16>(bytes.data() + at); }
int Byte(const QByteArray& bytes, int at) { return static_cast<quint8>(bytes[at]); }

bool IsPngColourType(int type) { return std::ranges::count(kPngColourTypes, type) > 0; }

bool IsStartOfFrame(int marker) {
    return marker >= kFirstFrameMarker && marker <= kLastFrameMarker &&
           std::ranges::count(kOtherMarkersAmongThem, marker) == 0;
}

PictureHeader FindJpegFrame(const QByteArray& bytes) {
    constexpr int kScanEnd = kPictureHeaderBytes - 11;
    const auto start = static_cast<int>(bytes.indexOf("\xFF\xD8\xFF"));
    if (start < 0) return {};
    for (int at = start + 2; at < kScanEnd; ++at) {
        if (Byte(bytes, at) != kJpegMarker || Byte(bytes, at + 1) == kJpegMarker) continue;
        if (IsStartOfFrame(Byte(bytes, at + 1))) {
            return {PictureType::Jpeg, {Big(bytes, at + kJpegSize.width), Big(bytes, at + kJpegSize.height)}};
        }
        at += Big(bytes, at + 2);  // the segment's length
    }
    return {};
}

}  // namespace

PictureHeader ReadPictureHeader(const QByteArray& fileStart) {
    const QByteArray b = fileStart.leftJustified(kPictureHeaderBytes, '\0', true);
    if (b.startsWith("\x89PN") && IsPngColourType(Byte(b, kPngColourTypeAt))) {
        return {PictureType::Png, {Big(b, kPngSize.width), Big(b, kPngSize.height)}};
    }
    if (b.startsWith("GIF")) return {PictureType::Gif, {Little(b, kGifSize.width), Little(b, kGifSize.height)}};
    if (b.startsWith("BM")) return {PictureType::Bmp, {Little(b, kBmpSize.width), Little(b, kBmpSize.height)}};
    return FindJpegFrame(b);
}

}  // namespace zarvo::panels
