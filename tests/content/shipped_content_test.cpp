#include <QFile>

#include "tests/content/fake_window.h"
#include "tests/content/fixture.h"

namespace zarvo::test {
namespace {

class ShippedContent : public ContentTest {
protected:
    static void ExpectWholePorts(const QString& folder, int labels) {
        const Names ports = PortNames();
        EXPECT_EQ(ports.size(), 10u);
        for (const std::string& port : ports) {
            SCOPED_TRACE(port);
            const int code = PortCode(port);
            Text name, value, town;
            ASSERT_EQ(klListPortServices(code), 3);
            ASSERT_EQ(klNextPortProvider(1, "Diesel", name, nullptr, nullptr, town, nullptr, nullptr), KL_OK);
            EXPECT_EQ(*town, port);

            Canvas photo({64, 64});
            ASSERT_GT(klListPortPhotos(code), 0);
            klGetPortPhotoName(0, name);
            EXPECT_EQ(klDrawPhoto(&photo, (*name).c_str(), 0, 0, 64, 64), KL_OK);

            ASSERT_EQ(klListPortPilotPages(code), labels);
            klGetPortPilotPageName(0, name);
            QFile page(folder + "/PB" + QString::fromStdString(*name).replace('\\', '/'));
            ASSERT_TRUE(page.open(QFile::ReadOnly));
            ASSERT_EQ(klGetPortDetail(code, 0, name, value), KL_OK);
            EXPECT_THAT(page.readAll().toStdString(),
                        testing::AllOf(testing::HasSubstr(port), testing::HasSubstr(*value)));
            FakeHost host;
            EXPECT_EQ(klOpenPilotBook(static_cast<WindowHost*>(&host), port.c_str(), 0, 0, 500, 400), KL_OK);
        }
    }
};

TEST_F(ShippedContent, HasPortsWhoseServicesDetailsPhotosAndPagesAgree) {
    klSetBaseChart(Shipped("DataEN/plani.kl2").toUtf8());
    ASSERT_EQ(qsiLoadCartridge(Shipped("SampleCard/Pelagrim/Charts").toUtf8() + '/'), KL_OK);
    ExpectWholePorts(Shipped("SampleCard/Pelagrim/Charts"), 2001);
    ASSERT_EQ(qsiLoadChart(Shipped("DataEN/5G166T32.kl2").toUtf8()), KL_OK);
    ExpectWholePorts(Shipped("DataEN"), 1);
}

TEST_F(ShippedContent, HasStationsOfEveryKindWithPlausibleSmoothCurves) {
    ASSERT_EQ(qsiLoadChart(Shipped("DataEN/5G166T32.kl2").toUtf8()), KL_OK);
    for (const int kind : {KL_SITE_TIDE_STATION, KL_SITE_CURRENT_STATION}) {
        const bool tide = kind == KL_SITE_TIDE_STATION;
        const std::map<std::string, int> stations = StationCodes(kind);
        EXPECT_EQ(stations.size(), 7u);
        for (const auto& [name, code] : stations) {
            for (int day = 1; day <= 29; day += 2) {
                SCOPED_TRACE(name + " on day " + std::to_string(day));
                ASSERT_EQ((tide ? PredictTide : PredictCurrent)(code, std::to_string(day) + " 03 27", "093000", 24, 2),
                          KL_OK);
                const std::vector<Sample> series = tide ? TideSeries() : CurrentSeries();
                ASSERT_NEAR(static_cast<double>(series.size()), 240, 1);
                double highest = 0;
                for (std::size_t i = 1; i < series.size(); ++i) {
                    ASSERT_NEAR(series[i].value, series[i - 1].value, tide ? 0.25 : 0.7) << series[i].minute;
                    if (name.find("current F") != std::string::npos) {
                        ASSERT_LT(std::abs(std::remainder(series[i].direction - series[i - 1].direction, 360)), 30)
                            << series[i].minute;
                    }
                    highest = std::max(highest, series[i].value);
                }
                EXPECT_THAT(highest, testing::AllOf(testing::Gt(0.5), testing::Lt(5.5)));
            }
        }
    }
}

TEST_F(ShippedContent, HasTideCurvesThatPassWithoutAJumpThroughTheirHighAndLowWaters) {
    const auto expectWholeCurves = [](std::size_t count) {
        const std::map<std::string, int> stations = StationCodes(KL_SITE_TIDE_STATION);
        EXPECT_EQ(stations.size(), count);
        for (const auto& [name, code] : stations) {
            SCOPED_TRACE(name);
            for (QDate day(2027, 3, 1); day.day() <= 15; day = day.addDays(1)) ExpectWholeCurve(code, day, 0.09);
        }
    };
    klSetBaseChart(Shipped("DataEN/plani.kl2").toUtf8());
    ASSERT_EQ(qsiLoadCartridge(Shipped("SampleCard/Pelagrim/Charts").toUtf8() + '/'), KL_OK);
    expectWholeCurves(2);
    ASSERT_EQ(qsiLoadChart(Shipped("DataEN/5G166T32.kl2").toUtf8()), KL_OK);
    expectWholeCurves(7);
}

}  // namespace
}  // namespace zarvo::test
