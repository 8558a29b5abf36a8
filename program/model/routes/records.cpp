#include "program/model/routes/records.h"

#include <algorithm>
#include <cstdlib>

#include "program/model/routes/leg.h"

namespace zarvo::routes {
namespace {

constexpr int kRoomAfterRaising = 100;

}  // namespace

RoutePointRecord PointAt(Position place, const QString& name, const QString& comment) {
    return {name.left(kPointNameLength), place.lon, place.lat, comment.left(kPointCommentLength)};
}

std::span<const RoutePointRecord> ActiveRoute::Points() const {
    return std::span(gaRoute).subspan(1, std::clamp(gnRouteCount, 0, int(gaRoute.size()) - 1));
}

Position ActiveRoute::PlaceOf(int number) const {
    return gaRoute[std::clamp(number, 1, std::max(int(Points().size()), 1))].Place();
}

int ActiveRoute::NextPointIn(std::span<const RoutePointRecord> earlier) const {
    const int count = int(earlier.size());
    for (int own = gnNextRoutePoint; own >= 1; --own) {
        // A round trip comes to a place twice; the nearest number is meant.
        int found = 0;
        for (int number = 1; number <= count; ++number) {
            const bool nearer = found == 0 || std::abs(number - own) < std::abs(found - own);
            if (nearer && earlier[number - 1].Place() == PlaceOf(own)) found = number;
        }
        if (found != 0) return own == gnNextRoutePoint ? found : std::min(found + 1, count);
    }
    return 1;
}

void ActiveRoute::Take(const QString& name, std::span<const RoutePointRecord> points, int next) {
    static_cast<RouteIdentity&>(*this) = {.gsRouteName = name, .gbHasFile = !points.empty()};
    Replace(points, next);
}

void ActiveRoute::Begin(std::span<const RoutePointRecord> points, int next, const QString& name) {
    static_cast<RouteIdentity&>(*this) = {.gsRouteName = name, .gbRouteChanged = true};
    Replace(points, next);
}

void ActiveRoute::Clear() {
    static_cast<RouteIdentity&>(*this) = {};
    Replace({});
}

void ActiveRoute::NoteSaved(const QString& name) {
    gsRouteName = name;
    gbHasFile = true;
    gbRouteChanged = false;
}

bool ActiveRoute::IsStoredAs(const QString& name) const {
    return gbHasFile && name.compare(gsRouteName, Qt::CaseInsensitive) == 0;
}

RoutePoints ActiveRoute::PointsToStore() const {
    RoutePoints points(Points().begin(), Points().end());
    if (gbTurnedRound) std::ranges::reverse(points);
    return points;
}

void ActiveRoute::Replace(std::span<const RoutePointRecord> points, int next) {
    const int count = int(points.size());
    if (count > gnRoutePointLimit) gnRoutePointLimit = count + kRoomAfterRaising;
    RoutePoints filled(gnRoutePointLimit + 1);  // `points` may lie in gaRoute
    std::copy(points.begin(), points.end(), filled.begin() + 1);
    gaRoute = std::move(filled);
    gnRouteCount = count;
    gnEndHandledCount = 0;
    ++gnOrderChanges;
    ownLegStart.reset();
    SetNext(next);
}

void ActiveRoute::SetNext(int number) {
    const int next = std::clamp(number, 1, std::max(gnRouteCount, 1));
    if (next != gnNextRoutePoint || gnRouteCount == 0) ownLegStart.reset();
    gnNextRoutePoint = next;
}

void ActiveRoute::SteerFrom(Position start, int number) {
    SetNext(number);
    ownLegStart = start;
    gnEndHandledCount = 0;
}

bool ActiveRoute::Insert(int number, RoutePointRecord point) {
    if (IsFull()) return false;
    number = std::clamp(number, 1, gnRouteCount + 1);
    gaRoute.insert(gaRoute.begin() + number, std::move(point));
    gaRoute.resize(gnRoutePointLimit + 1);
    ++gnRouteCount;
    if (number < gnNextRoutePoint) ++gnNextRoutePoint;
    NoteEdit();
    return true;
}

void ActiveRoute::StartFrom(RoutePointRecord point) {
    if (IsFull()) gnRoutePointLimit = gnRouteCount + 1;
    Insert(1, std::move(point));
    gnNextRoutePoint = 2;
}

void ActiveRoute::Remove(int number) {
    if (!HasPoint(number)) return;
    const Position start = LegStart(*this);
    gaRoute.erase(gaRoute.begin() + number);
    gaRoute.emplace_back();
    --gnRouteCount;
    if (number < gnNextRoutePoint) {
        --gnNextRoutePoint;
        if (LegStart(*this) != start) ownLegStart = start;
    }
    SetNext(gnNextRoutePoint);
    NoteEdit();
}

void ActiveRoute::Move(int number, Position place) {
    if (!HasPoint(number)) return;
    gaRoute[number].Lon = place.lon;
    gaRoute[number].Lat = place.lat;
    NoteEdit();
}

void ActiveRoute::KeepOrder() {
    gbTurnedRound = false;
    NoteEdit();
}

void ActiveRoute::Reverse() {
    gbTurnedRound = !gbTurnedRound;
    std::reverse(gaRoute.begin() + 1, gaRoute.begin() + 1 + std::ssize(Points()));
    gnEndHandledCount = 0;
    ++gnOrderChanges;
    ownLegStart.reset();
}

void ActiveRoute::NoteEdit() {
    gbRouteChanged = true;
    gnEndHandledCount = 0;
}

}  // namespace zarvo::routes
