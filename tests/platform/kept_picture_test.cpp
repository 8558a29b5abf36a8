#include "platform/core/kept_picture.h"

#include <gtest/gtest.h>

#include "platform/core/canvas.h"
#include "tests/driver/doubles.h"

namespace zarvo::test {
namespace {

constexpr QSize kSize(403, 301);

Canvas Chequered() {
    Canvas canvas(kSize);
    for (int y = 0; y < kSize.height(); ++y)
        for (int x = 0; x < kSize.width(); ++x) canvas.SetPixel({x, y}, x << 12 | y);
    canvas.pen = {colours::kRed, 3};
    canvas.brush = SolidBrush(colours::kBlue);
    return canvas;
}

TEST(KeptPicture, OutlastsEveryKindOfChange) {
    NeedApplication();
    const QImage original = Chequered().Image(), patch = Canvas({30, 30}).Image();
    const std::vector<std::function<void(Canvas&)>> changes{
        [](Canvas& c) { c.Line({150, -5}, {-5, 130}); },
        [](Canvas& c) { c.Circle({398, 298}, 20); },
        [](Canvas& c) { c.DrawText({-4, 50}, "Åg\nWW\tj"); },
        [&](Canvas& c) { c.DrawImage({-10, 100}, patch); },
        [&](Canvas& c) { c.DrawKeyed({390, -10}, patch, colours::kRed); },
        [&](Canvas& c) { c.DrawStretched({10, 10, 90, 90}, patch); },
        [](Canvas& c) { c.Rectangle({5, 5, 300, 200}); },
        [](Canvas& c) { c.Clear(colours::kRed); },
        [](Canvas& c) { c.Resize({50, 300}); },
        [](Canvas& c) { c = Canvas(kSize); }};
    for (std::size_t i = 0; i < changes.size(); ++i) {
        SCOPED_TRACE(i);
        KeptPicture kept;
        {
            Canvas canvas = Chequered();
            canvas.KeepIn(kept, kSize);
            canvas.FillRect({20, 0, 5, 120}, colours::kGreen);  // some pieces are set aside already
            changes[i](canvas);
            if (canvas.Restore(kept)) {
                EXPECT_EQ(canvas.Image(), original);
                changes[i](canvas);
            }
        }
        EXPECT_EQ(kept.Image(), original);
    }
}

TEST(KeptPicture, IsRestoredQuicklyOnlyToItsOwnCanvas) {
    KeptPicture kept;
    Canvas canvas = Chequered();
    canvas.KeepIn(kept, kSize);
    Canvas copy = canvas;
    copy.Clear(colours::kRed);
    canvas.Circle({50, 50}, 9);
    EXPECT_FALSE(copy.Restore(kept));
    EXPECT_TRUE(canvas.Restore(kept));
    EXPECT_EQ(canvas.Image(), Chequered().Image());
    kept.Drop();
    EXPECT_FALSE(canvas.Restore(kept));
}

}  // namespace
}  // namespace zarvo::test
