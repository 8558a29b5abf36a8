// Man overboard: the start of a search puts the active route aside and steers to the place of the
// fall, which it keeps as a route file; its end writes that file again and puts the old route back.
// Nothing between the answer and the running search waits for the user.
#include <QScopedValueRollback>

#include "program/chart/chart.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/questions.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/marks/marks.h"
#include "program/marks/mob/mob_panel.h"
#include "program/model/marks/mob_track.h"
#include "program/model/shell/state.h"
#include "program/navigation/navigation.h"
#include "program/panels/panels.h"
#include "program/program.h"
#include "program/routes/files/route_store.h"
#include "program/routes/routes.h"
#include "program/settings/settings.h"
#include "program/tracks/tracks.h"

namespace zarvo::marks {
namespace {

constexpr char kSavedRouteName[] = "Saved_Route";

struct MobSearch {
    bool busy = false;  // a start or an end is under way
    QString routeName;  // of the file that holds the place
    routes::ActiveRoute keptRoute;
    navigation::RunModeBeforeSearch runMode;
};

bool AskAboveBar(Program& p, const TextPair& title) {
    constexpr int kGap = 40;
    const int left = p.ui[ctl::MobPanel].Right();  // this question and the notices after it leave its figures free
    const int top = p.ui[ctl::FunctionKeyBar].Top() - p.ui[ctl::QuestionPanel].Height() - kGap;
    return common::AskYesNo(p, {.title = title, .place = QPoint(left, top)});
}

// Left on, route mode would edit the search's route and save it under the name of the kept one.
void LeaveRouteMode(Program& p) {
    const bool editing = p.routes.routeMode;
    p.routes.BreakOffEditing();
    if (!editing) return;
    p.ui.Hide({ctl::ModePanel, ctl::ModeBadge});
    common::ShowCornerHotSpots(p);
    instruments::ShowDataBoxes(p);
}

bool PutRouteAside(Program& p, MobSearch& search) {
    routes::CancelRouteMerge(p);
    LeaveRouteMode(p);
    routes::State& route = p.routes;
    const bool hasRoute = route.pointCount > 0;
    const bool unsaved = hasRoute && (route.routeName.isEmpty() || route.needsSaving);
    // The file of an earlier search may be the only copy of the route that it kept.
    const QString name = routes::RouteStore(p.shell.routeFolder).FreeName(kSavedRouteName);
    const bool written = !unsaved || routes::StoreRouteAs(p, name);
    search.keptRoute = route;
    route.Clear();
    return written;
}

// The track up to this moment; only the boat's position when none has been recorded.
MobTrack TrackUntilNow(Program& p) {
    const tracks::State& recording = p.tracks;
    const int count = recording.recording ? std::min<int>(recording.pointCount, recording.trackPoints.size() - 1) : 0;
    std::vector<Position> points;
    for (int number = 1; number <= count; ++number) points.push_back(recording.trackPoints[number].Place());
    if (points.empty()) points.push_back(p.navigation.Boat());
    return MobTrack(std::move(points));
}

bool DisengageAutopilot(Program& p) {
    if (!p.routes.autopilotOn) return false;
    routes::StopAutopilotOutput(p);
    p.routes.NoteArrival();
    return true;
}

void SteerToPerson(Program& p, const MobTrack& track) {
    State& state = p.marks;
    state.mobActive = true;
    state.mobDelayMinutes = kNoMobDelay;
    state.mobDriftSpeed = 0;
    state.mobDriftDirection = 0;
    state.mobAlarmPoint = state.mobFallPoint = track.AlarmPoint();

    const Position place = track.At(track.AlarmPoint());
    p.routes.Replace(std::array{routes::PointAt(place, routes::kMobPointName)});
    routes::SwitchRouteLineOn(p);
}

void ShowChange(Program& p) {
    navigation::FollowPerson(p);
    instruments::RenewDataBoxes(p);
    chart::RedrawInFull(p);
}

QString FreeMobRouteName(Program& p) {
    const routes::RouteStore store(p.shell.routeFolder);
    const QString base = p.clock.LocalTime().toString("'MOB'_yyyy_MM_dd_");
    int number = 1;
    while (store.Has(base + QString::number(number))) ++number;
    return base + QString::number(number);
}

bool WritePlace(Program& p, const MobSearch& search) {
    return routes::RouteStore(p.shell.routeFolder).Write(search.routeName, p.routes.Points());
}

// False when the search's file could not be written.
bool CloseSearch(Program& p, const MobSearch& search) {
    p.marks.mobActive = false;
    CloseMobPanel(p);
    const bool written = routes::StoreRouteAs(p, search.routeName);
    if (search.keptRoute.pointCount > 0) p.routes.TakeBack(search.keptRoute);
    return written;
}

void StartSearch(Program& p, MobSearch& search) {
    const bool practice = p.navigation.simulating;
    if (!AskAboveBar(p, practice ? TextPair{"Vil du teste\nMann over bord funksjonen?",
                                            "Do you want to test\nZarvo's Man over board function?"}
                                 : TextPair{"Mann over bord?", "Man over board?"})) {
        return;
    }
    p.marks.mobTrack = TrackUntilNow(p);
    const bool autopilotWasOn = DisengageAutopilot(p);
    const bool routeWritten = PutRouteAside(p, search);
    SteerToPerson(p, p.marks.mobTrack);
    search.routeName = FreeMobRouteName(p);
    const bool placeWritten = WritePlace(p, search);  // before anything else can go wrong
    if (!p.tracks.recording) tracks::StartRecording(p);
    p.tracks.worthKeeping = true;

    settings::ApplyLanguageTexts(p);
    OpenMobPanel(p, practice);
    search.runMode = navigation::TakeOverFromSimulator(p);
    chart::ChoosePreset(p, ctl::Scale1);
    chart::FindBoat(p);
    ShowChange(p);

    if (!placeWritten) common::ShowMessage(p, common::NotSavedText(search.routeName));
    if (autopilotWasOn)  // by itself: the second press of a hurried hand must not dismiss it
        common::AskYesNo(p, {.title = routes::TakeTheHelmText(),
                             .text = routes::DisengagedText(),
                             .buttons = common::Buttons::Ok,
                             .asked = common::Asked::AsWarning});
    if (!routeWritten) common::TellNotSaved(p, kSavedRouteName);
}

void EndSearch(Program& p, MobSearch& search) {
    common::ArrangeTopPanels(p);
    if (!AskAboveBar(p, {"Stoppe\n'Mann over bord'\nsøket?", "Stop\n'Man over board'\nsearch?"})) return;
    const bool written = CloseSearch(p, search);
    settings::ApplyLanguageTexts(p);
    navigation::RestoreRunMode(p, search.runMode);
    ShowChange(p);
    if (!written) common::TellNotSaved(p, search.routeName);
}

}  // namespace

void ManOverboard(Program& p) {
    MobSearch& search = p.Local<MobSearch>();
    if (search.busy) return;
    const QScopedValueRollback busy(search.busy, true);
    p.ui[ctl::FunctionKeyBar].Hide();
    panels::SetPredictionPanelWide(p, false);
    common::WaitSeconds(p, common::kMomentSeconds);
    if (p.marks.mobActive)
        EndSearch(p, search);
    else
        StartSearch(p, search);
}

void AbandonSearch(Program& p) {
    if (!p.marks.mobActive) return;
    const MobSearch& search = p.Local<MobSearch>();
    const bool written = CloseSearch(p, search);
    tracks::SuspendRecording(p);
    if (written) return;
    common::AskYesNo(p, {.title = common::NotSavedText(search.routeName),
                         .buttons = common::Buttons::Ok,
                         .automatic = common::AutomaticYes::After20Seconds});
}

void SavePlaceOfPerson(Program& p) {
    if (p.marks.mobActive) (void)WritePlace(p, p.Local<MobSearch>());
}

const routes::ActiveRoute* RouteKeptBySearch(Program& p) {
    return p.marks.mobActive ? &p.Local<MobSearch>().keptRoute : nullptr;
}

}  // namespace zarvo::marks
