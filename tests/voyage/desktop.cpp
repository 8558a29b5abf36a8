#include "tests/voyage/desktop.h"

#include <QFile>
#include <QtEndian>

namespace zarvo::test {
namespace {

// The server keeps its screen in a file in the XWD format: a header of 32-bit numbers, a palette, and the pixels.
enum Field { kHeaderSize = 0, kWidth = 4, kHeight = 5, kBytesPerLine = 12, kPaletteEntries = 19 };
constexpr int kPaletteEntrySize = 12;

}  // namespace

Desktop::Desktop(QSize size)
    : server_("Xvfb", {"-displayfd", "1", "-screen", "0", QString("%1x%2x24").arg(size.width()).arg(size.height()),
                       "-fbdir", folder_.path(), "-nocursor", "-noreset", "-r", "-s", "0", "-nolisten", "tcp"}),
      environment_(QProcessEnvironment::systemEnvironment()) {
    // Nothing of the desktop that the test was started from may change the program's looks.
    for (const QString& name : environment_.keys())
        if (name.startsWith("QT_") || name.contains("DESKTOP") || name.contains("SESSION")) environment_.remove(name);
    environment_.insert("DISPLAY", ':' + server_.AwaitLine());
    environment_.insert("QT_QPA_PLATFORM", "xcb");
    environment_.insert("XDG_RUNTIME_DIR", folder_.path());
}

QImage Desktop::Screen() const {
    QFile file(folder_.filePath("Xvfb_screen0"));
    const uchar* bytes = file.open(QIODevice::ReadOnly) ? file.map(0, file.size()) : nullptr;
    if (!bytes) throw Aground("the screen can't be read");
    const auto field = [bytes](Field number) { return qFromBigEndian<qint32>(bytes + number * sizeof(qint32)); };
    const uchar* pixels = bytes + field(kHeaderSize) + field(kPaletteEntries) * kPaletteEntrySize;
    return QImage(pixels, field(kWidth), field(kHeight), field(kBytesPerLine), QImage::Format_RGB32).copy();
}

void Desktop::Input(const QString& commands) const { Process("xdotool", commands.split(' '), environment_).AwaitEnd(); }

}  // namespace zarvo::test
