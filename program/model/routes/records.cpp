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

std::span<const RoutePointRecord> RoutePlan::Points() const {
    return std::span(routePoints).subspan(1, std::clamp(pointCount, 0, int(routePoints.size()) - 1));
}

Position RoutePlan::PlaceOf(int number) const {
    return routePoints[std::clamp(number, 1, std::max(int(Points().size()), 1))].Place();
}

void RoutePlan::ReversePoints() {
    std::reverse(routePoints.begin() + 1, routePoints.begin() + 1 + pointCount);
    for (int* const point : {&selectedPoint, &infoPoint})
        if (HasPoint(*point)) *point = pointCount + 1 - *point;
}

void Way::GoOnTo(int number, int pointCount) {
    const int next = std::clamp(number, 1, std::max(pointCount, 1));
    if (next != nextPoint || pointCount == 0) *this = {.nextPoint = next, .mayBeElsewhere = mayBeElsewhere};
    atEnd = pointCount > 0 && number == pointCount + 1;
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
    selectedPoint = infoPoint = 0;
    beforeJump = atLastFix = std::nullopt;
    HerWay() = {};
    SetNext(next);
}

bool ActiveRoute::Insert(int number, RoutePointRecord point) {
    if (IsFull()) return false;
    number = std::clamp(number, 1, pointCount + 1);
    routePoints.insert(routePoints.begin() + number, std::move(point));
    routePoints.resize(pointLimit + 1);
    ++pointCount;
    for (int* const point : {&selectedPoint, &infoPoint}) *point += number <= *point;
    const bool isLast = number == pointCount;
    for (Way& way : Ways()) {
        if (number < way.nextPoint) ++way.nextPoint;
        way.atEnd &= !isLast;
    }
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
    for (Way& way : Ways())
        if (number < way.nextPoint) way.ownLegStart = LegStart(*this, way);
    const bool wasLast = number == pointCount;
    routePoints.erase(routePoints.begin() + number);
    routePoints.emplace_back();
    --pointCount;
    for (int* const point : {&selectedPoint, &infoPoint}) *point = number == *point ? 0 : *point - (number < *point);
    for (Way& way : Ways()) {
        if (number < way.nextPoint) --way.nextPoint;
        if (number == way.nextPoint) way.headedForNext = false;
        way.GoOnTo(way.atEnd && !wasLast ? pointCount + 1 : std::min(way.nextPoint, pointCount), pointCount);
        const auto start = std::exchange(way.ownLegStart, std::nullopt);
        if (!HasLeg(*this, way) || LegStart(*this, way) != start) way.ownLegStart = start;
        way.isDirect &= way.ownLegStart.has_value();
    }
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
    for (Way& way : Ways()) {
        way.headedForNext &= number != way.nextPoint;
        way.atEnd &= number != pointCount;
    }
    NoteEdit();
}

void ActiveRoute::NoteEdit() { needsSaving = true; }

}  // namespace zarvo::routes
