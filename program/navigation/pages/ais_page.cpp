// The AIS page of the settings: testing the receiver's port, and saving it with the time limits and the own MMSI.
#include <algorithm>

#include "program/ais/ais.h"
#include "program/common/common.h"
#include "program/common/shorthands.h"
#include "program/navigation/pages/port_page.h"
#include "program/navigation/panels/panels.h"

namespace zarvo::navigation {
namespace {

// The question has the port in use as %1 and the chosen one as %2.
bool AskAboutPortInUse(Program& p, const QString& question) {
    const QString text = question.arg(QString::number(p.ais.port), p.ui[ctl::AisPortNumber].Text());
    return common::Ask(p, text);
}

Outcome CheckPort(Program& p) {
    if (!p.ais.ReceiverOn() ||
        AskAboutPortInUse(p, tr("Port no.%1 is set up for AIS. Do you really want to check port no.%2?"))) {
        ais::CheckAisPort(p, NumberIn(p, ctl::AisPortNumber));
    }
    return Outcome::Done;
}

bool AcceptOwnMmsi(Program& p) {
    if (std::ranges::all_of(p.ui[ctl::OwnMmsi].Text().trimmed(), [](QChar c) { return c >= u'0' && c <= u'9'; }))
        return true;
    common::Tell(p, tr("An MMSI number has only digits."), tr("The settings have not been saved."));
    return false;
}

Outcome Save(Program& p) {
    if (!AcceptOwnMmsi(p)) return Outcome::Silent;
    ais::State& ais = p.ais;
    ais.ownMmsi = NumberIn(p, ctl::OwnMmsi);
    const int chosen = NumberIn(p, ctl::AisPortNumber);
    if (ais.portConfigured && ais.port != chosen) {
        if (AskAboutPortInUse(p, tr("Warning! Port no.%1 is set up for AIS. Do you really want to save port no.%2 as "
                                    "your AIS port?")))
            ais::ChangeAisPort(p, chosen);
        p.ui[ctl::AisPortNumber].SetText(QString::number(ais.port));
    }
    p.serialDevices.KeepNumber(ais.port);
    ais::SaveAisSettings(p);
    return Outcome::Done;
}

}  // namespace

void ConnectAisPage(Program& p) {
    ConnectPageButton(p, ctl::CheckAisPortButton, CheckPort, tr("Click to check com port"));
    ConnectPageButton(p, ctl::SaveAisSettingsButton, Save, SaveSettingsHelp());
}

}  // namespace zarvo::navigation
