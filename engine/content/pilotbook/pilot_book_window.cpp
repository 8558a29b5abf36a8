#include "engine/content/pilotbook/pilot_book_window.h"

#include <utility>

#include "platform/core/canvas.h"

namespace zarvo::engine {
namespace {

constexpr QPoint kPageOrigin(0, PlainWindow::kButtonHeight);
constexpr int kLinesPerPageStep = 10;
constexpr int kClickTolerance = 4;
constexpr int kLargestSide = 8192;

}  // namespace

bool PilotBookWindow::Open(WindowHost& parent, QRect place, std::string_view portName,
                           const std::vector<std::string>& pageNames) {
    window_.reset();
    book_.reset();
    pageSize_ = place.size() - QSize(PlainWindow::kScrollBarWidth, PlainWindow::kButtonHeight);
    if (pageSize_.isEmpty() || std::max(place.width(), place.height()) > kLargestSide) return false;
    window_ = parent.MakeWindow(place, {"Index", "Prev", "Next"},
                                {.button = [this](int button) { OnButton(button); },
                                 .press = [this](QPoint point) { OnPress(point); },
                                 .release = [this](QPoint point) { OnRelease(point); },
                                 .scroll = [this](ScrollAction action, int thumb) { OnScroll(action, thumb); }});
    if (!window_) return false;

    const bool found = book_.emplace(chartFolder_, pageSize_).LoadPages(portName, pageNames);
    if (found) {
        Refresh();
    } else {
        book_.reset();
        ShowNotFound();
    }
    return found;
}

void PilotBookWindow::OnButton(int button) {
    if (!book_) return;
    if (button == kIndex) book_->ShowIndex();
    if (button == kPrevious) book_->StepBack();
    if (button == kNext) book_->StepForward();
    Refresh();
}

void PilotBookWindow::OnPress(QPoint point) {
    pressedLinkAt_.reset();
    if (!book_ || !book_->SelectLinkAt(point - kPageOrigin)) return;
    pressedLinkAt_ = point;
    Refresh();
}

// The press may have scrolled its link away from under a pointer that has not moved.
void PilotBookWindow::OnRelease(QPoint point) {
    const std::optional<QPoint> pressed = std::exchange(pressedLinkAt_, std::nullopt);
    const bool stayed = pressed && (point - *pressed).manhattanLength() <= kClickTolerance;
    if (!book_ || !(stayed || book_->SelectLinkAt(point - kPageOrigin))) return;
    book_->FollowLink();
    Refresh();
}

void PilotBookWindow::OnScroll(ScrollAction action, int thumbPosition) {
    if (!book_) return;
    int down = 0;
    switch (action) {
        case ScrollAction::LineUp: down = -book_->LineStep(); break;
        case ScrollAction::LineDown: down = book_->LineStep(); break;
        case ScrollAction::PageUp: down = -kLinesPerPageStep * book_->LineStep(); break;
        case ScrollAction::PageDown: down = kLinesPerPageStep * book_->LineStep(); break;
        case ScrollAction::Thumb: down = thumbPosition - book_->ScrollPosition(); break;
        case ScrollAction::Top: down = -book_->DocumentHeight(); break;
        case ScrollAction::Bottom: down = book_->DocumentHeight(); break;
    }
    if (down != 0) book_->Scroll(down < 0 ? PilotBook::Scrolling::Up : PilotBook::Scrolling::Down, std::abs(down));
    Refresh();
}

void PilotBookWindow::Refresh() {
    Canvas page(pageSize_);
    book_->Draw(page);
    Canvas picture(pageSize_ + QSize(0, kPageOrigin.y()));
    picture.DrawImage(kPageOrigin, page.Image());
    window_->ShowPicture(picture.Image());
    const PilotBook::Navigation navigation = book_->GetNavigation();
    window_->EnableButton(kPrevious, navigation.previous);
    window_->EnableButton(kNext, navigation.next);
    window_->SetScrollBar(book_->DocumentHeight(), pageSize_.height(), book_->ScrollPosition());
}

void PilotBookWindow::ShowNotFound() {
    Canvas picture(pageSize_ + QSize(0, kPageOrigin.y()));
    picture.DrawText({20, picture.Height() / 2}, "Pilot Books not Found",
                     pilotbook::GetStyleFont({.size = pilotbook::kHeadlineSize}));
    window_->ShowPicture(picture.Image());
    for (const Button button : {kIndex, kPrevious, kNext}) window_->EnableButton(button, false);
    window_->SetScrollBar(0, pageSize_.height(), 0);
}

}  // namespace zarvo::engine
