#include "platform/core/kept_picture.h"

#include <array>
#include <cstring>

namespace zarvo {
namespace {

constexpr std::size_t kPieceBytes = 64;
constexpr std::size_t kLargestShare = 8;  // beyond an eighth, pieces are slower than the whole copy

// The last piece of a picture may be short. A copy of a fixed size is far quicker.
void CopyPiece(uchar* to, const uchar* from, std::size_t bytesLeft) {
    if (bytesLeft >= kPieceBytes)
        std::memcpy(to, from, kPieceBytes);
    else
        std::memcpy(to, from, bytesLeft);
}

}  // namespace

WatchedImage& WatchedImage::operator=(const WatchedImage& other) {
    if (this != &other) Change() = other.image_;
    return *this;
}

QImage& WatchedImage::Change() {
    if (keeper_) keeper_->Complete();
    return image_;
}

QImage& WatchedImage::Change(QRect area) {
    for (int y = area.top(); keeper_ && !area.isEmpty() && y <= area.bottom(); ++y)
        keeper_->SetAside(std::array{PixelRun{y, area.left(), area.right() + 1}});
    return image_;
}

QImage& WatchedImage::Change(std::span<const PixelRun> runs) {
    if (keeper_) keeper_->SetAside(runs);
    return image_;
}

void KeptPicture::Keep(WatchedImage& source, QSize size) {
    Drop();
    if (size.isEmpty()) return;
    const QImage& image = source.Change();  // another keeper makes its copy and lets go
    if (size != image.size()) {
        copy_ = image.copy({{0, 0}, size});
        return;
    }
    setAside_.assign(image.sizeInBytes() / kPieceBytes + 1, 0);
    source_ = &source;
    source.keeper_ = this;
}

void KeptPicture::Drop() {
    EndWatch();
    copy_ = {};
}

QImage KeptPicture::Image() {
    Complete();
    return copy_;
}

bool KeptPicture::PutBack(WatchedImage& target) const {
    if (&target != source_) return false;
    WritePieces(target.image_);
    return true;
}

void KeptPicture::SetAside(std::span<const PixelRun> runs) {
    const QImage& image = source_->image_;
    const std::size_t stride = image.bytesPerLine(), size = image.sizeInBytes(), before = offsets_.size();
    for (const auto [y, left, right] : runs) {
        const std::size_t first = y * stride + left * sizeof(QRgb), end = y * stride + right * sizeof(QRgb);
        for (std::size_t piece = first / kPieceBytes; piece * kPieceBytes < end; ++piece)
            if (!std::exchange(setAside_[piece], 1)) offsets_.push_back(piece * kPieceBytes);
    }
    if (offsets_.size() > setAside_.size() / kLargestShare) {
        offsets_.resize(before);
        return Complete();
    }
    // In a loop of their own, the fetches from memory overlap.
    pieces_.resize(offsets_.size() * kPieceBytes);
    const uchar* const bytes = image.constBits();
    for (std::size_t i = before; i < offsets_.size(); ++i)
        CopyPiece(&pieces_[i * kPieceBytes], bytes + offsets_[i], size - offsets_[i]);
}

void KeptPicture::WritePieces(QImage& to) const {
    uchar* const bytes = to.bits();
    const std::size_t size = to.sizeInBytes();
    for (std::size_t i = 0; i < offsets_.size(); ++i)
        CopyPiece(bytes + offsets_[i], &pieces_[i * kPieceBytes], size - offsets_[i]);
}

void KeptPicture::Complete() {
    if (!source_) return;
    copy_ = source_->image_.copy();
    if (!copy_.isNull()) WritePieces(copy_);
    EndWatch();
}

void KeptPicture::EndWatch() {
    if (source_) source_->keeper_ = nullptr;
    source_ = nullptr;
    offsets_.clear();
}

}  // namespace zarvo
