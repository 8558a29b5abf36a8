// The lines of the rule and art files. "#" starts a comment, and an indented line continues the one before it.
#pragma once

#include <QFile>
#include <QStringList>
#include <stdexcept>

namespace zarvo::symbols {

[[noreturn]] inline void Refuse(const QString& message) { throw std::runtime_error(message.toStdString()); }

inline double ToNumber(const QString& word) {
    bool ok = false;
    const double number = word.toDouble(&ok);
    return ok ? number : (Refuse('"' + word + "\" is no number"), 0);
}

/// Calls `take` with each line of a file that exists, and puts the line in front of what it refuses.
template <class Take>
void ForSourceLines(const QString& path, Take take) {
    QFile file(path);
    if (!file.exists()) return;
    if (!file.open(QIODevice::ReadOnly)) Refuse("cannot read " + path);
    QStringList lines;
    for (const QString& raw : QString::fromUtf8(file.readAll()).split('\n')) {
        const QString line = raw.section('#', 0, 0).simplified();
        if (line.isEmpty()) continue;
        if (raw.startsWith(' ') && !lines.isEmpty()) {
            lines.back() += ' ' + line;
        } else {
            lines << line;
        }
    }
    for (const QString& line : lines) {
        try {
            take(line);
        } catch (const std::runtime_error& error) {
            Refuse(path + ": " + line.left(60) + ": " + error.what());
        }
    }
}

}  // namespace zarvo::symbols
