// A control's handlers, place, visibility and look. Its values and rows are in control_values.cpp.
#include "platform/ui/control.h"

#include "platform/ui/controls.h"
#include "platform/ui/controls/layout.h"
#include "platform/ui/views/hosted_window.h"
#include "platform/ui/views/stage.h"

namespace zarvo {
namespace {

// Changes a property, and troubles the view only when it differs.
template <class Member, class Value>
Control& Set(ControlData& data, Member member, const Value& value) {
    if (!(data.Read().*member == value)) data.Change().*member = value;
    return *data.self;
}

Control& On(ControlData& data, Event event, Control::Handler handler) {
    data.handlers.emplace_back(event, std::move(handler));
    return *data.self;
}

Control& On(ControlData& data, MouseEvent event, Control::MouseHandler handler) {
    data.mouseHandlers.emplace_back(event, std::move(handler));
    return *data.self;
}

bool Fix(ControlData& data, Side side, int value) {
    Measure& measure = data.Read().measures[side];
    if (measure.rule == Measure::Fixed && measure.value == value) return false;
    if (value < 0 && side >= kWidth && data.kind != ControlKind::Line) return false;
    measure = {Measure::Fixed, value};
    return true;
}

Control& SetSide(ControlData& data, Side side, int value) {
    if (!Fix(data, side, value)) return *data.self;
    if (side == kLeft)
        data.Change().place.moveLeft(value);
    else if (side == kTop)
        data.Change().place.moveTop(value);
    else
        LayOutAgain(data);
    return *data.self;
}

// After a change of what the natural size depends on.
Control& Refit(ControlData& data) {
    const auto& measures = data.now.measures;
    if (data.design.autosize) data.now.measures[kWidth] = data.now.measures[kHeight] = {};
    if (measures[kWidth].rule == Measure::Automatic || measures[kHeight].rule == Measure::Automatic) LayOutAgain(data);
    return *data.self;
}

void Restack(ControlData& data, bool toTop) {
    if (!data.parent) return;
    auto& siblings = data.parent->Data().children;
    const auto oldPlace = std::ranges::find(siblings, data.self) - siblings.begin();
    std::erase(siblings, data.self);
    const auto placed = siblings.insert(
        std::ranges::find_if(siblings,
                             [&](Control* other) { return other->Data().Layer() >= data.Layer() + (toTop ? 1 : 0); }),
        data.self);
    if (placed - siblings.begin() == oldPlace) return;
    data.parent->Data().orderChanged = true;
    data.parent->Data().Change();
}

void PutBack(ControlData& data) {
    data.now = data.start;
    data.host.reset();
    data.itemsChanged = true;
    if (data.surface) data.surface->Clear(data.Ground());
    for (Control* child : data.children) PutBack(child->Data());
}

Control* FirstFocusable(Control& control) {
    if (!control.Data().Seen() || !control.Data().now.enabled) return nullptr;
    if (control.Data().TakesFocus()) return &control;
    for (Control* child : control.Data().inOrder)
        if (Control* found = FirstFocusable(*child)) return found;
    return nullptr;
}

}  // namespace

Control::Control(std::unique_ptr<ControlData> data) : data_(std::move(data)) { data_->self = data_->window = this; }
Control::~Control() = default;

Control::Quiet::Quiet(Control& control) : control_(control) { ++control_.Data().quiet; }
Control::Quiet::~Quiet() { --control_.Data().quiet; }

ControlId Control::Id() const { return data_->id; }
ControlKind Control::Kind() const { return data_->kind; }
const QString& Control::Name() const { return data_->name; }
bool Control::Exists() const { return data_->exists; }
Control* Control::Parent() const { return data_->parent; }
const std::vector<Control*>& Control::Children() const { return data_->children; }
Control& Control::Window() const { return *data_->window; }
bool Control::IsInside(const Control& container) const {
    return this == &container || (Parent() && Parent()->IsInside(container));
}

PointerLook Control::PointerOver() const { return data_->design.pointerOver; }
bool Control::TakesAnyFinger() const { return data_->design.anyFinger || (Parent() && Parent()->TakesAnyFinger()); }

Control& Control::OnClick(Handler handler) { return On(*data_, Event::Click, std::move(handler)); }
Control& Control::OnUserClick(Handler handler) { return On(*data_, Event::UserClick, std::move(handler)); }
Control& Control::OnDoubleClick(Handler handler) { return On(*data_, Event::DoubleClick, std::move(handler)); }
Control& Control::OnChange(Handler handler) { return On(*data_, Event::Change, std::move(handler)); }
Control& Control::OnScroll(Handler handler) { return On(*data_, Event::Scroll, std::move(handler)); }
Control& Control::OnGotFocus(Handler handler) { return On(*data_, Event::GotFocus, std::move(handler)); }
Control& Control::OnLostFocus(Handler handler) { return On(*data_, Event::LostFocus, std::move(handler)); }
Control& Control::OnResize(Handler handler) { return On(*data_, Event::Resize, std::move(handler)); }
Control& Control::OnLoad(Handler handler) { return On(*data_, Event::Load, std::move(handler)); }
Control& Control::OnUnload(Handler handler) { return On(*data_, Event::Unload, std::move(handler)); }
Control& Control::OnMouseDown(MouseHandler handler) { return On(*data_, MouseEvent::Down, std::move(handler)); }
Control& Control::OnMouseUp(MouseHandler handler) { return On(*data_, MouseEvent::Up, std::move(handler)); }
Control& Control::OnPressEnd(MouseHandler handler) { return On(*data_, MouseEvent::PressEnd, std::move(handler)); }
Control& Control::OnMouseMove(MouseHandler handler) { return On(*data_, MouseEvent::Move, std::move(handler)); }
Control& Control::OnHover(Handler handler) {
    return OnMouseMove([handler = std::move(handler)](const PointerState&) { handler(); });
}

Control& Control::OnKeyDown(KeyHandler handler) {
    data_->keyDown.push_back(std::move(handler));
    return *this;
}

Control& Control::OnKeyUp(KeyHandler handler) {
    data_->keyUp.push_back(std::move(handler));
    return *this;
}

void Control::Press() {
    data_->Read();
    data_->Fire(Event::Click);
}

void Control::SendMouseDown(const PointerState& pointer) { data_->Fire(MouseEvent::Down, pointer); }
void Control::SendMouseUp(const PointerState& pointer) {
    data_->Fire(MouseEvent::PressEnd, pointer);
    data_->Fire(MouseEvent::Up, pointer);
}
void Control::SendMouseMove(const PointerState& pointer) { data_->Fire(MouseEvent::Move, pointer); }

QRect Control::Place() const { return data_->Read().place; }
QRect Control::ScreenPlace() const {
    return Parent() ? Place().translated(Parent()->ScreenPlace().topLeft()) : Place();
}
Control& Control::SetLeft(int left) { return SetSide(*data_, kLeft, left); }
Control& Control::SetTop(int top) { return SetSide(*data_, kTop, top); }
Control& Control::SetWidth(int width) { return SetSide(*data_, kWidth, width); }
Control& Control::SetHeight(int height) { return SetSide(*data_, kHeight, height); }

Control& Control::Resize(int width, int height) {
    const bool wider = Fix(*data_, kWidth, width), higher = Fix(*data_, kHeight, height);
    if (wider || higher) LayOutAgain(*data_);
    return *this;
}

Control& Control::SetEnds(QPoint from, QPoint to) { return Move(from).Resize(to.x() - from.x(), to.y() - from.y()); }
QLine Control::Ends() const { return {Left(), Top(), Right(), Bottom()}; }

bool Control::Visible() const { return data_->now.visible && Loaded(); }
bool Control::Shown() const { return Exists() && data_->Seen() && Loaded() && (!Parent() || Parent()->Shown()); }

Control& Control::Show(bool visible) {
    if (Kind() == ControlKind::None || (!visible && data_->IsFloating() && !Loaded())) return *this;
    data_->asideFor = 0;
    if (data_->Read().visible != visible) {
        if (visible && data_->IsFloating() && !data_->design.fleeting && !data_->design.movable) GiveWay();
        data_->Change().visible = visible;
        data_->gaveWayAt = {};  // a press is meant for where it has been opened
        if (visible) data_->opened = ++data_->owner->openings_;
        if (visible && data_->design.topmost) data_->owner->Main().Raise();
        if (Parent() && Parent()->Data().design.pack) LayOutAgain(*data_);
        if (Kind() == ControlKind::Page) LayOutInside(Parent()->Data());
    }
    if (!visible) data_->now.modal = false;
    if (visible && data_->IsFloating()) Raise();
    if (!visible) data_->owner->ForgetWhatIsGone();
    return *this;
}

bool Control::PutAside(int reason) {
    if (!Visible() && data_->asideFor == 0) return false;
    const unsigned reasons = data_->asideFor | 1U << reason;
    Hide();
    data_->asideFor = reasons;
    return true;
}

Control& Control::BringBack(int reason) {
    const unsigned held = std::exchange(data_->asideFor, data_->asideFor & ~(1U << reason));
    return held != 0 && data_->asideFor == 0 ? Show() : *this;
}

Control& Control::Raise() {
    if (Parent())
        Restack(*data_, true);
    else
        data_->owner->stage_->ShowAboveOthers();
    return *this;
}

Control& Control::Lower() {
    Restack(*data_, false);
    return *this;
}

bool Control::Enabled() const { return data_->Read().enabled; }

Control& Control::Enable(bool enabled) {
    Set(*data_, &Properties::enabled, enabled);
    if (!enabled) data_->owner->ForgetWhatIsGone();
    return *this;
}

void Control::SetFocus() {
    if (!Shown() || !data_->Usable()) return;
    if (data_->owner->IsBehindModal(*this) || data_->owner->IsRefusedToPointer(*this)) return;
    if (Kind() == ControlKind::Window) {
        Control* last = Parent() ? data_->owner->focus_ : data_->owner->mainFocus_;
        if (last && &last->Window() == this && last->Shown()) return data_->owner->MoveFocus(last);
        if (!Parent()) return data_->owner->MoveFocus(nullptr);
    }
    if (Control* first = FirstFocusable(*this))
        data_->owner->MoveFocus(first);
    else if (data_->IsFloating())
        data_->owner->MoveFocus(this);
}

bool Control::HasFocus() const { return data_->owner->Focus() == this; }

bool Control::Loaded() const { return Window().data_->loaded; }

void Control::Load() const {
    ControlData& window = Window().Data();
    if (std::exchange(window.loaded, true)) return;
    LayOutAgain(window);
    window.Fire(Event::Load);
}

void Control::Unload() {
    ControlData& window = Window().Data();
    if (!window.IsFloating() || !window.loaded || window.unloading) return;
    window.unloading = true;
    window.Fire(Event::Unload);
    Window().Hide();
    window.Change();
    PutBack(window);
    window.loaded = window.unloading = false;
}

Control& Control::ShowModal() {
    data_->Change().modal = true;
    Show().SetFocus();
    return *this;
}

Control& Control::SetBright(bool bright) { return Set(*data_, &Properties::bright, bright); }

Control& Control::SetRed(bool red) {
    if (data_->Read().red == red) return *this;
    data_->Change().red = red;
    return Raise();
}

WindowHost& Control::Host() {
    if (!data_->host) data_->host = MakeWindowHost(*data_->owner->stage_, *data_);
    return *data_->host;
}

const QString& Control::Caption() const { return data_->Read().caption; }
Control& Control::ResetCaption() { return SetCaption(data_->start.caption); }

Control& Control::SetCaption(const QString& caption) {
    if (data_->Read().caption == caption) return *this;
    data_->Change().caption = caption;
    return Refit(*data_);
}

Colour Control::Back() const { return data_->Read().back.value_or(data_->Ground()); }
Control& Control::SetBack(Colour colour) { return Set(*data_, &Properties::back, colour & colours::kWhite); }
Control& Control::ResetBack() { return Set(*data_, &Properties::back, data_->start.back); }
Colour Control::Fore() const { return data_->Read().fore.value_or(data_->Ink()); }
Control& Control::SetFore(Colour colour) { return Set(*data_, &Properties::fore, colour & colours::kWhite); }
Control& Control::ResetFore() { return Set(*data_, &Properties::fore, data_->start.fore); }
Control& Control::SetPenWidth(int width) { return Set(*data_, &Properties::penWidth, std::max(width, 0)); }
Control& Control::SetOval(bool oval) { return Set(*data_, &Properties::oval, oval); }

Control& Control::Light() {
    if (std::exchange(data_->owner->lit_, this) != this) data_->Change();
    return *this;
}

const Font& Control::GetFont() const { return data_->Read().font; }

Control& Control::SetFont(const Font& font) {
    if (GetFont() == font) return *this;
    data_->Change().font = font;
    return Refit(*data_);
}

Control& Control::SetFontSize(double points) {
    Font font = GetFont();
    font.size = points;
    return SetFont(font);
}

Control& Control::SetBold(bool bold) {
    Font font = GetFont();
    font.bold = bold;
    return SetFont(font);
}

Control& Control::SetPicture(const QString& name) {
    if (PictureName() == name && data_->now.picture.isNull()) return *this;
    data_->Change().pictureName = name;
    data_->now.picture = {};
    if (data_->surface) ClearSurface();
    return Refit(*data_);
}

Control& Control::SetPicture(const QImage& picture) {
    data_->Change().pictureName.clear();
    data_->now.picture = picture;
    if (data_->surface) ClearSurface();
    return Refit(*data_);
}

const QString& Control::PictureName() const { return data_->Read().pictureName; }

QImage Control::Picture() const {
    data_->Read();
    return data_->FittedPicture({});
}

Canvas& Control::Surface() {
    const QSize size = Size();
    if (!data_->surface) {
        data_->surface = std::make_unique<Canvas>(size);
        data_->surface->font = GetFont();
        data_->surface->textColour = Fore();
        ClearSurface();
        data_->surface->OnChange([data = data_.get()] {
            if (data->exists) data->owner->stage_->Queue(*data);
        });
        data_->Change();
    }
    return *data_->surface;
}

void Control::ClearSurface() {
    Canvas& surface = Surface();
    surface.Clear(Back());
    const QImage picture = data_->FittedPicture(Size());
    surface.DrawImage(QPoint(Width() - picture.width(), Height() - picture.height()) / 2, picture);
}

}  // namespace zarvo
