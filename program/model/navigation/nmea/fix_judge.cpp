/*
 * Turns position and motion sentences into reports and decides which of them becomes the fix in
 * hand. ReadFixReports looks at each sentence by itself. FixJudge::Take then weighs a report
 * against what came before: the best kind of sentence heard of late, the receiver's clock, and the
 * places already told. What it accepts goes into Fix, and TellMotion then adds to the trail and
 * settles course and speed. The judge remembers things about the fix it has filled, so each call
 * must bring the same Fix.
 */
#include "program/model/navigation/nmea/fix_judge.h"

#include <algorithm>

#include "platform/core/text.h"
#include "program/model/common/arithmetic.h"
#include "program/model/marks/position_digits.h"

namespace zarvo::navigation {
namespace {

constexpr int kLatitudeDigits = 2, kLongitudeDigits = 3;  // of the degrees
// Counted in fields from the latitude: its N or S is one further on, the longitude two, and its E
// or W three.
enum AfterLatitude { kNorthSouth = 1, kLongitude, kEastWest };

constexpr QChar kEstimated = u'E';               // a mode
constexpr QStringView kNoFixQualities = u"068";  // no fix, an estimate, a demonstration

// Where a sentence tells its fix. A receiver that reckons on by itself says so, in a field that older sentences lack.
struct Layout {
    const SentenceType& type;
    ReportKind kind;
    int time;
    int latitude;
    bool (*hasFix)(const Sentence&);
};
constexpr Layout kLayouts[] = {
    {kRmc, ReportKind::Rmc, rmc::kTime, rmc::kLatitude,
     [](const Sentence& s) { return s.Field(rmc::kStatus) == u"A" && s.Letter(rmc::kMode) != kEstimated; }},
    {kGll, ReportKind::Gll, gll::kTime, gll::kLatitude,
     [](const Sentence& s) { return s.Letter(gll::kStatus) == u'A' && s.Letter(gll::kMode) != kEstimated; }},
    {kGga, ReportKind::Gga, gga::kTime, gga::kLatitude,
     [](const Sentence& s) { return !kNoFixQualities.contains(s.Letter(gga::kQuality)); }},
};

// Degrees in `degreeDigits` digits, then minutes with at least two digits on either side of the point.
bool IsCoordinate(QStringView field, qsizetype degreeDigits, int mostDegrees) {
    const qsizetype point = field.indexOf(u'.');
    const auto digits = std::count_if(field.begin(), field.end(), [](QChar c) { return c >= u'0' && c <= u'9'; });
    // "5412.345" with two degree digits passes: the point is at 4, four characters remain from
    // there, and 7 of the 8 are digits. The count also refuses a sign, a space or a second point;
    // a field without a point fails at once, as its index is -1.
    if (point < degreeDigits + 2 || field.size() - point <= 2 || digits != field.size() - 1) return false;
    const double minutes = text::LeadingNumber(field.mid(degreeDigits).toString());
    return minutes < common::kMinutesPerDegree &&
           field.first(degreeDigits).toInt() + minutes / common::kMinutesPerDegree <= mostDegrees;
}

std::optional<Position> PlaceIn(const Sentence& s, int latitude) {
    const QStringView north = s.Field(latitude), east = s.Field(latitude + kLongitude);
    const QChar northSouth = s.Letter(latitude + kNorthSouth).toUpper();
    const QChar eastWest = s.Letter(latitude + kEastWest).toUpper();
    if (!IsCoordinate(north, kLatitudeDigits, common::kMostLatitude) ||
        !IsCoordinate(east, kLongitudeDigits, common::kMostLongitude) || !QStringView(u"NS").contains(northSouth) ||
        !QStringView(u"EW").contains(eastWest)) {
        return std::nullopt;
    }
    const Position place =
        marks::PositionTextToMicro(east.toString(), north.toString(), eastWest == u'E', northSouth == u'N');
    if (place == Position{}) return std::nullopt;  // some receivers call it a good fix when they know no place
    return place;
}

void ReadMotion(const Sentence& s, int courseField, int speedField, FixReport& report) {
    // A course or speed that can't be read stays empty in the report. TellMotion then leaves the
    // old value alone instead of setting it to zero.
    report.course = s.Angle(courseField);
    if (const std::optional<double> knots = s.Number(speedField)) report.speed = float(*knots + kSpeedOffset);
}

// Years are written with two digits. There was no GPS before 1980.
QDate DateIn(const Sentence& rmc) {
    constexpr int kFirstYear = 1980, kCentury = 100;
    const QDate date = QDate::fromString(rmc.Field(rmc::kDate).toString(), "ddMMyy");
    // Two digits are read as a year of the 1900s, so 24 comes as 1924 and becomes 2024, while 94
    // stays 1994. An unreadable date has the year 0 and is still null after the years are added.
    return date.year() < kFirstYear ? date.addYears(kCentury) : date;
}

// The clock of a receiver passes midnight.
bool IsEarlier(const QString& a, const QString& b) {
    constexpr double kDay = common::kMinutesPerDay * common::kSecondsPerMinute;
    const auto seconds = [](const QString& time) {
        return (time.left(2).toInt() * common::kMinutesPerHour + time.mid(2, 2).toInt()) * common::kSecondsPerMinute +
               time.mid(4).toDouble();
    };
    // The difference is taken round the day: from 235959 to 000001 it is 2 seconds, so the first
    // is earlier. Half a day or more counts as the other way round.
    const double behind = common::FloatMod(seconds(b) - seconds(a), kDay);
    return behind > 0 && behind < kDay / 2;
}

FixReport Read(const Sentence& sentence) {
    // This kind must leave before the search below, as it has no row in kLayouts. The other types
    // that ReadFixReports asks for come from that table, so the search finds its row.
    if (sentence.type == &kVtg) {
        FixReport report{ReportKind::Motion, sentence.Sound()};
        ReadMotion(sentence, vtg::kCourse, vtg::kKnots, report);
        return report;
    }
    const auto layout = std::ranges::find(kLayouts, sentence.type, [](const Layout& l) { return &l.type; });
    FixReport report{layout->kind};
    const std::optional<Position> place = PlaceIn(sentence, layout->latitude);
    // A refused sentence still goes back with its kind, because Take needs to know that an RMC was
    // heard even when it has no fix.
    if (!place || !sentence.Sound() || (sentence.checked && !layout->hasFix(sentence))) return report;
    report.good = true;
    report.place = *place;
    report.time = sentence.Field(layout->time).toString();
    report.sentence = "$" + sentence.text.toString();
    if (layout->kind == ReportKind::Rmc) {
        report.date = DateIn(sentence);
        ReadMotion(sentence, rmc::kCourse, rmc::kKnots, report);
    }
    return report;
}

}  // namespace

std::vector<FixReport> ReadFixReports(const NewLines& lines) {
    std::vector<const SentenceType*> types{&kVtg};  // which tells no place
    for (const Layout& layout : kLayouts) types.push_back(&layout.type);
    std::vector<FixReport> reports;
    for (const Sentence& sentence : FindAll(lines, types))
        if (sentence.complete) reports.push_back(Read(sentence));
    return reports;
}

bool FixJudge::Take(const FixReport& report, Fix& fix, Stamp now) {
    if (report.kind == ReportKind::Motion) {
        if (!report.good || !report.speed) return false;
        // The motion may come before or after its fix in the same cycle. If after, it is told at
        // once, provided the fix had no speed of its own; if before, it waits in `motion_` until
        // Take accepts a fix with the same `now`.
        motion_ = report;
        motionHeardAt_ = now;
        if (fix.heardAt == now && !fixHasSpeed_) TellMotion(report, fix, now);
        return false;
    }
    // While RMC is the best kind, a GLL or GGA is refused until no RMC has been heard for
    // kLongestSilence. A better kind than the present one passes at any time.
    if (report.kind < kind_ && now - kindHeardAt_ < kLongestSilence) return false;
    // An RMC without a fix can't win the first rank, but it holds the rank if RMC has it already.
    // So a poorer sentence doesn't step in with a place that the RMC beside it denies.
    if (report.good || (report.kind == ReportKind::Rmc && kind_ == ReportKind::Rmc)) {
        kindHeardAt_ = now;
        // Another kind may come from another receiver, so the count towards a running clock starts
        // again.
        if (std::exchange(kind_, report.kind) != report.kind) timesInARow_ = 0;
    }
    if (!report.good || !IsNews(report, fix, now)) return false;

    // This must come before the lines below: it compares the new time with the old `fix.time` and
    // keeps the old `fix.place`.
    NoteTime(report.time, fix, now);
    fix.place = report.place;
    fix.time = report.time;
    fix.date = report.date;
    fix.sentence = report.sentence;
    fix.heardAt = now;
    fixHasSpeed_ = report.speed.has_value();
    TellMotion(!fixHasSpeed_ && motionHeardAt_ == now ? motion_ : report, fix, now);
    return true;
}

bool FixJudge::HasBeenSaid(const FixReport& report, const Fix& fix, Stamp now) {
    // What hasn't been repeated for kLongestSilence is forgotten, which keeps the list short.
    // Entries with the time of the fix in hand stay, however old.
    std::erase_if(said_, [&](const Said& said) { return said.time != fix.time && now - said.at >= kLongestSilence; });
    const auto before = std::ranges::find_if(
        said_, [&](const Said& said) { return said.place == report.place && said.time == report.time; });
    if (before == said_.end()) {
        said_.push_back({report.time, report.place, now});
        // IsNews asks here only while the clock runs, so the fix in hand may have been accepted
        // without being noted. The comparison catches its first repeat.
        return report.place == fix.place && report.time == fix.time;
    }
    // Each repeat renews the entry, so a receiver that goes on sending one old fix is refused for
    // as long as it does so.
    before->at = now;
    return true;
}

bool FixJudge::IsNews(const FixReport& report, Fix& fix, Stamp now) {
    // Without a running clock a repeated time proves nothing, and a report is taken as it comes.
    if (!fix.clockRuns || report.time.isEmpty()) return true;
    if (timeChangedAt_ == Stamp{}) {  // the fix is from before a restart
        timeChangedAt_ = now;
        placeBefore_ = fix.place;
    }
    // This must be asked before the tests below, since it also notes the report. One that they
    // refuse is then known when it comes again.
    if (HasBeenSaid(report, fix, now)) return false;
    // A second receiver is late. Once the first is silent, that is news.
    if (report.time != fix.time) return !IsEarlier(report.time, fix.time) || now - fix.heardAt >= kLongestSilence;
    // The same time with a new place, and no change of time for so long: the clock is no longer
    // held to run, and NoteTime must see it run afresh before repeats are refused again.
    if (now - timeChangedAt_ >= kLongestSilence) {  // the time is not this receiver's own
        fix.clockRuns = false;
        timesInARow_ = 0;
        return true;
    }
    const auto fromPlaceBefore = [&](Position place) { return common::MilesBetween(placeBefore_, place); };
    // Two places for one time: the one nearer to the place of the time before wins. If the fix in
    // hand lies 0.3 miles from there and the report 0.01, the report replaces it.
    return fromPlaceBefore(report.place) < fromPlaceBefore(fix.place);
}

void FixJudge::NoteTime(const QString& time, Fix& fix, Stamp now) {
    constexpr int kTimesOfARunningClock = 3;
    if (time.isEmpty() || time == fix.time) return;
    // The exchange stores the new moment and gives back the old one. Times 120000, 120001 and
    // 120002, heard a second apart, bring the count to 3 and the clock is taken to run; after a
    // gap of kLongestSilence the count begins again at 1.
    if (now - std::exchange(timeChangedAt_, now) >= kLongestSilence) timesInARow_ = 0;
    if (++timesInARow_ >= kTimesOfARunningClock) fix.clockRuns = true;
    placeBefore_ = fix.place;
}

// The place must already be in `fix`, as the trail takes it from there. When a motion follows its
// fix in the same cycle this runs twice for one moment, and the trail replaces its last entry
// instead of adding another.
void FixJudge::TellMotion(const FixReport& told, Fix& fix, Stamp now) {
    if (told.course) fix.motion.course = common::NormaliseAngle(*told.course);
    if (told.speed) {
        fix.motion.speed = *told.speed;
        speedToldAt_ = now;
    }
    // A speed once told holds for the span of the trail. Only after that does the way between the
    // fixes take its place.
    const bool speedKnown = now - speedToldAt_ <= kFixTrailSpan;
    fix.trail.Add(now, fix.place, speedKnown ? std::optional(fix.motion) : std::nullopt);
    if (speedKnown) return;
    const std::optional<Motion> way = fix.trail.Way();
    // With no clear way the boat counts as lying still: the speed becomes 0 and the last course
    // stays, so that it doesn't swing about.
    fix.motion = way.value_or(Motion{fix.motion.course});
}

}  // namespace zarvo::navigation
