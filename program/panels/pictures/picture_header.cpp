#include "program/panels/pictures/picture_header.h"

#include <QtEndian>

namespace zarvo::panels {
namespace {

int Big(const QByteArray& bytes, int at) { return qFromBigEndian<quint16>(bytes.data() + at); }
int Little(const QByteArray& bytes, int at) { return qFromLittleEndian<quint16>(bytes.data() + at); }
int Byte(const QByteArray& bytes, int at) { return static_cast<quint8>(bytes[at]); }

bool IsPngColourType(int type) { return type == 0 || type == 2 || type == 3 || type == 4 || type == 6; }

bool IsStartOfFrame(int marker) {
    return marker >= 0xC0 && marker <= 0xCF && marker != 0xC4 && marker != 0xC8 && marker != 0xCC;
}

PictureHeader FindJpegFrame(const QByteArray& bytes) {
    constexpr int kScanEnd = 65525;
    const auto start = static_cast<int>(bytes.indexOf("\xFF\xD8\xFF"));
    if (start < 0) return {};
    for (int at = start + 2; at < kScanEnd; ++at) {
        if (Byte(bytes, at) != 0xFF || Byte(bytes, at + 1) == 0xFF) continue;
        if (IsStartOfFrame(Byte(bytes, at + 1))) {
            return {PictureType::Jpeg, {Big(bytes, at + 7), Big(bytes, at + 5)}};
        }
        at += Big(bytes, at + 2);  // the segment's length
    }
    return {};
}

}  // namespace

PictureHeader ReadPictureHeader(const QByteArray& fileStart) {
    const QByteArray b = fileStart.leftJustified(kPictureHeaderBytes, '\0', true);
    if (b.startsWith("\x89PN") && IsPngColourType(Byte(b, 25))) {
        return {PictureType::Png, {Big(b, 18), Big(b, 22)}};
    }
    if (b.startsWith("GIF")) return {PictureType::Gif, {Little(b, 6), Little(b, 8)}};
    if (b.startsWith("BM")) return {PictureType::Bmp, {Little(b, 18), Little(b, 22)}};
    return FindJpegFrame(b);
}

}  // namespace zarvo::panels
