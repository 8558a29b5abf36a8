#include "program/routes/autopilot/output.h"

#include "program/instruments/instruments.h"
#include "program/routes/autopilot/sentences.h"
#include "program/routes/internal.h"

namespace zarvo::routes {
namespace {

// A block takes a few seconds at the slowest speeds; a port that is busy for longer is stuck.
constexpr double kLongestSending = 10;

struct Output {
    Arrival unsent;  // kept here, since route following clears its flags in the next cycle
    Stamp lastWrite;
};

bool SharesGpsPort(const Program& p) { return p.routes.gnAutopilotPort == p.navigation.gnGpsPort; }
SerialPort& OutputPort(Program& p) { return SharesGpsPort(p) ? p.gpsPort : p.autopilotPort; }

void GiveUp(Program& p) {
    StopAutopilotOutput(p);
    CallCrewToHelm(p, TakeTheHelmText(), DisengagedText());
}

QByteArray PresentBlock(Program& p, Arrival arrival) {
    const navigation::State& boat = p.navigation;
    const SteeringSnapshot now{
        .boat = boat.Boat(),
        .cog = boat.gnBoatCog,
        .sog = boat.gnBoatSog,
        .variation = instruments::StoreVariation(p, instruments::kBoatVariation, boat.Boat()),
        .fixTime = boat.gsGpsTime,
        .arrival = arrival,
        .forwarded = p.routes.gbSendGpsToAutopilot ? boat.gsLastPositionSentence.trimmed() : QString()};
    SentenceChoice choice{};
    for (int sentence = 0; sentence < kSentenceCount; ++sentence) {
        choice[sentence] = p.ui[ctl::Check_AutoPilot[sentence]].Checked();
    }
    return SentenceBlock(p.routes, now, choice);
}

}  // namespace

bool OpenOutput(Program& p) {
    SerialPort& port = OutputPort(p);
    const int number = p.routes.gnAutopilotPort;
    QString settings = SharesGpsPort(p) ? p.navigation.gsGpsSettings : p.routes.gsAutopilotSettings;
    if (settings.isEmpty()) settings = navigation::kStandardNmeaSettings;
    // Opening the GPS's port anew would only cost a fix.
    const bool ready = SharesGpsPort(p) && port.IsOpen() && port.Number() == number;
    if (!ready && port.Open(number, settings) != SerialError::None) return false;
    p.Local<Output>().lastWrite = p.clock.Now();
    return port.Write(navigation::kPortGreeting);
}

void ForgetArrivals(Program& p) {
    p.routes.gbArrivalCircleEntered = p.routes.gbPerpendicularPassed = false;
    p.Local<Output>().unsent = {};
}

void SendAutopilotSentences(Program& p) {
    const State& route = p.routes;
    if (!route.gbAutopilotOn) return;
    if (route.gnRouteCount == 0) return GiveUp(p);
    if (p.navigation.gbSimulator) return ForgetArrivals(p);

    Output& output = p.Local<Output>();
    output.unsent.circleEntered |= route.gbArrivalCircleEntered;
    output.unsent.perpendicularPassed |= route.gbPerpendicularPassed;
    SerialPort& port = OutputPort(p);
    if (port.IsOpen() && port.Sending()) {
        // A block that waited its turn would steer by an old position.
        if (p.clock.SecondsSince(output.lastWrite) > kLongestSending) GiveUp(p);
        return;
    }
    if (port.Number() != route.gnAutopilotPort || !port.Write(PresentBlock(p, output.unsent))) return GiveUp(p);
    output.lastWrite = p.clock.Now();
    ForgetArrivals(p);
}

void StopAutopilotOutput(Program& p) {
    p.routes.gbAutopilotOn = false;
    p.ui[ctl::AutopilotStopPanel].Hide();
}

TextPair TakeTheHelmText() {
    return {"Ta straks manuell kontroll over styringen!", "Take manual helm control immediately!"};
}

TextPair DisengagedText() { return {"Autopilot kontroll avsluttes.", "Autopilot control has been disengaged."}; }

void CallCrewToHelm(Program& p, const TextPair& title, const TextPair& text) {
    p.waiter.Post([&p, title, text] {
        // The question opens at the pointer.
        const QSize free = p.ui[ctl::ChartPicture].Size() / 2 - p.ui[ctl::QuestionPanel].Size() / 2;
        p.ui[ctl::PointerParkArea].Hide();
        p.pointer.MoveTo({free.width(), free.height()});
        common::NoteActivity(p);
        p.common.gbAlarmQuestion = true;
        common::Tell(p, title, text);
        p.common.gbAlarmQuestion = false;
    });
}

}  // namespace zarvo::routes
