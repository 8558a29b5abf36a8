#include "program/shell/settings/settings_files.h"

#include "platform/core/files.h"
#include "platform/core/late_saves.h"
#include "program/instruments/instruments.h"
#include "program/marks/marks.h"
#include "program/marks/store/type_names.h"
#include "program/model/shell/lifecycle.h"
#include "program/navigation/navigation.h"
#include "program/program.h"
#include "program/routes/files/route_store.h"
#include "program/routes/routes.h"

namespace zarvo::shell {
namespace {

constexpr int kSecondsBetweenSaves = 60;

const routes::ActiveRoute& CrewsRoute(const Program& p) {
    if (p.marks.mobActive) return p.marks.routePutAside;
    const routes::ActiveRoute* const kept = routes::RouteKeptByMerge(p);
    return kept ? *kept : p.routes;
}

routes::ActiveRoute RouteInUse(Program& p) {
    const routes::ActiveRoute& route = CrewsRoute(p);
    // Where the simulator stands in for a GPS, its progress is not the boat's.
    const bool simulated = &route == &p.routes && p.navigation.Simulates() && HasHadGps(p.shell);
    return simulated ? navigation::RouteWithoutSimulator(p) : route;
}

// What no power cut may take back, not even within the next minute.
struct Orders {
    bool searching = false;
    std::optional<Position> anchor;
    QString route, fileSeal;
    std::vector<Position> points;
    int nextPoint = 0;
    std::optional<Position> directFrom;

    bool operator==(const Orders&) const = default;
};

Orders PresentOrders(const Program& p) {
    const navigation::State& nav = p.navigation;
    const routes::ActiveRoute& route = CrewsRoute(p);
    std::vector<Position> points;
    for (const routes::RoutePointRecord& point : route.Points()) points.push_back(point.Place());
    return {.searching = p.marks.mobActive,
            .anchor = nav.anchorWatchOn ? std::optional(Position{nav.anchorLon, nav.anchorLat}) : std::nullopt,
            .route = route.routeName,
            .fileSeal = route.fileSeal,
            .points = std::move(points),
            .nextPoint = route.nextPoint,
            .directFrom = route.ownLegStart};
}

RouteToResume ToResume(const Program& p, const routes::ActiveRoute& route) {
    if (route.pointCount == 0) return {};
    routes::RoutePoints points = route.PointsToStore();
    const QString file = route.fileSeal.isEmpty() ? QString() : route.routeName;
    if (routes::RouteStore(p.shell.routeFolder).Holds(file, points)) points.clear();
    return {file,           route.fileSeal,    route.NextToStore(), route.ownLegStart,
            route.isDirect, route.needsSaving, std::move(points)};
}

struct UsersRoute : RouteToResume {
    bool stays = false;
};

// Once for all the files that tell of it.
void NotePresentRoute(Program& p) {
    auto& users = p.Local<UsersRoute>();
    const routes::ActiveRoute route = RouteInUse(p);
    const bool demo = p.chart.onDemoChart && routes::IsSameRoute(route.routeName, routes::kDemoRoute);
    if (!demo && !users.stays && !p.shell.searchAndRescueOn) static_cast<RouteToResume&>(users) = ToResume(p, route);
}

QStringList SaveChoices(Program& p) {
    NotePresentRoute(p);
    QStringList failed;
    const auto save = [&](const QString& name, bool (*saver)(Program&)) {
        if (!saver(p)) failed << name;
    };
    save(kRouteUnderWay, SaveRouteUnderWay);
    save(kLastPositionFile, SaveLastPosition);
    save(kMainSettingsFile, SaveMainSettings);
    save(kPanelSettingsFile, SavePanelSettings);
    save(kLineStylesFile, SaveLineStyles);
    save(kOnOffFile, SaveOnOffFlags);
    save(kXteFile, SaveXteSettings);
    save(kDepthFile, SaveDepthSettings);
    save(kAnchorFile, SaveAnchorWatch);
    save(kPersonFile, SavePersonToFind);
    save(marks::TypeNamesFile(), marks::SaveMarkTypeNames);
    save("WpMarks", marks::SaveRefusedMarks);
    save(kWindowRectFile, SaveWindowRect);
    return failed;
}

void SaveIfDue(Program& p);

struct MinuteSave {
    explicit MinuteSave(Program& p) : timer(p.waiter, 1000, [&p] { SaveIfDue(p); }) {}
    Timer timer;
    Stamp savedAt;
    Orders orders;
    files::LateSaves saves;
};

// What fails has been logged, and still differs from its file a minute later.
void SaveIfDue(Program& p) {
    auto& last = p.Local<MinuteSave>();
    const Orders orders = PresentOrders(p);
    const bool due = p.clock.SecondsSince(last.savedAt) >= kSecondsBetweenSaves || last.orders != orders;
    if (!due || p.Local<Lifecycle>().closing || !last.saves.AreDone()) return;
    last.savedAt = p.clock.Now();
    last.orders = orders;
    last.saves = files::SaveLater([&p] {
        marks::SavePlaceOfPerson(p);
        SaveChoices(p);
    });
}

}  // namespace

QByteArray ReadSettingsFile(const Program& p, const char* name) {
    constexpr qint64 kMoreThanAnyHolds = 4096;
    return files::Read(p.shell.dataFolder + name, 0, kMoreThanAnyHolds).value_or(QByteArray());
}

bool HasSettingsFile(const Program& p, const char* name) { return files::Exists(p.shell.dataFolder + name); }

bool WriteSettingsFile(const Program& p, const char* name, const QByteArray& bytes) {
    return files::SaveIfChanged(p.shell.dataFolder + name, bytes);
}

QStringList SaveSettings(Program& p) {
    NoteOrderlyEnd(p);
    return SaveChoices(p) + instruments::SaveDataBoxConfig(p);
}

void SaveSettingsEachMinute(Program& p) {
    NotePresentRoute(p);
    p.Local<UsersRoute>().stays = PresentRoute(p).nextPoint > 0 && p.chart.onDemoChart;
    auto& first = p.Local<MinuteSave>();
    first.savedAt = p.clock.Now();
    first.orders = PresentOrders(p);
    first.timer.Start();
}

const RouteToResume& PresentRoute(const Program& p) { return p.Local<UsersRoute>(); }

}  // namespace zarvo::shell
