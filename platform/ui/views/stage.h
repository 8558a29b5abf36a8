// The main window's widget and all that is on it. Changed controls are queued, and their widgets follow before the
// next painting; the window system's events are handed to Controls.
#pragma once

#include <QImage>
#include <QScopedValueRollback>
#include <functional>
#include <memory>
#include <optional>
#include <vector>

#include "platform/ui/controls.h"
#include "platform/ui/views/fingers.h"

class QKeyEvent;
class QMouseEvent;
class QWidget;

namespace zarvo {

struct ControlData;

class Stage {
public:
    explicit Stage(Controls& controls);
    ~Stage();

    void Queue(ControlData& data);
    void Flush();
    /// Makes the widget if it has none yet.
    QWidget& WidgetOf(ControlData& data);
    bool IsPressed(const ControlData& data) const { return controls_.pressed_ && &controls_.pressed_->Data() == &data; }

    void ShowWindow(WindowState state, QRect place);
    void SetMinimumSize(QSize size);
    void BringToFront();
    /// For what calls the user from another program. That one keeps the keys, which must answer nothing here.
    void ShowAboveOthers();
    bool IsActive() const;
    /// The last input came from a touch screen. A finger can be neither moved nor confined.
    bool ByFinger() const { return byFinger_; }
    /// The control that is being told of the pointer's coming, or of a press that leaves the focus where it is.
    const Control* Hovered() const { return hovered_; }
    /// Lasts as long as the result. An event that comes meanwhile has its own.
    [[nodiscard]] auto Tell(const Control* control) { return QScopedValueRollback(hovered_, control); }
    /// The move that is being told ends where the one before did. Qt makes up such moves when a widget comes or goes.
    bool MouseLiesStill() const { return mouseLiesStill_; }
    QImage Grab(QRect screen);
    static QImage Grab(const Control& control);
    /// Dims a window of the desktop's that a control has opened, as the control is dimmed.
    void DimLike(QWidget& window, const ControlData& data);
    void MovePointer(QPoint screen);
    /// Draws the pointer there in place of the desktop's, and reports the move once the present handler has returned.
    /// `back`: that is where it was when last reported.
    void MoveStandIn(QPoint screen, bool back);
    void HideStandIn();
    void SetCursor(const QString& name, const QImage& picture);

    /// Hands an event of any widget to the controls.
    void Mouse(const QMouseEvent& event);
    void Key(const QKeyEvent& event);
    /// A press of a mouse button or finger, and its place on the desktop.
    void Press(const PointerState& pointer, QPoint onDesktop, quint64 time);
    /// Once the present event has been delivered: what handles this one may wait for the user's answer.
    void Post(std::function<void()> event);
    /// Lets a text box or list use a key.
    void Type(ControlData& data, const KeyEvent& key);
    /// Text that comes without a key. When the focus has just left the box, nobody else gets it.
    void TypeText(ControlData& data, const QString& text);

private:
    class Top;
    struct Pressed {
        quint64 time = 0;
        MouseButton button = MouseButton::None;
        QPoint onDesktop;  // or where the desktop's pointer has been put since
    };

    void Follow(ControlData& data, bool containerAppears = false);
    void FollowDimming();
    void FollowFocus();
    void NoteWindowChange();
    void ReportStandIn();
    QPoint ScreenPoint(const QMouseEvent& event) const;
    bool IsSecond(const Pressed& press) const;

    Controls& controls_;
    std::unique_ptr<Top> top_;
    Fingers fingers_{*this, controls_};
    std::vector<ControlData*> queue_;
    const Control* hovered_ = nullptr;
    bool byFinger_ = false, mouseLiesStill_ = false, standInIsBack_ = false;
    std::pair<int, quint64> lastRelease_;  // the key and its time
    Pressed lastPress_;                    // that was not held back
    QPoint desktopPointer_;                // in the desktop's pixels
    QPoint pressOffset_;                   // from the desktop's pointer to the stand-in, when a button went down
};

}  // namespace zarvo
