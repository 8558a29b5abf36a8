// The right press on the plain chart: taking a bearing, and moving and removing its points.
#include "program/chart/chart.h"
#include "program/instruments/instruments.h"
#include "program/mouse/gestures/gesture.h"
#include "program/mouse/mouse.h"
#include "program/mouse/objects.h"
#include "program/program.h"

namespace zarvo::mouse {
namespace {

constexpr int kClickWithBand = 20, kLeastForFirstBearing = 15;  // pixels between press and release
constexpr int kLastPointWithOwnWindow = 9;

void ShowCrossCount(Program& p) {
    p.ui[ctl::CrossBearingCount].SetCaption(
        tr("You have %1\nactive cross bearings").arg((p.instruments.lastBearingPoint + 1) / 2));
}

void ShowBearingsPanel(Program& p) {
    constexpr Colour kEntryColour = colours::kMarkerYellow;
    const bool cross = p.instruments.crossBearings;
    if (cross) {
        ShowCrossCount(p);
        p.ui[ctl::CloseBearingsEntryText].SetBold(true);
        p.ui[ctl::CloseBearingsEntry].SetBack(kEntryColour);
    } else {
        p.ui[ctl::CloseSerialBearings].SetCaption(tr("Close\nbearings")).SetBold(true);
    }
    p.ui.Show({ctl::CloseBearingsEntry, ctl::CrossBearingCount}, cross);
    p.ui[ctl::CloseSerialBearings].Show(!cross);
    p.ui[ctl::CrossCountBack].SetBack(cross ? colours::kLightGrey : kEntryColour);
    p.ui[ctl::BearingsPanel].Raise();
}

void ShowBearingOptions(Program& p, bool shown) {
    for (int entry = ctl::TimeCalculationEntry.index; entry <= ctl::LevelMaxEntry.index; ++entry)
        p.ui[ctl::BearingsEntries[entry]].Show(shown);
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
    instruments::AddBearingPoint(p, at);
    p.ui[ctl::BearingNotice].Hide();
    chart::RedrawInFull(p);
    if (p.instruments.lastBearingPoint > 0 && !p.shell.searchAndRescueOn) ShowBearingsPanel(p);
}

// A click where two cross bearings meet. One may end there.
bool MarkCrossing(Program& p, QPoint at) {
    const instruments::State& tool = p.instruments;
    if (!p.shell.searchAndRescueOn || !tool.crossBearings || tool.lastBearingPoint != kEndOfSecondCross ||
        !std::exchange(p.mouse.overCrossing, false))
        return false;
    NewWaypointAt(p, at);
    return true;
}

void DropMovedPoint(Program& p, int point, QPoint at) {
    instruments::State& tool = p.instruments;
    if (p.mouse.HasMoved(at))
        tool.bearingPoints.at(point) = chart::PixelToPosition(p, at);
    else if (!tool.crossBearings)
        tool.lastBearingPoint = point;  // a click on a point cuts the chain off there
    if (tool.lastBearingPoint == 0) {
        instruments::CloseBearings(p);
    } else if (tool.lastBearingPoint == 1) {
        p.ui[ctl::BearingsTitle].SetCaption(tr("Bearings"));
    }
    p.ui[ctl::BearingNotice].Hide();
    chart::RedrawInFull(p);
    if (!p.mouse.HasMoved(at)) MarkCrossing(p, at);
}

// A click drops the last point: the one that its press added or picked.
void ClickWithRubberBand(Program& p, QPoint at) {
    instruments::State& tool = p.instruments;
    if (tool.lastBearingPoint == 0) return chart::DrawTheChart(p);
    tool.TakeBackPoint();
    if (tool.lastBearingPoint == 0)
        instruments::CloseBearings(p);
    else
        chart::RedrawInFull(p);
    if (!MarkCrossing(p, at)) OpenIconMenu(p, at);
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

// After an edge pan the bearing window stays with its line's start.
void PanWithBearingWindow(Program& p, int point) {
    chart::PanAtChartEdge(p);
    Control& window = p.ui[ctl::FormBearing::Window];
    if (!p.chart.edgePanned || !window.Visible()) return;
    window.Move(chart::PositionToPixel(p, p.instruments.bearingPoints.at(point)) +
                QPoint(-window.Width() / 2, window.Height() / 2));
}

// A line from the last point, or from a new one that the press has added for a cross bearing.
class NewBearing : public Gesture {
public:
    NewBearing(Program& program, MouseButton held, std::optional<bool> crossBefore = std::nullopt)
        : Gesture(program, held), crossBefore_(crossBefore) {}

    bool Drag(QPoint at) override {
        const int last = p.instruments.lastBearingPoint;
        if (last == 0 && !p.mouse.HasMoved(at, kLeastForFirstBearing)) return false;
        p.holdTimer.Stop();
        drawn_ = true;
        Draw(at);
        PanWithBearingWindow(p, last);
        return true;
    }

    void Draw(QPoint at) override {
        if (!drawn_) return;
        const Position start = p.instruments.bearingPoints.at(p.instruments.lastBearingPoint);
        instruments::DrawBearingLine(p, chart::PositionToPixel(p, start), at, colours::kRed, true);
    }

    void Release(QPoint at) override {
        if (p.ui[ctl::ModePanel].Visible()) return;
        if (p.instruments.lastBearingPoint == 0 && !drawn_) return PressOnOpenChart(p, button)->Release(at);
        if (p.mouse.HasMoved(at, kClickWithBand)) return AddPoint(p, at);
        ForgetCross();
        ClickWithRubberBand(p, at);
    }

    void Abandon() override {
        ForgetCross();
        if (crossBefore_) p.instruments.TakeBackPoint();
    }

private:
    // No cross bearing has come: the one that is there can still go on as a chain.
    void ForgetCross() { p.instruments.crossBearings = crossBefore_.value_or(p.instruments.crossBearings); }

    const std::optional<bool> crossBefore_;
    bool drawn_ = false;
};

class BearingPointDrag : public Gesture {
public:
    BearingPointDrag(Program& program, MouseButton held, int point) : Gesture(program, held), point_(point) {
        instruments::ShowBearingReadout(p, p.mouse.pressPoint, point_);
    }

    bool Drag(QPoint at) override {
        Draw(at);
        PanWithBearingWindow(p, point_ > kLastPointWithOwnWindow ? 0 : point_ - point_ % 2);
        return true;
    }
    void Draw(QPoint at) override { instruments::ShowBearingReadout(p, at, point_); }
    void Release(QPoint at) override { DropMovedPoint(p, point_, at); }

private:
    const int point_;
};

class BearingLegClick : public Gesture {
public:
    using Gesture::Gesture;
    void Release(QPoint at) override {
        const auto leg = chart::FindHitBox(p, chart::HitType::BearingLeg, at);
        if (!leg) return;
        if (p.instruments.lastBearingPoint > 1 && (p.shell.searchAndRescueOn || p.instruments.crossBearings))
            RemoveCrossBearing(p, *leg);
        else
            instruments::CloseBearings(p);
    }
};

// A chain goes on only from its end.
class PressBesideChain : public Gesture {
public:
    using Gesture::Gesture;
    bool Drag(QPoint) override {
        p.holdTimer.Stop();
        instruments::ShowSerialBearingNotice(p);
        return false;
    }
    void Release(QPoint at) override { OpenIconMenu(p, at); }
};

}  // namespace

std::shared_ptr<Gesture> PressForBearing(Program& p, MouseButton button) {
    if (button != MouseButton::Right || !IsFullScreen(p) || p.ui[ctl::ModePanel].Visible()) return nullptr;
    instruments::State& tool = p.instruments;
    int& last = tool.lastBearingPoint;
    if (last == 0 && p.ui[ctl::DataBoxEditor].Visible()) return nullptr;
    const QPoint at = p.mouse.pressPoint;
    const Position place = chart::PixelToPosition(p, at);
    const auto grabbed = last == 0 ? std::nullopt : instruments::FindBearingPoint(p, at);
    tool.HoldTool();
    if (last > 0 && !grabbed) {
        if (chart::FindHitBox(p, chart::HitType::BearingLeg, at)) return std::make_shared<BearingLegClick>(p, button);
        if (last != 1 && !tool.crossBearings) return std::make_shared<PressBesideChain>(p, button);
        const bool crossBefore = std::exchange(tool.crossBearings, true);
        tool.bearingPoints.at(++last) = place;
        return std::make_shared<NewBearing>(p, button, crossBefore);
    }
    if (grabbed)
        p.holdTimer.Stop();
    else
        tool.bearingPoints[0] = place;
    tool.InvalidateDataBoxes();
    instruments::RefreshDataBoxes(p);
    if (grabbed && (*grabbed != last || tool.crossBearings))
        return std::make_shared<BearingPointDrag>(p, button, *grabbed);
    return std::make_shared<NewBearing>(p, button);
}

}  // namespace zarvo::mouse
