// The NMEA sentence reader: the text from the GPS port in, the own ship's position, motion and instruments out.
//
// A cycle reads the last sentence of each type. In check mode (gbCheckingGps) it also learns which types carry a
// checksum, chooses the position sentence and confirms the GPS. It shows nothing: what the user is to be told comes
// back in the result.
#pragma once

#include "program/navigation/nmea/instrument_reader.h"

namespace zarvo::navigation {

/// Failed cycles in a row that are borne; the next one loses the fix.
inline constexpr int kMostFailedCycles = 20;

struct ReaderCycle {
    QString text;  ///< the whole lines that were read
    bool rmcAccepted = false;
    bool windSideChanged = false;
    bool positionUpdated = false;
    bool fixLost = false;
};

class NmeaReader {
public:
    ReaderCycle Read(const QString& received, State& nav, bool depthInMetres, Stamp now);

private:
    struct FixLayout;

    void ReadPositionSentences(QStringView text, qsizetype newFrom, State& nav, Stamp now, ReaderCycle& cycle);
    void ReadVtg(QStringView text, State& nav);
    bool ReadFix(const Sentence& sentence, const FixLayout& layout, State& nav, Stamp now);
    void FallBack(State& nav);

    InstrumentReader instruments_;
    bool hadGllOrGgaFix_ = false;
};

}  // namespace zarvo::navigation
