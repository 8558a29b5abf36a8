#include "program/routes/table/rows.h"

#include <algorithm>

#include "platform/core/text.h"
#include "program/model/common/arithmetic.h"
#include "program/model/common/text_checks.h"
#include "program/model/common/units.h"
#include "program/model/routes/progress.h"

namespace zarvo::routes {
namespace {

constexpr int kTestedForCapitals = 8;
constexpr int kCapitalsKept = 10;  // capitals are wider
constexpr int kMixedKept = 14;
constexpr double kWholeDistancesFrom = 20;

QString NameCell(const QString& name) {
    const QString start = name.left(kTestedForCapitals);
    const QString cell = common::CommasToDots(name.left(start == start.toUpper() ? kCapitalsKept : kMixedKept));
    return common::OneLine(cell).trimmed();  // a column too wide for its label would be set smaller
}

}  // namespace

std::vector<TableRow> TableRows(const ActiveRoute& route, const TableRequest& request) {
    std::vector<TableRow> rows;
    Totals total = request.carried.value_or(Totals{});
    const int last = std::min(request.last, route.pointCount);
    for (int point = std::max(request.first, 1); point <= last; ++point) {
        const bool opensTable = rows.empty() && !request.carried;
        TableRow& row = rows.emplace_back();
        row.point = point;
        row.name = route.routePoints[point].Name;
        if (opensTable && !request.boat) continue;

        const Position start = opensTable ? *request.boat : route.PlaceOf(point - 1);
        const auto leg = common::CourseDistanceTime(start, route.PlaceOf(point), request.knots);
        const int variation = request.variation ? request.variation(start) : 0;
        total.distance += leg.distance;
        total.minutes += leg.minutes;
        row.course = common::NormaliseAngle(leg.course - variation);
        row.leg = {leg.distance, leg.minutes};
        row.total = total;
    }
    return rows;
}

TableFormat::TableFormat(int distanceUnit, float knots, const QDateTime& now)
    : timed_(knots >= kLeastTimedSpeed), now_(now) {
    if (const common::UnitPair* units = common::UnitsOf(distanceUnit)) unit_ = units->large;
}

std::array<QStringList, kColumnCount> TableFormat::Columns(const std::vector<TableRow>& rows) const {
    std::array<QStringList, kColumnCount> columns;
    int inGroup = 0;
    for (const TableRow& row : rows) {
        if (inGroup++ == kRowsPerGroup) {
            inGroup = 1;
            for (QStringList& column : columns) column << QString();
        }
        const TimeCells leg = Time(row.leg.minutes);
        const TimeCells total = Time(row.total.minutes);
        const Eta eta = EtaFromMinutes(row.total.minutes, now_);
        columns[kNumberColumn] << QString::number(row.point);
        columns[kNameColumn] << NameCell(row.name);
        columns[kCourseColumn] << CourseText(row.course);
        columns[kDistanceColumn] << Distance(row.leg.distance);
        columns[kHoursColumn] << leg.hours;
        columns[kMinutesColumn] << leg.minutes;
        columns[kTotalDistanceColumn] << Distance(row.total.distance);
        columns[kTotalHoursColumn] << total.hours;
        columns[kTotalMinutesColumn] << total.minutes;
        columns[kEtaColumn] << (timed_ ? eta.text : "---");
        columns[kDayColumn] << (timed_ ? DayText(eta.days) : "---");
    }
    return columns;
}

QList<QStringList> TableFormat::PrintedRows(const std::vector<TableRow>& rows, const QString& marker) const {
    const auto time = [this](float minutes) {
        const TimeCells cells = Time(minutes);
        return cells.hours + cells.minutes;
    };
    QList<QStringList> printed;
    for (const TableRow& row : rows) {
        printed << QStringList{QString::number(row.point),
                               NameCell(row.name),
                               printed.isEmpty() ? "" : CourseText(row.course) + common::kDegreeSign + marker,
                               Distance(row.leg.distance) + unit_->inPrint,
                               time(row.leg.minutes),
                               Distance(row.total.distance) + (printed.isEmpty() ? "" : unit_->inPrint),
                               time(row.total.minutes)};
    }
    return printed;
}

QString TableFormat::InfoDistance(float distance) const {
    return text::Fixed(distance * unit_->perNm, 1) + unit_->name;
}

QString TableFormat::InfoTime(float minutes) const {
    if (!timed_) return {};
    if (minutes < 1) return text::Fixed(double(minutes) * common::kSecondsPerMinute, 0, 2) + " s";
    const TimeCells cells = Time(minutes);
    return cells.hours + cells.minutes;
}

QString TableFormat::InfoEta(float minutes) const {
    if (!timed_) return {};
    const Eta eta = EtaFromMinutes(minutes, now_);
    return eta.days == 0 ? eta.text : eta.text + " - " + DayText(eta.days);
}

QString TableFormat::UnitWord() const { return tr(unit_->inFull); }

QString TableFormat::Distance(float distance) const {
    const double shown = distance * unit_->perNm;
    return text::Fixed(shown, shown < kWholeDistancesFrom ? 1 : 0);
}

TableFormat::TimeCells TableFormat::Time(float minutes) const {
    if (!timed_) return {"-:", "--"};
    const int whole = text::RoundToInt(minutes);
    return {QString::number(whole / common::kMinutesPerHour) + ':',
            QString::asprintf("%02d", whole % common::kMinutesPerHour)};
}

QString TableFormat::DayText(int daysAfterToday) const {
    if (daysAfterToday == 0) return tr("Today");
    return tr("Day %1").arg(daysAfterToday + 1);
}

}  // namespace zarvo::routes
