// The pixel routines.
#include "engine/drawing/raster/polygon_mask.h"
#include "tests/engine/engine_fixture.h"

namespace zarvo::engine {
namespace {

std::string RowOf(DrawSurface& surface, int y) {
    std::string row;
    for (int x = 0; x < surface.Width(); ++x) row += surface.Row(y)[x] == 0xFFFFFFFF ? '.' : '#';
    return row;
}

TEST(Surface, DrawsEachPen) {
    const std::tuple<PenKind, int, std::string, std::string> cases[] = {
        {PenKind::Solid, 1, ".####################...", "........................"},
        {PenKind::Solid, 3, "######################..", "######################.."},
        {PenKind::Dotted, 1, ".#.#.#.#.#.#.#.#.#.#....", "........................"},
        {PenKind::ShortDashes, 1, ".####....####....####...", "........................"},
        {PenKind::Invisible, 1, "........................", "........................"},
        {PenKind::Ticked, 1, ".###..#####..#####..##..", ".#......#......#........"},
    };
    for (const auto& [kind, width, row, rowAbove] : cases) {
        DrawSurface surface(24, 8);
        surface.pen = {0xFF000000, kind, width};
        if (kind == PenKind::Ticked)
            surface.DrawPolyline(std::array<Pixel, 2>{{{1, 4}, {21, 4}}});
        else
            surface.DrawPolyline(std::array<Pixel, 3>{{{1, 4}, {11, 4}, {21, 4}}});
        EXPECT_EQ(RowOf(surface, 4), row);
        EXPECT_EQ(RowOf(surface, 5), rowAbove);
    }
}

TEST(Surface, AClippedLineHasThePixelsOfTheWholeOne) {
    const Pixel shift{300, 300};
    for (const PenKind kind : {PenKind::Solid, PenKind::LongDashes, PenKind::Wavy, PenKind::Ticked}) {
        DrawSurface whole(700, 700), part(64, 64);
        whole.pen.kind = part.pen.kind = kind;
        std::array<Pixel, 6> points{{{3, 130}, {690, 511}, {680, 20}, {11, 640}, {250, 690}, {401, 9}}};
        whole.DrawPolyline(points);
        for (Pixel& point : points) point = {point.x - shift.x, point.y - shift.y};
        part.DrawPolyline(points);
        for (int y = 0; y < 64; ++y) ASSERT_EQ(RowOf(part, y), RowOf(whole, y + shift.y).substr(shift.x, 64)) << y;
    }
}

TEST(Surface, ALineOfHalfABillionPixelsKeepsItsCourse) {
    for (const PenKind kind : {PenKind::Solid, PenKind::Wavy, PenKind::Ticked}) {
        DrawSurface surface(64, 64);
        surface.pen.kind = kind;
        surface.DrawPolyline(std::array<Pixel, 2>{{{-200'000'000, -150'000'000}, {200'000'000, 150'000'000}}});
        const auto column = static_cast<double>((RowOf(surface, 30) + RowOf(surface, 31)).find('#') % 64);
        EXPECT_NEAR(column, 40, 6) << static_cast<int>(kind);
    }
}

TEST(Mask, FillsRingsWithTheirRightEdgeAndIsEmptyAfterwards) {
    DrawSurface surface(24, 24);
    PolygonMask mask(24, 24);
    mask.AddPolygon(std::array<Pixel, 5>{{{-9'000'000, 10}, {20, 10}, {20, 20}, {-9'000'000, 20}, {-9'000'000, 10}}});
    mask.AddPolygon(std::array<Pixel, 5>{{{5, 12}, {10, 12}, {10, 14}, {5, 14}, {5, 12}}});
    mask.DrawSolid(surface, 0xFF000000);
    mask.DrawSolid(surface, 0xFFFFFFFF);
    EXPECT_EQ(RowOf(surface, 9) + RowOf(surface, 20), std::string(48, '.'));
    EXPECT_EQ(RowOf(surface, 10), "#####################...");
    EXPECT_EQ(RowOf(surface, 13), "######....###########...");
}

}  // namespace
}  // namespace zarvo::engine
