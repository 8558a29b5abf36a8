// A mutation seldom hits a sentence's checksum, so the targets mend it.
#pragma once

#include <QStringList>

#include "program/model/navigation/nmea/checksum.h"

namespace zarvo::fuzz {

/// The text's lines with their ends. In each, a "*" with nothing but the line end behind it gets the right checksum.
inline QStringList LinesWithChecksums(const QByteArray& bytes) {
    QStringList lines = QString::fromLatin1(bytes).split('\n');
    for (QString& line : lines) {
        if (line.endsWith('*')) line += QString::asprintf("%02X\r", navigation::Checksum(QStringView(line).mid(1)));
        line += '\n';
    }
    return lines;
}

}  // namespace zarvo::fuzz
