// "UnderWay.rou" holds the points of a route that no file has so. What else a start must know of the route follows in a
// last record, which is too short to be a point. All is in one file, since the power may go between the writes of two.
//
// The settings hold the seal of this file. Settings that were copied back, or saved by a version that doesn't know this
// file, have another one. The disk may refuse either: so the settings get the seal only once the file is there, and
// until then the file ends with the seal that they still have, and counts with that.
#include <algorithm>

#include "platform/core/files.h"
#include "platform/core/records.h"
#include "program/model/common/recorded_names.h"
#include "program/model/common/seal.h"
#include "program/model/routes/state.h"
#include "program/model/shell/codecs.h"
#include "program/model/shell/lifecycle.h"
#include "program/model/shell/main_settings.h"
#include "program/model/shell/state.h"
#include "program/program.h"
#include "program/routes/files/route_store.h"
#include "program/routes/routes.h"
#include "program/shell/settings/settings_files.h"

namespace zarvo::shell {
namespace {

using common::kSealLength;
using common::SealOf;

struct Resumed {
    bool way = false;
};

struct SealedRoute {
    QString seal;
};

constexpr int kLastRecordBytes = kLastNameLength + kSealLength + 4 + 2 + 2 + 8 + kSealLength;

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
    RecordReader last(bytes, bytes.size() - kLastRecordBytes);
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

QString SealInSettings(const Program& p) {
    const QString settings = DecodeSettingsText(ReadSettingsFile(p, kMainSettingsFile), {}).value_or(QString());
    return DecodeMainSettings(settings).routeSeal;
}

// As the next save finds it: new settings have none.
QString SealToKeep(const Program& p) {
    const QString seal = SealInSettings(p);
    return seal.size() < kSealLength ? kNoRouteSeal : seal;
}

std::optional<RouteToResume> ReadRoute(Program& p) {
    const QByteArray bytes = files::Read(PathOfRoute(p)).value_or(QByteArray());
    const QString seal = SealInSettings(p);
    const bool hasSettings =
        HasSettingsFile(p, kMainSettingsFile) || p.Local<Lifecycle>().unread.contains(kMainSettingsFile);
    const auto lastRecord = bytes.size() % routes::kPointBytes;
    if (!hasSettings) return {};
    if (lastRecord == 0 && seal == kNoRouteSeal)  // the version before kept only the points here
        return RouteToResume{.name = p.routes.routeName, .unsaved = routes::DecodePoints(bytes)};
    if (lastRecord != kLastRecordBytes) return {};
    const bool unreadable = seal.size() < kSealLength;  // then nothing speaks against the route
    const bool sealed = seal == SealOf(bytes.chopped(kSealLength)) || seal == bytes.last(kSealLength);
    return unreadable || sealed ? std::optional(Decode(p, bytes)) : std::nullopt;
}

}  // namespace

void LoadRouteUnderWay(Program& p) {
    const std::optional<RouteToResume> kept = ReadRoute(p);
    routes::State& route = p.routes;
    const QString name = kept ? kept->name : route.routeName;
    const routes::RouteStore store(p.shell.routeFolder);
    if (!name.isEmpty() && (!store.Read(name) || store.IsCutShort(name))) p.Local<Lifecycle>().unread << name + ".rou";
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

bool HasResumedRoute(Program& p) { return p.Local<Resumed>().way; }

bool SaveRouteUnderWay(Program& p) {
    const QByteArray route = Encode(PresentRoute(p));
    const QString own = SealOf(route);
    QString& seal = p.Local<SealedRoute>().seal = SealToKeep(p);
    if (seal == own) return files::SaveIfChanged(PathOfRoute(p), route + QByteArray(kSealLength, ' '));
    const bool saved = files::SaveIfChanged(PathOfRoute(p), route + seal.toLatin1().leftJustified(kSealLength));
    // It may only be on its way.
    if (files::Read(PathOfRoute(p)).value_or(QByteArray()).startsWith(route)) seal = own;
    return saved;
}

const QString& RouteSeal(Program& p) { return p.Local<SealedRoute>().seal; }

}  // namespace zarvo::shell
