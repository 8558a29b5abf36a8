#include "program/navigation/nmea/reader.h"

#include <algorithm>
#include <tuple>

#include "platform/core/text.h"
#include "program/common/logic/units.h"
#include "program/marks/marks.h"
#include "program/navigation/logic/own_ship.h"

namespace zarvo::navigation {
namespace {

constexpr int kLatitudeDigits = 2, kLongitudeDigits = 3;  // of the degrees
enum AfterLatitude { kNorthSouth = 1, kLongitude, kEastWest };

}  // namespace

struct NmeaReader::FixLayout {
    int time;
    int latitude;
    bool (*statusGood)(const Sentence&);
};

namespace {

constexpr qsizetype kKeptLength = 700;
constexpr qsizetype kLongestText = 16384;

// Degrees in `degreeDigits` digits, then minutes with at least two digits on either side of the point.
bool IsCoordinate(QStringView field, qsizetype degreeDigits, int mostDegrees) {
    const qsizetype point = field.indexOf(u'.');
    const auto digits = std::count_if(field.begin(), field.end(), [](QChar c) { return c >= u'0' && c <= u'9'; });
    if (point < degreeDigits + 2 || field.size() - point <= 2 || digits != field.size() - 1) return false;
    const double minutes = text::LeadingNumber(field.mid(degreeDigits).toString());
    return minutes < common::kMinutesPerDegree &&
           field.first(degreeDigits).toInt() + minutes / common::kMinutesPerDegree <= mostDegrees;
}

void TakeCourse(std::optional<int> course, State& nav) {
    if (course) nav.gnLastGoodCog = *course;
    nav.gnBoatCog = nav.gnLastGoodCog;
}

void TakeSpeed(std::optional<double> speed, State& nav) {
    if (speed) nav.gnLastGoodSog = float(*speed + kSpeedOffset);
    nav.gnBoatSog = nav.gnLastGoodSog;
}

// A receiver at rest leaves course and speed empty. That is no error: the course stays and the speed is 0.
bool CoursePasses(const Sentence& sentence, int field) {
    return sentence.Field(field).isEmpty() || sentence.Angle(field);
}

std::optional<double> SpeedOf(const Sentence& sentence, int field) {
    return sentence.Field(field).isEmpty() ? 0 : sentence.Number(field);
}

void ReadRmcMotion(const Sentence& rmc, State& nav) {
    const std::optional<double> speed = SpeedOf(rmc, rmc::kKnots);
    TakeCourse(rmc.Angle(rmc::kCourse), nav);
    TakeSpeed(speed, nav);
    if (speed || CoursePasses(rmc, rmc::kCourse)) nav.gbCogSogReceived = true;
}

bool UpdatePosition(State& nav) {
    if (nav.gbDeadReckoning || nav.gsNmeaLat.isEmpty() || nav.gsNmeaLon.isEmpty()) return false;
    nav.SetBoat(marks::PositionTextToMicro(nav.gsNmeaLon, nav.gsNmeaLat, nav.gbEast, nav.gbNorth));
    MakeBoatTexts(nav);
    nav.gnFixLon = nav.gnBoatLon;
    nav.gnFixLat = nav.gnBoatLat;
    return true;
}

void ChoosePositionSentence(State& nav) {
    if (nav.gbRmcSeen) {
        nav.gnPositionSentence = PositionSentence::Rmc;
    } else if (nav.gbGllFixSeen) {
        nav.gnPositionSentence = PositionSentence::Gll;
    } else if (nav.gbGgaFixSeen) {
        nav.gnPositionSentence = PositionSentence::Gga;
    }
}

void ConfirmGps(State& nav) {
    const bool instruments =
        nav.gbHeadingReceived && nav.gbWaterSpeedReceived && nav.gbWindReceived && nav.gbDepthReceived;
    if (!nav.gbPositionReceived || !nav.gbCogSogReceived || !(nav.gbGpsOnly || instruments)) return;
    if (nav.gsNmeaLon.isEmpty()) {
        nav.gbPositionReceived = nav.gbCogSogReceived = false;
    } else {
        nav.gbGpsConfirmed = true;
    }
}

void KeepFix(State& nav, ReaderCycle& cycle) {
    cycle.positionUpdated = UpdatePosition(nav);
    if (nav.gnBoatStw <= 0) nav.gnBoatStw = float(kSpeedOffset);
    if (nav.gnBoatSog <= 0) nav.gnBoatSog = float(kSpeedOffset);
    if (!nav.gbCheckingGps) return;
    ChoosePositionSentence(nav);
    ConfirmGps(nav);
}

}  // namespace

ReaderCycle NmeaReader::Read(const QString& received, State& nav, bool depthInMetres, Stamp now) {
    ReaderCycle cycle;
    // Only a good fix of this cycle ends dead reckoning. Until then the boat keeps the course and speed it was given.
    const std::tuple reckoned(nav.gnBoatCog, nav.gnBoatSog);
    if (nav.gbDeadReckoning) nav.gbFixFailed = true;
    if (received.isEmpty()) {
        nav.gbFixFailed = true;
    } else {
        const QString all = (nav.gsNmeaBuffer + received).right(kLongestText);
        nav.gsNmeaBuffer = all.right(kKeptLength);
        const qsizetype begin = std::max<qsizetype>(all.indexOf(u'$'), 0);
        cycle.text = all.mid(begin, std::max<qsizetype>(all.lastIndexOf(u'\n') + 1 - begin, 0));
        if (!nav.gbGpsOnly) cycle.windSideChanged = instruments_.Read(cycle.text, nav, depthInMetres);
        if (!nav.gbDeadReckoning || nav.gbGpsCheckRunning)
            ReadPositionSentences(cycle.text, all.size() - received.size() - begin, nav, now, cycle);
    }

    nav.gnFailedCycles = nav.gbFixFailed ? nav.gnFailedCycles + 1 : 0;
    cycle.fixLost = nav.gnFailedCycles > kMostFailedCycles;
    if (!received.isEmpty() || cycle.fixLost) {
        if (nav.gbFixFailed) {
            FallBack(nav);
        } else {
            nav.gbDeadReckoning = false;
        }
        if (!cycle.fixLost) KeepFix(nav, cycle);
    }
    if (nav.gbDeadReckoning) std::tie(nav.gnBoatCog, nav.gnBoatSog) = reckoned;
    if (nav.gbFixFailed && !(cycle.fixLost && nav.gbGpsSetupOpen)) {
        nav.gnSecondsSinceFix = float(Seconds(now - nav.gnLastFixTime).count());
    }
    return cycle;
}

// `newFrom` is where, in `text`, the characters of this cycle begin.
void NmeaReader::ReadPositionSentences(QStringView text, qsizetype newFrom, State& nav, Stamp now, ReaderCycle& cycle) {
    static constexpr FixLayout kGllLayout{gll::kTime, gll::kLatitude,
                                          [](const Sentence& s) { return s.Letter(gll::kStatus) == u'A'; }};
    static constexpr FixLayout kGgaLayout{gga::kTime, gga::kLatitude,
                                          [](const Sentence& s) { return s.Letter(gga::kQuality) != u'0'; }};
    static constexpr FixLayout kRmcLayout{rmc::kTime, rmc::kLatitude,
                                          [](const Sentence& s) { return s.Field(rmc::kStatus) == u"A"; }};

    // A receiver that has fallen silent leaves its last sentence in the buffer. That must not pass for a new fix.
    if (!nav.gbCheckingGps) nav.gbFixFailed = true;
    const auto find = [&](const SentenceType& type) {
        const Sentence found = FindLast(text, type, nav);
        return nav.gbCheckingGps || text.indexOf(u'\n', found.offset) >= newFrom ? found : Sentence{};
    };
    const auto readGllOrGga = [&](const SentenceType& type, const FixLayout& layout, bool& fixSeen) {
        const Sentence sentence = find(type);
        if (!ReadFix(sentence, layout, nav, now)) return;
        fixSeen = true;
        if (std::exchange(hadGllOrGgaFix_, true)) nav.gsLastPositionSentence = "$" + sentence.text.toString();
    };

    const bool searching = nav.gbCheckingGps && !nav.gbRmcSeen;
    const bool gll = searching || nav.gnPositionSentence == PositionSentence::Gll;
    const bool gga = searching || nav.gnPositionSentence == PositionSentence::Gga;
    if (gll || gga) ReadVtg(text, nav);
    if (gll) readGllOrGga(kGll, kGllLayout, nav.gbGllFixSeen);
    if (gga) readGllOrGga(kGga, kGgaLayout, nav.gbGgaFixSeen);
    if (!nav.gbCheckingGps && nav.gnPositionSentence != PositionSentence::Rmc) return;

    const Sentence rmc = find(kRmc);
    cycle.rmcAccepted = ReadFix(rmc, kRmcLayout, nav, now);
    if (cycle.rmcAccepted) nav.gsLastPositionSentence = "$" + rmc.text.toString();
    if (!rmc.complete) return;
    nav.gbRmcSeen = true;
    ReadRmcMotion(rmc, nav);
}

void NmeaReader::ReadVtg(QStringView text, State& nav) {
    const Sentence vtg = FindLast(text, kVtg, nav);
    const bool accepted = vtg.Sound() && CoursePasses(vtg, vtg::kCourse) && SpeedOf(vtg, vtg::kKnots);
    TakeCourse(accepted ? vtg.Angle(vtg::kCourse) : std::nullopt, nav);
    TakeSpeed(accepted ? SpeedOf(vtg, vtg::kKnots) : std::nullopt, nav);
    if (accepted) {
        nav.gbCogSogReceived = true;
    } else {
        instruments_.KeepWaterSpeedAboveZero();
    }
}

// A sentence that is present decides gbFixFailed. True for an accepted fix.
bool NmeaReader::ReadFix(const Sentence& sentence, const FixLayout& layout, State& nav, Stamp now) {
    if (!sentence.Present()) return false;
    nav.gbFixFailed = true;
    if (!sentence.complete) return false;
    nav.gsGpsTime = sentence.Field(layout.time).toString();

    const QStringView lat = sentence.Field(layout.latitude);
    const QStringView lon = sentence.Field(layout.latitude + kLongitude);
    const QChar northSouth = sentence.Letter(layout.latitude + kNorthSouth).toUpper();
    const QChar eastWest = sentence.Letter(layout.latitude + kEastWest).toUpper();
    if (!sentence.Sound() || (sentence.checked && !layout.statusGood(sentence))) return false;
    if (!IsCoordinate(lat, kLatitudeDigits, common::kMostLatitude) ||
        !IsCoordinate(lon, kLongitudeDigits, common::kMostLongitude))
        return false;
    if (!QStringView(u"NS").contains(northSouth) || !QStringView(u"EW").contains(eastWest)) return false;

    nav.gsNmeaLat = lat.toString();
    nav.gsNmeaLon = lon.toString();
    nav.gbNorth = northSouth == u'N';
    nav.gbEast = eastWest == u'E';
    nav.gsUtcText = "UTC - " + nav.gsGpsTime.mid(0, 2) + ":" + nav.gsGpsTime.mid(2, 2) + ":" + nav.gsGpsTime.mid(4, 2);
    nav.gbFixFailed = false;
    nav.gbPositionReceived = true;
    nav.gnSecondsSinceFix = 0;
    nav.gnLastFixTime = now;
    return true;
}

void NmeaReader::FallBack(State& nav) {
    instruments_.KeepWaterSpeedAboveZero();
    nav.gnBoatCog = nav.gnLastGoodCog;
    nav.gnBoatSog = nav.gnLastGoodSog;
}

}  // namespace zarvo::navigation
