#include "engine/content/pilotbook/page/page_builder.h"

#include <cstdlib>
#include <utility>

#include "engine/content/text_order.h"

namespace zarvo::engine::pilotbook {
namespace {

constexpr std::size_t kMaxStackedSizes = 75;
constexpr int kDefaultImageSide = 32;
constexpr long kLargestImageSide = 10000;
constexpr Style kPreformattedStyle{.size = kLargestSize, .alignment = Alignment::Right};

bool IsControl(char c) { return static_cast<unsigned char>(c) < ' '; }

/// With one blank for each run of control characters.
std::string Collapsed(std::string_view text) {
    std::string result;
    bool inRun = false;
    for (const char c : text) {
        if (!IsControl(c) || !inRun) result += IsControl(c) ? ' ' : c;
        inRun = IsControl(c);
    }
    return result;
}

/// 6 for "h1" down to 1 for "h6".
std::optional<int> HeadingSize(std::string_view element) {
    if (element.size() != 2 || element[0] != 'h' || element[1] < '1' || element[1] > '6') return std::nullopt;
    return kLargestSize - (element[1] - '1');
}

std::string ValueOf(const PageBuilder::Attributes& attributes, std::string_view name) {
    const auto found = attributes.find(name);
    return found == attributes.end() ? "" : found->second.value_or("");
}

std::optional<int> ImageSide(const std::string& value) {
    if (value.empty()) return std::nullopt;
    return static_cast<int>(std::clamp(std::strtol(value.c_str(), nullptr, 10), 0L, kLargestImageSide));
}

}  // namespace

void PageBuilder::Text(std::string_view text) {
    if (text.empty()) return;
    if (inTitle_) {
        if (!std::exchange(hasTitle_, true)) tokens_.push_back({PageToken::Title, {}, Collapsed(text)});
    } else if (preformatted_) {
        for (const char c : text) {
            if (!IsControl(c)) preformattedLine_ += c;
            if (c != '\n') continue;
            EndPreformattedLine();
            NewLine();
        }
    } else if (text.size() > 1 || !IsControl(text[0])) {
        tokens_.push_back({PageToken::Text, style_, Collapsed(text)});
    }
}

void PageBuilder::Begin(std::string_view element, const Attributes& attributes) {
    if (SwitchFlag(element, true)) return;
    if (const std::optional<int> size = HeadingSize(element)) {
        NewLine();
        PushSize(*size, true);
    }
    if (element == "a") BeginAnchor(attributes);
    if (element == "big") style_.size = static_cast<std::uint8_t>(std::min(style_.size + 1, kLargestSize));
    if (element == "small") style_.size = static_cast<std::uint8_t>(std::max(style_.size - 1, kSmallestSize));
    if (element == "br" || element == "center") NewLine();
    if (element == "center") style_.alignment = Alignment::Centre;
    if (element == "font") BeginFont(attributes);
    if (element == "img") AddImage(attributes);
    if (element == "p") BeginParagraph(attributes);
}

void PageBuilder::End(std::string_view element) {
    if (element == "pre") EndPreformattedLine();
    if (SwitchFlag(element, false)) return;
    if (HeadingSize(element)) {
        NewLine();
        PopSize(true);
    }
    if (element == "a") style_.link = false;
    if (element == "big") --style_.size;
    if (element == "small") ++style_.size;
    if (element == "br" || element == "center") NewLine();
    if (element == "center" || element == "p") style_.alignment = Alignment::Left;
    if (element == "font") PopSize(false);
    if (element == "p") ParagraphBreak();
}

void PageBuilder::Comment(std::string_view text) {
    if (!text.empty()) tokens_.push_back({PageToken::Comment, {}, Collapsed(text)});
}

std::vector<PageToken> PageBuilder::Finish() {
    EndPreformattedLine();
    return std::move(tokens_);
}

bool PageBuilder::SwitchFlag(std::string_view element, bool on) {
    const std::pair<std::string_view, bool*> flags[] = {{"b", &style_.bold},      {"i", &style_.italic},
                                                        {"u", &style_.underline}, {"strike", &style_.strike},
                                                        {"pre", &preformatted_},  {"title", &inTitle_}};
    for (const auto& [name, flag] : flags) {
        if (name != element) continue;
        *flag = on;
        return true;
    }
    return false;
}

void PageBuilder::BeginAnchor(const Attributes& attributes) {
    const bool link = attributes.contains("href");
    const auto found = attributes.find(link ? "href" : "name");
    if (found == attributes.end()) return;
    if (link) style_.link = true;
    tokens_.push_back({link ? PageToken::Link : PageToken::NamedAnchor, style_,
                       Collapsed(found->second.value_or("FILE-NOT-FOUND.htm"))});
}

void PageBuilder::BeginFont(const Attributes& attributes) {
    if (!attributes.contains("size")) return;
    const std::string value = ValueOf(attributes, "size");
    char* end = nullptr;
    const unsigned long size = std::strtoul(value.c_str(), &end, 10);  // a negative one is huge
    PushSize(end == value.c_str() ? style_.size
                                  : static_cast<int>(std::clamp<unsigned long>(size, kSmallestSize, kLargestSize)),
             false);
}

void PageBuilder::BeginParagraph(const Attributes& attributes) {
    const std::string alignment = Folded(ValueOf(attributes, "align"));
    if (alignment == "center") style_.alignment = Alignment::Centre;
    if (alignment == "left" || alignment == "justify") style_.alignment = Alignment::Left;
    if (alignment == "right") style_.alignment = Alignment::Right;
    ParagraphBreak();
}

void PageBuilder::AddImage(const Attributes& attributes) {
    const std::optional<int> width = ImageSide(ValueOf(attributes, "width"));
    const std::optional<int> height = ImageSide(ValueOf(attributes, "height"));
    tokens_.push_back({PageToken::Image,
                       style_,
                       {},
                       width.value_or(height.value_or(kDefaultImageSide)),
                       height.value_or(width.value_or(kDefaultImageSide))});
}

void PageBuilder::PushSize(int size, bool heading) {
    if (sizes_.size() < kMaxStackedSizes) sizes_.push_back({size, heading});
    style_.size = static_cast<std::uint8_t>(size);
}

void PageBuilder::PopSize(bool heading) {
    const auto top = std::find_if(sizes_.rbegin(), sizes_.rend(),
                                  [heading](const StackedSize& entry) { return entry.heading == heading; });
    if (top != sizes_.rend()) sizes_.erase(std::next(top).base());
    style_.size = static_cast<std::uint8_t>(sizes_.empty() ? kDefaultSize : sizes_.back().size);
}

void PageBuilder::ParagraphBreak() {
    const auto isNewLine = [this](std::size_t back) {
        return tokens_.size() >= back && tokens_[tokens_.size() - back].kind == PageToken::NewLine;
    };
    int lines = 2;
    if (tokens_.size() == 1 && isNewLine(1)) lines = 1;
    if (isNewLine(2)) lines = isNewLine(1) ? 0 : 1;
    while (lines-- > 0) NewLine();
}

void PageBuilder::EndPreformattedLine() {
    if (preformattedLine_.empty()) return;
    tokens_.push_back({PageToken::Text, kPreformattedStyle, std::exchange(preformattedLine_, {})});
}

}  // namespace zarvo::engine::pilotbook
