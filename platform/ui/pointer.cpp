#include "platform/ui/pointer.h"

#include "platform/ui/views/stage.h"

namespace zarvo {

QPoint Pointer::Confined(QPoint screen) const {
    if (!confinement_ || confinement_->isEmpty()) return screen;
    return {std::clamp(screen.x(), confinement_->left(), confinement_->right()),
            std::clamp(screen.y(), confinement_->top(), confinement_->bottom())};
}

void Pointer::MoveTo(QPoint screen) {
    const QPoint before = std::exchange(position_, Confined(screen));
    putAt_ = position_;
    if (moves_)
        stage_.MovePointer(position_);
    else if (ledByKeys_ && position_ != before)
        stage_.MoveStandIn(position_, position_ == mouseAt_);
}

void Pointer::FollowMouse(QPoint screen) {
    if (ledByKeys_ && screen != position_) {
        ledByKeys_ = false;
        stage_.HideStandIn();
    }
    position_ = mouseAt_ = screen;
}

// The keys go on from the place that the screen shows.
void Pointer::FollowKeys() {
    if (moves_ || held_ != MouseButton::None) return;
    if (!std::exchange(ledByKeys_, true)) position_ = mouseAt_;
}

void Pointer::Confine(QRect screen) {
    confinement_ = screen;
    if (Confined(position_) != position_) MoveTo(position_);
}

void Pointer::SetShape(const QString& name) {
    if (std::exchange(shape_, name) == name) return;
    const bool drawn = !name.isEmpty() && name != kBusy && name != kHidden;
    stage_.SetCursor(name, drawn ? pictures_.Get(name) : QImage());
}

}  // namespace zarvo
