// The engine's one window: a pilot book under the buttons "Index", "Prev" and "Next", with a scroll bar.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/content/pilotbook/pilot_book.h"
#include "platform/core/plain_window.h"

namespace zarvo::engine {

class PilotBookWindow {
public:
    /// The books lie in its folder "PB".
    void SetFolder(const std::string& chartFolder) { chartFolder_ = chartFolder; }

    /// Replaces the window that was open. False when no page can be shown; the window then says so.
    bool Open(WindowHost& parent, QRect place, std::string_view portName, const std::vector<std::string>& pageNames);

private:
    enum Button { kIndex, kPrevious, kNext };

    void OnButton(int button);
    void OnPress(QPoint point);
    void OnRelease(QPoint point);
    void OnScroll(ScrollAction action, int thumbPosition);
    void Refresh();
    void ShowNotFound();

    std::string chartFolder_;
    QSize pageSize_;
    std::optional<PilotBook> book_;
    std::optional<QPoint> pressedLinkAt_;
    std::unique_ptr<PlainWindow> window_;
};

}  // namespace zarvo::engine
