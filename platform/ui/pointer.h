// The mouse pointer: its place in the main window, its shape, and the part that it is held in.
#pragma once

#include <QRect>
#include <optional>

#include "platform/ui/input.h"
#include "platform/ui/pictures.h"

namespace zarvo {

class Stage;

/// Where the desktop refuses to move or hold the pointer, it depends on who has it. From a key until the mouse is next
/// moved, a stand-in is drawn, and its moves are reported as the mouse's. Otherwise only `Position` changes.
class Pointer {
public:
    Pointer(Stage& stage, Pictures& pictures, bool moves) : stage_(stage), pictures_(pictures), moves_(moves) {}

    QPoint Position() const { return position_; }
    /// Where the program last put it. The desktop tells that as any other move.
    QPoint PutAt() const { return putAt_; }
    MouseButton Held() const { return held_; }
    bool LedByKeys() const { return ledByKeys_; }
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
    void FollowMouse(QPoint screen);
    void FollowKeys();

    Stage& stage_;
    Pictures& pictures_;
    bool moves_;
    bool ledByKeys_ = false;
    QPoint position_, putAt_;
    QPoint mouseAt_;  // as last reported
    MouseButton held_ = MouseButton::None;
    std::optional<QRect> confinement_;
    QString shape_;
};

}  // namespace zarvo
