/*
 * Takes wind, heading, water speed and depth from the new lines and writes them into State, with a
 * flag and a time for each instrument. Once a better source has given a value, its "seen" flag in
 * State shuts poorer ones out, in later cycles too. DropSilentInstruments lowers these flags
 * again, so ReadInstruments calls it before it reads. The table kInstruments ties together the
 * members of State that belong to one instrument.
 */
#include "program/model/navigation/nmea/instrument_reader.h"

#include <array>

#include "program/model/common/arithmetic.h"
#include "program/model/common/units.h"

namespace zarvo::navigation {
namespace {

constexpr double kConvertedDepthOffset = 0.01;
constexpr double kKnotsPerMetreASecond = 1.9438444924406;

struct Instrument {
    bool State::* received;
    std::optional<Stamp> State::* time;
    // A flag that shuts out poorer sources has to be listed here, or it would stay up after its
    // source fell silent and keep the others out. Places not needed are null and are skipped.
    std::array<bool State::*, 3> betterSources{};
};

constexpr Instrument kWind{&State::windReceived, &State::lastWindAt, {&State::mwvRelativeSeen}};
constexpr Instrument kCompass{
    &State::headingReceived, &State::lastHeadingAt, {&State::hdgSeen, &State::hdtSeen, &State::hdmSeen}};
constexpr Instrument kLog{&State::waterSpeedReceived, &State::lastWaterSpeedAt};
constexpr Instrument kSounder{&State::depthReceived, &State::lastDepthAt, {&State::dptSeen}};
constexpr Instrument kInstruments[] = {kWind, kCompass, kLog, kSounder};

// K stands for kilometres an hour and M for metres a second; any other letter, or none, is taken
// as knots. So 18.52 with K gives 10, and 10 with M about 19.4.
double ToKnots(double speed, QChar unit) {
    if (unit == u'K') return speed / common::kKilometresPerNm;
    return unit == u'M' ? speed * kKnotsPerMetreASecond : speed;
}

// ReadVwr takes angle and speed out of their optionals without asking again, and relies on this
// test. IsGoodMwv does the same for ReadMwv.
bool IsGoodVwr(const Sentence& vwr) { return vwr.Sound() && vwr.Angle(vwr::kAngle) && vwr.Number(vwr::kKnots); }

// Instruments send the apparent and the true wind in turn.
bool IsGoodMwv(const Sentence& mwv) {
    return mwv.Sound() && mwv.Letter(mwv::kReference) == u'R' && (!mwv.checked || mwv.Letter(mwv::kStatus) == u'A') &&
           mwv.Angle(mwv::kAngle) && mwv.Number(mwv::kSpeed);
}

// Each of its functions that gives a bool says whether it has taken a value.
struct Reading {
    const NewLines& lines;
    State& nav;
    Stamp now;
    InstrumentNews news{};

    // To be called only once a value has been taken, since it renews the time by which silence is
    // measured.
    void Heard(const Instrument& instrument) {
        if (!std::exchange(nav.*instrument.received, true)) news.appeared = true;
        nav.*instrument.time = now;
    }

    // Finds the latest sentence that has a value in this field, not just the latest sentence. So
    // an empty field in the last one doesn't hide a value that came shortly before.
    template <class T>
    std::optional<T> LastValue(const SentenceType& type, std::optional<T> (Sentence::*read)(int) const, int field) {
        const auto value = [&](const Sentence& s) { return s.Sound() ? (s.*read)(field) : std::nullopt; };
        return value(FindLast(lines, type, [&](const Sentence& s) { return value(s).has_value(); }));
    }

    void ReadVwr() {
        const Sentence vwr = FindLast(lines, kVwr, IsGoodVwr);
        if (!IsGoodVwr(vwr)) return;
        const QChar side = vwr.Letter(vwr::kSide).toUpper();
        // Wind from port is negative. When the sentence names no side the old one is kept: 30
        // after an angle of -40 becomes -30.
        const bool fromPort = side == u'L' || (side != u'R' && nav.apparentWindAngle < 0);
        nav.apparentWindAngle = fromPort ? -*vwr.Angle(vwr::kAngle) : *vwr.Angle(vwr::kAngle);
        nav.apparentWindSpeed = float(*vwr.Number(vwr::kKnots) + kSpeedOffset);
        Heard(kWind);
    }

    void ReadMwv() {
        const Sentence mwv = FindLast(lines, kMwv, IsGoodMwv);
        if (!IsGoodMwv(mwv)) return;
        const int angle = *mwv.Angle(mwv::kAngle);
        // The sentence counts round from the bow to 360, State from the bow to either side: 330
        // becomes -30, and 180 stays.
        const int offBow = angle > common::kHalfCircle ? angle - common::kFullCircle : angle;
        // The old angle is fetched as the new one is stored. From -30 to 30 the side has changed;
        // 0 counts with the positive side.
        news.windSideChanged = (std::exchange(nav.apparentWindAngle, offBow) < 0) != (offBow < 0);
        nav.apparentWindSpeed = float(ToKnots(*mwv.Number(mwv::kSpeed) + kSpeedOffset, mwv.Letter(mwv::kUnit)));
        nav.mwvRelativeSeen = true;
        Heard(kWind);
    }

    bool TakeHeading(const SentenceType& type, int field = 1) {
        const std::optional<int> heading = LastValue(type, &Sentence::Angle, field);
        if (!heading) return false;
        nav.compassHeading = common::NormaliseAngle(*heading);
        nav.headingIsMagnetic = type.letters != kHdt.letters;
        Heard(kCompass);
        return true;
    }

    // Each heading that is taken overwrites the one before, so the order runs from the poorer
    // source to the better: when HDT and HDG come in one cycle, HDG stands. An HDG seen first
    // shuts HDT out, but an HDT seen first goes on being read and serves in cycles that bring no
    // HDG.
    void ReadCompass() {
        if (!nav.hdgSeen && !nav.hdtSeen) nav.hdmSeen |= TakeHeading(kHdm);
        if (!nav.hdgSeen || nav.hdtSeen) nav.hdtSeen |= TakeHeading(kHdt);
        // With |= the heading is read even when the flag is already up. A || in its place would
        // stop the reading after the first value.
        nav.hdgSeen |= TakeHeading(kHdg);
        if (!nav.hdgSeen && !nav.hdtSeen && !nav.hdmSeen) TakeHeading(kVhw, vhw::kMagneticHeading);
    }

    void ReadLog() {
        const std::optional<double> speed = LastValue(kVhw, &Sentence::Number, vhw::kKnots);
        if (!speed) return;
        nav.waterSpeed = float(*speed + kSpeedOffset);
        Heard(kLog);
    }

    bool TakeDepth(const SentenceType& type, int field, bool inFeet = false) {
        const std::optional<double> depth = LastValue(type, &Sentence::Number, field);
        if (!depth) return false;
        // 32.8 feet become about 10.01 metres, with the offset.
        nav.depth = float(inFeet ? *depth / common::kFeetPerMetre + kConvertedDepthOffset : *depth);
        Heard(kSounder);
        return true;
    }

    void ReadDepth() {
        for (const SentenceType& type : {kDpt, kDbt})
            if (FindLast(lines, type, &Sentence::Sound).Sound()) nav.sounderHeardAt = now;
        nav.dptSeen |= TakeDepth(kDpt, dpt::kMetres);
        // Feet are tried first, and metres only when no sentence has a number there.
        if (nav.dptSeen || TakeDepth(kDbt, dbt::kFeet, true)) return;
        TakeDepth(kDbt, dbt::kMetres);  // some sounders fill nothing else
    }
};

}  // namespace

InstrumentNews ReadInstruments(const NewLines& lines, State& nav, Stamp now) {
    DropSilentInstruments(nav, now);  // a poorer source steps in at once
    Reading reading{lines, nav, now};
    reading.ReadMwv();
    // ReadMwv comes first because it may have raised this flag just now; then VWR is kept out in
    // this very cycle.
    if (!nav.mwvRelativeSeen) reading.ReadVwr();
    reading.ReadCompass();
    reading.ReadLog();
    reading.ReadDepth();
    return reading.news;
}

void DropSilentInstruments(State& nav, Stamp now) {
    for (const auto& [received, time, betterSources] : kInstruments) {
        // An instrument without a time has never been heard in a sentence, and its flag is left as
        // it is.
        if (!(nav.*time) || now - *(nav.*time) < kLongestSilence) continue;
        nav.*received = false;
        for (const auto source : betterSources) {
            if (source) nav.*source = false;
        }
    }
}

void DropSimulatedInstruments(State& nav) {
    for (const Instrument& instrument : kInstruments) {
        // A received flag without a time wasn't raised by Heard, which sets both. Instruments that
        // have really been heard are kept.
        if (!(nav.*instrument.time)) nav.*instrument.received = false;
    }
}

}  // namespace zarvo::navigation
