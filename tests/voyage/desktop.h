// An X server of the test's own, with a mouse, a keyboard and a screen that can be read. It has no window manager.
#pragma once

#include <QImage>
#include <QTemporaryDir>

#include "tests/voyage/process.h"

namespace zarvo::test {

class Desktop {
public:
    explicit Desktop(QSize size);

    /// For a program that is to run on it.
    const QProcessEnvironment& Environment() const { return environment_; }
    QImage Screen() const;
    /// Commands of xdotool: "mousemove 10 20 click 1".
    void Input(const QString& commands) const;

private:
    QTemporaryDir folder_;
    Process server_;
    QProcessEnvironment environment_;
};

}  // namespace zarvo::test
