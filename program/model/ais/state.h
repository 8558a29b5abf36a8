// Shared state of AIS: the target table, the input, the alarm's limits, and the ten slots for
// followed vessels. Target slots are numbered from 1 and 0 means none; follow slots from 0.
#pragma once

#include <QString>
#include <array>
#include <unordered_map>
#include <vector>

#include "program/model/ais/records.h"

namespace zarvo::ais {

inline constexpr int kCapacity = 1000;

// What has become of the crew's wish for AIS. Only program/ais/input changes it.
enum class Receiver {
    Off,         // the crew has ended it, or no port is known
    AwaitsGps,   // the start found none
    AwaitsPort,  // the known one can't be opened: it is the GPS's, or refuses the settings
    On,          // its port is open, or opens as soon as it can
};

struct State {
    // The table. Change who is in it only through table.h.
    std::vector<AisTargetRecord> targets = std::vector<AisTargetRecord>(kCapacity + 1);
    std::vector<MmsiIndexEntry> mmsiIndex = std::vector<MmsiIndexEntry>(kCapacity + 1);
    std::unordered_map<int, int> slotOfMmsi;
    int timeoutSeconds = 1200;  // seconds of silence after which a target is dropped
    int selectedTarget = 0;
    int bearingInterval = 3;  // a number in the settings file that nothing uses

    // The one target that the user has picked, on the chart or in the list.
    void Select(int slot) { selectedTarget = slot; }
    void Deselect() { selectedTarget = 0; }

    // The slot of a vessel, or 0.
    int FindSlot(int mmsi) const {
        const auto found = slotOfMmsi.find(mmsi);
        return found == slotOfMmsi.end() ? 0 : found->second;
    }

    // The receiver.
    int decoderHandle = 0;
    QString unfinishedLine;
    int port = 0;
    QString portSettings = "38400,N,8,1";
    bool portConfigured = false;
    Receiver receiver = Receiver::Off;
    Stamp lastInputAt;
    Stamp vesselHeardAt;  // also by the test of a port
    bool portCheckCancelled = false;
    bool rawLogOn = false;
    QString rawLogFile;

    // The demo feed.
    bool demoFeedOn = false;
    bool skipCycle = false;           // it has just been started
    std::vector<QString> demoChunks;  // entry 0 unused
    int currentDemoChunk = 0;         // played last

    bool ReceiverOn() const { return receiver == Receiver::On; }
    bool InputOn() const { return ReceiverOn() || demoFeedOn; }

    // What is drawn.
    int ownMmsi = 0;
    bool showOnChart = true;
    bool showNames = true;
    bool showAll = true;      // the filter is off
    double filterRadius = 0;  // nautical miles
    bool hideStationary = false;
    bool predictVessels = true;

    bool IsOwnShip(const AisTargetRecord& target) const { return target.ownTransponder || target.mmsi == ownMmsi; }

    // The collision alarm: metres and minutes.
    int movingCpaMetres = 370;
    int stationaryCpaMetres = 100;
    float movingTcpaMinutes = 5;
    float stationaryTcpaMinutes = 2;
    bool soundAlarmOn = true;
    bool alarmIsStrong = false;  // "alarm" rather than "NOTIFY"
    int silencedCount = 0;

    // The target list, in table order and in the order of its rows.
    std::vector<AisListEntry> listBeingBuilt = std::vector<AisListEntry>(kCapacity + 1);
    std::vector<AisListEntry> listRows = std::vector<AisListEntry>(kCapacity + 1);

    // The prediction animation.
    bool predicting = false;
    bool predictionFrozen = false;
    Stamp predictionStart;
    Micro predictionBoatLon = 0;
    Micro predictionBoatLat = 0;

    // Followed vessels. A slot is free again once its track has been saved.
    std::array<std::optional<Following>, kFollowSlots> following;
    int maxTrackPoints = 8640;
};

}  // namespace zarvo::ais
