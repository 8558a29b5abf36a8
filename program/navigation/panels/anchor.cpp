// The two panels of the anchor watch: its set-up, and the one that is shown while it runs.
#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/model/navigation/anchor_range.h"
#include "program/navigation/panels/panels.h"
#include "program/program.h"

namespace zarvo::navigation {
namespace {

constexpr int kSetupHeight = 168;
constexpr int kSetupHeightWithHelp = 390;
constexpr int kOutlineHeight = 156;
constexpr int kOutlineHeightWithHelp = 375;
constexpr int kWatchHeight = 216;
constexpr int kWatchHeightAdjusting = 320;

struct AnchorPanels {
    bool instructionsShown = false;
    bool adjusting = false;
};

const AnchorRange& UnitOf(bool inFeet) { return inFeet ? kAnchorFeet : kAnchorMetres; }

void TakeRadius(Program& p) {
    State& nav = p.navigation;
    const AnchorRange& unit = UnitOf(nav.gbAnchorInFeet);
    const int radius = p.ui[ctl::AnchorRadius].Value();
    nav.gdAnchorRadius = radius / unit.perNm;
    p.ui[ctl::AnchorRadiusText].SetCaption(QString::number(radius) + unit.name);
    if (nav.gbAnchorWatchOn) chart::RedrawInFull(p);
}

void SwitchUnit(Program& p) {
    const bool inFeet = !p.navigation.gbAnchorInFeet;
    const AnchorRange& unit = UnitOf(inFeet);
    SetAnchorRadius(p, inFeet,
                    std::clamp(text::RoundToInt(p.navigation.gdAnchorRadius * unit.perNm), unit.least, unit.most));
}

void ShowAdjusting(Program& p, bool adjusting) {
    p.Local<AnchorPanels>().adjusting = adjusting;
    p.ui[ctl::AnchorWatchPanel].SetHeight(adjusting ? kWatchHeightAdjusting : kWatchHeight);
    p.ui[ctl::AnchorAdjustHint].ResetCaption();
    p.ui[ctl::AcceptAnchorButton].Hide();
}

// Closes the set-up, and leaves the watch running or not.
void LeaveSetup(Program& p, bool watchOn) {
    State& nav = p.navigation;
    if (watchOn && !nav.gbAnchorWatchOn) {
        nav.gnAnchorLon = nav.gnBoatLon;
        nav.gnAnchorLat = nav.gnBoatLat;
        p.ui[ctl::AnchorWatchState].ResetCaption().ResetFore();
        common::WarnIfAlarmsAreSilent(p);
    }
    nav.gbAnchorWatchOn = watchOn;
    nav.gbAnchorSetup = false;
    ShowAdjusting(p, false);
    p.ui[ctl::AnchorSetupPanel].Hide();
    p.ui[ctl::AnchorWatchPanel].Show(watchOn).Raise();
    chart::RedrawInFull(p);
}

// The watch goes on meanwhile.
void ReopenSetup(Program& p) {
    p.navigation.gbAnchorSetup = true;
    ShowAdjusting(p, false);
    ShowAnchorInstructions(p, false);
    p.ui[ctl::AnchorWatchPanel].Hide();
    p.ui[ctl::AnchorStartButton].SetCaption(QString("OK"));
    p.ui[ctl::AnchorSetupPanel].Show().Raise();
}

}  // namespace

void SetAnchorRadius(Program& p, bool inFeet, int radius) {
    const AnchorRange& unit = UnitOf(inFeet);
    p.navigation.gbAnchorInFeet = inFeet;
    {
        const Control::Quiet bar = p.ui[ctl::AnchorRadius].Quietly();
        bar->SetRange(unit.least, unit.most).SetSteps(1, unit.largeStep);
        if (!bar->SetValue(radius)) bar->SetValue(unit.usual);
    }
    TakeRadius(p);
}

void ShowAnchorInstructions(Program& p, bool shown) {
    p.Local<AnchorPanels>().instructionsShown = shown;
    p.ui[ctl::AnchorSetupPanel].SetHeight(shown ? kSetupHeightWithHelp : kSetupHeight);
    p.ui[ctl::AnchorSetupOutline].SetHeight(shown ? kOutlineHeightWithHelp : kOutlineHeight);
}

bool IsAdjustingAnchor(Program& p) { return p.navigation.gbAnchorWatchOn && p.Local<AnchorPanels>().adjusting; }

void ConnectAnchorPanels(Program& p) {
    p.ui[ctl::AnchorRadius].OnChange([&p] { TakeRadius(p); });
    p.ui[ctl::AnchorUnitButton].OnClick([&p] { SwitchUnit(p); });
    p.ui[ctl::AnchorHelpButton].OnClick(
        [&p] { ShowAnchorInstructions(p, !p.Local<AnchorPanels>().instructionsShown); });
    p.ui[ctl::AnchorStartButton].OnClick([&p] { LeaveSetup(p, true); });
    p.ui[ctl::AnchorCancelButton].OnClick([&p] { LeaveSetup(p, false); });
    p.ui[ctl::AnchorStopButton].OnClick([&p] { LeaveSetup(p, false); });
    p.ui[ctl::AnchorSettingsButton].OnClick([&p] { ReopenSetup(p); });
    p.ui[ctl::AdjustAnchorButton].OnClick([&p] { ShowAdjusting(p, !IsAdjustingAnchor(p)); });
    p.ui[ctl::AcceptAnchorButton].OnClick([&p] { ShowAdjusting(p, false); });
}

}  // namespace zarvo::navigation
