// The focus, and the road of mouse and keys to the handlers.
#include "platform/ui/controls.h"
#include "platform/ui/controls/layout.h"
#include "platform/ui/guarded.h"
#include "platform/ui/views/stage.h"

namespace zarvo {
namespace {

using enum ControlKind;

// The topmost control under a point of its container. A disabled one hides what lies under it.
Control* Hit(Control& control, QPoint at) {
    const ControlData& data = control.Data();
    if (!data.Seen() || !data.now.place.contains(at) || data.kind == Shape || data.kind == Line || data.design.halo)
        return nullptr;
    if (!data.now.enabled) return data.Layer() == ControlData::kUnderControls ? nullptr : data.parent;
    for (auto child = data.children.rbegin(); child != data.children.rend(); ++child)
        if (Control* hit = Hit(**child, at - data.now.place.topLeft())) return hit->Kind() == Group ? data.self : hit;
    return data.kind == Group && !data.now.back ? nullptr : data.self;
}

PointerState Inside(const Control& control, PointerState pointer) {
    pointer.at = pointer.screen - control.ScreenPlace().topLeft();
    return pointer;
}

bool IsTopmost(const Control& control) { return control.Window().Data().design.topmost; }
bool IsPushed(ControlKind kind) { return kind == Button || kind == Check || kind == Option; }
bool EditsItself(ControlKind kind) {
    return kind == Text || kind == Combo || kind == List || kind == Tree || kind == Scroll;
}

void Push(Control& control) {
    if (control.Kind() == Option && control.Checked()) return;
    if (control.Kind() == Button)
        control.Press();
    else
        control.SetChecked(control.Kind() == Option || !control.Checked());
    control.Data().Fire(Event::UserClick);
}

void ChooseTab(Control& tabs, QPoint at) {
    const std::vector<QRect> places = TabPlaces(tabs.Data());
    for (std::size_t i = 0; i < places.size(); ++i)
        if (const ControlData& page = tabs.Data().inOrder[i]->Data(); places[i].contains(at) && page.now.enabled)
            tabs.SetValue(page.id.index);
}

// The shown and enabled controls inside, in the table's order.
void CollectUsable(Control& container, std::vector<Control*>& found) {
    for (Control* child : container.Data().inOrder) {
        if (!child->Data().Seen() || !child->Data().now.enabled || child->Data().IsFloating()) continue;
        found.push_back(child);
        CollectUsable(*child, found);
    }
}

Control* MarkedButton(Control& window, bool Design::* mark) {
    std::vector<Control*> usable;
    CollectUsable(window, usable);
    const auto found = std::ranges::find_if(usable, [&](Control* control) { return control->Data().design.*mark; });
    return found == usable.end() ? nullptr : *found;
}

}  // namespace

Control* Controls::Modal() const {
    for (auto child = main_->Children().rbegin(); child != main_->Children().rend() && (*child)->Data().IsFloating();
         ++child)
        if ((*child)->Data().now.modal && (*child)->Visible()) return *child;
    return nullptr;
}

bool Controls::IsBehindModal(const Control& control) const {
    const Control* modal = Modal();
    return modal && !control.IsInside(*modal) && !IsTopmost(control);
}

Control* Controls::At(QPoint screen) const {
    Control* hit = Hit(*main_, screen);
    return hit && IsBehindModal(*hit) ? nullptr : hit;
}

void Controls::MoveFocus(Control* to) {
    Control* from = std::exchange(focus_, to);
    if (from == to) return;
    if (to && &to->Window() == main_) mainFocus_ = to;
    if (!to || !IsTopmost(*to)) focusBeneath_ = to;
    for (Control* control : {from, to})
        if (control) stage_->Queue(control->Data());
    if (from) from->Data().Fire(Event::LostFocus);
    if (to && focus_ == to) to->Data().Fire(Event::GotFocus);
}

void Controls::DropFocusIfGone() {
    const auto present = [](Control* control) { return control && control->Shown() && control->Data().Usable(); };
    if (!focus_ || present(focus_)) return;
    // Handed back silently: the control never knew that it had lost it to another window.
    if (!IsTopmost(*focus_) || !present(focusBeneath_)) focusBeneath_ = present(mainFocus_) ? mainFocus_ : nullptr;
    Control* from = std::exchange(focus_, focusBeneath_);
    for (Control* control : {from, focus_})
        if (control) stage_->Queue(control->Data());
    from->Data().Fire(Event::LostFocus);
}

void Controls::FocusNext(bool backwards) {
    // Stays inside the panel or window that has the focus.
    Control* panel = focus_;
    while (panel && panel->Parent() != main_) panel = panel->Parent();
    if (!panel) return;
    std::vector<Control*> stops;
    CollectUsable(*panel, stops);
    std::erase_if(stops, [](Control* control) { return !control->Data().TakesFocus() || control->Kind() == Picture; });
    if (stops.empty()) return;
    if (backwards) std::ranges::reverse(stops);
    const auto at = std::ranges::find(stops, focus_);
    MoveFocus(at == stops.end() || at + 1 == stops.end() ? stops.front() : *(at + 1));
}

void Controls::MouseDown(PointerState pointer) {
    pointer_.FollowMouse(pointer.screen);
    if (!pressed_ || pointer_.held_ == pointer.button) pressed_ = At(pointer.screen);
    pointer_.held_ = pointer.button;
    Control* control = pressed_;
    if (!control) return;
    pointer = Inside(*control, pointer);
    pressedAt_ = pointer.at;
    stage_->Queue(control->Data());
    if (control->Data().TakesFocus()) control->SetFocus();
    if (control->Kind() == Tabs) ChooseTab(*control, pointer.at);
    control->SendMouseDown(pointer);
}

void Controls::DoubleClick(PointerState pointer) {
    Control* control = At(pointer.screen);
    if (!control || !control->Data().Has(Event::DoubleClick)) return MouseDown(pointer);
    control->Data().Fire(Event::DoubleClick);
}

void Controls::MouseMove(PointerState pointer) {
    if (pointer.button == MouseButton::None) LoseGrab();
    if (pointer_.moves_ && pointer_.Confined(pointer.screen) != pointer.screen && stage_->IsActive() &&
        !stage_->ByFinger()) {
        pointer_.MoveTo(pointer.screen);
        pointer.screen = pointer_.position_;
    }
    pointer_.FollowMouse(pointer.screen);
    Control* control = pressed_ && pressed_->Shown() ? pressed_ : At(pointer.screen);
    if (!control) return;
    // Nobody else is told of the button: the release would not come either.
    if (control != pressed_) pointer.button = MouseButton::None;
    Control& window = control->Window();
    if (control == pressed_ && window.Data().design.movable && !IsPushed(control->Kind()) &&
        !EditsItself(control->Kind()))
        window.Move(window.Place().topLeft() + Inside(*control, pointer).at - pressedAt_);
    for (const auto& handler : hover_) Guarded(handler, *control);
    if (control->Loaded()) control->SendMouseMove(Inside(*control, pointer));
}

void Controls::LoseGrab() {
    if (pointer_.held_ != MouseButton::None)
        MouseUp({.button = pointer_.held_, .screen = pointer_.position_, .lost = true});
}

void Controls::MouseUp(PointerState pointer) {
    pointer_.FollowMouse(pointer.screen);
    pointer_.held_ = MouseButton::None;
    Control* control = std::exchange(pressed_, nullptr);
    if (!control || !control->Loaded()) return;
    stage_->Queue(control->Data());
    const bool onIt = !pointer.lost && At(pointer.screen) == control;
    pointer = Inside(*control, pointer);
    if (IsPushed(control->Kind()) && onIt && pointer.Left()) Push(*control);
    if (control->Loaded()) control->SendMouseUp(pointer);
    const bool plain = !IsPushed(control->Kind()) && !EditsItself(control->Kind()) && control->Kind() != Tabs;
    if ((plain || control->Kind() == Text) && onIt && control->Loaded()) control->Press();
}

// Gives the key to the window's handlers, then to the focused control's; true when that spent it.
bool Controls::SendKey(KeyEvent& key, bool down) {
    Control* const focus = focus_;
    const int clicksBefore = clicks_;
    const auto handlersOf = [down](Control* control) -> auto& {
        return down ? control->Data().keyDown : control->Data().keyUp;
    };
    const auto send = [&](Control* control) {
        for (std::size_t i = 0; !key.handled && i < handlersOf(control).size(); ++i)
            Guarded(Control::KeyHandler(handlersOf(control)[i]), key);
    };
    Control* window = focus ? &focus->Window() : main_;
    if (IsBehindModal(*window)) window = Modal();
    const auto usesKeys = [](Control* c) {
        return !c->Data().keyDown.empty() || !c->Data().keyUp.empty() || EditsItself(c->Kind());
    };
    // A list or a text has no use for Esc, unless its window has a button for it.
    const bool strayEscape =
        key.code == key::kEscape && focus && focus->Data().keyDown.empty() && !MarkedButton(*window, &Design::isCancel);
    if (!Modal() && focus && !usesKeys(window) && (!usesKeys(focus) || strayEscape)) window = main_;
    send(window);
    if (focus && focus != window && focus == focus_) send(focus);
    return key.handled || focus != focus_ || (clicks_ != clicksBefore && !(focus && focus->Kind() == Text));
}

bool Controls::KeyDown(KeyEvent key) {
    pointer_.FollowKeys();
    if (anyKey_) Guarded(anyKey_, key);
    if (key.handled || SendKey(key, true)) return true;
    if (!focus_) return false;
    Control* target = nullptr;
    if (key.code == key::kTab && !key.alt && !key.ctrl) {
        FocusNext(key.shift);
        return true;
    }
    if ((key.code == key::kSpace && IsPushed(focus_->Kind())) || (key.code == key::kEnter && focus_->Kind() == Button))
        target = focus_;
    else if (focus_->Window().Data().IsFloating() && (key.code == key::kEnter || key.code == key::kEscape))
        target = MarkedButton(focus_->Window(), key.code == key::kEnter ? &Design::isDefault : &Design::isCancel);
    if (target) Push(*target);
    return target != nullptr;
}

void Controls::KeyUp(KeyEvent key) { SendKey(key, false); }

void Controls::TypeKey(const KeyEvent& key) {
    if (!KeyDown(key) && focus_) stage_->Type(focus_->Data(), key);
}

}  // namespace zarvo
