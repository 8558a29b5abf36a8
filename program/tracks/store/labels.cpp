#include "program/tracks/store/labels.h"

#include <QRegularExpression>
#include <array>

#include "platform/core/text.h"

namespace zarvo::tracks {
namespace {

using Months = std::array<const char*, 12>;

constexpr Months kFullNorwegian{"Januar", "Februar", "Mars",      "April",   "Mai",      "Juni",
                                "Juli",   "August",  "September", "Oktober", "November", "Desember"};
constexpr Months kFullEnglish{"January", "February", "March",     "April",   "May",      "June",
                              "July",    "August",   "September", "October", "November", "December"};
constexpr Months kShortNorwegian{"Jan", "Feb", "Mar", "Apr", "Mai", "Juni", "Juli", "Aug", "Sep", "Okt", "Nov", "Des"};
constexpr Months kShortEnglish{"Jan", "Feb", "Mar", "Apr", "May", "June", "July", "Aug", "Sep", "Oct", "Nov", "Dec"};
// File names are the same in both languages.
constexpr Months kInFileNames{"Jan", "Feb", "Mar", "Apr", "Mai", "Jun", "Jul", "Aug", "Sep", "Oct", "Nov", "Des"};

struct StemParts {
    explicit StemParts(const QString& stem)
        : year(stem.left(kMonthAt - 1)),
          month(stem.mid(kMonthAt, 2)),
          day(stem.mid(kDayAt, 2)),
          number(stem.mid(kTripNumberAt)) {}

    // Empty when the digits are no month.
    QString MonthName(const Months& names) const {
        const int index = month.toInt() - 1;
        return index >= 0 && index < std::ssize(names) ? names[index] : "";
    }

    QString year, month, day, number;
};

QString WithBlank(const QString& word) { return word.isEmpty() ? word : word + ' '; }

const Months& ShortMonths(Language language) {
    return language == Language::Norwegian ? kShortNorwegian : kShortEnglish;
}

QString SourceLabel(const QString& stem, Language language) {
    if (!IsRecordedName(stem)) return WithoutSources(stem, language);
    const StemParts parts(stem);
    const QString month = parts.MonthName(kInFileNames);
    return parts.day + '.' + (month.isEmpty() ? parts.month : month) + stem.mid(kDateLength, 2);
}

}  // namespace

QString MergePrefix(Language language) { return TextPair{"Kombi_", "Merge_"}[language]; }

QString WithoutSources(const QString& stem, Language language) {
    return stem.startsWith(MergePrefix(language)) ? stem.section(' ', 0, 0) : stem;
}

bool IsRecordedName(const QString& stem) {
    static const QRegularExpression pattern(R"(^\d{4}_\d\d_\d\d(_\d+( \(\d+\))?)?$)");
    return pattern.match(stem).hasMatch();
}

int TripNumber(const QString& stem) {
    return IsRecordedName(stem) ? text::TruncateToInt(text::LeadingNumber(StemParts(stem).number)) : 0;
}

QString DateLabel(const QString& stem, Language language) {
    if (!IsRecordedName(stem)) return stem;
    const StemParts parts(stem);
    const QString day = parts.day.startsWith('0') ? parts.day.mid(1) : parts.day;
    const QString month = WithBlank(parts.month == "09" ? "Sept" : parts.MonthName(ShortMonths(language)));
    return language == Language::Norwegian ? day + ". " + month + ' ' + parts.year : month + day + ". " + parts.year;
}

QString ListLabel(const QString& stem, bool fullMonth, Language language) {
    if (!IsRecordedName(stem)) return stem;
    const StemParts parts(stem);
    const Months& full = language == Language::Norwegian ? kFullNorwegian : kFullEnglish;
    const QString month = parts.MonthName(fullMonth ? full : ShortMonths(language));
    return parts.day + '.' + WithBlank(month) + parts.year + "   " + parts.number;
}

QString SourcesLabel(const QString& first, const QString& second, Language language) {
    return '(' + SourceLabel(first, language) + TextPair{" og ", " and "}[language] + SourceLabel(second, language) +
           ')';
}

}  // namespace zarvo::tracks
