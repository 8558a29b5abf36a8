// Mark files: one ".mxx" file of 399 bytes for each mark, in the mark folder. A mark remembers its
// file, so the name inside a copied or foreign file never leads to another one.
#pragma once

#include <QByteArray>
#include <QSet>
#include <QStringList>
#include <optional>
#include <span>
#include <vector>

#include "program/model/marks/records.h"

namespace zarvo::marks {

constexpr int kMarkRecordSize = 399;

QByteArray EncodeMark(const MarkRecord& mark);
// Nothing for too few bytes or a position that is not on the earth.
std::optional<MarkRecord> DecodeMark(const QByteArray& bytes);

QString MarkFileName(const QString& markName);
bool SameName(const QString& a, const QString& b);

class MarkFolder {
public:
    explicit MarkFolder(QString folder) : folder_(std::move(folder)) {}

    // For storing many marks: the folder is listed now, and not again for every name. Files made later are known only
    // by their marks, so ask `IsNameTaken` before each `Save`.
    MarkFolder ListedOnce() const;

    QStringList Files() const;
    // The marks of these files, each under a name of its own: of several that a synchroniser or a file manager has kept
    // of one mark, all but the file of that name go by their files' names. A damaged file gives none and stays where it
    // is.
    std::vector<MarkRecord> Read(const QStringList& fileNames, QStringList* unread = nullptr) const;
    bool HasFileFor(const QString& markName) const;
    // Whether another of the marks has this name in any letter case, or a file that isn't `own`'s.
    bool IsNameTaken(const QString& name, std::span<const MarkRecord> marks, const MarkRecord* own = nullptr) const;
    // The base, a blank and the first number that makes a free name.
    QString FreeName(const QString& base, std::span<const MarkRecord> marks) const;

    // Writes a mark to its own file; one without a file gets that of its name, if it is free.
    [[nodiscard]] bool Save(MarkRecord& mark) const;
    // For a refused mark. It counts as refused until its file is found to hold it, since a thread may do the writing.
    [[nodiscard]] bool SaveAgain(MarkRecord& mark) const;
    // Saves, then gives the file the mark's name.
    [[nodiscard]] bool SaveRenamed(MarkRecord& mark) const;
    // True when the mark has no file afterwards.
    [[nodiscard]] bool Delete(const MarkRecord& mark) const;

private:
    QString folder_;
    std::optional<QSet<QString>> listed_;  // case folded
};

}  // namespace zarvo::marks
