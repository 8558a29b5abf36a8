// The shared state of the routes: the active route, the progress along it, the autopilot output and
// the modes of editing. Distances are nautical miles, times minutes, courses true degrees.
#pragma once

#include <QString>

#include "program/model/routes/records.h"

namespace zarvo::routes {

// Renewed by every navigation cycle; an empty route leaves the values as they were.
struct RouteProgress {
    QString legCourse;      // three digits, or "--- " before the first point
    QString nextLegCourse;  // the leg after the next point, or "--- "
    int bearingToNext = 0;
    QString bearingToNextText;  // three digits
    double distanceToNext = 0;
    QString timeToNextText;  // "m:ss" below one hour, else "h:mm"
    bool timeToNextInHours = false;
    QString etaAtNext;        // "hh:mm"
    int etaDayAtNext = 0;     // days after today
    float distanceToEnd = 0;  // from the boat to the route's end
    QString timeToEndText;
    bool timeToEndInHours = false;
    QString etaAtEnd;
    int etaDayAtEnd = 0;
};

struct State : ActiveRoute, RouteProgress {
    // Editing.
    bool routeMode = false;        // clicks and keys on the chart change the route
    bool pointGrabbed = false;     // the selected point follows the mouse
    bool pointIsNew = false;       // the carried point was put into a leg just now
    bool pickedUpWithKey = false;  // it was picked up with Enter and moves until the next Enter
    int pointCentredByKey = 0;     // last centred with the route-point keys

    // The point moves with the pointer until the next Enter.
    void PickUpWithKey(int point) {
        selectedPoint = point;
        pickedUpWithKey = true;
    }
    // No point is carried any more, by the mouse or by the keys.
    void DropPoint() { pointGrabbed = pickedUpWithKey = pointIsNew = false; }
    // Editing is broken off: nothing is saved or named, and the autopilot that waited for it is not engaged.
    void BreakOffEditing() {
        justMerged = false;
        DropPoint();
        routeMode = false;
        autopilotStartPending = false;
    }

    // Drawing; sizes in pixels.
    bool showLine = true;
    bool showNumbers = true;
    bool showXteCorridor = false;
    int highlightWidth = 3;  // rubber bands, highlights and followed vessels' tracks
    int pointRadius = 12;
    bool infoPanelOn = false;
    int infoPanelMark = 0;  // the mark that the panel was laid out for; 0 for anything else

    // Following.
    float arrivalDistance = 0.02f;
    bool arrivalCircleEntered = false;  // both are sent to the autopilot once
    bool perpendicularPassed = false;
    float xte = 0;  // positive right of the leg; past the next point, the distance to it
    float xteMargin = 0.04f;
    bool xteWarningOn = false;

    // The autopilot is to hear that the point has been reached.
    void NoteArrival() { arrivalCircleEntered = perpendicularPassed = true; }

    // Autopilot output.
    bool autopilotOn = false;
    bool autopilotStartPending = false;  // engaging waits for the route check to end
    bool showAutopilotMessages = true;
    bool autopilotSettingsSaved = false;  // read from their file or confirmed by the user
    int autopilotPort = 1;
    QString autopilotPortSettings;  // "4800,N,8,1"
    QString autopilotSentences;     // "APB, HSC, XTE"
    bool sendGpsToAutopilot = false;

    // Route table. Every table starts afresh, except through its own NEXT button.
    bool tableStartsAtBoat = false;
    float tableCarriedDistance = 0;  // totals carried to the next page
    int tableCarriedMinutes = 0;
    int tableNextPageStart = 0;  // the point whose leg opens the next page; 0 without one

    // Route from a track.
    int trackFilter = 4;  // 1 finest to 6 coarsest
    bool draftedFromTrack = false;

    // Route manager.
    bool listAllRoutes = false;  // else only the routes in view are listed

    // Esc: the route stays as it is, and is neither edited nor a draft any more.
    void Abandon() {
        BreakOffEditing();
        draftedFromTrack = false;
    }
};

}  // namespace zarvo::routes
