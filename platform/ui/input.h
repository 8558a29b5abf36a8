// What the user's mouse and keys tell a handler.
#pragma once

#include <QPoint>
#include <QString>

namespace zarvo {

enum class MouseButton { None = 0, Left = 1, Right = 2, Middle = 4 };

struct PointerState {
    QPoint at;  ///< pixels inside the control
    /// Of a press or release, the button that changed; of a move, the one that is held.
    MouseButton button = MouseButton::None;
    bool shift = false;
    bool ctrl = false;
    bool alt = false;
    QPoint screen;  ///< pixels inside the main window

    /// Of the end of a press: no release was seen, since the window lost the pointer with the button held.
    bool lost = false;

    bool Left() const { return button == MouseButton::Left; }
    bool Right() const { return button == MouseButton::Right; }
};

/// Key codes. A letter is its capital and a digit itself: 'A', '7'.
namespace key {
constexpr int kBackspace = 8, kTab = 9, kEnter = 13, kShift = 16, kControl = 17, kAlt = 18, kPause = 19, kEscape = 27,
              kSpace = 32, kPageUp = 33, kPageDown = 34, kEnd = 35, kHome = 36, kLeft = 37, kUp = 38, kRight = 39,
              kDown = 40, kPrintScreen = 44, kInsert = 45, kDelete = 46, kPad0 = 96, kPadMultiply = 106, kPadPlus = 107,
              kPadMinus = 109, kPadPoint = 110, kPadDivide = 111, kPlus = 187, kComma = 188, kMinus = 189, kPoint = 190;
/// The function keys, from 1.
constexpr int F(int number) { return 111 + number; }
/// One step on the screen in the direction of an arrow key; none for any other key.
constexpr QPoint Direction(int code) { return {(code == kRight) - (code == kLeft), (code == kDown) - (code == kUp)}; }
}  // namespace key

struct KeyEvent {
    int code = 0;
    bool shift = false;
    bool ctrl = false;
    bool alt = false;
    QString text;  ///< what the key types
    /// Set it to keep the key from later handlers and from the control's own use of it.
    bool handled = false;
};

}  // namespace zarvo
