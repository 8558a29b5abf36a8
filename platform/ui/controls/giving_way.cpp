// How windows keep clear of what stands in red.
#include "platform/core/free_place.h"
#include "platform/ui/controls.h"
#include "platform/ui/views/stage.h"
#include "platform/ui/views/view.h"

namespace zarvo {

QPoint Controls::ClearOfRed(QRect place) const {
    bool coversRed = false;
    std::vector<QRect> taken;
    for (const Control* panel : main_->Children()) {
        if (!panel->Visible()) continue;
        const ControlData& data = panel->Data();
        const bool covered = place.intersects(data.now.place), red = data.Layer() == ControlData::kRed;
        coversRed |= red && covered;
        if (red || (data.design.uncovered && !covered)) taken.push_back(data.now.place);
    }
    return coversRed ? NearestFreePlace(place, main_->Place(), taken) : place.topLeft();
}

bool Control::GiveWay() {
    const QPoint clear = data_->owner->ClearOfRed(Place());
    if (clear == Place().topLeft()) return false;
    Move(clear);
    // Who puts it back at its own place before each painting has not moved it under the user's eyes.
    const QWidget* seen = data_->view ? &data_->view->Widget() : nullptr;
    if (seen && !seen->isHidden() && seen->pos() != clear) data_->gaveWayAt = data_->owner->clock_.Now();
    return true;
}

void Controls::LetWindowsGiveWay() {
    for (Control* window : main_->Children()) {
        const Design& design = window->Data().design;
        const bool stays = design.movable || design.topmost || design.fleeting;
        const bool held = pressed_ && pressed_->IsInside(*window);
        if (window->Data().IsFloating() && window->Visible() && !stays && !held) window->GiveWay();
    }
}

bool Controls::HasJustGivenWay(const Control& control) const {
    constexpr double kAimedElsewhereSeconds = 1;
    return clock_.SecondsSince(control.Data().gaveWayAt) < kAimedElsewhereSeconds ||
           (control.Parent() && HasJustGivenWay(*control.Parent()));
}

}  // namespace zarvo
