// Shared state of AIS: the target table, the input, the alarm's limits, and the ten slots for
// followed vessels. Target slots are numbered from 1 and 0 means none; follow slots from 0.
#pragma once

#include <QDateTime>
#include <QString>
#include <array>
#include <unordered_map>
#include <vector>

#include "program/model/ais/records.h"

namespace zarvo::ais {

inline constexpr int kCapacity = 1000;

template <typename T>
using PerFollowSlot = std::array<T, kFollowSlots>;

struct State {
    // The table. Change who is in it only through table.h.
    std::vector<AisTargetRecord> gaAisTargets = std::vector<AisTargetRecord>(kCapacity + 1);
    std::vector<MmsiIndexEntry> gaMmsiIndex = std::vector<MmsiIndexEntry>(kCapacity + 1);
    std::unordered_map<int, int> slotOfMmsi;
    int gnAisTimeout = 1200;  // seconds of silence after which a target is dropped
    int gnSelectedAisTarget = 0;
    int gnAisBearingInterval = 3;  // a number in the settings file that nothing uses

    // The one target that the user has picked, on the chart or in the list.
    void Select(int slot) { gnSelectedAisTarget = slot; }
    void Deselect() { gnSelectedAisTarget = 0; }

    // The slot of a vessel, or 0.
    int FindSlot(int mmsi) const {
        const auto found = slotOfMmsi.find(mmsi);
        return found == slotOfMmsi.end() ? 0 : found->second;
    }

    // The receiver.
    int gnAisDecoderHandle = 0;
    QString gsAisRemainder;  // the unfinished last line
    int gnAisPort = 0;
    QString gsAisSettings = "38400,N,8,1";
    bool gbAisPortSet = false;   // a port is configured
    bool gbAisPortOn = false;    // it is open and read each cycle
    bool portAwaitsGps = false;  // the start found no GPS, and left it closed
    bool gbAisActive = false;    // data have flowed, from the port or the demo feed
    Stamp gnLastAisInput;
    bool gbAisCheckCancel = false;
    bool gbAisLogging = false;
    QString gsAisLogFile;

    // The demo feed.
    bool gbAisSimulator = false;
    bool gbSkipAisCycle = false;           // it has just been started
    std::vector<QString> gaAisDemoChunks;  // numbered from 1
    int gnAisDemoChunks = 0;
    int gnAisSimChunk = 0;  // played last

    bool InputOn() const { return gbAisPortOn || gbAisSimulator; }

    // What is drawn.
    int gnOwnMmsi = 0;
    bool gbShowAisGraphics = true;
    bool gbAisShowNames = true;
    bool gbAisShowAll = true;      // the filter is off
    double gnAisFilterRadius = 0;  // nautical miles
    bool gbHideStationary = false;
    bool gbPredictVessels = true;

    bool IsOwnShip(const AisTargetRecord& target) const { return target.ownTransponder || target.mmsi == gnOwnMmsi; }

    // The collision alarm: metres and minutes.
    int gnCpaMoving = 370;
    int gnCpaStationary = 100;
    float gnTcpaMoving = 5;
    float gnTcpaStationary = 2;
    bool gbAisSoundAlarm = true;
    bool gbAisStrongAlarm = false;  // "alarm" rather than "NOTIFY"
    int gnAisSilencedCount = 0;
    bool gbAisAlarmFormShown = false;

    // The target list, in table order and in the order of its rows.
    std::vector<AisListEntry> gaAisListBuild = std::vector<AisListEntry>(kCapacity + 1);
    std::vector<AisListEntry> gaAisListRows = std::vector<AisListEntry>(kCapacity + 1);
    bool gbAisSelectFromChart = false;

    // The prediction animation.
    bool gbAisPredicting = false;
    bool gbFreezePrediction = false;
    Stamp gnAisPredictionStart;
    Micro gnPredictionBoatLon = 0;
    Micro gnPredictionBoatLat = 0;

    // Followed vessels; times in seconds.
    PerFollowSlot<bool> gbFollowing{};
    PerFollowSlot<bool> followEnded{};  // it has run out and its track waits to be saved
    PerFollowSlot<int> gnFollowedMmsi{};
    PerFollowSlot<QString> gsFollowedName;  // begins with "MMSI" until the name is known
    PerFollowSlot<QString> gsFollowedStart;
    PerFollowSlot<QDateTime> gdFollowStart;  // for showing; the clock may be set meanwhile
    PerFollowSlot<Stamp> followBegan;
    PerFollowSlot<int> gnFollowDuration{};
    PerFollowSlot<double> gnFollowElapsed{};
    PerFollowSlot<int> gnFollowInterval{10, 10, 10, 10, 10, 10, 10, 10, 10, 10};
    PerFollowSlot<int> gnFollowCapacity{};
    PerFollowSlot<Stamp> gnFollowLastSample;
    PerFollowSlot<int> gnFollowTicks{};                          // reads since the latest point
    PerFollowSlot<std::vector<AisTrackPoint>> gaFollowedTracks;  // numbered from 1
    PerFollowSlot<int> gnFollowedPointCount{};
    int gnMaxAisTrackPoints = 8640;
};

}  // namespace zarvo::ais
