#include "engine/content/pilotbook/page/page_layout.h"

#include <string_view>

#include "symbols/fonts/chart_fonts.h"

namespace zarvo::engine::pilotbook {
namespace {

constexpr int kTallestPage = 1'000'000'000;

class Typesetter {
public:
    explicit Typesetter(const PageSettings& settings)
        : settings_(settings),
          right_(settings.viewWidth - settings.rightMargin),
          x_(settings.leftMargin),
          lineTop_(settings.topMargin) {
        page_.contentWidth = settings.viewWidth;
    }

    void Add(const PageToken& token) {
        switch (token.kind) {
            case PageToken::Text: return AddText(token);
            case PageToken::Image: return AddImage(token);
            case PageToken::NewLine: return FinishLine();
            case PageToken::Link:
                linkRecorded_ = page_.links.size() < PageLayout::kMaxLinks;
                if (linkRecorded_) page_.links.push_back({token.text, page_.runs.size()});
                return;
            case PageToken::Comment:
                if (page_.comments.size() < PageLayout::kMaxComments)
                    page_.comments.push_back({token.text, lineStart_});
                return;
            case PageToken::NamedAnchor:
            case PageToken::Title: return;
        }
    }

    PageLayout Finish() {
        FinishLine();
        page_.contentHeight = lineTop_ + settings_.bottomMargin;
        return std::move(page_);
    }

private:
    int FullWidth() const { return right_ - settings_.leftMargin; }
    bool IsFull() const { return page_.runs.size() == PageLayout::kMaxRuns; }

    void AddText(const PageToken& token) {
        const BitmapFont& cell = GetStyleFont(token.style);
        lineHeight_ = std::max(lineHeight_, cell.height);
        lastTextHeight_ = cell.height;
        if (x_ > right_) FinishLine();
        const auto keep = [&](std::string_view text) {
            KeepRun({token.style, x_, 0, static_cast<int>(text.size()) * cell.width, cell.height, std::string(text)});
        };
        const auto cells = [&cell](int width) { return static_cast<std::size_t>(std::max(width, 0) / cell.width); };

        std::string_view rest = token.text;
        if (rest.size() <= cells(right_ - x_)) return keep(rest);
        while (!rest.empty()) {
            const std::size_t fit = cells(right_ - x_);
            if (rest.size() < fit) return keep(rest);
            const std::size_t taken = BreakAt(rest, fit, cells(FullWidth()));
            keep(rest.substr(0, taken));
            if (IsFull()) return;
            FinishLine();
            rest.remove_prefix(std::min(rest.find_first_not_of(' ', taken), rest.size()));
        }
    }

    /// How many characters stay on the line: up to the last blank, none when the word may fit the next line, else
    /// all but one of a full line.
    static std::size_t BreakAt(std::string_view text, std::size_t fit, std::size_t fullLine) {
        const std::size_t blank = text.substr(0, fit).rfind(' ');
        if (blank != std::string_view::npos && blank > 0) return blank;
        return fit == fullLine ? std::max<std::size_t>(fullLine, 2) - 1 : 0;
    }

    void AddImage(const PageToken& token) {
        if (x_ + token.width > right_) FinishLine();
        lineHeight_ = std::max(lineHeight_, token.height);
        KeepRun({token.style, x_, 0, token.width, token.height, {}});
        page_.contentWidth = std::max(page_.contentWidth, x_ + settings_.rightMargin);
    }

    void KeepRun(PageRun run) {
        x_ += run.width;
        if (IsFull()) return;
        if (run.style.link && linkRecorded_) ++page_.links.back().runCount;
        page_.runs.push_back(std::move(run));
    }

    int AlignmentShift() const {
        const PageRun& first = page_.runs[lineStart_];
        const int free = FullWidth() - (page_.runs.back().x + page_.runs.back().width - first.x);
        if (free <= 0 || first.style.alignment == Alignment::Left) return 0;
        return first.style.alignment == Alignment::Centre ? free / 2 : free;
    }

    void FinishLine() {
        const int shift = lineStart_ < page_.runs.size() ? AlignmentShift() : 0;
        for (; lineStart_ < page_.runs.size(); ++lineStart_) {
            page_.runs[lineStart_].x += shift;
            page_.runs[lineStart_].y = lineTop_ + lineHeight_;
        }
        lineTop_ = std::min(lineTop_ + lineHeight_ + settings_.lineSpacing, kTallestPage);
        lineHeight_ = lastTextHeight_;
        x_ = settings_.leftMargin;
    }

    const PageSettings& settings_;
    const int right_;
    PageLayout page_;
    int x_, lineTop_, lineHeight_ = 0, lastTextHeight_ = 0;
    std::size_t lineStart_ = 0;
    bool linkRecorded_ = false;
};

}  // namespace

const BitmapFont& GetStyleFont(const Style& style) {
    using enum symbols::ChartFontIndex;
    constexpr int kBySize[kLargestSize] = {kNormalFont, kNormalFont, kNormalFont, kLargeFont, kSmallFont, kSmallFont};
    return symbols::ChartFont(kBySize[style.Size() - kSmallestSize]);
}

PageLayout LayOutPage(const std::vector<PageToken>& tokens, const PageSettings& settings) {
    Typesetter typesetter(settings);
    for (const PageToken& token : tokens) typesetter.Add(token);
    return typesetter.Finish();
}

}  // namespace zarvo::engine::pilotbook
