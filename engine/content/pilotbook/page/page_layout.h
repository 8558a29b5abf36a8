// Lays the tokens of a page out as runs: pieces of text and empty image boxes on lines that wrap at the view's width.
// Every font has one fixed cell, so nothing is measured. All lengths are pixels from the page's top left corner.
#pragma once

#include <vector>

#include "engine/content/pilotbook/page/tokens.h"

namespace zarvo::engine::pilotbook {

struct PageSettings {
    int viewWidth = 0, viewHeight = 0;
    int leftMargin = 10, topMargin = 5, rightMargin = 5, bottomMargin = 8;
    int lineSpacing = 3;
};

struct PageRun {
    Style style;
    int x = 0, y = 0;  ///< Where its top left corner is drawn: one line's height below the top of its line.
    int width = 0, height = 0;
    std::string text;
};

struct PageLink {
    std::string target;
    std::size_t firstRun = 0, runCount = 0;

    bool HasRun(std::size_t run) const { return run >= firstRun && run < firstRun + runCount; }
};

struct PageComment {
    std::string text;
    std::size_t run = 0;  ///< The first of its line; beyond the runs when none follows.
};

struct PageLayout {
    /// What a page holds beyond these is left out.
    static constexpr std::size_t kMaxRuns = 9999, kMaxLinks = 250, kMaxComments = 100;

    std::vector<PageRun> runs;
    std::vector<PageLink> links;
    std::vector<PageComment> comments;
    int contentWidth = 0, contentHeight = 0;
};

PageLayout LayOutPage(const std::vector<PageToken>& tokens, const PageSettings& settings);

}  // namespace zarvo::engine::pilotbook
