// How windows keep clear of what stands in red.
#include "platform/ui/giving_way.h"
#include "platform/core/free_place.h"
#include "platform/ui/controls.h"
#include "platform/ui/guarded.h"
#include "platform/ui/views/stage.h"
#include "platform/ui/views/view.h"

namespace zarvo {
namespace {

// Only what stands in red counts where there is no room beside the others as well.
QPoint ClearPlace(const Control& main, QRect place, const std::vector<QRect>& others, const Control* own) {
    std::vector<QRect> taken = others, uncovered;
    for (const Control* panel : main.Children()) {
        if (panel == own || !panel->Visible()) continue;
        const ControlData& data = panel->Data();
        if (data.Layer() == ControlData::kRed)
            taken.push_back(data.now.place);
        else if (data.design.uncovered && !place.intersects(data.now.place))
            uncovered.push_back(data.now.place);
    }
    if (std::ranges::none_of(taken, [&place](const QRect& other) { return place.intersects(other); }))
        return place.topLeft();
    taken.insert(taken.end(), uncovered.begin(), uncovered.end());
    const QPoint clear = NearestFreePlace(place, main.Place(), taken);
    return clear == place.topLeft() && !others.empty() ? ClearPlace(main, place, {}, own) : clear;
}

}  // namespace

QPoint Controls::ClearOfRed(QRect place) const { return ClearPlace(*main_, place, {}, nullptr); }

bool ControlData::GiveWay(const std::vector<QRect>& others) {
    if (owner->pressed_ && owner->pressed_->IsInside(*self)) return false;
    owner->Settle();  // a warning that has just come or gone
    const QPoint clear = ClearPlace(owner->Main(), self->Place(), others, self);
    if (clear == self->Place().topLeft()) return false;
    self->Move(clear);
    // Who puts it back at its own place before each painting has not moved it under the user's eyes.
    const QWidget* seen = view ? &view->Widget() : nullptr;
    if (seen && !seen->isHidden() && seen->pos() != clear) gaveWayAt = owner->clock_.Now();
    return true;
}

bool GiveWay(Control& control, const std::vector<QRect>& others) { return control.Data().GiveWay(others); }
bool Control::GiveWay() { return data_->GiveWay({}); }

void Controls::Settle() {
    if (settle_) Guarded(settle_);
}

void Controls::LetWindowsGiveWay() {
    for (Control* window : main_->Children()) {
        const Design& design = window->Data().design;
        const bool stays = design.movable || design.topmost || design.fleeting;
        if (window->Data().IsFloating() && window->Visible() && !stays) window->GiveWay();
    }
}

bool Controls::HasJustGivenWay(const Control& control) const {
    constexpr double kAimedElsewhereSeconds = 1;
    return clock_.SecondsSince(control.Data().gaveWayAt) < kAimedElsewhereSeconds ||
           (control.Parent() && HasJustGivenWay(*control.Parent()));
}

}  // namespace zarvo
