// A freshly loaded engine, charts made for the case at hand, and the picture of its view.
#pragma once

#include "tests/support/chart_test.h"

namespace zarvo::test {

using chartmaker::Chart;
using chartmaker::List;
using chartmaker::LonLat;

inline constexpr Colour kLand = Rgb(254, 204, 94), kShallow = Rgb(150, 231, 238), kMiddling = Rgb(222, 247, 252),
                        kDeep = colours::kWhite;

class EngineTest : public ChartTest {
protected:
    /// The middle of `Harbour`, whose pixels are 10 Mercator metres at `kHarbourRange`.
    static constexpr chartmaker::XY kMiddle{1'120'480, 8'320'480};
    static constexpr double kHarbourRange = 0.695;

    static Chart OneCell(chartmaker::Cell cell, const std::string& name = "Test") {
        Chart chart(name);
        chart.header.name1 = name;
        chart.cells = {cell};
        return chart;
    }
    static Chart Harbour() { return OneCell({{1'100'000, 8'300'000, 1'140'960, 8'340'960}, 4096}); }
    /// The position that `Show` puts so many pixels right of and above the pixel (400, 299).
    static LonLat At(double right, double up) {
        return chartmaker::Unproject({kMiddle.x + 10 * right + 0.5, kMiddle.y + 10 * up + 0.5});
    }
    static chartmaker::Rings Square(double left, double bottom, double right, double top) {
        return chartmaker::Rectangle({At(left, bottom), At(right, top)});
    }

    static QByteArray BytesOf(const Chart& chart) { return ToByteArray(chartmaker::EncodeChart(chart)); }
    int Open(const Chart& chart) const { return klOpenChart(Write(chart).c_str(), nullptr, 0); }
    int Open(const QByteArray& bytes) const {
        base.Write("bytes.kl2", bytes);
        return klOpenChart("C:\\BYTES.KL2", nullptr, 0);
    }
    /// Opens a `Harbour` in a view of 800 x 600 round its middle, without cell boundaries.
    template <class Source>
    void Show(const Source& chart) const {
        klSetViewSize(800, 600);
        ASSERT_EQ(Open(chart), 1);
        klSetCellBoundaries(0);
        ASSERT_EQ(klCentreAtRange(At(0, 0).lon, At(0, 0).lat, kHarbourRange), 1);
    }

    static Canvas Draw() {
        int width = 0, height = 0;
        klGetViewSize(&width, &height);
        Canvas canvas({width, height}, colours::kGrey);
        EXPECT_EQ(klDrawView(&canvas), 1);
        return canvas;
    }
    /// The smallest rectangle round the pixels of a part that are not white.
    static QRect Ink(const Canvas& canvas, QRect part) {
        QRect ink;
        for (int y = part.top(); y <= part.bottom(); ++y)
            for (int x = part.left(); x <= part.right(); ++x)
                if (canvas.Pixel({x, y}) != colours::kWhite) ink |= QRect(x, y, 1, 1);
        return ink;
    }
    static QRect Around(QPoint centre, int reach) { return QRect(centre, QSize(1, 1)) + (QMargins() + reach); }

    static double Range() {
        double range = 0;
        klGetRange(&range);
        return range;
    }
    static LonLat PositionOf(QPoint pixel) {
        LonLat at;
        EXPECT_EQ(klPixelToPosition(pixel.x(), pixel.y(), &at.lon, &at.lat), 1);
        return at;
    }
    template <class T>
    static T Ask(int (*getter)(T*)) {
        T value{};
        EXPECT_EQ(getter(&value), 1);
        return value;
    }
};

MATCHER_P3(IsNear, x, y, reach, "") { return std::abs(arg.x() - x) <= reach && std::abs(arg.y() - y) <= reach; }

}  // namespace zarvo::test
