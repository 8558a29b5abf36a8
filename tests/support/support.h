// What tests of every kind share: readable Qt values in failures, a temporary base folder, and file access.
#pragma once

#include <QByteArray>
#include <QDir>
#include <QPoint>
#include <QRect>
#include <QString>
#include <QTemporaryDir>
#include <ostream>

#include "platform/core/paths.h"

void PrintTo(const QString& text, std::ostream* out);
void PrintTo(const QByteArray& bytes, std::ostream* out);
void PrintTo(const QPoint& point, std::ostream* out);
void PrintTo(const QRect& rect, std::ostream* out);

namespace zarvo::test {

/// The real path of `name` in the base folder that the build made (shipped charts, libraries, data).
QString Shipped(const QString& name = {});

/// An empty folder that stands for "C:\" while the object lives. Questions can show its path, so runs that are to be
/// compared name it in ZARVO_TEST_BASE.
class TemporaryBase {
public:
    TemporaryBase();
    ~TemporaryBase();

    QString Path(const QString& name = {}) const;
    /// Writes a file, making its folders.
    void Write(const QString& name, const QByteArray& bytes) const;
    /// The file's bytes; empty when it is missing.
    QByteArray Read(const QString& name) const;

private:
    QTemporaryDir temporary_;
    QDir folder_;
    QString previous_;
};

}  // namespace zarvo::test
