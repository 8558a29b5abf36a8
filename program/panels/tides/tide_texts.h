// What the tide and current windows and the chart's gauges make of the engine's samples.
#pragma once

#include <QDate>
#include <QString>
#include <QStringList>
#include <array>
#include <vector>

#include "program/model/chart/engine_types.h"

namespace zarvo::panels {

// HH:MM. The engine's text for the first minute of a day has no colon, and shows as "00:00".
QString ClockText(const QString& engineTime);
QString HeightText(double metres);

// In both lists a new day begins with a row of its date; `from` is that of the first sample.
// Time and height for every half hour.
std::vector<QStringList> TideRows(const std::vector<chart::TideSample>& samples, QDate from);
// Time, angle and strength for every sample. The angles are true, and say so beside magnetic courses.
std::vector<QStringList> CurrentRows(const std::vector<chart::CurrentSample>& samples, QDate from,
                                     bool magneticCourses);

inline constexpr int kTurnsPerDay = 4;
using TurnTimes = std::array<QString, kTurnsPerDay>;
// The frames of the high and low waters from top to bottom, given their time texts: by the hour,
// the empty ones first.
std::array<int, kTurnsPerDay> TurnOrder(const TurnTimes& times);

QString CleanStationName(QString name);

struct TideGauge {
    bool rising = false;
    int level = 0;  // pixels above the station
};

// The gauge is the fuller the nearer the next high water is, or the further the next low water.
TideGauge GaugeOf(const std::vector<chart::TideSample>& samples);

}  // namespace zarvo::panels
