// The twelve function keys and their bar, which comes up when the pointer touches a bottom corner.
#include "program/chart/engine.h"
#include "program/common/layout/layout.h"
#include "program/common/shorthands.h"
#include "program/helm/internal.h"
#include "program/help/help.h"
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
    {common::Switch::MouseHelp, [](Program& p) { return p.help.mouseHelpOn; }, QT_TR_NOOP("Hide Mouse help"),
     QT_TR_NOOP("Show Mouse help")},
    {common::Switch::ViewAhead, [](Program& p) { return p.chart.viewAheadOn; }, QT_TR_NOOP("Place Boat in Center"),
     QT_TR_NOOP("Show Max view ahead")},
    {common::Switch::CourseUp, [](Program& p) { return p.chart.courseUp; }, QT_TR_NOOP("Change to North Up"),
     QT_TR_NOOP("Change to Course Up")},
    {common::Switch::AnnotationText, [](Program& p) { return chart::TheEngine(p).IsLayerOn(chart::kAnnotationLayer); },
     QT_TR_NOOP("Hide Annotation Text"), QT_TR_NOOP("Show Annotation Text")},
    {common::Switch::LightSectors, [](Program& p) { return chart::TheEngine(p).LightSectorsShown(); },
     QT_TR_NOOP("Hide Light Sectors"), QT_TR_NOOP("Show Light Sectors")},
    {common::Switch::ChartBoundaries, [](Program& p) { return chart::TheEngine(p).ChartBoundariesShown(); },
     QT_TR_NOOP("Hide Chart Boundaries"), QT_TR_NOOP("Show Chart Boundaries")},
    {common::Switch::RouteLine, [](Program& p) { return p.routes.showLine; }, QT_TR_NOOP("Hide the route"),
     QT_TR_NOOP("Show the route")},
    {common::Switch::Marks, [](Program& p) { return p.marks.showMarks; }, QT_TR_NOOP("Hide all waypoints"),
     QT_TR_NOOP("Show all waypoints")},
    {common::Switch::RangeRings, [](Program& p) { return p.chart.showRangeRings; }, QT_TR_NOOP("Hide range rings"),
     QT_TR_NOOP("Show range rings")},
    {common::Switch::Dimmer, [](Program& p) { return p.ui[ctl::FormDimmer::Window].Visible(); },
     QT_TR_NOOP("Hide Screen Dimmer"), QT_TR_NOOP("Show Screen Dimmer")},
    {common::Switch::SoundEffects, [](Program& p) { return p.common.soundEffectsOn; },
     QT_TR_NOOP("Turn off sound effects"), QT_TR_NOOP("Turn on sound effects")},
    {common::Switch::FullChart, [](Program& p) { return p.common.fullChart; }, QT_TR_NOOP("Full screen Off"),
     QT_TR_NOOP("Full screen On")},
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

QString ActionOf(Program& p, int index) {
    const FunctionKey& key = kFunctionKeys[index];
    return key.isOn(p) ? key.toSwitchOff : key.toSwitchOn;
}

void TellWhatButtonDoes(Program& p, const Control& button) {
    const int index = button.Id().index;
    Control& label = p.ui[ctl::FunctionKeyText].SetCaption(ActionOf(p, index));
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
            if (!p.marks.mobActive && !p.shell.searchAndRescueOn) p.ui[ctl::MobCornerLabel].Show();
        });
    }
    p.ui[ctl::MobCornerLabel].OnHover([&p] { PointerInCorner(p, p.ui[ctl::LeftCornerHotSpot]); });
    for (Control* button : p.ui.Elements(ctl::FunctionKeys)) {
        button->OnHover([&p, button] { PointerOnButton(p, *button); });
        button->OnGotFocus([&p, button] { TellWhatButtonDoes(p, *button); });
        help::TellHelp(p, button->Id(), [&p, index = button->Id().index] {
            return help::HelpText{tr("Function Key %1").arg(index + 1), common::ClickText(ActionOf(p, index))};
        });
        button->OnKeyUp([&p](KeyEvent& key) { ParkBySpace(p, key); });
        button->OnClick([&p, button] {
            ActOnFunctionKey(p, button->Id().index + 1);
            p.common.ForgetHoveredFunctionKey();
        });
    }
    for (const ControlId ground : {ctl::FunctionKeyBar, ctl::FunctionKeyText}) {
        p.ui[ground].OnMouseUp(common::AnyMouse([&p] { PressHighlightedButton(p); }));
    }
}

}  // namespace zarvo::helm
