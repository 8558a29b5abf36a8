// Man overboard: the start of a search puts the active route aside and steers to the place of the
// fall, which it keeps as a route file; its end writes that file again and puts the old route back.
// Nothing between the answer and the running search waits for the user or the disk.
#include "platform/core/late_saves.h"
#include "platform/core/paths.h"
#include "program/chart/chart.h"
#include "program/common/questions/ending.h"
#include "program/common/questions/message_panel.h"
#include "program/common/questions/mode_panel.h"
#include "program/common/questions/questions.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/marks/marks.h"
#include "program/marks/mob/mob_panel.h"
#include "program/model/marks/mob_track.h"
#include "program/navigation/navigation.h"
#include "program/panels/panels.h"
#include "program/program.h"
#include "program/routes/files/route_store.h"
#include "program/routes/routes.h"
#include "program/tracks/tracks.h"

namespace zarvo::marks {
namespace {

constexpr int kSavesCheckedEvery = 1000;  // milliseconds

void CheckSaves(Program& p);

struct Alarm {
    MobTrack track;  // the way up to there
    Stamp at;
    bool hadFix = false;
};

Alarm AlarmNow(const Program& p) {
    const tracks::State& recording = p.tracks;
    const int count = recording.recording ? std::min<int>(recording.pointCount, recording.trackPoints.size() - 1) : 0;
    std::vector<Position> points;
    for (int number = 1; number <= count; ++number) points.push_back(recording.trackPoints[number].Place());
    if (points.empty()) points.push_back(p.navigation.Boat());
    return {MobTrack(p.navigation.recentPlaces.WayUntil(std::move(points))), p.clock.Now(), p.navigation.InGpsMode()};
}

struct MobSearch {
    explicit MobSearch(Program& p) : savesTimer(p.waiter, kSavesCheckedEvery, [&p] { CheckSaves(p); }) {}

    QString routeName;         // of the file that holds the place
    QString keptRouteSavedAs;  // the file that is being written, if it needed one
    files::LateSaves saves;    // of the place and the kept route, as the search began
    Timer savesTimer;
    Alarm pressed;  // at the last press of the button: an earlier one may have been a drop of water
    bool practice = false;
    navigation::RunModeBeforeSearch runMode;
};

// The button asks again when another question covers this one.
void AskAboveBar(Program& p, common::Question question) {
    constexpr int kGap = 40;
    const int left = p.ui[ctl::MobPanel].Right();  // this question and the notices after it leave its figures free
    const int top = p.ui[ctl::FunctionKeyBar].Top() - common::kUsualQuestionSize.height() - kGap;
    question.settled = [&p, searching = p.marks.mobActive] { return p.marks.mobActive != searching; };
    question.place = QPoint(left, top);
    question.once = true;
    const auto ask = p.marks.mobActive ? common::AskToEnd : common::AskYesNo;
    ask(p, question);
}

// Left on, route mode would edit the search's route and save it under the name of the kept one.
void LeaveChartMode(Program& p) {
    p.routes.Abandon();
    p.marks.waypointMode = p.navigation.placingBoat = false;
    p.ui[ctl::EditPositionButton].Show();
    if (!p.ui[ctl::ModePanel].Visible()) return;
    common::HideModePanel(p);
    instruments::ShowDataBoxes(p);
}

void PutRouteAside(Program& p) {
    routes::CancelRouteMerge(p);
    LeaveChartMode(p);
    p.marks.routePutAside = p.routes;
    p.routes.Clear();
}

bool DisengageAutopilot(Program& p) {
    if (!p.routes.autopilotOn) return false;
    routes::StopAutopilotOutput(p);
    p.routes.NoteArrival();
    return true;
}

void SteerToPerson(Program& p, const Alarm& alarm) {
    State& state = p.marks;
    state.mobActive = true;
    state.mobAlarmAt = alarm.at;
    state.mobDelayMinutes = kNoMobDelay;
    state.mobDrift = {};
    state.mobAlarmPoint = state.mobFallPoint = alarm.track.AlarmPoint();

    const Position place = alarm.track.At(state.mobAlarmPoint);
    p.routes.Replace(std::array{routes::PointAt(place, routes::kMobPointName)});
    routes::SwitchRouteLineOn(p);
}

void ShowChange(Program& p) {
    navigation::FollowPerson(p);
    instruments::RenewDataBoxes(p);
    chart::RedrawInFull(p);
}

QString FreeMobRouteName(const Program& p) {
    const routes::RouteStore store(p.shell.routeFolder);
    const QString base = p.clock.LocalTime().toString("'MOB'_yyyy_MM_dd_");
    int number = 1;
    while (store.Has(base + QString::number(number))) ++number;
    return base + QString::number(number);
}

bool WritePlace(const Program& p, const MobSearch& search) {
    return routes::RouteStore(p.shell.routeFolder).Write(search.routeName, p.routes.Points());
}

void SavePlaceAndKeptRoute(Program& p, MobSearch& search) {
    const routes::RouteStore store(p.shell.routeFolder);
    routes::ActiveRoute& kept = p.marks.routePutAside;
    // The file of an earlier search may be the only copy of the route that it kept.
    search.keptRouteSavedAs = kept.IsUnsaved() ? store.FreeName(routes::kSavedRouteName) : QString();
    search.routeName = FreeMobRouteName(p);
    search.saves = files::SaveLater([&] {
        (void)WritePlace(p, search);
        if (kept.IsUnsaved()) (void)store.Write(search.keptRouteSavedAs, kept.PointsToStore());
    });
    search.savesTimer.Start();
}

// The kept route counts as saved only once the disk has it. Gives the names of the routes that it has refused.
QStringList NoteSaves(Program& p, MobSearch& search) {
    search.savesTimer.Stop();
    QStringList failed;
    for (const QString& file : std::exchange(search.saves, {}).Failed()) failed << paths::StemOf(file);
    const QString name = std::exchange(search.keptRouteSavedAs, {});
    routes::ActiveRoute& kept = p.marks.routePutAside;
    if (!name.isEmpty() && !failed.contains(name)) kept.NoteSaved(name, routes::SealOf(kept.PointsToStore()));
    return failed;
}

void CheckSaves(Program& p) {
    MobSearch& search = p.Local<MobSearch>();
    if (!search.saves.AreDone()) return;
    const QStringList failed = NoteSaves(p, search);
    if (!failed.isEmpty()) common::ShowMessage(p, common::NotSavedText(failed.join(", ")));
}

// False when the search's file could not be written.
bool CloseSearch(Program& p, MobSearch& search) {
    NoteSaves(p, search);
    p.marks.mobActive = false;
    CloseMobPanel(p);
    const bool written = routes::StoreRouteAs(p, search.routeName);
    if (p.marks.routePutAside.pointCount > 0) p.routes.TakeBack(p.marks.routePutAside);
    return written;
}

void StartSearch(Program& p, MobSearch& search) {
    const Alarm& pressed = search.pressed;
    search.practice = p.navigation.Simulates();
    // Who throws a lifebuoy first answers late. After that it may be about another fall.
    constexpr double kLongestThrow = 120;  // seconds
    const bool inTime = p.clock.SecondsSince(pressed.at) < kLongestThrow;
    const bool fixCameSince = !pressed.hadFix && p.navigation.InGpsMode();
    const Alarm alarm = inTime && !fixCameSince ? pressed : AlarmNow(p);
    p.marks.mobTrack = alarm.track;
    const bool autopilotWasOn = DisengageAutopilot(p);
    PutRouteAside(p);
    SteerToPerson(p, alarm);
    SavePlaceAndKeptRoute(p, search);  // before anything else can go wrong
    if (!p.tracks.recording) tracks::StartRecording(p);
    p.tracks.worthKeeping = true;

    OpenMobPanel(p, search.practice);
    search.runMode = navigation::TakeOverFromSimulator(p);
    chart::ChoosePreset(p, ctl::Scale1);
    chart::FindBoat(p);
    ShowChange(p);

    if (autopilotWasOn)  // by itself: the second press of a hurried hand must not dismiss it
        common::AskYesNo(p, {.title = routes::TakeTheHelmText(),
                             .text = routes::DisengagedText(),
                             .buttons = common::Buttons::Ok,
                             .asked = common::Asked::AsWarning});
}

void EndSearch(Program& p, MobSearch& search) {
    const bool written = CloseSearch(p, search);
    if (!search.practice) p.marks.personToFind.reset();
    navigation::RestoreRunMode(p, search.runMode);
    ShowChange(p);
    if (!written) common::TellNotSaved(p, search.routeName);
}

}  // namespace

void ManOverboard(Program& p) {
    MobSearch& search = p.Local<MobSearch>();
    p.ui[ctl::FunctionKeyBar].Hide();
    panels::SetPredictionPanelWide(p, false);
    if (p.marks.mobActive) {
        // Whoever has pressed the button may have seen somebody fall, and not know of this search.
        AskAboveBar(p, {.title = tr("Stop\n'Man over board'\nsearch?"),
                        .text = tr("A search is running. Yes gives up the course to the person."),
                        .asked = common::Asked::AsWarning,
                        .onYes = [&p, &search] { EndSearch(p, search); }});
    } else {
        search.pressed = AlarmNow(p);
        AskAboveBar(p, {.title = p.navigation.Simulates() ? tr("Do you want to test\nZarvo's Man over board function?")
                                                          : tr("Man over board?"),
                        .onYes = [&p, &search] { StartSearch(p, search); }});
    }
}

void AbandonSearch(Program& p) {
    if (!p.marks.mobActive) return;
    MobSearch& search = p.Local<MobSearch>();
    const bool written = CloseSearch(p, search);
    tracks::SuspendRecording(p);
    if (!written) common::TellBriefly(p, common::NotSavedText(search.routeName));
}

void SavePlaceOfPerson(Program& p) {
    if (!p.marks.mobActive) return;
    const MobSearch& search = p.Local<MobSearch>();
    if (!search.practice) p.marks.personToFind = {search.routeName, p.routes.NextPlace(), p.clock.LocalTime()};
    (void)WritePlace(p, search);
}

}  // namespace zarvo::marks
