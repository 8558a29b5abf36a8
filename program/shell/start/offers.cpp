// What the start offers and asks once the chart is there. New users get more help.
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/questions/questions.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/menu/menu.h"
#include "program/navigation/navigation.h"
#include "program/program.h"
#include "program/shell/shell.h"
#include "program/shell/start/steps.h"

namespace zarvo::shell {
namespace {

using common::AskYesNo;
using common::Buttons;

constexpr int kRunsWithMouseHelp = 20;
constexpr int kRunsWithTutorial = 3;
constexpr int kRunsWithTutorialOffer = 6;
constexpr float kSpeedToKeepCrewBusy = 0.99F;  // knots

bool IsUnderWay(const navigation::State& boat) { return boat.InGpsMode() && boat.boatSog > kSpeedToKeepCrewBusy; }
bool IsCrewBusy(const Program& p) {
    return IsUnderWay(p.navigation) || p.navigation.anchorWatchOn || p.marks.mobActive;
}

float EarlierRuns(const Program& p) { return p.shell.lastPosition.runCounter; }

// A PC whose clock has no battery goes on from its last shutdown.
bool IsClockLate(const Program& p) {
    constexpr int kSecondsInDay = 86400;
    const QDateTime gps = p.navigation.fix.Utc();
    return gps.isValid() && p.clock.LocalTime().toUTC().secsTo(gps) > kSecondsInDay;
}

// True when it was told. A time server may set the clock meanwhile.
bool TellOfLateClock(Program& p) {
    if (!IsClockLate(p)) return false;
    const QString shown = p.clock.LocalTime().toUTC().toString("dd-MMM-yyyy"),
                  right = p.navigation.fix.Utc().toString("dd-MMM-yyyy");
    AskYesNo(p, {.title = tr("The PC's date is wrong: it shows %1. The GPS says %2.").arg(shown, right),
                 .text = tr("Set the clock. Tides, tracks and the logbook go by it."),
                 .buttons = Buttons::Ok,
                 .asked = common::Asked::ByItself,
                 .settled = [&p] { return !IsClockLate(p); }});
    return true;
}

}  // namespace

void OfferMouseHelp(Program& p) {
    // On the first run the tutorial is help enough.
    if (EarlierRuns(p) < kRunsWithMouseHelp) p.help.mouseHelpOn = EarlierRuns(p) > 0;
}

void ChooseFirstRange(Program& p) {
    constexpr double kWholeCard = 1024;
    constexpr double kSearchArea = 8;
    const LastPositionRecord& last = p.shell.lastPosition;
    const QString& waters = last.waters.isEmpty() ? p.shell.lastCardName : last.waters;  // none after the demo chart
    const bool elsewhere = waters.isEmpty() || waters != chart::ChartInUse(p);
    const bool strangeWaters = (last.lon == 0 && last.lat == 0) || elsewhere;
    p.shell.offerToMoveBoat = p.navigation.Simulates() && !p.chart.onDemoChart && strangeWaters;
    p.chart.chartRange = p.shell.startMode == kStartInSarMode ? kSearchArea : p.shell.offerToMoveBoat ? kWholeCard : 1;
}

void OfferTutorial(Program& p) {
    if (p.shell.searchAndRescueOn || p.shell.offerToMoveBoat || p.chart.newCardLoaded) return;
    if (EarlierRuns(p) >= kRunsWithTutorialOffer) return;
    const bool certain = EarlierRuns(p) < kRunsWithTutorial;
    // It would cover the chart, and nobody has asked for it.
    const auto isUnwanted = [&p] { return IsCrewBusy(p); };
    if (isUnwanted()) return;
    const QString title = certain ? tr("The first 3 times you use Zarvo, it will start with a brief tutorial.")
                                  : tr("Do you want to start Zarvo with a brief tutorial?");
    const bool yes = AskYesNo(p, {.title = title,
                                  .text = tr("The tutorial is also available from the Help Menu at any time."),
                                  .buttons = certain ? Buttons::Ok : Buttons::YesNo,
                                  .settled = isUnwanted,
                                  .place = common::kUsualQuestionPlace});
    if (common::HasEnded(p)) return;
    if (isUnwanted()) return;
    if (yes || certain) menu::DoCommand(p, menu::Command::Tutorial);
}

void CheckMagneticModel(Program& p) {
    const int year = p.clock.LocalTime().date().year();
    const auto model = instruments::YearsOfMagneticModel(p);
    const bool clockTold = TellOfLateClock(p);
    if (!model) {
        common::Tell(p, tr("No magnetic variation can be computed."), tr("The file WMM.COF is missing or damaged."));
    } else if (const int counted = model->Counted(year); counted != year) {
        if (clockTold) return;
        const QString shown = QString::number(year), used = QString::number(counted);
        common::Tell(p, tr("The PC's date is wrong: its year is %1.").arg(shown),
                     tr("Set the clock. Until then the magnetic variation is that of %1.").arg(used));
    } else if (year > model->last) {
        common::Tell(p,
                     tr("Calculation of magnetic variation is valid for the years ") +
                         QString("%1 - %2").arg(model->first).arg(model->last),
                     tr("Upgrade to a newer version of Zarvo on ") + kWebAddress);
    }
}

void StartDemo(Program& p) {
    if (p.navigation.Simulates() && p.chart.onDemoChart) menu::DoCommand(p, menu::Command::AisSimulator);
}

void OfferToMoveBoat(Program& p) {
    if (!p.shell.offerToMoveBoat) return;
    if (AskYesNo(p, {.title = tr("Do you want to move the boat to a new position?"),
                     .text = tr("You can also point with the mouse and press Shift + P-key"),
                     .place = common::HighPlaceForQuestion(p)})) {
        navigation::BeginPlacingBoat(p);
    }
}

}  // namespace zarvo::shell
