#include "program/tracks/store/labels.h"

#include <QRegularExpression>

#include "platform/core/text.h"

namespace zarvo::tracks {
namespace {

// File names are the same in every language.
constexpr char kMonthsInFileNames[] = "Jan Feb Mar Apr Mai Jun Jul Aug Sep Oct Nov Des";

struct StemParts {
    explicit StemParts(const QString& stem)
        : year(stem.left(kMonthAt - 1)),
          month(stem.mid(kMonthAt, 2)),
          day(stem.mid(kDayAt, 2)),
          number(stem.mid(kTripNumberAt)) {}

    // Empty when the digits are no month.
    QString MonthName(const QString& names) const { return names.split(' ').value(month.toInt() - 1); }

    QString year, month, day, number;
};

QString WithBlank(const QString& word) { return word.isEmpty() ? word : word + ' '; }

QString ShortMonths() { return tr("Jan Feb Mar Apr May June July Aug Sep Oct Nov Dec"); }

QString SourceLabel(const QString& stem) {
    if (!IsRecordedName(stem)) return WithoutSources(stem);
    const StemParts parts(stem);
    const QString month = parts.MonthName(kMonthsInFileNames);
    return parts.day + '.' + (month.isEmpty() ? parts.month : month) + stem.mid(kDateLength, 2);
}

}  // namespace

QString MergePrefix() { return tr("Merge_"); }

QString WithoutSources(const QString& stem) { return stem.startsWith(MergePrefix()) ? stem.section(' ', 0, 0) : stem; }

bool IsRecordedName(const QString& stem) {
    static const QRegularExpression pattern(R"(^\d{4}_\d\d_\d\d(_\d+( \(\d+\))?)?$)");
    return pattern.match(stem).hasMatch();
}

int TripNumber(const QString& stem) {
    return IsRecordedName(stem) ? text::TruncateToInt(text::LeadingNumber(StemParts(stem).number)) : 0;
}

QString DateLabel(const QString& stem) {
    if (!IsRecordedName(stem)) return stem;
    const StemParts parts(stem);
    const QString day = parts.day.startsWith('0') ? parts.day.mid(1) : parts.day;
    const QString month = WithBlank(parts.month == "09" ? "Sept" : parts.MonthName(ShortMonths()));
    return tr("%1%2. %3").arg(month, day, parts.year);
}

QString ListLabel(const QString& stem, bool fullMonth) {
    if (!IsRecordedName(stem)) return stem;
    const StemParts parts(stem);
    const QString month = parts.MonthName(
        fullMonth ? tr("January February March April May June July August September October November December")
                  : ShortMonths());
    return parts.day + '.' + WithBlank(month) + parts.year + "   " + parts.number;
}

QString SourcesLabel(const QString& first, const QString& second) {
    return tr("(%1 and %2)").arg(SourceLabel(first), SourceLabel(second));
}

}  // namespace zarvo::tracks
