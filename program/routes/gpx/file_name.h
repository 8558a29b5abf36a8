// Names from foreign files on their way into a file name.
#pragma once

#include <QString>

#include "platform/core/text.h"
#include "program/common/logic/text_checks.h"

namespace zarvo::routes {

// Each character that a file name can't hold, or that the code page lacks, becomes "_".
inline QString SafeFileName(const QString& name) {
    QString safe;
    for (const char32_t code : name.toUcs4()) {
        const QString character = QString::fromUcs4(&code, 1);
        QString refused;
        const bool usable = QChar::category(code) != QChar::Other_Control &&
                            text::Decode(text::Encode(character)) == character &&
                            (code == U' ' || common::IsValidFileName(character, refused));
        safe += usable ? character : "_";
    }
    return safe;
}

}  // namespace zarvo::routes
