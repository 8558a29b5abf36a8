#include "program/panels/tides/tide_texts.h"

#include <algorithm>

#include "platform/core/text.h"
#include "program/model/common/angle_text.h"

namespace zarvo::panels {
namespace {

void AddRow(std::vector<QStringList>& rows, QDate& day, const QStringList& row) {
    if (!rows.empty() && row.front() < rows.back().front()) rows.push_back({(day = day.addDays(1)).toString("dd/MM")});
    rows.push_back(row);
}

}  // namespace

QString ClockText(const QString& engineTime) {
    const QString midnight = "00:00";
    return engineTime.contains(':') ? engineTime.left(midnight.size()) : midnight;
}

QString HeightText(double metres) { return text::Fixed(metres, 1) + " m"; }

std::vector<QStringList> TideRows(const std::vector<chart::TideSample>& samples, QDate from) {
    constexpr std::size_t kSamplesPerHalfHour = 5;
    std::vector<QStringList> rows;
    for (std::size_t i = 0; i < samples.size(); i += kSamplesPerHalfHour) {
        AddRow(rows, from, {ClockText(samples[i].time), HeightText(samples[i].height)});
    }
    return rows;
}

std::vector<QStringList> CurrentRows(const std::vector<chart::CurrentSample>& samples, QDate from,
                                     bool magneticCourses) {
    std::vector<QStringList> rows;
    for (const chart::CurrentSample& sample : samples) {
        AddRow(rows, from,
               {ClockText(sample.time), common::DegreesText(sample.direction) + (magneticCourses ? " T" : ""),
                text::Fixed(sample.knots, 1) + " kt"});
    }
    return rows;
}

std::array<int, kTurnsPerDay> TurnOrder(const TurnTimes& times) {
    std::array order{0, 1, 2, 3};
    std::stable_sort(order.begin(), order.end(),
                     [&times](int a, int b) { return times[a].left(2).toInt() < times[b].left(2).toInt(); });
    return order;
}

QString CleanStationName(QString name) {
    for (const char mark : {'_', '(', ')', '[', ']'}) name.replace(mark, ' ');
    return name.trimmed();
}

TideGauge GaugeOf(const std::vector<chart::TideSample>& samples) {
    const bool rising = samples.size() > 1 && samples[1].height > samples[0].height;
    int toTurn = 0;
    for (std::size_t i = 2; i < samples.size(); ++i, ++toTurn) {
        const double change = samples[i].height - samples[i - 1].height;
        if (rising ? change < 0 : change > 0) break;
    }
    constexpr std::array kBandStarts{5, 10, 20, 30, 40, 50, 62};
    const auto band =
        static_cast<int>(std::upper_bound(kBandStarts.begin(), kBandStarts.end(), toTurn) - kBandStarts.begin());
    constexpr int kFull = 60, kEmpty = 18, kPerBand = 6;
    return {rising, rising ? kFull - kPerBand * band : kEmpty + kPerBand * band};
}

}  // namespace zarvo::panels
