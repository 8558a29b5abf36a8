// "SistePos.pos" carries the boat, the card, the route and the GPS port from one run to the next.
#include "platform/core/files.h"
#include "platform/core/paths.h"
#include "program/chart/chart.h"
#include "program/model/common/recorded_names.h"
#include "program/model/shell/codecs.h"
#include "program/model/shell/lifecycle.h"
#include "program/program.h"
#include "program/routes/files/route_store.h"
#include "program/shell/settings/settings_files.h"
#include "program/shell/shell.h"

namespace zarvo::shell {
namespace {

// Not for its time alone: at rest no file is written.
void KeepFix(const navigation::State& boat, LastPositionRecord& record) {
    const navigation::Fix& fix = boat.fix;
    if (!fix.clockRuns) {
        record.fix.reset();
    } else if (!record.fix || record.fix->place != fix.place || !boat.InGpsMode()) {
        record.fix = {fix.time, fix.place};
    }
}

// A name from the file must not lead out of its folder.
QString PlainNameOrNone(const QString& name) { return paths::IsPlainName(name) ? name : QString(); }

}  // namespace

void ReadLastPositionFile(Program& p) {
    const auto stored = DecodeLastPosition(ReadSettingsFile(p, kLastPositionFile));
    if (p.Local<Lifecycle>().unread.contains(kLastPositionFile)) {  // it may have told of a GPS
        p.shell.gpsPortStored = true;
        p.navigation.gpsPort = kUnknownGpsPort;
    }
    if (!stored) return;
    p.shell.lastPosition = *stored;
    p.shell.secondsOff = files::SavedAt(p.shell.dataFolder + kLastPositionFile).secsTo(p.clock.LocalTime());
    p.shell.gpsPortStored = stored->gpsPort != kNoGpsPort;
    p.navigation.gpsPort = stored->gpsPort > 0 ? stored->gpsPort : kUnknownGpsPort;
    p.navigation.gpsOnly = stored->gpsOnly;
    if (const auto settings = StoredGpsSettings(*stored)) p.navigation.gpsPortSettings = *settings;
    if (!stored->fix) return;
    p.navigation.fix.place = stored->fix->place;
    p.navigation.fix.time = stored->fix->time;
    p.navigation.fix.clockRuns = true;
}

void LoadLastPosition(Program& p) {
    const LastPositionRecord& last = p.shell.lastPosition;
    navigation::State& boat = p.navigation;
    if (!boat.positionReceived || boat.boatLon == 0 || boat.boatLat == 0) {
        boat.SetBoat({last.lon, last.lat});
        boat.placingBoat = false;
    }
    p.shell.lastCardName = last.chartCard;
    p.routes.routeName = routes::RouteStore(p.shell.routeFolder).Identify(last.route, kLastNameLength);
    p.tracks.lastTrackFile = PlainNameOrNone(last.track);
}

bool SaveLastPosition(Program& p) {
    LastPositionRecord& record = p.shell.lastPosition;
    const navigation::State& boat = p.navigation;
    const bool elsewhere = p.chart.onDemoChart && Position{record.lon, record.lat} != Position{};  // than the demo
    if (boat.boatLon != 0 && !elsewhere) record.lon = boat.boatLon;
    if (boat.boatLat != 0 && !elsewhere) record.lat = boat.boatLat;
    if (!p.chart.onDemoChart) record.waters = chart::ChartInUse(p);
    record.chartCard = p.chart.copyName;
    record.route = common::RecordedForm(PresentRoute(p).name, kLastNameLength);
    if (!p.tracks.lastTrackFile.isEmpty()) record.track = p.tracks.lastTrackFile;
    record.gpsOnly = boat.gpsOnly;
    KeepFix(boat, record);
    return WriteLastPosition(p.shell);
}

void NoteOrderlyEnd(Program& p) {
    LastPositionRecord& record = p.shell.lastPosition;
    const navigation::State& boat = p.navigation;
    if (boat.gpsFound) {
        record.gpsPort = boat.gpsPort;
    } else if (record.runCounter == 0) {
        record.gpsPort = kNoGpsPort;
    }
    record.gpsSettings = boat.gpsPortSettings;
    record.runCounter += 1;
}

}  // namespace zarvo::shell
