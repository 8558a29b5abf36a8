// The little that the engine needs of a window system, for the pilot book. A window handle in a C function is a
// pointer to a WindowHost; platform/ui implements both interfaces.
#pragma once

#include <QImage>
#include <QRect>
#include <QStringList>
#include <functional>
#include <memory>

namespace zarvo {

enum class ScrollAction { LineUp, LineDown, PageUp, PageDown, Thumb, Top, Bottom };

/// A child window: a picture with a row of buttons over its top and a vertical scroll bar. Destroying it closes it.
/// It may outlive its host, and then shows nothing.
class PlainWindow {
public:
    struct Handlers {
        std::function<void(int button)> button;
        std::function<void(QPoint)> press;
        std::function<void(QPoint)> release;
        std::function<void(ScrollAction, int thumbPosition)> scroll;
    };
    static constexpr int kButtonHeight = 25;
    static constexpr int kScrollBarWidth = 15;

    virtual ~PlainWindow() = default;
    /// Shown from the window's top left corner, under the buttons.
    virtual void ShowPicture(const QImage& picture) = 0;
    virtual void EnableButton(int button, bool enabled) = 0;
    /// The bar is hidden when the page holds all.
    virtual void SetScrollBar(int documentHeight, int pageHeight, int position) = 0;
};

class WindowHost {
public:
    virtual ~WindowHost() = default;
    /// The buttons share the width that the scroll bar leaves.
    virtual std::unique_ptr<PlainWindow> MakeWindow(QRect place, const QStringList& buttons,
                                                    PlainWindow::Handlers handlers) = 0;
};

}  // namespace zarvo
