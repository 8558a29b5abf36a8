// What the marks own: the marks in memory, the mark editor's flags, the waypoint search and the
// man-overboard search.
#pragma once

#include <QString>
#include <array>
#include <optional>
#include <span>
#include <vector>

#include "program/model/marks/drift.h"
#include "program/model/marks/mob_track.h"
#include "program/model/marks/person_to_find.h"
#include "program/model/marks/records.h"
#include "program/model/routes/records.h"

namespace zarvo::marks {

constexpr double kNoMobDelay = 0.000001;  // minutes

// The tabs of the manager panel.
enum class ManagerTab { Waypoints = 0, Tracks = 1, Routes = 2 };

struct State {
    // The marks are numbered from 1; entry 0 is the editor's copy.
    std::vector<MarkRecord> markRecords = std::vector<MarkRecord>(1);
    int currentMark = 0;  // last found, shown, edited or acted on

    std::array<QString, kMarkTypeCount> markTypeNames;
    bool showMarks = true;
    std::array<bool, kMarkTypeCount> typesHidden{};    // by the user
    std::array<bool, kMarkTypeCount> typesSearched{};  // drawn all the same, as long as the manager is open
    bool showAllMarkNames = false;
    int markSymbolSize = 0;  // 0 to 4
    bool waypointMode = false;

    bool waypointManagerOpen = false;
    bool waypointSearchActive = false;
    std::vector<SavedSearchRecord> savedSearches;

    bool mobActive = false;
    routes::ActiveRoute routePutAside;  // while the search steers by its own
    // In earnest. It outlasts a power cut, until the crew has read of it.
    std::optional<PersonToFind> personToFind;
    Stamp mobAlarmAt;
    double mobDelayMinutes = kNoMobDelay;
    Drift mobDrift;
    // Both count points of the search's own track: see MobTrackPosition.
    int mobAlarmPoint = 0;  // the point of the alarm
    int mobFallPoint = 0;   // the point where the person fell

    int Count() const { return int(markRecords.size()) - 1; }
    std::span<const MarkRecord> Marks() const { return std::span(markRecords).subspan(1); }
    bool IsTypeShown(int type) const { return IsMarkType(type) && (!typesHidden[type] || typesSearched[type]); }
    bool IsMark(int index) const { return index >= 1 && index <= Count(); }
    // Null when currentMark names no mark.
    MarkRecord* CurrentMark() { return IsMark(currentMark) ? &markRecords[currentMark] : nullptr; }
    // Adds a mark in memory and returns its index.
    int Append(MarkRecord mark) {
        markRecords.push_back(std::move(mark));
        return Count();
    }
    // Takes a mark out of memory; the later ones move down.
    void Remove(int index) {
        if (IsMark(index)) markRecords.erase(markRecords.begin() + index);
    }

    MobTrack mobTrack;
    // The position of point 1 to mobAlarmPoint; an index outside is brought into that range.
    Position MobTrackPosition(int index) const { return mobTrack.At(index); }

    // The waypoint manager has gone, and its search with it.
    void LeaveManager() {
        waypointManagerOpen = waypointSearchActive = false;
        typesSearched = {};
    }
    // Esc: marks are neither placed nor managed any more.
    void Abandon() {
        waypointMode = false;
        LeaveManager();
    }
};

}  // namespace zarvo::marks
