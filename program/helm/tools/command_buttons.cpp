// The command buttons, which stand in many panels: what they all do under the pointer, and
// the two that end an autopilot output and an alarm's sound.
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/helm/internal.h"
#include "program/help/help.h"
#include "program/model/navigation/state.h"
#include "program/program.h"
#include "program/routes/routes.h"

namespace zarvo::helm {
namespace {

constexpr common::Wording kPredictionTitle{"AIS prediksjon", "AIS Prediction"};
constexpr common::Wording kPredictionText{
    "Simuler utviklingen\nde neste 2, 4, 8 eller 10 min.\n\n"
    "Simuleringen forusetter at alle fartøy opprettholder fart og kurs.",
    "LEFT CLICK\nShow 2, 4, 8 or 10 min. prediction\n\nassuming that all vessels maintain their course and speed"};

// The mouse help of the buttons that say more than the general one.
constexpr struct {
    ControlId button;
    common::Wording title, text;
} kHelps[] = {
    {ctl::AutopilotStopButton,
     {"Autopilot", "Autopilot"},
     {"VENSTRE_KLIKK\nStoppe autopilot kommunikasjon", "LEFT CLICK\nStop autopilot communication"}},
    {ctl::AlarmSoundOffButton,
     {"Alarm", "Alarm"},
     {"VENSTRE_KLIKK\nSlå av alarmlyd", "LEFT CLICK\nTurn off alarm sound"}},
    {ctl::CloseMessageButton, {"Melding", "Message"}, {"VENSTRE_KLIKK\nLukke meldingen", "LEFT CLICK\nHide message"}},
    {ctl::TypedPositionCancelButton, {"Merke", "Waypoint"}, {"", ""}},
    {ctl::TypedPositionOkButton, {"Merke", "Waypoint"}, {"", ""}},
    {ctl::AisUpdateListButton,
     {"AIS", "AIS"},
     {"Listen oppgraderes automatisk med jevne mellomrom.\n\nKlikk for å oppdatere nå.",
      "The list is updated automatically at regular intervals.\n\nClick to update the list now."}},
    {ctl::AisFindBoatButton,
     {"AIS", "AIS"},
     {"VENSTRE_KLIKK\nfor å gå til din egen båt", "LEFT-CLICK\nto find your boat"}},
    {ctl::AisPredict2Button, kPredictionTitle, kPredictionText},
    {ctl::AisPredict4Button, kPredictionTitle, kPredictionText},
    {ctl::AisPredict6Button, kPredictionTitle, kPredictionText},
    {ctl::AisPredict8Button, kPredictionTitle, kPredictionText},
    {ctl::AisPredict10Button, kPredictionTitle, kPredictionText},
    {ctl::RightClickButton,
     {"Touch-Screen", "Touch-Screen"},
     {"Når knappen er gul, blir alle klikk på kartet og databoksene høyreklikk\n\n"
      "Når knappen er grå, blir de venstreklikk\n\n"
      "Til bruk på Touch-Screen uten løsning for høyreknapp",
      "When this button is yellow, all clicks on the chart and the data boxes are right-clicks\n\n"
      "For use on Touch-Screens with no right button facility"}},
};

void ShowSettingsHint(Program& p, const Control& button) {
    const TextPair what = button.Id() == ctl::OtherInstrumentsButton ? TextPair{"andre instrument", "other instrument"}
                                                                     : TextPair::Both(button.Caption());
    help::ShowHint(
        p, TextPair{"Klikk for  å velge ", "Click to select "} + what + TextPair{" innstillinger", " settings"});
}

void ConnectHelps(Program& p) {
    for (const auto& help : kHelps) {
        p.ui[help.button].OnGotFocus([&p, &help] { help::ShowMouseHelp(p, help.title.Pair(), help.text.Pair()); });
    }
    for (ControlId page : {ctl::AutopilotPageButton, ctl::AisPageButton, ctl::OtherInstrumentsButton}) {
        p.ui[page].OnGotFocus([&p, page] { ShowSettingsHint(p, p.ui[page]); });
    }
    p.ui[ctl::RightClickButton].OnGotFocus([&p] {
        p.ui[ctl::SettingsHelpText].SetCaption("");
        common::HideMousePanel(p);
    });
}

void SilenceAlarmZone(Program& p) {
    p.navigation.zoneAlarmSoundOn = false;
    p.ui[ctl::AlarmSoundOffButton].Hide();
}

}  // namespace

void ConnectCommandButtons(Program& p) {
    for (Control* button : p.ui.Elements(ctl::CommandButtons)) {
        button->OnGotFocus([&p] { common::SetPointerShape(p, common::kHandWhite); });
        common::FocusOnHover(p, *button);
    }
    ConnectHelps(p);
    p.ui[ctl::AutopilotStopButton].OnClick([&p] { routes::AskToStopAutopilot(p); });
    p.ui[ctl::AlarmSoundOffButton].OnClick([&p] { SilenceAlarmZone(p); });
}

}  // namespace zarvo::helm
