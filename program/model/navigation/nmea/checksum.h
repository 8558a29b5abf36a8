// The NMEA 0183 checksum, for the sentence reader and the autopilot output.
#pragma once

#include <QStringView>

namespace zarvo::navigation {

// The exclusive-or of all between a leading "$", if there is one, and the first "*" or the end.
inline int Checksum(QStringView sentence) {
    if (sentence.startsWith(u'$')) sentence = sentence.mid(1);
    int sum = 0;
    for (const QChar c : sentence) {
        if (c == u'*') break;
        sum ^= c.unicode();
    }
    return sum & 0xFF;
}

}  // namespace zarvo::navigation
