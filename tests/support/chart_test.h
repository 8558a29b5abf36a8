// The base of fixtures that write charts into a temporary base folder and open them in a fresh engine.
#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "chartmaker/chart.h"
#include "platform/core/canvas.h"
#include "tests/support/engine.h"
#include "tests/support/support.h"

namespace zarvo::test {

class ChartTest : public testing::Test, protected FreshEngine {
protected:
    std::string Write(const chartmaker::Chart& chart, const QString& name = "chart.kl2") const {
        chartmaker::WriteChart(chart, base.Path(name).toStdString());
        return base.Path(name).toStdString();
    }

    static QPoint PixelOf(chartmaker::LonLat at) {
        QPoint pixel;
        EXPECT_EQ(klPositionToPixel(at.lon, at.lat, &pixel.rx(), &pixel.ry()), KL_OK);
        return pixel;
    }

    TemporaryBase base;
};

}  // namespace zarvo::test
