#include "platform/ui/controls/control_data.h"

#include "platform/core/text.h"
#include "platform/ui/controls.h"
#include "platform/ui/guarded.h"
#include "platform/ui/views/stage.h"
#include "platform/ui/views/style.h"

namespace zarvo {

ControlData::ControlData() = default;
ControlData::~ControlData() = default;

Properties& ControlData::Read() {
    if (!exists) return now = start;
    if (!window->Data().loaded) window->Load();
    return now;
}

Properties& ControlData::Change() {
    if (exists) owner->stage_->Queue(*this);
    return Read();
}

bool ControlData::Has(Event event) const {
    return std::ranges::count(handlers, event, &decltype(handlers)::value_type::first) != 0;
}

// By index and by copy: a handler may register another.
void ControlData::Fire(Event event) {
    if (event == Event::Click && quiet == 0) ++owner->clicks_;
    for (std::size_t i = 0; quiet == 0 && exists && i < handlers.size(); ++i)
        if (handlers[i].first == event) Guarded(Control::Handler(handlers[i].second));
}

void ControlData::Fire(MouseEvent event, const PointerState& pointer) {
    if (event == MouseEvent::Up) ++owner->clicks_;
    for (std::size_t i = 0; quiet == 0 && exists && i < mouseHandlers.size(); ++i)
        if (mouseHandlers[i].first == event) Guarded(Control::MouseHandler(mouseHandlers[i].second), pointer);
}

bool ControlData::TakesFocus() const {
    using enum ControlKind;
    constexpr ControlKind kKinds[] = {Picture, Button, Check, Option, Text, Combo, List, Tree, Scroll};
    // A tab strip that lies beyond its panel's edge is turned by code alone.
    return std::ranges::count(kKinds, kind) != 0 || (kind == ControlKind::Tabs && now.place.top() >= 0);
}

bool ControlData::Usable() const {
    return now.enabled && (kind == ControlKind::Window || !parent || parent->Data().Usable());
}

bool ControlData::Seen() const {
    return now.visible && (kind != ControlKind::Page || parent->Data().now.value == id.index);
}

ControlData::StackLayer ControlData::Layer() const {
    using enum ControlKind;
    if (design.topmost) return kTopmost;
    if (now.modal) return kModal;
    if (design.fleeting) return kFleeting;
    if (now.red) return kRed;
    if (design.notice) return kNotice;
    if (kind == Window) return kFloating;
    if (design.editor) return kEditors;
    return kind == Shape || kind == Line || kind == Image || kind == Label ? kUnderControls : kControls;
}

const QString& ControlData::Caption() const { return now.caption; }

QString ControlData::FittedText(const QString& text) {
    const Properties& limits = Read();
    const QString fitted = limits.maxCharacters > 0 ? text::FitCharacters(text, limits.maxCharacters) : text;
    return limits.maxBytes > 0 ? text::FitField(fitted, limits.maxBytes) : fitted;
}

Colour ControlData::Ground() const {
    using enum ControlKind;
    if (owner->lit_ == self) return colours::kYellow;
    if (design.focusBack && owner->Focus() == self) return *design.focusBack;
    if (design.tab) return now.enabled ? style::kButton : style::kAccent;
    if (now.back) return *now.back;
    if (kind == Button) return style::kButton;
    if (kind == Text || kind == Combo || kind == List || kind == Tree) return colours::kWhite;
    const bool onChart = parent && !parent->Parent() && (kind == Frame || kind == Picture);
    return kind == Window || !parent || onChart ? style::kPanel : parent->Data().Ground();
}

Colour ControlData::Ink() const {
    const bool isLit = owner->lit_ && self->IsInside(*owner->lit_);
    return isLit ? colours::kBlack : now.fore.value_or(style::InkOn(Ground()));
}

QImage ControlData::FittedPicture(QSize room) const {
    QImage picture = now.pictureName.isEmpty() ? now.picture : owner->GetPictures().Get(now.pictureName);
    if (picture.isNull() || room.isEmpty()) return picture;
    if (design.stretch) return picture.scaled(room, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    if (picture.width() <= room.width() && picture.height() <= room.height()) return picture;
    return now.pictureName.isEmpty() ? picture.scaled(room, Qt::KeepAspectRatio, Qt::SmoothTransformation)
                                     : owner->GetPictures().Get(now.pictureName, room);
}

}  // namespace zarvo
