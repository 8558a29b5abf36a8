// The local time offset as its window and "offsetutc.txt" hold it: a sign, hours and minutes.
#pragma once

#include <QString>

namespace zarvo::panels {

struct OffsetTexts {
    QString sign;
    QString hours;
    QString minutes;
};

// The sign applies to hours and minutes together; any sign but "-" is a plus.
int OffsetSeconds(const OffsetTexts& texts);
OffsetTexts OffsetTextsOf(int seconds);
// "UTC +1:00", or "UTC" without an offset.
QString ZoneText(int seconds);

// What is left of a text typed into each box.
QString AcceptedSign(const QString& typed);
QString AcceptedHours(const QString& typed);
QString AcceptedMinutes(const QString& typed);

}  // namespace zarvo::panels
