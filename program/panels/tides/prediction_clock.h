// The date and time that tides and currents are predicted for: the present, stepped by days and
// hours. The minute stays that of the last setting to now.
#pragma once

#include <QDateTime>
#include <QString>
#include <array>

#include "program/model/chart/engine_types.h"

namespace zarvo::panels {

class PredictionClock {
public:
    void SetToNow(const QDateTime& now);
    void StepDay(int sign);
    // True when the step passed midnight.
    bool StepHour(int sign);

    QDate Date() const { return {nYear, nMonth, nDay}; }

    // Month name, day, "/" and year, hour, ":" and minute.
    using LabelTexts = std::array<QString, 6>;
    LabelTexts Labels() const;
    chart::PredictionTime Texts() const;

private:
    int DaysInMonth() const;

    int nYear = 2000;
    int nMonth = 1;
    int nDay = 1;
    int nHour = 0;
    int nMinute = 0;
};

// To the second.
chart::PredictionTime PredictionTimeOf(const QDateTime& moment);

}  // namespace zarvo::panels
