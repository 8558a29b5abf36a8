// From names with backslashes, drive letters and any letter case to real paths.
//
// The base folder stands for "C:\". Cards are "D:" to "P:": mounted removable media, then the folders listed in
// DataEN/cards.txt. The drive table is the one thing that program, engine and symbols share without passing it.
#pragma once

#include <QStringList>
#include <optional>
#include <vector>

namespace zarvo::paths {

constexpr char kBaseDrive = 'C';
constexpr char kFirstCardDrive = 'D';
constexpr char kLastCardDrive = 'P';

/// The real path of the base folder: the current directory at first use, unless it was set.
QString BaseFolder();
void SetBaseFolder(const QString& realPath);
/// Makes the base folder the current directory: it stays if it has a DataEN, else it becomes the program's folder.
void EnterBaseFolder(const QString& programFolder);

/// The folders of the removable media in a list of mounts, which is in the form of /proc/self/mounts. No file system is
/// asked for anything: one on a server that is out of reach would never answer.
QStringList RemovableMedia(const QByteArray& mounts);
/// Looks for cards again and gives their drive letters.
std::vector<char> ScanCards();

/// The real path of a name: "C:\DataEN\x", "dataen\x" (under the base folder) or "/a/native/path". Each part is
/// matched in any letter case, and with "Å" as one sign or as "A" and a ring; parts that don't exist stay as written.
/// Empty for a drive that isn't there, and for a name that climbs out of its drive.
QString Resolve(const QString& name);
/// A real path as it is, unless its card has been taken out and was found at another place by the last scan.
QString FollowCard(const QString& realPath);

/// `folder` + `name` for a name that came from a file, a card or a radio; nothing when it would leave the folder.
std::optional<QString> Inside(const QString& folder, const QString& name);

/// Whether a text can be the name of one file: not empty, no separator, no control character, none of :*?"<>|.
bool IsPlainName(const QString& name);

/// The name with each letter and its accent as one sign. Some systems pack files under names that have two.
QString Composed(const QString& name);

/// The parts of a name, with either kind of separator. `FolderOf` keeps its last separator.
QString FolderOf(const QString& name);
QString FileNameOf(const QString& name);
QString StemOf(const QString& name);

}  // namespace zarvo::paths
