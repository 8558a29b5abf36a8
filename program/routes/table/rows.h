// The route table as numbers and as texts: one row a route point, with the leg that ends there.
// Distances are nautical miles and times minutes until they become texts.
#pragma once

#include <QDateTime>
#include <QStringList>
#include <array>
#include <functional>
#include <optional>
#include <vector>

#include "program/model/common/distance_units.h"
#include "program/model/routes/records.h"

namespace zarvo::routes {

struct Totals {
    float distance = 0;
    float minutes = 0;
};

struct TableRow {
    int point = 0;
    QString name;
    int course = 0;  // at the leg's start; true or magnetic, as asked for
    Totals leg;
    Totals total;
};

struct TableRequest {
    int first = 1;  // the rows run from this point to `last`
    int last = 1;
    float knots = 0;
    std::optional<Position> boat;            // the first leg starts here
    std::optional<Totals> carried;           // or at the point before `first`, after these totals
    std::function<int(Position)> variation;  // empty for true courses
};
// With neither a boat nor carried totals, the first row has no leg.
std::vector<TableRow> TableRows(const ActiveRoute& route, const TableRequest& request);

// The indexes of the column boxes.
enum Column {
    kNameColumn,
    kCourseColumn,
    kDistanceColumn,
    kHoursColumn,
    kMinutesColumn,
    kTotalDistanceColumn,
    kTotalHoursColumn,
    kTotalMinutesColumn,
    kEtaColumn,
    kDayColumn,
    kNumberColumn,
    kColumnCount
};

inline constexpr float kLeastTimedSpeed = 1;  // knots; below it there are no times
inline constexpr int kRowsPerGroup = 5;       // an empty line follows each group

class TableFormat {
public:
    TableFormat(int distanceUnit, float knots, const QDateTime& now);

    // The lines of each column, with the empty lines between the groups.
    std::array<QStringList, kColumnCount> Columns(const std::vector<TableRow>& rows) const;
    // The cells of the printed table, whose first row has no leg. `marker` follows the courses.
    QList<QStringList> PrintedRows(const std::vector<TableRow>& rows, const QString& marker) const;

    // The texts of the route-point info panel; the two times are empty below 1 knot.
    QString InfoDistance(float distance) const;
    QString InfoTime(float minutes) const;
    QString InfoEta(float minutes) const;
    // " Nautical Miles"
    QString UnitWord() const;

private:
    struct TimeCells {
        QString hours;  // with the colon
        QString minutes;
    };

    QString Distance(float distance) const;
    TimeCells Time(float minutes) const;
    QString DayText(int daysAfterToday) const;

    const common::LargeUnit* unit_ = &common::kNautical;
    bool timed_;
    QDateTime now_;
};

}  // namespace zarvo::routes
