// Stands in for the window system under the pilot book: it keeps what it was told and lets a test press things.
#pragma once

#include <array>

#include "platform/core/plain_window.h"

namespace zarvo::test {

class FakeHost : public WindowHost {
public:
    enum Button { kIndex, kPrevious, kNext };

    std::unique_ptr<PlainWindow> MakeWindow(QRect, const QStringList&, PlainWindow::Handlers given) override {
        handlers = std::move(given);
        enabled = {true, true, true};
        return std::make_unique<Window>(*this);
    }

    void Click(QPoint point) const {
        handlers.press(point);
        handlers.release(point);
    }

    PlainWindow::Handlers handlers;
    QImage picture;
    std::array<bool, 3> enabled{};
    int documentHeight = 0, pageHeight = 0, position = 0;

private:
    struct Window : PlainWindow {
        explicit Window(FakeHost& owner) : host(owner) {}
        void ShowPicture(const QImage& shown) override { host.picture = shown; }
        void EnableButton(int button, bool on) override { host.enabled.at(static_cast<std::size_t>(button)) = on; }
        void SetScrollBar(int document, int page, int at) override {
            std::tie(host.documentHeight, host.pageHeight, host.position) = std::tuple(document, page, at);
        }
        FakeHost& host;
    };
};

}  // namespace zarvo::test
