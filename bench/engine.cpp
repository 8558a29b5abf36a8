// The chart engine at 1920 x 1080 on the Bergen chart. The yardstick is QPainter, without antialiasing, filling and
// outlining the same land and coastline, already projected and in memory.
#include <benchmark/benchmark.h>

#include <QPainter>
#include <QPainterPath>
#include <QTemporaryDir>
#include <cstdio>
#include <map>

#include "chartmaker/chart.h"
#include "engine/core/chart/chart_map.h"
#include "engine/core/chart_engine.h"
#include "engine/core/view/chart_view.h"
#include "engine/drawing/features/feature_reader.h"
#include "platform/core/canvas.h"
#include "platform/core/library.h"

namespace {

using namespace zarvo;
using namespace zarvo::engine;

constexpr QSize kScreen(1920, 1080);
constexpr chartmaker::LonLat kBergen{5.2, 60.4};
constexpr double kRange = 4;
constexpr int kCoastline = layer::Land + 1;

void Show(const QString& chart, double range = kRange) {
    DestroyRoot();
    kl2300(kScreen.width(), kScreen.height());
    kl2110(qPrintable(chart), nullptr, 0);
    kl2321(0);
    kl2314(1);
    kl2343(kBergen.lon, kBergen.lat, range);
}

void ShowBergen(double range = kRange) { Show(Library::Folder() + "/SampleCard/Pelagrim/Charts/bergen.kl2", range); }

void DrawRepeatedly(benchmark::State& state) {
    Canvas canvas(kScreen);
    for ([[maybe_unused]] auto each : state) kl2303(&canvas);
}

/// The rings or pieces of each feature of a layer in view, in screen pixels.
std::vector<QList<QPolygon>> Outlines(int layerCode) {
    const CChartView& view = *Root().FirstMap()->FirstView();
    const MapRecord record = view.AlignRange();
    std::vector<QList<QPolygon>> features;
    LayerWalk walk(record);
    for (LayerRecord layer; walk.NextLayerRecord(layer);) {
        FeatureReader reader(record, layer, ViewReadMode(record));
        while (const FeatureRecord* feature = layer.code == layerCode ? reader.NextLayerFeature() : nullptr) {
            QList<QPolygon>& pieces = features.emplace_back();
            ShapeReader shape(record, *feature);
            for (auto run = shape.NextShapePoint(); !run.empty(); run = shape.NextShapePoint()) {
                const auto onScreen = [](Pixel point) { return QPoint(point.x, kScreen.height() - 1 - point.y); };
                if (pieces.isEmpty() || pieces.back().back() != onScreen(run.front())) pieces.emplaceBack();
                for (const Pixel point : run) pieces.back() << onScreen(point);
            }
        }
    }
    return features;
}

void Yardstick(benchmark::State& state) {
    ShowBergen();
    std::vector<QPainterPath> land;
    for (const QList<QPolygon>& rings : Outlines(layercode::kLand)) {
        land.emplace_back();
        for (const QPolygon& ring : rings) land.back().addPolygon(ring);
    }
    const std::vector<QList<QPolygon>> coast = Outlines(kCoastline);
    QImage picture(kScreen, QImage::Format_RGB32);
    for ([[maybe_unused]] auto each : state) {
        picture.fill(Qt::white);
        QPainter painter(&picture);
        for (const QPainterPath& area : land) painter.fillPath(area, QColor(254, 204, 94));
        for (const QList<QPolygon>& pieces : coast)
            for (const QPolygon& piece : pieces) painter.drawPolyline(piece);
    }
}

void LandAndCoast(benchmark::State& state) {
    ShowBergen();
    kl2370(0);
    kl2315(kCoastline, 1);
    DrawRepeatedly(state);
}

void AllLayers(benchmark::State& state) {
    ShowBergen();
    DrawRepeatedly(state);
}

void OverZoomed(benchmark::State& state) {
    ShowBergen(kSmallestScale);
    DrawRepeatedly(state);
}

void Turned(benchmark::State& state) {
    ShowBergen();
    kl2313(37);
    DrawRepeatedly(state);
}

void Pick(benchmark::State& state) {
    ShowBergen();
    for ([[maybe_unused]] auto each : state) kl2377(kScreen.width() / 2, kScreen.height() / 2, nullptr);
}

/// Islands, rocks and soundings on a grid that fills the view at range 1/4, and reaches `screens` times as far.
void DrawIslands(benchmark::State& state, double screens) {
    constexpr double kMetresPerPixel = 3.66, kSpacing = 45;
    chartmaker::Chart chart("Islands");
    chart.cells = {chartmaker::CellAround(kBergen, chartmaker::kHarbourStep)};
    const chartmaker::XY middle = chartmaker::Project(kBergen);
    const auto at = [&](double x, double y) {
        return chartmaker::Unproject({middle.x + x * kMetresPerPixel, middle.y + y * kMetresPerPixel});
    };
    const int columns = int(screens * kScreen.width() / 2 / kSpacing),
              rows = int(screens * kScreen.height() / 2 / kSpacing);
    for (int row = -rows; row <= rows; ++row) {
        for (int column = -columns; column <= columns; ++column) {
            const double x = column * kSpacing, y = row * kSpacing;
            chart.AddLand({{at(x, y), at(x + 20, y + 3), at(x + 25, y + 20), at(x + 4, y + 17)}});
            chart.AddPoint(layer::Rocks, cls::UWTROC, at(x - 8, y - 8));
            chart.AddSounding(at(x + 10, y - 10), 12.3);
        }
    }
    const QTemporaryDir folder;
    chartmaker::WriteChart(chart, folder.filePath("islands.kl2").toStdString());
    Show(folder.filePath("islands.kl2"), 0.25);
    DrawRepeatedly(state);
}

void Islands(benchmark::State& state) { DrawIslands(state, 1); }
void IslandsWithSixteenTimesAsManyOutside(benchmark::State& state) { DrawIslands(state, std::sqrt(17)); }

BENCHMARK(Yardstick);
BENCHMARK(LandAndCoast);
BENCHMARK(AllLayers);
BENCHMARK(OverZoomed);
BENCHMARK(Turned);
BENCHMARK(Pick);
BENCHMARK(Islands)->Iterations(200);
BENCHMARK(IslandsWithSixteenTimesAsManyOutside)->Iterations(200);

/// Of repeated runs (--benchmark_repetitions) the quickest counts.
class RatioReporter : public benchmark::ConsoleReporter {
public:
    void ReportRuns(const std::vector<Run>& runs) override {
        for (const Run& run : runs) {
            if (run.run_type != Run::RT_Iteration) continue;
            double& least = times_.try_emplace(run.run_name.function_name, run.GetAdjustedCPUTime()).first->second;
            least = std::min(least, run.GetAdjustedCPUTime());
        }
        ConsoleReporter::ReportRuns(runs);
    }
    void Ratio(const char* work, const char* measure, double goal) {
        std::printf("%-40s %5.2f x %-10s (goal: at most %.1f)\n", work, times_[work] / times_[measure], measure, goal);
    }

private:
    std::map<std::string, double> times_;
};

}  // namespace

int main(int count, char** arguments) {
    benchmark::Initialize(&count, arguments);
    RatioReporter reporter;
    benchmark::RunSpecifiedBenchmarks(&reporter);
    reporter.Ratio("LandAndCoast", "Yardstick", 1.0);
    reporter.Ratio("AllLayers", "Yardstick", 2.0);
    reporter.Ratio("OverZoomed", "AllLayers", 2.0);
    reporter.Ratio("Turned", "AllLayers", 2.0);
    reporter.Ratio("IslandsWithSixteenTimesAsManyOutside", "Islands", 1.2);
    reporter.Ratio("Pick", "AllLayers", 1.0);
}
