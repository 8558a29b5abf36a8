#include "platform/core/files.h"

#include <fcntl.h>
#include <unistd.h>

#include <QDir>
#include <QFileInfo>
#include <QSaveFile>
#include <cerrno>
#include <cstdio>
#include <filesystem>

#include "platform/core/late_saves.h"
#include "platform/core/log.h"
#include "platform/core/paths.h"
#include "platform/core/text.h"

namespace zarvo::files {
namespace {

constexpr qint64 kCopyBlock = 1 << 20;
constexpr qint64 kLargestRead = qint64(1) << 30;

constinit const FailingDisk* failingDisk = nullptr;

// The real path, once no earlier save is on its way there.
QString Resolve(const QString& name) {
    QString path = paths::Resolve(name);
    late::WaitFor(path);
    return path;
}

bool Refused(const QString& path) { return failingDisk && failingDisk->Fails(path, FailingDisk::At::Writing); }
bool IsBroken(const QString& path) { return failingDisk && failingDisk->Fails(path, FailingDisk::At::Reading); }

bool Failed(const char* action, const QString& name, const QString& reason) {
    Log(QString("could not %1 %2: %3").arg(action, name, reason));
    return false;
}

bool WriteAll(QFileDevice& file, const QByteArray& bytes) {
    if (!Refused(file.fileName())) return file.write(bytes) == bytes.size();
    file.write(bytes.left(bytes.size() / 2));
    return false;
}

// A new name survives a power cut only when its folder has reached the disk too.
void FlushFolderOf(const QString& path) {
    const int folder =
        ::open(QFile::encodeName(QFileInfo(path).path()).constData(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (folder < 0) return;
    ::fsync(folder);
    ::close(folder);
}

bool MoveOver(const QString& realPath, const QString& target) {
    return std::rename(QFile::encodeName(realPath).constData(), QFile::encodeName(target).constData()) == 0;
}

// As a file is that came from a CD, or was copied by another user.
bool IsReadOnly(const QString& realPath) {
    const QFileInfo file(realPath);
    return file.exists() && !file.isWritable();
}

bool ReplaceAt(const QString& realPath, const QString& name, const std::function<bool(QFileDevice&)>& fill) {
    // QSaveFile refuses a read-only file, though its folder allows to replace it.
    const QString newPath = IsReadOnly(realPath) ? realPath + ".new" : realPath;
    QSaveFile file(newPath);
    if (!file.open(QIODevice::WriteOnly) || !fill(file) || !file.flush() || ::fsync(file.handle()) != 0 ||
        !file.commit())
        return Failed("save", name, file.errorString());
    if (newPath != realPath && !MoveOver(newPath, realPath)) {
        const QString reason = qt_error_string();
        QFile::remove(newPath);
        return Failed("replace", name, reason);
    }
    FlushFolderOf(file.fileName());
    return true;
}

bool CopyTo(const QString& realFrom, const QString& realTo, const QString& name) {
    QFile source(realFrom);
    if (!QFileInfo(source).isFile() || !source.open(QIODevice::ReadOnly))
        return Failed("copy to", name, source.errorString());
    return ReplaceAt(realTo, name, [&](QFileDevice& file) {
        while (source.pos() < source.size()) {
            const QByteArray block = source.read(kCopyBlock);
            if (block.isEmpty() || !WriteAll(file, block)) return false;
        }
        return true;
    });
}

// Square brackets are plain characters, and "*.*" also matches a name without a dot.
QStringList FiltersOf(const QString& patterns) {
    return QString(patterns).replace("*.*", "*").replace("[", "[[]").split(u';');
}

QStringList Entries(const QString& folder, const QString& patterns, QDir::Filters kind) {
    const QString path = Resolve(folder);
    if (path.isEmpty()) return {};
    const QStringList filters = FiltersOf(patterns);
    const QStringList onTheirWay = kind.testFlag(QDir::Files) ? late::FilesIn(path) : QStringList();
    QStringList names = QDir(path).entryList(filters, kind, QDir::Name | QDir::IgnoreCase);
    for (QString& name : names) name = paths::Composed(name);
    names.removeDuplicates();
    for (const QString& name : onTheirWay) {
        if (names.contains(name) || !QDir::match(filters, name)) continue;
        names << name;
        names.sort(Qt::CaseInsensitive);
    }
    return names;
}

// Writes at an offset of a file and flushes it. A failure leaves the file as long as it was.
bool WriteInto(const QString& path, const QString& name, qint64 offset, const QByteArray& bytes) {
    QFile file(path);
    if (IsReadOnly(path) && !CopyTo(path, path, name)) return false;  // the copy may be written
    if (!file.open(QIODevice::ReadWrite | QIODevice::Unbuffered)) return Failed("open", name, file.errorString());
    const qint64 size = file.size();
    if (!file.seek(offset) || !WriteAll(file, bytes) || ::fdatasync(file.handle()) != 0) {
        const QString reason = file.errorString();
        file.resize(size);
        return Failed("write", name, reason);
    }
    if (size == 0) FlushFolderOf(path);
    return true;
}

// Does it now, once no earlier save is on its way to the file, or leaves it to the thread.
bool NowOrLater(const QString& name, const std::function<bool(const QString& path)>& write) {
    const QString path = paths::Resolve(name);
    if (late::Takes(path, name, [=] { return write(path); })) return true;
    late::WaitFor(path);
    return write(path);
}

}  // namespace

bool Exists(const QString& name) {
    const QString path = paths::Resolve(name);
    return late::Has(path) || QFileInfo(path).isFile();
}
bool FolderExists(const QString& name) { return QFileInfo(Resolve(name)).isDir(); }
bool IsWritable(const QString& name) { return QFileInfo(Resolve(name)).isWritable() && !Refused(Resolve(name)); }

QDateTime SavedAt(const QString& name) { return QFileInfo(Resolve(name)).lastModified(); }

qint64 Size(const QString& name) {
    const QFileInfo file(Resolve(name));
    return file.isFile() ? file.size() : -1;
}

QStringList List(const QString& folder, const QString& patterns) { return Entries(folder, patterns, QDir::Files); }
QStringList ListWithHidden(const QString& folder, const QString& patterns) {
    QStringList names = Entries(folder, patterns, QDir::Files | QDir::Hidden);
    names.removeIf([](const QString& name) { return name.startsWith("._"); });
    return names;
}
QStringList ListFolders(const QString& folder) { return Entries(folder, "*", QDir::Dirs | QDir::NoDotAndDotDot); }

// QDir doesn't say that a listing has broken off.
std::optional<Listing> ListWhole(const QString& folder, const QString& patterns) {
    using std::filesystem::file_type;
    const QString path = Resolve(folder);
    const QStringList filters = FiltersOf(patterns);
    Listing listing;
    std::error_code error;
    std::filesystem::directory_iterator entry(path.toStdString(), error);
    for (; !error && entry != std::filesystem::directory_iterator(); entry.increment(error)) {
        const QString name = paths::Composed(QFile::decodeName(entry->path().filename().c_str()));
        std::error_code reason;
        const file_type kind = entry->status(reason).type();
        if (kind == file_type::none) return std::nullopt;
        if (name.startsWith(u'.')) continue;
        if (kind == file_type::directory) listing.folders << name;
        if (kind == file_type::regular && QDir::match(filters, name)) listing.files << name;
    }
    const bool whole = !error || error == std::errc::no_such_file_or_directory;
    return whole && !IsBroken(path) ? std::optional(listing) : std::nullopt;
}

std::optional<QByteArray> Read(const QString& name, qint64 offset, qint64 count) {
    QFile file(Resolve(name));
    if (!QFileInfo(file).isFile() || IsBroken(file.fileName()) || !file.open(QIODevice::ReadOnly) || offset < 0 ||
        !file.seek(offset))
        return std::nullopt;
    const qint64 left = std::max<qint64>(file.size() - offset, 0);
    const qint64 wanted = count < 0 ? left : std::min(count, left);
    if (wanted > kLargestRead) return std::nullopt;
    QByteArray bytes = file.read(wanted);
    return bytes.size() == wanted ? std::optional(std::move(bytes)) : std::nullopt;
}

std::optional<QByteArray> ReadIfThere(const QString& name, qint64 offset, qint64 count) {
    auto bytes = Read(name, offset, count);
    const auto isMissing = [path = Resolve(name)] {
        return path.isEmpty() || (::access(QFile::encodeName(path).constData(), F_OK) != 0 && errno == ENOENT);
    };
    return bytes || !isMissing() ? bytes : QByteArray();
}

std::optional<QStringList> ReadLines(const QString& name) {
    auto bytes = Read(name);
    if (!bytes) return std::nullopt;
    QStringList lines;
    for (const QByteArray& line : bytes->replace("\r\n", "\n").replace('\r', '\n').split('\n'))
        lines << text::DecodeField(line);
    if (lines.back().isEmpty()) lines.removeLast();
    return lines;
}

bool Save(const QString& name, const QByteArray& bytes) {
    return NowOrLater(name, [=](const QString& path) {
        return ReplaceAt(path, name, [&](QFileDevice& file) { return WriteAll(file, bytes); });
    });
}

bool SaveIfChanged(const QString& name, const QByteArray& bytes) {
    const bool onItsWay = late::Has(paths::Resolve(name));  // then reading it would wait
    return (!onItsWay && Read(name, 0, bytes.size() + 1) == bytes) || Save(name, bytes);
}

bool SaveNew(const QString& folder, const QString& file, const QByteArray& bytes) {
    const QString realFolder = Resolve(folder), path = realFolder + u'/' + file;
    if (realFolder.isEmpty() || !paths::IsPlainName(file) || QFileInfo::exists(path))
        return Failed("save", folder + file, "the name is not free");
    return ReplaceAt(path, folder + file, [&](QFileDevice& out) { return WriteAll(out, bytes); });
}

bool SaveLines(const QString& name, const QStringList& lines) { return Save(name, text::EncodeLines(lines)); }

// QSaveFile would wait for the disk.
bool SaveUnflushed(const QString& name, const QByteArray& bytes) {
    const QString path = Resolve(name);
    QFile file(path + ".new");
    if (!path.isEmpty() && file.open(QIODevice::WriteOnly) && WriteAll(file, bytes) && file.flush() &&
        MoveOver(file.fileName(), path))
        return true;
    const QString reason = qt_error_string();
    if (file.isOpen()) file.remove();
    return Failed("save", name, reason);
}

bool Append(const QString& name, const QByteArray& bytes) {
    return NowOrLater(name, [=](const QString& path) { return WriteInto(path, name, QFileInfo(path).size(), bytes); });
}

bool Complete(const QString& name, const QByteArray& bytes, qint64 known) {
    return NowOrLater(name, [=](const QString& path) {
        const QFileInfo file(path);
        const qint64 held = std::min(known, file.size());
        if (held == bytes.size()) return true;
        if (!QDir().mkpath(file.path())) return Failed("make the folder of", name, qt_error_string());
        return WriteInto(path, name, held, bytes.mid(held));
    });
}

bool Copy(const QString& from, const QString& to) { return CopyTo(Resolve(from), Resolve(to), to); }

bool Rename(const QString& from, const QString& to) {
    const QString target = Resolve(to);
    if (Refused(target) || !MoveOver(Resolve(from), target)) return Failed("rename", from, qt_error_string());
    FlushFolderOf(target);
    return true;
}

bool Remove(const QString& name) {
    QFile file(Resolve(name));
    return !file.exists() || file.remove() || Failed("delete", name, file.errorString());
}

bool MakeFolder(const QString& name) {
    const QString path = Resolve(name);
    return (!path.isEmpty() && QDir().mkpath(path)) || Failed("make", name, qt_error_string());
}

bool RemoveFolder(const QString& name) {
    const QString path = Resolve(name);
    return !path.isEmpty() && path != paths::BaseFolder() && QDir(path).removeRecursively();
}

FailingDisk::FailingDisk(std::function<bool(const QString&)> fails, At what) : fails_(std::move(fails)), what_(what) {
    FinishLateSaves();
    failingDisk = this;
}
FailingDisk::FailingDisk(const QString& part, At what)
    : FailingDisk([part](const QString& path) { return path.contains(part, Qt::CaseInsensitive); }, what) {}
FailingDisk::~FailingDisk() {
    FinishLateSaves();
    failingDisk = nullptr;
}

}  // namespace zarvo::files
