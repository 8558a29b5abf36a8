// Reads the waypoints and routes of a GPX document of any version, and makes marks and route points of them.
#pragma once

#include <QByteArray>
#include <functional>
#include <map>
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

struct GpxRoute {
    QString name;
    std::vector<GpxPoint> points;
};

// In the document's order; of the routes, those with points. Nothing unless the whole is well-formed.
std::optional<std::vector<GpxPoint>> ReadGpxWaypoints(const QByteArray& document);
std::optional<std::vector<GpxRoute>> ReadGpxRoutes(const QByteArray& document);

RoutePointRecord RoutePointFromGpx(const GpxPoint& point);

// The names that an import gives its marks: safe as file names, and not taken. A number that tells equal names apart
// is sought from the last one on.
class FreeMarkNames {
public:
    explicit FreeMarkNames(std::function<bool(const QString&)> isTaken) : isTaken_(std::move(isTaken)) {}
    QString NameFor(const QString& given);

private:
    std::function<bool(const QString&)> isTaken_;
    std::map<QString, int> lastNumbers_;  // by the name in front of the number
};

// The mark's type goes by its keywords.
marks::MarkRecord MarkFromGpx(const GpxPoint& point, FreeMarkNames& names);

}  // namespace zarvo::routes
