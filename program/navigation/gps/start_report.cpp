// What the start prints about the GPS and the instruments, once the check is over.
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/questions.h"
#include "program/navigation/gps/gps.h"
#include "program/navigation/navigation.h"
#include "program/navigation/panels/run_mode.h"
#include "program/program.h"

namespace zarvo::navigation {
namespace {

constexpr Colour kMissingColour = colours::kOrange;
constexpr int kGpsLine = 240, kGpsLinesShift = -170;

constexpr double kSecondsToReadSources = 3;

using chart::PrintStartText;

struct Source {
    bool State::* received;
    int y;
    common::Wording present;
    common::Wording missing;
};

constexpr Source kMotion{&State::cogSogReceived, 280, QT_TR_NOOP(" COG/SOG signal OK."),
                         QT_TR_NOOP(" No COG/SOG data.")};
constexpr Source kInstruments[] = {
    {&State::windReceived, 150, QT_TR_NOOP(" Wind data OK."), QT_TR_NOOP(" No Wind data.")},
    {&State::waterSpeedReceived, 190, QT_TR_NOOP(" Log data OK."), QT_TR_NOOP(" No Log data.")},
    {&State::depthReceived, 230, QT_TR_NOOP(" Depthsounder OK."), QT_TR_NOOP(" No Depth data.")},
    {&State::headingReceived, 270, QT_TR_NOOP(" Compass OK."), QT_TR_NOOP(" No compass data.")},
};

void PrintSource(Program& p, const Source& source, Colour presentColour, int shift = 0) {
    const bool received = p.navigation.*source.received;
    PrintStartText(p, received ? source.present : source.missing, source.y + shift,
                   received ? presentColour : kMissingColour);
}

}  // namespace

void PrintSimulatorNotice(Program& p) {
    constexpr int kTitleTop = 80, kTextTop = 200, kLineStep = 40;
    constexpr common::Wording kLines[] = {QT_TR_NOOP("GPS, Log, Compass, "), QT_TR_NOOP("Depthsounder,"),
                                          QT_TR_NOOP("and Wind instruments"), QT_TR_NOOP("will be simulated.")};
    PrintStartText(p, tr("Zarvo Simulator"), kTitleTop);
    for (int line = 0; line < std::ssize(kLines); ++line) PrintStartText(p, kLines[line], kTextTop + line * kLineStep);
    common::WaitSeconds(p, common::kReadingSeconds);
    ShowMoveBoatButton(p);
}

void PrintSources(Program& p) {
    const State& nav = p.navigation;
    const bool withInstruments = !nav.gpsOnly && nav.InstrumentsReceived();
    // The lines of the GPS stand above those of the instruments, when there are any, and not across them.
    const int shift = withInstruments ? kGpsLinesShift : 0;
    p.ui[ctl::ChartPicture].ClearSurface();
    PrintStartText(p, tr(" GPS-signal OK."), kGpsLine + shift);
    PrintSource(p, kMotion, common::kStartTextColour, shift);
    if (!withInstruments) return;
    for (const Source& source : kInstruments) PrintSource(p, source, p.shell.highlightColour);
    common::WaitSeconds(p, kSecondsToReadSources);
}

void AskWhetherGpsOnly(Program& p) {
    State& nav = p.navigation;
    const auto heardOne = [&nav] { return nav.InstrumentsReceived(); };
    if (!nav.InGpsMode() || nav.gpsOnly || nav.depthWarningOn || heardOne()) return;
    if (!common::AskYesNo(p, {.title = tr("Do you have only a GPS connected, with no integrated instruments?"),
                              .text = tr("If you click YES, Zarvo will do the GPS checking faster."),
                              .asked = common::Asked::ByItself,
                              .settled = heardOne,
                              .place = common::kUsualQuestionPlace,
                              .focusOnYes = false})) {
        return;
    }
    p.ui[ctl::GpsOnlyOption].SetChecked();
    nav.gpsOnly = p.shell.lastPosition.gpsOnly = true;
}

}  // namespace zarvo::navigation
