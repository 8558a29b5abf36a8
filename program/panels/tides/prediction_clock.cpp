#include "program/panels/tides/prediction_clock.h"

namespace zarvo::panels {
namespace {

QString TwoDigits(int value) { return QString("%1").arg(value, 2, 10, QChar('0')); }

}  // namespace

void PredictionClock::SetToNow(const QDateTime& now) {
    now.date().getDate(&nYear, &nMonth, &nDay);
    nHour = now.time().hour();
    nMinute = now.time().minute();
}

// The engine knows a year by two digits, so every fourth is a leap year here too.
int PredictionClock::DaysInMonth() const {
    constexpr int kDays[] = {31, 28, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31};
    return nMonth == 2 && nYear % 4 == 0 ? 29 : kDays[nMonth - 1];
}

void PredictionClock::StepDay(int sign) {
    nDay += sign;
    if (nDay >= 1 && nDay <= DaysInMonth()) return;
    nMonth += sign;
    if (nMonth < 1 || nMonth > 12) {
        nMonth -= 12 * sign;
        nYear += sign;
    }
    nDay = sign > 0 ? 1 : DaysInMonth();
}

bool PredictionClock::StepHour(int sign) {
    nHour += sign;
    if (nHour >= 0 && nHour < 24) return false;
    nHour -= 24 * sign;
    StepDay(sign);
    return true;
}

std::array<QString, 6> PredictionClock::Labels() const {
    constexpr const char* kMonths[] = {"Jan",  "Feb", "Mar", "Apr", "May", "June",
                                       "July", "Aug", "Sep", "Oct", "Nov", "Dec"};
    return {kMonths[nMonth - 1], QString::number(nDay), "/" + QString::number(nYear), TwoDigits(nHour), ":",
            TwoDigits(nMinute)};
}

chart::PredictionTime PredictionClock::Texts() const {
    return {TwoDigits(nDay) + " " + TwoDigits(nMonth) + " " + TwoDigits(nYear % 100),
            TwoDigits(nHour) + TwoDigits(nMinute) + "00"};
}

chart::PredictionTime PredictionTimeOf(const QDateTime& moment) {
    return {moment.toString("dd MM yy"), moment.toString("HHmmss")};
}

}  // namespace zarvo::panels
