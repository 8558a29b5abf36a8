#include "program/model/routes/records.h"

#include <algorithm>
#include <cstdlib>

#include "platform/core/text.h"
#include "program/model/routes/leg.h"

namespace zarvo::routes {
namespace {

constexpr int kRoomAfterRaising = 100;

}  // namespace

RoutePointRecord PointAt(Position place, const QString& name, const QString& comment) {
    return {text::FitField(name, kPointNameLength), place.lon, place.lat, text::FitField(comment, kPointCommentLength)};
}

std::span<const RoutePointRecord> ActiveRoute::Points() const {
    return std::span(routePoints).subspan(1, std::clamp(pointCount, 0, int(routePoints.size()) - 1));
}

Position ActiveRoute::PlaceOf(int number) const {
    return routePoints[std::clamp(number, 1, std::max(int(Points().size()), 1))].Place();
}

void ActiveRoute::Take(const QString& name, const QString& seal, std::span<const RoutePointRecord> points, int next) {
    static_cast<RouteIdentity&>(*this) = {.routeName = name, .fileSeal = seal};
    Replace(points, next);
}

void ActiveRoute::Begin(std::span<const RoutePointRecord> points, int next, const QString& name) {
    static_cast<RouteIdentity&>(*this) = {.routeName = name, .needsSaving = true};
    Replace(points, next);
}

void ActiveRoute::Clear() {
    static_cast<RouteIdentity&>(*this) = {};
    Replace({});
}

void ActiveRoute::NoteSaved(const QString& name, const QString& seal) {
    routeName = name;
    fileSeal = seal;
    needsSaving = false;
}

bool ActiveRoute::IsStoredAs(const QString& name) const {
    return !fileSeal.isEmpty() && name.compare(routeName, Qt::CaseInsensitive) == 0;
}

RoutePoints ActiveRoute::PointsToStore() const {
    RoutePoints points(Points().begin(), Points().end());
    if (turnedRound) std::ranges::reverse(points);
    return points;
}

int ActiveRoute::NextToStore() const {
    if (atEnd) return pointCount + 1;
    return turnedRound ? pointCount + 1 - nextPoint : nextPoint;
}

void ActiveRoute::Replace(std::span<const RoutePointRecord> points, int next) {
    const int count = int(points.size());
    if (count > pointLimit) pointLimit = count + kRoomAfterRaising;
    RoutePoints filled(pointLimit + 1);  // `points` may lie in routePoints
    std::copy(points.begin(), points.end(), filled.begin() + 1);
    routePoints = std::move(filled);
    pointCount = count;
    beforeJump = atLastFix = std::nullopt;
    static_cast<Way&>(*this) = {};
    SetNext(next);
}

bool ActiveRoute::Insert(int number, RoutePointRecord point) {
    if (IsFull()) return false;
    number = std::clamp(number, 1, pointCount + 1);
    routePoints.insert(routePoints.begin() + number, std::move(point));
    routePoints.resize(pointLimit + 1);
    ++pointCount;
    const bool isLast = number == pointCount;
    ChangeWays({}, [&](Position) {
        if (number < nextPoint) ++nextPoint;
        atEnd &= !isLast;
    });
    NoteEdit();
    return true;
}

void ActiveRoute::StartFrom(RoutePointRecord point) {
    if (IsFull()) pointLimit = pointCount + 1;
    Insert(1, std::move(point));
    SetNext(2);
}

void ActiveRoute::Remove(int number) {
    if (!HasPoint(number)) return;
    ChangeWays({}, [&](Position) {
        if (number < nextPoint) ownLegStart = LegStart(*this);
    });
    const bool wasLast = number == pointCount;
    routePoints.erase(routePoints.begin() + number);
    routePoints.emplace_back();
    --pointCount;
    ChangeWays({}, [&](Position) {
        if (number < nextPoint) --nextPoint;
        if (number == nextPoint) headedForNext = false;
        GoOnTo(atEnd && !wasLast ? pointCount + 1 : std::min(nextPoint, pointCount));
        const auto start = std::exchange(ownLegStart, std::nullopt);
        if (!HasLeg(*this) || LegStart(*this) != start) ownLegStart = start;
        isDirect &= ownLegStart.has_value();
    });
    if (pointCount == 0) {  // the next one begins another route, in the order in which it is made
        turnedRound = false;
        atLastFix.reset();
    }
    NoteEdit();
}

void ActiveRoute::Move(int number, Position place) {
    if (!HasPoint(number)) return;
    routePoints[number].Lon = place.lon;
    routePoints[number].Lat = place.lat;
    ChangeWays({}, [&](Position) {
        headedForNext &= number != nextPoint;
        atEnd &= number != pointCount;
    });
    NoteEdit();
}

void ActiveRoute::NoteEdit() { needsSaving = true; }

}  // namespace zarvo::routes
