// The thirteen hourly rows of a stream table on one date: their rates between springs and neaps, and which of them
// are the slacks and the strongest flows. The table does not say which stream is the flood: the one after the first
// slack is called so.
#pragma once

#include "engine/content/tides/samples.h"
#include "engine/content/tides/stations/stations.h"

namespace zarvo::engine::tides {

/// How much of the spring rate applies at a local instant; the rest is the neap rate's.
float SpringWeight(const StreamTable& stream, Instant local);

/// The row for that many hours after high water, as `Kind::Unclassified`. Beyond six hours it is the outermost row.
CurrentSample StreamAtHour(const StreamTable& stream, int row, float springWeight);

/// The stream at a part of the way from one sample to another; the direction turns the shorter way round.
CurrentSample BlendStreams(const CurrentSample& from, const CurrentSample& to, float part);

/// A table whose spring rates are all the same has no events.
bool HasEvents(const StreamTable& stream);

struct EventRows {
    int firstSlack = 0, firstMaximum = 0, secondSlack = 0, secondMaximum = 0;

    bool IsConsistent() const {
        return firstMaximum != firstSlack && secondSlack != firstMaximum && secondMaximum != secondSlack &&
               secondMaximum != firstSlack;
    }
};
EventRows StreamEventRows(const StreamTable& stream, float springWeight);

/// Gives the sample of a row its event kind. Rows -6 and +6 are one moment seen from two high waters: when the
/// previous sample has the same event, only the more marked of the two keeps it.
void ClassifyStreamRow(int row, const EventRows& events, CurrentSample& sample, CurrentSample* previous);

}  // namespace zarvo::engine::tides
