#include "platform/core/text.h"

#include <QStringDecoder>
#include <QTextBoundaryFinder>
#include <charconv>
#include <limits>
#include <numeric>

namespace zarvo {

Micro ToMicro(double degrees) { return text::RoundToInt(degrees * kMicroPerDegree); }

namespace text {
namespace {

// The bytes from this one on; all others are their own code point.
constexpr int kFirstUpperControl = 0x80;
constexpr std::u16string_view kUpperControls =
    u"\u20AC\x81\u201A\u0192\u201E\u2026\u2020\u2021\u02C6\u2030\u0160\u2039\u0152\x8D\u017D\x8F"
    u"\x90\u2018\u2019\u201C\u201D\u2022\u2013\u2014\u02DC\u2122\u0161\u203A\u0153\x9D\u017E\u0178";

constexpr char kUtf8Follows = '\x81';

std::int32_t Limited(double whole) {
    using Limits = std::numeric_limits<std::int32_t>;
    return std::isnan(whole) ? 0 : std::int32_t(std::clamp<double>(whole, Limits::min(), Limits::max()));
}

}  // namespace

QString Fixed(double value, int decimals, int width) {
    constexpr double kJustOver = 1 + 1e-15;  // the nearest double to a half may lie below it, as for 1.005
    const double scale = std::pow(10, decimals), rounded = std::round(value * scale * kJustOver) / scale;
    const double shown = std::isfinite(rounded) && rounded != 0 ? rounded : 0;  // neither "nan" nor "-0"
    return QString::asprintf("%0*.*f", width + (shown < 0), decimals, shown);
}

QString Number(double value, int digits) { return QString::number(value == 0 ? 0 : value, 'G', digits); }

std::int32_t RoundToInt(double value) { return Limited(std::nearbyint(value)); }
std::int32_t TruncateToInt(double value) { return Limited(std::trunc(value)); }

double LeadingNumber(const QString& text) {
    QByteArray bytes = text.toLatin1();
    bytes.removeIf([](char c) { return c == ' ' || c == '\t' || c == '\n'; });
    const char* begin = bytes.constData() + (bytes.startsWith('+') ? 1 : 0);
    double value = 0;
    std::from_chars(begin, bytes.constData() + bytes.size(), value);
    return std::isfinite(value) ? value : 0;
}

std::optional<double> ParseNumber(const QString& text) {
    bool ok = false;
    const double value = text.trimmed().replace(u',', u'.').toDouble(&ok);
    return ok && std::isfinite(value) ? std::optional(value) : std::nullopt;
}

QLocale Locale() { return GetLanguage() == Language::Norwegian ? QLocale(QLocale::NorwegianBokmal) : QLocale::c(); }

QByteArray Encode(const QString& text) {
    QByteArray bytes = text.toLatin1();
    for (qsizetype i = 0; i < text.size(); ++i) {
        if (text[i].unicode() <= 0xFF) continue;
        if (const auto at = kUpperControls.find(text[i].unicode()); at != kUpperControls.npos)
            bytes[i] = char(kFirstUpperControl + at);
    }
    return bytes;
}

QString Decode(QByteArrayView bytes) {
    QString text = QString::fromLatin1(bytes);
    for (QChar& c : text)
        if (const std::size_t at = c.unicode() - kFirstUpperControl; at < kUpperControls.size()) c = kUpperControls[at];
    return text;
}

QByteArray EncodeField(const QString& text) {
    QByteArray bytes = Encode(text);
    return DecodeField(bytes) == text ? bytes : kUtf8Follows + text.toUtf8();
}

QString DecodeField(QByteArrayView bytes) {
    if (!bytes.startsWith(kUtf8Follows)) return Decode(bytes);
    QStringDecoder decoder(QStringDecoder::Utf8, QStringDecoder::Flag::Stateless);
    const QString text = decoder(bytes.sliced(1));
    return decoder.hasError() ? Decode(bytes) : text;
}

QByteArray EncodeLines(const QStringList& lines) {
    QByteArray bytes;
    for (const QString& line : lines) bytes += EncodeField(line) + "\r\n";
    return bytes;
}

QString FitField(const QString& text, qsizetype bytes) {
    const auto fits = [&](const QString& beginning) { return EncodeField(beginning).size() <= bytes; };
    if (fits(text)) return text;
    qsizetype kept = 0, tooMany = std::min(text.size(), bytes) + 1;  // a character takes a byte or more
    while (kept + 1 < tooMany) {
        const qsizetype middle = std::midpoint(kept, tooMany);
        (fits(FitCharacters(text, middle)) ? kept : tooMany) = middle;
    }
    return FitCharacters(text, kept);
}

QString FitCharacters(const QString& text, qsizetype characters) {
    if (text.size() <= characters) return text;
    QTextBoundaryFinder letters(QTextBoundaryFinder::Grapheme, text);
    letters.setPosition(characters);
    return text.left(letters.isAtBoundary() ? characters : letters.toPreviousBoundary());
}

}  // namespace text
}  // namespace zarvo
