// The two panels of the anchor watch: its set-up, and the one that is shown while it runs.
#include "platform/core/text.h"
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/questions/ending.h"
#include "program/common/questions/message_panel.h"
#include "program/model/common/text_checks.h"
#include "program/model/navigation/anchor_range.h"
#include "program/model/navigation/watches.h"
#include "program/navigation/navigation.h"
#include "program/navigation/panels/panels.h"
#include "program/navigation/watch/alarms.h"
#include "program/program.h"

namespace zarvo::navigation {
namespace {

constexpr int kSetupHeight = 168;
constexpr int kSetupHeightWithHelp = 390;
constexpr int kOutlineHeight = 156;
constexpr int kOutlineHeightWithHelp = 375;
constexpr QPoint kWatchPlace{26, 65};  // it gives way only while it alarms
constexpr int kWatchHeight = 216;
constexpr int kWatchHeightAdjusting = 320;

struct Limits {
    bool inFeet;
    int radius;  // in that unit
    int filter;
};

struct AnchorPanels {
    bool instructionsShown = false;
    std::optional<Limits> limitsBefore;   // while the set-up is open: what it has found
    std::optional<Position> placeBefore;  // while the anchor is adjusted
};

const AnchorRange& UnitOf(bool inFeet) { return inFeet ? kAnchorFeet : kAnchorMetres; }

void TakeRadius(Program& p) {
    State& nav = p.navigation;
    const AnchorRange& unit = UnitOf(nav.anchorInFeet);
    const int radius = p.ui[ctl::AnchorRadius].Value();
    nav.anchorRadius = radius / unit.perNm;
    p.ui[ctl::AnchorRadiusText].SetCaption(QString::number(radius) + unit.name);
    if (nav.anchorWatchOn) chart::RedrawInFull(p);
}

void SwitchUnit(Program& p) {
    const bool inFeet = !p.navigation.anchorInFeet;
    const AnchorRange& unit = UnitOf(inFeet);
    SetAnchorRadius(p, inFeet,
                    std::clamp(text::RoundToInt(p.navigation.anchorRadius * unit.perNm), unit.least, unit.most));
}

void ShowAdjusting(Program& p, bool adjusting) {
    p.ui[ctl::AnchorWatchPanel].SetHeight(adjusting ? kWatchHeightAdjusting : kWatchHeight);
    p.ui[ctl::AnchorAdjustHint].ResetCaption();
    p.ui[ctl::AcceptAnchorButton].Hide();
}

void AcceptPlace(Program& p) {
    p.Local<AnchorPanels>().placeBefore.reset();
    ShowAdjusting(p, false);
}

// Puts the anchor back to where it was.
void CancelAdjusting(Program& p) {
    const std::optional<Position> before = p.Local<AnchorPanels>().placeBefore;
    if (!before) return;
    p.navigation.anchorLon = before->lon;
    p.navigation.anchorLat = before->lat;
    AcceptPlace(p);
    chart::RedrawInFull(p);
}

void ShowInstructions(Program& p, bool shown) {
    p.Local<AnchorPanels>().instructionsShown = shown;
    p.ui[ctl::AnchorSetupPanel].SetHeight(shown ? kSetupHeightWithHelp : kSetupHeight);
    p.ui[ctl::AnchorSetupOutline].SetHeight(shown ? kOutlineHeightWithHelp : kOutlineHeight);
}

void OpenSetup(Program& p, const QString& startCaption, bool withInstructions) {
    p.Local<AnchorPanels>().limitsBefore =
        Limits{p.navigation.anchorInFeet, p.ui[ctl::AnchorRadius].Value(), p.navigation.anchorFilter};
    p.navigation.anchorSetupOpen = true;
    ShowInstructions(p, withInstructions);
    p.ui[ctl::AnchorStartButton].SetCaption(startCaption);
    p.ui[ctl::FormMouseHelp::Window].PutAside(common::kAnchorSetup);  // the panel explains itself, at the same edge
    p.ui[ctl::AnchorSetupPanel].Show().Raise().SetFocus();
}

void CloseSetup(Program& p) {
    p.Local<AnchorPanels>().limitsBefore.reset();
    p.navigation.anchorSetupOpen = false;
    p.ui[ctl::AnchorSetupPanel].Hide();
    p.ui[ctl::FormMouseHelp::Window].BringBack(common::kAnchorSetup);
    p.ui[ctl::AnchorWatchPanel].Move(kWatchPlace).Show(p.navigation.anchorWatchOn).Raise();
    chart::RedrawInFull(p);
}

void AcceptSetup(Program& p) { p.navigation.anchorWatchOn ? CloseSetup(p) : StartAnchorWatch(p, p.navigation.Boat()); }

// Brings back the limits as they were. A running watch goes on.
void CancelSetup(Program& p) {
    const std::optional<Limits> before = p.Local<AnchorPanels>().limitsBefore;
    if (!before) return;
    SetAnchorRadius(p, before->inFeet, before->radius);
    p.ui[ctl::AnchorFilter].SetText(QString::number(before->filter));
    CloseSetup(p);
}

void BeginAdjusting(Program& p) {
    CancelSetup(p);
    p.Local<AnchorPanels>().placeBefore = Position{p.navigation.anchorLon, p.navigation.anchorLat};
    ShowAdjusting(p, true);
}

QString EndText() { return tr("The anchor is not watched any more."); }

// Nothing is left to ask once the watch has ended.
bool AskToStopAnchorWatch(Program& p) {
    return common::AskToEndOrGoOn(p,
                                  {.title = tr("Do you want to end the anchor watch?"),
                                   .text = tr("The next START takes the boat's place for the anchor's."),
                                   .settled = [&p] { return !p.navigation.anchorWatchOn; },
                                   .once = true},
                                  [&p] { EndAnchorSilence(p); });
}

// It also silences the siren, which goes on after a no.
void PressStop(Program& p) {
    SilenceAnchorAlarm(p);
    EndAnchorWatch(p);
}

// The watch goes on meanwhile, and its alarm stays in reach.
void ReopenSetup(Program& p) {
    if (p.navigation.anchorSetupOpen) return;
    CancelAdjusting(p);
    p.ui[ctl::AnchorWatchPanel].Show(AnchorAlarms(p.navigation));
    OpenSetup(p, tr("OK"), false);
}

void TakeFilter(Program& p) {
    const double typed = common::TypedNumber(p.ui[ctl::AnchorFilter].Text());
    if (std::abs(typed) <= std::numeric_limits<int>::max()) p.navigation.anchorFilter = text::RoundToInt(typed);
}

}  // namespace

void SetAnchorRadius(Program& p, bool inFeet, int radius) {
    const AnchorRange& unit = UnitOf(inFeet);
    p.navigation.anchorInFeet = inFeet;
    {
        const Control::Quiet bar = p.ui[ctl::AnchorRadius].Quietly();
        bar->SetRange(unit.least, unit.most).SetSteps(1, unit.largeStep);
        if (!bar->SetValue(radius)) bar->SetValue(unit.usual);
    }
    TakeRadius(p);
}

void OpenAnchorSetup(Program& p) { OpenSetup(p, tr("Start"), true); }

void StartAnchorWatch(Program& p, Position anchor) {
    State& nav = p.navigation;
    nav.anchorWatchOn = true;
    nav.anchorLon = anchor.lon;
    nav.anchorLat = anchor.lat;
    ShowAnchorState(p);
    common::WithdrawMessage(p, EndText());
    common::WarnIfAlarmsAreSilent(p);
    CloseSetup(p);
}

void StopAnchorWatch(Program& p) {
    p.navigation.anchorWatchOn = false;
    CancelAnchorChanges(p);
    p.ui[ctl::AnchorWatchPanel].Hide();
    chart::RedrawInFull(p);
}

void CancelAnchorChanges(Program& p) {
    CancelAdjusting(p);
    CancelSetup(p);
}

void EndAnchorWatch(Program& p) {
    if (p.navigation.anchorWatchOn) {
        if (!AskToStopAnchorWatch(p)) return;
        common::ShowMessage(p, EndText());
    }
    StopAnchorWatch(p);
}

bool IsAdjustingAnchor(const Program& p) { return p.Local<AnchorPanels>().placeBefore.has_value(); }

void ConnectAnchorPanels(Program& p) {
    p.ui[ctl::AnchorRadius].OnChange([&p] { TakeRadius(p); });
    Control &filter = p.ui[ctl::AnchorFilter], &instructions = p.ui[ctl::AnchorInstructions];
    filter.OnChange([&p] { TakeFilter(p); });
    filter.OnHover([&filter] { filter.SetFocus(); });
    instructions.OnGotFocus([&instructions] { instructions.Select(int(instructions.Text().size())); });
    p.ui[ctl::AnchorUnitButton].OnClick([&p] { SwitchUnit(p); });
    p.ui[ctl::AnchorHelpButton].OnClick([&p] { ShowInstructions(p, !p.Local<AnchorPanels>().instructionsShown); });
    p.ui[ctl::AnchorStartButton].OnClick([&p] { AcceptSetup(p); });
    p.ui[ctl::AnchorCancelButton].OnClick([&p] { CancelSetup(p); });
    p.ui[ctl::AnchorStopButton].OnClick([&p] { PressStop(p); });
    p.ui[ctl::AnchorSettingsButton].OnClick([&p] { ReopenSetup(p); });
    p.ui[ctl::AdjustAnchorButton].OnClick([&p] { IsAdjustingAnchor(p) ? CancelAdjusting(p) : BeginAdjusting(p); });
    p.ui[ctl::AcceptAnchorButton].OnClick([&p] { AcceptPlace(p); });
}

}  // namespace zarvo::navigation
