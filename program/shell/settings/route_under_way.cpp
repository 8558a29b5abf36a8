// "UnderWay.rou" holds the points of a route that no file has so. What else a start must know of the route follows in a
// last record, which is too short to be a point. All is in one file, since the power may go between the writes of two.
#include <QCryptographicHash>

#include "platform/core/files.h"
#include "platform/core/records.h"
#include "program/model/common/recorded_names.h"
#include "program/model/routes/state.h"
#include "program/model/shell/codecs.h"
#include "program/model/shell/main_settings.h"
#include "program/model/shell/state.h"
#include "program/program.h"
#include "program/routes/files/route_store.h"
#include "program/routes/routes.h"
#include "program/shell/settings/settings_files.h"

namespace zarvo::shell {
namespace {

// The settings hold the route's seal. Others that were copied back, or saved by a version that doesn't know this file,
// have another one.
struct Seals {
    QString present;
    QString before;  // stands in the file, too, for the power may go before the settings are saved
    bool resumed = false;
};

constexpr int kLastRecordBytes = kLastNameLength + 4 + 2 + 2 + 8 + kRouteSealLength;

QString PathOfRoute(const Program& p) { return routes::RouteStore(p.shell.dataFolder).PathOf(kRouteUnderWay); }

QString SealOf(const QByteArray& route) {
    return QCryptographicHash::hash(route, QCryptographicHash::Md5).toHex().left(kRouteSealLength);
}

QByteArray Encode(const RouteToResume& route) {
    const Position start = route.directFrom.value_or(Position{});
    RecordWriter last;
    last.FixedText(common::RecordedForm(route.name, kLastNameLength), kLastNameLength).Int32(route.nextPoint);
    last.Flag(route.needsSaving).Flag(route.directFrom.has_value()).Int32(start.lon).Int32(start.lat);
    return routes::EncodePoints(route.unsaved) + last.Data();
}

RouteToResume Decode(const Program& p, const QByteArray& bytes) {
    RecordReader last(bytes, bytes.size() - kLastRecordBytes);
    const QString name = last.FixedText(kLastNameLength);
    RouteToResume route{.name = routes::RouteStore(p.shell.routeFolder).Identify(name, kLastNameLength),
                        .nextPoint = last.Int32(),
                        .needsSaving = last.Flag(),
                        .unsaved = routes::DecodePoints(bytes)};
    const bool direct = last.Flag();
    const Micro lon = last.Int32(), lat = last.Int32();
    if (direct) route.directFrom = Position{lon, lat};
    return route;
}

std::optional<RouteToResume> ReadRoute(Program& p) {
    const QByteArray bytes = files::Read(PathOfRoute(p)).value_or(QByteArray());
    const QString settings = DecodeSettingsText(ReadSettingsFile(p, kMainSettingsFile), {}).value_or(QString());
    auto& seals = p.Local<Seals>();
    seals.present = DecodeMainSettings(settings).routeSeal;
    if (bytes.size() % routes::kPointBytes != kLastRecordBytes || !HasSettingsFile(p, kMainSettingsFile)) return {};
    const QString own = SealOf(bytes.chopped(kRouteSealLength)), before = bytes.last(kRouteSealLength);
    if (own == seals.present) seals.before = before;
    const bool unreadable = seals.present.size() < kRouteSealLength;  // then nothing speaks against the route
    const bool sealed = seals.present != kNoRouteSeal && (own == seals.present || before == seals.present);
    return unreadable || sealed ? std::optional(Decode(p, bytes)) : std::nullopt;
}

}  // namespace

void LoadRouteUnderWay(Program& p) {
    const std::optional<RouteToResume> kept = ReadRoute(p);
    routes::State& route = p.routes;
    routes::LoadRoute(p, kept ? kept->name : route.routeName);
    if (!kept) return;
    if (!kept->unsaved.empty()) {
        route.Replace(kept->unsaved);
        routes::SwitchRouteLineOn(p);
    }
    if (route.pointCount == 0) return;
    route.SetNext(kept->nextPoint);
    if (kept->directFrom) route.SteerFrom(*kept->directFrom, route.nextPoint);
    route.needsSaving = kept->needsSaving;
    p.Local<Seals>().resumed = true;
}

bool HasResumedRoute(Program& p) { return p.Local<Seals>().resumed; }

bool SaveRouteUnderWay(Program& p) {
    const QByteArray route = Encode(PresentRoute(p));
    auto& seals = p.Local<Seals>();
    if (const QString seal = SealOf(route); seal != seals.present) {
        seals.before = std::exchange(seals.present, seal);
    }
    return files::SaveIfChanged(PathOfRoute(p), route + seals.before.leftJustified(kRouteSealLength).toLatin1());
}

QString RouteSeal(Program& p) { return p.Local<Seals>().present; }

}  // namespace zarvo::shell
