// "SistePos.pos" carries the boat, the card, the route and the GPS port from one run to the next.
#include "platform/core/paths.h"
#include "program/model/chart/state.h"
#include "program/model/navigation/state.h"
#include "program/model/routes/state.h"
#include "program/model/shell/codecs.h"
#include "program/model/tracks/state.h"
#include "program/program.h"
#include "program/routes/files/route_store.h"
#include "program/shell/settings/settings_files.h"
#include "program/shell/shell.h"

namespace zarvo::shell {
namespace {

// A name from the file must not lead out of its folder.
QString PlainNameOrNone(const QString& name) { return paths::IsPlainName(name) ? name : QString(); }

}  // namespace

void ReadLastPositionFile(Program& p) {
    const auto stored = DecodeLastPosition(ReadSettingsFile(p, kLastPositionFile));
    if (!stored) return;
    p.shell.grLastPosition = *stored;
    p.shell.gbGpsPortStored = stored->gpsPort != kNoGpsPort;
    p.navigation.gnGpsPort = stored->gpsPort > 0 ? stored->gpsPort : kUnknownGpsPort;
    p.navigation.gbGpsOnly = stored->gpsOnly;
    if (const auto settings = StoredGpsSettings(*stored)) p.navigation.gsGpsSettings = *settings;
}

void LoadLastPosition(Program& p) {
    const LastPositionRecord& last = p.shell.grLastPosition;
    navigation::State& boat = p.navigation;
    if (!boat.gbPositionReceived || boat.gnBoatLon == 0 || boat.gnBoatLat == 0) {
        boat.SetBoat({last.lon, last.lat});
        boat.gbPlaceBoatMode = false;
    }
    p.shell.gsLastCardName = last.chartCard;
    p.routes.gsRouteName = routes::RouteStore(p.shell.gsRouteFolder).Identify(last.route);
    p.tracks.gsTrackName = PlainNameOrNone(last.track);
}

bool SaveLastPosition(Program& p) {
    LastPositionRecord& record = p.shell.grLastPosition;
    const navigation::State& boat = p.navigation;
    const bool elsewhere = p.chart.gbDemoChart && Position{record.lon, record.lat} != Position{};  // than the demo
    if (boat.gnBoatLon != 0 && !elsewhere) record.lon = boat.gnBoatLon;
    if (boat.gnBoatLat != 0 && !elsewhere) record.lat = boat.gnBoatLat;
    record.chartCard = p.chart.gsCopyName;
    record.route = PresentRoute(p).name;
    if (!p.tracks.gsTrackName.isEmpty()) record.track = p.tracks.gsTrackName;
    record.gpsOnly = boat.gbGpsOnly;
    return WriteLastPosition(p.shell);
}

void NoteOrderlyEnd(Program& p) {
    LastPositionRecord& record = p.shell.grLastPosition;
    const navigation::State& boat = p.navigation;
    if (boat.gbGpsFound) {
        record.gpsPort = boat.gnGpsPort;
    } else if (record.runCounter == 0) {
        record.gpsPort = kNoGpsPort;
    }
    record.gpsSettings = boat.gsGpsSettings;
    record.runCounter += 1;
}

}  // namespace zarvo::shell
