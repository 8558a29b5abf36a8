// All controls, made from the control tables (see docs/program.md), with the focus, the pointer and the main window.
// "Screen" places are pixels inside the main window, which fills the screen in full screen.
#pragma once

#include <QRegion>
#include <map>
#include <span>
#include <string_view>

#include "platform/ui/control.h"
#include "platform/ui/devices.h"
#include "platform/ui/pointer.h"

namespace zarvo {

class Stage;

inline constexpr int kFullBrightness = 255;

enum class WindowState { Normal, Minimised, FullScreen };

class Controls {
public:
    Controls(std::span<const std::string_view> tables, Screen screen, bool movesPointer, const Clock& clock);
    ~Controls();

    Control& operator[](ControlId id);
    const Control& operator[](ControlId id) const { return const_cast<Controls&>(*this)[id]; }
    /// The array's elements, by rising index.
    std::vector<Control*> Elements(ControlArray array);
    std::vector<const Control*> Elements(ControlArray array) const;
    /// Every control, in the tables' order.
    const std::vector<std::unique_ptr<Control>>& All() const { return all_; }
    /// By its name in the tables: "ContinueButton", "FormTidal.CloseButton".
    Control& Named(const QString& name);

    void Show(std::initializer_list<ControlId> ids, bool visible = true);
    void Hide(std::initializer_list<ControlId> ids) { Show(ids, false); }

    /// Null when no control has it; keys then go to the main window.
    Control* Focus() { return focus_; }
    const Control* Focus() const { return focus_; }
    /// The focused control has a use of its own for the key: a text for all that is typed, and a list, bar or tab strip
    /// for the arrows that lead along it.
    bool FocusUses(const KeyEvent& key) const;
    /// The control that a click there would reach.
    Control* At(QPoint screen) const;
    /// The nearest place inside the main window at which nothing that stands in red is covered, rather up or down than
    /// aside; the same one if there is none.
    QPoint ClearOfRed(QRect place) const;
    /// Told of every pointer move, and of where Tab leads, before the control's own handlers.
    void OnHover(std::function<void(Control&)> handler) { hover_.push_back(std::move(handler)); }
    /// Told of every press, also by a key, before the control that it reaches.
    void OnAnyPress(std::function<void(Control&)> handler) { anyPress_.push_back(std::move(handler)); }
    /// Told before what has changed is painted, so once a handler has returned or begins to wait, and before a panel or
    /// window gives way; it places what hangs on the changes.
    void OnSettle(Control::Handler handler) { settle_ = std::move(handler); }
    /// Sees every pressed key first, wherever the focus is.
    void OnAnyKey(Control::KeyHandler handler) { anyKey_ = std::move(handler); }

    // The main window. It is hidden until its state is first set; each change runs its resize handlers, nested.
    Control& Main() { return *main_; }
    const Control& Main() const { return *main_; }
    WindowState State() const { return state_; }
    void SetState(WindowState state);
    /// Of the normal window, in desktop pixels; in full screen, the screen.
    QRect WindowPlace() const;
    void SetNormalPlace(QRect place);
    void SetMinimumSize(QSize size);
    /// Restores the window and brings it before other programs.
    void BringToFront();
    /// The window never closes by itself.
    void OnCloseRequest(Control::Handler handler) { closeRequest_ = std::move(handler); }
    /// A black sheet over everything, which may be thinner over what is bright.
    void SetBrightness(int main, int popups);
    int Brightness() const { return brightness_; }
    int BrightnessAt(QPoint screen) const;
    /// What the screen shows there (by default all of it), without the dimming.
    QImage Grab(QRect screen = {});

    Pictures& GetPictures() { return pictures_; }
    Pointer& GetPointer() { return pointer_; }

    // Input, from the window system or a test. False when the press was held back, since it was meant for something
    // else.
    bool MouseDown(PointerState pointer);
    void MouseMove(PointerState pointer);
    void MouseUp(PointerState pointer);
    /// The release of a held button will not come: its control is told of a lost one.
    void LoseGrab();
    /// The second press of a double one. Counts only on the control that got the first, and only while that is still
    /// what it was then.
    bool DoubleClick(PointerState pointer);
    /// True when the key is spent; else the focused text box or list may use it.
    bool KeyDown(KeyEvent key);
    void KeyUp(KeyEvent key);
    /// Also lets the focused text box or list use the key.
    void TypeKey(const KeyEvent& key);
    void RequestClose();
    /// The main window has another state or place; in full screen the place is the whole screen.
    void WindowChanged(WindowState state, QRect place);

private:
    friend class Control;
    friend class Stage;
    friend struct ControlData;

    void MoveFocus(Control* to);
    /// To be called after anything has been hidden or disabled.
    void ForgetWhatIsGone();
    void DropFocusIfGone();
    bool IsRefusedToPointer(const Control& control) const;
    const Control* PressedInPassing(const Control& control) const;
    void FocusNext(bool backwards);
    void PointAt(Control& control);
    std::vector<Control*> TabRound(Control* panel, bool backwards) const;
    void Release(Control& control, const PointerState& pointer, bool onIt);
    Control* PressedBy(const KeyEvent& key) const;
    void ClickByKey(Control& control);
    Control* Modal() const;
    bool IsBehindModal(const Control& control) const;
    QRegion BrightRegion() const;
    void Settle();
    void LetWindowsGiveWay();
    bool HasJustGivenWay(const Control& control) const;
    bool SendKey(KeyEvent& key, bool down);

    const Clock& clock_;
    std::vector<std::unique_ptr<Control>> all_;
    std::map<ControlId, Control*> byId_;
    std::unique_ptr<Control> missing_;
    Control* main_ = nullptr;
    Control* focus_ = nullptr;
    Control* mainFocus_ = nullptr;     // gets the focus back when a floating window goes
    Control* focusBeneath_ = nullptr;  // and this one when a topmost window goes
    Control* pressed_ = nullptr;
    QPoint pressedAt_;
    Control* lit_ = nullptr;         // until the pointer is on something else
    Control* firstPress_ = nullptr;  // got the last press; a double one may still follow
    QStringList firstFace_;          // and what it was then
    std::optional<QPoint> ledTo_;    // where the arrow keys have put the pointer
    int clicks_ = 0;
    int openings_ = 0;
    std::vector<std::function<void(Control&)>> hover_, anyPress_;
    Control::KeyHandler anyKey_;
    Control::Handler closeRequest_, settle_;
    Screen screen_;
    WindowState state_ = WindowState::FullScreen, restoredState_ = state_;
    QRect normalPlace_{100, 100, 800, 600};
    QSize minimumSize_{0, 0};
    int brightness_ = kFullBrightness, popupBrightness_ = kFullBrightness;
    Pictures pictures_;
    std::unique_ptr<Stage> stage_;
    Pointer pointer_;
};

}  // namespace zarvo
