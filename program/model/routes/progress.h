// The boat's progress along the active route: bearings, distances, times and arrivals at the next
// point and at the end, as the data boxes show them.
#pragma once

#include <QDateTime>

#include "program/model/routes/state.h"

namespace zarvo::routes {

struct Eta {
    QString text;  // "hh:mm"
    int days = 0;  // after today
};
// The moment that many minutes, rounded, after the present minute, as the local clock will show it.
Eta EtaFromMinutes(float minutes, const QDateTime& now);

// "5:30" for 5.5 minutes; from one hour on, hours and minutes.
QString TimeToGoText(float minutes);
bool IsInHours(float minutes);
// Three digits, for 0..360; nothing is folded.
QString CourseText(int degrees);
// Two decimals below 10 nautical miles, one below 100.
QString RangeText(double distance);

// The route must have a point.
RouteProgress ProgressOf(const ActiveRoute& route, Position boat, float knots, const QDateTime& now);

}  // namespace zarvo::routes
