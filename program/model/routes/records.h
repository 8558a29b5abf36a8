// The route point, and the active route as a value that can be copied, edited and followed without
// a window. Route points are numbered from 1.
#pragma once

#include <QString>
#include <optional>
#include <span>
#include <vector>

#include "platform/core/clock.h"
#include "platform/core/types.h"

namespace zarvo::routes {

// Bytes in a file.
inline constexpr int kPointNameLength = 33;
inline constexpr int kPointCommentLength = 144;
inline constexpr int kStartPointLimit = 1000;
inline constexpr const char* kMobPointName = "M.O.B.";

// The texts are held without the blanks that pad them in a file.
struct RoutePointRecord {
    QString Name;
    Micro Lon = 0;
    Micro Lat = 0;
    QString Comment;

    Position Place() const { return {Lon, Lat}; }
    bool operator==(const RoutePointRecord&) const = default;
};

using RoutePoints = std::vector<RoutePointRecord>;

// A route point at a position; texts that are too long for a file are cut.
RoutePointRecord PointAt(Position place, const QString& name = {}, const QString& comment = {});

// The points in their order.
struct RoutePlan {
    // Slots 0 to pointLimit; slot 0 and those above pointCount are not part of the route.
    RoutePoints routePoints = RoutePoints(kStartPointLimit + 1);
    int pointCount = 0;
    int pointLimit = kStartPointLimit;
    // Edits renumber both; 0 once that point is gone.
    int selectedPoint = 0;  // being moved, renamed or shown in the pop-up menu
    int infoPoint = 0;      // whose distance and time are shown

    std::span<const RoutePointRecord> Points() const;
    bool HasPoint(int number) const { return number >= 1 && number <= pointCount; }
    bool IsFull() const { return pointCount >= pointLimit; }
    // The number `step` points on; from a number outside the route, the nearest one inside.
    int StepFrom(int number, int step) const { return HasPoint(number) ? number + step : number < 1 ? 1 : pointCount; }
    // The position of a point; a number outside the route is brought into it.
    Position PlaceOf(int number) const;
    void ReversePoints();
};

// What the active route is, beside its points. It is all said anew whenever another route takes its place.
struct RouteIdentity {
    QString routeName;         // empty until the route is named
    QString fileSeal;          // of what its own file held when it was last read or saved; empty without one
    bool needsSaving = false;  // unsaved, and the user has not declined saving
    bool justMerged = false;   // it was just made by merging, and is still to be checked and named
    bool turnedRound = false;  // it stands in the other order than its user has given it
};

// What is known of the boat.
struct Sighting {
    Position place;
    int course = 0;
    float knots = 0;
    Stamp at;
};

// By the last fix and the one before. Without a fix both are the same.
struct Boat {
    Sighting now, before;
    bool wayIsKnown = true;  // else her course and speed may still be those of another place

    // Farther than boats go between two fixes: the GPS has been silent, or one of them is false.
    bool HasJumped() const;
};

// How far she has come along the route.
struct Way {
    int nextPoint = 1;  // 1 to pointCount; 1 for the empty route
    // Where the leg under way begins, when that is not the point before the next one: where the boat was when the crew
    // chose the next point, or where the point before lay when it was deleted.
    std::optional<Position> ownLegStart;
    bool isDirect = false;        // the crew has sent her from there; else that place is no route point any more
    bool headedForNext = false;   // until it was close
    bool atEnd = false;           // she has passed the last point
    bool mayBeElsewhere = false;  // on another leg, since the GPS has jumped; until it shows her on one
    // Where she has left the next point astern and turned for another one, steered by hand.
    std::optional<Position> leavesNextFrom;

    // As `ActiveRoute::SetNext`, on a route of so many points.
    // If that is the next one already, only `atEnd` is said anew.
    void GoOnTo(int number, int pointCount);
    void SteerDirectlyFrom(Position start) { ownLegStart = start, isDirect = true; }
};

// To go back to, should what has moved her on since prove false.
struct KeptWay : Way {
    Position place;  // hers at that time
    Stamp at;
    bool chosenSince = false;  // by the crew, from a place that was only reckoned
};

// What she has passed at one look.
struct Passed {
    bool inCircle = false, abeam = false;
};

// The member functions keep the next point within the route and note every edit. Prefer them to
// changing the fields.
struct ActiveRoute : RouteIdentity, RoutePlan, Way {
    // Edits and the crew's choices hold on these, too.
    std::optional<KeptWay> beforeJump;  // of a GPS that may be at fault
    std::optional<KeptWay> atLastFix;   // while dead reckoning or the simulator moves her

    Position NextPlace() const { return PlaceOf(nextPoint); }
    Way& HerWay() { return *this; }

    // Takes a stored route.
    void Take(const QString& name, const QString& seal, std::span<const RoutePointRecord> points, int next = 1);
    // Begins a new one, which no file holds yet.
    void Begin(std::span<const RoutePointRecord> points, int next = 1, const QString& name = {});
    void Clear();
    // Takes back a route that was put aside as a copy.
    void TakeBack(const ActiveRoute& kept) { *this = kept; }
    // A file of this name now holds the route as it is.
    void NoteSaved(const QString& name, const QString& seal);
    bool IsStoredAs(const QString& name) const;
    // Something would be lost with it: what the user has not declined to save, or a route that no file holds at all.
    bool IsUnsaved() const { return pointCount > 0 && (needsSaving || fileSeal.isEmpty()); }
    // In the order that its user has given it, whichever way the simulator sails it.
    RoutePoints PointsToStore() const;
    int NextToStore() const;

    // Makes the route these points, raising the limit if need be. It stays the same route otherwise.
    void Replace(std::span<const RoutePointRecord> points, int next = 1);
    // Puts a point in front of point `number`, or appends it. False when the route is full.
    bool Insert(int number, RoutePointRecord point);
    // Puts a point in front of all others and steers to the old first one; makes room if need be.
    void StartFrom(RoutePointRecord point);
    // The leg under way stays where it lies when only its start goes. When the next point itself goes, the one after it
    // takes its number.
    void Remove(int number);
    void Move(int number, Position place);
    // To be called after changing a point directly.
    void NoteEdit();

    // The crew's choices. To this point, or to the nearest number that the route has, as the route is planned. One
    // more than there are stands for a route whose end has been reached.
    void SetNext(int number);
    // To this point on the direct line from `start`, until another point becomes the next one.
    void SteerFrom(Position start, int number);
    // Takes the way that was stored: that next point, by a direct line or as planned.
    void ResumeWay(int next, std::optional<Position> directFrom);
    // At the nearest point, or at the one after it if she makes way and has that one astern.
    void Join(const Sighting& boat);
    // To the point that she has passed last, or if she has turned for home before, to the one ahead. Before she has
    // sailed on the route, or on a direct line, to the nearest.
    void TurnRound(const Sighting& boat);
    // `Insert`, but a point within the leg under way becomes the next one only if it lies ahead of the boat.
    // Else she counts as past it, and her leg stays as it is.
    bool InsertOnWay(int number, RoutePointRecord point, Position boat);
    // After a change of the leg's ends: it begins at the boat, unless the next point lies ahead of her along the
    // planned leg. She would soon count as past it.
    void KeepNextAhead(Position boat);

    // To be told of each new fix.
    void See(const Boat& boat);
    // Goes on to the point that she has ahead.
    Passed PassPoints(const Boat& boat, float radius, bool byHand);
    // She has sailed on to that point's leg. The crew's choice is `SetNext`.
    void GoOnTo(int number) { Way::GoOnTo(number, pointCount); }
    // From now on she moves without a fix.
    void LeaveFix(const Sighting& last);
    // A fix shows where she is, and not at the place reckoned: of the legs since the last one, she is on the nearest.
    void RegainFix(const Sighting& boat);
    // As the simulator does at the end. The order in the file stays.
    void SailBack();
    // As it was at the last fix, but for what its user has chosen since.
    ActiveRoute AsUserLeft() const;

private:
    // A way along the route, and where the boat is on it.
    struct OneWay {
        Way& way;
        Position boat;
        operator Way&() const { return way; }
    };
    // Hers, and those to go back to.
    std::vector<OneWay> Ways(Position boat = {});
    // The simulator sails it in the other order, or its user has his own again.
    void Mirror();
};

}  // namespace zarvo::routes
