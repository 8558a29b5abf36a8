// The press on a mark: its menu, and in waypoint mode moving, editing and deleting it.
#include "program/chart/chart.h"
#include "program/common/common.h"
#include "program/common/questions/questions.h"
#include "program/instruments/instruments.h"
#include "program/marks/marks.h"
#include "program/menu/menu.h"
#include "program/mouse/gestures/gesture.h"
#include "program/mouse/objects.h"
#include "program/program.h"
#include "program/routes/following/go_to.h"

namespace zarvo::mouse {
namespace {

constexpr int kNearCentre = 120, kLeastForLabel = 10;  // pixels

// Asks, and on yes changes and saves the mark, if it is still there.
void ChangeMark(Program& p, std::function<void()> preview, const QString& question,
                const std::function<void(marks::MarkRecord&)>& change) {
    const int index = p.marks.currentMark;
    const QString name = p.marks.markRecords[index].Name;
    if (common::AskOnChart(p, std::move(preview), question) && p.marks.IsMark(index) &&
        p.marks.markRecords[index].Name == name) {
        p.marks.currentMark = index;
        marks::RenewCurrentMark(p);
        change(p.marks.markRecords[index]);
        marks::WaypointMode(p, marks::WaypointOperation::Save);
    }
    chart::RedrawInFull(p);
}

void MoveMark(Program& p, const marks::MarkRecord& mark, QPoint to) {
    const Position place = chart::PixelToPosition(p, to);
    const auto preview = [&p, index = p.marks.currentMark, from = mark.Place(), place] {
        constexpr Pen kMovePen{colours::kBlue, 2};
        const QPoint at = chart::PositionToPixel(p, place);
        chart::DrawLine(p, chart::PositionToPixel(p, from), at, kMovePen);
        if (p.marks.IsMark(index)) marks::DrawMark(p, index, at.x(), at.y(), false);
    };
    ChangeMark(p, preview, tr("Move '%1' to this position?").arg(mark.Name),
               [&p, &mark, place](marks::MarkRecord& moved) {
                   moved.Lon = place.lon;
                   moved.Lat = place.lat;
                   routes::NoteMovedMark(p, mark, place);
               });
}

void MoveMarkLabel(Program& p, const marks::MarkRecord& mark, QPoint to) {
    static constexpr QPoint kHalfLabel{50, 8};
    const QPoint offset = to - chart::PositionToPixel(p, mark.Place());
    const auto preview = [&p, index = p.marks.currentMark, place = mark.Place(), offset] {
        const QPoint from = chart::PositionToPixel(p, place), label = from + offset;
        instruments::DrawBearingLine(p, from, label, colours::kBlue, false);
        if (p.marks.IsMark(index)) marks::DrawMark(p, index, from.x(), from.y(), false);
        chart::DrawLabelBox(p, {}, label - kHalfLabel, label + kHalfLabel, {.frame = {colours::kWhite, 2}});
    };
    ChangeMark(p, preview, tr("Place the name label for %1 here?").arg(mark.Name), [offset](marks::MarkRecord& moved) {
        moved.LabelDx = offset.x() - kHalfLabel.x();
        moved.LabelDy = offset.y();
    });
}

void EditMark(Program& p, const marks::MarkRecord& mark, QPoint at) {
    common::PlaySound(p, SoundName::Arrow);
    if (!common::IsWithin(at, chart::ChartCentre(p), kNearCentre)) chart::CentreChart(p, mark.Place());
    marks::OpenMarkPanel(p);
}

// The left button moves the mark, the right one its label.
class MarkDrag : public Gesture {
public:
    using Gesture::Gesture;

    bool Drag(QPoint at) override {
        p.holdTimer.Stop();
        dragged_ = true;
        Draw(at);
        return true;
    }

    void Draw(QPoint at) override {
        if (!dragged_) return;
        instruments::DrawBearingLine(p, p.mouse.pressPoint, at, colours::kBlue, false);
    }

    void Release(QPoint at) override {
        if (!p.marks.CurrentMark() || marks::IsMarkPanelOpen(p)) return;
        marks::RenewCurrentMark(p);
        const marks::MarkRecord mark = *p.marks.CurrentMark();
        if (button == MouseButton::Left)
            (dragged_ ? MoveMark : EditMark)(p, mark, at);
        else if (p.mouse.HasMoved(at, kLeastForLabel))
            MoveMarkLabel(p, mark, at);
        else if (p.instruments.lastBearingPoint == 0)
            marks::DeleteMark(p, p.marks.currentMark);
    }

private:
    bool dragged_ = false;
};

}  // namespace

void OpenMarkMenu(Program& p) {
    const auto mark = chart::FindHitBox(p, chart::HitType::Mark, p.mouse.gestureStart);
    if (!mark || p.ui[ctl::ModePanel].Visible()) return;
    p.marks.currentMark = *mark;
    menu::OpenPopupMenu(p, menu::MenuState::MarkPopup, p.mouse.pressPoint + kPopUpFromPoint);
}

std::shared_ptr<Gesture> PressOnMark(Program& p, MouseButton button) {
    if (!p.marks.waypointMode) return nullptr;
    const auto mark = chart::FindHitBox(p, chart::HitType::Mark, p.mouse.gestureStart);
    if (!mark || button == MouseButton::Middle) return PressOnOpenChart(p, button);
    p.marks.currentMark = *mark;
    p.mouse.pressPoint = chart::PositionToPixel(p, p.marks.CurrentMark()->Place());
    return std::make_shared<MarkDrag>(p, button);
}

}  // namespace zarvo::mouse
