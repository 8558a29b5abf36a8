// A route drafted from a stored track, and the buttons that make it finer or coarser.
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/questions/message_panel.h"
#include "program/common/questions/mode_panel.h"
#include "program/instruments/instruments.h"
#include "program/model/routes/thinning.h"
#include "program/routes/routes.h"
#include "program/tracks/internal.h"
#include "program/tracks/tracks.h"

namespace zarvo::tracks {
namespace {

struct Draft {
    QString trackStem;  // the change of day may load another old track meanwhile
};

bool RequirePoints(Program& p, const QString& stem) {
    if (HasTrackPoints(p, stem)) return true;
    common::ShowMessage(p, NoPointsText());
    return false;
}

// A track that began before the first fix opens with points at 0, 0.
std::vector<Position> LoadedPositions(const State& tracks) {
    std::vector<Position> positions;
    for (const TrackPointRecord& point : tracks.oldTrackPoints) {
        const Position place = point.Place();
        if (place != Position{})
            positions.push_back(place);
        else if (!positions.empty())
            positions.push_back(positions.back());
    }
    return positions;
}

void ShowDraftPanel(Program& p) {
    p.ui[ctl::ModeBadgeText].SetCaption(tr("Route track"));
    common::ShowModePanel(p, {.title = tr("A route draft has been created, but...")});
    p.ui[ctl::RouteFromTrackAdvice].SetCaption(
        tr("... you should adjust it to your needs.\r\n\r\nClick BETTER to make the route more accurate.\r\n\r\n"
           "Click LESS, if you have too many points.\r\n\r\n"
           "Later you should check and edit the route manually."));
    p.ui[ctl::RouteDraftMoreButton].Enable();
    p.ui[ctl::RouteDraftLessButton].Enable();
    p.ui[ctl::RouteFromTrackFrame].Show().Raise();
}

// False for a track without points.
bool RouteFromTrack(Program& p, const QString& trackStem, int filter) {
    routes::State& route = p.routes;
    if (!RequirePoints(p, trackStem)) return false;
    LoadOldTrack(p, trackStem);
    const std::vector<Position> track = LoadedPositions(p.tracks);
    if (track.empty()) return false;

    const routes::ThinnedTrack thinned = routes::ThinTrack(track, filter, p.tracks.trackCapacity, route.pointLimit);
    routes::RoutePoints points;
    for (const Position place : thinned.points) points.push_back(routes::PointAt(place));
    route.Begin(points, 1, "Track_" + trackStem);
    chart::RedrawInFull(p);
    instruments::RefreshDataBoxes(p);
    if (thinned.cut) {
        common::ShowMessage(p, tr("The route has too many points with this setting. Select another filter."));
    }
    p.ui[ctl::RouteFromTrackCount].SetCaption(tr("%1 route points").arg(route.pointCount));
    return true;
}

void ChangeFilter(Program& p, int step, ControlId pressed, ControlId other) {
    int& filter = p.routes.trackFilter;
    const int wanted = filter + step;
    filter = std::clamp(wanted, routes::kFinestFilter, routes::kCoarsestFilter);
    p.ui[other].Enable();
    p.ui[pressed].Enable(filter == wanted);
    RouteFromTrack(p, p.Local<Draft>().trackStem, filter);
}

void AcceptDraft(Program& p) {
    p.upstairs.DoCommand(p, menu::Command::EditRoute);
    p.ui[ctl::ModeTitle].SetCaption(tr("Now check and edit the route"));
    chart::CentreChart(p, p.routes.PlaceOf(1));
    p.ui[ctl::RouteFromTrackFrame].Hide();
}

}  // namespace

void OpenRouteDraft(Program& p, const QString& trackStem, int filter) {
    routes::State& route = p.routes;
    if (!routes::MayReplaceRoute(p) || !RequirePoints(p, trackStem)) return;
    routes::SwitchRouteLineOn(p);
    route.showNumbers = true;
    p.ui[ctl::RouteNumbersOption].SetChecked();
    route.trackFilter = filter;
    p.Local<Draft>().trackStem = trackStem;
    if (!RouteFromTrack(p, trackStem, filter)) return;
    route.draftedFromTrack = true;
    chart::CentreChart(p, route.PlaceOf(1));
    ShowDraftPanel(p);
}

void ConnectRouteDraft(Program& p) {
    for (Control* button : p.ui.Elements(ctl::RouteDraftButtons))
        button->OnClick([&p] { common::PlaySound(p, SoundName::Shutter); });
    p.ui[ctl::RouteDraftOkButton].OnClick([&p] { AcceptDraft(p); });
    p.ui[ctl::RouteDraftMoreButton].OnClick(
        [&p] { ChangeFilter(p, -1, ctl::RouteDraftMoreButton, ctl::RouteDraftLessButton); });
    p.ui[ctl::RouteDraftLessButton].OnClick(
        [&p] { ChangeFilter(p, 1, ctl::RouteDraftLessButton, ctl::RouteDraftMoreButton); });
}

}  // namespace zarvo::tracks
