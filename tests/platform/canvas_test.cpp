/*
 * Draws figures on small canvases and compares the pixels: first the box that each figure covers,
 * then whether a second drawing in an exclusive-or mode takes the first one back.
 */
#include "platform/core/canvas.h"

#include <gtest/gtest.h>

#include "tests/support/support.h"

namespace zarvo {
namespace {

// The smallest box around everything that isn't white, and an empty one if nothing was painted.
QRect Painted(const Canvas& canvas) {
    QRect box;
    for (int y = 0; y < canvas.Height(); ++y)
        for (int x = 0; x < canvas.Width(); ++x)
            if (canvas.Pixel({x, y}) != colours::kWhite) box |= QRect(x, y, 1, 1);
    return box;
}

}  // namespace

TEST(Canvas, FiguresCoverTheirPixelsAndNoMore) {
    // A line leaves out its end point: 10 to 14 covers 4 pixels. A circle of radius 5 is 2 x 5 + 1
    // = 11 wide. A pen of width 3 adds a pixel on every side, ends included: 9 to 21, or 13.
    const std::pair<std::function<void(Canvas&)>, QRect> cases[] = {
        {[](Canvas& c) { c.Line({10, 10}, {14, 10}); }, {10, 10, 4, 1}},
        {[](Canvas& c) { c.Line({10, 10}, {10, 10}); }, {}},
        {[](Canvas& c) { c.Line({-2'000'000'000, 5}, {2'000'000'000, 5}); }, {0, 5, 40, 1}},
        {[](Canvas& c) { c.Rectangle({5, 6, 10, 4}); }, {5, 6, 10, 4}},
        {[](Canvas& c) { c.Circle({20, 20}, 5); }, {15, 15, 11, 11}},
        {[](Canvas& c) { c.pen.width = 3, c.Line({10, 10}, {20, 10}); }, {9, 9, 13, 3}},
        {[](Canvas& c) { c.SetClip({0, 0, 8, 8}), c.FillRect({4, 4, 100, 100}, 0); }, {4, 4, 4, 4}}};
    for (const auto& [draw, box] : cases) {
        Canvas canvas({40, 40});
        draw(canvas);
        EXPECT_EQ(Painted(canvas), box);
    }
}

TEST(Canvas, AFigureDrawnTwiceInAnXorModeIsGone) {
    for (const MixMode mix : {MixMode::NotXor, MixMode::Xor}) {
        for (const int width : {1, 2, 5}) {
            Canvas canvas({60, 60}, 0x336699);
            const QImage before = canvas.Image().copy();
            canvas.mix = mix;
            canvas.pen = {colours::kRed, width};
            const auto draw = [&] {
                canvas.Polyline(std::array{QPoint(5, 5), QPoint(50, 30), QPoint(5, 40)});
                canvas.Circle({30, 30}, 20);
            };
            draw();
            // Without this check a mode that paints nothing would pass.
            EXPECT_NE(canvas.Image(), before);
            draw();
            EXPECT_EQ(canvas.Image(), before);
        }
    }
}

}  // namespace zarvo
