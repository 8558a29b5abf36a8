#include <QApplication>
#include <QMessageBox>
#include <QScreen>
#include <QWindow>

#include "platform/core/log.h"
#include "platform/ui/devices/real.h"

namespace zarvo {
namespace {

class GrabbingKeyLock : public KeyLock {
public:
    void Lock(bool on) override {
        if (QGuiApplication::platformName() != "xcb") return;
        for (QWindow* window : QGuiApplication::topLevelWindows())
            if (window->isVisible() && window->type() == Qt::Window) window->setKeyboardGrabEnabled(on);
    }
};

class DesktopMessageBoxes : public MessageBoxes {
public:
    void Show(Waiter& waiter, const QString& title, const QString& text) override {
        Log(title + ": " + text);
        QMessageBox box(QMessageBox::Warning, title, text, QMessageBox::Ok, QApplication::activeWindow());
        box.setTextFormat(Qt::PlainText);
        box.setModal(true);
        box.show();
        waiter.Until([&] { return !box.isVisible(); });
    }
};

}  // namespace

Devices Devices::Real() {
    return {.clock = std::make_unique<SystemClock>(),
            .screen = {.size = QGuiApplication::primaryScreen()->size()},
            .movesPointer = QGuiApplication::platformName() == "xcb",
            .serial = MakeSerialDevices(),
            .sound = MakeSound(),
            .printer = MakePrinter(),
            .keyLock = std::make_unique<GrabbingKeyLock>(),
            .messageBoxes = std::make_unique<DesktopMessageBoxes>()};
}

}  // namespace zarvo
