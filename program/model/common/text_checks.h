// Checks of typed names, and the replacement of decimal commas.
#pragma once

#include <QString>

namespace zarvo::common {

// Whether every character of `text` occurs in `valid`, in any letter case.
bool CheckIfValid(const QString& valid, const QString& text);

// Whether a typed name can name a file. If not, `badCharacter` is the reason, or empty for an
// empty name.
bool IsValidFileName(const QString& name, QString& badCharacter);

// Control characters become blanks, so a line break is two of them.
QString OneLine(QString text);

// The number that a typed text begins with, where a decimal comma counts as the point; 0 when there is none.
double TypedNumber(const QString& typed);

// The text with its first comma replaced by a dot.
QString DecimalCommaToPoint(QString text);
// The text with every comma replaced by a dot.
[[nodiscard]] QString CommasToDots(QString text);

}  // namespace zarvo::common
