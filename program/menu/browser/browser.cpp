// The file list browser, which takes the menu's place: what each kind lists, and its opening.
#include "platform/core/files.h"
#include "platform/core/paths.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/message_panel.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/menu/browser/file_list.h"
#include "program/model/ais/slots.h"
#include "program/tracks/tracks.h"

namespace zarvo::menu {
namespace {

constexpr QPoint kPointerInList{100, 150};

struct Listing {
    QString title;
    QString whenEmpty;
    QStringList names;
    ControlId nameList;
    std::optional<ControlId> labelList = {};  // shown in its place, with a date for each name
    QString folderToName = {};                // the message about an empty list names it
};

QStringList FollowedVessels(Program& p) {
    QStringList names;
    for (int slot = 0; slot < ais::kFollowSlots; ++slot) {
        const auto& following = p.ais.following[slot];
        if (!ais::IsFollowed(following)) continue;
        p.Local<FileList>().followSlots[names.size()] = slot;
        names << following->name;
    }
    return names;
}

QStringList Pictures(Program& p) {
    QStringList names = files::List(p.shell.pictureFolder, "*.jpg");
    p.panels.pictureFiles.assign(names.begin(), names.end());
    return names;
}

QStringList Logbooks(Program& p) {
    tracks::ListTrackAndLogFiles(p);
    QStringList stems;
    for (const QString& name : p.tracks.logFileNames) stems << paths::StemOf(name);
    return stems;
}

Listing ListingOf(Program& p, FileListKind kind) {
    const shell::State& folders = p.shell;
    const QString noAisTracks = tr("You have no AIS tracks stored in the database.");
    switch (kind) {
        case FileListKind::LoadAisTrack:
            return {tr("Load another\r\nAIS track"), noAisTracks, tracks::StemsIn(folders.aisTrackFolder, ".aix"),
                    ctl::FileNameList, ctl::FileLabelList};
        case FileListKind::DeleteAisTracks:
            return {tr("Delete\r\nAIS track files"), noAisTracks, tracks::StemsIn(folders.aisTrackFolder, ".aix"),
                    ctl::MultiFileNameList};
        case FileListKind::DeleteLogFiles:
            return {tr("Delete\r\nlog files"), tr("You have no log files stored in the database."),
                    tracks::Voyages(p).TrackStems(), ctl::MultiFileNameList, ctl::MultiFileLabelList};
        case FileListKind::RouteFromTrack:
            return {tr("Create route\r\nfrom a track"), tracks::NoTracksText(), tracks::Voyages(p).TrackStems(),
                    ctl::FileNameList, ctl::FileLabelList};
        case FileListKind::FollowedVessels:
            return {tr("Click on the list of AIS tracks"), tr("You are not tracking any AIS targets."),
                    FollowedVessels(p), ctl::FileLabelList};
        case FileListKind::DeletePictures:
            return {tr("Delete a picture"), tr("You have no JPG pictures in the Pictures folder"), Pictures(p),
                    ctl::MultiFileNameList};
        case FileListKind::Logbooks:
            return {tr("Show another\r\nlogbook"), tr("You have no logbook in the database."), Logbooks(p),
                    ctl::FileNameList, ctl::FileLabelList};
        case FileListKind::GpxWaypoints:
            return {tr("Select a GPX\r\nwaypoint file"),
                    tr("You have no GPX waypoint files to import."),
                    tracks::StemsIn(folders.gpxWaypointFolder, ".gpx"),
                    ctl::MultiFileNameList,
                    {},
                    folders.gpxWaypointFolder};
        case FileListKind::GpxRoutes:
            return {tr("Select a GPX\r\nroute file"),
                    tr("You have no GPX route files to import."),
                    tracks::StemsIn(folders.gpxRouteFolder, ".gpx"),
                    ctl::MultiFileNameList,
                    {},
                    folders.gpxRouteFolder};
    }
    return {};
}

void TellEmpty(Program& p, FileListKind kind, const Listing& listing) {
    if (listing.folderToName.isEmpty()) {
        common::ShowMessage(p, listing.whenEmpty);
    } else {
        const QString advice = tr("GPX files must be placed in\r\n");
        common::Tell(p, listing.whenEmpty, advice + paths::Resolve(listing.folderToName));
    }
    if (kind == FileListKind::Logbooks) instruments::ShowDataBoxes(p);
}

void OpenInPlaceOfMenu(Program& p) {
    Control& menu = p.ui[ctl::MenuPanel];
    Control& panel = p.ui[ctl::FileListPanel];
    panel.Move(menu.Left(), menu.Top())
        .SetHeight(p.common.screenHeight - menu.Top() + common::kTitleStripHeight)
        .Show()
        .Raise();
    menu.Hide();
    p.ui[ctl::MenuHelpLine].SetTop(panel.Bottom() - common::kHelpLineOverlap).SetCaption(QString());
    p.pointer.MoveTo(panel.Place().topLeft() + kPointerInList);
}

void Fill(Program& p, const Listing& listing) {
    p.ui[listing.nameList].SetItems(listing.names);
    if (listing.labelList) {
        for (const QString& stem : listing.names) p.ui[*listing.labelList].Add(tracks::TrackDateLabel(stem, false));
    }
    Control& shown = p.ui[listing.labelList.value_or(listing.nameList)].Show();
    if (shown.Id() == ctl::MultiFileNameList) return;
    const int last = shown.Count() - 1;
    shown.Quietly()->SetIndex(last);
    shown.SetSelected(last).SetFocus();
}

}  // namespace

void ShowFileList(Program& p, FileListKind kind) {
    p.Local<FileList>().kind = kind;
    for (Control* list : p.ui.Elements(ctl::BrowserLists)) {
        if (list->IsInside(p.ui[ctl::FileListPanel])) list->Clear().Hide();
    }
    const Listing listing = ListingOf(p, kind);
    if (listing.folderToName.isEmpty())
        p.pointer.MoveTo(p.ui[ctl::MenuPanel].Place().topLeft() + common::kPointerForFileList);
    p.ui[ctl::FileListTitle].SetCaption(listing.title);
    if (listing.names.isEmpty()) return TellEmpty(p, kind, listing);
    OpenInPlaceOfMenu(p);
    Fill(p, listing);
}

}  // namespace zarvo::menu
