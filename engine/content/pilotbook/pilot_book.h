// The document behind the pilot-book window: which page is shown, how far it is scrolled, and where the buttons and
// links lead.
//
// A book opens in list mode when the port's pages hold sections marked with its name: only those are shown, one at a
// time. Otherwise, and after any link, it is in numbered mode and shows whole pages of one folder.
#pragma once

#include <QSize>

#include "engine/content/pilotbook/page/page_document.h"
#include "engine/content/pilotbook/page_files.h"

namespace zarvo::engine {

class PilotBook {
public:
    enum class Mode { None, List, Numbered };
    enum class Scrolling { Up, Down, PreviousLink, NextLink, PageDown, PageUp };

    struct Navigation {
        bool previous = false, next = false;
    };

    PilotBook(const std::string& chartFolder, QSize view);

    /// Shows the first of the port's pages; false when there is nothing to show.
    bool LoadPages(std::string_view portName, const std::vector<std::string>& pageNames);

    // Each gives false, and the page stays, when there is nowhere to go.
    bool StepForward();
    bool StepBack();
    /// The page "index" one folder above the shown page.
    bool ShowIndex();
    bool FollowLink();
    Navigation GetNavigation() const;

    /// The point is one of the view. The link is scrolled clear of the view's edges.
    bool SelectLinkAt(QPoint point);
    /// Up and down go by the amount, or by one line.
    void Scroll(Scrolling how, int amount = 0);
    int LineStep() const;
    /// Of what can be scrolled through: the section, or the page.
    int DocumentHeight() const { return shown_.bottom - shown_.top; }
    int ScrollPosition() const { return position_ - shown_.top; }

    void Draw(Canvas& canvas) const;
    const pilotbook::PageDocument& Page() const { return page_; }

private:
    /// A stretch of a page, between two heights.
    struct Section {
        pilotbook::PagePath page;
        int top = 0, bottom = 0;
    };

    std::optional<pilotbook::PageDocument> ReadPage(const pilotbook::PagePath& path) const;
    std::vector<Section> FindSections(const pilotbook::PagePath& path, std::string_view key) const;
    bool LoadPage(const Section& section, Mode mode);
    bool ShowSection(std::size_t index);
    bool ShowWholePage(const pilotbook::PagePath& path);
    bool OpenLinkedPage(const std::optional<pilotbook::PagePath>& path);
    bool LoadNumberedPage(int number);
    void ScrollTo(int position);
    void ShowSelectedLink();

    pilotbook::PageFiles files_;
    pilotbook::PageSettings settings_;
    Mode mode_ = Mode::None;
    pilotbook::PageDocument page_;
    Section shown_;
    int position_ = 0;  ///< The page's height at the top of the view.

    std::vector<Section> sections_;
    std::size_t section_ = 0;

    pilotbook::NumberedBook book_;
    int pageNumber_ = 0;
    int firstPageNumber_ = 0;  ///< Where a link led into the book: going back from there leads to its index.
};

}  // namespace zarvo::engine
