#include "program/model/common/text_checks.h"

#include <algorithm>

#include "platform/core/text.h"

namespace zarvo::common {

bool CheckIfValid(const QString& valid, const QString& text) {
    return std::all_of(text.begin(), text.end(), [&valid](QChar c) { return valid.contains(c, Qt::CaseInsensitive); });
}

bool IsValidFileName(const QString& name, QString& badCharacter) {
    if (name.isEmpty()) {
        badCharacter.clear();
        return false;
    }
    for (const QChar c : QStringView(u"*|\\/:<>?\"")) {
        if (name.contains(c)) {
            badCharacter = c;
            return false;
        }
    }
    return true;
}

QString OneLine(QString text) {
    for (QChar& c : text) c = std::max(c, QChar(u' '));
    return text;
}

double TypedNumber(const QString& typed) { return text::LeadingNumber(DecimalCommaToPoint(typed)); }

QString DecimalCommaToPoint(QString text) {
    if (const qsizetype comma = text.indexOf(','); comma >= 0) text[comma] = '.';
    return text;
}

QString CommasToDots(QString text) { return text.replace(',', '.'); }

}  // namespace zarvo::common
