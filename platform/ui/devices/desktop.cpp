#include <QApplication>
#include <QMessageBox>
#include <QScreen>
#include <QWindow>

#include "platform/core/log.h"
#include "platform/ui/devices/real.h"

namespace zarvo {
namespace {

// Other window systems let no program take the keys or move the pointer.
bool IsX11() { return QGuiApplication::platformName() == "xcb"; }

class GrabbingKeyLock : public KeyLock {
public:
    void Lock(bool on) override {
        if (!IsX11()) return;
        for (QWindow* window : QGuiApplication::topLevelWindows())
            if (window->isVisible() && window->type() == Qt::Window) window->setKeyboardGrabEnabled(on);
    }
};

class DesktopMessageBoxes : public MessageBoxes {
public:
    bool Show(Waiter& waiter, const QString& title, const QString& text, bool withCancel) override {
        Log(title + ": " + text);
        QMessageBox box(QMessageBox::Warning, title, text, QMessageBox::Ok, QApplication::activeWindow());
        if (withCancel) box.addButton(QMessageBox::Cancel);
        box.setTextFormat(Qt::PlainText);
        box.setModal(true);
        box.show();
        return waiter.Until([&] { return !box.isVisible(); }) && box.clickedButton() == box.button(QMessageBox::Ok);
    }
};

}  // namespace

Devices Devices::Real() {
    return {.clock = std::make_unique<SystemClock>(),
            .screen = {.size = QGuiApplication::primaryScreen()->size()},
            .movesPointer = IsX11(),
            .serial = MakeSerialDevices(),
            .sound = MakeSound(),
            .printer = MakePrinter(),
            .keyLock = std::make_unique<GrabbingKeyLock>(),
            .messageBoxes = std::make_unique<DesktopMessageBoxes>()};
}

}  // namespace zarvo
