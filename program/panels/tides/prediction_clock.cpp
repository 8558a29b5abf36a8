#include "program/panels/tides/prediction_clock.h"

#include "program/model/common/units.h"

namespace zarvo::panels {
namespace {

constexpr int kMonthsPerYear = 12, kYearsPerCentury = 100;

QString TwoDigits(int value) { return QString::asprintf("%02d", value); }

}  // namespace

void PredictionClock::SetToNow(const QDateTime& now) {
    now.date().getDate(&nYear, &nMonth, &nDay);
    nHour = now.time().hour();
    nMinute = now.time().minute();
}

// The engine knows a year by two digits, so every fourth is a leap year here too.
int PredictionClock::DaysInMonth() const {
    constexpr int kDays[] = {31, 28, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31};
    const bool leapDay = nMonth == 2 && nYear % 4 == 0;
    return kDays[nMonth - 1] + (leapDay ? 1 : 0);
}

void PredictionClock::StepDay(int sign) {
    nDay += sign;
    if (nDay >= 1 && nDay <= DaysInMonth()) return;
    nMonth += sign;
    if (nMonth < 1 || nMonth > kMonthsPerYear) {
        nMonth -= kMonthsPerYear * sign;
        nYear += sign;
    }
    nDay = sign > 0 ? 1 : DaysInMonth();
}

bool PredictionClock::StepHour(int sign) {
    nHour += sign;
    if (nHour >= 0 && nHour < common::kHoursPerDay) return false;
    nHour -= common::kHoursPerDay * sign;
    StepDay(sign);
    return true;
}

PredictionClock::LabelTexts PredictionClock::Labels() const {
    constexpr const char* kMonths[] = {"Jan",  "Feb", "Mar", "Apr", "May", "June",
                                       "July", "Aug", "Sep", "Oct", "Nov", "Dec"};
    return {kMonths[nMonth - 1], QString::number(nDay), "/" + QString::number(nYear), TwoDigits(nHour), ":",
            TwoDigits(nMinute)};
}

chart::PredictionTime PredictionClock::Texts() const {
    return {TwoDigits(nDay) + " " + TwoDigits(nMonth) + " " + TwoDigits(nYear % kYearsPerCentury),
            TwoDigits(nHour) + TwoDigits(nMinute) + "00"};
}

chart::PredictionTime PredictionTimeOf(const QDateTime& moment) {
    return {moment.toString("dd MM yy"), moment.toString("HHmmss")};
}

}  // namespace zarvo::panels
