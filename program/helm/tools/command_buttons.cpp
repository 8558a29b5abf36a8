// The command buttons Com_NR, which stand in many panels: what they all do under the pointer, and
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

using namespace colours;

// Runs of buttons, with and without the focus.
constexpr struct {
    ControlId first, last;
    Colour focused, resting;
    bool defaultHelp = false;
} kLooks[] = {
    {ctl::ConvertDecimalButton, ctl::ResetDmsButton, kLightYellow, kLightGrey},
    {ctl::OtherFormatsButton, ctl::OtherFormatsButton, kLightGrey, kLightGrey},
    {ctl::ResetMainFormatButton, ctl::ResetMainFormatButton, kLightYellow, kLightGrey},
    {ctl::PrintLogbookButton, ctl::ClearRemarkButton, kMarkerYellow, kLightGrey, true},
    {ctl::AdvancedSearchButton, ctl::AdvancedSearchButton, kMarkerYellow, kWhite, true},
    {ctl::ExportLogbookButton, ctl::ExportLogbookButton, kMarkerYellow, kLightGrey, true},
    {ctl::PortFinderCancelButton, ctl::PortNumberUpButton, kLightYellow, kLightGrey},
    {ctl::FindGpsButton, ctl::FindGpsButton, kYellow, kLightYellow},
    {ctl::HideLogbookButton, ctl::HideLogbookButton, kMarkerYellow, kLightGrey, true},
    {ctl::ManualLogOkButton, ctl::SaveRemarkButton, kMarkerYellow, kLightGrey, true},
    {ctl::NewLogEntryButton, ctl::NewLogEntryButton, kMarkerYellow, kLightGrey, true},
    {ctl::TypedPositionCancelButton, ctl::TypedPositionOkButton, kLightYellow, kLightGrey},
    {ctl::AisUpdateListButton, ctl::OtherInstrumentsButton, kYellow, kLightYellow},
    {ctl::AisPredict2Button, ctl::AisPredict10Button, kLightOrange, kLightYellow},
    {ctl::SearchButton, ctl::EditMarkButton, kMarkerYellow, kWhite, true},
    {ctl::SaveSearchButton, ctl::WaypointManagerExitButton, kMarkerYellow, kWhite, true},
    {ctl::DeleteSearchButton, ctl::ResetKeywordsButton, kMarkerYellow, kWhite, true},
};

// The mouse help of runs of buttons.
constexpr struct {
    ControlId first, last;
    common::Wording title, text;
} kHelps[] = {
    {ctl::AutopilotStopButton,
     ctl::AutopilotStopButton,
     {"Autopilot", "Autopilot"},
     {"VENSTRE_KLIKK\nStoppe autopilot kommunikasjon", "LEFT CLICK\nStop autopilot communication"}},
    {ctl::AlarmSoundOffButton,
     ctl::AlarmSoundOffButton,
     {"Alarm", "Alarm"},
     {"VENSTRE_KLIKK\nSlå av alarmlyd", "LEFT CLICK\nTurn off alarm sound"}},
    {ctl::CloseMessageButton,
     ctl::CloseMessageButton,
     {"Melding", "Message"},
     {"VENSTRE_KLIKK\nLukke meldingen", "LEFT CLICK\nHide message"}},
    {ctl::TypedPositionCancelButton, ctl::TypedPositionOkButton, {"Merke", "Waypoint"}, {"", ""}},
    {ctl::AisUpdateListButton,
     ctl::AisUpdateListButton,
     {"AIS", "AIS"},
     {"Listen oppgraderes automatisk med jevne mellomrom.\n\nKlikk for å oppdatere nå.",
      "The list is updated automatically at regular intervals.\n\nClick to update the list now."}},
    {ctl::AisFindBoatButton,
     ctl::AisFindBoatButton,
     {"AIS", "AIS"},
     {"VENSTRE_KLIKK\nfor å gå til din egen båt", "LEFT-CLICK\nto find your boat"}},
    {ctl::AisPredict2Button,
     ctl::AisPredict10Button,
     {"AIS prediksjon", "AIS Prediction"},
     {"Simuler utviklingen\nde neste 2, 4, 8 eller 10 min.\n\n"
      "Simuleringen forusetter at alle fartøy opprettholder fart og kurs.",
      "LEFT CLICK\nShow 2, 4, 8 or 10 min. prediction\n\nassuming that all vessels maintain their course and speed"}},
    {ctl::RightClickButton,
     ctl::RightClickButton,
     {"Touch-Screen", "Touch-Screen"},
     {"Når knappen er gul, blir alle klikk på kartet og databoksene høyreklikk\n\n"
      "Når knappen er grå, blir de venstreklikk\n\n"
      "Til bruk på Touch-Screen uten løsning for høyreknapp",
      "When this button is yellow, all clicks on the chart and the data boxes are right-clicks\n\n"
      "For use on Touch-Screens with no right button facility"}},
};

void ConnectLooks(Program& p) {
    for (Control* button : p.ui.Elements(ctl::Com_NR)) {
        button->OnGotFocus([&p] { common::CursorChange(p, common::kHandWhite); });
        common::FocusOnHover(p, *button);
    }
    for (const auto& look : kLooks) {
        for (int index = look.first.index; index <= look.last.index; ++index) {
            Control& button = p.ui[ctl::Com_NR[index]];
            button.OnLostFocus([&button, &look] { button.SetBack(look.resting); });
            button.OnGotFocus([&p, &button, &look] {
                button.SetBack(look.focused);
                if (look.defaultHelp) help::DefaultMouseHelp(p);
            });
        }
    }
}

void ShowSettingsHint(Program& p, const Control& button) {
    const TextPair what = button.Id() == ctl::OtherInstrumentsButton ? TextPair{"andre instrument", "other instrument"}
                                                                     : TextPair::Both(button.Caption());
    help::ShowHint(
        p, TextPair{"Klikk for  å velge ", "Click to select "} + what + TextPair{" innstillinger", " settings"});
}

void ConnectHelps(Program& p) {
    for (const auto& help : kHelps) {
        for (int index = help.first.index; index <= help.last.index; ++index) {
            p.ui[ctl::Com_NR[index]].OnGotFocus(
                [&p, &help] { help::ShowMouseHelp(p, help.title.Pair(), help.text.Pair()); });
        }
    }
    for (ControlId page : {ctl::AutopilotPageButton, ctl::AisPageButton, ctl::OtherInstrumentsButton}) {
        p.ui[page].OnGotFocus([&p, page] { ShowSettingsHint(p, p.ui[page]); });
    }
    p.ui[ctl::CloseLogbookButton].OnGotFocus([&p] {
        QRect clip = p.common.grCursorClip;
        clip.setWidth(p.common.gnScreenWidth - clip.x());
        common::ClipPointer(p, clip);
    });
    p.ui[ctl::RightClickButton].OnGotFocus([&p] {
        p.ui[ctl::SettingsHelpText].SetCaption("");
        common::HideMousePanel(p);
    });
}

void SilenceAlarmZone(Program& p) {
    p.navigation.gbZoneAlarmSoundOn = false;
    p.ui[ctl::AlarmSoundOffButton].Hide();
    common::NoMouseClip(p);
}

}  // namespace

void ConnectCommandButtons(Program& p) {
    ConnectLooks(p);
    ConnectHelps(p);
    p.ui[ctl::AutopilotStopButton].OnClick([&p] { routes::AskToStopAutopilot(p); });
    p.ui[ctl::AlarmSoundOffButton].OnClick([&p] { SilenceAlarmZone(p); });
}

}  // namespace zarvo::helm
