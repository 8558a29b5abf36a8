#include "chartmaker/shipped/shipped.h"

#include <gmock/gmock.h>

#include <QFile>
#include <QPolygonF>
#include <set>

#include "chartmaker/shipped/draughtsman.h"
#include "engine/catalogue/catalogue.h"
#include "platform/core/canvas.h"
#include "symbols/fonts/chart_fonts.h"
#include "tests/support/engine.h"
#include "tests/support/support.h"

namespace zarvo::chartmaker {
namespace {

constexpr LonLat kStart{-1.156598, 50.747811};
constexpr Colour kLand = 0xFECC5E;

bool Inside(const Rings& rings, LonLat at) {
    bool inside = false;
    for (const Path& ring : rings) {
        QPolygonF polygon;
        for (const LonLat& point : ring) polygon << QPointF(point.lon, point.lat);
        inside ^= polygon.containsPoint({at.lon, at.lat}, Qt::OddEvenFill);
    }
    return inside;
}

// One test, since making the chart takes seconds.
TEST(DemoChart, IsCompleteAgreesWithItselfAndAlwaysHasTheSameBytes) {
    const Chart chart = MakeShippedChart(test::Shipped(SOURCES).toStdString(), "solent");
    std::set<int> layers;
    Rings land;
    std::vector<const Feature*> bands, soundings, services, dangers;
    for (const Feature& feature : chart.features) {
        layers.insert(feature.layer.code);
        if (feature.objects[0].classCode == cls::DEPARE) bands.push_back(&feature);
        if (feature.depth) soundings.push_back(&feature);
        if (feature.objects[0].classCode == cls::LNDARE && feature.zoom.min == 0)
            land.insert(land.end(), feature.paths.begin(), feature.paths.end());
        if (feature.layer.code == layer::Services) services.push_back(&feature);
        if (catalogue::IsDangerLayer(feature.layer.code)) dangers.push_back(&feature);
    }
    EXPECT_THAT(layers,
                testing::IsSupersetOf({14,  16,  22,  25,  28,  32,  37,  38,  61,  62,  64,  82,  84,  88,  92, 96,
                                       101, 109, 118, 121, 124, 132, 140, 149, 152, 158, 166, 170, 172, 176, 184}));

    ASSERT_GT(soundings.size(), 10'000u);
    for (std::size_t i = 0; i < soundings.size(); i += soundings.size() / 150) {
        const double depth = *soundings[i]->depth;
        const auto band = std::ranges::find_if(bands, [depth](const Feature* f) {
            return depth < std::get<double>(f->objects[0].attributes.at("DRVAL2"));
        });
        EXPECT_TRUE(Inside((*band)->paths, soundings[i]->paths[0][0])) << depth;
    }

    const auto lastZoom = [](const Feature* feature) { return feature->zoom.max; };
    const int lastSounding = std::ranges::max(soundings, {}, lastZoom)->zoom.max;
    ASSERT_FALSE(dangers.empty());
    for (const Feature* danger : dangers) EXPECT_GE(danger->zoom.max, lastSounding) << danger->paths[0][0].lon;

    ASSERT_FALSE(services.empty());
    for (const Feature* service : services) EXPECT_TRUE(Inside(land, service->paths[0][0])) << service->paths[0][0].lon;

    QFile built(test::Shipped("DataEN/5G166T32.kl2"));
    ASSERT_TRUE(built.open(QIODevice::ReadOnly));
    const Bytes again = EncodeChart(chart);
    EXPECT_TRUE(built.readAll() == QByteArrayView(again.data(), std::ssize(again)));
}

TEST(Draughtsman, RefusesABuoyOnLandAndAFairwayAcrossIt) {
    const Region region{{0, 50}, {0.1, 50.1}};
    const Rings land = Rectangle({{0.04, 50}, {0.06, 50.1}});
    const Seabed seabed(region, land, {{"seabed", {"0", "20", "500", "50"}}});
    const std::pair<Entry, const char*> cases[] = {
        {{"buoy", {"port"}, {"Stray"}, {{0.05, 50.05}}}, "Stray: it lies on land"},
        {{"buoyed", {"100"}, {"Short cut"}, {{0.02, 50.05}, {0.08, 50.05}}}, "Short cut: it runs aground at 0.0"},
    };
    for (const auto& c : cases) {
        Chart chart("", region);
        Lettering lettering(chart, {0.05, 50.05});
        EXPECT_THAT([&] { Draughtsman(chart, land, seabed, lettering).Draw({c.first}); },
                    testing::ThrowsMessage<ChartError>(testing::HasSubstr(c.second)));
    }
}

/// For a view of 200 by 200 pixels, in which no letters count as land or as ink.
void OpenWithoutTexts(const char* file) {
    klSetViewSize(200, 200);
    ASSERT_EQ(klOpenChart(qPrintable(test::Shipped(file)), nullptr, 0), KL_OK);
    klSetOverZoom(1);
    klSetCellBoundaries(0);
    for (const int texts : {int{layer::Texts}, layer::Landmarks + 1}) klSetLayer(texts, 0);
}

/// The share of land in the nine by nine pixels at a position.
double LandAt(LonLat at, double range) {
    Canvas canvas(QSize(200, 200));
    double shown = 0;
    EXPECT_EQ(klCentreAtRange(at.lon, at.lat, range), KL_OK);
    EXPECT_EQ(klDrawView(&canvas), KL_OK);
    klGetRange(&shown);
    EXPECT_NEAR(shown / range, 1, 0.05);
    int land = 0;
    for (int i = 0; i < 81; ++i) land += canvas.Pixel({96 + i % 9, 96 + i / 9}) == kLand;
    return land / 81.0;
}

TEST(ShippedCharts, ShowLandAndSeaInTheirPlacesAtEveryRange) {
    const struct {
        const char* file;
        LonLat at;
        bool land;
        double from, to;
    } cases[] = {
        {"DataEN/5G166T32.kl2", kStart, false, 1.0 / 32, 8},
        {"DataEN/5G166T32.kl2", {-1.6, 51.05}, true, 1.0 / 32, 256},
        {"DataEN/5G166T32.kl2", {-0.9, 50.33}, false, 1.0 / 32, 256},
        {"SampleCard/Pelagrim/Charts/bergen.kl2", {5.48, 60.33}, true, 0.25, 8},
        {"SampleCard/Pelagrim/Charts/bergen.kl2", {4.65, 60.2}, false, 0.25, 64},
        {"SampleCard/Pelagrim/Charts/goteborg.kl2", {12.2, 57.6}, true, 0.25, 64},
        {"DataEN/plani.kl2", {179.99, 67}, true, 128, 1024},  // Across the date line.
        {"DataEN/plani.kl2", {-179.99, 40}, false, 128, 2048},
        {"DataEN/plani.kl2", {100, 70}, true, 128, 1024},
        {"DataEN/plani.kl2", {-10, 68}, false, 128, 1024},
        {"DataEN/plani.kl2", {80, -74}, true, 128, 1024},
        {"DataEN/plani.kl2", {-58, -15}, true, 128, 2048},
    };
    for (const auto& c : cases) {
        const test::FreshEngine fresh;
        ASSERT_NO_FATAL_FAILURE(OpenWithoutTexts(c.file));
        for (double range = c.from; range <= c.to; range *= 2) {
            EXPECT_EQ(LandAt(c.at, range), c.land ? 1 : 0) << c.file << ' ' << c.at.lon << " at range " << range;
        }
    }
}

TEST(ShippedCharts, LeaveNoWaterThatLooksSurveyedOutsideTheirRegions) {
    const struct {
        const char* file;
        LonLat outside, inside, ashore;
    } cases[] = {{"SampleCard/Pelagrim/Charts/bergen.kl2", {4.2, 60.95}, {4.7, 60.2}, {7.5, 60.95}},
                 {"DataEN/5G166T32.kl2", {-1.2, 50.1}, {-0.9, 50.33}, {-1.2, 51.3}}};
    Canvas canvas(QSize(200, 200));
    for (const auto& c : cases) {
        const test::FreshEngine fresh;
        ASSERT_NO_FATAL_FAILURE(OpenWithoutTexts(c.file));
        const auto hatched = [&](LonLat at, double range) {
            EXPECT_EQ(klCentreAtRange(at.lon, at.lat, range), KL_OK);
            EXPECT_EQ(klDrawView(&canvas), KL_OK);
            int ink = 0;
            for (int x = 50; x < 150; ++x) ink += canvas.Pixel({x, 100}) != canvas.Pixel({x, 101});
            return ink > 5;
        };
        for (const double range : {0.25, 1.0, 2.0, 8.0}) {
            EXPECT_TRUE(hatched(c.outside, range)) << c.file << " at range " << range;
        }
        EXPECT_FALSE(hatched(c.outside, 16)) << c.file;
        EXPECT_FALSE(hatched(c.inside, 0.25) || hatched(c.ashore, 2)) << c.file;
    }
}

/// How often the words stand in the picture, in one ink of which less than that part is also between their strokes.
int CountOf(const QImage& picture, const std::string& words, const BitmapFont& font, double between = 0.25) {
    Canvas sample(QSize(static_cast<int>(words.size()) * font.width, font.height), colours::kWhite);
    sample.DrawText({}, words, font);
    const QSize size = sample.Image().size();
    std::vector<QPoint> strokes, gaps;
    for (int x = 0; x < size.width(); ++x) {
        for (int y = 0; y < size.height(); ++y)
            (sample.Pixel({x, y}) == colours::kWhite ? gaps : strokes).emplace_back(x, y);
    }
    int count = 0;
    for (int y = 0; y + size.height() <= picture.height(); ++y) {
        for (int x = 1; x + size.width() <= picture.width(); ++x) {
            const QRgb ink = picture.pixel(QPoint(x, y) + strokes[0]);
            const auto inked = [&](QPoint offset) { return picture.pixel(QPoint(x, y) + offset) == ink; };
            if (!inked(strokes[0] - QPoint(1, 0)) && std::ranges::all_of(strokes, inked) &&
                std::ranges::count_if(gaps, inked) < between * std::ssize(gaps))
                ++count;
        }
    }
    return count;
}

TEST(ShippedCharts, SayThatTheyAreNotForNavigationInEveryViewBelowRange128ButNotAllOverIt) {
    const std::pair<const char*, LonLat> cases[] = {
        {"DataEN/5G166T32.kl2", kStart},
        {"DataEN/5G166T32.kl2", {-2.11, 50.36}},
        {"DataEN/5G166T32.kl2", {0.23, 50.71}},
        {"SampleCard/Pelagrim/Charts/bergen.kl2", {5.02, 60.12}},
        {"SampleCard/Pelagrim/Charts/goteborg.kl2", {11.41, 58.25}},
    };
    Canvas canvas(QSize(1366, 768));
    for (const auto& [file, at] : cases) {
        const test::FreshEngine fresh;
        klSetViewSize(1366, 768);
        ASSERT_EQ(klOpenChart(qPrintable(test::Shipped(file)), nullptr, 0), KL_OK);
        klSetOverZoom(1);
        klSetCellBoundaries(0);
        for (double range = 1.0 / 32; range < 128; range *= 2) {
            ASSERT_EQ(klCentreAtRange(at.lon, at.lat, range), KL_OK);
            ASSERT_EQ(klDrawView(&canvas), KL_OK);
            EXPECT_EQ(klIsDrawIncomplete(), 0);
            const auto count = [&](const char* words, int font) {
                return CountOf(canvas.Image(), words, symbols::ChartFont(font));
            };
            EXPECT_THAT(count("Demonstration chart - not for navigation", symbols::kSmallFont) +
                            (klIsOverZoomed() ? count("chart - not for", symbols::kNormalFont) : 0),
                        testing::AllOf(testing::Ge(1), testing::Le(4)))
                << file << ' ' << at.lon << " at range " << range;
        }
    }
}

TEST(ShippedCharts, PrintTheNoticeOverNoName) {
    const test::FreshEngine fresh;
    Canvas canvas(QSize(1366, 768));
    klSetViewSize(1366, 768);
    ASSERT_EQ(klOpenChart(qPrintable(test::Shipped("DataEN/5G166T32.kl2")), nullptr, 0), KL_OK);
    klSetOverZoom(1);
    klSetCellBoundaries(0);
    ASSERT_EQ(klCentreAtRange(kStart.lon, kStart.lat, 2), KL_OK);
    ASSERT_EQ(klDrawView(&canvas), KL_OK);
    EXPECT_EQ(CountOf(canvas.Image(), "Spit Sand", symbols::ChartFont(symbols::kNormalFont), 0.05), 1);
}

}  // namespace
}  // namespace zarvo::chartmaker
