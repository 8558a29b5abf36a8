// The chart engine at 1920 x 1080 on the Bergen chart. The yardstick is QPainter, without antialiasing, filling and
// outlining the same land and coastline, already projected and in memory.
#include <QPainter>
#include <QPainterPath>
#include <QTemporaryDir>

#include "bench/goals/goals.h"
#include "chartmaker/chart.h"
#include "chartmaker/directory/directory.h"
#include "engine/core/chart/chart_map.h"
#include "engine/core/chart_engine.h"
#include "engine/core/view/chart_view.h"
#include "engine/drawing/features/feature_reader.h"
#include "platform/core/canvas.h"
#include "platform/core/library.h"

namespace {

using namespace zarvo;
using namespace zarvo::engine;

using bench::kScreen;

constexpr int kDraws = 5;
constexpr chartmaker::LonLat kBergen{5.2, 60.4};
constexpr double kRange = 4;
constexpr int kCoastline = layer::Land + 1;

void Show(const QString& chart, double range = kRange) {
    DestroyRoot();
    klSetViewSize(kScreen.width(), kScreen.height());
    klOpenChart(qPrintable(chart), nullptr, 0);
    klSetCellBoundaries(0);
    klSetOverZoom(1);
    klCentreAtRange(kBergen.lon, kBergen.lat, range);
}

void ShowBergen(double range = kRange) { Show(Library::Folder() + "/SampleCard/Pelagrim/Charts/bergen.kl2", range); }

double DrawSeconds() {
    Canvas canvas(kScreen);
    return bench::SecondsOf([&canvas] { klDrawView(&canvas); }, kDraws);
}

/// The rings or pieces of each feature of a layer in view, in screen pixels.
std::vector<QList<QPolygon>> Outlines(int layerCode) {
    const ChartView& view = *Root().FirstMap()->FirstView();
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

double Yardstick() {
    ShowBergen();
    std::vector<QPainterPath> land;
    for (const QList<QPolygon>& rings : Outlines(layercode::kLand)) {
        land.emplace_back();
        for (const QPolygon& ring : rings) land.back().addPolygon(ring);
    }
    const std::vector<QList<QPolygon>> coast = Outlines(kCoastline);
    QImage picture(kScreen, QImage::Format_RGB32);
    const auto paint = [&] {
        picture.fill(Qt::white);
        QPainter painter(&picture);
        for (const QPainterPath& area : land) painter.fillPath(area, QColor(254, 204, 94));
        for (const QList<QPolygon>& pieces : coast)
            for (const QPolygon& piece : pieces) painter.drawPolyline(piece);
    };
    return bench::SecondsOf(paint, kDraws);
}

double LandAndCoast() {
    ShowBergen();
    klSetAllLayers(0);
    klSetLayer(kCoastline, 1);
    return DrawSeconds();
}

double AllLayers() {
    ShowBergen();
    return DrawSeconds();
}

double OverZoomed() {
    ShowBergen(kSmallestScale);
    return DrawSeconds();
}

double Turned() {
    ShowBergen();
    klSetRotation(37);
    return DrawSeconds();
}

double Pick() {
    ShowBergen();
    return bench::SecondsOf([] { klPickObjectsAt(kScreen.width() / 2, kScreen.height() / 2, nullptr); }, kDraws);
}

/// Islands, rocks and soundings on a grid that fills the view at range 1/4, and reaches `screens` times as far.
bench::Measure Islands(const QString& file, double screens) {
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
    chartmaker::WriteChart(chart, file.toStdString());
    return [file] {
        Show(file, 0.25);
        return DrawSeconds();
    };
}

void SixteenTimesAsManyOutside(benchmark::State& rounds) {
    const QTemporaryDir folder;
    bench::Compare(rounds, Islands(folder.filePath("many.kl2"), std::sqrt(17)), Islands(folder.filePath("few.kl2"), 1));
}

/// A long pan along a coast of 60 charts, all in reach of each other, which closes the open ones and opens others.
bench::Measure LongPan(const QString& card, int portsOfAChart) {
    constexpr int kCharts = 60;
    const auto placeOf = [](int chart) { return chartmaker::LonLat{-10 + 0.5 * chart, 50}; };
    for (int i = 0; i < kCharts; ++i) {
        chartmaker::Chart chart("Coast");
        chart.cells = {chartmaker::CellAround(placeOf(i), chartmaker::kHarbourStep),
                       chartmaker::CellAround(placeOf(i), chartmaker::kSeaStep)};
        chartmaker::Directory directory;
        for (int port = 0; port < portsOfAChart; ++port)
            directory.Add("Port " + std::to_string(port) + " of " + std::to_string(i), chartmaker::PlaceKind::Port,
                          placeOf(i));
        chart.directory = EncodeDirectory(directory);
        chartmaker::WriteChart(chart, QString("%1/%2.kl2").arg(card).arg(100 + i).toStdString());
    }
    return [=] {
        DestroyRoot();
        klSetBaseChart(qPrintable(Library::Folder() + "/DataEN/plani.kl2"));
        qsiLoadCartridge(qPrintable(card + '/'));
        int pans = 0;
        const auto pan = [&] {
            const chartmaker::LonLat there = placeOf(++pans % 2 == 0 ? 0 : kCharts - 1);
            klCentreAtRange(there.lon, there.lat, 0.5);
        };
        return bench::SecondsOf(pan, 2);
    };
}

void PanOnALargeCard(benchmark::State& rounds) {
    constexpr int kPorts = 1000, kTimes = 10;
    const QTemporaryDir folder;
    const bench::Measure small = LongPan(folder.filePath("small"), kPorts / kTimes);
    bench::Compare(rounds, LongPan(folder.filePath("large"), kPorts), [small] { return kTimes * small(); });
}

auto Against(double (*work)(), double (*yardstick)()) {
    return [=](benchmark::State& rounds) { bench::Compare(rounds, work, yardstick); };
}

}  // namespace

int main(int argc, char** argv) {
    using bench::AtMost;
    const std::vector<bench::Case> cases{
        {"Engine: land and coast", AtMost(1, "x QPainter"), Against(LandAndCoast, Yardstick)},
        {"Engine: all layers", AtMost(2, "x QPainter"), Against(AllLayers, Yardstick)},
        {"Engine: over-zoomed", AtMost(2, "x the plain view"), Against(OverZoomed, AllLayers)},
        {"Engine: turned", AtMost(2, "x the plain view"), Against(Turned, AllLayers)},
        {"Engine: 16 times the features outside the view", AtMost(1.2, "x without them"), SixteenTimesAsManyOutside},
        {"A pick", AtMost(1, "x a draw"), Against(Pick, AllLayers)},
        {"A long pan on a card of 60,000 ports", bench::NoGrowth("x ten times 6,000"), PanOnALargeCard, 5}};
    return bench::Run(argc, argv, cases);
}
