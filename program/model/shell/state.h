// Shared state of the shell: how far the start has come, the folders, and the contents of the
// settings files that the shell reads and writes.
#pragma once

#include <QString>

#include "program/model/shell/records.h"

namespace zarvo::shell {

// The values of startMode. Any other stored value counts as navigation.
enum StartMode : int { kAskAtStart = 0, kStartInSarMode = 1, kStartInNavigationMode = 2 };

// How the program is ended.
enum class Close {
    Ask,         // "Do you want to close Zarvo?" comes first
    Forced,      // no close question; the track and a changed route are still asked about
    Unattended,  // nobody is there: every question takes its automatic answer at once
};

struct State {
    bool starting = false;    // chart mouse, most keys and the navigation timer stand still
    bool inputReady = false;  // set midway through the start, never cleared
    bool startupDone = false;
    QString version = "3.2";
    bool isVksoEdition = false;  // an organisation's pictures lie in vksoFolder, and a menu shows them
    bool searchAndRescueAvailable = false;
    bool searchAndRescueOn = false;
    bool modeIsChosen = false;  // this run is for navigation, or for search and rescue
    int startMode = kAskAtStart;
    // The boat is a station ashore, or may turn out to be one.
    bool MayBeAshore() const { return searchAndRescueOn || (searchAndRescueAvailable && !modeIsChosen); }
    bool offerToMoveBoat = false;  // the simulator starts on another card than last time

    // What the last run left.
    LastPositionRecord lastPosition;
    bool gpsPortStored = false;
    qint64 secondsOff = 0;  // since it saved the boat's place
    QString lastCardName;
    WindowRectRecord windowRect;
    LineStyles lineStyles = kDefaultLineStyles;  // indexed by Line

    Colour highlightColour = colours::kMarkerYellow;
    Colour menuButtonColour = colours::kLightGrey;

    // The folders (pictures, cursors and sounds are found by the platform). The base folder is drive C, and every name
    // ends in a backslash.
    QString baseFolder = "C:\\";
    QString dataFolder = "C:\\DataEN\\";
    QString routeFolder = "C:\\Routes\\";
    QString markFolder = "C:\\WpMarks\\";
    QString trackFolder = "C:\\Tracks\\";
    QString logFolder = "C:\\LogBook\\";
    QString helpFolder = "C:\\Help\\";
    QString pictureFolder = "C:\\Pictures\\";
    QString vksoFolder = "C:\\Vkso\\";
    QString gpxRouteFolder = "C:\\GpxRoutes\\";
    QString gpxWaypointFolder = "C:\\GpxWaypoints\\";
    QString aisCacheFolder = "C:\\AisBase\\";
    QString aisTrackFolder = "C:\\AisTracks\\";
    QString rawLogFolder = "C:\\NPR\\";
};

}  // namespace zarvo::shell
