// What the OK of the file list browser does, for each kind of list.
#include "platform/core/files.h"
#include "program/ais/ais.h"
#include "program/ais/follow/track_files.h"
#include "program/chart/chart.h"
#include "program/common/questions/message_panel.h"
#include "program/common/questions/questions.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/marks/marks.h"
#include "program/menu/browser/file_list.h"
#include "program/menu/panel/menu_panel.h"
#include "program/model/ais/slots.h"
#include "program/routes/routes.h"
#include "program/tracks/tracks.h"

namespace zarvo::menu {
namespace {

constexpr int kDraftFilter = 4;

QStringList ChosenNames(const Program& p, ControlId selection = ctl::MultiFileNameList) {
    QStringList names;
    for (const int row : p.ui[selection].SelectedRows()) names << p.ui[ctl::MultiFileNameList].Item(row);
    return names;
}

// Of the lists in which one row is chosen, the shown one; the other has the names.
int ChosenRow(const Program& p) { return p.ui[ctl::FileLabelList].Index(); }
QString ChosenName(const Program& p) { return p.ui[ctl::FileNameList].Item(ChosenRow(p)); }

// False without a question when nothing is chosen.
bool AskAbout(Program& p, const QStringList& names, const QString& one, const QString& several,
              const QString& text = {}) {
    return !names.isEmpty() && common::Ask(p, names.size() == 1 ? one : several, text);
}

void LoadAisTrack(Program& p) {
    tracks::State& tracks = p.tracks;
    instruments::ShowDataBoxes(p);
    auto track = ais::ReadAisTrack(p.shell.aisTrackFolder + ChosenName(p), p.ais.maxTrackPoints - 1);
    if (!track || track->points.empty()) return common::ShowMessage(p, tracks::NoPointsText());
    tracks.ShowAisTrack(std::move(track->points), track->ends);
    chart::CentreChart(p, {track->ends[0].lon, track->ends[0].lat});
    ais::DrawAisTracks(p, true);
}

void DeleteAisTracks(Program& p) {
    QStringList stems = ChosenNames(p);
    if (!AskAbout(p, stems, tr("Do you want to delete this AIS track file?"),
                  tr("Do you want to delete these AIS track files?"),
                  common::WithNames(stems, tracks::LostForeverText()))) {
        return;
    }
    stems.removeIf([&p](const QString& stem) {
        const QString path = p.shell.aisTrackFolder + stem;
        return files::Remove(path + ".aix") && files::Remove(path + ".axx");  // a track that stays keeps its texts
    });
    if (!stems.isEmpty()) common::TellNotDeleted(p, stems);
}

void StopFollowing(Program& p) {
    const auto& slots = p.Local<FileList>().followSlots;
    const int row = ChosenRow(p);
    if (row < 0 || row >= std::ssize(slots)) return;
    const auto& chosen = p.ais.following[slots[row]];
    if (!chosen) return;
    const int mmsi = chosen->mmsi;
    const QString name = chosen->name;
    if (p.shell.searchAndRescueOn)
        p.ui[ctl::DataBoxColumn].Hide();
    else
        instruments::ShowDataBoxes(p);
    const bool yes = common::AskYesNo(
        p, {.title = tr("STOP tracking \r\n%1 ?").arg(name), .automatic = common::AutomaticYes::After20Seconds});
    // The following may have run out by itself meanwhile.
    if (const auto slot = ais::FollowSlotOf(p.ais, mmsi); yes && slot) ais::SaveAisTrack(p, *slot, name);
}

void DeleteLogFiles(Program& p) {
    const QStringList stems = ChosenNames(p, ctl::MultiFileLabelList);
    if (!stems.isEmpty()) tracks::DeleteVoyages(p, stems);
    tracks::ListTrackAndLogFiles(p);
}

void DraftRoute(Program& p) {
    const QString stem = ChosenName(p);
    if (!routes::MayReplaceRoute(p)) return;
    if (p.routes.IsUnsaved() &&
        !common::Ask(p, tracks::RouteFromTrackQuestion() + "\r\n" + tracks::TrackDateLabel(stem, true) + '?',
                     routes::RouteWillBeLostText())) {
        return;
    }
    tracks::OpenRouteDraft(p, stem, kDraftFilter);
}

void DeletePictures(Program& p) {
    QStringList names = ChosenNames(p);
    if (!AskAbout(p, names, tr("Do you want to delete this picture file?"),
                  tr("Do you want to delete these picture files?"),
                  common::WithNames(names, tr("Are you sure? The file(s) will be deleted on the hard drive!")))) {
        return;
    }
    const bool metDemo = names.removeIf([](const QString& name) { return name.startsWith("Demo_Picture"); }) > 0;
    names.removeIf([&p](const QString& name) { return files::Remove(p.shell.pictureFolder + name); });
    if (!names.isEmpty()) common::TellNotDeleted(p, names);
    if (!metDemo) return;
    common::Tell(p, tr("Demo pictures will not be deleted, and should not be deleted manually!"),
                 tr("Deleting demo pictures may create problems in Zarvo."));
}

void ShowChosenLogbook(Program& p) {
    tracks::State& tracks = p.tracks;
    const int row = ChosenRow(p);
    if (row < 0 || row >= std::ssize(tracks.logFileNames)) return;
    const QString name = tracks.logFileNames[row];
    const bool active = tracks.recording && name == tracks.logFile;
    tracks.shownLogIndex = active ? tracks.lastLogIndex + 1 : row;
    tracks::ShowLogBook(p, active ? QString() : name);
}

bool AskToImport(Program& p, const QStringList& names, const QString& several) {
    const QString one = tr("Do you want to import\r\n%1?").arg(names.value(0));
    if (!AskAbout(p, names, one, several)) return false;
    instruments::ShowDataBoxes(p);
    return true;
}

void ImportWaypoints(Program& p) {
    const QStringList names = ChosenNames(p);
    if (!AskToImport(p, names, tr("Do you want to import these waypoint files?"))) return;
    int imported = 0;
    common::ImportCount waypoints;
    for (const QString& name : names) {
        const auto count = marks::ImportGpxWaypoints(p, name);
        if (!count) continue;
        ++imported;
        waypoints.added += count->added;
        waypoints.here += count->here;
        const QString path = p.shell.gpxWaypointFolder + name;
        QString kept = path + ".GP_";  // a phone gives each of its files the same name
        for (int number = 2; files::Exists(kept); ++number) kept = path + ' ' + QString::number(number) + ".GP_";
        if (!files::Rename(path + ".gpx", kept)) common::TellNotSaved(p, name + ".GP_");
    }
    if (imported > 0) {
        const QString here = tr("%1 were here already.").arg(waypoints.here);
        common::Tell(
            p,
            tr("%1 files with %2 waypoints are imported. %3The imported file(s) will be renamed to avoid re-importing.")
                .arg(QString::number(imported), QString::number(waypoints.added),
                     waypoints.here > 0 ? here + " " : QString()),
            tr("The file extension will be changed from\r\n.GPX to .GP_."));
    }
    chart::RedrawInFull(p);
}

void ImportRoutes(Program& p) {
    const QStringList names = ChosenNames(p);
    if (!AskToImport(p, names, tr("Do you want to import these routes?"))) return;
    common::ImportCount routes;
    for (const QString& name : names) {
        const auto count = routes::ImportGpxRoutes(p, name).value_or(common::ImportCount());
        routes.added += count.added;
        routes.here += count.here;
    }
    if (routes.added > 0) common::Tell(p, tr("%1 routes imported.").arg(routes.added));
    if (routes.here > 0) {
        common::Tell(p, tr("%1 route(s) skipped because the route name is occupied.").arg(routes.here));
    }
    chart::DrawTheChart(p);
}

}  // namespace

void ActOnFileList(Program& p) {
    if (!p.ui[ctl::FileListPanel].Visible()) return;  // Enter in the lists of vessels and pictures leads here too
    if (!p.ui[ctl::MultiFileNameList].Visible()) HideMainMenu(p);
    switch (p.Local<FileList>().kind) {
        case FileListKind::LoadAisTrack: return LoadAisTrack(p);
        case FileListKind::DeleteAisTracks: return DeleteAisTracks(p);
        case FileListKind::DeleteLogFiles: return DeleteLogFiles(p);
        case FileListKind::RouteFromTrack: return DraftRoute(p);
        case FileListKind::FollowedVessels: return StopFollowing(p);
        case FileListKind::DeletePictures: return DeletePictures(p);
        case FileListKind::Logbooks: return ShowChosenLogbook(p);
        case FileListKind::GpxWaypoints: return ImportWaypoints(p);
        case FileListKind::GpxRoutes: return ImportRoutes(p);
    }
}

}  // namespace zarvo::menu
