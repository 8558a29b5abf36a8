// Chart cards and their copies on the disk, as files: what describes them, the marker files of the
// cards used, and the copying. A root is a card ("D:\") or a copy ("C:\PelChart\<tag>\"); both are
// laid out alike.
#pragma once

#include <QString>
#include <QStringList>
#include <map>
#include <optional>
#include <vector>

namespace zarvo::chart {

inline constexpr char kCopiesFolder[] = "C:\\PelChart\\";
inline constexpr char kChartFolder[] = "Pelagrim\\Charts\\";
inline constexpr int kMaxCopies = 30;

struct ChartListEntry {
    QString Name;  // at most 40 characters
    QString Tag;   // of a copy: its folder
    QString Description;
    bool named = false;      // has a "cd.txt"
    bool described = false;  // has a "contents.txt"
};

QString CardRoot(char drive);
QString CopyRoot(const QString& tag);
QStringList ChartFiles(const QString& root);
// By name. A new edition may have the same names.
using ChartSizes = std::map<QString, qint64>;
ChartSizes ChartSizesOn(const QString& root);
bool HasPilotBookPages(const QString& root);

// The letters, digits, blanks and commas of a text.
QString CleanCardText(const QString& text);
// The name and the description that the first line of "contents.txt" gives.
ChartListEntry ParseContentsLine(const QString& line);
// None without a tag, or with one that could not be the name of a folder of its own.
std::optional<QString> ReadCardTag(const QString& root);
// The name is the user's, else the one from the description, else the tag.
ChartListEntry ReadListEntry(const QString& root, const QString& tag);
// What a list shows of them: the names, and where two are alike, also the dates.
QStringList RowsOf(const std::vector<ChartListEntry>& entries);
[[nodiscard]] bool WriteCardName(const QString& root, const QString& name);

// Keeps the marker files of a card that has been loaded; true when it is not the last one.
bool NoteCardLoaded(const QString& root);
void ForgetLastCard();

// Copies a card to its folder. A new copy appears only when it is whole; in an earlier one, each file is replaced only
// by its whole new version, and the description last of all.
[[nodiscard]] bool CopyCard(const QString& cardRoot, const QString& tag);

}  // namespace zarvo::chart
