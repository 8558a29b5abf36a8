// Wind, heading, water speed and depth from their sentences, and which of these instruments are present.
//
// Where a value can come from several sentences, a better source displaces the poorer ones until it falls silent.
#pragma once

#include "program/model/navigation/nmea/sentence.h"
#include "program/model/navigation/state.h"

namespace zarvo::navigation {

struct InstrumentNews {
    bool appeared = false;  // an instrument that was missing has given a value
    bool windSideChanged = false;
};

InstrumentNews ReadInstruments(const NewLines& lines, State& nav, Stamp now);

// An instrument that has given no value for 10 seconds counts as missing, until its next one from any source.
void DropSilentInstruments(State& nav, Stamp now);
// Real data take over from the simulator.
void DropSimulatedInstruments(State& nav);

}  // namespace zarvo::navigation
