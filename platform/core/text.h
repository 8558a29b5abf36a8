// Numbers as texts and back, always with a decimal point, whatever the user's locale; and the texts of files.
#pragma once

#include <QByteArray>
#include <QLocale>
#include <QStringList>
#include <cstdint>
#include <optional>

#include "platform/core/types.h"

namespace zarvo::text {

/// A number with so many decimals, and leading zeros up to a width (a minus apart). Halves round away from zero: 0.25
/// gives "0.3".
QString Fixed(double value, int decimals, int width = 0);

/// The shortest text of a number, with at most `digits` significant digits (7 suits a float).
QString Number(double value, int digits = 15);

/// To a whole number, halves to even. Out of range gives the nearest limit, not-a-number 0.
std::int32_t RoundToInt(double value);
/// To a whole number, towards zero; limited likewise.
std::int32_t TruncateToInt(double value);

/// The number that the text begins with; blanks are skipped; 0 when there is none.
double LeadingNumber(const QString& text);
/// The whole text as a finite number, with a point or a comma; nothing when it isn't one.
std::optional<double> ParseNumber(const QString& text);

/// Names days and months in the program's language.
QLocale Locale();

/// Code page 1252. A character that it lacks becomes "?".
QByteArray Encode(const QString& text);
QString Decode(QByteArrayView bytes);

/// A field or a line of the user's files, in any alphabet: in code page 1252 if that has all its letters. Else the byte
/// 81 (hex), which the code page doesn't use, comes before the text in UTF-8.
QByteArray EncodeField(const QString& text);
QString DecodeField(QByteArrayView bytes);
/// Likewise a file of lines, with CR LF after each.
QByteArray EncodeLines(const QStringList& lines);

/// The longest beginning that takes at most so many bytes in a field. It never ends within a letter.
QString FitField(const QString& text, qsizetype bytes);
/// Likewise by the number of characters.
QString FitCharacters(const QString& text, qsizetype characters);

}  // namespace zarvo::text
