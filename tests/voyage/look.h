// Recognises a piece of the screen by its edges, so that a text is the same text on a highlighted button.
#pragma once

#include <QImage>
#include <optional>
#include <vector>

namespace zarvo::test {

class Look {
public:
    explicit Look(const QImage& picture);

    /// Without edges it would be found anywhere.
    bool Blank() const { return edges_.empty(); }
    // By its top left corner.
    bool IsAt(const QImage& screen, QPoint corner) const;
    std::optional<QPoint> FindIn(const QImage& screen) const;

private:
    QSize size_;
    std::vector<QPoint> edges_, flats_;  // pixels that are far from, and equal to, the one on their right
};

}  // namespace zarvo::test
