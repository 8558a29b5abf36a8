/*
 * Joins the received text to the kept end of the earlier text, cuts out the new whole lines and
 * passes them to the instrument reader and to the fix judge. A new fix then moves the boat. Each
 * call of Read is one cycle, and one without a new fix counts as failed, also when no text came.
 * The judge and the checked types last from cycle to cycle in the reader; the kept text and the
 * count of failures are in State.
 */
#include "program/model/navigation/nmea/reader.h"

#include <algorithm>

#include "program/model/navigation/own_ship.h"

namespace zarvo::navigation {
namespace {

constexpr qsizetype kKeptLength = 700;
constexpr qsizetype kLongestText = 16384;

QString Without(QString text, const QStringList& sentences) {
    for (const QString& sentence : sentences) text.remove(sentence);
    return text;
}

void MoveBoat(State& nav) {
    nav.Leave(PositionSource::Estimate);
    nav.SetBoat(nav.fix.place);
    MakeBoatTexts(nav);
    nav.boatCog = nav.fix.motion.course;
    nav.boatSog = std::max(nav.fix.motion.speed, float(kSpeedOffset));
    nav.positionReceived = true;
}

// A check that was cancelled stays so.
void ConfirmGps(State& nav) {
    const bool instruments = nav.headingReceived && nav.waterSpeedReceived && nav.windReceived && nav.depthReceived;
    if (nav.gpsCheck == GpsCheck::Open && nav.positionReceived && nav.cogSogReceived && (nav.gpsOnly || instruments))
        nav.gpsCheck = GpsCheck::Confirmed;
}

}  // namespace

ReaderCycle NmeaReader::Read(const QString& received, ReaderMode mode, State& nav, Stamp now,
                             const QStringList& echoes) {
    ReaderCycle cycle;
    if (!received.isEmpty()) {
        const QString all = (nav.nmeaBuffer + received).right(kLongestText);
        // The end of the text is kept because a line may arrive in pieces: its beginning waits
        // here for the rest.
        nav.nmeaBuffer = all.right(kKeptLength);
        const qsizetype begin = std::max<qsizetype>(all.indexOf(u'$'), 0);
        // From the first "$" to the last line end. Without a line end the length comes to 0 and
        // the text is empty.
        cycle.text = all.mid(begin, std::max<qsizetype>(all.lastIndexOf(u'\n') + 1 - begin, 0));
        // A device that has fallen silent leaves its last sentence in the kept text. That must not pass for news.
        const QStringView kept =
            QStringView(cycle.text).left(std::max<qsizetype>(all.size() - received.size() - begin, 0));
        // Reading starts at the line that the new text completes. With "$A\n$B" kept and "C\n"
        // received, the last line end in the kept part is at 2, so the new lines are "$BC\n" and
        // "$A" isn't read again.
        const QStringView newLines = QStringView(cycle.text).mid(kept.lastIndexOf(u'\n') + 1);
        DropSimulatedInstruments(nav);
        if (!nav.gpsOnly) cycle.instruments = ReadInstruments({newLines, mode, checkedTypes_}, nav, now);
        if (!nav.Reckons() || nav.lookingForGps)
            ReadFixes({Without(newLines.toString(), echoes), mode, checkedTypes_}, nav, now, cycle);
    }

    if (cycle.newFix) MoveBoat(nav);
    // Counted outside the test for received text, so a dead port leads to a lost fix too.
    nav.failedCycles = cycle.newFix ? 0 : nav.failedCycles + 1;
    // Once true, this stays so in the following cycles until a new fix sets the count back to 0.
    cycle.fixLost = nav.failedCycles > kMostFailedCycles;
    nav.waterSpeed = std::max(nav.waterSpeed, float(kSpeedOffset));
    if (mode == ReaderMode::Check && !cycle.fixLost) ConfirmGps(nav);
    return cycle;
}

void NmeaReader::ReadFixes(const NewLines& lines, State& nav, Stamp now, ReaderCycle& cycle) {
    for (const FixReport& report : ReadFixReports(lines)) {
        const bool news = judge_.Take(report, nav.fix, now);
        const bool rmc = report.kind == ReportKind::Rmc;
        // The results are gathered over all reports of the cycle, so that a refused one doesn't
        // wipe out a fix accepted before it.
        cycle.newFix |= news;
        cycle.rmcAccepted |= news && rmc;
        // At rest a receiver may leave both empty.
        nav.cogSogReceived |= rmc ? news : report.kind == ReportKind::Motion && report.good;
    }
}

}  // namespace zarvo::navigation
