// "UnderWay.rou" holds the points of a route that no file has so. What else a start must know of the route follows in a
// last record, which is too short to be a point. All is in one file, since the power may go between the writes of two.
#include <QCryptographicHash>

#include "platform/core/files.h"
#include "platform/core/records.h"
#include "program/model/common/recorded_names.h"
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

// The settings hold the seal of this file, or none for a route that its own file has as it is. Settings that were
// copied back, or saved by a version that doesn't know this file, have another one.
struct Seals {
    QString present = kNoRouteSeal;
    QString before;  // stands in this file until the settings have the present one, for the power may go meanwhile
    QString route;   // the name of the route that the settings go with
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
    QString& seal = p.Local<Seals>().present;
    seal = DecodeMainSettings(settings).routeSeal;
    const bool hasSettings =
        HasSettingsFile(p, kMainSettingsFile) || p.Local<Lifecycle>().unread.contains(kMainSettingsFile);
    if (bytes.size() % routes::kPointBytes != kLastRecordBytes || !hasSettings) return {};
    const bool unreadable = seal.size() < kRouteSealLength;  // then nothing speaks against the route
    const bool sealed = seal == SealOf(bytes.chopped(kRouteSealLength)) || seal == bytes.last(kRouteSealLength);
    return unreadable || sealed ? std::optional(Decode(p, bytes)) : std::nullopt;
}

bool Write(Program& p, const QByteArray& route) {
    const QByteArray before = p.Local<Seals>().before.toLatin1();
    return files::SaveIfChanged(PathOfRoute(p), route + before.leftJustified(kRouteSealLength));
}

}  // namespace

void LoadRouteUnderWay(Program& p) {
    const std::optional<RouteToResume> kept = ReadRoute(p);
    routes::State& route = p.routes;
    const QString name = kept ? kept->name : route.routeName;
    if (!name.isEmpty() && !routes::RouteStore(p.shell.routeFolder).Read(name))
        p.Local<Lifecycle>().unread << name + ".rou";
    routes::LoadRoute(p, name);
    auto& seals = p.Local<Seals>();
    seals.route = route.routeName;
    if (!kept) return;
    if (!kept->unsaved.empty()) {
        route.Replace(kept->unsaved);
        routes::SwitchRouteLineOn(p);
    }
    if (route.pointCount == 0) return;
    route.ResumeWay(kept->nextPoint, kept->directFrom);
    route.needsSaving = kept->needsSaving;
    seals.resumed = true;
}

bool HasResumedRoute(Program& p) { return p.Local<Seals>().resumed; }

bool SaveRouteUnderWay(Program& p) {
    const RouteToResume& present = PresentRoute(p);
    auto& seals = p.Local<Seals>();
    const bool stored = present.unsaved.empty();
    const bool wasStored = seals.present == kNoRouteSeal;
    if (stored && wasStored && present.name == seals.route) return true;
    const QByteArray route = Encode(present);
    const QString seal = stored ? kNoRouteSeal : SealOf(route);
    if (seal == seals.present && !stored) return true;
    seals = {seal, seals.present, present.name, seals.resumed};
    return Write(p, route);
}

bool SettleRouteUnderWay(Program& p) {
    auto& seals = p.Local<Seals>();
    if (std::exchange(seals.before, QString()).isEmpty()) return true;
    if (seals.present != kNoRouteSeal) return Write(p, Encode(PresentRoute(p)));
    return files::SaveIfChanged(PathOfRoute(p), {});  // deleting it would wait for the disk
}

QString RouteSeal(Program& p) { return p.Local<Seals>().present; }

}  // namespace zarvo::shell
