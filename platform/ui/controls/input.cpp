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

bool IsTopmost(const Control& control) {
    return control.Data().design.topmost || (control.Parent() && IsTopmost(*control.Parent()));
}
bool IsPushed(ControlKind kind) { return kind == Button || kind == Check || kind == Option; }
bool EditsItself(ControlKind kind) {
    return kind == Text || kind == Combo || kind == List || kind == Tree || kind == Scroll;
}

bool ReactsToPress(const ControlData& data) {
    const auto isPress = [](const auto& entry) {
        return entry.first == MouseEvent::Down || entry.first == MouseEvent::Up;
    };
    return data.Has(Event::Click) || std::ranges::any_of(data.mouseHandlers, isPress);
}

// What a control that is used again for something else would change with it.
QStringList FaceOf(const Control& control) {
    return control.Kind() == Button ? QStringList(control.Caption()) : control.Texts();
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

// By a frame that lies above it in their container.
bool IsCovered(const Control& control) {
    const std::vector<Control*>& siblings = control.Parent()->Data().children;
    const auto covers = [&control](const Control* above) {
        return above->Kind() == Frame && above->Data().Seen() && above->Place().contains(control.Place());
    };
    return std::any_of(std::ranges::find(siblings, &control) + 1, siblings.end(), covers);
}

// The shown and enabled controls inside, in the table's order.
void CollectUsable(Control& container, std::vector<Control*>& found) {
    for (Control* child : container.Data().inOrder) {
        if (!child->Data().Seen() || !child->Data().now.enabled || child->Data().IsFloating()) continue;
        if (IsCovered(*child)) continue;
        found.push_back(child);
        CollectUsable(*child, found);
    }
}

// Where Tab stops inside a panel or floating window.
std::vector<Control*> TabStops(Control& panel) {
    std::vector<Control*> stops{&panel};
    CollectUsable(panel, stops);
    std::erase_if(stops, [](Control* control) {
        return !control->Data().TakesFocus() || (control->Kind() == Picture && !control->Data().host);
    });
    return stops;
}

void TurnPage(Control& tabs, int step) {
    const std::vector<Control*>& pages = tabs.Data().inOrder;
    auto page = std::ranges::find(pages, tabs.Value(), [](Control* page) { return page->Id().index; }) - pages.begin();
    for (page += step; page >= 0 && page < std::ssize(pages); page += step)
        if (pages[page]->Visible() && pages[page]->Enabled()) return void(tabs.SetValue(pages[page]->Id().index));
}

// The digits of every script as 0 to 9, the Arabic decimal point and the wide signs of an input method as plain ones.
QString PlainFigures(QString text) {
    constexpr char16_t kFirstWide = u'\uFF01', kLastWide = u'\uFF5E', kFirstPlain = u'!', kArabicPoint = u'\u066B';
    for (QChar& c : text) {
        if (c >= kFirstWide && c <= kLastWide)
            c = QChar(c.unicode() - kFirstWide + kFirstPlain);
        else if (c.isDigit())
            c = QChar(u'0' + c.digitValue());
        else if (c == kArabicPoint)
            c = u'.';
    }
    return text;
}

// What is typed next replaces it.
void SelectNumber(Control& control) {
    if (control.Data().design.figures) control.SelectAll().Data().untouched = true;
}

// The panel or floating window that it stands in.
Control* PanelOf(const Control* control) {
    while (control && control->Parent() && control->Parent()->Parent()) control = control->Parent();
    return control ? control->Data().self : nullptr;
}

// What the buttons lie on: the chart, or a panel that is a picture itself.
bool IsGround(const Control& control) { return control.Kind() == Picture && PanelOf(&control) == &control; }

Control* MarkedButton(Control& window, bool Design::* mark) {
    std::vector<Control*> usable;
    CollectUsable(window, usable);
    const auto found = std::ranges::find_if(usable, [&](Control* control) { return control->Data().design.*mark; });
    return found == usable.end() ? nullptr : *found;
}

}  // namespace

Control* Controls::Modal() const {
    for (auto child = main_->Children().rbegin(); child != main_->Children().rend(); ++child)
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
    if (to) to->Data().yieldsToHover = to == stage_->Hovered();
    if (to && &to->Window() == main_) mainFocus_ = to;
    if (!to || !IsTopmost(*to)) focusBeneath_ = to;
    for (Control* control : {from, to})
        if (control) stage_->Queue(control->Data());
    if (to) SelectNumber(*to);
    if (from) from->Data().Fire(Event::LostFocus);
    if (to && focus_ == to) to->Data().Fire(Event::GotFocus);
}

// Many controls take the focus when the pointer comes over them, or give it to their neighbour or the chart. From a
// text that is being typed in they don't get it, and from nobody when it was not the pointer that moved. Another text
// does: the press has asked for it to be typed, as OK does for a name that it refuses.
bool Controls::IsRefusedToPointer(const Control& control) const {
    const Control* hovered = stage_->Hovered();
    if (!focus_ || !hovered || (&control != hovered && control.CanBeTypedIn())) return false;
    if (PanelOf(hovered) != PanelOf(&control) && !IsGround(control)) return false;
    return stage_->MouseLiesStill() || (focus_->CanBeTypedIn() && !focus_->Data().yieldsToHover);
}

// Nor does a button of another panel get it by a press, such as a message's or an alarm's. Who presses a field or the
// chart wants the keys there.
const Control* Controls::PressedInPassing(const Control& control) const {
    const bool usesKeys = EditsItself(control.Kind()) || control.Kind() == Tabs || IsGround(control);
    return usesKeys || PanelOf(&control) == PanelOf(focus_) ? nullptr : &control;
}

void Controls::ForgetWhatIsGone() {
    if (firstPress_ && !firstPress_->Shown()) firstPress_ = nullptr;
    DropFocusIfGone();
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

bool Controls::FocusUses(const KeyEvent& key) const {
    if (!focus_) return false;
    const bool isPageKey = key.code == key::kPageUp || key.code == key::kPageDown;
    if (focus_->CanBeTypedIn()) return !isPageKey || focus_->Kind() != Text;
    const QPoint arrow = key::Direction(key.code);
    switch (focus_->Kind()) {
        case Combo:
        case List:
        case Tree: return arrow.y() != 0;
        case Tabs: return arrow.x() != 0;
        case Picture: return focus_->Data().host && !key.ctrl && (isPageKey || arrow.y() != 0);
        case Scroll: return (focus_->Data().design.vertical ? arrow.y() : arrow.x()) != 0;
        default: return false;
    }
}

// Where Tab goes round from inside a panel. A floating window is a round of its own, which Tab only enters as long as
// it is the latest that was opened; the others follow each other, the latest first. Who types in an editor doesn't look
// where its last Tab leads, and would press a button there by a blank: only Shift leads out of it.
std::vector<Control*> Controls::TabRound(Control* panel, bool backwards) const {
    if (panel && panel->Data().IsFloating() && !panel->Data().design.aside) return TabStops(*panel);
    if (panel && panel->Data().design.editor && !backwards) return TabStops(*panel);
    std::vector<Control*> open;
    for (Control* other : main_->Children())
        if (other->Shown() && !other->Data().design.aside && !IsBehindModal(*other) && !TabStops(*other).empty())
            open.push_back(other);
    std::ranges::sort(open, std::greater(), [](Control* other) { return other->Data().opened; });
    if (!std::ranges::count(open, panel) && !open.empty() && open[0]->Data().IsFloating()) return TabStops(*open[0]);
    std::erase_if(open, [](Control* other) { return other->Data().IsFloating(); });
    if (open.empty() && panel) open.push_back(panel);
    std::vector<Control*> stops;
    for (Control* other : open) std::ranges::copy(TabStops(*other), std::back_inserter(stops));
    return stops;
}

void Controls::FocusNext(bool backwards) {
    std::vector<Control*> stops = TabRound(PanelOf(focus_), backwards);
    if (stops.empty()) return;
    if (backwards) std::ranges::reverse(stops);
    const auto at = std::ranges::find(stops, focus_);
    Control* next = at == stops.end() || at + 1 == stops.end() ? stops.front() : *(at + 1);
    PointAt(*next);
    MoveFocus(next);
}

void Controls::PointAt(Control& control) {
    if (lit_ && !control.IsInside(*lit_)) std::exchange(lit_, nullptr)->Data().Change();
    for (const auto& handler : hover_) Guarded(handler, control);
}

bool Controls::MouseDown(PointerState pointer) {
    pointer_.FollowMouse(pointer.screen);
    Control* const under = At(pointer.screen);
    const bool releaseWasLost = pointer_.held_ == pointer.button;
    const bool byAnotherHand = pressed_ && under && under->TakesAnyFinger();  // while the mouse holds something
    if (releaseWasLost || byAnotherHand) LoseGrab();
    pointer_.held_ = pointer.button;
    Control* control = pressed_ ? pressed_ : At(pointer.screen);
    if (!control) return true;
    if (HasJustGivenWay(*control)) return false;
    for (const auto& handler : anyPress_) Guarded(handler, *control);
    pressed_ = control;
    firstPress_ = control;
    firstFace_ = FaceOf(*control);
    const auto telling = stage_->Tell(PressedInPassing(*control));
    control->Data().yieldsToHover = false;
    pointer = Inside(*control, pointer);
    pressedAt_ = pointer.at;
    stage_->Queue(control->Data());
    if (control->Data().TakesFocus()) control->SetFocus();
    if (control->Kind() == Tabs) ChooseTab(*control, pointer.at);
    control->SendMouseDown(pointer);
    return true;
}

bool Controls::DoubleClick(PointerState pointer) {
    Control* control = At(pointer.screen);
    if (!control || control != firstPress_ || FaceOf(*control) != firstFace_) {
        pointer_.FollowMouse(pointer.screen);
        pointer_.held_ = pointer.button;  // by nobody
        return false;
    }
    if (!control->Data().Has(Event::DoubleClick)) return MouseDown(pointer);
    firstPress_ = nullptr;  // a third press is no other double one
    control->Data().Fire(Event::DoubleClick);
    return true;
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
    const auto telling = stage_->Tell(control);
    PointAt(*control);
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
    for (Control* changed : {control, &control->Window()}) stage_->Queue(changed->Data());  // it may have to give way
    const auto telling = stage_->Tell(PressedInPassing(*control));
    Release(*control, pointer, !pointer.lost && At(pointer.screen) == control);
}

void Controls::Release(Control& control, const PointerState& screenPointer, bool onIt) {
    const PointerState pointer = Inside(control, screenPointer);
    const auto send = [&](MouseEvent event) {
        if (control.Loaded()) control.Data().Fire(event, pointer);
    };
    if (IsPushed(control.Kind()) && onIt && pointer.Left()) Push(control);
    send(MouseEvent::PressEnd);
    if (!onIt) return;
    send(MouseEvent::Up);
    const bool plain = !IsPushed(control.Kind()) && !EditsItself(control.Kind()) && control.Kind() != Tabs;
    if ((plain || control.Kind() == Text) && control.Loaded()) control.Press();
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
    const bool pushes = focus && IsPushed(focus->Kind()) && (key.code == key::kSpace || key.code == key::kEnter);
    const bool scrolls = focus && focus->Kind() == Picture && FocusUses(key);
    if (!Modal() && focus && !usesKeys(window) && (!usesKeys(focus) || strayEscape) && !pushes && !scrolls)
        window = main_;
    send(window);
    if (focus && focus != window && focus == focus_) send(focus);
    return key.handled || focus != focus_ || (clicks_ != clicksBefore && !(focus && focus->Kind() == Text));
}

// The control that a key presses when no handler wants the key.
Control* Controls::PressedBy(const KeyEvent& key) const {
    const bool enter = key.code == key::kEnter;
    if (enter && ledTo_ == pointer_.Position() && !(focus_ && focus_->CanBeTypedIn())) {
        Control* under = At(*ledTo_);
        const bool isFace = under && (under->Kind() == Label || under->Kind() == Image || under->Kind() == Picture);
        if (isFace && under->Data().keyDown.empty() && ReactsToPress(under->Data())) return under;
    }
    if (!focus_) return nullptr;
    if ((key.code == key::kSpace && IsPushed(focus_->Kind())) || (enter && focus_->Kind() == Button)) return focus_;
    if (!focus_->Window().Data().IsFloating() || (!enter && key.code != key::kEscape)) return nullptr;
    return MarkedButton(focus_->Window(), enter ? &Design::isDefault : &Design::isCancel);
}

// Does to the control what a click on it would do.
void Controls::ClickByKey(Control& control) {
    const PointerState pointer{.button = MouseButton::Left, .screen = control.ScreenPlace().center()};
    for (const auto& handler : anyPress_) Guarded(handler, control);
    control.SendMouseDown(Inside(control, pointer));
    if (control.Loaded()) Release(control, pointer, true);
}

bool Controls::KeyDown(KeyEvent key) {
    pointer_.FollowKeys();
    const auto telling = stage_->Tell(nullptr);
    const bool entered = key.code == key::kEnter && focus_ && !focus_->Data().design.multiline;
    if (focus_ && (entered || !key.text.isEmpty())) focus_->Data().yieldsToHover = entered;
    const QPoint before = pointer_.Position();
    const QPoint arrow = key::Direction(key.code);
    if (anyKey_) Guarded(anyKey_, key);
    const bool spent = key.handled || SendKey(key, true);
    if (!arrow.isNull() && pointer_.Position() != before) ledTo_ = pointer_.Position();
    if (spent) return true;
    if (key.code == key::kTab && !key.alt && !key.ctrl) {
        ledTo_.reset();
        FocusNext(key.shift);
        return true;
    }
    if (focus_ && focus_->Kind() == Tabs && arrow.x() != 0) {
        TurnPage(*focus_, arrow.x());
        return true;
    }
    Control* target = PressedBy(key);
    if (target) ClickByKey(*target);
    return target != nullptr;
}

void Controls::KeyUp(KeyEvent key) { SendKey(key, false); }

void Controls::TypeKey(const KeyEvent& key) {
    KeyEvent typed = key;
    if (focus_ && focus_->Data().design.figures) typed.text = PlainFigures(key.text);
    if (KeyDown(typed) || !focus_) return;
    Control& box = *focus_;
    stage_->Type(box.Data(), typed);
    if (key.code == key::kEnter) SelectNumber(box);
}

}  // namespace zarvo
