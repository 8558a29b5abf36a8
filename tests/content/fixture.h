// A fresh engine, charts with directories written on the spot, and the exports' walks as plain values.
#pragma once

#include <QDate>

#include "chartmaker/directory/directory.h"
#include "tests/support/chart_test.h"

namespace zarvo::test {

using Names = std::vector<std::string>;

class ContentTest : public ChartTest {
protected:
    static constexpr chartmaker::Region kRegion{{-1.3, 50.7}, {-1.0, 50.9}};

    int Open(const chartmaker::Chart& chart) const { return qsiLoadChart(Write(chart, "test.kl2").c_str()); }
    static chartmaker::Chart ChartWith(const chartmaker::Directory& directory,
                                       const chartmaker::Region& region = kRegion) {
        chartmaker::Chart chart("Test", region);
        chart.directory = EncodeDirectory(directory);
        return chart;
    }

    static Names PortNames() {
        Names names;
        Text name;
        int count = 0;
        klListPorts(&count);
        while (klNextPort(names.empty(), nullptr, name, nullptr, nullptr, nullptr) == KL_OK) names.push_back(*name);
        return names;
    }

    static int PortCode(const std::string& name) {
        int code = 0;
        EXPECT_EQ(klFindPort(name.c_str(), &code, nullptr), KL_OK) << name;
        return code;
    }

    /// "group/service", with a star for one that has providers.
    static Names ServiceRows(decltype(&klNextPortService) walk = klNextPortService) {
        Names rows;
        Text group, name;
        short match = 0;
        while (walk(rows.empty(), group, nullptr, nullptr, name, &match) == KL_OK) {
            rows.push_back(*group + '/' + *name + (match == 2 ? "*" : ""));
        }
        return rows;
    }

    static std::map<std::string, int> StationCodes(int kind) {
        std::map<std::string, int> codes;
        Text name;
        int code = 0;
        klListStations(179, 79, -179, -79, 0, kind);
        for (int first = 1; klNextStation(first, &code, name, nullptr, nullptr, nullptr) == KL_OK; first = 0)
            codes[*name] = code;
        return codes;
    }
};

struct Sample {
    int kind = -1;
    double minute = -1;  ///< Of the day; negative for none.
    double value = 0;
    double direction = 0;
};

inline double MinuteOf(const std::string& time) {
    if (time == "No Set") return 0;
    int hours = 0, minutes = 0, seconds = 0;
    return std::sscanf(time.c_str(), "%d:%d:%d", &hours, &minutes, &seconds) == 3
               ? hours * 60 + minutes + seconds / 60.0
               : -1;
}

inline std::vector<Sample> TideSeries() {
    std::vector<Sample> samples;
    Text kind, time;
    for (double height = 0; klNextTideSample(samples.empty(), kind, time, &height) == KL_OK;) {
        samples.push_back({(*kind)[0], MinuteOf(*time), height});
    }
    return samples;
}

/// The day's high and low waters in the order of their times.
inline std::vector<Sample> TideEvents() {
    std::vector<Sample> events;
    for (int slot = 0; slot < 4; ++slot) {
        Text kind, time;
        double height = 0;
        if (klGetHighOrLowWater(slot < 2, slot % 2, kind, time, &height) == KL_OK && *time != "--:--") {
            events.push_back({(*kind)[0], MinuteOf(*time), height});
        }
    }
    std::sort(events.begin(), events.end(), [](const Sample& a, const Sample& b) { return a.minute < b.minute; });
    return events;
}

inline std::vector<Sample> CurrentSeries() {
    std::vector<Sample> samples;
    Text kind, time;
    for (double direction = 0, speed = 0;
         klNextCurrentSample(samples.empty(), kind, time, &direction, nullptr, &speed) == KL_OK;) {
        samples.push_back({(*kind)[0], MinuteOf(*time), speed, direction});
    }
    return samples;
}

inline int PredictTide(int station, const std::string& date, const std::string& time = "000000", int span = 24,
                       int step = 2) {
    return klPredictTide(station, Text(date), Text(time), span, step);
}
inline int PredictCurrent(int station, const std::string& date, const std::string& time = "000000", int span = 24,
                          int step = 2) {
    return klPredictCurrent(station, Text(date), Text(time), span, step);
}

/// From midnight to the next day's first value, in steps of 3 minutes: no step is larger than given, and the curve
/// passes through the day's high and low waters.
inline void ExpectWholeCurve(int station, QDate day, double largestStep) {
    const auto text = [](QDate date) { return date.toString("dd MM yy").toStdString(); };
    SCOPED_TRACE(text(day));
    ASSERT_EQ(PredictTide(station, text(day.addDays(1)), "000000", 0, 0), KL_OK);
    const Sample next = TideSeries().at(0);
    ASSERT_EQ(PredictTide(station, text(day), "000000", 24, 1), KL_OK);
    std::vector<Sample> series = TideSeries();
    ASSERT_EQ(series.size(), 480u);
    series.push_back(next);
    for (std::size_t i = 1; i < series.size(); ++i)
        ASSERT_NEAR(series[i].value, series[i - 1].value, largestStep) << 3 * i;
    EXPECT_GE(TideEvents().size(), 2u);
    for (const Sample& event : TideEvents())
        EXPECT_NEAR(series.at(static_cast<std::size_t>(std::lround(event.minute / 3))).value, event.value, 0.015)
            << event.minute;
}

}  // namespace zarvo::test
