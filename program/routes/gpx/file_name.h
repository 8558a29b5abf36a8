// Names from anywhere on their way into a file's name.
#pragma once

#include <QList>
#include <QString>

#include "program/model/common/text_checks.h"

namespace zarvo::routes {

// Each character that a file's name can't hold becomes "_".
inline QString SafeFileName(const QString& name) {
    QString safe;
    for (const char32_t code : name.toUcs4()) {
        const QString character = QString::fromUcs4(&code, 1);
        QString refused;
        const bool usable =
            QChar::category(code) != QChar::Other_Control && common::IsValidFileName(character, refused);
        safe += usable ? character : "_";
    }
    return safe;
}

}  // namespace zarvo::routes
