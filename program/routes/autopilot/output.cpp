#include "program/routes/autopilot/output.h"

#include <map>

#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/questions/ending.h"
#include "program/common/questions/message_panel.h"
#include "program/common/shorthands.h"
#include "program/instruments/instruments.h"
#include "program/model/routes/sentences.h"
#include "program/routes/internal.h"

namespace zarvo::routes {
namespace {

// A block takes a few seconds at the slowest speeds; a port that is busy for longer is stuck.
constexpr double kLongestSending = 10;
constexpr double kLongestSleep = 90;  // of the PC; then the crew may have steered elsewhere
constexpr double kLongestEcho = 10;   // seconds

struct Output {
    Arrival unsent;  // kept here, since route following clears its flags in the next cycle
    Stamp lastWrite;
    std::map<QString, Stamp> forwarded;  // the GPS's sentences, and when each was last sent on
};

SerialPort& OutputPort(Program& p) { return SharesGpsPort(p) ? p.gpsPort : p.autopilotPort; }

void GiveUp(Program& p) {
    StopAutopilotOutput(p);
    CallCrewToHelm(p, TakeTheHelmText(), DisengagedText());
}

QString SteerByHandText() { return tr("Steer by hand or set the autopilot in compass mode."); }

QString SentenceToForward(const Program& p) {
    return p.routes.sendGpsToAutopilot ? p.navigation.fix.sentence : QString();
}

QByteArray PresentBlock(Program& p, Arrival arrival) {
    const navigation::State& boat = p.navigation;
    const SteeringSnapshot now{.boat = boat.Boat(),
                               .cog = boat.boatCog,
                               .sog = boat.boatSog,
                               .variation = instruments::RenewBoatVariation(p),
                               .fixTime = boat.fix.time,
                               .arrival = arrival,
                               .forwarded = SentenceToForward(p)};
    return SentenceBlock(p.routes, now, SentencesIn(p.routes.autopilotSentences));
}

}  // namespace

bool SharesGpsPort(const Program& p) { return p.routes.autopilotPort == p.navigation.gpsPort; }

bool IsGpsPortAway(const Program& p) {
    return SharesGpsPort(p) && !p.navigation.Simulates() && p.gpsPort.Number() != p.navigation.gpsPort;
}

bool OpenOutput(Program& p) {
    p.Local<Output>().lastWrite = p.clock.Now();
    // That is open, or awaits its device: opening it anew would only cost a fix.
    if (SharesGpsPort(p)) return p.gpsPort.Write(navigation::kPortGreeting);
    return p.autopilotPort.Open(p.routes.autopilotPort, p.routes.autopilotPortSettings) == SerialError::None &&
           p.autopilotPort.Write(navigation::kPortGreeting);
}

void ForgetArrivals(Program& p) {
    p.routes.arrivalCircleEntered = p.routes.perpendicularPassed = false;
    p.Local<Output>().unsent = {};
}

void SendAutopilotSentences(Program& p) {
    const State& route = p.routes;
    if (!route.autopilotOn) return;
    if (route.pointCount == 0) return GiveUp(p);
    if (p.navigation.Simulates()) return ForgetArrivals(p);

    Output& output = p.Local<Output>();
    if (p.clock.SecondsSince(output.lastWrite) > kLongestSleep) return GiveUp(p);
    output.unsent.circleEntered |= route.arrivalCircleEntered;
    output.unsent.perpendicularPassed |= route.perpendicularPassed;
    SerialPort& port = OutputPort(p);
    if (port.IsOpen() && port.Sending()) {
        // A block that waited its turn would steer by an old position.
        if (p.clock.SecondsSince(output.lastWrite) > kLongestSending) GiveUp(p);
        return;
    }
    if (port.Number() != route.autopilotPort || !port.Write(PresentBlock(p, output.unsent))) return GiveUp(p);
    output.lastWrite = p.clock.Now();
    if (const QString sentence = SentenceToForward(p); !sentence.isEmpty())
        output.forwarded[sentence] = output.lastWrite;
    ForgetArrivals(p);
}

void StopAutopilotOutput(Program& p) {
    p.routes.autopilotOn = p.routes.autopilotStartPending = false;
    p.ui[ctl::AutopilotStopPanel].Hide();
    WithdrawCourseChangeWarning(p);
}

QStringList RecentlyForwarded(Program& p) {
    auto& forwarded = p.Local<Output>().forwarded;
    std::erase_if(forwarded, [&p](const auto& sent) { return p.clock.SecondsSince(sent.second) > kLongestEcho; });
    QStringList sentences;
    for (const auto& [sentence, time] : forwarded) sentences << sentence;
    return sentences;
}

QString TakeTheHelmText() { return tr("Take manual helm control immediately!"); }

QString DisengagedText() { return tr("Autopilot control has been disengaged."); }

void CallCrewToHelm(Program& p, const QString& title, const QString& text) {
    p.waiter.Post([&p, title, text] {
        // The question opens at the pointer.
        p.ui[ctl::PointerParkArea].Hide();
        p.pointer.MoveTo(common::MiddleForQuestion(p));
        common::NoteActivity(p);
        common::AskYesNo(
            p, {.title = title, .text = text, .buttons = common::Buttons::Ok, .asked = common::Asked::AsAlarm});
    });
}

QString EndedText() { return tr("Zarvo no longer steers."); }

common::Settled HasLetGo(const Program& p) {
    return [&p] { return !p.routes.autopilotOn; };
}

QString NoteOnClosing(const Program& p) {
    if (p.routes.autopilotOn && !p.navigation.Simulates()) {
        return tr("Zarvo then stops steering the autopilot. ") + SteerByHandText();
    }
    if (p.marks.mobActive) return tr("That also ends the search for the person.");
    if (p.navigation.anchorWatchOn) return tr("That also ends the anchor watch.");
    return {};
}

void AskToStopAutopilot(Program& p) {
    const QString text = p.navigation.Simulates() ? tr("Stop autopilot simulation.") : SteerByHandText();
    common::AskToEnd(p, {.title = tr("Do you want Zarvo to stop autopilot communication?"),
                         .text = text,
                         .settled = HasLetGo(p),
                         .onYes =
                             [&p] {
                                 StopAutopilotOutput(p);
                                 chart::RedrawInFull(p);
                                 common::ShowMessage(p, EndedText());
                             },
                         .once = true});
}

void ConnectAutopilotStop(Program& p) {
    p.ui[ctl::AutopilotStopButton].OnClick([&p] { AskToStopAutopilot(p); });
    for (const ControlId label : {ctl::KeepLookoutLabel, ctl::AutopilotAbortLabel})
        p.ui[label].OnMouseUp(common::AnyMouse([&p] { AskToStopAutopilot(p); }));
}

}  // namespace zarvo::routes
