// "UnderWay.rou" holds the points of a route that no file has so. What else a start must know of the route follows in a
// last record, which is too short to be a point. All is in one file, since the power may go between the writes of two.
#include <algorithm>

#include "platform/core/files.h"
#include "platform/core/records.h"
#include "program/model/common/recorded_names.h"
#include "program/model/common/seal.h"
#include "program/model/shell/codecs.h"
#include "program/model/shell/lifecycle.h"
#include "program/program.h"
#include "program/routes/files/route_store.h"
#include "program/routes/routes.h"
#include "program/shell/settings/settings_files.h"

namespace zarvo::shell {
namespace {

using common::kSealLength;

struct Resumed {
    bool way = false;
};

constexpr int kLastRecordBytes = kLastNameLength + kSealLength + 4 + 2 + 2 + 8;
constexpr int kOlderLastRecordBytes = kLastRecordBytes + kSealLength;  // ends with a seal that no longer counts

// Where her leg begins.
enum StartOfLeg : std::int16_t { kDirectLine = -1, kAtRoutePoint, kAtDeletedPoint };

QString PathOfRoute(const Program& p) { return routes::RouteStore(p.shell.dataFolder).PathOf(kRouteUnderWay); }

QByteArray Encode(const RouteToResume& route) {
    const Position start = route.legStart.value_or(Position{});
    RecordWriter last;
    last.FixedText(common::RecordedForm(route.name, kLastNameLength), kLastNameLength);
    last.FixedText(route.fileSeal, kSealLength).Int32(route.nextPoint);
    last.Flag(route.needsSaving);
    last.Int16(route.isDirect ? kDirectLine : route.legStart ? kAtDeletedPoint : kAtRoutePoint);
    last.Int32(start.lon).Int32(start.lat);
    return routes::EncodePoints(route.unsaved) + last.Data();
}

RouteToResume Decode(const Program& p, const QByteArray& bytes) {
    RecordReader last(bytes, bytes.size() - bytes.size() % routes::kPointBytes);
    const QString name = last.FixedText(kLastNameLength);
    RouteToResume route{.name = routes::RouteStore(p.shell.routeFolder).Identify(name, kLastNameLength),
                        .fileSeal = last.FixedText(kSealLength),
                        .nextPoint = last.Int32(),
                        .needsSaving = last.Flag(),
                        .unsaved = routes::DecodePoints(bytes)};
    const int start = last.Int16();
    const Micro lon = last.Int32(), lat = last.Int32();
    if (route.name.isEmpty() && route.unsaved.empty()) route.name = name;  // to be told of
    if (start != kAtRoutePoint) route.legStart = Position{lon, lat};
    route.isDirect = start == kDirectLine;
    return route;
}

std::optional<RouteToResume> ReadRoute(const Program& p) {
    const QByteArray bytes = files::Read(PathOfRoute(p)).value_or(QByteArray());
    if (bytes.count('\0') == bytes.size()) return {};  // missing, or lost by the disk
    const auto lastRecord = bytes.size() % routes::kPointBytes;
    if (lastRecord == 0)  // an early version kept only the points here
        return RouteToResume{.name = p.routes.routeName, .unsaved = routes::DecodePoints(bytes)};
    if (lastRecord != kLastRecordBytes && lastRecord != kOlderLastRecordBytes) return {};
    return Decode(p, bytes);
}

}  // namespace

void LoadRouteUnderWay(Program& p) {
    const std::optional<RouteToResume> kept = ReadRoute(p);
    routes::State& route = p.routes;
    const QString name = kept ? kept->name : route.routeName;
    const routes::RouteStore store(p.shell.routeFolder);
    const bool hasPoints = !store.Read(name).value_or(routes::RoutePoints()).empty();
    if (!name.isEmpty() && (!hasPoints || store.IsCutShort(name))) p.Local<Lifecycle>().unread << name + ".rou";
    routes::LoadRoute(p, name);
    if (!kept) return;
    if (!kept->unsaved.empty()) {
        route.Replace(kept->unsaved);
        if (!kept->fileSeal.isEmpty()) route.fileSeal = kept->fileSeal;  // the file may be a newer one meanwhile
        routes::SwitchRouteLineOn(p);
    }
    if (route.pointCount == 0 || kept->nextPoint == 0) return;
    const bool sameNumbers = route.fileSeal == kept->fileSeal;  // else another PC has changed the route
    route.ResumeWay(sameNumbers ? kept->nextPoint : std::min(kept->nextPoint, route.pointCount), kept->legStart);
    route.isDirect = kept->isDirect;
    route.mayBeElsewhere = !sameNumbers;
    route.needsSaving = kept->needsSaving;
    p.Local<Resumed>().way = true;
}

bool HasResumedRoute(const Program& p) { return p.Local<Resumed>().way; }

bool SaveRouteUnderWay(Program& p) { return files::SaveIfChanged(PathOfRoute(p), Encode(PresentRoute(p))); }

}  // namespace zarvo::shell
