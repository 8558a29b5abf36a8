#include "tests/voyage/look.h"

#include <algorithm>

namespace zarvo::test {
namespace {

// In grey levels. What is an edge or flat in the model must clearly be so; on the screen it need only be on that side.
constexpr int kClearEdge = 90;
constexpr int kFaintestEdge = 25;

int StepAt(const QImage& picture, QPoint at) {
    const QRgb* pixel = reinterpret_cast<const QRgb*>(picture.constScanLine(at.y())) + at.x();
    return std::abs(qGray(pixel[1]) - qGray(pixel[0]));
}

}  // namespace

Look::Look(const QImage& picture) : size_(picture.size()) {
    for (int y = 0; y < size_.height(); ++y) {
        for (int x = 0; x + 1 < size_.width(); ++x) {
            const int step = StepAt(picture, {x, y});
            if (step >= kClearEdge) edges_.emplace_back(x, y);
            if (step == 0) flats_.emplace_back(x, y);
        }
    }
}

bool Look::IsAt(const QImage& screen, QPoint corner) const {
    const auto isEdge = [&](QPoint at) { return StepAt(screen, corner + at) >= kFaintestEdge; };
    return screen.rect().contains({corner, size_}) && std::ranges::all_of(edges_, isEdge) &&
           std::ranges::none_of(flats_, isEdge);
}

std::optional<QPoint> Look::FindIn(const QImage& screen) const {
    for (int y = 0; y + size_.height() <= screen.height(); ++y)
        for (int x = 0; x + size_.width() <= screen.width(); ++x)
            if (IsAt(screen, {x, y})) return QPoint(x, y);
    return std::nullopt;
}

}  // namespace zarvo::test
