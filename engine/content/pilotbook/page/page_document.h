// One laid-out page: drawing it, its selected link, and the search for the comments that mark its sections.
#pragma once

#include <QPoint>
#include <optional>
#include <string_view>

#include "engine/content/pilotbook/page/page_layout.h"

namespace zarvo {
class Canvas;
}

namespace zarvo::engine::pilotbook {

enum class Seek { First, Previous, Next };

class PageDocument {
public:
    PageDocument() = default;
    PageDocument(std::string_view html, const PageSettings& settings, const std::string& address = {});

    const PageLayout& Layout() const { return layout_; }

    /// Fills the canvas and draws the runs that lie wholly between the page's heights `top` and `bottom`.
    void DrawPage(Canvas& canvas, int top, int bottom) const;

    /// Null when none is selected.
    const PageLink* SelectedLink() const { return selectedLink_ ? &layout_.links[*selectedLink_] : nullptr; }
    /// The top of the link's line.
    int LinkTop(const PageLink& link) const;
    /// False, and the selection stays, when there is no such link.
    bool StepPageLink(Seek seek);
    /// Selects the link at a point of the page, or none.
    bool PageLinkAt(QPoint point);

    /// The first, or from the one last found the previous or next, comment that begins with the key in either letter
    /// case. Gives the first run of its line; after the last line, an empty run at the page's end.
    std::optional<PageRun> FindPageComment(Seek seek, std::string_view key);

private:
    PageRun RunOrEnd(std::size_t run) const;

    PageSettings settings_;
    PageLayout layout_;
    std::optional<std::size_t> selectedLink_;
    int currentComment_ = -1;
};

}  // namespace zarvo::engine::pilotbook
