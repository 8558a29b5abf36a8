// The navigation update of one cycle: the chart follows the own ship, and the displays are renewed.
#include <QScopeGuard>

#include "program/chart/cards/cards.h"
#include "program/chart/chart.h"
#include "program/chart/view/boats_view.h"
#include "program/common/common.h"
#include "program/common/layout/layout.h"
#include "program/common/questions/escape_watch.h"
#include "program/common/questions/message_panel.h"
#include "program/common/questions/questions.h"
#include "program/helm/internal.h"
#include "program/helm/keys/chart_actions.h"
#include "program/model/chart/claims.h"
#include "program/model/common/last_input.h"
#include "program/mouse/mouse.h"
#include "program/navigation/gps/gps.h"
#include "program/navigation/navigation.h"
#include "program/navigation/panels/run_mode.h"
#include "program/program.h"
#include "program/routes/routes.h"

namespace zarvo::helm {
namespace {

constexpr int kRotatingTurn = 10;  // degrees
constexpr int kCentringTurn = 46;
constexpr float kSpeedToTurnChart = 0.99F;  // knots; a slower boat's course means little
constexpr int kMostCyclesToCentring = 60;
constexpr double kOldestPictureSeconds = 20;
constexpr double kGpsOkSeconds = 2;
constexpr std::chrono::seconds kHalfwayToParking{30};
constexpr double kSecondsToMount = 10;  // the desktop takes a moment for a card

bool BoatInView(Program& p) { return chart::IsInPicture(p, chart::BoatPixel(p)); }

struct CardQuestion {
    bool open = false;
    bool cardIsLoose = false;
    bool chartIsBlank = false;
    std::optional<Stamp> escapedAt;  // it was not answered, and comes again
};

void ShowChartAgain(Program& p) {
    p.chart.InvalidatePicture();
    chart::CentreOnBoat(p);
}

// Only a NO ends the program, and with it the watch. Esc is pressed for help.
void AskForChartCard(Program& p, CardQuestion& question) {
    const common::EscapeWatch escape(p);
    const auto cardIsBack = [&question] { return !question.cardIsLoose; };
    const bool tryAgain = common::AskYesNo(
        p, {.title = tr("The card reader or the cartridge seems to be disconnected. Please reconnect and click YES."),
            .text = tr("If you click NO, Zarvo will close. "
                       "You will then have to restart Zarvo, also to use another card. ") +
                    routes::NoteOnClosing(p),
            .asked = common::Asked::ByItself,
            .settled = cardIsBack});
    if (tryAgain || cardIsBack()) {
        p.waiter.Until(cardIsBack, kSecondsToMount);  // else it is asked again
    } else if (escape.Pressed()) {
        question.escapedAt = p.clock.Now();
    } else if (!common::HasEnded(p)) {
        p.upstairs.CloseProgram(p, shell::Close::Forced);
    }
}

// The question is posted, so that the displays go on beside it. The chart stays blank until the card is back with all
// its charts: a new edition may lie in its place.
bool AwaitsChartCard(Program& p) {
    constexpr double kSecondsToNextQuestion = 60;
    auto& question = p.Local<CardQuestion>();
    const bool hasCard = p.chart.cardLoaded && !p.chart.onDemoChart;
    question.cardIsLoose =
        question.chartIsBlank ? !chart::IsChartCardReinserted(p) : hasCard && chart::IsChartCardLoose(p);
    if (!question.cardIsLoose && !question.open) {
        if (std::exchange(question, {}).chartIsBlank) ShowChartAgain(p);
        return false;
    }
    question.chartIsBlank = true;
    const bool waits = question.escapedAt && p.clock.SecondsSince(*question.escapedAt) < kSecondsToNextQuestion;
    if (question.open || waits) return true;
    question.open = true;
    p.waiter.Post([&p, &question] {
        const auto closed = qScopeGuard([&question] { question.open = false; });
        AskForChartCard(p, question);
    });
    return true;
}

void RecheckLostGps(Program& p) {
    navigation::State& nav = p.navigation;
    if (!nav.Reckons() || !nav.lookingForGps || !p.shell.gpsPortStored) return;
    if (nav.gpsOkShown || p.clock.SecondsSince(nav.fixLostAt) <= navigation::kRecheckSeconds ||
        navigation::GpsPortUse(p) != navigation::PortUse::Watch)
        return;
    // Whoever waits for an answer would not get it before the check is over.
    if (common::IsQuestionShown(p) ||
        common::AnyVisible(p, {ctl::FormInputBox::Window, ctl::ModePanel, ctl::DataBoxEditor}))
        return;
    common::ShowQuietly(p, tr("Zarvo is checking your GPS for signals.\nPlease wait..."));
    p.waiter.Post([&p] { navigation::CheckGpsAndInstruments(p); });  // the display goes on meanwhile
}

void EndGpsOkMessage(Program& p) {
    navigation::State& nav = p.navigation;
    if (!nav.gpsOkShown || p.clock.SecondsSince(nav.gpsOkShownAt) <= kGpsOkSeconds) return;
    nav.gpsOkShown = false;
    navigation::LeaveFullChart(p);
    common::WithdrawMessage(p, navigation::GpsOkText());
    p.common.lastActivity = p.clock.Now() - kHalfwayToParking;
}

// What the user looks at stays until nobody has touched the program for a while. Beside a manager that may be a place
// near the boat, too, but a mere zoom shows no other place.
bool ShowsAnotherPlace(Program& p) {
    constexpr double kReturnSeconds = 300;
    const bool besideManager = p.ui[ctl::ManagerPanel].Visible();
    const bool another = !chart::IsBoatsView(p, besideManager) && (besideManager || !BoatInView(p)) &&
                         p.clock.SecondsSince(p.Local<common::LastInput>().at) <= kReturnSeconds;
    if (!another) chart::NoteBoatsView(p);
    return another;
}

// Course-up. True when it has turned the chart.
bool TurnWithBoat(Program& p, navigation::Motion way) {
    if (!p.chart.courseUp || way.speed <= kSpeedToTurnChart || !BoatInView(p) ||
        common::AngleDifference(p.chart.chartRotation, way.course) < kRotatingTurn)
        return false;
    chart::SetChartRotation(p, way.course);
    return true;
}

// True when it has drawn the chart.
bool FollowBoat(Program& p) {
    navigation::State& nav = p.navigation;
    const navigation::Motion way = nav.MeanWay();
    const bool rotated = TurnWithBoat(p, way);
    const bool turned =
        way.speed > kSpeedToTurnChart && common::AngleDifference(way.course, nav.courseAtCentring) >= kCentringTurn;
    const bool old = p.clock.SecondsSince(p.chart.pictureSavedAt) > kOldestPictureSeconds ||
                     nav.cyclesSinceCentring > kMostCyclesToCentring;
    const bool asked = std::exchange(nav.centringDue, false);
    if (!rotated && !turned && !old && !asked && BoatInView(p)) return false;
    p.chart.InvalidatePicture();
    chart::CentreOnBoat(p);
    nav.NoteCentred();
    return BoatInView(p);  // beyond the chart's end she can't be shown
}

// The one place where it is decided whether the view goes with the boat. A replay paints other times.
void KeepPicture(Program& p) {
    if (p.tracks.replayRunning) return;
    const bool dragged = !chart::TheEngine(p).Shift().isNull();
    const bool claimed = p.Local<chart::Claims>().Any() && !p.marks.mobActive;  // she must be seen on her way back
    const bool stands = ShowsAnotherPlace(p) || dragged || claimed || p.shell.searchAndRescueOn;
    if (stands || !FollowBoat(p)) chart::DrawTheChart(p);
}

}  // namespace

void NavigationTick(Program& p) {
    navigation::State& nav = p.navigation;
    if (nav.gpsSetupOpen) return;
    CloseIdleMenus(p);
    if (AwaitsChartCard(p)) {
        p.ui[ctl::ChartPicture].SetBack(colours::kBlack).SetPicture(QString()).ClearSurface();
        navigation::ShowTickClock(p);
        navigation::RefreshNavigationDisplays(p);
        return;
    }
    if (nav.simulatedTurn == navigation::kNoTurn) ++nav.cyclesSinceCentring;
    EndGpsOkMessage(p);
    navigation::ShowTickClock(p);
    RecheckLostGps(p);

    if (nav.Simulates() && !p.shell.MayBeAshore()) navigation::SimulatorStep(p, p.routes.pointCount == 0);
    navigation::RefreshNavigationDisplays(p);
    KeepPicture(p);
    if (const auto point = PointerOnChart(p)) mouse::RenewCursorReadout(p, *point);
    if (HandleIdleUser(p)) return;

    PrepareCanvas(p);
    CloseIdleAisList(p);
    KeepPanels(p);
    ShowTitleBar(p);
}

}  // namespace zarvo::helm
