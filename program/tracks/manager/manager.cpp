// The track manager: showing, replaying, merging and deleting stored tracks, and making a route of
// one.
#include <algorithm>

#include "program/chart/chart.h"
#include "program/common/questions/message_panel.h"
#include "program/common/questions/questions.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/panels/panels.h"
#include "program/routes/routes.h"
#include "program/tracks/internal.h"
#include "program/tracks/store/labels.h"
#include "program/tracks/store/merge.h"

namespace zarvo::tracks {
namespace {

constexpr QPoint kMergeDialogPlace{248, 104};
constexpr int kDraftFilter = 3;

struct Track {
    QString stem;
    QString label;  // as the questions show it
};

// Also the track last loaded.
struct FirstToMerge : Track {};

struct ListedTracks {
    QStringList stems;  // of each row
};

std::vector<Track> SelectedTracks(const Program& p) {
    const Control& labels = p.ui[ctl::TrackLabelList];
    std::vector<Track> tracks;
    for (const int row : labels.SelectedRows()) {
        tracks.push_back({p.Local<ListedTracks>().stems.value(row), WithoutSources(labels.Item(row).trimmed())});
    }
    return tracks;
}

void Refuse(Program& p, const QString& reason) {
    common::Tell(p, reason);
    chart::DrawTheChart(p);
}

// The track for a command that loads one; nothing after a notice. Only a route can be made of the one being recorded.
std::optional<Track> TakeTrackToLoad(Program& p, bool forRoute = false) {
    routes::ResetTrackMerge(p);
    const std::vector<Track> tracks = SelectedTracks(p);
    if (tracks.empty()) {
        common::Tell(p, tr("You must first select a track.", "to show"));
    } else if (tracks.size() > 1) {
        common::Tell(p, tr("You can only select one track."));
    } else if (!forRoute && IsBeingRecorded(p, tracks.front().stem)) {
        instruments::ShowDataBoxes(p);
        p.tracks.showTrack = true;
        chart::RedrawInFull(p);
        common::TellBriefly(p, tr("You cannot load the\r\nactive track.\r\nIt is already displayed."));
    } else if (!HasTrackPoints(p, tracks.front().stem)) {
        common::Tell(p, NoPointsText());
    } else {
        return static_cast<Track&>(p.Local<FirstToMerge>()) = tracks.front();
    }
    return std::nullopt;
}

bool AskAbout(Program& p, const QString& question, const Track& track, bool automaticYes, const QString& text = {}) {
    return common::AskYesNo(
        p, {.title = question + "\r\n" + track.label + '?',
            .text = text,
            .automatic = automaticYes ? common::AutomaticYes::After20Seconds : common::AutomaticYes::No});
}

void Load(Program& p, const Track& track) {
    State& tracks = p.tracks;
    LoadOldTrack(p, track.stem);
    if (!p.common.fullChart) instruments::ShowDataBoxes(p);
    const QString numbered = tr("Track %1").arg(tracks.oldTrackNumber) + "\r\n" + tracks.oldTrackLabel;
    p.ui[ctl::ReplayTitle].SetCaption(tracks.oldTrackNumber == 0 ? ReplayTitle(p) : numbered);
    p.ui.Hide({ctl::ReplayTime, ctl::ReplaySpeed, ctl::ReplayWind});
}

void Display(Program& p) {
    const auto track = TakeTrackToLoad(p);
    if (!track || !AskAbout(p, tr("Do you want to show\r\nthe track of"), *track, true)) return;
    Load(p, *track);
    routes::CloseManager(p);
}

void Replay(Program& p) {
    const auto track = TakeTrackToLoad(p);
    if (!track || !AskAbout(p, tr("Do you want to replay\r\nthe track of"), *track, false)) return;
    Load(p, *track);
    routes::CancelRouteMerge(p);
    p.ui[ctl::ManagerPanel].Hide();
    panels::CloseViewer(p);
    if (p.chart.courseUp) p.upstairs.ToggleSwitch(p, common::Switch::CourseUp);
    p.upstairs.DoCommand(p, menu::Command::ReplayOldTrack);
    if (!p.waiter.Ended()) routes::CloseManager(p);
}

void MakeRoute(Program& p) {
    const auto track = TakeTrackToLoad(p, true);
    if (!track) return;
    if (!routes::MayReplaceRoute(p)) return;
    const bool losesRoute = p.routes.pointCount > 0;
    if (!AskAbout(p, RouteFromTrackQuestion(), *track, !losesRoute,
                  losesRoute ? routes::RouteWillBeLostText() : QString())) {
        return;
    }
    routes::CloseManager(p);
    OpenRouteDraft(p, track->stem, kDraftFilter);
}

void Delete(Program& p) {
    routes::ResetTrackMerge(p);
    QStringList stems;
    for (const Track& track : SelectedTracks(p)) stems << track.stem;
    if (stems.isEmpty()) {
        common::Tell(p, tr("You must first mark the track you want to delete."));
        return;
    }
    if (!DeleteVoyages(p, stems)) return;
    Control& labels = p.ui[ctl::TrackLabelList];
    const int top = labels.TopRow();
    ListTracks(p);
    labels.SetTopRow(std::min(top, labels.Count() - 1));
}

void BeginMerge(Program& p) {
    if (!common::Ask(p, tr("Do you want\r\nto merge two tracks?"))) return;
    routes::ShowTrackMergeStep(p, 1);
    p.ui[ctl::TrackManagerHint].Hide();
    p.ui[ctl::MergeTracksFrame].Move(kMergeDialogPlace).Show().Raise();
}

void TakeFirst(Program& p) {
    const std::vector<Track> tracks = SelectedTracks(p);
    Track& first = p.Local<FirstToMerge>();
    if (!tracks.empty()) first = tracks.back();
    if (first.label.isEmpty()) return Refuse(p, tr("You must first select a track."));
    if (tracks.size() > 1) return Refuse(p, tr("You can only select one track at a time"));
    if (common::Ask(p, tr("Is %1\r\nthe first of the two tracks to be merged?").arg(first.label))) {
        routes::ShowTrackMergeStep(p, 2);
    }
}

QString TextOf(MergeResult result) {
    switch (result) {
        case MergeResult::Saved: return tr("The merged track is saved");
        case MergeResult::AlreadyMerged: return tr("You have already merged these 2 tracks.");
        case MergeResult::TooBig: return tr("These 2 tracks are too big to be merged.");
        case MergeResult::NotRead: return tr("One of the tracks could not be read.");
        case MergeResult::NotSaved: break;
    }
    return tr("The merged track could not be saved.");
}

// Joins two stored tracks into a new one and reports the outcome.
void MergeTracks(Program& p, const QString& first, const QString& second) {
    // The newest points of a running recording are only in memory.
    if (IsBeingRecorded(p, first) || IsBeingRecorded(p, second)) SaveRecording(p);
    common::Tell(p, TextOf(MergeTrackFiles(Voyages(p), first, second)));
}

void TakeSecond(Program& p) {
    const std::vector<Track> tracks = SelectedTracks(p);
    const Control& labels = p.ui[ctl::TrackLabelList];
    Track& first = p.Local<FirstToMerge>();
    if (tracks.size() > 1) return Refuse(p, tr("You can only select one track at a time"));
    const int row = tracks.empty() ? labels.Index() : labels.SelectedRows().front();
    if (row >= 0 && p.Local<ListedTracks>().stems.value(row) == first.stem) {
        return Refuse(p, tr("The track cannot be merged with itself. Please select another track."));
    }
    if (tracks.empty()) return;
    const QString question = tracks.front().label + tr("\r\nwill be merged with\r\n") + first.label;
    if (!common::Ask(p, question, tr("The original tracks will remain unchanged."))) return;
    routes::ResetTrackMerge(p);
    first.label.clear();
    MergeTracks(p, QString(first.stem), tracks.front().stem);
    ListTracks(p);
}

}  // namespace

void ListTracks(Program& p) {
    const QStringList& stems = p.Local<ListedTracks>().stems = Voyages(p).TrackStems();
    Control& list = p.ui[ctl::TrackLabelList].Clear();
    if (stems.isEmpty()) return common::ShowMessage(p, NoTracksText());
    QStringList labels;
    for (const QString& stem : stems) labels << TrackDateLabel(stem, true);
    list.SetItems(labels).SetTopRow(int(labels.size()) - 1).Show();
    routes::ResetTrackMerge(p);
}

void ConnectTrackManager(Program& p) {
    for (Control* button : p.ui.Elements(ctl::TrackManagerButtons)) common::FocusOnHover(*button);
    p.ui[ctl::DisplayTrackButton].OnClick([&p] { Display(p); });
    p.ui[ctl::ReplayTrackButton].OnClick([&p] { Replay(p); });
    p.ui[ctl::TrackToRouteButton].OnClick([&p] { MakeRoute(p); });
    p.ui[ctl::MergeTracksButton].OnClick([&p] { BeginMerge(p); });
    p.ui[ctl::DeleteTracksButton].OnClick([&p] { Delete(p); });
    p.ui[ctl::MergeTrack1Button].OnClick([&p] { TakeFirst(p); });
    p.ui[ctl::MergeTrack2Button].OnClick([&p] { TakeSecond(p); });
    for (const ControlId end : {ctl::TrackManagerExitButton, ctl::MergeTracksCancelButton}) {
        p.ui[end].OnClick([&p] {
            p.Local<FirstToMerge>().label.clear();
            routes::CloseManager(p);
        });
    }
}

}  // namespace zarvo::tracks
