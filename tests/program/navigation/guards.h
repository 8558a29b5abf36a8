// All that stands guard or steers on board, to be compared before and after.
#pragma once

#include "program/model/ais/state.h"
#include "program/model/marks/state.h"
#include "program/model/navigation/state.h"
#include "program/model/routes/state.h"
#include "program/model/tracks/state.h"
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
    add("GPS", nav.InGpsMode(), nav.gbGpsCheckRunning);
    add("anchor watch", nav.gbAnchorWatchOn, nav.gnAnchorLon, nav.gnAnchorLat, nav.gdAnchorRadius, nav.gnAnchorFilter);
    add("collision alarm", ais.gbAisPortOn && ais.gbAisSoundAlarm && ais.gbShowAisGraphics, ais.gnCpaMoving,
        ais.gnTcpaMoving);
    add("silenced vessels", ais.gnAisSilencedCount > 0, ais.gnAisSilencedCount);
    const auto zones = std::ranges::count_if(p.marks.Marks(), [](const auto& mark) { return mark.AlarmRadius > 0; });
    add("alarm zones", zones > 0, zones);
    add("depth warning", nav.gbDepthWarningOn, nav.gnWarningDepth);
    add("off-course warning", route.gbXteWarningOn, route.gnXteMargin);
    add("autopilot", route.gbAutopilotOn, route.gnAutopilotPort, route.gnRouteCount, route.gnNextRoutePoint);
    add("recording", p.tracks.gbTracking);
    add("search", p.marks.gbMobActive);
    return all;
}

}  // namespace zarvo::test
