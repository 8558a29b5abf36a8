// The twelve function keys and their bar, which comes up when the pointer touches a bottom corner.
#include "program/chart/engine.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/helm/internal.h"
#include "program/help/help.h"
#include "program/model/chart/state.h"
#include "program/model/instruments/state.h"
#include "program/model/marks/state.h"
#include "program/model/routes/state.h"
#include "program/model/shell/state.h"
#include "program/model/tracks/state.h"
#include "program/panels/panels.h"
#include "program/program.h"

namespace zarvo::helm {
namespace {

struct FunctionKey {
    common::Switch which;
    bool (*isOn)(Program&);
    common::Wording toSwitchOff;
    common::Wording toSwitchOn;
};

constexpr std::array<FunctionKey, kFunctionKeyCount> kFunctionKeys{{
    {common::Switch::MouseHelp,
     [](Program& p) { return p.help.mouseHelpOn; },
     {"Slå Mushjelp AV", "Hide Mouse help"},
     {"Slå Mushjelp PÅ", "Show Mouse help"}},
    {common::Switch::ViewAhead,
     [](Program& p) { return p.chart.viewAheadOn; },
     {"Vis båten i senter", "Place Boat in Center"},
     {"Vis Maxt utsikt fremover", "Show Max view ahead"}},
    {common::Switch::CourseUp,
     [](Program& p) { return p.chart.courseUp; },
     {"Vis kartet Nord Opp", "Change to North Up"},
     {"Vis kartet Kurs Opp", "Change to Course Up"}},
    {common::Switch::AnnotationText,
     [](Program& p) { return chart::TheEngine(p).IsLayerOn(chart::kAnnotationLayer); },
     {"Skjul tektster i kartet", "Hide Annotation Text"},
     {"Vis tektster i kartet", "Show Annotation Text"}},
    {common::Switch::LightSectors,
     [](Program& p) { return chart::TheEngine(p).LightSectorsShown(); },
     {"Skjul fyrsektorer", "Hide Light Sectors"},
     {"Vis fyrsektorer", "Show Light Sectors"}},
    {common::Switch::ChartBoundaries,
     [](Program& p) { return chart::TheEngine(p).ChartBoundariesShown(); },
     {"Skjul kartrammer", "Hide Chart Boundaries"},
     {"Vis kartrammer", "Show Chart Boundaries"}},
    {common::Switch::RouteLine,
     [](Program& p) { return p.routes.showLine; },
     {"Skjul ruten", "Hide the route"},
     {"Vis ruten", "Show the route"}},
    {common::Switch::Marks,
     [](Program& p) { return p.marks.showMarks; },
     {"Skjul alle merker", "Hide all waypoints"},
     {"Vis alle merker", "Show all waypoints"}},
    {common::Switch::RangeRings,
     [](Program& p) { return p.chart.showRangeRings; },
     {"Skjul avstandsringer", "Hide range rings"},
     {"Vis avstandsringer", "Show range rings"}},
    {common::Switch::Dimmer,
     [](Program& p) { return p.ui[ctl::FormDimmer::Window].Visible(); },
     {"Skjul skjerm-dimmeren", "Hide Screen Dimmer"},
     {"Vis skjerm-dimmer", "Show Screen Dimmer"}},
    {common::Switch::SoundEffects,
     [](Program& p) { return p.common.soundEffectsOn; },
     {"Slå av lydeffekter", "Turn off sound effects"},
     {"Slå på lydeffekter", "Turn on sound effects"}},
    {common::Switch::FullChart,
     [](Program& p) { return p.common.fullChart; },
     {"Fullskjerm Av", "Full screen Off"},
     {"Fullskjerm På", "Full screen On"}},
}};
constexpr QPoint kPointerOffTheBar{20, 40};

// The line that tells what a button does begins left of it, and stays inside the bar.
constexpr int kTextLead = 30, kLastTextLead = 60, kSarTextLeft = 5, kTextRightMargin = 4;

void OfferMouseHelp(Program& p) {
    if (p.help.mouseHelpOn) return;
    panels::SetPredictionPanelWide(p, false);
    p.ui[ctl::ShowMouseHelpFrame].Move(common::kBottomRowLeft, p.ui[ctl::TidePredictionPanel].Top()).Show().Raise();
}

void ShowBar(Program& p) {
    if (p.instruments.bearingToolOn || common::AnyVisible(p, {ctl::ModePanel, ctl::LogbookPanel,
                                                              ctl::FormLayersOnOff::Window, ctl::FormPortList::Window}))
        return;
    p.common.ForgetHoveredFunctionKey();
    if (p.chart.tidesOn) panels::SetPredictionPanelWide(p, false);
    p.ui[ctl::FunctionKeyBar].Show().Raise();
    common::ArrangeTopPanels(p);
    common::MakeWayForPanel(p);
}

void PointerInCorner(Program& p, Control& hotSpot) {
    const bool blocked = p.marks.waypointManagerOpen || p.tracks.replayRunning || common::IsPopupShown(p);
    if (!p.shell.startupDone || blocked) return;
    if (p.shell.searchAndRescueOn)
        OfferMouseHelp(p);
    else
        ShowBar(p);
    common::SetPointerShape(p, common::kHandBlack);
    hotSpot.SetFocus();
}

void PointerOnButton(Program& p, Control& button) {
    if (p.common.hoveredFunctionKey == button.Id().index) return;
    button.SetFocus();
    if (button.HasFocus()) p.common.hoveredFunctionKey = button.Id().index;
}

void TellWhatButtonDoes(Program& p, const Control& button) {
    const int index = button.Id().index;
    const FunctionKey& key = kFunctionKeys[index];
    const TextPair action = (key.isOn(p) ? key.toSwitchOff : key.toSwitchOn).Pair();
    help::ShowMouseHelp(p, TextPair{"Funksjonstast ", "Function Key "} + QString::number(index + 1),
                        common::ClickText(action));

    Control& label = p.ui[ctl::FunctionKeyText].SetCaption(action);
    const int left = p.shell.searchAndRescueOn
                         ? kSarTextLeft
                         : button.Left() - (index == kFunctionKeyCount - 1 ? kLastTextLead : kTextLead);
    label.SetLeft(std::min(left, p.ui[ctl::FunctionKeyBar].Width() - label.Width() - kTextRightMargin));
}

void PressHighlightedButton(Program& p) {
    if (Control* focus = p.ui.Focus(); focus != nullptr && ctl::FunctionKeys.Holds(focus->Id())) focus->Press();
}

void ParkBySpace(Program& p, const KeyEvent& key) {
    if (key.code != key::kSpace || !CanParkPointer(p)) return;
    p.pointer.MoveTo(kPointerOffTheBar);
    p.ui[ctl::FunctionKeyBar].Hide();
    ParkPointer(p);
}

}  // namespace

void ActOnFunctionKey(Program& p, int number) {
    if (SwitchesBlocked(p) || number < 1 || number > kFunctionKeyCount) return;
    common::PlaySound(p, SoundName::Shutter);
    ToggleSwitch(p, kFunctionKeys[number - 1].which);
    p.ui[ctl::ChartPicture].SetFocus();
}

void LayoutFunctionKeyBar(Program& p) {
    constexpr int kFirstButtonLeft = 84;
    constexpr int kMargins = 34, kButtonGap = 2;
    constexpr int kLeastScreenForPrefix = 1024;
    const int width = p.common.screenWidth - common::kColumnWidth + 1 - common::kBottomRowLeft;
    p.ui[ctl::FunctionKeyBar].SetWidth(width);
    p.ui[ctl::FunctionKeyHolder].SetWidth(width);
    const int room = width - kMargins - p.ui[ctl::MobButtonBack].Width();
    const auto leftOf = [room](int index) { return kFirstButtonLeft + index * room / kFunctionKeyCount; };
    const QString prefix = p.common.screenWidth < kLeastScreenForPrefix ? "" : "F";
    for (int index = 0; index < kFunctionKeyCount; ++index) {
        Control& button = p.ui[ctl::FunctionKeys[index]].SetCaption(prefix + QString::number(index + 1));
        button.SetLeft(leftOf(index)).SetWidth(leftOf(index + 1) - leftOf(index) - kButtonGap);
    }
}

void ConnectFunctionKeyBar(Program& p) {
    for (Control* hotSpot : p.ui.Elements(ctl::CornerHotSpots)) {
        hotSpot->OnHover([&p, hotSpot] { PointerInCorner(p, *hotSpot); });
        hotSpot->OnGotFocus([&p] {
            if (!p.marks.mobActive) p.ui[ctl::MobCornerLabel].Show();
        });
    }
    p.ui[ctl::MobCornerLabel].OnHover([&p] { PointerInCorner(p, p.ui[ctl::LeftCornerHotSpot]); });
    for (Control* button : p.ui.Elements(ctl::FunctionKeys)) {
        button->OnHover([&p, button] { PointerOnButton(p, *button); });
        button->OnGotFocus([&p, button] { TellWhatButtonDoes(p, *button); });
        button->OnKeyUp([&p](KeyEvent& key) { ParkBySpace(p, key); });
        button->OnClick([&p, button] {
            ActOnFunctionKey(p, button->Id().index + 1);
            p.common.ForgetHoveredFunctionKey();
        });
    }
    for (const ControlId ground : {ctl::FunctionKeyBar, ctl::FunctionKeyText}) {
        p.ui[ground].OnMouseUp(common::AnyMouse([&p] { PressHighlightedButton(p); }));
    }
    p.ui[ctl::FunctionKeyText].OnHover([&p] { help::ClearMouseHelpText(p); });
}

}  // namespace zarvo::helm
