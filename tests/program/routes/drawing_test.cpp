#include "program/chart/chart.h"
#include "program/model/common/arithmetic.h"
#include "tests/program/routes/aboard.h"

namespace zarvo::routes {
namespace {

using LongLeg = Aboard;

TEST_F(LongLeg, IsDrawnAndFoundWhereItIsSailed) {
    Program& p = d.P();
    p.displayTimer.SetGate(false);
    const Position middle = common::DestinationPoint(chart::kDemoPosition, 45, 0.5);
    const auto shows = [&](Colour colour, QPoint at) {
        for (int down = -2; down <= 2; ++down) {
            if (d.Pixel(d.On(ctl::ChartPicture, at + QPoint(0, down))) == colour) return true;
        }
        return false;
    };
    Route().showXteCorridor = Route().routeMode = true;
    // The miles from the middle of the view to the leg's western and eastern end.
    for (const auto& [range, west, east] :
         {std::tuple(1.0, 30, 30), {0.25, 7, 53}, {0.0625, 45, 15}, {0.0625, 900, 700}}) {
        SCOPED_TRACE(testing::Message() << range << " " << west);
        Activate("Long",
                 PointsAt({common::DestinationPoint(middle, 270, west), common::DestinationPoint(middle, 90, east)}),
                 2);
        d.Do([&, range = range] {
            p.chart.chartRange = range;
            chart::CentreChart(p, middle);
        });
        const QPoint at = chart::PositionToPixel(p, middle);
        const int margin = qRound(Route().xteMargin * p.chart.pixelsPerMile);
        EXPECT_TRUE(shows(p.shell.lineStyles[shell::kRouteLine].colour, at));
        EXPECT_TRUE(shows(colours::kRed, at + QPoint(0, margin)) && shows(colours::kRed, at - QPoint(0, margin)));
        EXPECT_EQ(FindRouteLegAt(p, at.x(), at.y() + 3), 1);
        EXPECT_EQ(FindRouteLegAt(p, at.x(), at.y() + 50), 0);
    }
}

}  // namespace
}  // namespace zarvo::routes
