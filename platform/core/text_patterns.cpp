// Numbers and dates written by patterns.
#include <QLocale>
#include <charconv>

#include "platform/core/text.h"

namespace zarvo::text {
namespace {

constexpr int kSignificantDigits = 15;

// The digits of magnitude x 10^decimals. Rounding is done on the decimal digits, so that 1.005 counts as a half.
std::string ScaledDigits(double magnitude, int decimals) {
    char buffer[40];
    char* end =
        std::to_chars(buffer, buffer + 39, magnitude, std::chars_format::scientific, kSignificantDigits - 1).ptr;
    *end = 0;
    const int kept = std::atoi(buffer + kSignificantDigits + 2) + 1 + decimals;
    if (kept < 0) return {};
    std::string digits = buffer[0] + std::string(buffer + 2, kSignificantDigits - 1);
    bool carry = kept < kSignificantDigits && digits[kept] >= '5';
    digits.resize(kept, '0');
    for (int i = kept - 1; carry && i >= 0; --i) {
        carry = digits[i] == '9';
        digits[i] = carry ? '0' : char(digits[i] + 1);
    }
    if (carry) digits.insert(0, 1, '1');
    return digits.erase(0, digits.find_first_not_of('0'));
}

bool IsPlaceholder(QChar c) { return c == u'0' || c == u'#'; }

// Fills the pattern's digit places from the right; the leftmost takes the digits that are left over.
QString WholePart(QStringView pattern, QString digits) {
    if (const auto zero = pattern.indexOf(u'0'); zero >= 0)
        digits = digits.rightJustified(std::count_if(pattern.begin() + zero, pattern.end(), IsPlaceholder), u'0');
    auto places = std::count_if(pattern.begin(), pattern.end(), IsPlaceholder);
    if (places == 0) return pattern.toString() + digits;
    const bool grouped = pattern.contains(u"#,#") || pattern.contains(u"#,0") || pattern.contains(u"0,0");
    QString result;
    int written = 0;
    for (auto c = pattern.rbegin(); c != pattern.rend(); ++c) {
        if (!IsPlaceholder(*c)) {
            if (!grouped || *c != u',') result.prepend(*c);
            continue;
        }
        for (auto n = --places == 0 ? digits.size() : 1; n > 0 && !digits.isEmpty(); --n, ++written) {
            if (grouped && written > 0 && written % 3 == 0) result.prepend(u',');
            result.prepend(digits.back());
            digits.chop(1);
        }
    }
    return result;
}

QString FractionPart(QStringView pattern, QStringView digits) {
    QString result;
    for (qsizetype i = 0; i < pattern.size(); ++i) {
        if (!IsPlaceholder(pattern[i])) {
            result += pattern[i];
            continue;
        }
        if (pattern.mid(i).contains(u'0') || digits.count(u'0') < digits.size()) result += digits.front();
        digits = digits.mid(1);
    }
    return result;
}

QString Padded(int value, qsizetype width) { return QString::number(value).rightJustified(width > 1 ? 2 : 1, u'0'); }

bool SecondsFollow(QStringView rest) {
    const auto letter = std::find_if(rest.begin(), rest.end(), [](QChar c) { return c.isLetter(); });
    return letter != rest.end() && *letter == u's';
}

}  // namespace

QString Format(double value, const QString& pattern) {
    if (!std::isfinite(value)) value = 0;
    const auto point = pattern.indexOf(u'.');
    const QStringView whole = point < 0 ? QStringView(pattern) : QStringView(pattern).left(point);
    const QStringView fraction = QStringView(pattern).mid(whole.size());
    const int decimals = int(std::count_if(fraction.begin(), fraction.end(), IsPlaceholder));
    const std::string scaled = ScaledDigits(std::abs(value), decimals);
    const QString digits = QString::fromStdString(scaled).rightJustified(decimals, u'0');
    const QString result = WholePart(whole, digits.chopped(decimals)) + FractionPart(fraction, digits.right(decimals));
    return value < 0 && !scaled.empty() ? u'-' + result : result;
}

QString Format(const QDateTime& time, const QString& pattern, Language language) {
    const QLocale names(language == Language::Norwegian ? QLocale::NorwegianBokmal : QLocale::C);
    const QString lower = pattern.toLower();
    const QDate day = time.date();
    const QTime clock = time.time();
    const bool twelveHours = lower.contains(u"am/pm");
    QString result;
    bool afterHour = false;
    for (qsizetype i = 0, run = 1; i < lower.size(); i += run) {
        const QChar c = lower[i];
        for (run = 1; i + run < lower.size() && lower[i + run] == c;) ++run;
        const auto length = run == 3 ? QLocale::ShortFormat : QLocale::LongFormat;
        if (QStringView(lower).mid(i).startsWith(u"am/pm")) {
            result += clock.hour() < 12 ? "AM" : "PM";
            run = 5;
        } else if (c == u'\\') {
            result += pattern.mid(i + 1, 1);
            run = 2;
        } else if (c == u'"') {
            const auto end = pattern.indexOf(u'"', i + 1);
            run = (end < 0 ? pattern.size() : end) - i + 1;
            result += pattern.mid(i + 1, run - 2);
        } else if (c == u'n' ||
                   (c == u'm' && run <= 2 && (afterHour || SecondsFollow(QStringView(lower).mid(i + run))))) {
            result += Padded(clock.minute(), run);
        } else if (c == u'm') {
            result += run <= 2 ? Padded(day.month(), run) : names.monthName(day.month(), length);
        } else if (c == u'd') {
            result += run <= 2 ? Padded(day.day(), run) : names.dayName(day.dayOfWeek(), length);
        } else if (c == u'y') {
            result += run <= 2 ? Padded(day.year() % 100, 2) : QString::number(day.year());
        } else if (c == u'h') {
            result += Padded(twelveHours ? (clock.hour() + 11) % 12 + 1 : clock.hour(), run);
        } else if (c == u's') {
            result += Padded(clock.second(), run);
        } else {
            result += pattern.mid(i, run);
        }
        if (c.isLetter()) afterHour = c == u'h';
    }
    return result;
}

}  // namespace zarvo::text
