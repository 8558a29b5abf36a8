// Routes for tests, written in degrees.
#pragma once

#include <initializer_list>

#include "program/model/routes/records.h"

namespace zarvo::routes {

inline Position At(double lat, double lon) { return {ToMicro(lon), ToMicro(lat)}; }

inline RoutePoints PointsAt(std::initializer_list<Position> places) {
    RoutePoints points;
    for (const Position place : places) points.push_back(PointAt(place));
    return points;
}

inline ActiveRoute RouteOf(const RoutePoints& points, int next) {
    ActiveRoute route;
    route.Replace(points, next);
    return route;
}

// Six miles north, then six miles east.
inline RoutePoints Dogleg() { return PointsAt({At(59, 10), At(59.1, 10), At(59.1, 10.2)}); }

// Due north from 59 N 10 E, 0.6 miles apart.
inline RoutePoints Northwards(int count) {
    RoutePoints points;
    for (int i = 0; i < count; ++i) points.push_back(PointAt(At(59 + 0.01 * i, 10)));
    return points;
}

}  // namespace zarvo::routes
