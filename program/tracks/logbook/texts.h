// A logbook entry as texts: a row of the panel, a row of the print, a line of the CSV copy.
#pragma once

#include <QStringList>
#include <array>
#include <span>

#include "program/model/tracks/records.h"

namespace zarvo::tracks {

// The cells of a row, in the order of the panel, the print and the CSV copy.
enum LogField {
    kNumberField,
    kTimeField,
    kLatitudeField,
    kLongitudeField,
    kCogField,
    kSogField,
    kWindDirectionField,
    kWindSpeedField,
    kLegDistanceField,
    kTotalDistanceField,
    kRemarkField,
    kLogFieldCount
};
using LogRow = std::array<QString, kLogFieldCount>;

// Measured or typed.
bool HasWind(const LogbookRecord& entry);

// What holds for all rows of a table or copy.
struct LogStyle {
    bool twelveHours = false;
    bool windInMs = false;   // the entries may be in either unit
    bool marksTrue = false;  // the courses are true, where the user has chosen magnetic ones
};

// A row of the logbook being written.
LogRow ActiveRow(int number, const LogbookRecord& entry, LogStyle style);
// A row of a stored logbook. No cell holds a comma or a line break.
LogRow StoredRow(int number, const LogbookRecord& entry, LogStyle style);

QList<QStringList> PrintedRows(std::span<const LogbookRecord> entries, LogStyle style);
QStringList CsvCopy(std::span<const LogbookRecord> entries, LogStyle style);

// The lines under the table that spell one row out.
struct LogDetails {
    QString entry, position, motion, wind, distances;
};
LogDetails DetailsOf(const LogRow& row, const QDateTime& date, bool windInMs);

// "LogBook 3 - Wednesday August 31 - 2005"
QString StoredLogbookTitle(const QString& stem, const QDateTime& firstEntry);

}  // namespace zarvo::tracks
