// The one saved copy of a drawn chart, from which the program repaints between full draws.
#include <utility>

#include "engine/core/exports/frame.h"
#include "platform/core/canvas.h"

using namespace zarvo;
using namespace zarvo::engine;

namespace {

constexpr Colour kWindowColour = colours::kWhite;

struct SavedPicture {
    Canvas canvas;  // kept from save to save: a new one would cost more than the copying
};

/// What a shift leaves uncovered along one axis: its start and its length.
std::pair<int, int> Strip(int size, int shift) {
    return shift > 0 ? std::pair(0, shift) : std::pair(size + shift, -shift);
}

}  // namespace

int qsiCreateBitmap(klCanvas* canvas, int width, int height) {
    constexpr int kNoBitmap = -2, kNoCanvas = -3;
    return Guarded([&]() -> int {
        if (!canvas) return kNoCanvas;
        Canvas& saved = Root().Store<SavedPicture>().canvas;
        saved.Resize({width, height});
        saved.DrawImage({0, 0}, canvas->Image());
        return saved.Size().isEmpty() ? kNoBitmap : KL_OK;
    });
}

int qsiDrawSavedBitmapAtSpecifcCoords(klCanvas* canvas, int width, int height, int dx, int dy) {
    constexpr int kNoCanvas = -1;
    return Guarded([&]() -> int {
        const QImage& image = Root().Store<SavedPicture>().canvas.Image();
        if (image.isNull()) return KL_NOTHING;
        if (!canvas) return kNoCanvas;
        const QRect area(0, 0, ClampPixel(width), ClampPixel(height));
        const QPoint shift(ClampPixel(dx), ClampPixel(dy));
        const auto [left, columns] = Strip(area.width(), shift.x());
        const auto [top, rows] = Strip(area.height(), shift.y());
        const MixMode mix = std::exchange(canvas->mix, MixMode::Copy);
        canvas->FillRect({left, 0, columns, area.height()}, kWindowColour);
        canvas->FillRect({0, top, area.width(), rows}, kWindowColour);
        canvas->mix = mix;
        if (const QRect source = area & image.rect(); !source.isEmpty()) canvas->DrawImage(shift, image, source);
        return KL_OK;
    });
}

int qsiDestroyBitmap() {
    return Guarded([] {
        Root().Store<SavedPicture>() = {};
        return KL_OK;
    });
}
