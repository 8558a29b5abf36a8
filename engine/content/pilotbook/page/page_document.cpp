#include "engine/content/pilotbook/page/page_document.h"

#include "engine/content/pilotbook/page/html_reader.h"
#include "engine/content/text_order.h"
#include "platform/core/canvas.h"

namespace zarvo::engine::pilotbook {
namespace {

constexpr Colour kTextColour = colours::kBlack;
constexpr Colour kPaperColour = colours::kWhite;
constexpr Colour kLinkColour = colours::kBlue;

void DrawTextRun(Canvas& canvas, const PageRun& run, QPoint at, bool selected) {
    if (selected) {
        canvas.brush = SolidBrush(kLinkColour);
        canvas.Rectangle({at + QPoint(-1, -4), QSize(run.width + 3, run.height + 9)});
    }
    canvas.textColour = selected ? kPaperColour : run.style.link ? kLinkColour : kTextColour;
    canvas.DrawText(at, run.text, GetStyleFont(run.style));
    const auto rule = [&](int down) { canvas.Line(at + QPoint(0, down), at + QPoint(run.width, down)); };
    if (run.style.underline || run.style.link) rule(run.height + 2);
    if (run.style.strike) rule(run.height / 2);
}

bool BeginsWith(std::string_view comment, std::string_view key) {
    const std::size_t first = comment.find_first_not_of(' ');
    if (first == std::string_view::npos) return key.empty();
    comment = comment.substr(first, comment.find_last_not_of(' ') + 1 - first);
    return CompareTextNoCase(comment.substr(0, key.size()), key) == 0;
}

}  // namespace

PageDocument::PageDocument(std::string_view html, const PageSettings& settings, const std::string& address)
    : settings_(settings), layout_(LayOutPage(ParsePage(html, address), settings)) {}

void PageDocument::DrawPage(Canvas& canvas, int top, int bottom) const {
    canvas.brush = SolidBrush(kPaperColour);
    canvas.Rectangle({QPoint(), canvas.Size()});
    const PageLink* selected = SelectedLink();
    for (std::size_t i = 0; i < layout_.runs.size(); ++i) {
        const PageRun& run = layout_.runs[i];
        if (run.text.empty() || run.y < top || run.y + run.height > bottom) continue;
        DrawTextRun(canvas, run, {run.x, run.y - top}, selected && selected->HasRun(i));
    }
}

PageRun PageDocument::RunOrEnd(std::size_t run) const {
    return run < layout_.runs.size() ? layout_.runs[run]
                                     : PageRun{{}, settings_.leftMargin, layout_.contentHeight, 0, 0, {}};
}

int PageDocument::LinkTop(const PageLink& link) const {
    const PageRun first = RunOrEnd(link.firstRun);
    return first.y - first.height;
}

bool PageDocument::StepPageLink(Seek seek) {
    if (seek == Seek::Previous && selectedLink_.value_or(0) == 0) return false;
    std::size_t link = 0;
    if (seek != Seek::First && selectedLink_) link = seek == Seek::Next ? *selectedLink_ + 1 : *selectedLink_ - 1;
    if (link >= layout_.links.size()) return false;
    selectedLink_ = link;
    return true;
}

bool PageDocument::PageLinkAt(QPoint point) {
    selectedLink_.reset();
    for (std::size_t i = 0; i < layout_.links.size() && !selectedLink_; ++i) {
        const PageLink& link = layout_.links[i];
        for (std::size_t k = link.firstRun; link.HasRun(k); ++k) {
            const PageRun& run = layout_.runs[k];
            if (QRect(run.x, run.y, run.width + 1, run.height + 1).contains(point)) selectedLink_ = i;
        }
    }
    return selectedLink_.has_value();
}

std::optional<PageRun> PageDocument::FindPageComment(Seek seek, std::string_view key) {
    const int step = seek == Seek::Previous ? -1 : 1;
    const auto exists = [this](int index) { return index >= 0 && index < std::ssize(layout_.comments); };
    const int start = seek == Seek::First ? 0 : currentComment_ + step;
    if (exists(start)) currentComment_ = start;
    for (int index = start; exists(index); index += step) {
        const PageComment& comment = layout_.comments[static_cast<std::size_t>(index)];
        if (!BeginsWith(comment.text, key)) continue;
        currentComment_ = index;
        return RunOrEnd(comment.run);
    }
    return std::nullopt;
}

}  // namespace zarvo::engine::pilotbook
