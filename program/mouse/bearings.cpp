// The releases of the bearing tool: adding, moving and removing its points.
#include "program/chart/chart.h"
#include "program/instruments/instruments.h"
#include "program/model/common/arithmetic.h"
#include "program/model/routes/state.h"
#include "program/model/shell/state.h"
#include "program/mouse/gesture.h"
#include "program/mouse/objects.h"
#include "program/program.h"

namespace zarvo::mouse {
namespace {

constexpr int kClickWithBand = 20;  // pixels between press and release

void CloseSarReadout(Program& p) {
    if (p.shell.searchAndRescueOn) p.ui[ctl::FormBearing::Window].Unload();
}

void ShowCrossCount(Program& p) {
    p.ui[ctl::CrossBearingCount].SetCaption(TextPair{"Du har ", "You have "} +
                                            QString::number((p.instruments.lastBearingPoint + 1) / 2) +
                                            TextPair{"\naktive kryss- peilinger", "\nactive cross bearings"});
}

void ShowBearingsPanel(Program& p) {
    constexpr Colour kEntryColour = colours::kMarkerYellow;
    const bool cross = p.instruments.crossBearings;
    if (p.common.showLayerBar) p.ui[ctl::LayerSetBar].Hide();
    if (cross) {
        ShowCrossCount(p);
        p.ui[ctl::CloseBearingsEntryText].SetBold(true).Show();
        p.ui[ctl::CloseBearingsEntry].SetBack(kEntryColour);
    } else {
        p.ui[ctl::CloseSerialBearings].SetCaption(TextPair{"Lukk\npeilinger", "Close\nbearings"}).SetBold(true);
    }
    p.ui.Show({ctl::CloseBearingsEntry, ctl::CrossBearingCount}, cross);
    p.ui[ctl::CloseSerialBearings].Show(!cross);
    p.ui[ctl::CrossCountBack].SetBack(cross ? colours::kLightGrey : kEntryColour).Show();
    p.ui[ctl::BearingsPanel].Show().Raise();
}

void ShowBearingOptions(Program& p, bool shown) {
    for (int entry = ctl::TimeCalculationEntryText.index; entry <= ctl::LevelMaxEntryText.index; ++entry) {
        p.ui.Show({ctl::BearingsEntries[entry], ctl::BearingsEntryTexts[entry]}, shown);
    }
}

// Cross bearings have no options, and the least text on their legs.
void AdaptOptionsToNewPoint(Program& p) {
    instruments::State& tool = p.instruments;
    if (tool.lastBearingPoint == 0) {
        if (!p.shell.searchAndRescueOn) tool.bearingInfoLevel = tool.savedBearingInfoLevel;
        ShowBearingOptions(p, true);
    } else if (tool.lastBearingPoint == 2 && tool.crossBearings) {
        ShowBearingOptions(p, false);
        if (p.shell.searchAndRescueOn) return;
        tool.savedBearingInfoLevel = std::exchange(tool.bearingInfoLevel, instruments::BearingInfo::Min);
    }
}

void AddPoint(Program& p, QPoint at) {
    AdaptOptionsToNewPoint(p);
    instruments::AddBearingPoint(p, at, colours::kRed);
    p.ui[ctl::BearingNotice].Hide();
    chart::RedrawInFull(p);
    if (p.instruments.lastBearingPoint > 0 && !p.shell.searchAndRescueOn) ShowBearingsPanel(p);
}

void DropMovedPoint(Program& p, QPoint at) {
    instruments::State& tool = p.instruments;
    tool.ReleasePoint();
    CloseSarReadout(p);
    if (p.mouse.HasMoved(at))
        tool.bearingPoints.at(tool.grabbedBearingPoint) = chart::PixelToPosition(p, at);
    else if (!tool.crossBearings)
        tool.lastBearingPoint = tool.grabbedBearingPoint;  // a click on a point cuts the chain off there
    if (tool.lastBearingPoint == 0) {
        instruments::CloseBearings(p);
    } else if (tool.lastBearingPoint == 1) {
        p.ui[ctl::BearingsTitle].SetCaption(TextPair{"Peilinger", "Bearings"});
    }
    for (int line = ctl::CursorDistanceCaption.index; line <= ctl::CursorBoatSpeed.index; ++line)
        p.ui[ctl::CursorLabels[line]].Show();
    p.ui[ctl::BearingNotice].Hide();
    chart::RedrawInFull(p);
}

// A click drops the last point: the one that its press added or picked.
void ClickWithRubberBand(Program& p, QPoint at) {
    instruments::State& tool = p.instruments;
    CloseSarReadout(p);
    if (tool.lastBearingPoint == 0) {
        tool.ReleaseTool();
        chart::DrawTheChart(p);
        return;
    }
    const bool onCross = p.shell.searchAndRescueOn && tool.crossBearings &&
                         tool.lastBearingPoint == kEndOfSecondCross + 1 && p.mouse.overCrossing;
    tool.TakeBackPoint();
    if (tool.lastBearingPoint == 0)
        instruments::CloseBearings(p);
    else
        chart::RedrawInFull(p);
    if (onCross) {
        p.mouse.overCrossing = false;
        NewWaypointAt(p, at);
    } else {
        OpenIconMenu(p, at);
    }
}

// A leg between two pairs stands for the first bearing of two, or the last of three.
void RemoveCrossBearing(Program& p, int leg) {
    instruments::State& tool = p.instruments;
    const int last = tool.lastBearingPoint;
    if (last == kEndOfSecondCross || last == kEndOfThirdCross) {
        const int end = leg == kEndOfFirstCross || leg == kEndOfSecondCross ? leg
                        : last == kEndOfSecondCross                         ? kEndOfFirstCross
                                                                            : kEndOfThirdCross;
        const auto points = tool.bearingPoints.begin();
        std::copy(points + end + 1, points + last + 1, points + end - 1);
        tool.lastBearingPoint -= 2;
    }
    ShowCrossCount(p);
    chart::RedrawInFull(p);
}

}  // namespace

void ReleaseWithBearingTool(Program& p, QPoint at) {
    if (p.instruments.movingBearingPoint) {
        DropMovedPoint(p, at);
    } else if (!p.instruments.bearingToolOn) {
        OpenIconMenu(p, at);
    } else if (!p.mouse.HasMoved(at, kClickWithBand)) {
        ClickWithRubberBand(p, at);
    } else {
        AddPoint(p, at);
    }
}

void RemoveBearingAt(Program& p, QPoint at) {
    const instruments::State& tool = p.instruments;
    const auto leg = chart::FindHitBox(p, chart::HitType::BearingLeg, at);
    if (tool.lastBearingPoint == 0 || !leg) return;
    if ((p.shell.searchAndRescueOn || tool.crossBearings) && tool.lastBearingPoint > 1) {
        RemoveCrossBearing(p, *leg);
        return;
    }
    instruments::CloseBearings(p);
}

}  // namespace zarvo::mouse
