// Keeps a picture as it is at one moment without copying it. Only what is drawn over afterwards is set aside, in small
// pieces, just before that happens. So keeping a chart, drawing a boat on it and putting the chart back cost what the
// boat covers. A large change, one of unknown extent, or the end of the picture makes the whole copy after all.
#pragma once

#include <QImage>
#include <span>
#include <vector>

namespace zarvo {

class KeptPicture;

struct PixelRun {
    int y, left, right;  // right is excluded
};

/// A 32-bit image that warns its keeper of every change. A copy of it has no keeper.
class WatchedImage {
public:
    WatchedImage() = default;
    WatchedImage(const WatchedImage& other) : image_(other.image_) {}
    WatchedImage& operator=(const WatchedImage& other);
    ~WatchedImage() { Change(); }

    const QImage& Read() const { return image_; }
    QImage& Change();
    /// Nothing may be changed outside the area or the runs, which lie inside the image.
    QImage& Change(QRect area);
    QImage& Change(std::span<const PixelRun> runs);

private:
    friend class KeptPicture;

    QImage image_;
    KeptPicture* keeper_ = nullptr;
};

class KeptPicture {
public:
    KeptPicture() = default;
    KeptPicture(const KeptPicture&) = delete;
    KeptPicture& operator=(const KeptPicture&) = delete;
    ~KeptPicture() { Drop(); }

    /// The top left part of that size, in place of what was kept.
    void Keep(WatchedImage& source, QSize size);
    void Drop();

    bool IsEmpty() const { return !source_ && copy_.isNull(); }
    /// Makes the whole copy. Null when nothing is kept.
    QImage Image();
    /// Undoes the changes to the image that is being watched. False, and nothing done, for any other.
    bool PutBack(WatchedImage& target) const;

private:
    friend class WatchedImage;

    void SetAside(std::span<const PixelRun> runs);
    void WritePieces(QImage& to) const;
    void Complete();
    void EndWatch();

    // Either the source and the pieces, or the copy.
    WatchedImage* source_ = nullptr;
    std::vector<std::uint8_t> setAside_;  // for every piece of the source, whether it is
    std::vector<std::size_t> offsets_;    // of those that are, in the source
    std::vector<uchar> pieces_;           // their bytes, in the same order
    QImage copy_;
};

}  // namespace zarvo
