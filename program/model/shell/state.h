// Shared state of the shell: how far the start has come, the folders, and the contents of the
// settings files that the shell reads and writes.
#pragma once

#include <QString>

#include "program/model/shell/records.h"

namespace zarvo::shell {

// The values of gnStartMode. Any other stored value counts as navigation.
enum StartMode : int { kAskAtStart = 0, kStartInSarMode = 1, kStartInNavigationMode = 2 };

// How the program is ended.
enum class Close {
    Ask,         // "Do you want to close Zarvo?" comes first
    Forced,      // no close question; the track and a changed route are still asked about
    Unattended,  // nobody is there: every question takes its automatic answer at once
};

struct State {
    bool gbInitialising = false;  // chart mouse, most keys and the navigation timer stand still
    bool gbInputReady = false;    // set midway through the start, never cleared
    bool gbStartupDone = false;
    QString gsVersion = "3.2";
    bool gbVksoEdition = false;
    bool gbSarAvailable = false;
    bool gbSarMode = false;
    int gnStartMode = kAskAtStart;
    bool gbAskMoveBoat = false;  // the simulator starts on another card than last time
    bool gbAskedByShutdown = false;

    // What the last run left.
    LastPositionRecord grLastPosition;
    bool gbGpsPortStored = false;
    QString gsLastCardName;
    WindowRectRecord grWindowRect;
    LineStyles gaLineStyles = kDefaultLineStyles;  // indexed by Line

    Colour gnHighlightColour = colours::kMarkerYellow;
    Colour gnMenuButtonColour = colours::kLightGrey;

    // Home places and sizes, in pixels.
    int gnMousePanelTop = 0;
    int gnMousePanelHeight = 0;
    int gnRightPanelLeft = 0;

    // The folders (pictures, cursors and sounds are found by the platform). The base folder is drive C, and every name
    // ends in a backslash.
    QString gsBaseFolder = "C:\\";
    QString gsDataFolder = "C:\\DataEN\\";
    QString gsRouteFolder = "C:\\Routes\\";
    QString gsMarkFolder = "C:\\WpMarks\\";
    QString gsTrackFolder = "C:\\Tracks\\";
    QString gsLogFolder = "C:\\LogBook\\";
    QString gsHelpFolder = "C:\\Help\\";
    QString gsPictureFolder = "C:\\Pictures\\";
    QString gsVksoFolder = "C:\\Vkso\\";
    QString gsGpxRouteFolder = "C:\\GpxRoutes\\";
    QString gsGpxWaypointFolder = "C:\\GpxWaypoints\\";
    QString gsAisBaseFolder = "C:\\AisBase\\";
    QString gsAisTrackFolder = "C:\\AisTracks\\";
    QString gsNprFolder = "C:\\NPR\\";
};

}  // namespace zarvo::shell
