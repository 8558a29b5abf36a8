// Turns the texts, elements and comments of an HTML page into tokens. It knows no parser and asks for no nesting.
#pragma once

#include <map>
#include <optional>
#include <string_view>
#include <vector>

#include "engine/content/pilotbook/page/tokens.h"

namespace zarvo::engine::pilotbook {

class PageBuilder {
public:
    /// By their names in small letters; an attribute may be there without a value.
    using Attributes = std::map<std::string, std::optional<std::string>, std::less<>>;

    void Text(std::string_view text);
    /// Elements are named in small letters. One that has no effect is passed over.
    void Begin(std::string_view element, const Attributes& attributes = {});
    void End(std::string_view element);
    void Comment(std::string_view text);
    std::vector<PageToken> Finish();

    bool InPreformatted() const { return preformatted_; }

private:
    struct StackedSize {
        int size;
        bool heading;
    };

    bool SwitchFlag(std::string_view element, bool on);
    void BeginAnchor(const Attributes& attributes);
    void BeginFont(const Attributes& attributes);
    void BeginParagraph(const Attributes& attributes);
    void AddImage(const Attributes& attributes);
    void PushSize(int size, bool heading);
    void PopSize(bool heading);
    void NewLine() { tokens_.push_back({PageToken::NewLine}); }
    void ParagraphBreak();
    void EndPreformattedLine();

    std::vector<PageToken> tokens_;
    Style style_;
    std::vector<StackedSize> sizes_{{kDefaultSize, false}};
    bool inTitle_ = false, hasTitle_ = false, preformatted_ = false;
    std::string preformattedLine_;
};

}  // namespace zarvo::engine::pilotbook
