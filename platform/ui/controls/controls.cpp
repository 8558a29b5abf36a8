// Finding controls, and the main window. Focus, mouse and keys are in input.cpp.
#include "platform/ui/controls.h"

#include "platform/core/log.h"
#include "platform/ui/controls/layout.h"
#include "platform/ui/controls/table.h"
#include "platform/ui/guarded.h"
#include "platform/ui/views/stage.h"

namespace zarvo {

Controls::Controls(std::span<const std::string_view> tables, Screen screen, bool movesPointer, const Clock& clock)
    : clock_(clock),
      all_(ReadControlTables(tables, [](const QString& fault) { Log("control table: " + fault); })),
      missing_(std::make_unique<Control>(std::make_unique<ControlData>())),
      screen_(screen),
      stage_(std::make_unique<Stage>(*this)),
      pointer_(*stage_, pictures_, movesPointer) {
    ControlData& missing = missing_->Data();
    missing.owner = this;
    missing.exists = missing.start.visible = missing.now.visible = false;
    for (const auto& control : all_) {
        control->Data().owner = this;
        byId_.emplace(control->Id(), control.get());
    }
    main_ = &Named("Window");
    main_->Data().loaded = true;
    main_->Data().now.place = {QPoint(), screen_.size};
    LayOutInside(main_->Data());
    pointer_.position_ = main_->Place().center();
}

Controls::~Controls() = default;

Control& Controls::operator[](ControlId id) {
    const auto found = byId_.find(id);
    return found == byId_.end() ? *missing_ : *found->second;
}

std::vector<Control*> Controls::Elements(ControlArray array) {
    std::vector<Control*> elements;
    for (auto entry = byId_.lower_bound(array.Single()); entry != byId_.end() && array.Holds(entry->first); ++entry)
        elements.push_back(entry->second);
    return elements;
}

std::vector<const Control*> Controls::Elements(ControlArray array) const {
    const auto elements = const_cast<Controls&>(*this).Elements(array);
    return {elements.begin(), elements.end()};
}

Control& Controls::Named(const QString& name) {
    const auto found = std::ranges::find(all_, name.contains(u'.') ? name : kMainForm + name, &Control::Name);
    return found == all_.end() ? *missing_ : **found;
}

void Controls::Show(std::initializer_list<ControlId> ids, bool visible) {
    for (const ControlId id : ids) (*this)[id].Show(visible);
}

void Controls::SetState(WindowState state) {
    if (main_->Visible() && state == state_) return;
    const QRect place = state == WindowState::FullScreen ? QRect(QPoint(), screen_.size) : normalPlace_;
    stage_->ShowWindow(state, place);
    WindowChanged(state, place);
}

void Controls::WindowChanged(WindowState state, QRect place) {
    const bool sameState = main_->Visible() && state == state_;
    state_ = state;
    if (state != WindowState::Minimised) restoredState_ = state;
    if (state == WindowState::Normal) normalPlace_ = place;
    if (state == WindowState::FullScreen) screen_.size = place.size();
    if (sameState && (state == WindowState::Minimised || WindowPlace().size() == main_->Size())) return;
    ControlData& main = main_->Data();
    main.Change().visible = true;
    if (state != WindowState::Minimised) main.now.place.setSize(WindowPlace().size());
    LayOutInside(main);
    main.Fire(Event::Resize);
}

QRect Controls::WindowPlace() const {
    return state_ == WindowState::FullScreen ? QRect(QPoint(), screen_.size) : normalPlace_;
}

void Controls::SetNormalPlace(QRect place) {
    place.setSize(place.size().expandedTo(minimumSize_));
    normalPlace_ = place;
    if (state_ != WindowState::Normal) return;
    stage_->ShowWindow(state_, place);
    WindowChanged(state_, place);
}

void Controls::SetMinimumSize(QSize size) {
    minimumSize_ = size;
    stage_->SetMinimumSize(size);
    SetNormalPlace(normalPlace_);
}

void Controls::BringToFront() {
    if (state_ == WindowState::Minimised) SetState(restoredState_);
    stage_->BringToFront();
}

void Controls::RequestClose() {
    if (closeRequest_) Guarded(closeRequest_);
}

void Controls::SetBrightness(int main, int popups) {
    brightness_ = std::clamp(main, 0, kFullBrightness);
    popupBrightness_ = std::clamp(popups, brightness_, kFullBrightness);
    main_->Data().Change();
}

int Controls::BrightnessAt(QPoint screen) const {
    return BrightRegion().contains(screen) ? popupBrightness_ : brightness_;
}

QRegion Controls::BrightRegion() const {
    QRegion region;
    for (const Control* panel : main_->Children()) {
        const ControlData& data = panel->Data();
        if (!panel->Visible()) continue;
        region = data.IsBright() ? region + data.now.place : region - data.now.place;
    }
    return region;
}

QImage Controls::Grab(QRect screen) { return stage_->Grab(screen.isNull() ? main_->Place() : screen); }

}  // namespace zarvo
