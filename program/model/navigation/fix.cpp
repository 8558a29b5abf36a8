/*
 * Makes text and a UTC moment from the time as it was sent; "120005.50" reads "UTC - 12:00:05", as
 * both methods leave the decimals out.
 */
#include "program/model/navigation/fix.h"

#include <QTimeZone>

namespace zarvo::navigation {

QString Fix::UtcText() const { return "UTC - " + time.mid(0, 2) + ":" + time.mid(2, 2) + ":" + time.mid(4, 2); }

QDateTime Fix::Utc() const {
    constexpr int kTimeDigits = 6;
    const QTime clock = QTime::fromString(time.left(kTimeDigits), "hhmmss");
    return date.isValid() && clock.isValid() ? QDateTime(date, clock, QTimeZone::utc()) : QDateTime();
}

}  // namespace zarvo::navigation
