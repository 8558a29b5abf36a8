#include "program/model/routes/progress.h"

#include "platform/core/text.h"
#include "program/model/common/arithmetic.h"
#include "program/model/common/distance_text.h"
#include "program/model/routes/leg.h"

namespace zarvo::routes {
namespace {

using common::kSecondsPerMinute;

constexpr const char* kNoCourse = "--- ";

QString CourseBetween(Position from, Position to) { return CourseText(common::CourseDistance(from, to).WholeCourse()); }

}  // namespace

Eta EtaFromMinutes(float minutes, const QDateTime& now) {
    const QDateTime arrival = now.addSecs(qint64(text::RoundToInt(minutes)) * kSecondsPerMinute);
    return {arrival.toString("HH:mm"), int(now.date().daysTo(arrival.date()))};
}

bool IsInHours(float minutes) { return common::MinutesToHoursMinutes(minutes).hours > 0; }

QString TimeToGoText(float minutes) {
    const common::HoursMinutes split = common::MinutesToHoursMinutes(minutes);
    if (IsInHours(minutes)) {
        return QString::asprintf("%d:%02d", split.hours, text::TruncateToInt(split.minutes));
    }
    const int seconds = text::RoundToInt(double(minutes) * kSecondsPerMinute);
    return QString::asprintf("%d:%02d", seconds / kSecondsPerMinute, seconds % kSecondsPerMinute);
}

QString CourseText(int degrees) { return QString::asprintf("%03d", degrees); }

QString RangeText(double distance) { return text::Fixed(distance, common::DistanceDecimals(distance)); }

RouteProgress ProgressOf(const ActiveRoute& route, Position boat, float knots, const QDateTime& now) {
    const int next = route.nextPoint;
    const common::TimedLeg toNext = common::CourseDistanceTime(boat, route.NextPlace(), knots);
    float distance = toNext.distance;
    float minutes = toNext.minutes;
    for (int point = next; point < route.pointCount; ++point) {
        const auto leg = common::CourseDistanceTime(route.PlaceOf(point), route.PlaceOf(point + 1), knots);
        distance += leg.distance;
        minutes += leg.minutes;
    }
    const int following = FollowingPoint(route);
    const Eta atNext = EtaFromMinutes(toNext.minutes, now);
    const Eta atEnd = EtaFromMinutes(minutes, now);
    return {
        .legCourse = HasLeg(route) ? CourseBetween(LegStart(route), route.NextPlace()) : kNoCourse,
        .nextLegCourse =
            route.HasPoint(following) ? CourseBetween(route.NextPlace(), route.PlaceOf(following)) : kNoCourse,
        .bearingToNext = toNext.course,
        .bearingToNextText = CourseText(toNext.course),
        .distanceToNext = toNext.distance,
        .timeToNextText = TimeToGoText(toNext.minutes),
        .timeToNextInHours = IsInHours(toNext.minutes),
        .etaAtNext = atNext.text,
        .etaDayAtNext = atNext.days,
        .distanceToEnd = distance,
        .timeToEndText = TimeToGoText(minutes),
        .timeToEndInHours = IsInHours(minutes),
        .etaAtEnd = atEnd.text,
        .etaDayAtEnd = atEnd.days,
    };
}

}  // namespace zarvo::routes
