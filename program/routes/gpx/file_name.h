// Texts from foreign files on their way into a record or a file name.
#pragma once

#include <QString>

#include "platform/core/text.h"
#include "program/model/common/text_checks.h"

namespace zarvo::routes {

// The text as a record can hold it.
inline QString InCodePage(const QString& text) { return text::Decode(text::Encode(text)); }

// Each character that a file name can't hold, or that the code page lacks, becomes "_".
inline QString SafeFileName(const QString& name) {
    QString safe;
    for (const char32_t code : name.toUcs4()) {
        const QString character = QString::fromUcs4(&code, 1);
        QString refused;
        const bool usable = QChar::category(code) != QChar::Other_Control && InCodePage(character) == character &&
                            (code == U' ' || common::IsValidFileName(character, refused));
        safe += usable ? character : "_";
    }
    return safe;
}

}  // namespace zarvo::routes
