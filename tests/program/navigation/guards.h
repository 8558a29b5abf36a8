// All that stands guard or steers on board, to be compared before and after.
#pragma once

#include "program/program.h"

namespace zarvo::test {

struct Guard {
    QString name;
    bool on = false;
    QString how;  ///< its limits and places

    bool operator==(const Guard&) const = default;
};

inline std::vector<Guard> ReadGuards(const Program& p) {
    const navigation::State& nav = p.navigation;
    const routes::State& route = p.routes;
    const ais::State& ais = p.ais;
    std::vector<Guard> all;
    const auto add = [&all](const char* name, bool on, auto... values) {
        QStringList how;
        (how.append(QString("%1").arg(values)), ...);
        all.push_back({name, on, how.join(' ')});
    };
    add("GPS", nav.InGpsMode(), nav.lookingForGps);
    add("anchor watch", nav.anchorWatchOn, nav.anchorLon, nav.anchorLat, nav.anchorRadius, nav.anchorFilter);
    add("collision alarm", ais.ReceiverOn() && ais.soundAlarmOn && ais.showOnChart, ais.movingCpaMetres,
        ais.movingTcpaMinutes);
    add("silenced vessels", ais.silencedCount > 0, ais.silencedCount);
    const auto zones = std::ranges::count_if(p.marks.Marks(), [](const auto& mark) { return mark.AlarmRadius > 0; });
    add("alarm zones", zones > 0, zones);
    add("depth warning", nav.depthWarningOn, nav.warningDepth);
    add("off-course warning", route.xteWarningOn, route.xteMargin);
    add("autopilot", route.autopilotOn, route.autopilotPort, route.pointCount, route.nextPoint);
    add("recording", p.tracks.recording);
    add("search", p.marks.mobActive);
    return all;
}

}  // namespace zarvo::test
