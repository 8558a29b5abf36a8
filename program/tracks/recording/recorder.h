// Keeps the track and the logbook of a running recording, in memory and in their files.
#pragma once

#include <optional>

#include "platform/core/clock.h"
#include "program/model/tracks/state.h"
#include "program/tracks/store/voyage_store.h"

namespace zarvo::tracks {

// What the instruments say at one step of the recording.
struct Observation {
    Position place;
    float sog = 0;
    int cog = 0;
    std::optional<float> windSpeed;  // true wind in knots; nothing without an instrument
    QString windText;                // "SW - 5": the direction, then the force
    bool windInMs = false;           // the logbook takes metres per second
    navigation::PositionSource source = navigation::PositionSource::Gps;
};

// What the user typed. The wind counts only without an instrument.
struct ManualEntry {
    QString remark;
    QString windDirection;
    float windSpeed = kNoWindSpeed;
};

class Recorder {
public:
    Recorder(Recording& recording, VoyageStore store, const Clock& clock)
        : r_(recording), store_(std::move(store)), clock_(clock) {}

    QString Stem() const;

    // The first point names the files. Points go to the disk in blocks.
    void AddPoint(const Observation& now);
    // Makes a logbook entry if one is due, or typed. True when it did.
    bool AddEntry(const Observation& now, const std::optional<ManualEntry>& manual);
    // Adds the way from the last position measured to the two distances, once it is more than a wandering fix. Of a
    // jump, as from an estimated position to the real one, it adds what the boat can have sailed. A GPS may give no
    // speed.
    void Measure(Position boat, std::optional<float> knots);

    // All points so far go to the disk. Nobody waits for it: see GrowingFiles.
    void FlushTrack();
    // Changes the remark of an entry, counted from 1.
    void SetRemark(int entry, const QString& remark);

    // A pair of files covers a day less one minute, counted on the monotonic clock.
    bool IsDayOver() const;
    // Ends the present files, so that the next point begins new ones.
    void KeepFiles();
    // The new files are those of the day after the ones that began then, however late they are: the PC may have slept.
    void KeepTimeOfChange(Stamp began);
    // Deletes the files of a recording, and what was still to be written to them. The running one is empty then.
    void Discard(const QString& stem);

private:
    void BeginFiles();
    void Reset();
    void FlushEntry(int number);
    LogbookRecord EntryOf(const Observation& now, const std::optional<ManualEntry>& manual) const;

    Recording& r_;
    VoyageStore store_;
    const Clock& clock_;
};

}  // namespace zarvo::tracks
