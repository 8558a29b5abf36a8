// What the file list browser's own files share.
#pragma once

#include <array>

#include "program/menu/menu.h"
#include "program/model/ais/state.h"

namespace zarvo::menu {

enum class FileListKind {
    LoadAisTrack,
    DeleteAisTracks,
    DeleteLogFiles,
    RouteFromTrack,
    FollowedVessels,
    DeletePictures,
    Logbooks,
    GpxWaypoints,
    GpxRoutes,
};
// Opens the browser, or says that there is nothing to list.
void ShowFileList(Program& p, FileListKind kind);

// The list that is open, or was last.
struct FileList {
    FileListKind kind{};
    std::array<int, ais::kFollowSlots> followSlots{};  // the follow slot behind each row of followed vessels
};

// Carries out what was chosen in the browser.
void ActOnFileList(Program& p);

void ConnectFileLists(Program& p);
void ConnectFileListButtons(Program& p);

}  // namespace zarvo::menu
