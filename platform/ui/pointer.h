// The mouse pointer: its place in the main window, its shape, and the part that it is held in.
#pragma once

#include <QRect>
#include <optional>

#include "platform/ui/input.h"
#include "platform/ui/pictures.h"

namespace zarvo {

class Stage;

/// Where the desktop refuses to move or hold the pointer, those calls only change `Position` until it next moves.
class Pointer {
public:
    Pointer(Stage& stage, Pictures& pictures, bool moves) : stage_(stage), pictures_(pictures), moves_(moves) {}

    QPoint Position() const { return position_; }
    MouseButton Held() const { return held_; }
    void MoveTo(QPoint screen);
    void Confine(QRect screen);
    void Release() { confinement_.reset(); }
    /// A cursor by the names of pictures.h; empty for the arrow; `kBusy` or `kHidden`.
    void SetShape(const QString& name);
    const QString& Shape() const { return shape_; }

    static constexpr const char* kBusy = "<busy>";
    static constexpr const char* kHidden = "<hidden>";

private:
    friend class Controls;
    QPoint Confined(QPoint screen) const;

    Stage& stage_;
    Pictures& pictures_;
    bool moves_;
    QPoint position_;
    MouseButton held_ = MouseButton::None;
    std::optional<QRect> confinement_;
    QString shape_;
};

}  // namespace zarvo
