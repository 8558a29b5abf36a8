// The AIS receiver's port: when it is opened and closed, and why it can't be open.
#include "program/ais/input/input.h"
#include "program/common/common.h"
#include "program/common/ports.h"
#include "program/common/questions/message_panel.h"
#include "program/common/questions/questions.h"
#include "program/program.h"

namespace zarvo::ais {
namespace {

struct LossNotice {
    bool given = false;
};

QString MissingPortText(int port) { return tr("AIS:\nPort number %1 is occupied or does not exist.").arg(port); }

void EndLossNotice(Program& p) {
    if (std::exchange(p.Local<LossNotice>().given, false))
        common::WithdrawMessage(p, MissingPortText(p.aisPort.Number()));
}

}  // namespace

void OpenReceiver(Program& p, int port) {
    EndLossNotice(p);
    // The demo's vessels must not be taken for real ones.
    if (std::exchange(p.ais.demoFeedOn, false)) ClearAisTargets(p);
    const bool ofGps = port == p.shell.lastPosition.gpsPort;
    const bool opens =
        common::OpenAndGreet(p, p.aisPort, port, p.ais.portSettings) || (!ofGps && p.aisPort.AwaitDevice());
    p.ais.receiver = opens ? Receiver::On : Receiver::AwaitsPort;
    p.ais.lastInputAt = p.clock.Now();
}

void OpenWaitingAisPort(Program& p) {
    EndLossNotice(p);  // the GPS's may have covered it
    if (p.navigation.gpsSetupOpen) return;
    p.waiter.Post([&p] {
        if (p.ais.receiver != Receiver::AwaitsGps) return;
        OpenReceiver(p, p.ais.port);
        TellOfClosedAisPort(p);
        TellOfSilencedAis(p);
    });
}

void CloseReceiver(Program& p) {
    EndLossNotice(p);
    p.aisPort.Close();
    p.ais.receiver = Receiver::Off;
    p.ais.portCheckCancelled = true;
}

void TellOfLostReceiver(Program& p) {
    if (!p.aisPort.Lost()) return EndLossNotice(p);
    // The result of another port's test would cover the notice.
    if (IsTestingAisPort(p) || std::exchange(p.Local<LossNotice>().given, true)) return;
    common::ShowMessage(p, MissingPortText(p.aisPort.Number()));
}

void TellOfClosedAisPort(Program& p) {
    const QString fault = p.aisPort.ErrorText();
    const bool isTested = IsTestingAisPort(p) && p.aisTestPort.Number() == p.aisPort.Number();
    // The watch itself tells of a receiver that is only unplugged.
    if (fault.isEmpty() || p.aisPort.Lost() || isTested) return;
    const QString advice = tr("Go to Settings on the AIS Menu to search on another COM-port.");
    common::AskAtStart(p, {.title = MissingPortText(p.ais.port),
                           .text = advice + "\n" + fault,
                           .buttons = common::Buttons::Ok,
                           .settled = [&p] { return p.aisPort.IsOpen(); }});
}

}  // namespace zarvo::ais
