// The widget that shows a control. It holds no state of its own: it follows the control, and reports what the user
// does.
#pragma once

#include <QWidget>

#include "platform/ui/controls/control_data.h"

namespace zarvo {

class Stage;

class View {
public:
    virtual ~View() = default;
    virtual QWidget& Widget() = 0;
    /// Shows the control's present look and value. Place, order and visibility are the stage's business.
    virtual void Follow() = 0;
    /// A key that no handler spent.
    virtual void UseKey(QKeyEvent&) {}
};

inline Qt::AlignmentFlag Across(Align align) {
    return align == Align::Left ? Qt::AlignLeft : align == Align::Right ? Qt::AlignRight : Qt::AlignHCenter;
}

// The parent widget owns the view.
/// Frames, pictures, labels, buttons, ticks, tabs, shapes and lines, which we paint ourselves.
View* MakePaintedView(Stage& stage, ControlData& data, QWidget* parent);
/// Text boxes, combos, lists and scroll bars; null for any other kind.
View* MakeFieldView(Stage& stage, ControlData& data, QWidget* parent);

/// The widget's place: of a line, the box around it.
QRect WidgetPlace(const ControlData& data);

}  // namespace zarvo
