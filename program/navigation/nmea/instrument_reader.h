// Wind, heading, water speed and depth from their sentences.
//
// Where a value can come from several sentences, a better source displaces the poorer ones for the rest of the run.
// The best ones (MWV, HDG, DPT) are looked for in check mode only, until they have been heard.
#pragma once

#include "program/navigation/nmea/sentence.h"

namespace zarvo::navigation {

class InstrumentReader {
public:
    /// True when the wind has gone over to the other side.
    bool Read(QStringView text, State& nav, bool depthInMetres);
    /// Without a fix the water speed is never quite 0.
    void KeepWaterSpeedAboveZero();

private:
    void ReadVwr(QStringView text, State& nav);
    bool ReadMwv(QStringView text, State& nav);
    void ReadCompass(QStringView text, State& nav);
    void ReadVhw(QStringView text, State& nav);
    void ReadDepth(QStringView text, State& nav, bool inMetres);
    bool TakeHeading(const Sentence& sentence, int field, State& nav);

    // The last accepted values, which stand in for a rejected or absent sentence.
    QString vwrSide_;
    QString mwvSide_;
    int heading_ = 0;
    float waterSpeed_ = 0;
    float depth_ = 0;
};

}  // namespace zarvo::navigation
