// The speed boxes of the route table and of the route-point info panel, in knots.
#pragma once

#include <algorithm>
#include <functional>

#include "platform/core/text.h"
#include "platform/ui/control.h"
#include "program/model/common/text_checks.h"
#include "program/routes/table/rows.h"

namespace zarvo::routes {

inline constexpr float kCoarseSpeedStep = 1;
inline constexpr float kFineSpeedStep = 0.1f;

// A decimal comma is turned into a point, also in the box.
inline float ReadSpeed(Control& box) {
    box.SetText(common::DecimalCommaToPoint(box.Text()));
    return float(text::LeadingNumber(box.Text()));
}

inline void WriteSpeed(Control& box, float knots) { box.SetText(text::Fixed(knots, 1)); }

inline void StepSpeed(Control& box, float step) { WriteSpeed(box, std::max(ReadSpeed(box) + step, kLeastTimedSpeed)); }

// For a speed that was typed in.
inline void OnSpeedEntered(Control& box, std::function<void(float knots)> reckon) {
    box.OnKeyDown([&box, reckon = std::move(reckon)](const KeyEvent& event) {
        if (event.code == key::kEnter) reckon(ReadSpeed(box));
    });
}

}  // namespace zarvo::routes
