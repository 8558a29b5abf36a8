// The NMEA sentence reader: the text from the GPS port in, the own ship's position, motion and instruments out.
//
// A cycle reads the lines that have come since the last one; what is believed of the GPS is told by `FixJudge`. In a
// check it also confirms the GPS. It shows nothing: what the user is to be told comes back in the result.
#pragma once

#include <QStringList>

#include "program/model/navigation/nmea/fix_judge.h"
#include "program/model/navigation/nmea/instrument_reader.h"

namespace zarvo::navigation {

// Failed cycles in a row that are borne; the next one loses the fix. The tutorial says so in seconds.
inline constexpr int kMostFailedCycles = 20;

struct ReaderCycle {
    QString text;  // the latest whole lines, to show
    InstrumentNews instruments;
    bool rmcAccepted = false;
    bool newFix = false;
    bool fixLost = false;
};

class NmeaReader {
public:
    // `echoes` are position sentences that the program has sent itself; they are no fixes.
    ReaderCycle Read(const QString& received, ReaderMode mode, State& nav, Stamp now, const QStringList& echoes = {});

private:
    void ReadFixes(const NewLines& lines, State& nav, Stamp now, ReaderCycle& cycle);

    FixJudge judge_;
    CheckedTypes checkedTypes_;
};

}  // namespace zarvo::navigation
