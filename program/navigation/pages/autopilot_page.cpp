// The autopilot page of the settings: the port and the sentences of the output, confirmed and then started.
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/ports.h"
#include "program/common/shorthands.h"
#include "program/navigation/navigation.h"
#include "program/navigation/pages/port_page.h"
#include "program/navigation/panels/panels.h"
#include "program/routes/routes.h"

namespace zarvo::navigation {
namespace {

constexpr SerialBoxes kAutopilotBoxes{ctl::AutopilotBaud, ctl::AutopilotParity, ctl::AutopilotDataBits,
                                      ctl::AutopilotStopBits};
constexpr int kStandardBaud = 4800;
constexpr int kEnoughSentences = 3;

struct OutputSentence {
    ControlId box;
    const char* name;
};
constexpr OutputSentence kSentences[] = {{ctl::SendAPB, "APB"}, {ctl::SendHSC, "HSC"}, {ctl::SendXTE, "XTE"},
                                         {ctl::SendRMB, "RMB"}, {ctl::SendBOD, "BOD"}, {ctl::SendBWC, "BWC"}};

QStringList ChosenSentences(const Program& p) {
    QStringList names;
    for (const OutputSentence& sentence : kSentences)
        if (p.ui[sentence.box].Checked()) names << sentence.name;
    return names;
}

Outcome UseStandardSettings(Program& p) {
    ChooseStandardSettings(p, kAutopilotBoxes);  // OK takes them
    return Outcome::Done;
}

Outcome UseGpsPort(Program& p) {
    ShowGpsSettings(p);
    p.ui[ctl::AutopilotPortNumber].SetText(p.ui[ctl::GpsPortNumber].Text());
    p.ui[ctl::AutopilotBaud].SetText(p.ui[ctl::GpsBaud].Text());
    return Outcome::Done;
}

Outcome Accept(Program& p);

// One port has one set of settings.
Outcome AdoptGpsSettings(Program& p) {
    if (!common::Tell(p, tr("If you are using the same port for autopilot and GPS, the settings must be the same.")))
        return Outcome::Silent;
    common::ShowSerialSettings(p, kAutopilotBoxes, p.navigation.gpsPortSettings);
    const bool fast = NumberIn(p, ctl::AutopilotBaud) > kStandardBaud;
    for (const ControlId box : kAutopilotBoxes)
        if (!fast || box != ctl::AutopilotBaud) MarkAsUsual(p.ui[box]);
    if (!fast) return Outcome::Silent;

    const QString baud = p.ui[ctl::AutopilotBaud].Text();
    if (common::Ask(
            p,
            tr("Baud rate for your GPS is set to %1. Are you sure that the autopilot can use this baud rate?")
                .arg(baud),
            tr("If your autopilot needs another baud rate than the GPS, it must be connected to a separate port."))) {
        RunPageAction(p, Accept);
    }
    return Outcome::Done;
}

bool ConfirmManySentences(Program& p) {
    return common::Ask(
        p, tr("You should not need to send more than max.3 NMEA sentences to the autopilot."),
        tr("Are you sure that you want to send all selected sentences? Please check your autopilot manual."));
}

bool ConfirmChoice(Program& p, const QString& settings, const QString& sentences) {
    const QString summary = p.ui[ctl::AutopilotPortNumber].Text() + "\n" + settings + "\n" + sentences + "  ";
    const QString note = p.navigation.Simulates()
                             ? tr("These settings will NOT be saved because you are in simulator mode.")
                             : tr("Please make sure that you have selected the correct port!");
    return common::Ask(p, tr("COM-port no.%1Is this correct?").arg(summary), note);
}

void CloseSettingsPanel(Program& p) {
    p.ui.Hide({ctl::SettingsPanel, ctl::SettingsNotice});
    chart::DrawTheChart(p);
}

bool IsInUse(const Program& p, const QString& settings, const QString& sentences) {
    const routes::State& output = p.routes;
    return output.autopilotOn && output.autopilotPort == NumberIn(p, ctl::AutopilotPortNumber) &&
           output.autopilotPortSettings == settings && output.autopilotSentences == sentences &&
           output.sendGpsToAutopilot == p.ui[ctl::SendGpsData].Checked();
}

Outcome Accept(Program& p) {
    const QString settings = SerialSettingsOf(p, kAutopilotBoxes);
    const QStringList chosen = ChosenSentences(p);
    if (chosen.isEmpty()) {
        common::Tell(p, tr("You must select one or more sentences to send to the autopilot."),
                     tr("Check your autopilot user guide."));
        return Outcome::Done;
    }
    const QString sentences = chosen.join(", ");
    if (IsInUse(p, settings, sentences)) {
        CloseSettingsPanel(p);
        return Outcome::Done;
    }
    const bool samePort = NumberIn(p, ctl::AutopilotPortNumber) == p.navigation.gpsPort;
    if (samePort && settings != p.navigation.gpsPortSettings) return AdoptGpsSettings(p);

    if (chosen.size() > kEnoughSentences && !ConfirmManySentences(p)) return Outcome::Silent;
    if (!ConfirmChoice(p, settings, sentences)) return Outcome::Done;

    routes::State& output = p.routes;
    output.sendGpsToAutopilot = p.ui[ctl::SendGpsData].Checked();
    output.autopilotPort = NumberIn(p, ctl::AutopilotPortNumber);
    p.serialDevices.KeepNumber(output.autopilotPort);
    output.autopilotPortSettings = settings;
    output.autopilotSentences = sentences;
    output.autopilotSettingsSaved = true;
    if (!p.navigation.Simulates()) routes::SaveAutopilotSettings(p);
    CloseSettingsPanel(p);
    // One that is engaged goes on, with the new settings.
    if (output.autopilotOn)
        routes::TryToEngageAutopilot(p);
    else
        routes::StartAutopilot(p);
    return Outcome::Done;
}

}  // namespace

void ConnectAutopilotPage(Program& p) {
    ConnectPageButton(p, ctl::AutopilotStandardButton, UseStandardSettings, StandardSettingsHelp());
    ConnectPageButton(p, ctl::AutopilotOnGpsPortButton, UseGpsPort, tr("Click to use same port as GPS"));
    ConnectPageButton(p, ctl::AutopilotOkButton, Accept, SaveSettingsHelp());
}

}  // namespace zarvo::navigation
