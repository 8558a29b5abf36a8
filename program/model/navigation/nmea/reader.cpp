#include "program/model/navigation/nmea/reader.h"

#include <QTimeZone>
#include <algorithm>

#include "platform/core/text.h"
#include "program/model/common/arithmetic.h"
#include "program/model/common/units.h"
#include "program/model/marks/position_digits.h"
#include "program/model/navigation/own_ship.h"

namespace zarvo::navigation {
namespace {

constexpr int kLatitudeDigits = 2, kLongitudeDigits = 3;  // of the degrees
enum AfterLatitude { kNorthSouth = 1, kLongitude, kEastWest };

struct FixLayout {
    SentenceType type;
    int time;
    int latitude;
    bool (*statusGood)(const Sentence&);
};

constexpr FixLayout kGllLayout{kGll, gll::kTime, gll::kLatitude,
                               [](const Sentence& s) { return s.Letter(gll::kStatus) == u'A'; }};
constexpr FixLayout kGgaLayout{kGga, gga::kTime, gga::kLatitude,
                               [](const Sentence& s) { return s.Letter(gga::kQuality) != u'0'; }};
constexpr FixLayout kRmcLayout{kRmc, rmc::kTime, rmc::kLatitude,
                               [](const Sentence& s) { return s.Field(rmc::kStatus) == u"A"; }};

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

// Some receivers call it a good fix when they know no place.
bool IsZero(QStringView latitude, QStringView longitude) {
    return text::LeadingNumber(latitude.toString()) == 0 && text::LeadingNumber(longitude.toString()) == 0;
}

bool IsFix(const Sentence& sentence, const FixLayout& layout, const FixClock& clock) {
    return sentence.Sound() && (!sentence.checked || layout.statusGood(sentence)) &&
           !clock.HasStoppedAt(sentence.Field(layout.time)) &&
           IsCoordinate(sentence.Field(layout.latitude), kLatitudeDigits, common::kMostLatitude) &&
           IsCoordinate(sentence.Field(layout.latitude + kLongitude), kLongitudeDigits, common::kMostLongitude) &&
           !IsZero(sentence.Field(layout.latitude), sentence.Field(layout.latitude + kLongitude)) &&
           QStringView(u"NSns").contains(sentence.Letter(layout.latitude + kNorthSouth)) &&
           QStringView(u"EWew").contains(sentence.Letter(layout.latitude + kEastWest));
}

QString Without(QString text, const QStringList& sentences) {
    for (const QString& sentence : sentences) text.remove(sentence);
    return text;
}

Sentence FindFix(const NewLines& lines, const FixLayout& layout, const FixClock& clock, State& nav) {
    return FindLast(lines, layout.type, nav, [&](const Sentence& sentence) { return IsFix(sentence, layout, clock); });
}

// A sentence that is present decides fixFailed. True for an accepted fix.
bool ReadFix(const Sentence& sentence, const FixLayout& layout, State& nav, FixClock& clock, Stamp now) {
    if (!sentence.Present()) return false;
    if (sentence.complete) nav.timeField = sentence.Field(layout.time).toString();
    nav.fixFailed = !IsFix(sentence, layout, clock);
    if (nav.fixFailed) return false;
    clock.Note(nav.timeField, now);

    nav.latField = sentence.Field(layout.latitude).toString();
    nav.lonField = sentence.Field(layout.latitude + kLongitude).toString();
    nav.latIsNorth = sentence.Letter(layout.latitude + kNorthSouth).toUpper() == u'N';
    nav.lonIsEast = sentence.Letter(layout.latitude + kEastWest).toUpper() == u'E';
    nav.utcText = "UTC - " + nav.timeField.mid(0, 2) + ":" + nav.timeField.mid(2, 2) + ":" + nav.timeField.mid(4, 2);
    nav.positionReceived = true;
    nav.secondsSinceFix = 0;
    nav.lastFixAt = now;
    return true;
}

// A receiver at rest leaves course and speed empty. That is no error: the course stays and the speed is 0.
bool CoursePasses(const Sentence& sentence, int field) {
    return sentence.Field(field).isEmpty() || sentence.Angle(field);
}

std::optional<double> SpeedOf(const Sentence& sentence, int field) {
    return sentence.Field(field).isEmpty() ? 0 : sentence.Number(field);
}

void TakeMotion(const Sentence& sentence, int courseField, int speedField, State& nav) {
    if (const std::optional<int> course = sentence.Angle(courseField))
        nav.lastGoodCog = common::NormaliseAngle(*course);
    if (const std::optional<double> speed = SpeedOf(sentence, speedField))
        nav.lastGoodSog = float(*speed + kSpeedOffset);
}

// False when it tells neither course nor speed.
bool ReadRmcMotion(const Sentence& rmc, State& nav) {
    TakeMotion(rmc, rmc::kCourse, rmc::kKnots, nav);
    if (!SpeedOf(rmc, rmc::kKnots) && !CoursePasses(rmc, rmc::kCourse)) return false;
    return nav.cogSogReceived = true;
}

// Years are written with two digits. There was no GPS before 1980.
void ReadRmcDate(const Sentence& rmc, State& nav) {
    constexpr int kFirstYear = 1980, kCentury = 100, kTimeDigits = 6;
    QDate date = QDate::fromString(rmc.Field(rmc::kDate).toString(), "ddMMyy");
    if (date.year() < kFirstYear) date = date.addYears(kCentury);
    const QTime time = QTime::fromString(rmc.Field(rmc::kTime).left(kTimeDigits).toString(), "hhmmss");
    if (kRmcLayout.statusGood(rmc) && date.isValid() && time.isValid())
        nav.fixTime = QDateTime(date, time, QTimeZone::utc());
}

// Of two receivers, the one without a fix leaves the speed empty.
bool ReadVtg(const NewLines& lines, State& nav) {
    const auto passes = [](const Sentence& s) {
        return s.Sound() && CoursePasses(s, vtg::kCourse) && SpeedOf(s, vtg::kKnots);
    };
    const Sentence vtg =
        FindLast(lines, kVtg, nav, [&](const Sentence& s) { return passes(s) && s.Number(vtg::kKnots); });
    if (!passes(vtg)) return false;
    TakeMotion(vtg, vtg::kCourse, vtg::kKnots, nav);
    return nav.cogSogReceived = true;
}

// Dead reckoning keeps its own course and speed, whatever a receiver without a fix says.
void UpdateMotion(State& nav) {
    if (nav.deadReckoning) return;
    nav.boatCog = nav.lastGoodCog;
    nav.boatSog = nav.lastGoodSog;
    if (!nav.fixFailed) nav.fixMotion = Motion{nav.boatCog, nav.boatSog};
}

Position PlaceOfFix(const State& nav) {
    return marks::PositionTextToMicro(nav.lonField, nav.latField, nav.lonIsEast, nav.latIsNorth);
}

bool UpdatePosition(State& nav) {
    if (nav.deadReckoning || nav.latField.isEmpty() || nav.lonField.isEmpty()) return false;
    nav.SetBoat(PlaceOfFix(nav));
    MakeBoatTexts(nav);
    nav.fixLon = nav.boatLon;
    nav.fixLat = nav.boatLat;
    return true;
}

void ChoosePositionSentence(State& nav) {
    if (nav.rmcSeen) {
        nav.positionSentence = PositionSentence::Rmc;
    } else if (nav.gllFixSeen) {
        nav.positionSentence = PositionSentence::Gll;
    } else if (nav.ggaFixSeen) {
        nav.positionSentence = PositionSentence::Gga;
    }
}

void ConfirmGps(State& nav) {
    const bool instruments = nav.headingReceived && nav.waterSpeedReceived && nav.windReceived && nav.depthReceived;
    if (!nav.positionReceived || !nav.cogSogReceived || !(nav.gpsOnly || instruments)) return;
    if (nav.lonField.isEmpty()) {
        nav.positionReceived = nav.cogSogReceived = false;
    } else {
        nav.gpsConfirmed = true;
    }
}

void KeepFix(State& nav, ReaderMode mode, ReaderCycle& cycle) {
    cycle.positionUpdated = UpdatePosition(nav);
    if (nav.waterSpeed <= 0) nav.waterSpeed = float(kSpeedOffset);
    if (nav.boatSog <= 0) nav.boatSog = float(kSpeedOffset);
    if (mode != ReaderMode::Check) return;
    ChoosePositionSentence(nav);
    ConfirmGps(nav);
}

}  // namespace

void ForgetPositionSources(State& nav) { nav.rmcSeen = nav.gllFixSeen = nav.ggaFixSeen = false; }

ReaderCycle NmeaReader::Read(const QString& received, ReaderMode mode, State& nav, bool depthInMetres, Stamp now,
                             const QStringList& echoes) {
    ReaderCycle cycle;
    nav.fixFailed = true;
    if (!received.isEmpty()) {
        const QString all = (nav.nmeaBuffer + received).right(kLongestText);
        nav.nmeaBuffer = all.right(kKeptLength);
        const qsizetype begin = std::max<qsizetype>(all.indexOf(u'$'), 0);
        cycle.text = all.mid(begin, std::max<qsizetype>(all.lastIndexOf(u'\n') + 1 - begin, 0));
        // A device that has fallen silent leaves its last sentence in the kept text. That must not pass for news.
        const QStringView kept =
            QStringView(cycle.text).left(std::max<qsizetype>(all.size() - received.size() - begin, 0));
        const QStringView newLines = QStringView(cycle.text).mid(kept.lastIndexOf(u'\n') + 1);
        DropSimulatedInstruments(nav);
        if (!nav.gpsOnly) cycle.instruments = ReadInstruments({newLines, mode}, nav, depthInMetres, now);
        if (!nav.deadReckoning || nav.lookingForGps)
            ReadPositionSentences({Without(newLines.toString(), echoes), mode}, nav, now, cycle);
    }

    nav.failedCycles = nav.fixFailed ? nav.failedCycles + 1 : 0;
    cycle.fixLost = nav.failedCycles > kMostFailedCycles;
    if (!received.isEmpty() || cycle.fixLost) {
        if (!nav.fixFailed) {
            nav.deadReckoning = false;
            ReckonMotion(nav, now);
        }
        UpdateMotion(nav);
        if (!cycle.fixLost) KeepFix(nav, mode, cycle);
    }
    if (nav.fixFailed && !(cycle.fixLost && nav.gpsSetupOpen)) {
        nav.secondsSinceFix = float(Seconds(now - nav.lastFixAt).count());
    }
    return cycle;
}

void NmeaReader::ReckonMotion(State& nav, Stamp now) {
    fixes_.Add(now, PlaceOfFix(nav));
    if (now - motionToldAt_ <= kFixTrailSpan) return;
    const std::optional<Motion> way = fixes_.Way();
    if (way) nav.lastGoodCog = way->course;
    nav.lastGoodSog = way ? way->speed : 0;
}

void NmeaReader::ReadPositionSentences(const NewLines& lines, State& nav, Stamp now, ReaderCycle& cycle) {
    const auto readGllOrGga = [&](const FixLayout& layout, bool& fixSeen) {
        const Sentence sentence = FindFix(lines, layout, clock_, nav);
        if (!ReadFix(sentence, layout, nav, clock_, now)) return;
        fixSeen = true;
        if (std::exchange(hadGllOrGgaFix_, true)) nav.lastPositionSentence = "$" + sentence.text.toString();
    };

    const bool inCheck = lines.mode == ReaderMode::Check;
    const bool searching = inCheck && !nav.rmcSeen;
    const bool gll = searching || nav.positionSentence == PositionSentence::Gll;
    const bool gga = searching || nav.positionSentence == PositionSentence::Gga;
    if ((gll || gga) && ReadVtg(lines, nav)) motionToldAt_ = now;
    if (gll) readGllOrGga(kGllLayout, nav.gllFixSeen);
    if (gga) readGllOrGga(kGgaLayout, nav.ggaFixSeen);
    if (!inCheck && nav.positionSentence != PositionSentence::Rmc) return;

    const Sentence rmc = FindFix(lines, kRmcLayout, clock_, nav);
    cycle.rmcAccepted = ReadFix(rmc, kRmcLayout, nav, clock_, now);
    if (cycle.rmcAccepted) {
        nav.lastPositionSentence = "$" + rmc.text.toString();
        ReadRmcDate(rmc, nav);
    }
    if (!rmc.complete) return;
    nav.rmcSeen = true;
    if (ReadRmcMotion(rmc, nav)) motionToldAt_ = now;
}

}  // namespace zarvo::navigation
