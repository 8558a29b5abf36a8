// Whole files and folders, by the names of paths.h. Every change says whether it succeeded and logs why it didn't.
#pragma once

#include <QByteArray>
#include <QDateTime>
#include <QStringList>
#include <functional>
#include <optional>

namespace zarvo::files {

bool Exists(const QString& name);  ///< a file, not a folder
bool FolderExists(const QString& name);
qint64 Size(const QString& name);  ///< -1 when it is missing
bool IsWritable(const QString& name);
QDateTime SavedAt(const QString& name);  ///< invalid when it is missing

/// The names (without folder) that match "*.rou" or "*.jpg;*.bmp" in any letter case, sorted likewise.
QStringList List(const QString& folder, const QString& patterns = "*");
/// Likewise, with the names that begin with a dot, but for the "._" ones that a Mac leaves beside its files on a stick.
QStringList ListWithHidden(const QString& folder, const QString& patterns);
QStringList ListFolders(const QString& folder);

struct Listing {
    QStringList files, folders;
};
/// Both at once, unsorted. Nothing when the folder can't be read to its end, so that names would be missing. A missing
/// folder is just empty.
std::optional<Listing> ListWhole(const QString& folder, const QString& patterns = "*");

/// Up to `count` bytes from `offset`; by default the whole file. Nothing when it can't be read.
std::optional<QByteArray> Read(const QString& name, qint64 offset = 0, qint64 count = -1);
/// Likewise, but a missing file is just empty: nothing means that it is there and can't be read.
std::optional<QByteArray> ReadIfThere(const QString& name, qint64 offset = 0, qint64 count = -1);
/// The lines of a text as `SaveLines` writes it, with any line end.
std::optional<QStringList> ReadLines(const QString& name);

/// Writes a temporary file, flushes it to the disk and renames it: the file is the old one or the new one.
[[nodiscard]] bool Save(const QString& name, const QByteArray& bytes);
/// The same, unless the file holds these bytes already: memory cards wear out.
[[nodiscard]] bool SaveIfChanged(const QString& name, const QByteArray& bytes);
/// Like `Save` for a new file. The caller knows that no other letter case of the name exists, so the folder isn't
/// listed.
[[nodiscard]] bool SaveNew(const QString& folder, const QString& file, const QByteArray& bytes);
/// Like `Save`; see `text::EncodeLines`.
[[nodiscard]] bool SaveLines(const QString& name, const QStringList& lines);
/// For a cache: writes a temporary file and renames it without waiting for the disk. A power cut may leave it empty.
bool SaveUnflushed(const QString& name, const QByteArray& bytes);
/// Appends and flushes to the disk. A failure leaves the file as long as it was.
[[nodiscard]] bool Append(const QString& name, const QByteArray& bytes);
/// For files that grow by slots: writes and flushes what the file, which is made if it is missing, lacks of `bytes`.
/// The first `known` of them are in it, unless somebody has cut or deleted it.
[[nodiscard]] bool Complete(const QString& name, const QByteArray& bytes, qint64 known);
/// Copies as safely as `Save` writes.
[[nodiscard]] bool Copy(const QString& from, const QString& to);
/// Replaces `to` when it exists.
[[nodiscard]] bool Rename(const QString& from, const QString& to);
/// True when the file is gone afterwards.
bool Remove(const QString& name);
bool MakeFolder(const QString& name);
bool RemoveFolder(const QString& name);  ///< with all that it holds

/// A failing disk for tests: while the object lives, a write to a real path for which `fails` is true stops half way,
/// or else such a file or folder can't be read.
class FailingDisk {
public:
    enum class At { Writing, Reading };

    explicit FailingDisk(std::function<bool(const QString& realPath)> fails, At what = At::Writing);
    /// Fails for every path that contains the text.
    explicit FailingDisk(const QString& part, At what = At::Writing);
    ~FailingDisk();
    FailingDisk(const FailingDisk&) = delete;
    FailingDisk& operator=(const FailingDisk&) = delete;

    bool Fails(const QString& realPath, At what) const { return what == what_ && fails_(realPath); }

private:
    std::function<bool(const QString&)> fails_;
    At what_;
};

}  // namespace zarvo::files
