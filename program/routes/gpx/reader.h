// Reads the points of a GPX document of any version, and makes marks and route points of them.
#pragma once

#include <QByteArray>
#include <functional>
#include <optional>
#include <vector>

#include "program/model/marks/records.h"
#include "program/model/routes/records.h"

namespace zarvo::routes {

struct GpxPoint {
    Position place;  // a coordinate that is missing or impossible is 0
    QString name;
    QString comment;
    QString description;
};

inline constexpr const char* kWaypointTag = "wpt";
inline constexpr const char* kRoutePointTag = "rtept";

// The elements with this tag, in the document's order. Nothing unless the whole is well-formed.
std::optional<std::vector<GpxPoint>> ReadGpxPoints(const QByteArray& document, const QString& tag);

RoutePointRecord RoutePointFromGpx(const GpxPoint& point);
// The mark gets a name that is safe as a file name and not taken, and a type by its keywords.
marks::MarkRecord MarkFromGpx(const GpxPoint& point, const std::function<bool(const QString&)>& isNameTaken);

}  // namespace zarvo::routes
