// The NMEA sentence reader: the text from the GPS port in, the own ship's position, motion and instruments out.
//
// A cycle reads, of the lines that have come since the last one, the last acceptable sentence of each type. In a
// check it also chooses the position sentence and confirms the GPS. It shows nothing: what the user is
// to be told comes back in the result.
#pragma once

#include <QStringList>

#include "program/model/navigation/nmea/fix_clock.h"
#include "program/model/navigation/nmea/fix_trail.h"
#include "program/model/navigation/nmea/instrument_reader.h"

namespace zarvo::navigation {

// Failed cycles in a row that are borne; the next one loses the fix. The tutorial says so in seconds.
inline constexpr int kMostFailedCycles = 20;

struct ReaderCycle {
    QString text;  // the latest whole lines, to show
    InstrumentNews instruments;
    bool rmcAccepted = false;
    bool positionUpdated = false;
    bool fixLost = false;
};

// The next check takes whatever position sentence it hears.
void ForgetPositionSources(State& nav);

class NmeaReader {
public:
    // `echoes` are position sentences that the program has sent itself; they are no fixes.
    ReaderCycle Read(const QString& received, ReaderMode mode, State& nav, bool depthInMetres, Stamp now,
                     const QStringList& echoes = {});

private:
    void ReadPositionSentences(const NewLines& lines, State& nav, Stamp now, ReaderCycle& cycle);

    // Where no sentence has told course and speed for a while, they follow from the fixes.
    void ReckonMotion(State& nav, Stamp now);

    bool hadGllOrGgaFix_ = false;
    FixClock clock_;
    FixTrail fixes_;
    Stamp motionToldAt_;
};

}  // namespace zarvo::navigation
