#include "program/tracks/logbook/texts.h"

#include <algorithm>

#include "platform/core/text.h"
#include "program/model/chart/position_text.h"
#include "program/model/common/angle_text.h"
#include "program/model/common/distance_text.h"
#include "program/model/common/text_checks.h"
#include "program/model/common/units.h"
#include "program/tracks/store/labels.h"

namespace zarvo::tracks {
namespace {

constexpr int kActiveRemarkLength = 60;
constexpr int kStoredRemarkLength = 80;  // at least

using common::OneLine;

QString TimeText(QTime time, bool twelveHours) {
    return (time.isValid() ? time : QTime(0, 0)).toString(twelveHours ? "h:mm AP" : "h:mm");
}

float WindSpeedOf(const LogbookRecord& entry, bool inMs) {
    if (entry.WindSpeed == kNoWindSpeed || entry.WindInMs == inMs) return entry.WindSpeed;
    return float(inMs ? entry.WindSpeed * common::kMsPerKnot : entry.WindSpeed / common::kMsPerKnot);
}

QString DistanceText(float distance) { return text::Fixed(distance, common::DistanceDecimals(distance)); }

bool HasWindDirection(const LogbookRecord& entry) { return !entry.WindDirection.startsWith(kNoWindDirection); }

// An entry that no GPS has made says so before its remark.
QString RemarkText(const LogbookRecord& entry, qsizetype length) {
    const QString remark = entry.Remark.left(length), source = navigation::SourceText(entry.Source);
    return OneLine(source + (source.isEmpty() || remark.trimmed().isEmpty() ? "" : " - ") + remark);
}

}  // namespace

bool HasWind(const LogbookRecord& entry) {
    return entry.WindSpeed > kNoWindSpeed || (HasWindDirection(entry) && !entry.WindDirection.isEmpty());
}

LogRow ActiveRow(int number, const LogbookRecord& entry, LogStyle style) {
    const chart::PositionTexts place = chart::LatLonText(entry.Place());
    return {QString::number(number),
            TimeText(entry.EntryTime.time(), style.twelveHours) + (style.twelveHours ? "" : " "),
            place.lat,
            place.lon,
            common::DegreesText(entry.Cog) + (style.marksTrue ? " T" : ""),
            text::Fixed(entry.Sog, 1),
            OneLine(entry.WindDirection).leftJustified(kWindDirectionLength),
            entry.WindSpeed == kNoWindSpeed ? "---" : text::Fixed(WindSpeedOf(entry, style.windInMs), 1),
            DistanceText(entry.LegDistance),
            DistanceText(entry.TotalDistance),
            RemarkText(entry, kActiveRemarkLength)};
}

LogRow StoredRow(int number, const LogbookRecord& entry, LogStyle style) {
    LogRow row = ActiveRow(number, entry, style);
    row[kTimeField] = TimeText(entry.EntryTime.time(), style.twelveHours);
    row[kWindDirectionField] = HasWindDirection(entry) ? common::CommasToDots(row[kWindDirectionField]) : "";
    if (entry.WindSpeed == kNoWindSpeed) row[kWindSpeedField].clear();
    row[kRemarkField] = RemarkText(entry, kRemarkLength).leftJustified(kStoredRemarkLength);
    row[kRemarkField].replace(',', ' ');
    return row;
}

QList<QStringList> PrintedRows(std::span<const LogbookRecord> entries, LogStyle style) {
    QList<QStringList> rows;
    for (const LogbookRecord& entry : entries) {
        const LogRow row = StoredRow(int(rows.size()) + 1, entry, style);
        rows << QStringList(row.begin(), row.end());
    }
    return rows;
}

QStringList CsvCopy(std::span<const LogbookRecord> entries, LogStyle style) {
    QStringList lines;
    for (const LogbookRecord& entry : entries) {
        LogRow row = StoredRow(int(lines.size()) + 1, entry, style);
        // Here the longitude comes first.
        row[kLatitudeField] = text::Fixed(ToDegrees(entry.Longitude), 6);
        row[kLongitudeField] = text::Fixed(ToDegrees(entry.Latitude), 6);
        row[kCogField] = common::ThreeDigits(entry.Cog);
        if (!HasWindDirection(entry)) row[kWindDirectionField] = "000";
        row[kWindSpeedField] = text::Fixed(WindSpeedOf(entry, style.windInMs), 1);
        row[kLegDistanceField] = text::Fixed(entry.LegDistance, 2);
        row[kTotalDistanceField] = text::Fixed(entry.TotalDistance, 2);
        // To a spreadsheet a leading quote opens a field that runs on over the following lines.
        for (QString& cell : row) {
            if (cell.startsWith('"')) cell.replace('"', '\'');
        }
        lines << QStringList(row.begin(), row.end()).join(',');
    }
    return lines;
}

LogDetails DetailsOf(const LogRow& row, const QDateTime& date, bool windInMs) {
    const auto pair = [&](LogField first, LogField second) { return row[first] + " - " + row[second]; };
    return {row[kNumberField] + ")   " + row[kTimeField] + " - " + text::Locale().toString(date, "d MMM yyyy"),
            pair(kLatitudeField, kLongitudeField), pair(kCogField, kSogField) + " kts",
            pair(kWindDirectionField, kWindSpeedField) + (windInMs ? " m/s" : " kts"),
            pair(kLegDistanceField, kTotalDistanceField) + " N.M."};
}

QString StoredLogbookTitle(const QString& stem, const QDateTime& firstEntry) {
    const QString pattern = tr("dddd MMMM dd - yyyy");
    return tr("LogBook %1 - ").arg(IsRecordedName(stem) ? stem.mid(kTripNumberAt, 2) : stem) +
           text::Locale().toString(firstEntry, pattern);
}

}  // namespace zarvo::tracks
