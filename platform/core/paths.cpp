#include "platform/core/paths.h"

#include <QDir>
#include <QFile>
#include <QFileInfo>

#include "platform/core/files.h"

namespace zarvo::paths {
namespace {

struct Drives {
    QString base = QDir::currentPath();
    std::optional<QStringList> cards;  // scanned at first need
    QStringList everMounted;           // the roots of all cards so far
};

// The root object of this library.
Drives& TheDrives() {
    static Drives drives;
    return drives;
}

QString Slashed(QString name) { return name.replace(u'\\', u'/'); }
bool HasDrive(const QString& name) { return name.size() >= 2 && name[1] == u':' && name[0].isLetter(); }

QString DriveRoot(char letter) {
    if (letter == kBaseDrive) return TheDrives().base;
    if (!TheDrives().cards) ScanCards();
    return TheDrives().cards->value(letter - kFirstCardDrive);
}

QString MatchingEntry(const QString& folder, const QString& part) {
    if (QFileInfo::exists(folder + u'/' + part)) return part;
    // A file named by a number, as a vessel's is, can differ only in its ending; its folder may hold many thousands.
    if (StemOf(part).toLongLong() > 0) {
        for (const QString& spelling : {part.toLower(), part.toUpper()})
            if (QFileInfo::exists(folder + u'/' + spelling)) return spelling;
        return part;
    }
    const auto filter = QDir::AllEntries | QDir::Hidden | QDir::System | QDir::NoDotAndDotDot;
    const QString wanted = Composed(part);
    for (const QString& entry : QDir(folder + u'/').entryList(filter, QDir::NoSort))
        if (Composed(entry).compare(wanted, Qt::CaseInsensitive) == 0) return entry;
    return part;
}

// In the system's lists of mounts, blanks and the like stand as a backslash and three octal digits.
QString Unescaped(const QByteArray& field) {
    constexpr int kOctal = 8, kDigits = 3;
    QByteArray plain;
    for (qsizetype at = 0; at < field.size(); ++at) {
        bool octal = false;
        const int code = field[at] == '\\' ? field.mid(at + 1, kDigits).toInt(&octal, kOctal) : 0;
        plain += octal ? char(code) : field[at];
        if (octal) at += kDigits;
    }
    return QFile::decodeName(plain);
}

QByteArray PresentMounts() {
    QFile list("/proc/self/mounts");
    return list.open(QIODevice::ReadOnly) ? list.readAll() : QByteArray();
}

}  // namespace

QStringList RemovableMedia(const QByteArray& mounts) {
    QStringList roots;
    for (const QByteArray& line : mounts.split('\n')) {
        const QList<QByteArray> fields = line.split(' ');
        const bool onThisPc = fields[0].startsWith("/dev/") && fields[0] != "/dev/fuse";
        const QString root = Unescaped(fields.value(1));
        if (onThisPc && (root.startsWith("/media/") || root.startsWith("/run/media/"))) roots << root;
    }
    roots.sort();
    return roots;
}

QString BaseFolder() { return TheDrives().base; }
void SetBaseFolder(const QString& realPath) { TheDrives() = {QDir(realPath).absolutePath(), std::nullopt, {}}; }

void EnterBaseFolder(const QString& programFolder) {
    if (!QFileInfo(MatchingEntry(QDir::currentPath(), "DataEN")).isDir()) QDir::setCurrent(programFolder);
    SetBaseFolder(QDir::currentPath());
}

std::vector<char> ScanCards() {
    TheDrives().cards.emplace();
    QStringList roots = RemovableMedia(PresentMounts());
    for (const QByteArray& line : files::Read("DataEN/cards.txt").value_or(QByteArray()).split('\n')) {
        if (line.trimmed().isEmpty()) continue;
        if (const QString root = Resolve(QString::fromUtf8(line.trimmed())); QFileInfo(root).isDir()) roots << root;
    }
    roots.removeDuplicates();
    TheDrives().cards = roots.mid(0, kLastCardDrive - kFirstCardDrive + 1);
    TheDrives().everMounted << roots;
    TheDrives().everMounted.removeDuplicates();
    std::vector<char> letters;
    for (qsizetype i = 0; i < TheDrives().cards->size(); ++i) letters.push_back(char(kFirstCardDrive + i));
    return letters;
}

QString Resolve(const QString& name) {
    if (name.isEmpty() || name.contains(QChar(0))) return {};
    QString rest = Slashed(name);
    QString path;
    if (HasDrive(rest)) {
        path = DriveRoot(rest[0].toUpper().toLatin1());
        if (path.isEmpty()) return {};
        rest.remove(0, 2);
    } else if (!name.startsWith(u'/')) {
        path = TheDrives().base;
    }
    QStringList parts;
    for (const QString& part : rest.split(u'/', Qt::SkipEmptyParts)) {
        if (part == u"..") {
            if (parts.isEmpty()) return {};
            parts.removeLast();
        } else if (part != u".") {
            parts << part;
        }
    }
    if (parts.isEmpty()) return path.isEmpty() ? "/" : path;
    if (QString exact = path + u'/' + parts.join(u'/'); QFileInfo::exists(exact)) return exact;
    for (const QString& part : parts) path += u'/' + MatchingEntry(path, part);
    return path;
}

QString FollowCard(const QString& realPath) {
    for (const QString& before : TheDrives().everMounted) {
        if (!realPath.startsWith(before + u'/') || QFileInfo::exists(FolderOf(realPath))) continue;
        for (const QString& now : *TheDrives().cards)
            if (QString moved = now + realPath.mid(before.size()); QFileInfo::exists(moved)) return moved;
    }
    return realPath;
}

std::optional<QString> Inside(const QString& folder, const QString& name) {
    const QString slashed = Slashed(name);
    if (name.isEmpty() || HasDrive(name) || slashed.startsWith(u'/') || name.contains(QChar(0)) ||
        slashed.split(u'/').contains(".."))
        return std::nullopt;
    return folder.isEmpty() || Slashed(folder).endsWith(u'/') ? folder + name : folder + u'\\' + name;
}

bool IsPlainName(const QString& name) {
    const auto forbidden = [](QChar c) { return c.unicode() < u' ' || QStringView(u"\\/:*?\"<>|").contains(c); };
    return !name.trimmed().isEmpty() && name != u"." && name != u".." && std::ranges::none_of(name, forbidden);
}

QString Composed(const QString& name) { return name.normalized(QString::NormalizationForm_C); }

QString FolderOf(const QString& name) { return name.left(Slashed(name).lastIndexOf(u'/') + 1); }
QString FileNameOf(const QString& name) { return name.mid(FolderOf(name).size()); }

QString StemOf(const QString& name) {
    const QString file = FileNameOf(name);
    return file.contains(u'.') ? file.left(file.lastIndexOf(u'.')) : file;
}

}  // namespace zarvo::paths
