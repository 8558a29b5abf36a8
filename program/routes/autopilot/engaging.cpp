// The autopilot's settings, the checks and questions before the output starts, and the refusals
// while it runs.
#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/common/ports.h"
#include "program/common/questions/escape_watch.h"
#include "program/common/questions/message_panel.h"
#include "program/common/questions/mode_panel.h"
#include "program/common/questions/questions.h"
#include "program/common/shorthands.h"
#include "program/model/routes/leg.h"
#include "program/model/routes/sentences.h"
#include "program/routes/autopilot/output.h"
#include "program/routes/autopilot/settings_file.h"
#include "program/routes/editing/mode_panel.h"
#include "program/routes/internal.h"

namespace zarvo::routes {
namespace {

constexpr float kFarOffTheLeg = 0.249f;  // nautical miles
constexpr const char* kSettingsFile = "autopilot.rek";
constexpr const char* kDefaultSentences = "APB, HSC, XTE";
constexpr int kPointerInModePanel = 120, kPointerTop = 500;

QString SettingsPath(const Program& p) { return p.shell.dataFolder + kSettingsFile; }

// Says why, when the output can't start now.
bool MayEngage(Program& p) {
    if (p.marks.mobActive) {
        common::Tell(p, tr("The autopilot cannot be started during a M.O.B. search."));
    } else if (p.navigation.Reckons()) {
        common::Tell(p, tr("Zarvo needs to receive GPS signals to send data to the autopilot."));
    } else if (p.routes.pointCount == 0) {
        common::Tell(p, tr("You need to load or create a route before Zarvo can send course info to the autopilot."));
    } else if (IsGpsPortAway(p) && !p.routes.autopilotOn) {
        common::Tell(p, tr("The autopilot cannot be started while Zarvo checks another port for a GPS."),
                     tr("It shares the port of the GPS. Start it again after the check."));
    } else {
        return true;
    }
    return false;
}

bool AskForConsent(Program& p) {
    const QString simulated =
        p.navigation.Simulates() ? tr("In simulator mode the procedure will only be simulated.") : QString();
    if (!common::Ask(p, tr("Do you want Zarvo to send course information to the autopilot?"), simulated)) {
        return false;
    }
    return common::Tell(
        p, tr("Warning! When Zarvo controls the autopilot, always be ready to take manual helm control."), simulated);
}

// The line that the crew has agreed to let the autopilot follow.
struct AgreedLeg {
    std::optional<Position> end;
    bool boatWasOnIt = false;
};

float MilesOffTheLeg(const Program& p) {
    // Not xte, which may still belong to another leg.
    return std::abs(CrossTrackError(p.routes, p.navigation.Boat()));
}

// The crew may take minutes from its answer to the engagement, and steer by hand meanwhile.
bool IsLegStillAgreed(const Program& p) {
    const AgreedLeg& agreed = p.Local<AgreedLeg>();
    return agreed.end == p.routes.NextPlace() && !(agreed.boatWasOnIt && MilesOffTheLeg(p) > kFarOffTheLeg);
}

QString LineToFollow(const State& route) {
    const QString from = QString::number(route.nextPoint - 1);
    const QString to = QString::number(route.nextPoint);
    if (route.ownLegStart || !HasLeg(route)) return tr("the direct line to\r\nRoute point %1").arg(to);
    return tr("the route line from\r\nRoute point %1 to %2").arg(from, to);
}

bool ConfirmLeg(Program& p) {
    AgreeToLeg(p);
    if (!common::Ask(p, tr("The autopilot will follow %1\r\nIs this OK?").arg(LineToFollow(p.routes)),
                     tr("If not, click No, select the correct NEXT route point, and start again."))) {
        return false;
    }
    const float error = MilesOffTheLeg(p);
    p.Local<AgreedLeg>().boatWasOnIt = error <= kFarOffTheLeg;
    if (error <= kFarOffTheLeg) return true;
    const QString miles = text::Fixed(error, 2);
    return common::Ask(p, tr("You're %1 N.m. off this line. Do you want to engage the autopilot?").arg(miles),
                       tr("This may create an unexpected course change."));
}

// The first point has no leg along which it could be passed, so it stays the next one when the boat has missed it.
bool WouldTurnBack(const Program& p) {
    return !HasLeg(p.routes) && LiesAstern(p.routes.NextPlace(), p.navigation.Boat(), p.navigation.boatCog);
}

bool AddStartPoint(Program& p) {
    p.routes.StartFrom(PointAt(p.navigation.Boat(), "Start"));
    AgreeToLeg(p);
    chart::RedrawInFull(p);
    return !p.routes.showAutopilotMessages ||
           common::Ask(p, tr("Is the direct line from boat position to the next routepoint safe for navigation?"),
                       tr("A startpoint has been created at boat position."));
}

// Route mode, whose button then engages.
void BeginRouteCheck(Program& p) {
    State& route = p.routes;
    route.routeMode = route.autopilotStartPending = true;
    route.pointCentredByKey = 1;
    p.instruments.DropBearings();
    p.ui.Hide({ctl::SettingsPanel, ctl::SettingsNotice, ctl::TutorialPanel, ctl::RouteTable});
    SwitchRouteLineOn(p);
    ShowRouteModeBadge(p);
    common::ShowModePanel(p, {.title = tr("Make sure that all route lines are safe for navigation."),
                              .text = tr("Check all lines between the route points and edit the route if necessary."),
                              .button = tr("Click here\r\nwhen OK"),
                              .end = EndRouteMode});
    p.pointer.MoveTo({p.ui[ctl::DataBoxColumn].Left() + kPointerInModePanel, kPointerTop});
}

void ShowStartMessages(Program& p) {
    const QString advice = p.navigation.Simulates()
                               ? tr("Simulation only. No data is actually sent to the com-port.")
                               : tr("Select NMEA mode on your autopilot - and check that it is receiving the signals.");
    const bool read = common::AskYesNo(
        p, {.title = tr("Zarvo is sending course information\r\nto port no.%1").arg(p.routes.autopilotPort),
            .text = advice,
            .buttons = common::Buttons::Ok,
            .settled = HasLetGo(p)});
    if (!read || p.routes.pointCount <= 2 || !p.routes.autopilotOn) return;
    common::Tell(
        p, tr("If you don't want to see\r\nall these messages\r\nevery time you use\r\nZarvo's autopilot control..."),
        tr("open Settings in the Autopilot Menu and uncheck 'Show autopilot start messages'"));
}

void Engage(Program& p) {
    State& route = p.routes;
    if (!p.navigation.Simulates() && !OpenOutput(p)) {
        const bool hasSteered = route.autopilotOn;
        const QString fault = tr("The autopilot port could not be opened.");
        StopAutopilotOutput(p);
        return hasSteered ? CallCrewToHelm(p, TakeTheHelmText(), fault) : void(common::Tell(p, fault));
    }
    ForgetArrivals(p);
    route.atEnd = false;
    route.autopilotOn = true;
    common::WithdrawMessage(p, EndedText());
    Control& reminder = p.ui[ctl::KeepLookoutLabel].ResetCaption();
    if (p.navigation.Simulates()) reminder.SetCaption(tr("Simulation only"));
    common::WarnIfAlarmsAreSilent(p);                       // a siren calls the crew when it lets go of the helm
    if (route.showAutopilotMessages) ShowStartMessages(p);  // the user is to see the sentences arrive
}

// Tells that the engaged autopilot stands in the way. True only for a yes to ChangeRoute.
bool AutopilotGuard(Program& p, RouteChange kind) {
    switch (kind) {
        case RouteChange::NewRoute:
            common::Tell(p,
                         tr("You cannot load or create a new route while Zarvo is communicating with the autopilot."),
                         tr("Stop autopilot communication temporarily."));
            break;
        case RouteChange::Reverse:
            common::Tell(p, tr("You cannot reverse the route while Zarvo is communicating with the autopilot."),
                         tr("Stop autopilot communication if you want to reverse the route."));
            break;
        case RouteChange::ChangeRoute:
            return common::Ask(
                p, tr("Your autopilot may not handle sudden route changes well. Do you still want to go on?"),
                tr("To be safe, stop autopilot communication temporarily while making changes in the route."));
        case RouteChange::CancelRoute:
            common::Tell(p, tr("You need to stop autopilot communicating before cancelling the route."));
            break;
    }
    return false;
}

}  // namespace

void LoadAutopilotSettings(Program& p) {
    State& route = p.routes;
    const auto stored = ReadAutopilotSettings(SettingsPath(p));
    route.autopilotSettingsSaved = stored.has_value();
    route.autopilotPort = stored ? stored->port : 1;
    route.autopilotPortSettings = stored ? stored->serial : QString();
    if (route.autopilotPortSettings.isEmpty()) route.autopilotPortSettings = navigation::kStandardNmeaSettings;
    route.autopilotSentences = stored ? stored->sentences : kDefaultSentences;
    ShowAutopilotSettings(p);
}

void ShowAutopilotSettings(Program& p) {
    const State& route = p.routes;
    p.ui[ctl::AutopilotPortNumber].SetText(QString::number(route.autopilotPort));
    common::ShowSerialSettings(
        p, {ctl::AutopilotBaud, ctl::AutopilotParity, ctl::AutopilotDataBits, ctl::AutopilotStopBits},
        route.autopilotPortSettings);
    common::Tick(p, ctl::SendGpsData, route.sendGpsToAutopilot);
    const SentenceChoice chosen = SentencesIn(route.autopilotSentences);
    for (int sentence = 0; sentence < kSentenceCount; ++sentence)
        common::Tick(p, ctl::AutopilotSentences[sentence], chosen[sentence]);
}

void SaveAutopilotSettings(Program& p) {
    const State& route = p.routes;
    if (!route.autopilotSettingsSaved) return;
    const AutopilotSettings settings{route.autopilotPort, route.autopilotPortSettings, route.autopilotSentences};
    if (!WriteAutopilotSettings(SettingsPath(p), settings)) common::TellNotSaved(p, kSettingsFile);
}

void StartAutopilot(Program& p) {
    State& route = p.routes;
    if (!MayEngage(p)) return;
    if (route.showAutopilotMessages && !(AskForConsent(p) && MayEngage(p))) return;
    const common::EscapeWatch escape(p);
    if ((HasLeg(route) || WouldTurnBack(p)) && !ConfirmLeg(p)) return;
    if (!HasLeg(route)) AddStartPoint(p);  // the route check follows a yes and a no alike
    if (escape.Pressed()) return;

    if (!route.showAutopilotMessages)
        TryToEngageAutopilot(p);
    else if (MayEngage(p))
        BeginRouteCheck(p);
    chart::RedrawInFull(p);
}

void AgreeToLeg(Program& p) { p.Local<AgreedLeg>() = {p.routes.NextPlace(), MilesOffTheLeg(p) <= kFarOffTheLeg}; }

void TryToEngageAutopilot(Program& p) {
    p.routes.autopilotStartPending = false;
    while (MayEngage(p)) {
        // One that is engaged follows the route, and only takes up new settings.
        if (p.routes.autopilotOn || IsLegStillAgreed(p)) return Engage(p);
        if (!(HasLeg(p.routes) ? ConfirmLeg(p) : AddStartPoint(p))) return;
    }
}

bool MayChangeRoute(Program& p, RouteChange kind) {
    if (p.shell.searchAndRescueOn) {
        common::Tell(p, tr("There are no routes in SAR mode."));
        return false;
    }
    if (p.routes.autopilotOn && !AutopilotGuard(p, kind)) return false;
    if (!p.marks.mobActive) return true;
    common::Tell(p, tr("The route cannot be changed during a M.O.B. search."));
    return false;
}

}  // namespace zarvo::routes
