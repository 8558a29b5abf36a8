// The shared state of the routes: the active route, the progress along it, the autopilot output and
// the modes of editing. Distances are nautical miles, times minutes, courses true degrees.
#pragma once

#include <QString>

#include "program/model/routes/records.h"

namespace zarvo::routes {

// Renewed by every navigation cycle; an empty route leaves the values as they were.
struct RouteProgress {
    QString gsLegCourse;      // three digits, or "--- " before the first point
    QString gsNextLegCourse;  // the leg after the next point, or "--- "
    int gnBearingNextRP = 0;
    QString gsBearingNextRP;  // three digits
    double gnDistNextRP = 0;
    QString gsTimeNextRP;  // "m:ss" below one hour, else "h:mm"
    bool gbHoursToNextRP = false;
    QString gsEtaNextRP;       // "hh:mm"
    int gnEtaDayNextRP = 0;    // days after today
    float gnRouteAccDist = 0;  // from the boat to the route's end
    QString gsTimeRouteEnd;
    bool gbHoursToRouteEnd = false;
    QString gsEtaRouteEnd;
    int gnEtaDayRouteEnd = 0;
};

struct State : ActiveRoute, RouteProgress {
    // Editing.
    bool gbRouteMode = false;
    bool gbRouteLocked = true;
    int gnSelectedRoutePoint = 0;      // being moved, renamed or shown in the pop-up menu
    bool gbRoutePointGrabbed = false;  // the selected point follows the mouse
    bool gbKeyMovePending = false;     // it was picked up with Enter and moves until the next Enter
    int gnKeyRoutePoint = 0;           // last centred with the route-point keys

    // Route mode: clicks and keys on the chart change the route.
    void BeginEditing() {
        gbRouteMode = true;
        gbRouteLocked = false;
    }
    void EndEditing() {
        gbRouteMode = false;
        gbRouteLocked = true;
    }
    // The point moves with the pointer until the next Enter.
    void PickUpWithKey(int point) {
        gnSelectedRoutePoint = point;
        gbKeyMovePending = true;
    }
    // The selected point stays selected under its new number.
    void Reverse() {
        ActiveRoute::Reverse();
        if (HasPoint(gnSelectedRoutePoint)) gnSelectedRoutePoint = gnRouteCount + 1 - gnSelectedRoutePoint;
    }
    // No point is carried any more, by the mouse or by the keys.
    void DropPoint() { gbRoutePointGrabbed = gbKeyMovePending = false; }
    // Editing is broken off: nothing is saved or named, and the autopilot that waited for it is not engaged.
    void BreakOffEditing() {
        gbMergedRoute = false;
        DropPoint();
        EndEditing();
        gbAutopilotStartPending = false;
    }

    // Drawing; sizes in pixels.
    bool gbShowRouteLine = true;
    bool gbShowRouteNumbers = true;
    bool gbShowXteCorridor = false;
    int gnRoutePenWidth = 3;  // rubber bands, highlights and followed vessels' tracks
    int gnRoutePointRadius = 12;
    bool gbInfoPanelOn = false;
    int infoPanelMark = 0;  // the mark that the panel was laid out for; 0 for anything else

    // Following.
    float gnArrivalDistance = 0.02f;
    bool gbArrivalCircleEntered = false;  // both are sent to the autopilot once
    bool gbPerpendicularPassed = false;
    float gnXte = 0;  // positive right of the leg; past the next point, the distance to it
    float gnXteMargin = 0.04f;
    bool gbXteWarningOn = false;

    // The autopilot is to hear that the point has been reached.
    void NoteArrival() { gbArrivalCircleEntered = gbPerpendicularPassed = true; }

    // Go-to.
    bool gbGoToChartPoint = false;  // the coming go-to targets a chart point
    bool gbGoToMark = false;        // the coming go-to targets the current mark

    // What the coming go-to is for. The two aims are taken and given up apart.
    void AimGoToAtChartPoint() { gbGoToChartPoint = true; }
    void CancelGoToChartPoint() { gbGoToChartPoint = false; }
    void AimGoToAtMark() { gbGoToMark = true; }
    void CancelGoToMark() { gbGoToMark = false; }

    // Autopilot output.
    bool gbAutopilotOn = false;
    bool gbAutopilotStartPending = false;  // engaging waits for the route check to end
    bool gbAutopilotStartMessages = true;
    bool gbAutopilotSettingsSaved = false;  // read from their file or confirmed by the user
    int gnAutopilotPort = 1;
    QString gsAutopilotSettings;   // "4800,N,8,1"
    QString gsAutopilotSentences;  // "APB, HSC, XTE"
    bool gbSendGpsToAutopilot = false;

    // Route table. Every table starts afresh, except through its own NEXT button.
    bool gbRouteTableFromBoat = false;
    float gnRouteCarryDist = 0;  // totals carried to the next page
    int gnRouteCarryTime = 0;
    int gnRouteTableNextStart = 0;  // the point whose leg opens the next page; 0 without one

    // Route from a track.
    int gnTrackRouteFilter = 4;  // 1 finest to 6 coarsest
    bool gbTrackRouteDraft = false;

    // Route manager.
    bool gbAllRoutes = false;  // else only the routes in view are listed
    QString gsRouteToRename;

    // Esc: the route stays as it is, and is neither edited nor a draft any more.
    void Abandon() {
        BreakOffEditing();
        gbTrackRouteDraft = false;
    }
};

}  // namespace zarvo::routes
