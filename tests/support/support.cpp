#include "tests/support/support.h"

#include <QDir>
#include <QFileInfo>

#include "platform/core/files.h"
#include "platform/core/library.h"

void PrintTo(const QString& text, std::ostream* out) { *out << '"' << text.toStdString() << '"'; }
void PrintTo(const QByteArray& bytes, std::ostream* out) { *out << bytes.toPercentEncoding(" ,*$!:;/").constData(); }
void PrintTo(const QPoint& point, std::ostream* out) { *out << point.x() << ',' << point.y(); }
void PrintTo(const QRect& rect, std::ostream* out) {
    *out << rect.x() << ',' << rect.y() << ' ' << rect.width() << 'x' << rect.height();
}

namespace zarvo::test {

QString Shipped(const QString& name) { return QDir(Library::Folder()).filePath(name); }

TemporaryBase::TemporaryBase()
    : folder_(qEnvironmentVariable("ZARVO_TEST_BASE", temporary_.path())), previous_(paths::BaseFolder()) {
    if (folder_.path() != temporary_.path() && !QDir().mkdir(folder_.path())) qFatal("ZARVO_TEST_BASE must not exist");
    paths::SetBaseFolder(folder_.path());
}

TemporaryBase::~TemporaryBase() {
    paths::SetBaseFolder(previous_);
    folder_.removeRecursively();
}

QString TemporaryBase::Path(const QString& name) const {
    return name.isEmpty() ? folder_.path() : paths::Resolve(name);
}

void TemporaryBase::Write(const QString& name, const QByteArray& bytes) const {
    QDir().mkpath(QFileInfo(Path(name)).path());
    QFile::remove(Path(name));
    QFile file(Path(name));
    if (file.open(QIODevice::WriteOnly)) file.write(bytes);
}

QByteArray TemporaryBase::Read(const QString& name) const { return files::Read(Path(name)).value_or(QByteArray()); }

}  // namespace zarvo::test
