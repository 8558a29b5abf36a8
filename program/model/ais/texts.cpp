#include "program/model/ais/texts.h"

#include <cmath>
#include <span>

#include "platform/core/text.h"
#include "program/model/common/count_text.h"
#include "program/model/common/distance_text.h"
#include "program/model/common/distance_units.h"
#include "program/model/common/units.h"

namespace zarvo::ais {
namespace {

using common::kMinutesPerHour;
using common::kSecondsPerMinute;

constexpr int kMostCappedHours = 5, kWholeMinutesFrom = 10;

struct CodeText {
    int first;
    int last;
    const char* text;
};

constexpr CodeText kStatuses[] = {
    {0, 0, QT_TR_NOOP("Underway")},
    {1, 1, QT_TR_NOOP("At Anchor")},
    {2, 2, QT_TR_NOOP("Not Under Command")},
    {3, 3, QT_TR_NOOP("Restricted Manoeuvrability")},
    {4, 4, QT_TR_NOOP("Constrained by draught")},
    {5, 5, QT_TR_NOOP("Moored")},
    {6, 6, QT_TR_NOOP("Aground")},
    {7, 7, QT_TR_NOOP("Engaged in Fishing")},
    {8, 8, QT_TR_NOOP("Underway")},
};

// The first row that fits decides.
constexpr CodeText kShipTypes[] = {
    {30, 30, QT_TR_NOOP("Fishing vessel")},
    {31, 31, QT_TR_NOOP("Towing vessel")},
    {32, 32, QT_TR_NOOP("Towing exceeding 200 m")},
    {33, 33, QT_TR_NOOP("Underwater operations")},
    {34, 34, QT_TR_NOOP("Diving operations")},
    {35, 35, QT_TR_NOOP("Military operations")},
    {36, 36, QT_TR_NOOP("Sailing vessel")},
    {37, 37, QT_TR_NOOP("Pleasure craft")},
    {50, 50, QT_TR_NOOP("Pilot vessel")},
    {51, 51, QT_TR_NOOP("Search and rescue")},
    {52, 52, QT_TR_NOOP("Tug")},
    {53, 53, QT_TR_NOOP("Port Tender")},
    {54, 54, QT_TR_NOOP("Anti-pollution vessel")},
    {55, 55, QT_TR_NOOP("Law enforcement")},
    {58, 58, QT_TR_NOOP("Medical transport")},
    {90, 255, ""},
    {80, 89, QT_TR_NOOP("Tanker")},
    {70, 79, QT_TR_NOOP("Cargo ship")},
    {60, 69, QT_TR_NOOP("Passenger ship")},
    {59, 59, QT_TR_NOOP("High Speed Craft")},
    {40, 49, QT_TR_NOOP("High Speed Craft")},
    {20, 39, QT_TR_NOOP("WIG WingInGround")},
};

std::optional<QString> Look(std::span<const CodeText> table, int code) {
    for (const CodeText& row : table) {
        if (code >= row.first && code <= row.last) return tr(row.text);
    }
    return std::nullopt;
}

// "2 hours", "45 minutes", or both: "2 hr:45 min" when brief, else "2 hours/45 min.".
QString HoursAndMinutes(int seconds, bool brief) {
    const int hours = seconds / common::kSecondsPerHour;
    const int minutes = seconds / kSecondsPerMinute % kMinutesPerHour;
    if (hours == 0) return common::Counted(minutes, "minute");
    if (minutes == 0) return common::Counted(hours, "hour");
    if (brief) return QString("%1 hr:%2 min").arg(hours).arg(minutes);
    return common::Counted(hours, "hour") + QString("/%1 min.").arg(minutes);
}

QString WithoutLast(const QString& text, qsizetype count) { return text.chopped(std::min(count, text.size())); }

}  // namespace

std::optional<QString> StatusText(int code) { return Look(kStatuses, code); }
std::optional<QString> ShipTypeText(int code) { return Look(kShipTypes, code); }

QString DistanceText(double distance, int unit, bool shortUnit) {
    const common::UnitPair* units = common::UnitsOf(unit);
    if (units == nullptr) return {};
    if (const common::SmallUnit* small = units->small; small != nullptr && distance < common::kSmallUnitBelow) {
        return text::Fixed(distance * small->perNm, 0) + (shortUnit ? small->toVessel : tr(small->inFull));
    }
    return text::Fixed(distance, common::DistanceDecimals(distance)) + (shortUnit ? " Nm" : " N.m.");
}

QString TimeSpanText(float minutes, bool capped) {
    const QString hoursWord = tr(" hour "), secondsWord = tr(" sec");
    for (int hours = kMostCappedHours; capped && hours >= 2; --hours) {
        if (minutes > float(hours * kMinutesPerHour)) return "> " + QString::number(hours) + hoursWord;
    }
    const int whole = text::TruncateToInt(minutes);
    const int seconds = text::RoundToInt((minutes - float(whole)) * kSecondsPerMinute);
    if (whole >= kMinutesPerHour)
        return QString::number(whole / kMinutesPerHour) + hoursWord +
               QString::asprintf("%02d", whole % kMinutesPerHour) + " min";
    if (whole == 0) return QString::number(seconds) + secondsWord;
    if (whole >= kWholeMinutesFrom) return QString::number(whole) + " min";
    return QString::number(whole) + " min " + QString::asprintf("%02d", std::min(seconds, kSecondsPerMinute - 1)) +
           secondsWord;
}

QString TimeStampText(const QDateTime& time) {
    const QString months = tr("Jan Feb Mar Apr May June July Aug Sep Oct Nov Dec");
    const QDate date = time.date();
    return tr("%1 %2 '%3 %4")
        .arg(months.section(u' ', date.month() - 1, date.month() - 1), QString::number(date.day()),
             QString::number(date.year()), time.toString("HH:mm"));
}

QString SizeText(const AisTargetRecord& target, int unit) {
    const common::UnitPair* units = common::UnitsOf(unit);
    const common::SmallUnit& small = units != nullptr && units->small != nullptr ? *units->small : common::kMetres;
    const auto converted = [&small](int metres) { return text::RoundToInt(metres * small.perMetre); };
    const int length = converted(target.toBow) + converted(target.toStern);
    if (length == 0 && target.beam == 0) return {};
    return QString("%1 x %2%3").arg(length).arg(converted(target.beam)).arg(small.inBox);
}

QString RateOfTurnText(int rate) {
    if (rate == kNoRateOfTurn) return {};
    const QString amount = std::abs(rate) == kFastTurn ? ">10" : QString::number(rate);
    return amount + "º\\min" + (rate == 0 ? "" : rate < 0 ? " P" : " S");
}

QString FollowSummary(int elapsedSeconds, int durationSeconds, const QDateTime& start) {
    return "Tracked: " + HoursAndMinutes(elapsedSeconds, true) + "\n\nThis " + HoursAndMinutes(durationSeconds, false) +
           " track started at " + start.toString("HH:mm");
}

QString SavedTrackSummary(const QString& startStamp, const QString& endStamp) {
    constexpr qsizetype kTimeLength = 5, kYearLength = 6;
    const QString startDate = WithoutLast(startStamp, kTimeLength);
    const QString endDate = WithoutLast(endStamp, kTimeLength);
    const QString startTime = startStamp.right(kTimeLength);
    const QString endTime = endStamp.right(kTimeLength);
    const QString firstDay = "\n   " + WithoutLast(startDate, kYearLength);
    if (startDate == endDate) return firstDay + "\n   " + startTime + " - " + endTime;
    return firstDay + " - " + startTime + "\n   to " + WithoutLast(endDate, kYearLength + 1) + " - " + endTime;
}

}  // namespace zarvo::ais
