// What the program needs of the computer around it. `Devices::Real` makes the real ones; tests bring their own.
#pragma once

#include <QImage>
#include <QLineF>
#include <QRect>
#include <future>
#include <memory>
#include <vector>

#include "platform/core/canvas.h"
#include "platform/core/clock.h"
#include "platform/ui/serial.h"
#include "platform/ui/waiter.h"

namespace zarvo {

/// In logical pixels, 96 to the inch.
struct Screen {
    /// The inside of the main window in full screen.
    QSize size{1280, 800};
    int dotsPerInch = kPixelsPerInch;
};

enum class SoundName { Alarm, Notify, Click, Shutter, Arrow };
enum class SoundFault { None, NoFile, NoDevice };

class Sound {
public:
    virtual ~Sound() = default;
    /// Starts it and returns at once. One that still plays is left alone. Without a sound device there is silence.
    virtual void Play(SoundName sound) = 0;
    /// Finds out, in silence, whether alarms can be heard. With a sound server that hangs the answer never comes.
    virtual std::future<SoundFault> Check() = 0;
    /// Only looks whether there is an output. Of a server it opens none: one by radio would wake up.
    virtual std::future<SoundFault> LookForOutput() = 0;
};

/// Places are in points (1/72 inch) from the top left of the printable area.
struct PrintPage {
    struct Text {
        QPointF at;
        QString text;
        Font font;
    };
    struct Picture {
        QRectF place;
        QImage image;
    };
    std::vector<Text> texts;
    std::vector<Picture> pictures;
    std::vector<QLineF> lines;
};

enum class Orientation { Portrait, Landscape };

struct PrintResult {
    bool done = false;
    QString pdf;  ///< without a printer the pages go to this file in the base folder
};

/// The default printer. Both calls wait for the print server; one that doesn't answer counts as no printer.
class Printer {
public:
    virtual ~Printer() = default;
    virtual QSizeF PageSize(Waiter& waiter, Orientation orientation) const = 0;
    virtual PrintResult Print(Waiter& waiter, const QString& title, const std::vector<PrintPage>& pages,
                              Orientation orientation) = 0;
};

/// Takes the task-switching keys from the desktop, where it allows that; they then reach the main window as keys.
class KeyLock {
public:
    virtual ~KeyLock() = default;
    /// False where task switching is to stay with the desktop; `Lock` is then not called.
    virtual bool IsOffered() const { return false; }
    virtual void Lock(bool on) = 0;
};

/// The desktop's own box, for what must be said before or outside the program's panels.
class MessageBoxes {
public:
    virtual ~MessageBoxes() = default;
    /// True for OK.
    virtual bool Show(Waiter& waiter, const QString& title, const QString& text, bool withCancel) = 0;
};

struct Devices {
    static Devices Real();

    std::unique_ptr<Clock> clock;
    Waiter::Idle idle;
    Screen screen;
    bool movesPointer = false;
    std::unique_ptr<SerialDevices> serial;
    std::unique_ptr<Sound> sound;
    std::unique_ptr<Printer> printer;
    std::unique_ptr<KeyLock> keyLock;
    std::unique_ptr<MessageBoxes> messageBoxes;
};

}  // namespace zarvo
