#include "engine/content/pilotbook/pilot_book.h"

#include <algorithm>

namespace zarvo::engine {

using namespace pilotbook;

namespace {

constexpr std::size_t kMaxKeyLength = 51;
constexpr std::size_t kMaxListedPages = 100;
constexpr int kMaxTotalHeight = 10000;
constexpr int kTextInset = 10;
constexpr int kTopOfPage = 1;

int LineHeight() { return GetStyleFont({}).height; }

}  // namespace

PilotBook::PilotBook(const std::string& chartFolder, QSize view)
    : files_(chartFolder), settings_{view.width() - kTextInset, view.height()} {}

std::optional<PageDocument> PilotBook::ReadPage(const PagePath& path) const {
    const std::optional<std::string> html = files_.Read(path);
    if (!html) return std::nullopt;
    return PageDocument(*html, settings_, PageAddress(files_.NativeFile(path)));
}

// A section that is never ended runs to the end of its page.
std::vector<PilotBook::Section> PilotBook::FindSections(const PagePath& path, std::string_view key) const {
    std::vector<Section> found;
    std::optional<PageDocument> page = ReadPage(path);
    if (!page) return found;
    for (auto start = page->FindPageComment(Seek::First, key); start; start = page->FindPageComment(Seek::Next, key)) {
        const std::optional<PageRun> end = page->FindPageComment(Seek::Next, "END " + std::string(key));
        found.push_back({path, start->y - settings_.topMargin,
                         end ? end->y + end->height + settings_.bottomMargin : page->Layout().contentHeight});
        if (!end) break;
    }
    return found;
}

bool PilotBook::LoadPages(std::string_view portName, const std::vector<std::string>& pageNames) {
    std::optional<PagePath> last;
    std::size_t listedPages = 0;
    int totalHeight = 0;
    for (const std::string& name : pageNames) {
        last = ResolvePage({}, name);
        if (!last) continue;
        const std::vector<Section> found = FindSections(*last, portName.substr(0, kMaxKeyLength));
        for (const Section& section : found) totalHeight += std::min(section.bottom - section.top, kMaxTotalHeight);
        if (totalHeight > kMaxTotalHeight) break;
        sections_.insert(sections_.end(), found.begin(), found.end());
        if (!found.empty() && ++listedPages == kMaxListedPages) break;
    }
    if (!sections_.empty()) return ShowSection(0);

    if (last) last = files_.FindPage(*last);
    if (!last) return false;
    book_ = files_.ScanBookFolder(*last);
    return LoadNumberedPage(std::max(PageNumber(last->file), 0));
}

bool PilotBook::LoadPage(const Section& section, Mode mode) {
    std::optional<PageDocument> page = ReadPage(section.page);
    if (!page) return false;
    page_ = std::move(*page);
    page_.StepPageLink(Seek::First);
    mode_ = mode;
    shown_ = section;
    if (mode == Mode::Numbered) shown_.bottom = page_.Layout().contentHeight;
    position_ = shown_.top;
    return true;
}

bool PilotBook::ShowSection(std::size_t index) {
    if (index >= sections_.size() || !LoadPage(sections_[index], Mode::List)) return false;
    section_ = index;
    return true;
}

bool PilotBook::ShowWholePage(const PagePath& path) { return LoadPage({path, kTopOfPage}, Mode::Numbered); }

bool PilotBook::LoadNumberedPage(int number) {
    if (!ShowWholePage(book_.PathOf(number))) return false;
    pageNumber_ = number;
    return true;
}

bool PilotBook::StepForward() {
    if (mode_ == Mode::List) return ShowSection(section_ + 1);
    const auto next = std::upper_bound(book_.numbers.begin(), book_.numbers.end(), pageNumber_);
    return next != book_.numbers.end() && LoadNumberedPage(*next);
}

bool PilotBook::StepBack() {
    if (mode_ == Mode::List) return section_ > 0 && ShowSection(section_ - 1);
    if (pageNumber_ <= firstPageNumber_ && book_.HasIndex()) return LoadNumberedPage(kIndexPage);
    const auto place = std::lower_bound(book_.numbers.begin(), book_.numbers.end(), pageNumber_);
    return place != book_.numbers.begin() && LoadNumberedPage(*std::prev(place));
}

bool PilotBook::ShowIndex() {
    std::optional<PagePath> index = ResolvePage(shown_.page.folder, "../" + std::string(kIndexName));
    if (index) index = files_.FindPage(*index);
    if (!index || !ShowWholePage(*index)) return false;
    book_ = {};  // it belongs to no book
    pageNumber_ = firstPageNumber_ = 0;
    return true;
}

bool PilotBook::FollowLink() {
    const PageLink* link = page_.SelectedLink();
    if (!link) return false;
    const int y = page_.LinkTop(*link) + LineHeight();
    if (mode_ == Mode::List && (y < shown_.top || y > shown_.bottom)) return false;
    return OpenLinkedPage(ResolvePage(shown_.page.folder, link->target));
}

bool PilotBook::OpenLinkedPage(const std::optional<PagePath>& path) {
    const std::optional<PagePath> page = path ? files_.FindPage(*path) : std::nullopt;
    if (!page || !ShowWholePage(*page)) return false;
    book_ = files_.ScanBookFolder(*page);
    pageNumber_ = PageNumber(page->file);
    if (pageNumber_ != kIndexPage) firstPageNumber_ = pageNumber_;
    return true;
}

PilotBook::Navigation PilotBook::GetNavigation() const {
    if (mode_ == Mode::List) return {section_ > 0, section_ + 1 < sections_.size()};
    if (mode_ == Mode::None || book_.PageCount() < 2) return {};
    return {book_.lowest < pageNumber_, pageNumber_ < book_.highest};
}

bool PilotBook::SelectLinkAt(QPoint point) {
    const QPoint onPage = point + QPoint(0, position_);
    if (point.x() < 0 || point.y() < 0 || onPage.y() > shown_.bottom || !page_.PageLinkAt(onPage)) return false;
    ShowSelectedLink();
    return true;
}

void PilotBook::ShowSelectedLink() {
    constexpr int kRoomAbove = 10, kRoomBelow = 5;
    const int top = page_.LinkTop(*page_.SelectedLink());
    if (top < position_) {
        ScrollTo(top - kRoomAbove);
    } else if (top > position_ + settings_.viewHeight - 2 * LineHeight()) {
        ScrollTo(top + 3 * LineHeight() + kRoomBelow - settings_.viewHeight);
    }
}

void PilotBook::Scroll(Scrolling how, int amount) {
    const int distance = amount != 0 ? amount : LineStep();
    switch (how) {
        case Scrolling::Up: return ScrollTo(position_ - distance);
        case Scrolling::Down: return ScrollTo(position_ + distance);
        case Scrolling::PageUp: return ScrollTo(position_ - settings_.viewHeight);
        case Scrolling::PageDown: return ScrollTo(position_ + settings_.viewHeight);
        case Scrolling::PreviousLink:
        case Scrolling::NextLink:
            if (page_.StepPageLink(how == Scrolling::NextLink ? Seek::Next : Seek::Previous)) ShowSelectedLink();
    }
}

void PilotBook::ScrollTo(int position) {
    position_ = std::max(shown_.top, std::min(position, shown_.bottom - settings_.viewHeight));
}

int PilotBook::LineStep() const { return LineHeight() + settings_.lineSpacing; }

void PilotBook::Draw(Canvas& canvas) const {
    page_.DrawPage(canvas, position_, std::min(shown_.bottom, position_ + settings_.viewHeight));
}

}  // namespace zarvo::engine
